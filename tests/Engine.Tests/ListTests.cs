/*
 * Checks scroll views and the cell lists built upon them by pressing, dragging, throwing and
 * turning the wheel. Column makes a plain view with rows of 100 in a panel 1000 high, while Cells
 * makes a CellList that fetches its cells from Numbers and reuses their objects. Most tests
 * compare ContentPlace, the distance the content has moved, or NormalizedPosition, where
 * vertically 1 is the start and 0 the end. What events tell goes into the list told.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class ListTests : CanvasTest
{
    private const int Panel = 1000;

    /// <summary>
    /// Being static, it outlives the instance that xUnit makes for each case, so the constructor
    /// has to empty it. Tests of one class run one after the other and do not mix their entries.
    /// </summary>
    private static readonly List<string> told = [];

    public ListTests() => told.Clear();

    [Fact]
    public void A_press_that_becomes_a_drag_is_no_click()
    {
        var scroll = Column(items: 20);
        var button = scroll.Content!.Owner.Children[0].Add<Button>();
        button.Press.Add(() => told.Add("press"));
        button.Release.Add(() => told.Add("release"));
        button.Click.Add(() => told.Add("click"));
        Pointer.Click(button.Owner);
        Assert.Equal(["press", "release", "click"], told);

        told.Clear();
        Pointer.Press(button.Owner);
        Pointer.Move(new Vector2(0, 60));
        // Once the drag takes over, the button is released without a click, and letting go later
        // adds nothing.
        Assert.Equal(["press", "release"], told);
        Assert.Equal(60, scroll.ContentPlace.Y, 0.5f);
        Pointer.Release();
        Assert.Equal(["press", "release"], told);
    }

    [Fact]
    public void A_list_pulled_beyond_its_end_comes_back()
    {
        var scroll = Column(items: 20);
        scroll.NormalizedPosition = Vector2.Zero;
        // Twenty rows are 2000 high and the panel shows 1000, so 1000 is the furthest place.
        Assert.Equal(1000, scroll.ContentPlace.Y);
        Pointer.Press(scroll.Owner);
        Pointer.Move(new Vector2(0, 200));
        // Beyond the end the content follows with resistance: it moves, but by less than the 200
        // of the pointer.
        Assert.InRange(scroll.ContentPlace.Y, 1020, 1199);
        Pointer.Release();
        Frames(120);
        Assert.Equal(1000, scroll.ContentPlace.Y);
        Assert.Equal(Vector2.Zero, scroll.Velocity);
    }

    [Theory]
    [InlineData(1000, 1000)]
    [InlineData(300, 300)]
    public void A_list_shows_what_it_showed_after_the_window_was_higher_for_a_while(float place, float expected)
    {
        var scroll = Column(items: 20);
        scroll.ContentPlace = new Vector2(0, place);
        // At a height of 1400 only 2000 - 1400 = 600 can be scrolled, so a list at 1000 is pushed
        // back for a while and must find its old place again. One at 300 fits both heights.
        foreach (var height in new[] { 1000, 1400, 1000 })
        {
            scroll.Owner.Ui.SetSize(new Vector2(Panel, height));
            Frames(120);
        }
        Assert.Equal(expected, scroll.ContentPlace.Y);
    }

    [Theory]
    [InlineData(ScrollMovement.Clamped, 1000)]
    [InlineData(ScrollMovement.Unrestricted, 1200)]
    public void Other_lists_end_at_once_or_never(ScrollMovement movement, float place)
    {
        var scroll = Column(items: 20);
        scroll.Movement = movement;
        scroll.NormalizedPosition = Vector2.Zero;
        Pointer.Press(scroll.Owner);
        Pointer.Move(new Vector2(0, 200));
        Assert.Equal(place, scroll.ContentPlace.Y);
    }

    [Fact]
    public void A_thrown_list_goes_on_until_somebody_holds_it()
    {
        // The content is 20,000 high, so the throw cannot run into the end and stop there.
        var scroll = Column(items: 200);
        foreach (var row in scroll.Content!.Owner.Children)
            row.Add<Button>();
        Throw(scroll, new Vector2(0, 400));
        var released = scroll.ContentPlace.Y;
        Frames(20);
        Assert.True(scroll.ContentPlace.Y > released + 200);
        // Holding stops the list at once, also where its rows have buttons that take presses
        // themselves.
        Pointer.Press(scroll.Owner);
        var held = scroll.ContentPlace.Y;
        Frames(20);
        Assert.Equal(held, scroll.ContentPlace.Y);
    }

    [Fact]
    public void Whoever_moves_the_content_the_view_tells_of_it()
    {
        var scroll = Column(items: 20);
        scroll.Change.Add(position => told.Add($"{position.Y:0.00}"));
        Frames(1);
        Assert.Empty(told);
        scroll.Content!.AnchoredPosition = new Vector2(0, 250);
        Frames(1);
        // The first entry is 1 - 250 / 1000 = 0.75. This move is so short that only its end is
        // told, as 0.50.
        scroll.Content.MoveAnchoredY(500, 0.015f);
        Frames(2);
        Assert.Equal(["0.75", "0.50"], told);
    }

    [Fact]
    public void An_item_is_brought_to_the_middle_as_far_as_the_ends_allow()
    {
        var scroll = Column(items: 20);
        var rows = scroll.Content!.Owner.Children;
        // The middle of row 9 lies at 950, less half the panel makes 450, and 1 - 450 / 1000 =
        // 0.55. Row 1 would need 150 - 500 = -350 and is held at 0.
        scroll.Center(rows[9].Ui);
        Assert.Equal(450, scroll.ContentPlace.Y, 0.1f);
        Assert.Equal(0.55f, scroll.PositionCentering(rows[9].Ui).Y, 0.001f);
        scroll.Center(rows[1].Ui);
        Assert.Equal(0, scroll.ContentPlace.Y, 0.1f);
        scroll.Center(rows[19].Ui);
        scroll.ShowStart();
        Assert.Equal(1, scroll.NormalizedPosition.Y);
    }

    [Fact]
    public void The_wheel_turns_the_page_also_over_a_strip_that_shows_everything()
    {
        var scroll = Column(items: 20);
        var strip = scroll.Content!.Owner.Children[3];
        var inner = SceneObject.ForCanvas("strip", strip);
        inner.Ui.SetSize(new Vector2(100, 100));
        // The strip's content fits into it, so it has nothing to scroll and must leave the wheel
        // to the list around it.
        strip.Add<ScrollView>();
        Pointer.Turn(strip, -1);
        Assert.Equal(90, scroll.ContentPlace.Y);
        // Two steps back from 90 would pass the start, so the place is held at 0.
        Pointer.Turn(strip, 2);
        Assert.Equal(0, scroll.ContentPlace.Y);
    }

    [Fact]
    public void The_bar_can_be_drawn()
    {
        var scroll = Column(items: 100);
        Frames(1);
        // Subtracting -6 goes to the right: the bar lies just outside the view's edge, and the
        // press falls 10 below its top.
        Pointer.Press(scroll.Owner.Ui.WorldBounds.Max - new Vector2(-6, 10));
        // The panel shows a tenth of the content, so the handle is 100 high and can travel 900.
        // Half of that is 450.
        Pointer.Move(new Vector2(0, -450));
        Assert.Equal(0.5f, scroll.NormalizedPosition.Y, 0.001f);
        Pointer.Release();
        Frames(10);
        Assert.Equal(0.5f, scroll.NormalizedPosition.Y, 0.001f);
    }

    [Fact]
    public void Ten_thousand_cells_are_a_dozen_objects()
    {
        var list = Cells(count: 10_000, size: 100, horizontal: false);
        Assert.Equal((0, 9), (list.FirstVisible, list.LastVisible));
        for (var index = 0; index < 9_990; index += 333)
        {
            list.JumpTo(index);
            Assert.Equal(index, list.FirstVisible);
            Assert.Equal(Enumerable.Range(index, 10), Shown(list));
        }
        // The last cell cannot stand first, so the jump stops at the end with it as the last
        // visible.
        list.JumpTo(9_999);
        Assert.Equal(9_999, list.LastVisible);
        // Jumping about has made no new objects beyond the ten that are seen and a few to spare.
        Assert.InRange(list.Owner.GetAllBelow<NumberCell>().Count, 10, 12);

        Throw(list.Owner.Get<ScrollView>()!, new Vector2(0, -300));
        Assert.Equal(Enumerable.Range(list.FirstVisible, list.LastVisible - list.FirstVisible + 1), Shown(list));
    }

    [Fact]
    public void A_list_that_grows_can_stay_where_it_is()
    {
        var list = Cells(count: 110, size: 100, horizontal: false);
        var numbers = (Numbers)list.Source!;
        list.JumpTo(50);
        numbers.Count = 210;
        // What is kept is the share of the way, not the cell: 50 of 100 possible steps is half,
        // and half of the 200 steps that 210 cells allow is 100.
        list.Reload(keepsPosition: true);
        Assert.Equal(100, list.FirstVisible);
        list.RefreshCells();
        // Cells put aside for reuse are inactive and need not be refreshed.
        Assert.All(list.Owner.GetAllBelow<NumberCell>(), cell => Assert.True(cell.IsFresh || !cell.Owner.ActiveSelf));
        list.Reload();
        Assert.Equal(0, list.FirstVisible);
        numbers.Count = 0;
        list.Reload();
        Assert.Empty(Shown(list));
    }

    [Theory]
    [InlineData(-130, 1)]       // past the middle of the first cell
    [InlineData(-90, 0)]
    [InlineData(-9000, 15)]     // five are seen: the sixteenth is the last that can stand first
    public void A_stage_list_comes_to_rest_with_a_whole_cell(float way, int first)
    {
        var list = Cells(count: 20, size: 200, horizontal: true);
        list.Snaps = true;
        list.Snapped.Add(index => told.Add($"{index}"));
        Pointer.Press(list.Owner);
        Pointer.Move(new Vector2(way, 0));
        // The pointer rests before it lets go, so the place decides where the list snaps, and not
        // the speed of the drag.
        Frames(60);
        Pointer.Release();
        Frames(60);
        Assert.Equal([$"{first}"], told);
        Assert.Equal(-200 * first, list.Owner.Get<ScrollView>()!.ContentPlace.X, 0.01f);
    }

    [Fact]
    public void Each_step_of_the_wheel_shows_the_next_stage()
    {
        var list = Cells(count: 20, size: 200, horizontal: true);
        list.Snaps = true;
        for (var step = 1; step <= 3; step++)
        {
            Pointer.Turn(list.Owner, -1);
            Frames(30);
            Assert.Equal(step, list.FirstVisible);
        }
        Pointer.Turn(list.Owner, 1);
        Frames(30);
        Assert.Equal(2, list.FirstVisible);
        Pointer.Turn(list.Owner, 0, sideways: 1);
        Frames(30);
        Assert.Equal(3, list.FirstVisible);
    }

    [Fact]
    public void A_cell_without_template_leaves_its_place_empty()
    {
        var list = Cells(count: 3, size: 100, horizontal: false);
        ((Numbers)list.Source!).Template = "NoSuchCell";
        list.Reload();
        Assert.Empty(Shown(list));
        Assert.NotEmpty(Errors);
    }

    [Fact]
    public void A_list_at_rest_allocates_nothing()
    {
        Cells(count: 1000, size: 100, horizontal: false);
        var scroll = Column(items: 20);
        // Building the lists allocates, so they get ten frames to settle before the count begins.
        Frames(10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(0, scroll.ContentPlace.Y);
    }

    /// <summary>
    /// Objects kept for reuse stay below the list but are inactive, so they are left out. Reuse
    /// also mixes their order, hence the sorting.
    /// </summary>
    private static IEnumerable<int> Shown(CellList list) =>
        list.Owner.GetAllBelow<NumberCell>().Where(cell => cell.Owner.ActiveSelf).Select(cell => cell.Number).Order();

    /// <summary>
    /// Moves in five equal steps, 80 each for a way of 400, and lets go without a rest, so that the
    /// list keeps its speed.
    /// </summary>
    private void Throw(ScrollView scroll, Vector2 way)
    {
        Pointer.Press(scroll.Owner);
        for (var i = 0; i < 5; i++)
            Pointer.Move(way / 5);
        Pointer.Release();
    }

    private ScrollView Column(int items)
    {
        var box = Box("list", Root, 400, Panel);
        // The content hangs from the top edge and is as wide as the box; row i has its middle at
        // 100 * i + 50 below the top. Nothing sets Content, so the view has to find this child by
        // itself.
        var content = SceneObject.ForCanvas("content", box);
        content.Ui.SetAnchors(new Vector2(0, 1), Vector2.One);
        content.Ui.Pivot = new Vector2(0.5f, 1);
        content.Ui.SizeOffset = new Vector2(0, items * 100);
        for (var i = 0; i < items; i++)
        {
            var row = Box<Image>("row", content, 400, 100).Owner.Ui;
            row.SetAnchors(new Vector2(0.5f, 1), new Vector2(0.5f, 1));
            row.AnchoredPosition = new Vector2(0, -100 * i - 50);
        }
        return box.Add<ScrollView>();
    }

    private CellList Cells(int count, float size, bool horizontal)
    {
        // The template has to be written before the source is set, since cells are made from it by
        // name.
        WriteTemplate("NumberCell", "<NumberCell with=\"Image\"/>");
        var box = Box("cells", Root, Panel, Panel);
        var scroll = box.Add<ScrollView>();
        (scroll.Horizontal, scroll.Vertical) = (horizontal, !horizontal);
        var list = box.Add<CellList>();
        list.Source = new Numbers { Count = count, Size = size };
        return list;
    }

    private sealed class Numbers : ICellSource
    {
        /// <summary>
        /// A new count alone changes nothing that is seen; the list asks again when Reload is
        /// called.
        /// </summary>
        public int Count { get; set; }

        public float Size { get; init; }

        public string Template { get; set; } = nameof(NumberCell);

        public int CountCells(CellList list) => Count;

        public float SizeOfCell(CellList list, int index) => Size;

        public Cell? FillCell(CellList list, int index)
        {
            var cell = list.TakeCell<NumberCell>(Template);
            // For an unknown template TakeCell gives null, which is passed on, and the list leaves
            // that place empty.
            cell?.Number = index;
            return cell;
        }
    }

    private sealed class NumberCell : Cell
    {
        public int Number { get; set; }

        /// <summary>
        /// Is never set back, so it tells whether the cell was refreshed at least once.
        /// </summary>
        public bool IsFresh { get; private set; }

        public override void RefreshCell() => IsFresh = true;
    }
}
