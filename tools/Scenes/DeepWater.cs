namespace Quellmoor.Scenes;

/// <summary>
/// The water under a district of the road. What stood far away there hangs from its surface like a reflection, light falls through from above,
/// and from district to district everything sinks from teal to ink.
/// </summary>
/// <param name="district">The first is 1.</param>
public sealed class DeepWater(int district) : Scene($"deep_{district:00}", $"#{Hue(figures, district)}")
{
    private const int Districts = 10;

    /// <summary>Where the land above touches the water.</summary>
    private const int Surface = 10;

    /// <summary>Farther than a soft edge reaches: at the sides of the picture there must be none.</summary>
    private const int Beyond = 48;

    /// <summary>They multiply colours: of figures, of the land near and far, and of the ground.</summary>
    private static readonly Tones figures = "e8fffa c0ccfa", near = "74c8dc 5868cc", far = "8ce0e4 5868c0", ground = "78ccdc 6478d8";

    private static readonly Tones shine = "e8fff4 a8c0fc", high = "54d0cc 3454b8", deep = "1a7c9c 141c60", bottom = "38a8b8 2c409c";

    /// <summary>The places of the road above, two a district.</summary>
    private static readonly string[] places =
    [
        "forest", "moor", "cave", "mine", "castle", "town", "meadow", "forest", "snow", "cave",
        "tower", "castle", "volcano", "lair", "forest", "islands", "town", "harbour", "castle", "moor",
    ];

    public static readonly DeepWater[] All = [.. Enumerable.Range(1, Districts).Select(static district => new DeepWater(district))];

    /// <summary>Slowly upwards.</summary>
    protected override SKPoint Wind => new(3, -24);

    /// <summary>What the game must know about both places of the district: nothing but the water is painted anew.</summary>
    public IEnumerable<Markers> Apply(IReadOnlyDictionary<string, Markers> painted) => "ab".Select((half, i) =>
    {
        var place = painted[places[2 * (district - 1) + i]];
        var water = painted[Name].Layers.Select(layer => layer with { Picture = $"../{Name}/{layer.Picture}" });
        var land = place.Layers.Select(layer => layer with { Picture = $"../{place.Name}/{layer.Picture}" });
        return place with
        {
            Name = $"{Name}_{half}",
            Light = Light,
            Layers =
            [
                .. water.Where(static layer => IsOne(layer, "sky")),
                .. land.Where(static layer => IsOne(layer, "far", "middle")).Select(layer => Hang(layer) with { Tint = Hue(far, district) }),
                .. land.Where(static layer => IsOne(layer, "near")).Select(layer => layer with { Tint = Hue(near, district) }),
                .. water.Where(static layer => IsOne(layer, "clouds")),
                .. land.Where(static layer => IsOne(layer, "ground", "front")).Select(layer => layer with { Tint = Hue(ground, district) }),
                .. water.Where(static layer => layer.OverFigures),
            ],
        };
    });

    protected override void PaintSky(Brush b)
    {
        b.Box(0, -Above, b.Width, b.Foot, Ink.Down(Surface, Floor, Of(high), Of(deep), Of(bottom)));
        b.Rays(9, Hue(shine, district), .3f, .35f);
    }

    /// <summary>Between the land and the ground on which one stands: the water itself, and its surface seen from below.</summary>
    protected override void PaintClouds(Brush b)
    {
        b.Box(0, Surface, b.Width, Floor + 24, Ink.Down(Surface, Floor, Of(high).A(.5f), Of(deep).A(.3f), Of(bottom).A(.55f)));
        for (var depth = 0; depth < 4; depth++)
        {
            using var sheet = new SKPath();
            sheet.MoveTo(-Beyond, -Above - Beyond);
            for (var x = -Beyond; x <= b.Width + Beyond; x += 12)
                sheet.LineTo(x, Surface + 50 - depth * 36 + Swell(x, 7 + 2 * depth) + .4f * Swell(x, 17 - 3 * depth));
            sheet.LineTo(b.Width + Beyond, -Above - Beyond);
            sheet.Close();
            b.Shape(sheet, Mix(Of(high), Of(shine), .15f + depth * .17f).A(depth == 0 ? .55f : .85f), depth == 0 ? 10 : 3);
        }
        b.Glints(130, -Above, Surface - 40, SKColors.White.A(.7f));
    }

    protected override void PaintGround(Brush b) { }

    protected override void PaintLight(Brush b) => b.Rays(6, Hue(shine, district), .16f, .35f);

    protected override void PaintAir(Brush b)
    {
        for (var i = 0; i < 46; i++)
        {
            var (x, y, r) = (b.Between(0, b.Width), b.Between(0, b.Height), b.Between(2, 9));
            b.Stamp(x, r * 3, () =>
            {
                b.Oval(x, y, r, r, Of(shine).A(.16f));
                b.Line(Shapes.Ell(x, y, r), Of(shine).A(.5f), 1.4f);
                b.Oval(x - r * .35f, y - r * .4f, r * .22f, r * .22f, SKColors.White.A(.9f));
            });
        }
    }

    /// <summary>So many waves a landscape, which goes on where it began.</summary>
    private static float Swell(float x, int waves) => 12 * MathF.Sin(x * MathF.Tau * waves / Width + waves);

    private SKColor Of(Tones tones) => tones.At((district - 1f) / (Districts - 1));

    private static string Hue(Tones tones, int district) => tones.At((district - 1f) / (Districts - 1)).ToString()[3..];

    private static bool IsOne(LayerFile layer, params ReadOnlySpan<string> names) => names.Contains(Path.GetFileNameWithoutExtension(layer.Picture));

    /// <summary>Upside down, its foot at the surface.</summary>
    private static LayerFile Hang(LayerFile layer) => layer with { Top = Floor + Surface - layer.Top - layer.Height, Hangs = true };
}
