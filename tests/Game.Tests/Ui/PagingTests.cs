/*
 * Tests three ways of leafing through pages: a scrolling strip that settles on a page, a page
 * label with arrows, and a listener for quick strokes. Input comes from the simulated Pointer,
 * from button clicks or from direct calls, and callbacks collect what was reported. Frames stand
 * for time, so how many pass between the steps decides whether a strip has settled or a stroke was
 * quick.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Pages that the player leafs through with arrows, by hand or with a stroke.</summary>
public sealed class PagingTests : CanvasTest
{
    public PagingTests()
    {
        ComponentTypes.Add(typeof(UiPage).Assembly);
    }

    [Fact]
    public void A_strip_that_is_let_go_comes_to_rest_on_the_page_it_has_nearly_reached()
    {
        WriteTemplate("Strip", """
            <UiScrollHandler field="_rect" with="ScrollView" horizontal="true" vertical="false" width="1000" height="600">
              <Row field="_layoutGroup" left="0" top="0" bottom="0"><Button repeat="3" field="_buttons" width="600" height="500"/></Row>
              <Button field="_buttonLeft" left="0" size="80"/><Button field="_buttonRight" right="0" size="80"/>
              <Button repeat="3" field="_buttonCategory" left="0" bottom="0" size="20"/>
            </UiScrollHandler>
            """);
        var strip = Templates.Make("Strip", Root)!.Get<UiScrollHandler>()!;
        var (scroll, pages) = (strip.Owner.Get<ScrollView>()!, new List<int>());
        strip.Initialize(pages.Add);
        strip.SetPage(0, isAnimate: false);
        strip.MovePage(isAnimate: false);
        Assert.Equal((0, false, true), (scroll.NormalizedPosition.X, strip.CheckNextItem(UiScrollHandler.DIRECTION.LEFT), strip.CheckNextItem(UiScrollHandler.DIRECTION.RIGHT)));

        Pointer.Press(strip.Owner);
        // 300 is just half of a page's width of 600, and the first dot is still the large one.
        Pull(-300);
        Assert.Equal(1, Chosen(strip));
        Pull(-80);   // 63 of 100 parts of the way
        Assert.Equal(2, Chosen(strip));
        Pointer.Release();
        Frames(60);
        Assert.Equal([0, 1], pages);
        // Three pages of 600 in a view of 1000 leave 800 to scroll. The middle page is centred at
        // 900 - 500 = 400, half of that.
        Assert.Equal(0.5f, scroll.NormalizedPosition.X, 3);

        strip.OnClickRightPageButton();
        // There is no page after the third, so this click has no effect. The category below,
        // counted from 0, is that same page, and it is reported once.
        strip.OnClickRightPageButton();
        strip.OnClickCategory(2);
        Frames(60);
        Assert.Equal([0, 1, 2], pages);
        Assert.Equal(1, scroll.NormalizedPosition.X);
    }

    [Fact]
    public void Pages_end_at_the_last_one()
    {
        WriteTemplate("Pages", """<UiPage><RichText field="_lbPage"/><Button field="_arrowLeftButton"/><Button field="_arrowRightButton"/></UiPage>""");
        var page = Templates.Make("Pages", Root)!.Get<UiPage>()!;
        var (label, arrows, turned) = (page.Owner.GetBelow<RichText>()!, page.Owner.GetAllBelow<Button>(), new List<int>());
        // Page 12 lies beyond the range of 1 to 10 and is brought back to 10, where the right
        // arrow has nowhere to lead.
        page.Init(12, 1, 10).SetEventOnPageChange(turned.Add);
        Assert.Equal(("10 / 10", true, false), (label.Text, arrows[0].Interactable, arrows[1].Interactable));
        arrows[0].Click.Invoke();
        // The ban stops the arrows, so the next click is not reported. SetPage still works under
        // it, and brings 0 up to page 1.
        page.SetBannedPageChange(true);
        arrows[0].Click.Invoke();
        page.SetPage(0);
        Assert.Equal("1 / 10", label.Text);
        Assert.Equal([9], turned);
        page.Init(3, 1, 10, "");
        Assert.Equal("3", label.Text);
    }

    /// <summary>
    /// Both directions are judged on their own, so a slanting stroke is heard as two. A way of 100
    /// is enough and 40 is too short.
    /// </summary>
    [Theory]
    [InlineData(200, 0, 5, "right")]
    [InlineData(-100, 100, 5, "left up")]
    [InlineData(0, -40, 5, "")]
    [InlineData(200, 0, 30, "")]   // too slow
    public void A_quick_stroke_is_heard(float x, float y, int frames, string heard)
    {
        var swipe = Root.Add<UiSwipeEventHandler>();
        var ways = new List<string>();
        swipe.OnSwipeLeft.Add(() => ways.Add("left"));
        swipe.OnSwipeRight.Add(() => ways.Add("right"));
        swipe.OnSwipeUp.Add(() => ways.Add("up"));
        swipe.OnSwipeDown.Add(() => ways.Add("down"));
        Pointer.Press(Root);
        // The time passes between the press and the move, so it counts towards the length of the
        // stroke.
        Frames(frames);
        Pointer.Move(new Vector2(x, y));
        Pointer.Release();
        Assert.Equal(heard, string.Join(' ', ways));
    }

    /// <summary>
    /// Splits the way into ten moves, so that the strip sees a drag rather than one jump.
    /// </summary>
    private void Pull(float way)
    {
        for (var i = 0; i < 10; i++)
            Pointer.Move(new Vector2(way / 10, 0));
    }

    /// <summary>The dot that is larger than the others, from 1.</summary>
    private int Chosen(UiScrollHandler strip)
    {
        Frames(30);
        // The dots are the last three buttons in the markup, after the pages and the arrows. If
        // none is enlarged, the result is 0.
        return 1 + strip.Owner.GetAllBelow<Button>().TakeLast(3).ToList().FindIndex(dot => dot.Owner.Transform.LocalScale.X > 1.1f);
    }
}
