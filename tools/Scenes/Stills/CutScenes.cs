/*
 * Turns lists of painted layers into a Rig and a Figure, with one bone and one picture for each
 * layer. Small helpers describe the layers, and Make writes bones, order and pictures from them,
 * after adding a piece on either side of each panorama. Names tie it all together: a track in the
 * animation text begins with the name of its layer, so the two must be changed together, and a
 * name may come only once in a scene.
 */
namespace Quellmoor.Scenes;

/// <summary>Painted layers that a skeleton moves: the prologue in two scenes. Its middle is that of the screen.</summary>
public static class CutScenes
{
    /// <summary>Wider than any screen on which the pictures are shown.</summary>
    private const float Everywhere = 6000;

    /// <param name="On">Moves along with this layer.</param>
    /// <param name="GoesOn">It is a panorama: a wide window shows the rest of it, too.</param>
    private sealed record Layer(string Name, string Picture, float Width, float Height, float X = 0, float Y = 0, string On = "root", bool GoesOn = false);

    /// <summary>
    /// A key is a time and a value. A new land fades in while the old one stays: night.a reaches 1
    /// at 9.6, and only then does moor.a fall, until 9.7. The flash ends the first scene at 1 and
    /// begins the second at 1, which hides the change between them.
    /// </summary>
    public static readonly (Rig Rig, Figure Figure)[] All =
    [
        Make("intro_0", [Land("moor"), Page("friends"), Land("night"), Land("hush"), Land("sleep"), Stray("gazer", 260, -70), Stray("mushroom", -290, 30),
            Stray("ghost", 250, 170), Stray("slime", -20, 150), Land("shore"), Land("linnea"), Flash], """
            idle0 33 once
            moor.s 0:1.24 9.6:1.08; moor.a 0:0 1.2:1 9.6:1 9.7:0; friends.s 0:1.36 9.6:1.1; friends.a 0:0 1.2:1 8.4:1 9.6:0
            night.s 8.4:1.08 18.8:1.2; night.a 8.4:0 9.6:1 18.6:1 18.7:0
            hush.s 0:1.3; hush.x 9:-80 18.6:80; hush.y 9:1100 15.5:0; hush.a 9:0 13:.85 17.4:.85 18.6:0
            sleep.s 17.4:1.26 26.2:1.1; sleep.a 17.4:0 18.6:1 26.2:1 26.3:0
            slime.y 19:-150 19.8:70 20.3:0 21.2:0 21.5:40 21.8:0; slime.a 19.2:0 19.6:1 25:1 26.2:0
            mushroom.y 20:-150 20.8:70 21.3:0 22.6:0 22.9:40 23.2:0; mushroom.a 20.2:0 20.6:1 25:1 26.2:0
            ghost.y 21:-170 22.2:30 23.2:0 24.2:24 25.2:0; ghost.a 21.2:0 22:1 25:1 26.2:0
            gazer.y 21.8:-200 23:40 24:0 25:34 26:0; gazer.a 22:0 22.6:1 25:1 26.2:0
            shore.s 25:1.08 33:1.18; shore.a 25:0 26.2:1; linnea.s 25:1.08 33:1.26; linnea.a 25:0 26.2:1; flash.a 31.9:0 33:1
            """),
        Make("intro_1", [Title("sky"), Title("clouds", TitlePicture.Drift), Title("land"), Title("party") with { GoesOn = false }, Flash], """
            idle0 7 once
            sky.s 0:1.16 6.5:1; clouds.s 0:1.2 6.5:1; clouds.x 0:-60 6.5:0; land.s 0:1.26 6.5:1; party.s 0:1.5 6.5:1; flash.a 0:1 1.3:0
            """),
    ];

    private static Layer Flash => new("flash", "prologue_flash", Everywhere, Everywhere);

    private static Layer Page(string name) => new(name, $"prologue_{name}", Prologue.Width, Prologue.Height);

    private static Layer Land(string name) => Page(name) with { GoesOn = true };

    private static Layer Title(string name, int spare = 0) =>
        new(name, $"title_{name}", TitlePicture.Width + 2 * spare, TitlePicture.Height, GoesOn: true);

    private static Layer Stray(string name, float x, float y) => new(name, $"prologue_{name}", Prologue.Stray, Prologue.Stray, x, y, "sleep");

    private static (Rig, Figure) Make(string name, Layer[] layers, string animation)
    {
        var tracks = animation.Split([';', '\n'], StringSplitOptions.TrimEntries);
        // The added pieces keep GoesOn from their middle, but the loop runs over the layers as
        // they were at first, so they get no pieces of their own.
        foreach (var land in layers.Where(static layer => layer.GoesOn).ToArray())
        {
            // The pieces meet the middle edge to edge: with a round of 100 and a width of 60, the
            // right one is 40 wide around 50 and so goes from 30 to 70. As their bones hang on the
            // middle's, they need no tracks for moving.
            var sides = new[] { -1, 1 }.Select(side => land with
            {
                Name = $"{land.Name}{side}",
                Picture = $"{land.Picture}_beside",
                X = side * Panorama.Round / 2f,
                Width = Panorama.Round - land.Width,
                On = land.Name,
            }).ToArray();
            // The pieces take the place right after their middle, so that later layers still come
            // after them.
            layers = [.. layers.SelectMany(layer => layer == land ? [land, .. sides] : new[] { layer })];
            // It is seen as long as its middle.
            foreach (var track in tracks.Where(track => track.StartsWith($"{land.Name}.a ", StringComparison.Ordinal)))
                animation += string.Concat(sides.Select(side => $"; {side.Name}{track[land.Name.Length..]}"));
        }
        // With a decimal comma from the computer's culture, the comma between the two numbers
        // could no longer be told apart.
        var bones = string.Join("; ", layers.Select(static layer => FormattableString.Invariant($"{layer.Name} {layer.On} {layer.X},{layer.Y}")));
        var pictures = layers.ToDictionary(static layer => layer.Name, static layer => new Dictionary<string, Region>
        {
            [layer.Name] = new(layer.Picture, 0, 0, layer.Width, layer.Height),
        });
        return (new Rig(name, bones, string.Join(' ', layers.Select(static layer => layer.Name)), Feet: "", animation), new Figure(name, "scene", name, 1, pictures));
    }
}
