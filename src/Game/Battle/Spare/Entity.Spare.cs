/*
 * Fetches, adds and takes off the components of an entity through small methods named by kind, and
 * tests which of them are there. Each kind is named by its EntityComponentIds value, and the work
 * is left to GetComponent, AddComponent and RemoveComponent. HasComponent reads _components
 * itself, where the number of the kind is the index. A getter may give null, so a caller checks
 * before using the result, while an adder hands back a component. The active flag stands apart: no
 * component method here reads or changes it.
 */
namespace Quellmoor.Game;

public sealed partial class Entity
{
    public void RemoveInfo() => RemoveComponent(EntityComponentIds.Info);

    public void RemoveTeam() => RemoveComponent(EntityComponentIds.Team);

    public void RemovePlayer() => RemoveComponent(EntityComponentIds.Player);

    /// <summary>
    /// The type and the id must belong together: the id says which component is meant, the type
    /// what the caller gets. Change them here and in AddHero together.
    /// </summary>
    public HeroComponent? GetHero() => GetComponent<HeroComponent>(EntityComponentIds.Hero);
    public HeroComponent AddHero() => AddComponent<HeroComponent>(EntityComponentIds.Hero);
    /// <summary>
    /// Removing goes by the id alone, so no type has to match here.
    /// </summary>
    public void RemoveHero() => RemoveComponent(EntityComponentIds.Hero);

    public void RemoveMonster() => RemoveComponent(EntityComponentIds.Monster);

    public BossComponent? GetBoss() => GetComponent<BossComponent>(EntityComponentIds.Boss);
    public BossComponent AddBoss() => AddComponent<BossComponent>(EntityComponentIds.Boss);
    public void RemoveBoss() => RemoveComponent(EntityComponentIds.Boss);

    public void RemoveAreaEffect() => RemoveComponent(EntityComponentIds.AreaEffect);

    public void RemoveProjectile() => RemoveComponent(EntityComponentIds.Projectile);

    public void RemoveMinion() => RemoveComponent(EntityComponentIds.Minion);

    public void RemoveDropItem() => RemoveComponent(EntityComponentIds.DropItem);

    public void RemoveStat() => RemoveComponent(EntityComponentIds.Stat);

    public void RemoveAbility() => RemoveComponent(EntityComponentIds.Ability);

    public void RemoveHp() => RemoveComponent(EntityComponentIds.Hp);

    public void RemoveScore() => RemoveComponent(EntityComponentIds.Score);

    public void RemoveLifeTime() => RemoveComponent(EntityComponentIds.LifeTime);

    public StatRegenerateComponent? GetStatRegenerate() => GetComponent<StatRegenerateComponent>(EntityComponentIds.StatRegenerate);

    public void RemoveState() => RemoveComponent(EntityComponentIds.State);

    public void RemoveSpine() => RemoveComponent(EntityComponentIds.Spine);

    public void RemovePetControl() => RemoveComponent(EntityComponentIds.PetControl);

    public HomingMoveComponent? GetHomingMove() => GetComponent<HomingMoveComponent>(EntityComponentIds.HomingMove);

    public void RemoveHomingMove() => RemoveComponent(EntityComponentIds.HomingMove);

    public void RemoveRoundMove() => RemoveComponent(EntityComponentIds.RoundMove);

    public void RemoveFormationMove() => RemoveComponent(EntityComponentIds.FormationMove);

    /// <summary>
    /// Hands back the component, so that the caller can set it up without asking for it again.
    /// </summary>
    public FollowerMoveComponent AddFollowerMove() => AddComponent<FollowerMoveComponent>(EntityComponentIds.FollowerMove);
    public void RemoveFollowerMove() => RemoveComponent(EntityComponentIds.FollowerMove);

    public void RemoveEntityFollow() => RemoveComponent(EntityComponentIds.EntityFollow);

    public void RemoveBoneFollow() => RemoveComponent(EntityComponentIds.BoneFollow);

    public void RemoveLineDraw() => RemoveComponent(EntityComponentIds.LineDraw);

    public void RemoveAppear() => RemoveComponent(EntityComponentIds.Appear);

    public void RemoveTransform() => RemoveComponent(EntityComponentIds.Transform);

    public void RemoveRender() => RemoveComponent(EntityComponentIds.Render);

    public void RemoveBuff() => RemoveComponent(EntityComponentIds.Buff);

    public void RemoveSkillSlot() => RemoveComponent(EntityComponentIds.SkillSlot);

    public void RemoveFollowerSlot() => RemoveComponent(EntityComponentIds.FollowerSlot);

    public EquipedItemComponent? GetEquipedItem() => GetComponent<EquipedItemComponent>(EntityComponentIds.EquipedItem);

    public void RemoveEquipedItem() => RemoveComponent(EntityComponentIds.EquipedItem);

    public VisualCostumeComponent? GetVisualCostume() => GetComponent<VisualCostumeComponent>(EntityComponentIds.VisualCostume);

    public void RemoveContactDamage() => RemoveComponent(EntityComponentIds.ContactDamage);

    public void RemoveHit() => RemoveComponent(EntityComponentIds.Hit);

    public void RemoveServerCtrl() => RemoveComponent(EntityComponentIds.ServerCtrl);

    public GamePlayComponent? GetGamePlay() => GetComponent<GamePlayComponent>(EntityComponentIds.GamePlay);

    public void RemoveForwardMove() => RemoveComponent(EntityComponentIds.ForwardMove);

    public RaceComponent? GetRace() => GetComponent<RaceComponent>(EntityComponentIds.Race);

    public void RemoveRace() => RemoveComponent(EntityComponentIds.Race);

    /// <summary>Whether it is in the battle: from its creation until it is destroyed.</summary>
    public bool GetActive() => _isActive;

    /// <summary>
    /// Changes the flag and nothing else: the components stay as they are, and nobody is told of
    /// the change.
    /// </summary>
    public void SetActive(bool isActive) => _isActive = isActive;

    /// <summary>
    /// Asks only whether the place of that kind is filled, not by what type. The kind serves as an
    /// index, so a value beyond the places throws instead of giving false.
    /// </summary>
    public bool HasComponent(EntityComponentIds kind) => _components[(int)kind] is not null;

    /// <summary>
    /// Asks for the type as well: true for T and for types derived from it, false for an empty
    /// place, since null matches no type. A BossComponent under Boss counts for BossComponent and
    /// also for its base EntityComponent.
    /// </summary>
    public bool HasComponent<T>(EntityComponentIds kind) where T : EntityComponent => _components[(int)kind] is T;
}
