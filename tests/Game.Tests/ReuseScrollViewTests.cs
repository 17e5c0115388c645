/*
 * Tests a list that shows thousands of items with a handful of slots, which get new contents as
 * the list moves. The constructor makes a list of 10,000 items, each 100 high, in a panel of 1000,
 * and filled counts how often a slot is given an item. The tests move it by position, by content
 * place or by finger and then look at the active slots. The expected numbers fit slots that reach
 * a fifth of the panel beyond either edge.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public class ReuseScrollViewTests : CanvasTest
{
    private const int Items = 10000, ItemSize = 100, Panel = 1000;

    private readonly UiReuseScrollView list;
    private readonly ScrollView scroll;
    private int filled;

    public ReuseScrollViewTests()
    {
        // The component types have to be known before a template that names them is made.
        ComponentTypes.Add(typeof(UiReuseScrollView).Assembly);
        WriteTemplate("Row", $"<UiBaseReuseSlot height=\"{ItemSize}\"/>");
        WriteTemplate("List", $"""
            <UiReuseScrollView with="ScrollView" field="_scrollView" width="400" height="{Panel}"><Row field="_origins"/></UiReuseScrollView>
            """);
        list = Templates.Make("List", Root)!.Get<UiReuseScrollView>()!;
        scroll = list.Owner.Get<ScrollView>()!;
        list.onInitializeItem = (_, _, _) => filled++;
        for (var i = 0; i < Items; i++)
            list.Add(new ScrollItemInfo(0, ItemSize, 0));
        list.Refresh(true);
    }

    private int Slots => list.ActiveSlots.Count;

    /// <summary>
    /// The slots cover 1.4 panels, here 1400. At the start that is 14 items. At 500,050 it runs
    /// from 499,850 to 501,250 and touches items 4998 to 5012, which are fifteen.
    /// </summary>
    [Fact]
    public void Ten_thousand_items_need_fifteen_slots()
    {
        Assert.Equal(14, Slots);
        list.SetScrollPosition(500_050);
        Assert.Equal(15, Slots);
        for (var place = 0; place < 5000; place += 130)
        {
            list.SetScrollPosition(place);
            Assert.InRange(Slots, 14, 15);
        }
        // Fifteen slots exist after all this moving, so they were used again and not added to.
        Assert.Equal(15, list.Container.Owner.Children.Count(child => child.Get<UiBaseReuseSlot>() is not null));
    }

    [Fact]
    public void In_a_window_that_has_just_been_made_slots_are_as_wide_as_the_list()
    {
        ComponentTypes.Add(typeof(TestDeckWindow).Assembly);
        WriteTemplate("Window", """
            <TestDeckWindow width="600" height="800"><Column inset="0">
              <UiReuseScrollView with="ScrollView" field="_scrollView" grow="1"><Row field="_origins"/></UiReuseScrollView>
            </Column></TestDeckWindow>
            """);
        var rows = Templates.Make("Window", Root)!.GetBelow<UiReuseScrollView>()!;
        // No frame passes between making and filling, so the width has to be worked out at once.
        rows.Fill(20);
        Assert.Equal(600, rows.ActiveSlots[0].Owner.Ui.Width);
    }

    [Fact]
    public void Small_movements_fill_nothing()
    {
        Move(10);   // the first movement always refreshes
        filled = 0;
        // A refill waits for 200 of movement, a fifth of the panel. 199 falls short and one more
        // reaches it; then a few slots get a new item, not all fourteen.
        Move(199);
        Assert.Equal(0, filled);
        Move(1);
        Assert.InRange(filled, 1, 6);
    }

    [Theory]
    [InlineData(-19, null)]
    [InlineData(-20, true)]
    [InlineData(19, null)]
    [InlineData(20, false)]
    public void A_list_pulled_far_enough_beyond_an_end_says_so(float way, bool? isUp)
    {
        bool? told = null;
        list.onPull = up => told = up;
        scroll.Movement = ScrollMovement.Unrestricted;   // the finger's way is the content's
        // Starts at the end that is to be pulled beyond. From 20 on the list reports it, with true
        // at the beginning and false at the end.
        list.SetScrollPosition(way < 0 ? 0 : Items * ItemSize);
        Pointer.Press(list.Owner);
        Pointer.Move(new Vector2(0, way));
        Pointer.Release();
        Assert.Equal(isUp, told);
    }

    [Fact]
    public void Showing_the_end_comes_to_rest_there()
    {
        list.RefreshAll([.. Enumerable.Repeat(new ScrollItemInfo(0, ItemSize, 0), 50)], bMoveEnd: true);
        Frames(70);
        // 50 items of 100 less the panel: 5000 - 1000 = 4000. The frames before give the movement
        // time to finish.
        Assert.Equal(50 * ItemSize - Panel, list.Container.AnchoredPosition.Y, 0.5f);
        Assert.True(list.IsScrollEnd);
    }

    [Fact]
    public void A_panel_that_grows_shows_more()
    {
        list.Owner.Ui.SetHeight(2 * Panel);
        Frames(2);
        // 1.4 * 2000 = 2800, which is 28 items.
        Assert.Equal(28, Slots);
    }

    [Fact]
    public void A_list_may_lie()
    {
        WriteTemplate("Card", "<UiBaseReuseSlot width=\"100\" height=\"300\"/>");
        WriteTemplate("Strip", """
            <UiReuseScrollView with="ScrollView" field="_scrollView" ScrollView.Horizontal="true" ScrollView.Vertical="false" width="1000" height="400" _padding="10 20 30 40">
              <Card field="_origins"/>
            </UiReuseScrollView>
            """);
        var strip = Templates.Make("Strip", Root)!.Get<UiReuseScrollView>()!;
        strip.Fill(100);
        Assert.Equal(14, strip.ActiveSlots.Count);
        strip.SetScrollPosition(3000);
        Assert.Equal(-3000, strip.Container.AnchoredPosition.X);
        var first = strip.GetViewFirstItem()!.Owner.Ui;
        // The padding reads left, top, right, bottom. Item 27 lies at 10 + 27 * 100 = 2710 and is
        // the first to reach past 3000 - 200 = 2800. Its height is 400 - 20 - 40 = 340, not the
        // 300 of its template.
        Assert.Equal((new Vector2(2710, -20), new Vector2(100, 340)), (first.AnchoredPosition, first.Size));
        strip.SetDataIndexPosition(99, 0.5f);
        // The last item cannot come to the middle, because the content ends at 10 + 10000 + 30 =
        // 10040. The list stops at 1000 - 10040 = -9040.
        Assert.Equal(1000 - (10 + 100 * 100 + 30), strip.Container.AnchoredPosition.X);   // to the end of what is left free
    }

    private void Move(float way)
    {
        scroll.ContentPlace += new Vector2(0, way);
        Frames(1);
    }
}
