/*
 * Checks the blessing, the timed package and the wheel on a running game. Each test gets a Player
 * of its own, since xUnit builds the class anew for every test and disposes it afterwards. It
 * settles in, brings the account into the needed state, presses or sleeps, and waits until the
 * managers or the screen show the result. An empty list of errors is the last demand of each.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class ShopTests : IDisposable
{
    private const int Blessing = 130, FirstDistrict = 1, LastOfDistrict = 10010, Coin = 5000;
    private const float LongestSpin = 20;

    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void The_first_blessing_strengthens_the_running_fight_until_it_ends()
    {
        player.SettleIn();
        var usual = Attack();
        // The account must hold the mission before Load; the calls after it then set and start the
        // same mission in the running game.
        player.ChangeAccount(static account => account.Data.tutorial_idx = Blessing);
        player.Load();
        TutorialManager.Instance.SetTutorial(Blessing, 0, 0);
        TutorialManager.Instance.StartTutorialGuide();
        var guide = UiUtil.MainUiController!.GetWindow<UiTutorialWindow>()!;
        var gifts = 0;
        // The wait belongs to the loop's head, so Focus is read only after the last press has had
        // time to move the guide on. The loop ends when nothing is in focus.
        for (player.Wait(1); guide.Focus is { } next; player.Wait(1.5f))
        {
            // Keeps the highest count of all steps, as the label may be gone by the last one. A 1
            // means that it was seen, and never twice at once.
            gifts = Math.Max(gifts, Player.FindAll<RichText>().Count(static text => text.Text == "Free now" && text.Owner.ActiveInHierarchy));
            player.Press(next.Owner);
        }
        Assert.Equal(1, gifts);
        player.WaitUntil(() => Attack() == usual + 1000, "a stronger fighter", 10);
        player.Close();
        player.Press(Player.FindAll<UiTutorialSlot>().Single().Owner);
        player.WaitUntil(static () => TutorialManager.Instance.GetTutorialIdx() == Blessing + 10, "the next mission", 10);
        player.Sleep(TimeSpan.FromMinutes(30));
        player.WaitUntil(() => Attack() == usual, "the usual fighter", 10);
        Assert.Empty(player.Errors);

        static long Attack() => GM.GetClient()!.GetStat()!.Stats.FindStat(STAT_TYPE.ATK_RATIO).Value;
    }

    [Fact]
    public void A_package_for_a_beaten_district_comes_and_goes_by_itself()
    {
        player.SettleIn();
        BeatDistrict();
        player.WaitUntil(IsOffered, "an offer", 20);
        Assert.True(HasWidget());
        // 23 hours and then one more make a whole day: the widget must outlast the first span and
        // be gone shortly after the second.
        player.Sleep(TimeSpan.FromHours(23));
        Assert.True(HasWidget());
        player.Sleep(TimeSpan.FromHours(1));
        player.WaitUntil(static () => !IsOffered() && !HasWidget(), "the end of the offer", 10);
        Assert.Empty(player.Errors);

        static bool HasWidget() => Player.FindAll<UiPurchaseChanceWidget>().Any(static widget => widget.Owner.ActiveInHierarchy);
    }

    [Fact]
    public void No_offer_opens_under_a_finger()
    {
        player.SettleIn();
        BeatDistrict();
        for (var press = 0; press < 10; press++)
        {
            player.Press("menu");
            player.Wait(1);
            Assert.False(IsOffered());
        }
        // Shows that the ten presses, a second apart, merely held the offer back.
        player.WaitUntil(IsOffered, "an offer", 20);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void The_wheel_stops_where_the_prize_lies()
    {
        player.SettleIn();
        player.Give(new Reward(REWARD_TYPE.TOKEN, Coin, 1));
        player.Press("menu");
        player.Press("Wheel");
        player.Wait(1);
        var wheel = Player.FindAll<SkeletonView>().Single(static view => view.Figure == "wheel");
        for (var prize = 1; prize <= 7; prize++)
        {
            // Lets each ending run out before measuring: after end3, the rider highest on the
            // screen must hang on the bone place_3.
            player.Wait(wheel.Play($"end{prize}", loops: false)!.Duration + 0.1f);
            var top = wheel.Owner.GetAllBelow<BoneRider>().MaxBy(static place => place.Owner.Ui.WorldBounds.Center.Y)!;
            Assert.Equal($"place_{prize}", top.Bone);
        }
        player.Press("Spin");
        player.WaitUntil(static () => Player.IsSeen("Your rewards"), "a prize", LongestSpin);
        Assert.Empty(player.Errors);
    }

    private static bool IsOffered() => UIManager.Instance.IsOpenedWindow<UiPurchaseChancePopupWindow>();

    private void BeatDistrict()
    {
        // One record goes into both the account and the running game, so that the two agree about
        // the beaten stage.
        var clear = new NetStageClearData { pid = UserManager.Instance.Pid, stage_group_idx = FirstDistrict, stage_idx = LastOfDistrict };
        player.ChangeAccount(account => account.Data.stageClearList.Add(clear));
        UserManager.Instance.ApplyStageClearData(clear);
    }
}
