/*
 * Takes a signed-in client from the road, the main stage, into the kinds of battle and checks how
 * it gets back, by the exit button, the back key, a lost connection or an unanswered result. Most
 * tests call Arrive, then Enter with the name of a battle, and let frames pass until IsPlaying and
 * IsIn agree that the change is over. NetTest supplies the server and the client, and the
 * constructor publishes the tables that the battles read. Much of the state is static, so Dispose
 * has to reset what a battle leaves behind.
 */
using System.Text.Json.Nodes;
using Quellmoor.Server;

namespace Quellmoor.Game.Tests;

/// <summary>Every kind of battle, entered from the road and left before its end.</summary>
public sealed class LeavingTests : NetTest
{
    /// <summary>
    /// The keys of two Stage rows: 10001 is a MAIN stage with the song "road", 20001 a DUNGEON with
    /// the song "cave". The different songs let a test hear whether the music has changed back.
    /// </summary>
    private const int Road = 10001;
    private const int Elsewhere = 20001;

    /// <summary>
    /// Field initializers run before the base constructor, so the figures are mounted before
    /// NetTest sets itself up. The names match the prefab column of the Actor rows.
    /// </summary>
    private readonly FigureFolder figures = new("knight", "beast");

    /// <summary>
    /// The rows refer to each other by idx: actors to ActorStatus 1 and 2 and to Skill 1, the skill
    /// to Effect 1, the shared dungeon to actor 2. A renumbered row must be changed wherever it is
    /// named. Attack is tiny beside a life of 100000, which keeps fights going while a test looks
    /// on.
    /// </summary>
    public LeavingTests() => PublishTables(
        ("Stage", Rows(
            "idx|prev_stage_idx|next_stage_idx|stage_type|stage_group_idx|bg_name|bgm_idx|first_clear_reward", $"{Road}|0|0|MAIN|1|none|road|[DIAMOND,30]",
            $"{Elsewhere}|0|0|DUNGEON|2|none|cave", "5001|0|0|TOWN|0|none")),
        ("PlayerGrade", Rows("grade|stat_list", "1|[ATK,5]")),
        ("Tutorial", Rows("idx|next_idx|reward_list|tutorial_type|target_idx|step", "10|20|[DIAMOND,1]|JOIN_GUILD|0|1", "20|0|[DIAMOND,1]|JOIN_GUILD|0|1")),
        ("Raid", Rows("idx|limit_time_sec|bg_name", "1|180|none")),
        ("CoopDungeon", Rows("idx|boss_actor_idx|boss_actor_status|limit_time_sec|bg_name", "4|2|2|30|none")),
        ("Hero", Rows("idx", "10000", "1")),
        ("Actor", Rows(
            "idx|actor_type|prefab|status_idx|collider_radius|scale_ratio|is_move|is_turn|is_battle_target|attack_skills",
            "10000|PLAYER|knight|1|40|10000|YES|YES|YES|[1]", "1|HERO|knight|1|40|10000|YES|YES|YES|[1]", "2|BOSS|beast|2|45|10000|YES|YES|YES|[1]")),
        ("ActorStatus", Rows(
            "idx|stat_0|stat_1|stat_2|stat_3|stat_4|stat_5|stat_6",
            "1|[ATK,1]|[ATK_RATIO,10000]|[MAX_HP,100000]|[MAX_HP_RATIO,10000]|[DAMAGE_RATIO,10000]|[ACCURACY,10000]|[MOVE_SPEED,2000]",
            "2|[ATK,1]|[ATK_RATIO,10000]|[MAX_HP,100000]|[MAX_HP_RATIO,10000]|[DAMAGE_RATIO,10000]|[ACCURACY,10000]|[MOVE_SPEED,0]")),
        ("Skill", Rows(
            "idx|target|apply_animation|animation|event_frame_ratio|active_target_max|active_target_range|active_type|active_effect_idx",
            "1|ENEMY|YES|attack|5000|1|300|ATTACK|[1]")),
        ("Effect", Rows("idx|effect_type|effect_param", "1|DAMAGE|[STAT,ATK,10000]")));

    /// <summary>
    /// The names of BATTLE_TYPE without the one of the highest value, followed by names of
    /// GAME_TYPE. IsIn and Enter tell the two groups apart by whether the name parses as a
    /// BATTLE_TYPE.
    /// </summary>
    public static TheoryData<string> Kinds =>
        [.. Enum.GetNames<BATTLE_TYPE>().SkipLast(1), "TOWN", "RAID", "ARENA", "EVENT", "COOP", "GUILD_WAR"];

    private static UserManager User => UserManager.Instance;

    public override void Dispose()
    {
        base.Dispose();
        figures.Dispose();
        // These are static and would otherwise carry over into the next test.
        UiBattleWindow.CreateGameType = GAME_TYPE.BATTLE;
        GuildWarHandler.ClearWarPlayers();
        GM.Clear();
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void The_same_way_leads_back_to_the_road_and_its_music_from_every_battle(string kind)
    {
        Download(ABConstants.Sounds, [.. new[] { "road", "cave", "boss", "fast_battle" }.Select(static song => ($"Sounds/BGM/{song}.wav", Silence()))]);
        Arrive();
        // Counted before the battle and again at the end; a difference means that the battle did
        // not return what it took from the pool.
        var pooled = CountPooled();
        Enter(kind);
        FramesUntil(() => IsPlaying() && IsIn(kind));
        Frames(60);

        UiBattleWindow.Instance!.OnClickPauseButton();
        // Touches the speed before leaving, so that the check of TickController.FPS below shows
        // whether the road runs at its base rate again.
        UiBattleWindow.Instance.OnClickGameSpeed(1);
        UiBattleWindow.Instance.OnClickExitButton();
        FramesUntil(() => IsPlaying() && UiBattleWindow.IsIdleStage && GM.IsWorld<EntityStageWorld>());
        Assert.Equal((BATTLE_TYPE.STAGE, Road, TickController.BaseFPS), (User.StageInfo.BattleType, User.StageInfo.TableId, TickController.FPS));
        var tick = GM.GetWorld()!.GetCurrentTick();
        Frames(60);
        // On the road 60 frames make about 30 ticks, one for every two frames. A speed kept from
        // the battle would fall outside this range.
        Assert.InRange(GM.GetWorld()!.GetCurrentTick() - tick, 29, 31);
        Assert.Contains(SoundManager.Instance.Owner.GetAllBelow<SoundSource>(), source => source.IsPlaying && source.Clip?.Name == "road");
        Assert.False(OnlineManager.IsTownEntered);
        Assert.Equal(pooled, CountPooled());
    }

    /// <summary>
    /// At a height of 900, a width of 1600 is landscape and 506 a narrow portrait. The name is
    /// looked for while the curtain is still down, hence the wait for IsLoading rather than for the
    /// battle.
    /// </summary>
    [Theory]
    [InlineData(1600, true)]
    [InlineData(506, false)]
    public void On_the_way_the_curtain_of_a_wide_window_names_the_place_to_which_one_goes(int width, bool isNamed)
    {
        Arrive();
        Display.Fit(width, 900);
        Enter("ARENA");
        FramesUntil(static () => UiLoadingPopupWindow.IsLoading);
        Assert.Equal(isNamed, Texts(UiLoadingPopupWindow.Instance!.Owner).Contains(StringId.ARENA));
    }

    [Fact]
    public void Who_loses_the_connection_in_a_war_sees_effects_again_on_the_road()
    {
        Arrive();
        Enter("GUILD_WAR");
        FramesUntil(() => IsPlaying() && IsIn("GUILD_WAR"));
        // The war switches effects off through a static option, so every way out has to switch
        // them on again, including this one, which passes no exit button.
        Assert.False(GameOptionUtil.EffectOnOff);
        OnlineManager.Instance.SendGetFullPlayerData();       // as after each new connection
        FramesUntil(() => IsPlaying() && GM.IsWorld<EntityStageWorld>());
        Assert.True(GameOptionUtil.EffectOnOff);
    }

    [Theory]
    [InlineData("STAGE")]
    [InlineData("BOSS_CHALLENGE")]
    [InlineData("COOP")]
    [InlineData("ARENA")]
    [InlineData("GUILD_WAR")]      // its first battles are fought again
    public void The_back_key_asks_what_the_door_of_a_fight_asks_and_whether_to_quit_on_the_road(string kind)
    {
        ArriveIn(kind);
        PressBack();
        // On the road there is no fight to lose, so the question is whether to quit the game;
        // elsewhere it tells what leaving would cost.
        var question = kind switch
        {
            "STAGE" => StringId.QUIT_GAME,
            "GUILD_WAR" => StringId.WAR_BEGINS_ANEW,
            _ => StringId.FIGHT_WILL_NOT_COUNT,
        };
        Assert.Equal(question, UiMessagePopupWindow.Instance!.Message);
    }

    /// <summary>Whoever still agreed would leave a war that is fought to its end before it counts.</summary>
    [Fact]
    public void Nobody_is_asked_any_more_whether_to_leave_a_war_when_its_battle_is_over_or_the_war_itself()
    {
        // ArriveIn also waits for the curtain to rise, so the back key meets the battle itself.
        ArriveIn("GUILD_WAR");
        PressBack();
        Assert.True(UiMessagePopupWindow.IsOpened);
        // The end of the battle must close the open question by itself, without an answer from the
        // player.
        GM.GetWorld<EntityGuildWarWorld>()!.EndBattle();
        Assert.False(UiMessagePopupWindow.IsOpened);
        UIManager.Instance.FindOpenedWindow<UiStageResultWindow>()!.OnClickNext();   // nobody was sent to the other four: all are reported
        // With the war over, the back key leads straight to the road and no question may open.
        PressBack();
        FramesUntil(() => IsPlaying() && Battles.IsOnStage);
        Assert.False(UiMessagePopupWindow.IsOpened);
    }

    [Theory]
    [InlineData("TOWN")]
    [InlineData("EVENT")]      // its story is over
    public void The_back_key_leads_to_the_road_from_where_nobody_fights(string kind)
    {
        ArriveIn(kind);
        // No popup is answered here: the key alone must start the way back.
        PressBack();
        FramesUntil(() => IsPlaying() && Battles.IsOnStage);
    }

    [Fact]
    public void Whoever_loses_the_connection_in_the_square_reads_why_he_is_on_the_road_again()
    {
        Arrive();
        Enter("TOWN");
        FramesUntil(() => IsPlaying() && IsIn("TOWN"));
        // The loss alone sends the player to the road; nobody signs in again in this test.
        NetManager.Instance.Disconnect();
        FramesUntil(static () => UiSimpleMessagePopupWindow.Instance!.Message == StringId.SQUARE_LEFT);
        Assert.True(Battles.IsOnStage);
    }

    [Fact]
    public void A_story_goes_on_without_a_connection()
    {
        Arrive();
        Enter("EVENT");
        FramesUntil(() => IsPlaying() && IsIn("EVENT"));
        // Held to compare by reference: a story that was left and started anew would be another
        // object, even if IsIn still accepted it. The 60 frames after signing in give a wrong
        // return time to show.
        var story = GM.GetWorld();
        NetManager.Instance.Disconnect();
        SignIn();
        Frames(60);
        Assert.Same(story, GM.GetWorld());
    }

    [Fact]
    public void What_happened_while_the_connection_was_lost_shows_as_soon_as_it_is_back()
    {
        const int WheelTicket = 5000;
        Arrive();
        Assert.Equal(10, TutorialManager.Instance.GetTutorialIdx());
        NetManager.Instance.Disconnect();
        ContentsManager.Instance.IsPlayerGreeted = false;     // the answer was lost
        // The data changes on the server while the client is cut off, so no message can bring it.
        // Only signing in can move the tutorial from 10 to 20 and light the sign for the ticket.
        Server.Act(() =>
        {
            var player = Server.FindPlayer(User.Pid)!;
            player.Data.tutorial_idx = 20;                    // and that to a reward
            player.Change(nameof(player.Data.tutorial_idx));
            new Ledger(player).Add([new Reward(REWARD_TYPE.TOKEN, WheelTicket, 1)]);
        });
        SignIn();
        Assert.Equal(20, TutorialManager.Instance.GetTutorialIdx());
        Assert.True(NotificationManager.Instance.IsOn(UI_NOTIFICATION_TYPE.BUTTON_ROULETTE_TICKET));
        FramesUntil(static () => ContentsManager.Instance.IsPlayerGreeted);
    }

    /// <summary>The claim may be lost with the connection, then to another server that knows of no fight; or only its answer.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_boss_that_falls_when_the_connection_breaks_counts_as_soon_as_it_is_back(bool isPaid)
    {
        // Arrive is not used because the server must first be told of the stage, and the client's
        // own data must name it before the scene begins.
        SignIn();
        Ask<NetEnterStage>(static (enter, callback) => enter.Send(Road, callback));
        User.PlayerData!.stage_idx = Road;
        SceneController.Begin(SceneController.SCENE_TYPE.MainScene);
        FramesUntil(IsPlaying);
        Enter(nameof(BATTLE_TYPE.BOSS_CHALLENGE));
        // The event below is sent once, so the systems of the battle have to be in place before
        // it.
        FramesUntil(static () => IsPlaying() && GM.GetContexts().GetSystems().HasSystem<StageWaveScenarioSystem>());
        // Puts the clock 30 seconds ahead before the boss falls, without the test having to wait
        // that long.
        ServerTime.Ahead = TimeSpan.FromSeconds(30);
        if (!isPaid)
            NetManager.Instance.Disconnect();
        GameEventManager.Instance.GetGameEvent<BossClearEvent>().Notify();
        // When paid, the save gets up to ten seconds to show the cleared stage. Otherwise 100
        // milliseconds must pass without one, as the claim could not leave the client.
        Assert.Equal(isPaid, SpinWait.SpinUntil(() => Saved(User.Pid).stageClearList.Count > 0, isPaid ? 10_000 : 100));
        NetManager.Instance.Disconnect();
        // After the restart the claim can come only from what the client has kept.
        if (!isPaid)
            Restart();
        SignIn();
        // Signing in must not throw the player out of the battle, or the result would have no
        // place to open.
        Assert.True(IsIn(nameof(BATTLE_TYPE.BOSS_CHALLENGE)));
        FramesUntil(UIManager.Instance.IsOpenedWindow<UiStageResultWindow>);
        Assert.True(User.GetStageCleared(Road));
    }

    [Fact]
    public void A_shared_dungeon_that_is_over_when_the_connection_breaks_still_shows_its_result()
    {
        Arrive();
        OnlineManager.Instance.SendEnterCoopDungeon(4);
        FramesUntil(() => IsPlaying() && IsIn("COOP"));
        // The connection breaks before the battle ends, so the end is reached offline and its
        // result has to wait for the next sign-in.
        NetManager.Instance.Disconnect();
        ((EntityCoopWorld)GM.GetWorld()!).EndBattle();
        SignIn();
        FramesUntil(UIManager.Instance.IsOpenedWindow<UiDamageMeterResultPopupWindow>);
        // More frames after the result has opened, to show that the new connection does not lead
        // to the road behind it.
        Frames(60);
        Assert.True(IsIn("COOP"));
    }

    /// <summary>The server knows nothing of such a fight; or never says anything.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fight_that_does_not_count_leads_back_to_the_road(bool isRefused)
    {
        Arrive();
        Enter("COOP");
        FramesUntil(() => IsPlaying() && IsIn("COOP"));
        if (isRefused)
        {
            ((EntityCoopWorld)GM.GetWorld()!).EndBattle();
            // No request is waiting any more, so the refusal has arrived and its message can be
            // read.
            FramesUntil(static () => NetManager.Instance.WaitingCount == 0);
            Assert.Equal(StringId.DOES_NOT_WORK, UiSimpleMessagePopupWindow.Instance!.Message);   // at once
        }
        else
        {
            // The battle is not ended here, so no refusal comes; the way back has to follow from
            // the waiting alone.
            BattleEnd.WaitForAnswer();
        }
        FramesUntil(() => IsPlaying() && Battles.IsOnStage);
    }

    [Fact]
    public void What_was_reached_while_the_game_was_loading_is_told_on_the_road()
    {
        SignIn();
        // Queued before the scene begins. The message has to last until the main windows exist,
        // and the pattern below treats a missing controller or window as not yet.
        UiUtil.AddAchieveQueue("One more step");
        SceneController.Begin(SceneController.SCENE_TYPE.MainScene);
        FramesUntil(static () => UiUtil.MainUiController?.GetWindow<UiAchieveMessagePopupWindow>() is { } window && Texts(window.Owner).Contains("One more step"));
    }

    [Fact]
    public void News_lies_neither_over_the_greeting_of_those_who_come_back_nor_over_a_result()
    {
        Arrive();
        UIManager.Instance.OpenWindow<UiOfflineRewardListPopupWindow>();
        UiUtil.SetAnnouncement("First Snow", "The festival begins.", 0);
        var news = UIManager.Instance.FindOpenedWindow<UiAnnouncementPopupWindow>()!.Owner.GetBelow<CanvasGroup>()!;
        // Both conditions count, since the news may be hidden by its transparency or by an
        // inactive parent. The window itself stays open throughout, so asking whether it is opened
        // would prove nothing.
        bool IsSeen() => news is { Alpha: 1, Owner.ActiveInHierarchy: true };
        // Time enough for the news to appear wrongly over the greeting.
        Frames(60);
        Assert.False(IsSeen());
        UIManager.Instance.QuitOpenedWindow<UiOfflineRewardListPopupWindow>();
        FramesUntil(IsSeen);

        var result = UIManager.Instance.OpenWindow<UiDungeonResultPopupWindow>()!;
        Frames(2);
        Assert.False(IsSeen());
        result.Quit();
        FramesUntil(IsSeen);
    }

    [Fact]
    public void The_window_from_which_a_battle_began_is_open_again_after_it()
    {
        Arrive();
        UIManager.Instance.OpenWindow<UiInventoryPopupWindow>();
        // Entered directly, as Enter would add a second attempt. The inventory closes for the
        // battle and must come back without being opened by the test.
        Assert.True(Battles.Enter(BATTLE_TYPE.DUNGEON, Elsewhere, DECK_TYPE.IDLE));
        FramesUntil(() => IsPlaying() && IsIn(nameof(BATTLE_TYPE.DUNGEON)));
        Assert.False(UIManager.Instance.IsOpenedWindow<UiInventoryPopupWindow>());
        Battles.Leave();
        FramesUntil(() => IsPlaying() && UiBattleWindow.IsIdleStage);
        Assert.True(UIManager.Instance.IsOpenedWindow<UiInventoryPopupWindow>());
    }

    [Fact]
    public void What_is_said_in_the_town_stays_there_and_who_leaves_it_is_gone()
    {
        Arrive();
        Enter("TOWN");
        FramesUntil(() => IsPlaying() && IsIn("TOWN"));
        // A second client on the same server, so her coming, speech and leaving reach the player
        // through the network.
        using var ann = new Visitor(Port, "Ann");
        ann.Ask("enterWorld", new JsonObject { ["worldIdx"] = 1, ["position_y"] = 1500 });
        // She speaks only once her HUD exists, since the words are looked for on it.
        FramesUntil(() => Speaker() is not null);
        ann.Tell("chat", new JsonObject { ["channelName"] = "TOWN", ["channelIndex"] = 1, ["message"] = "over here" });
        FramesUntil(() => Texts(Speaker()!.Owner).Contains("over here"));
        // The words must be gone after 330 frames, while Ann is still there: Speaker is read once
        // more and may not be null.
        Frames(330);
        Assert.DoesNotContain("over here", Texts(Speaker()!.Owner));
        ann.Tell("leaveWorld", []);
        FramesUntil(() => Speaker() is null);

        Enter("ARENA");
        FramesUntil(() => IsPlaying() && IsIn("ARENA"));
        // Going from the town to a battle also leaves the channel, sets the category back to ALL
        // and empties the list of the town.
        Assert.False(ChattingManager.Instance.FindChannelData(CHAT_CHANNEL.TOWN)!.IsEnter);
        Assert.Equal(CHAT_CHANNEL_CATEGORY.ALL, UiChattingPopupWindow.Category);
        Assert.Empty(ChattingManager.Instance.GetChatList(CHAT_CHANNEL_CATEGORY.TOWN)!);

        // Searched anew at each call, because the HUD comes and goes with Ann; null means that she
        // is not shown.
        UiBattleHud? Speaker() => UiUtil.GroupHpBar.GetAllBelow<UiBattleHud>().FirstOrDefault(hud => hud.Pid == ann.Pid);
    }

    [Fact]
    public void The_button_of_the_chat_has_three_presses()
    {
        Arrive();
        ChattingManager.Instance.EnterChannel(CHAT_CHANNEL.NATIONAL, "KR", 1);
        // Waits for the line before the first press, so the presses start from a known state.
        FramesUntil(IsLineSeen);
        var seen = new List<(bool, bool)>();
        for (var press = 0; press < 3; press++)
        {
            UiBattleWindow.Instance!.OnClickChat();
            Frames(60);
            seen.Add((UIManager.Instance.IsOpenedWindow<UiChattingPopupWindow>(), IsLineSeen()));
        }
        // Each pair holds whether the chat window is open and whether the line is seen. The first
        // press opens the window, the second closes it and hides the line, the third brings back
        // the line alone.
        Assert.Equal([(true, true), (false, false), (false, true)], seen);

        static bool IsLineSeen() => Texts(UiBattleWindow.Instance!.Owner).Any(static text => text.EndsWith(LocalizeUtil.Format(10646, 1), StringComparison.Ordinal));
    }

    /// <summary>Signs in and comes to the road.</summary>
    private void Arrive()
    {
        // Signing in comes first, so the scene starts with the player's data at hand.
        SignIn();
        SceneController.Begin(SceneController.SCENE_TYPE.MainScene);
        FramesUntil(IsPlaying);
    }

    /// <summary>The same, then goes on to another place, until the curtain there has risen.</summary>
    private void ArriveIn(string kind)
    {
        Arrive();
        Enter(kind);
        FramesUntil(() => IsPlaying() && IsIn(kind) && !UiLoadingPopupWindow.IsLoading);
    }

    /// <summary>
    /// False while a change of battle is under way and while there is no GM yet, so it can be
    /// polled from the first frame.
    /// </summary>
    private static bool IsPlaying() => !Battles.IsChanging && GM.Instance?.IsPlay() == true;

    /// <summary>
    /// "DUNGEON" parses as a BATTLE_TYPE and is compared with the StageInfo of a stage world;
    /// "COOP" does not, and is compared with the GameType. A name found in both enums would be read
    /// as a BATTLE_TYPE.
    /// </summary>
    private static bool IsIn(string kind) => Enum.TryParse<BATTLE_TYPE>(kind, out var battle)
        ? GM.IsWorld<EntityStageWorld>() && User.StageInfo.BattleType == battle
        : GM.Instance!.GameType.ToString() == kind;

    /// <summary>
    /// Starts the change and returns at once, so callers have to let frames pass until IsIn holds.
    /// The cases stand in for what the server or a window would supply, and fill static lists
    /// before the world that reads them is entered.
    /// </summary>
    private static void Enter(string kind)
    {
        var other = new NetGuildWarPlayerData { pid = 9, grade = 1, hero_deck = "[0,1,0,0,0,0,0,0,0,0,0,0,0]", hero_list = "[1,1,0]" };
        switch (kind)
        {
            case "TOWN":
                OnlineManager.Instance.SendEnterWorld(1, 0, 200, 1500);
                break;
            case "RAID":
                EntityRaidWorld.playerInfoList = [new NetGamePlayerInfo { pid = User.Pid, hero_deck = other.hero_deck }];
                // The monster refers to row 2 of both Actor and ActorStatus, the boss of the
                // tables.
                EntityRaidWorld.monsterInfoList = [new NetGameMonsterInfo { instanceId = 1, attr_idx = 2, actor_status = 2, hp = 9, max_hp = 9 }];
                EntityRaidWorld.Enter(1);
                break;
            case "ARENA":
                var enemy = DeckTeam.Of(other, "", TEAM_TYPE.B, HERO_SPAWN_TYPE.ARENA);
                EntityArenaWorld.Enter(new Arena.TeamData { pid = 9, heroDeck = enemy.Deck!, statData = enemy.Stats });
                break;
            case "EVENT":
                EntityEventWorld.Enter(Road);
                break;
            case "COOP":
                // Set before Enter, which receives only the players and not the dungeon.
                EntityCoopWorld.CoopDungeonIdx = 4;
                EntityCoopWorld.Enter([new NetGamePlayerInfo { pid = 9, grade = 1, hero_deck = other.hero_deck, hero_list = other.hero_list }]);
                break;
            case "GUILD_WAR":
                // Both sides are filled, pid 9 in the player's own guild and pid 8 in the other,
                // before the war is entered.
                GuildWarHandler.ApplyWarPlayers([other], [], isMyGuild: true);
                GuildWarHandler.ApplyWarPlayers([new NetGuildWarPlayerData { pid = 8, hero_deck = other.hero_deck, hero_list = other.hero_list }], [], isMyGuild: false);
                EntityGuildWarWorld.Enter(-1);
                break;
            default:
                var battle = Enum.Parse<BATTLE_TYPE>(kind);
                // Relies on the order of the enum: kinds up to BOSS_CHALLENGE are fought on the
                // Road stage, later ones on Elsewhere.
                Assert.True(Battles.Enter(battle, battle <= BATTLE_TYPE.BOSS_CHALLENGE ? Road : Elsewhere, DECK_TYPE.IDLE));
                Assert.False(Battles.Enter(BATTLE_TYPE.DUNGEON, Elsewhere, DECK_TYPE.IDLE));       // one after the other
                break;
        }
    }

    /// <summary>What is still out when there is no battle.</summary>
    private int CountPooled()
    {
        // Waits until no answer is due, then closes the battle window so that what it holds is not
        // counted. The window is opened again afterwards, because the tests go on using it.
        FramesUntil(() => NetManager.Instance.WaitingCount == 0);
        UiBattleWindow.Instance!.Quit();
        Frames(2);
        var count = InstancePoolManager.Instance.UsedCount;
        UIManager.Instance.OpenWindow<UiBattleWindow>();
        FramesUntil(IsPlaying);
        return count;
    }
}
