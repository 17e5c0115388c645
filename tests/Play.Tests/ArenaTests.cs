/*
 * Plays one arena duel from the menu to its record. The test notes tickets and score before the
 * duel, waits through the fight and compares both afterwards with what the records show. The
 * outcome isn't fixed, so the checks accept a victory as well as a defeat.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class ArenaTests : IDisposable
{
    private const int Ticket = 20013;

    private readonly Player player = new();

    private static UserManager User => UserManager.Instance;

    private static long Tickets => User.GetRewardAmount(REWARD_TYPE.TOKEN, Ticket);

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_duel_is_decided_in_time_costs_a_ticket_and_stands_in_the_records()
    {
        player.SettleIn(isRich: true);
        player.Press("Explore");
        player.Press("Arena");
        // Gives the window time to send its requests; without it the count below could be zero
        // because nothing has been asked yet.
        player.Wait(0.5f);
        player.WaitUntil(static () => NetManager.Instance.WaitingCount == 0, "opponents", 200);
        var (tickets, score) = (Tickets, User.ContentsInfo.ArenaNotUpdate.score);
        player.Press("Meet an opponent");
        player.WaitUntil(GM.IsWorld<EntityArenaWorld>, "a duel", 20);
        // The first text in each UiRival is the name: the player's own comes first, the opponent's
        // second.
        var rivals = Player.FindAll<UiRival>().Select(static rival => rival.Owner.GetAllBelow<RichText>().First().Text).ToList();
        Assert.Equal(User.PlayerData!.name, rivals[0]);
        player.WaitUntil(UIManager.Instance.IsOpenedWindow<UiStageResultWindow>, "a result", 45);
        Assert.True(Player.IsSeen($"Opponent: {rivals[1]}"));
        player.Press("Leave");
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage && Player.IsSeen("Meet an opponent"), "the arena", 60);
        var gained = User.ContentsInfo.ArenaNotUpdate.score - score;
        // A victory brings 15 points and a defeat takes 10; the sign then tells which word the
        // record must show.
        Assert.Contains(gained, (int[])[15, -10]);
        Assert.Equal(tickets - 1, Tickets);
        player.Press(Player.FindAll<UiArenaPopupWindow>().Single().MenuTab.GetButton((int)Arena.TAB.RECORD)!.Owner);   // once the curtain is gone
        var record = gained > 0 ? "Won" : "Lost";
        // The records arrive from the server after the tab opens, so the word is waited for, and
        // only visible texts count.
        player.WaitUntil(() => Player.FindAll<UiArenaHistorySlotCtrl>().SelectMany(static duel => duel.Owner.GetAllBelow<RichText>())
            .Any(text => text.Owner.ActiveInHierarchy && text.Text == record), "the duel in the records", 200);
        Assert.Empty(player.Errors);
    }
}
