using System.Globalization;
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>An account for developers, who want to see a battle without signing in.</summary>
public static class SampleAccount
{
    public const int FirstStage = StagesBegin + 1;

    private const int StagesBegin = 10000;

    /// <summary>Behind the number of a stage: its boss, not the road to him.</summary>
    private const string Boss = ":boss";

    private const int NoPlayerOfServer = -1;
    private const int FirstLevels = 60;
    private const int LevelsOfStage = 30, LevelsOfStageBelow = 12;

    /// <summary>Behind it the road goes on under the water, where stages lie closer together.</summary>
    private const int StagesAbove = 100;

    /// <summary>Behind it each step is wider than the last.</summary>
    private const int EvenStages = 160;

    /// <summary>How far on the main road somebody is who visits dungeons.</summary>
    private const int StageOfOthers = 25;

    /// <summary>How far somebody is who meets other players everywhere.</summary>
    private const int StageOfMeetings = 51;

    /// <summary>The mission at which the account stands.</summary>
    private const int FirstCall = 60;

    /// <summary>The stats that were raised: attack, defence and hit points.</summary>
    private static readonly int[] raised = [1, 2, 3];

    private static int[] heroes = [20005, 10000, 20022, 20009, 20013, 20014];

    /// <summary>Sends the party to a stage. In other battles it meets parties like itself.</summary>
    /// <param name="party">None: the usual one.</param>
    public static void Enter(string battle, int[]? party)
    {
        InstallTables();
        if (!TableManager.Instance.IsLoaded)
            return;
        foreach (var idx in party?.Where(static idx => TableManager.Instance.HeroTableData.FindData(idx) is null) ?? [])
            Log.Error($"There is no hero {idx}");
        heroes = party ?? heroes;
        if (FindKind(battle) is GAME_TYPE.COSTUME)
        {
            CostumePreviewSceneManager.Make();
            return;
        }
        var isBoss = battle.EndsWith(Boss, StringComparison.Ordinal);
        var stage = isBoss ? battle[..^Boss.Length] : battle;
        var stageIdx = int.TryParse(stage, CultureInfo.InvariantCulture, out var number) ? number : StagesBegin + StageOfMeetings;
        if (TableManager.Instance.StageTableData.FindData(stageIdx) is null || (number == 0 && FindKind(battle) is null))
            throw new FormatException($"There is no stage {battle}");
        var data = new NetGetFullPlayerData { player = new NetPlayerData { pid = NoPlayerOfServer, name = SampleRiches.Name } };
        Fill(data, stageIdx, isPlenty: false);
        UserManager.Instance.SetFullPlayerData(data);
        UserManager.Instance.SetStageInfo(isBoss ? BATTLE_TYPE.BOSS_CHALLENGE : SampleBattles.KindOf(stageIdx), stageIdx, DECK_TYPE.IDLE);
        if (FindKind(battle) is { } kind)
            SampleBattles.Prepare(kind);
        ContentsManager.Instance.IsPlayerGreeted = false;   // it is the fight that somebody wants to see, not the story before it
        SceneController.Begin(SceneController.SCENE_TYPE.MainScene);
    }

    /// <summary>Begins a battle with others anew, as soon as it has led back to the road. A raid does not: its server says when it is over.</summary>
    public static void EnterAgain(string battle)
    {
        if (FindKind(battle) is { } kind && !Battles.IsChanging && GM.GetWorld() is not null && UiBattleWindow.IsIdleStage)
            SampleBattles.Prepare(kind);
    }

    /// <summary>Reads the tables that the small server gives out.</summary>
    public static void InstallTables()
    {
        foreach (var bundle in Directory.EnumerateFiles(Path.Combine(Folders.Content, "server")))
            File.Copy(bundle, Path.Combine(DevicePathUtil.AssetBundlePath, Path.GetFileName(bundle)), overwrite: true);
        LocalizeManager.Instance.Initialize();   // says what is wrong with the tables
        TableManager.Instance.Initialize();
        LocalizeManager.Instance.SetLoadedBundle();
    }

    /// <summary>Makes the party as strong as that stage asks.</summary>
    public static void Fill(NetGetFullPlayerData data, int stageIdx, bool isPlenty)
    {
        SampleRiches.Give(data, heroes, isPlenty);
        var stageOfRoad = SampleBattles.KindOf(stageIdx) == BATTLE_TYPE.STAGE ? stageIdx : StagesBegin + StageOfOthers;
        data.player.stage_idx = stageOfRoad;
        data.player.hero_deck_idx = (int)DECK_TYPE.IDLE;
        data.tutorial_idx = FirstCall;
        data.heroDeckList = [Extensions.MakeHeroDeck(data.player.pid, (int)DECK_TYPE.IDLE, leaderIndex: 1, heroes)];
        var level = LevelAt(stageOfRoad - StagesBegin);
        data.masteryList.AddRange(raised.Select(stat => new NetMasteryData { type = (int)MASTERY_TYPE.STAT, attr_idx = stat, level = level }));
    }

    /// <summary>Describes the party as others hear of it.</summary>
    public static NetPlayerBuild Describe()
    {
        var user = UserManager.Instance;
        var data = new NetGetFullPlayerData { player = new NetPlayerData { hero_deck_idx = (int)DECK_TYPE.IDLE } };
        data.heroDeckList.Add(user.FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE.IDLE)!);
        data.masteryList.AddRange(user.StatData.MasteryDatas.Values.SelectMany(static masteries => masteries.Values));
        var build = new NetGamePlayerInfo();
        PlayerBuilds.Describe(data, DECK_TYPE.IDLE, build);
        return build;
    }

    /// <summary>About how far somebody has raised each stat who comes to that stage on foot.</summary>
    private static int LevelAt(int stage)
    {
        var above = Math.Min(stage, StagesAbove);
        var below = Math.Max(0, stage - StagesAbove);
        var wide = Math.Max(0, stage - EvenStages);
        return FirstLevels + LevelsOfStage * above + LevelsOfStageBelow * below + wide * wide * 4 / 5;
    }

    /// <summary>Finds the kind of a battle with others, which has a name instead of a number.</summary>
    private static GAME_TYPE? FindKind(string battle) =>
        Enum.TryParse<GAME_TYPE>(battle, ignoreCase: true, out var kind) && kind.ToString().Equals(battle, StringComparison.OrdinalIgnoreCase) ? kind : null;
}
