/*
 * Holds the icon recipes of the stats as one table of text: a line gives the icon's name, its
 * glyph, the main material and materials for numbered regions, so 3-8=gold covers six.
 */
namespace Quellmoor.Kit;

public static partial class Icons
{
    private const string Stats = """
        stat_power                swords-emblem blue 1,3=steel 2,4=gold
        stat_attack               crossed-swords steel 1=gold 3=sky
        stat_hit_points           heart-plus red 1=white
        stat_defence              bordered-shield steel 1=night 2=blue 3-8=gold
        stat_critical_chance      bullseye red 2=gold
        stat_speed                fluffy-wing white
        stat_gold_bonus           receive-money gold
        stat_experience_bonus     upgrade green 1=teal 2=sky 3=blue
        """;
}
