namespace Quellmoor.Game;

/// <summary>Creates, keeps and destroys one family of entities.</summary>
public abstract partial class BaseContext(EcsContexts contexts)
{
    private const float GhostAlpha = 0.5f;

    /// <summary>How far behind its place the ghost of another player is drawn, in points.</summary>
    internal const int BehindParty = 1500;

    private static readonly Color ghostHaze = new(0.36f, 0.44f, 0.6f), ghostHazeOnStage = new(0.2f, 0.25f, 0.36f), ghostToneOnStage = new(0.9f, 0.95f, 1);

    protected readonly EcsContexts _contexts = contexts;

    /// <summary>Destroys all of them: the battle is over.</summary>
    public abstract void Clear();

    protected Entity NewEntity(string name)
    {
        var entities = _contexts.GetEntities();
        var entity = entities.CreateEntity(entities.GetNewGuid())!;
        entity.SetName(name);
        return entity;
    }

    /// <summary>Finds whom the server knows by that number.</summary>
    protected static Entity? FindByIID(List<Entity> entities, long instanceId)
    {
        foreach (var entity in entities)
        {
            if (entity.GetServerCtrl()?.InstanceID == instanceId)
                return entity;
        }
        return null;
    }

    /// <summary>An object for a new entity. It stays far away until the entity is placed.</summary>
    protected static SceneObject? Spawn(GameObjectPoolIds pool, string prefabName) =>
        GameObjectPoolManager.Instance.SpawnGameObject(pool, prefabName, GameUtil.DefaultSpawnPosition);

    /// <summary>Gives an entity the object by which it is seen.</summary>
    protected static RenderComponent AddRender(Entity entity, SceneObject figure)
    {
        var render = entity.AddRender();
        render.GameInstance = figure;
        render.ThisTransform = figure.Transform;
        render.Renderer = figure.GetBelow<WorldRenderer>();
        return render;
    }

    /// <summary>Gives an entity the skeleton of its figure; an object that is no figure has none.</summary>
    protected static SkeletonController? AddSpine(Entity entity, SceneObject figure)
    {
        if (figure.Get<SkeletonController>() is not { } skeleton)
            return null;
        var place = FindPlace();
        skeleton.PlaceLight = place?.Light ?? Color.White;
        skeleton.Field = place;
        skeleton.Beat = new Dice((int)entity.Guid).Next(0f, 1f);
        entity.AddSpine().Skeleton = skeleton;
        ShowAnew(entity);
        return skeleton;
    }

    /// <summary>Shows somebody as a window of this shape does at first.</summary>
    internal static void ShowAnew(Entity entity)
    {
        if (entity.GetSpine()?.Skeleton is not { } skeleton)
            return;
        skeleton.Look = new StageLook();
        entity.GetTransform().IsTranslate = true;
        if (entity.GetInfo().IsGhost)
            ShowGhost(entity, skeleton);
    }

    protected static StageBg? FindPlace() =>
        GM.GetWorld()?.Contexts.GetSystems().GetSystem<StageBgSystem>(EntitySystemIds.StageBg)?.GetStageBg;

    protected static T NewState<T>() where T : EntityState, new() => InstancePoolManager.Instance.AddInstance<T>();

    /// <summary>Gives an entity its states, in the order of its family's enumeration.</summary>
    protected static void SetStates(Entity entity, int first, params EntityState?[] states)
    {
        var component = entity.AddState();
        component.SetStates(states);
        component.NextState = first;
    }

    /// <summary>Gives an actor its states; those left out it never has.</summary>
    protected static void SetActorStates(
        Entity entity, ACTOR_STATE_TYPE first, EntityState idle, EntityState death, EntityState? move = null, EntityState? attack = null,
        EntityState? skill = null, EntityState? stun = null, EntityState? victory = null, EntityState? wait = null,
        EntityState? formation = null, EntityState? resurrection = null) =>
        SetStates(entity, (int)first, idle, move, attack, skill, stun, death, victory, wait, formation, resurrection);

    /// <summary>Gives its object back and takes it out of the battle.</summary>
    protected void Destroy(Entity entity, List<Entity> living, GameObjectPoolIds pool)
    {
        if (entity.GetRender() is { } render)
        {
            GameObjectPoolManager.Instance.DespawnGameObject(pool, render.ThisTransform.Owner);
            render.ThisTransform = null!;
        }
        living.Remove(entity);
        _contexts.GetEntities().DestroyEntity(entity.Guid);
    }

    /// <summary>Lets the player's own party stand out before other players' ghosts and what they throw.</summary>
    private static void ShowGhost(Entity ghost, SkeletonController skeleton)
    {
        ghost.GetRender()?.Order = BehindParty;
        var isPale = Display.Stage is null || !ghost.GetInfo().IsActor;
        skeleton.Haze = isPale ? ghostHaze : ghostHazeOnStage;
        skeleton.Tone = isPale ? Color.White : ghostToneOnStage;
        skeleton.SetRendererAlpha(isPale ? GhostAlpha : 1);
        skeleton.SetBlackTint(Color.Black);
    }
}
