using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// The mine below the Old Well. Clients dig alone and only tell how it looks; what the account gets for a treasure is drawn here again.
/// </summary>
internal static class MineRules
{
    /// <summary>Treasures lie closer together, and each is told at once.</summary>
    private const int MostFloorsOfReport = 100;

    public static IEnumerable<(string, PlayerRule)> All() =>
    [
        ("saveMineMinigameData", Save),
        ("receiveMineMinigameReward", Claim),
    ];

    private static NetAnswer Save(ServerPlayer player, JsonObject ask)
    {
        var (ledger, report) = (new Ledger(player), Read(ask));
        if (!TryKeep(player, ledger, report))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var answer = ledger.Answer<NetSaveMineMinigameData>();
        answer.pickaxeDelta = report.PickaxeDelta;
        return answer;
    }

    /// <summary>A treasure counts when it was there before and is gone now, so none is paid twice.</summary>
    private static NetAnswer Claim(ServerPlayer player, JsonObject ask)
    {
        var (ledger, report, before) = (new Ledger(player), Read(ask), MineMinigameData.ReadWords(player.Player));
        var area = MineBoard.GetArea((MINE_ITEM)ask.Int("itemType"), ask.Int("floor"), ask.Int("column")).ToList();
        if (area.Exists(tile => MineBoard.IsInPlace(report.RawData, tile.Floor, tile.Column)) || !TryKeep(player, ledger, report))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var (board, found) = (new MineBoard(player.Player.uid, player.Tables), new List<MineBoard.GameReward>());
        foreach (var (floor, column) in area.Where(tile => MineBoard.IsInPlace(before, tile.Floor, tile.Column)))
            board.GetRewardList(floor, column, found);
        ledger.Add([.. found.Where(static reward => reward.Type == MineBoard.GameReward.Things).Select(static reward => reward.Info)]);
        var answer = ledger.Answer<NetReceiveMineMinigameReward>();
        answer.pickaxeDelta = report.PickaxeDelta;
        return answer;
    }

    /// <summary>Nobody has less than no pickaxes. Every dig changes the words: the same ones again are an echo.</summary>
    private static bool TryKeep(ServerPlayer player, Ledger ledger, MineMinigameData report)
    {
        if (report.IsKeptIn(player.Player))
            return true;
        if (!IsPossible(player, report))
            return false;
        report.KeepIn(player.Player);
        player.Change(nameof(player));
        var owned = player.FindBag(BAG_TYPE.TOKEN, GameUtil.RELIC_TOKEN)?.amount ?? 0;
        ledger.Add([new Reward(REWARD_TYPE.TOKEN, GameUtil.RELIC_TOKEN, report.PickaxeDelta)]);
        if (Math.Min(owned, -report.PickaxeDelta) is > 0 and var used)
            ledger.TryPay(new Cost(REWARD_TYPE.TOKEN, used, GameUtil.RELIC_TOKEN));
        return true;
    }

    /// <summary>Nobody climbs up again, or finds more pickaxes, drills and bombs than lay in the ground.</summary>
    private static bool IsPossible(ServerPlayer player, MineMinigameData report)
    {
        var (before, after) = (MineMinigameData.ReadWords(player.Player), report.RawData);
        if (after[2] < before[2] || after[2] - before[2] > MostFloorsOfReport)
            return false;
        var (board, found) = (new MineBoard(player.Player.uid, player.Tables), new List<MineBoard.GameReward>());
        foreach (var floor in Enumerable.Range(before[2] - MineBoard.FloorsAbove, after[2] - before[2] + MineBoard.FloorsAbove + 1))
        {
            foreach (var column in Enumerable.Range(0, MineBoard.Columns))
            {
                if (MineBoard.IsInPlace(before, floor, column) && !MineBoard.IsInPlace(after, floor, column))
                    board.GetRewardList(floor, column, found);
            }
        }
        return report.PickaxeDelta <= Found(MineBoard.GameReward.Pickaxes)
            && after[3] - before[3] <= Found(MineBoard.GameReward.Drills)
            && after[4] - before[4] <= Found(MineBoard.GameReward.Bombs);

        int Found(int type) => found.Where(reward => reward.Type == type).Sum(static reward => reward.Amount);
    }

    private static MineMinigameData Read(JsonObject ask) => new([.. Enumerable.Range(0, 5).Select(word => ask.Int($"data{word}"))], ask.Int("pickaxeDelta"));
}
