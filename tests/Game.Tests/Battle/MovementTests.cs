/*
 * Puts one or two movement systems at a time on a few entities and compares the steps they plan,
 * or the places they reach, with numbers worked out by hand. A test registers its system, sets the
 * stage where edges matter, builds entities with the helpers at the end, gives them a move
 * component and calls Tick. Walkers, dashes and steering only plan a step in MovePhysics, which
 * stays unapplied here because no physics system runs. Throws, teleports, projectiles, followers
 * and circling things write Position themselves, so their tests read that instead.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public sealed class MovementTests : BattleTest
{
    /// <summary>
    /// A speed of 10000 makes 35 points a tick along x and 17 along y. A ratio of 5000 halves both,
    /// and fractions are cut towards zero: 35 / 2 gives 17, and 17 / 2 gives 8, with the sign of
    /// the direction kept.
    /// </summary>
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

    /// <summary>
    /// The tick that uses up the limit drops the target instead of walking, so a limit of 3 gives
    /// two steps and a limit of 1 gives none. Five rounds are more than either case needs, so the
    /// target has to be lost for the loop to end early.
    /// </summary>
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
            // MovePhysics keeps its last value until something writes it again. Without this reset
            // the step of an earlier tick would be counted once more in the tick that only drops
            // the target.
            walker.GetTransform().MovePhysics = Point.Zero;
            Tick();
            steps += walker.GetTransform().MovePhysics != Point.Zero ? 1 : 0;
        }
        Assert.Equal(walked, steps);
    }

    /// <summary>Up and down the field counts double for blows, but not for steps.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Nobody_stops_before_their_blows_reach(int mostTargets, bool stops)
    {
        System<TargetMoveSystem>();
        // The only thing that differs between the two cases is active_target_max. With one target
        // the walker stops for the enemy 130 points below it; with two it walks on from the very
        // same place.
        Table<SkillTable>("idx active_target_range active_target_max", $"1 100 {mostTargets}");
        var walker = NewWalker(speed: 28000);
        walker.AddAttack().SetAttackSkill(TableManager.Instance.SkillTableData.FindData(1));
        walker.AddBattleTarget();
        var enemy = NewActor(y: -130);
        walker.GetTransform().Radius = enemy.GetTransform().Radius = 20;
        walker.AddTargetMove().AddTargetGuid(enemy.Guid);
        walker.GetTargetMove()!.SetIsCheckAttack(true);
        Tick();
        // Both halves must change together: whoever stops gives up its walking target and has an
        // enemy to hit, and whoever walks on keeps the first and has not got the second.
        Assert.Equal((stops, stops), (!walker.GetTargetMove()!.HasTargetGuid(), walker.GetBattleTarget()!.HasEnemyTarget));
    }

    /// <summary>
    /// The way of 300 points is not shared out evenly. The first tick covers 103, the next two
    /// together 124, and the tenth ends exactly on 300. An eleventh tick runs so that the component
    /// has surely been removed when it is looked for.
    /// </summary>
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

    /// <summary>
    /// The first tick only starts the dash and is left out of the list. After it the step grows by
    /// thirds of the full 30 that a ratio of 30000 gives: 10, 20, 30, and then it stays at 30. The
    /// walker's own speed is 0, so nothing but the dash moves it.
    /// </summary>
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

    [Theory]
    [InlineData(TEAM_TYPE.A, ENTITY_TYPE.ACTOR_HERO, 30)]
    [InlineData(TEAM_TYPE.B, ENTITY_TYPE.PROJECTILE, 30)]
    [InlineData(TEAM_TYPE.B, ENTITY_TYPE.ACTOR_MONSTER, 0)]
    public void A_dash_stops_at_the_first_enemy(TEAM_TYPE team, ENTITY_TYPE type, int step)
    {
        System<DashMoveSystem>();
        var runner = NewWalker(speed: 0, team: TEAM_TYPE.A);
        var dash = runner.AddDashMove();
        dash.SetDashType(DASH_TYPE.DASH);
        dash.SetTargetPosition(new Point(1000, 0));
        dash.SetSpeedRatio(30000);
        // Four ticks bring the dash to its full step of 30. A step of 0 in the fifth can therefore
        // only be a stop, not a part of the run-up.
        Tick(4);
        // The hit is announced by hand, since no physics system is there to find it. A hero of the
        // runner's own team and a projectile of the other team let the dash go on; a monster of
        // the other team ends it.
        GameEventManager.Instance.GetGameEvent<CollisionEvent>()
            .SetEventCollider(new ColliderTag(runner.Guid, COLLIDER_TYPE.HIT, 0, false))
            .SetTargetCollider(new ColliderTag(NewActor(type, team).Guid, COLLIDER_TYPE.HIT, 0, false)).Notify();
        Tick();
        Assert.Equal(step, runner.GetTransform().MovePhysics.X);
    }

    /// <summary>
    /// For a teleport the speed ratio is the longest way in points: a place 1000 away with a ratio
    /// of 400 is reached only as far as 400. A way that leaves the stage is shortened as a whole,
    /// so (200, 1000) becomes (100, 500) and keeps its direction. Who starts outside is brought to
    /// the edge on that axis only and keeps the full way along the other.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 2000, 2000, 100000, 500, 500)]
    [InlineData(0, 0, 1000, 0, 400, 400, 0)]
    [InlineData(0, 0, 200, 1000, 100000, 100, 500)]         // shorter, but the same way
    [InlineData(0, 600, 300, 600, 100000, 300, 500)]        // along the outside
    [InlineData(-600, 0, -600, 300, 100000, -500, 300)]
    public void A_jump_ends_inside_the_stage(int x, int y, int toX, int toY, int longest, int endX, int endY)
    {
        System<DashMoveSystem>();
        // The rectangle is given as corner and size, so this stage reaches from -500 to 500 on
        // both axes.
        GameUtil.SetStageRect(new StageRect(-500, -500, 1000, 1000));
        var jumper = NewWalker(speed: 0, x, y);
        var jump = jumper.AddDashMove();
        jump.SetDashType(DASH_TYPE.TELEPORT);
        jump.SetTargetPosition(new Point(toX, toY));
        jump.SetSpeedRatio(longest);
        Tick();
        Assert.Equal(new Point(endX, endY), jumper.GetTransform().Position);
    }

    /// <summary>
    /// Neither the target nor the place is known here: no entity answers to 999, and the place is
    /// INVALID_POSITION. That value must not be taken for a real place to go to. Position and
    /// MovePhysics are both checked because a teleport writes the first and a dash the second.
    /// </summary>
    [Theory]
    [InlineData(DASH_TYPE.DASH)]
    [InlineData(DASH_TYPE.TELEPORT)]
    [InlineData(DASH_TYPE.TELEPORT_MONSTER)]
    public void Whose_target_fell_meanwhile_goes_nowhere(DASH_TYPE type)
    {
        System<DashMoveSystem>();
        var runner = NewWalker(speed: 0);
        Dash(runner, type, target: 999, GameUtil.INVALID_POSITION);
        Tick(5);
        Assert.Equal((Point.Zero, Point.Zero), (runner.GetTransform().Position, runner.GetTransform().MovePhysics));
    }

    /// <summary>
    /// Without a known place the beast lands touching its target from behind: 300 plus the two
    /// radii 20 and 10 is 330. With the place (200, 0) it lands as far behind the target as that
    /// place lies before it: 300 + 100 = 400. Either way it then looks left, back at the target.
    /// </summary>
    [Theory]
    [InlineData(false, 330)]
    [InlineData(true, 400)]
    public void A_beast_jumps_to_the_back_of_its_target(bool knowsPlace, int endX)
    {
        System<DashMoveSystem>();
        GameUtil.SetStageRect(new StageRect(-500, -500, 1000, 1000));
        var (beast, target) = (NewWalker(speed: 0), NewActor(team: TEAM_TYPE.A, x: 300));
        (beast.GetTransform().Radius, target.GetTransform().Radius) = (20, 10);
        Dash(beast, DASH_TYPE.TELEPORT_MONSTER, target.Guid, knowsPlace ? new Point(200, 0) : GameUtil.INVALID_POSITION);
        Tick();
        Assert.Equal((new Point(endX, 0), DIRECTION_TYPE.LEFT), (beast.GetTransform().Position, beast.GetTransform().Direction));
    }

    [Fact]
    public void Who_steers_drops_a_skill_and_stays_on_the_stage()
    {
        System<ControlMoveSystem>();
        GameUtil.SetStageRect(new StageRect(0, 0, 1000, 1000));
        var player = NewWalker(speed: 10000, x: 995, y: 500);
        player.AddControlMove();
        player.AddSkillActive();
        // The press alone removes the skill, before any tick has run. Letting go, further down,
        // must leave a skill alone, or one begun after walking would be lost.
        Steer(true);
        Assert.Null(player.GetSkillActive());
        Tick();
        // The vector (3, 3) counts as a direction, not as a speed. Its share of 35 points is about
        // 24 along x and, halved, 12 along y. Only 5 points are left between 995 and the edge at
        // 1000, so x is cut to 5 while y keeps its 12.
        Assert.Equal(new Point(5, 12), player.GetTransform().MovePhysics);
        player.AddSkillActive();
        Steer(false);
        Assert.NotNull(player.GetSkillActive());

        static void Steer(bool isPressed) =>
            GameEventManager.Instance.GetGameEvent<MoveActionEvent>().SetIsPress(isPressed).SetMoveVector(new Vector2(3, 3)).Notify();
    }

    /// <summary>
    /// The step is the smaller of the speed and the way that is left, so a goal 20 points away
    /// gives 20 and not 35. A goal 2 points away counts as reached and gives no step at all.
    /// </summary>
    [Theory]
    [InlineData(100, 0, 35, 0)]
    [InlineData(0, 100, 0, 17)]        // half as fast, not half the way
    [InlineData(20, 0, 20, 0)]
    [InlineData(2, 0, 0, 0)]
    public void Who_is_sent_somewhere_stops_there(int x, int y, int stepX, int stepY)
    {
        System<EntityAISystem>();
        var walker = NewWalker(speed: 10000);
        walker.AddEntityAI().SetMoveTo(new Point(x, y));
        Tick();
        Assert.Equal(new Point(stepX, stepY), walker.GetTransform().MovePhysics);
    }

    /// <summary>
    /// A ratio of 25000 is 2.5 points a tick, but places are whole numbers. The sum runs 2.5, 5,
    /// 7.5, 10 and is shown as 2, 5, 7, 10. If the halves were thrown away each time, the shot
    /// would be at 8 after four ticks.
    /// </summary>
    [Fact]
    public void What_is_left_of_a_point_counts_in_the_next_tick()
    {
        System<ProjectileMoveSystem>();
        var shot = NewProjectile(PROJECTILE_MOVE_TYPE.LINEAR, 25000);
        Assert.Equal([2, 5, 7, 10], Fly(shot, 4));
    }

    /// <summary>
    /// Fifteen ticks lead out, the sixteenth stands still at the turning point, and fifteen more
    /// lead back to the start. The list counts from 0, so index 14 is the farthest place and index
    /// 30 the return.
    /// </summary>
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
    public void What_bounces_comes_back_from_the_edge_at_an_angle()
    {
        System<ProjectileMoveSystem>();
        GameUtil.SetStageRect(new StageRect(-100, -100, 200, 200));
        var ball = NewProjectile(PROJECTILE_MOVE_TYPE.LINEAR, 100000);
        ball.GetProjectile()!.ProjectileTableData.is_camera_bounce = YES_NO_TYPE.YES;
        // With 10 points a tick the ball is on the edge at 100 after ten ticks, goes over it to
        // 110 in the eleventh and is back at 100 in the twelfth. It has to be outside before it
        // turns.
        Assert.Equal([110, 100], Fly(ball, 12)[^2..]);
        // Only the size of the sideways part is compared, so the ball may leave upwards or
        // downwards. The vector is not brought to length 1, and x keeps its full speed.
        Assert.Equal((-1, 1), (ball.GetProjectileMove()!.MoveVector.X, MathF.Abs(ball.GetProjectileMove()!.MoveVector.Y)));
    }

    [Fact]
    public void A_throw_rises_and_lands_on_its_place()
    {
        System<ProjectileMoveSystem>();
        var stone = NewProjectile(PROJECTILE_MOVE_TYPE.PARABOLA, 20000);
        stone.GetProjectile()!.SetTargetPosition(Point.Zero, new Point(600, 0), true);
        Tick(9);                                                // the first tick is still at the start
        Assert.InRange(stone.GetTransform().Position.Y, 190, 200);
        // Sixteen ticks in all are fifteen moves of 40 points, which makes 600. The height was
        // read after eight of them, just past the middle of the way.
        Tick(7);
        Assert.Equal(new Point(600, 0), stone.GetTransform().Position);
    }

    [Fact]
    public void Without_its_target_an_arrow_flies_straight_on()
    {
        System<ProjectileMoveSystem>();
        var target = NewActor(y: 900);
        var arrow = NewProjectile(PROJECTILE_MOVE_TYPE.HOMING_TARGET, 200000);
        arrow.GetProjectile()!.SetTargetGuid(target.Guid);
        Tick(5);
        // The direction is kept before the target goes, so that the last line can show that it has
        // not changed by a hair since. The arrow began along x, and the target lies straight up
        // from the start.
        var flight = arrow.GetProjectileMove()!.MoveVector;
        Assert.InRange(flight.Y, 0.3f, 0.6f);                   // it turns, a little each tick
        GM.GetEntities().DestroyEntity(target.Guid);
        Tick(5);
        Assert.Equal((PROJECTILE_MOVE_TYPE.LINEAR, flight), (arrow.GetProjectileMove()!.MoveType, arrow.GetProjectileMove()!.MoveVector));
    }

    /// <summary>
    /// The place beside the parent is 60 + 50 = 110. FIX jumps there in one tick. CHASE goes one
    /// point towards it from either side and rests when it is 5 points away, which keeps a follower
    /// from trembling around its place.
    /// </summary>
    [Theory]
    [InlineData(FOLLOWER_MOVE_TYPE.FIX, 100, 110)]
    [InlineData(FOLLOWER_MOVE_TYPE.CHASE, 100, 101)]
    [InlineData(FOLLOWER_MOVE_TYPE.CHASE, 105, 105)]     // near enough
    [InlineData(FOLLOWER_MOVE_TYPE.CHASE, 120, 119)]
    public void A_follower_keeps_beside_its_parent(FOLLOWER_MOVE_TYPE type, int x, int next)
    {
        System<FollowerMoveSystem>();
        var (parent, follower) = (NewActor(x: 60), NewActor(x: x));
        follower.GetInfo().SetParentGuid(parent.Guid);
        var move = follower.AddFollowerMove();
        (move.MoveType, move.FollowOffset) = (type, new Point(50, 0));
        Tick();
        Assert.Equal(next, follower.GetTransform().Position.X);
    }

    [Fact]
    public void What_circles_is_smaller_behind_its_master()
    {
        System<RoundMoveSystem>();
        var master = NewActor(x: 1000);
        var star = NewActor(ENTITY_TYPE.AREA_EFFECT);
        star.GetInfo().SetOwnerGuid(master.Guid);
        // The 100 is the radius and the 90 the angle at the start, which the first tick still
        // shows. Up and down is halved, so the star is 50 points above its master at (1000, 50),
        // where it is drawn at 0.9 of its size.
        star.AddRoundMove().Initialize(180, 100, "", 90);
        Tick();
        Assert.Equal((new Point(1000, 50), 0.9f), (star.GetTransform().Position, star.GetTransform().Scale.X));
        // A star whose master is gone stays where it was. It must neither fall back to the origin
        // nor fail on the missing owner.
        GM.GetEntities().DestroyEntity(master.Guid);
        Tick();
        Assert.Equal(new Point(1000, 50), star.GetTransform().Position);
    }

    /// <summary>
    /// The places are one and the same offset, turned: (-50, 350) becomes (-350, -50) after a
    /// quarter and (50, -350) after a half. A heading of 95 still counts as upright, while 101
    /// already counts as 180, so the switch is not halfway between the two.
    /// </summary>
    [Theory]
    [InlineData(0, -50, 350)]
    [InlineData(95, -350, -50)]         // upright
    [InlineData(101, 50, -350)]         // already as if to the left
    public void The_formation_turns_with_the_leader_by_quarters(int heading, int x, int y)
    {
        System<FormationMoveSystem>();
        GameUtil.SetStageRect(new StageRect(-5000, -5000, 10000, 10000));
        var leader = NewWalker(speed: 10000);
        leader.AddForwardMove().TargetPosition = new Vector2(9000, 0);
        // ForwardMoveSystem is not registered here, so this value stays as it is set and serves
        // only as the heading that the formation reads.
        leader.GetTransform().MovePhysics = (GameUtil.AngleToVector(heading) * 1000).ToInt();
        // The hero starts 40 points to the left of its expected place. A step of about (40, 0)
        // therefore proves the place; it is also more than the 35 of a normal walk, so a hero may
        // hurry to catch up.
        var hero = NewWalker(speed: 10000, x: x - 40, y: y);
        leader.AddFormationMove().Members.Add(hero);
        leader.GetFormationMove()!.LeaderIndex = 1;
        Tick();
        Assert.InRange(hero.GetTransform().MovePhysics.X, 39, 41);
        Assert.InRange(hero.GetTransform().MovePhysics.Y, -1, 1);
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
        // The index in the list decides the place, and null keeps a place empty. The four nulls
        // put this hero in the fifth place.
        formation.Members.AddRange([null, null, null, null, hero]);
        formation.LeaderIndex = 1;
        for (var i = 0; i < 150; i++)
        {
            Tick();
            // No physics system applies the steps, so the loop does it after each tick. At 35
            // points a tick the leader covers 5250 in 150 ticks and is still on its way to 9000
            // when the distance is measured.
            foreach (var walker in (Entity[])[leader, hero])
                walker.GetTransform().SetPosition(walker.GetTransform().Position + walker.GetTransform().MovePhysics);
        }
        var way = hero.GetTransform().Position - leader.GetTransform().Position;
        Assert.InRange(way.X, -400, -300);
        Assert.InRange(way.Y, 0, 20);
    }

    /// <summary>
    /// Sets no speed ratio, which is enough for tests about where a dash leads and not how fast.
    /// The target may be a guid that nobody has, and the place may be INVALID_POSITION.
    /// </summary>
    private static void Dash(Entity actor, DASH_TYPE type, uint target, Point place)
    {
        var dash = actor.AddDashMove();
        dash.SetDashType(type);
        dash.SetTargetGuid(target);
        dash.SetTargetPosition(place);
    }

    /// <summary>
    /// Notes x after each tick, so index 0 is the place after the first tick and not the start.
    /// </summary>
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
        // The shot gets a data row of its own instead of one from a table. A test can change a
        // field such as is_camera_bounce without touching other shots.
        shot.AddProjectile().ProjectileTableData = new ProjectileTable.ProjectileData();
        var move = shot.AddProjectileMove();
        move.SetMoveType(type);
        move.SetSpeedRatio(speed);
        move.SetMoveVector(Vector2.UnitX);
        return shot;
    }

    /// <summary>
    /// Dash and throw tests pass a speed of 0, so that no step can come from walking. The team is B
    /// unless a test says otherwise, which makes actors of team A its enemies.
    /// </summary>
    private static Entity NewWalker(int speed, int x = 0, int y = 0, TEAM_TYPE team = TEAM_TYPE.B)
    {
        var walker = NewActor(team: team, x: x, y: y);
        walker.AddState();
        walker.AddStat().FindStat(STAT_TYPE.MOVE_SPEED).BaseValue = speed;
        return walker;
    }
}
