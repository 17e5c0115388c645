/*
 * Checks the numbers that the row, column, grid and radial groups give to their children. A test
 * builds a parent under Root, fills it through the helpers at the end of the class, and lets the
 * layout run, either with Frames or at once with Layout.RebuildNow. It then reads sizes from Ui
 * and places through Left and Top, which turn pivot positions into edges. Label counts how often
 * it is measured, to show that unchanged parts are left alone.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class LayoutTests : CanvasTest
{
    [Fact]
    public void A_row_gives_fixed_widths_first_and_the_rest_to_what_grows()
    {
        var row = Row(500, gap: 10);
        var icon = Add(row, preferred: 80, min: 80);
        var name = Add(row, preferred: 0, flexible: 1);
        var button = Add(row, preferred: 120, min: 120);
        // Two gaps of 10 and the fixed 80 and 120 leave 500 - 20 - 200 = 280 for the one that
        // grows. The left edges follow: 0, 80 + 10 = 90 and 90 + 280 + 10 = 380.
        Frames(1);
        Assert.Equal([80, 280, 120], new[] { icon, name, button }.Select(box => box.Ui.Width));
        Assert.Equal([0, 90, 380], new[] { icon, name, button }.Select(Left));

        // A hidden child gives up its width and its gap: 500 - 10 - 120 = 370.
        icon.SetActive(false);
        Frames(1);
        Assert.Equal((0, 370), (Left(name), name.Ui.Width));
    }

    [Fact]
    public void Where_room_is_short_only_what_may_shrink_gives_way()
    {
        var row = Row(300, gap: 0);
        var icon = Add(row, preferred: 100, min: 100);
        var text = Add(row, preferred: 400, min: 0);
        // Together they want 500 and have 300. The icon's minimum equals its wish, so the text
        // bears the whole lack of 200.
        Frames(1);
        Assert.Equal((100, 200), (icon.Ui.Width, text.Ui.Width));
    }

    [Fact]
    public void A_grid_shares_its_width_among_the_columns()
    {
        var grid = Box("grid", Root, 1000, 900);
        var group = grid.Add<GridGroup>();
        group.Padding = new Edges(20);
        group.Spacing = new Vector2(10);
        group.Columns = 3;
        // A cell width of 0 lets the columns share the room: (1000 - 2 * 20 - 2 * 10) / 3 =
        // 313.33. The fourth cell opens the second line, at 20 + 470 + 10 = 500 below the top.
        group.CellSize = new Vector2(0, 470);
        var cells = Enumerable.Range(0, 4).Select(_ => SceneObject.ForCanvas("cell", grid)).ToList();
        Frames(1);
        Assert.Equal(313.33f, cells[0].Ui.Width, 0.01f);
        Assert.Equal((20, -500), (MathF.Round(Left(cells[3])), Top(cells[3])));
    }

    [Fact]
    public void A_fitter_follows_its_content_in_the_same_call()
    {
        var box = Box("box", Root, 10, 10);
        var column = box.Add<VerticalGroup>();
        column.Padding = new Edges(5);
        column.Spacing = 3;
        box.Add<SizeFitter>().VerticalFit = FitMode.Preferred;
        var child = SceneObject.ForCanvas("child", box).Add<LayoutElement>();
        child.PreferredHeight = 40;
        SceneObject.ForCanvas("child", box).Add<LayoutElement>().PreferredHeight = 20;
        // No frame has to pass: 5 + 40 + 3 + 20 + 5 = 73. The later change to 50 is picked up by
        // the next frame without a call.
        Layout.RebuildNow(box.Ui);
        Assert.Equal(73, box.Ui.Height);
        child.PreferredHeight = 50;
        Frames(1);
        Assert.Equal(83, box.Ui.Height);
    }

    [Fact]
    public void The_highest_priority_answers_for_an_object()
    {
        var row = Row(500, gap: 0);
        var box = Add(row, preferred: 80);
        var louder = box.Add<LayoutElement>();
        // The object now has two layout elements. The higher priority decides, though its 50 is
        // less than the other's 80; the values are neither added nor compared.
        louder.LayoutPriority = 10;
        louder.PreferredWidth = 50;
        Frames(1);
        Assert.Equal(50, box.Ui.Width);
    }

    [Theory]
    [InlineData(1, 200)]        // one button stands in the middle of its row
    [InlineData(2, 0)]          // the second takes what the first leaves
    public void What_has_a_largest_size_leaves_the_rest_to_others(int buttons, float left)
    {
        var row = Row(900, gap: 0);
        row.Get<HorizontalGroup>()!.ChildAlignment = new Vector2(0.5f);
        var ok = Add(row, preferred: 0, flexible: 1);
        ok.Get<LayoutElement>()!.MaxWidth = 500;
        if (buttons == 2)
            Add(row, preferred: 0, flexible: 1).Get<LayoutElement>()!.MaxWidth = 400;
        // Alone, the button stops at 500 and the spare 400 is split, 200 on either side. With two,
        // equal shares would be 450 each; the second may take only 400, so its spare 50 goes to
        // the first and nothing is left to centre.
        Frames(1);
        Assert.Equal((left, 500), (Left(ok), ok.Ui.Width));
    }

    [Fact]
    public void Children_that_keep_their_size_are_spread_over_the_row()
    {
        var row = Row(600, gap: 0);
        var group = row.Get<HorizontalGroup>()!;
        group.ChildControlWidth = false;
        // Widths stay as they are, but the room is still shared out: 600 / 3 = 200 for each box,
        // with the 100 wide box centred in it, thus at 50, 250 and 450.
        group.ChildForceExpandWidth = true;
        group.ChildAlignment = new Vector2(0.5f);
        var boxes = Enumerable.Range(0, 3).Select(_ => Box("box", row, 100, 50)).ToList();
        Frames(1);
        Assert.Equal([50, 250, 450], boxes.Select(Left));
        Assert.Equal([100, 100, 100], boxes.Select(box => box.Ui.Width));

        // Now 400 + 100 + 100 fill the row, so no room is left to spread. Reverse then lays the
        // last child first.
        boxes[0].Ui.SetWidth(400);
        Frames(1);
        Assert.Equal([0, 400, 500], boxes.Select(Left));
        group.Reverse = true;
        Frames(1);
        Assert.Equal([200, 100, 0], boxes.Select(Left));
    }

    /// <summary>
    /// Ten cells in at most four columns stand as 3, 4 and 3, five as 2 and 3. Each line is centred
    /// by itself: three cells of 100 in 400 begin at 50, two at 100.
    /// </summary>
    [Theory]
    [InlineData(10, 4, new[] { 50f, 150, 250, 0, 100, 200, 300, 50, 150, 250 })]
    [InlineData(5, 4, new[] { 100f, 200, 50, 150, 250 })]
    [InlineData(2, 4, new[] { 100f, 200 })]
    public void A_balanced_grid_shares_its_cells_among_the_lines(int count, int columns, float[] places)
    {
        var grid = Box("grid", Root, 400, 300);
        var group = grid.Add<GridGroup>();
        group.Columns = columns;
        group.CellSize = new Vector2(100);
        group.ChildAlignment = new Vector2(0.5f);
        group.IsBalanced = true;
        var cells = Enumerable.Range(0, count).Select(_ => SceneObject.ForCanvas("cell", grid)).ToList();
        Frames(1);
        Assert.Equal(places, cells.Select(Left));
    }

    [Fact]
    public void The_last_line_of_a_grid_leaves_no_hole()
    {
        var grid = Box("grid", Root, 400, 300);
        var group = grid.Add<GridGroup>();
        group.Columns = 2;
        group.CellSize = new Vector2(0, 100);
        group.Spacing = new Vector2(10);
        // A full line has (400 - 10) / 2 = 195 for each cell. The third cell is alone in its line
        // and takes all 400.
        group.FillsLines = true;
        var cells = Enumerable.Range(0, 3).Select(_ => SceneObject.ForCanvas("cell", grid)).ToList();
        Frames(1);
        Assert.Equal([(0, 195), (205, 195), (0, 400)], cells.Select(cell => (Left(cell), cell.Ui.Width)));
    }

    [Fact]
    public void A_grid_of_two_rows_grows_to_the_right()
    {
        var grid = Box("grid", Root, 10, 300);
        var group = grid.Add<GridGroup>();
        // With Rows set, cells run down first and then to the right, so five need three columns: 3
        // * 100 + 2 * 10 = 320. The two rows take 210 of the height of 300, and centring leaves 45
        // above them.
        group.Rows = 2;
        group.CellSize = new Vector2(100);
        group.Spacing = new Vector2(10);
        group.ChildAlignment = new Vector2(0, 0.5f);
        grid.Add<SizeFitter>().HorizontalFit = FitMode.Preferred;
        var cells = Enumerable.Range(0, 5).Select(_ => SceneObject.ForCanvas("cell", grid)).ToList();
        Frames(1);
        Assert.Equal(320, grid.Ui.Width);
        Assert.Equal([(0, -45), (0, -155), (110, -45), (110, -155), (220, -45)], cells.Select(cell => (Left(cell), Top(cell))));
    }

    [Fact]
    public void Hero_cards_shrink_until_five_stand_in_a_row()
    {
        const float cardWidth = 380, cardHeight = 490, gap = 20;
        var grid = Box("grid", Root, 1500, 900);
        var group = grid.Add<GridGroup>();
        group.CellSize = new Vector2(cardWidth, cardHeight);
        var cards = Enumerable.Range(0, 6).Select(_ => SceneObject.ForCanvas("card", grid)).ToList();

        // Only three whole cards of 380 fit into 1500, so five are forced and each is left (1500 -
        // 4 * 20) / 5 = 284.
        group.Columns = Math.Max(5, (int)(grid.Ui.Width / cardWidth));
        var width = (grid.Ui.Width - gap * (group.Columns - 1)) / group.Columns;
        var ratio = width / cardWidth;
        // Scaling changes what is seen but not the cell size the grid reckons with, so the spacing
        // makes up for it and turns negative: 284 - 380 + 20 = -76 across, which sets cards 380 -
        // 76 = 304 apart, the seen width and the gap.
        group.Spacing = new Vector2(width - cardWidth + gap, gap - (cardHeight - cardHeight * ratio));
        cards.ForEach(card => card.Transform.LocalScale = new Vector3(ratio, ratio, 1));
        Layout.RebuildNow(grid.Ui);

        Assert.Equal((5, 284, 0.7474f), (group.Columns, width, MathF.Round(ratio, 4)));
        Assert.Equal(284 + gap, cards[1].Ui.WorldBounds.Min.X - cards[0].Ui.WorldBounds.Min.X, 0.01f);
        // The sixth card is the first of the second line, so this measures the gap between lines.
        Assert.Equal(gap, cards[0].Ui.WorldBounds.Min.Y - cards[5].Ui.WorldBounds.Max.Y, 0.01f);
    }

    [Fact]
    public void On_a_circle_hidden_children_keep_their_place()
    {
        var circle = Box("circle", Root, 10, 10).Add<RadialGroup>();
        circle.Distance = 100;
        circle.MaxAngle = 360;
        // Four children share the full turn in steps of 90 degrees, counterclockwise from the top.
        // The hidden second one still has its place at (-100, 0), so the others do not close up.
        circle.StartAngle = 90;
        var children = Enumerable.Range(0, 4).Select(_ => Box("child", circle.Owner, 20, 20)).ToList();
        children[1].SetActive(false);
        Frames(1);
        Vector2[] places = [new(0, 100), new(-100, 0), new(0, -100), new(100, 0)];
        // Sines and cosines are not exact, so places are compared by distance.
        Assert.All(children.Zip(places), pair => Assert.True(Vector2.Distance(pair.First.Ui.AnchoredPosition, pair.Second) < 0.01f));
    }

    [Fact]
    public void Only_what_changed_is_measured_again()
    {
        var window = Box("window", Root, 500, 500);
        window.Add<VerticalGroup>().ChildForceExpandWidth = true;
        var labels = Enumerable.Range(0, 3).Select(_ => SceneObject.ForCanvas("label", SceneRow(window)).Add<Label>()).ToList();
        Frames(1);
        Assert.Equal([0, -20, -40], labels.Select(label => Top(label.Owner.Parent!)));
        // The first layout has measured all labels; the count starts anew so that only the change
        // shows.
        labels.ForEach(label => label.Measured = 0);
        labels[1].Grow(50);
        // The second frame proves that the rebuild is done once and not repeated. The row below
        // moves from -40 to -70 without its label being measured.
        Frames(2);
        Assert.Equal([0, 1, 0], labels.Select(label => label.Measured));
        Assert.Equal([0, -20, -70], labels.Select(label => Top(label.Owner.Parent!)));

        window.Ui.SetWidth(300);
        Frames(1);
        Assert.Equal([300, 300, 300], labels.Select(label => label.Owner.Parent!.Ui.Width));

        // Changed while it was hidden.
        labels[2].Owner.Parent!.SetActive(false);
        // The request comes while the row is inactive, and a frame passes before it is shown
        // again. It must not get lost, or the label would keep its old height.
        labels[2].Grow(80);
        Frames(1);
        labels[2].Owner.Parent!.SetActive(true);
        Frames(1);
        Assert.Equal(80, labels[2].Owner.Ui.Height);
    }

    /// <summary>
    /// Puts a group of its own between window and label, so that a change has to climb through a
    /// nested layout.
    /// </summary>
    private static SceneObject SceneRow(SceneObject window)
    {
        var row = SceneObject.ForCanvas("row", window);
        row.Add<HorizontalGroup>();
        return row;
    }

    /// <summary>
    /// AnchoredPosition is where the pivot lies, so the part of the width left of the pivot is
    /// taken off: 80 wide with its pivot in the middle at 40 begins at 0.
    /// </summary>
    private static float Left(SceneObject box) => box.Ui.AnchoredPosition.X - box.Ui.Width * box.Ui.Pivot.X;

    /// <summary>
    /// Y grows upwards, so what lies below the top edge of the parent is negative.
    /// </summary>
    private static float Top(SceneObject box) => box.Ui.AnchoredPosition.Y + box.Ui.Height * (1 - box.Ui.Pivot.Y);

    private SceneObject Row(float width, float gap)
    {
        var row = Box("row", Root, width, 100);
        row.Add<HorizontalGroup>().Spacing = gap;
        return row;
    }

    /// <summary>
    /// A minimum or share of -1 means none was given, unlike 0, which is a value.
    /// </summary>
    private static SceneObject Add(SceneObject parent, float preferred, float min = -1, float flexible = -1)
    {
        var child = SceneObject.ForCanvas("child", parent);
        var element = child.Add<LayoutElement>();
        element.PreferredWidth = preferred;
        element.MinWidth = min;
        element.FlexibleWidth = flexible;
        return child;
    }

    /// <summary>As high as it is told, and counts how often a layout looks at it.</summary>
    private sealed class Label : Component, ILayoutElement
    {
        public int Measured { get; set; }

        public float PreferredHeight { get; private set; } = 20;

        public void MeasureHeight() => Measured++;

        /// <summary>
        /// PreferredHeight is a plain property here, so the layout learns of a new height only
        /// through the mark.
        /// </summary>
        public void Grow(float height)
        {
            PreferredHeight = height;
            Layout.MarkForRebuild(Owner.Ui);
        }
    }
}
