/*
 * Lets others read what a buff was set up with, and marks it as passive through a virtual method
 * that a kind of buff may extend.
 */
namespace Quellmoor.Game;

public abstract partial class BaseBuff
{
    public uint GetSkillGuid() => _skillGuid;

    public uint GetTargetGUID() => _targetEntityGuid;

    public uint GetCastingEntityGUID() => _castingEntityGuid;

    public SkillNode GetBuffSkillNode() => _skillNode;

    public int GetBuffLevel() => _buffLevel;

    public bool IsPassiveBuff() => _isPassive;

    /// <summary>A passive buff stays as long as its actor.</summary>
    public virtual void SetPassive(bool isPassive) => _isPassive = isPassive;
}
