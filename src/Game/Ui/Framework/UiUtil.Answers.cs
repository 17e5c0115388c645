using System.Collections;

namespace Quellmoor.Game;

/// <summary>What windows make of the server's answers, beyond what they hear of the account: the connection names none of them.</summary>
public static partial class UiUtil
{
    private const float LevelBurst = 0.2f;   // its size

    /// <summary>Open or not: it takes in what its mails have brought.</summary>
    public static UiMailPopupWindow? MailWindow => MainUiController?.GetWindow<UiMailPopupWindow>();

    /// <summary>Open or not: it keeps who is there.</summary>
    public static UiMultiplayRoomPopupWindow? RaidRoom => MainUiController?.GetWindow<UiMultiplayRoomPopupWindow>();

    public static bool HasBattleWindow => UiBattleWindow.Instance is not null;

    /// <summary>The player still sees what the last time away has brought.</summary>
    public static bool IsGreeted => UIManager.Instance.IsOpenedWindow<UiOfflineRewardListPopupWindow>();

    /// <summary>Says it on the next stage, once no curtain covers it and what is said of the connection was read.</summary>
    public static IEnumerator TellOnTheRoad(string message)
    {
        while (!Battles.IsOnStage || Battles.IsChanging || UiLoadingPopupWindow.IsLoading || GM.Instance?.IsOffline == true
            || UiMessagePopupWindow.IsOpened || UiSimpleMessagePopupWindow.IsOpened)
            yield return null;
        SetSimpleMessage(message);
    }

    /// <summary>It ended without a connection, and its day or its phase was over when there was one again.</summary>
    public static void TellLateBattle() => CoroutineManager.Instance.StartRoutine(TellOnTheRoad(StringId.BATTLE_TOO_LATE));

    public static void OpenUpdateHelp() => UiUpdateErrorHelpPopupWindow.Instance?.Open();

    public static void TakeAttendances(List<NetAttendanceData> attendances) =>
        UiAttendancePopupWindow.OnReceiveGetAttendanceList(attendances);

    /// <summary>What midnight has brought.</summary>
    public static void ShowNewDay(List<NetRewardInfo>? rewards)
    {
        OpenRewardList(rewards);
        if (rewards is { Count: > 0 })
            UIManager.Instance.FindOpenedWindow<UiRewardListPopupWindow>()?.SetTitle(StringId.NEW_DAY);
    }

    /// <summary>Offers beside the battle that are there only for a while.</summary>
    public static void RefreshSpecialWidgets() => UiBattleWindow.Instance?.RefreshSpecialWidgets();

    /// <summary>Where the battle shows the level, if it is seen.</summary>
    public static void PlayLevelBurst()
    {
        if (UiBattleWindow.Instance is not { } window || !window.IsOpen(isSelf: false) || !PointerEvents.IsOnTop(window.LevelTransform.Owner))
            return;
        window.LevelTransform.Burst(LevelBurst);
    }

    /// <summary>With what the growth was worth.</summary>
    public static void ShowStatGrowth() => UIManager.Instance.FindOpenedWindow<UiGrowthStatPopupWindow>()?.UpdateBattlePoint(true);

    public static void RefreshHeroSlots() => UIManager.Instance.FindOpenedWindow<UiHeroDeckPopupWindow>()?.RefreshHeroSlots();

    public static void ShowClothes(int heroIdx) => UIManager.Instance.FindOpenedWindow<UiHeroDetailPopupWindow>()?.ChangeClothes(heroIdx);

    public static void ShowNameChange(RESULT_CODE code) =>
        UIManager.Instance.FindOpenedWindow<UiNickNameChangePopupWindow>()?.OnChangePlayerName(code);

    public static void RefreshGameEvents() => UIManager.Instance.FindOpenedWindow<UiGameEventPopupWindow>()?.Initialize();

    public static void ShowDungeonStep(int step) => UIManager.Instance.FindOpenedWindow<UiDungeonPopupWindow>()?.UpdateDungeonStep(step);

    public static void RefreshDungeons()
    {
        UIManager.Instance.RefreshWindowIfIsOpened<UiDungeonPopupWindow>();
        UIManager.Instance.RefreshWindowIfIsOpened<UiEventDungeonPopupWindow>();
    }

    public static void RefreshErrands() => UIManager.Instance.RefreshWindowIfIsOpened<UiDispatchPopupWindow>();

    public static void RefreshOrderBase() => UIManager.Instance.RefreshWindowIfIsOpened<UiOrderBasePopupWindow>();

    public static void RefreshRelics() => UIManager.Instance.RefreshWindowIfIsOpened<UiRelicPopupWindow>();

    public static void RefreshGuildBoss() => UIManager.Instance.RefreshWindowIfIsOpened<UiGuildBossPopupWindow>();

    public static void RefreshGuildWarTeams() => UIManager.Instance.RefreshWindowIfIsOpened<UiGuildBattleFormationPopupWindow>();

    public static void RemoveGuildRequest(string serialCode) =>
        UIManager.Instance.FindOpenedWindow<UiGuildBasePopupWindow>()?.RemoveRequestBoardData(serialCode);

    /// <summary>Older lines, if the player has asked for them.</summary>
    public static void ShowGuildBoard() => UIManager.Instance.FindOpenedWindow<UiChattingPopupWindow>()?.OnReceiveGetGuildBoardList();

    public static void LeaveTownChat() => UiChattingPopupWindow.LeaveTown();

    public static void RefreshRaids() => UIManager.Instance.RefreshWindowIfIsOpened<UiMultiplayPopupWindow>();

    public static UiMultiplayRoomPopupWindow? OpenRaidRoom() => UIManager.Instance.OpenWindow<UiMultiplayRoomPopupWindow>();

    public static void QuitRaidCreation() => UIManager.Instance.QuitOpenedWindow<UiRoomCreatePopupWindow>();

    public static bool QuitRaidRoom() => UIManager.Instance.QuitOpenedWindow<UiMultiplayRoomPopupWindow>();

    /// <summary>As if the player had pressed the way out.</summary>
    public static void LeaveRaidRoom() => UIManager.Instance.FindOpenedWindow<UiMultiplayRoomPopupWindow>()?.OnClickExit();

    /// <summary>Somebody became a friend, or none: his card tells it, if it is open.</summary>
    public static void RefreshPlayerCard(long pid) => FindCard(pid)?.SetTargetPID(pid);

    /// <summary>His card closes with the list's row, and so does a question about him.</summary>
    public static void QuitFriendCard(long pid)
    {
        if (UIManager.Instance.FindOpenedWindow<UiFriendDeletePopupWindow>() is { } question && question.Pid == pid)
            question.Quit();
        if (FindCard(pid) is UiFriendInfoPopupWindow listed)
            listed.Quit();
        else
            RefreshPlayerCard(pid);
    }

    private static UiSimpleUserInfoPopupWindow? FindCard(long pid) =>
        UIManager.Instance.FindOpenedWindow<UiSimpleUserInfoPopupWindow>() is { } card && card.Pid == pid ? card : null;
}
