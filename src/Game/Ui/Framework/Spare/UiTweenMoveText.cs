/*
 * Moves a text across its frame in a routine, from just outside one side to just outside the
 * other, and then raises FinishMoveText. StartTween works out both ends and replaces a run that is
 * still going.
 */
using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A text that crosses its frame once.</summary>
public sealed class UiTweenMoveText : Component
{
    private UiTransform _rectTransformText;
    private int _moveSpeed = 150;
    private bool _isRightDirection = true;
    private Routine? _move;

    /// <summary>It has gone by.</summary>
    public event Action? FinishMoveText;

    public void StartTween()
    {
        // The ends depend on the width of the text, so its layout must be up to date first.
        Layout.RebuildNow(_rectTransformText);
        var text = _rectTransformText;
        var frame = Owner.Ui;
        // With both pivots in the middle, a frame of 400 and a text of 200 give 300 and -300.
        var right = frame.Width * (1 - frame.Pivot.X) + text.Width * text.Pivot.X;
        var left = -(frame.Width * (1 - frame.Pivot.X) + text.Width * (1 - text.Pivot.X));
        _move?.Stop();
        _move = StartRoutine(_isRightDirection ? Move(left, right) : Move(right, left));
    }

    private IEnumerator Move(float from, float to)
    {
        var at = _rectTransformText.LocalPosition;
        for (var x = from; from < to ? x <= to : x >= to; x += Math.Sign(to - from) * _moveSpeed * Clock.UnscaledDelta)
        {
            _rectTransformText.LocalPosition = new Vector3(x, at.Y, 0);
            yield return null;
        }
        // Back to the start, out of the frame, before listeners hear of the end.
        _rectTransformText.LocalPosition = new Vector3(from, at.Y, 0);
        FinishMoveText?.Invoke();
    }
}
