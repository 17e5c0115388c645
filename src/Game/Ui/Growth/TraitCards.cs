namespace Quellmoor.Game;

/// <summary>What all traits show alike: how good they are, and a glow around the best.</summary>
internal static class TraitCards
{
    private const int FirstSpecialGrade = 4;

    private static readonly Color[] specialColors = [new(0.2941f, 0, 1, 1), new(0.5882f, 0.0745f, 0.0745f, 1), new(1, 0.8f, 0.2784f, 0.6274f)];

    /// <summary>A slot without a trait looks like the lowest grade.</summary>
    public static Color ColorOf(int grade) => UiConstants.TraitGradeColors[Math.Max(1, grade) - 1];

    public static void ShowGrade(int grade, Graphic image, RichText text, SceneObject[] marks, params ReadOnlySpan<Graphic> glows)
    {
        image.Color = ColorOf(grade);
        text.Text = LocalizeUtil.GetText(FirstTextId.GRADE_NAMES + Math.Max(1, grade));
        var special = grade - FirstSpecialGrade;
        marks.ShowOnly(special);
        foreach (var glow in glows)
        {
            glow.Owner.SetActive(special >= 0);
            glow.Color = specialColors.IsValid(special) ? specialColors[special] : Color.White;
        }
    }
}
