using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Where players meet. Nobody fights; each walks where its own player steers it.</summary>
public sealed class EntityTownWorld : EntityWorld
{
    /// <summary>Houses, wells and trees, through which nobody walks: their middle and size in world units.</summary>
    public static readonly (float X, float Y, string Type, float Width, float Height)[] Obstacles =
    [
        (5.76f, 4.65f, "ELLIPSE", 3.39f, 2.25f), (24.72f, 17.3f, "ELLIPSE", 3.39f, 2.25f), (-6.73f, -4.07f, "ELLIPSE", 3.39f, 2.25f),
        (-11.45f, 11.57f, "ELLIPSE", 3.39f, 2.25f), (-21.4f, 4.3f, "ELLIPSE", 3.39f, 2.25f), (-16.1f, 3.74f, "ELLIPSE", 1.6f, 1.02f),
        (-2.63f, -14.32f, "ELLIPSE", 1.6f, 1.02f), (-5.21f, 19.46f, "ELLIPSE", 1.6f, 1.02f), (-0.45f, 0.22f, "ELLIPSE", 7.55f, 4.86f),
        (-9.29f, 4.14f, "RECTANGLE", 5.42f, 0.6f), (-23.11f, 19.59f, "ELLIPSE", 5.43f, 3.93f), (0.33f, 17.79f, "ELLIPSE", 5.43f, 3.93f),
        (3.12f, 20.73f, "ELLIPSE", 5.43f, 3.93f), (22.14f, 2.17f, "ELLIPSE", 5.43f, 3.93f), (22.92f, -26.26f, "ELLIPSE", 5.43f, 3.93f),
        (-13.67f, -8, "ELLIPSE", 5.43f, 3.93f), (-23.13f, -12.94f, "ELLIPSE", 5.43f, 3.93f), (-16.9f, -20.13f, "ELLIPSE", 5.43f, 3.93f),
        (-12.85f, -25.54f, "ELLIPSE", 5.43f, 3.93f), (-23.52f, -25.66f, "ELLIPSE", 5.43f, 3.93f), (16.2f, -7.28f, "RECTANGLE", 17.82f, 11.64f),
        (18.93f, -14.11f, "RECTANGLE", 12.36f, 2), (8.84f, -14.11f, "RECTANGLE", 3.1f, 2), (11.11f, 16.49f, "RECTANGLE", 6.12f, 5.57f),
        (16.98f, 16.72f, "RECTANGLE", 5.62f, 5.11f), (13.7f, 12.33f, "ELLIPSE", 1.5f, 1.01f), (-5.66f, 2.72f, "ELLIPSE", 1.5f, 1.01f),
    ];

    private static readonly List<NetGamePlayerInfo> reservePlayerInfos = [];
    private static Point _posClientStart;

    /// <summary>Things in the town that do something when the player stops beside them.</summary>
    public static List<ObjectTrigger> objectTriggers { get; } = [];

    /// <summary>Forgets who was there. The server tells of the others before it says that the player may come.</summary>
    public static void ExpectPlayers() => reservePlayerInfos.Clear();

    /// <summary>Leads the player into the town, to a place as the server sees it.</summary>
    public static void Enter(Point place)
    {
        if (GM.IsWorld<EntityTownWorld>())
            return;
        _posClientStart = place.ToClient();
        UiChattingPopupWindow.Category = CHAT_CHANNEL_CATEGORY.TOWN;
        UiBattleWindow.CreateGameType = GAME_TYPE.TOWN;
        GM.Instance?.FinishGame(false);
    }

    public static void Exit()
    {
        if (GM.IsWorld<EntityTownWorld>())
            OnlineManager.Instance.ReenterStage();
    }

    /// <summary>Keeps somebody for later who comes before the town is built.</summary>
    public static void ReservePlayer(NetGamePlayerInfo player) => reservePlayerInfos.Add(player);

    /// <summary>Forgets somebody who has left before the town is built.</summary>
    public static void ForgetPlayer(long pid) => reservePlayerInfos.RemoveAll(player => player.pid == pid);

    public override void Leave()
    {
        OnlineManager.Instance.SendLeaveWorld();
        Exit();
    }

    public override void CreateSystem()
    {
        Contexts.GetSystems().CreateSystem<StateMachineSystem>();
        CreateSkillSystems();
        Contexts.GetSystems().CreateSystem<ControlMoveSystem>();
        CreateSharedSystems();
        if (TableManager.Instance.StageTableData.FindData(GameUtil.TOWN_STAGE_IDX) is not { } stage)
            return;
        CreateField(stage.bg_name);
        Contexts.GetSystems().GetSystem<Box2dCollisionSystem>()!.AddCollisionObjects(Obstacles);
    }

    public override void CreateActor()
    {
        CreateOwnPlayer(UserManager.Instance.FindIdleHeroDeckData(), _posClientStart);
        reservePlayerInfos.ForEach(CreatePlayer);
        reservePlayerInfos.Clear();
    }

    public void CreatePlayer(NetGamePlayerInfo info) => CreateOtherPlayer(info);

    public override void Update()
    {
        base.Update();
        if (Contexts.Player.GetClient() is { } client && HasTurned(client, out var move))
            OnlineManager.Instance.SendMovePlayer(client.GetTransform().Position, move, (int)client.GetMoveSpeed());
    }

    public override void OnPlayerIdle(Entity player)
    {
        if (!player.GetInfo().IsClient || player.GetRender() is not { } seen)
            return;
        foreach (var trigger in objectTriggers.ToArray())
        {
            if (Vector3.Distance(trigger.Owner.Transform.Position, seen.Position) <= trigger.Distance)
                trigger.Trigger();
        }
    }
}
