namespace Quellmoor.Engine;

/// <summary>How a stretch of a text looks; what is missing comes from the text as a whole.</summary>
/// <param name="Size">As a share of the text's own size.</param>
/// <param name="Link">The number of its link in the text, or -1.</param>
internal readonly record struct TextStyle(Color? Color, float Size, bool IsBold, TextGradient? Gradient, int Link)
{
    public static readonly TextStyle Plain = new(null, 1, false, null, -1);
}
