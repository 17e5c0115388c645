namespace Quellmoor.Game;

/// <summary>How the player proves who it is.</summary>
public enum LOGIN_PLATFORM_TYPE
{
    NONE, KAKAO, LINE, BAND, FACEBOOK, GUEST, APPLE, GOOGLEPLAY, STEAM, OWN, UNKNOWN = 99,
}

/// <summary>Rewards that are taken step by step.</summary>
public enum PROGRESSIVE_REWARD_TYPE
{
    MONSTER_CARD_GROUP, TUTORIAL_COUNT, COSTUME_GACHA, COSMETIC_GACHA,
}

/// <summary>The tabs of the equipment.</summary>
public enum EQUIP_CATEGORY_TYPE
{
    NONE, WEAPON, ARMOR, ACCESSORY, MAX,
}
