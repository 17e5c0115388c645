namespace Quellmoor.Game;

/// <summary>Something high that turns pale as long as the own player walks behind it.</summary>
public sealed class PalingSprite : SpriteRenderer
{
    private const float Pale = 0.4f, PerSecond = 2.5f;

    /// <summary>How much of the picture's width hides somebody, to each side of its middle: the rest is shadow.</summary>
    private const float Solid = 0.26f;

    private float _alpha = 1;

    protected override void OnFrame()
    {
        var way = (HidesPlayer() ? Pale : 1) - _alpha;
        if (way == 0)
            return;
        var step = PerSecond * Clock.Delta;
        _alpha += Math.Clamp(way, -step, step);
        Color = Color.White.Fade(_alpha);
    }

    private bool HidesPlayer()
    {
        if (GM.GetClient()?.GetRender() is not { ThisTransform: { } player } || player.Position.Z <= Owner.Transform.Position.Z)
            return false;
        var (bounds, place) = (Bounds, player.Position);
        return MathF.Abs(place.X - bounds.Center.X) < bounds.Width * Solid && place.Y < bounds.Max.Y;
    }
}
