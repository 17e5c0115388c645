/*
 * Spends copies, boxes and materials on pets, cards and collections. RaiseKeepsakes opens the
 * boxes first, so what they hold can already be used by the steps after it. The FindRipe methods
 * and FindMixableGear return one owned item that can take its next step, or null; callers use them
 * as a test before a request for all, or to raise just that item. Summon is shared with the gear
 * summons and reports whether to go on.
 */
namespace Quellmoor.Game.Pace;

/// <summary>What grows by copies and care: pets, cards, collections, and what lies in boxes.</summary>
internal sealed partial class DailyLife
{
    private const int MostBoxesAtOnce = 100;

    private void RaiseKeepsakes()
    {
        OpenBoxes();
        if (IsOpen(UI_NOTIFICATION_TYPE.TAB_HERO_PET))
            RaisePets();
        // Several cards share a group, so Distinct keeps each group from being handled more than
        // once.
        foreach (var group in Tables.MonsterCardTableData.Infos.Select(static card => card.group_idx).Distinct())
            RaiseCards(group);
        foreach (var collection in Tables.CollectionTableData.Infos)
        {
            // Level is read again in each round, and the answer must have raised it for the loop
            // to move on to the next reward.
            while (User.GetMasteryLevel(MASTERY_TYPE.COLLECTION, collection.idx) is var level && User.HasCollectionReward(collection.idx, level))
                client.Ask<NetEnhanceCollectionLevel>(done => Online.SendEnhanceCollectionLevel(collection.idx, level + 1, done));
        }
    }

    /// <summary>Of a choice the last is taken that the player does not have yet.</summary>
    private void OpenBoxes()
    {
        // ToList keeps the enumeration apart from ItemDatas, which opening may change. A kind of
        // box that first turns up during the loop is not in this list.
        foreach (var box in User.ItemDatas.Values.Where(static box => box.amount > 0).ToList())
        {
            switch (Tables.ItemTableData.FindData(box.attr_idx)?.item_type)
            {
                case ITEM_TYPE.RANDOM_BOX:
                    // A stack of 250 opens 100 and leaves 150 for a later call.
                    client.Ask<NetOpenRandomBox>(done => Online.SendOpenRandomBox(box.attr_idx, (int)Math.Min(box.amount, MostBoxesAtOnce), done));
                    break;
                case ITEM_TYPE.SELECTIVE_BOX:
                    var choice = Tables.SelectiveBoxTableData.FindData(box.attr_idx)!.reward_list
                        .FindLastIndex(static reward => User.FindBagData(reward.RewardType, reward.Index) is null);
                    // FindLastIndex gives -1 when the player owns every choice; Math.Max turns
                    // that into 0, the first one.
                    client.Ask<NetOpenSelectiveBox>(done => Online.SendOpenSelectiveBox(box.attr_idx, Math.Max(0, choice), done));
                    break;
            }
        }
    }

    /// <summary>The rarest walks along, and is fed first.</summary>
    private void RaisePets()
    {
        while (Summon(GACHA_GROUP_TYPE.PET, static banner => banner.ticket_gacha_0))
        {
        }
        if (FindRipePet() is not null)
            client.Ask<NetEnhancePetRankAll>(Online.SendEnhancePetRankAll);
        // The highest grade comes first, so it gets the food before the others and is the first to
        // be compared with the pet that walks along.
        foreach (var pet in User.StatData.PetDatas.Values.OrderByDescending(static pet => Tables.PetTableData.FindData(pet.attr_idx)!.grade).ToList())
        {
            // Only a strictly higher grade replaces the present pet; an equal one leaves it. Index
            // 0 means that none is out yet.
            if (Me.Player.pet_idx == 0 || Tables.PetTableData.FindData(Me.Player.pet_idx)!.grade < Tables.PetTableData.FindData(pet.attr_idx)!.grade)
                client.Ask<NetEquipPet>(done => Online.SendEquipPet(pet.attr_idx, done));
            // Reads pet.level from the same object in each round, so it counts on the answer
            // updating that object. The rank sets the limit.
            while (pet.level < Tables.PetRankCostTableData.FindData(pet.rank)!.max_level && User.HasCost(Tables.PetEnhanceTableData.FindData(pet.level)!.cost))
                client.Ask<NetEnhancePetLevel>(done => Online.SendEnhancePetLevel(pet.attr_idx, pet.level + 1, done));
        }
    }

    private void RaiseCards(int group)
    {
        if (FindRipeCard(group) is not null)
            client.Ask<NetMonsterCardEnhanceLevelAllByGroup>(done => Online.SendEnhanceMonsterCardAllByGroup(group, done));
        while (User.HasMonterCardGroupReward(group))
        {
            // Steps are taken in order, one per request: after step 2 it asks for 3, and without a
            // record for 1.
            var taken = User.FindProgressiveRewardData(PROGRESSIVE_REWARD_TYPE.MONSTER_CARD_GROUP, group)?.reward_step ?? 0;
            client.Ask<NetMonsterCardReceiveGroupReward>(done => Online.SendGetMonsterCardGroupReward(group, taken + 1, done));
        }
    }

    /// <summary>One that has copies enough for its next step; the same for the others.</summary>
    private static NetBagData? FindRipeRelic() => User.StatData.RelicDatas.Values.FirstOrDefault(static relic =>
        relic.level < Tables.RelicTableData.FindData(relic.attr_idx)!.max_level && relic.amount >= Tables.RelicEnhanceCostTableData.FindData(relic.level + 1)!.cost_amount);

    /// <summary>
    /// A cost of 0 or less does not match, so a pet with no awakening to pay for is not ripe
    /// however many copies there are.
    /// </summary>
    private static NetBagData? FindRipePet() =>
        User.StatData.PetDatas.Values.FirstOrDefault(static pet => User.GetPetAwakeningCost(pet.attr_idx) is > 0 and var pieces && pet.amount >= pieces);

    /// <summary>
    /// The card's limit is tested before the cost, because the cost row for level + 1 is read
    /// without a check and need not exist beyond the limit.
    /// </summary>
    private static NetBagData? FindRipeCard(int group) => User.StatData.MonsterCardDatas.Values.FirstOrDefault(owned =>
        Tables.MonsterCardTableData.FindData(owned.attr_idx) is { } card && card.group_idx == group && owned.level < card.max_level
        && owned.amount >= Tables.MonsterCardLevelCostTableData.FindData(owned.level + 1)!.cost_amount);

    /// <summary>
    /// Without a next rank the cost is null, and comparing null with the amount gives false, so
    /// such a piece is passed over.
    /// </summary>
    private static NetBagData? FindRipeGear(EQUIP_TYPE kind) => User.StatData.EquipmentDatas.Values.FirstOrDefault(piece =>
        Tables.EquipmentTableData.FindData(piece.attr_idx) is { } row && row.equip_slot == kind && EquipmentCopies.FindRankUp(Tables, piece)?.rankup_cost_amount <= piece.amount);

    private static NetBagData? FindMixableGear(EQUIP_TYPE kind) => User.StatData.EquipmentDatas.Values.FirstOrDefault(piece =>
        Tables.EquipmentTableData.FindData(piece.attr_idx) is { } row && row.equip_slot == kind && EquipmentCopies.CountMixes(Tables, row, piece) > 0);

    /// <summary>Whether it could be paid for.</summary>
    private bool Summon(GACHA_GROUP_TYPE type, Func<GachaGroupTable.GachaGroupData, int> buttonOf)
    {
        // The level picks the banner row and is sent along with the button, so both belong to the
        // same banner.
        var level = User.GetGachaLevel(type);
        var button = buttonOf(Tables.GachaGroupTableData.FindData(type, level)!);
        // A button without a summon or a price that cannot be paid gives false before anything is
        // sent. Callers loop on this result.
        return Tables.GachaTableData.FindData(button) is { } summon && User.HasCosts(summon.cost_list)
            && client.Ask<NetGacha>(done => Online.SendGacha(type, level, button, done)).IsOk;
    }
}
