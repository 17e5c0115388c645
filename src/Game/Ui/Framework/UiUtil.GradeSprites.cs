/*
 * Turns grades, ranks, tiers and types into sprite names and looks these up, through
 * FindItemSprite or in the atlas that FindSprite is given. The names must match those in the
 * atlases letter by letter, so a changed prefix or number format changes which picture is found.
 * Rewards are first asked for their grade, and hero ranks are split into grade and tier. ShowPlace
 * goes further and fills a row of a board itself.
 */
namespace Quellmoor.Game;

/// <summary>Frames, backs and badges that tell how good a thing is.</summary>
public static partial class UiUtil
{
    public const string GRADE_PREFIX = "grade_";
    public const string TIER_PREFIX = "grade_{0}_{1}";
    public const string GACHA_GRADE_PREFIX = "gacha_grade_{0}";
    public const string EQUIP_TYPE_PREFIX = "equip_type_";
    public const string RANK_PREFIX = "img_star_{0:00}";

    /// <summary>
    /// Ranks count from 1, hence the minus one before dividing: rank 4 gives grade 1, tier 4, and
    /// rank 5 gives grade 2, tier 1.
    /// </summary>
    private const int StepsPerRankGrade = 4;
    /// <summary>
    /// Grades above it keep the last frame: 6, which MAX_GRADE allows, is drawn with 05, and 0 with
    /// 01.
    /// </summary>
    private const int HighestHeroFrame = 5;
    /// <summary>
    /// One is taken off the grade before clamping: 1 and 2 give badge 1, 3 gives 2, 4 and above
    /// give 3.
    /// </summary>
    private const int HighestGachaBadge = 3;

    public static Sprite? FindItemGradeSprite(int grade) => FindItemSprite(GRADE_PREFIX + grade);

    public static Sprite? FindEquipmentFrameSlot(int grade) => FindItemSprite($"slot_item_frame_{grade}");

    public static Sprite? FindRewardGradeSprite(REWARD_TYPE type, int idx) => FindEquipmentFrameSlot(type.GetGrade(idx));

    public static Sprite? FindRewardGradeBgSprite(REWARD_TYPE type, int idx) => FindItemSprite($"slot_item_back_{type.GetGrade(idx)}");

    public static Sprite? FindItemTierSprite(int grade, int tier) => FindItemSprite(string.Format(TIER_PREFIX, grade, tier));

    /// <summary>Four ranks make a grade.</summary>
    public static Sprite? FindHeroRankSprite(int rank) =>
        FindItemTierSprite((rank - 1) / StepsPerRankGrade + 1, (rank - 1) % StepsPerRankGrade + 1);

    public static Sprite? FindRankStarSprite(int rank) => FindItemSprite(string.Format(RANK_PREFIX, rank));

    /// <summary>
    /// The member's name becomes part of the sprite name, so renaming one in EQUIP_TYPE changes the
    /// lookup.
    /// </summary>
    public static Sprite? FindItemEquipTypeSprite(EQUIP_TYPE type) => FindItemSprite(EQUIP_TYPE_PREFIX + type);

    public static Sprite? FindSkillGradeSprite(int grade) => FindSprite(SPRITE_ATLAS_TYPE.ClassIcon, $"grade_{grade}_ClassIcon");

    public static Sprite? FindHeroEdgeSprite(int grade) => FindSprite(SPRITE_ATLAS_TYPE.ClassIcon, $"hero_frame_{grade}");

    public static Sprite? FindHeroBgSprite(int grade) => FindSprite(SPRITE_ATLAS_TYPE.ClassIcon, $"hero_back_{grade}");

    public static Sprite? FindHeroSlotBgSprite(int grade) =>
        FindSprite(SPRITE_ATLAS_TYPE.HeroDeck, $"img_frame_background_{Math.Clamp(grade, 1, HighestHeroFrame):00}");

    public static Sprite? FindHeroSlotEdgeSprite(int grade) =>
        FindSprite(SPRITE_ATLAS_TYPE.HeroDeck, $"img_frame_{Math.Clamp(grade, 1, HighestHeroFrame):00}");

    /// <summary>The two lowest grades share a badge.</summary>
    public static Sprite? FindGachaGradeSprite(int grade) =>
        FindSprite(SPRITE_ATLAS_TYPE.Gacha, string.Format(GACHA_GRADE_PREFIX, Math.Clamp(grade - 1, 1, HighestGachaBadge)));

    /// <summary>The medals of the first three.</summary>
    public static Sprite? FindRankingSprite(int rank) => FindSprite(SPRITE_ATLAS_TYPE.Arena, $"img_pvp_{rank}st");

    /// <summary>A place on a board: the first three have medals, the others words, usually "4th" and the like.</summary>
    public static void ShowPlace(Image medal, RichText text, int place, string? words = null)
    {
        // Zero and below get no medal; without words of their own they show a dash.
        var hasMedal = place is > 0 and <= 3;
        medal.Owner.SetActive(hasMedal);
        // Both are set on every call, so a row used again shows just one of them.
        text.Owner.SetActive(!hasMedal);
        if (hasMedal)
            medal.Sprite = FindRankingSprite(place);
        else
            text.Text = words ?? (place < 1 ? "-" : StringId.PLACE(place));
    }

    /// <summary>A group of places that share a reward.</summary>
    public static string ToPlacesText(int first, int last) =>
        first == last ? StringId.PLACE(last) : StringId.PLACES(first, last);

    public static Sprite? ToSprite(this ELEMENT_TYPE type) =>
        FindSprite(SPRITE_ATLAS_TYPE.Growth, "element_" + type.ToString().ToLowerInvariant());
}
