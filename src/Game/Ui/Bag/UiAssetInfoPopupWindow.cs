namespace Quellmoor.Game;

/// <summary>What a currency is good for, and the ways to where it is earned and spent.</summary>
public sealed class UiAssetInfoPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape
{
    private SpawnPool _spawnPool;
    private LayoutGroup _layoutGroup;
    private Image _imageIcon;
    private RichText _textTitle;
    private RichText _textAmount;
    private RichText _textDescription;

    public override void Quit()
    {
        Clear();
        base.Quit();
    }

    public void Clear() => _spawnPool.DespawnAll();

    public void Initialize(int assetIdx)
    {
        if (TableManager.Instance.AssetTableData.FindData(assetIdx) is not { } asset)
            return;
        Show(asset.reward_type, 0);
        Clear();
        foreach (var type in asset.shortcuts.Where(static type => UiShortcutSlot.WindowOf(type) is not { } window || Templates.Exists(window)))
            _spawnPool.CreateSlot<UiShortcutSlot>(_layoutGroup.Owner)?.SetSlot(type, OnClickShortcut);
    }

    public void InitializeToken(int tokenIdx)
    {
        if (TableManager.Instance.TokenTableData.FindData(tokenIdx) is not null)
            Show(REWARD_TYPE.TOKEN, tokenIdx);
    }

    public void OnClickShortcut(UiShortcutSlot slot)
    {
        Quit();
        // Nothing of what closes here comes back after the next battle.
        var bar = UiMainBottomBar.Opened;
        bar?.GoDark();
        UIManager.Instance.QuitAllFullScreenWindow(isForce: true);
        UIManager.Instance.PopPrevOpenedWindows();
        var opened = UiShortcutSlot.WindowOf(slot.Type) is { } window ? Open(bar, window) : null;
        if (slot.Type == SHORTCUT_TYPE.MINIGAME)
            UIManager.Instance.OpenWindow<UiMinigamePopupWindow>();
        // While it is locked the list is all there is to see.
        if (opened is UiDungeonListPopupWindow dungeons && dungeons.GroupDatas.IndexOf(slot.DungeonGroup) is >= 0 and var place)
            UIManager.Instance.OpenWindow<UiDungeonPopupWindow>()?.SetDungeonTab(place);
    }

    /// <summary>By its tab if it has one: the menu shows where the player is, and the way back.</summary>
    private static UiBaseWindow? Open(UiMainBottomBar? bar, string window) =>
        bar?.OpenWindow(window) == true ? UIManager.Instance.FindWindowUI(window) : UIManager.Instance.OpenWindow(window);

    private void Show(REWARD_TYPE type, int index)
    {
        _imageIcon.Sprite = UiUtil.FindRewardSprite(type, index);
        _textTitle.Text = UiUtil.ToText(type, index);
        _textDescription.Text = UiRewardDetailPopupWindow.ToDescription(type, index);
        _textAmount.Text = UiAssetSlot.ToAmountText(type, index);
    }
}
