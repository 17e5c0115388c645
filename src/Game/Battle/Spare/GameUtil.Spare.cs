using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Numbers and formulas of the game that nothing asks for.</summary>
public static partial class GameUtil
{
    // Units and shares.
    public const float MsToSec = 0.001f;
    public const int ValueToRatio = 10000;
    public const int CriticalDamageRateToValue = 10000;
    public const float MainStatDamageRate = 0.01f;

    // The steps of Korean counting, whatever their names say.
    public const long MILLION_1 = 100_000_000;
    public const long MILLION_2 = 10_000_000_000_000_000;

    // Rows of tables.
    public const int InvalidId = 0;
    public const int AttributeConstantId = 1;
    public const int DEFENSE_DUNGEON_IDX = 6005000;
    public const int LEVEL_UP_SKILL_IDX = 1000;
    public const int STAGE_POTION_SKILL_IDX = 2000;
    public const int GOLD_DUNGEON_TOKEN = 20001;
    public const int HERO_GACHA_BONUS_ITEM_IDX = 2003;

    // Limits and prices.
    public const int MAX_ACTIVE_DECK_SLOT = 12;
    public const int ORB_GRADE_MAX = 10;
    public const int GACHA_PICKUP_LEVEL = 5;
    public const int HERO_GACHA_BONUS_REWARD_COUNT = 200;
    public const int RESET_STAT_GROWTH_PRICE = 1000;
    public const int TIME_LIMIT_COOP = 30;
    public const int WebRequestTimeout = 30;
    public const char CommaSeparator = ',';

    // The last blow in slow motion.
    public const int SLOW_EFFECT_FPS = 10;
    public const float SLOW_EFFECT_SECONDS = 2f;
    public const int SLOW_EFFECT_DURATION_TICK = 20;

    /// <summary>The distance between two places of a formation, in points.</summary>
    public const int OFFSET_DIST = 300;

    /// <summary>Adds up the abilities that are ready and take their chance, for that effect or for all.</summary>
    public static int CalculateAbilityValue(Entity entity, ABILITY_TARGET_TYPE targetType, ABILITY_TYPE type, int effectId) =>
        entity.GetAbility() is { } abilities
            ? SumActive(abilities.FindAbility(targetType, type, effectId)) + SumActive(abilities.FindAbility(targetType, type, 0))
            : 0;

    public static List<PlayerParam>? ParsePlayerParams(string? text) =>
        ParsePlayerParamLists(text)?.ConvertAll(list => list.Params is [var first, var second, ..] ? new PlayerParam(first, second) : default);

    public static long CalculateHpStealValue(long ratio, long damage) => CalculatePotionValue(ratio, damage);

    public static long CalculateReceiveDamage(long ratio, long damage) => CalculatePotionValue(ratio, damage);

    public static long CalculateReflectDamage(long ratio, long damage) => CalculatePotionValue(ratio, damage);

    public static long CalculateMainStatDamage(long damage, long statValue) =>
        (long)(((double)statValue * MainStatDamageRate + 1.0) * damage);

    public static Point ClampStage(Vector2 position) => ClampStage(position.ToInt());

    public static StatComponent? GetMasterStatComponent(uint guid) =>
        GM.FindEntity(guid) is { } entity ? GetMasterStatComponent(entity) : null;

    private static int SumActive(List<Ability>? abilities)
    {
        if (abilities is null)
            return 0;
        var sum = 0;
        foreach (var ability in abilities)
        {
            if (!ability.IsCooldown && IsActiveAbilityRatio(ability.ActiveRatio))
                sum += ability.ParamValue;
        }
        return sum;
    }
}
