/*
 * Plays battles tick by tick and checks what the actors do without orders: fight, chase, stand,
 * die and rise again. The world, the sample tables and helpers such as CreatePlayer, CreateMonster
 * and Tick come from CrowdTest. A test that needs other data writes its table rows first, then
 * creates the actors, lets ticks pass and reads components or collected events. Many tick counts
 * and distances lie right at a limit, so changing the pace of the simulation or a body's size can
 * break them.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Who comes into a battle, how they fight by themselves, and how they leave.</summary>
public sealed class ActorTests : CrowdTest
{
    [Fact]
    public void A_crowd_fights_and_leaves_nothing_behind()
    {
        var account = new PlayerStatData();
        var player = CreatePlayer(account);
        for (var i = 1; i <= 3; i++)
            Contexts.Hero.CreateHero(Knight, player.Guid, i, new Point(0, i * 20), account, HERO_SPAWN_TYPE.NORMAL);
        var huds = new List<uint>();
        // Listens before the first tick, so that no removal is missed.
        GameEventManager.Instance.AddObserver<UiRemoveHudEvent>(hud => huds.Add(hud.Guid));
        // One boss and three common monsters, 10 apart from -40 to -10. Only their guids are kept,
        // because the entities themselves will be gone by the end.
        var monsters = Enumerable.Range(0, 4).Select(i => CreateMonster(200, i == 0 ? Boss : Monster, i * 10 - 40).Guid).ToList();
        Contexts.Minion.CreateMinion(Minion, 0, 1, player.Guid);
        CreateMonster(800, Prop);
        Tick(15);
        // After 15 ticks nobody has been hurt yet, so the losses found later come from the 600
        // ticks that follow.
        Assert.All(monsters, monster => Assert.Equal(250, GM.FindEntity(monster)!.GetHp()!.Hp));
        Tick(600);
        // Each monster must have lost its display; others, such as the minion, may be in the list
        // too.
        Assert.Superset(monsters.ToHashSet(), huds.ToHashSet());
        Assert.Single(Contexts.Monster.Monsters);          // the prop
        Assert.Empty(Contexts.Minion.Minions);             // its time was over
    }

    [Fact]
    public void Who_never_walks_stands_when_a_dash_is_over()
    {
        var chest = CreateMonster(0);
        // Taking the chase component away makes an ordinary monster one that never walks. The end
        // of the dash must then manage without it.
        chest.RemoveTargetMove();
        chest.AddDashMove();
        chest.GetTransform().MovePhysics = new Point(30, 0);
        chest.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
        Tick(30);
        // The push of 30 may carry it up to 30 and no further, and both ends are allowed.
        Assert.InRange(chest.GetTransform().Position.X, 0, 30);
    }

    [Fact]
    public void Fed_the_same_numbers_battles_are_the_same_and_none_leaves_anything_behind()
    {
        // Attacks throw fire, which burns and shoots sparks; blows are seen.
        Table<EffectTable>(
            "idx effect_type effect_param active_type active_option_type loop_count loop_delay_ratio visual_effect_idx buff_type duration_ratio",
            "1 SPAWN [AREA_EFFECT,1] SEARCH RANDOM 2 1000 0", "2 DAMAGE [STAT,ATK,1000] NONE NONE 1 0 100000100",
            "3 SPAWN [PROJECTILE,1] EVEN RANDOM 3 2000 0", "4 BUFF [BUFF,50] NONE NONE 1 0 2100 ATK_UP 30000");
        Table<AreaEffectTable>(
            "idx prefab_name collider_type collider_x update_count update_delay_ratio target update_script active_script",
            "1 star CIRCLE 90 3 1000 ENEMY [2] [3]");
        Table<ProjectileTable>(
            "idx prefab_name collider_radius action_count duration_ratio multiple_count multiple_angle random_offset active_script"
            + " target_visual_effect create_visual_effect",
            "1 star 30 2 9000 3 20 50 [2][4] 2100 2100");
        var first = Fight();
        // Fight has destroyed its world by now, so anything still in use in the pools was left
        // behind. A new world has to be opened before the second fight.
        Assert.Equal(0, PooledInUse);
        PlayWorld();
        Assert.Equal(first, Fight());
        // Guards against an empty success: two fights in which nothing moves would be equal as
        // well. Of 400 lines more than 50 must differ.
        Assert.True(first.Distinct().Count() > 50);

        List<string> Fight()
        {
            // Fresh dice for each run, or the second fight would go on with the numbers that the
            // first one left over.
            Dice.Rules = new Dice(3);
            var player = CreatePlayer();
            // Guids are part of the log, so their numbering has to begin at 0 again in each world
            // for the two logs to match.
            Assert.Equal(0u, player.Guid);
            Contexts.Pet.CreatePet(1, 1, player.Guid);
            Contexts.Minion.CreateMinion(Turret, 0, 1, player.Guid);
            // Health of 2000 to 2009 keeps the ten monsters in the fight for long and tells them
            // apart in the log.
            for (var i = 0; i < 10; i++)
                CreateMonster(100 + i * 20, i == 0 ? Boss : Monster, i * 7 - 40).GetHp()!.SetMaxHp(2000 + i);
            var log = new List<string>();
            for (var tick = 0; tick < 400; tick++)
            {
                Tick();
                // Guid, health and animation time of each monster in list order, so a change of
                // order or of a single beat shows up, not just different damage.
                log.Add(string.Join(' ', Contexts.Monster.Monsters.Select(monster => $"{monster.Guid}:{monster.GetHp()!.Hp}:{FindBeat(monster)}")));
            }
            // Together with the three checks below, this makes sure that drops, shots, areas and
            // effects all exist when the world is destroyed. Otherwise the pool count would prove
            // little.
            Contexts.DropItem.CreateDropItem(DROP_ITEM_TYPE.GOLD, default, 0);
            Assert.NotEmpty(Contexts.Projectile.Projectiles);
            Assert.NotEmpty(Contexts.AreaEffect.AreaEffects);
            Assert.NotEmpty(Contexts.VisualEffect.Effects);
            DestroyWorld();
            return log;
        }
    }

    [Fact]
    public void A_crowd_does_not_breathe_as_one()
    {
        var crowd = Enumerable.Range(0, 10).Select(static i => CreateMonster(i * 20)).ToList();
        crowd.ForEach(static monster => monster.ChangeState(ACTOR_STATE_TYPE.IDLE, true));
        Tick();
        Assert.All(crowd, static monster => Assert.Equal("idle", monster.GetSpine()!.Skeleton!.GetAnimationName()));
        // All ten were made idle in the same tick, so different times can only come from different
        // starting points. A few may coincide by chance, hence more than 5 and not 10.
        Assert.True(crowd.Select(FindBeat).Distinct().Count() > 5);
    }

    [Fact]
    public void A_figure_that_was_a_spirit_is_none_when_it_comes_again()
    {
        // Both rows use the same prefab, so one figure can serve both actors. The second row ends
        // early and so names no shader.
        Table<ActorTable>("idx actor_type prefab status_idx scale_ratio shader_name", "7 MONSTER beast 2 10000 spirit", "2 MONSTER beast 2 10000");
        var spirit = CreateMonster(0, 7);
        var figure = spirit.GetRender()!.Renderer!;
        Assert.Equal("spirit", figure.Material?.Name);
        Contexts.Monster.DestroyMonster(spirit);
        // Shows that the very same figure came back from the pool; with a new one the missing
        // material would say nothing.
        Assert.Same(figure, CreateMonster(0).GetRender()!.Renderer);
        Assert.Null(figure.Material);
    }

    [Fact]
    public void The_players_character_looks_like_its_orb_and_wears_its_costume()
    {
        var account = new PlayerStatData();
        account.SetOrbEquipmentDatas([new() { slot_type = (int)ORB_EQUIP_SLOT_TYPE.WEAPON, attr_idx = 9 }]);
        var info = CreatePlayer(account).GetInfo();
        // The character remains 10000 in the tables, and only its appearance is taken from actor
        // 3, to which the orb leads.
        Assert.Equal((10000, 3, true, "beast"), (info.TableId, info.AppearanceTableId, info.IsMain, info.GetEntity().Name));
        account.SetHeroEquipDatas([new() { hero_idx = 10000, costume_idx = 50 }]);
        // The orb is still worn, so this also shows that a costume goes before it.
        Assert.Equal("star", CreatePlayer(account).Name);
        Assert.Equal(info.GetEntity(), Contexts.Player.FindNetworkPlayerEntity(5));
        Contexts.Player.DestroyPlayer(info.GetEntity());
        Assert.False(Contexts.Player.ContainsNetworkPlayer(5));
        Table<OrbEquipmentTable>("idx actor_idx", "9 333");       // nobody
        Assert.False(CreatePlayer(account).GetInfo().IsMain);
    }

    /// <summary>
    /// Only the normal kind regenerates, and the arena gives 500 times the health. Belonging to
    /// team B turns the player to the left and makes A the enemy.
    /// </summary>
    [Theory]
    [InlineData(HERO_SPAWN_TYPE.NORMAL, 1000, true)]
    [InlineData(HERO_SPAWN_TYPE.ARENA, 500000, false)]
    [InlineData(HERO_SPAWN_TYPE.GHOST, 1000, false)]
    public void Battles_with_others_take_longer(HERO_SPAWN_TYPE spawnType, int hp, bool regenerates)
    {
        var player = CreatePlayer(team: TEAM_TYPE.B, spawnType: spawnType);
        Assert.Equal((hp, regenerates), ((int)player.GetHp()!.Hp, player.GetStatRegenerate() != null));
        Assert.Equal((DIRECTION_TYPE.LEFT, TEAM_TYPE.A), (player.GetTransform().Direction, player.GetTeam().EnemyTeam));
    }

    [Fact]
    public void Who_is_too_far_away_is_chased()
    {
        var player = CreatePlayer();
        // The reach counts from body to body: 40 + 49 + 300 = 389, so 386 is just near enough. The
        // second player at -20 is 406 away and has to walk.
        var monster = CreateMonster(386);           // the bodies are 40 and 49 wide, the reach 300
        Tick(22);
        // Either sign will do, because the attack may already be under way at this tick.
        Assert.True(player.GetBattleTarget()!.HasEnemyTarget || player.GetSkillActive() != null);
        var far = CreatePlayer(x: -20);
        Tick(3);
        Assert.Equal([monster.Guid], far.GetTargetMove()!.TargetGuidList);
        Assert.Equal((int)ACTOR_STATE_TYPE.MOVE, far.GetState().CurrentState);
    }

    [Fact]
    public void Who_is_held_up_on_its_way_stands_until_it_is_free()
    {
        System<TargetMoveSystem>();
        var walls = Contexts.GetSystems().GetSystem<Box2dCollisionSystem>()!;
        // So far away that the monster is still running when the test ends.
        CreatePlayer(x: 9000);
        var monster = CreateMonster(x: 0);
        var figure = monster.GetSpine()!.Skeleton!;
        Tick(90);
        Assert.Equal("run", figure.GetAnimationName());
        // The left edge is at -500, so the right edge lies 100 beyond the monster. It runs on for
        // a little, meets the edge and has to stand.
        walls.AddWorldCollision(new Rect(-500, -500, monster.GetTransform().Position.X + 600, 1000));
        Tick(90);
        Assert.Equal("idle", figure.GetAnimationName());
        // The body in the collision world has a position of its own. If only the transform were
        // moved, the body would stay behind the wall.
        monster.GetTransform().SetPosition(3000, 0);
        monster.GetBox2D()!.InitPosition(monster.GetTransform().Position);
        Tick(30);
        Assert.Equal("run", figure.GetAnimationName());
    }

    [Fact]
    public void Heroes_chase_by_themselves_again_when_their_leader_is_let_go()
    {
        var monster = CreateMonster(3000);
        Tick(22);
        var account = new PlayerStatData();
        var leader = CreatePlayer(account);
        var steering = leader.AddControlMove();
        // Any direction other than zero counts as steering, and the hero then waits beside its
        // leader. The zero vector below lets go.
        steering.MoveVector = Vector2.UnitX;
        var hero = Contexts.Hero.CreateHero(Knight, leader.Guid, 1, default, account, HERO_SPAWN_TYPE.NORMAL)!;
        Tick(8);
        Assert.Equal((int)ACTOR_STATE_TYPE.IDLE, hero.GetState().CurrentState);
        steering.MoveVector = default;
        Tick(8);
        Assert.Equal([monster.Guid], hero.GetTargetMove()?.TargetGuidList);
    }

    /// <summary>
    /// The skill of the dying must go off both with an animation to play and without one, when the
    /// actor is already dead.
    /// </summary>
    [Theory]
    [InlineData("NO")]
    [InlineData("YES")]
    public void Some_go_with_a_bang(string hasAnimation)
    {
        Table<ActorTable>(
            "idx actor_type prefab status_idx collider_radius scale_ratio is_battle_target attack_skills skill_triggers",
            "10000 PLAYER knight 1 40 10000 YES [3] ", "2 MONSTER beast 2 45 10000 YES [3] [DEATH,3]");
        Table<SkillTable>("idx target apply_animation active_target_max active_target_range active_effect_idx", $"3 ENEMY {hasAnimation} 3 200 [1]");
        var player = CreatePlayer();
        var monster = CreateMonster(100);
        Tick();
        monster.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
        Tick();
        // The blow has no attacker, so the death is all that can set off skill 3. Its effect takes
        // 10 of the player's 1000.
        GameEventManager.Instance.GetGameEvent<ActorDamageEvent>()
            .SetDamagedTarget(monster.Guid).SetAttackedTarget(GameUtil.EmptyGuid).SetAttackedMaster(GameUtil.EmptyGuid)
            .SetDamageValue(999).SetDamageType(DAMAGE_TYPE.NORMAL).Notify();
        Tick(3);
        Assert.Equal((false, 990), (monster.GetInfo().IsAlive, (int)player.GetHp()!.Hp));
    }

    [Fact]
    public void Attacks_follow_each_other_in_a_chain()
    {
        Table<SkillTable>(
            "idx target apply_animation animation active_target_max active_target_range active_type active_effect_idx next_skill",
            "1 ENEMY YES attack 1 300 ATTACK [1] 2", "2 ENEMY YES attack 1 300 ATTACK [1] 0");
        var player = CreatePlayer();
        // The boss must outlive the first attack, or there would be nobody left for the second in
        // the chain.
        CreateMonster(200, Boss).GetHp()!.SetMaxHp(1000000);
        Assert.Equal(1, player.GetAttack()!.AttackSkill!.idx);
        Tick(60);
        Assert.Equal(2, player.GetAttack()!.AttackSkill!.idx);
    }

    [Fact]
    public void A_skill_in_the_midst_of_a_fast_attack_has_its_own_pace()
    {
        Table<SkillTable>(
            "idx target apply_animation apply_attack_speed animation duration active_type active_effect_idx",
            "1 SELF YES YES attack 0 ATTACK [1]", "9 SELF YES NO idle0 20000 MANUAL [1]");
        var player = CreatePlayer();
        player.FindStat(STAT_TYPE.ATK_SPEED)!.BaseValue = 20000;
        // No tick passes between the two, so skill 9 starts in the middle of the attack. An attack
        // speed of 20000 doubles the pace of skill 1; skill 9 ignores it, and its duration of
        // 20000 halves the pace.
        foreach (var (skill, pace) in new[] { (1, 2f), (9, 0.5f) })
        {
            GameEventManager.Instance.GetGameEvent<SkillActiveEvent>()
                .SetSkillId(skill).SetEntityGuid(player.Guid).SetTargetGuid(GameUtil.EmptyGuid).SetLevel(1).SetManual(true).Notify();
            Assert.Equal(pace, player.GetSpine()!.Skeleton!.AnimationSpeed);
        }
        player.RemoveSkillActive();
        Assert.Equal(1, player.GetSpine()!.Skeleton!.AnimationSpeed);
    }

    [Fact]
    public void The_dead_stay_dead_until_they_are_revived()
    {
        System<StageResurrectionSystem>();
        var player = CreatePlayer();
        var monster = CreateMonster(200);
        Tick(20);
        foreach (var actor in new[] { player, monster })
        {
            actor.GetState().ChangeState((int)ACTOR_STATE_TYPE.STUN, true);
            actor.AddLifeTime().DurationTick = 1;
        }
        Tick(3);
        // Even a forced change must not wake the dead; 40 ticks later the player still lies there,
        // while the monster has been removed.
        player.ChangeState(ACTOR_STATE_TYPE.IDLE, true);
        Tick(40);
        Assert.Null(GM.FindEntity(monster.Guid));
        Assert.Equal((int)ACTOR_STATE_TYPE.DEATH, player.GetState().CurrentState);
        Assert.NotNull(player.GetResurrection());
        // The lifetime of one tick has run out and must go before the player can stay alive.
        player.RemoveLifeTime();
        Tick();
        player.GetState().ChangeState(ACTOR_STATE_TYPE.RESURRECTION, true);
        // Pins the moment exactly: 15 ticks are not enough, and the 16th brings the player back.
        Tick(15);
        Assert.False(player.GetInfo().IsAlive);
        Tick();
        Assert.True(player.GetInfo().IsAlive);
        Assert.Equal((int)ACTOR_STATE_TYPE.IDLE, player.GetState().CurrentState);
    }

    [Fact]
    public void Whoever_is_being_helped_up_when_a_battle_ends_fights_no_more()
    {
        var player = CreatePlayer();
        player.ChangeState(ACTOR_STATE_TYPE.DEATH, true);
        Tick(5);
        player.GetState().ChangeState(ACTOR_STATE_TYPE.RESURRECTION, true);
        Tick(5);
        // Five ticks into getting up, well before the 16 that it takes. The 20 that follow would
        // be enough if the battle still went on.
        GM.GetWorld()!.TryEndBattle();
        Tick(20);
        Assert.False(player.GetInfo().IsAlive);
        Assert.Null(player.GetBattleTarget());
    }

    /// <summary>
    /// The count drops as the ratio reaches 5000: 4999 gives 14 ticks but 5000 gives 13. Keep both
    /// rows, as they hold that step in place.
    /// </summary>
    [Theory]
    [InlineData(4999, 14)]
    [InlineData(5000, 13)]
    [InlineData(100000, 298)]
    public void Summoned_creatures_stay_for_a_while(int ratio, int ticks)
    {
        Table<ActorTable>("idx actor_type prefab collider_radius duration_ratio", $"2 MONSTER beast 45 {ratio}");
        var monster = CreateMonster(0);
        Assert.Equal((ticks, 49), (monster.GetLifeTime()!.DurationTick, monster.GetTransform().Radius));
    }

    [Fact]
    public void A_pet_stays_behind_its_master()
    {
        var master = CreatePlayer(x: 1000);
        var pet = Contexts.Pet.CreatePet(1, 1, master.Guid)!;
        // The pet's place is 150 behind its master.
        Assert.Equal(new Point(850, 0), pet.GetTransform().Position);
        master.GetTransform().Initialize(new Point(1450, -20));    // seen from above as far as 600
        Tick(2);
        Assert.Null(pet.GetTargetMove());
        master.GetTransform().Initialize(new Point(1451, -20));
        Tick(2);
        Assert.Equal([master.Guid], pet.GetTargetMove()!.TargetGuidList);
    }

    [Fact]
    public void Another_orb_changes_the_figure_and_nothing_else()
    {
        var account = new PlayerStatData();
        account.SetOrbEquipmentDatas([new() { slot_type = (int)ORB_EQUIP_SLOT_TYPE.WEAPON, attr_idx = 9 }]);
        var player = CreatePlayer(account);
        // An unusual value, so that a refresh which rebuilt the player's stats would be noticed.
        player.GetHp()!.SetHp(400);
        Tick(5);
        var huds = new List<int>();
        GameEventManager.Instance.AddObserver<UiAddHudEvent>(hud => huds.Add(hud.PortraitIdx));
        var owner = new NetPlayerData { pid = 5, name = "Ann" };
        GameUtil.RefreshMainCharacter(account, owner);
        // Nothing has changed since the player was created, so the refresh must not announce a new
        // portrait.
        Assert.Empty(huds);
        Table<OrbEquipmentTable>("idx actor_idx", "9 1");
        GameUtil.RefreshMainCharacter(account, owner);
        Assert.Equal(("knight", "idle", 400), (player.Name, player.GetSpine()!.Skeleton!.GetAnimationName(), (int)player.GetHp()!.Hp));
        Assert.Equal([78], huds);
        account.SetHeroEquipDatas([new() { hero_idx = 10000, costume_idx = 50 }]);
        GameUtil.RefreshCharacter(GameUtil.MAIN_HERO_IDX, account, owner);
        Assert.Equal("star", player.Name);
        Assert.Equal([78, 50], huds);
    }

    /// <summary>How far it is in its movement, in seconds.</summary>
    private static double? FindBeat(Entity actor) => actor.GetSpine()!.Skeleton!.State!.Current?.Time;
}
