namespace Quellmoor.Game;

/// <summary>
/// One battle of one kind. The kinds differ in their systems (<see cref="CreateSystem"/>) and in who is there at the start
/// (<see cref="CreateActor"/>). Each frame it runs the ticks that are due (<see cref="Update"/>), until it is cleared.
/// </summary>
public abstract partial class EntityWorld
{
    private int _currentTick;

    /// <summary>All that belongs to the battle, from its start to its end.</summary>
    public EcsContexts Contexts { get; private set; } = null!;

    public virtual void Initialize()
    {
        Contexts = new EcsContexts();
        _currentTick = 0;
        BuffFactory.Reset();
    }

    public void Create() => CreateSystem();

    public abstract void CreateActor();

    /// <summary>Creates the systems. They hear of events in the order of their creation, and run in the order of their slots.</summary>
    public abstract void CreateSystem();

    /// <summary>Lets a tick pass.</summary>
    public virtual void Update()
    {
        Contexts.GetSystems().Update();
        _currentTick++;
    }

    /// <summary>Called once a frame, after its ticks.</summary>
    public virtual void LateUpdate() => Contexts.GetSystems().LateUpdate();

    /// <summary>Called once a frame, before its ticks.</summary>
    public void UpdateFrame() => Contexts.GetSystems().UpdatePerFrame();

    public int GetCurrentTick() => _currentTick;

    public virtual void Clear()
    {
        ClearEntities();
        Contexts.GetSystems().Destroy();
        Contexts = null!;
        InstancePoolManager.Instance.SafeClear(false);
        GameObjectPoolManager.Instance.RefreshPools();
    }

    public void Destroy() => Clear();

    /// <summary>Destroys what was made before its makers, and the players last.</summary>
    protected void ClearEntities()
    {
        Contexts.Pet.Clear();
        Contexts.VisualEffect.Clear();
        Contexts.DropItem.Clear();
        Contexts.AreaEffect.Clear();
        Contexts.Projectile.Clear();
        Contexts.Minion.Clear();
        Contexts.Monster.Clear();
        Contexts.Hero.Clear();
        Contexts.Player.Clear();
        Contexts.GetEntities().Destroy();
    }
}
