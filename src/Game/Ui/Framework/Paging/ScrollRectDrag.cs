/*
 * Decides at the start of a drag who gets it: this strip, which also raises the callbacks, or the
 * nearest ScrollView above. _page holds that choice for OnDrag and OnEndDrag, so the whole gesture
 * has one receiver. Wheel turns skip the strip and go to the view above.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A strip in a page. It lets others know when a player moves it by hand; what goes up or down moves the page.</summary>
public sealed class ScrollRectDrag : ScrollView
{
    private ScrollView? _page;

    public Action? OnBeginDragAction { get; set; }

    public Action? OnDragAction { get; set; }

    public Action? OnEndDragAction { get; set; }

    public override void OnBeginDrag(PointerEvent pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        // A pull of (10, 30) goes to the page. One of (30, 10) or an even (20, 20) stays here, and
        // so does a vertical one when no ScrollView lies above.
        _page = Math.Abs(way.Y) > Math.Abs(way.X) ? Owner.Parent?.GetAbove<ScrollView>() : null;
        if (_page is not null)
        {
            _page.OnBeginDrag(pointer);
            return;
        }
        base.OnBeginDrag(pointer);
        OnBeginDragAction?.Invoke();
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (_page is not null)
        {
            _page.OnDrag(pointer);
            return;
        }
        base.OnDrag(pointer);
        OnDragAction?.Invoke();
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        if (_page is not null)
        {
            _page.OnEndDrag(pointer);
            return;
        }
        base.OnEndDrag(pointer);
        OnEndDragAction?.Invoke();
    }

    public override void OnScroll(Vector2 turn) => Owner.Parent?.GetAbove<ScrollView>()?.OnScroll(turn);
}
