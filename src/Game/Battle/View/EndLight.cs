using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The light in which a fight ends: it grows dark over the land, and behind a party that has won bright rays turn.</summary>
public sealed class EndLight : MeshRenderer
{
    /// <summary>Over the landscape, behind all who stand there.</summary>
    private const int OverGround = 999;

    /// <summary>In world units; the land is far wider than any window.</summary>
    private const float Land = 80, Rays = 64, Glow = 12, ChestHeight = 0.9f;

    private const float DarkAfterVictory = 0.35f, DarkAfterDefeat = 0.6f;
    private const float Seconds = 0.7f, TurnsPerSecond = 0.025f;

    private static readonly Color night = new(0.05f, 0.06f, 0.22f), sun = new(1, 0.8f, 0.36f);

    private float _seconds;

    /// <summary>Who has won; nobody after a defeat.</summary>
    public List<Entity> Winners { get; set; } = [];

    protected override void OnCreated()
    {
        SortingLayer = "Background";
        Order = OverGround;
    }

    protected override void OnFrame() => _seconds += Clock.Delta;

    protected override void Prepare()
    {
        Triangles.Clear();
        if (Sprites.Find("glow") is not { } glow || Sprites.Find("rays") is not { } rays || GameUtil.GetCamera() is not { } camera)
            return;
        var share = Ease.OutSine.At(Math.Min(_seconds / Seconds, 1));
        var eye = camera.Owner.Transform.Position;
        var dark = night.Fade(share * (Winners.Count > 0 ? DarkAfterVictory : DarkAfterDefeat)).Premultiplied();
        var white = new Rect(glow.InnerUv.Center, Vector2.Zero);
        Triangles.AddQuad(glow.Texture, new Rect(eye.X - Land / 2, eye.Y - Land / 2, Land, Land), white, dark);
        if (Winners.Count == 0)
            return;
        var middle = new Vector2(0, ChestHeight);
        foreach (var winner in Winners)
        {
            if (winner.GetRender() is { ThisTransform: not null } render)
                middle += new Vector2(render.ShownPosition.X, render.ShownPosition.Y) / Winners.Count;
        }
        AddLight(rays, middle, Rays * share, _seconds * TurnsPerSecond * MathF.Tau, share * 0.65f);
        AddLight(glow, middle, Glow * share, 0, share * 0.55f);
    }

    /// <summary>Adds to what is there, so that the land shines through.</summary>
    private void AddLight(Sprite picture, Vector2 middle, float size, float angle, float strength)
    {
        var uv = picture.InnerUv;
        var light = Color.Pack(sun.R * strength, sun.G * strength, sun.B * strength, 0);
        var turn = Matrix3x2.CreateScale(size / 2) * Matrix3x2.CreateRotation(angle) * Matrix3x2.CreateTranslation(middle);
        Triangles.AddQuad(picture.Texture,
        [
            new Vertex(Vector2.Transform(new Vector2(-1, -1), turn), new Vector2(uv.Min.X, uv.Max.Y), light),
            new Vertex(Vector2.Transform(new Vector2(-1, 1), turn), uv.Min, light),
            new Vertex(Vector2.Transform(new Vector2(1, 1), turn), new Vector2(uv.Max.X, uv.Min.Y), light),
            new Vertex(Vector2.Transform(new Vector2(1, -1), turn), uv.Max, light),
        ]);
    }
}
