/*
 * Fights a whole arena duel in a plain loop of ticks, without waiting for real time. Fight seeds
 * the shared dice, hands the opponent to the arena world, runs it until a team is down or time is
 * up, and then takes the scene apart so that the next duel starts afresh.
 */
namespace Quellmoor.Game.Pace;

/// <summary>Duels of the arena, fought out at once.</summary>
internal static class Sparring
{
    /// <summary>
    /// The ticks of waiting come on top of the time limit and are taken off the reported time: 345
    /// ticks count as 300.
    /// </summary>
    private const int WaitTicks = 45, LongestTicks = WaitTicks + GameUtil.TIME_LIMIT_ARENA * TickController.BaseFPS;

    /// <summary>What both parties have kept, from 0 to 1, and how long it took.</summary>
    public static (float Mine, float Others, double Seconds) Fight(NetPlayerBuild opponent, int seed)
    {
        Dice.Rules.Seed(seed);
        var stats = new PlayerStatData(opponent);
        stats.ApplyStats(true);
        EntityArenaWorld.Enter(new Arena.TeamData
        {
            pid = opponent.pid,
            heroDeck = Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(opponent.hero_deck))!,
            statData = stats,
        });
        var scene = new SceneObject("duel");
        var manager = scene.Add<GameManager>();
        GM.Clear();
        manager.PlayWorld<EntityArenaWorld>(false);
        var leaders = GM.GetContexts().Player.Players;
        var (mine, others) = (leaders.Find(static leader => leader.GetTeam().Team == TEAM_TYPE.A)!, leaders.Find(static leader => leader.GetTeam().Team == TEAM_TYPE.B)!);
        var ticks = 0;
        for (; ticks < LongestTicks && mine.GetTeamAliveNum() > 0 && others.GetTeamAliveNum() > 0; ticks++)
        {
            DelayActionManager.Instance.Execute();
            manager.GetWorld()!.Update();
        }
        // The hit points have to be read before the world that holds both teams is destroyed.
        var result = (mine.GetTeamHpPercent(), others.GetTeamHpPercent(), (ticks - WaitTicks) / (double)TickController.BaseFPS);
        manager.DestroyWorld();
        manager.DestroyAfter();
        CoroutineManager.Instance.Clear();
        scene.DestroyNow();
        GM.Clear();
        return result;
    }
}
