/*
 * Shoots from one archer straight through Contexts.Projectile and checks aim, timing, hits and
 * flight. A test first writes the projectile table with Row, since the shots are made with id 1
 * and take their behaviour from that row. It then makes shots with Shoot or a volley call, moves
 * the battle on with Tick, and reads the projectile list or the events it observed. Several tests
 * put the arrow onto a target by hand, so their hits do not depend on flight speed.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Shots and volleys: where they go and what they do to whom they hit.</summary>
public sealed class ProjectileTests : CrowdTest
{
    private readonly Entity archer;

    public ProjectileTests()
    {
        archer = CreatePlayer();
        // Without an offset a shot starts at the archer's own position, so the angles expected
        // below follow from the target point alone.
        archer.GetTransform().CenterOffset = Point.Zero;
    }

    [Theory]
    [InlineData(3, "30,15,45")]
    [InlineData(5, "30,15,45,0,60")]
    public void A_fan_opens_around_its_first_shot(int count, string angles)
    {
        // The spread alternates around the first shot in growing steps of 15: 30, then 30-15 and
        // 30+15, then 30-30 and 30+30.
        Row("multiple_count multiple_angle", $"{count} 15");
        // There is neither a target nor a valid position here, so the angle argument 30 gives the
        // direction.
        Contexts.Projectile.CreateProjectile(1, archer.Guid, GameUtil.EmptyGuid, GameUtil.INVALID_POSITION, 1, 7, 30, true);
        Assert.Equal(angles, string.Join(',', Contexts.Projectile.Projectiles.Select(arrow => arrow.GetTransform().Angle)));
    }

    [Theory]
    [InlineData(DIRECTION_TYPE.RIGHT, 100, 0, 0)]
    [InlineData(DIRECTION_TYPE.LEFT, 100, 0, 180)]
    [InlineData(DIRECTION_TYPE.LEFT, 100, 100, 135)]
    public void Shots_are_aimed_as_their_shooter_looks(DIRECTION_TYPE direction, int x, int y, float angle)
    {
        // With apply_direction a shooter who looks left mirrors the angle: the point (100, 100)
        // lies at 45 degrees, and 180 - 45 gives 135.
        Row("apply_direction", "YES");
        archer.GetTransform().Direction = direction;
        Assert.Equal(angle, Shoot(new Point(x, y)).GetTransform().Angle, 0.001f);
    }

    [Fact]
    public void Volleys_come_one_by_one()
    {
        Row();
        // A volley without delay leaves one shot at once, although it asks for five.
        Volley(0, EFFECT_ACTIVE_OPTION_TYPE.NONE);
        Assert.Single(Contexts.Projectile.Projectiles);
        Volley(1000, EFFECT_ACTIVE_OPTION_TYPE.NONE);
        // The second volley adds its five shots three ticks apart. The ticks add up to 1, 3, 6, 8,
        // 9, 12 and 22, so nothing is new at 8, and after the sixth shot in all the count stays.
        foreach (var (ticks, count) in new[] { (1, 2), (2, 3), (3, 4), (2, 4), (1, 5), (3, 6), (10, 6) })
        {
            Tick(ticks);
            Assert.Equal(count, Contexts.Projectile.Projectiles.Count);
        }
        Contexts.Projectile.CreateEvenProjectiles(
            1, archer.Guid, GameUtil.EmptyGuid, default, 1, 7, 4, 0, EFFECT_ACTIVE_OPTION_TYPE.NONE, true);
        // Four even shots share the circle in steps of 360 / 4 = 90, going down from 90. The six
        // earlier arrows are still in the list, hence the last four.
        Assert.Equal([90, 0, -90, -180], Contexts.Projectile.Projectiles.TakeLast(4).Select(arrow => arrow.GetTransform().Angle));

        void Volley(int delay, EFFECT_ACTIVE_OPTION_TYPE option) => Contexts.Projectile.CreateProjectiles(
            1, archer.Guid, GameUtil.EmptyGuid, new Point(500, 0), 1, 7, 5, delay, option);
    }

    [Fact]
    public void Who_no_longer_looks_for_enemies_shoots_ahead_only_at_a_given_one()
    {
        Row();
        var monster = CreateMonster(900, Boss);
        // The counts add up over the three volleys: one shot while the archer still has his battle
        // target component, none after its removal, and one more once a target guid is passed.
        Volley(GameUtil.EmptyGuid, 1);
        archer.RemoveBattleTarget();
        Volley(GameUtil.EmptyGuid, 1);
        Volley(monster.Guid, 2);

        void Volley(uint targetGuid, int count)
        {
            Contexts.Projectile.CreateOffsetProjectiles(
                1, archer.Guid, targetGuid, default, 1, 7, 1, 0, EFFECT_ACTIVE_OPTION_TYPE.NONE);
            Tick();
            Assert.Equal(count, Contexts.Projectile.Projectiles.Count);
        }
    }

    [Fact]
    public void An_arrow_pierces_some_and_is_over()
    {
        Row("action_count active_script", "2 [1]");
        var effects = new List<(uint, Point, uint)>();
        // The observer must be in place before the arrow flies, or the first hit would be missed.
        GameEventManager.Instance.AddObserver<EffectActiveEvent>(
            effect => effects.Add((effect.TargetGuid, effect.TargetPosition, effect.SkillGuid)));
        var monsters = new[] { 400, 600, 800 }.Select(x => CreateMonster(x, Boss).Guid).ToList();
        Tick(20);
        var arrow = Shoot(new Point(500, 0));
        foreach (var x in new[] { 400, 600, 800 })
        {
            // The arrow is set onto each monster in turn, and one tick lets it strike there.
            arrow.GetTransform().SetPosition(x, 0);
            Tick();
        }
        // Two hits use up action_count 2, so the third monster is missing. A hit names its target
        // by guid and leaves the position invalid. The filter keeps the effects with skill guid 7,
        // which Shoot passes.
        Assert.Equal(
            [(monsters[0], GameUtil.INVALID_POSITION, 7), (monsters[1], GameUtil.INVALID_POSITION, 7)],
            effects.Where(effect => effect.Item3 == 7));
        // A hit takes 100 of 250, and the third monster keeps all of it.
        Assert.Equal([150, 150, 250], monsters.Select(monster => (int)GM.FindEntity(monster)!.GetHp()!.Hp));
        Tick();
        Assert.Empty(Contexts.Projectile.Projectiles);
    }

    [Fact]
    public void What_is_meant_for_one_spares_the_others_while_that_one_lives()
    {
        // Nine actions are more than the test can use up, so a spared monster is spared because of
        // is_target and not because the arrow is spent.
        Row("action_count active_script is_target", "9 [1] YES");
        var (meant, other) = (CreateMonster(900, Boss), CreateMonster(400, Boss));
        Tick(20);
        var arrow = Shoot(meant.GetTransform().Position, meant.Guid);
        Visit(400, 250);
        // Once the meant one is dead the arrow may strike others: it moves away to 0 without harm,
        // and on its return to 400 it takes 100 from the other, 250 to 150.
        meant.GetInfo().SetAlive(false);
        Visit(0, 250);
        Visit(400, 150);

        void Visit(int x, int hp)
        {
            arrow.GetTransform().SetPosition(x, 0);
            Tick();
            Assert.Equal(hp, other.GetHp()!.Hp);
        }
    }

    [Fact]
    public void A_bomb_works_where_it_lands()
    {
        // No monster is made here and the radius is 0, so the effect has to come from the landing
        // itself.
        Row("action_count active_script move_type height", "1 [1] PARABOLA 300", radius: 0);
        var places = new List<Point>();
        GameEventManager.Instance.AddObserver<EffectActiveEvent>(effect => places.Add(effect.TargetPosition));
        var bomb = Shoot(new Point(300, 20));
        Tick(5);
        Assert.Empty(places);
        // Puts the bomb on its end instead of waiting out the flight; the effect then carries the
        // landing point rather than a target.
        bomb.GetTransform().SetPosition(300, 20);
        Tick(3);
        Assert.Equal([new Point(300, 20)], places);
        Assert.Empty(Contexts.Projectile.Projectiles);
    }

    [Theory]
    [InlineData(100, PROJECTILE_MOVE_TYPE.PARABOLA)]
    [InlineData(400, PROJECTILE_MOVE_TYPE.LINEAR)]        // higher than it can rise
    public void A_throw_rises_and_falls_onto_its_end(int y, PROJECTILE_MOVE_TYPE type)
    {
        Row("move_type height move_speed_ratio", "PARABOLA 300 200000");
        // The pattern matches whatever Shoot returns. It is there to name the ball and to run one
        // tick before its move component is read; the null branch is not reached.
        var move = Shoot(new Point(500, y)) is var ball && Begun() ? ball.GetProjectileMove()! : null!;
        Assert.Equal(type, move.MoveType);
        if (type == PROJECTILE_MOVE_TYPE.LINEAR)
            return;
        // Covering 500 at a steady horizontal speed takes this many ticks. Rise minus fall over
        // that time, Vy * t - g * t * t / 2, must come out at the target height of 100.
        var ticks = 500 / move.MoveVector.X;
        Assert.Equal(100, move.MoveVector.Y * ticks - move.Gravity * ticks * ticks / 2, 0.1f);

        static bool Begun()
        {
            Tick();
            return true;
        }
    }

    [Fact]
    public void Scripts_change_the_flight_and_do_things_on_the_way()
    {
        // SPEED leads the ratio from 10000 to 20000, ADD_ANGLE turns the flight by 90 degrees, and
        // the passive script fires effects on the way.
        Row("move_speed_ratio passive_script projectile_script", "10000 [1][1,10000] [SPEED,0,10000,20000],[ADD_ANGLE,0,0,90]");
        var ticks = new List<int>();
        GameEventManager.Instance.AddObserver<EffectActiveEvent>(() => ticks.Add(GM.GetWorld()!.GetCurrentTick()));
        var arrow = Shoot(new Point(500, 0));
        Tick(16);
        // Sixteen ticks in, the speed is halfway between 10000 and 20000; after 32 it has arrived
        // and stays at the upper value.
        Assert.Equal(15000, arrow.GetProjectileMove()!.SpeedRatio);
        Tick(16);
        Assert.Equal(20000, arrow.GetProjectileMove()!.SpeedRatio);
        // The shot was aimed along X, so a turn of 90 degrees leaves it flying along Y.
        Assert.True(Vector2.Distance(Vector2.UnitY, arrow.GetProjectileMove()!.MoveVector) < 0.001f);
        Assert.Equal([0, 30], ticks);
    }

    [Fact]
    public void Longer_arms_make_larger_shots()
    {
        Table<AbilityTable>("idx target_type active_ratio_param table_targets param", "5 AREA_EFFECT [10000,0] 1 [ADD_RANGE_RATIO,5000,0]");
        Row("prefab_scale", "YES", radius: 40);
        // The ability has to be on the archer before he shoots. It adds 5000 of 10000, one half,
        // to the radius: 40 * 1.5 = 60 field units, which is a scale of 0.6.
        archer.GetAbility()!.AddAbility(5, 1, ABILITY_CAST_TYPE.SKILL, 0);
        Assert.Equal(0.6f, Shoot(new Point(1, 0)).GetTransform().Scale.X, 0.0001f);
    }

    /// <summary>
    /// Writes a table with the single row 1. Columns and cells are both split at spaces, so they
    /// must match in number and order, and a cell cannot hold a space.
    /// </summary>
    private static void Row(string columns = "target", string cells = "ALLY", int radius = 20) => Table<ProjectileTable>(
        $"idx prefab_name collider_radius {columns}", $"1 star {radius} {cells}");

    /// <summary>
    /// Shoots with skill guid 7 and angle 0; the tests here rely on a projectile being returned.
    /// </summary>
    private Entity Shoot(Point at, uint targetGuid = GameUtil.EmptyGuid) =>
        Contexts.Projectile.CreateProjectile(1, archer.Guid, targetGuid, at, 1, 7, 0, true)!;
}
