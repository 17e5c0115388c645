using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A picture of the landscape that moves along with the camera, the farther away the more, and never ends.</summary>
public sealed class Parallax : Component
{
    private float _parallaxSpeed;
    private float _startPosition;
    private float _length;

    public void UpdateParallax(Vector2 position)
    {
        var place = Owner.Transform.LocalPosition;
        Owner.Transform.LocalPosition = place with { X = position.X * _parallaxSpeed + _startPosition };
        var shown = position.X * (1 - _parallaxSpeed);
        if (shown > _startPosition + _length)
            _startPosition += _length;
        else if (shown < _startPosition - _length)
            _startPosition -= _length;
    }

    protected override void OnCreated() => _length = Owner.Get<SpriteRenderer>()?.Bounds.Width ?? 0;
}

/// <summary>The pictures of a landscape, one behind the other.</summary>
public sealed class ParallaxBg : Component
{
    /// <summary>From the ground to the sky.</summary>
    public enum BG_TYPE
    {
        TERRAIN_TILE, TERRAIN, NEAR, MIDDLE, FAR, MAX,
    }

    private Parallax?[] _parallaxs = new Parallax?[(int)BG_TYPE.MAX];

    public Parallax? FindParallax(BG_TYPE bgType) => _parallaxs[(int)bgType];

    public void UpdateParallax(Vector2 position)
    {
        foreach (var parallax in _parallaxs)
            parallax?.UpdateParallax(position);
    }
}
