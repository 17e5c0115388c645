using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// A ring on the ground under each fighter of two teams: blue for those who began on the left, red for the others. Its front is a bar of the
/// life that they still have.
/// </summary>
public sealed class TeamRings : MeshRenderer
{
    /// <summary>Where it is drawn: over the landscape, under all feet.</summary>
    private const int OverGround = 1000;

    /// <summary>How much of the picture is the front of the ring, from its lower edge.</summary>
    private const float Front = 0.5f;

    private static readonly Color left = new(0.32f, 0.76f, 1), right = new(1, 0.3f, 0.28f), lost = new(0.2f, 0.2f, 0.34f);

    private Sprite? _ring;
    private float _size = 1;

    public EcsContexts? Contexts { get; set; }

    protected override void OnCreated()
    {
        SortingLayer = "Background";
        Order = OverGround;
        _ring = Sprites.Find("team_ring");
    }

    /// <summary>Follows the fighters in each frame: they move between ticks.</summary>
    protected override void Prepare()
    {
        Triangles.Clear();
        if (Contexts is not { } contexts || _ring is not { } ring)
            return;
        _size = Owner.Get<StageBg>()?.FigureSize ?? 1;
        Add(ring, contexts.Player.Players);
        Add(ring, contexts.Hero.Heros);
    }

    /// <summary>Whoever has just come gets his as soon as he is seen himself.</summary>
    private void Add(Sprite ring, List<Entity> fighters)
    {
        foreach (var fighter in fighters)
        {
            if (!fighter.GetInfo().IsAlive || fighter.GetHp() is not { } hp || fighter.GetSpine()?.Skeleton is not { IsSeen: true }
                || fighter.GetRender() is not { ThisTransform.Owner.ActiveSelf: true } render)
                continue;
            var (place, color) = (render.ShownPosition, GameUtil.GetTeamIndex(fighter) == 0 ? left : right);
            var (middle, life) = (new Vector2(place.X, place.Y), (float)((double)hp.Hp / (double)hp.MaxHp));
            Add(ring, middle, new Rect(0, Front, 1, 1 - Front), color);
            Add(ring, middle, new Rect(0, 0, life, Front), color);
            Add(ring, middle, new Rect(life, 0, 1 - life, Front), lost);
        }
    }

    /// <param name="part">Of the picture, from its lower left.</param>
    private void Add(Sprite ring, Vector2 middle, Rect part, Color color)
    {
        var size = ring.Size * GameUtil.PixelToUnit * _size;
        var uv = ring.InnerUv;
        Triangles.AddQuad(
            ring.Texture, new Rect(middle + (part.Min - new Vector2(0.5f)) * size, part.Size * size),
            new Rect(uv.Min + new Vector2(part.Min.X, 1 - part.Max.Y) * uv.Size, part.Size * uv.Size), color.Premultiplied());
    }
}
