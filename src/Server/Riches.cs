using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Plenty of everything, for developers who want to see an account that has played for long.</summary>
public static class Riches
{
    private const int Level = 37;
    private const int Grades = 10;
    private const int Ranks = 5;
    private const int OfEachKind = 846;

    /// <summary>Heroes, pets, things and tokens of every kind; each fourth hero is still to be found.</summary>
    public static void Fill(NetGetFullPlayerData data, TableManager tables)
    {
        AddBags(data, data.heroList, BAG_TYPE.HERO, tables.HeroTableData.Infos.Select(static row => row.idx).Where(static (_, i) => i % 4 != 3));
        AddBags(data, data.petList, BAG_TYPE.PET, tables.PetTableData.Infos.Select(static row => row.idx));
        AddBags(data, data.itemList, BAG_TYPE.ITEM, tables.ItemTableData.Infos.Select(static row => row.idx));
        AddBags(data, data.tokenList, BAG_TYPE.TOKEN, tables.TokenTableData.Infos.Select(static row => row.idx));
        AddBags(data, data.equipmentList, BAG_TYPE.EQUIPMENT, tables.EquipmentTableData.Infos.Select(static row => row.idx));
        AddBags(data, data.relicList, BAG_TYPE.RELIC, tables.RelicTableData.Infos.Select(static row => row.idx));
        for (var slot = ORB_EQUIP_SLOT_TYPE.WEAPON; slot < ORB_EQUIP_SLOT_TYPE.RING; slot++)
        {
            var grade = (int)slot % Grades + 1;
            if (tables.OrbEquipmentTableData.Infos.Find(row => row.orb_equip_slot_type == slot && row.tier == grade) is { } row)
                data.orbEquipmentList.Add(new NetOrbEquipmentData { pid = data.player.pid, slot_type = (int)slot, attr_idx = row.idx, level = Level });
        }
    }

    private static void AddBags(NetGetFullPlayerData data, List<NetBagData> bags, BAG_TYPE type, IEnumerable<int> rows)
    {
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
}
