namespace Quellmoor.Game;

/// <summary>Rewards for who watches an advertisement. There are no others' advertisements here: the valley advertises itself.</summary>
public static class AdManager
{
    /// <summary>Calls back once the reward is earned; at once for players with the pass.</summary>
    /// <param name="adType">What it is watched for.</param>
    public static void TryShowRewardedAd(string adType, Action? callback)
    {
        if (UserManager.Instance.IsAdSkip)
        {
            callback?.Invoke();
            return;
        }
        if (UiUtil.MainUiController?.GetWindow<UiAdvertisementPopupWindow>() is not { } window)
        {
            UiUtil.SetSimpleMessage(StringId.STRING_ID_10645);
            return;
        }
        window.Open();
        window.Show(() => callback?.Invoke());
    }
}
