namespace Quellmoor.Game;

/// <summary>Greets a returning player with what the party has earned meanwhile. An advertisement brings it a second time.</summary>
public sealed class UiOfflineRewardListPopupWindow : UiRewardListPopupWindow
{
    private const string Placement = "OfflineReward";
    private const int MinutesPerHour = 60;

    private RichText _textOfflineTime;
    private CanvasGroup _canvasGroup;

    public override void Quit()
    {
        base.Quit();
        NoticeBoardManager.OpenNoticeIfHasNew();
    }

    public void SetOfflineReward(List<NetRewardInfo> rewardList, int offlineMinute)
    {
        if (offlineMinute < MinutesPerHour)
            _textOfflineTime.SetLocalizeText(TextId.TEAM_FOUGHT_ON_MINUTES, offlineMinute);
        else
            _textOfflineTime.SetLocalizeText(TextId.TEAM_FOUGHT_ON, offlineMinute / MinutesPerHour, offlineMinute % MinutesPerHour);
        SetRewards(rewardList.ToRewards(isConvertOrbPoint: true), isSort: true);
    }

    public void OnClickBonusReward() => AdManager.TryShowRewardedAd(Placement, () =>
    {
        Quit();
        OnlineManager.Instance.SendReceiveOfflineBonusReward(OnReceiveReceiveOfflineBonusReward);
    });

    /// <summary>Waits, unseen, behind the explanation of something new.</summary>
    protected override void OnFrame() => _canvasGroup.SetEnable(!UIManager.Instance.IsOpenedWindow<UiContentsGuideWindow>());

    /// <summary>Shown before the account has it, so that new things are marked.</summary>
    private static void OnReceiveReceiveOfflineBonusReward(NetReceiveOfflineBonusReward ev)
    {
        if (ev.IsOk && UiUtil.MainUiController?.GetWindow<UiRewardListPopupWindow>() is { } window)
        {
            window.Open();
            window.SetRewards(ev.rewardList.ToRewards(isConvertOrbPoint: true), isSort: true);
            window.SetTitle(StringId.STRING_ID_80004);
        }
        OnlineManager.Instance.OnReceiveReceiveOfflineBonusReward(ev);
    }
}
