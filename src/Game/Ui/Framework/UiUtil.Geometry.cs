using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Whose units a length is measured in.</summary>
public enum Space
{
    World, Self,
}

/// <summary>Places and sizes between the screen, canvases and their elements.</summary>
public static partial class UiUtil
{
    private const int SettleChecks = 29;
    private const float SettledDistanceSquared = 1e-10f;

    /// <summary>Lays one rectangle as another lies in its parent.</summary>
    public static void SetRect(this UiTransform? dest, UiTransform? src)
    {
        if (dest is null || src is null)
            return;
        dest.Pivot = src.Pivot;
        dest.SizeOffset = src.SizeOffset;
        dest.SetAnchors(src.AnchorMin, src.AnchorMax);
        dest.SetOffsets(src.OffsetMin, src.OffsetMax);
        dest.AnchoredPosition = src.AnchoredPosition;
        dest.LocalScale = src.LocalScale;
    }

    public static float GetWidth(this Transform transform, Space space) =>
        ((UiTransform)transform).Width * (space == Space.World ? transform.WorldScale.X : 1);

    public static float GetHeight(this Transform transform, Space space) =>
        ((UiTransform)transform).Height * (space == Space.World ? transform.WorldScale.Y : 1);

    public static Vector3 GetCenter(this UiTransform rect) => rect.Position + new Vector3(rect.Rect.Center, 0);

    public static Rect RectToBounds(this UiTransform rect)
    {
        var center = rect.GetCenter();
        var size = new Vector2(rect.GetWidth(Space.World), rect.GetHeight(Space.World));
        return new Rect(new Vector2(center.X, center.Y) - size / 2, size);
    }

    public static Rect GetScreenCoordinates(this UiTransform rect)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.WorldCorners(corners);
        return new Rect(corners[0], corners[2] - corners[0]);
    }

    /// <summary>Stops it and shows the beginning.</summary>
    public static void ResetScrollPosition(this ScrollView? scroll)
    {
        if (scroll.IsAlive())
            scroll.ShowStart();
    }

    /// <summary>The normalized position that shows an item in the middle, as far as the ends allow.</summary>
    public static Vector2 GetScrollCenterOnItem(this ScrollView scroll, UiTransform target) => scroll.PositionCentering(target);

    public static void ScrollCenterOnItem(this ScrollView scroll, UiTransform target) =>
        scroll.NormalizedPosition = scroll.GetScrollCenterOnItem(target);

    /// <summary>The same once the item has found its place; an item that never rests is shown where it is then.</summary>
    public static IEnumerator ScrollCenterOnItemCoroutine(ScrollView scroll, UiTransform scrollTo)
    {
        var place = Vector3.Zero;
        for (var checks = SettleChecks; ; checks--)
        {
            yield return CoroutineManager.Waitforendofframe;
            if (!scroll.IsAlive() || !scrollTo.IsAlive())
                yield break;
            if (Vector3.DistanceSquared(place, scrollTo.Position) < SettledDistanceSquared || checks < 1)
                break;
            place = scrollTo.Position;
        }
        scroll.ScrollCenterOnItem(scrollTo);
    }

    /// <summary>Sizes that depend on texts hold at once, not only from the next frame on.</summary>
    public static void RebuildLayoutImmediate(this UiTransform? rect)
    {
        if (rect.IsAlive() && rect.Owner.ActiveInHierarchy)
            Layout.RebuildNow(rect);
    }

    public static void RebuildLayoutDelay(this Component component, UiTransform? rect = null)
    {
        if (component.Owner.ActiveInHierarchy)
            component.StartRoutine(RebuildNextFrame(rect ?? component.Owner.Ui));
    }

    private static IEnumerator RebuildNextFrame(UiTransform rect)
    {
        yield return null;
        rect.RebuildLayoutImmediate();
    }
}
