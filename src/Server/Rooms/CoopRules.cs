using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Dungeons whose boss many fight at once: who comes along, and what all battles of a player dealt together.</summary>
internal sealed partial class CoopRules(GameServer server, FriendRules friends)
{
    private const int Ghosts = 5;

    /// <summary>Notes in which dungeon a player is. The battle goes on and counts although the connection is lost, or the server ended.</summary>
    private const string InsideNote = "coop_inside";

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
        if (!new Ledger(player).CanPay(dungeon.enter_cost))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        server.Store.WriteNote<int?>(InsideNote, player.Pid, dungeonIdx);
        return new NetEnterCoopDungeon { resultCode = (int)RESULT_CODE.OK, gamePlayerInfoList = [.. FindCompany(player, dungeonIdx).Take(Ghosts)] };
    }

    /// <summary>Friends and members of the own guild who play now, then real players who are inside, or were this week, then made-up ones.</summary>
    private IEnumerable<NetGamePlayerInfo> FindCompany(ServerPlayer player, int dungeonIdx)
    {
        var like = Guest.Describe(player, DECK_TYPE.COOP);
        var first = Random.Shared.Next(Companions.Count);
        return friends.FriendsOf(player.Pid).Concat(server.Store.GuildMembersOf(player.Player.guild_id).Select(static member => member.Pid))
            .Where(pid => server.FindSession(pid) is not null)
            .Union(server.PlayersHere.Where(pid => IsInside(pid, dungeonIdx)))
            .Union(server.Store.BestScores(BoardOf(dungeonIdx, player.Now), 0, int.MaxValue).Select(static standing => standing.Pid))
            .Where(pid => pid != player.Pid && Companions.NumberOf(pid) is null)
            .Select(server.FindPlayer).OfType<ServerPlayer>().Select(static other => Guest.Describe(other, DECK_TYPE.COOP))
            .Concat(Enumerable.Range(first, Ghosts).Select(number => Guest.Companion(number % Companions.Count, like, server).Info));
    }

    /// <summary>Takes in a battle. Each counts once, and only one that came to its end costs something.</summary>
    private NetAnswer ClearCoopDungeon(ServerPlayer player, JsonObject ask)
    {
        var dungeonIdx = ask.Int("coopDungeonIdx");
        if (!IsInside(player.Pid, dungeonIdx) || server.Tables.CoopDungeonTableData.FindData(dungeonIdx) is not { } dungeon)
            return Refusal.Because(RESULT_CODE.ERR_NO_PERMISSION);
        if (ask.Big("score") is not { } dealt || !FairPlay.CanDeal(player, dealt, dungeon.limit_time_sec))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        server.Store.WriteNote<int?>(InsideNote, player.Pid, null);
        var ledger = new Ledger(player);
        if (!ledger.TryPay(dungeon.enter_cost))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        var board = OpenBoard(dungeonIdx, player.Now);
        var total = (server.Store.FindScore(board, player.Pid) ?? 0) + dealt;
        server.Store.SetScore(board, player.Pid, total);
        // The others measure themselves by the real ones at once.
        hours.Remove(board);
        OpenBoard(dungeonIdx, player.Now);
        var answer = ledger.Answer<NetClearCoopDungeon>();
        answer.updatedRank = server.Store.FindRank(board, player.Pid);
        answer.updatedScore = total.ToDigits();
        return answer;
    }

    private bool IsInside(long pid, int dungeonIdx) => server.Store.ReadNote<int?>(InsideNote, pid) == dungeonIdx;
}
