using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Crosses a landscape for ever: who leaves it on one side comes in again on the other.</summary>
public sealed class Passer : Component
{
    /// <summary>In world units a second.</summary>
    public Vector2 Speed { get; set; }

    public Rect Land { get; set; }

    protected override void OnFrame()
    {
        var place = Owner.Transform.LocalPosition + new Vector3(Speed * Clock.Delta, 0);
        place.X = Land.Min.X + Wrap(place.X - Land.Min.X, Land.Width);
        place.Y = Land.Min.Y + Wrap(place.Y - Land.Min.Y, Land.Height);
        Owner.Transform.LocalPosition = place;
    }

    private static float Wrap(float way, float length) => (way % length + length) % length;
}
