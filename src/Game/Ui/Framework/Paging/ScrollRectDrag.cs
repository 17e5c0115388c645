namespace Quellmoor.Game;

/// <summary>Lets others know when a player scrolls by hand.</summary>
public sealed class ScrollRectDrag : ScrollView
{
    public Action? OnBeginDragAction { get; set; }

    public Action? OnDragAction { get; set; }

    public Action? OnEndDragAction { get; set; }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        base.OnBeginDrag(pointer);
        OnBeginDragAction?.Invoke();
    }

    public override void OnDrag(PointerEvent pointer)
    {
        base.OnDrag(pointer);
        OnDragAction?.Invoke();
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        base.OnEndDrag(pointer);
        OnEndDragAction?.Invoke();
    }
}
