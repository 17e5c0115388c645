namespace Quellmoor.Game;

/// <summary>What a price or a gain is made of.</summary>
public enum REWARD_TYPE
{
    NONE, GOLD, DIAMOND, DIAMOND_PAID, ITEM, STAT_POINT, EQUIPMENT, EXP, BENEFIT, TOKEN, STAMINA, TIME_STAMP, STAGE_GOLD, STAGE_EXP,
    SILVER_KEY, GOLDEN_KEY, HEART_COIN, HERO, RELIC, TRAINING_POINT, EQUIPMENT_POINT, HERO_EXP, PET, FEED, ORB_POINT, ORB_EXP,
    ORB_TICKET, ACHIEVEMENT, PORTRAIT, BORDER, PET_EXP, MONSTER_CARD, ORDER_BASE_EXP, COSTUME, COSMETIC, MAX,
}

/// <summary>Whether a reward is counted or rated.</summary>
public enum REWARD_COUNT_TYPE
{
    NONE, COUNT, RATE, MAX,
}

/// <summary>A flag in a table; it counts as set only when it is exactly <see cref="YES"/>.</summary>
public enum YES_NO_TYPE
{
    NO, YES, MAX,
}
