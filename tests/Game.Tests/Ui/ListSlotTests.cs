/*
 * Tests parts that lists and tabs are built from: a row that reuses its cells, windows that are
 * docked into other windows, and toggles that report a number. Make writes a markup template and
 * builds it below the shared Root, after the constructor has registered the component types that
 * the markup names. The two nested window classes exist so that docking can be tried without a
 * real game window.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>What stands in lists and tabs: rows of cells, docked windows, switches that know their number.</summary>
public sealed class ListSlotTests : CanvasTest
{
    public ListSlotTests()
    {
        ComponentTypes.Add(typeof(UiReuseGridSlot).Assembly);
        // Lets the markup name the window classes nested in this test class.
        ComponentTypes.Add(typeof(ListSlotTests).Assembly);
    }

    /// <summary>
    /// A width of 1000 holds ten cells of the row's height, 100, and one is added. Each cell gets
    /// 1000 / 11 less the spacing, cut to a whole number: 90.9 becomes 90, and 80.9 becomes 80.
    /// </summary>
    [Theory]
    [InlineData(0, 11, 90)]
    [InlineData(10, 11, 80)]
    public void A_row_holds_one_cell_more_than_fits(int spacing, int count, int size)
    {
        var row = Make<UiReuseGridSlot>($"""<UiReuseGridSlot _spacing="{spacing} 0" height="100"><Box field="_spawnTransform"/></UiReuseGridSlot>""");
        row.CalculateSlotSize(0, default, out var length);
        Assert.Equal(0, length);   // not worked out yet
        row.CalculateSlotSize(new Rect(0, 0, 1000, 500), default(Edges), out length);
        Assert.Equal((count, size), (row.PerCount, length));

        Assert.Null(row.GetSlot(0));
        var cells = Enumerable.Range(0, 3).Select(i => SceneObject.ForCanvas($"{i}").Ui).ToArray();
        for (var i = 0; i < cells.Length; i++)
            row.AddSlot(i == 1 ? 1 : 0, cells[i]);
        row.CalculateLayout();
        Assert.Equal([0, size + spacing, 2 * (size + spacing)], cells.Select(cell => (int)cell.LocalPosition.X));

        row.ClearSlot();
        Assert.All(cells, cell => Assert.False(cell.Owner.ActiveSelf));
        // Cleared cells wait by kind and come back in the order they were added. The second
        // request for kind 1 finds none left and gets null. The requests run from left to right,
        // which matters for the layout below.
        Assert.Equal([cells[1], null, cells[0]], new[] { row.GetSlot(1), row.GetSlot(1), row.GetSlot(0) });
        row.CalculateLayout();
        // Cell 1 was taken out first and so moves to the front, while cell 2 was not asked for and
        // stays hidden.
        Assert.Equal((0, false), ((int)cells[1].LocalPosition.X, cells[2].Owner.ActiveSelf));
    }

    [Fact]
    public void Windows_live_in_a_dock_until_they_are_let_go()
    {
        var host = Make<TestHostWindow>("""<TestHostWindow><UiDockPannel left="40" top="40" width="300" height="200"/></TestHostWindow>""");
        WriteTemplate("Docked", "<TestDockWindow/>");
        var (dock, window, heard) = (host.Owner.GetBelow<UiDockPannel>()!, Templates.Make("Docked", Root)!.Get<TestDockWindow>()!, new List<string>());
        (window.EventOnAttach, window.EventOnDettach) = (() => heard.Add("in"), () => heard.Add("out"));
        // Letting go of a window that is not docked must stay silent; otherwise "out" would come
        // first in the list below.
        dock.SetDettach(window);
        dock.SetAttach(window, host);
        dock.SetAttach(window, host);
        // Attaching the same window twice opens it once. It also takes the size of the dock.
        Assert.Equal((1, host, new Vector2(300, 200)), (window.Opened, window.ParentWindow, window.Owner.Ui.Size));
        dock.ClearAttachWindows();
        dock.SetAttach(window, host);
        Assert.Equal(["in", "out"], heard);   // each is told once

        var (place, other) = (Box<HitArea>("place", Root, 200, 100), Templates.Make("Docked", Root)!.Get<TestDockWindow>()!);
        // A plain element can serve as a dock too; the window becomes its child and fills it.
        UiUtil.SetDockPannel(place.Owner.Ui, other);
        Assert.Equal((1, place.Owner, new Vector2(200, 100)), (other.Opened, other.Owner.Parent, other.Owner.Ui.Size));
        UiUtil.SetUnDockPannel(other);
        Assert.False(other.IsOpen(true));
    }

    [Fact]
    public void A_switch_says_its_number_only_when_it_goes_on()
    {
        var tab = Make<UiTabToggle>("""<UiTabToggle with="Toggle"><Image field="_tabImage"/></UiTabToggle>""");
        var heard = new List<int>();
        tab.SetClickEvent(4, heard.Add);
        foreach (var isOn in (bool[])[true, true, false, true])
            tab.SetToggle(isOn);
        // Of the four calls the first and the last turn the tab on. The second changes nothing,
        // and turning it off is not reported.
        Assert.Equal([4, 4], heard);
        tab.SetToggleImage(true);
        Assert.Equal(0, tab.Owner.GetBelow<Image>()!.Color.A);   // there is no picture for it

        var group = Make<UiToggleGroupOption>("""<UiToggleGroupOption allowsAllOff="true"><Toggle repeat="3"/></UiToggleGroupOption>""");
        group.SetOn(2);
        group.SetOn(3);
        Assert.Equal(2, group.GetOnIndex());
        group.SetOff();
        // The index is 0 when nothing is on, so Active is checked as well.
        Assert.Equal((0, null), (group.GetOnIndex(), group.Active));
    }

    /// <summary>
    /// Each call overwrites the same template, so the markup counts for the object built right
    /// after it.
    /// </summary>
    private T Make<T>(string markup) where T : Component
    {
        WriteTemplate("Tested", markup);
        return Templates.Make("Tested", Root)!.Get<T>()!;
    }

    public sealed class TestHostWindow : UiBaseWindow;

    public sealed class TestDockWindow : UiBaseDockWindow
    {
        public int Opened { get; private set; }

        public override void Open()
        {
            base.Open();
            // Counts the calls, so that a test can tell a window opened once from one opened
            // twice.
            Opened++;
        }
    }
}
