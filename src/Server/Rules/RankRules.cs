/*
 * Keeps the ranking boards and answers requests for them. The constructor puts made-up players on
 * the boards, and Remember writes what real players have reached. The request handlers turn a rank
 * type into a board name with OpenBoard, read the standings from the store and describe the
 * players found there. Scores are stored so that more is better; a race time is therefore turned
 * round when stored and turned back by Text.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// The boards: who came farthest on the road and in the towers, who defends, hits, runs and holds out best, and the best raiders.
/// Made-up players stand on them with what fits their place on the road.
/// </summary>
internal sealed class RankRules
{
    /// <summary>The board of how many stages everybody has behind him.</summary>
    private const string Road = "road";

    private const int PerPage = 20;
    /// <summary>
    /// With 20 entries a page, getRankList reaches down to place 100. GetRankList2 does not use
    /// this limit.
    /// </summary>
    private const int MostPages = 5;
    private const int TopNames = 3;

    /// <summary>Milliseconds. On the board of the race stands how much faster somebody was.</summary>
    public const long SlowestRace = 3_600_000;

    /// <summary>Dungeons whose highest floor counts.</summary>
    private static readonly RANK_TYPE[] floors =
        [RANK_TYPE.DUNGEON_ALL, RANK_TYPE.DUNGEON_DEX, RANK_TYPE.DUNGEON_DEF, RANK_TYPE.EVENT_SU2024, RANK_TYPE.EVENT_CO2024];

    private readonly GameServer server;

    public RankRules(GameServer server)
    {
        // Must come first: SetWalkers and SetLadder below read the field.
        this.server = server;
        // An empty table gives 0 instead of an exception, and the walkers then have nowhere to go.
        var farthest = server.Tables.StageTableData.Infos.Select(ScoreOf).DefaultIfEmpty().Max();
        SetWalkers(Road, farthest, Companions.StagesOf);
        foreach (var type in floors)
        {
            var highest = FloorsOf(server.Tables, type).Count;
            // With 50 floors, a place of 0.5 and a strength of 120, this is 50 * 0.5 * 120 / 200 =
            // 15. The least is 1, but SetWalkers still caps it at the highest floor, so a dungeon
            // without floors gives 0.
            SetWalkers(BoardOf(type), highest, number => Math.Max(1, (int)(highest * Companions.PlaceOf(number) * Companions.StrengthOf(number) / 200)));
        }
        var mostDefended = server.Tables.SpecialDungeonRewardTableData.Infos.Select(static step => step.target_score).DefaultIfEmpty().Max();
        SetWalkers(BoardOf(RANK_TYPE.SP_DEFENCE), mostDefended, static number => 20 + Companions.StagesOf(number));
        SetLadder(DAMAGE_METER_TYPE.SANDBAG, RANK_TYPE.SANDBAG, static value => value);
        SetLadder(DAMAGE_METER_TYPE.SURVIVAL, RANK_TYPE.SURVIVAL, static value => value);
        // A shorter time has to stand higher, so the time is taken from SlowestRace: 600,000 ms is
        // stored as 3,000,000. Text does the reverse, and both must change together.
        SetLadder(DAMAGE_METER_TYPE.RACE, RANK_TYPE.RACE, static value => SlowestRace - value);
    }

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("getAtkRank", GetAtkRank),
        ("getRankList", GetRankList),
        ("getRankList2", GetRankList2),
        ("getTopRankerNameList", GetTopRankerNameList),
    ];

    /// <summary>Stages are cleared in many ways: it is called with every change.</summary>
    public static void Remember(AccountStore store, ServerPlayer player)
    {
        // OfType drops the cleared stages that have no row in the table.
        var stages = player.Data.stageClearList.Select(clear => player.Tables.StageTableData.FindData(clear.stage_idx)).OfType<StageTable.StageData>();
        // A player without a cleared main stage worth anything is not put on the board at all.
        if (stages.Select(ScoreOf).DefaultIfEmpty().Max() is > 0 and var score)
            store.SetScore(Road, player.Pid, score);
        foreach (var clear in player.Data.stageClearList)
        {
            if (player.Tables.DungeonGroupTableData.Infos.Find(dungeon => dungeon.stage_group_idx == clear.stage_group_idx) is not { } dungeon)
                continue;
            // Here the stage_idx of the clear is itself the score; the floors below are scored by
            // the rank_score of their stage.
            if (dungeon.rank_type == RANK_TYPE.SP_DEFENCE)
                store.SetScore(BoardOf(dungeon.rank_type), player.Pid, clear.stage_idx);
            else if (floors.Contains(dungeon.rank_type) && player.Tables.StageTableData.FindData(clear.stage_idx) is { } floor)
                store.SetScore(BoardOf(dungeon.rank_type), player.Pid, floor.rank_score);
        }
    }

    /// <summary>
    /// The name of the enum member is part of the key, as in rank_SANDBAG, so renaming a member
    /// opens a different board. Raids must go through OpenBoard, which picks the board by time.
    /// </summary>
    internal static string BoardOf(RANK_TYPE type) => type == RANK_TYPE.STAGE ? Road : $"rank_{type}";

    internal static (NetPlayerOverviewData Overview, NetRankDetailInfo Detail) Describe(GameServer server, long pid, ServerPlayer asker)
    {
        var detail = new NetRankDetailInfo();
        if (Companions.NumberOf(pid) is { } number)
        {
            // Only a measure to build from: the made-up player's detail is made after it, scaled
            // by strength, and this object is not returned.
            var like = new NetRankDetailInfo();
            PlayerBuilds.Describe(server.Guilds.FindMeasure(pid, asker).Data, DECK_TYPE.IDLE, like);
            ArenaOpponents.Describe(number, like, server.Tables, detail, Companions.StrengthOf(number));   // with as many heroes
        }
        else
        {
            // Whoever is not made up must be known to the server, so a board may hold no other
            // pids.
            PlayerBuilds.Describe(server.FindPlayer(pid)!.Data, DECK_TYPE.IDLE, detail);
        }
        return (server.Guilds.DescribePlayer(pid, asker), detail);
    }

    /// <summary>What everybody may know of a player.</summary>
    internal static NetPlayerOverviewData Introduce(NetPlayerData player) => new()
    {
        pid = player.pid,
        uid = player.uid,
        name = player.name,
        guild_name = player.guild_name,
        guild_id = player.guild_id,
        guild_mark = player.guild_mark,
        level = player.level,
        job = player.job,
        group_idx = player.group_idx,
        last_login_date = player.last_login_date,
        last_logout_date = player.last_logout_date,
        portrait_idx = player.portrait_idx,
        border_idx = player.border_idx,
        title_idx = player.title_idx,
    };

    /// <summary>Places made-up players who go on whenever the server starts, as far as there is a way.</summary>
    private void SetWalkers(string board, int end, Func<int, int> beginOf)
    {
        var leader = server.Store.FindRealLeader(board)?.Score ?? 0;
        // The starting score is the least and the end of the way the most. With an end of 400 and
        // a start of 120, a Follow of 150 gives 150, one of 90 gives 120 and one of 500 gives 400.
        server.Store.SetMadeUpScores(board, number => BigInteger.Min(end, BigInteger.Max(beginOf(number), Companions.Follow(number, leader))));
    }

    /// <summary>Places made-up players on a ladder: each has reached one of its steps, and somewhat more.</summary>
    private void SetLadder(DAMAGE_METER_TYPE ladder, RANK_TYPE board, Func<long, long> scoreOf)
    {
        // Without steps for this ladder the board gets no made-up players. Otherwise, with 11
        // steps and a place of 0.5, the index is 10 * 0.5 * 0.8 = 4. A target of 50,000 there and
        // a strength of 57 make 500 * 107 = 53,500; the division comes first and drops what is
        // below 100.
        if (server.Tables.DamageMeterRewardTableData.FindGroupData((int)ladder) is { } steps)
            server.Store.SetMadeUpScores(BoardOf(board), number =>
                scoreOf(steps[(int)((steps.Count - 1) * Companions.PlaceOf(number) * 0.8)].target_value / 100 * (100 + Companions.StrengthOf(number) % 10)));
    }

    /// <summary>
    /// Takes the first dungeon of this rank type; a missing dungeon or one without steps gives an
    /// empty list, so callers can count it without a check.
    /// </summary>
    private static List<DungeonStepTable.DungeonStepData> FloorsOf(TableManager tables, RANK_TYPE type) =>
        tables.DungeonGroupTableData.Infos.Find(dungeon => dungeon.rank_type == type) is { } dungeon
            ? tables.DungeonStepTableData.FindGroupData(dungeon.idx) ?? [] : [];

    private NetAnswer GetAtkRank(ServerPlayer player, JsonObject ask)
    {
        var type = ask.Int("rankType");
        var board = OpenBoard((RANK_TYPE)type);
        // A player without a score gets a plain "0" that does not pass through Text, which on the
        // race board would turn it into a time.
        return new NetGetAtkRank
        {
            resultCode = (int)RESULT_CODE.OK,
            group_idx = player.Player.group_idx,
            rank = server.Store.FindRank(board, player.Pid),
            score = server.Store.FindScore(board, player.Pid) is { } score ? Text((RANK_TYPE)type, score) : "0",
            playerOverviewInfo = Describe(server, player.Pid, player).Overview,
            rankType = type,
        };
    }

    private NetAnswer GetRankList(ServerPlayer player, JsonObject ask)
    {
        var type = ask.Int("rankType");
        var group = ask.Int("group_idx");
        // The group goes into the entries as it was sent; it does not narrow the board.
        var (ranks, overviews, details) = ReadPage(player, type, group, Math.Clamp(ask.Int("page"), 1, MostPages), PerPage);
        return new NetGetRankList
        {
            resultCode = (int)RESULT_CODE.OK,
            group_idx = group,
            rankList = ranks,
            playerOverviewList = overviews,
            rankDetailList = details,
        };
    }

    private NetAnswer GetRankList2(ServerPlayer player, JsonObject ask)
    {
        var type = ask.Int("rankType");
        var group = ask.Int("groupIdx");
        var (page, count) = ask.Page();
        var (ranks, overviews, details) = ReadPage(player, type, group, page, count);
        // The page count is rounded up: 41 scores at 20 a page give 60 / 20 = 3, and an empty
        // board gives 0. Page() keeps count at 1 or more, so the division holds.
        return new NetGetRankList2
        {
            resultCode = (int)RESULT_CODE.OK,
            rankList = ranks,
            playerOverviewList = overviews,
            rankDetailList = details,
            rankType = type,
            groupIdx = group,
            page = page,
            maxPage = (server.Store.CountScores(OpenBoard((RANK_TYPE)type)) + count - 1) / count,
        };
    }

    private (List<NetRankInfoData>, List<NetPlayerOverviewData>, List<NetRankDetailInfo>) ReadPage(
        ServerPlayer player, int type, int group, int page, int count)
    {
        // How many places lie before this page: page 3 with 20 entries skips 40, and its first
        // entry gets rank 41 from ++place below. Equal scores therefore still get different ranks.
        var place = (page - 1) * count;
        var standings = server.Store.BestScores(OpenBoard((RANK_TYPE)type), place, count);
        // Describes each player once and splits the pairs afterwards, so the same index means the
        // same player in all three lists.
        var known = standings.ConvertAll(standing => Describe(server, standing.Pid, player));
        return (standings.ConvertAll(standing => new NetRankInfoData
        {
            rank_type = type,
            group_idx = group,
            rank = ++place,
            pid = standing.Pid,
            score = Text((RANK_TYPE)type, standing.Score),
        }), known.ConvertAll(static one => one.Overview), known.ConvertAll(static one => one.Detail));
    }

    private NetAnswer GetTopRankerNameList(ServerPlayer player, JsonObject ask) => new NetGetTopRankerNameList
    {
        resultCode = (int)RESULT_CODE.OK,
        topRankerNameList = server.Store.BestScores(OpenBoard((RANK_TYPE)ask.Int("rankType")), 0, TopNames)
            .ConvertAll(standing => Describe(server, standing.Pid, player).Overview.name),
    };

    /// <summary>Raiders begin anew each week.</summary>
    private string OpenBoard(RANK_TYPE type) => type == RANK_TYPE.RAID ? RaidRules.BoardOf(server.Now) : BoardOf(type);

    /// <summary>
    /// Stages off the main road count as 0, so they cannot raise the maximum.
    /// </summary>
    private static int ScoreOf(StageTable.StageData stage) => stage.stage_type == STAGE_TYPE.MAIN ? stage.rank_score : 0;

    /// <summary>
    /// Brings a stored race score back to its time: 3,000,000 becomes 600,000 ms.
    /// </summary>
    private static string Text(RANK_TYPE type, BigInteger score) =>
        RankScore.Write(type, type == RANK_TYPE.RACE ? SlowestRace - score : score);
}
