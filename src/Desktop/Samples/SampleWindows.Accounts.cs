/*
 * Pairs window names with the work that makes each window worth looking at. Fillings receive the
 * server's player and change the account, while openings take no arguments and act in the client,
 * on its managers and windows. SampleServer.Begin hands the account to SampleWindows.Fill before
 * it starts the sign-in, so an opening can build on what a filling left. In a key, a colon marks
 * another account for the same window, and a dot marks another state of it.
 */
using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    private const float LongSeconds = 5;

    /// <summary>Some quests ask for dungeons that open later.</summary>
    private const int HasFewDungeons = 10022;

    /// <summary>
    /// Built anew at each read, so a change to the returned dictionary is lost.
    /// </summary>
    private static Dictionary<string, Filling> AccountFillings => new()
    {
        [nameof(UiQuestPopupWindow)] = SampleQuests.Do,
        [$"{nameof(UiQuestPopupWindow)}:empty"] = static (player, _) => Reach(player, HasFewDungeons),
        [$"{nameof(UiQuestPopupWindow)}:done"] = SampleQuests.DoAll,
    };

    /// <summary>What belongs to the player, and the notices.</summary>
    private static Dictionary<string, Action> Accounts => new()
    {
        [nameof(UiMessagePopupWindow)] = static () => UiUtil.SetMessage(
            StringId.UNBIND_ACCOUNT, StringId.UNBIND, null, MessageWindowType.Danger),
        [nameof(UiSimpleMessagePopupWindow)] = static () => UiUtil.SetSimpleMessage(StringId.COPIED, LongSeconds),
        [nameof(UiNetworkLoadingWindow)] = static () => UiUtil.SetNetworkLoading(true),
        [nameof(UiTitleIntroController)] = static () => Show<UiTitleIntroController>().StartIntro(null),
        [nameof(UiInputPopupWindow)] = static () => Show<UiInputPopupWindow>().Initialize(StringId.ROOM_PASSWORD, null),
        [nameof(UiHelpPopupWindow)] = static () => Show<UiHelpPopupWindow>().SetInfo([1, 2, 3], 0),
        [nameof(UiNoticeDetailPopupWindow)] = static () =>
            Show<UiNoticeDetailPopupWindow>().SetNoticeData(NoticeBoardManager.Instance.NoticeBoardList[0]),
        [nameof(UiRankPopupWindow)] = static () => Show<UiRankPopupWindow>().Initialize(RANK_TYPE.STAGE),
        [nameof(UiRankDetailPopupWindow)] = static () =>
        {
            // The detail is reached through a slot of the ranking, so the board has to be open and
            // set to stages first.
            var board = Show<UiRankPopupWindow>();
            board.Initialize(RANK_TYPE.STAGE);
            // Without an active slot FirstOrDefault gives null, and a slot of another type becomes
            // null in the cast; the click needs a real one.
            Once(() => board.Owner.GetBelow<UiReuseScrollView>()!.ActiveSlots.FirstOrDefault() as UiRankSlot, static leader => leader.OnClickDetail());
        },
        [$"{nameof(UiSetProfilePopupWindow)}.Titles"] = static () =>
            Show<UiSetProfilePopupWindow>().Owner.GetBelow<ToggleGroup>()!.Toggles[(int)UiSetProfilePopupWindow.TAB.TITLE].IsOn = true,
        [nameof(UiGameOptionWindow)] = static () => Show<UiGameOptionPopupWindow>(),
        [nameof(UiAccountWindow)] = static () => Show<UiGameOptionPopupWindow>().OpenWindowTab(1),
        [nameof(UiFullScreenTopBar)] = static () => Show<UiInventoryPopupWindow>(),
    };
}
