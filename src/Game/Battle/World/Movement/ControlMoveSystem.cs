/*
 * Turns the player's steering into the way that the character goes in a tick. A MoveActionEvent
 * stores a direction in the ControlMove component of the client entity, and zero when the player
 * lets go. Execute later makes a way of it in MovePhysics, which Box2dCollisionSystem hands to the
 * body.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Lets the player's own character walk as the player steers.</summary>
public sealed class ControlMoveSystem : ClientMoveSystem
{
    public override EntitySystemIds GetSystemId() => EntitySystemIds.ControlMove;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.ControlMove];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<MoveActionEvent>(OnActorMoveContolEvent);
    }

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
            UpdateMove(entities[i]);
    }

    private void OnActorMoveContolEvent(MoveActionEvent action)
    {
        if (_clientEntity is not { } client || client.GetInfo().IsDead)
            return;
        var control = client.GetControlMove()!;
        if (!action.IsPress)
        {
            control.MoveVector = Vector2.Zero;
            LetGo(client);
            return;
        }
        // A zero vector means that nobody was steering, so only the first event of a press takes
        // over. The check must come before the new vector is stored.
        if (control.MoveVector == Vector2.Zero)
            TakeOver(client);
        // At unit length, so that the pace comes from GetMoveSpeed alone, however large the vector
        // of the event is.
        control.MoveVector = action.MoveVector.ToUnitLength();
        client.GetAttack()?.SetAttackVector(control.MoveVector);
    }

    /// <summary>Ends what the character does by itself: the player begins to steer it.</summary>
    private static void TakeOver(Entity client)
    {
        client.RemoveTargetMove();
        if (client.GetSkillActive() is null)
            return;
        client.RemoveSkillActive();
        client.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
    }

    /// <summary>Lets the character look for enemies by itself again, after the skill that it may be using.</summary>
    private static void LetGo(Entity client)
    {
        client.GetBattleTarget()?.ClearEnemyTargets();
        if (client.GetSkillActive() is null)
            client.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
    }

    private static void UpdateMove(Entity entity)
    {
        var direction = entity.GetControlMove()!.MoveVector;
        if (entity.GetInfo().IsDead || direction == Vector2.Zero)
            return;
        var transform = entity.GetTransform();
        transform.UpdateDirection(direction.X);
        var place = transform.Position + Steps.Walk(direction, entity.GetMoveSpeed());
        var field = GameUtil.GetStageRect();
        // A field narrower than one point sets no limit this way, as with the walls.
        if (field.Width >= 1)
            place = place with { X = Math.Clamp(place.X, field.Min.X, field.Max.X) };
        if (field.Height >= 1)
            place = place with { Y = Math.Clamp(place.Y, field.Min.Y, field.Max.Y) };
        // The way is measured after clamping: at X 95 with the edge at 100, a step of 10 leaves a
        // way of 5.
        transform.MovePhysics = place - transform.Position;
        entity.ChangeState(ACTOR_STATE_TYPE.MOVE, false);
    }
}
