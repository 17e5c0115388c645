/*
 * Lists, counts and receives mails and redeems coupons. Receiving one mail or all of them goes
 * through AskOnce, while lists, counts, purchases and coupons are sent directly. Handlers apply
 * the answer to the account and then pass the serial codes and converted rewards to the mail
 * window, if it is open.
 */
namespace Quellmoor.Game;

/// <summary>The mailbox. What a mail brought is in the account before the window hears of it.</summary>
public sealed partial class OnlineManager
{
    public void SendListMail(Action<NetListMail> callback) => New<NetListMail>().Send(callback);

    public void OnReceiveListMail(NetListMail ev) => Finish(ev);

    /// <summary>
    /// Sets the mark on the mail button for one mail or more and clears it for 0. Bans and coupons
    /// use this to make their letters show.
    /// </summary>
    public void SendCountNewMails() => New<NetCountNewMails>().Send(static ev => Finish(ev, () =>
        NotificationManager.Instance.SetNotification(UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU_MAIL, ev.count > 0)));

    /// <summary>Takes a mail. One that is refused was gone already: the list is asked for anew.</summary>
    public void SendReceiveMail(int mailTarget, long serialCode) => AskOnce<NetReceiveMail>(
        (mailTarget, serialCode), callback => New<NetReceiveMail>().Send(mailTarget, serialCode, callback), static ev =>
        {
            if (!ev.IsOk)
            {
                UiUtil.MailWindow?.SendMailList();
                return;
            }
            UserManager.Instance.Apply(ev);
            // The window may have been closed meanwhile; the account has its rewards all the same.
            UiUtil.MailWindow?.OnReceiveMail(ev.mailTarget, ev.mailboxSerialCode, ev.rewardList.ToRewards(isConvertOrbPoint: true));
        });

    public void SendReceiveAllMails() => AskOnce<NetReceiveAllMails>(
        static callback => New<NetReceiveAllMails>().Send(callback), static ev => Finish(ev, () =>
        {
            UserManager.Instance.Apply(ev);
            // Collective mails and the player's own have separate lists of codes, and the window
            // needs both.
            UiUtil.MailWindow?.OnReceiveMails(
                ev.receivedCollectiveMailSerialCodeList, ev.receivedMailSerialCodeList, ev.rewardList.ToRewards(isConvertOrbPoint: true));
        }));

    public void SendReceiveAllPurchaseMails() => New<NetReceiveAllPurchaseMails>().Send(static ev => Finish(ev, () =>
    {
        // The log line is written before the account changes, so it names what was received even
        // if a later step fails.
        var things = ev.rewardList.Select(static reward => $"{(REWARD_TYPE)reward.type} {reward.idx} x{reward.amount}");
        Log.Info($"Purchases received: {string.Join(", ", things)}");
        UserManager.Instance.Apply(ev);
        UiUtil.MailWindow?.OnReceivePurchaseMails(ev.receivedMailSerialCodeList, ev.rewardList.ToRewards(isConvertOrbPoint: true));
    }));

    /// <summary>Uses a coupon, whose gifts come by mail.</summary>
    public void SendReceiveCouponReward(string coupon) => New<NetReceiveCouponReward>().Send(coupon, ev =>
    {
        var code = (RESULT_CODE)ev.resultCode;
        // These two codes get their text here; others pass without a message from this method.
        if (code is RESULT_CODE.OK or RESULT_CODE.ERR_NOT_ONLINE)
            UiUtil.SetSimpleMessage(code == RESULT_CODE.OK ? StringId.COUPON_USED : StringId.COUPON_REFUSED);
        if (ev.IsOk)
            SendCountNewMails();
    });
}
