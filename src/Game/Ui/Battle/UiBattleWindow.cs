namespace Quellmoor.Game;

/// <summary>The screen below all other windows: it shows the battle and what happens in it.</summary>
public sealed partial class UiBattleWindow : Component
{
    private const string PoolName = "BattleUi";

    private SpawnPool? _spawnPool;
    private Routine? _refreshWorldCoroutine;

    /// <summary>None while it is closed.</summary>
    public static UiBattleWindow? Instance { get; private set; }

    /// <summary>What the next battle is.</summary>
    public static GAME_TYPE CreateGameType { get; set; } = GAME_TYPE.BATTLE;

    public void Open()
    {
        _damageCount = 0;
        var events = GameEventManager.Instance;
        events.AddObserver<UiDamageEvent>(OnDamage);
        events.AddObserver<UiAddHudEvent>(OnAddHud);
        events.AddObserver<UiRemoveHudEvent>(OnRemoveHud);
        events.AddObserver<UiUpdateBattleHudEvent>(OnUpdateBattleHud);
        Instance = this;
        GM.CreateWorld(CreateGameType);
    }

    /// <summary>The stage has changed: another battle begins in the same window.</summary>
    public void RefreshWorld(bool forced)
    {
        if (forced)
            StopRoutine(_refreshWorldCoroutine);
        if (forced || _refreshWorldCoroutine is not { IsRunning: true })
            _refreshWorldCoroutine = StartRoutine(RebuildWorld());
    }

    public void Quit()
    {
        Instance = null;
        GM.DestroyWorld();
        var events = GameEventManager.Instance;
        events.RemoveObserver<UiDamageEvent>(OnDamage);
        events.RemoveObserver<UiAddHudEvent>(OnAddHud);
        events.RemoveObserver<UiRemoveHudEvent>(OnRemoveHud);
        events.RemoveObserver<UiUpdateBattleHudEvent>(OnUpdateBattleHud);
        _battleHudDictionary.Clear();
        _damageGroups.Clear();
    }

    protected override void OnCreated() => _spawnPool = SpawnPool.Create(PoolName, Owner);

    protected override void OnFrame()
    {
        foreach (var hud in _battleHudDictionary.Values)
            hud.UpdatePosition();
    }

    private System.Collections.IEnumerator RebuildWorld()
    {
        yield return null;
        GM.DestroyWorld();
        DelayActionManager.Instance.Clear();
        _battleHudDictionary.Clear();
        GM.CreateWorld(CreateGameType);
    }

    private SceneObject? Spawn(string template) => _spawnPool!.Spawn(template, GameUtil.DefaultSpawnPosition);

    private void Despawn(SceneObject instance) => _spawnPool!.Despawn(instance);
}
