namespace Quellmoor.Game;

/// <summary>Prices that no table holds, for windows and server alike.</summary>
public static class Prices
{
    public const int RenameDiamonds = 250;

    /// <summary>Another name for the player, after the first change.</summary>
    public static readonly Cost Rename = new(REWARD_TYPE.DIAMOND, 0, amount: RenameDiamonds);

    /// <summary>Taking all growth stones back.</summary>
    public static readonly Cost GrowthReset = new(REWARD_TYPE.DIAMOND, 0, amount: 1000);

    /// <summary>Taking a hero's levels back.</summary>
    public static readonly Cost HeroReset = new(REWARD_TYPE.TOKEN, TableUtil.RESET_STONE_TOKEN_ID, amount: 1);
}
