using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A way along points.</summary>
public sealed class PathData : DataAsset
{
    public List<Vector2> Points = [];

    /// <summary>A place on the way: 0 is the first point, 1 the last.</summary>
    public Vector2 FindPoint(float delta)
    {
        if (delta >= 1)
            return Points[^1];
        if (delta < 0)
            return Points[0];
        var place = (Points.Count - 1) * delta;
        var index = (int)place;
        return Vector2.Lerp(Points[index], Points[Math.Min(index + 1, Points.Count - 1)], place - index);
    }
}
