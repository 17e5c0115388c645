/*
 * Puts the title and the description of a mission into a RichText. Both take a text number, the
 * first of a block plus NumberOf the mission's type, and SetDescription adds what GetTargetName
 * finds in the tables, the step count, both or neither. No state is kept, so the result depends on
 * the arguments, the tables and the language texts. A new type that names a target needs an arm in
 * GetTargetName and a case in SetDescription.
 */
namespace Quellmoor.Game;

/// <summary>How missions are told.</summary>
public sealed partial class TutorialManager
{
    private const string Unknown = "Unknown";

    /// <summary>From the second grade on.</summary>
    private static readonly string[] gradeLetters = ["E", "D", "C", "B", "A", "S", "SS", "SSS"];

    /// <summary>Where equipment is worn, as missions number it; 0 for what is not.</summary>
    public static int GetTargetIndex(int equipmentIdx) =>
        TableManager.Instance.EquipmentTableData.FindData(equipmentIdx)?.equip_slots.ToTutorialTargetIndex() ?? 0;

    /// <summary>
    /// What targetIdx means depends on the type: a row number in one of several tables, a grade, or
    /// a plain choice from 0 to 2. A missing row gives Unknown, not null, so callers can use the
    /// result unchecked.
    /// </summary>
    public static string GetTargetName(TUTORIAL_TYPE type, int targetIdx)
    {
        var tables = TableManager.Instance;
        // TRY_DUNGEON is searched by stage_group_idx, while TRY_MINIGAME uses the row's own number
        // in the same table. For PROMOTE_TEAM grade 2 is index 0, "E", and grade 9 is index 7,
        // "SSS"; grades outside that give an empty name.
        return type switch
        {
            TUTORIAL_TYPE.GACHA or TUTORIAL_TYPE.MIX_EQUIPMENT or TUTORIAL_TYPE.TRY_ENHANCE_EQUIPMENT or TUTORIAL_TYPE.GACHA_AUTO =>
                targetIdx switch { 0 => StringId.EQUIPMENT, 1 => StringId.HERO, 2 => StringId.PET, _ => Unknown },
            TUTORIAL_TYPE.MOVE_STAGE => tables.StageTableData.FindData(targetIdx)?.GetStageName() ?? Unknown,
            TUTORIAL_TYPE.STAT_MASTERY_LEVEL or TUTORIAL_TYPE.STAT_MASTERY_LEVEL_AUTO => Text(tables.StatEnhanceTable.FindData(targetIdx)?.name_idx),
            TUTORIAL_TYPE.TRY_CLEAR_STAGE_GROUP => Text(tables.StageGroupTableData.FindData(targetIdx)?.description_idx),
            TUTORIAL_TYPE.UPGRADE_EQUIPMENT => Text(tables.HeroTableData.FindData(targetIdx)?.name_idx),
            TUTORIAL_TYPE.LEVELUP_TRAINING =>
                tables.TrainingStatTableData.FindData(targetIdx)?.rank_2_stats is [var first, ..] ? first.StatCategoryType.ToText() : Unknown,
            TUTORIAL_TYPE.TRY_MINIGAME => Text(tables.DungeonGroupTableData.FindData(targetIdx)?.title_idx),
            TUTORIAL_TYPE.TRY_DUNGEON => Text(tables.DungeonGroupTableData.Infos.Find(dungeon => dungeon.stage_group_idx == targetIdx)?.title_idx),
            TUTORIAL_TYPE.AWAKENING_HERO_DETAIL => Text(tables.HeroTableData.FindData(targetIdx)?.name_idx).ToColor("white"),
            TUTORIAL_TYPE.PROMOTE_TEAM => gradeLetters.IsValid(targetIdx - 2) ? gradeLetters[targetIdx - 2] : "",
            _ => Unknown,
        };

        // The number is null when the row was not found, as the lookups above use ?. on it.
        static string Text(int? idx) => idx is { } known ? LocalizeUtil.GetText(known) : Unknown;
    }

    public static void SetType(RichText targetText, TutorialCommonData data) =>
        targetText.SetLocalizeText(FirstTextId.MISSION_TITLES + NumberOf(data.tutorial_type));

    public static void SetDescription(RichText targetText, TutorialCommonData data)
    {
        // The enum's numeric value is part of the text number, so moving a member of TUTORIAL_TYPE
        // would shift its texts.
        var text = FirstTextId.MISSION_DESCRIPTIONS + NumberOf(data.tutorial_type);
        var name = GetTargetName(data.tutorial_type, data.target_idx);
        switch (data.tutorial_type)
        {
            // Name first, then step: the order has to fit the places in the localized text.
            case TUTORIAL_TYPE.GACHA or TUTORIAL_TYPE.GACHA_AUTO or TUTORIAL_TYPE.STAT_MASTERY_LEVEL or TUTORIAL_TYPE.STAT_MASTERY_LEVEL_AUTO:
                targetText.SetLocalizeText(text, name, data.step);
                break;
            case TUTORIAL_TYPE.MIX_EQUIPMENT or TUTORIAL_TYPE.MOVE_STAGE or TUTORIAL_TYPE.TRY_CLEAR_STAGE_GROUP or
                TUTORIAL_TYPE.TRY_ENHANCE_EQUIPMENT or TUTORIAL_TYPE.UPGRADE_EQUIPMENT or TUTORIAL_TYPE.TRY_MINIGAME or
                TUTORIAL_TYPE.TRY_DUNGEON or TUTORIAL_TYPE.PROMOTE_TEAM:
                targetText.SetLocalizeText(text, name);
                break;
            // Only the count is told here, though LEVELUP_TRAINING has a name as well.
            case TUTORIAL_TYPE.PLAYER_LEVEL or TUTORIAL_TYPE.LEVELUP_TRAINING or TUTORIAL_TYPE.LEVELUP_ORB or TUTORIAL_TYPE.USE_MINE_PICKAXE:
                targetText.SetLocalizeText(text, data.step);
                break;
            // GetTargetName has no arm for CLEAR_STAGE and would give Unknown, so the stage is
            // asked for as MOVE_STAGE.
            case TUTORIAL_TYPE.CLEAR_STAGE:
                targetText.SetLocalizeText(text, GetTargetName(TUTORIAL_TYPE.MOVE_STAGE, data.target_idx));
                break;
            default:
                targetText.SetLocalizeText(text);
                // The name is joined to the finished text, so this has to come after
                // SetLocalizeText has filled it.
                if (data.tutorial_type == TUTORIAL_TYPE.AWAKENING_HERO_DETAIL)
                    targetText.Text = StringId.PAIR(targetText.Text, name);
                break;
        }
    }

    /// <summary>Kinds that differ only in how the player is led share their texts.</summary>
    public static int NumberOf(TUTORIAL_TYPE type) => (int)(type switch
    {
        TUTORIAL_TYPE.STAT_MASTERY_LEVEL_AUTO => TUTORIAL_TYPE.STAT_MASTERY_LEVEL,
        TUTORIAL_TYPE.GACHA_AUTO => TUTORIAL_TYPE.GACHA,
        _ => type,
    });
}
