using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>What the server says of its own accord.</summary>
public sealed partial class OnlineManager
{
    private const float NoticeSeconds = 10;
    private const float SanctionSeconds = 2;

    /// <summary>Shows what the operators tell everybody. Only the main scene has a place for it.</summary>
    public void OnNotice(string title, string message)
    {
        if (SceneController.MainSceneManager is not null
            && TryParseNotice(title, message, LocalizeManager.Instance.CurrentLanguage, out var shownTitle, out var shownMessage))
            GameNews.Tell(shownTitle, shownMessage, NoticeSeconds);
    }

    /// <summary>
    /// Whether a notice can be read: it is plain text, or holds a text for each language under its number. English stands in for one that is missing.
    /// </summary>
    public static bool TryParseNotice(
        string title, string message, LANGUAGE_TYPE languageType, out string shownTitle, out string shownMessage)
    {
        shownTitle = title;
        shownMessage = message;
        if (!title.StartsWith('{') || !message.StartsWith('{') || Parse(title) is not { } titles || Parse(message) is not { } messages)
            return true;
        foreach (var language in (LANGUAGE_TYPE[])[languageType, LANGUAGE_TYPE.EN])
        {
            var key = $"{(int)language}";
            shownTitle = NetManager.GetStringValue(titles, key);
            shownMessage = NetManager.GetStringValue(messages, key);
            if (!string.IsNullOrWhiteSpace(shownTitle) || !string.IsNullOrWhiteSpace(shownMessage))
                return true;
        }
        return false;

        static JsonObject? Parse(string text)
        {
            try
            {
                return JsonNode.Parse(text) as JsonObject;
            }
            catch (JsonException)
            {
                return null;
            }
        }
    }

    /// <summary>Tells the player that he may not play, or not chat, for ever or for a while.</summary>
    public void OnSanctionInfo(NetSanctionData sanction)
    {
        var end = Clock.ToLocal(sanction.end_date).ToString("g", LocalizeUtil.GetCurrentCulture());
        switch ((SANCTION_TYPE)sanction.sanction_type)
        {
            case SANCTION_TYPE.BLOCK_FOREVER: Tell(BuiltInStringId.SANCTION_FOREVER); break;
            case SANCTION_TYPE.BLOCK_TERM: Tell($"{BuiltInStringId.UNTIL(end)}\n{BuiltInStringId.SANCTION_LOGIN}"); break;
            case SANCTION_TYPE.FORBID_CHAT:
                UiUtil.SetSimpleMessage(
                    $"{BuiltInStringId.UNTIL(end)}\n{BuiltInStringId.SANCTION_CHAT}\n{BuiltInStringId.REASON(sanction.reason)}", SanctionSeconds);
                break;
        }

        void Tell(string what) => UiUtil.SetMessageBuiltInFont($"{what}\n{BuiltInStringId.REASON(sanction.reason)}", BuiltInStringId.NOTICE, QuitAfter);
    }

    /// <summary>Begins another day, as the server does on its side.</summary>
    public void OnDailyUpdated(List<NetRewardInfo> rewardList, List<NetBagData> bagList, List<NetGameEventData> gameEventList)
    {
        var user = UserManager.Instance;
        if (user.PlayerData is not { } player)
            return;
        user.ApplyBagDatas(bagList);
        user.ApplyGameEventDatas(gameEventList);
        user.GetPlayHistoryData(PLAY_HISTORY_TYPE.LOGIN_DAILY).count++;
        player.is_guild_attend = player.today_raid_count = player.today_arena_battle_count = player.today_friend_greet_count = 0;
        player.attendance_count++;
        player.today_floating_reward_count = 0;
        player.daily_update_date = TimeManager.Instance.UTCNow;
        if (TableUtil.GetRoundOfNewDay(TableManager.Instance, user.TutorialRepeat) is var round && round != user.TutorialRepeat)
            GoToMission(user.TutorialIdx, 0, round);
        // What is free or may be seen once a day waits again.
        NotificationManager.Instance.RefreshGuild();
        NotificationManager.Instance.RefreshGacha();
        NotificationManager.Instance.RefreshRightTopMenu();
        UiUtil.RefreshSpecialWidgets();
        SendCountNewMails();
        SendGetAttendanceList();
        SendGetSoldCount();
        SendGetPurchasedCount();
        SendGetQuestList();
        if (SceneController.MainSceneManager is not null)
        {
            UiUtil.LeaveRaidRoom();
            UiUtil.ShowNewDay(rewardList);
        }
        user.SetRefreshEvent(REFRESH_EVENT_TYPE.MULTIPLAY);
        user.SetRefreshEvent(REFRESH_EVENT_TYPE.EVENT);
    }
}

/// <summary>What a player may not do any more.</summary>
public enum SANCTION_TYPE
{
    NONE, BLOCK_FOREVER, BLOCK_TERM, FORBID_CHAT, FORBID_RANK,
}
