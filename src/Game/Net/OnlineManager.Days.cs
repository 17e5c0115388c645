/*
 * Claims what is given without a battle: offline gains, free rewards, attendance, the floating
 * reward and the roulette. Where a handler sorts the refusals itself, some count as a normal state
 * and pass silently, some are told to the player and the rest are logged. Both floating handlers
 * share IsFloatingPause for the codes that pass silently. Handlers that grant something apply the
 * answer to the user data before they touch tutorials, notices or windows. The attendance list
 * takes no callback, as its answer goes straight to UiUtil.
 */
namespace Quellmoor.Game;

/// <summary>Rewards for which nobody fights. Callbacks pass their answers on to the handlers here.</summary>
public sealed partial class OnlineManager
{
    /// <summary>
    /// How long the message about a free reward that cannot be paid for is asked to stay; the
    /// roulette's message gives no time.
    /// </summary>
    private const float CannotPaySeconds = 1;

    public void SendGetOfflineRewardInfo(Action<NetGetOfflineRewardInfo> callback) =>
        New<NetGetOfflineRewardInfo>().Send(UiUtil.IsGreeted, callback);

    public void SendReceiveOfflineBonusReward(Action<NetReceiveOfflineBonusReward> callback) =>
        New<NetReceiveOfflineBonusReward>().Send(callback);

    public void SendReceiveFreeReward(FREE_REWARD_TYPE freeRewardIdx, Action<NetReceiveFreeReward> callback) =>
        New<NetReceiveFreeReward>().Send(freeRewardIdx, callback);

    public void SendGetAttendanceList() => New<NetGetAttendanceList>().Send(
        static ev => Finish(ev, () => UiUtil.TakeAttendances(ev.attendanceList)));

    public void SendRewardAttendance(int attendanceGroupIdx, Action<NetRewardAttendance> callback) =>
        New<NetRewardAttendance>().Send(attendanceGroupIdx, callback);

    public void SendQueryFloatingReward(Action<NetQueryFloatingReward> callback) => New<NetQueryFloatingReward>().Send(callback);

    public void SendReceiveFloatingReward(Action<NetReceiveFloatingReward> callback) => New<NetReceiveFloatingReward>().Send(callback);

    public void SendRoulette(int rouletteIndex, Action<NetRoulette> callback) => New<NetRoulette>().Send(rouletteIndex, callback);

    /// <summary>
    /// Applies the answer and opens no reward list, so a caller who wants to show the gift does so
    /// from the callback.
    /// </summary>
    public void OnReceiveRewardAttendance(NetRewardAttendance ev) => FinishQuietly(ev, () => UserManager.Instance.Apply(ev));

    /// <summary>Logs a refusal, unless it only says that there is no gift today, or not yet.</summary>
    public void OnReceiveQueryFloatingReward(NetQueryFloatingReward ev)
    {
        if (!ev.IsOk && !IsFloatingPause(ev.resultCode))
            LogWarning(ev.resultCode);
    }

    public void OnReceiveReceiveFloatingReward(NetReceiveFloatingReward ev)
    {
        if (ev.IsOk)
        {
            UserManager.Instance.Apply(ev);
            var player = UserManager.Instance.PlayerData!;
            // Time and count are taken from the answer, not from the local clock or a local
            // increment, so the player data follows the server even where the client's own count
            // has drifted.
            player.last_floating_reward_time = ev.lastFloatingRewardTime;
            player.today_floating_reward_count = ev.todayFloatingRewardCount;
            UiUtil.OpenRewardList(ev.rewardList);
        }
        else if (!IsFloatingPause(ev.resultCode))
        {
            LogWarning(ev.resultCode);
        }
    }

    public void OnReceiveRoulette(NetRoulette ev)
    {
        if (ev.IsOk)
        {
            UserManager.Instance.Apply(ev);
            // Counts one spin for the tutorial; a refused spin does not get here.
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.SPIN_ROULETTE, 0, 1);
        }
        else if (ev.resultCode == (int)RESULT_CODE.ERR_CAN_NOT_PAY_COST)
        {
            UiUtil.SetSimpleMessage(StringId.CANNOT_PAY);
        }
        else
        {
            // The cost case is dealt with above, so only other refusals get here, and they are
            // logged as errors rather than warnings.
            LogError(ev.resultCode);
        }
    }

    /// <summary>Logs a refusal, unless there was nothing to tell. There is nothing to apply: the account has the rewards already.</summary>
    public void OnReceiveGetOfflineRewardInfo(NetGetOfflineRewardInfo ev)
    {
        if (!ev.IsOk && ev.resultCode != (int)RESULT_CODE.ERR_NOT_ENOUGH)
            LogWarning(ev.resultCode);
    }

    public void OnReceiveReceiveOfflineBonusReward(NetReceiveOfflineBonusReward ev)
    {
        if (ev.IsOk)
        {
            UserManager.Instance.Apply(ev);
        }
        else
        {
            LogWarning(ev.resultCode);
        }
    }

    public void OnReceiveReceiveFreeReward(NetReceiveFreeReward ev)
    {
        if (ev.IsOk)
        {
            UserManager.Instance.Apply(ev);
            // The mine's notice depends on relic tokens, so it is refreshed only when the answer
            // holds one. This stands after Apply, as the notice would otherwise be worked out from
            // the old bag.
            if (ev.bagList.Exists(static bag => bag.attr_idx == GameUtil.RELIC_TOKEN))
                NotificationManager.Instance.RefreshMineReward();
            TutorialManager.Instance.UpdateStep();
            UiUtil.RefreshSpecialWidgets();
        }
        else if (ev.resultCode == (int)RESULT_CODE.ERR_CAN_NOT_PAY_COST)
        {
            UiUtil.SetSimpleMessage(StringId.NOT_POSSIBLE, CannotPaySeconds);
        }
        else
        {
            LogWarning(ev.resultCode);
        }
    }

    /// <summary>
    /// True for just these two codes. Any other code gives false, OK included, so callers test IsOk
    /// first and use this only to sort refusals.
    /// </summary>
    private static bool IsFloatingPause(int resultCode) => (RESULT_CODE)resultCode is RESULT_CODE.ERR_FULL or RESULT_CODE.ERR_NOT_YET_REWARD_DATE;
}
