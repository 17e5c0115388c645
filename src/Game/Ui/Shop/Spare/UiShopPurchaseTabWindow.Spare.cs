/*
 * Requests the free diamonds for an advertisement and shows the outcome, either as a reward list
 * or as a message.
 */
namespace Quellmoor.Game;

public partial class UiShopPurchaseTabWindow
{
    private const float NotYetSeconds = 2;

    /// <summary>Diamonds for an advertisement, without the package that gives the same.</summary>
    public void OnClickAdButton() => OnlineManager.Instance.SendReceiveFreeReward(FREE_REWARD_TYPE.AD_DIAMOND, OnReceiveFreeReward);

    private static void OnReceiveFreeReward(NetReceiveFreeReward ev)
    {
        // OnlineManager gets the reply first, whether or not it succeeded. Failures other than the
        // unpaid cost show nothing here.
        OnlineManager.Instance.OnReceiveReceiveFreeReward(ev);
        if (ev.IsOk)
            UiUtil.OpenRewardList(ev.rewardList);
        else if (ev.resultCode == (int)RESULT_CODE.ERR_CAN_NOT_PAY_COST)
            UiUtil.SetSimpleMessage(StringId.AD_NOT_READY, NotYetSeconds);
    }
}
