using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Desktop;

/// <summary>What the account of developers owns. With plenty, windows show all that they can show.</summary>
internal static class SampleRiches
{
    private const string Gold = "12840000";
    private const int NoPlayerOfServer = -1;
    private const int Level = 37;
    private const int OrbLevel = 3;
    private const int OrbPoints = 12640;
    private const int OrbGrades = 10;
    private const int OfEachKind = 846;

    /// <summary>Purse, name and party; plenty also brings heroes, pets, things and tokens of every kind.</summary>
    public static void Give(int[] party, bool isPlenty)
    {
        var data = new NetGetFullPlayerData
        {
            player = new NetPlayerData
            {
                pid = NoPlayerOfServer,
                name = GameOptionUtil.Language == LANGUAGE_TYPE.KR ? "리네아의 기사단" : "Linnea's Order",
                level = Level,
                gold = Gold,
                exp = "0",
                diamond = 3420,
                stat_point = 120,
                training_point = 480,
                equipment_point = 2600,
                hero_exp = 98000,
                pet_exp = 5400,
                orb_level = OrbLevel,
                orb_point = OrbPoints,
                reg_date = Clock.UtcNow.AddDays(-30),
                stage_idx = UserManager.Instance.GetStageIdx(),
            },
        };
        if (isPlenty)
            Fill(data);
        else
            data.heroList.AddRange(party.Select(static idx => new NetBagData { type = (int)BAG_TYPE.HERO, attr_idx = idx, level = 1, amount = 1 }));
        UserManager.Instance.SetFullPlayerData(data);
    }

    private static void Fill(NetGetFullPlayerData data)
    {
        var tables = TableManager.Instance;
        AddBags(data.heroList, BAG_TYPE.HERO, tables.HeroTableData.Infos.Select(static row => row.idx).Where(static (_, i) => i % 4 != 3));
        AddBags(data.petList, BAG_TYPE.PET, tables.PetTableData.Infos.Select(static row => row.idx));
        AddBags(data.itemList, BAG_TYPE.ITEM, tables.ItemTableData.Infos.Select(static row => row.idx));
        AddBags(data.tokenList, BAG_TYPE.TOKEN, tables.TokenTableData.Infos.Select(static row => row.idx));
        AddBags(data.equipmentList, BAG_TYPE.EQUIPMENT, tables.EquipmentTableData.Infos.Select(static row => row.idx));
        AddBags(data.relicList, BAG_TYPE.RELIC, tables.RelicTableData.Infos.Select(static row => row.idx));
        foreach (var group in tables.StageTableData.Infos.GroupBy(static stage => stage.stage_group_idx))
            data.stageClearList.Add(new NetStageClearData { stage_group_idx = group.Key, stage_idx = group.Last().idx });
        for (var slot = ORB_EQUIP_SLOT_TYPE.WEAPON; slot < ORB_EQUIP_SLOT_TYPE.RING; slot++)
            AddOrb(data, slot, slot, (int)slot % OrbGrades + 1);
        AddOrb(data, ORB_EQUIP_SLOT_TYPE.TEMP, ORB_EQUIP_SLOT_TYPE.GLOVES, OrbGrades - 2);
        for (var slot = ORB_EQUIP_SLOT_TYPE.HISTORY_3; slot <= ORB_EQUIP_SLOT_TYPE.HISTORY_0; slot++)
            AddOrb(data, slot, ORB_EQUIP_SLOT_TYPE.BELT, (int)slot % OrbGrades + 1);
    }

    private static void AddOrb(NetGetFullPlayerData data, ORB_EQUIP_SLOT_TYPE place, ORB_EQUIP_SLOT_TYPE kind, int grade)
    {
        var tables = TableManager.Instance;
        if (tables.OrbEquipmentTableData.Infos.Find(row => row.orb_equip_slot_type == kind && row.tier == grade) is not { } row)
            return;
        data.orbEquipmentList.Add(new NetOrbEquipmentData
        {
            slot_type = (int)place,
            attr_idx = row.idx,
            level = Level,
            orb_ability_idx_0 = tables.OrbAbilityTableData.Infos[grade].idx,
        });
    }

    private static void AddBags(List<NetBagData> bags, BAG_TYPE type, IEnumerable<int> rows)
    {
        foreach (var idx in rows)
            bags.Add(new NetBagData { type = (int)type, attr_idx = idx, level = 1 + idx % Level, amount = OfEachKind, rank = 1 + idx % 5 });
    }
}
