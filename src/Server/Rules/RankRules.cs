using System.Globalization;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The board of those who came farthest on the road, where made-up players stand, too, and that of the best raiders.</summary>
internal sealed class RankRules(GameServer server)
{
    private const int PerPage = 20;
    private const int MostPages = 5;
    private const int TopNames = 3;

    /// <summary>Below the stage a score has room for what decides between equals.</summary>
    private const string NothingElse = "000000000";

    private record struct Standing(long Pid, string Score);

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("getAtkRank", GetAtkRank),
        ("getRankList", GetRankList),
        ("getTopRankerNameList", GetTopRankerNameList),
    ];

    private NetAnswer GetAtkRank(ServerPlayer player, JsonObject ask)
    {
        var type = ask.Int("rankType");
        var standings = Standings(type, player);
        var place = standings.FindIndex(standing => standing.Pid == player.Pid);
        return new NetGetAtkRank
        {
            resultCode = (int)RESULT_CODE.OK,
            group_idx = player.Player.group_idx,
            rank = place + 1,
            score = place < 0 ? "0" : standings[place].Score,
            playerOverviewInfo = Describe(player.Pid, player).Overview,
            rankType = type,
        };
    }

    private NetAnswer GetRankList(ServerPlayer player, JsonObject ask)
    {
        var (type, group, page) = (ask.Int("rankType"), ask.Int("group_idx"), Math.Clamp(ask.Int("page"), 1, MostPages));
        var answer = new NetGetRankList { resultCode = (int)RESULT_CODE.OK, group_idx = group };
        var standings = Standings(type, player);
        for (var place = (page - 1) * PerPage; place < Math.Min(standings.Count, page * PerPage); place++)
        {
            var (pid, score) = standings[place];
            var (overview, detail) = Describe(pid, player);
            answer.rankList.Add(new NetRankInfoData { rank_type = type, group_idx = group, rank = place + 1, pid = pid, score = score });
            answer.playerOverviewList.Add(overview);
            answer.rankDetailList.Add(detail);
        }
        return answer;
    }

    private NetAnswer GetTopRankerNameList(ServerPlayer player, JsonObject ask) => new NetGetTopRankerNameList
    {
        resultCode = (int)RESULT_CODE.OK,
        topRankerNameList =
            [.. Standings(ask.Int("rankType"), player).Take(TopNames).Select(standing => Describe(standing.Pid, player).Overview.name)],
    };

    /// <summary>The best first; other boards are empty.</summary>
    private List<Standing> Standings(int rankType, ServerPlayer asker) => (RANK_TYPE)rankType switch
    {
        RANK_TYPE.STAGE => Travellers(asker),
        RANK_TYPE.RAID => RaidRules.Board(server.Store)
            .ConvertAll(static raider => new Standing(raider.Pid, raider.Score.ToString(CultureInfo.InvariantCulture))),
        _ => [],
    };

    private List<Standing> Travellers(ServerPlayer asker)
    {
        var stages = server.Tables.StageTableData;
        var farthest = stages.Infos.Where(static stage => stage.stage_type == STAGE_TYPE.MAIN).Select(static stage => stage.rank_score).DefaultIfEmpty().Max();
        return
        [
            .. server.Store.AllPlayers().Select(pid => (Pid: pid, Score: ScoreOf(pid == asker.Pid ? asker.Data : server.Store.Load(pid))))
                .Concat(Enumerable.Range(0, Companions.Count).Select(number =>
                    (Pid: Companions.PidOf(number), Score: Math.Min(farthest, Companions.StagesOf(number)))))
                .Where(static standing => standing.Score > 0)
                .OrderByDescending(static standing => standing.Score).ThenBy(static standing => standing.Pid)
                .Select(static standing => new Standing(standing.Pid, Text(standing.Score))),
        ];

        int ScoreOf(NetGetFullPlayerData data) => data.stageClearList.Select(clear => stages.FindData(clear.stage_idx))
            .Where(static stage => stage is { stage_type: STAGE_TYPE.MAIN }).Select(static stage => stage!.rank_score).DefaultIfEmpty().Max();
    }

    private (NetPlayerOverviewData Overview, NetRankDetailInfo Detail) Describe(long pid, ServerPlayer asker)
    {
        var detail = new NetRankDetailInfo();
        if (Companions.NumberOf(pid) is { } number)
        {
            var like = new NetRankDetailInfo();
            PlayerBuilds.Describe(asker.Data, DECK_TYPE.IDLE, like);
            Companions.Describe(number, like, server.Tables.HeroTableData.Infos.ConvertAll(static hero => hero.idx), detail);
            return (new NetPlayerOverviewData
            {
                pid = pid,
                name = Companions.NameOf(number),
                level = Companions.LevelOf(number),
                group_idx = asker.Player.group_idx,
                portrait_idx = Companions.PortraitOf(number, server.Tables),
                border_idx = GameUtil.DEFAULT_BORDER_IDX,
                title_idx = GameUtil.DEFAULT_TITLE_IDX,
            }, detail);
        }
        var data = pid == asker.Pid ? asker.Data : server.Store.Load(pid);
        PlayerBuilds.Describe(data, DECK_TYPE.IDLE, detail);
        return (Introduce(data.player), detail);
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

    private static string Text(int score) => score.ToString(CultureInfo.InvariantCulture) + NothingElse;
}
