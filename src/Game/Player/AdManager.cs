namespace Quellmoor.Game;

/// <summary>Rewards for who watches an advertisement. There are no others' advertisements here: the valley advertises itself.</summary>
public static class AdManager
{
    private const float SecondsBetween = 20;

    private static double _readyAt;

    /// <summary>Calls back once the reward is earned; at once for players with the pass. Not every moment has an advertisement.</summary>
    /// <param name="adType">What it is watched for.</param>
    public static void TryShowRewardedAd(string adType, Action? callback)
    {
        if (UserManager.Instance.IsAdSkip)
        {
            callback?.Invoke();
            return;
        }
        if (Clock.Now < _readyAt || UiUtil.MainUiController?.GetWindow<UiAdvertisementPopupWindow>() is not { } window)
        {
            UiUtil.SetSimpleMessage(StringId.STRING_ID_10645);
            return;
        }
        window.Open();
        window.Show(() =>
        {
            _readyAt = Clock.Now + SecondsBetween;
            callback?.Invoke();
        });
    }
}
