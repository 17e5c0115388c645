namespace Quellmoor.Game;

/// <summary>What the player has gained or reached.</summary>
public static partial class UiUtil
{
    /// <summary>One after the other. Outside of the main scene they wait for it.</summary>
    public static void AddAchieveQueue(string message)
    {
        UiAchieveMessagePopupWindow.AddAchieveQueue(Korean.ReplaceJosa(message));
        ShowAchievements();
    }

    /// <summary>Those reached while there was nowhere to show them wait.</summary>
    public static void ShowAchievements() => MainUiController?.GetWindow<UiAchieveMessagePopupWindow>()?.CheckQueue();

    /// <summary>After so many seconds.</summary>
    public static void SetAnnouncement(string title, string message, float delay) =>
        MainUiController?.GetWindow<UiAnnouncementPopupWindow>()?.SetMessage(title, message, delay);

    /// <summary>Sparkles over what has grown or was won.</summary>
    public static void Burst(this UiTransform place, float size)
    {
        var middle = place.GetScreenCoordinates().Center;
        UiTouchFeedBackWindow.Instance?.PlayRewardEffect(middle.X, middle.Y, size);
    }

    /// <summary>Also when there is nothing to show: somebody waits for the end.</summary>
    public static void SetRewardResult(List<Reward> rewards, Action? callback = null)
    {
        if (MainUiController?.GetWindow<UiRewardListPopupWindow>() is not { } window)
            return;
        if (callback is not null)
            window.SetQuitCallBack(callback);
        window.Open();
        window.SetRewards(rewards, isSort: true);
        window.SetTitle(StringId.YOUR_REWARDS);
    }

    /// <summary>Nothing opens for nothing. The server counts orb points, players count tickets.</summary>
    public static void OpenRewardList(List<NetRewardInfo>? rewards)
    {
        if (rewards is { Count: > 0 })
            SetRewardResult(rewards.ToRewards(isConvertOrbPoint: true));
    }

    public static void OpenRewardList(List<Reward>? rewards)
    {
        if (rewards is { Count: > 0 })
            SetRewardResult(rewards);
    }

    public static void OpenRewardList(Reward reward)
    {
        if (reward.RewardType != REWARD_TYPE.NONE)
            SetRewardResult([reward]);
    }

    /// <summary>What it is and how many the player has.</summary>
    public static void OpenRewardDetail(REWARD_TYPE rewardType, int index, UiTransform rectTransform)
    {
        if (MainUiController?.GetWindow<UiRewardDetailPopupWindow>() is not { } window)
            return;
        window.Open();
        window.SetReward(rewardType, index);
        window.SetTargetTransform(rectTransform);
    }

    public static void OpenRewardDetail(UiRewardSlot slot) =>
        OpenRewardDetail(slot.GetReward().RewardType, slot.GetReward().Index, slot.Owner.Ui);

    /// <summary>Currencies show the ways to where they are earned; tokens only what they are.</summary>
    public static void OpenCostDetail(UiCostSlot slot)
    {
        var cost = slot.GetCost();
        if (TableManager.Instance.AssetTableData.Infos.Find(asset => asset.reward_type == cost.RewardType) is not { } asset)
            OpenRewardDetail(cost.RewardType, cost.TableId, slot.Owner.Ui);
        else
            UIManager.Instance.OpenWindow<UiAssetInfoPopupWindow>()?.Initialize(asset.idx);
    }
}
