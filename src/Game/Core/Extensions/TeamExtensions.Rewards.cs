namespace Quellmoor.Game;

public static partial class TeamExtensions
{
    public static int GetGrade(this Reward reward) => GetGrade(reward.RewardType, reward.Index);

    /// <summary>Finds which frame a reward has in its slot.</summary>
    public static int GetGrade(this REWARD_TYPE type, int idx)
    {
        var tables = TableManager.Instance;
        return Math.Max(1, type switch
        {
            REWARD_TYPE.ITEM => ToFrame(tables.ItemTableData.FindData(idx)?.grade),
            REWARD_TYPE.HERO => ToFrame(tables.HeroTableData.FindData(idx)?.grade),
            REWARD_TYPE.PET => ToFrame(tables.PetTableData.FindData(idx)?.grade),
            REWARD_TYPE.EQUIPMENT => tables.EquipmentTableData.FindData(idx)?.grade ?? 1,
            REWARD_TYPE.TOKEN => tables.TokenTableData.FindData(idx)?.grade ?? 1,
            REWARD_TYPE.RELIC => tables.RelicTableData.FindData(idx)?.grade ?? 1,
            REWARD_TYPE.COSTUME => tables.CostumeTableData.FindData(idx)?.grade switch { 1 => 5, 4 => 10, _ => 1 },
            _ => 1,
        });
    }

    /// <summary>Finds how rare something is, from common (1) to legendary (4): unlike frames, it compares things of all kinds.</summary>
    public static int GetRarity(this REWARD_TYPE type, int idx)
    {
        var tables = TableManager.Instance;
        return Math.Clamp(type switch
        {
            REWARD_TYPE.ITEM => tables.ItemTableData.FindData(idx)?.grade ?? 1,
            REWARD_TYPE.HERO => tables.HeroTableData.FindData(idx)?.grade ?? 1,
            REWARD_TYPE.PET => tables.PetTableData.FindData(idx)?.grade ?? 1,
            _ => type.GetGrade(idx),
        }, 1, 4);
    }

    /// <summary>Finds what kind of item it is; false for what is no item, or one of no special kind.</summary>
    public static bool TryGetItemDetailType(this REWARD_TYPE type, int idx, out ITEM_TYPE_DETAIL detail)
    {
        detail = ITEM_TYPE_DETAIL.MAX;
        if (type == REWARD_TYPE.ITEM && TableManager.Instance.ItemTableData.FindData(idx) is { } item)
            detail = item.item_type_detail;
        return detail != ITEM_TYPE_DETAIL.MAX;
    }

    private static int ToFrame(int? grade) => grade switch { 2 => 3, 3 => 7, 4 => 5, 5 => 9, _ => 1 };
}
