namespace Quellmoor.Game;

/// <summary>A place where things can be dropped. Its area lights up, and can be hit, while something is dragged.</summary>
public sealed class UiDragDropObject : Component, IDrop
{
    private static readonly List<UiDragDropObject> _dropObjectContainer = [];

    private Image? _imageDropArea;

    /// <summary>One window hears when drags begin and end; it is forgotten with the window.</summary>
    public static Action<bool>? OnSetEnableAll { get; set; }

    /// <summary>Told what was dropped, and the object that it was dropped on.</summary>
    public Action<SceneObject, SceneObject?>? OnDropEvent { get; set; }

    public Image? DropArea => _imageDropArea;

    public static void SetEnableAll(bool isEnable)
    {
        foreach (var place in _dropObjectContainer)
            place._imageDropArea?.Enabled = isEnable;
        if (OnSetEnableAll is { Target: ILiving { IsDestroyed: true } })
            OnSetEnableAll = null;
        OnSetEnableAll?.Invoke(isEnable);
    }

    public void OnDrop(PointerEvent pointer)
    {
        if (pointer.Dragged is { } dragged)
            OnDropEvent?.Invoke(dragged, pointer.Under);
    }

    protected override void OnEnabled()
    {
        _dropObjectContainer.Add(this);
        _imageDropArea?.Enabled = false;
    }

    protected override void OnDisabled() => _dropObjectContainer.Remove(this);
}
