/*
 * Answers the requests to level, reset, awaken and sell heroes. All() ties each request name to
 * its handler; both awakening requests go through one shared Awakening object, the rest is handled
 * here. Each handler here checks the ask against the player's bag and the tables, takes the price
 * through a Ledger of its own before it books rewards or growth, and lets that ledger write the
 * answer.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Heroes grow by lore and awaken by pieces of themselves; what they no longer need is bought back.</summary>
internal static class HeroRules
{
    /// <summary>
    /// Sell asks the same cost function, so both agree on when a hero can awaken no further.
    /// </summary>
    private static readonly Awakening awakening = new(
        BAG_TYPE.HERO, REWARD_TYPE.HERO, "heroIdx", UserManager.GetHeroAwakeningCost, RESULT_CODE.ERR_CAN_NOT_PAY_COST, PLAY_HISTORY_TYPE.HERO_RANK);

    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("enhanceHero", EnhanceHero),
        ("resetHeroLevel", ResetHeroLevel),
        ("enhanceHeroRank", awakening.One<NetEnhanceHeroRank>),
        ("enhanceHeroRankAll", static (player, _) => awakening.All<NetEnhanceHeroRankAll>(player, player.Data.heroList)),
        ("sellHero", SellHero),
        ("sellHeroAll", SellHeroAll),
    ];

    private static NetAnswer EnhanceHero(ServerPlayer player, JsonObject ask)
    {
        var target = ask.Int("targetLevel");
        // A rank without a row counts as a cap of 0, so no level above 0 is granted.
        if (player.FindBag(BAG_TYPE.HERO, ask.Int("heroIdx")) is not { } hero || target <= hero.level
            || target > (player.Tables.HeroRankTableData.FindData(hero.rank)?.max_level ?? 0))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        if (!ledger.TryPay(PricesBetween(player, hero.level, target)))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        ledger.Count(PLAY_HISTORY_TYPE.HERO_LEVEL, target - hero.level);
        ledger.SetGrowth(BAG_TYPE.HERO, hero, target, hero.rank);
        return ledger.Answer<NetEnhanceHero>();
    }

    /// <summary>Takes a hero back to his first level, and gives back all that the others have cost.</summary>
    private static NetAnswer ResetHeroLevel(ServerPlayer player, JsonObject ask)
    {
        // Level 1 is refused before the price of the reset is taken, as there is nothing to give
        // back.
        if (player.FindBag(BAG_TYPE.HERO, ask.Int("heroIdx")) is not { level: > 1 } hero)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        if (!ledger.TryPay(Prices.HeroReset))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        ledger.Add([.. PricesBetween(player, 1, hero.level).Select(static cost => new Reward(cost))]);
        ledger.SetGrowth(BAG_TYPE.HERO, hero, 1, hero.rank);
        var answer = ledger.Answer<NetResetHeroLevel>();
        // The hero stands behind the stone that it cost.
        answer.bagList.Reverse(0, 2);
        return answer;
    }

    private static NetAnswer SellHero(ServerPlayer player, JsonObject ask) =>
        Sell<NetSellHero>(player, player.Data.heroList.FindAll(hero => hero.attr_idx == ask.Int("heroIdx")));

    private static NetAnswer SellHeroAll(ServerPlayer player, JsonObject ask) => Sell<NetSellHeroAll>(player, player.Data.heroList);

    /// <summary>
    /// A row holds the price of leaving its level, so the target's own row is left out: from 3 to 6
    /// the rows 3, 4 and 5 count, and a reset from 4 gives back 1, 2 and 3.
    /// </summary>
    private static List<Cost> PricesBetween(ServerPlayer player, int level, int target) =>
        [.. player.Tables.HeroEnhanceCostTableData.Infos.Where(row => row.level >= level && row.level < target).Select(static row => row.cost)];

    /// <summary>Sells pieces of heroes, if they are fully awakened.</summary>
    private static NetAnswer Sell<T>(ServerPlayer player, IEnumerable<NetBagData> heroes) where T : NetAnswer, new()
    {
        var ledger = new Ledger(player);
        foreach (var hero in heroes)
        {
            var pieces = hero.amount;
            // TryPay stands last because it takes the pieces: a hero who can still awaken, or has
            // no row, must lose none.
            if (pieces > 0 && UserManager.GetHeroAwakeningCost(player.Tables, hero.attr_idx, hero.rank) < 1
                && player.Tables.HeroTableData.FindData(hero.attr_idx) is { } row && ledger.TryPay(new Cost(REWARD_TYPE.HERO, hero.attr_idx, amount: pieces)))
                ledger.Add([row.sell_reward], pieces);
        }
        // Heroes that cannot be sold are passed over, so one sale is enough for an answer; an
        // unknown heroIdx yields no hero and ends in the refusal.
        return ledger.Rewards.Count > 0 ? ledger.Answer<T>() : Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
    }
}
