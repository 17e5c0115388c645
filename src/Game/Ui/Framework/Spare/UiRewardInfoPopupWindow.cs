/*
 * Shows a tabbed popup that opens on its first tab and passes the kind of ranking to each reward
 * window below it. A window's place in that search becomes its index, so their order decides which
 * shows which rewards.
 */
namespace Quellmoor.Game;

/// <summary>What the places of a ranking bring, by day and by season.</summary>
public sealed class UiRewardInfoPopupWindow : UiTabStylePopupWindow, IAddToEscape, IDontForcedQuit
{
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
            _textTitle.SetLocalizeText(TextId.RANK_REWARDS);
            MenuTab.SetTitle(0, TextId.DAILY);
            MenuTab.SetTitle(1, TextId.SEASON);
        }
        foreach (var (i, window) in Owner.GetAllBelow<UiRewardInfoWindow>().Index())
            window.Initialize(type, i);
    }
}
