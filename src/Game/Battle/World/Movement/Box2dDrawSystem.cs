/*
 * Draws the collision shapes of the running battle through a scene object that lives from
 * Initialize to Clear; the system itself does nothing in a tick.
 */
namespace Quellmoor.Game;

/// <summary>Shows developers the shapes that collide. No battle has it by itself.</summary>
public sealed class Box2dDrawSystem : ReactiveSystem
{
    private ShapeView? _view;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.Box2dDraw;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Box2D];

    public override void Initialize(EcsContexts? contexts)
    {
        base.Initialize(contexts);
        _view = new SceneObject(nameof(ShapeView)).Add<ShapeView>();
    }

    public override void Clear()
    {
        base.Clear();
        _view?.Owner.Destroy();
        _view = null;
    }

    private sealed class ShapeView : Component
    {
        private static readonly Color green = new(0.3f, 1, 0.4f, 0.9f);

        protected override void OnDrawOverlay()
        {
            // Asked for at each drawing, because the collision system replaces the world at
            // Initialize and drops it at Clear; without one nothing is drawn.
            if (Box2dCollisionSystem.PhysicsWorld is { } world)
                DebugDrawing.Shapes(world, green);
        }
    }
}
