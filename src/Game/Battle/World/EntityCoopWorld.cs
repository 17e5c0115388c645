using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// A boss that many fight at once. The other players come as ghosts, whose teams are played here too; only what the player's own team
/// deals counts, and the boss's death ends nothing.
/// </summary>
public sealed class EntityCoopWorld : EntityWorld
{
    private const float WaitSeconds = 1.5f;
    private const int BossLevel = 1;

    /// <summary>Where so many come in, the player may come from the other side.</summary>
    private const int OtherSide = 5;

    private static List<NetGamePlayerInfo> _gamePlayerInfoList = [];

    private Entity? _entityMe;
    private Entity? _entityBoss;
    private bool _isBattleInProgress;

    /// <summary>Which one the player was let into last.</summary>
    internal static CoopDungeonTable.CoopDungeonData? Dungeon { get; private set; }

    /// <summary>Whether only its result still comes, also over another connection.</summary>
    public bool IsOver => !_isBattleInProgress;

    /// <summary>Set before the server is asked to let the player in.</summary>
    public static int CoopDungeonIdx { get; set; }

    public override bool KeepsDeadPlayers => true;

    /// <summary>Enters the dungeon with the other players; one that does not exist leaves the player where he is.</summary>
    public static void Enter(List<NetGamePlayerInfo> players)
    {
        if (GM.IsWorld<EntityCoopWorld>())
            return;
        _gamePlayerInfoList = [.. players];
        Dungeon = TableManager.Instance.CoopDungeonTableData.FindData(CoopDungeonIdx);
        if (Dungeon is null)
            UiUtil.SetSimpleMessage($"No such coop dungeon ({CoopDungeonIdx})");
        else
            Battles.EnterWorld(GAME_TYPE.COOP);
    }

    public static void Exit()
    {
        if (GM.IsWorld<EntityCoopWorld>())
            OnlineManager.Instance.ReenterStage();
    }

    /// <summary>Shows what all have dealt together.</summary>
    public static void ShowResult(int rank, BigInteger score)
    {
        BattleEnd.StopWaiting();
        if (UIManager.Instance.OpenWindow<UiDamageMeterResultPopupWindow>() is { } window)
            window.SetCoOpResult(rank, score);
        else
            OnlineManager.Instance.ReenterStage();
    }

    public override void Leave() => Exit();

    public override bool IsInOwnParty(Entity fighter) => _entityMe?.GetTeamMembers().Contains(fighter) == true;

    public override void CreateSystem()
    {
        CreateTeamSystems(isSteered: true);
        if (Dungeon is { } dungeon)
            CreateField(dungeon.bg_name, dungeon.bgm);
    }

    public override void CreateActor()
    {
        var field = Contexts.GetSystems().GetSystem<StageBgSystem>()?.GetStageBg;
        var boss = PlaceOf(field?.BossSpawnPoint);
        var places = field?.NetworkPlayerSpawnPoints.ConvertAll(PlaceOf) ?? [];
        var own = places.Count >= OtherSide && Dice.Rules.Next(0, 2) == 1 ? OtherSide : 0;
        var place = PlaceOf(field?.SinglePlayerSpawnPoint);
        if (places.IsValid(own))
        {
            place = places[own];
            places.RemoveAt(own);
        }
        places.Shuffle();
        _entityMe = CreateTeam(DeckTeam.Mine(DECK_TYPE.COOP, HERO_SPAWN_TYPE.NORMAL), Facing(place, boss));
        if (_entityMe is { } me)
        {
            me.GetFormationMove()!.DirectionAngle = place.X < boss.X ? 0 : 180;
            me.AddCameraTarget();
            me.AddScore();
            me.AddControlMove();
            // It never has an aim here, but the heroes only come along with somebody who could have one.
            me.AddForwardMove();
        }
        foreach (var ghost in _gamePlayerInfoList.Take(places.Count))
        {
            // Friends look for each other: they are beside the own team, and above it rather than behind its backs.
            var spot = IsFriend(ghost.pid) ? places.MinBy(free => (Vector2.Distance(free.ToVector2(), place.ToVector2()), -free.Y)) : places[0];
            places.Remove(spot);
            CreateOthers(ghost, ghost.name, TEAM_TYPE.A, HERO_SPAWN_TYPE.GHOST, Facing(spot, boss));
        }
        ForceFighters(ACTOR_STATE_TYPE.WAIT);
        _isBattleInProgress = true;
        DelayActionManager.Instance.AddDelayAction(() => BeginFight(boss), WaitSeconds, _entityMe?.Guid ?? GameUtil.EmptyGuid);
    }

    public override void OnTeamDeath(Entity entity) => CheckEndBattle();

    public override bool OnTimeOver()
    {
        EndBattle();
        return true;
    }

    /// <summary>Ends the battle when the player's own team is dead; ghosts may die as they like.</summary>
    public void CheckEndBattle()
    {
        if (_entityMe?.GetTeamAliveNum() == 0)
            EndBattle();
    }

    public void EndBattle()
    {
        if (!_isBattleInProgress)
            return;
        _isBattleInProgress = false;
        StopBattle();
        OnlineManager.Instance.SendClearCoopDungeon(
            CoopDungeonIdx, _entityMe?.GetScore()?.Score ?? 0, OnlineManager.Instance.OnReceiveClearCoopDungeon);
        BattleEnd.WaitForAnswer();
    }

    private static bool IsFriend(long pid) => FriendUtil.IsFriend(pid) || GuildHandler.Instance.FindGuildPlayer(pid) is not null;

    private void BeginFight(Point place)
    {
        var dungeon = Dungeon!;
        _entityBoss = Contexts.Monster.CreateMonster(dungeon.boss_actor_idx, dungeon.boss_actor_status, BossLevel, GameUtil.EmptyGuid);
        if (_entityBoss is { } boss)
        {
            boss.GetTransform().Initialize(place);
            Contexts.GetSystems().GetSystem<StageCameraSystem>()?.SetFocusTargetOverride(boss);
        }
        ForceFighters(ACTOR_STATE_TYPE.IDLE);
        StartTimeLimit(dungeon.limit_time_sec, TIME_LIMIT_TYPE.STAGE_FAIL);
    }

    /// <summary>Turns a team to the boss: who stands on the right is turned half round.</summary>
    private static TeamSpot Facing(Point place, Point boss) =>
        place.X < boss.X ? new TeamSpot(place) : new TeamSpot(place, TurnX: -1, TurnY: -1);
}
