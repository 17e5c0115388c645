/*
 * Runs a duel between the player's arena team and a stored opponent, from entry to result. Enter
 * keeps the opponent in a static field before it asks Battles for the new world, because
 * CreateActor builds the enemy team from that field. Both teams first stand in WAIT; after a delay
 * BeginFight sets them to IDLE and starts the time limit. A team's death or the end of the time
 * leads to EndBattle, which submits the outcome, and ShowResult presents the server's answer.
 */
using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The player's arena team against that of another player. Both fight by themselves.</summary>
public sealed class EntityArenaWorld : EntityWorld
{
    internal const string Landscape = "stage_arena";

    private const float WaitSeconds = 1.5f;

    /// <summary>
    /// Static because it is set before this world is entered and is still read for the opponent's
    /// name when the result is shown.
    /// </summary>
    private static Arena.TeamData? _enemyTeamData;
    /// <summary>
    /// Taken once in CreateActor, so the power shown beside the rival's is the same as the one
    /// submitted at the end.
    /// </summary>
    private static BigInteger _myBattlePointCache;

    private Entity? _entityMe;
    private Entity? _entityEnemy;
    /// <summary>
    /// True from CreateActor until the first EndBattle, so that one duel submits one result.
    /// </summary>
    private bool _isBattleInProgress;

    public uint MyEntityGuid => _entityMe?.Guid ?? GameUtil.EmptyGuid;

    public override bool KeepsDeadPlayers => true;

    /// <summary>Leaves the present battle for one against that team.</summary>
    public static void Enter(Arena.TeamData enemy)
    {
        // During a duel the call is ignored, which keeps the stored opponent the one being fought.
        if (GM.IsWorld<EntityArenaWorld>())
            return;
        _enemyTeamData = enemy;
        Battles.EnterWorld(GAME_TYPE.ARENA);
    }

    public static void Exit()
    {
        if (GM.IsWorld<EntityArenaWorld>())
            OnlineManager.Instance.ReenterStage();
    }

    /// <param name="gain">Of the player's score.</param>
    public static void ShowResult(NetSubmitArenaBattleResult answer, int gain, bool isWon)
    {
        // Ends the wait that EndBattle began after submitting.
        BattleEnd.StopWaiting();
        if (UIManager.Instance.OpenWindow<UiStageResultWindow>() is not { } window)
        {
            OnlineManager.Instance.ReenterStage();
            return;
        }
        var title = _enemyTeamData is { } enemy ? $"{StringId.DUEL_OVER}\n{StringId.OPPONENT(enemy.name.ToLiteral())}" : StringId.DUEL_OVER;
        var rank = StringId.RANK(answer.updatedRanking);
        // A negative number brings its own sign, so only a plus is added: 12 gives "+12", 0 gives
        // "0", -8 gives "-8".
        var score = $"{StringId.SCORE} {(gain > 0 ? "+" : "")}{gain}";
        if (isWon)
            window.SetVictoryOther(title, rank, score, null, DECK_TYPE.ARENA);
        else
            window.SetDefeatOther(title, rank, score);
        window.ShowRewards(answer.rewardList.ToRewards(isConvertOrbPoint: true));
    }

    public override void Leave() => Exit();

    public override void CreateSystem()
    {
        CreateTeamSystems(isSteered: true);
        Contexts.GetSystems().GetSystem<KnockbackSystem>()!.SetOptions(GameUtil.ARENA_KNOCKBACK_RATIO);
        CreateField(Landscape, "fast_battle");
        CreateTeamRings();
        Contexts.GetSystems().GetSystem<StageCameraSystem>()!.SetFocusPosition(Vector2.Zero, isForce: true);
    }

    public override void CreateActor()
    {
        var place = Contexts.GetSystems().GetSystem<StageBgSystem>()!.GetStageBg;
        var mine = DeckTeam.Mine(DECK_TYPE.ARENA, HERO_SPAWN_TYPE.ARENA);
        _myBattlePointCache = mine.GetBattlePoint();
        // In each tick the first who came is the first to act. That alone would decide one in ten duels between equals.
        if (Dice.Rules.Next(0, 2) == 0)
        {
            CreateMine();
            CreateEnemy();
        }
        else
        {
            CreateEnemy();
            CreateMine();
        }
        ForceFighters(ACTOR_STATE_TYPE.WAIT);
        _isBattleInProgress = true;
        ShowRivals();
        DelayActionManager.Instance.AddDelayAction(BeginFight, WaitSeconds, MyEntityGuid);

        void CreateMine() => _entityMe = CreateTeam(mine, new TeamSpot(PlaceOf(place?.SinglePlayerSpawnPoint)));

        void CreateEnemy()
        {
            // Without stats no enemy team is made; its health then counts as 0, and EndBattle
            // decides for the player.
            if (_enemyTeamData is not { statData: { } stats } enemy)
                return;
            var team = new DeckTeam(enemy.pid, enemy.name, enemy.heroDeck, stats, TEAM_TYPE.B, HERO_SPAWN_TYPE.ARENA);
            _entityEnemy = CreateTeam(team, new TeamSpot(PlaceOf(place?.EnemySpawnPoint), TurnX: -1));
        }
    }

    public override void Clear()
    {
        base.Clear();
        // Empties only the stats; the name stays for ShowResult.
        _enemyTeamData?.statData?.Clear();
    }

    public override void Update()
    {
        base.Update();
        ShowTeams(HpOf(_entityMe), HpOf(_entityEnemy));
    }

    /// <summary>
    /// Which team fell is not asked here, since EndBattle compares the health of both.
    /// </summary>
    public override void OnTeamDeath(Entity entity) => EndBattle();

    public override bool OnTimeOver()
    {
        EndBattle();
        return true;
    }

    /// <summary>Decides who has won: whoever has kept more of its health, and the player in a draw.</summary>
    public void EndBattle()
    {
        // A death and the end of the time can both lead here; only the first gets through.
        if (!_isBattleInProgress)
            return;
        StopBattle();
        _isBattleInProgress = false;
        // Equal shares, even 0 against 0, submit 1 for a win. The count includes this duel: after
        // two today it sends 3, and without player data 1.
        OnlineManager.Instance.SendSubmitArenaBattleResult(
            _enemyTeamData?.pid ?? 0, HpOf(_entityMe) >= HpOf(_entityEnemy) ? 1 : 0,
            (UserManager.Instance.PlayerData?.today_arena_battle_count ?? 0) + 1, _myBattlePointCache.ToString(CultureInfo.InvariantCulture));
        BattleEnd.WaitForAnswer();
    }

    private void BeginFight()
    {
        // The time limit starts only now, so the 1.5 seconds of waiting cost no fighting time.
        ForceFighters(ACTOR_STATE_TYPE.IDLE);
        StartTimeLimit(GameUtil.TIME_LIMIT_ARENA, TIME_LIMIT_TYPE.STAGE_FAIL);
    }

    private static void ShowRivals()
    {
        var window = UiBattleWindow.Instance;
        if (!window.IsAlive() || UserManager.Instance.PlayerData is not { } me || _enemyTeamData is not { } enemy)
            return;
        window.Versus.SetRivals(
            new Rival(me.name, _myBattlePointCache, UiUtil.FindPortraitSprite(me.portrait_idx), UiUtil.FindBorderSprite(me.border_idx)),
            new Rival(enemy.name, enemy.power, UiUtil.FindPortraitSprite(enemy.portrait_idx), UiUtil.FindBorderSprite(enemy.border_idx)));
    }

    /// <summary>
    /// A leader that was not created counts as 0.
    /// </summary>
    private static float HpOf(Entity? leader) => leader?.GetTeamHpPercent() ?? 0;
}
