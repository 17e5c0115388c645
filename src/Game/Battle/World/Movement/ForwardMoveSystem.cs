/*
 * Walks the client's own character towards TargetPosition by setting MovePhysics, as long as the
 * move is enabled and no skill is active. A skill event for that character starts a countdown in
 * LimitTick, which bounds how long the walk may go on afterwards. Death, the end of that countdown
 * or reaching the goal leads to FinishMove, which clears target and limit.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Lets the player's own character walk on to the next part of a stage.</summary>
public sealed class ForwardMoveSystem : ClientMoveSystem
{
    private const int TicksAfterSkill = 10;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.ForwardMove;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.ForwardMove];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<SkillActiveEvent>(OnActorSkillActiveEvent);
    }

    public override void ExecuteOnce()
    {
        if (_clientEntity is { } client && client.GetSkillActive() is null && client.GetForwardMove() is { IsEnable: true } forward)
            UpdateMove(client, forward);
    }

    private void OnActorSkillActiveEvent(SkillActiveEvent skill)
    {
        if (_clientEntity?.Guid == skill.EntityGuid && _clientEntity.GetForwardMove() is { IsEnable: true } forward)
            forward.LimitTick = TicksAfterSkill;
    }

    private static void UpdateMove(Entity client, ForwardMoveComponent forward)
    {
        // A LimitTick of 0 means no limit. Set to 10, it is counted down only in runs without an
        // active skill, and the tenth of them ends the walk.
        if (client.GetInfo().IsDead || (forward.LimitTick > 0 && --forward.LimitTick == 0))
        {
            FinishMove(client, forward);
            return;
        }
        var transform = client.GetTransform();
        var way = forward.TargetPosition - transform.Position.ToVector2();
        var step = way.ToUnitLength() * client.GetMoveSpeed();
        transform.Face(step.X);
        transform.MovePhysics = new Point((int)step.X, (int)(step.Y * Steps.Slant));
        client.ChangeState(ACTOR_STATE_TYPE.MOVE, false);
        // The way was measured before this step. A target level with or to the left of the
        // character ends the walk too, as it only leads to the right.
        if (way.X <= 0 || way.Length() <= step.Length() || transform.Position.X >= forward.TargetRightX)
            FinishMove(client, forward);
    }

    private static void FinishMove(Entity client, ForwardMoveComponent forward)
    {
        if (client.IsInState(ACTOR_STATE_TYPE.MOVE))
            client.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
        forward.LimitTick = 0;
        forward.TargetPosition = Vector2.Zero;
    }
}
