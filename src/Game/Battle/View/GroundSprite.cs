namespace Quellmoor.Game;

/// <summary>
/// The ground of a landscape. Where a field is seen deeper than it is, that part of it on which fighters stand is drawn higher. Below, its last
/// row goes on for the longest screens.
/// </summary>
public sealed class GroundSprite : SpriteRenderer
{
    /// <summary>In pixels of the picture.</summary>
    private const float Rest = 600;

    private float _drawnDepth;

    public StageBg? Field { get; set; }

    /// <summary>Where fighters stand, in pixels of the picture from its top.</summary>
    public (float From, float To) Road { get; set; }

    protected override void Prepare()
    {
        var depth = Field?.GroundDepth ?? 1;
        if (depth == _drawnDepth || Sprite is not { } sprite)
            return;
        _drawnDepth = depth;
        Mesh.Clear();
        var (width, height) = (sprite.Size.X * GameUtil.PixelToUnit, sprite.Size.Y);
        var top = height / 2 * GameUtil.PixelToUnit;
        Add(0, Road.From, 1);
        Add(Road.From, Road.To, depth);
        Add(Road.To, height, 1);
        Add(height - 0.5f, height - 0.5f, 1, Rest);

        void Add(float from, float to, float stretch, float more = 0)
        {
            var uv = sprite.InnerUv;
            var drawn = ((to - from) * stretch + more) * GameUtil.PixelToUnit;
            Mesh.AddQuad(
                sprite.Texture, new Rect(-width / 2, top - drawn, width, drawn),
                new Rect(uv.Min.X, uv.Min.Y + from / height * uv.Height, uv.Width, (to - from) / height * uv.Height), uint.MaxValue);
            top -= drawn;
        }
    }
}
