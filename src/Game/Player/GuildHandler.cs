using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What a member may do; whoever has at least that role may.</summary>
public enum GUILD_PERMISSION
{
    APPOINT_ROLE = 1, UPDATE_INFO = 1, BAN = 1, INVITATION = 1, ANSWER_APPLICANT = 1,
}

/// <summary>The player's guild, as the server told it last.</summary>
public sealed partial class GuildHandler
{
    public static GuildHandler Instance => UserManager.Instance.GuildHandler;

    /// <summary>The player among the members; none when it is not in the list.</summary>
    public NetPlayerOverviewData? MyPlayerData { get; private set; }

    public NetGuildData? MyGuildData { get; private set; }

    public NetGuildRankInfo MyGuildRankInfo { get; private set; } = new();

    /// <summary>What the player did to the boss today; none before the server has told it.</summary>
    public NetGuildBossRecordData? NetGuildBossRecordData { get; private set; }

    public List<NetPlayerOverviewData> NetGuildMembers { get; private set; } = [];

    public List<long> OnlineMemberPidList { get; } = [];

    /// <summary>The player's best against the boss of today. Until its record was heard, the list of members tells it.</summary>
    public BigInteger BossScore =>
        (NetGuildBossRecordData is not { } record ? MyPlayerData?.score_guild_boss : IsToday(record.last_join_date) ? record.high_score : "").ToBigInteger();

    public bool HasClaimedBossReward => NetGuildBossRecordData is { } record && IsToday(record.join_reward_date);

    /// <summary>Whether a step of today's ladder was reached, and its reward waits.</summary>
    public bool HasBossReward => NetGuildBossRecordData is not null && !HasClaimedBossReward && FindBossStep() is not null;

    public long GuildID => MyGuildData?.guild_id ?? 0;

    public bool IsInitialzed() => MyGuildData is not null;

    public bool IsJoined() => GuildID != 0;

    public void SetMyData(NetGuildData? guildData) => MyGuildData = guildData;

    public void SetMyRankData(NetGuildRankInfo rankData) => MyGuildRankInfo = rankData;

    public List<NetPlayerOverviewData> GetAllGuildMembers() => NetGuildMembers;

    public GUILD_ROLE GetMyGuildRole() => IsJoined() ? (GUILD_ROLE)(MyPlayerData?.guild_role ?? 0) : GUILD_ROLE.NONE;

    public bool IsHavePermission(GUILD_PERMISSION permission) => GuildUtil.IsHavePermission(GetMyGuildRole(), permission);

    public NetPlayerOverviewData? FindGuildPlayer(long pid) => NetGuildMembers.Find(member => member.pid == pid);

    public void SetMembers(List<NetPlayerOverviewData> members)
    {
        NetGuildMembers = [.. members];
        MyPlayerData = FindGuildPlayer(UserManager.Instance.Pid);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
    }

    /// <summary>Takes in a member who has come, or is no longer as he was.</summary>
    public void UpdateMember(NetPlayerOverviewData data)
    {
        if (data.pid == UserManager.Instance.Pid)
            MyPlayerData = data;
        if (FindGuildPlayer(data.pid) is { } member)
            Extensions.Copy(member, data);
        else
            NetGuildMembers.Add(data);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
    }

    public void RemoveMember(NetPlayerOverviewData data)
    {
        if (FindGuildPlayer(data.pid) is { } member)
            NetGuildMembers.Remove(member);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
    }

    /// <summary>Puts the master first. Those of one rank keep their places, however often it is done.</summary>
    public void SortMember() => NetGuildMembers.Sort(static (one, other) => (other.guild_role, one.pid).CompareTo((one.guild_role, other.pid)));

    public void SetOnlineMemberPidList(List<long> onlinePidList)
    {
        OnlineMemberPidList.Clear();
        OnlineMemberPidList.AddRange(onlinePidList);
    }

    public bool IsOnlineMember(long pid) => OnlineMemberPidList.Contains(pid);

    public void SetTodayGuildBossRecord(NetGuildBossRecordData data)
    {
        var lastClear = NetGuildBossRecordData?.last_clear_stage ?? 0;
        Extensions.Copy(NetGuildBossRecordData ??= new NetGuildBossRecordData(), data);
        NetGuildBossRecordData.last_clear_stage = lastClear;
        NotificationManager.Instance.RefreshGuild();
    }

    public void SetBossRewardClaimed()
    {
        NetGuildBossRecordData?.join_reward_date = TimeManager.Instance.UTCNow;
        NotificationManager.Instance.RefreshGuild();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
    }

    /// <summary>Notes the best score of today after a fight: nobody need ask the server for that.</summary>
    public void SetTodayScore(string score)
    {
        MyPlayerData?.score_guild_boss = score;
        FindGuildPlayer(UserManager.Instance.Pid)?.score_guild_boss = score;
        var step = FindBossStep();
        NetGuildBossRecordData?.high_score = score;
        NetGuildBossRecordData?.last_join_date = TimeManager.Instance.UTCNow;
        // What a better fight adds waits, even if the rest was claimed.
        if (FindBossStep() != step)
            NetGuildBossRecordData?.join_reward_date = DateTime.UnixEpoch;
        NotificationManager.Instance.RefreshGuild();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.GUILD);
    }

    public void ClearMember() => NetGuildMembers.Clear();

    /// <summary>Forgets the guild, but not its place on the board.</summary>
    public void Clear()
    {
        ClearMember();
        OnlineMemberPidList.Clear();
        NetGuildBossRecordData = null;
        MyPlayerData = null;
        MyGuildData = null;
    }

    private static bool IsToday(DateTime time) => time.Date == TimeManager.Instance.UTCToday;

    private GuildBossRewardTable.GuildBossRewardData? FindBossStep() => GuildUtil.FindBossStep(TableManager.Instance, BossScore);
}

/// <summary>Rights in a guild, and what its rankings and its boss go by.</summary>
public static class GuildUtil
{
    private const int LastPlace = 3;

    public static bool IsHavePermission(GUILD_ROLE role, GUILD_PERMISSION permission) => (int)role >= (int)permission;

    /// <summary>What rewards go by: the first three places, then hundredths of the board.</summary>
    public static int GetRankStep(int rank, int guilds) =>
        rank <= LastPlace ? rank : Math.Max(LastPlace + 1, (rank * 100 + guilds - 1) / Math.Max(1, guilds));

    /// <summary>The highest step of the day's ladder that a score reaches.</summary>
    public static GuildBossRewardTable.GuildBossRewardData? FindBossStep(TableManager tables, BigInteger score) =>
        tables.GuildBossRewardTableData.Infos.FindLast(row => BigInteger.TryParse(row.require_battle_point, out var least) && least <= score);

    /// <summary>The grade of a single fight: its threshold must be passed.</summary>
    public static GuildBossJoinRewardTable.GuildBossJoinRewardData? FindBossGrade(TableManager tables, BigInteger damage) =>
        tables.GuildBossJoinRewardTableData.Infos.FindLast(row => BigInteger.TryParse(row.require_score, out var least) && least < damage);
}
