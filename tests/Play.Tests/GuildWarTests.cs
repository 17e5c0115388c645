/*
 * Takes a guild of one through a war, with a return to the game on the day of each phase: entry on
 * Monday, team on Tuesday, line-up on Wednesday and battle on Thursday. A phase builds on what the
 * one before has stored, so the days cannot be swapped. Around the battles the test also checks
 * that the effects option is off during the war and on again afterwards, that a replay leaves the
 * results alone, and that few pooled objects remain in use.
 */
using Quellmoor.Game;

namespace Quellmoor.Play.Tests;

public sealed class GuildWarTests : IDisposable
{
    /// <summary>Who may have come to the list meanwhile; a war leaves hundreds of things behind or none.</summary>
    private const int Friends = 10;

    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_founder_alone_goes_to_war_by_its_buttons_and_comes_home()
    {
        player.SettleIn(isRich: true);
        player.ComeBack(DayOfWeek.Monday, 9);
        player.Give(new Reward(REWARD_TYPE.DIAMOND, 0, 500));
        // The guild is founded by a direct request; the buttons under test begin with the war. Its
        // founder stays alone, so the line-up further down must hold exactly one player.
        OnlineManager.Instance.SendCreateGuild("Heron", 1, GUILD_JOIN_TYPE.DENIAL, "", OnlineManager.Instance.OnReceiveCreateGuild);
        player.WaitUntil(static () => UserManager.Instance.IsJoinGuild(), "a guild", 10);
        player.Press("Guild");
        player.Press("Activities");
        player.Press("Guild war");
        player.Press("Enter the war");
        player.WaitUntil(static () => Player.IsSeen("Your guild is in."), "an entry", 10);

        player.ComeBack(DayOfWeek.Tuesday, 14);
        player.Press("Team");
        player.WaitUntil(static () => UIManager.Instance.IsOpenedWindow<UiHeroDeckPopupWindow>(), "the heroes", 10);
        // Closing the deck window is what sends the team, so there is no separate button to press
        // before the message appears.
        UIManager.Instance.FindOpenedWindow<UiHeroDeckPopupWindow>()!.OnClickX();
        player.WaitUntil(static () => Player.IsSeen("Your team is sent."), "a word about it", 10);
        player.WaitUntil(static () => Player.IsSeen("Your team is in. You can still change it under \"Team\"."), "the team in the war", 10);

        player.ComeBack(DayOfWeek.Wednesday, 14);
        player.WaitUntil(static () => Player.IsSeen("deck"), "the battles", 10);
        player.Press(Player.FindAll<UiGuildBattleTeamSlot>().First().Owner.GetAllBelow<Button>().Single(static button => button.Owner.Name == "deck").Owner);
        player.WaitUntil(static () => Player.IsSeen("0/1"), "whom to place", 10);
        player.Press("Fill up");
        player.WaitUntil(static () => GuildWarHandler.GetWarPlayersByBattleOrder(0, isMyGuild: true).Count == 1, "a line-up", 10);
        UIManager.Instance.FindOpenedWindow<UiGuildBattleFormationPopupWindow>()!.OnClickX();

        player.ComeBack(DayOfWeek.Thursday, 9);
        // Counted before the first battle, so that the count at the end shows what both battles
        // together have left in use.
        var pooled = CountPooled();
        player.Press("start");
        player.WaitUntil(static () => GM.IsWorld<EntityGuildWarWorld>(), "the war", 20);
        Assert.False(GameOptionUtil.EffectOnOff);
        // The idle stage and the stage world are both asked for, so that the wait ends only when
        // the war world has been replaced.
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage && GM.IsWorld<EntityStageWorld>(), "the road", 300);
        Assert.True(GameOptionUtil.EffectOnOff);
        // One player can decide just the first battle: the pattern wants a first result other than
        // DRAW, then a DRAW, and takes whatever follows.
        player.WaitUntil(static () => GuildWarHandler.GetWarResults() is [not GUILD_WAR_SCORE_TYPE.DRAW, GUILD_WAR_SCORE_TYPE.DRAW, ..], "the results", 10);
        player.WaitUntil(static () => Player.IsSeen("Won") && Player.IsSeen("Lost") && Player.IsSeen("start"), "the window from which it began", 10);
        var seen = GuildWarHandler.GetWarResults();

        // To watch a battle once more changes nothing.
        player.Press(Player.FindAll<Button>().First(static button => button.Owner is { Name: "start", ActiveInHierarchy: true }).Owner);
        player.WaitUntil(static () => GM.IsWorld<EntityGuildWarWorld>(), "the battle once more", 20);
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage && GM.IsWorld<EntityStageWorld>(), "the road", 300);
        Assert.Equal(seen, GuildWarHandler.GetWarResults());
        Assert.True(GameOptionUtil.EffectOnOff);
        Assert.Empty(player.Errors);
        // Growth up to Friends is allowed: with 40 before, 50 passes and 51 fails.
        Assert.InRange(CountPooled(), 0, pooled + Friends);
    }

    /// <summary>What is still out when there is no battle, but for the lines of those who talk meanwhile.</summary>
    private int CountPooled()
    {
        // Answers still on their way could take objects from the pool during the count, so the
        // line has to be quiet first.
        player.WaitUntil(static () => NetManager.Instance.WaitingCount == 0, "a quiet line", 10);
        UiBattleWindow.Instance!.Quit();
        player.Wait(0.1f);
        var count = InstancePoolManager.Instance.CountUsedExcept<ChatInfo>();
        // Quitting the battle window took the player off the road; it is opened again so that the
        // test can go on from there.
        UIManager.Instance.OpenWindow<UiBattleWindow>();
        player.WaitUntil(static () => !Battles.IsChanging && GM.Instance?.IsPlay() == true, "the road", 20);
        return count;
    }
}
