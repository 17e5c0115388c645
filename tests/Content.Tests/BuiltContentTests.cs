/*
 * Checks the built content for what would otherwise show only in the running game: crowded
 * atlases, missing movements, bones, names or faces, and poses that look wrong. The content is
 * built once, when the static fields are set, and Read and Sprites look into that folder. Tests
 * leave its files as they are; the one that spoils a name does so in its own Tables. The test of
 * tempers needs no files and builds its skeletons directly from HeroRig.
 */
using System.Globalization;
using System.Text.Json;
using Quellmoor.Characters;
using SkiaSharp;

namespace Quellmoor.Content.Tests;

/// <summary>What the game counts on in the built files.</summary>
public sealed class BuiltContentTests
{
    private static readonly string[] atlases = ["kit", "icons", "figures", "cards", "portraits"];
    private static readonly string content = ContentCache.Build();

    private sealed record Placed(string Name, int Page, int X, int Y, int Width, int Height)
    {
        /// <summary>
        /// With the names blanked, the records compare by page, place and size, so a sprite doesn't
        /// touch itself, and neither do two names for the very same rectangle. Otherwise 2 pixels
        /// must lie between them: beside a sprite at X 0 with Width 10, one at X 11 touches and one
        /// at X 12 does not.
        /// </summary>
        public bool Touches(Placed other) => Page == other.Page && this with { Name = "" } != other with { Name = "" }
            && X < other.X + other.Width + 2 && other.X < X + Width + 2 && Y < other.Y + other.Height + 2 && other.Y < Y + Height + 2;
    }

    [Fact]
    public void Nothing_changed_gives_the_same_folder() => Assert.Equal(content, ContentCache.Build());

    [Fact]
    public void Sprites_have_names_of_their_own_and_room_around_them()
    {
        var all = atlases.ToDictionary(atlas => atlas, Sprites);
        // Names must differ across all atlases together, whereas room is checked within each atlas
        // below.
        Assert.Empty(all.Values.SelectMany(sprites => sprites).GroupBy(sprite => sprite.Name).Where(group => group.Count() > 1).Select(group => group.Key));
        foreach (var sprites in all.Values)
            Assert.All(sprites, sprite => Assert.DoesNotContain(sprites, sprite.Touches));
    }

    [Fact]
    public void Every_figure_has_its_movements_and_lies_on_one_page()
    {
        var pages = Sprites("figures").ToDictionary(sprite => sprite.Name, sprite => sprite.Page);
        Assert.All(Read<Figure[]>("figures/figures.json"), figure =>
        {
            var skeleton = Read<Skeleton>($"figures/skeletons/{figure.Skeleton}.json");
            // An effect may have idle0 or idle1: the second is asked for only where the first is
            // lacking, so the check fails when both are.
            var movements = figure.Kind switch
            {
                "effect" => skeleton.Animations.ContainsKey("idle0") ? "idle0" : "idle1",
                "scene" => "idle0",
                "hero" => "idle wait run attack0 attack1 attack2 buff0 awake appear dead victory idle0 idle1",
                _ => "idle run attack0 attack1 appear dead idle0",
            };
            // Except leaves the movements that the skeleton lacks, so a failure names them;
            // additional ones do no harm. The next check likewise lets a slot of the skeleton stay
            // empty, but no figure may fill one that doesn't exist.
            Assert.Empty(movements.Split(' ').Except(skeleton.Animations.Keys));
            Assert.Empty(figure.Slots.Keys.Except(skeleton.Slots.Select(slot => slot.Name)));
            if (figure.Kind == "scene")
                return;   // its pictures are as large as the screen
            if (figure.Kind != "effect")
                Assert.Empty(new[] { "head", "center", "face_center", "fire_view" }.Except(skeleton.Bones.Select(bone => bone.Name)));
            // Single also fails for a figure without any picture, since it wants exactly one page.
            Assert.Single(figure.Slots.Values.SelectMany(slot => slot.Values).Select(region => pages[region.Picture]).Distinct());
        });
    }

    [Fact]
    public void What_a_row_names_is_there()
    {
        var tables = new Tables();
        Assert.Empty(NameCheck.Run(tables, content));
        // The tables passed unspoiled just before, so the single complaint can only come from this
        // name.
        tables["Stage"].Rows[0]["bg_name"] = "stage_99_b";
        Assert.EndsWith("there is no landscape stage_99_b", Assert.Single(NameCheck.Run(tables, content)));
    }

    /// <summary>Else monsters would smile through what frightens them.</summary>
    [Fact]
    public void Who_feels_something_in_a_story_has_a_face_for_it()
    {
        var tables = new Tables();
        // Figures are named without the m_ that a prefab may carry, so it is removed to let the
        // two be compared.
        var figures = tables["Actor"].Rows.ToDictionary(static actor => actor["idx"], static actor => actor["prefab"].Replace("m_", ""));
        var feeling = tables["Dialogue"].Rows.Concat(tables["StorySequence"].Rows).Where(static line => line["emoticon"] != "")
            .Select(line => figures.GetValueOrDefault(line["char_idx"])).ToHashSet();
        var speakers = Read<Figure[]>("figures/figures.json").Where(figure => feeling.Contains(figure.Name)).ToArray();
        // Assert.All passes on an empty list, so without this line the test could succeed without
        // looking at a single face.
        Assert.NotEmpty(speakers);
        // A speaker needs every mood, not just those that its own lines use.
        Assert.All(speakers, static speaker => Assert.Empty(Face.Moods.Except(speaker.Slots["face"].Keys)));
    }

    /// <summary>Running on the spot, the soles stay on the ground or above it.</summary>
    [Theory]
    [InlineData("hero_sword")]
    [InlineData("hero_sword_tall_proud")]
    [InlineData("hero_mace_stout_heavy")]
    public void No_foot_sinks_into_the_ground(string name)
    {
        // The sole lies 14 below the foot's bone, measured along the bone's own axis so that it
        // turns with the foot. The ground is at 0, and up to 3 below it is let pass.
        const float ankle = 14, tolerance = 3;
        var skeleton = Read<Skeleton>($"figures/skeletons/{name}.json");
        var run = skeleton.Animations["run"];
        // Looks at the run in steps of a fortieth: for a duration of 0.8, every 0.02.
        for (var time = 0f; time < run.Duration; time += run.Duration / 40)
        {
            var pose = new Pose(skeleton, run, time);
            Assert.All(["foot_f", "foot_n"], foot => Assert.True(pose[foot].MapPoint(0, -ankle).Y > -tolerance));
        }
    }

    /// <summary>Of the same body with the same weapon: what one sees of somebody's temper is where the head is.</summary>
    [Fact]
    public void Each_temper_holds_its_head_elsewhere()
    {
        // All are posed at the same moment of idle, so a distance between heads comes from the
        // temper and not from the time.
        const float seen = 4, rest = .4f;
        var heads = new[] { null, "proud", "sly", "heavy", "dreamy", "eager" }.Select(temper =>
        {
            var skeleton = HeroRig.Of("sword", "even", temper).Rig.Build();
            return new Pose(skeleton, skeleton.Animations["idle"], rest)["face_center"].MapPoint(0, 0);
        }).ToArray();
        // Each head meets only those after it, so six heads make 5 + 4 + 3 + 2 + 1 = 15 pairs, the
        // one without a temper included.
        for (var i = 0; i < heads.Length; i++)
            Assert.All(heads[(i + 1)..], other => Assert.True(SKPoint.Distance(heads[i], other) > seen));
    }

    private static T Read<T>(string file) => JsonSerializer.Deserialize<T>(File.ReadAllText(Path.Combine(content, file)), Files.Json)!;

    /// <summary>
    /// Words are parted by tabs: "sprite", the name, then page, X, Y, width and height. The range
    /// 2..7 takes words 2 to 6, and lines that begin otherwise are passed over.
    /// </summary>
    private static Placed[] Sprites(string atlas) =>
    [
        .. File.ReadLines(Path.Combine(content, "atlases", $"{atlas}.atlas")).Select(line => line.Split('\t')).Where(words => words[0] == "sprite")
            .Select(words => (words[1], Numbers: words[2..7].Select(word => int.Parse(word, CultureInfo.InvariantCulture)).ToArray()))
            .Select(entry => new Placed(entry.Item1, entry.Numbers[0], entry.Numbers[1], entry.Numbers[2], entry.Numbers[3], entry.Numbers[4])),
    ];
}
