using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A battle that several play at once: each tells of itself, and the server tells of the others and of its monsters.</summary>
public sealed partial class OnlineManager
{
    /// <summary>How far, in points, somebody may be from where the server sees him.</summary>
    private const int TolerableDistance = 700;

    private const int MoveTolerance = 100;
    private const float Here = 2;
    private const float NoDirection = 1e-10f;
    private const float AimDistance = 100;

    public void SendRoomMove(Point position, Vector2 direction, int speed)
    {
        var place = position.ToServer();
        Notify<NetRoomMove>(notify => notify.Send(place.X, place.Y, direction.X, direction.Y, speed));
    }

    public void SendRoomUseSkill(Point position, Vector2 direction, long targetInstanceId, int skillIdx)
    {
        var place = position.ToServer();
        Notify<NetRoomUseSkill>(notify => notify.Send(place.X, place.Y, targetInstanceId, direction.X, direction.Y, skillIdx));
    }

    public void SendRoomDead(Point position)
    {
        var place = position.ToServer();
        Notify<NetRoomDead>(notify => notify.Send(place.X, place.Y));
    }

    public void SendNotifyDamage(long instanceId, BigInteger damage) =>
        Notify<NetNotifyDamage>(notify => notify.Send(instanceId, damage.ToString(CultureInfo.InvariantCulture)));

    public void SendRoomPlayerHealth(int healthPerTenThousand) =>
        Notify<NetRoomPlayerHealth>(notify => notify.Send(healthPerTenThousand));

    /// <summary>Orders may overtake each other: only a newer one counts.</summary>
    public static void OnRoomEntityMove(long instanceId, Point position, Vector2 direction, int speed, int timeStamp)
    {
        if (FindOther(instanceId) is not { } entity || entity.GetEntityAI() is not { } orders || orders.MoveTimeStamp >= timeStamp)
            return;
        FollowMove(entity, position.ToClient(), direction, speed);
        orders.MoveTimeStamp = timeStamp;
    }

    /// <summary>Sets place and score of the monster, whose HUD shows that in place of hit points.</summary>
    public static void OnRoomEntityUpdate(long instanceId, Point position, string hpScore)
    {
        if (FindOther(instanceId) is not { } entity)
            return;
        Adjust(entity, position);
        if (!BigInteger.TryParse(hpScore, CultureInfo.InvariantCulture, out var score))
            Log.Error("BigInteger.TryParse failed - target: hpScore");
        NotifyHud(entity, score, score);
    }

    /// <summary>Sets place and hit points of a fighter. Nobody dies of it: that the server says by itself.</summary>
    public static void OnRoomEntityUpdatePercent(long instanceId, Point position, int hpPerTenThousand)
    {
        if (FindOther(instanceId) is not { } entity || entity.GetHp() is not { } hp)
            return;
        Adjust(entity, position);
        hp.SetHpRatio(hpPerTenThousand);
        NotifyHud(entity, hp.Hp, hp.MaxHp);
    }

    public static void OnRoomEntityDead(long instanceId)
    {
        if (FindOther(instanceId) is not { } entity || entity.GetHp() is not { } hp)
            return;
        hp.SetHpRatio(0);
        // The result opens over it.
        entity.GetInfo().SetLeftCorpse(true);
        // The dead take no new state.
        entity.ChangeState(ACTOR_STATE_TYPE.DEATH, true);
        entity.GetInfo().SetAlive(false);
        entity.RemoveEntityAI();
        NotifyHud(entity, hp.Hp, hp.MaxHp);
    }

    public static void OnRoomSkillCast(
        long instanceId, long targetInstanceId, Point position, Vector2 direction, int skillIdx, int timeStamp)
    {
        if (FindOther(instanceId) is not { } caster || TableManager.Instance.SkillTableData.FindData(skillIdx) is null)
        {
            Log.Info($"roomSkillCast Failed. IID = {instanceId}");
            return;
        }
        Adjust(caster, position);
        var place = position.ToClient();
        var aim = GameUtil.INVALID_POSITION;
        if (GameUtil.GetSkillEffectData(skillIdx, 0) is { effect_type: EFFECT_TYPE.DASH } dash)
        {
            caster.GetEntityAI()?.Stop();
            caster.GetEntityAI()?.MoveTimeStamp = timeStamp;
            if (dash.effect_param is [var type, ..] && (DASH_TYPE)type.LevelToValue(1) == DASH_TYPE.TELEPORT)
                caster.GetTransform().AdjustPosition(place.ToVector2(), 0);
            // A dash names the place itself.
            aim = direction.ToInt();
        }
        else if (direction != Vector2.Zero)
        {
            aim = place + (direction.ToUnitLength() * AimDistance).ToInt();
        }
        GameEventManager.Instance.GetGameEvent<SkillActiveEvent>()
            .SetSkillId(skillIdx).SetEntityGuid(caster.Guid)
            .SetTargetGuid(GM.GetContexts().FindEntityByIID(targetInstanceId)?.Guid ?? GameUtil.EmptyGuid).SetTargetPosition(aim)
            .SetLevel(1).SetManual(true).Notify();
    }

    /// <summary>Lets somebody else walk on from where the server has seen him. Who is nearly there is not moved.</summary>
    private static void FollowMove(Entity entity, Point place, Vector2 direction, int speed)
    {
        entity.GetTransform().AdjustPosition(place.ToVector2(), speed * TickController.BaseFPS / 2 + MoveTolerance);
        if (entity.GetEntityAI() is not { } orders)
            return;
        if (direction.LengthSquared() >= NoDirection)
            orders.SetMoveDirection(direction);
        else if (Vector2.Distance(entity.GetTransform().Position.ToVector2(), place.ToVector2()) <= Here)
            orders.Stop();
        else
            orders.SetMoveTo(place);
    }

    private static void Adjust(Entity entity, Point position) =>
        entity.GetTransform().AdjustPosition(position.ToClient().ToVector2(), TolerableDistance);

    /// <summary>The player at this computer decides about itself.</summary>
    private static Entity? FindOther(long instanceId) =>
        GM.GetWorld()?.Contexts.FindEntityByIID(instanceId) is { } entity && !entity.GetInfo().IsClient ? entity : null;

    private static void NotifyHud(Entity entity, BigInteger hp, BigInteger maxHp) =>
        GameEventManager.Instance.GetGameEvent<UiUpdateBattleHudEvent>().SetEntityGuid(entity.Guid).SetHp(hp).SetMaxHp(maxHp).Notify();
}
