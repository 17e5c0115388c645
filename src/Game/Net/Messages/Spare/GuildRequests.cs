namespace Quellmoor.Game;

/// <summary>Asks for the guild's place at the boss.</summary>
public sealed class NetGetMyGuildBossRank : NetRequest<NetGetMyGuildBossRank>
{
    public NetGuildRankInfo rankInfo;

    public void Send(Action<NetGetMyGuildBossRank> callback) => Send("getMyGuildBossRank", callback);
}

/// <summary>Asks how the guilds stood at the boss when the last day ended.</summary>
public sealed class NetGetLastGuildBossRankList : NetRequest<NetGetLastGuildBossRankList>
{
    public List<NetGuildRankInfo> rankList;
    public List<NetGuildData> guildList;

    public void Send(Action<NetGetLastGuildBossRankList> callback) => Send("getLastGuildBossRankList", callback);
}

/// <summary>Invites somebody to the guild.</summary>
public sealed class NetInviteGuildPlayer : NetRequest<NetInviteGuildPlayer>
{
    public void Send(long in_targetPid, Action<NetInviteGuildPlayer> callback) => Send("inviteGuildPlayer", callback, ("targetPid", in_targetPid));
}

/// <summary>Looks for a guild by its number.</summary>
public sealed class NetSearchGuildById : NetRequest<NetSearchGuildById>
{
    public NetGuildData guild;

    public void Send(long in_guildId, Action<NetSearchGuildById> callback) => Send("searchGuildById", callback, ("guildId", in_guildId));
}

/// <summary>Asks for the place of one guild in the war.</summary>
public sealed class NetGuildWarGetRankInfo : NetRequest<NetGuildWarGetRankInfo>
{
    public NetGuildWarRankData guildWarRank;
    public int rank;
    public List<NetGuildData> guildList;

    public void Send(long in_guildId, int in_requireGuildInfo, Action<NetGuildWarGetRankInfo> callback) =>
        Send("guildWarGetRankInfo", callback, ("guildId", in_guildId), ("requireGuildInfo", in_requireGuildInfo));
}
