using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Lets actors walk whom a server or a story sends.</summary>
public sealed class EntityAISystem : ReactiveSystem
{
    /// <summary>Who is so near to his goal has reached it, in points.</summary>
    private const float NearEnough = 2;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.EntityAI;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.EntityAI];

    public override void Execute(List<Entity> entities)
    {
        for (var i = 0; i < entities.Count; i++)
        {
            if (entities[i].GetEntityAI()!.IsMoveState)
                Walk(entities[i], entities[i].GetEntityAI()!);
        }
    }

    /// <summary>Walks on as ordered. Here the speed shrinks with the way up or down, not the way itself.</summary>
    private static void Walk(Entity entity, EntityAIComponent orders)
    {
        var transform = entity.GetTransform();
        var isAlongDirection = orders.MovePosition == Point.Zero;
        var direction = isAlongDirection ? orders.MoveDirection : transform.Position.DirectionTo(orders.MovePosition);
        var step = direction * entity.GetMoveSpeed() * (1 - Steps.Slant * MathF.Abs(direction.Y));
        var aim = isAlongDirection ? transform.Position + step.ToInt() : orders.MovePosition;
        var way = (aim - transform.Position).ToVector2();
        if (way.Length() <= NearEnough)
        {
            orders.Stop();
        }
        else
        {
            if (Vector2.Dot(direction, way - step) < 0)
                step = direction * way.Length();
            transform.MovePhysics = step.ToInt();
        }
        transform.UpdateDirection(direction.X);
        if (orders.MoveDirection != Vector2.Zero)
            entity.GetAttack()?.SetAttackVector(orders.MoveDirection);
        if (transform.MovePhysics != Point.Zero && entity.IsInState(ACTOR_STATE_TYPE.IDLE))
            entity.ChangeState(ACTOR_STATE_TYPE.MOVE, false);
    }
}
