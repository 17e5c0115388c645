using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A zone that works on whoever it touches, once or repeatedly.</summary>
public sealed class AreaEffectComponent : EntityComponent
{
    public AreaEffectTable.AreaEffectData? AreaEffectTableData;

    /// <summary>What it does each time.</summary>
    public SkillNode? UpdateSkill;

    /// <summary>What it does to whom it touches.</summary>
    public SkillNode? ActiveSkill;

    public uint TargetGuid;

    /// <summary>Where its maker aimed.</summary>
    public Vector2 TargetVector;

    /// <summary>In ten-thousandths of a second; below 1 it is one second.</summary>
    public int DurationRatio;

    /// <summary>How many times it works.</summary>
    public int UpdateCount;

    /// <summary>The effects that show each time. They end with the area.</summary>
    public readonly List<uint> UpdateEffectGuids = [];

    public override EntityComponentIds GetComponentId() => EntityComponentIds.AreaEffect;

    public override void OnAdd()
    {
        AreaEffectTableData = null;
        UpdateSkill = ActiveSkill = null;
        UpdateEffectGuids.Clear();
    }

    public void SetAreaEffectTableData(AreaEffectTable.AreaEffectData row) => AreaEffectTableData = row;

    public void SetUpdateSkill(SkillNode? node) => UpdateSkill = node;

    public void SetActiveSkill(SkillNode? node) => ActiveSkill = node;

    public void SetTargetGuid(uint guid) => TargetGuid = guid;

    public void SetTargetVector(Vector2 vector) => TargetVector = vector;

    public void SetDurationRatio(int ratio) => DurationRatio = ratio;

    public void SetUpdateCount(int count) => UpdateCount = count;

    public void AddUpdateEffect(Entity effect) => UpdateEffectGuids.Add(effect.Guid);
}
