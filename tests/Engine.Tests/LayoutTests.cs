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
        Frames(1);
        Assert.Equal([80, 280, 120], new[] { icon, name, button }.Select(box => box.Ui.Width));
        Assert.Equal([0, 90, 380], new[] { icon, name, button }.Select(Left));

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
        Frames(1);
        Assert.Equal((100, 200), (icon.Ui.Width, text.Ui.Width));
    }

    [Fact]
    public void A_grid_shares_its_width_among_the_columns()
    {
        var grid = Box("grid", Root, 1000, 900);
        var group = grid.Add<GridGroup>();
        (group.Padding, group.Spacing, group.Columns, group.CellSize) = (new Edges(20), new Vector2(10), 3, new Vector2(0, 470));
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
        (column.Padding, column.Spacing) = (new Edges(5), 3);
        box.Add<SizeFitter>().VerticalFit = FitMode.Preferred;
        var child = SceneObject.ForCanvas("child", box).Add<LayoutElement>();
        child.PreferredHeight = 40;
        SceneObject.ForCanvas("child", box).Add<LayoutElement>().PreferredHeight = 20;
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
        (louder.LayoutPriority, louder.PreferredWidth) = (10, 50);
        Frames(1);
        Assert.Equal(50, box.Ui.Width);
    }

    private static float Left(SceneObject box) => box.Ui.AnchoredPosition.X - box.Ui.Width * box.Ui.Pivot.X;

    private static float Top(SceneObject box) => box.Ui.AnchoredPosition.Y + box.Ui.Height * (1 - box.Ui.Pivot.Y);

    private SceneObject Row(float width, float gap)
    {
        var row = Box("row", Root, width, 100);
        row.Add<HorizontalGroup>().Spacing = gap;
        return row;
    }

    private static SceneObject Add(SceneObject parent, float preferred, float min = -1, float flexible = -1)
    {
        var child = SceneObject.ForCanvas("child", parent);
        var element = child.Add<LayoutElement>();
        (element.PreferredWidth, element.MinWidth, element.FlexibleWidth) = (preferred, min, flexible);
        return child;
    }
}
