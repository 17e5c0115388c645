/*
 * Checks which notices reach a player whose window is hidden. The constructor hides the window and
 * puts a recorder in place of the notifier, so the tests move the clocks and then look at the
 * titles in told. Dispose puts both back before the base class cleans up.
 */
namespace Quellmoor.Game.Tests;

/// <summary>What begins in the game reaches those who play, also when they do not look.</summary>
public sealed class NewsTests : OwnedTest
{
    private readonly List<string> told = [];

    public NewsTests()
    {
        Window.IsHidden = true;
        Window.Notifier = (title, _) =>
        {
            told.Add(title);
            return true;
        };
    }

    public override void Dispose()
    {
        Window.IsHidden = false;
        Window.Notifier = static (_, _) => false;
        base.Dispose();
    }

    [Fact]
    public void Who_has_put_the_game_aside_hears_once_that_raids_open()
    {
        SignInWith();                                                   // who is here for the first time has enough to see
        Change(player =>
        {
            player.Player.level = 300;
            player.Change(nameof(player));
        });
        EnterMainScene();
        Time.MoveSinceStart(600);
        // Each round jumps an hour past the next change. The wait ends at the first new notice,
        // and the exact count after it catches one that came twice.
        for (var openings = 1; openings < 3; openings++)
        {
            ServerTime.Ahead += RaidPeriod.NextChange(Server.Now) - Server.Now + TimeSpan.FromHours(1);
            FramesUntil(() => told.Count(static title => title == "Raid") >= openings);
            Assert.Equal(openings, told.Count(static title => title == "Raid"));
        }
    }

    [Fact]
    public void News_of_the_night_have_a_switch_of_their_own()
    {
        GameOptionUtil.EveningPushAlarmOnOff = false;
        NotificationManager.RefreshAlarm();
        Time.MoveSinceStart(600);
        // Sets the local clock to 8:54 tomorrow, and the 0.2 hours below bring it to 9:06. The
        // first notice still falls into the night and is dropped, the second is not.
        Time.MoveWallClock(Time.UtcNow.Date.AddDays(1).AddHours(8.9) - Clock.LocalNow);
        GameNews.Tell("early", "", 0);
        Time.MoveWallClock(TimeSpan.FromHours(0.2));
        GameNews.Tell("later", "", 0);
        // The general switch silences notices by day as well.
        GameOptionUtil.PushAlarmOnOff = false;
        NotificationManager.RefreshAlarm();
        GameNews.Tell("never", "", 0);
        Assert.Equal(["later"], told);
    }

    [Fact]
    public void A_reminder_takes_the_place_of_the_last_one_and_leaves_the_evening_alone()
    {
        GameOptionUtil.EveningPushAlarmOnOff = false;
        var noon = Time.UtcNow.Date.AddDays(1).AddHours(12);
        // Due at 13:00, then replaced by one due at 14:00. So nothing is heard at 13:30 and a
        // single notice by 14:30. The last reminder falls on 21:00, which the evening switch holds
        // back.
        Remind(noon, 60);
        Remind(noon, 120);
        Pass(noon.AddHours(1.5));
        Assert.Empty(told);
        Pass(noon.AddHours(2.5));
        Assert.Single(told);
        Remind(noon, 9 * 60);
        Pass(noon.AddHours(9.5));
        Assert.Single(told);

        static void Remind(DateTime time, int minutes) => NotificationManager.Instance.AddIdleRewardNotification(time, minutes);

        void Pass(DateTime time)
        {
            Time.MoveWallClock(time - Time.UtcNow);
            Frames(3, 1);
        }
    }
}
