/*
 * Opens the battle window over a small set of tables and checks where its parts lie, what they
 * show and which of them a pointer reaches. The constructor prepares tables, player and stage
 * before it opens the window. The tests then change the display or the battle, let frames run so
 * that layout and animations catch up, and measure world bounds or ask PointerEvents what is on
 * top. Those about the strip above go through Show, which starts it anew for a kind of battle and
 * game.
 */
using System.Collections;
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>What the player sees of a battle between the strip above and the menu below.</summary>
public sealed class BattleFieldTests : WindowTest
{
    private readonly UiBattleWindow window;
    /// <summary>
    /// Field initializers run before the constructor body, so the camera exists by the time the
    /// window opens.
    /// </summary>
    private readonly CameraController camera = new SceneObject("field").Add<CameraController>();

    /// <summary>
    /// The stage has to be set before the window opens. Stage 1 takes its name from text 900000 and
    /// fills it with group 1 and step 1, hence the "1-1" expected further down; its scenario has
    /// the waves 1 to 3.
    /// </summary>
    public BattleFieldTests()
    {
        LoadTables(
            ("Stage", Rows("idx|stage_type|name_idx|stage_group_idx|stage_step", "1|MAIN|900000|1|1")),
            ("String", Rows("idx|korean|english", "900000|Spring {0}-{1}|Spring {0}-{1}", "900108|Back|Back")),
            ("StageScenarioInfo", Rows("stage_idx|wave_scenario_idx", "1|7")),
            ("StageWaveScenario", Rows("group_idx|scenario_idx|wave", "7|1|1", "7|2|2", "7|3|3")));
        LocalizeManager.Instance.SetLoadedBundle();
        CameraEffectController.Instance.End();      // what another scene left
        UserManager.Instance.SetPlayerData(new NetPlayerData());
        UserManager.Instance.SetStageInfo(BATTLE_TYPE.STAGE, 1, DECK_TYPE.IDLE);
        window = Assert.IsType<UiBattleWindow>(UIManager.Instance.OpenWindow<UiBattleWindow>());
        Frames(3);
    }

    /// <summary>Of the row above the menu, in pixels.</summary>
    private float TopOfRow
    {
        get
        {
            var row = window.Owner.GetBelow<UiBattlePlayerHud>()!.Owner.Parent!.Parent!.Ui;
            // Rect is in local units, so its upper edge is scaled before it is added to the
            // position.
            return row.Position.Y + row.Rect.Max.Y * row.WorldScale.Y;
        }
    }

    /// <summary>
    /// The effect controller is a singleton and outlives the test, so its effect is ended here as
    /// well as in the constructor.
    /// </summary>
    public override void Dispose()
    {
        CameraEffectController.Instance.End();
        base.Dispose();
    }

    [Theory]
    [InlineData(1080, 1500)]
    [InlineData(720, 1600)]
    public void The_field_ends_where_the_row_begins_whatever_becomes_of_the_window(int width, int height)
    {
        Display.Fake(new Vector2(width, height));
        Frames(4);
        // The viewport is a fraction of the display; times the height it gives pixels, which may
        // differ from the row by one.
        Assert.Equal(TopOfRow, camera.Camera.Viewport.Min.Y * height, 1f);
    }

    [Fact]
    public void Who_is_steered_to_the_edge_of_a_raid_is_seen_whole()
    {
        const float HalfHeroine = 1;    // in world units, with her weapon
        Install("scenes/lair/scene.json", """
            { "width": 1080, "height": 1080, "ground": { "top": 800, "line": 900, "bottom": 1000 }, "bounds": { "left": 40, "right": 1040 },
              "party": [{ "x": 540, "y": 900 }], "enemies": [{ "x": 540, "y": 900 }], "boss": { "x": 540, "y": 900 }, "layers": [] }
            """);
        var place = Templates.Make("stage_raid")!.Get<StageBg>()!;
        var (field, picture) = (place.StageBound, place.CameraBound);
        // The field is converted from pixels to the world units of the picture. Each of its edges
        // has to stay at least one unit inside the picture and on its own side of the middle.
        Assert.InRange(field.Min.X * GameUtil.PixelToUnit, picture.Min.X + HalfHeroine, 0);
        Assert.InRange(field.Max.X * GameUtil.PixelToUnit, 0, picture.Max.X - HalfHeroine);
    }

    [Fact]
    public void In_a_wide_window_the_fight_can_be_steered_beside_a_page()
    {
        Display.Fit(1600, 900);
        Frames(3);
        UiUtil.MainUiController!.ShowBattle(false);
        var hits = new List<Graphic>();
        foreach (var x in new[] { -1000, -400, -5 })
        {
            // The three points have negative x, which is the space beside the page. The first hit
            // is the one that gets the press, so it has to be the pad.
            PointerEvents.FindAll(new Vector2(x, 300), hits);
            Assert.NotNull(hits[0].Owner.Get<UiMovePad>());
        }
        // What stands above the fight can be pressed, the menu lies below the page.
        Assert.All(window.Owner.GetAllBelow<Button>().Where(static button => PointerEvents.IsOnTop(button.Owner)),
            static button => Assert.True(button.Owner.Ui.WorldBounds.Max.X < 0));
    }

    [Fact]
    public void In_a_wide_window_a_lost_boss_does_not_lie_over_the_open_list_of_ways()
    {
        Display.Fit(1600, 900);
        window.SetActiveMenu(true);
        Frames(10, 0.1f);
        // ToList fixes the buttons while they are on top. A lazy query would run again after the
        // defeat window opens and drop the covered ones, and the last assertion could then no
        // longer fail.
        var ways = window.Owner.GetBelow<UiEventController>()!.Owner.GetAllBelow<Button>().Where(static way => PointerEvents.IsOnTop(way.Owner)).ToList();
        Assert.NotEmpty(ways);
        Open<UiStageResultWindow>().SetDefeat(1, bossPercent: 5, isTimeOver: true);
        window.SetDisplay(true);    // as on the road
        Frames(3);
        Assert.All(ways, static way => Assert.True(PointerEvents.IsOnTop(way.Owner)));
    }

    [Theory]
    [InlineData(1024, 768, 12)]
    [InlineData(1600, 900, 12)]
    [InlineData(2560, 1080, 12)]
    [InlineData(1600, 900, 1)]
    public void Where_a_fight_fills_a_wide_window_a_party_of_any_size_stands_right_beside_the_buttons(int width, int height, int party)
    {
        UserManager.Instance.SetStageInfo(BATTLE_TYPE.DUNGEON, 1, DECK_TYPE.IDLE);
        // The window was opened for the road; closing and opening it makes it take up the dungeon
        // set above.
        window.Quit();
        window.Open();
        Display.Fit(width, height);
        Frames(3);
        var faces = window.Owner.GetAllBelow<UiBattlePlayerHud>().Take(party).ToList();
        faces.ForEach(static face => face.Owner.SetActive(true));
        Frames(4);
        // One distinct lower edge means that the faces stand in a single row. At a height of 900
        // each may be 36 to 90 pixels high.
        Assert.Single(faces.Select(static face => face.Owner.Ui.WorldBounds.Min.Y).Distinct());
        Assert.All(faces, face => Assert.InRange(face.Owner.Ui.WorldBounds.Height, height / 25f, height / 10f));
        // The query yields an object once for each of its components, so the duplicates are
        // removed before the bar is measured.
        var others = window.Owner.GetAllBelow<Component>().Where(static part => part.Owner.Name is "controls" or "chatLines").Select(static part => part.Owner);
        var bar = faces.Select(static face => face.Owner).Concat(others.Distinct())
            .Select(static part => part.Ui.WorldBounds).OrderBy(static place => place.Min.X).ToList();
        Assert.InRange(bar[^1].Max.X - bar[0].Min.X, 0, width);
        // From left to right, each gap between neighbours must be at least 0, so nothing overlaps,
        // and at most 36 pixels at a height of 900.
        Assert.All(bar.Zip(bar.Skip(1)), pair => Assert.InRange(pair.Second.Min.X - pair.First.Max.X, 0, height / 25f));
    }

    [Fact]
    public void What_a_call_reveals_in_the_middle_of_a_frame_is_never_seen_elsewhere()
    {
        Display.Fit(1600, 900);
        var show = Open<UiGachaRewardPopupWindow>();
        Frames(30);
        CoroutineManager.Instance.StartRoutine(Reveal());
        // The routine changes the state within this frame. The places are noted right after it and
        // again three frames later; a button that first showed up elsewhere and was laid out
        // afterwards would make the two lists differ.
        Frames(1);
        var first = Places();
        Frames(3);
        Assert.Equal(Places(), first);

        IEnumerator Reveal()
        {
            yield return null;
            show.SetState(UiGachaRewardPopupWindow.STATE_TYPE.RESULT);
        }

        // Sorted text of name and bounds makes the comparison independent of the order in which
        // the buttons are found.
        List<string> Places() => [.. show.Owner.GetAllBelow<Button>().Where(static button => button.Owner.ActiveInHierarchy)
            .Select(static button => $"{button.Owner} {button.Owner.Ui.WorldBounds}").Order()];
    }

    [Fact]
    public void The_progress_in_a_dungeon_is_seen_until_its_last_wave()
    {
        var strip = Show(BATTLE_TYPE.DUNGEON, GAME_TYPE.BATTLE);
        // Both counts are full in either call; what matters is the wave in the third argument, 1
        // and then 3, the last. Other numbers the second time keep the old text from being
        // mistaken for the new.
        strip.SetWaveProgress(4, 4, 1);
        Frames(60);
        Assert.Contains("4 / 4", Texts(strip.Owner));
        strip.SetWaveProgress(9, 9, 3);
        Frames(60);
        Assert.DoesNotContain("9 / 9", Texts(strip.Owner));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]    // its wall of Strays still stands
    public void A_clock_that_grows_in_the_last_seconds_hides_nothing(bool isBossThere)
    {
        // At 30 ticks a second, 180 ticks are the "6.0" looked for below, and the limit is 30
        // seconds.
        const int SixSeconds = 180, Limit = 900;
        var strip = Show(BATTLE_TYPE.BOSS_CHALLENGE, GAME_TYPE.BATTLE);
        strip.SetWaveProgress(4, 15, 1);
        if (isBossThere)
            strip.AppearBoss();
        strip.SetTime(SixSeconds, Limit);
        Frames(60);
        var clock = strip.Owner.GetAllBelow<RichText>().Single(static text => text.Text == "6.0" && text.Owner.ActiveInHierarchy).Owner.Parent!.GetBelow<Image>()!;
        // Makes sure that the clock has grown, as a small one could pass the overlap check without
        // proving anything.
        Assert.True(clock.Owner.Ui.WorldBounds.Height > 60);
        Component[] others = [window.Owner.GetBelow<UiTutorialSlot>()!, window.Owner.GetBelow<UiSkillCutscene>()!, .. strip.Owner.GetAllBelow<Slider>()];
        // Hidden sliders are left out, but the tutorial slot and the cutscene are checked even
        // while inactive, because their space has to stay free.
        Assert.All(others.Where(static other => other is not Slider || other.Owner.ActiveInHierarchy),
            other => Assert.False(clock.Owner.Ui.WorldBounds.Overlaps(other.Owner.Ui.WorldBounds), other.Owner.Name));
    }

    [Fact]
    public void In_a_wide_window_news_leave_the_clock_free_and_hang_high_where_there_is_none()
    {
        Display.Fit(1600, 900);
        var strip = Show(BATTLE_TYPE.BOSS_CHALLENGE, GAME_TYPE.BATTLE);
        UiUtil.AddAchieveQueue("Quest done!");
        Frames(60);
        var news = UIManager.Instance.FindOpenedWindow<UiAchieveMessagePopupWindow>()!.Owner.GetBelow<RichText>()!.Owner.Parent!.Ui;
        // Noted before the boss and the clock appear, as the place of the news without a clock.
        var high = news.WorldBounds;
        strip.AppearBoss();
        strip.SetTime(180, 900);
        Frames(60);
        var clock = strip.Owner.GetAllBelow<RichText>().Single(static text => text.Text == "6.0" && text.Owner.ActiveInHierarchy).Owner.Parent!.GetBelow<Image>()!.Owner.Ui.WorldBounds;
        // y grows upwards. The earlier place reached above the lower edge of the clock, so the
        // news really had to move to end up below it.
        Assert.True(high.Max.Y > clock.Min.Y);
        Assert.True(news.WorldBounds.Max.Y <= clock.Min.Y);
    }

    [Fact]
    public void Clicks_go_through_news_to_the_menu_below()
    {
        UiUtil.SetAnnouncement("First Snow", "The festival begins.", 0);
        UiUtil.AddAchieveQueue("Quest done!");
        Frames(60);
        // The banners stay open, yet neither may be the topmost target at its own place.
        Assert.All([UIManager.Instance.FindOpenedWindow<UiAnnouncementPopupWindow>(), UIManager.Instance.FindOpenedWindow<UiAchieveMessagePopupWindow>()],
            static (UiBannerPopupWindow? news) => Assert.False(PointerEvents.IsOnTop(news!.Owner.GetBelow<CanvasGroup>()!.Owner)));
    }

    /// <summary>
    /// Without words the expected list is empty, so in a raid or a shared dungeon none of the three
    /// texts may appear. Name and number are separate texts, and their order counts.
    /// </summary>
    [Theory]
    [InlineData(GAME_TYPE.BATTLE, "Spring", "1-1")]
    [InlineData(GAME_TYPE.RAID)]                          // they have nothing to do with the road
    [InlineData(GAME_TYPE.COOP)]
    [InlineData(GAME_TYPE.TOWN, "Back")]
    public void Only_the_road_is_headed_with_its_stage_and_the_town_shows_the_way_back(GAME_TYPE game, params string[] words) =>
        Assert.Equal(words, Texts(Show(BATTLE_TYPE.STAGE, game).Owner).Where(static text => text is "Spring" or "1-1" or "Back"));

    [Fact]
    public void The_pad_lies_round_the_pointer_and_goes_back_to_its_place_if_it_is_always_seen()
    {
        var pad = window.Owner.GetBelow<UiMovePad>()!;
        var picture = pad.Owner.GetBelow<Image>()!.Owner;
        Assert.False(picture.ActiveSelf);
        pad.IsAlwaysSeen = true;
        var home = picture.Ui.AnchoredPosition;
        // A new PointerEvent lies at the origin, so the picture has to be centred on zero. Its
        // home was noted after IsAlwaysSeen was set, and letting go must bring it back there,
        // still visible.
        pad.OnPointerDown(new PointerEvent());
        Assert.Equal(Vector2.Zero, picture.Ui.WorldBounds.Center);
        pad.OnPointerUp(new PointerEvent());
        Assert.Equal((true, home), (picture.ActiveSelf, picture.Ui.AnchoredPosition));
    }

    /// <summary>
    /// The stage information is replaced first because Initialize is handed the current one; the
    /// strip itself belongs to the window already open.
    /// </summary>
    private UiStageTopInfo Show(BATTLE_TYPE battle, GAME_TYPE game)
    {
        UserManager.Instance.SetStageInfo(battle, 1, DECK_TYPE.IDLE);
        var strip = window.Owner.GetBelow<UiStageTopInfo>()!;
        strip.Initialize(UserManager.Instance.StageInfo, game);
        return strip;
    }
}
