/*
 * Checks the strip above a battle: its clock, names, progress, grades and the message about a lost
 * boss. The constructor loads small tables and takes the strip out of the battle window's
 * template. Each test calls Begin, which sets the stage in UserManager and initializes the strip
 * from it, then feeds values in and reads the visible texts. Calling Begin again on the same strip
 * stands for moving on to another battle, which is how the tests see what outlives a change.
 */
namespace Quellmoor.Game.Tests;

/// <summary>What the strip above a battle tells.</summary>
public sealed class StageStripTests : GameTest
{
    private readonly UiStageTopInfo strip;

    public StageStripTests()
    {
        InstallContent();
        // The tests rely on these numbers: stage 1 is group 2, step 3; stage 2 is group 7, step 4;
        // and the grades begin at scores of 0, 100, 300 and 600.
        LoadTables(
            ("Stage", Rows("idx|stage_type|name_idx|stage_group_idx|stage_step", "1|MAIN|900000|2|3", "2|EVENT|900001|7|4")),
            ("String", Rows("idx|korean|english", "900000|샘 {0}-{1}|Spring {0}-{1}", "900001|소풍 {0}|Picnic, floor {0}", "10780|{0}초|{0} s left",
                "11240|{0}|{0}", "958503|{0}등급|Grade {0}", "960100|시간|Time ran out.", "960102|꺼짐|Auto boss is off now.")),
            ("SpecialDungeonReward", Rows("stage_group_idx|step|target_score", "1|0|0", "1|1|100", "1|2|300", "1|3|600")));
        LocalizeManager.Instance.SetLoadedBundle();
        strip = Templates.Make(nameof(UiBattleWindow))!.GetBelow<UiStageTopInfo>()!;
    }

    /// <summary>
    /// The clocks fit thirty ticks a second: 900 / 30 gives 30.0, while (1200 - 900) / 30 gives the
    /// 10 of the race and of survival.
    /// </summary>
    [Theory]
    [InlineData(BATTLE_TYPE.BOSS_CHALLENGE, GAME_TYPE.BATTLE, "30.0")]
    [InlineData(BATTLE_TYPE.SANDBAG, GAME_TYPE.BATTLE, "30.0")]
    [InlineData(BATTLE_TYPE.STAGE, GAME_TYPE.COOP, "30.0")]
    [InlineData(BATTLE_TYPE.RACE, GAME_TYPE.BATTLE, "10.000")]         // so long on the way
    [InlineData(BATTLE_TYPE.SURVIVAL, GAME_TYPE.BATTLE, "10 s left")]
    public void Every_kind_of_battle_has_its_own_clock(BATTLE_TYPE battle, GAME_TYPE game, string clock)
    {
        Begin(battle, game);
        // Without this check, a text that the template already holds could make the test pass.
        Assert.DoesNotContain(clock, Texts(strip.Owner));
        strip.SetTime(900, 1200);
        Assert.Contains(clock, Texts(strip.Owner));
    }

    [Fact]
    public void A_festival_names_itself_and_its_floor()
    {
        Begin(BATTLE_TYPE.DUNGEON, GAME_TYPE.BATTLE, stage: 2);
        // The floor is the stage_step 4 of the second row, not its group 7.
        Assert.Contains("Picnic, floor 4", Texts(strip.Owner));
    }

    [Fact]
    public void In_a_wide_window_a_boss_whom_friends_fight_has_the_only_clock()
    {
        (Display.HasWorld, Display.Place) = (true, ScreenPlace.Middle);
        Display.Fit(1600, 900);
        Begin(BATTLE_TYPE.STAGE, GAME_TYPE.COOP);
        strip.ShowBoss(5, "Rime", "", isMeter: false);
        strip.SetTime(900, 1200);
        // Single fails on a second "30.0" as well as on none, so it notices when the strip and the
        // boss display both show the time.
        Assert.Single(Texts(strip.Owner), "30.0");
    }

    [Fact]
    public void Strays_are_counted_until_the_boss_can_be_challenged()
    {
        Begin(BATTLE_TYPE.STAGE, GAME_TYPE.BATTLE);
        Assert.Contains("2-3", Texts(strip.Owner));
        // A maximum of zero has to read as 0% too.
        strip.SetWaveProgress(0, 0, 0);
        Assert.Contains("0%", Texts(strip.Owner));
        // 127 / 128 is 99.2%, which must not be shown as full. The 60 frames give the shown number
        // time to catch up, whereas IsReadyBoss is asked straight after the last step.
        strip.SetWaveProgress(127, 128, 0);
        strip.SetBossChallengeGauge(127, 128);
        Frames(60);
        Assert.Contains("99%", Texts(strip.Owner));
        Assert.False(strip.IsReadyBoss);
        strip.SetBossChallengeGauge(128, 128);
        Assert.True(strip.IsReadyBoss);
    }

    [Fact]
    public void The_way_to_the_boss_does_not_glow_while_a_guide_keeps_it_from_being_pressed()
    {
        EnterMainScene();
        Begin(BATTLE_TYPE.STAGE, GAME_TYPE.BATTLE);
        strip.SetBossChallengeGauge(128, 128);
        var glow = strip.Owner.GetAllBelow<SkeletonView>().First(static view => view.Figure == "ui_boss_ready");
        Display.HasWorld = true;
        Display.Fit(1600, 900);
        Display.Place = ScreenPlace.Menu;
        var guide = Open<UiTutorialWindow>();
        Frames(2);
        // The glow stays in the scene and is hidden through its alpha, so the colour is checked
        // here and not whether the object is active.
        Assert.Equal(0, glow.Color.A);
        guide.Quit();
        Frames(2);
        Assert.Equal(1, glow.Color.A);
        Display.HasWorld = false;
    }

    [Fact]
    public void A_good_score_passes_its_grades_one_after_the_other()
    {
        Begin(BATTLE_TYPE.DEFENSE, GAME_TYPE.BATTLE);
        // 700 lies above the highest target of 600, so the shown grade has to climb from 0 to 3.
        strip.SetWaveProgress(700, 0, 0);
        var grades = new List<string>();
        // Looking after every single frame keeps a briefly shown grade from being missed. Each one
        // is noted at its first appearance, so the list also proves the order.
        for (var frame = 0; frame < 120; frame++)
        {
            Frames(1);
            var grade = Texts(strip.Owner).First(static text => text.StartsWith("Grade", StringComparison.Ordinal));
            if (!grades.Contains(grade))
                grades.Add(grade);
        }
        Assert.Equal(["Grade 0", "Grade 1", "Grade 2", "Grade 3"], grades);
    }

    [Fact]
    public void Why_a_boss_won_is_told_on_the_road_until_it_was_read()
    {
        // This is string 960100, a space and string 960102: one for the time being over, one for
        // the automatic challenge being switched off.
        const string Why = "Time ran out. Auto boss is off now.";
        Begin(BATTLE_TYPE.BOSS_CHALLENGE, GAME_TYPE.BATTLE);
        strip.OnBossLost(isTimeOver: true, wasAuto: true);
        Frames(600);
        Assert.DoesNotContain(Why, Texts(strip.Owner));
        Begin(BATTLE_TYPE.STAGE, GAME_TYPE.BATTLE);
        Window.IsHidden = true;
        // These 600 frames pass with the window hidden and must not use up the message. The same
        // number of frames in view, at the end of the test, makes it go away.
        Frames(600);
        Window.IsHidden = false;
        Frames(60);
        Assert.Contains(Why, Texts(strip.Owner));
        LocalizeManager.Instance.SetLanguage(LANGUAGE_TYPE.KR);
        // The message has to be put together again in the new language, which shows that it is not
        // kept as finished text.
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.OPTION);
        Frames(1);
        Assert.Contains("시간 꺼짐", Texts(strip.Owner));
        Frames(600);
        Assert.DoesNotContain("시간 꺼짐", Texts(strip.Owner));
    }

    [Fact]
    public void Nothing_is_told_of_a_lost_boss_once_it_is_beaten()
    {
        Begin(BATTLE_TYPE.BOSS_CHALLENGE, GAME_TYPE.BATTLE);
        strip.OnBossLost(isTimeOver: true, wasAuto: true);
        // Clearing the boss discards the message that still waits for the road.
        strip.OnBossClear();
        Begin(BATTLE_TYPE.STAGE, GAME_TYPE.BATTLE);
        Frames(10);
        Assert.DoesNotContain(Texts(strip.Owner), static text => text.Contains("Time ran out", StringComparison.Ordinal));
    }

    private void Begin(BATTLE_TYPE battle, GAME_TYPE game, int stage = 1)
    {
        UserManager.Instance.SetStageInfo(battle, stage, DECK_TYPE.IDLE);
        strip.Initialize(UserManager.Instance.StageInfo, game);
    }
}
