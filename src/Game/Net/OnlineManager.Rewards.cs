/*
 * Claims rewards that need no battle: the offline reward, its bonus and the free ones. The caller
 * sends a request with its own callback and passes the answer on to the matching handler, which
 * writes bag, benefits and properties to UserManager. Each handler first applies or reports the
 * result and gives the answer to Free as its last step, once its lists have been read.
 */
namespace Quellmoor.Game;

/// <summary>Rewards for which nobody fights. Who takes an answer gives it on to its handler here.</summary>
public sealed partial class OnlineManager
{
    private const int CannotPayText = 10442;
    private const float CannotPaySeconds = 1;

    public void SendGetOfflineRewardInfo(Action<NetGetOfflineRewardInfo> callback) => New<NetGetOfflineRewardInfo>().Send(callback);

    public void SendReceiveOfflineBonusReward(Action<NetReceiveOfflineBonusReward> callback) =>
        New<NetReceiveOfflineBonusReward>().Send(callback);

    public void SendReceiveFreeReward(FREE_REWARD_TYPE freeRewardIdx, Action<NetReceiveFreeReward> callback) =>
        New<NetReceiveFreeReward>().Send(freeRewardIdx, callback);

    /// <summary>The account already has it: there is nothing to apply.</summary>
    public void OnReceiveGetOfflineRewardInfo(NetGetOfflineRewardInfo ev)
    {
        // ERR_NOT_ENOUGH passes without a warning, while other failures are logged. The answer
        // goes to Free in either case.
        if (!ev.IsOk && ev.resultCode != (int)RESULT_CODE.ERR_NOT_ENOUGH)
            LogWarning(ev.resultCode);
        Free(ev);
    }

    public void OnReceiveReceiveOfflineBonusReward(NetReceiveOfflineBonusReward ev)
    {
        if (ev.IsOk)
        {
            UserManager.Instance.ApplyBagDatas(ev.bagList);
            UserManager.Instance.UpdatePlayerProperties(ev.updatedPlayerProperties);
        }
        else
        {
            LogWarning(ev.resultCode);
        }
        Free(ev);
    }

    public void OnReceiveReceiveFreeReward(NetReceiveFreeReward ev)
    {
        if (ev.IsOk)
        {
            var user = UserManager.Instance;
            user.ApplyBagDatas(ev.bagList);
            user.ApplyBenefitDatas(ev.benefitList);
            user.UpdatePlayerProperties(ev.updatedPlayerProperties);
            user.ApplyTimeStamps(ev.timeStampList);
        }
        else if (ev.resultCode == (int)RESULT_CODE.ERR_CAN_NOT_PAY_COST)
        {
            // A cost that cannot be paid is shown to the player for one second and not logged; the
            // failures below are logged and not shown.
            UiUtil.SetSimpleMessage(LocalizeUtil.GetText(CannotPayText), CannotPaySeconds);
        }
        else
        {
            LogWarning(ev.resultCode);
        }
        Free(ev);
    }
}
