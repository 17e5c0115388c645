namespace Quellmoor.Game;

/// <summary>The packages, on a page of their own.</summary>
public sealed class UiShopPackageTabWindow : UiShopPurchaseTabWindow;

/// <summary>The same for packages of a certain time.</summary>
public sealed class UiShopScheduleTabWindow : UiShopPurchaseTabWindow;

/// <summary>The same for packages of the week.</summary>
public sealed class UiShopWeeklyTabWindow : UiShopPurchaseTabWindow;

/// <summary>The same for packages of an event.</summary>
public sealed class UiShopEventTabWindow : UiShopPurchaseTabWindow;
