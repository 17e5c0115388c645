namespace Quellmoor.Game;

// One getter, adder and remover for each kind. What every entity of a battle holds is never none.
public sealed partial class Entity
{
    public InfoComponent GetInfo() => GetComponent<InfoComponent>(EntityComponentIds.Info)!;
    public InfoComponent AddInfo() => AddComponent<InfoComponent>(EntityComponentIds.Info);
    public void RemoveInfo() => RemoveComponent(EntityComponentIds.Info);

    public TeamComponent GetTeam() => GetComponent<TeamComponent>(EntityComponentIds.Team)!;
    public TeamComponent AddTeam() => AddComponent<TeamComponent>(EntityComponentIds.Team);
    public void RemoveTeam() => RemoveComponent(EntityComponentIds.Team);

    public PlayerComponent? GetPlayer() => GetComponent<PlayerComponent>(EntityComponentIds.Player);
    public PlayerComponent AddPlayer() => AddComponent<PlayerComponent>(EntityComponentIds.Player);
    public void RemovePlayer() => RemoveComponent(EntityComponentIds.Player);

    public HeroComponent? GetHero() => GetComponent<HeroComponent>(EntityComponentIds.Hero);
    public HeroComponent AddHero() => AddComponent<HeroComponent>(EntityComponentIds.Hero);
    public void RemoveHero() => RemoveComponent(EntityComponentIds.Hero);

    public MonsterComponent? GetMonster() => GetComponent<MonsterComponent>(EntityComponentIds.Monster);
    public MonsterComponent AddMonster() => AddComponent<MonsterComponent>(EntityComponentIds.Monster);
    public void RemoveMonster() => RemoveComponent(EntityComponentIds.Monster);

    public BossComponent? GetBoss() => GetComponent<BossComponent>(EntityComponentIds.Boss);
    public BossComponent AddBoss() => AddComponent<BossComponent>(EntityComponentIds.Boss);
    public void RemoveBoss() => RemoveComponent(EntityComponentIds.Boss);

    public AreaEffectComponent? GetAreaEffect() => GetComponent<AreaEffectComponent>(EntityComponentIds.AreaEffect);
    public AreaEffectComponent AddAreaEffect() => AddComponent<AreaEffectComponent>(EntityComponentIds.AreaEffect);
    public void RemoveAreaEffect() => RemoveComponent(EntityComponentIds.AreaEffect);

    public ProjectileComponent? GetProjectile() => GetComponent<ProjectileComponent>(EntityComponentIds.Projectile);
    public ProjectileComponent AddProjectile() => AddComponent<ProjectileComponent>(EntityComponentIds.Projectile);
    public void RemoveProjectile() => RemoveComponent(EntityComponentIds.Projectile);

    public MinionComponent? GetMinion() => GetComponent<MinionComponent>(EntityComponentIds.Minion);
    public MinionComponent AddMinion() => AddComponent<MinionComponent>(EntityComponentIds.Minion);
    public void RemoveMinion() => RemoveComponent(EntityComponentIds.Minion);

    public DropItemComponent? GetDropItem() => GetComponent<DropItemComponent>(EntityComponentIds.DropItem);
    public DropItemComponent AddDropItem() => AddComponent<DropItemComponent>(EntityComponentIds.DropItem);
    public void RemoveDropItem() => RemoveComponent(EntityComponentIds.DropItem);

    public StatComponent? GetStat() => GetComponent<StatComponent>(EntityComponentIds.Stat);
    public StatComponent AddStat() => AddComponent<StatComponent>(EntityComponentIds.Stat);
    public void RemoveStat() => RemoveComponent(EntityComponentIds.Stat);

    public AbilityComponent? GetAbility() => GetComponent<AbilityComponent>(EntityComponentIds.Ability);
    public AbilityComponent AddAbility() => AddComponent<AbilityComponent>(EntityComponentIds.Ability);
    public void RemoveAbility() => RemoveComponent(EntityComponentIds.Ability);

    public HpComponent? GetHp() => GetComponent<HpComponent>(EntityComponentIds.Hp);
    public HpComponent AddHp() => AddComponent<HpComponent>(EntityComponentIds.Hp);
    public void RemoveHp() => RemoveComponent(EntityComponentIds.Hp);

    public ScoreComponent? GetScore() => GetComponent<ScoreComponent>(EntityComponentIds.Score);
    public ScoreComponent AddScore() => AddComponent<ScoreComponent>(EntityComponentIds.Score);
    public void RemoveScore() => RemoveComponent(EntityComponentIds.Score);

    public LifeTimeComponent? GetLifeTime() => GetComponent<LifeTimeComponent>(EntityComponentIds.LifeTime);
    public LifeTimeComponent AddLifeTime() => AddComponent<LifeTimeComponent>(EntityComponentIds.LifeTime);
    public void RemoveLifeTime() => RemoveComponent(EntityComponentIds.LifeTime);

    public StatRegenerateComponent? GetStatRegenerate() => GetComponent<StatRegenerateComponent>(EntityComponentIds.StatRegenerate);
    public StatRegenerateComponent AddStatRegenerate() => AddComponent<StatRegenerateComponent>(EntityComponentIds.StatRegenerate);
    public void RemoveStatRegenerate() => RemoveComponent(EntityComponentIds.StatRegenerate);

    public StateComponent GetState() => GetComponent<StateComponent>(EntityComponentIds.State)!;
    public StateComponent AddState() => AddComponent<StateComponent>(EntityComponentIds.State);
    public void RemoveState() => RemoveComponent(EntityComponentIds.State);

    public Box2DComponent? GetBox2D() => GetComponent<Box2DComponent>(EntityComponentIds.Box2D);
    public Box2DComponent AddBox2D() => AddComponent<Box2DComponent>(EntityComponentIds.Box2D);
    public void RemoveBox2D() => RemoveComponent(EntityComponentIds.Box2D);

    public SpineComponent? GetSpine() => GetComponent<SpineComponent>(EntityComponentIds.Spine);
    public SpineComponent AddSpine() => AddComponent<SpineComponent>(EntityComponentIds.Spine);
    public void RemoveSpine() => RemoveComponent(EntityComponentIds.Spine);

    public KnockbackComponent? GetKnockback() => GetComponent<KnockbackComponent>(EntityComponentIds.Knockback);
    public KnockbackComponent AddKnockback() => AddComponent<KnockbackComponent>(EntityComponentIds.Knockback);
    public void RemoveKnockback() => RemoveComponent(EntityComponentIds.Knockback);

    public TargetMoveComponent? GetTargetMove() => GetComponent<TargetMoveComponent>(EntityComponentIds.TargetMove);
    public TargetMoveComponent AddTargetMove() => AddComponent<TargetMoveComponent>(EntityComponentIds.TargetMove);
    public void RemoveTargetMove() => RemoveComponent(EntityComponentIds.TargetMove);

    public ControlMoveComponent? GetControlMove() => GetComponent<ControlMoveComponent>(EntityComponentIds.ControlMove);
    public ControlMoveComponent AddControlMove() => AddComponent<ControlMoveComponent>(EntityComponentIds.ControlMove);
    public void RemoveControlMove() => RemoveComponent(EntityComponentIds.ControlMove);

    public DashMoveComponent? GetDashMove() => GetComponent<DashMoveComponent>(EntityComponentIds.DashMove);
    public DashMoveComponent AddDashMove() => AddComponent<DashMoveComponent>(EntityComponentIds.DashMove);
    public void RemoveDashMove() => RemoveComponent(EntityComponentIds.DashMove);

    public ProjectileMoveComponent? GetProjectileMove() => GetComponent<ProjectileMoveComponent>(EntityComponentIds.ProjectileMove);
    public ProjectileMoveComponent AddProjectileMove() => AddComponent<ProjectileMoveComponent>(EntityComponentIds.ProjectileMove);
    public void RemoveProjectileMove() => RemoveComponent(EntityComponentIds.ProjectileMove);

    public PetControlComponent? GetPetControl() => GetComponent<PetControlComponent>(EntityComponentIds.PetControl);
    public PetControlComponent AddPetControl() => AddComponent<PetControlComponent>(EntityComponentIds.PetControl);
    public void RemovePetControl() => RemoveComponent(EntityComponentIds.PetControl);

    public HomingMoveComponent? GetHomingMove() => GetComponent<HomingMoveComponent>(EntityComponentIds.HomingMove);
    public HomingMoveComponent AddHomingMove() => AddComponent<HomingMoveComponent>(EntityComponentIds.HomingMove);
    public void RemoveHomingMove() => RemoveComponent(EntityComponentIds.HomingMove);

    public RoundMoveComponent? GetRoundMove() => GetComponent<RoundMoveComponent>(EntityComponentIds.RoundMove);
    public RoundMoveComponent AddRoundMove() => AddComponent<RoundMoveComponent>(EntityComponentIds.RoundMove);
    public void RemoveRoundMove() => RemoveComponent(EntityComponentIds.RoundMove);

    public FormationMoveComponent? GetFormationMove() => GetComponent<FormationMoveComponent>(EntityComponentIds.FormationMove);
    public FormationMoveComponent AddFormationMove() => AddComponent<FormationMoveComponent>(EntityComponentIds.FormationMove);
    public void RemoveFormationMove() => RemoveComponent(EntityComponentIds.FormationMove);

    public FollowerMoveComponent? GetFollowerMove() => GetComponent<FollowerMoveComponent>(EntityComponentIds.FollowerMove);
    public FollowerMoveComponent AddFollowerMove() => AddComponent<FollowerMoveComponent>(EntityComponentIds.FollowerMove);
    public void RemoveFollowerMove() => RemoveComponent(EntityComponentIds.FollowerMove);

    public EntityFollowComponent? GetEntityFollow() => GetComponent<EntityFollowComponent>(EntityComponentIds.EntityFollow);
    public EntityFollowComponent AddEntityFollow() => AddComponent<EntityFollowComponent>(EntityComponentIds.EntityFollow);
    public void RemoveEntityFollow() => RemoveComponent(EntityComponentIds.EntityFollow);

    public BoneFollowComponent? GetBoneFollow() => GetComponent<BoneFollowComponent>(EntityComponentIds.BoneFollow);
    public BoneFollowComponent AddBoneFollow() => AddComponent<BoneFollowComponent>(EntityComponentIds.BoneFollow);
    public void RemoveBoneFollow() => RemoveComponent(EntityComponentIds.BoneFollow);

    public LineDrawComponent? GetLineDraw() => GetComponent<LineDrawComponent>(EntityComponentIds.LineDraw);
    public LineDrawComponent AddLineDraw() => AddComponent<LineDrawComponent>(EntityComponentIds.LineDraw);
    public void RemoveLineDraw() => RemoveComponent(EntityComponentIds.LineDraw);

    public AppearComponent? GetAppear() => GetComponent<AppearComponent>(EntityComponentIds.Appear);
    public AppearComponent AddAppear() => AddComponent<AppearComponent>(EntityComponentIds.Appear);
    public void RemoveAppear() => RemoveComponent(EntityComponentIds.Appear);

    public TransformComponent GetTransform() => GetComponent<TransformComponent>(EntityComponentIds.Transform)!;
    public TransformComponent AddTransform() => AddComponent<TransformComponent>(EntityComponentIds.Transform);
    public void RemoveTransform() => RemoveComponent(EntityComponentIds.Transform);

    public RenderComponent? GetRender() => GetComponent<RenderComponent>(EntityComponentIds.Render);
    public RenderComponent AddRender() => AddComponent<RenderComponent>(EntityComponentIds.Render);
    public void RemoveRender() => RemoveComponent(EntityComponentIds.Render);

    public BuffComponent? GetBuff() => GetComponent<BuffComponent>(EntityComponentIds.Buff);
    public BuffComponent AddBuff() => AddComponent<BuffComponent>(EntityComponentIds.Buff);
    public void RemoveBuff() => RemoveComponent(EntityComponentIds.Buff);

    public BattleTargetComponent? GetBattleTarget() => GetComponent<BattleTargetComponent>(EntityComponentIds.BattleTarget);
    public BattleTargetComponent AddBattleTarget() => AddComponent<BattleTargetComponent>(EntityComponentIds.BattleTarget);
    public void RemoveBattleTarget() => RemoveComponent(EntityComponentIds.BattleTarget);

    public AttackComponent? GetAttack() => GetComponent<AttackComponent>(EntityComponentIds.Attack);
    public AttackComponent AddAttack() => AddComponent<AttackComponent>(EntityComponentIds.Attack);
    public void RemoveAttack() => RemoveComponent(EntityComponentIds.Attack);

    public TurretTargetComponent? GetTurretTarget() => GetComponent<TurretTargetComponent>(EntityComponentIds.TurretTarget);
    public TurretTargetComponent AddTurretTarget() => AddComponent<TurretTargetComponent>(EntityComponentIds.TurretTarget);
    public void RemoveTurretTarget() => RemoveComponent(EntityComponentIds.TurretTarget);

    public SkillSlotComponent? GetSkillSlot() => GetComponent<SkillSlotComponent>(EntityComponentIds.SkillSlot);
    public SkillSlotComponent AddSkillSlot() => AddComponent<SkillSlotComponent>(EntityComponentIds.SkillSlot);
    public void RemoveSkillSlot() => RemoveComponent(EntityComponentIds.SkillSlot);

    public FollowerSlotComponent? GetFollowerSlot() => GetComponent<FollowerSlotComponent>(EntityComponentIds.FollowerSlot);
    public FollowerSlotComponent AddFollowerSlot() => AddComponent<FollowerSlotComponent>(EntityComponentIds.FollowerSlot);
    public void RemoveFollowerSlot() => RemoveComponent(EntityComponentIds.FollowerSlot);

    public SkillActiveComponent? GetSkillActive() => GetComponent<SkillActiveComponent>(EntityComponentIds.SkillActive);
    public SkillActiveComponent AddSkillActive() => AddComponent<SkillActiveComponent>(EntityComponentIds.SkillActive);
    public void RemoveSkillActive() => RemoveComponent(EntityComponentIds.SkillActive);

    public EquipedItemComponent? GetEquipedItem() => GetComponent<EquipedItemComponent>(EntityComponentIds.EquipedItem);
    public EquipedItemComponent AddEquipedItem() => AddComponent<EquipedItemComponent>(EntityComponentIds.EquipedItem);
    public void RemoveEquipedItem() => RemoveComponent(EntityComponentIds.EquipedItem);

    public VisualCostumeComponent? GetVisualCostume() => GetComponent<VisualCostumeComponent>(EntityComponentIds.VisualCostume);
    public VisualCostumeComponent AddVisualCostume() => AddComponent<VisualCostumeComponent>(EntityComponentIds.VisualCostume);
    public void RemoveVisualCostume() => RemoveComponent(EntityComponentIds.VisualCostume);

    public CameraTargetComponent? GetCameraTarget() => GetComponent<CameraTargetComponent>(EntityComponentIds.CameraTarget);
    public CameraTargetComponent AddCameraTarget() => AddComponent<CameraTargetComponent>(EntityComponentIds.CameraTarget);
    public void RemoveCameraTarget() => RemoveComponent(EntityComponentIds.CameraTarget);

    public ContactDamageComponent? GetContactDamage() => GetComponent<ContactDamageComponent>(EntityComponentIds.ContactDamage);
    public ContactDamageComponent AddContactDamage() => AddComponent<ContactDamageComponent>(EntityComponentIds.ContactDamage);
    public void RemoveContactDamage() => RemoveComponent(EntityComponentIds.ContactDamage);

    public HitComponent? GetHit() => GetComponent<HitComponent>(EntityComponentIds.Hit);
    public HitComponent AddHit() => AddComponent<HitComponent>(EntityComponentIds.Hit);
    public void RemoveHit() => RemoveComponent(EntityComponentIds.Hit);

    public EntityAIComponent? GetEntityAI() => GetComponent<EntityAIComponent>(EntityComponentIds.EntityAI);
    public EntityAIComponent AddEntityAI() => AddComponent<EntityAIComponent>(EntityComponentIds.EntityAI);
    public void RemoveEntityAI() => RemoveComponent(EntityComponentIds.EntityAI);

    public ServerCtrlComponent? GetServerCtrl() => GetComponent<ServerCtrlComponent>(EntityComponentIds.ServerCtrl);
    public ServerCtrlComponent AddServerCtrl() => AddComponent<ServerCtrlComponent>(EntityComponentIds.ServerCtrl);
    public void RemoveServerCtrl() => RemoveComponent(EntityComponentIds.ServerCtrl);

    public GamePlayComponent? GetGamePlay() => GetComponent<GamePlayComponent>(EntityComponentIds.GamePlay);
    public GamePlayComponent AddGamePlay() => AddComponent<GamePlayComponent>(EntityComponentIds.GamePlay);
    public void RemoveGamePlay() => RemoveComponent(EntityComponentIds.GamePlay);

    public ResurrectionComponent? GetResurrection() => GetComponent<ResurrectionComponent>(EntityComponentIds.Resurrection);
    public ResurrectionComponent AddResurrection() => AddComponent<ResurrectionComponent>(EntityComponentIds.Resurrection);
    public void RemoveResurrection() => RemoveComponent(EntityComponentIds.Resurrection);

    public ForwardMoveComponent? GetForwardMove() => GetComponent<ForwardMoveComponent>(EntityComponentIds.ForwardMove);
    public ForwardMoveComponent AddForwardMove() => AddComponent<ForwardMoveComponent>(EntityComponentIds.ForwardMove);
    public void RemoveForwardMove() => RemoveComponent(EntityComponentIds.ForwardMove);

    public RaceComponent? GetRace() => GetComponent<RaceComponent>(EntityComponentIds.Race);
    public RaceComponent AddRace() => AddComponent<RaceComponent>(EntityComponentIds.Race);
    public void RemoveRace() => RemoveComponent(EntityComponentIds.Race);
}
