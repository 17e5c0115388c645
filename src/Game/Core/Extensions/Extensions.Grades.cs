namespace Quellmoor.Game;

/// <summary>Grades of things by their colours.</summary>
public enum ITEM_GRADE_TYPE
{
    NONE, NORMAL, UNCOMMON, RARE, EPIC, LEGENDARY, MYTHIC, TRANSCENDENCE,
}

/// <summary>Grades of heroes by their letters.</summary>
public enum GRADE_TYPE
{
    R, SR, SSR, MAX,
}

/// <summary>Levels of a mastery that pay a reward.</summary>
public enum MASTERY_LEVEL
{
    NONE, MASTERY25, MASTERY50, MASTERY100,
}

/// <summary>Grades and kinds as texts and colours.</summary>
public static partial class Extensions
{
    private static readonly string[] TEXT_CLASS_GRADES = ["기본 클래스", "1차 전직", "2차 전직", "3차 전직", "히든 클래스"];
    private static readonly string[] COLOR_CLASS_GRADES = ["#C1C1C1", "#A8937D", "#8EB0CE", "#FFCD29"];
    private static readonly string[] itemGradeNames = ["", "일반", "고급", "희귀", "영웅", "전설", "신화", "초월"];
    private static readonly string[] itemGradeColors = ["", "white", "#B4FF00", "#79BBFF", "#DE7FEE", "#FF5D34", "#7CE4FF", "#FFFE00"];

    public static string ToText(this CLASS_GRADE_TYPE grade) => TEXT_CLASS_GRADES.ElementAtOrDefault((int)grade) ?? "ERROR";

    public static Color ToColor(this CLASS_GRADE_TYPE grade) =>
        COLOR_CLASS_GRADES.ElementAtOrDefault((int)grade) is { } code ? UiUtil.ParseHtmlColor(code) : Color.White;

    public static string ToText(this GRADE_TYPE grade) => grade == GRADE_TYPE.MAX ? StringId.ALL : grade.ToString();

    public static string ToGradeColor(this ITEM_GRADE_TYPE grade) => itemGradeColors.ElementAtOrDefault((int)grade) ?? "";

    public static string ToGradeText(this ITEM_GRADE_TYPE grade) => (itemGradeNames.ElementAtOrDefault((int)grade) ?? "").ToGradeText(grade);

    /// <summary>The highest grades shimmer.</summary>
    public static string ToGradeText(this string text, ITEM_GRADE_TYPE grade) => grade switch
    {
        >= ITEM_GRADE_TYPE.NORMAL and <= ITEM_GRADE_TYPE.LEGENDARY => text.ToColor(grade.ToGradeColor()),
        ITEM_GRADE_TYPE.MYTHIC or ITEM_GRADE_TYPE.TRANSCENDENCE => text.ToGradient($"Grade_{(int)grade}"),
        _ => "",
    };

    public static string ToText(this ITEM_TYPE type) => type switch
    {
        ITEM_TYPE.NONE => "기타",
        ITEM_TYPE.RESOURCE_BOX => "자원박스",
        ITEM_TYPE.SELECTIVE_BOX => "선택상자",
        ITEM_TYPE.RANDOM_BOX => "랜덤박스",
        ITEM_TYPE.BUNDLE_BOX => "묶음상자",
        _ => "",
    };

    public static string ToBuffColor(this BUFF_TYPE type) => type switch
    {
        BUFF_TYPE.HP_RECOVERY or BUFF_TYPE.HP_RATIO_RECOVERY or BUFF_TYPE.HP_RGENARATE_UP or BUFF_TYPE.HP_RGENARATE_RATIO_UP => "#A90D02",
        BUFF_TYPE.MP_RECOVERY or BUFF_TYPE.MP_RATIO_RECOVERY or BUFF_TYPE.MP_RGENARATE_UP or BUFF_TYPE.MP_RGENARATE_RATIO_UP
            or BUFF_TYPE.MP_SHIELD => "#0C6197",
        _ => "white",
    };

    /// <summary>The place of its reward, from 1; 0 for none.</summary>
    public static int ToRewardStep(this MASTERY_LEVEL level) => (int)level;

    /// <summary>None when the ability names no skill.</summary>
    public static string ToDescriptionText(this AbilityTable.AbilityData ability) =>
        TableManager.Instance.SkillTableData.FindData(ability.param.ParamValue) is { } skill
            ? string.Format(
                ability.description, UiUtil.ToPercentText(ability.cooldown_ratio, GameUtil.ValueToRatio),
                ability.cooldown_ratio / GameUtil.ValueToRatio, skill.name)
            : "";

    /// <summary>Empty when the player may take it now.</summary>
    public static string ToRemainTimeText(this NetTimeStampData timeStamp) =>
        UserManager.Instance.GetTimeStampCanPay((TIME_STAMP_EVENT_TYPE)timeStamp.event_type, out var next) ? "" : UiUtil.ToRemainTimeText(next);

    /// <summary>One entry for each kind, in the order of their first coming; what has no amount counts as one.</summary>
    public static List<Stat> MergeStats(this List<Stat> stats) =>
        [.. stats.GroupBy(static stat => stat.StatType).Select(static same => new Stat(same.Key, same.Sum(static stat => stat.Amount == 0 ? 1 : stat.Amount)))];
}
