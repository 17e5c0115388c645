namespace Quellmoor.Game;

/// <summary>The shop for what the shop itself gives back.</summary>
public sealed class UiExchangePopupWindow : UiShopStoreTabWindow, IFullScreen, IAddToEscape, IDontForcedQuit;

/// <summary>The shop for what duels bring.</summary>
public sealed class UiArenaShopPopupWindow : UiShopStoreTabWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    public bool RequireHalfMute() => true;
}
