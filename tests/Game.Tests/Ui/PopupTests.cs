/*
 * Tests three small popups: a purchase with a price, a text question and a context menu. Each test
 * hands over callbacks that record what happened, works the popup as a player would, and compares
 * the record. The first two use their window twice, because a popup that is opened again must not
 * carry over the state of its last use.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Small windows that ask the player for something.</summary>
public sealed class PopupTests : WindowTest
{
    public PopupTests() => LoadTables();

    [Theory]
    [InlineData(2000, 1)]
    [InlineData(999, 0)]
    public void A_double_click_buys_once_what_the_player_can_pay(int diamonds, int times)
    {
        UserManager.Instance.SetPlayerData(new NetPlayerData { diamond = diamonds });
        var bought = 0;
        var window = UiUtil.MainUiController!.GetWindow<UiTradePopupWindow>()!;
        window.Set("Once more", "All stones come back.", new Cost("[DIAMOND,1000]"), () => bought++);
        window.Open();
        // The buying button is recognised by the price shown inside it.
        var ok = window.Owner.GetAllBelow<Button>().Find(static button => button.Owner.GetBelow<UiRequireCostSlot>() is not null)!;
        ok.OnPointerClick(new PointerEvent());
        // The second click comes in the same frame, before the window has had time to close, and
        // must not buy again.
        ok.OnPointerClick(new PointerEvent());
        Frames(12);
        // With 999 diamonds against a price of 1000 nothing is bought and a message opens instead.
        // The trade window closes in both cases.
        Assert.Equal((times, times == 0, false), (bought, UiSimpleMessagePopupWindow.IsOpened, window.IsOpen(false)));
        window.Open();
        ok.OnPointerClick(new PointerEvent());
        // Opening the window again allows one more purchase. The callback merely counts, so the
        // 2000 diamonds are still there to pay with.
        Assert.Equal(2 * times, bought);
    }

    [Fact]
    public void A_question_forgets_the_last_answer()
    {
        var answers = new List<string>();
        var window = UiUtil.MainUiController!.GetWindow<UiInputPopupWindow>()!;
        // Null stands for an answer without typing. It must give an empty text, not the "1234"
        // from the round before.
        foreach (var typed in (string?[])["1234", null])
        {
            window.Initialize("Password", answers.Add);
            window.Open();
            if (typed is not null)
                InputField.Focused!.Text = typed;
            window.OnClickOK();
            // Gives the window time to close before it is set up again.
            Frames(12);
        }
        Assert.Equal(["1234", ""], answers);
    }

    [Fact]
    public void A_menu_does_what_was_asked_in_order()
    {
        var done = "";
        var menu = Templates.Make(nameof(UiContextMenu), UiUtil.GetUiStaticCanvas())!.Get<UiContextMenu>()!;
        Action first = () => done += "1", second = () => done += "2";
        menu.SetAddAction(first);
        menu.SetAddAction(second);
        menu.SetRemoveAction(first);
        menu.OnClickContext();
        menu.Clear();
        menu.SetAddAction(second);
        menu.SetRemoveAction(second);
        menu.OnClickContext();
        // Read once, after both clicks: over the whole sequence first runs once and then second
        // once, although SetRemoveAction was called with each of them.
        Assert.Equal("12", done);
    }
}
