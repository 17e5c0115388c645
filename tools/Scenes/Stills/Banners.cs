/*
 * Paints the summon pictures from one table: an entry gives a large picture, and a small strip as
 * well if its first figure has a name. Both kinds begin with the place from Backdrops, lay the
 * rays over it and set the figures on top, so the light stays behind them. The stills get the
 * painting as callbacks.
 */
namespace Quellmoor.Scenes;

/// <summary>
/// Who calls from a summon's picture. The first stands in the middle, the others a little behind. Without a first one there is room for a
/// living figure, which the window puts there.
/// </summary>
public sealed record Banner(string Name, Scene Place, int From, string Glow, params string[] Figures);

/// <summary>Pictures for the summons: a place of the game, light behind those who may come, room for a name below.</summary>
public static class Banners
{
    private const int Width = 900, Height = 960, SmallWidth = 440, SmallHeight = 160;
    /// <summary>
    /// The cast prevents a division of whole numbers, which would give 0. 960 / 1080 is about .89,
    /// so the scene's usual view just fills the height, and 900 columns show about 1012 of the
    /// scene.
    /// </summary>
    private const float Zoom = (float)Height / Scene.Height, Feet = 800;

    /// <summary>
    /// Paint reads the names at 0, 1 and 2, so an entry needs three; only the first may be empty.
    /// Places may come twice, as Backdrops keeps one painted picture for each place name.
    /// </summary>
    private static readonly Banner[] all =
    [
        new("banner_hero", new Meadow(), 300, "fff0b0", "heroine_staff", "dark_knight", "sylph"),
        new("banner_snow", new Snow(), 500, "e4faff", "snow_maiden", "valkyrie", "shade"),
        new("banner_sky", new Islands(), 300, "fff4d0", "valkyrie", "priestess", "samurai"),
        new("banner_blossom", new Meadow(), 700, "ffe0f0", "sylph", "druid", "ranger"),
        new("banner_night", new Castle(), 300, "d4c8ff", "dark_knight", "jester", "witch"),
        new("banner_letters", new Snow(), 100, "fff0dc", "valkyrie", "snow_maiden", "bard"),
        new("banner_pet", new Forest(), 200, "d8ffc0", "pet_dragon", "pet_fox", "pet_rabbit"),
        new("banner_weapon", new Training(), 400, "ffd8a0", "samurai", "huntress", "barbarian"),
        new("banner_armour", new Castle(), 700, "d8e4ff", "valkyrie", "knight", "dwarf"),
        new("banner_jewellery", new Cave(), 300, "c8fff0", "priestess", "jester", "witch"),
        new("banner_friends", new Town(), 500, "ffe0c8", "bard", "tinker", "druid"),
        new("banner_arena", new Arena(), 500, "ffe8b0", "", "samurai", "barbarian"),
        new("banner_games", new Training(), 700, "fff0c0", "", "pet_rabbit", "jester"),
    ];

    public static IEnumerable<Still> Stills =>
    [
        .. all.Select(static banner => new Still(banner.Name, () => Paint(banner))),
        .. all.Where(static banner => banner.Figures[0].Length > 0).Select(static banner => new Still($"{banner.Name}_s", () => PaintSmall(banner))),
    ];

    internal static void DrawRays(SKCanvas canvas, float x, float y, string colour)
    {
        const int Rays = 14;
        const float Reach = 900;
        using var light = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateRadialGradient(new(x, y), Reach, [Hex(colour).A(.6f), Hex(colour).A(0)], SKShaderTileMode.Clamp),
        };
        // A ray fills half of its share of the circle: a share is about 25.7 degrees, so the first
        // ray goes from 5.1 to 18 and the next begins at 30.9.
        for (var i = 0; i < Rays; i++)
        {
            // turned a little: a level edge would run across the whole picture like a cut
            var (from, to) = ((i + .2f) * MathF.Tau / Rays, (i + .7f) * MathF.Tau / Rays);
            using var ray = new SKPath();
            ray.AddPoly([new(x, y), new(x + MathF.Cos(from) * Reach, y + MathF.Sin(from) * Reach),
                new(x + MathF.Cos(to) * Reach, y + MathF.Sin(to) * Reach)]);
            canvas.DrawPath(ray, light);
        }
        using var heart = new SKPaint
        {
            Shader = SKShader.CreateRadialGradient(new(x, y), Reach * .45f, [Hex(colour).A(.6f), Hex(colour).A(0)], SKShaderTileMode.Clamp),
        };
        canvas.DrawCircle(x, y, Reach * .45f, heart);
    }

    private static SKBitmap Paint(Banner banner) => Pictures.Draw(Width, Height, canvas =>
    {
        Backdrops.Draw(canvas, banner.Place, banner.From, Zoom, 0);
        DrawRays(canvas, Width / 2f, 430, banner.Glow);
        var isPet = banner.Figures[0].StartsWith("pet", StringComparison.Ordinal);
        var size = isPet ? 2.6f : 2;
        // The two at the back come first, stand 70 higher and have .62 of the size: 1.24 beside a
        // person, 1.61 beside a pet.
        Figures.Put(canvas, banner.Figures[1], "idle", .3f, 175, Feet - 70, size * .62f, banner.Place.Light, lines: .85f);
        Figures.Put(canvas, banner.Figures[2], "idle", .6f, Width - 175, Feet - 70, size * .62f, banner.Place.Light, mirrored: true,
            lines: .85f);
        if (banner.Figures[0].Length > 0)
            Figures.Put(canvas, banner.Figures[0], "idle", .4f, Width / 2f, Feet, size, lines: .75f, rim: banner.Glow);
        // Painted after the figures, so it darkens their feet too: nothing at row 740, about .23
        // at row 800, .85 at the lower edge.
        using var dusk = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(0, Feet - 60), new(0, Height), [Hex("141640").A(0), Hex("141640").A(.85f)],
                SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(0, Feet - 60, Width, Height, dusk);
    });

    /// <summary>A strip with the first one's face, and all that is worn above it.</summary>
    private static SKBitmap PaintSmall(Banner banner) => Pictures.Draw(SmallWidth, SmallHeight, canvas =>
    {
        Backdrops.Draw(canvas, banner.Place, banner.From, .46f, -215);
        DrawRays(canvas, 290, 80, banner.Glow);
        var isPet = banner.Figures[0].StartsWith("pet", StringComparison.Ordinal);
        // A pet stands at 148, inside the 160 rows. The others stand at 190, so the lower edge
        // cuts off their legs and leaves the room to the face.
        Figures.Put(canvas, banner.Figures[0], "idle", .4f, 290, isPet ? 148 : 190, isPet ? .86f : .58f, lines: .9f, rim: banner.Glow);
    });
}
