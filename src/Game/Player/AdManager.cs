namespace Quellmoor.Game;

/// <summary>Rewards for who watches an advertisement. There are no others' advertisements here: the valley advertises itself.</summary>
public static class AdManager
{
    /// <summary>Watched to the end while there was no connection. Whoever presses again need not watch another one.</summary>
    private static readonly HashSet<(long Pid, string AdType)> _earned = [];

    /// <summary>Calls back once the reward is earned; at once for players with the pass.</summary>
    /// <param name="adType">What it is watched for.</param>
    public static void TryShowRewardedAd(string adType, Action? callback)
    {
        var reward = (UserManager.Instance.Pid, adType);
        if (UserManager.Instance.IsAdSkip || _earned.Contains(reward))
        {
            Earn();
            return;
        }
        if (UiUtil.MainUiController?.GetWindow<UiAdvertisementPopupWindow>() is not { } window)
        {
            UiUtil.SetSimpleMessage(StringId.AD_NOT_READY);
            return;
        }
        window.Open();
        window.Show(Earn);

        void Earn()
        {
            if (NetManager.Instance.IsReady)
                _earned.Remove(reward);
            else
                _earned.Add(reward);
            callback?.Invoke();
        }
    }
}
