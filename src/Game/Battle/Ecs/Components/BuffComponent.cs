namespace Quellmoor.Game;

/// <summary>The buffs of an actor.</summary>
public sealed partial class BuffComponent : EntityComponent
{
    /// <summary>Buffs that stay as long as the actor.</summary>
    private readonly List<BaseBuff> _passiveBuffList = [];

    /// <summary>All buffs, passive ones too, in the order of their coming.</summary>
    private readonly List<BaseBuff> _buffList = [];

    private readonly Dictionary<BUFF_TYPE, List<BaseBuff>> _buffDictionary = [];

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Buff;

    public override void OnRemove() => ClearBuff();

    /// <summary>Gives the actor a buff in place of those of the same row or group. None when it did all at once.</summary>
    public BaseBuff? AddBuff(uint castingGuid, SkillNode skillNode, int buffLevel, uint skillGuid, bool isPassive)
    {
        if (TableManager.Instance.EffectTableData.FindData(skillNode.EffectIdx) is not { } row)
        {
            Log.Error($"There is no effect {skillNode.EffectIdx}");
            return null;
        }
        if (!isPassive && _buffDictionary.TryGetValue(row.buff_type, out var present))
            Replace(present, row);
        if (BuffFactory.CreateBuffInstance(row.buff_type) is not { } buff)
        {
            Log.Error("Not exist buff_type");
            return null;
        }
        buff.SetSkillGuid(skillGuid);
        buff.Create(GetEntityGuid(), castingGuid, skillNode, buffLevel);
        if (buff is InstantBuff)
        {
            buff.Destroy();
            InstancePoolManager.Instance.RemoveInstance(buff);
            return null;
        }
        _buffList.Add(buff);
        if (!_buffDictionary.TryGetValue(row.buff_type, out var sameKind))
            _buffDictionary.Add(row.buff_type, sameKind = []);
        sameKind.Add(buff);
        return buff;
    }

    /// <summary>Ends a buff. False for a passive one, and for one that this actor does not have.</summary>
    public bool RemoveBuff(BaseBuff buff)
    {
        if (IsPassiveBuff(buff) || !_buffList.Contains(buff))
            return false;
        buff.Destroy();
        _buffList.Remove(buff);
        _buffDictionary[buff.GetBuffType()].Remove(buff);
        InstancePoolManager.Instance.RemoveInstance(buff);
        return true;
    }

    /// <summary>Ends a buff by its number: when its time comes, the object itself may be another buff.</summary>
    public bool RemoveBuff(uint buffGuid) => _buffList.Find(buff => buff.GetBuffGuid() == buffGuid) is { } buff && RemoveBuff(buff);

    /// <summary>Lets all buffs give again what the actor lost when its stats and abilities were built anew.</summary>
    public void Renew()
    {
        foreach (var buff in _buffList)
            buff.Renew();
    }

    public bool IsPassiveBuff(BaseBuff buff) => _passiveBuffList.Contains(buff);

    /// <summary>Lets each buff work for a tick. One may add another.</summary>
    public void UpdateBuff()
    {
        for (var i = 0; i < _buffList.Count; i++)
            _buffList[i].Update();
    }

    public void ClearBuff()
    {
        _passiveBuffList.Clear();
        while (_buffList.Count > 0)
            RemoveBuff(_buffList[0]);
    }

    private void Replace(List<BaseBuff> buffs, EffectTable.EffectData row)
    {
        for (var i = 0; i < buffs.Count;)
        {
            var present = buffs[i].GetBuffTable();
            if ((present.idx != row.idx && present.group_idx != row.group_idx) || !RemoveBuff(buffs[i]))
                i++;
        }
    }
}
