/*
 * Stages the moments around a fight: results, arena, raids, lessons and small overlays. Fillings
 * set the score or level on the server's player; openings then work in the running client, mostly
 * by showing a window and feeding it made-up numbers. Results go through Finish, which stops the
 * fighters, sets HasEndedFight and hands back a window whose AutoNext is off, and the caller then
 * sets victory or defeat on it. Overlays that are components come from Piece, and the arena and
 * raid tabs from OpenArena and OpenRaids.
 */
using System.Numerics;
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    /// <summary>
    /// The same number that SampleRiches gives the player as grade, so the result names a grade
    /// this account has; change the two together.
    /// </summary>
    private const int GradeReached = 6;
    private const int FirstGuide = 6;
    private const int LateMission = 190;
    private const int WorthyStage = 10024;

    /// <summary>
    /// About 4.8 × 10^16, far beyond an int, so the windows have to shorten it. It serves the raid,
    /// the sandbag and the co-op result alike.
    /// </summary>
    private static readonly BigInteger damageDone = BigInteger.Parse("48213750000000000");

    /// <summary>
    /// One list shared by the results, so nobody may add to it; sleep mode spreads it into a new
    /// collection instead.
    /// </summary>
    private static readonly List<Reward> spoils =
    [
        new(REWARD_TYPE.GOLD, 0, 1_284_000), new(REWARD_TYPE.DIAMOND, 0, 120), new(REWARD_TYPE.TRAINING_POINT, 0, 3000), new(REWARD_TYPE.TOKEN, 1000, 5),
        new(REWARD_TYPE.ITEM, 3004, 1), new(REWARD_TYPE.EQUIPMENT_POINT, 0, 240),
    ];

    /// <summary>A result stood over it: nobody moves any more.</summary>
    public static bool HasEndedFight { get; set; }

    /// <summary>
    /// Read afresh at each use, so it follows the stage that the client is in at that moment.
    /// </summary>
    private static int Here => UserManager.Instance.StageInfo.TableId;

    /// <summary>
    /// The :empty arena has a filling that does nothing: it leaves the account without the score
    /// that the plain key settles. The two room windows need no more than the level that
    /// SampleRaids asks for.
    /// </summary>
    private static Dictionary<string, Filling> BattleFillings => new()
    {
        [nameof(UiArenaPopupWindow)] = static (player, server) => ArenaRules.Settle(server, player, score: 1180, days: 9),
        [$"{nameof(UiArenaPopupWindow)}:empty"] = static (_, _) => { },
        [nameof(UiMultiplayPopupWindow)] = SampleRaids.KeepScores,
        [nameof(UiMultiplayRoomPopupWindow)] = static (player, _) => player.Player.level = SampleRaids.Level,
        [nameof(UiRoomCreatePopupWindow)] = static (player, _) => player.Player.level = SampleRaids.Level,
    };

    /// <summary>Results, raids, lessons. What follows a dot is a state or a tab.</summary>
    private static Dictionary<string, Action> Battles => new()
    {
        [nameof(UiStageResultWindow)] = static () => Finish<UiStageResultWindow>().SetVictory(Here, spoils, DECK_TYPE.IDLE),
        [$"{nameof(UiStageResultWindow)}.End"] = static () => Finish<UiStageResultWindow>().SetVictory(
            TableManager.Instance.StageTableData.Infos.FindLast(static stage => stage.stage_type == STAGE_TYPE.MAIN)!.idx, spoils, DECK_TYPE.IDLE),
        [$"{nameof(UiStageResultWindow)}.Lost"] = static () =>
        {
            // The stage stays the same and its battle type becomes a boss challenge. This comes
            // before the window, so that the defeat is shown for that type of battle.
            UserManager.Instance.SetStageInfo(BATTLE_TYPE.BOSS_CHALLENGE, Here, DECK_TYPE.IDLE);
            Finish<UiStageResultWindow>().SetDefeat(Here, 12, isTimeOver: true);
        },
        [$"{nameof(UiStageResultWindow)}.Aside"] = static () =>
        {
            // Opened before the result, which therefore arrives while the player is busy with
            // another window.
            UIManager.Instance.OpenWindow<UiGrowthPopupWindow>();
            Finish<UiStageResultWindow>().SetVictory(Here, spoils, DECK_TYPE.IDLE);
        },
        [$"{nameof(UiStageResultWindow)}.Raid"] = static () => Finish<UiStageResultWindow>().SetVictoryOther(
            LocalizeUtil.GetText(900307), $"{StringId.DAMAGE}: {damageDone.ToDamagePrice()}", StringId.RAIDS_PAID, null, DECK_TYPE.IDLE),
        [nameof(UiDungeonResultPopupWindow)] = static () => Finish<UiDungeonResultPopupWindow>().SetVictory(Floor, spoils, isFirstClear: true),
        [$"{nameof(UiDungeonResultPopupWindow)}.Grade"] = static () => Finish<UiDungeonResultPopupWindow>().SetVictoryPlayerGrade(GradeReached),
        [$"{nameof(UiDungeonResultPopupWindow)}.Lost"] = static () => Finish<UiDungeonResultPopupWindow>().SetDefeat(Floor, 12, isTimeOver: false),
        [nameof(UiDamageMeterResultPopupWindow)] = static () =>
            Finish<UiDamageMeterResultPopupWindow>().SetResult(BATTLE_TYPE.SANDBAG, damageDone, 48_213_000_000_000, DECK_TYPE.IDLE),
        [$"{nameof(UiDamageMeterResultPopupWindow)}.Race"] = static () => Finish<UiDamageMeterResultPopupWindow>().SetResult(
            BATTLE_TYPE.RACE, 45_678, 51_204, DECK_TYPE.IDLE),
        [$"{nameof(UiDamageMeterResultPopupWindow)}.Coop"] = static () => Finish<UiDamageMeterResultPopupWindow>().SetCoOpResult(12, damageDone),
        [$"{nameof(UiDamageMeterResultPopupWindow)}.Defence"] = static () => Finish<UiDamageMeterResultPopupWindow>().SetResultDefense(7, 184, 203, spoils),
        [nameof(UiSleepModePopupWindow)] = static () =>
        {
            // Sleep has to come first: the next line looks for the sleep window among the opened
            // ones and fails if it is not there.
            GM.Instance!.GetSleepController()!.Sleep();
            // The six spoils and the orb points make seven rewards, and the shared list keeps its
            // six.
            UIManager.Instance.FindOpenedWindow<UiSleepModePopupWindow>()!.AddRewards([.. spoils, new Reward(REWARD_TYPE.ORB_POINT, 0, 12_640)]);
        },
        [nameof(UiCheatCommand)] = static () =>
        {
            // The console is a component made from its template, as in Piece, so there is no
            // window to show.
            var console = Templates.Make(nameof(UiCheatCommand), UiUtil.MainUiController!.CanvasOf(nameof(UiCheatCommand)))!.Get<UiCheatCommand>()!;
            console.OnClickOpen();
            console.SetActiveTab(true, UiCheatCommand.TAB_TYPE.STAGE_GROUP_CLEAR);
            // This and the counter below are toggles: opening the console this way a second time
            // would turn them back.
            UiCheatCommand.ToggleHitbox();
            UiCheatCommand.SimpleFPSCounter.Instance.ToggleGUIEnabled();
        },
        [$"{nameof(UiBattleWindow)}.Boss"] = static () => Game.Battles.Enter(BATTLE_TYPE.BOSS_CHALLENGE, WorthyStage, DECK_TYPE.IDLE),
        [$"{nameof(UiBattleWindow)}.Folded"] = static () => UiBattleWindow.Instance!.Owner.GetAllBelow<UiTweenWindowLoading>().Where(static panel =>
            panel.AnimationType is UiTweenWindowLoading.ANIMATION_TYPE.FOLD_TUTORIAL or UiTweenWindowLoading.ANIMATION_TYPE.FOLD_BENEFIT)
            .ToList().ForEach(static panel => panel.StartTween()),
        [$"{nameof(UiBattleWindow)}.Team"] = static () => UserManager.Instance.SetRoomInfo(new RoomInfo(UserManager.Instance.Pid, "", "")),
        [$"{nameof(UiBattleWindow)}.Menu"] = static () => UiBattleWindow.Instance!.OnClickMenu(),
        [$"{nameof(UiArenaPopupWindow)}.Record"] = static () => OpenArena(Arena.TAB.RECORD),
        [$"{nameof(UiArenaPopupWindow)}:empty.Record"] = static () => OpenArena(Arena.TAB.RECORD),
        [$"{nameof(UiArenaPopupWindow)}.Rank"] = static () => OpenArena(Arena.TAB.RANK),
        [$"{nameof(UiArenaPopupWindow)}.Reward"] = static () => OpenArena(Arena.TAB.REWARD),
        [nameof(UiMultiplayPopupWindow)] = static () =>
        {
            // The rooms must exist before the list is shown. The :empty key opens the same tab and
            // leaves out this step.
            SampleRaids.OpenRooms();
            OpenRaids(UiMultiplayPopupWindow.TAB.BATTLE);
        },
        [$"{nameof(UiMultiplayPopupWindow)}:empty"] = static () => OpenRaids(UiMultiplayPopupWindow.TAB.BATTLE),
        [$"{nameof(UiMultiplayPopupWindow)}.Rank"] = static () => OpenRaids(UiMultiplayPopupWindow.TAB.RANK),
        [nameof(UiMultiplayRoomPopupWindow)] = SampleRaids.EnterRoom,
        [nameof(UiTutorialWindow)] = static () => TutorialManager.Instance.StartTutorialGuide(),
        [nameof(UiContentsGuideWindow)] = static () => Show<UiContentsGuideWindow>().Setup(FirstGuide),
        [nameof(UiTutorialCountPopupWindow)] = static () =>
        {
            // Mission and reward step are written into the client's managers, and before the
            // window opens, so that it finds them when it appears.
            TutorialManager.Instance.SetTutorial(LateMission, 0, 0);
            UserManager.Instance.ApplyProgressiveRewardData(
                new NetProgressiveRewardData { type = (int)PROGRESSIVE_REWARD_TYPE.TUTORIAL_COUNT, reward_step = 2 });
            Show<UiTutorialCountPopupWindow>();
        },
        [nameof(UiMiniTooltipPopupWindow)] = static () => Show<UiMiniTooltipPopupWindow>().SetText(
            TableManager.Instance.StageTableData.FindData(Here)!.GetStageName(), LocalizeUtil.GetText(960100)),
        [nameof(UiToolTip)] = static () => Piece<UiToolTip>().Show(LocalizeUtil.GetText(960100), UiBattleWindow.Instance!.Owner.Ui),
        [nameof(UiSpeechBubble)] = static () => Piece<UiSpeechBubble>().SetWindow(UI_WINDOW_TYPE.WINDOW_GROWTH, 0),
        [nameof(UiContextMenu)] = static () => Piece<UiContextMenu>().SetText(LocalizeUtil.GetText(900312)),
    };

    /// <summary>
    /// The first dungeon stage, in table order, that has another after it; a stage whose
    /// next_stage_idx is 0 is passed over. First throws if the table holds no such stage.
    /// </summary>
    private static int Floor => TableManager.Instance.StageTableData.Infos.First(
        static stage => stage.stage_type == STAGE_TYPE.DUNGEON && stage.next_stage_idx > 0).idx;

    /// <summary>The fight is over, and its result stays for as long as somebody looks at it.</summary>
    private static T Finish<T>() where T : UiBaseWindow
    {
        // Fighters are stopped before the window comes, so that the fight does not go on beneath
        // its result.
        foreach (var fighter in GM.GetContexts().GetEntities().GetAll())
            fighter.EndBattle();
        HasEndedFight = true;
        var window = Show<T>();
        // Left on, it could carry the player away from the result. T must have an AutoNext
        // somewhere below its owner, or this line fails with a null reference; check that before
        // using Finish for another window.
        window.Owner.GetBelow<AutoNext>()!.Enabled = false;
        return window;
    }

    /// <summary>
    /// The name of the type picks both the template and the canvas, so renaming a component means
    /// renaming these too. A missing template or component ends in a null reference.
    /// </summary>
    private static T Piece<T>() where T : Component => Templates.Make(typeof(T).Name, UiUtil.MainUiController!.CanvasOf(typeof(T).Name))!.Get<T>()!;

    /// <summary>
    /// The tab's enum value is used as its index, here and in OpenRaids, so the order of the enum
    /// must match the tabs of the window.
    /// </summary>
    private static void OpenArena(Arena.TAB tab) => ShowPage<UiArenaPopupWindow>().OpenWindowTab((int)tab);

    private static void OpenRaids(UiMultiplayPopupWindow.TAB tab) => ShowPage<UiMultiplayPopupWindow>().OpenWindowTab((int)tab);
}
