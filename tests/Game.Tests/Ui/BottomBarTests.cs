/*
 * Plays through the bar at the foot of the screen: its tabs and the windows they open, and the
 * orbs that are broken there for gear. Tests of the windows start with ShowBar, press tabs and ask
 * UIManager what is open. Tests of the orbs start with SignInAndPlay, which signs in to the test
 * server and earns points by kills, and then wait with FramesUntil for answers. Fight moves the
 * battle clock, on which the opening of an orb depends, along with the frames.
 */
namespace Quellmoor.Game.Tests;

/// <summary>The menu at the foot of the screen, its windows, and the orb that lies there when none is open.</summary>
public sealed class BottomBarTests : NetTest
{
    private const int Stage = 10001, Sword = 101, Gloves = 301, FineGloves = 305;

    /// <summary>
    /// Null until ShowBar has run, so each test has to call that or SignInAndPlay before it uses
    /// the bar.
    /// </summary>
    private UiMainBottomBar bar = null!;

    public BottomBarTests()
    {
        // The layouts below name windows of this assembly as elements, so its types must be known
        // before one of them is opened.
        ComponentTypes.Add(typeof(BottomBarTests).Assembly);
        // Four windows of the game get the layout of one small test window. They keep their own
        // keys, by which the tests tell them apart.
        foreach (var name in (string[])["UiHeroListPopupWindow", "UiQuestPopupWindow", "UiCollectionBookPopupWindow", "UiEventDungeonPopupWindow"])
            Install($"ui/{name}.xml", $"<{nameof(TestDeckWindow)}/>");
        Install($"ui/{nameof(TestDetailWindow)}.xml", $"<{nameof(TestDetailWindow)}/>");
        Install($"ui/{nameof(TestPageWindow)}.xml", $"<{nameof(TestPageWindow)}/>");
        // A kill brings 500 points, and the only reward at orb level 1 is the gloves, so what
        // comes out of an orb is certain.
        PublishTables(
            ("Stage", Rows("idx|stage_type|stage_group_idx|kill_reward", $"{Stage}|MAIN|1|[ORB_POINT,500]")),
            ("OrbLevel", Rows("level|exp", "1|100", "2|200")),
            ("OrbReward", Rows("idx|orb_level|orb_equipment_idx|weight", $"1|1|{Gloves}|1")),
            ("OrbEquipment", Rows("idx|orb_equip_slot_type|tier|exp|min_level|max_level", $"{Sword}|WEAPON|1|1|1|1", $"{Gloves}|GLOVES|1|1|1|1",
                $"{FineGloves}|GLOVES|5|1|1|1")));
        // The flag is static: a run left on by another test would break orbs here by itself.
        // Dispose clears it for the same reason.
        UiOrbAutoGachaPopupWindow.IsAutoGacha = false;
    }

    private static UserManager User => UserManager.Instance;

    private static UIManager Windows => UIManager.Instance;

    /// <summary>
    /// There is an orb button for each state of the bar, and the one that belongs to the state it
    /// is in now is asked.
    /// </summary>
    private bool IsOrbSeen => bar.ButtonOrb[bar.OpenedIndex].Owner.ActiveInHierarchy;

    private bool IsGearSeen => bar.Owner.GetAllBelow<UiOrbEquipmentSlot>().Exists(static slot => slot.Owner.ActiveInHierarchy);

    public override void Dispose()
    {
        UiOrbAutoGachaPopupWindow.IsAutoGacha = false;
        base.Dispose();
    }

    [Fact]
    public void A_tab_opens_its_window_and_closes_it_when_it_is_pressed_again()
    {
        ShowBar();
        Press("UiCollectionBookPopupWindow");
        Assert.Equal("UiCollectionBookPopupWindow", Windows.GetCurrentFullScreenWindow()?.UIKey);
        Assert.False(IsOrbSeen);
        // The next tab is pressed while this window is open, and the count of 1 shows that it was
        // replaced and not covered.
        bar.OpenWindow("UiHeroListPopupWindow");
        Press("UiQuestPopupWindow");
        Assert.Equal((1, "UiQuestPopupWindow"), (Windows.GetOpendFullScreenWindowCount(), Windows.GetCurrentFullScreenWindow()?.UIKey));
        Tab(UiMainBottomBar.MAIN_TYPE.QUEST).OnPointerClick(new PointerEvent());
        Frames(1);
        Assert.Equal((0, true), (Windows.GetOpendFullScreenWindowCount(), IsOrbSeen));
    }

    [Fact]
    public void The_gear_is_back_when_the_arena_closes()
    {
        ShowBar();
        Press(nameof(UiArenaPopupWindow));
        Assert.False(IsGearSeen);
        Tab(UiMainBottomBar.MAIN_TYPE.CONTENTS).OnPointerClick(new PointerEvent());
        Frames(1);
        Assert.True(IsGearSeen);
    }

    [Fact]
    public void The_middle_button_leads_back_step_by_step()
    {
        ShowBar();
        Press("UiQuestPopupWindow");
        Windows.OpenWindow<TestDetailWindow>();
        // The first click closes only the upper window and the second the tab's own window, after
        // which the tab may not stay lit.
        bar.OnClickMiddle();
        Assert.Equal("UiQuestPopupWindow", Windows.GetCurrentFullScreenWindow()?.UIKey);
        bar.OnClickMiddle();
        Frames(1);
        Assert.Equal((0, true), (Windows.GetOpendFullScreenWindowCount(), IsOrbSeen));
        Assert.False(Tab(UiMainBottomBar.MAIN_TYPE.QUEST).IsOn);
    }

    [Fact]
    public void After_a_guild_battle_the_bar_is_as_before()
    {
        ShowBar();
        bar.SetGroup(MAINBOTTOM_GROUP_TYPE.GUILD_BATTLE);
        bar.SetGroup(MAINBOTTOM_GROUP_TYPE.MAIN);
        Assert.Equal((false, true), (bar.ShowsSubTabs, IsOrbSeen));
    }

    [Fact]
    public void Stats_give_way_to_a_window_that_fills_the_screen_until_it_closes()
    {
        ShowBar();
        Press(nameof(UiGrowthPopupWindow));
        var stats = Windows.FindOpenedWindow<UiGrowthPopupWindow>()!;
        Windows.OpenWindow<TestDetailWindow>();
        Assert.False(stats.Owner.ActiveInHierarchy);
        bar.OnClickMiddle();
        Assert.True(stats.Owner.ActiveInHierarchy);
        Windows.OpenWindow<TestDetailWindow>();
        // Unlike the middle button, which uncovers the stats again, this closes them together with
        // the window above them.
        bar.CloseCurrentWindow();
        Assert.False(stats.Owner.ActiveInHierarchy);
        Assert.Equal((0, false), (Windows.GetOpendFullScreenWindowCount(), bar.IsGrowthOpen));
    }

    [Fact]
    public void An_event_leads_back_to_the_list_of_events_unless_another_window_takes_its_place()
    {
        ShowBar();
        bar.OpenCurrentWindow(Windows.FindToOpen("UiEventDungeonPopupWindow")!);
        // Another tab takes the place of the event, so the list must stay closed. Only going back
        // with the middle button opens it.
        Press("UiQuestPopupWindow");
        Assert.False(Windows.IsOpenedWindow<UiEventListPopupWindow>());
        bar.OpenCurrentWindow(Windows.FindToOpen("UiEventDungeonPopupWindow")!);
        bar.OnClickMiddle();
        Assert.True(Windows.IsOpenedWindow<UiEventListPopupWindow>());
    }

    [Fact]
    public void Another_battle_brings_the_same_windows_back()
    {
        ShowBar();
        Press("UiCollectionBookPopupWindow");
        Windows.OpenWindow<TestDetailWindow>();
        // The windows are closed past the bar, which still remembers them. LoadCurrentWindow opens
        // both again, and sub index 1 is the one above the tab's window.
        Windows.QuitAllFullScreenWindow(isForce: true);
        Assert.Equal(0, Windows.GetOpendFullScreenWindowCount());
        bar.LoadCurrentWindow();
        Assert.Equal((2, 1), (Windows.GetOpendFullScreenWindowCount(), bar.GetCurrentSubIndex()));
        bar.OnClickMiddle();
        Assert.Equal("UiCollectionBookPopupWindow", Windows.GetCurrentFullScreenWindow()?.UIKey);
    }

    [Fact]
    public void A_tab_leaves_nothing_open_below_its_window()
    {
        ShowBar();
        // Opened before any tab was pressed, so the bar has no tab to which this window belongs
        // and must close it all the same.
        Windows.OpenWindow<TestDetailWindow>();   // from the menu
        Press("UiCollectionBookPopupWindow");
        Assert.Equal(1, Windows.GetOpendFullScreenWindowCount());
        Windows.OpenWindow<TestPageWindow>();
        Press("UiQuestPopupWindow");
        Assert.Equal((1, "UiQuestPopupWindow"), (Windows.GetOpendFullScreenWindowCount(), Windows.GetCurrentFullScreenWindow()?.UIKey));
    }

    [Fact]
    public void A_shortcut_leads_to_its_tab_and_from_there_back_to_the_road()
    {
        ShowBar();
        Press("UiCollectionBookPopupWindow");
        Windows.OpenWindow<TestDetailWindow>();
        var shortcut = Templates.Make(nameof(UiShortcutSlot))!.Get<UiShortcutSlot>()!;
        shortcut.SetSlot(SHORTCUT_TYPE.QUEST, null);
        Open<UiAssetInfoPopupWindow>().OnClickShortcut(shortcut);
        Assert.Equal((1, "UiQuestPopupWindow", 0), (Windows.GetOpendFullScreenWindowCount(), Windows.GetCurrentFullScreenWindow()?.UIKey, bar.GetCurrentSubIndex()));
        // The window quits by itself and not through the bar, which must still forget it.
        // Otherwise LoadCurrentWindow would open it again below.
        Windows.GetCurrentFullScreenWindow()!.Quit();
        Frames(1);
        Assert.True(IsOrbSeen);
        bar.LoadCurrentWindow();   // after the next battle
        Assert.Equal(0, Windows.GetOpendFullScreenWindowCount());
    }

    [Fact]
    public void Orbs_break_by_hand_or_by_themselves_and_what_comes_out_is_worn_or_crushed()
    {
        SignInAndPlay(kills: 5);                                                      // 2,500 points: two orbs
        bar.OnClickOrb();
        Frames(1);
        bar.OnClickOrb();                                                    // too soon
        FramesUntil(() => UiMainBottomBar.IsExistTempItem);
        Fight();
        // An orb costs 1000, so 1500 of 2500 shows that the second click broke none.
        Assert.Equal(1500, User.PlayerData!.orb_point);
        Frames(60);                                                          // nobody judges it faster
        Assert.IsType<UiOrbChoicePopupWindow>(Windows.CurrentWindow).OnClickEquip();
        // The gloves are worn only once the server has answered, so this waits for the player's
        // data and not for the window.
        FramesUntil(() => User.FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.GLOVES)?.attr_idx == Gloves);
        Frames(30);
        Assert.False(UiMainBottomBar.IsExistTempItem);
        bar.OnClickOrb();
        FramesUntil(() => UiMainBottomBar.IsExistTempItem);
        Fight();
        var choice = Assert.IsType<UiOrbChoicePopupWindow>(Windows.CurrentWindow);
        choice.OnClickSell();                                                // meant for the window before
        Frames(60);
        Assert.True(UiMainBottomBar.IsExistTempItem);
        // The window ignores a click in its first moments, and after that only the first of two
        // clicks may send anything. The count of sent messages shows both.
        var sent = NetManager.Instance.SentCount;
        choice.OnClickSell();
        choice.OnClickSell();                                                // by habit
        Assert.Equal(sent + 1, NetManager.Instance.SentCount);
        FramesUntil(() => !UiMainBottomBar.IsExistTempItem);
        Frames(60);
        bar.OnClickOrb();
        // Two orbs have cost 2000. The 500 that are left are half an orb, so the click only brings
        // the message that 500 more are needed.
        Assert.Equal(500, User.PlayerData.orb_point);
        Assert.Contains(StringId.DUST_NEEDED(500), Texts(UiSimpleMessagePopupWindow.Instance!.Owner));

        // 500 + 5 x 500 = 3000 points, enough for exactly three orbs.
        Bring(kills: 5);
        var settings = Assert.IsType<UiOrbAutoGachaPopupWindow>(Windows.OpenWindow<UiOrbAutoGachaPopupWindow>());
        settings.OnValueChangedGrade(4);                                     // nothing that comes is good enough
        settings.OnClickStart();
        UiMessagePopupWindow.Instance!.OnClickOk();
        var guide = Open<UiTutorialWindow>();
        Frames(130);
        // The run has been started, but no point may be spent while the guide is open. Once it
        // quits, all three orbs break and the points reach 0.
        Assert.Equal(500 * 6, User.PlayerData.orb_point);                    // nothing may come between the player and the guide
        guide.Quit();
        FramesUntil(() => User.PlayerData.orb_point == 0 && !UiMainBottomBar.IsExistTempItem);
        Frames(70);
        Assert.False(UiOrbAutoGachaPopupWindow.IsAutoGacha);                 // there are no more orbs
        Assert.False(Windows.IsOpenedWindow<UiOrbChoicePopupWindow>());
        Assert.DoesNotContain(Errors, static entry => entry.Type == LogType.Exception);
    }

    [Fact]
    public void A_new_piece_waits_until_the_player_is_free()
    {
        SignInAndPlay(kills: 5);
        bar.OnClickOrb();
        FramesUntil(() => UiMainBottomBar.IsExistTempItem);
        var other = Open<UiOrbLevelUpPopupWindow>();
        // The orb has finished opening by now, but its window has to wait until the other one has
        // quit.
        Fight();
        Assert.False(Windows.IsOpenedWindow<UiOrbChoicePopupWindow>());      // the next click is meant for the other window
        other.Quit();
        Frames(70);
        Assert.IsType<UiOrbChoicePopupWindow>(Windows.CurrentWindow);
    }

    [Fact]
    public void By_themselves_orbs_fill_empty_places_and_crush_the_rest()
    {
        SignInAndPlay(kills: 5);                                             // two orbs, both with the same gloves
        var settings = Assert.IsType<UiOrbAutoGachaPopupWindow>(Windows.OpenWindow<UiOrbAutoGachaPopupWindow>());
        settings.OnValueChangedGrade(4);                                     // nothing that comes is good enough
        settings.OnClickStart();
        UiMessagePopupWindow.Instance!.OnClickOk();
        // The slot is empty, so the first gloves are put on although their grade is below the one
        // asked for. The second pair finds the slot taken and is crushed.
        FramesUntil(() => User.FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.GLOVES)?.attr_idx == Gloves);
        Assert.False(IsBursting());                                          // they are worn
        FramesUntil(() => User.PlayerData!.orb_point < 1000 && !UiMainBottomBar.IsExistTempItem);
        Assert.False(Windows.IsOpenedWindow<UiOrbChoicePopupWindow>());
        FramesUntil(IsBursting);

        // Looks for a mask whose first child is scaled beyond 1, which is how the burst of a
        // crushed piece shows. A mask without children does not match.
        bool IsBursting() => bar.Owner.GetAllBelow<Mask>().Any(static mask => mask.Owner.Children is [{ Transform.LocalScale.X: > 1 }, ..]);
    }

    [Fact]
    public void Whoever_lets_orbs_break_by_themselves_is_asked_about_the_piece_that_waits()
    {
        SignInAndPlay(kills: 5);
        bar.OnClickOrb();
        FramesUntil(static () => UiMainBottomBar.IsExistTempItem);
        var settings = Assert.IsType<UiOrbAutoGachaPopupWindow>(Windows.OpenWindow<UiOrbAutoGachaPopupWindow>());
        settings.OnClickStart();
        // The piece came out before the run began, so the player must decide about it even though
        // the run was started.
        UiMessagePopupWindow.Instance!.OnClickCancel();
        Assert.IsType<UiOrbChoicePopupWindow>(Windows.CurrentWindow);
    }

    [Fact]
    public void By_themselves_orbs_go_on_after_the_connection_broke()
    {
        SignInAndPlay(kills: 5);
        var settings = Assert.IsType<UiOrbAutoGachaPopupWindow>(Windows.OpenWindow<UiOrbAutoGachaPopupWindow>());
        settings.OnValueChangedGrade(4);                                     // nothing that comes is good enough
        settings.OnClickStart();
        UiMessagePopupWindow.Instance!.OnClickCancel();
        FramesUntil(() => UiMainBottomBar.IsExistTempItem);
        // The piece is there, but its crushing cannot reach the server any more. After signing in
        // again it is still waiting, and the run must take it up and then break the second orb,
        // which leaves 500 points.
        NetManager.Instance.Disconnect();
        Frames(90);                                                          // nobody hears that it shall be crushed
        SignIn();
        Assert.True(UiMainBottomBar.IsExistTempItem);
        FramesUntil(() => User.PlayerData!.orb_point < 1000 && !UiMainBottomBar.IsExistTempItem);
    }

    [Fact]
    public void A_silent_server_is_asked_for_one_orb_only()
    {
        // Set before signing in, so that the whole connection passes through the relay.
        Relay = new Relay(Path.Combine(Folder, "content"), Port);
        SignInAndPlay(kills: 5);
        // What the client sends goes through, and every answer is dropped, so the bar never learns
        // what became of its first request.
        Relay.Meddle = static (isFromClient, package) => isFromClient ? [package] : [];
        for (var second = 0; second < 4; second++)
        {
            bar.OnClickOrb();
            Frames(70);
        }
        Relay.Meddle = null;
        Ask<NetListMyPlayers>(static (list, callback) => list.Send(callback));   // whoever is answered was heard after all that was asked before
        // Four clicks, each 70 frames after the last, may lead to one request only; a second could
        // cost the player another orb.
        Assert.Single(Relay.Requests, static asked => asked.Route.EndsWith("orbEquipmentGacha", StringComparison.Ordinal));
    }

    private void ShowBar()
    {
        EnterMainScene();
        bar = Open<UiMainBottomBar>();
    }

    /// <summary>
    /// Fails at once if the bar refuses the window, and then gives the opening a frame to take
    /// effect.
    /// </summary>
    private void Press(string window)
    {
        Assert.True(bar.OpenWindow(window));
        Frames(1);
    }

    /// <summary>
    /// Finds the main tabs as the group that has as many toggles as MAIN_TYPE has values below MAX.
    /// The toggles must be in the order of the enum, because its value is the index.
    /// </summary>
    private Toggle Tab(UiMainBottomBar.MAIN_TYPE type) =>
        bar.Owner.GetAllBelow<UiToggleGroupOption>().Find(static group => group.Toggles.Count == (int)UiMainBottomBar.MAIN_TYPE.MAX)!.Toggles[(int)type];

    /// <summary>A second of battle, whose clock the orb keeps to.</summary>
    private void Fight()
    {
        for (var tick = 0; tick < TickController.BaseFPS; tick++)
        {
            // The delayed actions are run by hand once per tick, with two frames after each, so
            // battle time and screen time go on together.
            DelayActionManager.Instance.Execute();
            Frames(2);
        }
    }

    private void SignInAndPlay(int kills)
    {
        SignIn();
        Ask<NetEnterStage>((enter, callback) => enter.Send(Stage, callback));
        // The player's own data is set to the stage that the server has just let him enter, before
        // any kills are reported.
        User.PlayerData!.stage_idx = Stage;
        Bring(kills);
        ShowBar();
    }

    /// <summary>Each kill is half an orb.</summary>
    private void Bring(int kills)
    {
        var before = User.PlayerData!.orb_point;
        Frames(240);
        PlayHistoryManager.Instance.AddKillCount(kills);
        // The points come with the server's answer. The test waits for the exact sum, so nothing
        // may spend points in the meantime.
        FramesUntil(() => User.PlayerData.orb_point == before + kills * 500);
    }
}
