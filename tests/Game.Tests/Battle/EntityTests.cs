/*
 * Checks how entities, their components and the systems that follow them keep step. A reactive
 * system names the components it needs; an entity is reported to it once it holds them all, and is
 * let go when one is removed or the entity is destroyed. The small systems at the end watch or
 * interfere: TeamWatcher logs arrivals, and Ender destroys Counter during a tick. Pooled objects
 * and guids are also checked not to carry over into the next battle.
 */
namespace Quellmoor.Game.Tests;

public sealed class EntityTests : BattleTest
{
    [Fact]
    public void A_system_knows_exactly_those_who_hold_all_that_it_needs()
    {
        // Made before the system, so the system has to take in entities that already exist.
        var early = NewActor();
        early.AddBattleTarget();
        var system = System<TeamWatcher>();
        var late = NewEntity();
        late.AddTeam();
        Assert.Equal([early], system.Seen);
        late.AddBattleTarget();
        // Adding the component again must not report the entity a second time.
        late.AddBattleTarget();
        Assert.Equal([early, late], system.Seen);
        late.RemoveTeam();
        Assert.Equal(1, system.EntityCount);
        late.AddTeam();
        Assert.Equal([early, late, late], system.Seen);
        Contexts.GetEntities().DestroyEntity(early.Guid);
        Assert.Equal(1, system.EntityCount);
        Assert.Null(GM.FindEntity(early.Guid));
    }

    [Fact]
    public void Who_leaves_can_still_be_asked_for_its_side()
    {
        var entity = NewActor();
        entity.AddState();
        var order = new List<EntityComponentIds>();
        entity.SetRemoveComponentEvent((_, component) => order.Add(component.GetComponentId()));
        Contexts.GetEntities().DestroyEntity(entity.Guid);
        // State was added last yet leaves second: Team and Info go after it, so what is removed
        // earlier can still ask for the side.
        Assert.Equal([EntityComponentIds.Transform, EntityComponentIds.State, EntityComponentIds.Team, EntityComponentIds.Info], order);
    }

    [Fact]
    public void Nothing_of_a_battle_is_left_for_the_next_one()
    {
        System<StateMachineSystem>();
        for (var i = 0; i < 5; i++)
            NewActor().AddAbility();
        Assert.True(PooledInUse > 0);
        DestroyWorld();
        Assert.Equal(0, PooledInUse);
        Assert.Equal(0u, new EcsContexts().GetEntities().GetNewGuid());
        new EcsContexts().GetEntities().Destroy();
    }

    [Fact]
    public void A_system_may_end_another_before_its_turn()
    {
        // Counter is created first, yet Ender runs before it and destroys it, so Runs stays 0 and
        // new actors no longer reach it.
        var last = System<Counter>();
        System<Ender>();
        Assert.Same(last, Contexts.GetSystems().GetSystem<ReactiveSystem>(EntitySystemIds.Race));
        Tick();
        Assert.Equal(0, last.Runs);
        NewActor();
        Assert.Equal(0, last.EntityCount);
        Assert.False(Contexts.GetSystems().HasSystem<Counter>());
    }

    private sealed class TeamWatcher : ReactiveSystem
    {
        /// <summary>
        /// Only grows: an entity that loses Team and regains it is in here twice.
        /// </summary>
        public List<Entity> Seen { get; } = [];

        public override EntitySystemIds GetSystemId() => EntitySystemIds.BattleTargetSort;

        public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Team, EntityComponentIds.BattleTarget];

        public override void OnAddEntity(Entity entity)
        {
            base.OnAddEntity(entity);
            Seen.Add(entity);
        }
    }

    private sealed class Counter : ReactiveSystem
    {
        public int Runs { get; private set; }

        public override EntitySystemIds GetSystemId() => EntitySystemIds.Race;

        public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.Info];

        public override void ExecuteOnce() => Runs++;
    }

    private sealed class Ender : ReactiveSystem
    {
        public override EntitySystemIds GetSystemId() => EntitySystemIds.StageClear;

        public override List<EntityComponentIds> GetTriggerComponentIds() => [];

        public override void ExecuteOnce() => _contexts.GetSystems().DestroySystem<Counter>();
    }
}
