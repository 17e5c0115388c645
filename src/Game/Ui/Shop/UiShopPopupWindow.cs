/*
 * Hosts the shop's tabs and, once the base class has opened the tab with index 1, reports it to
 * the tutorial.
 */
namespace Quellmoor.Game;

/// <summary>The shop: packages, and what gathered currencies buy.</summary>
public sealed class UiShopPopupWindow : UiTabStylePopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private const int StoreTab = 1;

    public bool RequireHalfMute() => true;

    public override void OpenWindowTab(int tabIndex)
    {
        base.OpenWindowTab(tabIndex);
        if (tabIndex == StoreTab)
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHECK_SHOP_MILEAGE, 0, 1);
    }
}
