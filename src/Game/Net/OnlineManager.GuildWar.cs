/*
 * Reports five battle results of a guild war match and marks the player's own entry once they are
 * accepted. A refusal is logged, and the player is also told when the war is not on schedule.
 */
namespace Quellmoor.Game;

/// <summary>The war of guilds.</summary>
public sealed partial class OnlineManager
{
    private const int NotNowText = 11262;

    /// <summary>Who takes the answer gives it on to <see cref="OnReceiveGuildWarReportBattleResult"/>.</summary>
    public static void SendGuildWarReportBattleResult(
        long matchSerialCode, int battleResult1, int battleResult2, int battleResult3, int battleResult4, int battleResult5,
        Action<NetGuildWarReportBattleResult> callback) =>
        New<NetGuildWarReportBattleResult>().Send(
            matchSerialCode, battleResult1, battleResult2, battleResult3, battleResult4, battleResult5, callback);

    /// <summary>The player's battles count now.</summary>
    public void OnReceiveGuildWarReportBattleResult(NetGuildWarReportBattleResult ev)
    {
        if (ev.IsOk)
        {
            // Without player data the lookup uses pid 0, and when no entry is found nothing is
            // marked.
            if (GuildWarHandler.FindWarPlayer(UserManager.Instance.PlayerData?.pid ?? 0, isMyGuild: true) is { } me)
                me.result_flag = 1;
        }
        else
        {
            if (ev.resultCode == (int)RESULT_CODE.ERR_NOT_ON_SCHEDULE)
                UiUtil.SetSimpleMessage(LocalizeUtil.GetText(NotNowText));
            LogWarning(ev.resultCode);
        }
        // Runs after success and refusal alike, and has to stay last because both branches read
        // the answer.
        Free(ev);
    }
}
