/*
 * Explains one currency or token with its icon, name, description and amount. Initialize also
 * spawns a shortcut for each place the asset's table row lists, while InitializeToken fills in the
 * texts alone. A pressed shortcut closes this popup and the full-screen windows before it opens
 * its target. Quit gives the spawned shortcuts back to the pool.
 */
namespace Quellmoor.Game;

/// <summary>What a currency is good for, and the ways to where it is earned and spent.</summary>
public sealed class UiAssetInfoPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape
{
    private const string Shortcut = nameof(UiShortcutSlot);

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
        // An unknown index leaves the popup as it was.
        if (TableManager.Instance.AssetTableData.FindData(assetIdx) is not { } asset)
            return;
        Show(asset.reward_type, 0);
        // Shortcuts of an earlier call go back to the pool first, or the new ones would be added
        // to them.
        Clear();
        foreach (var type in asset.shortcuts)
            _spawnPool.Spawn(Shortcut, _layoutGroup.Owner)?.Get<UiShortcutSlot>()?.SetSlot(type, OnClickShortcut);
    }

    public void InitializeToken(int tokenIdx)
    {
        if (TableManager.Instance.TokenTableData.FindData(tokenIdx) is not null)
            Show(REWARD_TYPE.TOKEN, tokenIdx);
    }

    public void OnClickShortcut(UiShortcutSlot slot)
    {
        Quit();
        UIManager.Instance.QuitAllFullScreenWindow(isForce: true);
        switch (slot.Type)
        {
            case SHORTCUT_TYPE.SHOP: Open("UiShopPopupWindow"); break;
            case SHORTCUT_TYPE.HERO: Open(nameof(UiHeroDetailPopupWindow)); break;
            case SHORTCUT_TYPE.ARENA: Open("UiArenaPopupWindow"); break;
            // This range goes by the numeric order of the enum, so a member placed between
            // GOLD_MINE and TOWER leads to the dungeon list too. A type that no case names only
            // closes the windows.
            case >= SHORTCUT_TYPE.GOLD_MINE and <= SHORTCUT_TYPE.TOWER: Open("UiDungeonListPopupWindow"); break;
            case SHORTCUT_TYPE.MINIGAME: Open("UiMinigamePopupWindow"); break;
            case SHORTCUT_TYPE.QUEST: Open("UiQuestPopupWindow"); break;
            case SHORTCUT_TYPE.BATTLE_PASS: Open("UiBattlePassPopupWindow"); break;
        }
    }

    private static void Open(string window) => UIManager.Instance.OpenWindow(window);

    private void Show(REWARD_TYPE type, int index)
    {
        _imageIcon.Sprite = UiUtil.FindRewardSprite(type, index);
        _textTitle.Text = UiUtil.ToText(type, index);
        _textDescription.Text = UiRewardDetailPopupWindow.ToDescription(type, index);
        _textAmount.Text = UiAssetSlot.ToAmountText(type, index);
    }
}
