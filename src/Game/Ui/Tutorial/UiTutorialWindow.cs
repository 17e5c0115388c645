using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Darkens the screen but for the one thing that the player is to press, and points at it.</summary>
public partial class UiTutorialWindow : UiBaseWindow, IBlockEscape
{
    private const float HighUp = 0.9f;
    private const float FarLeft = 0.3f;
    private const float HalfTurn = 180;
    private const float HeightOfCard = 200;   // the hand comes from below: the face on it stays free

    private static readonly Vector3 nowhere = new(-1000, -1000, 0);

    private UiTransform _rectFocusClick;

    /// <summary>The hole in the dark.</summary>
    private UiTransform _rectSoftMaskTarget;

    private UiTransform _rectLeftTop;

    /// <summary>The second takes over where the first would lie on what is shown.</summary>
    private readonly UiTransform[] _rectButtonSkip = new UiTransform[2];

    /// <summary>How large the hole is, by seconds.</summary>
    private AnimationCurve _curveMaskScale = new();

    private UiTransform? _rectFocus;
    private float _deltaTime;

    public Action? OnClickNotify { get; set; }

    public bool HasTarget => Focus is not null;

    /// <summary>What the player is to press; none when it is gone.</summary>
    public UiTransform? Focus => _rectFocus is { } focus && focus.Owner.IsAlive() ? focus : null;

    /// <summary>Whether it darkens the menu alone and yet keeps the fight beside it from being pressed.</summary>
    public bool LocksStage => Display.IsMenu && Owner.Get<CanvasGroup>()!.BlocksHits && !_rectSoftMaskTarget.Owner.GetAbove<Canvas>()!.IsWide;

    public override void Open()
    {
        base.Open();
        _rectFocusClick.Position = nowhere;
        _rectSoftMaskTarget.Position = nowhere;
        OnClickNotify = null;
        Owner.MoveToFront();
    }

    public override void Quit()
    {
        RemoveTarget();
        base.Quit();
    }

    public void SetTarget(UiTransform targetRect)
    {
        if (!IsOpen(isSelf: false))
            Open();
        _rectFocus = targetRect;
        ScrollTo(targetRect);
        var isCovered = _rectLeftTop.RectToBounds().Overlaps(targetRect.RectToBounds());
        _rectButtonSkip[0].Owner.SetActive(!isCovered);
        _rectButtonSkip[1].Owner.SetActive(isCovered);
        _rectFocusClick.Owner.SetActive(true);
        _deltaTime = 0;
        Follow(targetRect);
    }

    public void RemoveTarget()
    {
        _rectFocus = null;
        _rectFocusClick.Owner.SetActive(false);
    }

    public virtual void OnClickSkip() => TutorialManager.Instance.SkipTutorialGuide();

    protected override void OnFrame()
    {
        if (Focus is { } focus)
            Follow(focus);
        else
            _rectSoftMaskTarget.SizeOffset = Vector2.Zero;
        GiveWay();
    }

    /// <summary>What opened over the button meanwhile comes first: the guide would lock it up. Afterwards it goes on.</summary>
    private void GiveWay()
    {
        var all = Owner.Get<CanvasGroup>()!;
        all.BlocksHits = false;
        all.BlocksHits = Focus is not { } focus || PointerEvents.IsOnTop(focus.Owner);
        all.Alpha = all.BlocksHits ? 1 : 0;
        if (all.BlocksHits)
            EscapeManager.Instance.AddEmptyAction(UIKey);
        else
            EscapeManager.Instance.DeleteEmptyAction(UIKey);
    }

    /// <summary>What lies beyond the edge of a list cannot be pressed.</summary>
    private static void ScrollTo(UiTransform focus)
    {
        if (focus.Owner.GetAbove<ScrollView>() is not { } list)
            return;
        var seen = list.Owner.Ui.WorldBounds;
        var place = focus.WorldBounds;
        if (!seen.Contains(place.Min) || !seen.Contains(place.Max))
            list.ScrollCenterOnItem(focus);
    }

    private void Follow(UiTransform focus)
    {
        var (rect, scale) = (focus.Rect, new Vector2(focus.WorldScale.X, focus.WorldScale.Y));
        _rectSoftMaskTarget.Position = focus.Position + new Vector3(rect.Center * scale, 0);
        var own = _rectSoftMaskTarget.WorldScale;
        var size = rect.Size * scale / new Vector2(own.X, own.Y);
        _rectSoftMaskTarget.SetSize(size * _curveMaskScale.Evaluate(_deltaTime));
        _rectFocusClick.SetSize(size);
        _deltaTime += Clock.Delta;
        _rectFocusClick.Position = _rectSoftMaskTarget.Position;
        var isOnStage = Display.IsMenu && focus.Position.X < 0;
        _rectSoftMaskTarget.Owner.GetAbove<Canvas>()!.IsWide = isOnStage;
        var isHighUp = isOnStage ? focus.WorldBounds.Max.Y / Display.Size.Y >= HighUp : rect.Min.Y / Display.Size.Y >= HighUp;
        _rectFocusClick.LocalRotation = new Vector3(
            isHighUp || rect.Size.Y >= HeightOfCard ? HalfTurn : 0, rect.Min.X / Display.Size.X <= FarLeft ? HalfTurn : 0, 0);
        if (focus.Position.Y < 0 && focus.Owner.GetAbove<ScrollView>() is { } scroll)
            scroll.ScrollCenterOnItem(focus);
    }
}
