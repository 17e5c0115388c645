using System.Globalization;
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

/// <summary>An account for developers, who want to see a battle without signing in.</summary>
public static class SampleAccount
{
    private const int StagesBegin = 10000;
    private const int FirstLevels = 60;
    private const int LevelsOfStage = 30;

    /// <summary>So far on the main road is who visits dungeons.</summary>
    private const int StageOfOthers = 25;

    /// <summary>The mission that it is at.</summary>
    private const int FirstCall = 60;

    /// <summary>Attack, defence, hit points.</summary>
    private static readonly int[] raised = [1, 2, 3];

    private static readonly int[] heroes = [20005, 10000, 20022, 20009, 20013, 20014];

    /// <summary>Sends the party to a stage. In other battles it meets parties like itself.</summary>
    public static void Enter(string battle, bool isPlenty = false)
    {
        Prepare(int.TryParse(battle, CultureInfo.InvariantCulture, out var stageIdx) ? stageIdx : StagesBegin + 1, isPlenty);
        if (Enum.TryParse<GAME_TYPE>(battle, ignoreCase: true, out var kind) && kind.ToString().Equals(battle, StringComparison.OrdinalIgnoreCase))
            SampleBattles.Prepare(kind);
        SceneController.Begin(SceneController.SCENE_TYPE.MainScene);
    }

    /// <summary>Reads the tables that the small server gives out; the party is as strong as that stage asks.</summary>
    private static void Prepare(int stageIdx, bool isPlenty)
    {
        foreach (var bundle in Directory.EnumerateFiles(Path.Combine(Folders.Content, "server")))
            File.Copy(bundle, Path.Combine(DevicePathUtil.AssetBundlePath, Path.GetFileName(bundle)), overwrite: true);
        TableManager.Instance.Initialize();
        LocalizeManager.Instance.SetLoadedBundle();
        SampleRiches.Give(heroes, isPlenty);
        var user = UserManager.Instance;
        user.SetHeroDeckData(new NetHeroDeckData
        {
            deck_idx = (int)DECK_TYPE.IDLE,
            leader_index = 1,
            hero_idx_0 = heroes[0],
            hero_idx_1 = heroes[1],
            hero_idx_2 = heroes[2],
            hero_idx_3 = heroes[3],
            hero_idx_4 = heroes[4],
            hero_idx_5 = heroes[5],
        });
        // About what a player has raised who comes there on foot.
        var kindOfStage = SampleBattles.KindOf(stageIdx);
        var level = FirstLevels + LevelsOfStage * (kindOfStage == BATTLE_TYPE.STAGE ? stageIdx - StagesBegin : StageOfOthers);
        foreach (var stat in raised)
            user.StatData.SetMasteryData(new NetMasteryData { type = (int)MASTERY_TYPE.STAT, attr_idx = stat, level = level });
        user.ApplyPlayerStat();
        user.SetStageInfo(kindOfStage, stageIdx, DECK_TYPE.IDLE);
        user.ApplyTutorialStep(FirstCall, 0, 0);
    }

    /// <summary>As others hear of it.</summary>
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
}
