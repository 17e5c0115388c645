namespace Quellmoor.Game;

/// <summary>A minion goes; its master may use a last skill of it.</summary>
public sealed class MinionDeathState : MonsterDeathState
{
    /// <summary>The number under which a minion keeps the skill for its end.</summary>
    private const int LastSkill = 0;

    public override void BeginState()
    {
        if (_entity.GetSkillSlot() is { } slot && slot.ActiveSkills.TryGetValue(LastSkill, out var skill))
            UseSkill(GameUtil.FindMasterEntity(_entity) ?? _entity, skill.Idx, skill.Level);
        base.BeginState();
    }
}
