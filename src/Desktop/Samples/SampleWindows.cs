using System.Collections;
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>
/// What there is to see in a window. Most need nothing here: they open by themselves, and the account is rich. A name may say more:
/// UiX.Part is another way into the window, UiX:empty a player who owns little, UiX:locked one on his first day, and UiX:done one for
/// whom nothing is left to do; UiX:empty.Part says both.
/// </summary>
internal static partial class SampleWindows
{
    /// <summary>All windows are open by then.</summary>
    private const int HalfOfRoad = 10050;

    private const string Every = "all";

    /// <summary>Only developers see the one, and only the end of a loading lifts the other.</summary>
    private static readonly string[] leftOut = [nameof(UiCheatCommand), nameof(UiLoadingPopupWindow)];

    /// <summary>Puts something on the small server before the game begins; <see cref="ServerPlayer.Data"/> is saved afterwards.</summary>
    private delegate void Filling(ServerPlayer player, GameServer server);

    /// <summary>By window; what stands under UiX:done is done after that.</summary>
    private static readonly Dictionary<string, Filling> fillings = Join(
        AccountFillings,
        BattleFillings,
        DungeonFillings,
        ChatFillings,
        FriendFillings,
        GearFillings,
        GuildFillings,
        GuildWarFillings,
        HeroFillings,
        RewardFillings,
        ShopFillings,
        SpareFillings,
        VillageFillings);

    /// <summary>How players come to windows that nobody opens without something in hand.</summary>
    private static readonly Dictionary<string, Action> openings = Join(
        Accounts,
        Battles,
        Chats,
        Dungeons,
        Friends,
        Gear,
        Guilds,
        GuildWarOpenings,
        Heroes,
        Rewards,
        Shop,
        Spare,
        Stories,
        Village);

    /// <summary>A window opens when the server has answered.</summary>
    public static bool IsWaiting { get; private set; }

    private static Routine? waiting;

    /// <summary>"all" is every window with every way into it, "all:empty" the same for that player.</summary>
    public static string[] NamesOf(string[] windows) => ClassOf(windows[0]) == Every ? [.. FindEvery(StateOf(windows[0]))] : windows;

    /// <summary>The first of several windows says what kind of player sees them.</summary>
    public static void Fill(string[] windows, ServerPlayer player, GameServer server)
    {
        var state = StateOf(windows[0]);
        if (state != "locked")
        {
            SampleAccount.Fill(player.Data, SampleAccount.FirstStage, isPlenty: state != "empty");
            // What he had before does not count for the quests of today.
            player.Player.daily_update_date = default;
            DayRules.BeginDay(player);
        }
        if (state == "empty")
            Reach(player, HalfOfRoad);
        foreach (var name in windows.Select(ClassOf).Distinct())
        {
            if (state is "" or "done")
                fillings.GetValueOrDefault(name)?.Invoke(player, server);
            if (state != "")
                fillings.GetValueOrDefault($"{name}:{state}")?.Invoke(player, server);
        }
    }

    /// <summary>False for windows that open by themselves.</summary>
    public static bool Open(string window)
    {
        // The last one waited for something that this player does not have.
        waiting?.Stop();
        IsWaiting = false;
        if (!openings.TryGetValue(window, out var open) && !openings.TryGetValue(WithoutState(window), out open)
            && !openings.TryGetValue(ClassOf(window), out open))
            return false;
        open();
        return true;
    }

    public static string ClassOf(string window) => window.Split(':', '.')[0];

    /// <summary>But for whole stories, which have to be played.</summary>
    private static IEnumerable<string> FindEvery(string state) => Templates.Names
        .Where(static name => typeof(UiBaseWindow).IsAssignableFrom(ComponentTypes.Find(name)))
        .Concat(openings.Keys.Except(Tales.Keys).Where(name => StateOf(name) is "" || StateOf(name) == state).Select(WithoutState))
        .Except(leftOut).Order(StringComparer.Ordinal)
        .Select(name => state == "" ? name : $"{ClassOf(name)}:{state}{name[ClassOf(name).Length..]}");

    private static string StateOf(string window) => window.Split(':') is [_, var state] ? state.Split('.')[0] : "";

    private static string WithoutState(string window) => StateOf(window) is { Length: > 0 } state ? window.Replace($":{state}", "") : window;

    private static Dictionary<string, T> Join<T>(params IEnumerable<Dictionary<string, T>> families) =>
        families.SelectMany(static family => family).ToDictionary();

    /// <summary>So far the road is woken: what opens there is open, and the rest is locked.</summary>
    private static void Reach(ServerPlayer player, int stageIdx) => player.Data.stageClearList =
    [
        .. player.Tables.StageTableData.Infos
            .Where(stage => stage.stage_type == STAGE_TYPE.MAIN && stage.idx <= stageIdx)
            .GroupBy(static stage => stage.stage_group_idx)
            .Select(district => new NetStageClearData { pid = player.Pid, stage_group_idx = district.Key, stage_idx = district.Last().idx }),
    ];

    /// <summary>Made when it is new, and not yet open.</summary>
    private static T Find<T>() where T : UiBaseWindow => UiUtil.MainUiController!.GetWindow<T>()!;

    private static T Show<T>() where T : UiBaseWindow => (T)UIManager.Instance.OpenWindow(typeof(T).Name)!;

    /// <summary>Goes on when something is there for which the server was asked.</summary>
    private static void Once<T>(Func<T?> find, Action<T> goOn) where T : class
    {
        IsWaiting = true;
        waiting = CoroutineManager.Instance.StartRoutine(Wait());

        IEnumerator Wait()
        {
            T? found;
            while ((found = find()) is null)
                yield return null;
            goOn(found);
            IsWaiting = false;
        }
    }

    /// <summary>Nothing for a player who cannot get there yet.</summary>
    private static T? OpenByBar<T>() where T : UiBaseWindow
    {
        UIManager.Instance.FindOpenedWindow<UiMainBottomBar>()!.OpenWindow(typeof(T).Name);
        return UIManager.Instance.FindOpenedWindow<T>();
    }
}
