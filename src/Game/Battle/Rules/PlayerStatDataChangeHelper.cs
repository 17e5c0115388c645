/*
 * Works out battle points on a private stat copy, and depends on the order of calls. Initialize
 * names the source, Begin refills the copy from it, the Change methods overwrite single parts, and
 * End computes the stats. Begin also drops the previous result, so the getters answer 0 until End
 * has run again. HeroTraitDeckDatas is edited in place by callers and reaches the copy only when
 * ApplyStatData hands it over.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Shows windows how strong the player would be: <see cref="Begin"/> copies the account's growth, then things are changed, and after
/// <see cref="End"/> the copy tells its stats. The account's own records are never touched.
/// </summary>
public sealed partial class PlayerStatDataChangeHelper
{
    private readonly PlayerStatData _statData = new();
    private PlayerStatData? _baseStatData;
    private bool _began;
    /// <summary>
    /// True from an End that closed a Begin until the next Begin; the battle point getters rely on
    /// it.
    /// </summary>
    private bool _applied;

    public List<NetTraitDeckData> HeroTraitDeckDatas { get; } = [];

    public void Initialize(PlayerStatData baseStatData) => _baseStatData = baseStatData;

    public void Begin()
    {
        // Without a source the flags and the copy stay as they were.
        if (_baseStatData is not { } source)
            return;
        _began = true;
        _applied = false;
        _statData.Clear();
        _statData.MasteryDatas.Clear();
        // Each inner dictionary is built anew, so adding or replacing a mastery in the copy leaves
        // the source's dictionary as it is.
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

    public void ChangeOrbEquipmentData(ORB_EQUIP_SLOT_TYPE slot, NetOrbEquipmentData data)
    {
        // A fresh record takes the new slot, so the caller's data keeps its own. The slot is set
        // last because the copy would overwrite it.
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

    /// <summary>
    /// Called directly, this computes the stats but leaves _applied alone, so the getters can still
    /// answer 0.
    /// </summary>
    public void ApplyStatData(bool isOnline)
    {
        _statData.SetTraitDeckDatas(HeroTraitDeckDatas);
        _statData.ApplyStats(isOnline);
    }

    public BigInteger GetBattlePointByHeroIdx(int heroIdx) => _applied ? _statData.GetBattlePoint(heroIdx) : 0;

    public BigInteger GetBattlePointByHeroIdxList(IEnumerable<int> heroIndexes)
    {
        // An index listed twice counts twice; an empty list gives 0.
        BigInteger sum = 0;
        foreach (var heroIdx in heroIndexes)
            sum += GetBattlePointByHeroIdx(heroIdx);
        return sum;
    }

    public BigInteger GetBattlePointByHeroDeck(NetHeroDeckData? deck) => GetBattlePointByHeroIdxList(deck.GetHeroIndexes());
}
