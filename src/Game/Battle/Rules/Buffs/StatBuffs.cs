namespace Quellmoor.Game;

/// <summary>Raises or lowers a stat.</summary>
public abstract class StatBuff(STAT_TYPE statType, bool isMinus = false) : BaseBuff
{
    public override void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        base.Create(targetGuid, castingGuid, skillNode, level);
        Renew();
    }

    /// <summary>Takes the stat back by its source: the modifier itself may be somebody else's by now.</summary>
    public override void Destroy()
    {
        base.Destroy();
        Target?.GetStat()?.Stats.RemoveStat(statType, this);
    }

    public override void Renew()
    {
        if (Target?.GetStat() is not { } stats)
            return;
        var value = GameUtil.CalculateBuffValue(stats.Stats, _buffTable, _buffLevel);
        stats.Stats.AddStat(statType, AddCasterShare(isMinus ? -value : value), this);
    }
}

/// <summary>More attack.</summary>
public sealed class AtkUpBuff() : StatBuff(STAT_TYPE.ATK);

/// <summary>Less attack.</summary>
public sealed class AtkDownBuff() : StatBuff(STAT_TYPE.ATK, true);

/// <summary>More defence.</summary>
public sealed class DefUpBuff() : StatBuff(STAT_TYPE.DEF);

/// <summary>Less defence.</summary>
public sealed class DefDownBuff() : StatBuff(STAT_TYPE.DEF, true);

/// <summary>Walks faster.</summary>
public sealed class MoveSpeedUpBuff() : StatBuff(STAT_TYPE.MOVE_SPEED);

/// <summary>Walks slower.</summary>
public sealed class MoveSpeedDownBuff() : StatBuff(STAT_TYPE.MOVE_SPEED, true);

/// <summary>More critical hits.</summary>
public sealed class CriRateUpBuff() : StatBuff(STAT_TYPE.CRI_RATIO);

/// <summary>Evades more hits.</summary>
public sealed class EvadeRateUpBuff() : StatBuff(STAT_TYPE.EVADE_RATIO);

/// <summary>Evades fewer hits.</summary>
public sealed class EvadeRatioDownBuff() : StatBuff(STAT_TYPE.EVADE_RATIO, true);

/// <summary>Heals faster by itself.</summary>
public sealed class HpRegenarateRatioUpBuff() : StatBuff(STAT_TYPE.HP_REGEN);

/// <summary>Misses more.</summary>
public sealed class AccuracyDownBuff() : StatBuff(STAT_TYPE.ACCURACY, true);

/// <summary>Deals more of all damage.</summary>
public sealed class DamageRatioUpBuff() : StatBuff(STAT_TYPE.DAMAGE_RATIO);

/// <summary>Harder critical hits.</summary>
public sealed class CriDamageRatioUpBuff() : StatBuff(STAT_TYPE.CRI_DAMAGE_RATIO);
