/*
 * Presents the gift for a first purchase, with a hero that fades in and the rewards from the
 * table. The same button claims the gift when it is ready and otherwise leads to the shop; either
 * way the popup closes.
 */
namespace Quellmoor.Game;

/// <summary>A gift for the first package.</summary>
public sealed class UiFirstPurchaseRewardPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private const float AppearSeconds = 0.2f, LeaveSeconds = 0.1f;

    private SpawnPool _spawnPool;
    private TransCurveScaler _panelScaler;
    private SkeletonView _spineHero;
    private RichText _textButton;

    /// <summary>
    /// Needs a user who is entitled to the gift and has not yet received it; without a user it is
    /// false.
    /// </summary>
    private static bool IsReady => UserManager.Instance is { CanReceiveFirstPurchaseReward: not 0 } user && !user.IsFirstPurchaseRewarded();

    public override void Open()
    {
        base.Open();
        _spineHero.Color = Color.Clear;
        _spineHero.Tint(Color.White, AppearSeconds).SetEase(Ease.InQuad);
        // Only the first row of the table counts, and an empty table shows no rewards.
        if (TableManager.Instance.FirstPurchaseRewardTableData.Infos is [var row, ..])
            _spawnPool.ShowRewards(row.reward_list);
        _panelScaler.Replay();
        _textButton.Text = IsReady ? StringId.CLAIM : StringId.TO_SHOP;
    }

    public override void Quit()
    {
        _spineHero.Tint(Color.Clear, LeaveSeconds).SetEase(Ease.InExpo);
        UiBattleWindow.Instance?.RefreshSpecialWidgets();
        base.Quit();
    }

    public void OnClickOk()
    {
        // Asked anew at the press, not taken from the button's label.
        if (IsReady)
            OnlineManager.Instance.SendGetFirstPurchaseReward();
        else
            UiMainBottomBar.Opened?.OpenWindowPurchaseShop();
        Quit();
    }
}
