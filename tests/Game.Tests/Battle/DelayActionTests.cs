/*
 * Checks that delayed actions run in the tick they are due, are dropped when the entity they
 * belong to is destroyed, and vanish with the world.
 */
namespace Quellmoor.Game.Tests;

public sealed class DelayActionTests : BattleTest
{
    [Fact]
    public void Things_happen_at_their_tick_unless_their_entity_is_gone()
    {
        var done = new List<string>();
        var (here, gone) = (NewEntity(), NewEntity());
        Delay("third", 3, here.Guid);
        Delay("second", 2, GameUtil.EmptyGuid);
        Delay("never", 2, gone.Guid);
        // Queued with 0 ticks while the second tick is being worked off, "next" still waits for
        // the third and comes after "third".
        DelayActionManager.Instance.AddDelayAction(() => Delay("next", 0, GameUtil.EmptyGuid), 2, GameUtil.EmptyGuid);
        Contexts.GetEntities().DestroyEntity(gone.Guid);
        Tick();
        Assert.Empty(done);
        Tick();
        Assert.Equal(["second"], done);
        Tick();
        Assert.Equal(["second", "third", "next"], done);
        DelayActionManager.Instance.AddDelayAction(DestroyWorld, 1, GameUtil.EmptyGuid);
        // Due in the same tick as DestroyWorld but queued after it, so it must be dropped in
        // mid-run.
        Delay("too late", 1, GameUtil.EmptyGuid);
        DelayActionManager.Instance.Execute();
        Assert.Equal(3, done.Count);
        Assert.Equal(0, PooledInUse);

        void Delay(string what, int ticks, uint guid) => DelayActionManager.Instance.AddDelayAction(() => done.Add(what), ticks, guid);
    }
}
