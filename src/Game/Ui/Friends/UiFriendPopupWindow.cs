/*
 * Lists friends or friend requests, one tab at a time, and greets friends with one button. A tab
 * change or a retry starts Load, which asks the server for the list and ends in RefreshWindow or
 * the timeout state. RefreshWindow copies the ids of the current tab from FriendUtil.FriendHandler
 * into _pids, and the slots of the scroll view find their player by index in that copy. The
 * current tab decides the dictionary, the maximum and the buttons, so it has to be set before
 * anything is drawn.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>The player's friends, and who wants to be one. Greeting them brings shells.</summary>
public sealed class UiFriendPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape
{
    public enum TAB_TYPE
    {
        LIST, REQUEST, MAX,
    }

    public enum STATE_TYPE
    {
        LOADING, COMPLETE, EMPTY, TIMEOUT, MAX,
    }

    private const float DELAY_PACKET_TIME = 1.2f;
    /// <summary>
    /// Added to the first delay, it gives the request its time limit: 1.2 + 3.8 = 5 seconds from
    /// sending.
    /// </summary>
    private const float WAIT_PACKET_TIME = 3.8f;

    private static readonly Cost _cost = new(REWARD_TYPE.TOKEN, TableUtil.FRIEND_TOKEN_ID, amount: 0);

    private readonly SceneObject[] _objectState = new SceneObject[(int)STATE_TYPE.MAX];
    private readonly SceneObject[] _objectNoList = new SceneObject[(int)TAB_TYPE.MAX];
    private readonly SingleRequest _greeting = new();
    /// <summary>
    /// A fixed order for the scroll view, which asks by index and cannot do so in a dictionary.
    /// </summary>
    private readonly List<long> _pids = [];

    private UiBaseMenuTab _menuTab;
    private UiReuseScrollView _reuseScrollView;
    private UiCostSlot _costSlot;
    private RichText _textCount;
    private RichText _textGreetingCount;
    private Button _buttonRefresh;
    private SceneObject _objectGreetAll;
    private Button _buttonGreetAll;
    private TAB_TYPE _currentTabType;
    private Routine? _loading;

    private int MaxCount => _currentTabType == TAB_TYPE.LIST ? FriendUtil.MAX_FIREND_COUNT : FriendUtil.PER_FRIEND_REQUEST_COUNT;

    private Dictionary<long, FriendPlayerData> People =>
        _currentTabType == TAB_TYPE.LIST ? FriendUtil.FriendHandler.FriendData : FriendUtil.FriendHandler.RequestFriendData;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.FRIEND, RefreshWindow);
        OnClickTab((int)TAB_TYPE.LIST);
    }

    public override void Quit()
    {
        _loading?.Stop();
        base.Quit();
    }

    public void OnClickTab(int index)
    {
        _menuTab.SetMenuTab(index);
        _currentTabType = (TAB_TYPE)index;
        _objectGreetAll.SetActive(_currentTabType == TAB_TYPE.LIST);
        OnClickRetry();
    }

    public void OnClickRetry()
    {
        // Two loads must not run side by side. A late answer to the stopped one sets only its own
        // local isGood, which nobody reads any more.
        _loading?.Stop();
        _loading = StartRoutine(Load());
    }

    public override void RefreshWindow()
    {
        // A refresh event may come in the middle of a load; without the stop, that load could
        // later replace the drawn list with the timeout state.
        _loading?.Stop();
        _pids.Clear();
        _pids.AddRange(People.Keys);
        SetState(_pids.Count == 0 ? STATE_TYPE.EMPTY : STATE_TYPE.COMPLETE);
        _reuseScrollView.Fill(_pids.Count);
        Refresh();
        NotificationManager.Instance.RefreshFriend();
    }

    public void OnClickGreeting()
    {
        // Both reasons to refuse are checked before anything is sent; SetState uses the same two
        // to make the button idle.
        if (UserManager.Instance.FriendGreetingCount >= FriendUtil.MAX_GREETINGS_COUNT)
            UiUtil.SetSimpleMessage(StringId.GREETED_ENOUGH);
        else if (!FriendUtil.CanGreet())
            UiUtil.SetSimpleMessage(StringId.GREETED_EVERYONE);
        else
            _greeting.Send<NetGreetFriends>(OnlineManager.Instance.SendGreetFriends, OnlineManager.Instance.OnReceiveGreetFriends, ev =>
            {
                if (ev.IsOk && this.IsAlive())
                    RefreshWindow();
            });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _reuseScrollView.onInitializeItem = (slot, _, dataIndex) =>
        {
            if (_pids.IsValid(dataIndex))
                (slot as UiFriendSlot)?.SetInfo(_pids[dataIndex], _currentTabType);
        };
    }

    /// <summary>Long enough to be seen, even if the server answers at once.</summary>
    private IEnumerator Load()
    {
        SetState(STATE_TYPE.LOADING);
        _textCount.Text = $"00/{MaxCount}";
        // Null while waiting, true for a good answer, false for a refusal and a timeout alike.
        bool? isGood = null;
        new SingleRequest(DELAY_PACKET_TIME + WAIT_PACKET_TIME).Send<NetListFriend>(
            OnlineManager.Instance.SendListFriends, OnlineManager.Instance.OnReceiveListFriend, ev => isGood = ev.IsOk, _ => isGood = false);
        // The request is already under way, so this is a minimum and not an extra: an answer after
        // 0.3 seconds shows at 1.2, one after 3 seconds shows at 3.
        yield return Wait.Seconds(DELAY_PACKET_TIME);
        while (isGood is null)
            yield return null;
        if (isGood == true)
            RefreshWindow();
        else
            SetState(STATE_TYPE.TIMEOUT);
    }

    private void SetState(STATE_TYPE state)
    {
        _costSlot.Owner.SetActive(_currentTabType == TAB_TYPE.LIST);
        _buttonRefresh.Owner.SetActive(_currentTabType == TAB_TYPE.REQUEST);
        _buttonRefresh.Interactable = state != STATE_TYPE.LOADING;
        _buttonGreetAll.IsIdle = UserManager.Instance.FriendGreetingCount >= FriendUtil.MAX_GREETINGS_COUNT || !FriendUtil.CanGreet();
        _objectState.ShowOnly((int)state);
        _objectNoList.ShowOnly((int)_currentTabType);
    }

    private void Refresh()
    {
        _textCount.Text = $"{_pids.Count:D2}/{MaxCount}";
        _textGreetingCount.Text = $"{UserManager.Instance.FriendGreetingCount.ToCount()}/{FriendUtil.MAX_GREETINGS_COUNT}";
        _costSlot.SetCost(_cost);
    }
}
