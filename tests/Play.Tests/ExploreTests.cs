/*
 * Plays fights reached from the Explore menu through the game's own buttons and checks that they
 * end on the road without errors. A test arrives with content locks off, shapes the account
 * through player.Change or GrowRich, and starts a fight with Enter or by following a mission's
 * guide. It then polls the game's state with WaitUntil, whose phrase names what is awaited, before
 * it asserts. The order matters: account changes come before the window that depends on them is
 * opened, and Floor is read after that window is back.
 */
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Play.Tests;

public sealed class ExploreTests : IDisposable
{
    private const float LongestFight = 900;
    private const int GoldSeam = 201;

    /// <summary>
    /// xUnit builds a new instance for each case, so a case has its own Player, which Dispose ends.
    /// </summary>
    private readonly Player player = new();

    /// <summary>
    /// First throws when no dungeon window is open, so wait until "Challenge" is seen again before
    /// reading this.
    /// </summary>
    private static int Floor => Player.FindAll<UiDungeonWindow>().First(static window => window.IsOpen(isSelf: false)).GetCurrentStepData()!.step;

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData("Dungeons", "Gold Seam")]
    [InlineData("Dungeons", "Echo Tower")]
    [InlineData("Dungeons", "Old Armoury")]
    [InlineData("Dungeons", "Gem Grotto")]
    [InlineData("Dungeons", "Dagger Tower")]
    [InlineData("Dungeons", "Mace Tower")]
    [InlineData("Dungeons", "Taming Meadow")]
    [InlineData("Dungeons", "Dragon Hunt")]
    [InlineData("Dungeons", "Glimmer Sieve")]
    [InlineData("Special", "Guard the Spring")]
    [InlineData("Special", "Mist Expedition")]
    [InlineData("Games", "Strawson")]
    [InlineData("Games", "Skipping Race")]
    [InlineData("Games", "Hold Out")]
    public void Each_way_to_explore_leads_into_a_fight_and_back_to_the_road(string tab, string place)
    {
        player.WaitForHour(9, 5);               // when players meet
        Arrive();
        player.GrowRich();
        Enter(tab, place);
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage, "the road", LongestFight);
        player.WaitUntil(() => Player.IsSeen(place) && Player.IsSeen("Challenge"), "the window from which it began", 10);
        // Floor looks for a UiDungeonWindow, hence the check is limited to that tab. A 2 after one
        // fight shows that the win moved the player on.
        if (tab == "Dungeons")
            Assert.Equal(2, Floor);
        Assert.Empty(player.Errors);
    }

    [Theory]
    [InlineData("too strong")]
    [InlineData("too slow")]
    [InlineData("given up")]
    public void Whoever_does_not_win_stands_before_the_same_floor_again(string end)
    {
        const int OpensGoldSeam = 10011, Cleared = 20230;
        Arrive();
        player.Change(static account =>
        {
            StageRules.Clear(account, 2, OpensGoldSeam);
            StageRules.Clear(account, GoldSeam, Cleared);
            new Ledger(account).Add([new Reward(REWARD_TYPE.TOKEN, 20001, 5)]);
        });
        Enter("Dungeons", "Gold Seam");
        // "too strong" has no case: without GrowRich the party is left to lose by itself. The
        // other two force the end while the fight runs.
        switch (end)
        {
            case "too slow":
                player.WaitUntil(static () => Clock() is not null, "the clock of the fight", 20);
                Clock()!.SetTimeLimit(GameUtil.Ratio, TIME_LIMIT_TYPE.STAGE_FAIL, showsAtOnce: true);
                break;
            case "given up":
                player.WaitUntil(static () => Door() is not null, "the door", 20);
                player.Press(Door()!.Owner);
                player.Press("OK");
                break;
        }
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage, "the road", LongestFight);
        player.WaitUntil(static () => Player.IsSeen("Challenge"), "the window from which it began", 10);
        // Stage 20230 was recorded as cleared before the fight, which puts the window at 31; a
        // counted win would have moved it on.
        Assert.Equal(31, Floor);
        Assert.Empty(player.Errors);

        static Image? Door() => Player.FindAll<Image>().FirstOrDefault(static image => image.Sprite?.Name == "exit" && image.Owner.ActiveInHierarchy);

        static StageTimeLimitSystem? Clock() => GM.GetWorld() is null ? null : GM.GetContexts().GetSystems().GetSystem<StageTimeLimitSystem>();
    }

    [Theory]
    [InlineData("Special", "Guard the Spring")]
    [InlineData("Games", "Hold Out")]
    public void Where_a_score_counts_it_counts_although_the_party_falls(string tab, string place)
    {
        Arrive();
        player.Change(static account =>
        {
            // No GrowRich here, since the test needs a party that falls; it gets just a cleared
            // stage and one token.
            account.Data.stageClearList.Add(new() { pid = account.Pid, stage_group_idx = 6, stage_idx = 10051 });
            new Ledger(account).Add([new Reward(REWARD_TYPE.TOKEN, 2000002, 1)]);
        });
        Enter(tab, place);
        player.WaitUntil(static () => GM.GetClient()?.GetInfo().IsDead == true, "a party that falls", LongestFight);
        player.WaitUntil(static () => UIManager.Instance.IsOpenedWindow<UiDamageMeterResultPopupWindow>(), "the score", 20);
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage, "the road", LongestFight);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void The_mission_that_asks_for_a_dungeon_shows_the_whole_way_there()
    {
        const int Mission = 220;
        Arrive();
        player.GrowRich();
        player.Change(static account => (account.Data.tutorial_idx, account.Data.tutorial_step) = (Mission, 0));
        player.WaitUntil(static () => Player.FindAll<UiTutorialSlot>().Any(), "the mission", 5);
        var mission = Player.FindAll<UiTutorialSlot>().Single().Owner;
        player.Press(mission);
        while (UiBattleWindow.IsIdleStage)
        {
            // The last press may start the fight instead of showing a next step, so leaving the
            // road also ends the wait, and Shown is asked again before pressing.
            player.WaitUntil(static () => Shown() is not null || !UiBattleWindow.IsIdleStage, "the next step of the way", 10);
            if (Shown() is { } button)
                player.Press(button);
        }
        player.WaitUntil(static () => UiBattleWindow.IsIdleStage, "the road", LongestFight);
        player.WaitUntil(static () => TutorialManager.Instance.IsCompleteTutorial(), "a mission that is done", 10);
        Assert.Empty(player.Errors);

        static SceneObject? Shown() => UiUtil.MainUiController!.GetWindow<UiTutorialWindow>()!.Focus?.Owner;
    }

    private void Arrive()
    {
        // Set before arriving, so that no place is locked when a test looks for its button.
        ContentsManager.Instance.DisableContentsLock = true;
        player.Arrive();
    }

    private void Enter(string tab, string place)
    {
        player.Press("Skip", 120);              // somebody explains the first mission
        player.Press("Explore");
        player.Press(tab);
        player.Press(place);
        player.Press("Challenge");
        // Leaving the idle stage is not enough: the world can still be null at that moment, and
        // the callers go on to watch the fight in it.
        player.WaitUntil(static () => !UiBattleWindow.IsIdleStage && GM.GetWorld() is not null, "a fight", 20);
    }
}
