using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>
/// All guilds and their members, real and made up. Made-up ones live by seed and clock: what they did meanwhile is settled when somebody
/// looks.
/// </summary>
internal sealed class GuildBook
{
    private const int RoomAtLevelZero = 20;
    private const int MostWaiting = 20;
    private const int MostDaysCounted = 60;
    private const int LeastAnswerSeconds = 60, MostAnswerSeconds = 180;

    /// <summary>Some made-up players miss a day.</summary>
    private const int HoursWithMissed = 30;

    private const int OnlineOneIn = 5;

    /// <summary>Notes how all guilds stood when a day ended, by that day.</summary>
    private const string BossDayNote = "guild_boss_day";

    /// <summary>Boards of what real members have dealt to the boss, one for each day.</summary>
    private const string BossBoards = "guild_boss_";

    /// <summary>What parties deal to the guild's boss for each point of their power: from 280 in the first days to 170 in the third month.</summary>
    private const int BossScoreForPower = 200;

    private const int LeastLuck = 85, MostLuck = 115;

    /// <summary>Those that were founded first keep up with the farthest player; each of the others stays behind by another tenth of the way.</summary>
    private const int GuildsAtTheTop = 5;

    private const double TenthOfTheWay = 0.1;

    private static readonly GuildStrength beginner = new(default, "100", 1);

    private static readonly TimeSpan firstApplicant = TimeSpan.FromMinutes(2);
    private static readonly TimeSpan nextApplicant = TimeSpan.FromHours(3);
    private static readonly TimeSpan waitsFor = TimeSpan.FromDays(3);
    private static readonly TimeSpan longestAbsence = TimeSpan.FromDays(7);

    private static readonly (string Name, int Mark, int Exp, int Members, GUILD_JOIN_TYPE Type)[] madeUp =
    [
        ("Lanterns", 2, 52000, 28, GUILD_JOIN_TYPE.PERMISSION), ("Mossfolk", 3, 41000, 26, GUILD_JOIN_TYPE.FREE),
        ("Reedsong", 1, 33000, 24, GUILD_JOIN_TYPE.PERMISSION), ("Otters", 4, 21000, 22, GUILD_JOIN_TYPE.FREE),
        ("Emberfen", 5, 1000, 21, GUILD_JOIN_TYPE.FREE), ("Fogwalk", 6, 9000, 18, GUILD_JOIN_TYPE.DENIAL),
        ("Teapot", 7, 7000, 17, GUILD_JOIN_TYPE.FREE), ("Nightjar", 8, 5000, 15, GUILD_JOIN_TYPE.PERMISSION),
        ("Puddles", 9, 3500, 14, GUILD_JOIN_TYPE.FREE), ("Saplings", 10, 500, 12, GUILD_JOIN_TYPE.FREE),
    ];

    private readonly GameServer server;

    public GuildBook(GameServer server)
    {
        this.server = server;
        server.Store.Change(FoundMadeUp);
    }

    /// <summary>Why nobody may come to a guild or go now; none when everybody may.</summary>
    public Func<Guild, RESULT_CODE?> FindLock { get; set; } = static _ => null;

    private AccountStore Store => server.Store;

    public Guild? Find(long guildId) => Store.FindGuild(guildId) is { } guild ? Settle(guild) : null;

    public Guild? Find(string name) => Store.FindGuild(name) is { } guild ? Settle(guild) : null;

    public List<Guild> All() => Store.AllGuilds().ConvertAll(Settle);

    /// <summary>A player as a member of his guild; none for who is in no guild.</summary>
    public GuildMember? FindMember(long pid) => Store.FindGuildMember(pid);

    public List<GuildMember> MembersOf(Guild guild) => Store.GuildMembersOf(guild.Id);

    public int RoomOf(Guild guild) => RoomAtLevelZero + TableUtil.GetGuildLevel(guild.Data.exp, server.Tables);

    public bool IsFull(Guild guild) => MembersOf(guild).Count >= RoomOf(guild);

    public Guild Found(NetGuildData data, ServerPlayer founder)
    {
        data.guild_id = Store.CreateGuild(data.name);
        data.reg_date = server.Now;
        data.master_pid = founder.Pid;
        var guild = new Guild { Data = data, NextApplicant = server.Now + firstApplicant };
        Enter(guild, founder.Pid, GUILD_ROLE.MASTER, server.Now);
        BeginDay(guild);
        Store.SaveGuild(guild);
        Write(guild.Id, founder.Pid, GUILD_BOARD_TYPE.CREATE, "");
        return guild;
    }

    public GuildMember Join(Guild guild, long pid) => Join(guild, pid, server.Now);

    /// <summary>Lets a member go. Who goes last takes the guild along.</summary>
    public void Leave(Guild guild, GuildMember member)
    {
        Store.DeleteGuildMember(member.Pid);
        Mark(member.Pid, null);
        if (MembersOf(guild).Count == 0)
            Store.DeleteGuild(guild.Id);
    }

    public void SetRole(Guild guild, GuildMember member, GUILD_ROLE role)
    {
        member.Role = role;
        Store.SaveGuildMember(member);
        if (role == GUILD_ROLE.MASTER)
            guild.Data.master_pid = member.Pid;
        Store.SaveGuild(guild);
    }

    public void Attend(Guild guild, GuildMember member, int exp)
    {
        member.Attended = server.Now;
        guild.Data.exp += exp;
        Store.SaveGuildMember(member);
        Store.SaveGuild(guild);
    }

    /// <summary>Saves a changed guild, and its name and mark with its members.</summary>
    public void Change(Guild guild)
    {
        Store.SaveGuild(guild);
        foreach (var member in MembersOf(guild))
            Mark(member.Pid, guild);
    }

    /// <summary>Describes a guild as somebody sees it.</summary>
    public NetGuildData Describe(Guild guild, ServerPlayer asker)
    {
        var members = MembersOf(guild);
        var data = guild.Data;
        data.member_num = members.Count;
        data.member_max = RoomOf(guild);
        var master = DescribePlayer(data.master_pid, asker);
        data.master_name = master.name;
        data.master_last_play_date = master.last_login_date;
        data.score_guild_boss = BossScoreOf(members, guild, server.Now.Date).ToDigits();
        data.total_atk = Sum(members.ConvertAll(member => PowerOf(member, guild, server.Now.Date))).ToDigits();
        return data;
    }

    public NetPlayerOverviewData Describe(GuildMember member, Guild guild, ServerPlayer asker)
    {
        var overview = DescribePlayer(member.Pid, asker);
        overview.guild_id = guild.Id;
        overview.guild_name = guild.Data.name;
        overview.guild_mark = guild.Data.mark;
        overview.guild_role = (int)member.Role;
        overview.last_guild_attend_date = member.Attended;
        if (Companions.NumberOf(member.Pid) is not null)
        {
            var lastVisit = LastVisitOf(member.Pid);
            overview.last_guild_attend_date = lastVisit;
            overview.last_login_date = overview.last_logout_date = lastVisit > member.Since ? lastVisit : member.Since;
        }
        overview.score_guild_boss = BossScoreOf(member, guild, server.Now.Date).ToDigits();
        return overview;
    }

    /// <summary>Describes somebody who need not be in a guild.</summary>
    public NetPlayerOverviewData DescribePlayer(long pid, ServerPlayer asker)
    {
        if (Companions.NumberOf(pid) is not { } number)
        {
            var overview = server.FindPlayer(pid) is { } player ? RankRules.Introduce(player.Player) : new NetPlayerOverviewData { pid = pid };
            overview.total_atk = PowerOf(pid).ToDigits();
            return overview;
        }
        var (level, power) = ProgressOf(number);
        var known = Companions.Introduce(number, asker, level);
        known.total_atk = power.ToDigits();
        known.last_login_date = server.Now.Date;
        if (FindMember(pid) is { } member && Find(member.GuildId) is { } guild)
        {
            known.guild_id = guild.Id;
            known.guild_name = guild.Data.name;
            known.guild_mark = guild.Data.mark;
        }
        return known;
    }

    /// <summary>How far a made-up player has come, whoever asks and in whichever list.</summary>
    public (int Level, BigInteger Power) ProgressOf(int number)
    {
        // Who is in no guild goes along with the first.
        var guild = (FindMember(Companions.PidOf(number)) is { } member ? Find(member.GuildId) : null) ?? Find(madeUp[0].Name);
        var (_, power, level) = guild is null ? beginner : StrengthOn(guild, server.Now.Date);
        return (Companions.LevelOf(number, level), ArenaOpponents.PowerOf(number, power.ReadDigits()));
    }

    /// <summary>The real player after whom a made-up one takes.</summary>
    public ServerPlayer FindMeasure(long pid, ServerPlayer asker) =>
        (FindMember(pid) is { } member ? FindFarthest(member.GuildId) : null) ?? FindFarthest() ?? asker;

    /// <summary>The farthest real player of that guild.</summary>
    public ServerPlayer? FindFarthest(long guildId) => Store.GuildMembersOf(guildId).Where(static member => Companions.NumberOf(member.Pid) is null)
        .Select(member => server.FindPlayer(member.Pid)).OfType<ServerPlayer>().MaxBy(static player => player.Player.level);

    public bool IsOnline(long pid) => Companions.NumberOf(pid) is null
        ? server.FindSession(pid) is not null
        : HourOf(pid, server.Now.Date) <= server.Now.Hour && DiceOf(pid, server.Now.Date, server.Now.Hour + 1).Next(0, OnlineOneIn) == 0;

    /// <summary>Notes what a player has dealt, and gives his best of that day.</summary>
    public BigInteger NoteBossScore(long pid, BigInteger damage, DateTime day)
    {
        var board = BoardOf(day);
        var score = BigInteger.Max(damage, Store.FindScore(board, pid) ?? 0);
        Store.SetScore(board, pid, score);
        return score;
    }

    /// <param name="unpaid">Nobody asks for earlier days any more: nothing of them stays. Who fought yesterday may still tell of it.</param>
    public void KeepBossDay(DateTime day, IEnumerable<DateTime> unpaid)
    {
        Store.WriteNote(BossDayNote, DateUtil.GetDays(day), ReadBossDay(day));
        List<DateTime> kept = [server.Now.Date, day, .. unpaid];
        Store.KeepDays(BossDayNote, kept);
        Store.KeepBoards(BossBoards, kept.ConvertAll(BoardOf));
    }

    /// <summary>
    /// The place at the boss of the guild to which the player belonged as that day ended, and how many guilds there were; none for who was in none.
    /// Whoever came or went since changes nothing, but a fight of that day still counts when the server has heard of it later.
    /// </summary>
    public (int Rank, int Guilds)? FindBossPlace(long pid, DateTime day)
    {
        var guilds = Store.ReadNote<List<GuildAtBoss>>(BossDayNote, DateUtil.GetDays(day)) ?? ReadBossDay(day);   // it ended under an older program
        if (guilds.Find(guild => guild.Members.Contains(pid)) is not { } own)
            return null;
        var scores = Store.BestScores(BoardOf(day), 0, int.MaxValue).ToDictionary(static standing => standing.Pid, static standing => standing.Score);
        var ranked = guilds.OrderByDescending(guild => guild.MadeUp.ReadDigits() + Sum(guild.Members.ConvertAll(member => scores.GetValueOrDefault(member))))
            .ThenBy(static guild => guild.Id).ToList();
        return (ranked.IndexOf(own) + 1, ranked.Count);
    }

    public NetGuildBoardData Write(long guildId, long pid, GUILD_BOARD_TYPE type, string message, DateTime? date = null)
    {
        var author = server.FindPlayer(pid)?.Player;
        var number = Companions.NumberOf(pid);
        var entry = new NetGuildBoardData
        {
            guild_id = guildId,
            pid = pid,
            name = number is { } known ? Companions.NameOf(known) : author?.name ?? "",
            type = (int)type,
            message = message,
            reg_date = date ?? server.Now,
            state = 1,
            portrait_idx = number is { } shown ? Companions.PortraitOf(shown, server.Tables) : author?.portrait_idx ?? 0,
            border_idx = author?.border_idx ?? GameUtil.DEFAULT_BORDER_IDX,
            title_idx = number is { } titled ? Companions.TitleOf(titled, server.Tables) : author?.title_idx ?? GameUtil.DEFAULT_TITLE_IDX,
        };
        Store.AddGuildBoard(entry);
        return entry;
    }

    public void Apply(Guild guild, long pid, int level, DateTime? date = null) => Write(
        guild.Id, pid, GUILD_BOARD_TYPE.JOIN_APPLICATION, new JsonObject { ["level"] = level.ToString(CultureInfo.InvariantCulture) }.ToJsonString(), date);

    /// <summary>A player's application to the guild; none when he does not wait for an answer.</summary>
    public NetGuildBoardData? FindApplication(Guild guild, long pid) =>
        Store.GuildApplicationsOf(pid).Find(entry => entry.guild_id == guild.Id && entry.state == 1);

    /// <summary>Marks an application as answered. It stays until an officer's client has taken it from the board.</summary>
    public void Answer(NetGuildBoardData application)
    {
        application.state = 0;
        Store.SaveGuildBoard(application);
    }

    public void TellJoined(Guild guild, GuildMember member, ServerPlayer asker) => server.Push(member.Pid, "applyResultFromGuild", new JsonObject
    {
        ["guild"] = JsonSerializer.SerializeToNode(Describe(guild, asker), NetJson.Options),
        ["playerOverview"] = JsonSerializer.SerializeToNode(Describe(member, guild, asker), NetJson.Options),
    });

    /// <summary>Answers applications to made-up masters: they take everybody after a while, as long as there is room.</summary>
    public void TellAnswers(ServerPlayer player)
    {
        if (player.Player.guild_id != 0)
            return;
        foreach (var application in Store.GuildApplicationsOf(player.Pid))
        {
            var wait = new Dice((int)long.Parse(application.serial_code, CultureInfo.InvariantCulture)).Next(LeastAnswerSeconds, MostAnswerSeconds);
            if (application.state != 1 || (server.Now - application.reg_date).Duration() < TimeSpan.FromSeconds(wait)
                || Find(application.guild_id) is not { } guild || Companions.NumberOf(guild.Data.master_pid) is null
                || IsFull(guild) || FindLock(guild) is not null)
                continue;
            TellJoined(guild, Join(guild, player.Pid), player);
            return;
        }
    }

    /// <summary>When a made-up player comes that day, to attend and to fight; beyond 23 it does not.</summary>
    internal static int HourOf(long pid, DateTime day) => DiceOf(pid, day, 0).Next(0, HoursWithMissed);

    /// <summary>The farthest real player of the whole server.</summary>
    public ServerPlayer? FindFarthest() => Store.FindRealLeader(RankRules.BoardOf(RANK_TYPE.STAGE)) is var (pid, _) ? server.FindPlayer(pid) : null;

    private static string BoardOf(DateTime day) => $"{BossBoards}{day:yyyyMMdd}";

    private static BigInteger Sum(List<BigInteger> numbers) => numbers.Aggregate(BigInteger.Zero, BigInteger.Add);

    private static Dice DiceOf(long pid, DateTime day, int part) =>
        new(unchecked((int)((Companions.NumberOf(pid) ?? 0) * 1_000_003L + DateOnly.FromDateTime(day).DayNumber * 7919L + part * 104_729L)));

    private DateTime LastVisitOf(long pid)
    {
        var day = server.Now.Date;
        for (var latest = server.Now.Hour; HourOf(pid, day) > latest; latest = 23)
            day = day.AddDays(-1);
        var visit = day.AddHours(HourOf(pid, day)).AddMinutes(1 + DiceOf(pid, day, 0).Next(0, 59));
        return visit < server.Now ? visit : server.Now;
    }

    private List<GuildAtBoss> ReadBossDay(DateTime day) => All().ConvertAll(guild =>
    {
        var members = MembersOf(guild).FindAll(member => member.Since.Date <= day).ToLookup(static member => Companions.NumberOf(member.Pid) is null);
        return new GuildAtBoss(guild.Id, BossScoreOf(members[false], guild, day).ToDigits(), [.. members[true].Select(static member => member.Pid)]);
    });

    private BigInteger BossScoreOf(IEnumerable<GuildMember> members, Guild guild, DateTime day) =>
        Sum([.. members.Select(member => BossScoreOf(member, guild, day))]);

    /// <summary>The best of a day against the boss; 0 for who did not fight.</summary>
    private BigInteger BossScoreOf(GuildMember member, Guild guild, DateTime day)
    {
        if (Companions.NumberOf(member.Pid) is null)
            return Store.FindScore(BoardOf(day), member.Pid) ?? 0;
        var hour = HourOf(member.Pid, day);
        var hasFought = day < server.Now.Date ? hour < 24 : hour < server.Now.Hour;
        return hasFought && member.Since.Date <= day
            ? PowerOf(member, guild, day) * BossScoreForPower * DiceOf(member.Pid, day, 25).Next(LeastLuck, MostLuck + 1) / 100
            : 0;
    }

    private BigInteger PowerOf(GuildMember member, Guild guild, DateTime day) => Companions.NumberOf(member.Pid) is { } number
        ? ArenaOpponents.PowerOf(number, StrengthOn(guild, day).Power.ReadDigits())
        : PowerOf(member.Pid);

    /// <summary>The power of a real player, as it is now.</summary>
    private BigInteger PowerOf(long pid) => server.FindPlayer(pid) is { } player ? ArenaOpponents.PowerOf(player) : 0;

    private static GuildStrength StrengthOn(Guild guild, DateTime day) =>
        guild.Strengths.FindLast(known => known.Day <= day) ?? guild.Strengths[0];

    private void BeginDay(Guild guild)
    {
        CountAttendance(guild);
        CatchUp(guild);
    }

    /// <summary>
    /// Lets the made-up members of a guild catch up overnight with its farthest real player, or, where there is none, go their guild's part of the way to
    /// the farthest of the server: after the first day everybody reads the same of them all day, and nobody ever gets weaker.
    /// </summary>
    private void CatchUp(Guild guild)
    {
        var today = server.Now.Date;
        var own = FindFarthest(guild.Id);
        var before = guild.Strengths.FindLast(known => known.Day < today) ?? beginner;
        // The last one before today stays, however old: without it the next look would begin anew.
        guild.Strengths.RemoveAll(known => known.Day >= today || (known.Day < today.AddDays(-MostDaysCounted) && known != before));
        var power = before.Power.ReadDigits();
        var level = before.Level;
        if ((own ?? FindFarthest()) is { } measure)
        {
            var way = own is null ? WayOf(guild) : 1;
            var first = double.Parse(beginner.Power, CultureInfo.InvariantCulture);
            power = BigInteger.Max(power, new BigInteger(first * Math.Pow((double)ArenaOpponents.PowerOf(measure) / first, way)));
            // Levels rise with the square of the power's digits.
            level = Math.Max(level, (int)(measure.Player.level * way * way));
        }
        guild.Strengths.Add(new GuildStrength(today, power.ToDigits(), level));
    }

    /// <summary>How far a made-up guild has come: from 0, where everybody begins, to 1, where the farthest player is.</summary>
    private static double WayOf(Guild guild)
    {
        var place = Array.FindIndex(madeUp, known => known.Name == guild.Data.name);
        return 1 - TenthOfTheWay * Math.Max(0, (place < 0 ? madeUp.Length : place + 1) - GuildsAtTheTop);
    }

    private void FoundMadeUp()
    {
        if (Store.FindGuild(madeUp[0].Name) is not null)
            return;
        var next = 0;
        foreach (var (name, mark, exp, members, type) in madeUp)
        {
            // A player may have taken the name before there were others.
            if (Store.FindGuild(name) is not null)
                continue;
            var guild = new Guild
            {
                Data = new NetGuildData
                {
                    guild_id = Store.CreateGuild(name),
                    name = name,
                    mark = mark,
                    exp = exp,
                    join_type = (int)type,
                    master_pid = Companions.PidOf(next),
                },
            };
            Store.SaveGuild(guild);
            for (var i = 0; i < members; i++)
            {
                var role = i == 0 ? GUILD_ROLE.MASTER : i < 3 ? GUILD_ROLE.SUB_MASTER : GUILD_ROLE.NONE;
                Store.SaveGuildMember(new GuildMember { Pid = Companions.PidOf(next++), GuildId = guild.Id, Role = role });
            }
        }
    }

    private GuildMember Join(Guild guild, long pid, DateTime date)
    {
        var member = Enter(guild, pid, GUILD_ROLE.NONE, date);
        Write(guild.Id, pid, GUILD_BOARD_TYPE.JOIN, "", date);
        return member;
    }

    /// <summary>Makes somebody a member, who no longer waits for the answers of other guilds.</summary>
    private GuildMember Enter(Guild guild, long pid, GUILD_ROLE role, DateTime date)
    {
        foreach (var application in Store.GuildApplicationsOf(pid).FindAll(static entry => entry.state == 1))
            Store.DeleteGuildBoard(application.serial_code);
        var member = new GuildMember { Pid = pid, GuildId = guild.Id, Role = role, Since = date };
        Store.SaveGuildMember(member);
        Mark(pid, guild);
        return member;
    }

    private void Mark(long pid, Guild? guild)
    {
        if (Companions.NumberOf(pid) is not null || server.FindPlayer(pid) is not { } player)
            return;
        player.Player.guild_id = guild?.Id ?? 0;
        player.Player.guild_name = guild?.Data.name ?? "";
        player.Player.guild_mark = guild?.Data.mark ?? 0;
        player.Change(nameof(NetGetFullPlayerData.player));
    }

    /// <summary>Lets made-up players do what they did for their guild since somebody looked.</summary>
    private Guild Settle(Guild guild)
    {
        var now = server.Now;
        // On a first day everybody grows too fast to wait for the night.
        var isNewDay = guild.OpenDay != now.Date || guild.Strengths.Count < 2;
        if (isNewDay)
            BeginDay(guild);
        // The clock was ahead once.
        if (guild.NextApplicant != GameUtil.Never && guild.NextApplicant > now + nextApplicant)
            guild.NextApplicant = now;
        var isSomebodyDue = guild.NextApplicant <= now;
        if (isSomebodyDue && guild.NextApplicant < now - longestAbsence)
            guild.NextApplicant = now - longestAbsence;
        for (; guild.NextApplicant <= now; guild.NextApplicant += nextApplicant)
            LetSomebodyCome(guild, guild.NextApplicant);
        if (isNewDay || isSomebodyDue)
            Store.SaveGuild(guild);
        return guild;
    }

    /// <summary>Lets those give up who have waited too long for an answer, then somebody join or apply, if there is room.</summary>
    private void LetSomebodyCome(Guild guild, DateTime date)
    {
        var waiting = Store.ReadGuildBoard(guild.Id, long.MaxValue, int.MaxValue, (int)GUILD_BOARD_TYPE.JOIN_APPLICATION);
        foreach (var old in waiting.FindAll(entry => entry.reg_date <= date - waitsFor))
        {
            Store.DeleteGuildBoard(old.serial_code);
            waiting.Remove(old);
        }
        var isOpen = guild.JoinType != GUILD_JOIN_TYPE.DENIAL && waiting.Count < MostWaiting && !IsFull(guild) && FindLock(guild) is null;
        if (!isOpen || FindFree(guild) is not { } pid)
            return;
        if (guild.JoinType == GUILD_JOIN_TYPE.FREE)
            Join(guild, pid, date);
        else
            Apply(guild, pid, Companions.LevelOf(Companions.NumberOf(pid)!.Value, StrengthOn(guild, date.Date).Level), date);
    }

    private void CountAttendance(Guild guild)
    {
        var exp = server.Tables.ConstValueTableData.Infos.Find(static row => row.name == "GUILD_ATTEND_EXP")?.value ?? 0;
        var members = MembersOf(guild).FindAll(static member => Companions.NumberOf(member.Pid) is not null);
        var today = server.Now.Date;
        if (guild.OpenDay == default)
            guild.OpenDay = today;   // nobody counted before: it begins with what it has
        for (var day = guild.OpenDay < today.AddDays(-MostDaysCounted) ? today.AddDays(-MostDaysCounted) : guild.OpenDay; day < today; day = day.AddDays(1))
            guild.Data.exp += exp * members.Count(member => member.Since.Date <= day && HourOf(member.Pid, day) < 24);
        guild.OpenDay = today;
    }

    /// <summary>Somebody who is in no guild and has not asked this one lately.</summary>
    private long? FindFree(Guild guild)
    {
        var first = new Dice((int)(guild.Id + guild.NextApplicant.Ticks / TimeSpan.TicksPerMinute)).Next(0, Companions.Population);
        for (var i = 0; i < Companions.Population; i++)
        {
            var pid = Companions.PidOf((first + i) % Companions.Population);
            if (FindMember(pid) is null && Store.GuildApplicationsOf(pid).Count == 0)
                return pid;
        }
        return null;
    }
}
