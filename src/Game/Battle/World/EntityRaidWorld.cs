using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// The players of a room against monsters that are the server's. Each plays its own character; the others walk as they were seen
/// elsewhere.
/// </summary>
public sealed class EntityRaidWorld : EntityWorld, IRoomBattle
{
    /// <summary>How long the player waits for the beginning: the server begins without those who take longer to build their field.</summary>
    private const float PatientSeconds = 60;

    private static int _raidIndex;

    private static bool _isFinished;

    private bool _isBattleInProgress;

    /// <summary>The players of the room, as the server put them together.</summary>
    public static List<NetGamePlayerInfo> playerInfoList { get; set; } = [];

    public static List<NetGameMonsterInfo> monsterInfoList { get; set; } = [];

    internal static RaidTable.RaidData? Raid => TableManager.Instance.RaidTableData.FindData(_raidIndex);

    public override bool KeepsDeadPlayers => true;

    public static void Enter(int raidIndex)
    {
        if (GM.IsWorld<EntityRaidWorld>())
            return;
        if (TableManager.Instance.RaidTableData.FindData(raidIndex) is null)
        {
            UiUtil.SetSimpleMessage($"No such raid ({raidIndex})");
            return;
        }
        _raidIndex = raidIndex;
        Battles.EnterWorld(GAME_TYPE.RAID);
    }

    public static void Exit()
    {
        if (GM.IsWorld<EntityRaidWorld>())
            OnlineManager.Instance.ReenterStage();
    }

    public override void Leave() => OnlineManager.Instance.SendLeaveRoom();

    public override void Initialize()
    {
        base.Initialize();
        _isFinished = _isBattleInProgress = false;
    }

    public override void CreateSystem()
    {
        CreateFightSystems();
        var systems = Contexts.GetSystems();
        systems.CreateSystem<ControlMoveSystem>();
        CreateSharedSystems();
        if (Raid is not { } raid)
            return;
        var field = CreateField(raid.bg_name, raid.bgm);
        var clock = systems.CreateSystem<StageTimeLimitSystem>();
        clock.SetTimeLimit(raid.limit_time_sec * GameUtil.Ratio, TIME_LIMIT_TYPE.STAGE_FAIL, showsAtOnce: true);
        clock.SetPause(true);
        foreach (var obstacle in field?.CollisionObjects ?? [])
            systems.GetSystem<Box2dCollisionSystem>()!.AddCollisionObject(
                obstacle.AnchoredPosition.X, obstacle.AnchoredPosition.Y, "RECTANGLE", obstacle.Width, obstacle.Height);
    }

    public override void CreateActor()
    {
        foreach (var info in playerInfoList)
        {
            if (info.pid == UserManager.Instance.PlayerData?.pid)
                CreateClient(info);
            else
                CreateOtherPlayer(info);
        }
        foreach (var info in monsterInfoList)
            Contexts.Monster.CreateMonster(info)?.AddEntityAI();
        ForcePlayers(ACTOR_STATE_TYPE.WAIT);
        DelayActionManager.Instance.AddDelayAction(LeaveUnbegun, PatientSeconds, GameUtil.EmptyGuid);
    }

    /// <summary>Begins the fight: all players of the room are there.</summary>
    public void OnStart()
    {
        _isBattleInProgress = true;
        Contexts.GetSystems().GetSystem<StageTimeLimitSystem>()?.SetPause(false);
        ForcePlayers(ACTOR_STATE_TYPE.IDLE);
    }

    public override void Update()
    {
        base.Update();
        if (_isBattleInProgress && Contexts.Player.GetClient() is { } client && HasTurned(client, out var move))
            SendRoomMove(client.GetTransform().Position, move, (int)client.GetMoveSpeed());
    }

    /// <summary>Shows the result: the server says when it is over, and what all dealt together.</summary>
    public void EndBattle(string raidScore, bool isWon = true)
    {
        if (_isFinished)
            return;
        _isFinished = true;
        BattleEnd.StopWaiting();
        StopBattle();
        UIManager.Instance.FindOpenedWindow<UiMainBottomBar>()?.CloseGrowthWindow();
        var isPaid = UserManager.Instance.PlayerData is not { today_raid_count: > RaidPeriod.MostPaidADay };
        var result = DescribeDamage(raidScore.ToBigInteger(), isWon);
        var reward = isPaid ? "" : StringId.RAIDS_PAID;
        var window = UIManager.Instance.OpenWindow<UiStageResultWindow>();
        if (isWon)
            window?.SetVictoryOther(StringId.RAID_OVER, result, reward, null, DECK_TYPE.RAID);
        else
            window?.SetDefeatOther(StringId.RAID_OVER, result, reward);
    }

    public void ShowRewards(List<Reward> rewards) => UIManager.Instance.FindOpenedWindow<UiStageResultWindow>()?.ShowRewards(rewards);

    /// <summary>Waits for the server's last word; when it is not heard, the player is not left behind.</summary>
    public override bool OnTimeOver()
    {
        BattleEnd.WaitForAnswer();
        return false;
    }

    public override void OnClientDeath(Entity player) => OnlineManager.Instance.SendRoomDead(player.GetTransform().Position);

    /// <summary>Lets the camera follow another player; heroes are never followed here.</summary>
    public override void OnCameraTargetDeath(Entity entity) => Contexts.Player.ChangeCameraTargetToAlive();

    public void SendDashSkill(int skillIdx, Entity entity, Entity target) =>
        OnlineManager.Instance.SendRoomUseSkill(
            entity.GetTransform().Position, target.GetTransform().Position.ToVector2(), targetInstanceId: 0, skillIdx);

    public void SendRoomMove(Point position, Vector2 direction, int speed) =>
        OnlineManager.Instance.SendRoomMove(position, direction, speed);

    public void SendNotifyDamage(long instanceId, BigInteger damage) => OnlineManager.Instance.SendNotifyDamage(instanceId, damage);

    public void SendRoomPlayerHealth(int ratio) => OnlineManager.Instance.SendRoomPlayerHealth(ratio);

    /// <summary>What all dealt together. A lost raid pays the share that the boss lost: it says how much he had left.</summary>
    private string DescribeDamage(BigInteger dealt, bool isWon)
    {
        var damage = $"{StringId.DAMAGE}: {dealt.ToDamagePrice()}";
        if (isWon || Contexts.Monster.Monsters is not [var boss, ..])
            return damage;
        var most = BigInteger.Max(GameUtil.CalculateMaxHp(boss.GetStat()!.Stats), 1);   // his bar here only mirrors the server's
        return $"{damage}\n{StringId.BOSS_HAD_LEFT(100 - (int)(BigInteger.Min(dealt, most) * 100 / most))}";
    }

    private void LeaveUnbegun()
    {
        if (!_isBattleInProgress)
            OnlineManager.Instance.RecoverStage();
    }

    private void CreateClient(NetGamePlayerInfo info)
    {
        UserManager.Instance.StatData.ApplyStats(true);
        var deck = Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(info.hero_deck));
        CreateOwnPlayer(deck, new Point(info.position_x, info.position_y).ToClient());
    }

    private void ForcePlayers(ACTOR_STATE_TYPE state)
    {
        foreach (var player in Contexts.Player.Players)
            player.ChangeState(state, true);
    }
}
