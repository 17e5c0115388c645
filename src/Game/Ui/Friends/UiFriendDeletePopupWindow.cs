/*
 * Shows who is about to be removed, sends the removal to the server and closes once it succeeded.
 * SetInfo must run first: it supplies the id that OnClickDelete sends and the callback that tells
 * the opener. A failed answer leaves the window open and the callback uncalled.
 */
namespace Quellmoor.Game;

/// <summary>Asks before a friendship ends.</summary>
public sealed class UiFriendDeletePopupWindow : UiPopupWindow, IModalWindow, IAddToEscape
{
    private readonly SingleRequest _request = new();

    private Image _imagePortrait;
    private Image _imageBorder;
    private RichText _textName;
    private Action? OnDeleteConfirm;

    public long Pid { get; private set; }

    public void SetInfo(NetPlayerOverviewData overview, Action confirmed)
    {
        Pid = overview.pid;
        OnDeleteConfirm = confirmed;
        _imagePortrait.Sprite = UiUtil.FindPortraitSprite(overview.portrait_idx);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(overview.border_idx);
        _textName.Text = overview.name;
    }

    public void OnClickDelete() => _request.Send<NetRejectFriend>(
        callback => OnlineManager.Instance.SendRejectFriend(Pid, callback), OnlineManager.Instance.OnReceiveRejectFriend, ev =>
        {
            if (!ev.IsOk || !this.IsAlive())
                return;
            UiUtil.SetSimpleMessage(StringId.FRIEND_REMOVED);
            // The opener hears of it only after the server agreed; the player card passes its own
            // Quit here and so closes too.
            OnDeleteConfirm?.Invoke();
            Quit();
        });

    public void OnClickCancel() => Quit();
}
