/*
 * Fills the ActorStats of each category from the records, the tables and the single numbers this
 * class holds. ApplyStats empties everything and runs the Apply methods one after another; these
 * look up table rows and add their entries through AddStat, which notes the source so that
 * RemoveStats can take back just its share. Masteries use their own record as source, collections
 * their dictionary or list. Grade, grade traits, training rank, worn pet and worn title share this
 * object as source; their methods take nothing back first and so need Clear before they run again.
 */
namespace Quellmoor.Game;

/// <summary>From what is owned and grown to stats: each system adds its own, under a source by which it takes them back.</summary>
public sealed partial class PlayerStatData
{
    private const int TraitSlots = 10;

    /// <summary>These count for everybody; those of heroes only for each hero.</summary>
    private static readonly MASTERY_TYPE[] commonMasteries =
        [MASTERY_TYPE.STAT, MASTERY_TYPE.TRAINING, MASTERY_TYPE.COLLECTION, MASTERY_TYPE.GROWTH, MASTERY_TYPE.POTION];

    /// <summary>Who has added something: to look for it in all stats takes long.</summary>
    private readonly HashSet<object> _sources = new(ReferenceEqualityComparer.Instance);

    /// <summary>
    /// The category is the index into PlayerStats, so it must lie between 0 and 5; anything else
    /// throws.
    /// </summary>
    public ActorStats FindActorStats(STAT_CATEGORY_TYPE category) => PlayerStats[(int)category];

    public long FindCategoryStatVale(STAT_CATEGORY_TYPE category, STAT_TYPE type) => FindActorStats(category).FindStat(type).Value;

    /// <summary>Adds up what counts for everybody and what counts for that weapon.</summary>
    public long FindTotalStatVale(STAT_CATEGORY_TYPE category, STAT_TYPE type) =>
        FindCategoryStatVale(STAT_CATEGORY_TYPE.BASE, type) + FindCategoryStatVale(category, type);

    /// <summary>Works out all stats anew. In battles with or against other players benefits and titles count nothing.</summary>
    public void ApplyStats(bool isOnline)
    {
        // Has to come first: what was added under this object is not taken back by the methods
        // below, so without it their old share would stay in place.
        Clear();
        foreach (var type in commonMasteries)
            ApplyMasteryStats(type);
        ApplyHeroStats();
        ApplyRelicStats();
        ApplyPetStats();
        ApplyCostumeStats();
        ApplyMonsterCardStats();
        ApplyOrbEquipmentStats();
        ApplyPlayerGrade();
        ApplyPlayerGradeTrait();
        ApplyTrainingRank();
        ApplyEquipPet();
        // An online battle ends here. Benefits and titles of an earlier run are gone as well,
        // since Clear has emptied everything.
        if (isOnline)
            return;
        ApplyBenefitStats();
        ApplyBenefitScheduleStats();
        ApplyTitleStats();
        ApplyEquipTitle();
    }

    public void Clear()
    {
        foreach (var stats in PlayerStats)
            stats.Clear();
        _sources.Clear();
    }

    public void RemoveStats(object source)
    {
        // Remove tells in one step whether the source had added anything and strikes it off.
        // Without an entry the search through all six ActorStats is skipped.
        if (!_sources.Remove(source))
            return;
        foreach (var stats in PlayerStats)
            stats.RemoveStats(source);
    }

    public void AddStats(List<StatParam>? stats, int level, object source)
    {
        foreach (var stat in stats ?? [])
            AddStat(stat.StatCategoryType, stat.StatType, stat.LevelToValue(level), source);
    }

    public void AddStat(STAT_CATEGORY_TYPE category, STAT_TYPE type, long value, object source)
    {
        // RemoveStats passes over a source that is not noted here, so whatever goes into
        // PlayerStats past this method cannot be taken back by it.
        _sources.Add(source);
        FindActorStats(category).AddStat(type, value, source);
    }

    public void ApplyMasteryStats(MASTERY_TYPE type)
    {
        foreach (var mastery in FindMasteryDatas(type)?.Values ?? Enumerable.Empty<NetMasteryData>())
            ApplyMasteryStats(mastery);
    }

    /// <summary>
    /// The record itself is the source. SetMasteryData copies new values into the record it keeps,
    /// so when a level has gone from 3 to 4, this finds the stats of level 3 under the same object,
    /// removes them and adds those of level 4. Pass the kept record, not the one it was copied
    /// from.
    /// </summary>
    public void ApplyMasteryStats(NetMasteryData mastery)
    {
        RemoveStats(mastery);
        var tables = Tables;
        var (idx, level) = (mastery.attr_idx, mastery.level);
        // Hero masteries have no case and add nothing here; TryApplyHeroStat reads them for a
        // single hero.
        switch ((MASTERY_TYPE)mastery.type)
        {
            case MASTERY_TYPE.STAT:
                // The first stat says for which weapon all of them count.
                if (tables.StatEnhanceTable.FindData(idx)?.stats is [var first, ..] stats)
                {
                    foreach (var stat in stats)
                        AddStat(first.StatCategoryType, stat.StatType, stat.LevelToValue(level), mastery);
                }
                break;
            case MASTERY_TYPE.TRAINING:
                // The rank picks the list and the level scales it, so these stats go stale with a
                // new training rank, too.
                AddStats(tables.TrainingStatTableData.FindData(idx)?.GetRankStats(_trainingRank), level, mastery);
                break;
            case MASTERY_TYPE.COLLECTION:
                // Here the level picks the row instead of scaling it, and the amounts count as
                // they stand.
                AddStats(tables.CollectionLevelTableData.FindData(idx, level)?.stat_list, mastery);
                break;
            case MASTERY_TYPE.GROWTH:
                AddGrowthStats(mastery);
                break;
            case MASTERY_TYPE.POTION:
                AddStats(tables.PotionTableData.FindData(idx)?.stat_list, level, mastery);
                break;
        }
    }

    public void ApplyHeroStats()
    {
        // All heroes share one source, so a change to one of them means adding up all of them
        // again.
        RemoveStats(HeroDatas);
        foreach (var (idx, hero) in HeroDatas)
        {
            AddStats(Tables.HeroTableData.FindData(idx)?.stat_list, hero.level, HeroDatas);
            AddStats(Tables.HeroRankStatTableData.FindData(idx, hero.rank)?.stat_list, HeroDatas);
        }
    }

    public void ApplyRelicStats()
    {
        RemoveStats(RelicDatas);
        foreach (var (idx, relic) in RelicDatas)
        {
            if (relic.level != 0)
                AddStats(Tables.RelicTableData.FindData(idx)?.stat_list, relic.level, RelicDatas);
        }
    }

    public void ApplyPetStats()
    {
        RemoveStats(PetDatas);
        foreach (var (idx, pet) in PetDatas)
        {
            // The first rank gives nothing: rank 2 asks for the rank stats of 1, rank 3 for those
            // of 2. The rank has then picked the list, and the level stays at 1.
            if (pet.rank > 1)
                AddStats(Tables.PetTableData.FindData(idx)?.GetRankStats(pet.rank - 1), 1, PetDatas);
        }
    }

    public void ApplyCostumeStats()
    {
        RemoveStats(CostumeDatas);
        foreach (var idx in CostumeDatas.Keys)
            AddStats(Tables.CostumeTableData.FindData(idx)?.stat_list, 1, CostumeDatas);
    }

    public void ApplyMonsterCardStats()
    {
        RemoveStats(MonsterCardDatas);
        foreach (var (idx, card) in MonsterCardDatas)
        {
            if (card.level != 0)
                AddStats(Tables.MonsterCardTableData.FindData(idx)?.stat_list, card.level, MonsterCardDatas);
        }
    }

    public void ApplyOrbEquipmentStats()
    {
        RemoveStats(OrbEquipmentDatas);
        for (var slot = ORB_EQUIP_SLOT_TYPE.WEAPON; slot < ORB_EQUIP_SLOT_TYPE.MAX; slot++)
        {
            if (FindOrbEquipmentData(slot) is not { } orb
                || Tables.OrbEquipmentTableData.FindData(orb.attr_idx) is not { } row)
                continue;
            // The orb's stats, the abilities of its row and the one ability of its own go by the
            // same level and the same source, so one RemoveStats takes back all of them.
            AddStats(row.stat_list, orb.level, OrbEquipmentDatas);
            foreach (var abilityIdx in row.orb_ability_list)
                AddOrbAbilityStats(abilityIdx, orb.level);
            AddOrbAbilityStats(orb.orb_ability_idx_0, orb.level);
        }
    }

    public void ApplyPlayerGrade() =>
        AddStats(Tables.PlayerGradeTableData.FindData(_playerGrade)?.stat_list, 1, this);

    public void ApplyPlayerGradeTrait()
    {
        for (var slot = 0; slot < TraitSlots && _playerTraitDeckData is not null; slot++)
            AddStats(Tables.TraitTableData.FindData(_playerTraitDeckData.GetTraitIndex(slot))?.stat_list, 1, this);
    }

    public void ApplyTrainingRank() =>
        AddStats(Tables.TrainingRankTableData.FindData(_trainingRank)?.stat_list, 1, this);

    public void ApplyEquipPet()
    {
        // A pet number alone is not enough: the pet needs a row and must be owned. Its rank then
        // picks the equip stats, and its level scales the level stats.
        if (Tables.PetTableData.FindData(_petIdx) is not { } row || FindPetBagData(_petIdx) is not { } pet)
            return;
        AddStats(row.GetEquipStats(pet.rank - 1), 1, this);
        AddStats(row.level_stats, pet.level, this);
    }

    public void ApplyBenefitStats()
    {
        RemoveStats(BenefitDatas);
        foreach (var (idx, benefit) in BenefitDatas)
            AddBenefitStats(idx, benefit.expire_date, BenefitDatas);
    }

    public void ApplyBenefitScheduleStats()
    {
        RemoveStats(BenefitScheduleDatas);
        foreach (var (idx, schedule) in BenefitScheduleDatas)
            AddBenefitStats(idx, schedule.end_date, BenefitScheduleDatas);
    }

    public void ApplyTitleStats()
    {
        RemoveStats(TitleDatas);
        // Goes through the table, not through the owned titles, because titles without a quest
        // count even if TitleDatas does not hold them.
        foreach (var row in Tables.TitleTableData.Infos)
        {
            if (IsTitleOwned(row))
                AddStats(row.stat_list, TitleDatas);
        }
    }

    public void ApplyEquipTitle()
    {
        var titles = Tables.TitleTableData;
        // The default title steps in only when the number has no row. A title that has a row but
        // is not owned adds nothing and is not replaced.
        if ((titles.FindData(_titleIdx) ?? titles.FindData(GameUtil.DEFAULT_TITLE_IDX)) is { } row && IsTitleOwned(row))
            AddStats(row.equip_stat_list, this);
    }

    /// <summary>Whether the account has a title; those without a quest are everybody's.</summary>
    private bool IsTitleOwned(TitleTable.TitleData row) => row.quest_type == QUEST_TYPE.NONE || HasTitle(row.idx);

    /// <summary>Adds a growth of hundreds of steps with few stats, which count together.</summary>
    private void AddGrowthStats(NetMasteryData mastery)
    {
        var steps = Tables.StatGrowthTableData.FindGroupData(mastery.attr_idx);
        Span<long> sums = stackalloc long[(int)STAT_TYPE.MAX];
        // Level 3 adds up steps 0, 1 and 2. A level beyond the last step stops there, and without
        // a group the comparison with null is false, so nothing is summed.
        for (var i = 0; i < mastery.level && i < steps?.Count; i++)
        {
            foreach (var stat in steps[i].stat_list)
                sums[(int)stat.StatType] += stat.Amount;
        }
        for (var type = STAT_TYPE.NONE; type < STAT_TYPE.MAX; type++)
        {
            if (sums[(int)type] != 0)
                AddStat(STAT_CATEGORY_TYPE.BASE, type, sums[(int)type], mastery);
        }
    }

    /// <summary>Adds plain amounts, for everybody.</summary>
    private void AddStats(List<Stat>? stats, object source)
    {
        foreach (var stat in stats ?? [])
            AddStat(STAT_CATEGORY_TYPE.BASE, stat.StatType, stat.Amount, source);
    }

    private void AddOrbAbilityStats(int orbAbilityIdx, int level) =>
        AddStats(Tables.OrbAbilityTableData.FindData(orbAbilityIdx)?.stat_list, level, OrbEquipmentDatas);

    private void AddBenefitStats(int idx, DateTime end, object source)
    {
        // The last moment still counts. Time is compared only here, so a benefit that runs out
        // later stays in the stats until they are applied again.
        if (end >= Now
            && Tables.BenefitTableData.FindData(idx) is { type: BENEFIT_TYPE.PLAYER_STAT } row)
            AddStats(row.stat_list, source);
    }
}
