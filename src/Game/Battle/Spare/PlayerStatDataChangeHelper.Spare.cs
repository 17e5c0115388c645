/*
 * Writes changed levels, ranks and equipment into a copy of a player's stat data, then reads stats
 * from that copy. Entries are replaced whole under their index, and the stats can be read only
 * while _applied is set.
 */
namespace Quellmoor.Game;

public sealed partial class PlayerStatDataChangeHelper
{
    /// <summary>The copy that is changed.</summary>
    public PlayerStatData StatData => _statData;

    public void ChangeMasteryData(MASTERY_TYPE type, int idx, int level, int rank)
    {
        // A type without masteries gets an empty dictionary, which is stored and filled below.
        if (!_statData.MasteryDatas.TryGetValue(type, out var masteries))
            _statData.MasteryDatas.Add(type, masteries = []);
        masteries[idx] = new NetMasteryData { type = (int)type, attr_idx = idx, level = level, rank = rank };
    }

    public void ChangeEquipmentData(int idx, int level, int rank) => Change(_statData.EquipmentDatas, idx, level, rank);

    public void ChangeHeroData(int idx, int level, int rank) => Change(_statData.HeroDatas, idx, level, rank);

    public void ChangePetData(int idx, int level, int rank) => Change(_statData.PetDatas, idx, level, rank);

    public void ChangeRelicData(int idx, int level) => Change(_statData.RelicDatas, idx, level);

    public void ChangeMonsterCardData(int idx, int level) => Change(_statData.MonsterCardDatas, idx, level);

    public void ChangeHeroEquipData(int heroIdx, int specialEquipmentIdx)
    {
        var equip = new NetHeroEquipData { hero_idx = heroIdx };
        if (_statData.FindHeroEquipData(heroIdx) is { } present)
            Extensions.CopyHeroEquipData(equip, present);
        // Set after the copy, or the present special equipment would overwrite the new one.
        equip.special_equipment_idx = specialEquipmentIdx;
        _statData.HeroEquipDatas[heroIdx] = equip;
    }

    /// <summary>
    /// Null also while the changes are not applied, not only for a missing category.
    /// </summary>
    public ActorStats? GetCommonStats(STAT_CATEGORY_TYPE category) => _applied ? _statData.FindActorStats(category) : null;

    public bool GetHeroStats(ActorStats stats, int heroIdx) => _applied && _statData.TryGetHeroStats(stats, heroIdx);

    /// <summary>
    /// Relics and monster cards pass no rank, so their entries get rank 0.
    /// </summary>
    private static void Change(Dictionary<int, NetBagData> bag, int idx, int level, int rank = 0) =>
        bag[idx] = new NetBagData { attr_idx = idx, level = level, rank = rank };
}
