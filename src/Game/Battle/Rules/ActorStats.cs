namespace Quellmoor.Game;

/// <summary>A part of a stat that somebody added and will take back.</summary>
public sealed partial class StatModifier : IPoolInstance
{
    public long Value;

    /// <summary>Who added it, by which it is taken back.</summary>
    public object? Source;

    public void SetStatModifier(long value, object? source = null)
    {
        Value = value;
        Source = source;
    }
}

/// <summary>Gives modifiers that hold whatever their last user left.</summary>
public static class StatModifierFactory
{
    public static StatModifier CreateStatModifierInstance() => InstancePoolManager.Instance.AddInstance<StatModifier>();
}

/// <summary>A stat: a base value and what others add to it.</summary>
public sealed partial class ActorStat
{
    public long BaseValue;

    private readonly List<StatModifier> _statModifiers = [];
    private bool _isDirty = true;
    private long _lastBaseValue;
    private long _value;

    public ActorStat() { }

    public ActorStat(int baseValue) => BaseValue = baseValue;

    /// <summary>The base value with all that others added. It is read many times a tick and added up only after a change.</summary>
    public long Value
    {
        get
        {
            if (!_isDirty && _lastBaseValue == BaseValue)
                return _value;
            _lastBaseValue = BaseValue;
            _isDirty = false;
            return _value = CalculateFinalValue();
        }
    }

    /// <summary>Adds a part. The modifier is the stat's: whoever keeps it to take it back must not use it after that.</summary>
    public StatModifier AddModifier(long value, object? source)
    {
        var modifier = StatModifierFactory.CreateStatModifierInstance();
        modifier.SetStatModifier(value, source);
        AddModifier(modifier);
        return modifier;
    }

    public void AddModifier(StatModifier modifier)
    {
        _isDirty = true;
        _statModifiers.Add(modifier);
    }

    public bool RemoveAllModifiersFromSource(object? source)
    {
        var count = _statModifiers.Count;
        for (var i = count - 1; i >= 0; i--)
        {
            if (_statModifiers[i].Source != source)
                continue;
            InstancePoolManager.Instance.RemoveInstance(_statModifiers[i]);
            _statModifiers.RemoveAt(i);
        }
        if (_statModifiers.Count == count)
            return false;
        return _isDirty = true;
    }

    /// <summary>Takes back all that others added; the base value stays.</summary>
    public void Clear()
    {
        foreach (var modifier in _statModifiers)
            InstancePoolManager.Instance.RemoveInstance(modifier);
        _statModifiers.Clear();
        _isDirty = true;
    }

    private long CalculateFinalValue()
    {
        var value = BaseValue;
        foreach (var modifier in _statModifiers)
            value += modifier.Value;
        return value;
    }
}

/// <summary>All stats of an actor, or all that one side of an account grants.</summary>
public sealed partial class ActorStats
{
    /// <summary>The stats by <see cref="STAT_TYPE"/>.</summary>
    public readonly ActorStat[] Stats = new ActorStat[(int)STAT_TYPE.MAX];

    public ActorStats()
    {
        for (var i = 0; i < Stats.Length; i++)
            Stats[i] = new ActorStat();
    }

    public ActorStat FindStat(STAT_TYPE type) => Stats[(int)type];

    public void AddStat(STAT_TYPE type, long value, object? source) => FindStat(type).AddModifier(value, source);

    public void RemoveStat(STAT_TYPE type, object? source) => FindStat(type).RemoveAllModifiersFromSource(source);

    public void RemoveStats(object? source)
    {
        foreach (var stat in Stats)
            stat.RemoveAllModifiersFromSource(source);
    }

    public void Clear()
    {
        foreach (var stat in Stats)
            stat.Clear();
    }

    /// <summary>Takes over what the other stat amounts to.</summary>
    public void SetStat(STAT_TYPE type, ActorStat? stat)
    {
        if (stat is not null)
            FindStat(type).BaseValue = stat.Value;
    }

    public void ApplyStat(ActorStats other)
    {
        for (var type = STAT_TYPE.NONE; type < STAT_TYPE.MAX; type++)
            SetStat(type, other.FindStat(type));
    }

    /// <summary>Sets a stat to the share of the status row's value that the actor's row grants, in ten-thousandths.</summary>
    public void SetStat(ActorTable.ActorData actorData, STAT_TYPE type, long value)
    {
        foreach (var weight in actorData.weighted_ratio_stats)
        {
            if (weight.StatType != type)
                continue;
            if (weight.Amount >= 1)
                value = (long)((Int128)value * weight.Amount / GameUtil.Ratio);   // lords deep down have more hit points than the product has room for
            break;
        }
        FindStat(type).BaseValue = value;
    }

    public void ApplyTableData(ActorTable.ActorData actorData, ActorStatusTable.ActorStatusData? status, int level)
    {
        if (status is null)
            return;
        ReadOnlySpan<StatParam> stats =
        [
            status.stat_0, status.stat_1, status.stat_2, status.stat_3, status.stat_4, status.stat_5, status.stat_6,
            status.stat_7, status.stat_8, status.stat_9, status.stat_10, status.stat_11, status.stat_12, status.stat_13,
        ];
        foreach (var stat in stats)
            SetStat(actorData, stat.StatType, stat.LevelToValue(level));
    }
}
