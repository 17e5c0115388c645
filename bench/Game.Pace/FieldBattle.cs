using System.Numerics;

namespace Quellmoor.Game.Pace;

/// <summary>A battle of the game as it is, whose ticks follow each other without waiting.</summary>
internal sealed class FieldBattle : IDisposable
{
    private const int LongestBattle = 90 * TickController.BaseFPS;
    private const int LongestChallenge = 100 * TickController.BaseFPS;

    private readonly SceneObject scene = new("battle");
    private readonly GameManager manager;

    public FieldBattle(BATTLE_TYPE type, int stageIdx)
    {
        manager = scene.Add<GameManager>();
        GM.Clear();
        UserManager.Instance.SetStageInfo(type, stageIdx, DECK_TYPE.IDLE);
        manager.PlayWorld<EntityStageWorld>(false);
    }

    /// <summary>How often the heroine went down.</summary>
    public int Falls { get; private set; }

    /// <summary>Gives the seconds that a fight with a boss took, and whether it was won.</summary>
    public static (bool IsWon, double Seconds) Challenge(BATTLE_TYPE type, int stageIdx)
    {
        using var battle = new FieldBattle(type, stageIdx);
        var systems = GM.GetContexts().GetSystems();
        var waves = systems.GetSystem<StageWaveScenarioSystem>();
        for (var tick = 1; tick < LongestBattle; tick++)
        {
            battle.Tick();
            if (waves?.GetStageState == StageWaveScenarioSystem.STATE_TYPE.STAGE_CLEAR)
                return (true, Seconds(tick));
            if (systems.HasSystem<StageFailSystem>())
                return (false, Seconds(tick));
        }
        return (false, Seconds(LongestBattle));
    }

    /// <summary>Gives how well the party does where there is nothing to win but a score.</summary>
    public static (BigInteger Damage, int Kills, double Seconds) Measure(BATTLE_TYPE type, int stageIdx)
    {
        using var battle = new FieldBattle(type, stageIdx);
        var systems = GM.GetContexts().GetSystems();
        var tick = 1;
        for (; tick < LongestChallenge && !systems.HasSystem<StageClearSystem>() && !systems.HasSystem<StageFailSystem>(); tick++)
            battle.Tick();
        return (GM.GetClient()?.GetScore()?.Score ?? 0, systems.GetSystem<StageWaveMonsterSystem>()?.KillCount ?? 0, Seconds(tick));
    }

    /// <summary>Gives how many were sent back. Whoever wants to see it adds a frame to each tick.</summary>
    public long Run(int ticks, Action? frame = null)
    {
        var before = PlayHistoryManager.Instance.GetKillCount();
        for (; ticks > 0; ticks--)
        {
            Tick();
            frame?.Invoke();
        }
        return PlayHistoryManager.Instance.GetKillCount() - before;
    }

    public void Dispose()
    {
        manager.DestroyWorld();
        manager.DestroyAfter();
        CoroutineManager.Instance.Clear();
        scene.DestroyNow();
        GM.Clear();
    }

    private static double Seconds(int ticks) => ticks / (double)TickController.BaseFPS;

    private void Tick()
    {
        var stood = GM.GetClient()?.GetInfo().IsAlive == true;
        DelayActionManager.Instance.Execute();
        manager.GetWorld()!.Update();
        if (stood && GM.GetClient()?.GetInfo().IsAlive != true)
            Falls++;
    }
}
