namespace Quellmoor.Game;

/// <summary>All quests: those of the day, of the week, and those that never end.</summary>
public sealed partial class UiQuestPopupWindow : UiTabStylePopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    bool IFullScreen.RequireHalfMute() => true;

    public override void Open()
    {
        base.Open();
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHECK_QUEST, 0, 1);
        UiTweenWindowLoading.OpenFullScreen(Owner);
        RefreshOn(REFRESH_EVENT_TYPE.QUEST, RefreshTabWindow);
    }
}
