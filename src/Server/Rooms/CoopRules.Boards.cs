using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Who has dealt most in a week, of the players and of the server groups. Made-up players go on fighting all week long.</summary>
internal sealed partial class CoopRules
{
    private const int Groups = 10;
    private const int HoursOfWeek = 7 * 24;

    /// <summary>What one who came far deals in a week while no real player has fought yet.</summary>
    private static readonly BigInteger usual = 1_000_000_000;

    private readonly Dictionary<string, int> hours = [];

    /// <summary>The places of a player and his group in the week of that day; 0 for who did not fight there.</summary>
    internal static (int Rank, int GroupRank) FindRanks(GameServer server, long pid, int dungeonIdx, DateTime day)
    {
        var board = BoardOf(dungeonIdx, day);
        var rank = server.Store.FindRank(board, pid);
        return (rank, rank == 0 ? 0 : 1 + Array.FindIndex(GroupsOf(server, board), static group => group.IsOwn));
    }

    /// <summary>The name of a week's board.</summary>
    internal static string BoardOf(int dungeonIdx, DateTime day) => string.Create(CultureInfo.InvariantCulture, $"coop_{dungeonIdx}_{DateUtil.GetWeeks(day)}");

    /// <summary>Made-up players stand there with what they have dealt until this hour: a share of what real players bring.</summary>
    private string OpenBoard(int dungeonIdx, DateTime now)
    {
        var board = BoardOf(dungeonIdx, now);
        var hour = (int)(now - DateTime.UnixEpoch).TotalHours;
        // Nobody stands on the board of a dungeon that does not exist.
        if (hours.GetValueOrDefault(board) == hour || server.Tables.CoopDungeonTableData.FindData(dungeonIdx) is null)
            return board;
        hours[board] = hour;
        var most = BigInteger.Max(server.Store.FindMiddleRealScore(board), usual);
        var passed = hour % HoursOfWeek + 1;
        server.Store.SetMadeUpScores(board, number =>
            most * Companions.StrengthOf(number) / 100 * (int)(100 * Companions.PlaceOf(number) + 5) / 100 * passed / HoursOfWeek);
        return board;
    }

    /// <summary>The player's own group holds what all on the board have dealt; the others are about as strong.</summary>
    private static (int Group, BigInteger Score, bool IsOwn)[] GroupsOf(GameServer server, string board)
    {
        var own = server.Store.BestScores(board, 0, int.MaxValue).Aggregate(BigInteger.Zero, static (sum, standing) => sum + standing.Score);
        return [.. Enumerable.Range(0, Groups)
            .Select(group => (group, group == 0 ? own : own * new Dice(group * 31 + board[^1]).Next(50, 140) / 100, group == 0))
            .OrderByDescending(static group => group.Item2)];
    }

    private NetAnswer GetMyCoopRank(ServerPlayer player, JsonObject ask)
    {
        var board = OpenBoard(ask.Int("coopIdx"), player.Now);
        return new NetGetMyCoopRank
        {
            resultCode = (int)RESULT_CODE.OK,
            rankInfo = Place(player, player.Pid, server.Store.FindRank(board, player.Pid), server.Store.FindScore(board, player.Pid) ?? 0),
            rankDetailInfo = RankRules.Describe(server, player.Pid, player).Detail,
        };
    }

    private NetAnswer GetMyCoopServerRank(ServerPlayer player, JsonObject ask)
    {
        var groups = GroupsOf(server, OpenBoard(ask.Int("coopIdx"), player.Now));
        var own = Array.FindIndex(groups, static group => group.IsOwn);
        return new NetGetMyCoopServerRank { resultCode = (int)RESULT_CODE.OK, serverRankInfo = Place(player, groups[own].Group, own + 1, groups[own].Score) };
    }

    private NetAnswer GetCoopRankList(ServerPlayer player, JsonObject ask)
    {
        var (page, count) = ask.Page();
        var board = OpenBoard(ask.Int("coopIdx"), player.Now);
        var place = (page - 1) * count;
        var answer = new NetGetCoopRankList { resultCode = (int)RESULT_CODE.OK, page = page, maxPage = (server.Store.CountScores(board) + count - 1) / count };
        foreach (var (pid, score) in server.Store.BestScores(board, place, count))
        {
            var (overview, detail) = RankRules.Describe(server, pid, player);
            answer.rankList.Add(Place(player, pid, ++place, score));
            answer.playerOverviewList.Add(overview);
            answer.rankDetailList.Add(detail);
        }
        return answer;
    }

    private NetAnswer GetCoopServerRankList(ServerPlayer player, JsonObject ask)
    {
        var (page, count) = ask.Page();
        var groups = GroupsOf(server, OpenBoard(ask.Int("coopIdx"), player.Now));
        var place = (page - 1) * count;
        return new NetGetCoopServerRankList
        {
            resultCode = (int)RESULT_CODE.OK,
            serverRankList = [.. groups.Skip(place).Take(count).Select(group => Place(player, group.Group, ++place, group.Score))],
            page = page,
            maxPage = (groups.Length + count - 1) / count,
        };
    }

    private static NetCoopRankInfo Place(ServerPlayer asker, long pid, int rank, BigInteger score) =>
        new() { pid = pid, rank = rank, rank_score = score.ToDigits(), group_idx = asker.Player.group_idx };

    /// <summary>Groups are numbered from the player's own on.</summary>
    private static NetCoopServerRankInfo Place(ServerPlayer asker, int group, int rank, BigInteger score) =>
        new() { group_idx = asker.Player.group_idx + group, rank = rank, rank_score = score.ToDigits() };
}
