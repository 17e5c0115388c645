/*
 * Fetches raid rooms or the raid ranking from the server and shows them as pooled slots in one
 * scroll view. OnClickRefresh empties the list and asks for the first page; the answer comes back
 * through OnGetRaidInfoList or OnReceiveGetRankList, depending on the tab. OnFrame runs three
 * timers: one unlocks the refresh button, one reloads an empty room list, and one asks for the
 * next page while the player stays at the end. Spawned slots are kept in a list so that ClearList
 * can return them to the pool.
 */
namespace Quellmoor.Game;

/// <summary>The rooms that wait for players, page by page; or the board of the best raiders.</summary>
public sealed class UiRaidListCtrl : Component
{
    private const int NUM_PER_PAGE = 10;
    private const float AUTO_REFRESH_SECOND = 10;
    private const float RefreshLockSeconds = 1;
    private const float EndSeconds = 0.5f;
    private const float NearEnd = 0.01f;
    private const string RoomSlot = "UiRoomListSlot";
    private const string RankSlot = "UiRaidRankListSlot";

    private readonly List<SceneObject> _slotInstances = [];

    private ScrollView _scrollView;
    private Button _buttonRefresh;
    private SceneObject _objListContinue;
    private SceneObject _objEmpty;
    private UiMultiplayPopupWindow.TAB _tab;
    /// <summary>
    /// The timers for the button and the reload count down and rest at 0 or below; the one for the
    /// end of the list counts up.
    /// </summary>
    private float _timeActiveBtnRefresh;
    private float _timeAutoRefresh;
    private float _timeEndScroll;
    private int _pageCurr;
    private int _pageTotal;

    public void SetTab(UiMultiplayPopupWindow.TAB tab) => _tab = tab;

    public void ClearList()
    {
        _slotInstances.ForEach(GameObjectPoolManager.Instance.DespawnUiPrefab);
        _slotInstances.Clear();
    }

    public void OnClickRefresh()
    {
        _buttonRefresh.Interactable = false;
        _timeActiveBtnRefresh = RefreshLockSeconds;
        ClearList();
        if (_tab == UiMultiplayPopupWindow.TAB.RANK)
            OnlineManager.Instance.SendGetRankList(UserManager.Instance.PlayerData?.group_idx ?? 0, 1, RANK_TYPE.RAID, OnReceiveGetRankList);
        else
            OnlineManager.Instance.SendGetRaidInfoList(1, NUM_PER_PAGE, OnGetRaidInfoList);
    }

    /// <summary>The room and its server, and a password when it has one.</summary>
    public void OnClickEnterRoom(string room)
    {
        // The split stops at three parts, so a password may contain commas: "12,5,a,b" gives room
        // 12, server 5 and password "a,b". Text with fewer than two parts is ignored.
        if (room.Split(',', 3) is [var roomId, var serverId, ..] parts)
            OnlineManager.Instance.SendEnterRaidRoom(roomId, serverId, parts.Length == 3 ? parts[2] : "");
    }

    protected override void OnFrame()
    {
        // The check for more than 0 comes first, so the button is released once, in the frame in
        // which the time runs out.
        if (_timeActiveBtnRefresh > 0 && (_timeActiveBtnRefresh -= Clock.Delta) <= 0)
            _buttonRefresh.Interactable = true;
        if (_timeAutoRefresh > 0 && (_timeAutoRefresh -= Clock.Delta) <= 0)
            OnClickRefresh();
        // Loading more needs both a further page and a position at the end; leaving the end sets
        // the wait back to zero, so merely passing by does not load.
        if (_pageCurr >= _pageTotal || _scrollView.NormalizedPosition.Y > NearEnd)
        {
            _timeEndScroll = 0;
            return;
        }
        _objListContinue.SetActive(true);
        if ((_timeEndScroll += Clock.Delta) < EndSeconds)
            return;
        _timeEndScroll = 0;
        // Page numbers start at 1, and _pageCurr changes only when the answer arrives.
        OnlineManager.Instance.SendGetRaidInfoList(_pageCurr + 1, NUM_PER_PAGE, OnGetRaidInfoList);
    }

    /// <summary>An empty list looks again by itself.</summary>
    public void OnGetRaidInfoList(NetGetRaidInfoList ev)
    {
        (_pageCurr, _pageTotal) = (ev.page, Math.Max(ev.totalPage, 1));
        // Rooms without players are left out first, so a page that holds nothing else counts as
        // empty and starts the ten second reload.
        var rooms = ev.list.FindAll(static room => room.playerCount > 0);
        OnlineManager.Instance.OnGetRaidInfoList(ev);
        // The answer may come after this component is gone, so the manager is told before this
        // check and the scene objects are touched only after it.
        if (!this.IsAlive())
            return;
        _objListContinue.SetActive(false);
        _objEmpty.SetActive(rooms.Count == 0);
        _timeAutoRefresh = rooms.Count == 0 ? AUTO_REFRESH_SECOND : 0;
        foreach (var room in rooms)
            Spawn<UiRoomListSlotCtrl>(RoomSlot)?.SetRaid(room, OnClickEnterRoom);
    }

    public void OnReceiveGetRankList(NetGetRankList ev)
    {
        if (ev.IsOk && this.IsAlive())
        {
            _objEmpty.SetActive(ev.rankList.Count == 0);
            for (var i = 0; i < ev.rankList.Count; i++)
            {
                // The details and overviews are read at the same index as the ranks, so the three
                // lists must match in order and length.
                var deck = Extensions.GetFirstHeroDeck(GameUtil.ParsePlayerParamLists(ev.rankDetailList[i].hero_deck));
                Spawn<UiRaidRankListSlotCtrl>(RankSlot)?.Initialize(ev.rankList[i], ev.playerOverviewList[i], deck.GetLeaderHeroIndex());
            }
        }
        OnlineManager.Instance.OnReceiveGetRankList(ev);
    }

    private T? Spawn<T>(string template) where T : Component
    {
        if (GameObjectPoolManager.Instance.SpawnUiPrefab(template, _scrollView.Content!.Owner) is not { } slot)
            return null;
        // Each spawned slot is noted even if it lacks the wanted component, so ClearList still
        // returns it.
        _slotInstances.Add(slot);
        return slot.Get<T>();
    }
}
