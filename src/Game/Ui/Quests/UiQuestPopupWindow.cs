namespace Quellmoor.Game;

/// <summary>All quests: those of the day, of the week, and those that never end.</summary>
public sealed partial class UiQuestPopupWindow : UiTabStylePopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    bool IFullScreen.RequireHalfMute() => true;

    /// <summary>Whoever was sent here is to see the quests of the day, whatever was open last.</summary>
    public override void Open()
    {
        if (TutorialManager.Instance is { } missions && missions.GetTutorialType() == TUTORIAL_TYPE.CHECK_QUEST && !missions.IsCompleteTutorial())
            MenuTab.SetMenuTab(0);
        base.Open();
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHECK_QUEST, 0, 1);
        UiTweenWindowLoading.OpenFullScreen(Owner);
        RefreshOn(REFRESH_EVENT_TYPE.QUEST, RefreshTabWindow);
    }
}
