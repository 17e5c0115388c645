using Quellmoor.Game;

namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    /// <summary>Rewards, mails, boxes and what they hold.</summary>
    private static Dictionary<string, Action> Rewards => new()
    {
        [nameof(UiMailPopupWindow)] = static () =>
        {
            UiUtil.MainUiController!.GetWindow<UiMainBottomBar>()!.OpenCurrentWindow(UiUtil.MainUiController.GetWindow<UiMailPopupWindow>()!);
            UiUtil.MainUiController.GetWindow<UiMailPopupWindow>()!.OnGetListMail(SampleMails.List());
        },
    };
}
