namespace Quellmoor.Game;

/// <summary>A box whose whole contents the player gets.</summary>
public sealed class UiItemUseBundleBoxWindow : UiBaseWindow, IAddToEscape
{
    private const string Sound = "item_get";

    private readonly List<Reward> _bundleRewardList = [];
    private readonly SingleRequest _opening = new();
    private UiReuseScrollView _uiReuseScrollView;
    private ItemTable.ItemData? _currentItemTable;
    private bool _isInitialied;

    public void SetItemInfo(int itemIdx)
    {
        _bundleRewardList.Clear();
        _isInitialied = false;
        _currentItemTable = TableManager.Instance.ItemTableData.FindData(itemIdx);
        if (_currentItemTable is null || TableManager.Instance.BundleBoxTableData.FindData(itemIdx) is not { } box)
            return;
        _bundleRewardList.AddRange(box.reward_list);
        _isInitialied = true;
    }

    public override void Open()
    {
        base.Open();
        if (!_isInitialied)
        {
            Quit();
            return;
        }
        Owner.MoveToFront();
        _uiReuseScrollView.onInitializeItem = (slot, _, index) => (slot as UiReuseRewardSlot)?.SetReward(_bundleRewardList[index]);
        _uiReuseScrollView.Fill(_bundleRewardList.Count);
    }

    public override void Quit()
    {
        _isInitialied = false;
        base.Quit();
    }

    public void OnClickUseButton()
    {
        if (_currentItemTable is not null && !_opening.IsOut)
            UiUtil.SetMessage(StringId.STRING_ID_10457, BuiltInStringId.STRING_ID_34, OnSelectMessage, MessageWindowType.TwoButton);
    }

    public void OnSelectMessage(bool isOk)
    {
        if (isOk && _currentItemTable is { item_type: ITEM_TYPE.BUNDLE_BOX } box)
            _opening.Send<NetOpenBundleBox>(
                callback => OnlineManager.Instance.SendOpenBundleBox(box.idx, callback),
                OnlineManager.Instance.OnReceiveOpenBundleBox, OnReceiveOpenBundleBox);
    }

    public void OnReceiveOpenBundleBox(NetOpenBundleBox ev)
    {
        if (ev.IsOk)
        {
            UiUtil.SetRewardResult(ev.rewardList.ToRewards(isConvertOrbPoint: true), null);
            SoundManager.Instance.PlayEffectSound(Sound);
        }
        Quit();
    }
}
