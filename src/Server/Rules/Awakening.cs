using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Heroes and pets awaken by pieces of themselves, rank by rank.</summary>
/// <param name="idx">What requests call the one that awakens.</param>
/// <param name="costOf">Pieces for the next rank, below 1 when there is none.</param>
/// <param name="nobody">Said when all are asked to awaken and none can.</param>
/// <param name="history">What remembers how often it happened.</param>
internal sealed class Awakening(
    BAG_TYPE bag, REWARD_TYPE pieces, string idx, Func<TableManager, int, int, int> costOf, RESULT_CODE nobody, PLAY_HISTORY_TYPE? history = null)
{
    public NetAnswer One<T>(ServerPlayer player, JsonObject ask) where T : NetAnswer, new()
    {
        if (player.FindBag(bag, ask.Int(idx)) is not { } one || ask.Int("targetRank") != one.rank + 1)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        return TryAwaken(player, ledger, one) ? ledger.Answer<T>() : Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
    }

    /// <summary>Awakens each of them as far as the pieces go.</summary>
    public NetAnswer All<T>(ServerPlayer player, IEnumerable<NetBagData> all) where T : NetAnswer, new()
    {
        var ledger = new Ledger(player);
        var isAwakened = false;
        foreach (var one in all)
        {
            while (TryAwaken(player, ledger, one))
                isAwakened = true;
        }
        return isAwakened ? ledger.Answer<T>() : Refusal.Because(nobody);
    }

    private bool TryAwaken(ServerPlayer player, Ledger ledger, NetBagData one)
    {
        var cost = costOf(player.Tables, one.attr_idx, one.rank);
        if (cost < 1 || !ledger.TryPay(new Cost(pieces, one.attr_idx, amount: cost)))
            return false;
        ledger.SetGrowth(bag, one, one.level, one.rank + 1);
        if (history is { } counted)
            ledger.Count(counted);
        return true;
    }
}
