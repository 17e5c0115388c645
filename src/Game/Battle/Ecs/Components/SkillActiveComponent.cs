namespace Quellmoor.Game;

/// <summary>The skill that an actor is performing.</summary>
public sealed class SkillActiveComponent : EntityComponent
{
    public SkillTable.SkillData? SkillData;
    public uint TargetGuid;
    public int DurationTick;
    public int DeltaTick;
    public int Level;
    public Point TargetPosition;

    /// <summary>Its effects have begun.</summary>
    public bool Activated;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.SkillActive;

    public override void OnAdd()
    {
        TargetGuid = GameUtil.EmptyGuid;
        DurationTick = DeltaTick = 0;
        Level = 1;
        TargetPosition = Point.Zero;
        Activated = false;
    }

    /// <summary>Gives the figure its own pace back. Whoever was stopped before the skill did anything may soon try again.</summary>
    public override void OnRemove()
    {
        GetEntity().GetSpine()?.Skeleton?.AnimationSpeed = 1;
        if (!Activated && GetEntity().GetInfo() is { EntityType: ENTITY_TYPE.ACTOR_PLAYER or ENTITY_TYPE.ACTOR_HERO })
            GameUtil.ResetSkillCooldown(GetEntity(), SkillData);
    }
}
