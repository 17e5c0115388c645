using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The figures on which a battle and its screen agree. What it can work out stands in the files beside this one.</summary>
public static partial class GameUtil
{
    public const float PixelToUnit = 0.01f;
    public const float UnitToPixel = 100f;

    /// <summary>The battle is seen at a slant: what is high looks half as high.</summary>
    public const float IsomatricAngle = 0.5f;

    public const float IsomatricScale = 2f;

    /// <summary>The number of no entity.</summary>
    public const uint EmptyGuid = uint.MaxValue;

    // Ratios are whole ten-thousandths.
    public const int Ratio = 10000;
    public const float RatioToValue = 0.0001f;
    public const float RatioToPercent = 0.01f;
    public const int MaxAccuracy = 10000;
    public const int MaxCritical = 10000;
    public const int DefaultDamageRatio = 10000;

    public const int FIRST_STAGE_IDX = 10001;
    public const int TOWN_STAGE_IDX = 5001;
    public const int GUILD_BOSS_CALCULATE_MINUTES = 30;

    public const int MAX_DECK_SLOT = 12;

    /// <summary>The hero that stands for the player's own character.</summary>
    public const int MAIN_HERO_IDX = 10000;

    public const int RESURRECTION_SKILL_IDX = 1001;
    public const int CONTACT_SKILL_IDX = 100;

    public const int TIME_LIMIT_ARENA = 40;
    public const int ARENA_HP_MULTIPLIER = 500;
    public const int ARENA_KNOCKBACK_RATIO = 5000;
    public const int RELIC_TOKEN = (int)TOKEN_ID.TOKEN_PICKAXE;

    // Up to the first count everything is shown, up to the second every other one.
    public const int VISUAL_EFFECT_FULL_MAX = 50;
    public const int VISUAL_EFFECT_HALF_MAX = 70;
    public const int AREA_EFFECT_FULL_MAX = 20;
    public const int AREA_EFFECT_HALF_MAX = 30;
    public const int PROJECTILE_FULL_MAX = 90;
    public const int PROJECTILE_HALF_MAX = 100;

    public const int ORB_POINT_PER_TICKET = 1000;
    public const int ORB_WEAPON_CHANGE_VISUAL_EFFECT_IDX = 30000;
    public const int DEFAULT_PORTRAIT_IDX = 1;
    public const int DEFAULT_BORDER_IDX = 1;
    public const int DEFAULT_TITLE_IDX = 100001;
    public const int PURCHASE_DAILY_GIFT_IDX = 2000;
    public const int PURCHASE_WEEKLY_GIFT_IDX = 2100;
    public const int EVENT_DUNGEON_BUFF_VISUAL_EFFECT_IDX = 30001;
    public const int POTION_MEDIUM_UNLOCK_LEVEL = 90;

    /// <summary>The token that a fight against the guild's boss costs.</summary>
    public const int GuildBossTicket = 20007;

    /// <summary>Some limited summons open to those only who have summoned so often.</summary>
    public const int LimitedSummonLevel = 5;

    /// <summary>Missions are numbered in steps of so many.</summary>
    public const int NumbersOfMission = 10;

    public const int RanksOfTrainingTier = 10;

    /// <summary>Scene objects are taken out far above the field, until they are placed.</summary>
    public static readonly Vector3 DefaultSpawnPosition = new(0, 1000, 0);

    /// <summary>When something ends that has no end.</summary>
    public static readonly DateTime Never = new(2100, 12, 31, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>The place that stands for none.</summary>
    public static readonly Point INVALID_POSITION = new(100_000_000, 100_000_000);

    /// <summary>The places of a deck around its leader, in arena and cooperative battles.</summary>
    public static readonly Point[] HeroPositionOffset =
    [
        new(0, 300), new(0, 0), new(0, -300), new(-300, 300), new(-300, 0), new(-300, -300),
        new(-600, 300), new(-600, 0), new(-600, -300), new(-900, 300), new(-900, 0), new(-900, -300),
    ];
}
