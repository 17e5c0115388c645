/*
 * Fills a player's data in memory with rows drawn from the game tables, so that the account looks
 * long played. Fill runs the whole course: bags first, then cleared stages, orbs, traits, hero
 * weapons, masteries and summon counts, with a private helper for each kind of row that needs
 * lookups or derived values. Levels, ranks and tiers are worked out from row numbers and not drawn
 * at random, so the same tables and player give the same result. Only bags are checked against
 * what is already owned; the other lists are simply appended to, so a second run would add their
 * rows again.
 */
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Plenty of everything, for developers who want to see an account that has played for long.</summary>
public static class Riches
{
    private const int GoodScore = 230;
    /// <summary>
    /// Serves as the highest level a bag can get, the level of each orb and the base of the growth
    /// tracks.
    /// </summary>
    private const int Level = 37;
    private const int Grades = 10;
    private const int Ranks = 5;
    private const int OfEachKind = 846;
    private const int BestTrait = 6, TraitsOfHero = 3;
    private const int Summons = 1450, GiftsTaken = 3;
    private const int TrainedStats = 10;
    private const int TrainingOfSecondTier = 220;

    /// <summary>Heroes, pets, things and tokens of every kind; each fourth hero is still to be found.</summary>
    public static void Fill(NetGetFullPlayerData data, TableManager tables)
    {
        AddBags(data, data.heroList, BAG_TYPE.HERO, tables.HeroTableData.Infos.Select(static row => row.idx).Where(static (_, i) => i % 4 != 3));
        AddBags(data, data.petList, BAG_TYPE.PET, tables.PetTableData.Infos.Select(static row => row.idx));
        AddBags(data, data.itemList, BAG_TYPE.ITEM, tables.ItemTableData.Infos.Select(static row => row.idx));
        AddBags(data, data.tokenList, BAG_TYPE.TOKEN, tables.TokenTableData.Infos.Select(static row => row.idx));
        AddBags(data, data.equipmentList, BAG_TYPE.EQUIPMENT, tables.EquipmentTableData.Infos.Select(static row => row.idx));
        // AddBags derives levels from idx alone, so they are cut here to what the piece's rank
        // allows. A rank without a row leaves the level as it is.
        foreach (var piece in data.equipmentList)
            piece.level = Math.Min(piece.level, tables.EquipmentRankTableData.FindData(piece.rank)?.max_level ?? piece.level);
        AddBags(
            data, data.monsterCardList, BAG_TYPE.MONSTER_CARD,
            tables.MonsterCardTableData.Infos.Select(static row => row.idx).Where(static (_, i) => i % 4 != 3));
        // Each card in the list, also one owned before, must have a row in the table; there is no
        // fallback as for equipment.
        foreach (var card in data.monsterCardList)
            card.level = Math.Min(card.level, tables.MonsterCardTableData.FindData(card.attr_idx)!.max_level);
        AddBags(data, data.relicList, BAG_TYPE.RELIC, tables.RelicTableData.Infos.Select(static row => row.idx));
        // The last row of a group in table order counts as the furthest stage.
        foreach (var group in tables.StageTableData.Infos.GroupBy(static stage => stage.stage_group_idx))
            data.stageClearList.Add(new NetStageClearData { pid = data.player.pid, stage_group_idx = group.Key, stage_idx = BestOf(group.Last()) });
        // RING itself is left out. The remainder keeps tiers within 1 to 10: a slot of value 12
        // gets tier 3.
        for (var slot = ORB_EQUIP_SLOT_TYPE.WEAPON; slot < ORB_EQUIP_SLOT_TYPE.RING; slot++)
            AddOrb(data, tables, slot, slot, (int)slot % Grades + 1);
        AddOrb(data, tables, ORB_EQUIP_SLOT_TYPE.TEMP, ORB_EQUIP_SLOT_TYPE.GLOVES, Grades - 2);
        for (var slot = ORB_EQUIP_SLOT_TYPE.HISTORY_3; slot <= ORB_EQUIP_SLOT_TYPE.HISTORY_0; slot++)
            AddOrb(data, tables, slot, ORB_EQUIP_SLOT_TYPE.BELT, (int)slot % Grades + 1);
        AddTraits(data, tables, TRAIT_TYPE.PLAYER_GRADE, 1, data.player.grade - 1);
        // Goes by the table and not by the owned heroes, so those left out of the bags above are
        // included.
        foreach (var hero in tables.HeroTableData.Infos.Where(static hero => hero.special_weapon_idx > 0))
        {
            AddTraits(data, tables, TRAIT_TYPE.HERO, hero.idx, TraitsOfHero);
            data.heroEquipList.Add(
                new NetHeroEquipData { pid = data.player.pid, hero_idx = hero.idx, grade = 1, special_equipment_idx = hero.special_weapon_idx });
        }
        // The first five stats reach their own maximum; the next five, i from 5 to 9, get 225 to
        // 229.
        foreach (var (row, i) in tables.TrainingStatTableData.Infos.Select(static (row, i) => (row, i)).Take(TrainedStats))
            AddMastery(data, MASTERY_TYPE.TRAINING, row.idx, i < TrainedStats / 2 ? row.max_enhance_level : TrainingOfSecondTier + i);
        // Whole division gives the tracks levels 37, 18 and 12.
        for (var track = 1; track <= 3; track++)
            AddMastery(data, MASTERY_TYPE.GROWTH, track, Level / track);
        foreach (var group in (GACHA_GROUP_TYPE[])[GACHA_GROUP_TYPE.HERO, GACHA_GROUP_TYPE.PET])
        {
            data.gachaHistoryList.Add(
                new NetGachaHistoryData { pid = data.player.pid, attr_idx = (int)group, total_count = Summons, reward_count = GiftsTaken });
            data.gachaCountList.Add(new NetGachaCountData { pid = data.player.pid, attr_idx = (int)group, gacha_count = Summons, reward_count = GiftsTaken });
        }
    }

    /// <summary>Gives a trait of each grade, the best first.</summary>
    private static void AddTraits(NetGetFullPlayerData data, TableManager tables, TRAIT_TYPE type, int index, int slots)
    {
        var deck = new NetTraitDeckData { pid = data.player.pid, trait_type = (int)type, index = index, trait_1_lock = 1 };
        // Table slots count from 1, the deck's fields from 0: slot 0 takes the trait of table slot
        // 1 with grade 6, slot 2 that of table slot 3 with grade 4. Without a match the field
        // keeps its default. The field is found by its name, so renaming trait_N_idx breaks this
        // only at run time.
        for (var slot = 0; slot < slots; slot++)
        {
            if (tables.TraitTableData.FindGroupData(type)?.Find(row => row.slot == slot + 1 && row.grade == BestTrait - slot) is { } trait)
                typeof(NetTraitDeckData).GetField($"trait_{slot}_idx")!.SetValue(deck, trait.idx);
        }
        data.traitDeckList.Add(deck);
    }

    private static void AddMastery(NetGetFullPlayerData data, MASTERY_TYPE type, int idx, int level) =>
        data.masteryList.Add(new NetMasteryData { pid = data.player.pid, type = (int)type, attr_idx = idx, level = level });

    private static void AddOrb(NetGetFullPlayerData data, TableManager tables, ORB_EQUIP_SLOT_TYPE place, ORB_EQUIP_SLOT_TYPE kind, int grade)
    {
        // A kind that lacks this tier leaves the place empty. Below, the tier also serves as a
        // position in the ability table, which must therefore have more rows than the highest tier
        // used.
        if (tables.OrbEquipmentTableData.Infos.Find(row => row.orb_equip_slot_type == kind && row.tier == grade) is not { } row)
            return;
        data.orbEquipmentList.Add(new NetOrbEquipmentData
        {
            pid = data.player.pid,
            slot_type = (int)place,
            attr_idx = row.idx,
            level = Level,
            orb_ability_idx_0 = tables.OrbAbilityTableData.Infos[grade].idx,
        });
    }

    private static void AddBags(NetGetFullPlayerData data, List<NetBagData> bags, BAG_TYPE type, IEnumerable<int> rows)
    {
        // The filter runs lazily, while bags grows, so an idx that appears twice in rows is added
        // once. For idx 100 the level is 1 + 26 = 27 and the rank 1 + 0 = 1.
        foreach (var idx in rows.Where(idx => !bags.Exists(owned => owned.attr_idx == idx)))
            bags.Add(new NetBagData
            {
                pid = data.player.pid,
                type = (int)type,
                attr_idx = idx,
                level = 1 + idx % Level,
                amount = OfEachKind,
                rank = 1 + idx % Ranks,
            });
    }

    /// <summary>The best result there. Where only a score counts it stands in the place of the stage.</summary>
    private static int BestOf(StageTable.StageData last) => last.idx == last.stage_group_idx ? GoodScore : last.idx;
}
