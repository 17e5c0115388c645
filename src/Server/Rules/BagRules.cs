/*
 * Opens the three kinds of boxes in the bag. Each request checks the box and its table row, works
 * out the rewards and hands them to Open, which takes the boxes as payment and only then adds the
 * rewards, all in one Ledger. Random boxes can be opened many at a time, the other two one by one.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Boxes are opened here, so that nobody can choose what is drawn.</summary>
internal static class BagRules
{
    /// <summary>
    /// Bounds the draws and rewards that a single request can cause.
    /// </summary>
    private const int MostAtOnce = 1000;

    public static IEnumerable<(string, PlayerRule)> All() =>
        [("openRandomBox", OpenRandom), ("openSelectiveBox", OpenSelective), ("openBundleBox", OpenBundle)];

    private static NetAnswer OpenRandom(ServerPlayer player, JsonObject ask)
    {
        var box = ask.Int("itemIdx");
        var count = ask.Int("useAmount");
        // The weights must add up to more than 0, since their sum is the range of the dice below.
        if (!IsBox(player, box, ITEM_TYPE.RANDOM_BOX) || count is < 1 or > MostAtOnce
            || player.Tables.RandomBoxTableData.FindGroupData(box) is not { } rows || rows.Sum(static row => row.ratio) is not (> 0 and var whole))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        // The sequence is lazy: nothing is drawn until Open spreads it, after the payment. Each
        // box draws from all rows again, so a reward can come repeatedly.
        return Open<NetOpenRandomBox>(player, box, count, Enumerable.Range(0, count).Select(_ => Draw(rows, Random.Shared.Next(whole))));
    }

    private static NetAnswer OpenSelective(ServerPlayer player, JsonObject ask)
    {
        var box = ask.Int("itemIdx");
        var choice = ask.Int("selectedIndex");
        // The choice counts from 0, so with three rewards 0 to 2 are valid.
        if (!IsBox(player, box, ITEM_TYPE.SELECTIVE_BOX) || player.Tables.SelectiveBoxTableData.FindData(box)?.reward_list is not { } rewards
            || choice < 0 || choice >= rewards.Count)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        return Open<NetOpenSelectiveBox>(player, box, 1, [rewards[choice]]);
    }

    private static NetAnswer OpenBundle(ServerPlayer player, JsonObject ask)
    {
        var box = ask.Int("itemIdx");
        if (!IsBox(player, box, ITEM_TYPE.BUNDLE_BOX) || player.Tables.BundleBoxTableData.FindData(box) is not { } row)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        return Open<NetOpenBundleBox>(player, box, 1, row.reward_list);
    }

    /// <summary>
    /// An unknown item yields null, which equals no type, and so is refused. Checking the type
    /// keeps a box from being opened by the request for another kind.
    /// </summary>
    private static bool IsBox(ServerPlayer player, int idx, ITEM_TYPE type) => player.Tables.ItemTableData.FindData(idx)?.item_type == type;

    /// <summary>
    /// Takes each weight off the number until it falls below 0. With weights 20, 30 and 50, number
    /// 19 gives the first row, 20 the second and 50 the third. The number must be below the sum of
    /// the weights, or First throws.
    /// </summary>
    private static Reward Draw(List<RandomBoxTable.RandomBoxData> rows, int number) => rows.First(row => (number -= row.ratio) < 0).reward;

    private static NetAnswer Open<T>(ServerPlayer player, int box, int count, IEnumerable<Reward> rewards) where T : NetAnswer, new()
    {
        var ledger = new Ledger(player);
        if (!ledger.TryPay(new Cost(REWARD_TYPE.ITEM, box, amount: count)))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        ledger.Add([.. rewards]);
        return ledger.Answer<T>();
    }
}
