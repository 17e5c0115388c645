namespace Quellmoor.Game;

/// <summary>
/// Systems that battles have in common, in three parts: each kind puts its own between them. Events reach systems in the order of their
/// creation; they run in the order of their slots.
/// </summary>
public abstract partial class EntityWorld
{
    protected void CreateFightSystems()
    {
        var systems = Contexts.GetSystems();
        systems.CreateSystem<StateMachineSystem>();
        systems.CreateSystem<AttackSystem>();
        systems.CreateSystem<AutoSkillSystem>();
        systems.CreateSystem<TurretAttackSystem>();
        CreateSkillSystems();
    }

    /// <summary>Creates what skills need. Where these systems are alone, nobody attacks by itself.</summary>
    protected void CreateSkillSystems()
    {
        var systems = Contexts.GetSystems();
        systems.CreateSystem<ProjectileActiveSystem>();
        systems.CreateSystem<AreaEffectActiveSystem>();
        systems.CreateSystem<SkillActiveSystem>();
        systems.CreateSystem<EffectActiveSystem>();
        systems.CreateSystem<AbilityActiveSystem>();
        systems.CreateSystem<SkillCooldownSystem>();
        systems.CreateSystem<DamageSystem>();
        systems.CreateSystem<BuffSystem>();
        systems.CreateSystem<KnockbackSystem>();
    }

    protected void CreateFieldSystems()
    {
        var systems = Contexts.GetSystems();
        systems.CreateSystem<ProjectileMoveSystem>();
        systems.CreateSystem<TargetMoveSystem>();
        systems.CreateSystem<DashMoveSystem>();
        systems.CreateSystem<HomingMoveSystem>();
        systems.CreateSystem<RoundMoveSystem>();
        systems.CreateSystem<FollowerMoveSystem>();
        systems.CreateSystem<FormationMoveSystem>();
        systems.CreateSystem<BattleTargetSortSystem>();
        systems.CreateSystem<VisualCostumeEquipSystem>();
        systems.CreateSystem<SpineAnimationSystem>();
        systems.CreateSystem<EntityFollowSystem>();
        systems.CreateSystem<Box2dCollisionSystem>();
        systems.CreateSystem<LifeTimeSystem>();
        systems.CreateSystem<LineDrawSystem>();
        systems.CreateSystem<StatRegenerateSystem>();
        systems.CreateSystem<StageDropItemSystem>();
    }

    protected void CreateViewSystems()
    {
        var systems = Contexts.GetSystems();
        systems.CreateSystem<BoneFollowSystem>();
        systems.CreateSystem<AppearSystem>();
        systems.CreateSystem<RenderSystem>();
        systems.CreateSystem<HitSystem>();
    }
}
