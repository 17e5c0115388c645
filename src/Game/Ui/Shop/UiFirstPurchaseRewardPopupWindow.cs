namespace Quellmoor.Game;

/// <summary>A gift for the first package.</summary>
public sealed class UiFirstPurchaseRewardPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private SpawnPool _spawnPool;
    private RichText _textButton;

    private static bool IsReady => UserManager.Instance is { CanReceiveFirstPurchaseReward: not 0 } user && !user.IsFirstPurchaseRewarded();

    public override void Open()
    {
        base.Open();
        if (TableManager.Instance.FirstPurchaseRewardTableData.Infos is [var row, ..])
            _spawnPool.ShowRewards(row.reward_list);
        _textButton.Text = IsReady ? StringId.STRING_ID_10009 : StringId.STRING_ID_11145;
    }

    public override void Quit()
    {
        UiBattleWindow.Instance?.RefreshSpecialWidgets();
        base.Quit();
    }

    public void OnClickOk()
    {
        if (IsReady)
            OnlineManager.Instance.SendGetFirstPurchaseReward();
        else
            UIManager.Instance.FindOpenedWindow<UiMainBottomBar>()?.OpenWindowPurchaseShop();
        Quit();
    }
}
