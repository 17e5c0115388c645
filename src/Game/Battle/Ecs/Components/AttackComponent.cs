using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The normal attack of an actor and where it aims.</summary>
public sealed class AttackComponent : EntityComponent
{
    public SkillTable.SkillData? AttackSkill;

    /// <summary>The skill that an actor uses by itself to reach an enemy.</summary>
    public SkillTable.SkillData? DashSkill;

    /// <summary>A turret's present target.</summary>
    public uint TargetGuid;

    /// <summary>A direction of length one, or zero.</summary>
    public Vector2 AttackVector { get; private set; }

    /// <summary>Where it aims, in degrees.</summary>
    public float AttackAngle { get; private set; }

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Attack;

    public override void OnAdd()
    {
        AttackSkill = DashSkill = null;
        AttackVector = Vector2.UnitY;
        AttackAngle = 0;
        ClearTarget();
    }

    public void SetAttackSkill(SkillTable.SkillData? skill) => AttackSkill = skill;

    public void SetDashSkill(SkillTable.SkillData? skill) => DashSkill = skill;

    public void SetTargetGuid(uint guid) => TargetGuid = guid;

    public void ClearTarget() => TargetGuid = GameUtil.EmptyGuid;

    public void SetAttackVector(Vector2 vector)
    {
        AttackVector = vector.ToUnitLength();
        AttackAngle = vector.ToAngle();
    }

    /// <summary>A hero's rank may bring another attack than its row's; never for the player's own character.</summary>
    public void ApplyAttackSkill(PlayerStatData statData)
    {
        var tables = TableManager.Instance;
        var info = GetEntity().GetInfo();
        var id = info.AppearanceTableId;
        if (!info.IsMain && statData.HeroDatas.TryGetValue(id, out var hero)
            && tables.HeroRankStatTableData.FindData(hero.attr_idx, hero.rank) is { attack_skill: not 0 } rank)
        {
            AttackSkill = tables.SkillTableData.FindData(rank.attack_skill);
            return;
        }
        AttackSkill = tables.SkillTableData.FindData(tables.ActorTableData.FindData(id)!.attack_skills[0]);
    }
}
