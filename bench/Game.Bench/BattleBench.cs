/*
 * Measures the tick of a game world in which a crowd walks at one tower and its members get in
 * each other's way. Run has GameManager play a CrowdWorld, which supplies the systems and the
 * actors, and then measures the world's Update alone. World and manager are destroyed afterwards,
 * and the average time of a tick is returned for comparison with bare physics.
 */
using Quellmoor.Engine;
using Quellmoor.Engine.Bench;

namespace Quellmoor.Game.Bench;

/// <summary>A tick with 100 monsters that all walk at a tower in the middle.</summary>
internal static class BattleBench
{
    private const int Fighters = 100;
    private const int Columns = 10;
    private const int Ticks = 3000;
    private const int Distance = 100;
    private const int Radius = 30;
    private const int TowerRadius = 60;
    private const int Speed = 1000;   // 3.5 points a tick, about as fast as the circles beside it

    public static double Run()
    {
        var manager = new SceneObject("battle").Add<GameManager>();
        manager.PlayWorld<CrowdWorld>(false);
        var world = manager.GetWorld()!;
        var tick = Measure.Steps("tick of a crowd, 100 fighters", Ticks, world.Update);
        manager.DestroyWorld();
        manager.Owner.DestroyNow();
        return tick;
    }

    private sealed class CrowdWorld : EntityWorld
    {
        /// <summary>
        /// These systems make up the measured tick; adding or dropping one changes what the result
        /// means.
        /// </summary>
        public override void CreateSystem()
        {
            Contexts.GetSystems().CreateSystem<StateMachineSystem>();
            Contexts.GetSystems().CreateSystem<KnockbackSystem>();
            Contexts.GetSystems().CreateSystem<TargetMoveSystem>();
            Contexts.GetSystems().CreateSystem<ControlMoveSystem>();
            Contexts.GetSystems().CreateSystem<DashMoveSystem>();
            Contexts.GetSystems().CreateSystem<EntityAISystem>();
            // The area reaches 3000 from the middle each way, far beyond the grid, which starts
            // within 500.
            Contexts.GetSystems().CreateSystem<Box2dCollisionSystem>().AddWorldCollision(new Rect(-3000, -3000, 6000, 6000));
        }

        public override void CreateActor()
        {
            // Comes first, because each fighter needs its guid as a target.
            var tower = Create(ENTITY_TYPE.ACTOR_PROP, FIXTURE_CATEGORY_TYPE.PROP_STATIC, TowerRadius, Point.Zero);
            for (var i = 0; i < Fighters; i++)
            {
                // Places run from -500 to 400 both ways: fighter 7 starts at (200, -500). With a
                // radius of 30 and a distance of 100 the fighters do not overlap at first, but
                // number 55 starts at (0, 0), on the tower.
                var place = new Point((i % Columns - Columns / 2) * Distance, (i / Columns - Columns / 2) * Distance);
                var fighter = Create(ENTITY_TYPE.ACTOR_MONSTER, FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC, Radius, place);
                fighter.AddStat().FindStat(STAT_TYPE.MOVE_SPEED).BaseValue = Speed;
                fighter.AddTargetMove().AddTargetGuid(tower.Guid);
            }
        }

        /// <summary>
        /// Tower and fighters share this setup and differ only in type, category, radius and place;
        /// what makes a fighter walk is added by the caller.
        /// </summary>
        private Entity Create(ENTITY_TYPE type, FIXTURE_CATEGORY_TYPE category, int radius, Point place)
        {
            var fighter = Contexts.GetEntities().CreateEntity(Contexts.GetEntities().GetNewGuid())!;
            fighter.AddInfo().SetEntityType(type);
            fighter.AddTeam().SetTeam(TEAM_TYPE.B);
            fighter.AddTransform().Initialize(place);
            var state = fighter.AddState();
            // The only state in the list, so the index 0 below refers to it.
            state.States = [InstancePoolManager.Instance.AddInstance<ActorSkillState>()];
            state.NextState = 0;
            var box = fighter.AddBox2D();
            // Bodies that fell asleep would make the tick cheaper than a moving crowd is.
            box.IsAutoSleeping = false;
            box.AddCircleCollider(
                BODY_TYPE.PHYSICS, category, Box2dCollisionSystem.OnCollisionEvent, null,
                COLLIDER_TYPE.HIT, true, [FIXTURE_CATEGORY_TYPE.MONSTER_DYNAMIC], radius, 0, 0, false);
            return fighter;
        }
    }
}
