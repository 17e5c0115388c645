namespace Quellmoor.Game;

/// <summary>A page ends above the sub tabs of the bottom bar; where the bar shows none it reaches further down.</summary>
public sealed class UiPageFoot : Component
{
    private float _aboveTabs;
    private float _aboveBar;

    protected override void OnEnabled() => Fit();

    protected override void OnFrame() => Fit();

    private void Fit()
    {
        var place = Owner.Ui;
        var foot = UiMainBottomBar.Opened?.ShowsSubTabs == true ? _aboveTabs : _aboveBar;
        if (place.OffsetMin.Y != foot)
            place.OffsetMin = place.OffsetMin with { Y = foot };
    }
}
