namespace Quellmoor.Game;

/// <summary>The player's settings: the game on one tab, the account on the other.</summary>
public sealed partial class UiGameOptionPopupWindow : UiTabStylePopupWindow, IAddToEscape, IModalWindow;
