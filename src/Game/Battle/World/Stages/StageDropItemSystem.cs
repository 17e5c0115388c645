/*
 * Handles the items that lie on the field, from their creation to their flight to the player.
 * CreateDropItemEvent creates one; a touch or a magnet leads to Take, which sets the ACQUIRE state
 * and a spin. Execute turns the items each tick, but only those with a RotatePower above 0, so
 * Take is also what starts the turning.
 */
namespace Quellmoor.Game;

/// <summary>Lets things fall to the ground, and lets them fly to the player. What the account gains by them the server decides.</summary>
public sealed class StageDropItemSystem : ReactiveSystem
{
    private const float SlowestSpin = 0.05f;
    private const float FastestSpin = 0.2f;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.StageDropItem;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.DropItem];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        Observe<CreateDropItemEvent>(OnCreateDropItem);
        Observe<DetectCollisionEvent>(OnDetectCollisionDropItem);
        Observe<AcquireDropItemEvent>(OnAcquireDropItem);
    }

    public override void Execute(List<Entity> entities)
    {
        foreach (var item in entities)
        {
            var drop = item.GetDropItem()!;
            if (drop.RotatePower <= 0)
                continue;
            drop.RotatePower += DropItemComponent.RotateAcceleration;
            // The power grows each tick and the arc tangent turns it into an angle: 0.1 gives
            // about 11.4 degrees for this tick. However large the power becomes, the step stays
            // below 180 degrees.
            var turn = float.RadiansToDegrees(2 * MathF.Atan(drop.RotatePower));
            item.GetRender()!.ThisTransform.LocalRotation += new System.Numerics.Vector3(0, turn, 0);
        }
    }

    private void OnCreateDropItem(CreateDropItemEvent dropped) =>
        _contexts.DropItem.CreateDropItem(dropped.IngameRewardType, dropped.Position, 0)?
            .GetDropItem()!.SetEffectParams(dropped.EffectTargetPosition, dropped.EffectDelayTick);

    private void OnDetectCollisionDropItem(DetectCollisionEvent touch)
    {
        // The one who touches must still exist, and the thing touched must be one of this system's
        // items; other collisions arrive here as well and are passed over.
        if (GM.FindEntity(touch.EventCollider.EntityGuid) is not null
            && _entities.Find(item => item.Guid == touch.TargetCollider.EntityGuid) is { } touched)
            Take(touched, force: true);
    }

    /// <summary>Lets a magnet draw all that still lies there.</summary>
    private void OnAcquireDropItem(AcquireDropItemEvent acquired)
    {
        if (acquired.DropItemType is not (DROP_ITEM_TYPE.MAGNET or DROP_ITEM_TYPE.GOLD_MAGNET))
            return;
        foreach (var item in _entities)
        {
            // Items already on their way are left out, so a magnet doesn't draw them a new spin. A
            // touch makes no such test and forces the change.
            if (item.GetState().CurrentState == (int)DROP_ITEM_STATE_TYPE.IDLE)
                Take(item, force: false);
        }
    }

    private static void Take(Entity item, bool force)
    {
        item.GetDropItem()!.RotatePower = Dice.Views.Next(SlowestSpin, FastestSpin);
        item.GetState().ChangeState((int)DROP_ITEM_STATE_TYPE.ACQUIRE, force);
    }
}
