namespace Quellmoor.Game;

/// <summary>An answer that shows one guild.</summary>
public interface IGuildAnswer
{
    NetGuildData Guild { set; }
}

/// <summary>An answer that shows a part of the guild's board.</summary>
public interface IGuildBoardAnswer
{
    List<NetGuildBoardData> Entries { set; }
}

/// <summary>Founds a guild.</summary>
public sealed class NetCreateGuild : NetRequest<NetCreateGuild>
{
    public long guildId;
    public string guildName;
    public int guildMark;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(string in_name, int in_mark, int in_joinType, string in_greetMessage, Action<NetCreateGuild> callback) =>
        Send("createGuild", callback,
            ("name", in_name), ("mark", in_mark), ("joinType", in_joinType), ("greetMessage", in_greetMessage));
}

/// <summary>Joins a guild, or asks its officers.</summary>
public sealed class NetJoinGuild : NetRequest<NetJoinGuild>
{
    /// <summary>A <see cref="GUILD_JOIN_RESULT"/>.</summary>
    public int joinResult;

    public long guildId;
    public string guildName;
    public int guildMark;

    public void Send(
        long in_guildId, int in_invitationJoin, int in_portraitIdx, string in_applicationJoinMessage, int in_borderIdx, int in_titleIdx,
        Action<NetJoinGuild> callback) =>
        Send("joinGuild", callback,
            ("guildId", in_guildId), ("invitationJoin", in_invitationJoin), ("portraitIdx", in_portraitIdx),
            ("applicationJoinMessage", in_applicationJoinMessage), ("borderIdx", in_borderIdx), ("titleIdx", in_titleIdx));
}

/// <summary>Leaves the guild; who goes last takes it along.</summary>
public sealed class NetLeaveGuild : NetRequest<NetLeaveGuild>
{
    public long guildId;
    public string guildName;

    public void Send(Action<NetLeaveGuild> callback) => Send("leaveGuild", callback);
}

/// <summary>A guild with all its members.</summary>
public sealed class NetGetGuildData : NetRequest<NetGetGuildData>
{
    public NetGuildData guild;
    public List<NetPlayerOverviewData> guildPlayers;
    public List<long> onlinePlayers;

    public void Send(long in_guildId, Action<NetGetGuildData> callback) => Send("getGuildData", callback, ("guildId", in_guildId));
}

/// <summary>Guilds that have room.</summary>
public sealed class NetGetJoinableGuildList : NetRequest<NetGetJoinableGuildList>
{
    public List<NetGuildData> guildList;

    public void Send(int in_count, Action<NetGetJoinableGuildList> callback) => Send("getJoinableGuildList", callback, ("count", in_count));
}

/// <summary>The guild of that name; founders look whether there is none.</summary>
public sealed class NetSearchGuildByName : NetRequest<NetSearchGuildByName>, IGuildAnswer
{
    public NetGuildData guild;

    NetGuildData IGuildAnswer.Guild { set => guild = value; }

    public void Send(string in_guildName, Action<NetSearchGuildByName> callback) => Send("searchGuildByName", callback, ("guildName", in_guildName));
}

/// <summary>Gives a member another role.</summary>
public sealed class NetAppointGuildRole : NetRequest<NetAppointGuildRole>
{
    public NetGuildData guild;
    public NetPlayerOverviewData playerOverview;
    public NetPlayerOverviewData targetPlayerOverview;

    public void Send(long in_targetPid, int in_targetRole, Action<NetAppointGuildRole> callback) =>
        Send("appointGuildRole", callback, ("targetPid", in_targetPid), ("targetRole", in_targetRole));
}

/// <summary>Changes the card of the guild.</summary>
public sealed class NetUpdateGuildInfo : NetRequest<NetUpdateGuildInfo>, IGuildAnswer
{
    public NetGuildData guild;

    NetGuildData IGuildAnswer.Guild { set => guild = value; }

    public void Send(int in_mark, string in_greet_message, int in_join_type, Action<NetUpdateGuildInfo> callback) =>
        Send("updateGuildInfo", callback, ("mark", in_mark), ("greet_message", in_greet_message), ("join_type", in_join_type));
}

/// <summary>Sends a member away.</summary>
public sealed class NetBanGuildPlayer : NetRequest<NetBanGuildPlayer>
{
    public NetGuildData guild;
    public NetPlayerOverviewData playerOverview;
    public NetPlayerOverviewData targetPlayerOverview;

    public void Send(long in_targetPid, Action<NetBanGuildPlayer> callback) => Send("banGuildPlayer", callback, ("targetPid", in_targetPid));
}

/// <summary>Takes an applicant with 1, refuses with 0. Who was taken has a guild in the answer.</summary>
public sealed class NetAnswerApplicant : NetRequest<NetAnswerApplicant>
{
    public NetGuildData guild;
    public NetPlayerOverviewData playerOverview;
    public NetPlayerOverviewData targetPlayerOverview;

    public void Send(long in_targetPid, int in_answer, Action<NetAnswerApplicant> callback) =>
        Send("answerApplicant", callback, ("targetPid", in_targetPid), ("answer", in_answer));
}

/// <summary>Writes a line to the guild; it comes back as the board keeps it.</summary>
public sealed class NetAddGuildBoard : NetRequest<NetAddGuildBoard>
{
    public NetGuildBoardData guildBoardData;

    public void Send(int in_type, int in_portraitIdx, string in_message, int in_borderIdx, int in_titleIdx, Action<NetAddGuildBoard> callback) =>
        Send("addGuildBoard", callback,
            ("type", in_type), ("portraitIdx", in_portraitIdx), ("message", in_message), ("borderIdx", in_borderIdx), ("titleIdx", in_titleIdx));
}

/// <summary>Takes an entry from the guild's board.</summary>
public sealed class NetRemoveGuildBoard : NetRequest<NetRemoveGuildBoard>
{
    public string serial_code;

    public void Send(string in_serial_code, Action<NetRemoveGuildBoard> callback) => Send("removeGuildBoard", callback, ("serial_code", in_serial_code));
}

/// <summary>Entries before a serial code, or the latest with "0".</summary>
public sealed class NetGetGuildBoardList : NetRequest<NetGetGuildBoardList>, IGuildBoardAnswer
{
    public List<NetGuildBoardData> guildBoardList;

    List<NetGuildBoardData> IGuildBoardAnswer.Entries { set => guildBoardList = value; }

    public void Send(string in_last_serial_code, int in_count, Action<NetGetGuildBoardList> callback) =>
        Send("getGuildBoardList", callback, ("last_serial_code", in_last_serial_code), ("count", in_count));
}

/// <summary>The same of one type only.</summary>
public sealed class NetGetGuildBoardListByType : NetRequest<NetGetGuildBoardListByType>, IGuildBoardAnswer
{
    public List<NetGuildBoardData> guildBoardList;

    List<NetGuildBoardData> IGuildBoardAnswer.Entries { set => guildBoardList = value; }

    public void Send(string in_last_serial_code, int in_count, int in_type, Action<NetGetGuildBoardListByType> callback) =>
        Send("getGuildBoardListByType", callback, ("last_serial_code", in_last_serial_code), ("count", in_count), ("type", in_type));
}

/// <summary>The board of all guilds, and the own place on it.</summary>
public sealed class NetGetGuildRankList : NetRequest<NetGetGuildRankList>
{
    public List<NetGuildRankInfo> rankList;
    public List<NetGuildData> guildList;
    public NetGuildRankInfo ownRankInfo;
    public NetGuildData ownGuildInfo;

    public void Send(int in_page, int in_guildRankType, Action<NetGetGuildRankList> callback) =>
        Send("getGuildRankList", callback, ("page", in_page), ("guildRankType", in_guildRankType));
}

/// <summary>What a fight against the guild's boss did.</summary>
public sealed class NetClearStageGuild : NetGains<NetClearStageGuild>
{
    public List<NetMasteryData> masteryList;

    /// <summary>The best of today.</summary>
    public string resultScore;

    public void Send(string in_damage, int in_stageIdx, Action<NetClearStageGuild> callback) =>
        Send("clearStageGuild", callback, ("damage", in_damage), ("stageIdx", in_stageIdx));
}

/// <summary>The same reward again without a fight.</summary>
public sealed class NetClearStageGuildSweep : NetGains<NetClearStageGuildSweep>
{
    public List<NetMasteryData> masteryList;
    public string resultScore;
    public int sweepCount;

    public void Send(int in_count, Action<NetClearStageGuildSweep> callback) => Send("clearStageGuildSweep", callback, ("count", in_count));
}

/// <summary>Asks what the player has done to the guild's boss today.</summary>
public sealed class NetGetTodayGuildBossRecord : NetRequest<NetGetTodayGuildBossRecord>
{
    public NetGuildBossRecordData? guildBossRecord;

    public void Send(Action<NetGetTodayGuildBossRecord> callback) => Send("getTodayGuildBossRecord", callback);
}

/// <summary>The reward of the ladder, once a day.</summary>
public sealed class NetGetGuildBossJoinReward : NetGains<NetGetGuildBossJoinReward>
{
    public List<NetMasteryData> masteryList;

    public void Send(Action<NetGetGuildBossJoinReward> callback) => Send("getGuildBossJoinReward", callback);
}

/// <summary>A member of a guild was there today.</summary>
public sealed class NetRewardGuildAttendance : NetRequest<NetRewardGuildAttendance>
{
    public List<NetBagData> bagList;
    public List<NetMasteryData> masteryList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(Action<NetRewardGuildAttendance> callback) => Send("rewardGuildAttendance", callback);
}
