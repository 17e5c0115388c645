using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Scales a canvas so that on any screen all of it is seen that the art was drawn for.</summary>
public sealed class UiScreenSizeFitter : Component
{
    private static readonly Vector2 _portrait = new(UiUtil.DEFAULT_SCREEN_WIDTH, UiUtil.DEFAULT_SCREEN_HEIGHT);
    private static readonly Vector2 _landscape = new(UiUtil.DEFAULT_SCREEN_HEIGHT, UiUtil.DEFAULT_SCREEN_WIDTH);

    private Canvas? _canvasScaler;
    private Vector2 _size;

    /// <summary>One pulled edge of a window is enough.</summary>
    public bool IsScreenChange() => Display.Size != _size;

    public void RefreshScreenSize()
    {
        _size = Display.Size;
        if (_canvasScaler is null)
            return;
        var reference = _size.Y > _size.X ? _portrait : _landscape;
        _canvasScaler.ReferenceResolution = reference;
        _canvasScaler.Match = _size.X / _size.Y > reference.X / reference.Y ? 1 : 0;
    }

    protected override void OnCreated()
    {
        _canvasScaler ??= Owner.Get<Canvas>();
        RefreshScreenSize();
    }

    protected override void OnFrame()
    {
        if (IsScreenChange())
            RefreshScreenSize();
    }
}
