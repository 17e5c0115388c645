/*
 * Follows the windows that end a battle: what they show, where they stand beside other windows and
 * on wide or narrow screens, and where they lead. A test sets the player's stage, opens the
 * window, hands it a victory or defeat and lets frames pass. The stage to enter next is left as a
 * temporary value in OnlineManager, which the tests read through WantedStage. That value, the
 * display and the player's options are shared state, so they are set or cleared around the checks.
 */
namespace Quellmoor.Game.Tests;

public sealed class ResultWindowTests : WindowTest
{
    /// <summary>
    /// Divides the heights at which the button that leads on may lie: at or above it while stats
    /// are being raised, at or below it otherwise.
    /// </summary>
    private const float MiddleOfScreen = 960;

    public ResultWindowTests()
    {
        // Stage 2 names 0 as its successor and so is the last. Meter 1 wants at least its target
        // values, meter 2 at most.
        LoadTables(
            ("Stage", Rows("idx|next_stage_idx", "1|2", "2|0")),
            ("DamageMeterReward", Rows(
                "damage_meter_idx|step|target_value|grade", "1|1|100|C", "1|2|300|B", "1|3|900|A", "2|1|60000|C", "2|2|30000|B")));
        // Throws away a stage that an earlier test may have left behind, which would otherwise be
        // taken for this test's result.
        OnlineManager.PopTemporaryValue(OnlineManager.EnterStageKey);
    }

    /// <summary>
    /// Reading takes the value out, so a second read finds only what was put there since.
    /// </summary>
    private static object? WantedStage => OnlineManager.PopTemporaryValue(OnlineManager.EnterStageKey);

    /// <summary>
    /// A victory on stage 1 leads to its successor 2, a victory on stage 2 leads back to 2, and a
    /// defeat leads to the stage that was lost.
    /// </summary>
    [Theory]
    [InlineData(1, true, 2)]
    [InlineData(2, true, 2)]     // nothing comes after the last stage
    [InlineData(1, false, 1)]
    public void A_result_leads_on_by_itself_after_three_seconds(int stage, bool isWon, int next)
    {
        UserManager.Instance.SetPlayerData(new NetPlayerData { stage_idx = stage });
        var window = Open<UiStageResultWindow>();
        if (isWon)
            window.SetVictory(stage, [new Reward(REWARD_TYPE.GOLD, 0, 100)], DECK_TYPE.IDLE);
        else
            window.SetDefeat(stage, bossPercent: 12, isTimeOver: true);
        // 2.9 seconds pass without a wanted stage; two more frames make 3.1 and cross the limit of
        // three.
        Frames(29, 0.1f);
        Assert.Null(WantedStage);
        Frames(2, 0.1f);
        Assert.Equal(next, WantedStage);
        Assert.False(window.IsOpen(isSelf: true));
    }

    [Fact]
    public void What_was_won_counts_up_one_after_the_other()
    {
        UserManager.Instance.SetPlayerData(new NetPlayerData { stage_idx = 1 });
        var window = Open<UiStageResultWindow>();
        window.SetVictory(1, [new Reward(REWARD_TYPE.GOLD, 0, 100), new Reward(REWARD_TYPE.DIAMOND, 0, 100)], DECK_TYPE.IDLE);
        // Parses the first label of each slot, so it needs slots that already show a plain number.
        int[] Amounts() => [.. window.Owner.GetAllBelow<UiSpoilSlot>().Select(slot => int.Parse(slot.Owner.GetBelow<RichText>()!.Text))];
        Frames(3, 0.1f);
        var early = Amounts();
        // After 0.3 seconds the first amount must be ahead of the second and still short of 100,
        // which proves both the counting and the order.
        Assert.InRange(early[0], early[1] + 1, 99);
        Frames(10, 0.1f);
        Assert.Equal([100, 100], Amounts());
    }

    [Fact]
    public void The_back_key_closes_what_lies_over_a_result_then_leads_on()
    {
        UserManager.Instance.SetPlayerData(new NetPlayerData { stage_idx = 1 });
        var result = Open<UiStageResultWindow>();
        result.SetVictory(1, null, DECK_TYPE.IDLE);
        var above = Open<UiAssetInfoPopupWindow>();
        object? wanted = null;
        // Each Escape may close only the topmost window. That the result is still open at the
        // start of the second pass shows that the first key went to the popup alone. Both passes
        // take 0.8 seconds together, so the three-second limit can't be what leads on.
        foreach (var window in (UiBaseWindow[])[above, result])
        {
            Assert.True(window.IsOpen(isSelf: true));
            Input.Feed(new InputEvent(InputKind.KeyDown) { Key = Key.Escape });
            // Releasing the key makes the next pass a new press.
            Input.Feed(new InputEvent(InputKind.KeyUp) { Key = Key.Escape });
            Frames(1, 0.2f);
            wanted ??= WantedStage;             // before the game notices that there is no server
            Frames(1, 0.2f);
            Assert.False(window.IsOpen(isSelf: true));
        }
        Assert.Equal(2, wanted);
    }

    [Fact]
    public void A_result_waits_behind_the_window_in_which_the_player_works()
    {
        UserManager.Instance.SetPlayerData(new NetPlayerData { stage_idx = 1 });
        var bag = Open<UiInventoryPopupWindow>();
        var result = Open<UiStageResultWindow>();
        result.SetVictory(1, null, DECK_TYPE.IDLE);
        // The result is open from the start but its canvas is switched off, so it is hidden
        // without being closed.
        Assert.False(result.Owner.Parent!.Get<Canvas>()!.Enabled);
        Input.Feed(new InputEvent(InputKind.KeyDown) { Key = Key.Escape });
        Frames(1, 0.1f);
        // The key closes the bag, although the result was opened later.
        Assert.Equal((false, true), (bag.IsOpen(isSelf: false), result.IsOpen(isSelf: false)));
        Frames(31, 0.1f);
        Assert.Equal(2, WantedStage);
    }

    [Fact]
    public void A_result_has_room_above_the_stats_that_the_player_is_raising()
    {
        UserManager.Instance.SetPlayerData(new NetPlayerData { stage_idx = 1 });
        var stats = Open<UiGrowthPopupWindow>();
        var result = Open<UiStageResultWindow>();
        result.SetVictory(1, [new Reward(REWARD_TYPE.GOLD, 0, 100)], DECK_TYPE.IDLE);
        Frames(2);
        // Takes the last active button in the tree as the one that leads on.
        var next = result.Owner.GetAllBelow<Button>().Last(static button => button.Owner.ActiveInHierarchy);
        // Only the lower edge is bounded, since the point is that the button clears the stats
        // below it.
        Assert.InRange(next.Owner.Ui!.WorldBounds.Min.Y, MiddleOfScreen, float.MaxValue);
        stats.Quit();
        Frames(1);
        // Once the stats are closed, the button returns to the lower half.
        Assert.InRange(next.Owner.Ui!.WorldBounds.Min.Y, 0, MiddleOfScreen);
    }

    [Theory]
    [InlineData(nameof(UiGrowthPopupWindow))]
    [InlineData(nameof(UiInventoryPopupWindow))]
    public void Beside_the_menu_what_was_won_lies_below_the_fight_while_the_player_works_there(string work)
    {
        Display.Place = ScreenPlace.Menu;
        Display.Fit(1600, 900);
        UserManager.Instance.SetPlayerData(new NetPlayerData { stage_idx = 1 });
        var window = UIManager.Instance.OpenWindow(work)!;
        var result = Open<UiStageResultWindow>();
        result.SetVictory(1, [new Reward(REWARD_TYPE.GOLD, 0, 100)], DECK_TYPE.IDLE);
        Frames(3);
        var won = result.Owner.GetBelow<UiSpoilSlot>()!.Owner;
        Assert.True(result.Owner.Parent!.Get<Canvas>()!.Enabled);
        // Coordinates below zero lie left of the menu, so the whole slot has to end before the
        // menu begins. Unlike on a single narrow screen, the result's canvas stays on while the
        // player works.
        Assert.InRange(won.Ui.WorldBounds.Max.X, float.MinValue, 0);
        window.Quit();
        Frames(3);
        // With the other window gone, the spoils come back within the width of the menu.
        Assert.InRange(won.Ui.WorldBounds.Min.X, 0, Display.Size.X);
    }

    [Theory]
    [InlineData(1600, 900, true)]
    [InlineData(540, 960, false)]
    public void The_word_stands_over_a_fight_that_is_seen_else_rays_stand_behind_the_window(int width, int height, bool isFightSeen)
    {
        Display.Fit(width, height);
        UserManager.Instance.SetPlayerData(new NetPlayerData { stage_idx = 1 });
        var result = Open<UiStageResultWindow>();
        // A canvas that is switched off hides a part without making it inactive, so both must be
        // asked.
        bool IsSeen(Component part) => part.Owner.ActiveInHierarchy && part.Owner.Parent!.GetAbove<Canvas>()!.Enabled;
        var rays = result.Owner.GetBelow<SkeletonView>()!.Owner.Parent!.GetBelow<Image>()!;
        // Gathers all candidate words, active or not, before a result is set; victory and defeat
        // then each switch on one of them.
        var words = result.Owner.GetAllBelow<TransCurveScaler>().Where(static word => word.Owner.GetBelow<RichText>() is not null).ToArray();
        result.SetVictory(1, null, DECK_TYPE.IDLE);
        Frames(12, 0.1f);
        var word = Assert.Single(words, static word => word.Owner.ActiveInHierarchy);
        // The word is active in both cases, as the line before demands. On the narrow screen it is
        // therefore its canvas that hides it, and the rays are seen instead.
        Assert.Equal((isFightSeen, !isFightSeen), (IsSeen(word), IsSeen(rays)));
        Assert.Equal(isFightSeen, word.Owner.Ui.WorldBounds.Max.X < 0);
        result.SetDefeat(1, bossPercent: 12, isTimeOver: true);
        // A defeat set on the same window must bring its own word and put the victory's away,
        // otherwise two would be active.
        Assert.NotSame(word, Assert.Single(words, static other => other.Owner.ActiveInHierarchy));
    }

    [Theory]
    [InlineData(1600, 900, true)]
    [InlineData(540, 960, false)]
    public void What_was_fought_for_stands_once_and_in_the_ribbon_where_the_fight_is_seen(int width, int height, bool isFightSeen)
    {
        const string Title = "Lake";
        Display.Fit(width, height);
        var result = Open<UiStageResultWindow>();
        result.SetDefeatOther(Title, "", "");
        Frames(2);
        // Several labels may hold the title, but exactly one may be both active and on an enabled
        // canvas.
        var title = Assert.Single(result.Owner.GetAllBelow<RichText>(), static text =>
            text.Text == Title && text.Owner.ActiveInHierarchy && text.Owner.GetAbove<Canvas>()!.Enabled);
        var ribbon = result.Owner.GetAllBelow<SendActiveState>().Single(static banner => banner.Owner.ActiveInHierarchy).Owner.Ui.WorldBounds;
        // Where the fight is seen, the title's lower edge is no lower than the ribbon's; on the
        // narrow screen it lies below.
        Assert.Equal(isFightSeen, title.Owner.Ui.WorldBounds.Min.Y >= ribbon.Min.Y);
    }

    [Fact]
    public void A_result_goes_aside_once_its_window_becomes_wide()
    {
        // An empty world with a render system stands in for the battle, and it is destroyed again
        // at the end.
        var manager = new SceneObject("battle").Add<GameManager>();
        manager.PlayWorld<BattleHudTests.EmptyWorld>(false);
        GM.GetContexts().GetSystems().CreateSystem<RenderSystem>();
        Display.Place = ScreenPlace.Middle;
        Display.Fit(540, 960);
        Open<UiStageResultWindow>().SetVictoryOther("Lake", "", "", null, DECK_TYPE.IDLE);
        Frames(6);
        // Frames alone don't move the narrow window; the place changes only after the new size,
        // while the result is already open.
        Assert.Equal(ScreenPlace.Middle, Display.Place);
        Display.Fit(1600, 900);
        Frames(6);
        Assert.Equal(ScreenPlace.Aside, Display.Place);
        manager.DestroyWorld();
    }

    [Fact]
    public void A_lost_duel_shows_the_medals_that_it_pays()
    {
        // The reward's amount arrives as text, and the lost points don't keep its slot from being
        // shown.
        EntityArenaWorld.ShowResult(
            new NetSubmitArenaBattleResult { rewardList = [new NetRewardInfo { type = (int)REWARD_TYPE.TOKEN, idx = 1, amount = "5" }] }, gain: -9, isWon: false);
        Assert.Single(UIManager.Instance.FindOpenedWindow<UiStageResultWindow>()!.Owner.GetAllBelow<UiSpoilSlot>());
    }

    [Fact]
    public void Nobody_is_led_away_from_a_battle_that_began_meanwhile()
    {
        UserManager.Instance.SetPlayerData(new NetPlayerData { stage_idx = 1 });
        Open<UiStageResultWindow>().SetVictory(1, null, DECK_TYPE.IDLE);
        // The new battle starts before the three seconds are over, so the result's time runs out
        // during it and must leave no wanted stage.
        Battles.Enter(BATTLE_TYPE.BOSS_CHALLENGE, 2, DECK_TYPE.IDLE);
        Frames(31, 0.1f);
        Assert.Null(WantedStage);
    }

    [Theory]
    [InlineData(true, true, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]    // only who is there for the first time is asked
    public void The_next_floor_follows_when_the_player_wants_that(bool isFirstClear, bool isAutomatic, bool follows)
    {
        UserManager.Instance.SetPlayerData(new NetPlayerData { stage_idx = 1 });
        // Floor 1 is the starting point; following on shows as TableId 2, without a wanted stage
        // being set.
        UserManager.Instance.SetStageInfo(BATTLE_TYPE.DUNGEON, 1, DECK_TYPE.DUNGEON);
        GameOptionUtil.AutoDungeonNext = isAutomatic;
        var window = Open<UiDungeonResultPopupWindow>();
        window.SetVictory(1, null, isFirstClear);
        // 3.1 seconds, long enough for the result to lead on where it is going to.
        Frames(31, 0.1f);
        Assert.Equal(follows ? 2 : 1, UserManager.Instance.StageInfo.TableId);
        Assert.Equal((!follows, null), (window.IsOpen(isSelf: true), WantedStage));     // where nothing follows it can be read in peace
        // The option outlives the window, so it is switched off for the tests that come after.
        GameOptionUtil.AutoDungeonNext = false;
    }

    /// <summary>
    /// For the sandbag, 99 misses the lowest target of 100 and gets F, while 899 passes 300 but not
    /// 900 and gets B. For the race, 61,000 is over the limit of 60,000 and gets F, 45,678 is
    /// within it but over 30,000 and gets C, and 29,999 is within both and gets B.
    /// </summary>
    [Theory]
    [InlineData(BATTLE_TYPE.SANDBAG, 99, "F")]
    [InlineData(BATTLE_TYPE.SANDBAG, 899, "B")]
    [InlineData(BATTLE_TYPE.RACE, 61000, "F")]
    [InlineData(BATTLE_TYPE.RACE, 45678, "C")]
    [InlineData(BATTLE_TYPE.RACE, 29999, "B")]      // the less the better
    public void A_score_is_worth_a_grade(BATTLE_TYPE battle, int score, string grade)
    {
        var window = Open<UiDamageMeterResultPopupWindow>();
        window.SetResult(battle, score, recordScore: score, DECK_TYPE.MINIGAME);
        Assert.Contains(grade, Texts(window.Owner));
    }
}
