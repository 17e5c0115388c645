namespace Quellmoor.Game;

public static partial class UserUtil
{
    public static int GetWeekCount() => DateUtil.GetWeeksDiff(Registration, TimeManager.Instance.UTCToday);

    /// <summary>Whether the player may wear it. What names no job is for everybody.</summary>
    public static bool IsEquiableJobType(List<JOB_TYPE> jobList) => jobList.Count == 0 || jobList.Contains((JOB_TYPE)(User.PlayerData?.job ?? 0));

    public static bool IsMyPlayerPid(long pid) => pid == User.Pid;

    public static GuildHandler GetGuildHandler() => User.GuildHandler;
}
