/*
 * Answers the guild war requests of players. A handler refuses at the first check that fails,
 * usually membership or phase before the values sent, and only then reads or changes the war.
 * FindWar ties a request to this week's match of the player's own guild, while GuildWars keeps the
 * schedule, finds opponents and counts scores. Looking up a war there can create or settle it, so
 * requests that only ask may write to the store too. A team has to be sent before it can be
 * arranged or report a result, since both look for its stored fighter.
 */
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>The guild war as its members take part: entering, sending teams, arranging them, fighting.</summary>
internal sealed class GuildWarRules(GameServer server, GuildWars wars)
{
    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("guildWarGetBaseData", GetBaseData),
        ("guildWarUpdateParticipationState", UpdateParticipationState),
        ("guildWarGetMatchData", GetMatchData),
        ("guildWarGetPlayerData", GetPlayerData),
        ("guildWarUpdatePlayerSnapshotData", UpdatePlayerSnapshotData),
        ("guildWarUpdateFormationData", UpdateFormationData),
        ("guildWarReportBattleResult", ReportBattleResult),
        ("guildWarGetRankList", GetRankList),
    ];

    private static NetAnswer Refuse(RESULT_CODE reason) => Refusal.Because(reason);

    private static NetAnswer Accept<T>() where T : NetAnswer, new() => new T { resultCode = (int)RESULT_CODE.OK };

    /// <summary>
    /// An empty list passes; [3, 3] fails, with one distinct value against two.
    /// </summary>
    private static bool AreDistinct<T>(List<T> things) => things.Distinct().Count() == things.Count;

    /// <summary>Places of a battle, each for one fighter. Whoever leaves the battles goes to none.</summary>
    private static bool AreFree(List<(int Order, int Place)> spots)
    {
        // The pairs (-1, -1) are dropped first, so several fighters can be left out at once
        // without counting as duplicates. A half-set pair such as (-1, 2) stays in and fails the
        // range check.
        var taken = spots.FindAll(static spot => spot != (-1, -1));
        return AreDistinct(taken)
            && taken.TrueForAll(static spot => spot.Order is >= 0 and < GUILD_WAR.TEAM_NUM && spot.Place is >= 0 and < GUILD_WAR.TEAM_SLOT_NUM);
    }

    /// <summary>Tells how the war stands. Everybody asks at every start, also without a guild.</summary>
    private NetAnswer GetBaseData(ServerPlayer player, JsonObject ask)
    {
        if (FindGuild(player, out _) is not { } guild)
            return Refuse(RESULT_CODE.ERR_NOT_EXIST);
        var war = wars.Find(guild, player);
        // Null when the guild has no points from the counted weeks, because Rank lists only totals
        // above zero.
        var place = wars.Rank(player).Find(info => info.guild_id == guild.Id);
        // A guild that sits out this week still gets an answer while it holds a place from earlier
        // ones.
        if (!wars.HasEntered(guild) && place is null)
            return Refuse(RESULT_CODE.ERR_NOT_EXIST);
        // False both without a war and for a bye. Where it is true, war is not null, which the
        // serial code below relies on.
        var isMatched = war is { IsBye: false };
        return new NetGuildWarGetBaseData
        {
            resultCode = (int)RESULT_CODE.OK,
            guildWarRank = new NetGuildWarRankData
            {
                guild_id = guild.Id,
                score = place?.score ?? 0,
                state = wars.HasEntered(guild) ? 1 : 0,
                match_serial_code = isMatched ? war!.SerialCode : 0,
                valid = isMatched ? 1 : 0,
            },
            rank = place?.rank ?? 0,
        };
    }

    private NetAnswer UpdateParticipationState(ServerPlayer player, JsonObject ask)
    {
        if (FindGuild(player, out var role) is not { } guild || role == GUILD_ROLE.NONE)
            return Refuse(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD);
        if (wars.Phase != GUILD_WAR_SCHEDULE_TYPE.BEGIN)
            return Refuse(RESULT_CODE.ERR_NOT_ON_SCHEDULE);
        // Entering is the only change taken here; an entry cannot be withdrawn by sending another
        // state.
        if (ask.Int("state") != 1)
            return Refuse(RESULT_CODE.ERR_INVALID_PARAMETER);
        wars.Enter(guild);
        return new NetGuildWarUpdateParticipationState { resultCode = (int)RESULT_CODE.OK, state = 1 };
    }

    private NetAnswer GetMatchData(ServerPlayer player, JsonObject ask)
    {
        if (FindWar(player, ask, wars.Phase.IsInWar(), out var refusal) is not { } war)
            return refusal;
        // Read after FindWar, whose settling may just have stored made-up teams or given out
        // places.
        var players = server.Store.GuildWarPlayersOf(war.SerialCode);
        return new NetGuildWarGetMatchData
        {
            resultCode = (int)RESULT_CODE.OK,
            guildWarMatch = war.Match,
            guildList = [.. war.Guilds.Select(id => server.Guilds.Describe(server.Guilds.Find(id)!, player))],
            pidList1 = PidsOf(war.Match.guild_id_1),
            pidList2 = PidsOf(war.Match.guild_id_2),
        };

        // Lists those whose team is stored for this match, not the whole membership.
        List<long> PidsOf(long guildId) => [.. players.Where(fighter => fighter.guild_id == guildId).Select(static fighter => fighter.pid)];
    }

    private NetAnswer GetPlayerData(ServerPlayer player, JsonObject ask)
    {
        if (FindWar(player, ask, wars.Phase.IsInWar(), out var refusal) is not { } war)
            return refusal;
        var guildId = ask.Long("targetGuildId");
        var pids = ask.List<long>("pidList");
        if (!war.Guilds.Contains(guildId) || server.Guilds.Find(guildId) is not { } guild)
            return Refuse(RESULT_CODE.ERR_WRONG_TARGET);
        // Pids without a team on that side are dropped silently, so the answer may hold fewer than
        // were asked for.
        var fighters = server.Store.GuildWarPlayersOf(war.SerialCode).FindAll(fighter => fighter.guild_id == guildId && pids.Contains(fighter.pid));
        return new NetGuildWarGetPlayerData
        {
            resultCode = (int)RESULT_CODE.OK,
            guildWarPlayerList = fighters,
            playerOverviewList = [.. server.Guilds.MembersOf(guild).Where(member => fighters.Exists(fighter => fighter.pid == member.Pid))
                .Select(member => server.Guilds.Describe(member, guild, player))],
        };
    }

    private NetAnswer UpdatePlayerSnapshotData(ServerPlayer player, JsonObject ask)
    {
        if (FindWar(player, ask, wars.Phase.IsSnapshot(), out var refusal) is not { } war)
            return refusal;
        // The team is built from the server's own data, not from the request. Sending also notes
        // the war as unpaid, and without that note Pay gives no rank reward for it.
        wars.Send(war, player.Player.guild_id, player);
        return Accept<NetGuildWarUpdatePlayerSnapshotData>();
    }

    private NetAnswer UpdateFormationData(ServerPlayer player, JsonObject ask)
    {
        if (FindGuild(player, out var role) is not { } guild || role == GUILD_ROLE.NONE)
            return Refuse(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD);
        if (FindWar(player, ask, wars.Phase.IsFormation(), out var refusal) is not { } war)
            return refusal;
        // The three lists run in parallel: pids [7, 9], orders [0, 0] and places [1, 2] put 7 in
        // slot 1 and 9 in slot 2 of battle 0.
        var pids = ask.List<long>("pidList");
        var orders = ask.List<int>("battleOrderList");
        var places = ask.List<int>("battleFormationList");
        var team = server.Store.GuildWarPlayersOf(war.SerialCode).FindAll(fighter => fighter.guild_id == guild.Id);
        var areOfTeam = AreDistinct(pids) && pids.TrueForAll(pid => team.Exists(fighter => fighter.pid == pid));
        // The counts are compared before the lists are zipped, since Zip stops at the shorter one
        // and would hide a missing entry.
        if (pids.Count == 0 || orders.Count != pids.Count || places.Count != pids.Count || !areOfTeam || !AreFree([.. orders.Zip(places)]))
            return Refuse(RESULT_CODE.ERR_INVALID_PARAMETER);
        // AreFree has compared only the spots within the request, so Place gets the whole team
        // along with them.
        foreach (var fighter in GuildWarFormation.Place(team, pids, orders, places))
            server.Store.SaveGuildWarPlayer(fighter);
        return new NetGuildWarUpdateFormationData { resultCode = (int)RESULT_CODE.OK, pidList = pids };
    }

    /// <summary>
    /// Takes in who won. Everybody who fights has seen the same five battles, and tells it once; who has no connection then has time until the scores are
    /// counted.
    /// </summary>
    private NetAnswer ReportBattleResult(ServerPlayer player, JsonObject ask)
    {
        // What counts is when the battle was won, not when it is reported; without such a time it
        // passes as one of the fight. A win from FIGHT may still arrive during SCORE and is
        // expired after that, while a win from another phase makes FindWar refuse it as off
        // schedule.
        var isOfFight = ask.WonAt(player.Now) is not { } won || wars.PhaseAt(won) == GUILD_WAR_SCHEDULE_TYPE.FIGHT;
        if (isOfFight && wars.Phase is not (GUILD_WAR_SCHEDULE_TYPE.FIGHT or GUILD_WAR_SCHEDULE_TYPE.SCORE))
            return Refuse(RESULT_CODE.ERR_TIME_EXPIRED);
        if (FindWar(player, ask, isOfFight, out var refusal) is not { } war)
            return refusal;
        if (server.Store.GuildWarPlayersOf(war.SerialCode).Find(fighter => fighter.pid == player.Pid) is not { } me)
            return Refuse(RESULT_CODE.ERR_NOT_PATICIPATED_IN);
        // The flag starts at -1 and Report sets it to 1, so a second report cannot add its wins
        // again.
        if (me.result_flag == 1)
            return Refuse(RESULT_CODE.ERR_ARLEADY_PROCESSED_REQ);
        // The request counts battles from 1 and the array from 0: battleResult3 lands in
        // winners[2].
        int[] winners = [.. Enumerable.Range(1, GUILD_WAR.TEAM_NUM).Select(battle => ask.Int($"battleResult{battle}"))];
        // 0 means that nobody won and adds no win; 1 stands for guild_id_1 and 2 for guild_id_2.
        if (!Array.TrueForAll(winners, static winner => winner is >= 0 and <= GUILD_WAR.CAMP_NUM))
            return Refuse(RESULT_CODE.ERR_INVALID_PARAMETER);
        // The first report replaces wins that strength had decided, and one that comes after
        // scoring has the scores counted again.
        wars.Report(war, me, winners);
        return Accept<NetGuildWarReportBattleResult>();
    }

    private NetAnswer GetRankList(ServerPlayer player, JsonObject ask)
    {
        var (page, count) = ask.Page();
        var ranked = wars.Rank(player);
        // Pages count from 1: page 2 with 20 a page skips the first 20.
        var shown = ranked.Skip((page - 1) * count).Take(count).ToList();
        // The page count rounds up: 41 guilds at 20 a page give 60 / 20 = 3, and an empty ranking
        // gives 0. Rank has already left out guilds that are gone, so each one shown can be looked
        // up.
        return new NetGuildWarGetRankList
        {
            resultCode = (int)RESULT_CODE.OK,
            guildWarRankInfoList = shown,
            guildList = shown.ConvertAll(info => server.Guilds.Describe(server.Guilds.Find(info.guild_id)!, player)),
            page = page,
            maxPage = (ranked.Count + count - 1) / count,
        };
    }

    private Guild? FindGuild(ServerPlayer player, out GUILD_ROLE role)
    {
        var member = server.Guilds.FindMember(player.Pid);
        // Without a membership the role is NONE, which callers test to refuse outsiders.
        role = member?.Role ?? GUILD_ROLE.NONE;
        return member is null ? null : server.Guilds.Find(member.GuildId);
    }

    /// <summary>The match of the player's own guild, when that is the one that was asked for.</summary>
    private GuildWar? FindWar(ServerPlayer player, JsonObject ask, bool isTime, out NetAnswer refusal)
    {
        // Set before anything is tested, so a caller that gets null has its answer ready. At the
        // right time it covers a missing guild, a bye and a foreign serial code alike.
        refusal = Refuse(isTime ? RESULT_CODE.ERR_NOT_IN_MATCHING : RESULT_CODE.ERR_NOT_ON_SCHEDULE);
        // The time is tested first, so a request in the wrong phase never reaches wars.Find and
        // starts or settles nothing. Comparing the serial code keeps a request about an older
        // match from acting on this week's.
        return isTime && FindGuild(player, out _) is { } guild && wars.Find(guild, player) is { IsBye: false } war
            && war.SerialCode == ask.Long("matchSerialCode") ? war : null;
    }
}
