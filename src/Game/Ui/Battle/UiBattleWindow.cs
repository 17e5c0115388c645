namespace Quellmoor.Game;

/// <summary>The screen below all other windows: it shows the battle and what happens in it.</summary>
public sealed partial class UiBattleWindow : UiBaseWindow, IAssistantWindow
{
    private const string PoolName = "BattleUi";

    private UiStageTopInfo _stageTopInfo;
    private List<UiBattlePlayerHud> _playerHuds;
    private UiTransform _groupBottom;
    private Toggle _toggleAutoChallengeBoss;
    private SpawnPool? _spawnPool;
    private Routine? _refreshWorldCoroutine;

    /// <summary>None while it is closed.</summary>
    public static UiBattleWindow? Instance { get; private set; }

    /// <summary>What the next battle is.</summary>
    public static GAME_TYPE CreateGameType { get; set; } = GAME_TYPE.BATTLE;

    public override void Open()
    {
        base.Open();
        _damageCount = 0;
        ShowStage();
        var events = GameEventManager.Instance;
        events.AddObserver<UiDamageEvent>(OnDamage);
        events.AddObserver<SkillActiveSuccessEvent>(OnSkillActiveSuccess);
        events.AddObserver<UiAddHudEvent>(OnAddHud);
        events.AddObserver<UiRemoveHudEvent>(OnRemoveHud);
        events.AddObserver<UiUpdateBattleHudEvent>(OnUpdateBattleHud);
        events.AddObserver<UiUpdateWaveEvent>(OnUpdateWave);
        events.AddObserver<UiUpdateTimeEvent>(OnUpdateTime);
        events.AddObserver<UiUpdateBossChallengeGaugeEvent>(OnUpdateBossChallengeGauge);
        events.AddObserver<UiChangeSkillCooldownEvent>(OnChangeSkillCooldown);
        events.AddObserver<UiWaitResurrectionEvent>(OnWaitResurrection);
        Instance = this;
        CameraEffectController.Instance.Begin();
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

    /// <summary>The same stage again, with its boss.</summary>
    public void OnClickBossChallenge()
    {
        if (!_stageTopInfo.IsReadyBoss || _refreshWorldCoroutine is { IsRunning: true })
            return;
        UserManager.Instance.SetStageInfo(BATTLE_TYPE.BOSS_CHALLENGE, UserManager.Instance.GetStageIdx(), DECK_TYPE.IDLE);
        RefreshWorld(forced: true);
    }

    /// <summary>Won or lost: nobody fights for it any more.</summary>
    public void OnBossClear() => _stageTopInfo.OnBossClear();

    /// <summary>From now on the boss is challenged as soon as that is possible.</summary>
    public void OnClickAutoChallengeBoss(bool isOn) => GameOptionUtil.AutoChallengeBoss = isOn;

    public override void Quit()
    {
        Instance = null;
        GM.DestroyWorld();
        var events = GameEventManager.Instance;
        events.RemoveObserver<UiDamageEvent>(OnDamage);
        events.RemoveObserver<SkillActiveSuccessEvent>(OnSkillActiveSuccess);
        _skillCutscene.Clear();
        events.RemoveObserver<UiAddHudEvent>(OnAddHud);
        events.RemoveObserver<UiRemoveHudEvent>(OnRemoveHud);
        events.RemoveObserver<UiUpdateBattleHudEvent>(OnUpdateBattleHud);
        events.RemoveObserver<UiUpdateWaveEvent>(OnUpdateWave);
        events.RemoveObserver<UiUpdateTimeEvent>(OnUpdateTime);
        events.RemoveObserver<UiUpdateBossChallengeGaugeEvent>(OnUpdateBossChallengeGauge);
        events.RemoveObserver<UiChangeSkillCooldownEvent>(OnChangeSkillCooldown);
        events.RemoveObserver<UiWaitResurrectionEvent>(OnWaitResurrection);
        _battleHudDictionary.Clear();
        _damageGroups.Clear();
        base.Quit();
    }

    protected override void OnCreated() => _spawnPool = SpawnPool.Create(PoolName, Owner);

    private void OnUpdateWave(UiUpdateWaveEvent wave) => _stageTopInfo.SetWaveProgress(wave.EnemyKillCount, wave.MaxEnemyCount);

    private void OnUpdateTime(UiUpdateTimeEvent time) => _stageTopInfo.SetTime(time.CurrentTick, time.MaxTick);

    private void OnUpdateBossChallengeGauge(UiUpdateBossChallengeGaugeEvent gauge) =>
        _stageTopInfo.SetBossChallengeGauge(gauge.CurrentValue, gauge.MaxValue);

    private void OnChangeSkillCooldown(UiChangeSkillCooldownEvent cooldown) =>
        FindPortrait(cooldown.EntityGuid)?.SetCooldown(cooldown.CurrentCooldownTick, cooldown.MaxCooldownTick);

    private void OnWaitResurrection(UiWaitResurrectionEvent waiting) => FindPortrait(waiting.EntityGuid)?.SetResurrectionTime(waiting.RemainTick);

    /// <summary>Asked several times a tick.</summary>
    private UiBattlePlayerHud? FindPortrait(uint guid)
    {
        foreach (var portrait in _playerHuds)
        {
            if (portrait.IsActive && portrait.Guid == guid)
                return portrait;
        }
        return null;
    }

    protected override void OnFrame()
    {
        // The field ends where the lower half of the window begins.
        CameraEffectController.Instance.SetCameraBottomByRectTransform(_groupBottom, 1, noRealCull: false);
        foreach (var hud in _battleHudDictionary.Values)
            hud.UpdatePosition();
    }

    private System.Collections.IEnumerator RebuildWorld()
    {
        yield return null;
        GM.DestroyWorld();
        DelayActionManager.Instance.Clear();
        _battleHudDictionary.Clear();
        ShowStage();
        GM.CreateWorld(CreateGameType);
    }

    /// <summary>Nobody has come yet.</summary>
    private void ShowStage()
    {
        _playerHuds.ForEach(static hud => hud.SetPortrait(0));
        _stageTopInfo.Initialize();
        _skillCutscene.Clear();
        // A lost challenge has switched it off.
        _toggleAutoChallengeBoss.SetWithoutEvent(GameOptionUtil.AutoChallengeBoss);
        if (TableManager.Instance.StageTableData?.FindData(UserManager.Instance.GetStageIdx()) is { } stage)
            _stageTopInfo.RefreshStageInfo(stage);
    }

    private SceneObject? Spawn(string template) => _spawnPool!.Spawn(template, GameUtil.DefaultSpawnPosition);

    private void Despawn(SceneObject instance) => _spawnPool!.Despawn(instance);
}
