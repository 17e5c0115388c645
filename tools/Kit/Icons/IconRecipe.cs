using System.Globalization;
using System.Text.RegularExpressions;

namespace Quellmoor.Kit;

/// <summary>One glyph of an icon: its material, the regions that differ from it, and where it sits in the 512 square.</summary>
public sealed record IconLayer(string Glyph, string Material, Dictionary<int, string> Exceptions, float X, float Y, float Scale,
    float Turn);

/// <summary>
/// An icon as one line of text, see the files in Recipes:
/// <code>
/// name  [tile] glyph material 3=gold 5-7=red 1,4=blue @256,256,.5,45 + glyph …
/// </code>
/// Numbers are regions of the glyph (`dotnet run -- map FILE GLYPH …` shows them). `@x,y,scale,turn` places a layer; without it the
/// layer fills the icon. `[tile]` puts the glyph on a full picture of that element, as skills have it. A glyph that begins with `*` or `'`
/// is one of our own (see OwnShapes). A line that begins with `+` goes on with the icon above.
/// </summary>
public sealed record IconRecipe(string Name, string? Tile, IconLayer[] Layers)
{
    public const float Middle = 256;

    public static IEnumerable<IconRecipe> Parse(string text) => Regex.Replace(text, @"\n\s*\+", " +").Split('\n',
        StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        .Where(line => !line.StartsWith("//")).Select(ParseLine);

    static IconRecipe ParseLine(string line)
    {
        int end = line.IndexOf(' ');
        var rest = line[end..].Trim();
        string? tile = null;
        if (rest[0] == '[')
        {
            tile = rest[1..rest.IndexOf(']')];
            rest = rest[(rest.IndexOf(']') + 1)..];
        }
        return new(line[..end], tile, [.. rest.Split(" + ").Select(ParseLayer)]);
    }

    static IconLayer ParseLayer(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var exceptions = new Dictionary<int, string>();
        float[] place = [Middle, Middle, 1, 0];
        foreach (var word in words.Skip(1))
        {
            if (word[0] == '@')
            {
                var given = word[1..].Split(',').Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray();
                given.CopyTo(place, 0);
            }
            else if (word.Contains('='))
            {
                var (regions, material) = (word.Split('=')[0], word.Split('=')[1]);
                foreach (int region in regions.Split(',').SelectMany(Numbers))
                    exceptions[region] = material;
            }
        }
        string main = words.ElementAtOrDefault(1) is { } w && !w.Contains('=') && w[0] != '@' ? w : "";
        return new(words[0], main, exceptions, place[0], place[1], place[2], place[3]);
    }

    static IEnumerable<int> Numbers(string range)
    {
        var ends = range.Split('-').Select(int.Parse).ToArray();
        return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
    }
}
