/*
 * Fills the chosen dictionary tab with one UiAssetSlot for each matching table row. Fill selects
 * the table by CurrentTabIndex, and both stone tabs share AddStones. Only asset slots get a click
 * handler, which opens the info window; the others are given null.
 */
namespace Quellmoor.Game;

/// <summary>What can be earned and spent.</summary>
public sealed class UiDictionaryAssetTabWindow : UiDictionaryTabWindow
{
    /// <summary>
    /// Fill casts the tab index to this type, so the order must match the tabs: 0 is ASSET, 3 is
    /// AWAKENING.
    /// </summary>
    public enum TAB_TYPE
    {
        ASSET, TOKEN, TRANSCEND, AWAKENING,
    }

    public void OnClickAssetSlot(UiAssetSlot slot) => UIManager.Instance.OpenWindow<UiAssetInfoPopupWindow>()?.Initialize(slot.Index);

    protected override void Fill()
    {
        var tables = TableManager.Instance;
        switch ((TAB_TYPE)CurrentTabIndex)
        {
            case TAB_TYPE.ASSET:
                foreach (var asset in tables.AssetTableData.Infos)
                    Add<UiAssetSlot>()?.SetAssetSlot(asset.idx, OnClickAssetSlot);
                break;
            case TAB_TYPE.TOKEN:
                // Tokens without an icon name are left out.
                foreach (var token in tables.TokenTableData.Infos.Where(static token => token.icon_name != ""))
                    Add<UiAssetSlot>()?.SetTokenSlot(token, null);
                break;
            case TAB_TYPE.TRANSCEND: AddStones(ITEM_DETAIL_TYPE.ENHANCE_STONE_TRANSCEND); break;
            case TAB_TYPE.AWAKENING: AddStones(ITEM_DETAIL_TYPE.ENHANCE_STONE_AWAKENING); break;
            default: break;
        }
    }

    private void AddStones(ITEM_DETAIL_TYPE type)
    {
        foreach (var stone in TableManager.Instance.ItemTableData.Infos.Where(item => item.item_detail_type == type))
            Add<UiAssetSlot>()?.SetItemSlot(stone, null);
    }
}
