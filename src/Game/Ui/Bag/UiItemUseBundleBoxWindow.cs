/*
 * Shows all rewards of a bundle box and opens it once the player agrees. SetItemInfo comes before
 * Open; OnClickUseButton asks, OnSelectMessage sends the request, and the answer goes to
 * ShowResult, which closes the window.
 */
namespace Quellmoor.Game;

/// <summary>A box whose whole contents the player gets.</summary>
public sealed class UiItemUseBundleBoxWindow : UiItemBoxWindow
{
    private ItemTable.ItemData? _currentItemTable;

    public void SetItemInfo(int itemIdx)
    {
        _currentItemTable = TableManager.Instance.ItemTableData.FindData(itemIdx);
        // An unknown item and a missing bundle row both give null, so the window closes on
        // opening.
        SetRewards(_currentItemTable is null ? null : TableManager.Instance.BundleBoxTableData.FindData(itemIdx)?.reward_list);
    }

    public void OnClickUseButton()
    {
        if (_currentItemTable is not null && !_opening.IsBusy())
            UiUtil.SetMessage(StringId.OPEN_BOX, BuiltInStringId.NOTICE, OnSelectMessage, MessageWindowType.TwoButton);
    }

    public void OnSelectMessage(bool isOk)
    {
        // The type is tested only here: for another sort of item, consent sends nothing.
        if (isOk && _currentItemTable is { item_type: ITEM_TYPE.BUNDLE_BOX } box)
            _opening.Send<NetOpenBundleBox>(
                callback => OnlineManager.Instance.SendOpenBundleBox(box.idx, callback),
                OnlineManager.Instance.OnReceiveOpenBundleBox, OnReceiveOpenBundleBox);
    }

    public void OnReceiveOpenBundleBox(NetOpenBundleBox ev) => ShowResult(ev);

    protected override void ShowReward(UiBaseReuseSlot slot, int index) => (slot as UiReuseRewardSlot)?.SetReward(Rewards[index]);
}
