using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The light in which a fight ends: it grows dark over the land, and behind a party that has won bright rays turn.</summary>
public sealed class EndLight : MeshRenderer
{
    /// <summary>Over the landscape, behind all who stand there.</summary>
    private const int OverGround = 999;

    /// <summary>In world units; the land is far wider than any window.</summary>
    private const float Land = 80, Glow = 12, ChestHeight = 0.9f;

    private const int Rays = 16;
    private const float RayStrength = 0.36f, GlowStrength = 0.35f;
    private const float DarkAfterVictory = 0.5f, DarkAfterDefeat = 0.6f;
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
        if (Sprites.Find("glow") is not { } glow || GameUtil.GetCamera() is not { } camera)
            return;
        var share = Ease.OutSine.At(Math.Min(_seconds / Seconds, 1));
        var eye = camera.Owner.Transform.Position;
        var dark = night.Fade(share * (Winners.Count > 0 ? DarkAfterVictory : DarkAfterDefeat)).Premultiplied();
        var white = glow.InnerUv.Center;
        Triangles.AddQuad(glow.Texture, new Rect(eye.X - Land / 2, eye.Y - Land / 2, Land, Land), new Rect(white, Vector2.Zero), dark);
        if (Winners.Count == 0)
            return;
        var middle = new Vector2(0, ChestHeight);
        foreach (var winner in Winners)
        {
            if (winner.GetRender() is { ThisTransform: not null } render)
                middle += new Vector2(render.ShownPosition.X, render.ShownPosition.Y) / Winners.Count;
        }
        for (var i = 0; i < Rays; i++)
            AddRay(glow.Texture, white, middle, (_seconds * TurnsPerSecond + (float)i / Rays) * MathF.Tau, share);
        Triangles.AddQuad(glow.Texture, new Rect(middle - new Vector2(Glow / 2), new Vector2(Glow)), glow.InnerUv, Shine(share * GlowStrength));
    }

    /// <summary>Light is added to what is there: the land shines through.</summary>
    private static uint Shine(float strength) => Color.Pack(sun.R * strength, sun.G * strength, sun.B * strength, 0);

    /// <summary>Adds one that is brightest along its middle.</summary>
    private void AddRay(Texture texture, Vector2 white, Vector2 from, float angle, float share)
    {
        const float Half = MathF.Tau / Rays / 3.2f;
        var (bright, faint) = (Shine(share * RayStrength), Shine(share * RayStrength / 2));
        Triangles.AddTriangles(
            texture, [new(from, white, bright), new(End(angle - Half), white, 0), new(End(angle), white, faint), new(End(angle + Half), white, 0)],
            [0, 1, 2, 0, 2, 3]);

        Vector2 End(float direction) => from + new Vector2(MathF.Cos(direction), MathF.Sin(direction)) * Land / 2;
    }
}
