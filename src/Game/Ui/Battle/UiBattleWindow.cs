namespace Quellmoor.Game;

/// <summary>The screen below all other windows: it shows the battle and what happens in it.</summary>
public sealed partial class UiBattleWindow : UiBaseWindow, IAssistantWindow
{
    private const string PoolName = "BattleUi";

    /// <summary>They are heard until the world is gone, longer than the window is open.</summary>
    private readonly Subscriptions _battleEvents = new();

    private SceneObject _bodyMain;
    private SceneObject _bodySkill;
    private SceneObject _bodyArenaHud;
    private SceneObject _groupEventMenu;
    private SceneObject _groupRightMenu;
    private SceneObject _groupWidgets;
    private SceneObject _groupBenefit;
    private SceneObject _groupMission;
    private SceneObject _groupUpperMenu;
    private SceneObject[] _groupFight;
    private SceneObject _groupContinue;
    private SceneObject _groupWays;
    private UiStageTopInfo _stageTopInfo;
    private UiDropRewardNotice _dropRewardNotice;
    private UiSkillCutscene _skillCutscene;
    private UiFloatingReward _uiFloatingReward;
    private SpawnPool? _spawnPool;

    /// <summary>None while it is closed.</summary>
    public static UiBattleWindow? Instance { get; private set; }

    /// <summary>What the next battle is.</summary>
    public static GAME_TYPE CreateGameType { get; set; } = GAME_TYPE.BATTLE;

    /// <summary>The endless battle of a stage.</summary>
    public static bool IsIdleStage => IsStageOf(BATTLE_TYPE.STAGE);

    public static bool IsIdleBossStage => IsStageOf(BATTLE_TYPE.BOSS_CHALLENGE);

    public static bool IsOnRoad => IsIdleStage || IsIdleBossStage;

    public bool IsBossAppearing => _stageTopInfo.IsBossAppearing;

    /// <summary>The time that is left stands above the fight.</summary>
    public bool HasClock => _stageTopInfo.HasClock;

    public override void Open()
    {
        ObserveAccount();
        base.Open();
        RefreshUiByStageInfo(UserManager.Instance.StageInfo, CreateGameType);
        ClearPortraits();
        ObserveBattle();
        UiUtil.MainUiController?.PreloadWindows();
        Instance = this;
        CameraEffectController.Instance.Begin();
        GM.CreateWorld(CreateGameType);
        _battleArenaCtrl.Init();
        RefreshAccount();
        ObserveChat();
        EscapeManager.Instance.WayOut = OnEscape;
        _mainBottomBar = UiUtil.MainUiController?.GetWindow<UiMainBottomBar>();
        PlaceBottom();
        ShowOptions();
        OpenBottomBar();
        if (IsIdleStage)
            _uiFloatingReward.Initialize();
        HideCover();
        UiUtil.ShowAchievements();
    }

    /// <summary>The world goes while its events are still heard: each fighter gives its display back.</summary>
    public override void Quit()
    {
        var windows = UIManager.Instance;
        windows.QuitOpenedWindow<UiDamageMeterResultPopupWindow>();
        windows.QuitOpenedWindow<UiDungeonResultPopupWindow>();
        windows.QuitOpenedWindow<UiGuildBossResultPopupWindow>();
        windows.QuitOpenedWindow<UiMultiplayRoomPopupWindow>();
        windows.QuitOpenedWindow<UiChattingPopupWindow>();
        windows.QuitOpenedWindow<UiRankPopupWindow>();
        windows.QuitOpenedWindow<UiRankDetailPopupWindow>();
        windows.QuitOpenedWindow<UiGameOptionPopupWindow>();
        ClosePause();
        BattleEnd.QuitMessage();   // there is nothing left to leave
        SetActiveMenu(false);
        EscapeManager.Instance.WayOut = null;
        SetStoryView(false);
        base.Quit();
        Instance = null;
        GM.DestroyWorld();
        _battleEvents.End();
        ForgetChat();
        _mainBottomBar?.Quit();
        ClearArenaPortraits();
        ClearDisplays();
        _dropRewardNotice.Clear();
        _uiFloatingReward.Clear();
        HaltRefreshWorld();
    }

    /// <summary>The displays above the fighters and the menu at the foot come and go with it.</summary>
    public override void SetDisplay(bool display)
    {
        base.SetDisplay(display);
        if (!display)
            ClearDamages();
        UiUtil.GroupHpBar.SetActive(display);
        UiUtil.MainUiController?.SetActiveStableCanvas(display);
    }

    /// <summary>The server has paid for strays.</summary>
    public void OnAcquireDropReward(Reward reward) => _dropRewardNotice.AddDropReward(reward);

    public void OnFloatingRewardImmediate() => _uiFloatingReward.ShowImmediately();

    public void OnBossClear() => _stageTopInfo.OnBossClear();

    public void OnBossLost(bool isTimeOver, bool wasAuto) => _stageTopInfo.OnBossLost(isTimeOver, wasAuto);

    protected override void OnCreated()
    {
        _spawnPool = SpawnPool.Create(PoolName, Owner);
        Sprites.Prepare(Owner);   // a story may hide it at first, and ends at once when the player skips it
    }

    protected override void OnFrame()
    {
        if (IsBossOnStage)
            _skillCutscene.GiveWay();
        _cutsceneRest.Elapse();
        if (_shownTicksPerSecond != TickController.FPS)
            MarkSpeed();
        ShowWhoPlays();
        MeasureField();
        OrderPortraits();
        PlaceArenaPortraits();
    }

    /// <summary>What floats above the fighters goes with them once the camera has moved, too: a wide window shows them apart as it does.</summary>
    protected override void OnLateFrame()
    {
        foreach (var hud in _battleHudDictionary.Values)
        {
            hud.UpdatePosition();
            hud.FadeBar();
            KeepInPicture(hud);
            if (hud.IsSpeaking)
                MakeRoomToSpeak(hud, isBeginning: false);
        }
        PartNames();
        MoveDamages();
    }

    private static bool IsStageOf(BATTLE_TYPE type) => UserManager.Instance.StageInfo.BattleType == type && CreateGameType == GAME_TYPE.BATTLE;

    /// <summary>What can be seen and pressed in a battle of that kind.</summary>
    private void RefreshUiByStageInfo(StageInfo info, GAME_TYPE gameType)
    {
        ShowStage();
        var isVersus = gameType is GAME_TYPE.ARENA or GAME_TYPE.GUILD_WAR;
        var isMain = !isVersus && gameType != GAME_TYPE.EVENT;
        _bodyMain.SetActive(isMain);
        _bodySkill.SetActive(isMain);
        _groupEventMenu.SetActive(gameType == GAME_TYPE.EVENT);
        _bodyArenaHud.SetActive(isVersus);
        if (isVersus)
            SpawnArenaPortraits();
        var hasMenu = gameType is GAME_TYPE.BATTLE or GAME_TYPE.COSTUME or GAME_TYPE.TOWN
            && info.BattleType is BATTLE_TYPE.STAGE or BATTLE_TYPE.BOSS_CHALLENGE;
        _groupRightMenu.SetActive(hasMenu);
        _groupWidgets.SetActive(hasMenu);
        _groupUpperMenu.SetActive(hasMenu);
        _groupWays.SetActive(hasMenu);
        // The ways to missions begin in the menu at the foot, which the town does not have.
        _groupMission.SetActive(gameType != GAME_TYPE.TOWN);
        foreach (var part in _groupFight)
            part.SetActive(gameType != GAME_TYPE.TOWN);
        if (info.BattleType == BATTLE_TYPE.STAGE)
            NotificationManager.Instance.RefreshRank();
        _inputMove.Owner.SetActive(info.BattleType != BATTLE_TYPE.TOTALWAR);
        _inputMove.IsAlwaysSeen = gameType == GAME_TYPE.TOWN;
    }

    /// <summary>The way out takes the place of the blessings.</summary>
    private void ShowStage()
    {
        _stageTopInfo.Initialize(User.StageInfo, CreateGameType);
        _groupBenefit.SetActive(!_stageTopInfo.CanGiveUp);
        _groupContinue.SetActive(_stageTopInfo.HasNextFloor);
    }

    private void ObserveBattle()
    {
        _battleEvents.Add<UiDamageEvent>(OnDamage);
        _battleEvents.Add<UiChangeSkillCooldownEvent>(OnChangeSkillCooldown);
        _battleEvents.Add<UiWaitResurrectionEvent>(OnWaitResurrection);
        _battleEvents.Add<UiAddHudEvent>(OnAddHud);
        _battleEvents.Add<UiRemoveHudEvent>(OnRemoveHud);
        _battleEvents.Add<UiUpdateBattleHudEvent>(OnUpdateBattleHud);
        _battleEvents.Add<UiUpdateWaveEvent>(OnUpdateWave);
        _battleEvents.Add<UiUpdateTimeEvent>(OnUpdateTime);
        _battleEvents.Add<UiUpdateBossChallengeGaugeEvent>(OnUpdateBossChallengeGauge);
        _battleEvents.Add<SkillActiveSuccessEvent>(OnSkillActiveSuccess);
        _battleEvents.Add<UiUpdateTutorialStepEvent>(OnUpdateTutorialStep);
    }

    private void OnUpdateWave(UiUpdateWaveEvent wave) =>
        _stageTopInfo.SetWaveProgress(wave.EnemyKillCount, wave.MaxEnemyCount, wave.CurrentWaveStep);

    private void OnUpdateTime(UiUpdateTimeEvent time)
    {
        _stageTopInfo.SetTime(time.CurrentTick, time.MaxTick);
        _battleArenaCtrl.SetTime(time.CurrentTick);
    }

    private void OnUpdateBossChallengeGauge(UiUpdateBossChallengeGaugeEvent gauge) =>
        _stageTopInfo.SetBossChallengeGauge(gauge.CurrentValue, gauge.MaxValue);

    private SceneObject? Spawn(string template) => _spawnPool!.Spawn(template, GameUtil.DefaultSpawnPosition);

    private void Despawn(SceneObject instance) => _spawnPool!.Despawn(instance);
}
