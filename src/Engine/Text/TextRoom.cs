namespace Quellmoor.Engine;

/// <summary>Finds texts on the screen that a reader does not see whole, or only in small letters.</summary>
public static class TextRoom
{
    private const float FaintestAlpha = 0.05f;

    /// <summary>A line for each, with the place in the template that it comes from.</summary>
    public static IEnumerable<string> FindFaults() => Scenes.Roots.SelectMany(static root => FindFaults(root, 1));

    /// <summary>None when all of it is seen.</summary>
    public static string? FindFault(RichText text) =>
        text.FindLackOfRoom() is { } fault ? $"{text.Owner.WrittenAt}: error: \"{text.Text}\" {fault}" : null;

    private static IEnumerable<string> FindFaults(SceneObject at, float alpha)
    {
        if (!at.ActiveSelf || at.Parts?.Canvas is { IsOn: false })
            yield break;
        if (at.Parts?.Group is { IsOn: true } group)
            alpha = group.IgnoresParents ? group.Alpha : alpha * group.Alpha;
        // What players wrote may be as long as they like.
        if (at.Get<RichText>() is { IsOn: true, IsLiteral: false, Text.Length: > 0 } text && alpha * text.Color.A >= FaintestAlpha
            && FindFault(text) is { } fault)
            yield return fault;
        foreach (var child in at.Children)
        {
            foreach (var found in FindFaults(child, alpha))
                yield return found;
        }
    }
}
