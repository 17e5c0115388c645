/*
 * Places areas, drops and turrets in a small world and checks where they lie, when they act and
 * whom they reach. xUnit makes a new object for each test, so each starts with its own mage, who
 * owns whatever is placed. Row describes the one area in the table and has to come before Place,
 * which creates it. Ticks then pass, and the tests read health, positions, events or the lists of
 * what is left.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Areas: where they lie, when they are open and whom they strike.</summary>
public sealed class AreaEffectTests : CrowdTest
{
    private readonly Entity mage;

    /// <summary>
    /// Stands far from the origin, where most tests put their monsters, so that the mage's own
    /// attacks do not disturb the counts.
    /// </summary>
    public AreaEffectTests() => mage = CreatePlayer(x: 5000);

    [Fact]
    public void An_area_strikes_a_standing_monster_each_time_that_it_opens()
    {
        Row("update_delay_ratio update_count", "5000 3");
        var monster = CreateMonster(0, Boss);
        Tick(20);
        var area = Place();
        // The opening time is left out of the count: the tick in which the area becomes idle is
        // the first, so the loop below starts with 2. The strikes then come every 16 ticks.
        while (area.GetState().CurrentState != (int)AREA_EFFECT_STATE_TYPE.IDLE)
            Tick();
        var strikes = new List<int>();
        for (var update = 2; update <= 100; update++)
        {
            var hp = monster.GetHp()!.Hp;
            Tick();
            if (monster.GetHp()!.Hp < hp)
                strikes.Add(update);
            // Filled up after each tick, so that each blow shows as a loss and the boss lives
            // through all of them.
            monster.GetHp()!.SetHp(1000);
        }
        Assert.Equal([16, 32, 48], strikes);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(400, false)]
    public void Who_leaves_an_announced_place_within_the_second_is_not_hurt(int steps, bool isHurt)
    {
        Row("action_type appear_delay_ratio update_count", "CLAMP 10000 1");
        var monster = CreateMonster(0, Boss);
        Tick(20);
        var hp = monster.GetHp()!;
        Place();
        // After 28 ticks the area is still only announced. Whoever moves 400 now is outside the
        // circle of 60 before it opens.
        Tick(28);
        Assert.Equal(hp.MaxHp, hp.Hp);
        monster.GetTransform().SetPosition(monster.GetTransform().Position + new Point(steps, 0));
        Tick(30);
        Assert.Equal(isHurt, hp.Hp < hp.MaxHp);
    }

    /// <summary>
    /// EVEN divides the circle, so four areas lie 90 degrees apart at distance 200. OFFSET puts
    /// them 150 ahead and 60 apart around the middle: 60, 0, -60 for three, 30 and -30 for two.
    /// NONE ignores both numbers.
    /// </summary>
    [Theory]
    [InlineData("EVEN", 4, 200, 0, "0,200 -200,0 0,-200 200,0")]
    [InlineData("OFFSET", 3, 150, 60, "-150,60 -150,0 -150,-60")]
    [InlineData("OFFSET", 2, 150, 60, "-150,30 -150,-30")]
    [InlineData("NONE", 2, 150, 60, "0,0 0,0")]
    public void Several_areas_lie_in_order(string type, int count, int param, int height, string places)
    {
        Row("move_param height_param", $"{param} {height}");
        Table<EffectTable>("idx active_type", $"1 {type}");
        // Facing left turns "ahead" into negative x, which a mage facing right would not show.
        mage.GetTransform().Direction = DIRECTION_TYPE.LEFT;
        Contexts.AreaEffect.CreateAreaEffects(
            1, mage.Guid, GameUtil.EmptyGuid, default, TableManager.Instance.EffectTableData.FindData(1)!, 1, 7, count);
        var center = mage.GetTransform().CenterPosition;
        Assert.Equal(places, string.Join(' ', Contexts.AreaEffect.AreaEffects.Select(area => area.GetTransform().Position - center)
            .Select(place => $"{place.X},{place.Y}")));
    }

    /// <summary>Heroes in a crowd are drawn beside their places: what strikes one of them goes with him.</summary>
    [Fact]
    public void An_area_is_drawn_where_one_sees_whoever_stands_there()
    {
        Row("update_count", "1");
        var (place, seen) = (mage.GetTransform(), new Vector2(60, -20));
        place.ViewOffset = seen;
        // The mage is at 5000 and the area at the origin, so nobody there lends it an offset. Once
        // the mage stands on the spot, the area takes over the mage's.
        Assert.Equal(Vector2.Zero, Place().GetTransform().ViewOffset);
        place.SetPosition(0, 0);
        Assert.Equal(seen, Place().GetTransform().ViewOffset);
    }

    [Fact]
    public void A_trap_waits_for_an_enemy()
    {
        Row("action_type active_script", "DETECT [1]");
        Place();
        var ally = CreatePlayer(isClient: false);
        // Friends do not set it off: the trap is still there and the ally unhurt after 30 ticks.
        Tick(30);
        Assert.Single(Contexts.AreaEffect.AreaEffects);
        Assert.Equal(1000, ally.GetHp()!.Hp);
        CreateMonster(10, Boss);
        Tick(10);
        Assert.Empty(Contexts.AreaEffect.AreaEffects);
    }

    [Fact]
    public void Lightning_jumps_and_strikes_all_again_with_each_jump()
    {
        Row("action_type active_script update_delay_ratio update_count height_param", "CHAIN [1] 1000 3 300");
        // Neighbours are 250 apart, less than the 300 in height_param, and the next but one is too
        // far.
        var monsters = new[] { 0, 250, 500, 750, 1000 }.Select(x => CreateMonster(x, Boss)).ToList();
        foreach (var monster in monsters)
            monster.GetHp()!.SetMaxHp(1000);
        Tick(20);
        Contexts.AreaEffect.CreateAreaEffect(1, mage.Guid, monsters[1].Guid, default, default, default, 1, 7);
        Tick(30);
        // Starts at the second monster and goes on to the third and fourth, striking again all
        // those already reached. At 100 a blow that makes three, two and one; the first and last
        // are not touched.
        Assert.Equal([0, 300, 200, 100, 0], monsters.Select(monster => 1000 - (int)monster.GetHp()!.Hp));
        Assert.Empty(Contexts.AreaEffect.AreaEffects);
    }

    /// <summary>
    /// A loop with a count of 1 acts twice, once at the start and once more; with 0 it acts once,
    /// like the other kinds.
    /// </summary>
    [Theory]
    [InlineData("CLAMP", 0, 10000, 1)]
    [InlineData("LOOP", 1, 0, 2)]
    [InlineData("LOOP", 0, 0, 1)]
    [InlineData("FIRE", 0, 0, 1)]
    public void Kinds_of_areas_work_so_many_times(string type, int count, int duration, int times)
    {
        Row("action_type active_script update_delay_ratio update_count duration_ratio update_animation", $"{type} [1] 1000 {count} {duration} idle");
        var active = 0;
        GameEventManager.Instance.AddObserver<ActiveAreaEffectEvent>(() => active++);
        Place();
        Tick(60);
        Assert.Equal(times, active);
    }

    [Fact]
    public void Help_for_the_fallen_lets_them_up_at_the_next_chance()
    {
        Table<AreaEffectTable>("idx prefab_name action_type update_animation target", "1 star FIRE idle RESURRECTION");
        var waiting = mage.AddResurrection();
        Place();
        Tick(10);
        // The wait is cut down to a single tick; the area itself does not revive anyone.
        Assert.Equal(1, waiting.RemainTick);
    }

    [Fact]
    public void Drops_hop_lie_and_are_taken()
    {
        Table<VisualEffectItemTable>("idx play_type file_name scale_ratio coordinate_type", "1000012 CLAMP star 10000 LOCAL");
        var taken = new List<DROP_ITEM_TYPE>();
        GameEventManager.Instance.AddObserver<AcquireDropItemEvent>(drop => taken.Add(drop.DropItemType));
        var hopping = Contexts.DropItem.CreateDropItem(DROP_ITEM_TYPE.GOLD, new Point(0, 0), 0)!;
        // The drop rests for 10 ticks, is near the top of its hop 7 ticks later and lies at 500
        // after 25.
        hopping.GetDropItem()!.SetEffectParams(new Point(500, 0), 10);
        Tick(10);
        Assert.Equal(new Point(0, 0), hopping.GetTransform().Position);
        Tick(7);
        Assert.InRange(hopping.GetTransform().Position.Y, 450, 500);
        Tick(8);
        Assert.Equal(new Point(500, 0), hopping.GetTransform().Position);
        hopping.GetState().ChangeState((int)DROP_ITEM_STATE_TYPE.ACQUIRE, true);
        Contexts.DropItem.CreateDropItem(DROP_ITEM_TYPE.EXP, new Point(0, 0), 0);
        // Only the gold was told to be taken. The other drop lies for more than 60 ticks and goes
        // by itself within 605.
        Tick(60);
        Assert.Equal([DROP_ITEM_TYPE.GOLD], taken);
        Tick(545);
        Assert.Equal([DROP_ITEM_TYPE.GOLD, DROP_ITEM_TYPE.EXP], taken);
        Assert.Empty(Contexts.VisualEffect.Effects);
    }

    [Fact]
    public void A_turret_fires_at_who_comes_near_and_takes_the_next_when_that_one_is_gone()
    {
        var turret = Contexts.Minion.CreateMinion(Turret, 0, 1, mage.Guid)!;
        turret.GetTransform().Initialize(new Point(0, 0));
        Tick(20);
        var near = CreateMonster(300, Boss);
        Tick(3);
        var far = CreateMonster(-400, Boss);
        Tick(3);
        // The first target is kept, although another enemy has come into reach.
        Assert.Equal(near.Guid, turret.GetAttack()!.TargetGuid);
        Contexts.Monster.DestroyMonster(near);
        Tick(60);
        // The next target stands to the left, at 180 degrees, and the turret has turned that way.
        Assert.Equal((far.Guid, 180), (turret.GetAttack()!.TargetGuid, turret.GetAttack()!.AttackAngle));
        Assert.Equal(TurretTargetComponent.DIRECTION_TYPE.LEFT, turret.GetTurretTarget()!.Direction);
        turret.GetState().ChangeState(ACTOR_STATE_TYPE.DEATH, true);
        Tick(20);
        Assert.Empty(Contexts.Minion.Minions);
        Assert.Empty(Contexts.VisualEffect.Effects);
    }

    [Fact]
    public void A_turret_shoots_straight_at_who_comes_near()
    {
        Table<SkillTable>("idx target active_target_range active_type active_cooltime_ratio active_effect_idx", "2 ENEMY 500 ATTACK 10000 [2]");
        Table<EffectTable>("idx effect_type effect_param loop_count", "2 SPAWN [PROJECTILE,1] 1");
        Table<ProjectileTable>("idx prefab_name is_fire_bone", "1 star YES");
        var turret = Contexts.Minion.CreateMinion(Turret, 0, 1, mage.Guid)!;
        turret.GetTransform().Initialize(new Point(0, 0));
        Tick(20);
        CreateMonster(-300, Boss);
        Tick(10);
        var shot = Assert.Single(Contexts.Projectile.Projectiles);
        Assert.Equal((turret.Guid, 180), (shot.GetInfo().ParentGuid, shot.GetTransform().Angle));
    }

    [Fact]
    public void A_turret_moves_with_each_shot_and_fires_again_as_soon_as_it_has_rested()
    {
        // The empty effect list keeps the boss unhurt, so there is a target throughout. A cooldown
        // of 6000 is 18 ticks.
        Table<SkillTable>("idx target active_target_range active_type active_cooltime_ratio active_effect_idx", "2 ENEMY 500 ATTACK 6000 []");
        var turret = Contexts.Minion.CreateMinion(Turret, 0, 1, mage.Guid)!;
        turret.GetTransform().Initialize(new Point(0, 0));
        CreateMonster(300, Boss);
        var shots = new List<int>();
        GameEventManager.Instance.AddObserver<SkillActiveEvent>(_ => shots.Add(GM.GetWorld()!.GetCurrentTick()));
        Tick(100);
        Assert.Equal("attack0", turret.GetSpine()!.Skeleton!.GetAnimationName());
        // Compares each shot with the next and keeps the different gaps. With fewer than two shots
        // there would be no gap, and the test would fail.
        Assert.Equal([18], shots.Zip(shots.Skip(1), static (one, next) => next - one).Distinct());
    }

    [Theory]
    [InlineData(Turret)]
    [InlineData(Monster)]
    public void Whoever_is_called_stands_on_the_ground(int actor)
    {
        Table<EffectTable>("idx effect_type effect_param loop_count", $"2 SPAWN [ACTOR,{actor}] 20");
        // A strip only 120 high with the mage in the middle. Twenty calls give a misplaced one
        // many chances to show.
        GameUtil.SetStageRect(new StageRect(4000, -60, 2000, 120));
        GameEventManager.Instance.GetGameEvent<EffectActiveEvent>().SetEffectNode(new SkillNode(new BracketNode { Texts = ["2"] }))
            .SetEntityGuid(mage.Guid).SetTargetGuid(mage.Guid).SetTargetPosition(GameUtil.INVALID_POSITION).Notify();
        var called = Contexts.Minion.Minions.Concat(Contexts.Monster.Monsters).ToArray();
        // Needed because the check of all of them would pass on an empty list.
        Assert.NotEmpty(called);
        Assert.All(called, one => Assert.True(GameUtil.IsPositionInStage(one.GetTransform().Position.ToVector2())));
    }

    /// <summary>
    /// Columns and cells are matched by their order, so both need the same number of words. A test
    /// with another target or shape writes the whole table itself.
    /// </summary>
    private static void Row(string columns, string cells) => Table<AreaEffectTable>(
        $"idx prefab_name collider_type collider_x update_script target {columns}", $"1 star CIRCLE 60 [1] ENEMY {cells}");

    private Entity Place() => Contexts.AreaEffect.CreateAreaEffect(1, mage.Guid, GameUtil.EmptyGuid, default, default, default, 1, 7)!;
}
