/*
 * Renders one still of each scene, heroes at left and foes facing them, and lays the stills out as
 * a grid on a single bitmap. Draw has DrawView make the full-size views in parallel, then shrinks
 * them into tiles one after another. DrawView hands the scene a callback that puts the figures in,
 * so the scene decides which of its layers go behind them and which in front.
 */
namespace Quellmoor.Scenes;

/// <summary>All scenes side by side as the game shows them, with figures of the cast on the spots of the markers.</summary>
public static class ContactSheet
{
    const int View = 1080, Columns = 6;
    const float Zoom = .6f;

    static readonly string[] Heroes = ["heroine_sword", "dark_knight", "ranger", "foxgirl", "witch", "priestess"];
    /// <summary>
    /// Keyed by Scene.Name. Enemies are parted by single spaces, and a scene without an entry shows
    /// the heroes alone.
    /// </summary>
    static readonly Dictionary<string, (string Enemies, string Boss)> Foes = new()
    {
        ["moor"] = ("slime wisp mushroom", "slime_king"),
        ["forest"] = ("wolf boar mushroom", "treant"),
        ["meadow"] = ("hornet slime maneater", "bear"),
        ["castle"] = ("skeleton ghost bat", "reaper"),
        ["cave"] = ("spider bat golem", "spider_queen"),
        ["snow"] = ("wolf yeti wisp", "frost_titan"),
        ["harbour"] = ("crab bandit ghost", "orc"),
        ["desert"] = ("cactus cobra bandit", "golem"),
        ["volcano"] = ("magma_slime gazer orc", "dragon"),
        ["islands"] = ("bat hornet wisp", "golem"),
        ["lair"] = ("skeleton gazer spider", "hydra"),
        ["mine"] = ("goblin mimic golem", "horned_lord"),
        ["tower"] = ("gazer ghost skeleton", "reaper"),
        ["warfield"] = ("orc goblin wolf", "horned_lord"),
        ["arena"] = ("samurai huntress pyromancer valkyrie", "barbarian"),
        ["guildhall"] = ("bard dwarf sage tinker", "druid"),
        ["town"] = ("tinker sylph dwarf pirate", "bard"),
        ["training"] = ("training_dummy training_dummy training_dummy", "knight"),
    };

    public static SKBitmap Draw(IReadOnlyList<SceneRenderer.Rendered> scenes)
    {
        // Rounds up, so a part-filled row still gets its height: 18 scenes give (18 + 5) / 6 = 3
        // rows, 7 give 2.
        int rows = (scenes.Count + Columns - 1) / Columns, tile = (int)(View * Zoom), gap = 12;
        // AsOrdered keeps views[i] the view of scenes[i], whichever finishes first; the index
        // alone decides the tile.
        var views = scenes.AsParallel().AsOrdered().Select(s => DrawView(s)).ToArray();
        return Pictures.Draw(Columns * (tile + gap) + gap, rows * (tile + gap) + gap, canvas =>
        {
            canvas.Clear(Hex("23285a"));
            for (int i = 0; i < views.Length; i++)
            {
                using var image = SKImage.FromBitmap(views[i]);
                canvas.DrawImage(image, SKRect.Create(gap + i % Columns * (tile + gap), gap + i / Columns * (tile + gap), tile, tile),
                    new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                views[i].Dispose();
            }
        });
    }

    /// <summary>The square of a scene that a phone shows, with a fight in it.</summary>
    public static SKBitmap DrawView(SceneRenderer.Rendered rendered, float scroll = 0) => Pictures.Draw(View, Scene.Height, canvas =>
        rendered.Draw(canvas, scroll, () =>
        {
            var scene = rendered.Scene;
            var standing = new List<(Spot Spot, string Name, float Scale, bool Mirrored)>();
            for (int i = 0; i < Heroes.Length; i++) standing.Add((Markers.PartySpots[i], Heroes[i], 1, false));
            if (Foes.TryGetValue(scene.Name, out var foes))
            {
                var names = foes.Enemies.Split(' ');
                // Four spots are filled from the list in turn: three names a, b, c stand as a, b,
                // c, a.
                for (int i = 0; i < 4; i++) standing.Add((Markers.EnemySpots[i], names[i % names.Length], 1, true));
                standing.Add((Markers.BossSpot, foes.Boss, 1.25f, true));
            }
            // Those lower in the picture are nearer, so they are painted later and overlap the
            // ones behind. The time comes from X, so that neighbours don't move in step: X = 476
            // gives 6.188 % 1, about .19.
            foreach (var s in standing.OrderBy(s => s.Spot.Y))
                Figures.Put(canvas, s.Name, "idle", s.Spot.X * .013f % 1, s.Spot.X, s.Spot.Y, Figures.GameSize * s.Scale, scene.Light,
                    s.Mirrored);
        }));
}
