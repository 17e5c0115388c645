namespace Quellmoor.Game;

/// <summary>Another way to fill a grid for each case of the screen.</summary>
public sealed class AdjustCellSizeGridLayoutSwitcher : PropertySwitcher<AdjustCellSizeGridLayout>;

/// <summary>Other limits for each case of the screen.</summary>
public sealed class ContentSizeFitterWithMaxSwitcher : PropertySwitcher<ContentSizeFitterWithMax>;

/// <summary>Another shape for each case of the screen.</summary>
public sealed class LayoutElementFitParentSwitcher : PropertySwitcher<LayoutElementFitParent>;
