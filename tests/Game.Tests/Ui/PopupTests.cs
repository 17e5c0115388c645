namespace Quellmoor.Game.Tests;

/// <summary>Small windows that ask the player for something.</summary>
public sealed class PopupTests : WindowTest
{
    public PopupTests() => LoadTables();

    [Theory]
    [InlineData(1000, true)]
    [InlineData(999, false)]
    public void Only_what_the_player_can_pay_is_bought(int diamonds, bool isBought)
    {
        UserManager.Instance.SetPlayerData(new NetPlayerData { diamond = diamonds });
        var bought = false;
        var window = UiUtil.MainUiController!.GetWindow<UiTradePopupWindow>()!;
        window.Set("Once more", "All stones come back.", new Cost("[DIAMOND,1000]"), () => bought = true);
        window.Open();
        window.OnClickOk();
        Frames(12);
        Assert.Equal((isBought, !isBought, false), (bought, UiSimpleMessagePopupWindow.IsOpened, window.IsOpen(false)));
    }

    [Fact]
    public void A_second_press_on_a_closing_window_does_nothing()
    {
        UserManager.Instance.SetPlayerData(new NetPlayerData { diamond = 5000 });
        var bought = 0;
        var window = UiUtil.MainUiController!.GetWindow<UiTradePopupWindow>()!;
        var pointer = new Pointer(() => Frames(1));
        for (var time = 0; time < 2; time++)
        {
            window.Set("Once more", "All stones come back.", new Cost("[DIAMOND,1000]"), () => bought++);
            window.Open();
            Frames(30);
            var agree = window.Owner.GetAllBelow<UiRequireCostSlot>().First().Owner.GetAbove<Button>()!;
            pointer.Click(agree.Owner);
            pointer.Click(agree.Owner);
            Frames(12);
        }
        Assert.Equal((2, false), (bought, window.IsOpen(false)));
    }

    [Fact]
    public void A_question_forgets_the_last_answer()
    {
        var answers = new List<string>();
        var window = UiUtil.MainUiController!.GetWindow<UiInputPopupWindow>()!;
        foreach (var typed in (string?[])["1234", null])
        {
            window.Initialize("Password", answers.Add);
            window.Open();
            if (typed is not null)
                InputField.Focused!.Text = typed;
            window.OnClickOK();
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
        Assert.Equal("12", done);
    }
}
