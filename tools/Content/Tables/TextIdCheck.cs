/*
 * Reads the constants of TextId and FirstTextId by reflection and looks their numbers up among the
 * idx values of the text table. A number from TextId is looked up as it stands; one from
 * FirstTextId is a base, to which each step listed under the constant's name in CountedTexts is
 * added first. Steps are boxed numbers or enum values, so one query serves both and its message
 * can show the enum's name.
 */
using System.Reflection;
using Quellmoor.Game;

namespace Quellmoor.Content;

/// <summary>Code names texts by TextIds.txt, and counts others from a first one. Each that it may ask for has to be there.</summary>
public static class TextIdCheck
{
    public static IEnumerable<string> Run(Tables tables)
    {
        var known = tables.Texts.Select(static row => row.Number("idx")).ToHashSet();
        // Each constant of FirstTextId needs an entry here under its own name; without one, the
        // lookup below throws instead of reporting a finding.
        var counted = CountedTexts(tables);
        // The list is filled before Run returns. The base itself is checked only if 0 is among its
        // steps: GRADE_NAMES has steps 1 to 6, so base + 1 to base + 6 must exist.
        return
        [
            .. NumbersOf(typeof(TextId)).Where(text => !known.Contains(text.Number))
                .Select(static text => $"String: there is no text {text.Number} for {text.Name}"),
            .. from first in NumbersOf(typeof(FirstTextId))
               from step in counted[first.Name]
               where !known.Contains(first.Number + Convert.ToInt32(step))
               select $"String: there is no text {first.Number + Convert.ToInt32(step)} for {step} of {first.Name}",
        ];
    }

    /// <summary>How far code counts from each first text.</summary>
    private static Dictionary<string, IEnumerable<object>> CountedTexts(Tables tables) => new()
    {
        [nameof(FirstTextId.EQUIPMENT_NAMES)] = Kinds<EQUIP_TYPE>(),
        [nameof(FirstTextId.GRADE_NAMES)] = Steps(1, 6),
        [nameof(FirstTextId.GROWTH_GROUPS)] = Steps(0, 2),
        [nameof(FirstTextId.GUILD_ROLES)] = Steps(0, 2),
        [nameof(FirstTextId.GUILD_WAR_NEWS)] = Steps(0, 2),
        [nameof(FirstTextId.INTRO_LINES)] = Steps(0, 7),
        [nameof(FirstTextId.JEWELLERY_NAMES)] = Steps(0, EQUIP_TYPE.NECKLACE - EQUIP_TYPE.RING),
        [nameof(FirstTextId.MAIL_MESSAGES)] = Kinds(MAIL_TYPE.OFFLINE_REWARD),   // has those of another kind
        [nameof(FirstTextId.MAIL_TITLES)] = Kinds(MAIL_TYPE.OFFLINE_REWARD),
        [nameof(FirstTextId.MISSION_DESCRIPTIONS)] = Missions(tables),
        [nameof(FirstTextId.MISSION_TITLES)] = Missions(tables),
        [nameof(FirstTextId.ORB_GRADES)] = Steps(1, 5),
        [nameof(FirstTextId.PACKAGE_KINDS)] = Kinds<PURCHASE_TYPE>(),
        [nameof(FirstTextId.PASSIVE_NAMES)] = Kinds(PASSIVE_ABILITY_TYPE.NONE),
        [nameof(FirstTextId.QUEST_GOALS)] = Kinds(QUEST_TYPE.NONE),
        [nameof(FirstTextId.STAT_NAMES)] = Kinds(STAT_TYPE.NONE),
        [nameof(FirstTextId.WEAPON_NAMES)] = Steps(0, (int)EQUIP_TYPE.MACE),
    };

    /// <summary>
    /// Both ends count: Steps(0, 2) gives 0, 1 and 2, hence the + 1.
    /// </summary>
    private static IEnumerable<object> Steps(int from, int to) => Enumerable.Range(from, to - from + 1).Cast<object>();

    /// <summary>
    /// Drops the values passed in and whatever is called MAX, which is matched by name because T
    /// can be any enum. Except also merges names that share a value.
    /// </summary>
    private static IEnumerable<object> Kinds<T>(params T[] without) where T : struct, Enum =>
        Enum.GetValues<T>().Except(without).Where(static kind => $"{kind}" != "MAX").Cast<object>();

    /// <summary>Many kinds belong to missions that nobody has written.</summary>
    private static IEnumerable<object> Missions(Tables tables) =>
        tables["Tutorial"].Rows.Concat(tables["TutorialInfinity"].Rows).Select(static row => Enum.Parse<TUTORIAL_TYPE>(row["tutorial_type"])).Distinct()
            .Select(static kind => (object)(TUTORIAL_TYPE)TutorialManager.NumberOf(kind));

    /// <summary>
    /// Works for int constants only: GetRawConstantValue throws for a static readonly field, and
    /// the unboxing throws for a constant of another type.
    /// </summary>
    private static IEnumerable<(string Name, int Number)> NumbersOf(Type names) =>
        names.GetFields(BindingFlags.Public | BindingFlags.Static).Select(static field => (field.Name, (int)field.GetRawConstantValue()!));
}
