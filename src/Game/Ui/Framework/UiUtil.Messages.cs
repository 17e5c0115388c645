using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What the player is told, from anywhere.</summary>
public static partial class UiUtil
{
    private const float BesideQuestion = 2;   // seconds

    /// <summary>
    /// Asks or tells; a message that is open already gives way, but a question only to the next one. The callback hears whether the
    /// player agreed. Empty captions are the usual ones.
    /// </summary>
    public static void SetMessage(
        string message, string title, Action<bool>? callback = null, MessageWindowType type = MessageWindowType.OneButton,
        string textOk = "", string textCancel = "", bool isEscapeQuit = false) =>
        ShowMessage(false, message, title, callback, type, textOk, textCancel, isEscapeQuit);

    /// <summary>Does it if the player agrees.</summary>
    /// <param name="title">"Notice" if there is none.</param>
    public static void Ask(string question, Action act, string? title = null) => SetMessage(
        question, title ?? BuiltInStringId.NOTICE,
        isAgreed =>
        {
            if (isAgreed)
                act();
        },
        MessageWindowType.TwoButton);

    /// <summary><see cref="SetMessage"/> in a font that is there before any content was fetched.</summary>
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

    /// <summary>Closes that message without an answer, as it is no longer true; any other one stays.</summary>
    public static void QuitOpenedMessage(string message)
    {
        if (UiMessagePopupWindow.Instance is { IsLast: false } window && window.Message == message)
            QuitOpenedMessage();
    }

    /// <summary>One line that goes away by itself, after so many seconds.</summary>
    public static void SetSimpleMessage(string text, float duration = UiSimpleMessagePopupWindow.DEFAULT_DURATION)
    {
        UiSimpleMessagePopupWindow.Instance?.SetMessage(text, duration);
        UiSimpleMessagePopupWindow.Instance?.Open();
    }

    /// <summary>Its name says when it was taken; the message is not on it.</summary>
    public static void CaptureScreenshot()
    {
        var name = $"Screenshot{Clock.LocalNow:yyMMdd-HHmmss}.png";
        Display.SavePicture(Path.Combine(Folders.Pictures, name));
        CoroutineManager.Instance.StartRoutine(Tell());

        IEnumerator Tell()
        {
            while (Display.IsPictureWanted)
                yield return null;
            SetSimpleMessage(Display.HasSavedPicture ? name : StringId.PICTURE_NOT_SAVED);
        }
    }

    /// <summary>While it is on the player can only wait.</summary>
    public static void SetNetworkLoading(bool isActive)
    {
        if (isActive)
            UiNetworkLoadingWindow.Instance?.Open();
        else if (UiNetworkLoadingWindow.IsOpened)
            UiNetworkLoadingWindow.Instance!.Quit();
    }

    /// <summary>One of the pages that the game's settings name, in the system's browser. <paramref name="then"/> comes when it was seen.</summary>
    public static void OpenPage(string? page, Action? then = null)
    {
        if (page is null)
            return;
        var address = SystemEnvironment.Instance!.AddressOfPage(page);
        if (SystemEnvironment.Instance.IsForeign(address))
            CoroutineManager.Instance.StartRoutine(FetchPage(address, then));
        else
            OpenAddress(address, then: then);
    }

    /// <summary>Where the system opens nothing, the player can read the address, or what stands for it.</summary>
    public static void OpenAddress(string address, string? legible = null, Action? then = null)
    {
        CoroutineManager.Instance.StartRoutine(Open());

        IEnumerator Open()
        {
            var opening = Device.OpenAddressAsync(address);
            while (!opening.IsCompleted)
                yield return null;
            if (opening.Result)
                then?.Invoke();
            else
                SetMessageBuiltInFont($"{BuiltInStringId.CANNOT_OPEN}\n\n{(legible ?? address).ToLiteral()}", BuiltInStringId.NOTICE, _ => then?.Invoke());
        }
    }

    /// <summary>How much stronger or weaker the party has become.</summary>
    public static void ShowUpdatedBattlePoint(BigInteger amount)
    {
        if (!amount.IsZero)
        {
            var (sign, color) = amount.Sign > 0 ? ("+", "green") : ("-", "red");
            SetSimpleMessage($"{StringId.POWER}<color={color}> {sign} {BigInteger.Abs(amount).ToPrice()}</color>");
        }
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.BATTLE_POINT);
    }

    /// <summary>The game knows that server by its keys; a browser would warn of it.</summary>
    private static IEnumerator FetchPage(string address, Action? then)
    {
        using var request = WebRequest.Get(address);
        yield return request.Send();
        OpenAddress(request.Error is null ? LocalPage.Show(request.Data) : address, address, then);
    }

    private static void ShowMessage(
        bool isBuiltInFont, string message, string title, Action<bool>? callback, MessageWindowType type, string textOk,
        string textCancel, bool isEscapeQuit)
    {
        if (UiMessagePopupWindow.Instance is not { } window)
            return;
        if (window.IsAsking && (callback is null || window.IsLast))
        {
            SetSimpleMessage(message, BesideQuestion);
            return;
        }
        window.SetBuiltInFont(isBuiltInFont);
        window.SetMessage(message, title, callback, type, textOk, textCancel, isEscapeQuit);
        window.Open();
    }
}
