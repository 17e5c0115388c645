using System.Globalization;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Dungeons whose boss many fight at once: who comes along, and what all battles of a player dealt together.</summary>
internal sealed partial class CoopRules(GameServer server)
{
    private const int Ghosts = 5;

    /// <summary>Who is inside, and where.</summary>
    private readonly Dictionary<long, int> inside = [];

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("enterCoopDungeon", EnterCoopDungeon),
        ("clearCoopDungeon", ClearCoopDungeon),
        ("getMyCoopRank", GetMyCoopRank),
        ("getMyCoopServerRank", GetMyCoopServerRank),
        ("getCoopRankList", GetCoopRankList),
        ("getCoopServerRankList", GetCoopServerRankList),
    ];

    private NetAnswer EnterCoopDungeon(ServerPlayer player, JsonObject ask)
    {
        var dungeonIdx = ask.Int("coopDungeonIdx");
        if (server.Tables.CoopDungeonTableData.FindData(dungeonIdx) is not { } dungeon)
            return Refusal.Because(RESULT_CODE.ERR_NOT_EXIST);
        // It runs beside its player: both have the same hours.
        if (!DateUtil.IsCoopTime(server.LocalNow))
            return Refusal.Because(RESULT_CODE.ERR_NOT_ON_SCHEDULE);
        if (!new Ledger(player).CanPay(dungeon.enter_cost))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        inside[player.Pid] = dungeonIdx;
        var like = new NetGamePlayerInfo { level = player.Player.level };
        PlayerBuilds.Describe(player.Data, DECK_TYPE.COOP, like);
        var first = Random.Shared.Next(Companions.Count);
        return new NetEnterCoopDungeon
        {
            resultCode = (int)RESULT_CODE.OK,
            gamePlayerInfoList = [.. Enumerable.Range(first, Ghosts).Select(number => Guest.Companion(number % Companions.Count, like, server.Tables).Info)],
        };
    }

    /// <summary>Each battle counts once, and only one that came to its end costs something.</summary>
    private NetAnswer ClearCoopDungeon(ServerPlayer player, JsonObject ask)
    {
        var dungeonIdx = ask.Int("coopDungeonIdx");
        if (!inside.TryGetValue(player.Pid, out var entered) || entered != dungeonIdx)
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        if (ask.Big("score") is not { } dealt || !FairPlay.CanDeal(player, dealt))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        inside.Remove(player.Pid);
        var ledger = new Ledger(player);
        if (!ledger.TryPay(server.Tables.CoopDungeonTableData.FindData(dungeonIdx)!.enter_cost))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        var board = OpenBoard(dungeonIdx, player.Now);
        var total = (server.Store.FindScore(board, player.Pid) ?? 0) + dealt;
        server.Store.SetScore(board, player.Pid, total);
        // The others measure themselves by the real ones at once.
        hours.Remove(board);
        OpenBoard(dungeonIdx, player.Now);
        var answer = ledger.Answer<NetClearCoopDungeon>();
        answer.updatedRank = server.Store.FindRank(board, player.Pid);
        answer.updatedScore = total.ToString(CultureInfo.InvariantCulture);
        return answer;
    }
}
