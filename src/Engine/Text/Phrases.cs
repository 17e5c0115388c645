using System.Text.Json;

namespace Quellmoor.Engine;

/// <summary>Knows where phrases begin in languages that write without blanks, so that no line ends within a word.</summary>
/// <remarks>It weighs the letters around a gap; the weights were learned from many sentences.</remarks>
internal sealed class Phrases
{
    // Weights are kept for one, two or three letters, the first of which stands so far from the gap.
    private static readonly (string Name, int First, int Count)[] groups =
    [
        ("UW1", -3, 1), ("UW2", -2, 1), ("UW3", -1, 1), ("UW4", 0, 1), ("UW5", 1, 1), ("UW6", 2, 1),
        ("BW1", -2, 2), ("BW2", -1, 2), ("BW3", 0, 2),
        ("TW1", -3, 3), ("TW2", -2, 3), ("TW3", -1, 3), ("TW4", 0, 3),
    ];

    private static readonly Lazy<Phrases> japanese = new(() => new Phrases("Japanese"));
    private static readonly Lazy<Phrases> chinese = new(() => new Phrases("Chinese"));

    private readonly Dictionary<(int Group, int Letters, int Last), int> weights = [];
    private readonly string[] words = [];
    private readonly int total;

    private Phrases(string language)
    {
        using var file = typeof(Phrases).Assembly.GetManifestResourceStream($"phrases/{language}.json")!;
        using var document = JsonDocument.Parse(file);
        if (document.RootElement.TryGetProperty("Words", out var listed))
            words = [.. listed.EnumerateArray().Select(static word => word.GetString()!)];
        for (var group = 0; group < groups.Length; group++)
        {
            if (!document.RootElement.TryGetProperty(groups[group].Name, out var members))
                continue;
            foreach (var member in members.EnumerateObject())
            {
                var weight = member.Value.GetInt32();
                weights[KeyOf(group, member.Name.AsSpan())] = weight;
                total += weight;
            }
        }
    }

    /// <summary>Finds the phrases of the language in which a text is written.</summary>
    public static Phrases For(ReadOnlySpan<char> text) => text.ContainsAnyInRange('\u3041', '\u30FA') ? japanese.Value : chinese.Value;

    public bool BeginsAt(ReadOnlySpan<char> text, int gap)
    {
        if (FindWordAround(text, gap) is >= 0 and var start)
            return start == gap;
        var sum = 0;
        for (var group = 0; group < groups.Length; group++)
        {
            var (_, first, count) = groups[group];
            if (gap + first >= 0 && gap + first + count <= text.Length)
                sum += weights.GetValueOrDefault(KeyOf(group, text.Slice(gap + first, count)));
        }
        return sum * 2 > total;
    }

    /// <summary>Finds a name round a gap that the weights would tear apart.</summary>
    private int FindWordAround(ReadOnlySpan<char> text, int gap)
    {
        foreach (var word in words)
        {
            for (var start = Math.Max(0, gap - word.Length + 1); start <= gap; start++)
            {
                if (text[start..].StartsWith(word))
                    return start;
            }
        }
        return -1;
    }

    private static (int Group, int Letters, int Last) KeyOf(int group, ReadOnlySpan<char> letters) =>
        (group, letters.Length > 1 ? letters[0] << 16 | letters[1] : letters[0], letters.Length > 2 ? letters[2] : 0);
}
