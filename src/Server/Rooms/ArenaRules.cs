using System.Numerics;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The arena: battles against the teams of others, who need not be there. Made-up players stand in the ranking, too.</summary>
internal sealed class ArenaRules(GameServer server)
{
    /// <summary>How strong the player is, and was when the day began.</summary>
    private const string PowerNote = "arena_power", BeforeNote = "arena_power_before";

    private const string HistoryNote = "arena_history";

    /// <summary>Notes all who stood on the board when a day ended, the best first, by that day.</summary>
    private const string PlacesNote = "arena_places";

    /// <summary>Until when it is decided who attacked that player.</summary>
    private const string AttackedNote = "arena_attacked";

    private const int FirstScore = 1000;
    private const int WinScore = 15;
    private const int LossScore = -10;
    private const int MedalToken = (int)TOKEN_ID.MILEAGE_ARENA;
    private const int WinMedals = 10;
    private const int LossMedals = 5;
    private const int BattleCost = 1;
    private const int Targets = 5;
    private const int MostHistory = 20;
    private const int LeastMadeUp = 600;
    private const int MadeUpPerStage = 13;
    private const int MostAttacksADay = 2;

    /// <summary>How made-up teams were fitted for a player, and by what.</summary>
    private readonly Dictionary<(long Pid, int Number), (string Measure, int Strength, BigInteger Power)> fitted = [];

    private string season = "";

    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("getMyArenaRankingAndScore", GetMyArenaRankingAndScore),
        ("getArenaTargetList", GetArenaTargetList),
        ("getArenaRankList", GetArenaRankList),
        ("getArenaHistoryList", GetArenaHistoryList),
        ("submitArenaBattleResult", SubmitArenaBattleResult),
    ];

    /// <summary>A season is a month, and has a board of its own.</summary>
    internal static string BoardOf(DateTime day) => $"arena_{day:yyyyMM}";

    /// <summary>A player's place in the season of that day; 0 for who never fought in it.</summary>
    internal int FindRank(long pid, DateTime day) => server.Store.FindRank(BoardOf(day), pid);

    /// <param name="unpaid">Nobody asks for other days any more: nothing of them stays.</param>
    internal static void KeepPlaces(AccountStore store, DateTime day, IEnumerable<DateTime> unpaid)
    {
        store.WriteNote(PlacesNote, DateUtil.GetDays(day), store.BestScores(BoardOf(day), 0, int.MaxValue).ConvertAll(static standing => standing.Pid));
        store.KeepDays(PlacesNote, unpaid);
    }

    /// <summary>
    /// A player's place as that day ended, whatever others have won since. Days that ended under older programs have left nothing but the board.
    /// </summary>
    internal int FindRankAfter(long pid, DateTime day) => server.Store.ReadNote<List<long>>(PlacesNote, DateUtil.GetDays(day)) is { } places
        ? places.IndexOf(pid) + 1
        : FindRank(pid, day);

    /// <summary>Fills samples: the player has that score, and has not looked for so many days.</summary>
    internal static void Settle(GameServer server, ServerPlayer player, int score, int days)
    {
        server.Store.SetScore(BoardOf(player.Now), player.Pid, score);
        server.Store.WriteNote<DateTime?>(AttackedNote, player.Pid, player.Now.AddDays(-days));
    }

    /// <summary>Lets the made-up players catch up overnight with whoever has been seen in a ranking.</summary>
    internal static void BeginDay(AccountStore store, ServerPlayer player)
    {
        if (store.ReadNote(PowerNote, player.Pid) is null)
            return;
        var power = ArenaOpponents.PowerOf(player).ToDigits();
        store.WriteNote(PowerNote, player.Pid, power);
        store.WriteNote(BeforeNote, player.Pid, power);
    }

    /// <summary>The power by which made-up players are measured: whoever grows by day leaves them behind until the next.</summary>
    internal static BigInteger PowerBefore(GameServer server, ServerPlayer player)
    {
        var power = PowerOf(server, player.Pid, player).ReadDigits();
        return server.Store.ReadNote(BeforeNote, player.Pid) is { } before
            ? BigInteger.Min(before.ReadDigits(), power)
            : power;
    }

    /// <summary>A player's power when he last looked into the arena. Made-up players are measured by who asks.</summary>
    internal static string PowerOf(GameServer server, long pid, ServerPlayer asker)
    {
        if (Companions.NumberOf(pid) is { } number)
            return ArenaOpponents.PowerOf(number, PowerBefore(server, asker)).ToDigits();
        if (server.Store.ReadNote(PowerNote, pid) is { } known)
            return known;
        if (server.FindPlayer(pid) is not { } player)
            return "0";
        var power = ArenaOpponents.PowerOf(player).ToDigits();
        server.Store.WriteNote(PowerNote, pid, power);
        return power;
    }

    /// <summary>The board of the season. Made-up players are there before the first looks.</summary>
    private string OpenBoard(DateTime now)
    {
        var board = BoardOf(now);
        if (season != board)
            server.Store.SetMadeUpScores(season = board, static number => LeastMadeUp + MadeUpPerStage * Companions.StagesOf(number));
        return board;
    }

    private NetAnswer GetMyArenaRankingAndScore(ServerPlayer player, JsonObject ask)
    {
        OpenBoard(player.Now);
        return new NetGetMyArenaRankingAndScore
        {
            resultCode = (int)RESULT_CODE.OK,
            ranking = FindRank(player.Pid, player.Now),
            score = ScoreOf(player.Pid, player.Now),
            playerSnapshot = new NetPlayerSnapshotData { pid = player.Pid, battle_point = Measure(player).ToDigits() },
        };
    }

    /// <summary>Names those whose score is nearest; there is always somebody.</summary>
    private NetAnswer GetArenaTargetList(ServerPlayer player, JsonObject ask)
    {
        var answer = new NetGetArenaTargetList { resultCode = (int)RESULT_CODE.OK };
        var board = OpenBoard(player.Now);
        Measure(player);
        var before = PowerBefore(server, player);
        var like = new NetPlayerSnapshotData();
        PlayerBuilds.Describe(player.Data, DECK_TYPE.ARENA, like);
        foreach (var (pid, score) in server.Store.NearestScores(board, player.Pid, ScoreOf(player.Pid, player.Now), Targets))
        {
            var (snapshot, portrait, border, title) = Describe(pid, player);
            snapshot.battle_point = Companions.NumberOf(pid) is { } number
                ? Fit(number, like, ArenaOpponents.PowerOf(number, before), snapshot).ToDigits()
                : PowerOf(server, pid, player);
            answer.rankingList.Add(server.Store.FindRank(board, pid));
            answer.scoreList.Add((int)score);
            answer.battlePointList.Add(snapshot.battle_point);
            answer.playerSnapshotList.Add(snapshot);
            answer.portraitList.Add(portrait);
            answer.borderList.Add(border);
            answer.titleList.Add(title);
        }
        return answer;
    }

    /// <summary>Gives how strong the team became. To try its levels takes a while, and leads to the same ones until the player has grown.</summary>
    private BigInteger Fit(int number, NetPlayerSnapshotData like, BigInteger wanted, NetPlayerSnapshotData team)
    {
        var measure = Convert.ToHexString(SHA256.HashData([.. wanted.ToByteArray(), .. JsonSerializer.SerializeToUtf8Bytes(like, NetJson.Options)]));
        if (fitted.TryGetValue((like.pid, number), out var known) && known.Measure == measure)
        {
            ArenaOpponents.Describe(number, like, server.Tables, team, known.Strength);
            return known.Power;
        }
        var (strength, power) = ArenaOpponents.Fit(number, like, wanted, server.Tables, team);
        fitted[(like.pid, number)] = (measure, strength, power);
        return power;
    }

    private NetAnswer GetArenaRankList(ServerPlayer player, JsonObject ask)
    {
        var (page, count) = ask.Page();
        var board = OpenBoard(player.Now);
        return new NetGetArenaRankList
        {
            resultCode = (int)RESULT_CODE.OK,
            list = server.Store.BestScores(board, (page - 1) * count, count).ConvertAll(standing => DescribeForAll(standing.Pid, player)),
            page = page,
            totalPage = (server.Store.CountScores(board) + count - 1) / count,
        };
    }

    private NetAnswer GetArenaHistoryList(ServerPlayer player, JsonObject ask)
    {
        SettleAttacks(player);
        return new NetGetArenaHistoryList { resultCode = (int)RESULT_CODE.OK, list = HistoryOf(player) };
    }

    /// <summary>Takes in a duel. It was fought on the player's side, and what that says counts. Who loses is paid a little, too.</summary>
    private NetAnswer SubmitArenaBattleResult(ServerPlayer player, JsonObject ask)
    {
        var target = ask.Long("targetPid");
        var isWon = ask.Int("winFlag") != 0;
        var board = OpenBoard(player.Now);
        if (server.Store.FindScore(board, target) is null || target == player.Pid || ask.Big("myBattlePoint") is null)
            return Refusal.Because(RESULT_CODE.ERR_INVALID_PARAMETER);
        var ledger = new Ledger(player);
        if (player.Tables.ArenaBattleCostTableData.FindData(BattleCost) is { } cost && !ledger.TryPay(cost.cost_list))
            return Refusal.Because(RESULT_CODE.ERR_CAN_NOT_PAY_COST);
        Measure(player);
        SettleAttacks(player);
        server.Store.SetScore(board, player.Pid, Math.Max(0, ScoreOf(player.Pid, player.Now) + (isWon ? WinScore : LossScore)));
        Remember(player, player.Pid, target, isWon, player.Now);
        if (Companions.NumberOf(target) is null && server.FindPlayer(target) is { } defender)
        {
            SettleAttacks(defender);
            Remember(defender, player.Pid, target, isWon, player.Now);
        }
        ledger.Set(PLAYER_PROPERTY_TYPE.today_arena_battle_count, player.Player.today_arena_battle_count + 1);
        ledger.Count(PLAY_HISTORY_TYPE.ARENA_TRY);
        ledger.Add([new Reward(REWARD_TYPE.TOKEN, MedalToken, isWon ? WinMedals : LossMedals)]);
        var answer = ledger.Answer<NetSubmitArenaBattleResult>();
        answer.arenaRankData = DescribeRank(player.Pid, player);
        answer.updatedRanking = FindRank(player.Pid, player.Now);
        return answer;
    }

    /// <summary>
    /// Lets made-up players have come while nobody looked: up to two a day, once the player has a place. Whoever is stronger wins more often; no score
    /// changes by it.
    /// </summary>
    private void SettleAttacks(ServerPlayer player)
    {
        var now = player.Now;
        var settled = server.Store.ReadNote<DateTime?>(AttackedNote, player.Pid) ?? now;
        server.Store.WriteNote(AttackedNote, player.Pid, now);
        if (FindRank(player.Pid, now) == 0)
            return;
        var season = new DateTime(now.Year, now.Month, 1, 0, 0, 0, DateTimeKind.Utc);
        for (var day = settled > season ? settled.Date : season; day <= now; day = day.AddDays(1))
        {
            var dice = new Dice((int)(player.Pid * 397 + day.DayOfYear) ^ day.Year);
            foreach (var hour in Enumerable.Range(0, dice.Next(0, MostAttacksADay + 1)).Select(_ => day.AddSeconds(dice.Next(0, 86400))).Order())
            {
                var attacker = dice.Next(0, Companions.Count);
                var isWon = dice.Next(0, 100 + ArenaOpponents.ShareOf(attacker)) >= 100;
                if (hour > settled && hour <= now)
                    Remember(player, Companions.PidOf(attacker), player.Pid, isWon, hour);
            }
        }
    }

    private void Remember(ServerPlayer player, long attacker, long defender, bool isWon, DateTime time)
    {
        var me = DescribeRank(attacker, player);
        var other = DescribeRank(defender, player);
        var history = HistoryOf(player);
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
            reg_date = time,
        });
        server.Store.WriteNote(HistoryNote, player.Pid, history.Take(MostHistory));
    }

    /// <summary>The player's duels of this season, the newest first.</summary>
    private List<NetArenaHistoryData> HistoryOf(ServerPlayer player) =>
        (server.Store.ReadNote<List<NetArenaHistoryData>>(HistoryNote, player.Pid) ?? []).FindAll(duel => BoardOf(duel.reg_date) == BoardOf(player.Now));

    private int ScoreOf(long pid, DateTime now) => (int)(server.Store.FindScore(OpenBoard(now), pid) ?? FirstScore);

    /// <summary>Measures how strong the party is now, and notes it for others.</summary>
    private BigInteger Measure(ServerPlayer player)
    {
        var power = ArenaOpponents.PowerOf(player);
        server.Store.WriteNote(PowerNote, player.Pid, power.ToDigits());
        if (server.Store.ReadNote(BeforeNote, player.Pid) is null)
            server.Store.WriteNote(BeforeNote, player.Pid, power.ToDigits());
        return power;
    }

    private NetArenaRankData DescribeRank(long pid, ServerPlayer asker)
    {
        var (snapshot, portrait, border, title) = Describe(pid, asker);
        return new NetArenaRankData
        {
            pid = pid,
            name = snapshot.name,
            score = ScoreOf(pid, asker.Now),
            battle_point = PowerOf(server, pid, asker),
            level = snapshot.level,
            hero_deck = snapshot.hero_deck,
            portrait_idx = portrait,
            border_idx = border,
            title_idx = title,
        };
    }

    /// <summary>
    /// In the ranking a made-up player is the same for everybody; only in a duel it is about as strong as who meets it. On a server's first day
    /// the farthest player leaves it behind in both.
    /// </summary>
    private NetArenaRankData DescribeForAll(long pid, ServerPlayer asker)
    {
        var rank = DescribeRank(pid, asker);
        if (Companions.NumberOf(pid) is { } number)
        {
            var leader = ArenaOpponents.PowerOf(number, PowerBefore(server, server.Guilds.FindFarthest() ?? asker));
            rank.battle_point = BigInteger.Min(server.Guilds.ProgressOf(number).Power, leader).ToDigits();
        }
        return rank;
    }

    private (NetPlayerSnapshotData Snapshot, int Portrait, int Border, int Title) Describe(long pid, ServerPlayer asker)
    {
        var snapshot = new NetPlayerSnapshotData();
        if (Companions.NumberOf(pid) is { } number)
        {
            var like = new NetPlayerSnapshotData();
            PlayerBuilds.Describe(asker.Data, DECK_TYPE.ARENA, like);
            ArenaOpponents.Describe(number, like, server.Tables, snapshot);
            snapshot.name = Companions.NameOf(number);
            snapshot.level = server.Guilds.ProgressOf(number).Level;
            return (snapshot, Companions.PortraitOf(number, server.Tables), GameUtil.DEFAULT_BORDER_IDX, Companions.TitleOf(number, server.Tables));
        }
        var data = server.FindPlayer(pid)!.Data;
        PlayerBuilds.Describe(data, DECK_TYPE.ARENA, snapshot);
        snapshot.name = data.player.name;
        snapshot.level = data.player.level;
        return (snapshot, data.player.portrait_idx, data.player.border_idx, data.player.title_idx);
    }
}
