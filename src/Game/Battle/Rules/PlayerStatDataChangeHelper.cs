using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Shows windows how strong the player would be: <see cref="Begin"/> copies the account's growth, then things are changed, and after
/// <see cref="End"/> the copy tells its stats. The account's own records are never touched.
/// </summary>
public sealed class PlayerStatDataChangeHelper
{
    private readonly PlayerStatData _statData = new();
    private PlayerStatData? _baseStatData;
    private bool _began;
    private bool _applied;

    public List<NetTraitDeckData> HeroTraitDeckDatas { get; } = [];

    /// <summary>The copy.</summary>
    public PlayerStatData StatData => _statData;

    public void Initialize(PlayerStatData baseStatData) => _baseStatData = baseStatData;

    public void Begin()
    {
        if (_baseStatData is not { } source)
            return;
        _began = true;
        _applied = false;
        _statData.Clear();
        _statData.MasteryDatas.Clear();
        foreach (var (type, masteries) in source.MasteryDatas)
            _statData.MasteryDatas.Add(type, new Dictionary<int, NetMasteryData>(masteries));
        _statData.EquipmentDatas.CopyFrom(source.EquipmentDatas);
        _statData.HeroDatas.CopyFrom(source.HeroDatas);
        _statData.RelicDatas.CopyFrom(source.RelicDatas);
        _statData.MonsterCardDatas.CopyFrom(source.MonsterCardDatas);
        _statData.PetDatas.CopyFrom(source.PetDatas);
        _statData.CostumeDatas.CopyFrom(source.CostumeDatas);
        _statData.HeroEquipDatas.CopyFrom(source.HeroEquipDatas);
        _statData.BenefitDatas.CopyFrom(source.BenefitDatas);
        _statData.BenefitScheduleDatas.CopyFrom(source.BenefitScheduleDatas);
        _statData.OrbEquipmentDatas.CopyFrom(source.OrbEquipmentDatas);
        _statData.TitleDatas.CopyFrom(source.TitleDatas);
        ChangePlayerGrade(source.PlayerGrade);
        ChangePlayerGradeTrait(source.PlayerTraitDeckData);
        ChangeTrainingRank(source.TrainingRank);
        ChangeEquipPetIdx(source.PetIdx);
        ChangeEquipTitleIdx(source.TitleIdx);
        HeroTraitDeckDatas.CopyFrom(source.HeroTraitDeckDatas);
    }

    public void ChangeMasteryData(MASTERY_TYPE type, int idx, int level, int rank)
    {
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
        equip.special_equipment_idx = specialEquipmentIdx;
        _statData.HeroEquipDatas[heroIdx] = equip;
    }

    public void ChangeOrbEquipmentData(ORB_EQUIP_SLOT_TYPE slot, NetOrbEquipmentData data)
    {
        var orb = new NetOrbEquipmentData();
        Extensions.Copy(orb, data);
        orb.slot_type = (int)slot;
        _statData.OrbEquipmentDatas[slot] = orb;
    }

    public void ChangePlayerGrade(int grade) => _statData.SetPlayerGrade(grade);

    public void ChangePlayerGradeTrait(NetTraitDeckData? deck) => _statData.SetPlayerGradeTrait(deck);

    public void ChangeTrainingRank(int rank) => _statData.SetTrainingRank(rank);

    public void ChangeEquipPetIdx(int petIdx) => _statData.SetPetIdx(petIdx);

    public void ChangeEquipTitleIdx(int titleIdx) => _statData.SetTitleIdx(titleIdx);

    public void End(bool isOnline)
    {
        if (!_began)
            return;
        ApplyStatData(isOnline);
        _began = false;
        _applied = true;
    }

    public void ApplyStatData(bool isOnline)
    {
        _statData.SetTraitDeckDatas(HeroTraitDeckDatas);
        _statData.ApplyStats(isOnline);
    }

    public BigInteger GetBattlePointByHeroIdx(int heroIdx) => _applied ? _statData.GetBattlePoint(heroIdx) : 0;

    public BigInteger GetBattlePointByHeroIdxList(IEnumerable<int> heroIndexes)
    {
        BigInteger sum = 0;
        foreach (var heroIdx in heroIndexes)
            sum += GetBattlePointByHeroIdx(heroIdx);
        return sum;
    }

    public BigInteger GetBattlePointByHeroDeck(NetHeroDeckData? deck) => GetBattlePointByHeroIdxList(deck.GetHeroIndexes());

    public ActorStats? GetCommonStats(STAT_CATEGORY_TYPE category) => _applied ? _statData.FindActorStats(category) : null;

    public bool GetHeroStats(ActorStats stats, int heroIdx) => _applied && _statData.TryGetHeroStats(stats, heroIdx);

    private static void Change(Dictionary<int, NetBagData> bag, int idx, int level, int rank = 0) =>
        bag[idx] = new NetBagData { attr_idx = idx, level = level, rank = rank };
}
