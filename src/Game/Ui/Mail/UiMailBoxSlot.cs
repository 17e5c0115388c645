/*
 * Draws one mail as a row of the list and reports touches on it. Rows are reused, so SetData has
 * to overwrite what the former mail left behind. The row claims nothing itself: it hands its mail
 * to the callback from SetData, which tells a first touch from a second.
 */
namespace Quellmoor.Game;

/// <summary>A mail in the list: why it came, what it brought and how long it stays.</summary>
public sealed class UiMailBoxSlot : UiBaseReuseSlot
{
    private static readonly Color adColor = new(1, 1, 0.5f);

    private RichText _textTitle;
    private RichText _textMessage;
    private RichText _textExpire;
    private SpawnPool _rewardSlotPool;
    private SceneObject[] _stateInstances = new SceneObject[2];
    private SceneObject _selected;
    private Image _imageBackground;
    private ImageSelecter _selectorIcon;
    private Action<NetMailboxData>? _onClickButton;
    private bool _isSelected;

    public NetMailboxData? Mail { get; private set; }

    public void SetData(NetMailboxData? mail, Action<NetMailboxData> onClick)
    {
        Mail = mail;
        _onClickButton = onClick;
        _rewardSlotPool.ShowRewards(mail?.ToRewards());
        // The mark may still be that of the former mail. Whoever fills the row sets it anew after
        // this call.
        SetSelected(false);
        if (mail is null)
            return;
        var type = (MAIL_TYPE)mail.mail_type;
        _textTitle.Text = type.ToTitleText();
        _textMessage.Text = mail.ToMessageText();
        _textExpire.Text = mail.ToExpireText();
        SetState(mail.received == 1 ? 1 : 0);
        _selectorIcon.Select(type == MAIL_TYPE.AD_REWARD ? 1 : 0);
        _imageBackground.Color = type == MAIL_TYPE.AD_REWARD && mail.received == 0 ? adColor : Color.White;
    }

    public void SetSelected(bool isSelected)
    {
        _isSelected = isSelected;
        _selected.SetActive(isSelected);
    }

    public void OnClickMailButton()
    {
        if (Mail is not null)
            _onClickButton?.Invoke(Mail);
    }

    /// <summary>The button does in one touch what takes two on the mail.</summary>
    public void OnClickReceive()
    {
        // On an unselected row the first call selects the mail and the second claims it. A
        // selected row needs just one call; two would claim twice.
        if (!_isSelected)
            OnClickMailButton();
        OnClickMailButton();
    }

    private void SetState(int state) => _stateInstances.ShowOnly(state);
}
