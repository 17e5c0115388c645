/*
 * Sends one friend through several states and compares the three lists of FriendHandler with the
 * count of pooled records in use. A change of state may move a record or put it on a second list,
 * but it must stay one record, which Clear returns once.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Who stands on the player's lists, and that no record is lost or freed twice.</summary>
public sealed class FriendListTests : GameTest
{
    private const long Pid = 1_000_000_000_007;

    [Fact]
    public void A_friend_stands_in_one_list_and_goes_back_to_the_pool_once()
    {
        var friends = new FriendHandler();
        // The pool is shared by the whole program, so only the difference to this count says
        // anything.
        var used = InstancePoolManager.Instance.UsedCount;
        // The same Pid three times: each state takes the friend over from the one before, and one
        // record is in use at the end.
        friends.AddFriend(Of(FRIEND_STATE.REQUESTED), null, isOnline: false);
        friends.AddFriend(Of(FRIEND_STATE.REQUEST), null, isOnline: false);
        friends.AddFriend(Of(FRIEND_STATE.FRIEND), null, isOnline: false);
        Assert.Equal((1, 0, 0), (friends.FriendData.Count, friends.RequestFriendData.Count, friends.FollowerData.Count));
        Assert.Equal(used + 1, InstancePoolManager.Instance.UsedCount);
        // Now one record stands on two lists. If Clear freed it for each, the count below would be
        // wrong.
        friends.AddFriend(Of(FRIEND_STATE.REQUESTED), null, isOnline: false);
        Assert.Same(friends.FriendData[Pid], friends.RequestFriendData[Pid]);
        friends.Clear();
        Assert.Equal(used, InstancePoolManager.Instance.UsedCount);
    }

    private static NetFriendData Of(FRIEND_STATE state) => new() { friend_pid = Pid, state = (int)state };
}
