/*
 * Gathers constants for windows: patterns for string.Format, bounds for grades, pages and rewards,
 * weights for the battle power and prefixes for drawn digits. The placeholders fix the order in
 * which a caller passes its values.
 */
namespace Quellmoor.Game;

/// <summary>How values are written, and the limits that windows keep.</summary>
public static partial class UiUtil
{
    /// <summary>
    /// D2 takes whole numbers only and fills up to two digits: 1, 2 and 3 give 01:02:03, while a
    /// float throws a FormatException.
    /// </summary>
    public const string TIME_FORMAT = "{0:D2}:{1:D2}:{2:D2}";
    public const string COLOR_CODE_FORMAT = "#{0}";
    public const string PRODUCT_TEXT_FORMAT = "- {0} x{1}";
    public const string REQUIRE_ITEM_COUNT = "( {0} / {1} )";
    public const string LEVEL_TEXT_FORMAT = "Lv. {0}";
    public const string ENHANCE_LEVEL_TEXT_FORMAT = "+{0}";
    public const string AMOUNT_TEXT_FORMAT = "x{0}";
    public const string MAX_TEXT = "MAX";

    public const int INVAILD_VALUE = -1;
    /// <summary>
    /// Zero lies just below MIN_GRADE, so a grade left at its default is invalid too.
    /// </summary>
    public const int INVAILD_GRADE = 0;
    public const int MIN_GRADE = 1;
    public const int MAX_GRADE = 6;
    public const int MAX_BAG_LEVEL = 5;
    public const int MAX_WEEKLY_REWARD = 5;
    public const int MAX_DAILY_REWARD = 5;
    public const int HEART_REQUEST_TIME = 60;
    public const int DEFAULT_START_PAGE = 1;
    public const int DEFALUT_MIN_PAGE = 1;
    public const float DIALOG_TYPING_DELAY = 0.01f;
    public const int LIMIT_INIFINITY_CLEAR_COUNT = 20;
    /// <summary>
    /// Being an int, it cuts off fractions between whole numbers: 50 / ValueToRatio is 0, 50f /
    /// ValueToRatio is 0.5.
    /// </summary>
    public const int ValueToRatio = 100;

    // What a point of a stat counts in the battle power.
    public const int ATK_BATTLE_RATE = 20;
    public const int DEF_BATTLE_RATE = 10;
    public const int HP_BATTLE_RATE = 1;
    public const int MP_BATTLE_RATE = 1;
    public const int HP_RECOVERY_BATTLE_RATE = 1;
    public const int MP_RECOVERY_BATTLE_RATE = 1;
    public const int CRI_RATE_BATTLE_RATE = 10;
    public const int CRI_DAMAGE_BATTLE_RATE = 5;
    public const int ACCURACY_BATTLE_RATE = 5;
    public const int EVADE_BATTLE_RATE = 10;
    public const int DAMAGE_RATE_BATTLE_RATE = 5;
    public const int DAMAGE_BATTLE_RATE = 5;
    public const int ATK_SPEED_BATTLE_RATE = 2;
    public const int MOVE_SPEED_BATTLE_RATE = 2;
    public const int HP_POTION_BATTLE_RATE = 1;
    public const int MP_POTION_BATTLE_RATE = 1;

    // Digits drawn as pictures; the prefix chooses the kind of digits.
    public const string SPRITE_FONT = "<sprite={0}{1}>";
    public const string SPRITE_DAMAGE_FONT = "<sprite={0}{1}>";
    /// <summary>
    /// The prefix stands before the digit: 1 and 7 give sprite 17, so this kind takes 10 to 19.
    /// </summary>
    public const string NORMAL_DAMAGE_PREFIX = "1";
    public const string CRITICAL_DAMAGE_PREFIX = "3";
    public const string HP_RECOVERY_PREFIX = "4";
    public const string MP_RECOVERY_PREFIX = "2";
    public const string GUARD_DAMAGE_PREFIX = "";
}
