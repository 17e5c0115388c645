/*
 * Keeps the friend list in step with the server, both for what the player asks and for news of
 * what others did. Asking and accepting send the same packet and differ only in the handler that
 * the caller's callback picks. Changes go into FriendUtil first, and then a refresh event or the
 * friend notice brings the screens up to date. CanRequestFriend is a check of its own:
 * SendRequestFriend does not call it.
 */
namespace Quellmoor.Game;

/// <summary>Friends: asking, answering and greeting.</summary>
public sealed partial class OnlineManager
{
    /// <summary>
    /// A caller who gives a callback takes over the answer and has to pass it to
    /// OnReceiveListFriend for the list to be stored.
    /// </summary>
    public void SendListFriends(Action<NetListFriend>? callback = null) => New<NetListFriend>().Send(callback ?? OnReceiveListFriend);

    public void SendGreetFriends(Action<NetGreetFriends> callback) => New<NetGreetFriends>().Send(callback);

    /// <summary>False when it can only fail; the player has then been told why.</summary>
    public static bool CanRequestFriend(long pid)
    {
        // The order picks the message: someone already known gives FRIENDS_ALREADY even when the
        // list is full. Holding exactly MAX_FIREND_COUNT friends already counts as full.
        if (FriendUtil.IsFriend(pid) || FriendUtil.IsFollowOrRequest(pid))
            UiUtil.SetSimpleMessage(StringId.FRIENDS_ALREADY);
        else if (FriendUtil.GetFriendCount() >= FriendUtil.MAX_FIREND_COUNT)
            UiUtil.SetSimpleMessage(StringId.OWN_FRIENDS_FULL);
        else
            return true;
        return false;
    }

    public void SendRequestFriend(long pid, Action<NetRequestFriend> callback) => New<NetRequestFriend>().Send(pid, callback);

    /// <summary>
    /// Same packet and argument as SendRequestFriend. Only the callback makes it an acceptance, so
    /// it has to lead to OnReceiveAcceptFriend with the same pid.
    /// </summary>
    public void SendAcceptFriend(long pid, Action<NetRequestFriend> callback) => New<NetRequestFriend>().Send(pid, callback);

    /// <summary>Declines or withdraws a request, or ends a friendship.</summary>
    public void SendRejectFriend(long pid, Action<NetRejectFriend> callback) => New<NetRejectFriend>().Send(pid, callback);

    public void OnReceiveListFriend(NetListFriend ev) => Finish(ev, () =>
    {
        FriendUtil.AddFriends(ev.friendList, ev.friendOverviewList);
        NotificationManager.Instance.RefreshFriend();
    });

    public void OnReceiveGreetFriends(NetGreetFriends ev) => Finish(ev, () =>
    {
        // Greeting brings no overviews, hence the null.
        FriendUtil.AddFriends(ev.friendList, null);
        UserManager.Instance.Apply(ev);
        UiUtil.OpenRewardList(ev.rewardList);
    });

    public void OnReceiveRequestFriend(NetRequestFriend ev)
    {
        if (!ev.IsOk)
        {
            UiUtil.SetSimpleMessage(
                ev.resultCode == (int)RESULT_CODE.ERR_FULL_MY_FRIEND_COUNT ? StringId.FRIENDS_FULL : StringId.REQUEST_FAILED);
        }
        else if (ev.friend.state == (int)FRIEND_STATE.FRIEND)
        {
            // Both have asked at the same time.
            BecomeFriends(ev.friend.friend_pid);
        }
        else
        {
            FriendUtil.AddFollower(ev.friend.friend_pid, "");
            UiUtil.SetSimpleMessage(StringId.REQUEST_SENT);
        }
    }

    /// <summary>Makes a friend of who has asked. Where there is no room for one more the request goes; who took it back meanwhile stays away.</summary>
    public void OnReceiveAcceptFriend(long pid, NetRequestFriend ev)
    {
        // The pid comes from the caller and ev.friend is not read here, so the refusal below also
        // knows whom to remove.
        if (FriendUtil.FindFriend(pid) is null)
            return;
        if (ev.IsOk)
        {
            BecomeFriends(pid);
        }
        else if ((RESULT_CODE)ev.resultCode is RESULT_CODE.ERR_FULL_MY_FRIEND_REQUEST_COUNT or RESULT_CODE.ERR_FULL_MY_FRIEND_COUNT)
        {
            // Only the two codes for a full list drop the request; after any other refusal it
            // stays in the list.
            FriendUtil.RemoveFriend(pid);
            UiUtil.SetSimpleMessage(StringId.FRIENDS_FULL);
            UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.FRIEND);
        }
    }

    public void OnReceiveRejectFriend(NetRejectFriend ev)
    {
        if (!ev.IsOk)
            return;
        FriendUtil.RemoveFriend(ev.friend.friend_pid);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.FRIEND);
    }

    public void OnFriendRequested(string name, long pid)
    {
        FriendUtil.AddRequester(pid, name);
        NotificationManager.Instance.RefreshFriend();
    }

    public void OnFriendAccepted(string name, long pid)
    {
        FriendUtil.ApproveFriend(pid, name);
        // The name is another player's text, so it goes through ToLiteral before it becomes part
        // of the message.
        UiUtil.AddAchieveQueue(StringId.FRIENDS_WITH(name.ToLiteral()));
        UiUtil.RefreshPlayerCard(pid);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.FRIEND);
    }

    public void OnFriendRejected(long pid)
    {
        FriendUtil.RemoveFriend(pid);
        UiUtil.QuitFriendCard(pid);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.FRIEND);
    }

    /// <summary>
    /// Shared by the two ways in which the player's own request ends in friendship: an acceptance,
    /// and a request whose answer already says FRIEND. It has only the pid and passes an empty
    /// name, whereas OnFriendAccepted gets the name with the news.
    /// </summary>
    private static void BecomeFriends(long pid)
    {
        FriendUtil.ApproveFriend(pid, "");
        UiUtil.SetSimpleMessage(StringId.FRIENDS_NOW);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.FRIEND);
    }
}
