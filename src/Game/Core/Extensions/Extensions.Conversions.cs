namespace Quellmoor.Game;

public static partial class Extensions
{
    /// <summary>Finds the kind of reward that such a thing would be.</summary>
    public static REWARD_TYPE ToREWARD_TYPE(this BAG_TYPE type) => type switch
    {
        BAG_TYPE.ITEM => REWARD_TYPE.ITEM,
        BAG_TYPE.EQUIPMENT => REWARD_TYPE.EQUIPMENT,
        BAG_TYPE.TOKEN => REWARD_TYPE.TOKEN,
        BAG_TYPE.HERO => REWARD_TYPE.HERO,
        BAG_TYPE.RELIC => REWARD_TYPE.RELIC,
        BAG_TYPE.PET => REWARD_TYPE.PET,
        BAG_TYPE.MONSTER_CARD => REWARD_TYPE.MONSTER_CARD,
        _ => REWARD_TYPE.NONE,
    };
}
