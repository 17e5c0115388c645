namespace Quellmoor.Game;

/// <summary>
/// What there is to tell and to show when the player comes further than ever: one thing after the other, on the road, and never over a
/// window. Stages are won behind windows too, so several may wait.
/// </summary>
public sealed partial class ContentsManager
{
    private readonly List<Scene> _scenes = [];

    /// <summary>False until the player has heard what the party has earned while he was away.</summary>
    public bool IsPlayerGreeted { get; set; } = true;

    /// <summary>Whether somebody speaks or is about to. A hint beside the fight does not count.</summary>
    public bool IsTelling =>
        _scenes.Count > 0 || StoryManager.HasStory || UIManager.Instance.FindOpenedWindow<UiDialogPopupWindow>() is { IsHint: false };

    private bool CanBegin => _cachedUserDay >= 0 && IsPlayerGreeted && UiBattleWindow.IsIdleStage && GM.IsWorld<EntityStageWorld>()
        && !Battles.IsChanging && !StoryManager.HasStory && !UIManager.Instance.IsPlayerBusy;

    /// <summary>Lets a story that was broken off begin anew, before anything that came later.</summary>
    public void TellAgain(int stageIdx)
    {
        if (!_scenes.Contains(new Scene(TellStory, stageIdx)))
            _scenes.Insert(0, new Scene(TellStory, stageIdx));
    }

    private static void TellStory(int stageIdx) => StoryManager.Instance.StageTrigger(stageIdx, testMode: false);

    private static void StartTalk(int dialogueIdx) => StoryManager.Instance.StartDialogue(dialogueIdx);

    private static void OfferFirstPurchase(int _)
    {
        if (!User.IsFirstPurchaseRewarded())
            UIManager.Instance.OpenWindow<UiFirstPurchaseRewardPopupWindow>();
    }

    /// <summary>Shows the gifts of the day while one can be taken: who has found them by himself need not be led there.</summary>
    private static void OfferDailyGift(int _)
    {
        if (User.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.AD_DAILY_PURCHASE, out DateTime _)
            || User.GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE.AD_WEEKLY_PURCHASE, out DateTime _))
            UIManager.Instance.OpenWindow<UiDailyGiftPopupWindow>();
    }

    private bool IsBeingTold(int dialogueIdx) => dialogueIdx > 0 && (_scenes.Contains(new Scene(StartTalk, dialogueIdx))
        || UIManager.Instance.FindOpenedWindow<UiDialogPopupWindow>()?.Index == dialogueIdx);

    private void Add(Action<int> begin, int idx) => _scenes.Add(new Scene(begin, idx));

    /// <summary>Begins the next scene. One that turns out to be nothing gives way at once.</summary>
    private void BeginNextScene()
    {
        while (_scenes.Count > 0 && CanBegin)
        {
            var next = _scenes[0];
            _scenes.RemoveAt(0);
            next.Begin(next.Idx);
        }
    }

    private sealed record Scene(Action<int> Begin, int Idx);
}
