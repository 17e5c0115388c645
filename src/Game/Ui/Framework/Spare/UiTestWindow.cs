namespace Quellmoor.Game;

/// <summary>A sheet to look at pieces that no window holds.</summary>
public sealed class UiTestWindow : UiBaseWindow;
