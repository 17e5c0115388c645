namespace Quellmoor.Game;

/// <summary>Something that works on an actor for a while.</summary>
public abstract class BaseBuff : IPoolInstance
{
    protected uint _skillGuid;
    protected uint _buffGuid;
    protected uint _targetEntityGuid;
    protected uint _castingEntityGuid;
    protected EffectTable.EffectData _buffTable;
    protected SkillNode _skillNode;
    protected int _buffLevel;
    protected bool _isPassive;

    public uint GetSkillGuid() => _skillGuid;

    public void SetSkillGuid(uint guid) => _skillGuid = guid;

    public uint GetBuffGuid() => _buffGuid;

    public void SetBuffGuid(uint guid) => _buffGuid = guid;

    public uint GetTargetGUID() => _targetEntityGuid;

    public uint GetCastingEntityGUID() => _castingEntityGuid;

    public EffectTable.EffectData GetBuffTable() => _buffTable;

    public SkillNode GetBuffSkillNode() => _skillNode;

    public int GetBuffLevel() => _buffLevel;

    public BUFF_TYPE GetBuffType() => _buffTable.buff_type;

    public bool IsPassiveBuff() => _isPassive;

    public virtual void Create(uint targetGuid, uint castingGuid, SkillNode skillNode, int level)
    {
        _targetEntityGuid = targetGuid;
        _castingEntityGuid = castingGuid;
        _skillNode = skillNode;
        _buffTable = TableManager.Instance.EffectTableData.FindData(skillNode.EffectIdx)!;
        _buffLevel = level;
        _isPassive = false;
    }

    /// <summary>A passive buff stays as long as its actor.</summary>
    public virtual void SetPassive(bool isPassive) => _isPassive = isPassive;

    public virtual void Update() { }

    public virtual void Destroy() { }
}

/// <summary>A buff that does all in the moment of its creation.</summary>
public abstract class InstantBuff : BaseBuff;
