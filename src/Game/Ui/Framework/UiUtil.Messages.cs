using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What the player is told, from anywhere.</summary>
public static partial class UiUtil
{
    /// <summary>
    /// Asks or tells; a message that is open already gives way. The callback hears whether the player agreed. Empty captions are the
    /// usual ones.
    /// </summary>
    public static void SetMessage(
        string message, string title, Action<bool>? callback = null, MessageWindowType type = MessageWindowType.OneButton,
        string textOk = "", string textCancel = "", bool isEscapeQuit = false) =>
        ShowMessage(false, message, title, callback, type, textOk, textCancel, isEscapeQuit);

    /// <summary>The same in a font that is there before any content was fetched.</summary>
    public static void SetMessageBuiltInFont(
        string message, string title, Action<bool>? callback = null, MessageWindowType type = MessageWindowType.OneButton,
        string textOk = "", string textCancel = "", bool isEscapeQuit = false) =>
        ShowMessage(true, message, title, callback, type, textOk, textCancel, isEscapeQuit);

    /// <summary>Closes the message without an answer.</summary>
    public static void QuitOpenedMessage()
    {
        if (UiMessagePopupWindow.IsOpened)
            UiMessagePopupWindow.Instance?.Quit();
    }

    /// <summary>One line that goes away by itself, after so many seconds.</summary>
    public static void SetSimpleMessage(string text, float duration = UiSimpleMessagePopupWindow.DEFAULT_DURATION)
    {
        UiSimpleMessagePopupWindow.Instance?.SetMessage(text, duration);
        UiSimpleMessagePopupWindow.Instance?.Open();
    }

    /// <summary>While it is on the player can only wait.</summary>
    public static void SetNetworkLoading(bool isActive)
    {
        if (isActive)
            UiNetworkLoadingWindow.Instance?.Open();
        else if (UiNetworkLoadingWindow.IsOpened)
            UiNetworkLoadingWindow.Instance!.Quit();
    }

    /// <summary>One of the pages that the game's settings name, in the system's browser.</summary>
    public static void OpenPage(string? page)
    {
        if (page is not null && !Device.OpenAddress(SystemEnvironment.Instance!.AddressOfPage(page)))
            Log.Warning($"The page {page} cannot be opened");
    }

    /// <summary>How much stronger or weaker the party has become.</summary>
    public static void ShowUpdatedBattlePoint(BigInteger amount)
    {
        if (!amount.IsZero)
        {
            var (sign, color) = amount.Sign > 0 ? ("+", "green") : ("-", "red");
            SetSimpleMessage($"{StringId.STRING_ID_10078}<color={color}> {sign} {BigInteger.Abs(amount).ToPrice()}</color>");
        }
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.BATTLE_POINT);
    }

    private static void ShowMessage(
        bool isBuiltInFont, string message, string title, Action<bool>? callback, MessageWindowType type, string textOk,
        string textCancel, bool isEscapeQuit)
    {
        if (UiMessagePopupWindow.Instance is not { } window)
            return;
        window.SetBuiltInFont(isBuiltInFont);
        window.SetMessage(message, title, callback, type, textOk, textCancel, isEscapeQuit);
        window.Open();
    }
}
