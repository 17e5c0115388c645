using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// The mine below the Old Well. Clients dig alone and tell how it looks then; what that costs and what the account gets for it is counted
/// here again.
/// </summary>
internal static class MineRules
{
    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("saveMineMinigameData", Save),
        ("receiveMineMinigameReward", Claim),
    ];

    private static NetAnswer Save(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        var report = Read(ask);
        if (!TryKeep(player, ledger, report))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var answer = ledger.Answer<NetSaveMineMinigameData>();
        answer.pickaxeDelta = report.PickaxeDelta;
        return answer;
    }

    private static NetAnswer Claim(ServerPlayer player, JsonObject ask)
    {
        var ledger = new Ledger(player);
        var report = Read(ask) with { Item = (MINE_ITEM)ask.Int("itemType"), Floor = ask.Int("floor"), Column = ask.Int("column") };
        if (!TryKeep(player, ledger, report))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var answer = ledger.Answer<NetReceiveMineMinigameReward>();
        answer.pickaxeDelta = report.PickaxeDelta;
        return answer;
    }

    /// <summary>
    /// Keeps how the mine looks, if that can be. Nobody digs with pickaxes that he has not; the same words again are an echo, and pay nothing.
    /// </summary>
    private static bool TryKeep(ServerPlayer player, Ledger ledger, MineMinigameData report)
    {
        if (report.IsKeptIn(player.Player))
            return true;
        if (new MineSurvey(new MineBoard(player.Player.uid, player.Tables), MineMinigameData.ReadWords(player.Player), report).Check() is not { } found
            || report.PickaxeDelta < 0 && !ledger.TryPay(new Cost(REWARD_TYPE.TOKEN, GameUtil.RELIC_TOKEN, -(long)report.PickaxeDelta)))
            return false;
        ledger.Add([new Reward(REWARD_TYPE.TOKEN, GameUtil.RELIC_TOKEN, report.PickaxeDelta), .. found]);
        report.KeepIn(player.Player);
        player.Change(nameof(player));
        return true;
    }

    private static MineMinigameData Read(JsonObject ask) => new([.. Enumerable.Range(0, 5).Select(word => ask.Int($"data{word}"))], ask.Int("pickaxeDelta"));
}
