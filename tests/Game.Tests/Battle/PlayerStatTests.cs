/*
 * Adds up what an account owns into stats and compares the sums with numbers that can be taken
 * apart. The constructor fills small tables whose values differ in size, so that a wrong sum shows
 * which source is missing or counted twice. Account and the snapshot texts then say which rows are
 * owned and at what level. PlayerStatData sorts the results by category, and ApplyStats must run
 * before they are read there.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

public sealed class PlayerStatTests : BattleTest
{
    public PlayerStatTests()
    {
        // Every table that stats come from; each test fills those that it is about.
        Table<StatEnhanceTable>("idx stats", "1 [SWORD,ATK,10,10000,ADD],[BOW,DEF,1]");
        Table<TrainingStatTable>("idx rank_2_stats", "1 [ATK,5]");
        Table<CollectionLevelTable>("idx level stat_list", "1 1 [ATK,100]");
        Table<StatGrowthTable>("group_idx level stat_list", "1 1 [ATK,1000]", "1 2 [ATK,2000]", "1 3 [ATK,4000]");
        Table<PotionTable>("idx");
        Table<HeroTable>("idx stat_list", "7 [ATK,20000,10000,ADD]");
        Table<HeroRankStatTable>("hero_idx rank stat_list", "7 3 [ATK,100000]");
        Table<RelicTable>("idx");
        Table<PetTable>("idx rank_stats_1 equip_stats_1 level_stats", "4 [DEF,10] [DEF,100] [DEF,1000,10000,ADD]");
        Table<CostumeTable>("idx");
        Table<MonsterCardTable>("idx");
        Table<OrbEquipmentTable>("idx stat_list orb_ability_list", "9 [MAX_HP,1] 1");
        Table<OrbAbilityTable>("idx stat_list", "1 [MAX_HP,10]", "2 [MAX_HP,100]");
        Table<PlayerGradeTable>("grade");
        Table<TraitTable>("idx stat_list", "1 [ATK,3]");
        Table<TrainingRankTable>("rank");
        Table<BenefitTable>("idx type stat_list", "1 PLAYER_STAT [DEF,1]", "2 PLAYER_STAT [DEF,2]", "5 AD_SKIP [DEF,70000]");
        Table<TitleTable>("idx quest_type stat_list equip_stat_list", "100001 NONE [DEF,4] [DEF,8]", "100002 PLAYER_LEVEL [DEF,16] [DEF,32]");
        Table<EquipmentTable>("idx equip_slot equip_stat_list", "1 SWORD [ATK,9]", "2 SWORD [ATK,5]", "3 BOW [ATK,99]", "8 SPECIAL [ATK,40]");
        Table<EssenceTable>("idx stat_list", "1 [ATK,1,10000,ADD]");
        Table<ActorTable>("idx stat_type status_idx", "7 SWORD 1");
        Table<ActorStatusTable>("idx stat_0 stat_1 stat_2 stat_3", "1 [ATK,500] [ATK_RATIO,10000] [MAX_HP,10000] [MAX_HP_RATIO,10000]");
    }

    /// <summary>
    /// Built anew at each call, so a test that changes its account leaves the others alone.
    /// </summary>
    private static NetGetFullPlayerData Account => new()
    {
        player = new NetPlayerData { advertise_pass = 1 },
        masteryList =
        [
            Mastery(MASTERY_TYPE.STAT, 1, 3), Mastery(MASTERY_TYPE.TRAINING, 1, 1), Mastery(MASTERY_TYPE.COLLECTION, 1, 1),
            Mastery(MASTERY_TYPE.GROWTH, 1, 2),
        ],
        heroList = [new() { attr_idx = 7, level = 2, rank = 3 }],
        petList = [new() { attr_idx = 4, level = 2, rank = 2 }],
        benefitList = [new() { attr_idx = 1, expire_date = DateTime.MinValue }, new() { attr_idx = 5, expire_date = DateTime.MaxValue }],
        orbEquipmentList = [new() { slot_type = (int)ORB_EQUIP_SLOT_TYPE.RING, attr_idx = 9, level = 1, orb_ability_idx_0 = 2 }],
    };

    [Fact]
    public void Everything_that_the_account_grows_adds_to_its_stats()
    {
        var stats = new PlayerStatData(Account);
        stats.SetTrainingRank(2);
        stats.SetPetIdx(4);
        stats.SetTitleIdx(3);
        // The second run has to give the same sums as the first. Stats that were added without
        // clearing the old ones would come out doubled.
        for (var i = 0; i < 2; i++)
            stats.ApplyStats(false);
        var sword = stats.FindActorStats(STAT_CATEGORY_TYPE.SWORD);
        // Both come from the enhancement row at level 3: ATK 20010, and DEF 1 from its second
        // entry, which counts under SWORD although it is written with BOW.
        Assert.Equal((20010, 1), (sword.FindStat(STAT_TYPE.ATK).Value, sword.FindStat(STAT_TYPE.DEF).Value));
        // Training gives 5, the collection 100, growth 1000 + 2000 for levels 1 and 2 together,
        // the hero 20000 + 10000 at level 2, and its rank 100000.
        Assert.Equal(5 + 100 + 3000 + 30000 + 100000, stats.FindCategoryStatVale(STAT_CATEGORY_TYPE.BASE, STAT_TYPE.ATK));
        // The ring itself gives 1, the ability from its own row 10, and the ability rolled on it
        // 100.
        Assert.Equal(111, stats.FindCategoryStatVale(STAT_CATEGORY_TYPE.BASE, STAT_TYPE.MAX_HP));
        // The pet gives 10, then 100 for being equipped, and 1000 + 10000 at level 2. Benefits add
        // 1 and 2, and a title 4 and 8. The 70000 of benefit 5 stay out because its type is
        // AD_SKIP.
        Assert.Equal(10 + 100 + 11000 + 1 + 2 + 4 + 8, stats.FindCategoryStatVale(STAT_CATEGORY_TYPE.BASE, STAT_TYPE.DEF));
        // With true the benefits and titles are left out, and only what the pet gives remains.
        stats.ApplyStats(true);
        Assert.Equal(10 + 100 + 11000, stats.FindCategoryStatVale(STAT_CATEGORY_TYPE.BASE, STAT_TYPE.DEF));
        stats.Clear();
        // The stats come from a pool, and after Clear none may be left in use.
        Assert.Equal(0, PooledInUse);
    }

    [Fact]
    public void Another_players_texts_may_hold_anything()
    {
        var stats = new PlayerStatData(new NetPlayerSnapshotData
        {
            hero_list = "[7,2,3][7,5,3][x,1,1][8,1]",
            hero_equip_list = "[7,0,0,0,0,0,0,1,8]",
            equipment_list = "[8,1,0]",
            hero_trait_list = "[7,1,1,0,0,0]",
            hero_mastery_list = "[7,4]",
            player_trait = "[1,0,0,0,0,0,0,0]",
            grade = 6,
        });
        Assert.Equal((5, 1), (stats.FindHeroBagData(7)!.level, stats.HeroDatas.Count));
        var own = new ActorStats();
        stats.TryApplyHeroStat(own, 7, this);
        // Trait row 1 counts twice with 3, the worn equipment gives 40, and the essence at level 4
        // gives 1 + 3 * 10000. ApplyStats is not needed for this, since the stats go straight into
        // the given object.
        Assert.Equal(3 + 3 + 40 + 30001, own.FindStat(STAT_TYPE.ATK).Value);
        Assert.Equal((6, true, 1), (stats.PlayerGrade, stats.IsDirty, stats.PlayerTraitDeckData!.trait_0_idx));
        own.Clear();
    }

    [Fact]
    public void The_best_equipment_is_the_owned_one_with_the_highest_stat()
    {
        var stats = new PlayerStatData(new NetGetFullPlayerData
        {
            equipmentList = [new() { attr_idx = 1, level = 1 }, new() { attr_idx = 2, level = 1 }, new() { attr_idx = 3, level = 1 }],
        });
        // Sword 1 wins with 9 against 5. The 99 belongs to a bow and must not count here. A type
        // of which nothing is owned gives null.
        Assert.Equal(1, stats.FindBestEquipmentBagData(EQUIP_TYPE.SWORD)!.attr_idx);
        Assert.Null(stats.FindBestEquipmentBagData(EQUIP_TYPE.MACE));
    }

    /// <summary>
    /// The root of attack times health is the base: 1000 * 10000 gives 3162. A critical chance
    /// above 10000 counts as certain, so double damage gives the root of 2 more, 4472. Negative
    /// receive leaves the points alone. A receive of 10000, which would leave no damage at all,
    /// multiplies by 10000 under the root and so stays finite. A damage ratio below zero gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 10000, 3162)]
    [InlineData(15000, 20000, 0, 10000, 4472)]    // always critical, twice the damage
    [InlineData(0, 0, -5000, 10000, 3162)]
    [InlineData(0, 0, 10000, 10000, 316227)]
    [InlineData(0, 0, 0, -10000, 0)]              // weaker than nothing
    public void Battle_point(long critical, long criticalDamage, long receive, long damage, long points)
    {
        var stats = new ActorStats();
        foreach (var (type, value) in new[]
        {
            (STAT_TYPE.ATK, 1000L), (STAT_TYPE.ATK_RATIO, 10000), (STAT_TYPE.ATK_SPEED, 10000), (STAT_TYPE.MAX_HP, 10000),
            (STAT_TYPE.MAX_HP_RATIO, 10000), (STAT_TYPE.CRI_RATIO, critical), (STAT_TYPE.CRI_DAMAGE_RATIO, criticalDamage),
            (STAT_TYPE.RECEIVE_DAMAGE_RATIO, receive), (STAT_TYPE.DAMAGE_RATIO, damage),
        })
            stats.FindStat(type).BaseValue = value;
        Assert.Equal(points, GameUtil.CalculateBattlePoint(stats));
    }

    [Fact]
    public void A_preview_changes_nothing_of_the_account()
    {
        var account = new PlayerStatData(Account);
        account.ApplyStats(false);
        var preview = new PlayerStatDataChangeHelper();
        preview.Initialize(account);
        preview.Begin();
        // Between Begin and End there are no points to read yet; the preview has its stats only
        // after End.
        Assert.Equal(BigInteger.Zero, preview.GetBattlePointByHeroIdx(7));
        preview.End(false);
        var stats = new ActorStats();
        Assert.True(preview.GetHeroStats(stats, 7));
        // The actor's own 10000 plus the 111 from the ring and its abilities.
        Assert.Equal(10111, stats.FindStat(STAT_TYPE.MAX_HP).Value);
        preview.Begin();
        // An attr_idx of 0 empties the slot. The same stats object is filled again afterwards and
        // must show 10000, not a sum with the earlier values, while the account itself still wears
        // ring 9.
        preview.ChangeOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.RING, new NetOrbEquipmentData { attr_idx = 0 });
        preview.End(false);
        Assert.True(preview.GetHeroStats(stats, 7));
        Assert.Equal(10000, stats.FindStat(STAT_TYPE.MAX_HP).Value);
        Assert.Equal(9, account.FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE.RING)!.attr_idx);
    }

    private static NetMasteryData Mastery(MASTERY_TYPE type, int idx, int level) =>
        new() { type = (int)type, attr_idx = idx, level = level };
}
