/*
 * Shows the houses of the village and offers the free pickaxe. Open registers for the refresh
 * event, then Initialize decides which houses stand and refreshes the pickaxe and the locks; later
 * refreshes repeat only these last two. A press on a house passes its lock first, then opens what
 * belongs to its number. Whether a pickaxe is due is kept in _canReceivePickaxe between refreshes,
 * and the press on the pickaxe relies on it.
 */
namespace Quellmoor.Game;

/// <summary>The village: six houses, each the door to a window, and the free pickaxes for the mine.</summary>
public sealed class UiDominionPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    /// <summary>
    /// The values index both windows and _dominionSlots, so the order here has to match the list
    /// below. MAX is no house but their number.
    /// </summary>
    public enum SLOT_TYPE
    {
        BASE, MINE, GUILD, TRAINING, DISPATCH, POTION, MAX,
    }

    /// <summary>What lies behind each house.</summary>
    private static readonly string[] windows =
    [
        nameof(UiOrderBasePopupWindow), nameof(UiRelicPopupWindow), nameof(UiGuildBasePopupWindow),
        nameof(UiTrainingPopupWindow), nameof(UiDispatchPopupWindow),
        nameof(UiPotionRoomPopupWindow),
    ];

    private readonly UiDominionSlot[] _dominionSlots = new UiDominionSlot[(int)SLOT_TYPE.MAX];
    private readonly SingleRequest _pickaxeRequest = new();
    private SceneObject _objectPickaxeGroup;
    private bool _canReceivePickaxe;

    public bool RequireHalfMute() => true;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.DOMINION, RefreshNotification);
        Initialize();
    }

    public override void RefreshWindow() => RefreshNotification();

    public void RefreshNotification()
    {
        RefreshPickaxe();
        RefreshLock();
    }

    /// <summary>
    /// A closed house answers with its lock instead of its window. The guild opens through the
    /// bottom bar, so its entry in windows serves only ShowWay.
    /// </summary>
    public void OnClickHouse(int type)
    {
        // Tested first, as a negative number would fail as an index.
        if (type < 0)
            UiUtil.SetSimpleMessage(StringId.LEVEL_UP);
        else if (_dominionSlots[type] is { IsLocked: true } slot)
            slot.OnClick();
        else if (type == (int)SLOT_TYPE.GUILD)
            UiMainBottomBar.Opened?.OpenWindowGuild();
        else
            UIManager.Instance.OpenWindow(windows[type]);
    }

    public void OnClickMinePickaxe()
    {
        if (_canReceivePickaxe)
            _pickaxeRequest.Send<NetReceiveFreeReward>(
                static callback => OnlineManager.Instance.SendReceiveFreeReward(FREE_REWARD_TYPE.FREE_PICKAXE, callback),
                OnlineManager.Instance.OnReceiveReceiveFreeReward, OnReceiveMinePickaxe);
        else
            UiUtil.SetSimpleMessage(StringId.NOTHING_TO_CLAIM);
    }

    public void OnReceiveMinePickaxe(NetReceiveFreeReward ev)
    {
        // The answer can arrive after the window is gone, and then its objects must not be
        // touched.
        if (!ev.IsOk || !this.IsAlive())
            return;
        // Asks the time stamp again instead of just clearing the flag, so the button follows the
        // stored data.
        RefreshPickaxe();
        UiUtil.OpenRewardList(ev.rewardList);
    }

    private void Initialize()
    {
        for (var type = 0; type < windows.Length; type++)
            _dominionSlots[type].ShowWay(windows[type]);
        RefreshNotification();
    }

    private void RefreshPickaxe()
    {
        _canReceivePickaxe = UserManager.Instance.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.FREE_PICKAXE, out _);
        _objectPickaxeGroup.SetActive(_canReceivePickaxe);
    }

    /// <summary>One may have opened since the last look.</summary>
    private void RefreshLock() => Array.ForEach(_dominionSlots, static slot => slot.Refresh());
}

/// <summary>A house of the village. While it is closed it says which spring opens it.</summary>
public sealed class UiDominionSlot : Component
{
    private UiNotifyLock? _notifyLock;

    /// <summary>
    /// Holds what the last Refresh found. A lock destroyed since then no longer counts, even before
    /// the next look.
    /// </summary>
    public bool IsLocked => _notifyLock.IsAlive();

    /// <summary>A house stands only when something is in it.</summary>
    public void ShowWay(string window) => Owner.SetActive(UiWay.Show(Owner.GetBelow<UiNotifyTarget>()!.Owner, window));

    /// <summary>
    /// Has to run before IsLocked or OnClick mean anything; without a lock below it, the house is
    /// open.
    /// </summary>
    public void Refresh() => _notifyLock = Owner.GetBelow<UiNotifyLock>();

    public void OnClick() => _notifyLock?.OnClickLock();
}
