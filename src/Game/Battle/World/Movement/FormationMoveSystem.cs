/*
 * Steers the members of a formation by writing their MovePhysics and state, not their position.
 * Execute takes leaders that also have a ForwardMove component. Update settles whether the
 * formation marches and where it heads, then gives members a place through Place and sends them
 * there through KeepPlace. While the leader stands, IsBusy can hold a member back so that it
 * fights instead.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Lets the heroes keep their places around their leader while it walks.</summary>
public sealed class FormationMoveSystem : ReactiveSystem
{
    /// <summary>
    /// Also the slack in IsBusy, so a member that stopped slightly off its place still counts as
    /// near.
    /// </summary>
    private const int InPlace = 10;
    /// <summary>
    /// Added to the leader's speed so that a member who fell behind can catch up.
    /// </summary>
    private const int FasterThanLeader = 15;

    /// <summary>The places when the leader looks to the right: columns of three, one behind the other.</summary>
    public static readonly Point[] Offsets =
    [
        new(-50, 350), new(0, 0), new(-50, -350), new(-400, 380), new(-350, 10), new(-400, -320), new(-750, 320), new(-700, -10),
        new(-750, -380), new(-1100, 350), new(-1050, 0), new(-1100, -350),
    ];

    public override EntitySystemIds GetSystemId() => EntitySystemIds.FormationMove;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.FormationMove];

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
        {
            if (entities[i].GetForwardMove() is { } forward)
                Update(entities[i], entities[i].GetFormationMove()!, forward);
        }
    }

    private static void Update(Entity leader, FormationMoveComponent formation, ForwardMoveComponent forward)
    {
        var isSteered = leader.GetEntityAI() is { IsMoveState: true } || leader.GetClientControlMoveEnabled();
        formation.IsEnable = isSteered || forward.IsEnable;
        var transform = leader.GetTransform();
        // The angle is renewed only while marching, so the places do not swing round when the
        // leader stops and turns to fight.
        if (formation.IsEnable)
            formation.DirectionAngle = transform.MovePhysics != Point.Zero ? transform.MovePhysics.ToVector2().ToAngle()
                : transform.Direction == DIRECTION_TYPE.RIGHT ? 0
                : 180;
        var heading = Snap(formation.DirectionAngle);
        var members = formation.Members;
        // Both bounds matter: there are twelve offsets, and members beyond the twelfth get no
        // place.
        for (var i = 0; i < members.Count && i < Offsets.Length; i++)
        {
            if (members[i] is not { } member || member.GetInfo().IsDead || member.GetSkillActive() is not null)
                continue;
            // Offsets count from the leader's own slot, so LeaderIndex must lie within Offsets.
            // With the leader in slot 4, slot 1 lies at (0, 0) - (-350, 10) = (350, -10), ahead of
            // it.
            var offset = (Offsets[i] - Offsets[formation.LeaderIndex]).ToVector2();
            // IsBusy may stop the member as it answers, and it is not asked at all while the
            // formation marches.
            if (leader.GetInfo().IsDead)
                Stop(member, ACTOR_STATE_TYPE.MOVE);
            else if (formation.IsEnable || !IsBusy(leader, member, offset.Length()))
                KeepPlace(leader, member, Place(transform.Position, offset, heading), isSteered, forward, formation.IsEnable);
        }
    }

    /// <summary>Whether a hero is left alone: while the leader stands, whoever has something to fight is.</summary>
    private static bool IsBusy(Entity leader, Entity member, float distance)
    {
        var reach = leader.GetAttack()?.AttackSkill?.active_target_range ?? 0;
        var way = (member.GetTransform().Position - leader.GetTransform().Position).ToVector2();
        // With an offset of 350 and a reach of 200, a member within 560 points of the leader stops
        // here. One farther off is judged by its own fight below.
        if (leader.GetBattleTarget() is { BattleTargets.Count: > 0 } && way.Length() <= distance + reach + InPlace)
        {
            Stop(member, ACTOR_STATE_TYPE.MOVE);
            return true;
        }
        return member.GetBattleTarget() is { HasEnemyTarget: true } || member.GetTargetMove()?.HasTargetGuid() == true || member.GetDashMove() is not null;
    }

    private static void KeepPlace(
        Entity leader, Entity member, Point place, bool isSteered, ForwardMoveComponent forward, bool isMarching)
    {
        // A march goes before a chase: a target move left in place would pull the member
        // elsewhere.
        if (isMarching)
            member.RemoveTargetMove();
        var transform = member.GetTransform();
        var way = (place - transform.Position).ToVector2();
        // Unless the leader is steered, a member already nearer to the goal than its place is not
        // called back; it waits in idle.
        var isBehind = Vector2.Distance(transform.Position.ToVector2(), forward.TargetPosition)
            > Vector2.Distance(place.ToVector2(), forward.TargetPosition);
        if (way.Length() <= InPlace || !(isSteered || isBehind))
        {
            if (!member.IsInState(ACTOR_STATE_TYPE.IDLE))
                member.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
            return;
        }
        var speed = leader.GetMoveSpeed() + FasterThanLeader;
        // The last step is cut to the way that is left. At speed 35 with 30 points to go it moves
        // 30 and does not overshoot.
        transform.MovePhysics = speed > way.Length() ? way.ToInt() : (way.ToUnitLength() * speed).ToInt();
        transform.UpdateDirection(transform.MovePhysics.X);
        member.ChangeState(ACTOR_STATE_TYPE.MOVE, true);
    }

    /// <summary>Finds a hero's place: inside the stage, turned as the formation heads.</summary>
    private static Point Place(Point leader, Vector2 offset, float heading)
    {
        // Angles are in degrees. The offset keeps its length and only turns: (-50, 350) becomes
        // (50, -350) at heading 180.
        var angle = heading + offset.ToAngle();
        var place = leader + (new Vector2(CustomMath.Cos(angle), CustomMath.Sin(angle)) * offset.Length()).ToInt();
        var (min, max) = (GameUtil.GetStageRect().Min, GameUtil.GetStageRect().Max);
        return new Point(Keep(place.X, min.X, max.X), Keep(place.Y, min.Y, max.Y));

        // Places on or past an edge are moved one point inside it: with a minimum of 0, -40
        // becomes 1.
        static int Keep(int at, int min, int max) => at <= min ? min + 1 : at >= max ? max - 1 : at;
    }

    /// <summary>Turns columns upright or across, never askew.</summary>
    private static float Snap(float heading) => heading switch
    {
        > 80 and < 100 => 90,
        > 260 and < 280 => 270,
        <= 90 or > 270 => 0,
        _ => 180,
    };

    /// <summary>
    /// Only a member in the given state is sent to idle, so other states are not cut short.
    /// </summary>
    private static void Stop(Entity member, ACTOR_STATE_TYPE from)
    {
        if (member.IsInState(from))
            member.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
    }
}
