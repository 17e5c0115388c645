/*
 * Extends the game's enums, numbers, lists and server data with conversions, mostly into texts and
 * colours for the screen. Grade names and colours come from arrays indexed by the enum's number,
 * while item, buff and stat types go through switches whose last arm catches what is not named.
 * Numbers are written with Plain, except where the text is meant for a culture, as in ToPriceKr.
 * Methods on lists differ in what they leave behind: Swap and AddRankList-like additions change
 * the list they are given, MergeStats builds a new one.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using System.Text;

namespace Quellmoor.Game;

public static partial class Extensions
{
    /// <summary>
    /// Order counts, not only content. A null array becomes an empty span here, so null and empty
    /// are equal.
    /// </summary>
    public static bool Compare(this EntityComponentIds[] ids, EntityComponentIds[] others) => ids.AsSpan().SequenceEqual(others);

    /// <summary>
    /// The place in the array is the number of the CLASS_GRADE_TYPE, so both must keep the same
    /// order.
    /// </summary>
    private static readonly string[] TEXT_CLASS_GRADES = ["기본 클래스", "1차 전직", "2차 전직", "3차 전직", "히든 클래스"];
    /// <summary>
    /// Has four entries against five names: grade 4 gets a name from ToText, but white from
    /// ToColor.
    /// </summary>
    private static readonly string[] COLOR_CLASS_GRADES = ["#C1C1C1", "#A8937D", "#8EB0CE", "#FFCD29"];
    /// <summary>
    /// Names and colours are both found by the number of the ITEM_GRADE_TYPE: RARE is 3 and gives
    /// "희귀" and "#79BBFF". A grade put in the middle of the enum needs an entry at the same place
    /// in both arrays.
    /// </summary>
    private static readonly string[] itemGradeNames = ["", "일반", "고급", "희귀", "영웅", "전설", "신화", "초월"];
    private static readonly string[] itemGradeColors = ["", "white", "#B4FF00", "#79BBFF", "#DE7FEE", "#FF5D34", "#7CE4FF", "#FFFE00"];

    /// <summary>
    /// The colons are escaped because a custom TimeSpan format accepts literal characters only when
    /// escaped or quoted.
    /// </summary>
    private const string TEXT_FORMAT_TIMER = @"hh\:mm\:ss";

    /// <summary>The Korean names of the powers of 10000.</summary>
    private static readonly string[] KRUnitPrefix = ["", "만", "억", "조", "경", "해", "자", "양", "구", "간", "정", "재", "극"];

    /// <summary>The diamonds among the player's own values that an answer may change.</summary>
    private const int DiamondProperty = 6;

    /// <summary>
    /// The attribute tells the compiler that the collection is not null once the answer is false,
    /// so callers need no second check.
    /// </summary>
    public static bool IsEmpty<T>([NotNullWhen(false)] this IReadOnlyCollection<T>? collection) => collection is null or { Count: 0 };

    public static bool IsEquals<T>(this List<T> list, List<T> other) => list.SequenceEqual(other);

    /// <summary>
    /// The right side is read in full before anything is written, so no value is lost, and equal
    /// indexes change nothing.
    /// </summary>
    public static void Swap<T>(this List<T> list, int i, int j) => (list[i], list[j]) = (list[j], list[i]);

    /// <summary>Which of the endings it has; −1 is none.</summary>
    public static int EndsWithInArray(this string text, string[] endings) =>
        Array.FindIndex(endings, ending => text.EndsWith(ending, StringComparison.Ordinal));

    /// <summary>Destroys all that stands below, but not these.</summary>
    public static void DestroyChildren(this Transform transform, List<SceneObject>? excepted = null)
    {
        foreach (var child in transform.Owner.Children)
        {
            if (excepted is null || !excepted.Contains(child))
                child.Destroy();
        }
    }

    public static bool IsTrue(this int value) => value != 0;

    public static bool IsFalse(this int value) => value == 0;

    /// <summary>Every player character is the same actor; there is one job.</summary>
    public static int ToActorId(this JOB_TYPE type)
    {
        // A wrong job is only logged; the caller still gets the main hero's number.
        if (type != JOB_TYPE.MAGE)
            Log.Error($"Not exist JobType : {type}");
        return GameUtil.MAIN_HERO_IDX;
    }

    /// <summary>
    /// ElementAtOrDefault gives null for a number outside the array, negative ones included, so an
    /// unknown grade shows "ERROR" and does not throw.
    /// </summary>
    public static string ToText(this CLASS_GRADE_TYPE grade) => TEXT_CLASS_GRADES.ElementAtOrDefault((int)grade) ?? "ERROR";

    public static Color ToColor(this CLASS_GRADE_TYPE grade) =>
        COLOR_CLASS_GRADES.ElementAtOrDefault((int)grade) is { } code ? UiUtil.ParseHtmlColor(code) : Color.White;

    /// <summary>
    /// MAX stands for all grades here; the others show the name of the enum member, such as "SSR".
    /// </summary>
    public static string ToText(this GRADE_TYPE grade) => grade == GRADE_TYPE.MAX ? StringId.ALL : grade.ToString();

    public static string ToGradeColor(this ITEM_GRADE_TYPE grade) => itemGradeColors.ElementAtOrDefault((int)grade) ?? "";

    /// <summary>
    /// Finds the name first, then lets the overload below dress it: RARE becomes "희귀" in its
    /// colour, MYTHIC becomes "신화" with the gradient "Grade_6", and NONE stays empty.
    /// </summary>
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

    /// <summary>
    /// Types that restore health or mana have their own colours, and so has the mana shield; the
    /// rest, harmful ones included, are white.
    /// </summary>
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

    /// <summary>From tenths.</summary>
    public static string ToOrbAmount(this long value) => (value / 10f).ToString("0.#", Plain);

    /// <summary>
    /// The Korean culture supplies the won sign, the grouping by thousands and the lack of
    /// decimals.
    /// </summary>
    public static string ToPriceKr(this int price) => price.ToString("C", Cultures.Find("ko-KR"));

    /// <summary>1억 2345만: the two highest groups of four digits.</summary>
    public static string ToUnitPrefixKr(this BigInteger value)
    {
        // The format below consists of # places, which print no digit for zero, so zero is
        // answered here.
        if (value.IsZero)
            return "0";
        // Cuts the digits into fours from the right: 123456789 becomes "1", "2345" and "6789".
        // Unused places leave leading spaces, which TrimStart removes so that Split yields no
        // empty groups in front. Digits beyond the pattern all stay in the first group.
        var groups = BigInteger.Abs(value).ToString("# #### #### #### #### #### #### #### #### ####", Plain).TrimStart().Split(' ');
        var text = new StringBuilder();
        var shown = Math.Min(groups.Length, 2);
        // Runs from the lower group to the higher, since each is inserted at the front. With three
        // groups, 2345 takes unit 3 - 1 - 1 = 1 and gives "2345만"; then a space and "1억" go before
        // it. The group 6789 is not shown.
        for (var i = shown - 1; i >= 0; i--)
        {
            if (i == 0)
                text.Insert(0, ' ');
            // Parsing drops leading zeros, so "0045" shows as 45, and a group of zeros is left out
            // with its unit. A group too long for an int, which only the first can be, is inserted
            // as it stands, without a unit.
            if (!int.TryParse(groups[i], Plain, out var number))
                text.Insert(0, groups[i]);
            else if (number != 0)
                text.Insert(0, number + KRUnitPrefix[groups.Length - 1 - i]);
        }
        // The groups were made from the absolute value, so the minus sign is put back here.
        return value.Sign < 0 ? text.Insert(0, '-').ToString() : text.ToString();
    }

    /// <summary>Whole days are not shown.</summary>
    public static string ToTimer(this TimeSpan time) => time.ToString(TEXT_FORMAT_TIMER, Plain);

    public static string ToSize(this string text, int size) => $"<size={size}>{text}</size>";

    public static string ToLink(this string text, string linkId) => $"<link={linkId}>{text}</link>";

    public static void CopyGachaHistoryData(NetGachaHistoryData target, NetGachaHistoryData source) => Copy(target, source);

    public static void CopyTimeStampData(NetTimeStampData target, NetTimeStampData source) => Copy(target, source);

    public static void CopyHeroEquipData(NetHeroEquipData target, NetHeroEquipData source) => Copy(target, source);

    public static bool IsEmpty(this NetBagData? data) => data is null or { amount: 0 };

    public static bool IsNotEmpty(this NetBagData? data) => data is { amount: > 0 };

    /// <summary>A deck for each group, none where a group is too short.</summary>
    public static NetHeroDeckData?[]? ToHeroDeckDatas(List<PlayerParamList>? groups) =>
        groups is null or [] ? null : groups.ConvertAll(ToHeroDeckData).ToArray();

    /// <summary>
    /// Changes the first list and returns that same list, so calls can be chained; it does not make
    /// a copy.
    /// </summary>
    public static List<Reward> AddRewardList(this List<Reward> rewards, List<Reward> others)
    {
        rewards.AddRange(others);
        return rewards;
    }

    /// <summary>What the player's diamonds grew by, from values that an answer changed.</summary>
    public static List<Reward> ToRewardList(this List<NetIntStringPairInfo>? properties, long presentDiamond)
    {
        var rewards = new List<Reward>();
        foreach (var property in properties ?? [])
        {
            // The value holds the new total, so the reward is the difference: 1500 against 1200
            // present gives 300, and a lower total gives a negative amount. Text that is not a
            // whole number throws.
            if (property.first == DiamondProperty)
                rewards.Add(new Reward(REWARD_TYPE.DIAMOND, 0, long.Parse(property.second, CultureInfo.InvariantCulture) - presentDiamond));
        }
        return rewards;
    }

    public static Reward ToReward(this NetBagData data) => new(((BAG_TYPE)data.type).ToREWARD_TYPE(), data.attr_idx, data.amount);

    public static string ToText(this long value, SUB_STAT_TYPE type) => type switch
    {
        SUB_STAT_TYPE.KILL_HP_RECOVERY or SUB_STAT_TYPE.KILL_MP_RECOVERY => value.ToString(Plain),
        SUB_STAT_TYPE.KILL_HP_RECOVERY_RATIO or SUB_STAT_TYPE.KILL_MP_RECOVERY_RATIO => ToPercent(value),
        _ => "",
    };

    /// <summary>
    /// Ratios are shown as percent and counts as plain numbers. An ability type named in neither
    /// arm gives an empty text, so a new one stays invisible until it is added here.
    /// </summary>
    public static string ToText(this int value, ABILITY_TYPE type) => type switch
    {
        ABILITY_TYPE.ADD_DAMAGE_RATIO or ABILITY_TYPE.REDUCE_COOLDOWN_RATIO or ABILITY_TYPE.REDUCE_USE_MP_RATIO
            or ABILITY_TYPE.ADD_RANGE_RATIO or ABILITY_TYPE.ADD_DURATION_RATIO => ToPercent(value),
        ABILITY_TYPE.ADD_COUNT or ABILITY_TYPE.ADD_COLUMN_COUNT or ABILITY_TYPE.ADD_SKILL_LEVEL or ABILITY_TYPE.ADD_ROW_COUNT =>
            value.ToString(Plain),
        _ => "",
    };

    /// <summary>
    /// The first arm shows plain amounts, the second nothing, and all remaining types a percentage
    /// with up to two decimals. Numbers from HIDE upwards fall into the second arm, so a type added
    /// after HIDE shows no value, while one added before it shows a percentage unless it is named.
    /// </summary>
    public static string ToText(this BUFF_TYPE type, int value) => type switch
    {
        BUFF_TYPE.NONE or BUFF_TYPE.SUPER_ARMOR or BUFF_TYPE.ATK_UP or BUFF_TYPE.ATK_DOWN or BUFF_TYPE.HP_RECOVERY
            or BUFF_TYPE.MP_RECOVERY or BUFF_TYPE.HOLD_MOVE or BUFF_TYPE.STUN or BUFF_TYPE.GRAB or BUFF_TYPE.TELEPORT
            or BUFF_TYPE.ADD_ABILITY or BUFF_TYPE.BLACK_HOLE => value.ToString(Plain),
        BUFF_TYPE.RESURRECTION or BUFF_TYPE.AURA_AREA_EFFECT or BUFF_TYPE.EVADE_RATIO_DOWN or BUFF_TYPE.ADD_DAMAGE_IMMUNE
            or >= BUFF_TYPE.HIDE => "",
        _ => (value * GameUtil.RatioToValue * 100).ToString("0.##", Plain) + '%',
    };

    /// <summary>To world units, from points with fractions.</summary>
    public static Vector3 ToUnit(this Vector2 point) => new(point * GameUtil.PixelToUnit, 0);
}
