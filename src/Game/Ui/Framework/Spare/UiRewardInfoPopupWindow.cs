namespace Quellmoor.Game;

/// <summary>What the places of a ranking bring, by day and by season.</summary>
public sealed class UiRewardInfoPopupWindow : UiTabStylePopupWindow, IAddToEscape, IDontForcedQuit
{
    private const int Title = 80002, Day = 10633, Season = 80003;

    private RichText _textTitle;

    public override void Open()
    {
        base.Open();
        OpenWindowTab(0);
    }

    public void InitializeMenu(UiRewardInfoWindow.TYPE type)
    {
        if (type == UiRewardInfoWindow.TYPE.ARENA)
        {
            _textTitle.SetLocalizeText(Title);
            MenuTab.SetTitle(0, Day);
            MenuTab.SetTitle(1, Season);
        }
        foreach (var (i, window) in Owner.GetAllBelow<UiRewardInfoWindow>().Index())
            window.Initialize(type, i);
    }
}
