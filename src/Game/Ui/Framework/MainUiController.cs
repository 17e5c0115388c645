namespace Quellmoor.Game;

/// <summary>The canvases of the main scene. Each window has its place on one of them.</summary>
public sealed partial class MainUiController : Component
{
    private const int MainOrder = 10;
    private const int FullScreenOrder = 20;
    private const int StableOrder = 30;
    private const int ResultOrder = 35;
    private const int CoveredResultOrder = 25;
    private const int ModalOrder = 40;
    private const int PriorityOrder = 50;
    private const int DeveloperOrder = 90;

    /// <summary>Needed soon and often, or in the middle of a battle.</summary>
    private static readonly string[] preloaded =
    [
        nameof(UiStageResultWindow), nameof(UiRewardListPopupWindow), nameof(UiOfflineRewardListPopupWindow), nameof(UiFullScreenTopBar),
        nameof(UiAchieveMessagePopupWindow), nameof(UiRewardDetailPopupWindow), nameof(UiDungeonResultPopupWindow), nameof(UiMainBottomBar),
    ];

    /// <summary>More often than pictures that nobody looks at are forgotten.</summary>
    private const float KeepSeconds = 10;

    private Camera? _mainCamera;
    private float _untilKept;
    private bool _hasStage;
    private SceneObject _fullScreenWindows;
    private SceneObject _stableCanvas;
    private SceneObject _stableWindows;
    private SceneObject _resultCanvas;
    private SceneObject _priorityPopupCanvas;

    public SceneObject MainCanvas { get; private set; }

    public SceneObject FullScreenPopupCanvas { get; private set; }

    public SceneObject ModalPopupCanvas { get; private set; }

    /// <summary>Behind full-screen windows.</summary>
    public UiPopupCameraRotate? PopupCamera { get; private set; }

    /// <summary>Most places follow from what a window is; some windows have one of their own.</summary>
    public SceneObject CanvasOf(string key) => (key, ComponentTypes.Find(key)) switch
    {
        (nameof(UiBattleWindow), _) => MainCanvas,
        (nameof(UiStageResultWindow), _) => _resultCanvas,
        (nameof(UiGrowthPopupWindow) or nameof(UiOrbEquipmentPopupWindow), _) => _stableWindows,
        (nameof(UiMineMinigame) or nameof(UiMonsterCardPopupWindow), _) => _fullScreenWindows,
        (nameof(UiTutorialWindow) or nameof(UiContentsGuideWindow) or nameof(UiDialogPopupWindow), _) => _priorityPopupCanvas,
        (_, { } type) when typeof(IFullScreen).IsAssignableFrom(type) => _fullScreenWindows,
        (_, { } type) when typeof(IAssistantWindow).IsAssignableFrom(type) => _stableWindows,
        _ => ModalPopupCanvas,
    };

    /// <summary>The window of that class, hidden when it is new.</summary>
    public T? GetWindow<T>() where T : UiBaseWindow =>
        UIManager.Instance.FindOrCreate(typeof(T).Name, CanvasOf(typeof(T).Name)) as T;

    public void PreloadWindows()
    {
        foreach (var name in preloaded)
            UIManager.Instance.FindOrCreate(name, CanvasOf(name));
    }

    /// <summary>The bars give way to a show.</summary>
    public void SetActiveStableCanvas(bool value) => _stableCanvas.SetActive(value);

    /// <summary>
    /// Nobody draws a battle that is covered, but for a stage: nothing covers that. Its window goes on: what waits there must come to its end.
    /// </summary>
    public void ShowBattle(bool isVisible)
    {
        FullScreenPopupCanvas.SetActive(!isVisible);
        MainCanvas.Get<Canvas>()!.Enabled = isVisible || Display.IsMenu;
        UIManager.Instance.FindOpenedWindow<UiBattleWindow>()?.ShowMenu(isVisible);
        // A result lies over the bars, but not over the sheet that the player has open there.
        var results = _resultCanvas.Get<Canvas>()!;
        results.Enabled = isVisible || Display.IsMenu;
        var areStatsOpen = UIManager.Instance.IsOpenedWindow<UiGrowthPopupWindow>();
        results.SortingOrder = areStatsOpen ? CoveredResultOrder : ResultOrder;
        UIManager.Instance.FindOpenedWindow<UiStageResultWindow>()?.FitAboveStats(areStatsOpen);
        UIManager.Instance.FindOpenedWindow<UiBattleWindow>()?.FitPauseAboveStats(areStatsOpen);
        _hasStage = Display.Stage is not null;
        var isWorldVisible = isVisible || _hasStage;
        UiUtil.GroupHpBar.SetActive(isWorldVisible);
        UiUtil.GroupDamage.SetActive(isWorldVisible);
        _mainCamera ??= Scenes.Find<Camera>();
        _mainCamera?.Enabled = isWorldVisible;
    }

    protected override void OnDestroyed() => Display.HasWorld = false;

    protected override void OnCreated()
    {
        Display.HasWorld = true;
        MainCanvas = Canvas("MainCanvas", MainOrder);
        FullScreenPopupCanvas = Canvas("FullScreenPopupCanvas", FullScreenOrder);
        _stableCanvas = Canvas("StableCanvas", StableOrder);
        _resultCanvas = Canvas("ResultCanvas", ResultOrder);
        ModalPopupCanvas = Canvas("ModalPopupCanvas", ModalOrder);
        ModalPopupCanvas.Get<Canvas>()!.IsAbovePages = true;
        _priorityPopupCanvas = Canvas("PriorityPopupCanvas", PriorityOrder);
        PopupCamera = Templates.Make("FullScreenBackdrop", FullScreenPopupCanvas)?.GetBelow<UiPopupCameraRotate>();
        _fullScreenWindows = SafeArea(FullScreenPopupCanvas);
        _stableWindows = SafeArea(_stableCanvas);
        FullScreenPopupCanvas.SetActive(false);
        if (!UiCheatCommand.IsEnabled)
            return;
        var developers = Canvas("DeveloperCanvas", DeveloperOrder);
        developers.Add<DebugGui>();
        Templates.Make(nameof(UiCheatCommand), developers);
    }

    /// <summary>
    /// A story may hide the battle window and the bars for minutes, and a window the whole road: after a fight even before anybody has seen it.
    /// They are whole as soon as it ends.
    /// </summary>
    protected override void OnFrame()
    {
        if (Display.Stage is not null != _hasStage)
            UIManager.Instance.Settle(this);
        var isAllSeen = _stableCanvas.ActiveSelf && !FullScreenPopupCanvas.ActiveSelf;
        if (isAllSeen || (_untilKept -= Clock.Delta) > 0)
            return;
        _untilKept = KeepSeconds;
        Sprites.PrepareWorld(MainCanvas, _stableCanvas);
    }

    protected override void OnLateFrame() => UiBesideWorld.PlaceNew();

    private static SceneObject Canvas(string name, int order)
    {
        var made = SceneObject.ForCanvas(name);
        var canvas = made.Add<Canvas>();
        canvas.SortingOrder = order;
        made.Add<UiScreenSizeFitter>();
        return made;
    }

    /// <summary>For windows that reach from edge to edge: away from notches.</summary>
    private static SceneObject SafeArea(SceneObject canvas)
    {
        var made = SceneObject.ForCanvas(nameof(SafeArea), canvas);
        made.Add<SafeAreaPadding>();
        return made;
    }
}
