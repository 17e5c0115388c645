/*
 * Turns characters into files under the given folder: rigs and figures as JSON, and their pictures
 * as atlases. The three public methods don't depend on each other. Each paints or bakes on many
 * threads, keeps the order of the input, and then fills its Atlas from one thread, because Atlas
 * collects pages and lines in plain lists. Sprites passed in one Add land on one page, so the
 * grouping decides what is drawn together.
 */
using System.Text.Json;
using Quellmoor.Characters;
using Quellmoor.Drawing;
using Quellmoor.Scenes;
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>Heroes, monsters, pets and effects: what moves them, their pictures, their portraits and cards.</summary>
public static class FigurePart
{
    private const string WeaponSlot = "weapon_0";
    private const float CardScale = 1.5f, PortraitScale = 1.5f;
    private static readonly SKSize faceSize = new(128, 128), portraitSize = new(148, 226);

    public static void BuildFigures(string folder)
    {
        var skeletons = Directory.CreateDirectory(Path.Combine(folder, "figures", "skeletons")).FullName;
        // Actors may share a rig, and two threads writing one file would clash, hence DistinctBy.
        // Rigs of cut scenes join after it, so their names must differ from each other and from
        // those of the cast.
        Parallel.ForEach(Cast.All.Select(actor => actor.Rig).DistinctBy(rig => rig.Name).Concat(CutScenes.All.Select(scene => scene.Rig)), rig =>
            File.WriteAllText(Path.Combine(skeletons, $"{rig.Name}.json"), JsonSerializer.Serialize(rig.Build(), Files.Json)));

        // Zip below pairs actors with results by position, which holds only because AsOrdered
        // keeps the order of the cast.
        var baked = Cast.All.AsParallel().AsOrdered().Select(Baker.Bake).ToArray();
        File.WriteAllText(Path.Combine(folder, "figures", "figures.json"),
            JsonSerializer.Serialize(baked.Select(entry => entry.Figure).Concat(CutScenes.All.Select(scene => scene.Figure)), Files.Json));
        var atlas = new Atlas();
        foreach (var (actor, (_, pictures)) in Cast.All.Zip(baked))
            atlas.Add([.. pictures.Select(picture => new Sprite(picture.Key, picture.Value, actor.PixelsPerUnit))]);
        atlas.Write(folder, "figures");
    }

    /// <summary>Weapons as they look in other finishes: "costume/KIND_FINISH" takes the place of what the figure holds.</summary>
    public static void BuildCostumes(string folder)
    {
        var holders = WeaponLooks.Kinds.SelectMany(static kind =>
            Enumerable.Range(1, WeaponLooks.Finishes).Select(finish => WeaponLooks.Holder(kind, finish)));
        // Bakes the whole holder but keeps just the pictures with the weapon slot in their key,
        // and cuts the slot out: "a/weapon_0" becomes "costume/a".
        var weapons = holders.AsParallel().AsOrdered().Select(static holder => Baker.Bake(HeroParts.Actor(holder)).Pictures
            .Where(static picture => picture.Key.Contains($"/{WeaponSlot}", StringComparison.Ordinal))
            .Select(picture => new Sprite("costume/" + picture.Key.Replace($"/{WeaponSlot}", ""), picture.Value,
                HeroParts.Actor(holder).PixelsPerUnit)).ToArray());
        var atlas = new Atlas();
        foreach (var pictures in weapons)
            atlas.Add(pictures);
        atlas.Write(folder, "costumes");
    }

    /// <summary>
    /// Fills two atlases one after the other, first the cards, then portraits with faces.
    /// </summary>
    public static void BuildCards(string folder)
    {
        // Painted at scale 1, as Cards.Width and Cards.Height count pixels already; CardScale only
        // tells the index that 1.5 pixels make a unit.
        var cards = Roster.All.AsParallel().AsOrdered().Select(hero => new Sprite($"card_{hero.Name}",
            Paint(new(Cards.Width, Cards.Height), 1, canvas => Cards.Draw(canvas, hero)), CardScale));
        var atlas = new Atlas();
        foreach (var card in cards)
            atlas.Add(card);
        atlas.Write(folder, "cards");

        var people = Cast.All.Where(actor => actor.Kind is "hero" or "monster" or "boss" or "guild_boss" or "pet").ToArray();
        // Portrait and face of one actor form a pair and so share a page. At 1.5 they measure 222
        // x 339 and 192 x 192 pixels.
        var portraits = people.AsParallel().AsOrdered().Select(actor => new Sprite[]
        {
            new($"portrait_{actor.Name}", Paint(portraitSize, PortraitScale, canvas =>
            {
                if (actor.Kind == "hero")
                    Portraits.Face(canvas, actor, portraitSize.Width, lower: .06f);
                else if (actor.Kind == "pet")
                    Portraits.Pet(canvas, actor, portraitSize);
                else
                    Portraits.Whole(canvas, actor, portraitSize);
            }), PortraitScale),
            new($"face_{actor.Name}", Paint(faceSize, PortraitScale, canvas =>
                Portraits.Face(canvas, actor, faceSize.Width)), PortraitScale),
        });
        atlas = new Atlas();
        foreach (var pair in portraits)
            atlas.Add(pair);
        atlas.Write(folder, "portraits");
    }

    /// <summary>
    /// Lets draw work in units while the bitmap has size times scale pixels; a fraction of a pixel
    /// is cut off.
    /// </summary>
    private static SKBitmap Paint(SKSize size, float scale, Action<SKCanvas> draw) =>
        Pictures.Draw((int)(size.Width * scale), (int)(size.Height * scale), canvas =>
        {
            canvas.Scale(scale);
            draw(canvas);
        });
}
