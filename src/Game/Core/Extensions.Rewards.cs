namespace Quellmoor.Game;

public static partial class Extensions
{
    /// <summary>Amounts of these kinds outgrow 64 bits and travel as decimal text.</summary>
    public static bool IsBigAmount(this REWARD_TYPE rewardType) => rewardType is REWARD_TYPE.GOLD or REWARD_TYPE.EXP;

    /// <summary>Rewards of these kinds name a row of a table.</summary>
    public static bool IsIndexType(this REWARD_TYPE rewardType) => rewardType is
        REWARD_TYPE.ITEM or REWARD_TYPE.EQUIPMENT or REWARD_TYPE.BENEFIT or REWARD_TYPE.TOKEN or REWARD_TYPE.HERO or
        REWARD_TYPE.RELIC or REWARD_TYPE.PET or REWARD_TYPE.MONSTER_CARD or REWARD_TYPE.COSTUME;
}
