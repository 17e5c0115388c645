namespace Quellmoor.Game;

public static partial class GameUtil
{
    /// <summary>Skills of one group share one cooldown.</summary>
    public static int GetCooldownKey(SkillTable.SkillData skill) => skill.group_idx != 0 ? skill.group_idx : skill.idx;

    /// <summary>Leaves at most a second of a skill's cooldown.</summary>
    public static void ResetSkillCooldown(Entity? entity, SkillTable.SkillData? skill)
    {
        if (skill == null || entity?.GetSkillSlot() is not { } slot)
            return;
        var index = slot.FindCooldown(GetCooldownKey(skill));
        if (index < 0)
            return;
        var cooldown = slot.CooldownInfos[index];
        cooldown.CurrentCooldownTick = Math.Min(cooldown.CurrentCooldownTick, TickController.FPS);
        slot.CooldownInfos[index] = cooldown;
    }
}
