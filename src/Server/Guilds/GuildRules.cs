/*
 * Answers the guild requests of players: founding, joining, leading, attendance, the board and the
 * ranking. All() pairs each request name with a handler, which reads the JSON, turns down the
 * request at the first check that fails, and only then changes the guild through server.Guilds.
 * Requests that lead a guild first pass FindOfficer, and those aimed at a member also pass
 * FindSubject, so rank is judged in one place. Board requests share one GuildTalk, whose Settle
 * must run before a line is added or a page is read. That object and the times in lastWords live
 * in memory here.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>Founding, joining and leading guilds, and what stands on their boards.</summary>
internal sealed class GuildRules(GameServer server, MailRules mails)
{
    /// <summary>
    /// Counts UTF-16 units, and holds for greetings as well as for lines on the board.
    /// </summary>
    private const int LongestText = 200;
    /// <summary>
    /// Caps both the guild list and a page of the board. Asked counts are clamped, so 0 gives 1
    /// entry and 50 gives 20.
    /// </summary>
    private const int MostListed = 20;

    /// <summary>
    /// Keeps answers that are still to come between requests, so adding a line and reading the
    /// board must use the same instance.
    /// </summary>
    private readonly GuildTalk talk = new(server);

    /// <summary>Until when everybody has written on the board.</summary>
    private readonly Dictionary<long, DateTime> lastWords = [];

    private GuildBook Guilds => server.Guilds;

    /// <summary>
    /// The two board requests differ only in answer type and filter. The plain list passes 0, so
    /// Math.Max keeps a typed request from doing the same: a type of 0 or less becomes 1.
    /// </summary>
    public IEnumerable<(string, PlayerRule)> All() =>
    [
        ("createGuild", CreateGuild),
        ("joinGuild", JoinGuild),
        ("leaveGuild", LeaveGuild),
        ("getGuildData", GetGuildData),
        ("getJoinableGuildList", GetJoinableGuildList),
        ("searchGuildByName", (player, ask) => Show<NetSearchGuildByName>(player, Guilds.Find(NameRules.Read(ask, "guildName")))),
        ("appointGuildRole", AppointGuildRole),
        ("updateGuildInfo", UpdateGuildInfo),
        ("banGuildPlayer", BanGuildPlayer),
        ("answerApplicant", AnswerApplicant),
        ("rewardGuildAttendance", RewardGuildAttendance),
        ("addGuildBoard", AddGuildBoard),
        ("removeGuildBoard", RemoveGuildBoard),
        ("getGuildBoardList", (player, ask) => ReadBoard<NetGetGuildBoardList>(player, ask, 0)),
        ("getGuildBoardListByType", (player, ask) => ReadBoard<NetGetGuildBoardListByType>(player, ask, Math.Max(1, ask.Int("type")))),
        ("getGuildRankList", GetGuildRankList),
    ];

    private static NetAnswer Refuse(RESULT_CODE reason) => Refusal.Because(reason);

    private NetAnswer CreateGuild(ServerPlayer player, JsonObject ask)
    {
        var name = NameRules.Read(ask, "name");
        var mark = ask.Int("mark");
        var type = ask.Int("joinType");
        var greeting = ask.Text("greetMessage");
        if (Guilds.FindMember(player.Pid) is not null)
            return Refuse(RESULT_CODE.ERR_ALREADY_JOINED_GUILD);
        if (!StringFilter.IsValidNickName(name, server.Tables) || !IsGoodInfo(mark, type, greeting))
            return Refuse(RESULT_CODE.ERR_INVALID_PARAMETER);
        // Checked before the price is taken, so a name that is already in use costs nothing.
        if (server.Store.FindGuild(name) is not null)
            return Refuse(RESULT_CODE.ERR_DUPLICATE);
        var ledger = new Ledger(player);
        // Without a row for this ticket there is no price and founding is free. Paying is the last
        // check, because nothing after it may refuse.
        if (server.Tables.TicketCostTableData.FindData(TICKET_TYPE.CREATE_GUILD) is { } price && !ledger.TryPay(price.cost_list))
            return Refuse(RESULT_CODE.ERR_NOT_ENOUGH);
        var guild = Guilds.Found(new NetGuildData { name = name, mark = mark, join_type = type, greet_message = greeting }, player);
        var answer = ledger.Answer<NetCreateGuild>();
        answer.guildId = guild.Id;
        answer.guildName = name;
        answer.guildMark = mark;
        return answer;
    }

    /// <summary>
    /// Shared by founding and editing, so both accept the same values. The type comes from a plain
    /// number, which the cast would take whatever it is, hence the test that it is defined.
    /// </summary>
    private bool IsGoodInfo(int mark, int type, string greeting) =>
        server.Tables.GuildMarkTableData.FindData(mark) is not null && Enum.IsDefined((GUILD_JOIN_TYPE)type)
        && greeting.Length <= LongestText && StringFilter.IsValidGreeting(greeting, server.Tables);

    private NetAnswer JoinGuild(ServerPlayer player, JsonObject ask)
    {
        if (Guilds.FindMember(player.Pid) is not null)
            return Refuse(RESULT_CODE.ERR_ALREADY_JOINED_GUILD);
        if (Guilds.Find(ask.Long("guildId")) is not { } guild)
            return Refuse(RESULT_CODE.ERR_GUILD_IS_NOT_EXIST);
        if (Guilds.FindApplication(guild, player.Pid) is not null)
            return Refuse(RESULT_CODE.ERR_ALREADY_APPLIED_TO_GUILD);
        if (guild.JoinType == GUILD_JOIN_TYPE.DENIAL)
            return Refuse(RESULT_CODE.ERR_DENY);
        // Stands before the split into joining and applying, so a full guild takes no applications
        // either.
        if (Guilds.IsFull(guild))
            return Refuse(RESULT_CODE.ERR_FULL);
        // Gives the reason why membership may not change now, or null. Leaving, banning and
        // accepting an applicant ask it too, so a new way in or out should do the same.
        if (Guilds.FindLock(guild) is { } reason)
            return Refuse(reason);
        // DENIAL was turned down above, so whatever is not FREE here ends as an application that
        // waits for AnswerApplicant.
        var isFree = guild.JoinType == GUILD_JOIN_TYPE.FREE;
        if (isFree)
            Guilds.Join(guild, player.Pid);
        else
            Guilds.Apply(guild, player.Pid, player.Player.level);
        return new NetJoinGuild
        {
            resultCode = (int)RESULT_CODE.OK,
            joinResult = (int)(isFree ? GUILD_JOIN_RESULT.OK : GUILD_JOIN_RESULT.APPLIED),
            guildId = guild.Id,
            guildName = guild.Data.name,
            guildMark = guild.Data.mark,
        };
    }

    private NetAnswer LeaveGuild(ServerPlayer player, JsonObject ask)
    {
        if (Guilds.FindMember(player.Pid) is not { } member || Guilds.Find(member.GuildId) is not { } guild)
            return Refuse(RESULT_CODE.ERR_NO_GUILD_JOINED_USER);
        // A master with others in the guild must first hand the role on through AppointGuildRole;
        // alone, he may go.
        if (member.Role == GUILD_ROLE.MASTER && Guilds.MembersOf(guild).Count > 1)
            return Refuse(RESULT_CODE.ERR_CANNOT_LEAVE_GUILD_MASTER);
        if (Guilds.FindLock(guild) is { } reason)
            return Refuse(reason);
        Guilds.Write(guild.Id, player.Pid, GUILD_BOARD_TYPE.LEAVE, "");
        Guilds.Leave(guild, member);
        return new NetLeaveGuild { resultCode = (int)RESULT_CODE.OK, guildId = guild.Id, guildName = guild.Data.name };
    }

    /// <summary>
    /// Asks for no membership: any player may look at any guild by its id.
    /// </summary>
    private NetAnswer GetGuildData(ServerPlayer player, JsonObject ask)
    {
        if (Guilds.Find(ask.Long("guildId")) is not { } guild)
            return Refuse(RESULT_CODE.ERR_GUILD_IS_NOT_EXIST);
        var members = Guilds.MembersOf(guild);
        return new NetGetGuildData
        {
            resultCode = (int)RESULT_CODE.OK,
            guild = Guilds.Describe(guild, player),
            guildPlayers = members.ConvertAll(member => Guilds.Describe(member, guild, player)),
            onlinePlayers = [.. members.Select(static member => member.Pid).Where(Guilds.IsOnline)],
        };
    }

    private NetAnswer GetJoinableGuildList(ServerPlayer player, JsonObject ask)
    {
        // Repeats the checks that JoinGuild makes on the guild itself, so that the list offers no
        // guild that would refuse for those reasons. A change to one belongs in the other.
        var open = Guilds.All().FindAll(guild =>
            guild.JoinType != GUILD_JOIN_TYPE.DENIAL && !Guilds.IsFull(guild) && Guilds.FindLock(guild) is null);
        return new NetGetJoinableGuildList
        {
            resultCode = (int)RESULT_CODE.OK,
            guildList = [.. open.Take(Math.Clamp(ask.Int("count"), 1, MostListed)).Select(guild => Guilds.Describe(guild, player))],
        };
    }

    /// <summary>
    /// Takes null so that the result of a search can be passed straight in. T only decides which
    /// answer carries the guild.
    /// </summary>
    private NetAnswer Show<T>(ServerPlayer player, Guild? guild) where T : NetAnswer, IGuildAnswer, new() => guild is null
        ? Refuse(RESULT_CODE.ERR_GUILD_IS_NOT_EXIST)
        : new T { resultCode = (int)RESULT_CODE.OK, Guild = Guilds.Describe(guild, player) };

    private NetAnswer UpdateGuildInfo(ServerPlayer player, JsonObject ask)
    {
        if (FindOfficer(player, out var guild) is null)
            return Refuse(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD);
        var mark = ask.Int("mark");
        // The keys differ from those of createGuild, which sends joinType and greetMessage.
        var type = ask.Int("join_type");
        var greeting = ask.Text("greet_message");
        if (!IsGoodInfo(mark, type, greeting))
            return Refuse(RESULT_CODE.ERR_INVALID_PARAMETER);
        // The shared guild data is changed in place, so all three values have to be checked before
        // the first is set. Change then has to be told.
        guild.Data.mark = mark;
        guild.Data.join_type = type;
        guild.Data.greet_message = greeting;
        Guilds.Change(guild);
        return Show<NetUpdateGuildInfo>(player, guild);
    }

    private NetAnswer AppointGuildRole(ServerPlayer player, JsonObject ask)
    {
        var role = (GUILD_ROLE)ask.Int("targetRole");
        if (!Enum.IsDefined(role))
            return Refuse(RESULT_CODE.ERR_INVALID_PARAMETER);
        // Only a master can make a master. A sub-master may still raise a plain member to
        // SUB_MASTER, but cannot touch another sub-master, for FindSubject wants a lower role.
        if (FindOfficer(player, out var guild) is not { } officer || (role == GUILD_ROLE.MASTER && officer.Role != GUILD_ROLE.MASTER))
            return Refuse(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD);
        if (FindSubject(officer, ask.Long("targetPid"), out var refusal) is not { } target)
            return refusal;
        // Kept before SetRole, because the board entry names both the old and the new role.
        var before = target.Role;
        Guilds.SetRole(guild, target, role);
        // Whoever hands on the lead steps down to SUB_MASTER, otherwise the guild would have two
        // masters.
        if (role == GUILD_ROLE.MASTER)
            Guilds.SetRole(guild, officer, GUILD_ROLE.SUB_MASTER);
        var shown = Guilds.Describe(target, guild, player);
        Guilds.Write(guild.Id, target.Pid, GUILD_BOARD_TYPE.APPOINT_ROLE, JsonSerializer.Serialize(
            new NetGuildBoardAppointRoleData { pid = target.Pid, name = shown.name, beforeRole = (int)before, afterRole = (int)role }, NetJson.Options));
        return new NetAppointGuildRole
        {
            resultCode = (int)RESULT_CODE.OK,
            guild = Guilds.Describe(guild, player),
            playerOverview = Guilds.Describe(officer, guild, player),
            targetPlayerOverview = shown,
        };
    }

    private NetAnswer BanGuildPlayer(ServerPlayer player, JsonObject ask)
    {
        if (FindOfficer(player, out var guild) is not { } officer)
            return Refuse(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD);
        if (FindSubject(officer, ask.Long("targetPid"), out var refusal) is not { } target)
            return refusal;
        if (Guilds.FindLock(guild) is { } reason)
            return Refuse(reason);
        Guilds.Leave(guild, target);
        // No longer a member, so he is described as a player and not through the guild.
        var gone = Guilds.DescribePlayer(target.Pid, player);
        Guilds.Write(guild.Id, target.Pid, GUILD_BOARD_TYPE.BAN, JsonSerializer.Serialize(
            new NetGuildBoardBanData { pid = target.Pid, name = gone.name }, NetJson.Options));
        // The mail holds no reward, only which guild it was. It is skipped when the player is not
        // found, and the ban stands all the same.
        if (server.FindPlayer(target.Pid) is { } banned)
            mails.Send(banned, MAIL_TYPE.BAN_GUILD, default, JsonSerializer.Serialize(
                new NetMailboxGuildInfoData { guildId = guild.Id, guildName = guild.Data.name, guildMark = guild.Data.mark }, NetJson.Options));
        // Described after the removal and used for both the push and the answer, so both show the
        // same state.
        var shown = Guilds.Describe(guild, player);
        server.Push(target.Pid, "banResultFromGuild", new JsonObject { ["guild"] = JsonSerializer.SerializeToNode(shown, NetJson.Options) });
        return new NetBanGuildPlayer
        {
            resultCode = (int)RESULT_CODE.OK,
            guild = shown,
            playerOverview = Guilds.Describe(officer, guild, player),
            targetPlayerOverview = gone,
        };
    }

    private NetAnswer AnswerApplicant(ServerPlayer player, JsonObject ask)
    {
        if (FindOfficer(player, out var guild) is not { } officer)
            return Refuse(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD);
        var pid = ask.Long("targetPid");
        // Only 1 accepts; any other number declines.
        var isWanted = ask.Int("answer") == 1;
        // This check and those for room and lock apply only to accepting. An application can thus
        // still be declined when the applicant has joined elsewhere or the guild is full.
        if (isWanted && Guilds.FindMember(pid) is not null)
            return Refuse(RESULT_CODE.ERR_ALREADY_JOINED_GUILD);
        if (Guilds.FindApplication(guild, pid) is not { } application)
            return Refuse(RESULT_CODE.ERR_NO_APPLICANT_GUILD);
        if (isWanted && Guilds.IsFull(guild))
            return Refuse(RESULT_CODE.ERR_FULL);
        if (isWanted && Guilds.FindLock(guild) is { } reason)
            return Refuse(reason);
        // The application is settled either way, and before the join.
        Guilds.Answer(application);
        var joined = isWanted ? Guilds.Join(guild, pid) : null;
        if (joined is not null)
            Guilds.TellJoined(guild, joined, player);
        return new NetAnswerApplicant
        {
            resultCode = (int)RESULT_CODE.OK,
            guild = Guilds.Describe(guild, player),
            playerOverview = Guilds.Describe(officer, guild, player),
            targetPlayerOverview = joined is null ? Guilds.DescribePlayer(pid, player) : Guilds.Describe(joined, guild, player),
        };
    }

    private NetAnswer RewardGuildAttendance(ServerPlayer player, JsonObject ask)
    {
        if (Guilds.FindMember(player.Pid) is not { } member || Guilds.Find(member.GuildId) is not { } guild)
            return Refuse(RESULT_CODE.ERR_NO_GUILD_JOINED_USER);
        // The flag is set through the ledger below, which is what stops a second claim.
        if (player.Player.is_guild_attend != 0)
            return Refuse(RESULT_CODE.ERR_ALREADY_RECEIVED_REWARD);
        // The experience goes to the guild, the diamonds to the player.
        Guilds.Attend(guild, member, FindValue("GUILD_ATTEND_EXP"));
        var ledger = new Ledger(player);
        ledger.Set(PLAYER_PROPERTY_TYPE.is_guild_attend, 1);
        ledger.Add([new Reward(REWARD_TYPE.DIAMOND, 0, FindValue("GUILD_ATTEND_DIAMOND"))]);
        return ledger.Answer<NetRewardGuildAttendance>();
    }

    /// <summary>
    /// A constant missing from the table counts as 0, so attendance then still works but brings
    /// nothing.
    /// </summary>
    private int FindValue(string name) => server.Tables.ConstValueTableData.Infos.Find(row => row.name == name)?.value ?? 0;

    private NetAnswer AddGuildBoard(ServerPlayer player, JsonObject ask)
    {
        if (Guilds.FindMember(player.Pid) is not { } member)
            return Refuse(RESULT_CODE.ERR_NO_GUILD_JOINED_USER);
        var line = ask.Text("message");
        // Players may post text only. Entries such as BAN or APPOINT_ROLE are written by the
        // handlers themselves, so nobody can fake one.
        if (ask.Int("type") != (int)GUILD_BOARD_TYPE.TEXT_MESSAGE || line.Length > LongestText || StringFilter.IsBlank(line) || !StringFilter.IsLine(line))
            return Refuse(RESULT_CODE.ERR_INVALID_PARAMETER);
        // Hands over the dictionary's own slot, so MaySpeak can set the new time in place. A
        // first-time writer gets a slot with the default date. It comes after the text checks, so
        // a malformed line never reaches it.
        if (!ChatRules.MaySpeak(ref CollectionsMarshal.GetValueRefOrAddDefault(lastWords, player.Pid, out _), player.Now))
            return Refuse(RESULT_CODE.ERR_DENY);
        // Settle writes only made-up lines later than the last text on the board. If the player's
        // line went in first, those due before it would be lost.
        talk.Settle(member.GuildId);
        var entry = Guilds.Write(member.GuildId, player.Pid, GUILD_BOARD_TYPE.TEXT_MESSAGE, GuildTalk.Write(line));
        // Gets the bare line, not the JSON that was stored. An answer it brings about appears at a
        // later Settle, once its time has come.
        talk.Hear(entry, line);
        return new NetAddGuildBoard { resultCode = (int)RESULT_CODE.OK, guildBoardData = entry };
    }

    /// <summary>Officers clear the board; everybody takes back what he wrote himself.</summary>
    private NetAnswer RemoveGuildBoard(ServerPlayer player, JsonObject ask)
    {
        var serial = ask.Text("serial_code");
        // Reads one entry below number + 1, so for "42" it asks for the one before 43. If 42 is
        // gone, an older one may come back, which the comparison of serials rejects. long.MaxValue
        // is excluded because adding 1 would overflow. Reading by the member's own guild keeps
        // other boards out of reach.
        if (Guilds.FindMember(player.Pid) is not { } member || !long.TryParse(serial, out var number) || number is <= 0 or long.MaxValue
            || server.Store.ReadGuildBoard(member.GuildId, number + 1, 1, 0) is not [var entry] || entry.serial_code != serial)
            return Refuse(RESULT_CODE.ERR_NO_GUILD_BOARD);
        // Without a role, a member cannot remove entries about himself, such as a change of role,
        // but only his text.
        if (member.Role == GUILD_ROLE.NONE && (entry.pid != player.Pid || entry.type != (int)GUILD_BOARD_TYPE.TEXT_MESSAGE))
            return Refuse(RESULT_CODE.ERR_NO_PERMISSION_TO_BOARD);
        server.Store.DeleteGuildBoard(serial);
        return new NetRemoveGuildBoard { resultCode = (int)RESULT_CODE.OK, serial_code = serial };
    }

    private NetAnswer ReadBoard<T>(ServerPlayer player, JsonObject ask, int type) where T : NetAnswer, IGuildBoardAnswer, new()
    {
        if (Guilds.FindMember(player.Pid) is not { } member || Guilds.Find(member.GuildId) is null)
            return Refuse(RESULT_CODE.ERR_NO_GUILD_JOINED_USER);
        // A missing, unreadable or non-positive serial starts at the newest entry; otherwise the
        // page continues below the last one the reader has seen.
        var before = long.TryParse(ask.Text("last_serial_code"), out var last) && last > 0 ? last : long.MaxValue;
        // Made-up lines that are due have to be written first, or this page would lack them.
        talk.Settle(member.GuildId);
        var entries = server.Store.ReadGuildBoard(member.GuildId, before, Math.Clamp(ask.Int("count"), 1, MostListed), type);
        // Made-up members' lines are stored as the number of a text, so each reader gets them in
        // his own language.
        entries.ForEach(entry => talk.Translate(entry, player.Pid));
        return new T { resultCode = (int)RESULT_CODE.OK, Entries = entries };
    }

    private NetAnswer GetGuildRankList(ServerPlayer player, JsonObject ask)
    {
        // Any type other than BOSS ranks by total attack.
        var isBoss = ask.Int("guildRankType") == (int)GUILD_RANK_TYPE.BOSS;
        var guilds = Guilds.All().ConvertAll(guild => Guilds.Describe(guild, player));
        // Equal scores go by the lower id and still get different ranks: guilds 3 and 8 with 500
        // each become 1 and 2. This keeps the order the same from one request to the next.
        var ranked = guilds.OrderByDescending(ScoreOf).ThenBy(static guild => guild.guild_id)
            .Select((guild, i) => (Guild: guild, Info: new NetGuildRankInfo { guild_id = guild.guild_id, score = $"{ScoreOf(guild)}", rank = i + 1 })).ToList();
        // Without a match this is a default tuple with both parts null, which the answer replaces
        // with a score of "0" and an empty guild.
        var own = ranked.Find(entry => entry.Guild.guild_id == player.Player.guild_id);
        return new NetGetGuildRankList
        {
            resultCode = (int)RESULT_CODE.OK,
            // All of them are on the first page.
            rankList = ask.Int("page") > 1 ? [] : ranked.ConvertAll(static entry => entry.Info),
            guildList = ask.Int("page") > 1 ? [] : ranked.ConvertAll(static entry => entry.Guild),
            ownRankInfo = own.Info ?? new NetGuildRankInfo { score = "0" },
            ownGuildInfo = own.Guild ?? new NetGuildData(),
        };

        // Scores are texts and must be compared as numbers: as text, "900" would come before
        // "1000".
        BigInteger ScoreOf(NetGuildData guild) => BigInteger.Parse(isBoss ? guild.score_guild_boss : guild.total_atk);
    }

    /// <summary>The player as an officer of his guild; none when he leads nobody.</summary>
    private GuildMember? FindOfficer(ServerPlayer player, out Guild guild)
    {
        // Stays null whenever the method returns null, so callers may use the guild only after
        // checking the result.
        guild = null!;
        // Relies on the numeric order of the roles: SUB_MASTER and everything above it counts as
        // an officer.
        if (Guilds.FindMember(player.Pid) is not { Role: >= GUILD_ROLE.SUB_MASTER } member || Guilds.Find(member.GuildId) is not { } found)
            return null;
        guild = found;
        return member;
    }

    /// <summary>
    /// Finds the member an officer wants to act on. Either the member is returned or refusal is
    /// set, never both, so callers can return refusal as it is.
    /// </summary>
    private GuildMember? FindSubject(GuildMember officer, long pid, out NetAnswer refusal)
    {
        refusal = null!;
        // Members of other guilds are reported as not found. The target must rank strictly lower,
        // which also keeps officers from acting on equals or on themselves.
        if (Guilds.FindMember(pid) is not { } target || target.GuildId != officer.GuildId)
            refusal = Refuse(RESULT_CODE.ERR_NOT_FOUND_GUILD_PLAYER);
        else if (target.Role >= officer.Role)
            refusal = Refuse(RESULT_CODE.ERR_NO_PERMISSION_TO_GUILD);
        else
            return target;
        return null;
    }
}
