/*
 * Builds pets for a master and holds them in _pets until they are destroyed. CreatePet adds the
 * components itself and leaves to Follow all that comes from the master: team, place, direction
 * and stats. Health is worked out only after that, so it reflects the master's stats. DestroyPet
 * first unhooks the pet from its master's pet control, then tells the HUD and passes the pet to
 * the inherited Destroy.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys pets.</summary>
public sealed class PetContext(EcsContexts contexts) : BaseContext(contexts)
{
    /// <summary>How far from its master a pet appears, in points.</summary>
    private const int StartDistance = 150;

    private readonly List<Entity> _pets = [];

    /// <summary>The living ones in the order of their creation.</summary>
    public List<Entity> Pets => _pets;

    /// <summary>Brings a pet, as strong as its master is at that moment. Nothing bumps into it.</summary>
    public Entity? CreatePet(int petIdx, int level, uint parentGuid)
    {
        if (TableManager.Instance.PetTableData.FindData(petIdx) is not { } row
            || Spawn(GameObjectPoolIds.Actor, row.prefab_name) is not { } figure)
            return null;
        var entity = NewEntity(figure.Name);
        var info = entity.AddInfo();
        info.SetEntityType(ENTITY_TYPE.ACTOR_PET);
        info.SetTableId(row.idx);
        info.SetLevel(level);
        info.SetParentGuid(parentGuid);
        var transform = entity.AddTransform();
        transform.Initialize(Point.Zero);
        transform.CenterOffset = new Point(0, row.collider_radius);
        transform.Radius = row.collider_radius;
        // The table holds the scale as a ratio; RatioToValue turns it into a factor, used for
        // width and height alike.
        transform.Scale = new Vector2(row.field_scale * GameUtil.RatioToValue);
        var stats = entity.AddStat();
        stats.InitializeActorStats();
        // Without a living entry for the master the pet is still built: it stands at zero, keeps
        // its initial stats and joins team A.
        if (GM.FindEntity(parentGuid) is { } parent)
            Follow(entity, parent);
        else
            entity.AddTeam().SetTeam(TEAM_TYPE.A);
        // The component is added without any collider, which is why nothing can touch the pet.
        entity.AddBox2D().IsAutoSleeping = false;
        AddRender(entity, figure);
        AddSpine(entity, figure);
        // Must come after Follow, or the health would rest on the initial stats instead of the
        // master's.
        entity.AddHp().SetMaxHp(GameUtil.CalculateMaxHp(stats.Stats));
        entity.AddBuff();
        SetState(entity);
        _pets.Add(entity);
        return entity;
    }

    /// <summary>
    /// There is no skill, stun or wait state. Formation uses the move state too, in an instance of
    /// its own.
    /// </summary>
    public static void SetState(Entity entity) => SetActorStates(
        entity, ACTOR_STATE_TYPE.IDLE,
        idle: NewState<PetIdleState>(), move: NewState<PetMoveState>(), attack: NewState<MonsterAttackState>(),
        death: NewState<PetDeathState>(), formation: NewState<PetMoveState>(),
        resurrection: NewState<ActorResurrectionState>());

    public void DestroyPet(Entity pet)
    {
        // A pet that is not listed is ignored, so a second call does not unhook or announce it
        // again.
        if (!_pets.Contains(pet))
            return;
        // The master may be gone already, or have no pet control; then this step is skipped.
        GM.FindEntity(pet.GetInfo().ParentGuid)?.GetPetControl()?.RemovePet(pet);
        GameEventManager.Instance.GetGameEvent<UiRemoveHudEvent>().SetGuid(pet.Guid).Notify();
        Destroy(pet, _pets, GameObjectPoolIds.Actor);
    }

    public override void Clear()
    {
        for (var i = _pets.Count - 1; i >= 0; i--)
            DestroyPet(_pets[i]);
    }

    private static void Follow(Entity pet, Entity parent)
    {
        pet.AddTeam().SetTeam(parent.GetTeam().Team);
        var (transform, parentTransform) = (pet.GetTransform(), parent.GetTransform());
        // The pet appears to the left whichever way the master looks: a master at (400, 200) gets
        // it at (250, 200).
        transform.Initialize(parentTransform.Position - new Point(StartDistance, 0));
        transform.Direction = parentTransform.Direction;
        transform.IsInterpolate = true;
        parent.AddPetControl().AddPet(pet);
        if (parent.GetStat() is { } stats)
            pet.GetStat()!.ApplyStats(stats.Stats);
    }
}
