namespace Quellmoor.Game;

/// <summary>What the player has gained or reached.</summary>
public static partial class UiUtil
{
    /// <summary>One after the other. Outside of the main scene they wait for it.</summary>
    public static void AddAchieveQueue(string message)
    {
        UiAchieveMessagePopupWindow.AddAchieveQueue(Korean.ReplaceJosa(message));
        MainUiController?.GetWindow<UiAchieveMessagePopupWindow>()?.CheckQueue();
    }

    /// <summary>After so many seconds.</summary>
    public static void SetAnnouncement(string title, string message, float delay) =>
        MainUiController?.GetWindow<UiAnnouncementPopupWindow>()?.SetMessage(title, message, delay);

    /// <summary>Nothing opens for nothing.</summary>
    public static void OpenRewardList(List<NetRewardInfo> rewards)
    {
    }
}
