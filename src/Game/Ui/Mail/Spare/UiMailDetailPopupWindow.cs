/*
 * Shows one mail with its texts and rewards, and sends the request that claims it. SetInfo keeps
 * the mail and fills the window, the receive button works on that kept mail, and Quit forgets it
 * and gives the reward slots back to their pool. A purchase asks the player first, and Receive
 * sends only after a yes.
 */
namespace Quellmoor.Game;

/// <summary>One mail, and the button that takes what it brought.</summary>
public sealed class UiMailDetailPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    public enum BUTTON_TYPE
    {
        NORMAL, GUILD_INVITE, MAX,
    }

    private const int LeaveText = 49;

    /// <summary>
    /// Indexed by BUTTON_TYPE, whose MAX gives the length, so a new kind has to stand before MAX.
    /// </summary>
    private readonly SceneObject[] _mailButtonType = new SceneObject[(int)BUTTON_TYPE.MAX];
    private RichText _textTitle;
    private RichText _textMessage;
    private RichText _textExpire;
    private RichText _textReceive;
    private Button _buttonReceive;
    private SpawnPool _rewardSlotPool;
    private SceneObject _rewardLayout;
    private NetMailboxData? _currentMailData;

    public override void Quit()
    {
        _rewardSlotPool.DespawnAll();
        _currentMailData = null;
        base.Quit();
    }

    public void SetInfo(NetMailboxData mail)
    {
        _currentMailData = mail;
        _textTitle.Text = ((MAIL_TYPE)mail.mail_type).ToTitleText();
        _textMessage.Text = mail.ToMessageText();
        _textExpire.Text = DateUtil.IsPass(mail.expire_date) ? StringId.OFFER_OVER : mail.ToExpireText();
        // The button is hidden only for a mail to the player alone that has been received. Mails
        // with another target keep it even then.
        _buttonReceive.Owner.SetActive(mail.received == 0 || mail.target != (int)MAIL_TARGET_TYPE.PLAYER);
        _buttonReceive.Interactable = true;
        RefreshButton();
        // SetInfo can run again without a Quit between, and the rewards of the former mail would
        // otherwise stay beside the new ones.
        _rewardSlotPool.DespawnAll();
        mail.ToRewards().ForEach(AddRewardSlot);
    }

    public void RefreshButton()
    {
        var type = (MAIL_TYPE)(_currentMailData?.mail_type ?? 0);
        SetButton(type == MAIL_TYPE.INVITE_GUILD ? BUTTON_TYPE.GUILD_INVITE : BUTTON_TYPE.NORMAL);
        _textReceive.Text = type == MAIL_TYPE.BAN_GUILD ? LocalizeUtil.GetText(LeaveText) : StringId.CLAIM_MAIL;
    }

    public void OnClickReceiveButton()
    {
        if (_currentMailData is not { } mail)
            return;
        if (mail.mail_type == (int)MAIL_TYPE.PURCHASE_REWARD)
            UiUtil.SetMessage(StringId.CLAIM_PURCHASE, BuiltInStringId.NOTICE, isOk => Receive(mail, isOk), MessageWindowType.TwoButton);
        else
            Receive(mail, isOk: true);
    }

    private void Receive(NetMailboxData mail, bool isOk)
    {
        if (!isOk)
            return;
        // Stays off until SetInfo runs again, so that a second press does not send the same claim
        // twice.
        _buttonReceive.Interactable = false;
        OnlineManager.Instance.SendReceiveMail(mail.target, mail.serial_code);
    }

    private void SetButton(BUTTON_TYPE type) => _mailButtonType.ShowOnly((int)type);

    private void AddRewardSlot(Reward reward)
    {
        if (reward.RewardType != REWARD_TYPE.NONE)
            _rewardSlotPool.CreateSlot<UiRewardSlot>(_rewardLayout)!.SetRewardSlot(reward);
    }
}
