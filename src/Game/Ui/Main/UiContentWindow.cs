namespace Quellmoor.Game;

/// <summary>What there is to play beside the stages: large pictures side by side, each leads into its own window.</summary>
public sealed class UiContentWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    private const int ChallengePage = 1;

    private UiScrollHandler _scrollHandler;
    private int _pageIndex;

    public bool RequireHalfMute() => true;

    public override void Open()
    {
        base.Open();
        Owner.Ui.RebuildLayoutImmediate();
        _scrollHandler.Initialize(SetIndex);
        SetPage(_pageIndex, isAnimate: false);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.CONTENT);
    }

    public void SetPage(int index, bool isAnimate)
    {
        _scrollHandler.SetPage(index, isAnimate);
        _scrollHandler.MovePage(isAnimate);
    }

    public void SetIndex(int index) => _pageIndex = index;

    public void OnClickArena() => OpenPage(nameof(UiArenaPopupWindow));

    public void OnClickMinigame() => OpenPage(nameof(UiMinigamePopupWindow));

    /// <summary>For missions that point at a dungeon.</summary>
    public Button? GetButton(int dungeonIdx)
    {
        if (TableManager.Instance.DungeonGroupTableData.FindData(dungeonIdx) is not { } dungeon)
            return null;
        var isChallenge = dungeon.stage_type == STAGE_CONTENTS_TYPE.MINIGAME;
        if (isChallenge)
            SetPage(ChallengePage, isAnimate: false);
        return NotificationManager.Instance.FindTarget(isChallenge ? UI_NOTIFICATION_TYPE.TAB_CONTENTS_MINIGAME : UI_NOTIFICATION_TYPE.NONE)?.NotifyButton;
    }

    /// <summary>Whoever comes back finds the page that he left.</summary>
    private void OpenPage(string window)
    {
        UIManager.Instance.OpenWindow(window);
        SetPage(_pageIndex, isAnimate: false);
    }
}
