using Quellmoor.Game;

namespace Quellmoor.Server;

/// <summary>A guild as it is kept. What depends on its members is filled in for whoever asks.</summary>
public sealed class Guild
{
    public NetGuildData Data = new();

    /// <summary>When the next made-up player finds it; never for guilds that are made up themselves.</summary>
    public DateTime NextApplicant = GameUtil.Never;

    /// <summary>The first day on which the attendance of its made-up members is not counted yet.</summary>
    public DateTime OpenDay;

    /// <summary>How far its made-up members had come on each of the last days on which somebody looked.</summary>
    public List<GuildStrength> Strengths = [];

    /// <summary>The Monday of the last war that an officer entered.</summary>
    public DateTime WarWeek;

    public long Id => Data.guild_id;

    public GUILD_JOIN_TYPE JoinType => (GUILD_JOIN_TYPE)Data.join_type;
}

/// <summary>What the made-up members of a guild are measured by from that day on.</summary>
public sealed record GuildStrength(DateTime Day, string Power, int Level);

/// <summary>A guild as a day ended: what its made-up members had dealt to its boss, and its real ones.</summary>
public sealed record GuildAtBoss(long Id, string MadeUp, List<long> Members);

/// <summary>Somebody who belongs to a guild.</summary>
public sealed class GuildMember
{
    public long Pid;
    public long GuildId;
    public GUILD_ROLE Role;
    public DateTime Since;
    public DateTime Attended;
}
