namespace Quellmoor.Game;

public sealed class NetGetMyGuildBossRank : NetRequest<NetGetMyGuildBossRank>
{
    public NetGuildRankInfo rankInfo;

    public void Send(Action<NetGetMyGuildBossRank> callback) => Send("getMyGuildBossRank", callback);
}

public sealed class NetGetLastGuildBossRankList : NetRequest<NetGetLastGuildBossRankList>
{
    public List<NetGuildRankInfo> rankList;
    public List<NetGuildData> guildList;

    public void Send(Action<NetGetLastGuildBossRankList> callback) => Send("getLastGuildBossRankList", callback);
}

// Guilds, the arena, whispers.

public sealed class NetInviteGuildPlayer : NetRequest<NetInviteGuildPlayer>
{
    public void Send(long in_targetPid, Action<NetInviteGuildPlayer> callback) => Send("inviteGuildPlayer", callback, ("targetPid", in_targetPid));
}

public sealed class NetSearchGuildById : NetRequest<NetSearchGuildById>
{
    public NetGuildData guild;

    public void Send(long in_guildId, Action<NetSearchGuildById> callback) => Send("searchGuildById", callback, ("guildId", in_guildId));
}

public sealed class NetGuildWarGetRankInfo : NetRequest<NetGuildWarGetRankInfo>
{
    public NetGuildWarRankData guildWarRank;
    public int rank;
    public List<NetGuildData> guildList;

    public void Send(long in_guildId, int in_requireGuildInfo, Action<NetGuildWarGetRankInfo> callback) =>
        Send("guildWarGetRankInfo", callback, ("guildId", in_guildId), ("requireGuildInfo", in_requireGuildInfo));
}
