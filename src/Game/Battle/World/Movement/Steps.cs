using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Steps of walking actors: the field is seen at a slant, so up and down counts half.</summary>
internal static class Steps
{
    public const float Slant = 0.5f;

    public static Point Walk(Vector2 direction, float length) => new((int)(direction.X * length), (int)(direction.Y * length * Slant));

    public static void Face(this TransformComponent transform, float x) => transform.Direction = x >= 0 ? DIRECTION_TYPE.RIGHT : DIRECTION_TYPE.LEFT;

    public static Vector2 DirectionTo(this Point from, Point to) => (to - from).ToVector2().ToUnitLength();
}
