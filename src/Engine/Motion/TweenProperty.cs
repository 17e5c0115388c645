/*
 * Brings typed getters and setters to one common form, a Vector4, so that a playback can
 * interpolate without knowing the type it moves. The constructors for float, Vector2 and Color
 * widen on reading and narrow again on writing. Each Run overload packs its end value the same way
 * and passes it with this property to Tweens.Start, which returns the handle.
 */
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>A value of an object that a tween can read and write, as up to four numbers.</summary>
internal abstract class TweenProperty
{
    public static Vector4 Pack(Color color) => new(color.R, color.G, color.B, color.A);

    public abstract Vector4 Read(object target);

    public abstract void Write(object target, Vector4 value);
}

internal sealed class TweenProperty<T>(Func<T, Vector4> read, Action<T, Vector4> write) : TweenProperty where T : class
{
    /// <summary>
    /// The single number fills all four lanes, here and in Run, but only X is written back.
    /// </summary>
    public TweenProperty(Func<T, float> read, Action<T, float> write)
        : this(target => new Vector4(read(target)), (target, value) => write(target, value.X)) { }

    public TweenProperty(Func<T, Vector2> read, Action<T, Vector2> write)
        : this(target => new Vector4(read(target), 0, 0), (target, value) => write(target, value.AsVector2())) { }

    public TweenProperty(Func<T, Color> read, Action<T, Color> write)
        : this(target => Pack(read(target)), (target, value) => write(target, new Color(value.X, value.Y, value.Z, value.W))) { }

    /// <summary>
    /// The cast throws for a target of another class; Run rules that out by taking a T.
    /// </summary>
    public override Vector4 Read(object target) => read((T)target);

    public override void Write(object target, Vector4 value) => write((T)target, value);

    /// <summary>Starts a tween; <paramref name="end"/> is the value to reach.</summary>
    public Tween Run(T target, float end, float duration) => Tweens.Start(target, this, new Vector4(end), duration);

    public Tween Run(T target, Vector2 end, float duration) => Tweens.Start(target, this, new Vector4(end, 0, 0), duration);

    public Tween Run(T target, Color end, float duration) => Tweens.Start(target, this, Pack(end), duration);
}
