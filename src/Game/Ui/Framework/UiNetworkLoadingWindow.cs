namespace Quellmoor.Game;

/// <summary>Keeps the player from touching anything while the game waits for an answer.</summary>
public sealed class UiNetworkLoadingWindow : UiStaticPopupWindow<UiNetworkLoadingWindow>, IBlockEscape;
