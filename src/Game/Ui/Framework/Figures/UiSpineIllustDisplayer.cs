/*
 * Plays a figure's start animation once, queues its loop behind it and lets a touch repeat both
 * once a countdown has run out. It also scales and places the figure: its place is a distance from
 * the middle, _currentPosition, plus _posOffset, which makes up for differing pivots. SetScale
 * renews _posOffset, so a scale has to be set before a position that goes with it.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A figure to look at: it moves once, then rests; a touch moves it again.</summary>
public sealed class UiSpineIllustDisplayer : Component, IPointerDown, IPointerUp
{
    private const float _minScale = 1;
    private const float _maxScale = 2;
    private const float MIN_ANIMATION_DURATION = 1;
    private const float Mix = 0.2f;
    private const int FirstFinger = 0;
    private const int LeftButton = -1;

    private UiSpineIllustDisplayWindow? _displayWindow;
    private SkeletonView _skeletonGraphic;
    private string _startAnimationName = "";
    private string _loopAnimationName = "";
    /// <summary>
    /// The scale as asked for, unclamped; _currentScale / _valueScale converts offsets meant for
    /// it, so 4 asked and 2 used turn 100 into 50.
    /// </summary>
    private float _valueScale = 1;
    private float _currentScale = 1;
    private Vector2 _currentPosition;
    private Vector2 _posOffset;
    private float _startAnimationDuration;
    private bool _clickAnimation;
    private bool _pointerDown;

    public void SetActor(string prefabName, string startAnimationName, string loopAnimationName)
    {
        _skeletonGraphic.Mix = Mix;
        _skeletonGraphic.SetActor(prefabName, "", matchRectTrans: true);
        _startAnimationName = startAnimationName;
        _loopAnimationName = loopAnimationName;
        SetPlayAnimation();
    }

    public void SetPlayAnimation()
    {
        var start = _skeletonGraphic.Play(_startAnimationName, loops: false)?.CompletionTime ?? 0;
        _skeletonGraphic.State?.Add(_loopAnimationName, loops: true, start);
        // A touch has to wait at least a second, even where the start animation is shorter or
        // missing and gives 0.
        _startAnimationDuration = Math.Max(start, MIN_ANIMATION_DURATION);
        _clickAnimation = false;
    }

    /// <summary>A place that was meant for another scale is moved along with it.</summary>
    public void SetTransform(float scale, float offsetX, float offsetY, bool isRaw)
    {
        SetDisplayScale(scale, fromUI: false);
        // Converted here already, so fromUI stays false below; true would scale the position
        // twice.
        var position = new Vector2(offsetX, offsetY) * (_currentScale / _valueScale);
        if (isRaw)
            SetRawPosition(position);
        else
            SetDisplayPosition(position, fromUI: false);
    }

    public void SetDisplayScale(float scale, bool fromUI) =>
        _displayWindow?.UpdateDisplayScale(SetScale(scale), _minScale, _maxScale, updateUI: !fromUI);

    public void SetDisplayPosition(Vector2 position, bool fromUI) =>
        SetRawPosition((fromUI ? position * (_currentScale / _valueScale) : position) + _posOffset);

    public void SetRawPosition(Vector2 rawPosition)
    {
        // Kept without _posOffset, so that a new size or scale can add the renewed one.
        _currentPosition = rawPosition - _posOffset;
        _skeletonGraphic.Owner.Transform.LocalPosition = new Vector3(rawPosition, 0);
    }

    /// <summary>The same offset from the middle as the window asks for, now.</summary>
    public void SetOffset(Vector2 offset) => SetRawPosition(_posOffset + offset * (_currentScale / _valueScale));

    /// <summary>Gives the scale that the figure really has.</summary>
    public float SetScale(float scale)
    {
        var before = _currentScale;
        _valueScale = scale;
        _currentScale = Math.Clamp(scale, _minScale, _maxScale);
        _skeletonGraphic.Owner.Transform.LocalScale = new Vector3(_currentScale, _currentScale, 1);
        RefreshOffsetPosition(_currentScale / before);
        return _currentScale;
    }

    public void OnPointerDown(PointerEvent pointer) => _pointerDown |= IsPrimary(pointer);

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!_pointerDown || !IsPrimary(pointer))
            return;
        // Cleared even while the countdown still runs, so a press that came too early is not made
        // up for later.
        _pointerDown = false;
        if (_clickAnimation)
            SetPlayAnimation();
    }

    protected override void OnCreated() => _displayWindow ??= Owner.GetAbove<UiSpineIllustDisplayWindow>();

    protected override void OnFrame()
    {
        if (_startAnimationDuration <= 0)
            return;
        _startAnimationDuration -= Clock.Delta;
        // Once true it stays so, since the early return above leaves it alone until
        // SetPlayAnimation starts a new countdown.
        _clickAnimation = _startAnimationDuration <= 0;
    }

    protected override void OnSizeChanged()
    {
        // The same scale again gives a ratio of 1, so the place shifts only by what the new size
        // changes in _posOffset.
        SetDisplayScale(_valueScale, fromUI: false);
        SetDisplayPosition(_currentPosition, fromUI: false);
    }

    /// <summary>Feet and middle of a figure are not at the same place of every rectangle.</summary>
    private void RefreshOffsetPosition(float scaleRatio)
    {
        var figure = _skeletonGraphic.Owner.Ui;
        // With pivots 0 and 0.5, a size of 1000 and a scale of 2 this is -1000. It has to be set
        // before the next call, which adds it.
        _posOffset = (figure.Pivot - Owner.Ui.Pivot) * figure.Size * _currentScale;
        SetDisplayPosition(_currentPosition * scaleRatio, fromUI: false);
    }

    private static bool IsPrimary(PointerEvent pointer) => pointer.PointerId is LeftButton or FirstFinger;
}
