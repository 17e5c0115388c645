/*
 * Checks InstancePoolManager on a pool of its own, so no base class and no clean-up are needed.
 * Objects are taken with AddInstance and given back with RemoveInstance; UsedCount tells how many
 * are out.
 */
namespace Quellmoor.Game.Tests;

public class InstancePoolTests
{
    private readonly InstancePoolManager pool = new();

    [Fact]
    public void Objects_come_out_again_in_the_order_of_their_return_and_reset_themselves()
    {
        Note[] notes = [pool.AddInstance<Note>(), pool.AddInstance<Note>(), pool.AddInstance<Note>()];
        Assert.Equal(0, notes[0].Reused);
        // Returned as 2, 1, 0 and handed out as 2, 1: the one returned first comes out first.
        foreach (var note in notes.Reverse())
            pool.RemoveInstance(note);
        Assert.Equal(0, pool.UsedCount);
        Assert.Same(notes[2], pool.AddInstance<Note>());
        Assert.Same(notes[1], pool.AddInstance<Note>());
        // Reuse has run for the second use only; a new object starts at 0.
        Assert.Equal(1, notes[1].Reused);
    }

    [Fact]
    public void A_second_return_does_not_hand_an_object_out_twice()
    {
        var note = pool.AddInstance<Note>();
        pool.RemoveInstance(note);
        pool.RemoveInstance(note);
        // If the second return had counted, both calls would yield the same note.
        Assert.NotSame(pool.AddInstance<Note>(), pool.AddInstance<Note>());
    }

    [Fact]
    public void After_a_clear_objects_in_use_can_still_be_returned()
    {
        var kept = pool.AddInstance<Note>();
        // Leaves a free object in the pool for the clear to remove. Otherwise it, and not kept,
        // would come out below.
        pool.RemoveInstance(pool.AddInstance<Note>());
        pool.SafeClear(removeEmptyPools: true);
        pool.RemoveInstance(kept);
        Assert.Same(kept, pool.AddInstance<Note>());
        Assert.Equal(1, pool.UsedCount);
    }

    private sealed class Note : ReusePoolInstance
    {
        public int Reused { get; private set; }

        /// <summary>
        /// Counts the calls, so that a test can tell a used object from a new one.
        /// </summary>
        public override void Reuse() => Reused++;
    }
}
