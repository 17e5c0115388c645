using System.Numerics;

namespace Quellmoor.Game.Tests;

public sealed class MovementTests : BattleTest
{
    [Theory]
    [InlineData(1000, 0, 17, 0)]
    [InlineData(0, -1000, 0, -8)]
    public void Up_and_down_is_half_as_fast(int x, int y, int stepX, int stepY)
    {
        System<TargetMoveSystem>();
        var walker = NewWalker(speed: 10000);
        walker.AddTargetMove().SetSpeedRatio(5000);
        walker.GetTargetMove()!.AddTargetGuid(NewActor(team: TEAM_TYPE.A, x: x, y: y).Guid);
        Tick();
        Assert.Equal(new Point(stepX, stepY), walker.GetTransform().MovePhysics);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 2)]
    public void Whoever_may_walk_for_some_ticks_walks_one_less(int limit, int walked)
    {
        System<TargetMoveSystem>();
        var walker = NewWalker(speed: 10000);
        walker.AddTargetMove().AddTargetGuid(NewActor(x: 9000).Guid);
        walker.GetTargetMove()!.LimitTick = limit;
        var steps = 0;
        for (var i = 0; i < 5 && walker.GetTargetMove()!.HasTargetGuid(); i++)
        {
            walker.GetTransform().MovePhysics = Point.Zero;
            Tick();
            steps += walker.GetTransform().MovePhysics != Point.Zero ? 1 : 0;
        }
        Assert.Equal(walked, steps);
    }

    [Fact]
    public void A_throw_is_fast_at_first_and_ends_after_ten_ticks()
    {
        System<KnockbackSystem>();
        var thrown = NewWalker(speed: 0);
        thrown.AddKnockback().SetKnockback(300, Vector2.UnitX, Point.Zero);
        var places = new List<int>();
        for (var i = 0; i < 11; i++)
        {
            Tick();
            places.Add(thrown.GetTransform().Position.X);
        }
        Assert.Equal((103, 227, 300), (places[0], places[2], places[9]));
        Assert.Null(thrown.GetKnockback());
    }

    [Fact]
    public void A_dash_runs_up_and_stops_at_its_place()
    {
        System<DashMoveSystem>();
        var runner = NewWalker(speed: 0);
        var dash = runner.AddDashMove();
        dash.SetDashType(DASH_TYPE.DASH);
        dash.SetTargetPosition(new Point(1000, 0));
        dash.SetSpeedRatio(30000);
        Tick();
        var steps = new List<int>();
        for (var i = 0; i < 4; i++)
        {
            Tick();
            steps.Add(runner.GetTransform().MovePhysics.X);
        }
        Assert.Equal([10, 20, 30, 30], steps);
    }

    [Fact]
    public void A_jump_ends_at_the_edge_of_the_stage()
    {
        System<DashMoveSystem>();
        GameUtil.SetStageRect(new StageRect(-500, -500, 1000, 1000));
        var jumper = NewWalker(speed: 0);
        var jump = jumper.AddDashMove();
        jump.SetDashType(DASH_TYPE.TELEPORT);
        jump.SetTargetPosition(new Point(2000, 2000));
        jump.SetSpeedRatio(100000);
        Tick();
        Assert.Equal(new Point(500, 500), jumper.GetTransform().Position);
    }

    [Fact]
    public void What_is_left_of_a_point_counts_in_the_next_tick()
    {
        System<ProjectileMoveSystem>();
        var shot = NewProjectile(PROJECTILE_MOVE_TYPE.LINEAR, 25000);
        Assert.Equal([2, 5, 7, 10], Fly(shot, 4));
    }

    [Fact]
    public void A_boomerang_comes_back()
    {
        System<ProjectileMoveSystem>();
        var places = Fly(NewProjectile(PROJECTILE_MOVE_TYPE.BOOMERANG, 30000), 31);
        Assert.Equal(places[14], places[15]);
        Assert.Equal(0, places[30]);
        Assert.Equal(places.Max(), places[14]);
    }

    [Fact]
    public void Heroes_keep_their_places_behind_the_leader()
    {
        System<ForwardMoveSystem>();
        System<FormationMoveSystem>();
        GameUtil.SetStageRect(new StageRect(-5000, -5000, 20000, 10000));
        var leader = NewWalker(speed: 10000);
        leader.AddForwardMove().TargetPosition = new Vector2(9000, 0);
        var formation = leader.AddFormationMove();
        var hero = NewWalker(speed: 10000, x: -2000);
        formation.Members.AddRange([null, leader, null, null, hero]);
        formation.LeaderIndex = 1;
        for (var i = 0; i < 150; i++)
        {
            Tick();
            foreach (var walker in (Entity[])[leader, hero])
                walker.GetTransform().SetPosition(walker.GetTransform().Position + walker.GetTransform().MovePhysics);
        }
        var way = hero.GetTransform().Position - leader.GetTransform().Position;
        Assert.InRange(way.X, -400, -300);
        Assert.InRange(way.Y, 0, 20);
    }

    private static List<int> Fly(Entity shot, int ticks)
    {
        var places = new List<int>();
        for (var i = 0; i < ticks; i++)
        {
            Tick();
            places.Add(shot.GetTransform().Position.X);
        }
        return places;
    }

    private static Entity NewProjectile(PROJECTILE_MOVE_TYPE type, int speed)
    {
        var shot = NewActor(ENTITY_TYPE.PROJECTILE);
        shot.AddProjectile().ProjectileTableData = new ProjectileTable.ProjectileData();
        var move = shot.AddProjectileMove();
        move.SetMoveType(type);
        move.SetSpeedRatio(speed);
        move.SetMoveVector(Vector2.UnitX);
        return shot;
    }

    private static Entity NewWalker(int speed, int x = 0)
    {
        var walker = NewActor(x: x);
        walker.AddState();
        walker.AddStat().FindStat(STAT_TYPE.MOVE_SPEED).BaseValue = speed;
        return walker;
    }
}
