using System.Text.Json;
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    private const int UnbindText = 11125;
    private const int UnbindTitle = 11126;
    private const int CopiedText = 10360;
    private const int PasswordText = 80016;
    private const float LongSeconds = 5;

    /// <summary>What belongs to the player, and the notices.</summary>
    private static Dictionary<string, Action> Accounts => new()
    {
        [nameof(UiMessagePopupWindow)] = static () => UiUtil.SetMessage(
            LocalizeUtil.GetText(UnbindText), LocalizeUtil.GetText(UnbindTitle), null, MessageWindowType.TwoButton),
        [nameof(UiSimpleMessagePopupWindow)] = static () => UiUtil.SetSimpleMessage(LocalizeUtil.GetText(CopiedText), LongSeconds),
        [nameof(UiNetworkLoadingWindow)] = static () => UiUtil.SetNetworkLoading(true),
        [nameof(UiTitleIntroController)] = static () => Show<UiTitleIntroController>().StartIntro(null),
        [nameof(UiInputPopupWindow)] = static () => Show<UiInputPopupWindow>().Initialize(LocalizeUtil.GetText(PasswordText), null),
        [nameof(UiHelpPopupWindow)] = static () => Show<UiHelpPopupWindow>().SetInfo([1, 2, 3], 0),
        [nameof(UiNoticePopupWindow)] = static () =>
        {
            ReadNotices();
            Show<UiNoticePopupWindow>();
        },
        [nameof(UiNoticeDetailPopupWindow)] = static () =>
        {
            ReadNotices();
            Show<UiNoticeDetailPopupWindow>().SetNoticeData(NoticeBoardManager.Instance.NoticeBoardList[0]);
        },
        [nameof(UiRankPopupWindow)] = static () =>
        {
            var window = Show<UiRankPopupWindow>();
            window.Initialize(RANK_TYPE.STAGE);
            OnlineManager.Instance.OnReceiveGetAtkRank(SampleRanks.Mine());
            window.OnReceiveGetRankList(SampleRanks.Board());
        },
        [nameof(UiRankDetailPopupWindow)] = static () =>
        {
            var board = SampleRanks.Board();
            UiRankSlot.ShowDetail(board.playerOverviewList[0].name, board.rankDetailList[0]);
        },
        [nameof(UiGameOptionWindow)] = static () => Show<UiGameOptionPopupWindow>(),
        [nameof(UiAccountWindow)] = static () => Show<UiGameOptionPopupWindow>().OpenWindowTab(1),
        [nameof(UiFullScreenTopBar)] = static () => Show<UiInventoryPopupWindow>(),
        [nameof(UiQuestPopupWindow)] = static () =>
        {
            SampleQuests.Do();
            OpenByBar<UiQuestPopupWindow>();
        },
    };

    private static void ReadNotices() => NoticeBoardManager.Instance.InitalizeBoardList(JsonSerializer.Deserialize<List<NetNoticeBoardData>>(
        File.ReadAllBytes(Path.Combine(Folders.Content, "server", "notices.json")), NetJson.Options)!);
}
