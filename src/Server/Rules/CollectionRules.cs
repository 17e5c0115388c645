/*
 * Raises collections and monster cards and pays the rewards tied to them. Cards are paid for with
 * copies of themselves, whereas collections and card groups only have to reach a threshold,
 * measured by CollectionProgress, and use nothing up. Each request checks the tables and the
 * player's state first, then records growth, payment and rewards in one Ledger, whose answer goes
 * back to the client.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>What is collected makes everybody stronger: cards of Strays grow by copies, collections by all that belongs to them.</summary>
internal static class CollectionRules
{
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("enhanceCollectionLevel", EnhanceCollection),
        ("monsterCardEnhanceLevel", EnhanceCard),
        ("monsterCardEnhanceLevelAllByGroup", EnhanceGroup),
        ("monsterCardReceiveGroupReward", ReceiveGroupReward),
        ("monsterCardSell", SellCard),
    ];

    /// <summary>Raises a collection by one level, which brings its reward.</summary>
    private static NetAnswer EnhanceCollection(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("collectionIdx");
        var target = ask.Int("targetLevel");
        // Levels go one at a time: at level 3 only target 4 passes. Sending the same request again
        // therefore fails instead of paying twice.
        if (target != player.GetMastery(MASTERY_TYPE.COLLECTION, idx) + 1 || player.Tables.CollectionLevelTableData.FindData(idx, target) is not { } level)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (CollectionProgress.Of(player, idx) < level.target_value)
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        var ledger = new Ledger(player);
        ledger.SetMastery(MASTERY_TYPE.COLLECTION, idx, target);
        ledger.Add(level.reward_list);
        return ledger.Answer<NetEnhanceCollectionLevel>();
    }

    private static NetAnswer EnhanceCard(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("monsterCardIdx");
        var target = ask.Int("targetLevel");
        // Unlike collections, a card may jump several levels at once, but never stay, sink or pass
        // its maximum.
        if (player.Tables.MonsterCardTableData.FindData(idx) is not { } card || player.FindBag(BAG_TYPE.MONSTER_CARD, idx) is not { } owned
            || target <= owned.level || target > card.max_level)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        // Adds up the cost of each level reached: from 2 to 5 the range is 3, 4, 5, so the present
        // level is not paid again.
        var copies = Enumerable.Range(owned.level + 1, target - owned.level).Sum(level => CopiesFor(player, level));
        // One payment covers the whole jump, so too few copies raise nothing at all, not even part
        // of the way.
        if (!ledger.TryPay(new Cost(REWARD_TYPE.MONSTER_CARD, idx, amount: copies)))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        ledger.SetGrowth(BAG_TYPE.MONSTER_CARD, owned, target, owned.rank);
        return ledger.Answer<NetMonsterCardEnhanceLevel>();
    }

    private static NetAnswer EnhanceGroup(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        var isRaised = false;
        // An unknown group counts as empty and ends in the refusal below.
        foreach (var card in player.Tables.MonsterCardTableData.FindGroupData(ask.Int("monsterCardGroupIdx")) ?? [])
        {
            // Each card rises level by level as far as its own copies go, then the next has its
            // turn. The payment must stay the last condition, since it takes the copies: before
            // the level check it would charge a card that is already at its maximum.
            while (player.FindBag(BAG_TYPE.MONSTER_CARD, card.idx) is { } owned && owned.level < card.max_level
                && ledger.TryPay(new Cost(REWARD_TYPE.MONSTER_CARD, card.idx, amount: CopiesFor(player, owned.level + 1))))
            {
                ledger.SetGrowth(BAG_TYPE.MONSTER_CARD, owned, owned.level + 1, owned.rank);
                isRaised = true;
            }
        }
        return isRaised ? ledger.Answer<NetMonsterCardEnhanceLevelAllByGroup>() : Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
    }

    private static NetAnswer ReceiveGroupReward(ServerPlayer player, JsonObject ask)
    {
        var group = ask.Int("monsterCardGroupIdx");
        var step = ask.Int("rewardStep");
        if (player.Tables.MonsterCardGroupRewardTableData.FindData(group, step) is not { } row)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        // Steps are claimed in order and once each. Without a record the last step counts as 0, so
        // the first claim must be for step 1; after step 2 only 3 passes.
        if (step != (player.FindProgress(PROGRESSIVE_REWARD_TYPE.MONSTER_CARD_GROUP, group)?.reward_step ?? 0) + 1)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        if (CollectionProgress.OfCards(player, group) < row.require_level)
            return Refusal.Because(RESULT_CODE.ERR_NOT_ENOUGH);
        var ledger = new Ledger(player);
        // Recording the step is what makes a second claim fail the check above.
        ledger.OpenProgress(PROGRESSIVE_REWARD_TYPE.MONSTER_CARD_GROUP, group).reward_step = step;
        ledger.Add(row.reward_list);
        return ledger.Answer<NetMonsterCardReceiveGroupReward>();
    }

    /// <summary>Sells all that are left of a card that is as good as it gets.</summary>
    private static NetAnswer SellCard(ServerPlayer player, JsonObject ask)
    {
        var idx = ask.Int("monsterCardIdx");
        // Only a card at its maximum level can be sold, so copies still needed for growth are not
        // lost.
        if (player.Tables.MonsterCardTableData.FindData(idx) is not { } card
            || player.FindBag(BAG_TYPE.MONSTER_CARD, idx) is not { amount: > 0 } owned || owned.level < card.max_level)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        // Read before the payment, so that the number sold does not depend on what paying does to
        // the bag entry.
        var copies = owned.amount;
        ledger.TryPay(new Cost(REWARD_TYPE.MONSTER_CARD, idx, amount: copies));
        ledger.Add([card.sell_reward], copies);
        return ledger.Answer<NetMonsterCardSell>();
    }

    /// <summary>
    /// The level is the one to be reached, not the one the card has. A level without a row in the
    /// table costs one copy.
    /// </summary>
    private static int CopiesFor(ServerPlayer player, int level) => player.Tables.MonsterCardLevelCostTableData.FindData(level)?.cost_amount ?? 1;
}
