namespace Quellmoor.Game;

/// <summary>
/// What copies of a piece are for. Windows, guides and the server ask here: the next rank wants them first, only then can they be combined
/// into a better piece.
/// </summary>
public static class EquipmentCopies
{
    /// <summary>The present rank, when it can rise.</summary>
    public static EquipmentRankTable.EquipmentRankData? FindRankUp(TableManager tables, NetBagData? owned) =>
        tables.EquipmentRankTableData.FindData(owned?.rank ?? 1) is { rankup_type: RANKUP_TYPE.TRANSCEND or RANKUP_TYPE.AWAKE } rank ? rank : null;

    /// <summary>Whether copies of the piece can be made into a better one, if there are enough.</summary>
    public static bool IsMixable(TableManager tables, EquipmentTable.EquipmentData row, NetBagData? owned) =>
        row.equip_slot != EQUIP_TYPE.SPECIAL && row.mix_reward.Index != 0 && row.mix_cost.Amount > 0 && FindRankUp(tables, owned) is null;

    /// <summary>How many better pieces the copies make.</summary>
    public static long CountMixes(TableManager tables, EquipmentTable.EquipmentData row, NetBagData? owned) =>
        owned is not null && IsMixable(tables, row, owned) ? owned.amount / row.mix_cost.Amount : 0;
}
