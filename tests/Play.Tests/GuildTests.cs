/*
 * Plays somebody's first day in a guild through the buttons: joining, choosing a team, fighting
 * the boss and claiming the day's reward. Tickets and Badges read the client's token bag anew at
 * each use, so the test keeps a copy before a step and compares afterwards. Steps that need an
 * answer are followed by a wait, because the next button depends on it.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class GuildTests : IDisposable
{
    private const int Ticket = 20007;
    private const int Badge = 700004;

    private readonly Player player = new();

    /// <summary>
    /// A token without a bag entry counts as 0, so before and after can be compared even for the
    /// first badge.
    /// </summary>
    private static long Badges => UserManager.Instance.FindTokenBagData(Badge)?.amount ?? 0;

    private static long Tickets => UserManager.Instance.FindTokenBagData(Ticket)?.amount ?? 0;

    public void Dispose() => player.Dispose();

    [Fact]
    public void Somebody_joins_a_guild_and_fights_its_boss_the_same_day()
    {
        player.SettleIn(isRich: true);
        player.ComeBack(DayOfWeek.Saturday, 12);
        player.Press("Guild");
        player.Press("Otters");
        player.Press("Join");
        player.WaitUntil(static () => UserManager.Instance.IsJoinGuild() && Player.IsSeen("Members"), "the guild", 10);

        var tickets = Tickets;
        player.Press("Activities");
        player.Press("Guild boss");
        player.WaitUntil(static () => UIManager.Instance.FindOpenedWindow<UiGuildBossPopupWindow>()?.IsNormalState() == true, "the boss", 10);
        // One alone falls before the time is over.
        player.Press("Team");
        player.Press("Best team");
        // Index 0 is an empty place: [5, 0, 0] counts 1 and waits on, while [5, 8, 0] counts 2 and
        // is a party.
        player.WaitUntil(static () => UserManager.Instance.FindHeroDeckData(DECK_TYPE.GUILD).GetHeroIndexes().Count(static hero => hero != 0) > 1, "a party", 10);
        UIManager.Instance.FindOpenedWindow<UiHeroDeckPopupWindow>()!.OnClickX();
        player.Press("Fight");
        player.WaitUntil(static () => UserManager.Instance.StageInfo.BattleType == BATTLE_TYPE.GUILD_BOSS && GM.GetWorld() is not null, "a fight", 20);
        player.WaitUntil(static () => UIManager.Instance.IsOpenedWindow<UiGuildBossResultPopupWindow>(), "its result", 300);
        player.Press("Leave");
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage, "the road", 60);
        player.WaitUntil(static () => UIManager.Instance.FindOpenedWindow<UiGuildBossPopupWindow>()?.IsNormalState() == true, "the window from which it began", 20);
        Assert.Equal(tickets - 1, Tickets);
        // The score is held as text, hence the comparison with "0" and not with a number.
        Assert.NotEqual("0", GuildHandler.Instance.MyPlayerData!.score_guild_boss);
        Assert.Contains(Player.FindAll<UiGuildBossUserRankSlot>(), static slot => slot.Owner.Name == nameof(UiGuildBossUserRankSlot) && slot.Owner.ActiveInHierarchy);

        var badges = Badges;
        player.Press("Score rewards");
        player.Press("Claim today's reward");
        // The amount depends on the score, so an increase is enough; the copy in badges must be
        // taken before claiming.
        player.WaitUntil(() => Badges > badges, "what the score has earned", 10);
        player.WaitUntil(static () => Player.IsSeen("You have claimed today's."), "a button that rests", 10);
        Assert.False(NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.BUTTON_GUILD_BOSS_REWARD));
        Assert.Empty(player.Errors);
    }
}
