/*
 * Builds the wide heading pictures by layering a scene, rays of light, optional props, a shade for
 * the words and then the figures. Stills turns each entry of the table into a named Still, and its
 * function runs Paint when the picture is asked for. Paint reads everything from the header, and
 * uses its glow colour both for the rays and for the rims of the figures. Wares, Lotus and
 * Lanterns are reached through a header's More action. What is painted later covers what came
 * before, so the order of steps in Paint matters.
 */
namespace Quellmoor.Scenes;

/// <summary>Who stands where in a header. X and size are of a picture 1000 wide, time is the moment of the pose in seconds.</summary>
public sealed record Guest(string Figure, float X, string Pose = "idle", float Time = .4f, float Size = .8f, bool? Mirrored = null,
    float Feet = Headers.Feet);

/// <summary>Pictures for the heads of windows, 1000 x 300: a place and its people to the right, a calm ground for words to the left.</summary>
public static class Headers
{
    /// <summary>
    /// Must stay a constant, because Guest uses it as the default of a parameter. Y grows
    /// downwards: 282 leaves 18 rows below the feet, and a guest with a smaller value, such as the
    /// owl at 230, stands higher.
    /// </summary>
    public const float Feet = 282;
    private const int Width = 1000, Height = 300;
    private const float Zoom = .56f;

    /// <summary>
    /// Guests are painted in the order given, so a later one covers an earlier one where they meet.
    /// A single guest has to be written as new Guest(...), since a bare new(...) would be matched
    /// to the whole params array.
    /// </summary>
    private sealed record Header(string Name, Scene Place, int From, string Shade, string Glow, params Guest[] Guests)
    {
        /// <summary>What else is there, behind the people.</summary>
        public Action<Brush>? More { get; init; }
    }

    private static readonly Header[] all =
    [
        new("head_shop", new Town(), 0, "7c2c4c", "fff0b8", new("pet_owl", 930, Size: .9f, Mirrored: true, Feet: 262), new("bard", 640, "wait", 1),
            new("tinker", 800, "idle1", 1.2f, Mirrored: true))
            { More = static b => Wares(b) },
        new("head_package", new Meadow(), 560, "6c2c7c", "fff4c0", new("pet_fox", 890, "run", .1f, .95f, true), new("foxgirl", 720, "run", .2f, .78f)),
        new("head_attendance", new Moor(), 300, "1c5c6c", "d8fff4", new("pet_owl", 630, Size: .85f, Feet: 230),
            new("heroine_staff", 790, "victory", .6f, .78f, true)),
        new("head_blessing", new Islands(), 200, "3c4c9c", "fffbe0", new("sylph", 890, "idle0", Mirrored: true), new("priestess", 730, "attack1", .5f, .78f)),
        new("head_friends", new Forest(), 500, "1c5c4c", "f4ffc8", new("druid", 640), new("ranger", 900, "walk1", .3f, Mirrored: true),
            new("heroine_bow", 770, "idle1", 1.2f)),
        new("head_guild", new GuildHall(), 40, "5c2c44", "ffe0a0", new("dwarf", 610, "idle0"), new("witch", 910, "wait", 1, Mirrored: true),
            new("knight", 760, "victory", .7f, .76f)),
        // events
        new("head_lantern", new Harbour(), 360, "2c2464", "ffd88a", new("pyromancer_feast", 900, "wait", 1, Mirrored: true),
            new("foxgirl_feast", 740, "walk1", .3f, .78f))
            { More = static b => Lanterns(b) },
        new("head_lantern_ice", new Snow(), 120, "24407c", "ffe0a0", new("jester_feast", 620, "idle0"), new("bard", 920, "wait", 1, Mirrored: true),
            new("foxgirl_feast", 770, "victory", .6f, .78f))
            { More = static b => Lanterns(b) },
        new("head_lantern_mist", new Moor(), 620, "3c2c54", "ffcf8a", new("imp", 900, "idle1", 1.2f, Mirrored: true), new("foxgirl_feast", 740, "wait", 1))
            { More = static b => Lanterns(b) },
        new("head_picnic", new Meadow(), 240, "2c6c4c", "fff8d0", new("imp", 620, "victory", .6f), new("pyromancer_feast", 920, "wait", 1, Mirrored: true),
            new("pirate", 780, "walk1", .3f))
            { More = static b => Lotus(b) },
        new("head_regatta", new HarbourMorning(), 500, "1c5c7c", "fff8d8", new("crab", 920, Size: .75f, Mirrored: true),
            new("priestess_feast", 620, "idle1", 1.2f, .76f), new("pirate", 770, "idle0"))
            { More = static b => Lotus(b) },
        new("head_market", new Town(), 420, "6c4424", "fff0c0", new("pet_cat", 620, Size: .9f), new("dwarf", 920, "idle1", 1.2f, Mirrored: true),
            new("tinker", 770, "walk1", .3f))
            { More = static b => Wares(b) },
        new("head_snow", new Snow(), 460, "2c549c", "f0fcff", new("pet_rabbit", 890, "run", .1f, .95f, true), new("snow_maiden", 740, "attack1", .5f, .76f)),
        new("head_newcomer", new Training(), 500, "8c4c2c", "fff0c0", new("slime", 920), new("heroine_sword", 750, "attack0", .16f)),
        // passes, in the order of their numbers
        new("head_pass_1", new Training(), 60, "24508c", "e0f4ff", new Guest("heroine_sword", 790, "awake", .7f, .84f)),
        new("head_pass_2", new Moor(), 900, "1c5c5c", "d0fff0", new("wisp", 920), new("heroine_staff", 770, "walk1", .3f)),
        new("head_pass_3", new Forest(), 100, "2c5c34", "f0ffc0", new("pet_rabbit", 640, "run", Size: .95f), new("heroine_bow", 800, "run", Size: .84f)),
        new("head_pass_4", new Meadow(), 100, "3c6c2c", "fffbd0", new("mushroom", 640, Mirrored: false), new("slime", 930),
            new("heroine_mace", 785, "attack0", .24f, .82f)),
        new("head_pass_5", new Cave(), 300, "2c2c74", "c8f4ff", new("pet_dragon", 920, Size: .95f, Mirrored: true), new("witch", 730, "attack0", .4f)),
        new("head_pass_6", new Town(), 700, "6c3c5c", "fff0d0", new("pet_cat", 910, "run", .1f, .95f, true), new("heroine_dagger", 780, "wait", 1)),
    ];

    /// <summary>
    /// Select is lazy: each enumeration makes new Still objects, and no picture is painted until
    /// the function inside one of them is called.
    /// </summary>
    public static IEnumerable<Still> Stills => all.Select(static header => new Still(header.Name, () => Paint(header)));

    private static SKBitmap Paint(Header header) => Pictures.Draw(Width, Height, canvas =>
    {
        // At a zoom of .56, 900 scene units are 504 pixels, so the last argument is 282 - 504 =
        // -222. Scaled and then shifted by that, y 900 of the scene meets the line of the feet.
        Backdrops.Draw(canvas, header.Place, header.From, Zoom, Feet - 900 * Zoom);
        // The rays are given in doubled coordinates: halved, 1540, 300 becomes 770, 150, at
        // mid-height and to the right of the words. Restore ends the scaling before anything else
        // is drawn.
        canvas.Save();
        canvas.Scale(.5f);
        Banners.DrawRays(canvas, 1540, 300, header.Glow);
        canvas.Restore();
        header.More?.Invoke(new(canvas, 7, Width, Height, repeats: false));
        var shade = Hex(header.Shade);
        // Comes after the props and before the guests, so it dims a lantern at x 560 but leaves a
        // figure at 610 in full colour. The opacity reaches 0 at 640, where the rectangle ends, so
        // no edge shows; change both numbers together.
        using var calm = new SKPaint { Shader = Ink.Across(0, 640, shade.A(.92f), shade.A(.74f), shade.A(0)) };
        canvas.DrawRect(0, 0, 640, Height, calm);
        foreach (var guest in header.Guests)
            Figures.Put(canvas, guest.Figure, guest.Pose, guest.Time, guest.X, guest.Feet, guest.Size, header.Place.Light, guest.Mirrored, lines: .9f,
                rim: header.Glow);
    });

    private static void Wares(Brush b)
    {
        Tones wood = "e8b07c a46c48 54343c", gold = "fff4b0 ffc84a b06c30";
        foreach (var (x, size) in new[] { (700f, 62f), (742, 46), (880, 66) })
            b.Crate(x, Feet - 6, size, wood);
        b.Barrel(944, Feet - 4, 70, wood);
        // The heights follow the crates above: at 880 the base is 6 over Feet and the size 66,
        // which makes 72, and the two pieces there are centred at 74.
        foreach (var (x, y, r) in new[] { (690f, 72f, 11f), (708, 70, 13), (742, 54, 10), (872, 74, 13), (892, 74, 11) })
            b.Rock(x, Feet - y, r, gold);
    }

    /// <summary>Blossoms on the water, between the people.</summary>
    private static void Lotus(Brush b)
    {
        foreach (var (x, y, size) in new[] { (560f, 268f, 16f), (700, 284, 20), (850, 276, 17), (960, 290, 21) })
        {
            b.Rock(x, y, size * 1.5f, "9ce07c 3c9c5c 1c5c4c");
            // The outline is drawn for a size of 10 and scaled: at size 16 the factor is 1.6, so
            // its 24 units become about 38 pixels, on a leaf of radius 24.
            b.Local(x, y - size * .4f, () => b.Shape("-12,0 -8,-9 -3,-4 0,-13 3,-4 8,-9 12,0 0,5", Ink.Down(-12, 5, "fff0f8 ffa8d0 e8609c")), size / 10);
        }
    }

    /// <summary>Paper lanterns that rise over the water.</summary>
    private static void Lanterns(Brush b)
    {
        foreach (var (x, y, size) in new[] { (560f, 70f, 15f), (640, 124, 20), (690, 44, 13), (830, 52, 18), (880, 110, 13), (950, 66, 22), (610, 196, 12),
            (985, 150, 14) })
        {
            b.Glow(x, y, size * 4, Hex("ffb04a").A(.75f));
            b.Local(x, y, () => b.Shape("-7,10! -10,-3 -6,-12 6,-12 10,-3 7,10!", Ink.Down(-10, 10, "ff9a4a ffd46a fff4c0")), size / 10);
            // Closes the lower edge of the paper: 7 to either side at y 10, times size / 10, gives
            // .7 of the size and the size itself. Being outside Local, the line keeps its width of
            // 3 on small and large lanterns alike.
            b.Line(x - size * .7f, y + size, x + size * .7f, y + size, "a8503c", 3);
        }
    }
}
