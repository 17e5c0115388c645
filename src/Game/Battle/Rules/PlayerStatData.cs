namespace Quellmoor.Game;

/// <summary>All that an account owns and grows, and the stats that come of it.</summary>
public sealed partial class PlayerStatData
{
    /// <summary>By <see cref="STAT_CATEGORY_TYPE"/>.</summary>
    public readonly ActorStats[] PlayerStats = [new(), new(), new(), new(), new(), new()];

    public readonly Dictionary<int, NetBagData> HeroDatas = [];
    public readonly Dictionary<int, NetHeroEquipData> HeroEquipDatas = [];
    public readonly Dictionary<ORB_EQUIP_SLOT_TYPE, NetOrbEquipmentData> OrbEquipmentDatas = [];
}
