/*
 * Makes tweens that move, scale and resize transforms. Each static field pairs a way to read a
 * value with a way to write it and holds no target, so one object serves all transforms; the
 * extension methods hand it the target, the end value and the seconds, and Run returns the tween.
 * PunchScale and Shake build on Scale and Move, but replace the ease with Swing, which returns to
 * 0, so that the target ends where it began.
 */
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Tweens of place and size.</summary>
public static class TransformTweens
{
    /// <summary>
    /// Depth stays out of it: a target at (10, 20, 5) that moves to (30, 40) ends at (30, 40, 5).
    /// </summary>
    private static readonly TweenProperty<Transform> place = new(
        static target => target.LocalPosition.AsVector2(),
        static (target, value) => target.LocalPosition = new Vector3(value, target.LocalPosition.Z));

    /// <summary>
    /// Reads the position anew at each write and replaces X alone, so that changes made to Y and Z
    /// in the meantime survive.
    /// </summary>
    private static readonly TweenProperty<Transform> placeX = new(
        static target => target.LocalPosition.X, static (target, value) => target.LocalPosition = target.LocalPosition with { X = value });

    private static readonly TweenProperty<Transform> placeY = new(
        static target => target.LocalPosition.Y, static (target, value) => target.LocalPosition = target.LocalPosition with { Y = value });

    /// <summary>
    /// Goes through the world position, so that the end value does not depend on where the parent
    /// stands.
    /// </summary>
    private static readonly TweenProperty<Transform> worldX = new(
        static target => target.Position.X, static (target, value) => target.Position = target.Position with { X = value });

    /// <summary>
    /// Writes width and height together and keeps the Z scale that the target has at that moment.
    /// </summary>
    private static readonly TweenProperty<Transform> scale = new(
        static target => target.LocalScale.AsVector2(),
        static (target, value) => target.LocalScale = new Vector3(value, target.LocalScale.Z));

    private static readonly TweenProperty<Transform> scaleX = new(
        static target => target.LocalScale.X, static (target, value) => target.LocalScale = target.LocalScale with { X = value });

    private static readonly TweenProperty<Transform> scaleY = new(
        static target => target.LocalScale.Y, static (target, value) => target.LocalScale = target.LocalScale with { Y = value });

    private static readonly TweenProperty<UiTransform> anchored = new(
        static target => target.AnchoredPosition, static (target, value) => target.AnchoredPosition = value);

    /// <summary>
    /// Replaces one axis of the anchored position, so that something else can change the other
    /// during the tween.
    /// </summary>
    private static readonly TweenProperty<UiTransform> anchoredX = new(
        static target => target.AnchoredPosition.X,
        static (target, value) => target.AnchoredPosition = target.AnchoredPosition with { X = value });

    private static readonly TweenProperty<UiTransform> anchoredY = new(
        static target => target.AnchoredPosition.Y,
        static (target, value) => target.AnchoredPosition = target.AnchoredPosition with { Y = value });

    private static readonly TweenProperty<UiTransform> size = new(
        static target => target.SizeOffset, static (target, value) => target.SizeOffset = value);

    /// <summary>Moves to a local position.</summary>
    public static Tween Move(this Transform target, Vector2 to, float seconds) => place.Run(target, to, seconds);

    public static Tween MoveX(this Transform target, float to, float seconds) => placeX.Run(target, to, seconds);

    public static Tween MoveY(this Transform target, float to, float seconds) => placeY.Run(target, to, seconds);

    public static Tween MoveWorldX(this Transform target, float to, float seconds) => worldX.Run(target, to, seconds);

    /// <summary>
    /// One number serves for both axes: 1.2 becomes (1.2, 1.2), which also evens out a scale whose
    /// axes differed.
    /// </summary>
    public static Tween Scale(this Transform target, float to, float seconds) => scale.Run(target, new Vector2(to), seconds);

    public static Tween Scale(this Transform target, Vector2 to, float seconds) => scale.Run(target, to, seconds);

    public static Tween ScaleX(this Transform target, float to, float seconds) => scaleX.Run(target, to, seconds);

    public static Tween ScaleY(this Transform target, float to, float seconds) => scaleY.Run(target, to, seconds);

    /// <summary>Swells by an amount, swings ever less round the present scale and ends there.</summary>
    /// <param name="swings">How often it swells or shrinks.</param>
    /// <param name="elasticity">How far it shrinks, as a share of how far it swells.</param>
    public static Tween PunchScale(this Transform target, Vector2 amount, float seconds, int swings = 5, float elasticity = 1) =>
        target.Scale(amount, seconds).Relative().SetEase(time => Swing(time, swings, elasticity));

    /// <summary>Swings ever less round the present place and ends there.</summary>
    public static Tween Shake(this Transform target, Vector2 amount, float seconds, int swings = 10) =>
        target.Move(amount, seconds).Relative().SetEase(time => Swing(time, swings, 1));

    /// <summary>
    /// Writes both axes at each step, so a change made to either of them in the meantime is
    /// overwritten.
    /// </summary>
    public static Tween MoveAnchored(this UiTransform target, Vector2 to, float seconds) => anchored.Run(target, to, seconds);

    public static Tween MoveAnchoredX(this UiTransform target, float to, float seconds) => anchoredX.Run(target, to, seconds);

    public static Tween MoveAnchoredY(this UiTransform target, float to, float seconds) => anchoredY.Run(target, to, seconds);

    /// <summary>Changes to a size offset, which is the size when the anchors lie together.</summary>
    public static Tween Resize(this UiTransform target, Vector2 to, float seconds) => size.Run(target, to, seconds);

    /// <summary>
    /// Gives the share of the amount at a fraction of the time; it starts and ends at 0.
    /// </summary>
    private static float Swing(float time, int swings, float elasticity)
    {
        // Each swing is half a sine wave, and the second factor shrinks it toward the end. With 5
        // swings, a time of 0.1 gives 1 * 0.9 = 0.9 and a time of 0.3 gives -1 * 0.7 = -0.7.
        var share = MathF.Sin(MathF.PI * swings * time) * (1 - time);
        // Scales only the swings to the other side: an elasticity of 0.5 turns -0.7 into -0.35,
        // and 0 leaves them out.
        return share < 0 ? share * elasticity : share;
    }
}
