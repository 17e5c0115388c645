namespace Quellmoor.Game;

/// <summary>The book of all that can be collected: heroes, cards of Strays, gear.</summary>
public sealed class UiCollectionBookPopupWindow : UiTabStylePopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    /// <summary>There are no collections of stages yet.</summary>
    public enum TAB_TYPE
    {
        HERO, MONSTER_CARD, STAGE, EQUIPMENT,
    }

    bool IFullScreen.RequireHalfMute() => true;

    bool IFullScreen.RequireApplyCharacterStat() => true;

    public override void Open()
    {
        base.Open();
        UiTweenWindowLoading.OpenFullScreen(Owner);
        RefreshOn(REFRESH_EVENT_TYPE.COLLECTION, RefreshWindow);
    }
}
