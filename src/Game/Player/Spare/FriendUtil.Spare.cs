namespace Quellmoor.Game;

public static partial class FriendUtil
{
    public static void AddFriend(NetFriendData data, NetPlayerOverviewData? overviewData) => FriendHandler.AddFriend(data, overviewData, isOnline: false);

    /// <summary>For sorting, by number of player: the oldest friendship first.</summary>
    public static int SortRegisterDate(long info1, long info2) => DateTime.Compare(RegisterDateOf(info1), RegisterDateOf(info2));

    /// <summary>Asks the server anew.</summary>
    public static void GetFriendList() => OnlineManager.Instance.SendListFriends();

    private static DateTime RegisterDateOf(long pid) => FindFriend(pid)?.RegisterDate ?? default;
}
