/*
 * Lists the still pictures with their names and the functions that paint them. The list gathers
 * the tables of the other classes and wraps each painter, so that building it only makes
 * descriptions and a bitmap arises when a Still's Paint is called. Landscapes take the way through
 * Panorama, which makes two stills of each; most others go through the private Paint, which gives
 * them a brush of the picture's size and a fixed seed.
 */
using Quellmoor.Packages;

namespace Quellmoor.Scenes;

/// <summary>A picture that does not scroll.</summary>
/// <param name="Grain">Units that a pixel is wide.</param>
public sealed record Still(string Name, Func<SKBitmap> Paint, float Grain = 1);

/// <summary>The title in layers, the pictures of the story and of the summons, and the things of the town.</summary>
public static class Stills
{
    /// <summary>
    /// A path inside an installed package; Package.PathOf turns it into a file when the logo is
    /// painted.
    /// </summary>
    private const string LogoFont = "@expo-google-fonts/cinzel/900Black/Cinzel_900Black.ttf";

    /// <summary>
    /// The three title landscapes share seed and grain. The clouds alone pass a spare, so their
    /// first part is wider than the screen by Drift on either side and can move without showing an
    /// edge.
    /// </summary>
    public static readonly Still[] All =
    [
        .. Panorama.Stills("title_sky", 77, 1.6f, TitlePicture.PaintSky),
        .. Panorama.Stills("title_clouds", 77, 1.6f, TitlePicture.PaintClouds, TitlePicture.Drift),
        .. Panorama.Stills("title_land", 77, 1.6f, TitlePicture.PaintLand),
        new("title_frame", () => Paint(TitlePicture.Frame, TitlePicture.Height, 77, TitlePicture.PaintFrame)),
        new("title_party", () => Pictures.Draw(TitlePicture.Width, TitlePicture.Height, TitlePicture.PaintParty)),
        new("title_logo", PaintLogo),
        new("story_spring", () => Paint(Stories.Width, Stories.Height, 5, Stories.PaintSpring)),
        new("story_faces", () => Paint(Stories.Width, Stories.Height, 5, Stories.PaintFaces)),
        .. PrologueLayers,
        .. Banners.Stills,
        .. Headers.Stills,
        Asleep.Picture,
        .. Backdrops.Stills,
        .. TownGround.All.Concat(TownShops.All).Concat(TownThings.All).Select(static thing => new Still(thing.Name, () => Paint(thing.Width, thing.Height, 11, thing.Paint))),
        .. TownEdges.All.Select(static edge => new Still(edge.Name, () => Paint(edge.Width, edge.Height, 11, edge.Paint, repeats: true))),
        new("guild_hall", () => Paint(GuildPicture.Width, GuildPicture.Height, 31, GuildPicture.Paint)),
        new("village", () => Paint(Village.Width, Village.Height, 31, Village.Paint)),
        .. Village.Houses.Select(static house => new Still(house.Name, () => Paint(house.Width, house.Height, 11, house.Paint))),
        .. Inn.Rooms.Select(static room => new Still($"inn_{room.Floor}", () => Paint(Inn.Width, Inn.Height, room.Floor, room.Paint))),
    ];

    /// <summary>
    /// Each landscape becomes two stills, such as prologue_moor and prologue_moor_beside. The grain
    /// applies only to the second: 3520 x 1920 units become 1760 x 960 pixels at 2, and 880 x 480
    /// at 4 for the Hush.
    /// </summary>
    private static IEnumerable<Still> PrologueLayers =>
    [
        .. new (string Name, Action<Brush> Paint)[]
        {
            ("moor", Prologue.PaintMoor), ("night", Prologue.PaintNight), ("sleep", Prologue.PaintSleep), ("shore", Prologue.PaintShore),
            ("linnea", Prologue.PaintLinnea),
        }.SelectMany(static layer => Panorama.Stills($"prologue_{layer.Name}", 23, 2, layer.Paint)),
        .. Panorama.Stills("prologue_hush", 23, 4, Prologue.PaintHush),
        new("prologue_friends", () => Paint(Prologue.Width, Prologue.Height, 23, Prologue.PaintFriends)),
        .. new[] { ("slime", 1.5f), ("mushroom", 1.15f), ("gazer", 1.1f), ("ghost", 1.2f) }.Select(static stray => new Still(
            $"prologue_{stray.Item1}", () => Pictures.Draw(Prologue.Stray, Prologue.Stray, canvas => Prologue.PaintStray(canvas, stray.Item1, stray.Item2)))),
        new("prologue_flash", () => Paint(8, 8, 1, Prologue.PaintFlash)),
    ];

    private static SKBitmap PaintLogo()
    {
        // Held open over the whole call and disposed once the bitmap is there.
        using var face = SKTypeface.FromFile(Package.PathOf(LogoFont));
        return Paint(Logo.Width, Logo.Height, 1, brush => Logo.Paint(brush, face));
    }

    /// <summary>
    /// A new brush for every picture: its random numbers depend on its own seed and not on what was
    /// painted before. Only the town's edges ask for repeats.
    /// </summary>
    private static SKBitmap Paint(int width, int height, int seed, Action<Brush> paint, bool repeats = false) =>
        Pictures.Draw(width, height, canvas => paint(new Brush(canvas, seed, width, height, repeats)));
}
