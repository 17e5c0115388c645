/*
 * Holds fixed trait values for windows to share; grades count from 1 but the colour array from 0,
 * so grade 6 reads entry 5, the last.
 */
namespace Quellmoor.Game;

/// <summary>What several windows agree on.</summary>
public static class UiConstants
{
    public const int MAX_TRAIT_NUM = 10;

    /// <summary>By grade, from 1.</summary>
    public static readonly Color[] TraitGradeColors =
    [
        new(121 / 255f, 97 / 255f, 71 / 255f),
        new(81 / 255f, 133 / 255f, 61 / 255f),
        new(17 / 255f, 87 / 255f, 159 / 255f),
        new(109 / 255f, 26 / 255f, 168 / 255f),
        new(170 / 255f, 17 / 255f, 1 / 255f),
        new(1, 193 / 255f, 52 / 255f),
    ];
}
