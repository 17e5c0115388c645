/*
 * Prepares stage 1 and gives derived tests the means to play it. A test lays down its monsters
 * with SetMonsters and its waves in a StageWaveScenarioTable, then calls Begin, and from there on
 * lets ticks pass and sends monsters back. The tables have to be filled before Begin, which
 * initialises the scenario for the stage.
 */
namespace Quellmoor.Game.Tests;

/// <summary>A stage to which monsters come.</summary>
public abstract class WaveTest : CrowdTest
{
    protected const int Stage = 1;

    protected WaveTest()
    {
        Table<StageTable>("idx", "1");
        Table<StageGroupTable>("idx");
        Table<CameraEffectTable>("idx");
    }

    /// <summary>Those who live.</summary>
    private static int Strays => Contexts.Monster.Monsters.Count(monster => monster.GetInfo().IsAlive);

    /// <summary>
    /// Cells are parted by spaces, so the lists must hold none; an empty idle leaves its cell
    /// empty.
    /// </summary>
    protected static void SetMonsters(string idle, string waves) => Table<StageScenarioInfoTable>(
        "stage_idx idle_scenario_idx idle_monsters wave_scenario_idx wave_monsters base_status_idx boss_base_status_idx",
        $"1 1 {idle} 1 {waves} 2 2");

    protected static T Begin<T>(BATTLE_TYPE type) where T : StageScenarioSystem, new()
    {
        UserManager.Instance.SetStageInfo(type, Stage, DECK_TYPE.IDLE);
        var scenario = System<T>();
        scenario.InitializeTable(Stage);
        return scenario;
    }

    /// <summary>In which of the next ticks somebody new came.</summary>
    protected static List<int> TicksOfArrivals(int ticks)
    {
        var arrivals = new List<int>();
        for (var tick = 1; tick <= ticks; tick++)
        {
            var before = Strays;
            Tick();
            // Only heads are compared, so a group counts once, and a newcomer goes unnoticed if
            // somebody dies in the same tick.
            if (Strays > before)
                arrivals.Add(tick);
        }
        return arrivals;
    }

    /// <summary>It begins to fall with the next tick.</summary>
    protected static void Fell(Entity actor)
    {
        actor.GetHp()!.SetHp(0);
        actor.ChangeState(ACTOR_STATE_TYPE.DEATH, true);
    }

    protected static void SendBack(params ReadOnlySpan<Entity> monsters)
    {
        foreach (var monster in monsters)
            Fell(monster);
        // One tick for all of them, so they fall together; whoever counts ticks afterwards starts
        // one late.
        Tick();
    }

    /// <summary>
    /// The spread copies the list before anybody falls, so the loop does not depend on it any more.
    /// </summary>
    protected static void SendAllBack() => SendBack([.. Contexts.Monster.Monsters]);
}
