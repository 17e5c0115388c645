/*
 * Checks how a fighter's numbers are put together: single stats with modifiers, the share taken
 * from tables and account, and the abilities that add to them. Small tables are written in the
 * tests themselves, so the expected values can be worked out by hand. Ratios are in
 * ten-thousandths, so 10000 is the whole. Several tests apply the same thing twice, because
 * applying again must neither add up nor start anything anew, and pooled objects must come back
 * empty.
 */
namespace Quellmoor.Game.Tests;

public sealed class StatTests : BattleTest
{
    /// <summary>
    /// The value is the base plus the modifiers: 100 + 50 - 30 + 7 = 127. Without the 50 and with a
    /// base of 200 it is 177, and when the sword's remaining 7 goes, 170.
    /// </summary>
    [Fact]
    public void A_stat_is_its_base_and_what_others_add()
    {
        var stat = new ActorStat { BaseValue = 100 };
        var (sword, curse) = (new object(), new object());
        var plus = stat.AddModifier(50, sword);
        stat.AddModifier(-30, curse);
        stat.AddModifier(7, sword);
        Assert.Equal(127, stat.Value);
        // The first removal succeeds and the second finds nothing, which it reports with false
        // instead of taking something else away.
        Assert.True(stat.RemoveModifier(plus));
        Assert.False(stat.RemoveModifier(plus));
        stat.BaseValue = 200;
        Assert.Equal(177, stat.Value);
        Assert.True(stat.RemoveAllModifiersFromSource(sword));
        Assert.Equal(170, stat.Value);
        stat.Clear();
        // Clear drops the last modifier, the -30, but keeps the base of 200. PooledInUse at 0
        // shows that every modifier went back to the pool.
        Assert.Equal((200, 0), (stat.Value, PooledInUse));
    }

    [Fact]
    public void An_actor_has_its_share_of_the_table_and_what_the_account_grants()
    {
        var row = new ActorTable.ActorData
        {
            stat_type = STAT_CATEGORY_TYPE.SWORD,
            weighted_ratio_stats = [new(STAT_TYPE.ATK, 5000)],
            damage_modifiers = [],
        };
        // ATK 101 meets the weight of 5000 and gives 50, the half being cut off. DEF has no weight
        // and grows by 5000 for each level after the first: 10 × (1 + 0.5 × 2) = 20 at level 3,
        // and 10 at level 1.
        var status = new ActorStatusTable.ActorStatusData
        {
            stat_0 = new("[ATK,101]"),
            stat_1 = new("[DEF,10,5000]"),
            damage_modifiers = [],
        };
        var account = new PlayerStatData();
        account.PlayerStats[(int)STAT_CATEGORY_TYPE.BASE].FindStat(STAT_TYPE.ATK).BaseValue = 1000;
        account.PlayerStats[(int)STAT_CATEGORY_TYPE.SWORD].FindStat(STAT_TYPE.ATK).BaseValue = 200;
        // The actor's category is SWORD, so this 7 must not count. The account adds 1000 from BASE
        // and 200 from SWORD to the 50 of the table: 1250.
        account.PlayerStats[(int)STAT_CATEGORY_TYPE.BOW].FindStat(STAT_TYPE.ATK).BaseValue = 7;
        var actor = NewActor();
        var stats = actor.AddStat();
        stats.InitializeActorStats();
        stats.ApplyStats(row, status, 3);
        Assert.Equal((50, 20), (stats.FindStat(STAT_TYPE.ATK).Value, stats.FindStat(STAT_TYPE.DEF).Value));
        // Repeated a hundred times, since the account's share has to replace the earlier one and
        // not pile up on it.
        for (var i = 0; i < 100; i++)
            stats.ApplyPlayerStats(account);
        Assert.Equal(1250, stats.FindStat(STAT_TYPE.ATK).Value);
        stats.RefreshBaseStats(1);
        Assert.Equal(10, stats.FindStat(STAT_TYPE.DEF).Value);
        // Removing the component gives its stats back to the pool, from which the next actor
        // draws. Any value left in them would be handed on to a stranger.
        actor.RemoveStat();
        Assert.All(NewActor().AddStat().Stats.Stats, stat => Assert.Equal(0, stat.Value));   // the pool gives the same one
    }

    /// <summary>The lords of the last springs have more than a million billions.</summary>
    [Fact]
    public void A_share_of_very_many_hit_points_is_still_a_share()
    {
        var stats = new ActorStats();
        // The product 5,000,000,000,000,000 × 12000 is 6 × 10^19, more than a long can hold (about
        // 9.2 × 10^18). Multiplying in long before dividing by 10000 would overflow, though the
        // result itself fits easily.
        stats.SetStat(new ActorTable.ActorData { weighted_ratio_stats = [new(STAT_TYPE.MAX_HP, 12000)] }, STAT_TYPE.MAX_HP, 5_000_000_000_000_000);
        Assert.Equal(6_000_000_000_000_000, stats.FindStat(STAT_TYPE.MAX_HP).Value);
    }

    [Fact]
    public void Abilities_are_found_by_what_they_are_for_until_they_go()
    {
        Table<AbilityTable>(
            "idx target_type active_trigger cooldown_ratio active_ratio_param table_targets param sub_param",
            "1 SKILL ALWAYS 10000 [10000,0] 5,6 [ADD_COUNT,2,0] ",
            "2 EFFECT TIMER 10000 [10000,0] 0 [ADD_DAMAGE_RATIO,300,0] ",
            "3 SUB_STAT NONE 0   [NONE,0,0] [ELEMENT_ATK,40]");
        var actor = NewActor();
        var abilities = actor.AddAbility();
        var guids = new[] { 1, 2, 3 }.Select(id => abilities.AddAbility(id, 1, ABILITY_CAST_TYPE.SKILL, 0)).ToArray();
        // The first ability names 5 and 6 as its targets, so asking for 6 finds its 2 and asking
        // for 7 finds nothing. Having none is 0 and not an error.
        Assert.Equal(2, GameUtil.GetAbilityParam(abilities, ABILITY_TARGET_TYPE.SKILL, ABILITY_TYPE.ADD_COUNT, 6));
        Assert.Equal(0, GameUtil.GetAbilityParam(abilities, ABILITY_TARGET_TYPE.SKILL, ABILITY_TYPE.ADD_COUNT, 7));
        Assert.Equal(40, GameUtil.CalculateSubStatValue(actor, SUB_STAT_TYPE.ELEMENT_ATK));

        // Meant for all effects, but not ready yet.
        Assert.Equal(0, GameUtil.CalculateAbilityValue(actor, ABILITY_TARGET_TYPE.EFFECT, ABILITY_TYPE.ADD_DAMAGE_RATIO, 9));
        // Ability 2 works on a timer and counts for nothing while its cooldown runs. Setting the
        // remainder to 0 makes it ready, and the same question now gives 300.
        abilities.Abilities[guids[1]].SetCurrentCooldownRatio(0);
        Assert.Equal(300, GameUtil.CalculateAbilityValue(actor, ABILITY_TARGET_TYPE.EFFECT, ABILITY_TYPE.ADD_DAMAGE_RATIO, 9));

        // Each guid is removed twice; the second time it is already gone, which must do no harm.
        foreach (var guid in guids.Concat(guids))
            abilities.RemoveAbility(guid);
        Assert.Equal(0, GameUtil.GetAbilityParam(abilities, ABILITY_TARGET_TYPE.SKILL, ABILITY_TYPE.ADD_COUNT, 5));
        Assert.Equal(0, GameUtil.CalculateSubStatValue(actor, SUB_STAT_TYPE.ELEMENT_ATK));
    }

    /// <summary>
    /// The equipment grants ability 2 to the hero whose number is the actor's TableId. After one
    /// step of the cooldown the account is applied again, as happens whenever it changes.
    /// </summary>
    [Fact]
    public void What_comes_every_so_often_comes_on_time_though_the_account_grows()
    {
        Table<AbilityTable>(
            "idx target_type active_trigger cooldown_ratio active_ratio_param table_targets param sub_param",
            "2 EFFECT TIMER 10000 [10000,0] 0 [ADD_DAMAGE_RATIO,300,0] ");
        Table<EquipmentTable>("idx ability_list", "7 2");
        var actor = NewActor();
        var account = new PlayerStatData();
        account.SetHeroEquipDatas([new() { hero_idx = actor.GetInfo().TableId, special_equipment_idx = 7 }]);
        var abilities = actor.AddAbility();
        abilities.ApplyAbility(account);
        abilities.Abilities.Values.Single().UpdateCooldown();
        abilities.ApplyAbility(account);
        // One tick has passed and must stay passed. An ability created anew would have lost that
        // step, and one added a second time would make Single throw.
        Assert.Equal(TickController.BaseFPS - 1, abilities.Abilities.Values.Single().CurrentCooldownTick);
    }

    /// <summary>
    /// An active_ratio of 10000 succeeds for certain, so no luck is involved. The two abilities for
    /// NORMAL give 300 + 500 = 800 together.
    /// </summary>
    [Fact]
    public void Passive_abilities_that_succeed_add_up()
    {
        Table<OrbAbilityTable>("idx passive_ability_list", "1 1,2,3");
        Table<PassiveAbilityTable>(
            "idx passive_ability_type target_type active_ratio value_ratio",
            "1 EXTRA_DAMAGE NORMAL 10000 300", "2 EXTRA_DAMAGE NORMAL 10000 500", "3 NO_COOLDOWN SKILL 10000 1");
        var abilities = NewActor().AddAbility();
        abilities.ApplyOrbAbility(1);
        Assert.True(abilities.TryPassiveAbility(PASSIVE_ABILITY_TYPE.EXTRA_DAMAGE, [SKILL_PROPERTY_TYPE.NORMAL], out var value));
        Assert.Equal(800, value);
        // No extra damage is meant for SKILL, so the call fails and must set value back to 0 from
        // the 800 it still holds.
        Assert.False(abilities.TryPassiveAbility(PASSIVE_ABILITY_TYPE.EXTRA_DAMAGE, [SKILL_PROPERTY_TYPE.SKILL], out value));
        Assert.Equal(0, value);
        // The third ability is for SKILL: a skill used by hand profits from it, a dash does not.
        Assert.True(abilities.TryNoCooldownPassiveAbility(SKILL_ACTIVE_TYPE.MANUAL));
        Assert.False(abilities.TryNoCooldownPassiveAbility(SKILL_ACTIVE_TYPE.DASH));
    }
}
