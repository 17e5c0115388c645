namespace Quellmoor.Game;

/// <summary>Somebody on the player's list. Times are UTC.</summary>
public sealed class FriendPlayerData : ReusePoolInstance
{
    public long PID;
    public int PortraitIdx;
    public int BorderIdx;
    public int TitleIdx;
    public int Level;
    public FRIEND_STATE FriendState;

    /// <summary>When the player greeted this friend last; no date when never.</summary>
    public DateTime LastGreetDate;

    public DateTime LastLoginDate;
    public DateTime RegisterDate;
    public string NickName = "";
    public bool IsOnline;

    /// <summary>Whether the player has greeted this friend today, as the server counts days.</summary>
    public bool HasGreeted => LastGreetDate != default && LastGreetDate >= TimeManager.Instance.UTCToday;

    public override void Reuse()
    {
        PID = PortraitIdx = BorderIdx = TitleIdx = Level = 0;
        FriendState = 0;
        LastGreetDate = LastLoginDate = RegisterDate = default;
        NickName = "";
        IsOnline = false;
    }
}

/// <summary>Friends, who has asked to be one, and whom the player has asked. Somebody may stand in two lists, as the same record.</summary>
public sealed class FriendHandler
{
    private readonly Dictionary<long, FriendPlayerData>[] _lists;

    public FriendHandler() => _lists = [FriendData, RequestFriendData, FollowerData, FriendDataByOnline];

    public Dictionary<long, FriendPlayerData> FriendData { get; } = [];

    public Dictionary<long, FriendPlayerData> FriendDataByOnline { get; } = [];

    /// <summary>Those who have asked the player.</summary>
    public Dictionary<long, FriendPlayerData> RequestFriendData { get; } = [];

    /// <summary>Those whom the player has asked.</summary>
    public Dictionary<long, FriendPlayerData> FollowerData { get; } = [];

    public void AddFriend(NetFriendData data, NetPlayerOverviewData? overviewData, bool isOnline)
    {
        var key = data.friend_pid;
        var friend = (data.state == (int)FRIEND_STATE.FRIEND ? TakeRequest(key) : null) ?? GetFriendData(key) ?? New(key);
        friend.FriendState = (FRIEND_STATE)data.state;
        friend.IsOnline = isOnline;
        friend.LastGreetDate = data.last_greet_date;
        friend.RegisterDate = data.reg_date;
        if (overviewData is not null)
        {
            friend.PortraitIdx = overviewData.portrait_idx;
            friend.BorderIdx = overviewData.border_idx;
            friend.TitleIdx = overviewData.title_idx;
            friend.NickName = overviewData.name;
            friend.Level = overviewData.level;
        }
        AddProcess(friend);
    }

    /// <summary>Puts the record where its state belongs.</summary>
    public void AddProcess(FriendPlayerData friendData)
    {
        switch (friendData.FriendState)
        {
            case FRIEND_STATE.FRIEND:
                Put(FriendData, friendData);
                if (friendData.IsOnline)
                    Put(FriendDataByOnline, friendData);
                else
                    FriendDataByOnline.Remove(friendData.PID);
                break;
            case FRIEND_STATE.REQUESTED: Put(RequestFriendData, friendData); break;
            case FRIEND_STATE.REQUEST: Put(FollowerData, friendData); break;
            default: FreeUnlessListed(friendData); break;
        }
    }

    /// <summary>Makes friends of the player and somebody who has asked or was asked.</summary>
    public void ApproveFriend(long pid, string name)
    {
        var friend = TakeRequest(pid) ?? GetFriendData(pid) ?? New(pid);
        // Of whom the player has asked nothing but the number is known.
        if (name != "")
            friend.NickName = name;
        friend.FriendState = FRIEND_STATE.FRIEND;
        Put(FriendData, friend);
    }

    public void AddFollower(long pid, string name) => AddRequest(pid, name, FRIEND_STATE.REQUEST);

    public void AddRequester(long pid, string name) => AddRequest(pid, name, FRIEND_STATE.REQUESTED);

    public void RemoveFriend(long uid)
    {
        foreach (var list in _lists)
        {
            if (list.Remove(uid, out var friend))
                FreeUnlessListed(friend);
        }
    }

    public FriendPlayerData? FindFriendData(long pid) =>
        FollowerData.GetValueOrDefault(pid) ?? RequestFriendData.GetValueOrDefault(pid) ?? GetFriendData(pid);

    public FriendPlayerData? GetFriendData(long pid) => FriendData.GetValueOrDefault(pid);

    /// <summary>0 for strangers.</summary>
    public FRIEND_STATE GetFriendState(long pid) =>
        (GetFriendData(pid) ?? RequestFriendData.GetValueOrDefault(pid) ?? FollowerData.GetValueOrDefault(pid))?.FriendState ?? 0;

    public void Clear()
    {
        foreach (var pid in _lists.SelectMany(static list => list.Keys).ToHashSet())
            RemoveFriend(pid);
    }

    private static FriendPlayerData New(long pid)
    {
        var friend = InstancePoolManager.Instance.AddInstance<FriendPlayerData>();
        friend.PID = pid;
        return friend;
    }

    private void AddRequest(long pid, string name, FRIEND_STATE state)
    {
        var friend = FindFriendData(pid) ?? New(pid);
        friend.NickName = name;
        friend.RegisterDate = TimeManager.Instance.UTCNow;
        friend.FriendState = state;
        AddProcess(friend);
    }

    /// <summary>Out of the lists of requests; when both have asked, the other's record stays.</summary>
    private FriendPlayerData? TakeRequest(long pid)
    {
        RequestFriendData.Remove(pid, out var received);
        FollowerData.Remove(pid, out var sent);
        if (received is not null && sent is not null && received != sent)
            FreeUnlessListed(sent);
        return received ?? sent;
    }

    private void Put(Dictionary<long, FriendPlayerData> list, FriendPlayerData friend)
    {
        list.TryGetValue(friend.PID, out var before);
        list[friend.PID] = friend;
        if (before is not null && before != friend)
            FreeUnlessListed(before);
    }

    private void FreeUnlessListed(FriendPlayerData friend)
    {
        if (!Array.Exists(_lists, list => list.GetValueOrDefault(friend.PID) == friend))
            InstancePoolManager.Instance.RemoveInstance(friend);
    }
}

/// <summary>The player's friends, for the whole game.</summary>
public static partial class FriendUtil
{
    /// <summary>Requests that may wait for an answer.</summary>
    public const int PER_FRIEND_REQUEST_COUNT = 20;

    public const int MAX_FIREND_COUNT = 50;

    /// <summary>A day.</summary>
    public const int MAX_GREETINGS_COUNT = 50;

    public static FriendHandler FriendHandler { get; } = new();

    /// <param name="friendDatas">Whom the server lists.</param>
    /// <param name="overviewDatas">Who they are, at the same places; none when only their dates have changed.</param>
    public static void AddFriends(List<NetFriendData> friendDatas, List<NetPlayerOverviewData>? overviewDatas)
    {
        for (var i = 0; i < friendDatas.Count && i < (overviewDatas?.Count ?? int.MaxValue); i++)
            FriendHandler.AddFriend(friendDatas[i], overviewDatas?[i], isOnline: false);
    }

    public static void ApproveFriend(long pid, string name) => FriendHandler.ApproveFriend(pid, name);

    public static void AddFollower(long pid, string name) => FriendHandler.AddFollower(pid, name);

    public static void AddRequester(long pid, string name) => FriendHandler.AddRequester(pid, name);

    public static void RemoveFriend(long pid) => FriendHandler.RemoveFriend(pid);

    public static FriendPlayerData? FindFriend(long pid) => FriendHandler.FindFriendData(pid);

    public static bool IsFriend(long pid) => FriendHandler.GetFriendState(pid) == FRIEND_STATE.FRIEND;

    public static bool IsFollowOrRequest(long pid) => FriendHandler.GetFriendState(pid) is FRIEND_STATE.REQUEST or FRIEND_STATE.REQUESTED;

    public static int GetFriendCount() => FriendHandler.FriendData.Count;

    public static int GetRequestCount() => FriendHandler.RequestFriendData.Count;

    /// <summary>Whether there is a friend who was not greeted today.</summary>
    public static bool CanGreet() => FriendHandler.FriendData.Values.Any(static friend => !friend.HasGreeted);

    public static void Clear() => FriendHandler.Clear();
}
