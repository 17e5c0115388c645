namespace Quellmoor.Game;

/// <summary>A skill at a level.</summary>
public readonly record struct SkillInfo(int Idx, int Level);

/// <summary>The skills that an actor can use and their cooldowns.</summary>
public sealed class SkillSlotComponent : EntityComponent
{
    /// <summary>Ticks after each skill before the next one is used by itself.</summary>
    private const int GlobalCooldown = 25;

    /// <summary>The skill behind the player's button.</summary>
    public SkillInfo? ManualSkill;

    /// <summary>The skills that the actor uses by itself.</summary>
    public readonly Dictionary<int, SkillInfo> ActiveSkills = [];

    public readonly List<CooldownInfo> CooldownInfos = [];

    public int GlobalCooldownTick;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.SkillSlot;

    public override void OnAdd()
    {
        ManualSkill = null;
        GlobalCooldownTick = 0;
    }

    public override void OnRemove()
    {
        ActiveSkills.Clear();
        CooldownInfos.Clear();
    }

    public void SetManualSkill(int skillId, int skillLevel) => ManualSkill = new SkillInfo(skillId, skillLevel);

    public void AddActiveSkill(int skillId, int skillLevel) => ActiveSkills.Add(skillId, new SkillInfo(skillId, skillLevel));

    public void ClearActiveSkills() => ActiveSkills.Clear();

    public bool HasActiveSkill(int skillId) => ActiveSkills.ContainsKey(skillId);

    /// <summary>Lets a skill rest. A cooldown that runs already goes on as it is.</summary>
    public CooldownInfo AddSkillCooldown(int skillId, int cooldownTick, SKILL_ACTIVE_TYPE activeType)
    {
        var index = FindCooldown(skillId);
        if (index >= 0)
            return CooldownInfos[index];
        var cooldown = new CooldownInfo(skillId, cooldownTick, activeType);
        CooldownInfos.Add(cooldown);
        return cooldown;
    }

    public bool IsCooldown(int skillId) => FindCooldown(skillId) >= 0;

    /// <summary>Finds a skill's place in the list of cooldowns; −1 when it is ready.</summary>
    public int FindCooldown(int skillId)
    {
        for (var i = 0; i < CooldownInfos.Count; i++)
        {
            if (CooldownInfos[i].SkillId == skillId)
                return i;
        }
        return -1;
    }

    public void ApplyGlobalSkillCooldown() => GlobalCooldownTick = GlobalCooldown;

    /// <summary>The time until a skill, or a group of them, is ready again.</summary>
    public struct CooldownInfo(int skillId, int maxCooldownTick, SKILL_ACTIVE_TYPE activeType)
    {
        /// <summary>The group of the skill when it has one.</summary>
        public int SkillId = skillId;

        public int CurrentCooldownTick = maxCooldownTick;
        public int MaxCooldownTick = maxCooldownTick;
        public SKILL_ACTIVE_TYPE ActiveType = activeType;

        /// <summary>One tick less to wait.</summary>
        public void AddTick() => CurrentCooldownTick--;
    }
}
