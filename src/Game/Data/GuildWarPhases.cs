namespace Quellmoor.Game;

/// <summary>The size of a guild war.</summary>
public static partial class GUILD_WAR
{
    public const int CAMP_NUM = 2;

    /// <summary>Battles, and teams of each guild.</summary>
    public const int TEAM_NUM = 5;

    public const int TEAM_SLOT_NUM = 10;
}

/// <summary>The phases of the guild war. A war begins on Monday; the rows of its table count from Sunday, 0:00 UTC.</summary>
public static partial class GuildExtensions
{
    public static bool IsInWar(this GUILD_WAR_SCHEDULE_TYPE type) => type is >= GUILD_WAR_SCHEDULE_TYPE.DATA1 and <= GUILD_WAR_SCHEDULE_TYPE.FIGHT;

    public static bool IsSnapshot(this GUILD_WAR_SCHEDULE_TYPE type) => type == GUILD_WAR_SCHEDULE_TYPE.DATA1;

    public static bool IsFormation(this GUILD_WAR_SCHEDULE_TYPE type) => type == GUILD_WAR_SCHEDULE_TYPE.DATA2;

    /// <summary>Finds the phase at that time. Before the first one of a week the last one goes on; none without a table.</summary>
    public static GuildWarScheduleTable.GuildWarScheduleData? FindPhase(this GuildWarScheduleTable table, DateTime time) =>
        table.Infos.FindLast(row => row.ToOffset() <= time - time.StartOfWeek()) ?? table.Infos.LastOrDefault();

    /// <summary>Finds its beginning, counted from the beginning of the week.</summary>
    public static TimeSpan ToOffset(this GuildWarScheduleTable.GuildWarScheduleData row) => new(row.weekday, row.hours, row.minutes, 0);
}
