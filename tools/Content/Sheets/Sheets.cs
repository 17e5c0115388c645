/*
 * Draws built content onto large JPEG pages, and writes single pieces and glyphs as PNG files.
 * Write makes one Sheets object, whose content and stage are shared by the page methods, and runs
 * these in parallel. A page method works out the size of its page and passes Page a delegate that
 * draws; Page alone creates, saves and disposes the Sheet. Standing, Moves and Grid are the common
 * layouts for figures, animations and sprites, while scenes are put together from their layers in
 * Fight.
 */
using Quellmoor.Characters;
using Quellmoor.Kit;
using Quellmoor.Scenes;
using SkiaSharp;

namespace Quellmoor.Content;

/// <summary>Pages with all pictures as they were built, for looking.</summary>
public sealed class Sheets
{
    private const string Ink = "#2a1633", Paper = "#f4ecff";

    /// <summary>
    /// Fight puts the figure at index i on the spot scene.Party[i], so each scene must have a spot
    /// for every name here. The same holds for the foes and scene.Enemies.
    /// </summary>
    private static readonly string[] party = ["heroine_sword", "dark_knight", "ranger", "foxgirl", "witch", "priestess"];
    private static readonly string[] foes = ["wolf", "orc", "slime", "bandit"];

    private readonly BuiltContent content;
    private readonly string folder;
    private readonly Stage stage;

    private Sheets(string contentFolder, string folder)
    {
        content = new(contentFolder);
        this.folder = Directory.CreateDirectory(folder).FullName;
        // Loads all figures and their pictures, so it needs content to be set first. Methods that
        // show no figures do without a Sheets object for this reason.
        stage = new(content);
    }

    public static void Write(string contentFolder, string folder)
    {
        // The page methods only read the shared fields, and each draws on a Sheet of its own, so
        // they can run at once. A new one must keep to this and take a page name that no other
        // uses, as the name becomes the file.
        var sheets = new Sheets(contentFolder, folder);
        Parallel.Invoke(
            sheets.Heroes, sheets.Monsters, sheets.Chiefs, sheets.Bosses, sheets.Pets, sheets.Effects, sheets.Village, sheets.HeroMoves, sheets.MonsterMoves,
            sheets.Cards, sheets.Portraits, sheets.KitPieces, sheets.AllIcons, sheets.AllScenes, sheets.Title, sheets.Weapons, sheets.Pictures);
    }

    /// <summary>Every frame of one animation, thirty a second and large: for work on a single movement.</summary>
    public static void WriteStrip(string contentFolder, string figure, string animation, string folder)
    {
        const int columns = 8, width = 320, height = 340;
        var sheets = new Sheets(contentFolder, folder);
        var length = sheets.stage.Animation(figure, animation).Duration;
        // Half a second gives 15 frames. Adding columns - 1 before the division rounds the rows
        // up: (15 + 7) / 8 is 2, for a page of 2560 by 680.
        var frames = (int)MathF.Round(length * 30);
        sheets.Page($"{figure}_{animation}", columns * width, (frames + columns - 1) / columns * height, "#bfe0cc", "#bfe0cc", sheet =>
        {
            using var line = new SKPaint { Color = SKColor.Parse(Ink) };
            for (var i = 0; i < frames; i++)
            {
                float x = i % columns * width + width / 2, y = i / columns * height + height - 40;
                sheet.Canvas.DrawLine(x - 150, y, x + 150, y, line);
                // Dividing by frames stops one step short of the end, so a looping animation does
                // not show its first pose twice. The scale is 1 whatever the Size of the figure.
                sheets.stage.Draw(sheet.Canvas, figure, animation, length * i / frames, x, y, 1);
            }
        });
    }

    public static void WritePieces(string contentFolder, string atlas, string folder)
    {
        // Reads the one atlas without a Stage, which would load every figure first.
        foreach (var sprite in new BuiltContent(contentFolder).Sprites(atlas))
        {
            var path = Path.Combine(folder, sprite.Name + ".png");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);   // some names have a folder of their own
            using var file = File.Create(path);
            using var picture = sprite.Picture.Encode(SKEncodedImageFormat.Png, 100);
            picture.SaveTo(file);
        }
    }

    /// <summary>Icon shapes with the numbers of their parts, as recipes name them.</summary>
    public static void WriteGlyphs(string[] glyphs, string folder)
    {
        // Uses no built files, so this command runs without a build.
        using var picture = GlyphMap.Draw(glyphs);
        using var file = File.Create(Path.Combine(Directory.CreateDirectory(folder).FullName, "glyphs.png"));
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>
    /// The height is fixed, not counted from the figures: the sixth row stands at 560 + 5 * 610 =
    /// 3610 and fits into 3780, but a seventh would fall off the page. The other pages of standing
    /// figures have fixed heights too.
    /// </summary>
    private void Heroes() => Page("heroes", 2500, 3780, "#c4e6d2", "#8cc4a6", sheet => Standing(sheet, 7, 357, 610, 560, 1.5f, "hero"));

    private void Monsters() => Page("monsters", 2760, 2060, "#cfe0ee", "#94b4cc", sheet =>
        Standing(sheet, 6, 450, 480, 420, 1.42f, "monster"));

    private void Chiefs() => Page("chiefs", 2760, 2060, "#cfe0ee", "#94b4cc", sheet =>
        Standing(sheet, 6, 450, 480, 420, 1.3f, "chief"));

    private void Bosses() => Page("bosses", 3280, 3120, "#cfe0ee", "#94b4cc", sheet =>
        Standing(sheet, 4, 820, 760, 740, 1.05f, "boss", "guild_boss"));

    private void Pets() => Page("pets", 1800, 840, "#f4e6d4", "#d8b8a0", sheet =>
    {
        // With a row height of 0 this is a single row: a seventh pet would be drawn over the
        // first. The line below does the same for four props and turrets.
        Standing(sheet, 6, 300, 0, 350, 1.55f, "pet");
        Standing(sheet, 4, 450, 0, 790, 1.5f, "prop", "turret");
    });

    /// <summary>
    /// The height counts all effects, also those the loop leaves out, so the page can be too tall
    /// but not too short. For 13 effects it has (13 + 5) / 6 = 3 rows and is 1280 high.
    /// </summary>
    private void Effects() => Page("effects", 3840, (stage.OfKind("effect").Count() + 5) / 6 * 410 + 50, "#5a6a94", "#3a3c64", sheet =>
    {
        var cell = 0;
        // Figures of the village are left out here, as they have a page of their own.
        foreach (var figure in stage.OfKind("effect").Where(static figure => !Cast.Village.Any(actor => actor.Name == figure.Name)))
        {
            var animation = stage.FirstAnimation(figure.Name);
            float x = cell % 6 * 640 + 90, y = cell / 6 * 410 + 350, length = stage.Animation(figure.Name, animation).Duration;
            // The four moments lie at 12, 34, 56 and 78 hundredths of the animation, which leaves
            // out its very beginning and end.
            for (var moment = 0; moment < 4; moment++)
                stage.Draw(sheet.Canvas, figure.Name, animation, length * (.12f + moment * .22f), x + moment * 152, y, .82f);
            sheet.Write(figure.Name, x + 228, y + 40, 24, Paper);
            cell++;
        }
    });

    /// <summary>The figures of village, wheel and gifts, each in four moments.</summary>
    private void Village() => Page("village", 1920, (Cast.Village.Length + 1) / 2 * 260 + 40, "#5a6a94", "#3a3c64", sheet =>
    {
        for (var i = 0; i < Cast.Village.Length; i++)
        {
            var figure = stage[Cast.Village[i].Name];
            // The animation must exist in the skeleton of the figure, since Stage looks it up
            // without a fallback.
            var animation = figure.Name.StartsWith("essence", StringComparison.Ordinal) ? "idle2" : "idle0";
            float x = i % 2 * 960 + 130, y = i / 2 * 260 + 150, length = stage.Animation(figure.Name, animation).Duration;
            // Moments are 230 apart, so a figure with any part over 200 is drawn smaller: a part
            // 400 wide takes 144 at .36, but would take 340 at .85 and run into the next moment.
            var isLarge = figure.Slots.Values.SelectMany(static slot => slot.Values).Any(static part => MathF.Max(part.Width, part.Height) > 200);
            for (var moment = 0; moment < 4; moment++)
                stage.Draw(sheet.Canvas, figure.Name, animation, length * (.08f + moment * .22f), x + moment * 230, y + 40, isLarge ? .36f : .85f);
            sheet.Write(figure.Name, x + 345, y + 128, 22, Paper);
        }
    });

    /// <summary>
    /// Each string is split at its spaces, and every name in it becomes a row. The first figure
    /// shows the widest choice; the others add only some of theirs, to keep the page short.
    /// </summary>
    private void HeroMoves() => Moves("moves_heroes", 200, .66f,
    [
        ("heroine_sword", "idle wait run attack0 attack1 attack2 buff0 awake appear dead victory idle0 idle1"),
        ("heroine_dagger", "attack0 attack1 attack2"), ("heroine_bow", "attack0 attack1 attack2"),
        ("heroine_staff", "attack0 attack1 attack2"), ("heroine_mace", "attack0 attack1 attack2"),
        // one of each other build
        ("shade", "run attack1 dead"), ("samurai", "run buff0 awake appear dead victory"),
        ("barbarian", "run attack0 attack1 attack2 dead victory"), ("druid", "run attack1 dead"),
    ]);

    private void MonsterMoves()
    {
        string[] names = ["slime", "wolf", "hornet", "maneater", "orc", "spider", "ghost", "cobra", "mimic", "dragon", "hydra"];
        // Three rows for each of the 11 names make 33 rows, so the page is 33 * 170 + 60 = 5670
        // high.
        Moves("moves_monsters", 170, .6f, [.. names.Select(name => (name, "run attack0 dead"))]);
    }

    /// <summary>One row for each animation, sixteen moments of it.</summary>
    private void Moves(string name, int cell, float scale, (string Figure, string Animations)[] figures)
    {
        const int moments = 16;
        var rows = figures.SelectMany(entry => entry.Animations.Split(' ').Select(animation => (entry.Figure, animation))).ToArray();
        Page(name, cell * moments + 80, rows.Length * cell + 60, "#dcebd2", "#a4bccc", sheet =>
        {
            for (var row = 0; row < rows.Length; row++)
            {
                var (figure, animation) = rows[row];
                var moves = stage.Animation(figure, animation);
                var isBoss = stage[figure].Kind is "boss" or "guild_boss";
                // A Size above 1 is cut to 1, and bosses shrink further, so that they stay near
                // their cell: a boss of Size 1.3 is drawn at .6 * 1 * .6 = .36.
                var size = scale * MathF.Min(stage[figure].Size, 1) * (isBoss ? .6f : 1);
                for (var i = 0; i < moments; i++)
                {
                    // A loop ends where it begins, so its last moment stops a step before the end;
                    // other animations show their very last pose. For 1.5 s, the last moment is at
                    // about 1.41 in a loop and at 1.5 otherwise.
                    var time = moves.Duration * i / (moves.Loop ? moments : moments - 1);
                    stage.Draw(sheet.Canvas, figure, animation, time, cell * (i + .5f) + 40, (row + 1) * cell, size);
                }
                // The label lies 24 below the ground of its row, which is why the page has 60 more
                // than its rows need.
                sheet.Write($"{figure} {animation} {moves.Duration:0.##} s", 20, row * cell + cell + 24, 18, Ink, SKTextAlign.Left);
            }
        });
    }

    private void Cards() => Grid("cards", content.Sprites("cards"), 7, 342, 427, 20, "#3a3458");

    private void Portraits() => Grid("portraits", content.Sprites("portraits"), 16, 148, 148, 34, "#3a3f6b");

    /// <summary>
    /// The pictures come from the atlas of costumes, though the page is called weapons.
    /// </summary>
    private void Weapons() => Grid("weapons", content.Sprites("costumes"), 6, 220, 220, 34, "#3a3f6b");

    /// <summary>Banners, stories and the things of the town.</summary>
    private void Pictures() => Grid("pictures",
        [.. Directory.EnumerateFiles(content.PathOf("pictures")).Order().Select(file =>
            new BuiltSprite(Path.GetFileNameWithoutExtension(file), content.Picture($"pictures/{Path.GetFileName(file)}"), 1, default))],
        6, 360, 360, 40, "#3a3f6b");

    private void KitPieces()
    {
        const int width = 1900;
        // Places are worked out before anything is drawn, because the page needs its height when
        // it is made.
        var places = new List<(BuiltSprite Sprite, SKRect Box)>();
        float x = 40, y = 60, row = 0;
        foreach (var sprite in content.Sprites("kit"))
        {
            // A narrow sprite still gets room for its label, reckoned at 9.5 a letter: a name of
            // 20 letters takes 190 + 34 = 224.
            var room = Math.Max(sprite.Size.Width, sprite.Name.Length * 9.5f) + 34;
            if (x + room > width)
            {
                x = 40;
                // The next row begins below the tallest sprite of this one, with 62 for the label
                // and some space.
                y += row + 62;
                row = 0;
            }
            places.Add((sprite, SKRect.Create(x, y, sprite.Size.Width, sprite.Size.Height)));
            x += room;
            row = Math.Max(row, sprite.Size.Height);
        }
        // The last row is not yet part of y, so its height is added here.
        Page("kit", width, (int)(y + row + 60), "#8fc0e4", "#5a78b8", sheet =>
        {
            foreach (var (sprite, box) in places)
            {
                sprite.Draw(sheet.Canvas, box);
                sheet.Write(sprite.Name, box.Left, box.Bottom + 34, 17, Ink, SKTextAlign.Left);
            }
        });
    }

    private void AllIcons()
    {
        var sprites = content.Sprites("icons").ToDictionary(sprite => sprite.Name);
        // One page for each topic, named by its first word in small letters: "Potions, food" would
        // become icons_potions. First words must therefore differ, or a later page replaces an
        // earlier one. A recipe without a sprite in the atlas throws.
        foreach (var (topic, recipes) in Icons.Topics)
            Grid($"icons_{topic.Split(' ', ',')[0].ToLowerInvariant()}", [.. recipes.Select(recipe => sprites[recipe.Name])], 10, 192, 192, 30, "#3a3f6b");
    }

    private void Grid(string name, List<BuiltSprite> sprites, int columns, int width, int height, int gap, string ground)
    {
        var rows = (sprites.Count + columns - 1) / columns;
        Page(name, columns * (width + gap) + gap, rows * (height + gap) + gap, ground, ground, sheet =>
        {
            for (var i = 0; i < sprites.Count; i++)
            {
                float x = gap + i % columns * (width + gap), y = gap + i / columns * (height + gap);
                // The smaller ratio keeps the proportions and fills the cell in one direction: a
                // sprite of 100 by 50 in a cell of 192 by 192 becomes 192 by 96, at the top left.
                // Small sprites are enlarged in the same way.
                var fit = Math.Min(width / sprites[i].Size.Width, height / sprites[i].Size.Height);
                sprites[i].Draw(sheet.Canvas, SKRect.Create(x, y, sprites[i].Size.Width * fit, sprites[i].Size.Height * fit));
                // The label goes into the gap under the cell, so its size follows the gap: 11 for
                // a gap of 20, and at most 18.
                sheet.Write(sprites[i].Name, x + width / 2f, y + height + gap * .6f, Math.Min(18, gap * .55f), Paper);
            }
        });
    }

    /// <summary>Each place as a phone shows it when no menu covers a part, with a fight in it.</summary>
    private void AllScenes()
    {
        const int columns = 6, width = 1080, height = 1920, gap = 12;
        const float zoom = .5f;
        // A place at another hour has a scene folder of its own, named by place and hour, which
        // Fight opens by this name.
        string[] names = [.. Places.All.Select(place => place.Name), .. Places.Returns.Select(back => $"{back.Place}_{back.Hour.Name}")];
        var rows = (names.Length + columns - 1) / columns;
        const int tileWidth = (int)(width * zoom), tileHeight = (int)(height * zoom);
        Page("scenes", columns * (tileWidth + gap) + gap, rows * (tileHeight + gap) + gap, "#23285a", "#23285a", sheet =>
        {
            for (var i = 0; i < names.Length; i++)
            {
                sheet.Canvas.Save();
                sheet.Canvas.Translate(gap + i % columns * (tileWidth + gap), gap + i / columns * (tileHeight + gap));
                sheet.Canvas.Scale(zoom);
                // Clipping comes after the scaling, so it is measured in phone pixels, and before
                // the shift below, so it bounds the tile and not the scene.
                sheet.Canvas.ClipRect(SKRect.Create(width, height));
                // Centres the scene in height, cutting the same amount off above and below. If
                // Above were 300 and the whole scene 2160 high, 240 would be too much, 120 would
                // go at the top, and the scene's zero would lie at 180.
                sheet.Canvas.Translate(0, Scene.Above - (Scene.Above + Scene.Height + Scene.Below - height) / 2);
                Fight(sheet.Canvas, names[i], 0);
                sheet.Canvas.Restore();
            }
        });
    }

    /// <summary>
    /// Draws the layers behind the figures, then the figures, then the layers over them; this order
    /// alone decides what covers what.
    /// </summary>
    private void Fight(SKCanvas canvas, string name, float scroll)
    {
        var scene = Markers.FromJson(File.ReadAllText(content.PathOf($"scenes/{name}/scene.json")));
        void Layers(bool overFigures)
        {
            foreach (var layer in scene.Layers.Where(layer => layer.OverFigures == overFigures))
            {
                using var picture = content.Picture($"scenes/{name}/{layer.Picture}");
                using var paint = new SKPaint
                {
                    ColorFilter = layer.Tint is { } tint ? SKColorFilter.CreateBlendMode(SKColor.Parse(tint), SKBlendMode.Modulate) : null,
                };
                // A layer without drift is drawn once, at its Top. One that drifts is repeated
                // down to the foot of the scene, beginning one height above Top so that no gap
                // opens there.
                var (from, step) = layer.DriftY == 0 ? (layer.Top, int.MaxValue) : (layer.Top - layer.Height, layer.Height);
                // Copies stand side by side and begin at or left of the edge: with a scroll of
                // 300, a speed of .5 and a width of 1080, they start at -150 and 930.
                for (var x = -(scroll * layer.Speed % scene.Width); x < scene.Width; x += scene.Width)
                {
                    // With y as a long, adding int.MaxValue ends the loop; an int could overflow
                    // to a negative number and go on.
                    for (long y = from; y < Scene.Foot; y += step)
                        canvas.DrawImage(picture, SKRect.Create(x, y, scene.Width, layer.Height), new SKSamplingOptions(SKFilterMode.Linear), paint);
                }
            }
        }
        Layers(overFigures: false);
        const float size = .77f;
        var standing = party.Select((figure, i) => (Figure: figure, Spot: scene.Party[i]))
            .Concat(foes.Select((figure, i) => (Figure: figure, Spot: scene.Enemies[i])));
        // Sorted by height on the screen, so that figures further down, which seem nearer, cover
        // those behind. The time depends on the spot, so the figures do not move in step: an X of
        // 200 gives 2.6 % 1 = .6.
        foreach (var (figure, spot) in standing.OrderBy(entry => entry.Spot.Y))
            stage.Draw(canvas, figure, "idle", spot.X * .013f % 1, spot.X, spot.Y, size * stage[figure].Size, SKColor.Parse(scene.Light));
        Layers(overFigures: true);
    }

    private void Title() => Page("title", 1080, 1920, "#000000", "#000000", sheet =>
    {
        // Drawn in this order, each over the ones before. The clouds begin left of the page by
        // their drift.
        foreach (var (name, left, top) in new[] { ("title_sky", 0, 0), ("title_clouds", -TitlePicture.Drift, 0), ("title_land", 0, 0), ("title_frame", 0, 0),
            ("title_party", 0, 0), ("title_logo", 0, 120) })
            sheet.Canvas.DrawImage(content.Picture($"pictures/{name}.webp"), left, top);
    });

    /// <summary>
    /// Fills rows from the left, with top as the ground of the first row. On the page of heroes,
    /// figure 8 is in column 1 and row 1, at x 1.5 * 357 = 535.5 and y 560 + 610 = 1170.
    /// </summary>
    private void Standing(Sheet sheet, int columns, float width, float height, float top, float scale, params string[] kinds)
    {
        var i = 0;
        foreach (var figure in stage.OfKind(kinds))
        {
            Standing(sheet, figure.Name, (i % columns + .5f) * width, top + i / columns * height, scale);
            i++;
        }
    }

    private void Standing(Sheet sheet, string name, float x, float y, float scale)
    {
        // The Size of the figure is multiplied in, so figures on one page keep their sizes
        // relative to each other.
        stage.Draw(sheet.Canvas, name, "idle", .3f, x, y, scale * stage[name].Size);
        sheet.Write(name, x, y + 36, 22, Ink);
    }

    /// <summary>
    /// Saves only after draw has returned, so a page that throws leaves no new file, while its
    /// Sheet is still disposed.
    /// </summary>
    private void Page(string name, int width, int height, string top, string bottom, Action<Sheet> draw)
    {
        using var sheet = new Sheet(content, width, height, top, bottom);
        draw(sheet);
        sheet.Save(Path.Combine(folder, $"{name}.jpg"));
    }
}
