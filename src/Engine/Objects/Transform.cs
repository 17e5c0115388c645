using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Where a scene object stands, how it is turned and how large it is, in its parent and in the world.</summary>
/// <remarks>
/// The world is seen along its z axis: matrices are flat, and turning about the vertical axis by 180 degrees mirrors.
/// A clean transform has only clean parents; marking one as changed marks everything below it.
/// </remarks>
public class Transform
{
    private Vector3 localPosition;
    private Vector3 localRotation;
    private Vector3 localScale = Vector3.One;
    private Matrix3x2 worldMatrix;
    private Vector3 worldScale;
    private Vector3 worldRotation;
    private float depth;
    private bool isOutdated = true;
    private bool hasChanged = true;

    public SceneObject Owner { get; internal set; } = null!;

    public Transform? Parent => Owner.Parent?.Transform;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            MoveTo(value);
            OnMovedByHand();
        }
    }

    /// <summary>How far it is turned about the x, y and z axis, in degrees.</summary>
    public Vector3 LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;
            localRotation = value;
            Invalidate();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            Invalidate();
        }
    }

    public Vector3 Position
    {
        get
        {
            ref readonly var matrix = ref WorldMatrix;
            return new Vector3(matrix.M31, matrix.M32, depth);
        }
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    /// <summary>How far it is turned in the world, in degrees; exact as long as parents are turned about one axis only.</summary>
    public Vector3 Rotation
    {
        get
        {
            Refresh();
            return worldRotation;
        }
        set => LocalRotation = Parent is { } parent ? value - parent.Rotation : value;
    }

    public Vector3 WorldScale
    {
        get
        {
            Refresh();
            return worldScale;
        }
    }

    /// <summary>The z of its place in the world.</summary>
    internal float Depth
    {
        get
        {
            Refresh();
            return depth;
        }
    }

    /// <summary>From local points to world points.</summary>
    public ref readonly Matrix3x2 WorldMatrix
    {
        get
        {
            Refresh();
            return ref worldMatrix;
        }
    }

    /// <summary>Set by every change of the world place, also through a parent; whoever asks takes it back.</summary>
    public bool HasChanged
    {
        get => hasChanged;
        set
        {
            Refresh();
            hasChanged = value;
        }
    }

    public Vector3 ToWorld(Vector3 local)
    {
        var flat = Vector2.Transform(new Vector2(local.X, local.Y), WorldMatrix);
        return new Vector3(flat, depth + local.Z * worldScale.Z);
    }

    public Vector3 ToLocal(Vector3 world)
    {
        if (!Matrix3x2.Invert(WorldMatrix, out var inverse))
            return Vector3.Zero;
        var flat = Vector2.Transform(new Vector2(world.X, world.Y), inverse);
        return new Vector3(flat, worldScale.Z == 0 ? 0 : (world.Z - depth) / worldScale.Z);
    }

    internal void Place(Vector3 position, Vector3 rotation, Vector3 scale)
    {
        Position = position;
        Rotation = rotation;
        var above = Parent?.WorldScale ?? Vector3.One;
        LocalScale = new Vector3(Ratio(scale.X, above.X), Ratio(scale.Y, above.Y), Ratio(scale.Z, above.Z));
    }

    internal virtual void OnParentChanged() => Invalidate();

    /// <summary>Called when a position was written from outside, not worked out from a rectangle.</summary>
    private protected virtual void OnMovedByHand() { }

    private protected void MoveTo(Vector3 value)
    {
        if (localPosition == value)
            return;
        localPosition = value;
        Invalidate();
    }

    private protected void Invalidate()
    {
        hasChanged = true;
        if (isOutdated)
            return;
        isOutdated = true;
        foreach (var child in Owner.ChildrenNow)
            child.Transform.Invalidate();
    }

    private static float Ratio(float part, float whole) => whole == 0 ? 0 : part / whole;

    private void Refresh()
    {
        if (!isOutdated)
            return;
        worldMatrix = LocalMatrix();
        worldScale = localScale;
        worldRotation = localRotation;
        depth = localPosition.Z;
        if (Parent is { } parent)
        {
            worldMatrix *= parent.WorldMatrix;
            worldScale *= parent.worldScale;
            worldRotation += parent.worldRotation;
            depth = parent.depth + localPosition.Z * parent.worldScale.Z;
        }
        isOutdated = false;
    }

    private Matrix3x2 LocalMatrix()
    {
        if (localRotation == Vector3.Zero)
            return new Matrix3x2(localScale.X, 0, 0, localScale.Y, localPosition.X, localPosition.Y);
        var (sinX, cosX) = SinCos(localRotation.X);
        var (sinY, cosY) = SinCos(localRotation.Y);
        var (sinZ, cosZ) = SinCos(localRotation.Z);
        return new Matrix3x2(
            (cosZ * cosY + sinZ * sinX * sinY) * localScale.X, sinZ * cosX * localScale.X,
            (-sinZ * cosY + cosZ * sinX * sinY) * localScale.Y, cosZ * cosX * localScale.Y,
            localPosition.X, localPosition.Y);
    }

    /// <summary>Finds sine and cosine, exact at quarter turns, so that mirrored figures keep straight edges.</summary>
    private static (float Sin, float Cos) SinCos(float degrees) => (degrees % 360) switch
    {
        0 => (0, 1),
        90 or -270 => (1, 0),
        180 or -180 => (0, -1),
        270 or -90 => (-1, 0),
        _ => MathF.SinCos(degrees * MathF.PI / 180),
    };
}
