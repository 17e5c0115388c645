/*
 * Holds StatData, the store of masteries, worn equipment, orbs and heroes from which strength is
 * counted, and answers whether any of it can be raised or claimed. SetStatData builds it anew from
 * a full load; after that, single records are merged in by key. Changes reach the stats either by
 * SetDirty or by ApplyStats, and ApplyCharacterStat hands them on to the fighter on the idle
 * stage. The questions about awakening, mixing and collections combine the bags with the tables
 * and change nothing.
 */
namespace Quellmoor.Game;

/// <summary>How far everything has grown, and whether it can grow on.</summary>
public sealed partial class UserManager
{
    /// <summary>
    /// A hero is finished on reaching this rank: the callers of LastRankOf compare with &gt;=.
    /// </summary>
    private const int RanksOfCommonHeroes = 11;
    private const int RanksOfRareHeroes = 16;
    private const int FirstRareGrade = 4;
    /// <summary>
    /// Compared with &gt;, unlike the hero limits: a pet of rank 10 can still wake, and only one of
    /// rank 11 is finished and has pieces to refund.
    /// </summary>
    private const int LastPetRank = 10;

    /// <summary>All that the account adds to its heroes.</summary>
    public PlayerStatData StatData { get; set; } = new();

    /// <summary>Shows what a change would do to them.</summary>
    public PlayerStatDataChangeHelper StatDataChangeHelper { get; } = new();

    public void SetStatData(NetGetFullPlayerData value)
    {
        StatData.Clear();   // nobody else gives back what it has from the pool; who fights has taken over its stats long ago
        StatData = new PlayerStatData(value);
        // The helper must be tied to the new object each time StatData is replaced, or it would go
        // on working with the cleared one.
        StatDataChangeHelper.Initialize(StatData);
    }

    /// <summary>Counts anew what the player itself has reached or wears.</summary>
    public void ApplyPlayerStat()
    {
        // Before the player is loaded there is nothing to count. Otherwise all inputs are set
        // first, and ApplyStats runs once at the end to take them in together.
        if (PlayerData is null)
            return;
        StatData.SetPlayerGrade(PlayerData.grade);
        ApplyGradeTrait();
        ApplyTrainingRank();
        ApplyEquipPet();
        ApplyEquipTitle();
        StatData.ApplyStats(false);
    }

    /// <summary>
    /// Hands on null when the player has no trait deck under the chosen index.
    /// </summary>
    public void ApplyGradeTrait() =>
        StatData.SetPlayerGradeTrait(FindTraitDeckData((int)TRAIT_TYPE.PLAYER_GRADE, PlayerData?.trait_deck_idx ?? 0));

    public void ApplyTrainingRank() => StatData.SetTrainingRank(TrainingRank);

    public void ApplyEquipPet() => StatData.SetPetIdx(PetIdx);

    public void ApplyEquipTitle() => StatData.SetTitleIdx(PlayerData?.title_idx ?? 0);

    /// <summary>Makes whoever fights on the idle stage as strong as he is now. Other battles go on as they began.</summary>
    public void ApplyCharacterStat()
    {
        if (!GM.IsWorld<EntityStageWorld>() || StageInfo.BattleType != BATTLE_TYPE.STAGE)
            return;
        if (GM.GetClient() is { } client)
            GameUtil.ApplyPlayerStat(client, StatData);
        // Raised even when there is no client to strengthen, but not outside the idle stage.
        SetRefreshEvent(REFRESH_EVENT_TYPE.BATTLE_POINT);
    }

    public NetMasteryData? FindMasteryData(MASTERY_TYPE masteryType, int idx) => StatData.FindMasteryData(masteryType, idx);

    public NetMasteryData? FindStatMasteryData(int idx) => FindMasteryData(MASTERY_TYPE.STAT, idx);

    public int GetMasteryLevel(MASTERY_TYPE masteryType, int idx) => FindMasteryData(masteryType, idx)?.level ?? 0;

    /// <summary>
    /// Adds up the levels of all masteries of the type; 0 when the type has none yet.
    /// </summary>
    public int GetTotalMasteryLevel(MASTERY_TYPE masteryType) => StatData.FindMasteryDatas(masteryType)?.Values.Sum(static mastery => mastery.level) ?? 0;

    public void ApplyMasteries(List<NetMasteryData> masteryDatas)
    {
        // Each record only marks the stats as dirty; the count follows once for the whole list,
        // and not at all for an empty one.
        masteryDatas.ForEach(SetMasteryData);
        if (masteryDatas.Count > 0)
            StatData.ApplyStats(false);
    }

    public void SetMasteryData(NetMasteryData data)
    {
        StatData.SetMasteryData(data);
        StatData.SetDirty(true);
    }

    public NetHeroEquipData? FindHeroEquipData(int idx) => StatData.FindHeroEquipData(idx);

    public void ApplyHeroEquipData(NetHeroEquipData value) => Merge(StatData.HeroEquipDatas, value.hero_idx, value);

    /// <summary>Whether a hero wears the weapon that was made for it.</summary>
    public bool HasOurInventoryEquippedSpecial() =>
        StatData.HeroEquipDatas.Values.Any(static equip =>
            equip.special_equipment_idx != 0
            && TableManager.Instance.HeroTableData.FindData(equip.hero_idx)?.special_weapon_idx == equip.special_equipment_idx);

    /// <summary>Whether the hero's own weapon lies about, or waits in several copies.</summary>
    public bool IsSpecialWeaponNotiRequired(int heroIdx)
    {
        const int FirstGradeWithWeapon = 3;
        // Needs a weapon in the bag. If the hero does not wear it, that alone is enough; if he
        // does, there must be a spare copy and room to level. The comparison is negated on purpose
        // of its null case: a rank without a table row yields false inside and so counts as not
        // yet full.
        return TableManager.Instance.HeroTableData.FindData(heroIdx) is { grade: >= FirstGradeWithWeapon, special_weapon_idx: > 0 } hero
            && FindEquipmentBagData(hero.special_weapon_idx) is { } weapon
            && ((FindHeroEquipData(heroIdx)?.special_equipment_idx ?? 0) != hero.special_weapon_idx
                || weapon.amount > 0 && !(weapon.level >= TableManager.Instance.EquipmentRankTableData.FindData(weapon.rank)?.max_level));
    }

    /// <summary>−1 when the hero cannot wake any further.</summary>
    public static int GetHeroAwakeningCost(int heroIdx, int rank) => GetHeroAwakeningCost(TableManager.Instance, heroIdx, rank);

    /// <summary>
    /// Rank is the present one, and its row holds the price of the next step. A hero of grade 4 at
    /// rank 15 pays cost_amount_ssr from row 15; at rank 16 he gets −1. An unknown hero or a
    /// missing row gives −1 too.
    /// </summary>
    public static int GetHeroAwakeningCost(TableManager tables, int heroIdx, int rank)
    {
        if (tables.HeroTableData.FindData(heroIdx) is not { } hero || rank >= LastRankOf(hero)
            || tables.HeroRankTableData.FindData(rank) is not { } cost)
            return -1;
        return CostOfGrade(hero.grade, cost.cost_amount_n, cost.cost_amount_r, cost.cost_amount_sr, cost.cost_amount_ssr, cost.cost_amount_ur);
    }

    public int GetHeroAwakeningCost(int heroIdx) => FindHeroBagData(heroIdx) is { } hero ? GetHeroAwakeningCost(heroIdx, hero.rank) : -1;

    /// <summary>−1 when the pet cannot wake any further.</summary>
    public static int GetPetAwakeningCost(TableManager tables, int petIdx, int rank)
    {
        if (tables.PetTableData.FindData(petIdx) is not { } pet || rank > LastPetRank || tables.PetRankCostTableData.FindData(rank) is not { } cost)
            return -1;
        return CostOfGrade(pet.grade, cost.cost_amount_n, cost.cost_amount_r, cost.cost_amount_sr, cost.cost_amount_ssr, cost.cost_amount_ur);
    }

    public int GetPetAwakeningCost(int petIdx) =>
        FindPetBagData(petIdx) is { } pet ? GetPetAwakeningCost(TableManager.Instance, petIdx, pet.rank) : -1;

    /// <summary>
    /// A hero who is not owned has the cost −1, which CanPayPieces refuses.
    /// </summary>
    public bool IsAwakeningAvailable(int heroIdx) => CanPayPieces(FindHeroBagData(heroIdx), GetHeroAwakeningCost(heroIdx));

    public bool IsPetAwakeningAvailable(int petIdx) => CanPayPieces(FindPetBagData(petIdx), GetPetAwakeningCost(petIdx));

    /// <summary>Pieces of a hero that needs no more.</summary>
    public bool HasRefundableHeroPeice(int heroIdx) =>
        FindHeroBagData(heroIdx) is { amount: > 0 } owned
        && TableManager.Instance.HeroTableData.FindData(heroIdx) is { } hero && owned.rank >= LastRankOf(hero);

    public bool HasRefundablePetPeice(int petIdx) => FindPetBagData(petIdx) is { amount: > 0, rank: > LastPetRank };

    /// <summary>The dot of the first kind of equipment of which enough pieces can be mixed.</summary>
    public UI_NOTIFICATION_TYPE GetMixableNotifyType(EQUIP_CATEGORY_TYPE categoryType)
    {
        // The order of the table decides which dot is shown when several kinds can be mixed.
        foreach (var row in TableManager.Instance.EquipmentTableData.Infos)
        {
            if (IsOfCategory(row.equip_slots, categoryType) && EquipmentCopies.CountMixes(TableManager.Instance, row, FindEquipmentBagData(row.idx)) > 0)
                return row.equip_slot.ToNotiType();
        }
        return UI_NOTIFICATION_TYPE.NONE;
    }

    public NetOrbEquipmentData? FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE slotType) => StatData.FindOrbEquipmentData(slotType);

    public void ApplyOrbEquipmentDatas(List<NetOrbEquipmentData> datas) => datas.ForEach(ApplyOrbEquipmentData);

    public void ApplyOrbEquipmentData(NetOrbEquipmentData data)
    {
        // The slot is the key, so a new piece overwrites the record of the one that was there.
        Merge(StatData.OrbEquipmentDatas, (ORB_EQUIP_SLOT_TYPE)data.slot_type, data);
        QuestManager.Instance.SetRefresh();
        SetRefreshEvent(REFRESH_EVENT_TYPE.ORB_EQUIPMENT);
    }

    /// <summary>Forgets the pieces that were crushed: they cannot come back any more.</summary>
    public void RemoveOrbEquipmentHistoryDatas()
    {
        // Counts down and stops before HISTORY_MIN, which is itself left alone. This relies on
        // HISTORY_0 being the highest of the history slots in the enum. Removing an empty slot
        // does nothing.
        for (var slot = ORB_EQUIP_SLOT_TYPE.HISTORY_0; slot > ORB_EQUIP_SLOT_TYPE.HISTORY_MIN; slot--)
            StatData.OrbEquipmentDatas.Remove(slot);
    }

    /// <summary>The animation of an orb of that tier.</summary>
    public static string GetOrbEquipmentGrade(int tier) => tier switch { 7 => "aaa", 8 => "s", 9 => "ss", 10 => "sss", _ => "None" };

    public int GetCollectionProgress(int collectionIdx) => CollectionProgress.Of(this, collectionIdx);

    /// <summary>
    /// Level is the one already claimed, so the target is read from the next row: at level 2, row 3
    /// decides. After the last level there is no row and the answer is false.
    /// </summary>
    public bool HasCollectionReward(int collectionIdx, int level) =>
        TableManager.Instance.CollectionLevelTableData.FindData(collectionIdx, level + 1) is { } next
        && GetCollectionProgress(collectionIdx) >= next.target_value;

    /// <summary>The collections of which a level can be claimed now.</summary>
    public IEnumerable<CollectionTable.CollectionData> FindCollectionRewards(BAG_TYPE type) => TableManager.Instance.CollectionTableData.Infos
        .Where(row => row.bag_type == type && HasCollectionReward(row.idx, GetMasteryLevel(MASTERY_TYPE.COLLECTION, row.idx)));

    public int GetMonsterCardGroupProgress(int groupIdx) => CollectionProgress.OfCards(this, groupIdx);

    public bool HasMonterCardGroupReward(int groupIdx)
    {
        // This overload counts from 0, so taken + 1 is the number of rows to skip. With a stored
        // reward_step of 2, taken is 1 and the first two rows are passed over; with no record,
        // taken is −1 and none are. An unknown group gives false.
        var taken = GetProgressiveRewardedStep(PROGRESSIVE_REWARD_TYPE.MONSTER_CARD_GROUP, groupIdx);
        var progress = GetMonsterCardGroupProgress(groupIdx);
        return TableManager.Instance.MonsterCardGroupRewardTableData.FindGroupData(groupIdx)?.Skip(taken + 1)
            .Any(step => progress >= step.require_level) == true;
    }

    public bool HasMonsterCardReward(int cardIdx, int maxLevel)
    {
        if (FindMonsterCardBagData(cardIdx) is not { } card)
            return false;
        // At the highest level there is no next cost to meet; one spare copy is enough.
        if (card.level >= maxLevel && card.amount >= 1)
            return true;
        // GetRewardAmount takes off what is already spent on this side, so those copies are not
        // offered again. Without a row for the next level, one copy suffices.
        var copies = GetRewardAmount(REWARD_TYPE.MONSTER_CARD, cardIdx);
        return copies >= (TableManager.Instance.MonsterCardLevelCostTableData.FindData(card.level + 1)?.cost_amount ?? 1);
    }

    /// <summary>
    /// Copies the fields into a record owned by the dictionary instead of storing the caller's
    /// object. Whoever already holds that record sees the new values. The key must be the one that
    /// data itself carries.
    /// </summary>
    private static void Merge<TKey, T>(Dictionary<TKey, T> known, TKey key, T data) where TKey : notnull where T : class, new()
    {
        if (!known.TryGetValue(key, out var record))
            known.Add(key, record = new T());
        Extensions.Copy(record, data);
    }

    /// <summary>
    /// The −1 for no further step fails the first test, as does a cost of 0, so neither looks
    /// payable.
    /// </summary>
    private static bool CanPayPieces(NetBagData? owned, int cost) => cost >= 1 && owned is not null && owned.amount >= cost;

    /// <summary>
    /// Grade 3 ends at 11, grade 4 at 16.
    /// </summary>
    private static int LastRankOf(HeroTable.HeroData hero) => hero.grade >= FirstRareGrade ? RanksOfRareHeroes : RanksOfCommonHeroes;

    /// <summary>
    /// Grades count from 1: with five costs, grade 3 takes the third, while 0 and 6 give −1.
    /// </summary>
    private static int CostOfGrade(int grade, params ReadOnlySpan<int> costs) => grade >= 1 && grade <= costs.Length ? costs[grade - 1] : -1;

    /// <summary>
    /// The arms are tried from the top and depend on the order of the enum: what is not WEAPON but
    /// lies up to SHOES is armour, and from there up to ACCESSORY_HEAD accessories. Slots beyond
    /// that match every category.
    /// </summary>
    private static bool IsOfCategory(EQUIP_SLOT_TYPE slot, EQUIP_CATEGORY_TYPE category) => slot switch
    {
        EQUIP_SLOT_TYPE.WEAPON => category == EQUIP_CATEGORY_TYPE.WEAPON,
        <= EQUIP_SLOT_TYPE.SHOES => category == EQUIP_CATEGORY_TYPE.ARMOR,
        <= EQUIP_SLOT_TYPE.ACCESSORY_HEAD => category == EQUIP_CATEGORY_TYPE.ACCESSORY,
        _ => true,
    };
}
