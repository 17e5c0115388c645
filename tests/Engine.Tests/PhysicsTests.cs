/*
 * Steps a small PhysicsWorld by hand and checks who touches whom, who is stopped and what a step
 * allocates. The helper Add makes circles on the x axis and, for those with a mask, writes the
 * beginning and end of each touch into told, so that tests can compare the list after a Step. A
 * shape's Mask names the categories it reacts to.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

public class PhysicsTests
{
    private const float Tick = 0.033333335f;
    private const int Monster = 1;
    private const int Wall = 2;
    private const int Skill = 4;

    private readonly PhysicsWorld world = new();
    private readonly List<string> told = [];

    [Fact]
    public void An_area_open_for_one_tick_hits_who_stands_in_it_in_that_tick()
    {
        Add("monster", 0, 0.3f, Monster);
        // Centres 1 apart with radii of 2 and 0.3 overlap from the start, so only Enabled decides
        // whether a touch is told.
        var area = Add("area", 1, 2, Skill, Monster, isSensor: true);
        area.Enabled = false;
        world.Step(Tick);
        Assert.Empty(told);

        area.Enabled = true;
        world.Step(Tick);
        Assert.Equal(["area touches monster"], told);

        // The setter itself has to tell the end of the touch, since no Step follows before the
        // list is compared.
        area.Enabled = false;
        Assert.Equal(["area touches monster", "area leaves monster"], told);
    }

    [Theory]
    [InlineData(0.4f)]
    [InlineData(0.8f)]
    [InlineData(3f)]   // farther than a body may travel by its velocity
    public void A_projectile_hits_in_the_tick_in_which_it_is_placed_on_its_target(float stride)
    {
        Add("monster", 0, 0.2f, Monster);
        var projectile = Add("arrow", -10 * stride, 0.1f, Skill, Monster, isSensor: true);
        for (var tick = 9; tick >= 0; tick--)
        {
            // Sees the result of the step before, so an early hit fails: with a stride of 0.4 the
            // last stop is -0.4, just outside the 0.3 at which the two circles meet.
            Assert.Empty(told);
            projectile.Position = new Vector2(-tick * stride, 0);
            world.Step(Tick);
        }
        Assert.Equal(["arrow touches monster"], told);
    }

    [Fact]
    public void A_wall_without_category_stops_whom_it_names()
    {
        // Centred on 51 and 100 wide, the wall begins at x = 1, so a circle of radius 0.3 stops at
        // 0.7. The ghost's category is not in the mask, and 60 ticks of 1/30 second at speed 3
        // take it to 6.
        var wall = world.Add(BodyKind.Static, new Vector2(51, 0)).AddRectangle(100, 100);
        wall.Mask = Monster;
        var stopped = Add("monster", 0, 0.3f, Monster);
        var free = Add("ghost", 0, 0.3f, Skill);
        for (var tick = 0; tick < 60; tick++)
        {
            stopped.Velocity = free.Velocity = new Vector2(3, 0);
            world.Step(Tick);
        }
        Assert.Equal(0.7f, stopped.Position.X, 0.02f);
        Assert.Equal(6, free.Position.X, 0.01f);
    }

    [Fact]
    public void A_hit_may_remove_its_target_and_bring_new_bodies()
    {
        var first = Add("first", 0, 0.5f, Monster);
        var second = Add("second", 0.2f, 0.5f, Monster);
        var area = Add("area", 0, 1, Skill, Monster, isSensor: true);
        // Runs after the handler from Add, which was subscribed first, so the touch is written
        // down before its target goes. The loot's category is not in the area's mask and adds no
        // line.
        area.Shapes[0].TouchBegan += (_, target) =>
        {
            world.Remove(target.Body);
            Add("loot", 0, 0.5f, Wall);
        };
        world.Step(Tick);
        Assert.Equal(2, told.Count(line => line.StartsWith("area touches")));
        Assert.Equal(2, told.Count(line => line.StartsWith("area leaves")));
        Assert.Null(first.World);
        Assert.Null(second.World);
        Assert.Equal(["area", "loot", "loot"], world.Bodies.Select(body => body.Tag));
    }

    [Fact]
    public void Bodies_that_ignore_each_other_pass_in_silence()
    {
        var boss = Add("boss", 0, 0.5f, Monster, Monster);
        var shadow = Add("shadow", 0.1f, 0.5f, Monster, Monster);
        // Called on one side only, it must hold for both, though each one's mask names the other's
        // category and they overlap.
        shadow.Ignore(boss);
        world.Step(Tick);
        Assert.Empty(told);
        Assert.Equal(Vector2.Zero, boss.Position);
    }

    [Theory]
    [InlineData(-45, 45, 1)]
    [InlineData(0, 90, 1)]
    [InlineData(-135, 135, 3)]   // wider than half a turn, and still nothing behind it
    [InlineData(-180, 180, 4)]
    public void A_slice_touches_only_what_stands_between_its_angles(float from, float to, int touched)
    {
        var slice = world.Add(BodyKind.Dynamic).AddArc(2, from, to, (int)(to - from) / 10);
        slice.IsSensor = true;
        slice.Mask = Monster;
        slice.TouchBegan += (_, target) => told.Add((string)target.Body.Tag!);
        foreach (var (name, degrees) in new[] { ("ahead", 20), ("above", 110), ("below", -110), ("behind", 170) })
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            // Stands 1 from the centre, inside the radius of 2, so only the angle counts: -135 to
            // 135 takes in 20, 110 and -110 but not 170, hence 3.
            Add(name, 0, 0.05f, Monster).Position = new Vector2(cos, sin);
        }
        world.Step(Tick);
        Assert.Equal(touched, told.Count);
        Assert.Contains("ahead", told);
    }

    [Fact]
    public void A_ray_stops_where_it_enters_the_shape()
    {
        // Half-axes of 2 and 1 around x = 1 put the left edge at -1; the second ray ends at -2,
        // before it.
        var ellipse = world.Add(BodyKind.Static, new Vector2(1, 0)).AddEllipse(2, 1);
        Assert.Equal(-1, ellipse.RayCast(new Vector2(-5, 0), new Vector2(5, 0))!.Value.X, 0.01f);
        Assert.Null(ellipse.RayCast(new Vector2(-5, 0), new Vector2(-2, 0)));
    }

    [Fact]
    public void A_settled_crowd_steps_without_garbage()
    {
        // Neighbours stand 0.5 apart with radii of 0.3, so they begin overlapped and push each
        // other away; the 300 ticks let them come to rest and buffers reach their size.
        for (var i = 0; i < 25; i++)
            Add("monster", i % 5 * 0.5f, 0.3f, Monster, Monster).Position = new Vector2(i % 5, i / 5) * 0.5f;
        for (var tick = 0; tick < 300; tick++)
            world.Step(Tick);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var tick = 0; tick < 30; tick++)
            world.Step(Tick);
        // A touch that began or ended in these ticks would build a string in the handlers from Add
        // and be counted too.
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// A body without a mask writes nothing into told itself, but can be named there as the other
    /// in somebody else's touch.
    /// </summary>
    private PhysicsBody Add(string name, float x, float radius, int category, int mask = 0, bool isSensor = false)
    {
        var body = world.Add(BodyKind.Dynamic, new Vector2(x, 0), name);
        var shape = body.AddCircle(radius);
        shape.Category = category;
        shape.Mask = mask;
        shape.IsSensor = isSensor;
        if (mask != 0)
        {
            shape.TouchBegan += (_, other) => told.Add($"{name} touches {other.Body.Tag}");
            shape.TouchEnded += (_, other) => told.Add($"{name} leaves {other.Body.Tag}");
        }
        return body;
    }
}
