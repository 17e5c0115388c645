namespace Quellmoor.Game;

/// <summary>The canvases of the main scene. Each window has its place on one of them.</summary>
public sealed class MainUiController : Component
{
    private const int FullScreenOrder = 20;
    private const int StableOrder = 30;
    private const int ModalOrder = 40;
    private const int PriorityOrder = 50;

    private Camera? _mainCamera;
    private SceneObject _fullScreenPopupCanvas;
    private SceneObject _stableCanvas;
    private SceneObject _modalPopupCanvas;
    private SceneObject _priorityPopupCanvas;

    /// <summary>Full-screen windows, bars, what leads the player, and everything else.</summary>
    public SceneObject CanvasOf(string key) => ComponentTypes.Find(key) switch
    {
        { } type when typeof(IFullScreen).IsAssignableFrom(type) => _fullScreenPopupCanvas,
        { } type when typeof(IAssistantWindow).IsAssignableFrom(type) => _stableCanvas,
        { } type when typeof(IBlockEscape).IsAssignableFrom(type) => _priorityPopupCanvas,
        _ => _modalPopupCanvas,
    };

    /// <summary>The window of that class, hidden when it is new.</summary>
    public T? GetWindow<T>() where T : UiBaseWindow =>
        UIManager.Instance.FindOrCreate(typeof(T).Name, CanvasOf(typeof(T).Name)) as T;

    /// <summary>Nobody draws a battle that is covered.</summary>
    public void ShowBattle(bool isVisible)
    {
        _fullScreenPopupCanvas.SetActive(!isVisible);
        UiUtil.GroupHpBar.SetActive(isVisible);
        UiUtil.GroupDamage.SetActive(isVisible);
        _mainCamera ??= Scenes.Find<Camera>();
        _mainCamera?.Enabled = isVisible;
    }

    protected override void OnCreated()
    {
        _fullScreenPopupCanvas = Canvas("FullScreenPopupCanvas", FullScreenOrder);
        _stableCanvas = Canvas("StableCanvas", StableOrder);
        _modalPopupCanvas = Canvas("ModalPopupCanvas", ModalOrder);
        _priorityPopupCanvas = Canvas("PriorityPopupCanvas", PriorityOrder);
        Templates.Make("FullScreenBackdrop", _fullScreenPopupCanvas);
        _fullScreenPopupCanvas.SetActive(false);
    }

    private static SceneObject Canvas(string name, int order)
    {
        var made = SceneObject.ForCanvas(name);
        var canvas = made.Add<Canvas>();
        canvas.SortingOrder = order;
        made.Add<UiScreenSizeFitter>();
        return made;
    }
}
