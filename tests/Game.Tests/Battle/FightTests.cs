/*
 * Plays blows, skills, buffs and abilities through the battle systems and reads off the hit
 * points, cooldowns and stats that result. The constructor sets up the systems and the dice; a
 * test then fills the tables it needs, builds actors with Fighter and adjusts their stats with
 * Base. Hit sends one effect straight to its target, Use asks for a skill by event, and other
 * tests let Tick start one. An effect without a delay has done its work by the time Hit returns,
 * so many asserts follow without a tick. Many expected numbers rest on two units: ratios are parts
 * of 10000, and a second is 30 ticks.
 */
namespace Quellmoor.Game.Tests;

/// <summary>From the use of a skill to lost hit points.</summary>
public sealed class FightTests : BattleTest
{
    /// <summary>
    /// Read before the constructor body puts the fed dice in its place, so that Dispose can give
    /// back what was there.
    /// </summary>
    private readonly Dice dice = Dice.Rules;
    private readonly FedDice fed = new();

    public FightTests()
    {
        Dice.Rules = fed;
        System<BattleTargetSortSystem>();
        System<AttackSystem>();
        System<SkillCooldownSystem>();
        System<SkillActiveSystem>();
        System<AutoSkillSystem>();
        System<EffectActiveSystem>();
        System<AbilityActiveSystem>();
        System<StatRegenerateSystem>();
        System<BuffSystem>();
        System<DamageSystem>();
        // Only a header: lookups find an empty table unless a test fills it by calling Table
        // again.
        Table<AbilityTable>("idx");
        Table<PassiveAbilityTable>("idx");
    }

    public override void Dispose()
    {
        base.Dispose();
        Dice.Rules = dice;
    }

    /// <summary>
    /// The third row shows that the bonus comes after defence: 1000 - 950 = 50 is lifted to a
    /// tenth, 100, and half more makes 150. In the last row 1000 × 10000 is still less than the
    /// 100000000 hit points of a Fighter, so the loss is not cut short by death.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 1000)]
    [InlineData(950, 0, 0, 100)]          // a tenth always comes through
    [InlineData(950, 5000, 0, 150)]
    [InlineData(0, 0, -10000, 10000000)]  // all protection gone: counted as next to nothing
    public void A_hit_takes_what_defence_leaves(long defence, int bonus, long receive, long damage)
    {
        Effect("1 DAMAGE [DAMAGE,1000]");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B));
        Base(target, STAT_TYPE.DEF, defence);
        Base(target, STAT_TYPE.RECEIVE_DAMAGE_RATIO, receive);
        attacker.GetStat()!.SetDamageBonus(bonus);
        Hit(attacker, target);
        Assert.Equal(damage, Lost(target));
    }

    [Fact]
    public void Nothing_hurts_the_immune_until_that_ends()
    {
        Table<EffectTable>(
            "idx group_idx effect_type buff_type target effect_param duration_ratio",
            "1 1 DAMAGE NONE TARGET [DAMAGE,1000] 0", "2 2 BUFF ADD_DAMAGE_IMMUNE TARGET [BUFF,1] 10000");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B));
        Hit(attacker, target, 2);
        Hit(attacker, target);
        Assert.Equal(0, Lost(target));
        // A duration_ratio of 10000 is one second, 30 ticks, so after 35 the immunity has run out.
        Tick(35);
        Hit(attacker, target);
        Assert.Equal(1000, Lost(target));
    }

    /// <summary>Both have it; each stat works for one of them only. The blow strikes half of the defence aside.</summary>
    [Theory]
    [InlineData(STAT_TYPE.DEF, 400, 800)]
    [InlineData(STAT_TYPE.PENETRATION, 5000, 1500)]
    [InlineData(STAT_TYPE.EVADE_RATIO, 5000, 0)]
    public void Stats_decide_what_becomes_of_a_blow(STAT_TYPE stat, long value, long damage)
    {
        // DEF works for the target: half of 400 is ignored, and 1000 - 200 = 800. PENETRATION
        // works for the attacker: 1000 × 1.5 = 1500. EVADE_RATIO works for the target: the unfed
        // dice draw their highest number, and with that the blow misses.
        Table<EffectTable>("idx effect_type effect_param effect_stat_param", "1 DAMAGE [DAMAGE,1000] [DEF_IGNORE_RATIO,5000]");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B));
        Base(attacker, stat, value);
        Base(target, stat, value);
        Hit(attacker, target);
        Assert.Equal(damage, Lost(target));
    }

    [Fact]
    public void Some_suffer_more_from_skills_than_from_plain_blows()
    {
        Table<EffectTable>("idx effect_type effect_param skill_properties", "1 DAMAGE [DAMAGE,1000] SKILL", "2 DAMAGE [DAMAGE,1000] NORMAL");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B));
        // Multiplies by 1.5 what effects marked SKILL do; effect 2 is marked NORMAL and keeps its
        // 1000.
        target.GetStat()!.DamageModifiers.Add(new(SKILL_PROPERTY_TYPE.SKILL, 15000));
        Hit(attacker, target);
        Hit(attacker, target, 2);
        Assert.Equal(1500 + 1000, Lost(target));
    }

    [Fact]
    public void A_skill_may_strike_critically_where_its_fighter_never_does()
    {
        // The second row ends in a space, which leaves its last cell empty: that effect brings no
        // CRI_RATIO, and the -1 from Fighter does not strike critically. The first blow is doubled
        // by CRI_DAMAGE_RATIO to 2000, the second adds a plain 1000.
        Table<EffectTable>("idx effect_type effect_param effect_stat_param", "1 DAMAGE [DAMAGE,1000] [CRI_RATIO,10000]", "2 DAMAGE [DAMAGE,1000] ");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B));
        Base(attacker, STAT_TYPE.CRI_DAMAGE_RATIO, 20000);
        Hit(attacker, target);
        Assert.Equal(2000, Lost(target));
        Hit(attacker, target, 2);
        Assert.Equal(3000, Lost(target));
    }

    [Fact]
    public void Nothing_pushes_who_stands_firm()
    {
        Table<EffectTable>(
            "idx group_idx effect_type buff_type target effect_param duration_ratio knockback",
            "1 1 DAMAGE NONE TARGET [DAMAGE,1] 0 100", "2 2 BUFF SUPER_ARMOR TARGET [BUFF,1] 10000 0");
        var (attacker, target, firm) = (Fighter(), Fighter(TEAM_TYPE.B), Fighter(TEAM_TYPE.B));
        // The armour has to be on before the push comes. Both targets then take effect 1 with its
        // knockback of 100, and only the unarmoured one gets a knockback component.
        Hit(attacker, firm, 2);
        Hit(attacker, firm);
        Hit(attacker, target);
        Assert.Equal((true, false), (firm.GetKnockback() is null, target.GetKnockback() is null));
    }

    [Fact]
    public void Who_is_brought_back_has_a_share_of_all_hit_points()
    {
        Table<EffectTable>("idx effect_type buff_type target effect_param", "1 BUFF RESURRECTION TARGET [BUFF,3000]");
        var (healer, fallen) = (Fighter(), Fighter());
        fallen.GetHp()!.SetHp(0);
        Hit(healer, fallen);
        // 3000 parts of 10000 of a Fighter's 100000000.
        Assert.Equal(30_000_000, fallen.GetHp()!.Hp);
    }

    [Fact]
    public void Abilities_add_to_blows_and_healing_and_let_a_curse_last()
    {
        Table<EffectTable>(
            "idx group_idx effect_type buff_type target effect_param duration_ratio",
            "1 1 DAMAGE NONE TARGET [DAMAGE,1000] 0", "2 2 BUFF HP_RATIO_RECOVERY TARGET [BUFF,1000] 0", "3 3 BUFF ATK_DOWN TARGET [BUFF,70] 10000");
        // The column table_targets ties ability 1 to effects 1 and 2, and ability 2 to effect 3
        // alone.
        Table<AbilityTable>(
            "idx target_type active_trigger active_ratio_param table_targets param",
            "1 EFFECT ALWAYS [10000,0] 1,2 [ADD_DAMAGE_RATIO,5000,0]", "2 EFFECT ALWAYS [10000,0] 3 [ADD_DURATION_RATIO,10000,0]");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B));
        foreach (var ability in (int[])[1, 2])
            attacker.GetAbility()!.AddAbility(ability, 1, ABILITY_CAST_TYPE.SKILL, 0);
        Hit(attacker, target);
        Assert.Equal(1500, Lost(target));
        target.GetHp()!.SetHp(50_000_000);
        Hit(attacker, target, 2);
        // The effect heals a tenth of 100000000, and half more from ability 1 makes 15000000 on
        // top of the 50000000.
        Assert.Equal(65_000_000, target.GetHp()!.Hp);

        Base(target, STAT_TYPE.ATK, 100);
        Hit(attacker, target, 3);
        // Ability 2 doubles the curse from 30 ticks to 60: it still holds after 55 and is gone
        // after 65.
        Tick(55);
        Assert.Equal(30, target.FindStat(STAT_TYPE.ATK)!.Value);
        Tick(10);
        Assert.Equal(100, target.FindStat(STAT_TYPE.ATK)!.Value);
    }

    [Fact]
    public void Some_blows_heal_who_strikes_and_some_guards_let_nothing_through()
    {
        Table<EffectTable>("idx effect_type effect_param skill_properties", "1 DAMAGE [DAMAGE,1000] SKILL");
        Table<PassiveAbilityTable>(
            "idx passive_ability_type target_type active_ratio value_ratio", "1 HEAL_RATIO SKILL 10000 1000", "2 PERFECT_GUARD NONE 10000 0");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B));
        attacker.GetAbility()!.PassiveAbilities.Add(1);
        attacker.GetHp()!.SetHp(1);
        Hit(attacker, target);
        // The HEAL_RATIO of 1000 is a tenth of a Fighter's full 100000000, not of the 1000 dealt:
        // 1 + 10000000.
        Assert.Equal((10_000_001, 1000), (attacker.GetHp()!.Hp, Lost(target)));
        target.GetAbility()!.PassiveAbilities.Add(2);
        Hit(attacker, target);
        Assert.Equal(1000, Lost(target));
    }

    [Fact]
    public void Props_lose_one_whatever_hits_them()
    {
        Effect("1 DAMAGE [DAMAGE,1000]");
        var (attacker, prop) = (Fighter(), Fighter(TEAM_TYPE.B));
        prop.GetInfo().SetEntityType(ENTITY_TYPE.ACTOR_PROP);
        // With no accuracy an ordinary blow could miss; the prop is hit all the same and loses 1
        // instead of 1000.
        Base(attacker, STAT_TYPE.ACCURACY, 0);
        Hit(attacker, prop);
        Assert.Equal(1, Lost(prop));
    }

    [Fact]
    public void Repeated_hits_miss_and_strike_critically_by_their_draws()
    {
        Table<EffectTable>("idx effect_type effect_param loop_count loop_delay_ratio", "1 DAMAGE [DAMAGE,1000] 3 1000");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B));
        Base(attacker, STAT_TYPE.ACCURACY, 5000);
        Base(attacker, STAT_TYPE.CRI_RATIO, 100);
        Base(attacker, STAT_TYPE.CRI_DAMAGE_RATIO, 15000);
        // Used in this order: 5001 is above the accuracy of 5000, so the first hit misses and
        // makes no critical draw. 5000 still hits, and 101 is above the CRI_RATIO of 100: 1000.
        // Then 0 hits, and 100 still counts as critical: 1500, together 2500. Both comparisons
        // include the ratio itself.
        fed.Feed(5001, 5000, 101, 0, 100);
        Hit(attacker, target);
        Assert.Equal(0, Lost(target));
        // A loop_delay_ratio of 1000 is a tenth of a second, 3 ticks.
        Tick(3);
        Assert.Equal(1000, Lost(target));
        Tick(3);
        Assert.Equal(2500, Lost(target));
    }

    [Theory]
    [InlineData(5, 5000, 2)]                              // 2.5, halves to even
    [InlineData(3, 5000, 2)]
    [InlineData(123456789, 10000, 123456792)]             // as near as single precision comes
    [InlineData(4000000000000000000, 20000, 7999999874453995520)]
    public void Hit_points_grow_with_the_stats(long maxHp, long ratio, long hitPoints)
    {
        var actor = Fighter();
        Base(actor, STAT_TYPE.MAX_HP, maxHp);
        Base(actor, STAT_TYPE.MAX_HP_RATIO, ratio);
        // MAX_HP times MAX_HP_RATIO over 10000 replaces the maximum that Fighter had set.
        GameUtil.ApplyCharacterHp(actor);
        Assert.Equal(hitPoints, actor.GetHp()!.MaxHp);
    }

    /// <summary>
    /// INSTANT_KILL takes the whole 1000 from a monster. A boss loses only the blow of 10 with the
    /// value_ratio of 5000 added as half more: 15.
    /// </summary>
    [Theory]
    [InlineData(ENTITY_TYPE.ACTOR_MONSTER, 1000, "SUPER_CRITICAL")]
    [InlineData(ENTITY_TYPE.ACTOR_BOSS, 15, "SUPER_CRITICAL")]
    public void The_great_survive_what_kills_others_at_once(ENTITY_TYPE type, long damage, string kind)
    {
        Effect("1 DAMAGE [DAMAGE,10]");
        Table<PassiveAbilityTable>("idx passive_ability_type target_type active_ratio value_ratio", "1 INSTANT_KILL NONE 10000 5000");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B));
        attacker.GetAbility()!.PassiveAbilities.Add(1);
        // Effect has no column for skill properties, so NONE, the target_type of the passive, is
        // put into the loaded row by hand.
        TableManager.Instance.EffectTableData.FindData(1)!.skill_properties.Add(SKILL_PROPERTY_TYPE.NONE);
        target.GetInfo().SetEntityType(type);
        target.GetHp()!.SetUpdateMaxHp(1000);
        var kinds = new List<string>();
        target.AddRender().ThisTransform = new SceneObject("target").Transform;
        GameEventManager.Instance.AddObserver<UiDamageEvent>(shown => kinds.Add($"{shown.DamageType}"));
        Hit(attacker, target);
        Assert.Equal((damage, damage < 1000), (Lost(target), target.GetInfo().IsAlive));
        Assert.Equal([kind], kinds);
        // The test made this scene object itself, so it also takes it away.
        target.GetRender()!.ThisTransform.Owner.DestroyNow();
    }

    [Fact]
    public void An_orphaned_shot_strikes_with_the_attack_that_it_took_along()
    {
        Effect("1 DAMAGE [STAT,ATK,5000]");
        var (shooter, shot, target) = (Fighter(), NewActor(ENTITY_TYPE.PROJECTILE), Fighter(TEAM_TYPE.B));
        Base(shooter, STAT_TYPE.ATK, 1000);
        shot.GetInfo().SetOwnerGuid(shooter.Guid);
        // Taken while the shooter still exists, since its stats can't be read once it is
        // destroyed.
        shot.GetInfo().SetImportedAtk(GameUtil.GetImportedAtk(shooter.GetStat()!));
        Hit(shot, target);
        Contexts.GetEntities().DestroyEntity(shooter.Guid);
        Hit(shot, target);
        // An ATK of 1000 at 5000 parts gives 500 a hit: one with the shooter present, one without.
        Assert.Equal(1000, Lost(target));
        shot.GetInfo().SetImportedAtk(0);
        // With nothing imported this hit adds nothing, so the one before it can only have lived on
        // the imported value.
        Hit(shot, target);
        Assert.Equal(1000, Lost(target));
    }

    [Fact]
    public void An_animated_skill_hits_the_tick_after_its_event_frame()
    {
        Effect("1 DAMAGE [DAMAGE,1000]");
        // The event frame lies at 5000 parts of a duration of one second: 15 of 30 ticks.
        Skill("7 ENEMY YES 5000 10000 1 1000 ATTACK [1]");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B, 500));
        attacker.GetAttack()!.SetAttackSkill(TableManager.Instance.SkillTableData.FindData(7));
        attacker.GetBattleTarget()!.AddEnemyTarget(12345);                 // long gone
        attacker.GetBattleTarget()!.AddEnemyTarget(target.Guid);
        // The skill starts in tick 1, reaches its event frame 15 ticks later in tick 16, and
        // strikes in tick 17. Its 30 ticks are over in tick 31, which the later calls add up to.
        Tick(16);
        Assert.Equal((0, DIRECTION_TYPE.RIGHT), (Lost(target), attacker.GetTransform().Direction));
        Tick();
        Assert.Equal(1000, Lost(target));
        Assert.NotNull(attacker.GetSkillActive());
        Tick(14);
        Assert.Null(attacker.GetSkillActive());
    }

    [Fact]
    public void A_skill_works_entry_by_entry_on_each_of_its_targets()
    {
        Effect("1 DAMAGE [DAMAGE,1]", "2 DAMAGE [DAMAGE,10]");
        // Two entries: effect 1 works at once, effect 2 after 3333 parts of a second, which is
        // 9.999 ticks cut to 9.
        Skill("7 ENEMY NO 0 0 2 1000 AUTO [1][2,3333]");
        var (attacker, near, far, away) = (Fighter(), Fighter(TEAM_TYPE.B, 100), Fighter(TEAM_TYPE.B, 1100), Fighter(TEAM_TYPE.B, 1201));
        var effects = new List<(int, uint, int, uint)>();
        GameEventManager.Instance.AddObserver<EffectActiveEvent>(
            effect => effects.Add((effect.EffectNode.EffectIdx, effect.TargetGuid, effect.TargetIndex, effect.SkillGuid)));
        Use(attacker, 7);
        // One entry reaches both targets before the next entry begins, and each target keeps its
        // TargetIndex in both. The target at 1100 is hit although active_target_range is 1000; the
        // one at 1201 is not.
        Assert.Equal([(1, near.Guid, 0, 10000), (1, far.Guid, 1, 10000)], effects);
        Tick(8);
        Assert.Equal(2, effects.Count);
        Tick();
        Assert.Equal([(2, near.Guid, 0, 10000), (2, far.Guid, 1, 10000)], effects[2..]);
        Assert.Equal((11, 11, 0), (Lost(near), Lost(far), Lost(away)));
    }

    [Fact]
    public void The_skill_behind_the_button_has_a_level_of_its_own()
    {
        Effect("1 DAMAGE [DAMAGE,1000,10000]");
        Skill("7 ENEMY NO 0 0 1 1000 MANUAL [1]");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B));
        attacker.GetSkillSlot()!.SetManualSkill(7, 3);
        // Skill 0 asks for the manual skill of the slot. Its level 3 counts, not the 1 that Use
        // sends: 1000, and 10000 parts more for each level above the first, makes 3000.
        Use(attacker, 0);
        Assert.Equal(3000, Lost(target));
    }

    [Fact]
    public void Ready_skills_are_used_by_themselves_and_then_rest()
    {
        Effect("1 BUFF [BUFF,1]");
        // Skill 1 has no cooldown and is not used by itself. Skill 4 needs an enemy in reach.
        // Skills 2 and 3 rest for 60 ticks after use, longer than this test runs, so each shows up
        // once.
        Table<SkillTable>(
            "idx target active_cooltime_ratio active_type active_target_range active_target_max active_effect_idx",
            "1 SELF 0 AUTO 0 0 [1]", "2 SELF 20000 AUTO 0 0 [1]", "3 SELF 20000 AUTO 0 0 [1]", "4 ENEMY 20000 AUTO 300 1 [1]");
        var actor = Fighter();
        for (var i = 1; i <= 4; i++)
            actor.GetSkillSlot()!.AddActiveSkill(i, 1);
        var used = new List<int>();
        GameEventManager.Instance.AddObserver<SkillActiveSuccessEvent>(success => used.Add(success.SkillId));
        Tick();
        Assert.Equal([2, 3], used);
        Fighter(TEAM_TYPE.B, 300);
        // A new enemy is not answered at once: skill 4 goes off in the 26th tick after it appears,
        // and 25 are still too few.
        Tick(25);
        Assert.Equal([2, 3], used);
        Tick();
        Assert.Equal([2, 3, 4], used);
    }

    [Fact]
    public void Cooldowns_shrink_by_stats_and_one_second_may_be_left_of_them()
    {
        Skill("7 SELF NO 0 0 0 0 ATTACK [1]", "8 SELF NO 0 0 0 0 AUTO [1]");
        var actor = Fighter();
        Base(actor, STAT_TYPE.ATK_SPEED, 20000);
        Base(actor, STAT_TYPE.SKILL_COOLDOWN_RATIO, 2000);
        Base(actor, STAT_TYPE.SKILL_COOLDOWN_TIME_RATIO, 4000);
        // Skill 7 is an attack, so ATK_SPEED halves its 30 ticks to 15. Skill 8 first loses a
        // fifth, then 4000 parts of a second, 12 ticks: 90 becomes 72 and then 60, while 15
        // becomes 12 and then 0. The other order would give 62 for the first.
        foreach (var (idx, ratio, ticks) in new[] { (7, 10000, 15), (8, 30000, 60), (8, 5000, 0) })
        {
            var skill = TableManager.Instance.SkillTableData.FindData(idx)!;
            skill.active_cooltime_ratio = ratio;
            GameUtil.ApplyCooldown(actor, skill, actor.GetSkillSlot(), true);
            Assert.Equal(ticks, actor.GetSkillSlot()!.CooldownInfos.Sum(cooldown => cooldown.CurrentCooldownTick));
            GameUtil.ResetSkillCooldown(actor, skill);
            // A reset leaves at most one second: 60 falls to 30, while 15 and 0 stay as they are.
            Assert.Equal(Math.Min(ticks, 30), actor.GetSkillSlot()!.CooldownInfos.Sum(cooldown => cooldown.CurrentCooldownTick));
            // The sums run over all cooldowns of the slot, so the rest of this case must go before
            // the next one.
            GameUtil.ClearAllSkillCooldown(actor);
        }
    }

    [Fact]
    public void A_rank_gained_in_a_fight_counts_at_once()
    {
        Table<AbilityTable>("idx target_type active_trigger active_ratio_param table_targets param", "5 SKILL ALWAYS [10000,0] 9 [ADD_SKILL_LEVEL,2,0]");
        // Rank 2 brings ability 5, which adds two levels to skill 9.
        Table<HeroRankStatTable>("hero_idx rank ability_list", "3 1 0", "3 2 5");
        Table<HeroTable>("idx");
        Table<EquipmentTable>("idx");
        Table<ActorTable>("idx prefab stat_type status_idx attack_skills", "3 m_x SWORD 1 1");
        Table<ActorStatusTable>("idx stat_0", "1 [ATK,1000]");
        Skill("1 ENEMY NO 0 0 1 0 ATTACK [1]");
        var account = new PlayerStatData();
        var record = account.HeroDatas[3] = new NetBagData { attr_idx = 3, rank = 1 };
        var actor = Fighter();
        actor.GetInfo().SetTableId(3);
        actor.GetSkillSlot()!.SetManualSkill(9, 1);
        record.rank = 2;
        // Carries the new rank from the account's record to the actor, where the manual skill
        // rises from level 1 to 1 + 2 = 3.
        GameUtil.ApplyCharacterStat(actor, account);
        Assert.Equal(new SkillInfo(9, 3), actor.GetSkillSlot()!.ManualSkill);
    }

    [Fact]
    public void Growing_in_a_fight_leaves_buffs_their_effect_and_the_attack_its_value()
    {
        Table<EffectTable>(
            "idx group_idx effect_type buff_type effect_param duration_ratio",
            "1 1 BUFF ATK_UP [BUFF,500],[STAT,ATK,1000] 10000", "2 2 BUFF ADD_ABILITY [BUFF,5] 10000", "3 3 BUFF ATK_DOWN [BUFF,70] 1000");
        Table<AbilityTable>("idx target_type active_trigger active_ratio_param table_targets param", "5 SKILL ALWAYS [10000,0] 9 [ADD_COUNT,2,0]");
        Table<ActorTable>("idx prefab stat_type status_idx attack_skills", "3 m_x SWORD 1 1");
        Table<ActorStatusTable>("idx stat_0", "1 [ATK,1000]");
        Table<HeroTable>("idx");
        Skill("1 ENEMY NO 0 0 1 0 ATTACK [1]");
        var account = new PlayerStatData();
        account.AddStat(STAT_CATEGORY_TYPE.BASE, STAT_TYPE.ATK, 200, this);
        var actor = Fighter();
        actor.GetInfo().SetTableId(3);
        actor.GetStat()!.ApplyStatTable(3, 0, 1);
        GameUtil.ApplyCharacterStat(actor, account);
        var buffs = actor.GetBuff()!;
        // Counted after the first ApplyCharacterStat, so that what the actor holds anyway is not
        // taken for something the buffs left behind.
        var before = PooledInUse;
        foreach (var idx in new[] { 1, 2, 3 })
            buffs.AddBuff(actor.Guid, new SkillNode(new BracketNode { Texts = [$"{idx}"] }), 1, 1, false);
        // A hundred recalculations with ten ticks spread among them: buff 3 lasts 3 ticks and ends
        // on the way, while buffs 1 and 2 last 30 and go on.
        for (var i = 0; i < 100; i++)
        {
            GameUtil.ApplyCharacterStat(actor, account);
            if (i % 10 == 0)
                Tick();
        }
        // 1200 is 1000 from the status row and 200 from the account. The 600 of buff 1 must be in
        // it once, however often the stats were worked out anew; likewise the granted ability
        // counts 2, not a multiple.
        Assert.Equal(1200 + 600, actor.FindStat(STAT_TYPE.ATK)!.Value);
        Assert.Equal(2, GameUtil.GetAbilityParam(actor.GetAbility(), ABILITY_TARGET_TYPE.SKILL, ABILITY_TYPE.ADD_COUNT, 9));
        // That makes 40 ticks, past the 30 of the remaining buffs, so their attack, their ability
        // and their pooled objects must all be gone.
        Tick(30);
        Assert.Equal(1200, actor.FindStat(STAT_TYPE.ATK)!.Value);
        Assert.Equal(0, GameUtil.GetAbilityParam(actor.GetAbility(), ABILITY_TARGET_TYPE.SKILL, ABILITY_TYPE.ADD_COUNT, 9));
        Assert.Equal(before, PooledInUse);
        account.Clear();
    }

    /// <summary>
    /// 500 + 40 from the flat recovery + 9000000 from the ratio. An attacker who is at 0 itself
    /// gets nothing for its kill.
    /// </summary>
    [Theory]
    [InlineData(500, 9_000_540)]       // and nine tenths of a tenth of all
    [InlineData(0, 0)]
    public void A_kill_gives_back_hit_points_to_those_who_stand(int hitPoints, int after)
    {
        Effect("1 DAMAGE [DAMAGE,1000]");
        Table<AbilityTable>("idx target_type active_trigger param sub_param", "1 SUB_STAT NONE [NONE,0,0] [KILL_HP_RECOVERY,40]",
            "2 SUB_STAT NONE [NONE,0,0] [KILL_HP_RECOVERY_RATIO,1000]");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B));
        foreach (var ability in (int[])[1, 2])
            attacker.GetAbility()!.AddAbility(ability, 1, ABILITY_CAST_TYPE.SKILL, 0);
        attacker.GetHp()!.SetHp(hitPoints);
        // Exactly what the blow takes, so that it kills.
        target.GetHp()!.SetHp(1000);
        Hit(attacker, target);
        Assert.Equal((0, after), (target.GetHp()!.Hp, attacker.GetHp()!.Hp));
    }

    [Fact]
    public void Healing_needs_life_and_comes_every_five_seconds_by_itself()
    {
        Table<EffectTable>("idx effect_type buff_type target effect_param", "1 BUFF HP_RECOVERY TARGET [BUFF,1050]");
        var actor = Fighter();
        actor.AddStatRegenerate();
        Base(actor, STAT_TYPE.MAX_HP, 10000);
        Base(actor, STAT_TYPE.HP_REGEN, 100);
        actor.GetHp()!.SetHp(0);
        // At 0 hit points the recovery does nothing; the same effect works once SetHp has given
        // some back. There 1050 and a hundredth make 1060.5, which is cut to 1060.
        Hit(actor, actor);
        Assert.Equal(0, actor.GetHp()!.Hp);
        actor.GetHp()!.SetHp(5000);
        Hit(actor, actor);
        Assert.Equal(6060, actor.GetHp()!.Hp);      // a hundredth more; half a point is cut away
        // Five seconds are 150 ticks: nothing may come by the 149th, and 100 arrive with the next.
        Tick(149);
        Assert.Equal(6060, actor.GetHp()!.Hp);
        Tick();
        Assert.Equal(6160, actor.GetHp()!.Hp);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(120)]
    public void Whoever_watches_faster_fights_by_the_same_rules(int ticksPerSecond)
    {
        GM.Instance!.SetTickControllerFrame(ticksPerSecond);
        Table<EffectTable>("idx effect_type buff_type target effect_param", "1 BUFF COOLTIME_RECOVERY TARGET [BUFF,20000]");
        Skill("7 SELF NO 0 0 0 0 AUTO [1]", "8 SELF NO 0 0 0 0 AUTO [1]");
        var actor = Fighter();
        actor.AddStatRegenerate();
        Base(actor, STAT_TYPE.MAX_HP, 10000);
        Base(actor, STAT_TYPE.HP_REGEN, 100);
        actor.GetHp()!.SetHp(5000);
        // Rules count ticks, not frames: 600 are four times 150, so 4 × 100 hit points come back
        // at each of the three speeds.
        Tick(600);
        Assert.Equal(5400, actor.GetHp()!.Hp);

        var slot = actor.GetSkillSlot()!;
        slot.AddSkillCooldown(7, 100, SKILL_ACTIVE_TYPE.AUTO);
        slot.AddSkillCooldown(8, 40, SKILL_ACTIVE_TYPE.AUTO);
        Hit(actor, actor);
        // The effect takes 20000 parts, 60 ticks: 100 falls to 40, while 40 would fall below zero
        // and is held at one second, 30.
        Assert.Equal([40, 30], slot.CooldownInfos.Select(static cooldown => cooldown.CurrentCooldownTick));
        GameUtil.ResetSkillCooldown(actor, TableManager.Instance.SkillTableData.FindData(7));
        Assert.Equal([30, 30], slot.CooldownInfos.Select(static cooldown => cooldown.CurrentCooldownTick));
    }

    [Fact]
    public void The_first_ability_that_does_not_answer_to_a_hit_ends_it_for_the_others()
    {
        Effect("1 DAMAGE [DAMAGE,1]", "2 DAMAGE [DAMAGE,1]");
        Skill("7 SELF NO 0 0 0 0 AUTO [9]");
        // Ability 1 answers only to effect 2. The two spaces in the second row leave table_targets
        // empty, so ability 2 is bound to no effect, but it stands behind ability 1 and is not
        // reached when that one does not answer.
        Table<AbilityTable>(
            "idx target_type active_trigger active_ratio_param cooldown_ratio table_targets param",
            "1 EFFECT DEAL_DAMAGE [10000,0] 0 2 [ACTIVE_SKILL,7,0]", "2 EFFECT DEAL_DAMAGE [10000,0] 10000  [ACTIVE_SKILL,7,0]");
        var (attacker, target) = (Fighter(), Fighter(TEAM_TYPE.B));
        attacker.GetAbility()!.AddAbility(1, 1, ABILITY_CAST_TYPE.SKILL, 0);
        attacker.GetAbility()!.AddAbility(2, 1, ABILITY_CAST_TYPE.SKILL, 0);
        var casts = 0;
        GameEventManager.Instance.AddObserver<SkillActiveEvent>(() => casts++);
        Hit(attacker, target);
        Assert.Equal(0, casts);
        Hit(attacker, target, 2);
        Assert.Equal(2, casts);
        // Its cooldown_ratio of 10000 is 30 ticks, and no tick passes between the two hits, so
        // only ability 1 casts again.
        Hit(attacker, target, 2);                   // the second one rests
        Assert.Equal(3, casts);
    }

    /// <summary>
    /// Builds an actor with the components that the systems here work on. Ratios of 10000 leave
    /// values as they are, and the hit points are so many that an ordinary blow does not kill.
    /// Tests then change single stats with Base.
    /// </summary>
    private static Entity Fighter(TEAM_TYPE team = TEAM_TYPE.A, int x = 0)
    {
        var fighter = NewActor(ENTITY_TYPE.ACTOR_MONSTER, team, x);
        var stats = fighter.AddStat();
        stats.InitializeActorStats();
        foreach (var type in new[] { STAT_TYPE.ATK_RATIO, STAT_TYPE.DEF_RATIO, STAT_TYPE.DAMAGE_RATIO, STAT_TYPE.ACCURACY, STAT_TYPE.MAX_HP_RATIO })
            stats.FindStat(type).BaseValue = 10000;
        // A draw equal to the ratio is critical, so with 0 a draw of 0 would still strike; no draw
        // from 0 upwards reaches -1.
        stats.FindStat(STAT_TYPE.CRI_RATIO).BaseValue = -1;
        fighter.AddHp().SetMaxHp(100000000);
        fighter.AddAbility();
        fighter.AddBuff();
        fighter.AddAttack();
        fighter.AddSkillSlot();
        fighter.AddBattleTarget();
        var states = fighter.AddState();
        // Room for each state number with null in every place, so the fighter has no state
        // behaviour of its own.
        states.States = new EntityState?[(int)ACTOR_STATE_TYPE.MAX];
        return fighter;
    }

    private static void Base(Entity entity, STAT_TYPE type, long value) => entity.FindStat(type)!.BaseValue = value;

    /// <summary>
    /// Counts down from MaxHp, so it tells the damage only if the entity started with full hit
    /// points.
    /// </summary>
    private static long Lost(Entity entity) => (long)(entity.GetHp()!.MaxHp - entity.GetHp()!.Hp);

    /// <summary>
    /// The first string names the columns, and each row gives its cells in the same order, divided
    /// by spaces.
    /// </summary>
    private static void Effect(params string[] rows) => Table<EffectTable>(["idx effect_type effect_param", .. rows]);

    /// <summary>
    /// A row must have its cells in the order of this header; target count and range stand side by
    /// side and are easily swapped.
    /// </summary>
    private static void Skill(params string[] rows) => Table<SkillTable>([
        "idx target apply_animation event_frame_ratio duration active_target_max active_target_range active_type active_effect_idx", .. rows]);

    private static void Use(Entity actor, int skillIdx) =>
        GameEventManager.Instance.GetGameEvent<SkillActiveEvent>()
            .SetSkillId(skillIdx).SetEntityGuid(actor.Guid).SetTargetGuid(GameUtil.EmptyGuid)
            .SetTargetPosition(GameUtil.INVALID_POSITION).SetLevel(1).SetManual(false).Notify();

    /// <summary>
    /// Applies one effect from the table with no skill around it, so neither range, cooldown nor
    /// choice of targets comes in between. The index travels as text in a bracket, as it stands in
    /// active_effect_idx.
    /// </summary>
    private static void Hit(Entity attacker, Entity target, int effectIdx = 1) =>
        GameEventManager.Instance.GetGameEvent<EffectActiveEvent>()
            .SetEffectNode(new SkillNode(new BracketNode { Texts = [$"{effectIdx}"] })).SetEntityGuid(attacker.Guid)
            .SetTargetGuid(target.Guid).SetTargetPosition(GameUtil.INVALID_POSITION).SetTargetIndex(0).SetLevel(1).SetSkillGuid(0).Notify();

    /// <summary>Draws what a test feeds, and the highest number after that.</summary>
    private sealed class FedDice : Dice
    {
        private readonly Queue<int> numbers = [];

        public void Feed(params int[] draws)
        {
            foreach (var draw in draws)
                numbers.Enqueue(draw);
        }

        /// <summary>
        /// The bound to is exclusive, which makes to - 1 the highest draw. Chances are met by low
        /// draws, so unless a test feeds numbers, a middling chance fails and a full 10000
        /// succeeds.
        /// </summary>
        public override int Next(int from, int to) => numbers.TryDequeue(out var number) ? number : to - 1;
    }
}
