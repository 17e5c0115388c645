/*
 * Draws one row of the friends window and answers a friend request from it. The scroll view reuses
 * a slot for different players: SetInfo binds it to an id anew, and the click handlers work on the
 * id bound at that time. Rows on the request tab get the answer buttons, rows on the friends tab
 * one of the two greeting marks.
 */
namespace Quellmoor.Game;

/// <summary>A friend, or somebody who asks to be one.</summary>
public sealed partial class UiFriendSlot : UiBaseReuseSlot
{
    private Image _imagePortrait;
    private Image _imageBorder;
    private RichText _textTitle;
    private RichText _textName;
    private RichText _textLevel;
    private SceneObject _objectRequestButton;

    /// <summary>Greeted today, not yet greeted.</summary>
    private readonly SceneObject[] _objectGreet = new SceneObject[2];

    private readonly SingleRequest _answer = new();
    private long _pid;

    public void SetInfo(long pid, UiFriendPopupWindow.TAB_TYPE tabType)
    {
        _pid = pid;
        if (FriendUtil.FindFriend(pid) is not { } friend)
            return;
        _imagePortrait.Sprite = UiUtil.FindPortraitSprite(friend.PortraitIdx);
        _imageBorder.Sprite = UiUtil.FindBorderSprite(friend.BorderIdx);
        _textTitle.Text = UiUtil.FindTitle(friend.TitleIdx);
        _textName.Text = friend.NickName;
        _textLevel.Text = friend.Level.ToCount();
        var isRequest = tabType == UiFriendPopupWindow.TAB_TYPE.REQUEST;
        _objectRequestButton.SetActive(isRequest);
        // A request shows neither mark; a friend shows exactly one.
        _objectGreet[0].SetActive(!isRequest && friend.HasGreeted);
        _objectGreet[1].SetActive(!isRequest && !friend.HasGreeted);
    }

    public void OnClikcInfo() => UIManager.Instance.OpenWindow<UiFriendInfoPopupWindow>()?.SetTargetPID(_pid);

    public void OnClickAccept()
    {
        // Kept apart from the field: the slot may be bound to another player before the answer
        // comes, and OnReceiveAcceptFriend must get the one who was accepted.
        var pid = _pid;
        // A full list is refused here, without asking the server.
        if (FriendUtil.GetFriendCount() >= FriendUtil.MAX_FIREND_COUNT)
            UiUtil.SetSimpleMessage(StringId.FRIENDS_FULL);
        else
            _answer.Send<NetRequestFriend>(
                callback => OnlineManager.Instance.SendAcceptFriend(pid, callback),
                ev => OnlineManager.Instance.OnReceiveAcceptFriend(pid, ev), static _ => { });
    }

    public void OnClickReject()
    {
        var pid = _pid;
        _answer.Send<NetRejectFriend>(
            callback => OnlineManager.Instance.SendRejectFriend(pid, callback), OnlineManager.Instance.OnReceiveRejectFriend, static ev =>
            {
                if (ev.IsOk)
                    UiUtil.SetSimpleMessage(StringId.FRIENDSHIP_REFUSED);
            });
    }
}
