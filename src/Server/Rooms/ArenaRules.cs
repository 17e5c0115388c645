using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The arena: battles against the teams of others, who need not be there. Made-up players stand in the ranking, too.</summary>
internal sealed class ArenaRules(GameServer server)
{
    private const string ScoreNote = "arena_score";
    private const string PowerNote = "arena_power";
    private const string HistoryNote = "arena_history";

    private const int FirstScore = 1000;
    private const int WinScore = 15;
    private const int LossScore = -10;
    private const int MedalToken = 700006;
    private const int WinMedals = 10;
    private const int LossMedals = 5;
    private const int BattleCost = 1;
    private const int Targets = 5;
    private const int MostHistory = 20;
    private const int MostPerPage = 20;
    private const int LeastMadeUp = 850;
    private const int MadeUpPerStage = 13;

    /// <summary>What a party is worth before its first stage, and how much more behind each.</summary>
    private const double FirstPower = 24_000, PowerOfStage = 1.12;

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("getMyArenaRankingAndScore", GetMyArenaRankingAndScore),
        ("getArenaTargetList", GetArenaTargetList),
        ("getArenaRankList", GetArenaRankList),
        ("getArenaHistoryList", GetArenaHistoryList),
        ("submitArenaBattleResult", SubmitArenaBattleResult),
    ];

    /// <summary>0 for who never fought there.</summary>
    internal int FindRank(long pid) => server.Store.ReadNote(ScoreNote, pid) is null ? 0 : RankOf(pid);

    private NetAnswer GetMyArenaRankingAndScore(ServerPlayer player, JsonObject ask)
    {
        return new NetGetMyArenaRankingAndScore
        {
            resultCode = (int)RESULT_CODE.OK,
            ranking = FindRank(player.Pid),
            score = ScoreOf(player.Pid),
            playerSnapshot = new NetPlayerSnapshotData { pid = player.Pid, battle_point = PowerOf(player.Pid, player) },
        };
    }

    /// <summary>Those whose score is nearest; there is always somebody.</summary>
    private NetAnswer GetArenaTargetList(ServerPlayer player, JsonObject ask)
    {
        var mine = ScoreOf(player.Pid);
        var answer = new NetGetArenaTargetList { resultCode = (int)RESULT_CODE.OK };
        foreach (var (pid, score) in Standings().Where(standing => standing.Pid != player.Pid).OrderBy(standing => Math.Abs(standing.Score - mine)).Take(Targets))
        {
            answer.rankingList.Add(RankOf(pid));
            answer.scoreList.Add(score);
            answer.battlePointList.Add(PowerOf(pid, player));
            var (snapshot, portrait, border, title) = Describe(pid, player);
            answer.playerSnapshotList.Add(snapshot);
            answer.portraitList.Add(portrait);
            answer.borderList.Add(border);
            answer.titleList.Add(title);
        }
        return answer;
    }

    private NetAnswer GetArenaRankList(ServerPlayer player, JsonObject ask)
    {
        var (page, count) = (Math.Max(1, ask.Int("page")), Math.Clamp(ask.Int("countPerPage"), 1, MostPerPage));
        var standings = Standings();
        return new NetGetArenaRankList
        {
            resultCode = (int)RESULT_CODE.OK,
            list = [.. standings.Skip((page - 1) * count).Take(count).Select(standing => DescribeRank(standing.Pid, player))],
            page = page,
            totalPage = (standings.Count + count - 1) / count,
        };
    }

    private NetAnswer GetArenaHistoryList(ServerPlayer player, JsonObject ask) =>
        new NetGetArenaHistoryList { resultCode = (int)RESULT_CODE.OK, list = HistoryOf(player.Pid) };

    /// <summary>The battle was fought on the player's side; what it says of it counts. Who loses is paid a little, too.</summary>
    private NetAnswer SubmitArenaBattleResult(ServerPlayer player, JsonObject ask)
    {
        var (target, isWon, power) = (ask.Long("targetPid"), ask.Int("winFlag") != 0, ask.Text("myBattlePoint"));
        if (!Standings().Exists(standing => standing.Pid == target) || target == player.Pid
            || !BigInteger.TryParse(power, NumberStyles.None, CultureInfo.InvariantCulture, out _))
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        if (player.Tables.ArenaBattleCostTableData.FindData(BattleCost) is { } cost && !ledger.TryPay(cost.cost_list))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        server.Store.WriteNote(PowerNote, player.Pid, power);
        server.Store.WriteNote(ScoreNote, player.Pid, Text(Math.Max(0, ScoreOf(player.Pid) + (isWon ? WinScore : LossScore))));
        Remember(player, target, isWon);
        ledger.Set(PLAYER_PROPERTY_TYPE.today_arena_battle_count, player.Player.today_arena_battle_count + 1);
        ledger.Count(PLAY_HISTORY_TYPE.ARENA_TRY);
        ledger.Add([new Reward(REWARD_TYPE.TOKEN, MedalToken, isWon ? WinMedals : LossMedals)]);
        var answer = ledger.Answer<NetSubmitArenaBattleResult>();
        (answer.arenaRankData, answer.updatedRanking) = (DescribeRank(player.Pid, player), RankOf(player.Pid));
        return answer;
    }

    private void Remember(ServerPlayer player, long target, bool isWon)
    {
        var (me, other) = (DescribeRank(player.Pid, player), DescribeRank(target, player));
        var history = HistoryOf(player.Pid);
        history.Insert(0, new NetArenaHistoryData
        {
            serial_code = history.Count == 0 ? 1 : history[0].serial_code + 1,
            attacker_pid = me.pid,
            attacker_name = me.name,
            attacker_score = me.score,
            attacker_battle_point = me.battle_point,
            attacker_portrait_idx = me.portrait_idx,
            attacker_border_idx = me.border_idx,
            attacker_title_idx = me.title_idx,
            attacker_hero_deck = me.hero_deck,
            defender_pid = other.pid,
            defender_name = other.name,
            defender_score = other.score,
            defender_battle_point = other.battle_point,
            defender_portrait_idx = other.portrait_idx,
            defender_border_idx = other.border_idx,
            defender_title_idx = other.title_idx,
            defender_hero_deck = other.hero_deck,
            win_flag = isWon ? 1 : 0,
            reg_date = player.Now,
        });
        server.Store.WriteNote(HistoryNote, player.Pid, JsonSerializer.Serialize(history.Take(MostHistory), NetJson.Options));
    }

    private List<NetArenaHistoryData> HistoryOf(long pid) => server.Store.ReadNote(HistoryNote, pid) is { } known
        ? JsonSerializer.Deserialize<List<NetArenaHistoryData>>(known, NetJson.Options)!
        : [];

    /// <summary>The best first.</summary>
    private List<(long Pid, int Score)> Standings() =>
    [
        .. server.Store.ReadNotes(ScoreNote).Select(static note => (note.Pid, Score: int.Parse(note.Value, CultureInfo.InvariantCulture)))
            .Concat(Enumerable.Range(0, Companions.Count).Select(static number => (Pid: Companions.PidOf(number), Score: MadeUpScore(number))))
            .OrderByDescending(static standing => standing.Score).ThenBy(static standing => standing.Pid),
    ];

    private int RankOf(long pid) => Standings().FindIndex(standing => standing.Pid == pid) + 1;

    private int ScoreOf(long pid) => Companions.NumberOf(pid) is { } number
        ? MadeUpScore(number)
        : int.Parse(server.Store.ReadNote(ScoreNote, pid) ?? Text(FirstScore), CultureInfo.InvariantCulture);

    /// <summary>As it was in the last battle; before the first one it is about what others have in that stage.</summary>
    private string PowerOf(long pid, ServerPlayer asker)
    {
        if (Companions.NumberOf(pid) is { } number)
            return (BigInteger.Parse(PowerOf(asker.Pid, asker), CultureInfo.InvariantCulture) * Companions.StrengthOf(number) / 100)
                .ToString(CultureInfo.InvariantCulture);
        if (server.Store.ReadNote(PowerNote, pid) is { } known)
            return known;
        var stages = asker.Tables.StageTableData.FindData(asker.Player.stage_idx)?.rank_score ?? 0;
        return new BigInteger(FirstPower * Math.Pow(PowerOfStage, stages)).ToString(CultureInfo.InvariantCulture);
    }

    private static int MadeUpScore(int number) => LeastMadeUp + MadeUpPerStage * Companions.StagesOf(number);

    private NetArenaRankData DescribeRank(long pid, ServerPlayer asker)
    {
        var (snapshot, portrait, border, title) = Describe(pid, asker);
        return new NetArenaRankData
        {
            pid = pid,
            name = snapshot.name,
            score = ScoreOf(pid),
            battle_point = PowerOf(pid, asker),
            level = snapshot.level,
            hero_deck = snapshot.hero_deck,
            portrait_idx = portrait,
            border_idx = border,
            title_idx = title,
        };
    }

    private (NetPlayerSnapshotData Snapshot, int Portrait, int Border, int Title) Describe(long pid, ServerPlayer asker)
    {
        var snapshot = new NetPlayerSnapshotData();
        if (Companions.NumberOf(pid) is { } number)
        {
            var like = new NetPlayerSnapshotData();
            PlayerBuilds.Describe(asker.Data, DECK_TYPE.ARENA, like);
            Companions.Describe(number, like, server.Tables.HeroTableData.Infos.ConvertAll(static hero => hero.idx), snapshot);
            (snapshot.name, snapshot.level) = (Companions.NameOf(number), Companions.LevelOf(number));
            return (snapshot, Companions.PortraitOf(number, server.Tables), GameUtil.DEFAULT_BORDER_IDX, GameUtil.DEFAULT_TITLE_IDX);
        }
        var data = pid == asker.Pid ? asker.Data : server.Store.Load(pid);
        PlayerBuilds.Describe(data, DECK_TYPE.ARENA, snapshot);
        (snapshot.name, snapshot.level) = (data.player.name, data.player.level);
        return (snapshot, data.player.portrait_idx, data.player.border_idx, data.player.title_idx);
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
