/*
 * Opens dungeon, tower, minigame and co-op windows, together with battle displays that normally
 * appear only during a fight. OpenDungeon, OpenMeter, ShowPage and KnowingRanks each cover one way
 * to a window, and the actions in Dungeons choose among them. The fillings write records and
 * scores on the server beforehand: SetRecords for the minigames and the damage meter, Expedition
 * for the co-op ranks. Floors and targets are read from the tables.
 */
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    /// <summary>
    /// DragonHunt is looked up among the dungeon groups to find its tab and is also passed as it is
    /// to the huge dungeon window, so it must be valid for both.
    /// </summary>
    private const int FirstFloor = 20201, DragonHunt = 4, TamingMeadow = 8, BestStep = 5, Dealt = 900_000_000;

    /// <summary>
    /// The records reach step 5 in either state. With 2 claimed, steps 3 to 5 are still waiting to
    /// be collected; with BestStep claimed, nothing is.
    /// </summary>
    private static Dictionary<string, Filling> DungeonFillings => new()
    {
        [nameof(UiMinigamePopupWindow)] = static (player, _) => SetRecords(player, claimed: 2),
        [$"{nameof(UiMinigamePopupWindow)}:done"] = static (player, _) => SetRecords(player, claimed: BestStep),
        [nameof(UiDamageMeterWindow)] = static (player, _) => SetRecords(player, claimed: 2),
        [nameof(UiCoopRankPopupWindow)] = Expedition,
        [nameof(UiCoopRankRewardPopupWindow)] = Expedition,
    };

    private static Dictionary<string, Action> Dungeons => new()
    {
        [nameof(UiDungeonPopupWindow)] = static () => OpenDungeon(0),
        [$"{nameof(UiDungeonPopupWindow)}.Tower"] = static () => OpenDungeon(1),
        [$"{nameof(UiDungeonPopupWindow)}.Dragon"] = static () => OpenDungeon(Show<UiDungeonListPopupWindow>().GroupDatas.IndexOf(DragonHunt)),
        [$"{nameof(UiDungeonPopupWindow)}.Slime"] = static () => OpenDungeon(Show<UiDungeonListPopupWindow>().GroupDatas.Count - 1),
        [$"{nameof(UiMinigamePopupWindow)}.Race"] = static () => Show<UiMinigamePopupWindow>().OpenWindowTab(1),
        [$"{nameof(UiMinigamePopupWindow)}.Survival"] = static () => Show<UiMinigamePopupWindow>().OpenWindowTab(2),
        [nameof(UiSpecialDungeonPopupWindow)] = static () =>
        {
            // The list goes up before the dungeon itself, the same order that OpenDungeon keeps.
            Show<UiSpecialDungeonListPopupWindow>();
            Show<UiSpecialDungeonPopupWindow>();
        },
        [$"{nameof(UiSpecialDungeonPopupWindow)}.Coop"] = static () =>
        {
            Show<UiSpecialDungeonListPopupWindow>();
            Show<UiSpecialDungeonPopupWindow>().SetDungeonTab(1);
        },
        [nameof(UiCoopRankPopupWindow)] = static () => KnowingRanks(static () => Show<UiCoopRankPopupWindow>().Initialize(1)),
        [nameof(UiCoopRankRewardPopupWindow)] = static () => KnowingRanks(static () => Show<UiCoopRankRewardPopupWindow>()),
        // Nothing in the game leads to these.
        [nameof(UiDamageMeterWindow)] = static () => OpenMeter(DAMAGE_METER_TYPE.SANDBAG),
        [$"{nameof(UiDamageMeterWindow)}.Race"] = static () => OpenMeter(DAMAGE_METER_TYPE.RACE),
        [$"{nameof(UiDamageMeterWindow)}.Survival"] = static () => OpenMeter(DAMAGE_METER_TYPE.SURVIVAL),
        [nameof(UiHugeDungeonWindow)] = static () => ShowPage<UiHugeDungeonWindow>().Initialize(DragonHunt),
        [nameof(UiTamingDungeonWindow)] = static () => ShowPage<UiTamingDungeonWindow>().Initialize(TamingMeadow),
        [nameof(UiInfinityTowerWindow)] = static () => ShowPage<UiInfinityTowerWindow>().InitializeInfinityTower(1),
        [nameof(UiDungeonSlot)] = static () => Piece<UiDungeonSlot>().InitializeSlot(1, 1, SomeFloor.GetStageName(), SomeFloor.repeat_clear_reward),
        [nameof(UiInfinityTowerSlot)] = static () => Piece<UiInfinityTowerSlot>().InitializeSlot(1, 1, "", SomeFloor.repeat_clear_reward),
        [nameof(UiSimpleHeroDeck)] = static () => Piece<UiSimpleHeroDeck>().Set(UserManager.Instance.FindHeroDeckData(DECK_TYPE.IDLE), GameUtil.MAX_DECK_SLOT),
        [nameof(UiStageSweepPopupWindow)] = static () => Show<UiStageSweepPopupWindow>().SetStageSweepInfo(BATTLE_TYPE.DUNGEON, FirstFloor),
    };

    /// <summary>
    /// Looked up anew at each use, so the tables need to be loaded only when an action runs, not
    /// when this class is first touched.
    /// </summary>
    private static StageTable.StageData SomeFloor => TableManager.Instance.StageTableData.FindData(FirstFloor)!;

    /// <summary>The best results reach this step of each ladder.</summary>
    private static void SetRecords(ServerPlayer player, int claimed)
    {
        // The target of the step BestStep on the ladder of the given type; that row has to exist
        // for all three types used below.
        long TargetOf(DAMAGE_METER_TYPE type) => player.Tables.DamageMeterRewardTableData.FindData((int)type, BestStep)!.target_value;
        var record = player.Player;
        record.sandbag_damage = TargetOf(DAMAGE_METER_TYPE.SANDBAG);
        record.sandbag_reward_step = claimed;
        // A race is better the shorter it is, so the record lies just below the target, while
        // survival lies just above: targets of 60 would give 59 and 61.
        record.race_time = TargetOf(DAMAGE_METER_TYPE.RACE) - 1;
        record.race_reward_step = claimed;
        record.survival_time = TargetOf(DAMAGE_METER_TYPE.SURVIVAL) + 1;
        record.survival_reward_step = claimed;
    }

    /// <summary>This week the player has been there.</summary>
    private static void Expedition(ServerPlayer player, GameServer server) =>
        server.Store.SetScore(CoopRules.BoardOf(1, player.Now), player.Pid, Dealt);

    /// <summary>
    /// The meter is told its type only after its page has been opened.
    /// </summary>
    private static void OpenMeter(DAMAGE_METER_TYPE type) => ShowPage<UiDamageMeterWindow>().InitializeDamageMeter((int)type);

    /// <summary>The dungeon's own window asks for them before it leads further.</summary>
    private static void KnowingRanks(Action open)
    {
        // Both requests go out before the wait begins, since open runs only when CoopRankInfo is
        // there. The 1 has to agree with the board that Expedition writes to and with the rank
        // window's Initialize(1).
        OnlineManager.Instance.SendGetMyCoopServerRank(1);
        OnlineManager.Instance.SendGetMyCoopRank(1, OnlineManager.Instance.OnReceiveGetMyCoopRank);
        Once(static () => UserManager.Instance.CoopRankInfo, _ => open());
    }

    /// <summary>Between the bars, though no tab of them leads there.</summary>
    private static T ShowPage<T>() where T : UiBaseWindow
    {
        // Opens the window through the bar instead of Show, and returns it so that the caller can
        // initialise it afterwards.
        Find<UiMainBottomBar>().OpenCurrentWindow(Find<T>());
        return Find<T>();
    }

    /// <summary>By its place among those that can be entered.</summary>
    private static void OpenDungeon(int place)
    {
        // Places count from 0: with three groups, place 2 opens the last one, while place 3 leaves
        // just the list on the screen. The list is shown in either case, because its groups are
        // what place refers to.
        if (Show<UiDungeonListPopupWindow>().GroupDatas.Count > place)
            Show<UiDungeonPopupWindow>().SetDungeonTab(place);
    }
}
