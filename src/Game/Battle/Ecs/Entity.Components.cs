/*
 * Gives typed access to the components of an entity. Each accessor pairs a component class with
 * its EntityComponentIds value and hands both to GetComponent or AddComponent; removers need the
 * id alone. The compiler cannot check that class and id belong together, so a new pair must be
 * matched by hand. Contexts call the adders while they build an entity and set up the component
 * each returns. Entities connects adding and removing to the handlers of Components, so these
 * calls reach beyond the entity itself.
 */
namespace Quellmoor.Game;

// A getter, an adder and a remover for each kind, as far as battles need them. What every entity of a battle holds is never none.
public sealed partial class Entity
{
    /// <summary>
    /// The ! checks nothing at run time; it only promises the compiler a component. The promise
    /// rests on creation order: NewSkillObject and CreateEffectItemEntity add Info right after
    /// NewEntity, before anything asks for owner, parent or type.
    /// </summary>
    public InfoComponent GetInfo() => GetComponent<InfoComponent>(EntityComponentIds.Info)!;
    public InfoComponent AddInfo() => AddComponent<InfoComponent>(EntityComponentIds.Info);

    /// <summary>
    /// Skill objects copy the team of their parent in NewSkillObject. FindNearestEnemies reads
    /// EnemyTeam from here without a null check, so an entity that looks for enemies needs its team
    /// first.
    /// </summary>
    public TeamComponent GetTeam() => GetComponent<TeamComponent>(EntityComponentIds.Team)!;
    public TeamComponent AddTeam() => AddComponent<TeamComponent>(EntityComponentIds.Team);

    public PlayerComponent? GetPlayer() => GetComponent<PlayerComponent>(EntityComponentIds.Player);
    public PlayerComponent AddPlayer() => AddComponent<PlayerComponent>(EntityComponentIds.Player);

    public MonsterComponent? GetMonster() => GetComponent<MonsterComponent>(EntityComponentIds.Monster);
    public MonsterComponent AddMonster() => AddComponent<MonsterComponent>(EntityComponentIds.Monster);

    public AreaEffectComponent? GetAreaEffect() => GetComponent<AreaEffectComponent>(EntityComponentIds.AreaEffect);
    public AreaEffectComponent AddAreaEffect() => AddComponent<AreaEffectComponent>(EntityComponentIds.AreaEffect);

    /// <summary>
    /// Null for whatever is no projectile. The adder leaves action count, table row and target to
    /// its caller; ProjectileContext fills in all three at once.
    /// </summary>
    public ProjectileComponent? GetProjectile() => GetComponent<ProjectileComponent>(EntityComponentIds.Projectile);
    public ProjectileComponent AddProjectile() => AddComponent<ProjectileComponent>(EntityComponentIds.Projectile);

    public MinionComponent? GetMinion() => GetComponent<MinionComponent>(EntityComponentIds.Minion);
    public MinionComponent AddMinion() => AddComponent<MinionComponent>(EntityComponentIds.Minion);

    public DropItemComponent? GetDropItem() => GetComponent<DropItemComponent>(EntityComponentIds.DropItem);
    public DropItemComponent AddDropItem() => AddComponent<DropItemComponent>(EntityComponentIds.DropItem);

    public StatComponent? GetStat() => GetComponent<StatComponent>(EntityComponentIds.Stat);
    public StatComponent AddStat() => AddComponent<StatComponent>(EntityComponentIds.Stat);

    /// <summary>
    /// Contexts read this as master?.GetAbility(), so one null covers both a missing master and a
    /// master without abilities.
    /// </summary>
    public AbilityComponent? GetAbility() => GetComponent<AbilityComponent>(EntityComponentIds.Ability);
    public AbilityComponent AddAbility() => AddComponent<AbilityComponent>(EntityComponentIds.Ability);

    public HpComponent? GetHp() => GetComponent<HpComponent>(EntityComponentIds.Hp);
    public HpComponent AddHp() => AddComponent<HpComponent>(EntityComponentIds.Hp);

    public ScoreComponent? GetScore() => GetComponent<ScoreComponent>(EntityComponentIds.Score);
    public ScoreComponent AddScore() => AddComponent<ScoreComponent>(EntityComponentIds.Score);

    /// <summary>
    /// Null is normal even for a projectile: it gets a lifetime only when its duration, bonus
    /// included, is above zero.
    /// </summary>
    public LifeTimeComponent? GetLifeTime() => GetComponent<LifeTimeComponent>(EntityComponentIds.LifeTime);
    public LifeTimeComponent AddLifeTime() => AddComponent<LifeTimeComponent>(EntityComponentIds.LifeTime);

    /// <summary>
    /// There is no getter for this kind here: whoever adds it does its setting up through the
    /// returned component.
    /// </summary>
    public StatRegenerateComponent AddStatRegenerate() => AddComponent<StatRegenerateComponent>(EntityComponentIds.StatRegenerate);
    public void RemoveStatRegenerate() => RemoveComponent(EntityComponentIds.StatRegenerate);

    /// <summary>
    /// Needs SetStates to have run. VisualEffectContext therefore sets the states before it spawns
    /// the figure, so that a failed spawn can still change the state to END.
    /// </summary>
    public StateComponent GetState() => GetComponent<StateComponent>(EntityComponentIds.State)!;
    public StateComponent AddState() => AddComponent<StateComponent>(EntityComponentIds.State);

    public Box2DComponent? GetBox2D() => GetComponent<Box2DComponent>(EntityComponentIds.Box2D);
    public Box2DComponent AddBox2D() => AddComponent<Box2DComponent>(EntityComponentIds.Box2D);
    public void RemoveBox2D() => RemoveComponent(EntityComponentIds.Box2D);

    /// <summary>
    /// Null for a figure without a skeleton, and then FindBonePoint finds no bone.
    /// CreateEffectItemEntity also takes null as the sign to put an effect at its parent's
    /// position.
    /// </summary>
    public SpineComponent? GetSpine() => GetComponent<SpineComponent>(EntityComponentIds.Spine);
    public SpineComponent AddSpine() => AddComponent<SpineComponent>(EntityComponentIds.Spine);

    public KnockbackComponent? GetKnockback() => GetComponent<KnockbackComponent>(EntityComponentIds.Knockback);
    public KnockbackComponent AddKnockback() => AddComponent<KnockbackComponent>(EntityComponentIds.Knockback);
    public void RemoveKnockback() => RemoveComponent(EntityComponentIds.Knockback);

    /// <summary>
    /// Each way of moving has an id of its own, and no accessor swaps one for another: a caller
    /// that changes the way of moving removes the old component itself.
    /// </summary>
    public TargetMoveComponent? GetTargetMove() => GetComponent<TargetMoveComponent>(EntityComponentIds.TargetMove);
    public TargetMoveComponent AddTargetMove() => AddComponent<TargetMoveComponent>(EntityComponentIds.TargetMove);
    public void RemoveTargetMove() => RemoveComponent(EntityComponentIds.TargetMove);

    public ControlMoveComponent? GetControlMove() => GetComponent<ControlMoveComponent>(EntityComponentIds.ControlMove);
    public ControlMoveComponent AddControlMove() => AddComponent<ControlMoveComponent>(EntityComponentIds.ControlMove);
    public void RemoveControlMove() => RemoveComponent(EntityComponentIds.ControlMove);

    public DashMoveComponent? GetDashMove() => GetComponent<DashMoveComponent>(EntityComponentIds.DashMove);
    public DashMoveComponent AddDashMove() => AddComponent<DashMoveComponent>(EntityComponentIds.DashMove);
    public void RemoveDashMove() => RemoveComponent(EntityComponentIds.DashMove);

    /// <summary>
    /// Kept apart from Projectile: removing the movement leaves table row, action count and target
    /// where they are.
    /// </summary>
    public ProjectileMoveComponent? GetProjectileMove() => GetComponent<ProjectileMoveComponent>(EntityComponentIds.ProjectileMove);
    public ProjectileMoveComponent AddProjectileMove() => AddComponent<ProjectileMoveComponent>(EntityComponentIds.ProjectileMove);
    public void RemoveProjectileMove() => RemoveComponent(EntityComponentIds.ProjectileMove);

    public PetControlComponent? GetPetControl() => GetComponent<PetControlComponent>(EntityComponentIds.PetControl);
    public PetControlComponent AddPetControl() => AddComponent<PetControlComponent>(EntityComponentIds.PetControl);

    public HomingMoveComponent AddHomingMove() => AddComponent<HomingMoveComponent>(EntityComponentIds.HomingMove);

    public RoundMoveComponent? GetRoundMove() => GetComponent<RoundMoveComponent>(EntityComponentIds.RoundMove);
    public RoundMoveComponent AddRoundMove() => AddComponent<RoundMoveComponent>(EntityComponentIds.RoundMove);

    public FormationMoveComponent? GetFormationMove() => GetComponent<FormationMoveComponent>(EntityComponentIds.FormationMove);
    public FormationMoveComponent AddFormationMove() => AddComponent<FormationMoveComponent>(EntityComponentIds.FormationMove);

    public FollowerMoveComponent? GetFollowerMove() => GetComponent<FollowerMoveComponent>(EntityComponentIds.FollowerMove);

    /// <summary>
    /// A visual effect with LOCAL coordinates gets this or BoneFollow: BoneFollow when its socket
    /// names a bone that the parent has, this one otherwise, also for the crown socket. With other
    /// coordinates it gets neither and stays where it was put.
    /// </summary>
    public EntityFollowComponent? GetEntityFollow() => GetComponent<EntityFollowComponent>(EntityComponentIds.EntityFollow);
    public EntityFollowComponent AddEntityFollow() => AddComponent<EntityFollowComponent>(EntityComponentIds.EntityFollow);

    public BoneFollowComponent? GetBoneFollow() => GetComponent<BoneFollowComponent>(EntityComponentIds.BoneFollow);
    public BoneFollowComponent AddBoneFollow() => AddComponent<BoneFollowComponent>(EntityComponentIds.BoneFollow);

    /// <summary>
    /// Effects get this only when their figure holds a LineController, and then no Spine is added
    /// for them.
    /// </summary>
    public LineDrawComponent? GetLineDraw() => GetComponent<LineDrawComponent>(EntityComponentIds.LineDraw);
    public LineDrawComponent AddLineDraw() => AddComponent<LineDrawComponent>(EntityComponentIds.LineDraw);

    public AppearComponent? GetAppear() => GetComponent<AppearComponent>(EntityComponentIds.Appear);
    public AppearComponent AddAppear() => AddComponent<AppearComponent>(EntityComponentIds.Appear);

    /// <summary>
    /// Added early when an entity is built, since placing, aiming and following all go through it.
    /// The ! again is only a promise: asking before AddTransform breaks on first use.
    /// </summary>
    public TransformComponent GetTransform() => GetComponent<TransformComponent>(EntityComponentIds.Transform)!;
    public TransformComponent AddTransform() => AddComponent<TransformComponent>(EntityComponentIds.Transform);

    /// <summary>
    /// Null for a root of stamps and for an effect whose figure could not be spawned. Both contexts
    /// check for that before they touch their RenderBudget, and they need the component still in
    /// place when the entity is destroyed.
    /// </summary>
    public RenderComponent? GetRender() => GetComponent<RenderComponent>(EntityComponentIds.Render);
    public RenderComponent AddRender() => AddComponent<RenderComponent>(EntityComponentIds.Render);

    public BuffComponent? GetBuff() => GetComponent<BuffComponent>(EntityComponentIds.Buff);
    public BuffComponent AddBuff() => AddComponent<BuffComponent>(EntityComponentIds.Buff);

    /// <summary>
    /// Null does not mean that an entity cannot aim: FindBattleTarget then turns to the component
    /// of its master. Removing this from a skill object therefore hands the search over to the
    /// master.
    /// </summary>
    public BattleTargetComponent? GetBattleTarget() => GetComponent<BattleTargetComponent>(EntityComponentIds.BattleTarget);
    public BattleTargetComponent AddBattleTarget() => AddComponent<BattleTargetComponent>(EntityComponentIds.BattleTarget);
    public void RemoveBattleTarget() => RemoveComponent(EntityComponentIds.BattleTarget);

    public AttackComponent? GetAttack() => GetComponent<AttackComponent>(EntityComponentIds.Attack);
    public AttackComponent AddAttack() => AddComponent<AttackComponent>(EntityComponentIds.Attack);
    public void RemoveAttack() => RemoveComponent(EntityComponentIds.Attack);

    /// <summary>
    /// A kind apart from BattleTarget: FindBattleTarget does not look at it.
    /// </summary>
    public TurretTargetComponent? GetTurretTarget() => GetComponent<TurretTargetComponent>(EntityComponentIds.TurretTarget);
    public TurretTargetComponent AddTurretTarget() => AddComponent<TurretTargetComponent>(EntityComponentIds.TurretTarget);
    public void RemoveTurretTarget() => RemoveComponent(EntityComponentIds.TurretTarget);

    public SkillSlotComponent? GetSkillSlot() => GetComponent<SkillSlotComponent>(EntityComponentIds.SkillSlot);
    public SkillSlotComponent AddSkillSlot() => AddComponent<SkillSlotComponent>(EntityComponentIds.SkillSlot);

    /// <summary>
    /// Null makes FindFirePoint use the shooter's own position, even where the row asks for a
    /// follower.
    /// </summary>
    public FollowerSlotComponent? GetFollowerSlot() => GetComponent<FollowerSlotComponent>(EntityComponentIds.FollowerSlot);
    public FollowerSlotComponent AddFollowerSlot() => AddComponent<FollowerSlotComponent>(EntityComponentIds.FollowerSlot);

    public SkillActiveComponent? GetSkillActive() => GetComponent<SkillActiveComponent>(EntityComponentIds.SkillActive);
    public SkillActiveComponent AddSkillActive() => AddComponent<SkillActiveComponent>(EntityComponentIds.SkillActive);
    public void RemoveSkillActive() => RemoveComponent(EntityComponentIds.SkillActive);

    public EquipedItemComponent AddEquipedItem() => AddComponent<EquipedItemComponent>(EntityComponentIds.EquipedItem);

    /// <summary>
    /// Can be added and removed but not asked for here, so a caller that needs it later keeps the
    /// returned component.
    /// </summary>
    public VisualCostumeComponent AddVisualCostume() => AddComponent<VisualCostumeComponent>(EntityComponentIds.VisualCostume);
    public void RemoveVisualCostume() => RemoveComponent(EntityComponentIds.VisualCostume);

    public CameraTargetComponent? GetCameraTarget() => GetComponent<CameraTargetComponent>(EntityComponentIds.CameraTarget);
    public CameraTargetComponent AddCameraTarget() => AddComponent<CameraTargetComponent>(EntityComponentIds.CameraTarget);
    public void RemoveCameraTarget() => RemoveComponent(EntityComponentIds.CameraTarget);

    public ContactDamageComponent? GetContactDamage() => GetComponent<ContactDamageComponent>(EntityComponentIds.ContactDamage);
    public ContactDamageComponent AddContactDamage() => AddComponent<ContactDamageComponent>(EntityComponentIds.ContactDamage);

    public HitComponent? GetHit() => GetComponent<HitComponent>(EntityComponentIds.Hit);
    public HitComponent AddHit() => AddComponent<HitComponent>(EntityComponentIds.Hit);

    public EntityAIComponent? GetEntityAI() => GetComponent<EntityAIComponent>(EntityComponentIds.EntityAI);
    public EntityAIComponent AddEntityAI() => AddComponent<EntityAIComponent>(EntityComponentIds.EntityAI);
    public void RemoveEntityAI() => RemoveComponent(EntityComponentIds.EntityAI);

    public ServerCtrlComponent? GetServerCtrl() => GetComponent<ServerCtrlComponent>(EntityComponentIds.ServerCtrl);
    public ServerCtrlComponent AddServerCtrl() => AddComponent<ServerCtrlComponent>(EntityComponentIds.ServerCtrl);

    public GamePlayComponent AddGamePlay() => AddComponent<GamePlayComponent>(EntityComponentIds.GamePlay);
    public void RemoveGamePlay() => RemoveComponent(EntityComponentIds.GamePlay);

    public ResurrectionComponent? GetResurrection() => GetComponent<ResurrectionComponent>(EntityComponentIds.Resurrection);
    public ResurrectionComponent AddResurrection() => AddComponent<ResurrectionComponent>(EntityComponentIds.Resurrection);
    public void RemoveResurrection() => RemoveComponent(EntityComponentIds.Resurrection);

    public ForwardMoveComponent? GetForwardMove() => GetComponent<ForwardMoveComponent>(EntityComponentIds.ForwardMove);
    public ForwardMoveComponent AddForwardMove() => AddComponent<ForwardMoveComponent>(EntityComponentIds.ForwardMove);

    /// <summary>
    /// Like the other kinds without a remover here, it goes when RemoveAllComponent runs as the
    /// entity is destroyed.
    /// </summary>
    public RaceComponent AddRace() => AddComponent<RaceComponent>(EntityComponentIds.Race);
}
