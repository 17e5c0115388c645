using Quellmoor.Engine;
using Quellmoor.Engine.Bench;

namespace Quellmoor.Game.Bench;

/// <summary>A tick with 100 monsters that all press to the middle, beside a step of the bare physics package with as many circles.</summary>
internal static class BattleBench
{
    private const int Fighters = 100;
    private const int Columns = 10;
    private const int Ticks = 3000;
    private const int Distance = 100;
    private const int Radius = 30;
    private const float Speed = 10f / 3;   // points a tick, as fast as the circles beside it

    public static void Run()
    {
        var manager = new SceneObject("battle").Add<GameManager>();
        manager.PlayWorld<CrowdWorld>(false);
        var world = manager.GetWorld()!;
        var bare = Measure.Steps("physics, bare package", Ticks, PhysicsBench.Bare());
        var tick = Measure.Steps("tick, 100 fighters", Ticks, world.Update);
        Console.WriteLine($"{"tick to bare physics",-40} {tick / bare,10:0.00}");
        manager.DestroyWorld();
        manager.Owner.DestroyNow();
    }

    private sealed class CrowdWorld : EntityWorld
    {
        public override void CreateSystem()
        {
            Contexts.GetSystems().CreateSystem<StateMachineSystem>();
            Contexts.GetSystems().CreateSystem<CrowdMoveSystem>();
            Contexts.GetSystems().CreateSystem<Box2dCollisionSystem>().AddWorldCollision(new Rect(-3000, -3000, 6000, 6000));
        }

        public override void CreateActor()
        {
            for (var i = 0; i < Fighters; i++)
                Create(new Point((i % Columns - Columns / 2) * Distance, (i / Columns - Columns / 2) * Distance));
        }

        private void Create(Point place)
        {
            var fighter = Contexts.GetEntities().CreateEntity(Contexts.GetEntities().GetNewGuid())!;
            fighter.AddInfo().SetEntityType(ENTITY_TYPE.ACTOR_MONSTER);
            fighter.AddTeam().SetTeam(TEAM_TYPE.B);
            fighter.AddTransform().Initialize(place);
            var state = fighter.AddState();
            state.States = [InstancePoolManager.Instance.AddInstance<ActorSkillState>()];
            state.NextState = 0;
            fighter.AddTargetMove();
            var box = fighter.AddBox2D();
            box.IsAutoSleeping = false;
            box.AddCircleCollider(
                BODY_TYPE.PHYSICS, FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC, Box2dCollisionSystem.OnCollisionEvent, null,
                COLLIDER_TYPE.HIT, true, [FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC], Radius, 0, 0, false);
        }
    }

    private sealed class CrowdMoveSystem : ReactiveSystem
    {
        public override EntitySystemIds GetSystemId() => EntitySystemIds.TargetMove;

        public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.TargetMove, EntityComponentIds.Transform];

        public override void Execute(List<Entity> entities)
        {
            foreach (var entity in entities)
            {
                var transform = entity.GetTransform();
                transform.MovePhysics = (transform.Position.ToVector2().ToUnitLength() * -Speed).ToInt();
            }
        }
    }
}
