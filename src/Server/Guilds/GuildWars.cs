using System.Globalization;
using System.Numerics;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The war of a guild in one week. Who found no opponent has a war without a second guild.</summary>
internal sealed class GuildWar
{
    /// <summary>The Monday of its week.</summary>
    public DateTime Week;

    public NetGuildWarMatchData Match = new();

    /// <summary>Up to which phase it is settled.</summary>
    public GUILD_WAR_SCHEDULE_TYPE Settled;

    public long SerialCode => Match.serial_code;

    public bool IsBye => Match.guild_id_2 == 0;

    public long[] Guilds => [Match.guild_id_1, Match.guild_id_2];
}

/// <summary>
/// The wars between guilds, one a week. Nobody need look for them to go on: what a phase has brought is settled at the next look, and from
/// then on everybody sees the same.
/// </summary>
internal sealed class GuildWars
{
    private const int CountedWars = 4;

    /// <summary>The war whose reward the player still waits for.</summary>
    private const string UnpaidNote = "guild_war_unpaid";

    private readonly GameServer server;
    private readonly MailRules mails;

    public GuildWars(GameServer server, MailRules mails)
    {
        this.server = server;
        this.mails = mails;
        server.Guilds.FindLock = FindLock;
        mails.Payers.Add(Pay);
    }

    public GUILD_WAR_SCHEDULE_TYPE Phase => PhaseAt(server.Now);

    private AccountStore Store => server.Store;

    private DateTime ThisWeek => server.Now.AddDays(-1).StartOfWeek().AddDays(1);

    /// <summary>The last one whose scores are counted.</summary>
    private DateTime CountedWeek => server.Now >= StartOf(ThisWeek, GUILD_WAR_SCHEDULE_TYPE.NONE) ? ThisWeek : ThisWeek.AddDays(-7);

    public GUILD_WAR_SCHEDULE_TYPE PhaseAt(DateTime time) =>
        server.Tables.GuildWarScheduleTableData.FindPhase(time)?.schedule_type ?? GUILD_WAR_SCHEDULE_TYPE.NONE;

    /// <summary>Whether the guild takes part this week. Made-up masters enter whenever they have a real player with them.</summary>
    public bool HasEntered(Guild guild) => guild.WarWeek == ThisWeek || FindMadeUpEntries(ThisWeek).Contains(guild.Id)
        || IsMadeUp(guild.Data.master_pid) && Store.GuildMembersOf(guild.Id).Exists(member =>
            !IsMadeUp(member.Pid) && member.Since < StartOf(ThisWeek, GUILD_WAR_SCHEDULE_TYPE.MATCH));

    public void Enter(Guild guild)
    {
        guild.WarWeek = ThisWeek;
        Store.SaveGuild(guild);
    }

    /// <summary>The war of this week. The first who looks after the matching finds the opponent.</summary>
    public GuildWar? Find(Guild guild, ServerPlayer asker)
    {
        var war = Store.GuildWarsOf(ThisWeek).Find(war => war.Guilds.Contains(guild.Id));
        if (war is null && Phase.IsInWar() && HasEntered(guild))
            war = Match(guild, asker);
        if (war is not null)
            Settle(war, asker);
        return war;
    }

    /// <summary>All guilds that fought in the last wars, the best first. Their places are those that are paid: one that is gone since leaves a gap.</summary>
    public List<NetGuildWarRankInfo> Rank(ServerPlayer asker) =>
        Rank(CountedWeek, asker).FindAll(info => Store.FindGuild(info.guild_id) is not null);

    /// <summary>Sends the player's team into the war, as the server knows it.</summary>
    public void Send(GuildWar war, long guildId, ServerPlayer player)
    {
        Store.SaveGuildWarPlayer(Describe(war, guildId, player));
        Store.WriteNote(UnpaidNote, player.Pid, war.SerialCode);
    }

    /// <summary>Counts what a member has seen. The made-up ones have seen the same as the first who reports.</summary>
    public void Report(GuildWar war, NetGuildWarPlayerData reporter, int[] winners)
    {
        var players = Store.GuildWarPlayersOf(war.SerialCode);
        var isFirst = !players.Exists(static player => player.result_flag == 1);
        var agreeing = isFirst ? players.FindAll(player => player.pid == reporter.pid || IsMadeUp(player.pid)) : [reporter];
        foreach (var player in agreeing)
        {
            player.result_flag = 1;
            Store.SaveGuildWarPlayer(player);
        }
        foreach (var (battle, winner) in winners.Index())
        {
            // Strength may have decided until now.
            if (isFirst)
                (war.Match.GetWins(battle, 0), war.Match.GetWins(battle, 1)) = (0, 0);
            if (winner != 0)
                war.Match.GetWins(battle, winner - 1) += agreeing.Count;
        }
        if (war.Settled == GUILD_WAR_SCHEDULE_TYPE.SCORE)
            Decide(war);
        Store.SaveGuildWar(war);
    }

    /// <summary>Begins the guild's war, against the made-up guild that is most like it.</summary>
    public GuildWar Match(Guild guild, ServerPlayer asker)
    {
        var taken = Store.GuildWarsOf(ThisWeek).SelectMany(static war => war.Guilds).Append(guild.Id).ToHashSet();
        var own = PowerOf(guild);
        var opponent = FindMadeUpEntries(ThisWeek).FindAll(id => !taken.Contains(id)).ConvertAll(id => server.Guilds.Find(id)!)
            .MinBy(other => BigInteger.Abs(PowerOf(other) - own));
        var war = new GuildWar { Week = ThisWeek };
        (war.Match.guild_id_1, war.Match.guild_id_2) = (guild.Id, opponent?.Id ?? 0);
        war.Match.day = DateOnly.FromDateTime(ThisWeek).DayNumber;
        war.Match.seed = Random.Shared.Next(1, int.MaxValue);
        Store.AddGuildWar(war);
        Store.ForgetGuildWarPlayers(ThisWeek.AddDays(-7 * CountedWars), UnpaidNote);
        Tell(guild, war.IsBye ? GUILD_BOARD_SYSMSG_TYPE.GUILD_WAR_BYE : GUILD_BOARD_SYSMSG_TYPE.GUILD_WAR_MATCHED);
        if (opponent is not null)
            Tell(opponent, GUILD_BOARD_SYSMSG_TYPE.GUILD_WAR_MATCHED);
        return war;

        void Tell(Guild one, GUILD_BOARD_SYSMSG_TYPE what) =>
            server.Guilds.Write(one.Id, one.Data.master_pid, GUILD_BOARD_TYPE.SYSTEM_MESSAGE, what.ToString("D"));

        BigInteger PowerOf(Guild one) => server.Guilds.Describe(one, asker).total_atk.ReadDigits();
    }

    /// <summary>Pays for the guild's place, once the scores are counted.</summary>
    private void Pay(ServerPlayer player)
    {
        if (Store.ReadNote<long>(UnpaidNote, player.Pid) is not (not 0 and var serial) || Store.FindGuildWar(serial) is not { } war
            || server.Now < StartOf(war.Week, GUILD_WAR_SCHEDULE_TYPE.NONE))
            return;
        Store.WriteNote(UnpaidNote, player.Pid, 0L);
        var guildId = Store.GuildWarPlayersOf(serial).Find(fighter => fighter.pid == player.Pid)?.guild_id;
        if (Rank(war.Week, player).Find(info => info.guild_id == guildId) is { rank: var rank }
            && server.Tables.GuildWarRankRewardTableData.Infos.Find(row => rank <= row.rank) is { reward_list: [var reward, ..] })
            mails.Send(player, MAIL_TYPE.GUILD_WAR_RANK_REWARD, reward, rank.ToString(CultureInfo.InvariantCulture));
    }

    private DateTime StartOf(DateTime week, GUILD_WAR_SCHEDULE_TYPE phase) =>
        server.Tables.GuildWarScheduleTableData.Infos.Find(row => row.schedule_type == phase) is { } row
            ? week.StartOfWeek() + row.ToOffset()
            : DateTime.MaxValue;

    /// <summary>Why the guild is closed: nobody comes to one at war, and nobody goes.</summary>
    private RESULT_CODE? FindLock(Guild guild) => Phase switch
    {
        GUILD_WAR_SCHEDULE_TYPE.MATCH when HasEntered(guild) => RESULT_CODE.ERR_LOCKED_BY_GUILD_WAR_MATCHING,
        var phase when phase.IsInWar() && HasEntered(guild) => RESULT_CODE.ERR_LOCKED_BY_GUILD_WAR_SCHEDULE,
        _ => null,
    };

    /// <summary>Half of the made-up guilds, so that there is always one to join.</summary>
    private List<long> FindMadeUpEntries(DateTime week)
    {
        var guilds = Store.AllGuilds().FindAll(static guild => IsMadeUp(guild.Data.master_pid)).ConvertAll(static guild => guild.Id);
        DiceOf(week).Shuffle(guilds);
        return guilds[..(guilds.Count / 2)];
    }

    private static Dice DiceOf(DateTime week, long part = 0) =>
        new(unchecked((int)(DateOnly.FromDateTime(week).DayNumber * 7919L + part * 104_729L)));

    private static bool IsMadeUp(long pid) => Companions.NumberOf(pid) is not null;

    private void Settle(GuildWar war, ServerPlayer asker)
    {
        if (war.Settled == GUILD_WAR_SCHEDULE_TYPE.SCORE)
            return;
        if (!war.IsBye && war.Settled < GUILD_WAR_SCHEDULE_TYPE.DATA2)
        {
            foreach (var guildId in war.Guilds)
                SendMadeUp(war, guildId, asker);
        }
        Reach(GUILD_WAR_SCHEDULE_TYPE.DATA2, () => Even(war, asker));
        Reach(GUILD_WAR_SCHEDULE_TYPE.READY, () => Arrange(war));
        Reach(GUILD_WAR_SCHEDULE_TYPE.SCORE, () => Decide(war));

        void Reach(GUILD_WAR_SCHEDULE_TYPE phase, Action settle)
        {
            if (war.Settled >= phase || server.Now < StartOf(war.Week, phase))
                return;
            settle();
            war.Settled = phase;
            Store.SaveGuildWar(war);
        }
    }

    /// <summary>Lets the made-up members of a real player's guild send their teams, one after the other; some forget it.</summary>
    private void SendMadeUp(GuildWar war, long guildId, ServerPlayer asker)
    {
        var members = Store.GuildMembersOf(guildId);
        if (members.TrueForAll(static member => IsMadeUp(member.Pid)))
            return;
        var sent = Store.GuildWarPlayersOf(war.SerialCode).ConvertAll(static player => player.pid);
        var hours = Math.Min(23, (server.Now - StartOf(war.Week, GUILD_WAR_SCHEDULE_TYPE.DATA1)).TotalHours);
        NetGuildWarPlayerData? like = null;
        foreach (var member in members)
        {
            if (IsMadeUp(member.Pid) && !sent.Contains(member.Pid) && GuildBook.HourOf(member.Pid, war.Week) <= hours)
                SendLike(war, guildId, member.Pid, like ??= Describe(war, guildId, server.Guilds.FindFarthest(guildId) ?? asker));
        }
    }

    /// <summary>Lets a guild without real players bring as many as the other one, each like one of them; and at least somebody.</summary>
    private void Even(GuildWar war, ServerPlayer asker)
    {
        if (war.IsBye)
            return;
        var players = Store.GuildWarPlayersOf(war.SerialCode);
        foreach (var (side, guildId) in war.Guilds.Index())
        {
            var members = Store.GuildMembersOf(guildId);
            if (members.Exists(static member => !IsMadeUp(member.Pid)))
                continue;
            var others = players.FindAll(player => player.guild_id == war.Guilds[1 - side]);
            if (others.Count == 0)
                others.Add(Describe(war, guildId, asker));
            foreach (var (member, other) in members.Zip(others))
                SendLike(war, guildId, member.Pid, other);
        }
    }

    private void SendLike(GuildWar war, long guildId, long pid, NetGuildWarPlayerData like)
    {
        var number = Companions.NumberOf(pid)!.Value;
        var player = NewPlayer(war, guildId);
        var wanted = ArenaOpponents.PowerOf(number, like.battle_point.ReadDigits());
        player.battle_point = ArenaOpponents.Fit(number, like, wanted, server.Tables, player).Power.ToDigits();
        Store.SaveGuildWarPlayer(player);
    }

    private static NetGuildWarPlayerData Describe(GuildWar war, long guildId, ServerPlayer player)
    {
        var own = NewPlayer(war, guildId);
        PlayerBuilds.Describe(player.Data, DECK_TYPE.GUILD_WAR, own);
        own.battle_point = ArenaOpponents.PowerOf(player, DECK_TYPE.GUILD_WAR).ToDigits();
        return own;
    }

    private static NetGuildWarPlayerData NewPlayer(GuildWar war, long guildId) => new()
    {
        match_serial_code = war.SerialCode,
        guild_id = guildId,
        battle_order = -1,
        battle_formation = -1,
        result_flag = -1,
    };

    /// <summary>Gives everybody a place who has none yet, where the fewest are.</summary>
    private void Arrange(GuildWar war)
    {
        foreach (var team in Store.GuildWarPlayersOf(war.SerialCode).GroupBy(static player => player.guild_id).Select(Enumerable.ToList))
        {
            foreach (var player in team.Where(static player => player.battle_order < 0))
            {
                var order = Enumerable.Range(0, GUILD_WAR.TEAM_NUM).MinBy(order => team.Count(other => other.battle_order == order));
                player.battle_formation = Enumerable.Range(0, GUILD_WAR.TEAM_SLOT_NUM).First(slot =>
                    !team.Exists(other => other.battle_order == order && other.battle_formation == slot));
                player.battle_order = order;
                Store.SaveGuildWarPlayer(player);
            }
        }
    }

    /// <summary>Counts the scores. Battles that nobody has reported go to the stronger side.</summary>
    private void Decide(GuildWar war)
    {
        var match = war.Match;
        var players = Store.GuildWarPlayersOf(war.SerialCode);
        if (war.IsBye)
        {
            match.score_1 = ScoreOf(GUILD_WAR_SCORE_TYPE.BYE);
            return;
        }
        var isReported = players.Exists(static player => player.result_flag == 1);
        var winners = new int[GUILD_WAR.TEAM_NUM];
        for (var battle = 0; battle < winners.Length; battle++)
        {
            if (!isReported && PowerOf(0).CompareTo(PowerOf(1)) is not 0 and var stronger)
                match.GetWins(battle, stronger > 0 ? 0 : 1) = 1;
            winners[battle] = Math.Sign(match.GetWins(battle, 0) - match.GetWins(battle, 1));

            BigInteger PowerOf(int side) => players.Where(player => player.guild_id == war.Guilds[side] && player.battle_order == battle)
                .Aggregate(BigInteger.Zero, static (sum, player) => sum + player.battle_point.ReadDigits());
        }
        (match.score_1, match.score_2) = (ScoreOf(winners), ScoreOf(Array.ConvertAll(winners, static winner => -winner)));
    }

    /// <param name="results">Of the battles: 1 for one that was won, −1 for one that was lost.</param>
    private int ScoreOf(int[] results) =>
        ScoreOf(results.Sum() switch { > 0 => GUILD_WAR_SCORE_TYPE.WIN, < 0 => GUILD_WAR_SCORE_TYPE.LOSE, _ => GUILD_WAR_SCORE_TYPE.DRAW })
        + results.Sum(result => ScoreOf(result switch
        {
            > 0 => GUILD_WAR_SCORE_TYPE.WIN_BATTLE,
            < 0 => GUILD_WAR_SCORE_TYPE.LOSE_BATTLE,
            _ => GUILD_WAR_SCORE_TYPE.DRAW_BATTLE,
        }));

    private int ScoreOf(GUILD_WAR_SCORE_TYPE type) => server.Tables.GuildWarScoreTableData.FindData(type)?.score ?? 0;

    private List<NetGuildWarRankInfo> Rank(DateTime last, ServerPlayer asker)
    {
        var scores = Store.AllGuilds().ToDictionary(static guild => guild.Id, static _ => 0);
        for (var i = 0; i < CountedWars; i++)
        {
            var week = last.AddDays(-7 * i);
            // Made-up guilds have always fought each other; with the wars of real ones comes what has truly happened.
            var ofWeek = FindMadeUpEntries(week).ToDictionary(static id => id, id => GuessScore(id, week));
            foreach (var war in Store.GuildWarsOf(week))
            {
                Settle(war, asker);
                (ofWeek[war.Match.guild_id_1], ofWeek[war.Match.guild_id_2]) = (war.Match.score_1, war.Match.score_2);
            }
            foreach (var (guildId, score) in ofWeek)
            {
                // Members of a guild that fought in the last one are paid also when it is gone since.
                if (i == 0 || scores.ContainsKey(guildId))
                    scores[guildId] = scores.GetValueOrDefault(guildId) + score;
            }
        }
        return [.. scores.Where(static entry => entry.Value > 0).OrderByDescending(static entry => entry.Value).ThenBy(static entry => entry.Key)
            .Select(static (entry, i) => new NetGuildWarRankInfo { guild_id = entry.Key, score = entry.Value, rank = i + 1 })];
    }

    private int GuessScore(long guildId, DateTime week)
    {
        var dice = DiceOf(week, guildId);
        return ScoreOf([.. Enumerable.Range(0, GUILD_WAR.TEAM_NUM).Select(_ => dice.Next(0, 2) * 2 - 1)]);
    }
}
