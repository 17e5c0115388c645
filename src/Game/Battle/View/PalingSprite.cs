using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Something high that turns pale as long as the own player walks behind it.</summary>
public sealed class PalingSprite : SpriteRenderer
{
    private const float Pale = 0.5f, PerSecond = 2.5f;

    /// <summary>How much of the picture's width hides somebody, to each side of its middle: the rest is shadow.</summary>
    private const float Solid = 0.26f;

    private float _alpha = 1;

    /// <summary>Whether it covers somebody who stands there; z is how deep that is.</summary>
    public bool Hides(Vector3 place)
    {
        var bounds = Bounds;
        return place.Z > Owner.Transform.Position.Z && place.Y < bounds.Max.Y && MathF.Abs(place.X - bounds.Center.X) < bounds.Width * Solid;
    }

    protected override void OnFrame()
    {
        var player = GM.GetClient()?.GetRender()?.ThisTransform;
        var way = (player is not null && Hides(player.Position) ? Pale : 1) - _alpha;
        if (way == 0)
            return;
        var step = PerSecond * Clock.Delta;
        _alpha += Math.Clamp(way, -step, step);
        Color = Color.White.Fade(_alpha);
    }
}
