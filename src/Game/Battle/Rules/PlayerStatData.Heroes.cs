using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What a single hero has beyond what counts for all.</summary>
public sealed partial class PlayerStatData
{
    private const int EssenceIdx = 1;

    /// <summary>How the names of figures begin whose weapon is a part of them.</summary>
    private const string OwnWeaponPrefab = "m_";

    /// <summary>Gives an actor its own stats and its weapon.</summary>
    public void EquipEntity(Entity entity)
    {
        var info = entity.GetInfo();
        TryApplyHeroStat(entity.GetStat()!.Stats, info.TableId, entity.AddEquipedItem());
        if (Tables.ActorTableData.FindData(info.AppearanceTableId) is not { } look || look.prefab.StartsWith(OwnWeaponPrefab))
            return;
        if (info.IsMain)
        {
            if (GameUtil.GetOrbWeaponTableData(this) is { } orb)
                CostumeUtil.SetCostumeByName(entity, orb.costume_name, COSTUME_LAYER_TYPE.EQUIPMENT, COSTUME_EQUIP_TYPE.WEAPON_0);
        }
        else if (Tables.HeroTableData.FindData(info.TableId) is { } hero
            && Tables.EquipmentTableData.FindData(hero.special_weapon_idx) is { } weapon)
            CostumeUtil.SetCostumeByName(entity, weapon.costume_name, COSTUME_LAYER_TYPE.COSTUME, COSTUME_EQUIP_TYPE.WEAPON_0);
    }

    /// <summary>Adds what a hero's own traits, gear and essence give.</summary>
    public bool TryApplyHeroStat(ActorStats stats, int heroIdx, object source)
    {
        stats.RemoveStats(source);
        if (FindTraitDeckData(TRAIT_TYPE.HERO, heroIdx) is { } deck)
        {
            for (var slot = 0; slot < TraitSlots; slot++)
                Add(Tables.TraitTableData.FindData(deck.GetTraitIndex(slot))?.stat_list, 1);
        }
        if (FindHeroEquipData(heroIdx) is { } equip)
        {
            // Beside the special weapon all seven pieces count by their grade: it is what a hero's sockets promise.
            if (FindEquipmentBagData(equip.special_equipment_idx) is { } special)
                Add(Tables.EquipmentTableData.FindData(special.attr_idx)?.equip_stat_list, special.level);
            foreach (var idx in equip.GetIndexes())
            {
                foreach (var stat in Tables.EquipmentTableData.FindData(idx)?.equip_grade_stat_list ?? [])
                    stats.AddStat(stat.StatType, stat.Amount, source);
            }
        }
        if (FindMasteryData(MASTERY_TYPE.HERO, heroIdx) is { } essence)
        {
            if (Tables.EssenceTableData.FindData(EssenceIdx) is { } row)
                Add(row.stat_list, essence.level);
            else
                Log.Error("Essence table - constant data (idx = 1) is not available!");
        }
        return true;

        void Add(List<StatParam>? list, int level)
        {
            foreach (var stat in list ?? [])
                stats.AddStat(stat.StatType, stat.LevelToValue(level), source);
        }
    }

    /// <summary>Adds all that a hero has in a battle: its own, what counts for everybody and what counts for its weapon.</summary>
    public void ApplyHeroStat(ActorStats stats, int heroIdx)
    {
        TryApplyHeroStat(stats, heroIdx, this);
        if (Tables.ActorTableData.FindData(heroIdx) is not { } row)
            return;
        for (var type = STAT_TYPE.NONE; type < STAT_TYPE.MAX; type++)
            stats.AddStat(type, FindTotalStatVale(row.stat_type, type), this);
    }

    /// <summary>How strong a hero is; 0 when the account does not have it.</summary>
    public BigInteger GetBattlePoint(int heroIdx) => Measure(heroIdx, GameUtil.CalculateBattlePoint);

    public BigInteger GetOffense(int heroIdx) => Measure(heroIdx, GameUtil.CalculateOffense);

    /// <summary>Fills in all stats of an owned hero, with what its row and level give it.</summary>
    public bool TryGetHeroStats(ActorStats stats, int heroIdx)
    {
        if (FindHeroBagData(heroIdx) is not { } hero || Tables.ActorTableData.FindData(heroIdx) is not { } row)
            return false;
        stats.Clear();
        stats.ApplyTableData(row, Tables.ActorStatusTableData.FindData(row.status_idx), hero.level);
        ApplyHeroStat(stats, heroIdx);
        return true;
    }

    private BigInteger Measure(int heroIdx, Func<ActorStats, BigInteger> measure)
    {
        var stats = new ActorStats();
        if (!TryGetHeroStats(stats, heroIdx))
            return 0;
        var measured = measure(stats);
        stats.Clear();
        return measured;
    }
}
