/*
 * Checks that a SpawnPool hands out objects made from templates, takes them back and gives them
 * out again as if new. The constructor writes two templates and creates the pool under a name, by
 * which the static side of SpawnPool finds it. The component Arrow counts how often it was created
 * and enabled, which tells a reused object from a fresh one.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public sealed class PoolTests : CanvasTest
{
    private readonly SpawnPool pool;

    private sealed class Arrow : Component
    {
        public int Enabled_, Created;

        protected override void OnCreated() => Created++;

        protected override void OnEnabled() => Enabled_++;
    }

    public PoolTests()
    {
        WriteTemplate("Arrow", """<Arrow width="10" height="20" left="30" bottom="40"/>""");
        WriteTemplate("FireArrow", """<Image width="5"/>""");
        pool = SpawnPool.Create("Arrows", Root);
    }

    public override void Dispose()
    {
        // The pool is registered by name outside this instance, so it must go before the next test
        // creates one of the same name.
        SpawnPool.DestroyPool("Arrows");
        base.Dispose();
    }

    [Fact]
    public void An_object_comes_back_as_its_template_left_it()
    {
        var quiver = Box("quiver", Root, 100, 100);
        var first = pool.Spawn("Arrow", quiver)!;
        var second = pool.Spawn("Arrow", quiver)!;
        var place = first.Ui.AnchoredPosition;
        Assert.Equal([first, second], quiver.Children);
        first.Ui.MoveAnchoredX(500, 1);
        first.Transform.LocalScale = new Vector3(3);
        Frames(10);
        pool.Despawn(first);
        // The arrow went back ten frames into a move that was given a second; a move still running
        // would shift it now and spoil the place compared below.
        Frames(60);
        Assert.Equal((1, second, false, false), (pool.Count, pool[0], first.ActiveSelf, pool.IsSpawned(first)));
        Assert.Same(first, pool.Spawn("Arrow", quiver));
        Assert.Equal((place, Vector3.One), (first.Ui.AnchoredPosition, first.Transform.LocalScale));
        Assert.Equal([second, first], quiver.Children);
        // Spawned twice but made once: creation is not repeated, while enabling comes with each
        // spawn.
        Assert.Equal((1, 2), (first.Get<Arrow>()!.Created, first.Get<Arrow>()!.Enabled_));
    }

    [Fact]
    public void Everything_below_a_parent_goes_back_and_strangers_stay()
    {
        var quiver = Box("quiver", Root, 100, 100);
        var stranger = Box("stranger", quiver, 10, 10);
        for (var i = 0; i < 5; i++)
            pool.Spawn("Arrow", i < 3 ? quiver : Root);
        // Did not come from this pool, so the call must leave it where it is.
        pool.Despawn(stranger);
        pool.DespawnBelow(quiver);
        // Three arrows went below the quiver and two below Root, so 2 are left.
        Assert.Equal((2, stranger), (pool.Count, Assert.Single(quiver.Children)));
        pool.DespawnAll();
        Assert.Equal(0, pool.Count);
        Assert.Null(pool.Spawn("NoSuchArrow"));
    }

    [Fact]
    public void A_window_may_mean_another_thing_by_the_same_name()
    {
        pool.Looks = ["Arrow=FireArrow"];
        Assert.NotNull(pool.Spawn("Arrow")!.Get<Image>());
        var model = Templates.Make("Arrow", Root)!;
        var copy = pool.Spawn(model, Root)!;
        pool.Despawn(copy);
        Assert.NotSame(model, copy);
        Assert.Equal("Arrow", copy.Name);
        // A copy is found again by the model it was made from.
        Assert.Same(copy, pool.Spawn(model, Root));
    }

    [Fact]
    public void A_name_is_free_again_as_soon_as_its_pool_is_gone()
    {
        var arrow = pool.Spawn("Arrow", Root)!;
        SpawnPool.DestroyPool("Arrows");
        // The name is free at once, while the old arrows are only checked for destruction a frame
        // later, so a new pool can be created in between.
        Assert.False(SpawnPool.Exists("Arrows"));
        var next = SpawnPool.Create("Arrows", Root);
        Frames(1);
        Assert.True(arrow.IsDestroyed);
        next.Owner.DestroyNow();
        Assert.False(SpawnPool.Exists("Arrows"));
    }
}
