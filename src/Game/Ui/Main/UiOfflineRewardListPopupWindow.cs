namespace Quellmoor.Game;

/// <summary>Greets a returning player with what the party has earned meanwhile. An advertisement brings it a second time.</summary>
public sealed class UiOfflineRewardListPopupWindow : UiRewardListPopupWindow
{
    private const string Placement = "OfflineReward";
    private const int MinutesPerHour = 60;

    private readonly SingleRequest _bonus = new();
    private RichText _textOfflineTime;
    private CanvasGroup _canvasGroup;

    public override void Quit()
    {
        base.Quit();
        NoticeBoardManager.OpenNoticeIfHasNew();
    }

    /// <summary>Once more if the player was away again before it was closed: the server tells of both times as one.</summary>
    public void SetOfflineReward(List<NetRewardInfo> rewardList, int offlineMinute)
    {
        if (offlineMinute < MinutesPerHour)
            _textOfflineTime.SetLocalizeText(TextId.TEAM_FOUGHT_ON_MINUTES, offlineMinute);
        else
            _textOfflineTime.SetLocalizeText(TextId.TEAM_FOUGHT_ON, offlineMinute / MinutesPerHour, offlineMinute % MinutesPerHour);
        ClearRewardSlots();
        SetRewards(rewardList.ToRewards(isConvertOrbPoint: true), isSort: true);
    }

    /// <summary>It closes when the server has paid: whoever loses the connection before can try again.</summary>
    public void OnClickBonusReward()
    {
        if (!_bonus.IsBusy())
            AdManager.TryShowRewardedAd(Placement, SendBonus);
    }

    /// <summary>Waits, unseen, behind a story and the explanation of something new.</summary>
    protected override void OnFrame() =>
        _canvasGroup.SetEnable(!StoryManager.HasStory && !UIManager.Instance.IsOpenedWindow<UiContentsGuideWindow>());

    private void SendBonus() => _bonus.Send<NetReceiveOfflineBonusReward>(
        OnlineManager.Instance.SendReceiveOfflineBonusReward,
        ev =>
        {
            if (IsOpen(false))
                Quit();
            OnReceiveReceiveOfflineBonusReward(ev);
        },
        static _ => { });

    /// <summary>Shown before the account has it, so that new things are marked.</summary>
    private static void OnReceiveReceiveOfflineBonusReward(NetReceiveOfflineBonusReward ev)
    {
        if (ev.IsOk && UiUtil.MainUiController?.GetWindow<UiRewardListPopupWindow>() is { } window)
        {
            window.Open();
            window.SetRewards(ev.rewardList.ToRewards(isConvertOrbPoint: true), isSort: true);
            window.SetTitle(StringId.LITTLE_EXTRA);
        }
        OnlineManager.Instance.OnReceiveReceiveOfflineBonusReward(ev);
    }
}
