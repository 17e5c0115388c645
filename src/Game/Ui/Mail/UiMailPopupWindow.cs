/*
 * Keeps the mails that the server has sent, shows them in a scroll view of reused rows and claims
 * them singly or together. Open draws what is already known and asks for the list, which
 * OnGetListMail merges into the kept one. The claim buttons only send requests; the list changes
 * when OnReceiveMail, OnReceiveMails or OnReceivePurchaseMails brings the result. Each change of
 * the list has to end in Refresh, which sorts it, rebuilds the rows and updates the buttons, the
 * selection and the notification.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>The mailbox. A first touch chooses a mail, a second one takes what it brought.</summary>
public sealed partial class UiMailPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit
{
    public enum SLOT_TYPE
    {
        MAIL, MAX,
    }

    private const string ReceiveSound = "item_get";
    private const string AdPlacement = "Mail";
    private const float BenefitDelay = 1;

    private static readonly Color disabledColor = new(0.5f, 0.5f, 0.5f);

    private SceneObject _emptyObject;
    private UiReuseScrollView _reuseScrollView;
    private UiListPages _pages;
    private Button _buttonReceiveAll;
    private Button _buttonRemoveAll;
    private Button _buttonReceiveAllPurchase;
    private readonly List<NetMailboxData> _netMailListDatas = [];
    private NetMailboxData? _selectedMailBox;

    /// <summary>The server has said what is in the box.</summary>
    private bool _isKnown;

    public override void Open()
    {
        base.Open();
        UiTweenWindowLoading.OpenPopup(Owner);
        Refresh();
        SendMailList();
        RefreshOnLoad(SendMailList);
    }

    public override void Quit()
    {
        _selectedMailBox = null;
        base.Quit();
    }

    public void SendMailList() => _pages.Begin<NetListMail>(OnlineManager.Instance.SendListMail, OnlineManager.Instance.OnReceiveListMail, ev =>
    {
        OnGetListMail(ev);
        return false;
    });

    /// <summary>
    /// Mails that are there already stay as they are. What nobody has received here, and the server no longer has, is gone: the answer that
    /// brought its gifts was lost with the connection.
    /// </summary>
    public void OnGetListMail(NetListMail ev)
    {
        _isKnown = true;
        // Received mails are spared even if the server no longer lists them. They stay until they
        // expire or the player removes them.
        _netMailListDatas.RemoveAll(mail => mail.received == 0 && Find(ev.mails, mail.serial_code, mail.target) is null);
        // Only unknown mails are added. Known ones keep their objects, so the selection still
        // points into the list.
        _netMailListDatas.AddRange(ev.mails.FindAll(mail => Find(_netMailListDatas, mail.serial_code, mail.target) is null));
        Refresh();
    }

    public void Refresh()
    {
        // Rows find their mail by its index in this list, so removing and sorting have to be
        // finished before the rows are built.
        _netMailListDatas.RemoveAll(static mail => DateUtil.IsPass(mail.expire_date));
        _netMailListDatas.Sort(SortMail);
        _reuseScrollView.Clear();
        if (_reuseScrollView.TryGetSlotSize((int)SLOT_TYPE.MAIL, out var size))
        {
            foreach (var _ in _netMailListDatas)
                _reuseScrollView.Add(new ScrollItemInfo((int)SLOT_TYPE.MAIL, size, _reuseScrollView.Interval));
        }
        _reuseScrollView.Refresh(true);
        var receivable = GetReceivableMailCount();
        SwitchOn(_buttonReceiveAll, receivable > 0);
        SwitchOn(_buttonRemoveAll, _netMailListDatas.Exists(static mail => mail.received == 1));
        var purchases = GetPurchaseMailCount();
        _buttonReceiveAllPurchase.Owner.SetActive(purchases > 0);
        // Has to follow the rebuilding of the rows, because it sets the mark on those that are
        // active.
        OnSelectFirst();
        // Before the first answer an empty list proves nothing, so neither the sign for an empty
        // box nor the notification is touched.
        if (!_isKnown)
            return;
        _emptyObject.SetActive(_netMailListDatas.Count == 0);
        NotificationManager.Instance.SetNotification(UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU_MAIL, receivable + purchases > 0);
    }

    /// <summary>How many letters one touch can take together.</summary>
    public int GetReceivableMailCount() => _netMailListDatas.Count(static mail => mail.received == 0 && (MAIL_TYPE)mail.mail_type switch
    {
        MAIL_TYPE.PURCHASE_REWARD or MAIL_TYPE.INVITE_GUILD => false,
        MAIL_TYPE.AD_REWARD => UserManager.Instance.IsAdSkip,
        _ => true,
    });

    public int GetPurchaseMailCount() => _netMailListDatas.Count(static mail => mail.mail_type == (int)MAIL_TYPE.PURCHASE_REWARD);

    /// <summary>The server has forgotten them already.</summary>
    public void OnClickRemoveAll()
    {
        _netMailListDatas.RemoveAll(static mail => mail.received == 1);
        Refresh();
    }

    public void OnClickReceiveAllButton() => OnlineManager.Instance.SendReceiveAllMails();

    public void OnClickReceiveAllPurchaseButton() => AskForPurchase(OnlineManager.Instance.SendReceiveAllPurchaseMails);

    /// <summary>
    /// Also reached by a second touch on the selected mail, through OnSelectMail. Purchases and
    /// advertisements pass Send on as a callback, while the other kinds send at once.
    /// </summary>
    public void OnClickReceiveButton()
    {
        if (_selectedMailBox is not { } mail)
            return;
        if (mail.received > 0)
            UiUtil.SetSimpleMessage(StringId.ALREADY_CLAIMED);
        else if (mail.mail_type == (int)MAIL_TYPE.PURCHASE_REWARD)
            AskForPurchase(Send);
        else if (mail.mail_type == (int)MAIL_TYPE.AD_REWARD)
            AdManager.TryShowRewardedAd(AdPlacement, Send);
        else
            Send();

        // Uses the mail that was selected at the press, so a selection that changes while a
        // question or an advertisement is open does not change what is claimed.
        void Send() => OnlineManager.Instance.SendReceiveMail(mail.target, mail.serial_code);
    }

    public void OnReceiveMail(int target, long serialCode, List<Reward> rewards)
    {
        // Serial code 0 names no mail: the list stays as it is and no reward is shown.
        if (serialCode == 0)
            return;
        // A mail to the player alone leaves the list, while a collective one stays and is marked
        // as received.
        if (target == (int)MAIL_TARGET_TYPE.PLAYER)
            RemoveMailSlot(serialCode);
        else
            UpdateCollectiveSlot(serialCode);
        OnResultReward(rewards);
        Refresh();
    }

    /// <summary>
    /// Marks the collective mails, then lets OnReceivePurchaseMails remove the player's own ones
    /// and show the rewards, so that one Refresh covers both.
    /// </summary>
    public void OnReceiveMails(List<long> collectiveSerialCodes, List<long> removedSerialCodes, List<Reward> rewards)
    {
        collectiveSerialCodes.ForEach(UpdateCollectiveSlot);
        OnReceivePurchaseMails(removedSerialCodes, rewards);
    }

    public void OnReceivePurchaseMails(List<long> removedSerialCodes, List<Reward> rewards)
    {
        removedSerialCodes.ForEach(RemoveMailSlot);
        OnResultReward(rewards);
        Refresh();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _reuseScrollView.onInitializeItem = OnInitializeSlot;
    }

    private static void SwitchOn(Button button, bool isOn)
    {
        button.Interactable = isOn;
        button.Owner.GetBelow<RichText>()?.Color = isOn ? Color.White : disabledColor;
    }

    private static void AskForPurchase(Action receive) => UiUtil.Ask(StringId.CLAIM_PURCHASE, receive);

    /// <summary>What waits comes first, then what is newer.</summary>
    private static int SortMail(NetMailboxData a, NetMailboxData b) =>
        a.received != b.received ? a.received.CompareTo(b.received) : b.reg_date.CompareTo(a.reg_date);

    private void OnInitializeSlot(UiBaseReuseSlot slot, int viewIndex, int dataIndex)
    {
        if (slot is not UiMailBoxSlot row || !_netMailListDatas.IsValid(dataIndex))
            return;
        row.SetData(_netMailListDatas[dataIndex], OnSelectMail);
        // SetData has just cleared the mark, so this has to come after it.
        row.SetSelected(_netMailListDatas[dataIndex] == _selectedMailBox);
    }

    /// <summary>
    /// A selection that is still in the list is left alone: handing it to OnSelectMail again would
    /// count as a second touch and claim it. One that has gone gives way to the first mail, or to
    /// null if the list is empty.
    /// </summary>
    private void OnSelectFirst()
    {
        if (_selectedMailBox is null || !_netMailListDatas.Contains(_selectedMailBox))
            _selectedMailBox = null;
        if (_selectedMailBox is null)
            OnSelectMail(_netMailListDatas.Count > 0 ? _netMailListDatas[0] : null);
    }

    private void OnSelectMail(NetMailboxData? mail)
    {
        if (mail is not null && mail == _selectedMailBox)
        {
            OnClickReceiveButton();
            return;
        }
        _selectedMailBox = mail;
        // Only active rows can be marked here. The others get their mark from OnInitializeSlot
        // when they are filled.
        foreach (var slot in _reuseScrollView.ActiveSlots)
            (slot as UiMailBoxSlot)?.SetSelected(mail is not null && ((UiMailBoxSlot)slot).Mail == mail);
    }

    private NetMailboxData? FindMailData(long serialCode, MAIL_TARGET_TYPE target) => Find(_netMailListDatas, serialCode, (int)target);

    /// <summary>
    /// A mail is identified by serial code and target together; the serial code alone is not enough
    /// to tell a collective mail from a player's own.
    /// </summary>
    private static NetMailboxData? Find(List<NetMailboxData> mails, long serialCode, int target) =>
        mails.Find(mail => mail.serial_code == serialCode && mail.target == target);

    /// <summary>
    /// Changes the mail in place and passes over a code that is not in the list. Sorting and
    /// redrawing are left to the caller's Refresh.
    /// </summary>
    private void UpdateCollectiveSlot(long serialCode)
    {
        if (FindMailData(serialCode, MAIL_TARGET_TYPE.COLLECTIVE) is { } mail)
        {
            mail.received = 1;
            mail.received_date = TimeManager.Instance.UTCNow;
        }
    }

    private void RemoveMailSlot(long serialCode)
    {
        if (FindMailData(serialCode, MAIL_TARGET_TYPE.PLAYER) is { } mail)
            _netMailListDatas.Remove(mail);
    }

    private void OnResultReward(List<Reward> rewards)
    {
        // Without rewards there is neither a sound nor a result window, though the callers still
        // refresh the list.
        if (rewards.Count == 0)
            return;
        SoundManager.Instance.PlayEffectSound(ReceiveSound);
        if (rewards.Exists(static reward => reward.RewardType == REWARD_TYPE.BENEFIT))
            CoroutineManager.Instance.StartRoutine(SendDelayMailList());
        UiUtil.SetRewardResult(rewards);
    }

    /// <summary>A blessing may bring more mail.</summary>
    private IEnumerator SendDelayMailList()
    {
        yield return Wait.Seconds(BenefitDelay);
        SendMailList();
    }
}
