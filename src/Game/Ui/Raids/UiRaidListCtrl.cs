/*
 * Fills one scroll view with either the waiting rooms or the raid board, as SetTab last chose.
 * OnClickRefresh empties it and begins paging; each answer reaches OnGetRaidInfoList or
 * OnReceiveGetRankList, which spawn rows and return whether another page follows. Rows come from a
 * shared pool and are handed back by ClearList, which the tab windows call before they close. Each
 * frame frees the refresh button when its lock runs out and refreshes when the automatic delay
 * does.
 */
namespace Quellmoor.Game;

/// <summary>The rooms that wait for players, page by page; or the board of the best raiders.</summary>
public sealed partial class UiRaidListCtrl : Component
{
    private const int NUM_PER_PAGE = 10;
    private const float AUTO_REFRESH_SECOND = 10;
    private const float RefreshLockSeconds = 1;
    private const string RoomSlot = "UiRoomListSlot";
    private const string RankSlot = "UiRaidRankListSlot";
    private const string BeginText = "textBegin";

    private readonly List<SceneObject> _slotInstances = [];
    /// <summary>
    /// Rooms shown since the last clear, so that one met on two pages gets a single row.
    /// </summary>
    private readonly HashSet<string> _roomIds = [];

    private ScrollView _scrollView;
    private UiListPages _pages;
    private Button _buttonRefresh;
    private SceneObject _objEmpty;
    private UiMultiplayPopupWindow.TAB _tab;
    private Delay _timeActiveBtnRefresh;
    private Delay _timeAutoRefresh;
    private int _pageCurr;
    private string _beginMessage = "";

    public void SetTab(UiMultiplayPopupWindow.TAB tab) => _tab = tab;

    public void ClearList()
    {
        // The rows go back to the pool while the list still knows them; cleared first, they could
        // not be found again.
        _slotInstances.ForEach(GameObjectPoolManager.Instance.DespawnUiPrefab);
        _slotInstances.Clear();
        _roomIds.Clear();
        // Requests ask for _pageCurr + 1, so 0 makes the next one start at page 1.
        _pageCurr = 0;
    }

    public void OnClickRefresh()
    {
        // Automatic refreshes come through here as well and lock the button for the same second.
        _buttonRefresh.Interactable = false;
        _timeActiveBtnRefresh.Start(RefreshLockSeconds);
        ClearList();
        if (_beginMessage.Length > 0)
            Spawn<RichText>(BeginText)?.Text = _beginMessage;
        var online = OnlineManager.Instance;
        if (_tab == UiMultiplayPopupWindow.TAB.RANK)
            _pages.Begin<NetGetRankList>(
                answered => online.SendGetRankList(UserManager.Instance.PlayerData?.group_idx ?? 0, 1, RANK_TYPE.RAID, answered),
                ev =>
                {
                    online.OnReceiveGetRankList(ev);
                    _objEmpty.SetActive(!ev.IsOk);   // good ones are shown below
                }, OnReceiveGetRankList);
        else
            _pages.Begin<NetGetRaidInfoList>(
                answered => online.SendGetRaidInfoList(_pageCurr + 1, NUM_PER_PAGE, answered), online.OnGetRaidInfoList, OnGetRaidInfoList);
    }

    /// <summary>The room and its server, and a password when it has one.</summary>
    public void OnClickEnterRoom(string room)
    {
        // Stops at three parts, so commas inside a password survive: "7,2,a,b" gives room 7,
        // server 2 and password "a,b". A text with fewer than two parts sends nothing.
        if (room.Split(',', 3) is [var roomId, var serverId, ..] parts)
            OnlineManager.Instance.SendEnterRaidRoom(roomId, serverId, parts.Length == 3 ? parts[2] : "");
    }

    protected override void OnFrame()
    {
        if (_timeActiveBtnRefresh.Elapse())
            _buttonRefresh.Interactable = true;
        if (_timeAutoRefresh.Elapse())
            OnClickRefresh();
    }

    /// <summary>An empty list looks again by itself. Rooms that came or went since the last page move others from one page to the next.</summary>
    public bool OnGetRaidInfoList(NetGetRaidInfoList ev)
    {
        _pageCurr = Math.Max(ev.page, 1);
        foreach (var room in ev.list)
        {
            // Rooms that nobody is in are passed over and do not count as shown.
            if (room.playerCount > 0 && _roomIds.Add(room.roomId))
                Spawn<UiRoomListSlotCtrl>(RoomSlot)?.SetRaid(room, OnClickEnterRoom);
        }
        // Goes by the rooms of all pages so far, so a later page that brings nothing new does not
        // call the list empty.
        _objEmpty.SetActive(_roomIds.Count == 0);
        _timeAutoRefresh.Start(_roomIds.Count == 0 ? AUTO_REFRESH_SECOND : 0);
        // Page 2 of 3 asks for more, page 3 of 3 ends the paging.
        return _pageCurr < ev.totalPage;
    }

    /// <summary>The board has one page.</summary>
    public bool OnReceiveGetRankList(NetGetRankList ev)
    {
        _objEmpty.SetActive(ev.rankList.Count == 0);
        // The three lists run side by side: entry i of each belongs to the same player, so the
        // other two must be at least as long as rankList.
        for (var i = 0; i < ev.rankList.Count; i++)
        {
            var deck = Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(ev.rankDetailList[i].hero_deck));
            Spawn<UiRaidRankListSlotCtrl>(RankSlot)?.Initialize(ev.rankList[i], ev.playerOverviewList[i], deck.GetLeaderHeroIndex());
        }
        return false;
    }

    private T? Spawn<T>(string template) where T : Component
    {
        if (GameObjectPoolManager.Instance.SpawnUiPrefab(template, _scrollView.Content!.Owner) is not { } slot)
            return null;
        // Listed before its component is fetched, so ClearList can return the object whatever Get
        // gives. Callers must expect null when the pool yields none.
        _slotInstances.Add(slot);
        return slot.Get<T>();
    }
}
