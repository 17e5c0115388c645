namespace Quellmoor.Engine;

/// <summary>Finds texts on the screen that a reader does not see whole, or only in small letters.</summary>
public static class TextRoom
{
    private const float FaintestAlpha = 0.05f;
    private const float SmallestLetters = 9;   // pixels: below it nobody reads them

    /// <summary>Finds them on the whole screen: a line for each, with the place in the template that it comes from.</summary>
    public static IEnumerable<string> FindFaults() => Scenes.Roots.SelectMany(static root => FindFaults(root, 1, isInWorld: false));

    /// <summary>Finds what is wrong with a text; none when all of it is seen.</summary>
    public static string? FindFault(RichText text) => Describe(text, text.FindLackOfRoom());

    /// <summary>Finds letters that are too small on the screen as it is now: larger ones show the same letters larger.</summary>
    private static string? FindTinyLetters(RichText text) =>
        text.MeasureLetters() is > 0 and < SmallestLetters and var pixels ? Describe(text, $"is {pixels:0.0} pixels high") : null;

    private static string? Describe(RichText text, string? fault) =>
        fault is null ? null : $"{text.Owner.WrittenAt}: error: \"{text.Text}\" {fault}";

    private static IEnumerable<string> FindFaults(SceneObject at, float alpha, bool isInWorld)
    {
        if (!at.ActiveSelf || at.Parts?.Canvas is { IsOn: false })
            yield break;
        isInWorld |= at.Parts?.Canvas is { IsInWorld: true };
        if (at.Parts?.Group is { IsOn: true } group)
            alpha = group.IgnoresParents ? group.Alpha : alpha * group.Alpha;
        // What players wrote may be as long as they like.
        if (at.Get<RichText>() is { IsOn: true, IsLiteral: false, Text.Length: > 0 } text && alpha * text.Color.A >= FaintestAlpha
            && (FindFault(text) ?? (isInWorld ? null : FindTinyLetters(text))) is { } fault)
            yield return fault;
        foreach (var child in at.Children)
        {
            foreach (var found in FindFaults(child, alpha, isInWorld))
                yield return found;
        }
    }
}
