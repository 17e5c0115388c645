namespace Quellmoor.Game;

/// <summary>How far the player has come with what is collected. Windows and server count alike.</summary>
public static class CollectionProgress
{
    /// <summary>Levels, or awakenings, of all that belongs to a collection.</summary>
    public static int Of(IAccount account, int collectionIdx)
    {
        if (account.Tables.CollectionTableData.FindData(collectionIdx) is not { } collection
            || account.Tables.CollectionSetTableData.FindGroupData(collectionIdx) is not { } set)
        {
            Log.Error($"{collectionIdx} : Collection data or Collection set group not found.");
            return 0;
        }
        return set.Select(thing => account.FindBag(collection.bag_type, thing.target_idx)).OfType<NetBagData>()
            .Sum(owned => Math.Max(0, collection.target == COLLECTION_TARGET_TYPE.LEVEL ? owned.level : owned.rank - 1));
    }

    /// <summary>Levels of all cards of a group.</summary>
    public static int OfCards(IAccount account, int groupIdx) =>
        account.Tables.MonsterCardTableData.FindGroupData(groupIdx)?.Sum(card => account.FindBag(BAG_TYPE.MONSTER_CARD, card.idx)?.level ?? 0) ?? 0;
}
