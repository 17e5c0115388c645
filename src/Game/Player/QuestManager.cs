/*
 * Tells the player when a quest reaches its target, keeps the quest marks in the menus up to date,
 * and asks the server for rewards that are due. Initialize() has to come first: it stores the
 * progress each quest starts from, and until then OnFrame() does nothing. After that SetRefresh()
 * raises a flag, and OnFrame() answers it with Refresh(), which compares present progress with the
 * stored one, posts a message where the target was crossed, and then sets the marks. Main quests
 * keep their stored state in _mainInfos, while the daily, weekly and event quests share
 * _lastProgress.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quellmoor.Game;

/// <summary>Where a quest stands.</summary>
public enum SLOT_STATE
{
    /// <summary>
    /// The Reward methods send a request in ACHIEVE only: the target is reached, and the quest does
    /// not count as completed yet.
    /// </summary>
    INPROGRESS, ACHIEVE, COMPLETE, MAX,
}

/// <summary>Knows which quests have a reward waiting, and tells the player the moment one has.</summary>
public sealed class QuestManager : MonoSingleton<QuestManager>
{
    private const float REFRESH_DELAY_SECONDS = 0.5f;
    /// <summary>
    /// Used twice over: an event's days are the indices from its own up to 9 above it, and their
    /// marks are as many consecutive values from TAB_GAME_EVENT_01 on.
    /// </summary>
    private const int LinesOfEvent = 10;

    /// <summary>
    /// Refresh(QUEST_PERIOD) uses the period's number as an index into this array, so the entries
    /// must stand in the order of the enum's values.
    /// </summary>
    private static readonly (QUEST_PERIOD Period, int Text)[] periods =
        [(QUEST_PERIOD.DAILY, TextId.DAILY_QUEST_DONE), (QUEST_PERIOD.WEEKLY, TextId.WEEKLY_QUEST_DONE), (QUEST_PERIOD.EVENT, TextId.FESTIVAL_QUEST_DONE)];

    private readonly Dictionary<int, Quest.MainInfo> _mainInfos = [];

    /// <summary>How far each quest had come when it was looked at last.</summary>
    private readonly Dictionary<(QUEST_PERIOD, int), long> _lastProgress = [];

    /// <summary>
    /// Stays set until the next Refresh(), so many requests in between cost one pass.
    /// </summary>
    private bool _refreshFlag;
    private float _refreshTimer;

    public bool IsInitialized { get; private set; }

    private static TableManager Tables => TableManager.Instance;

    private static UserManager User => UserManager.Instance;

    /// <summary>Whether the player knows of quests: what was achieved before is told afterwards.</summary>
    private static bool AreQuestsOpen => !NotificationManager.IsLocked(UI_NOTIFICATION_TYPE.QUICK_SLOT_QUEST);

    /// <summary>Begins with the quests as they are: what is done already is no news, but for the quest of having come today.</summary>
    public void Initialize()
    {
        // The player's own steps come before the table's. The other way round, a chain at step 5
        // would be added at step 1 and then only moved on, with lastSequence still 1, and a step
        // achieved long ago would be posted as news.
        foreach (var quest in User.QuestDatas)
            AddMain(quest.attr_group_idx, quest.sequence);
        foreach (var row in Tables.MainQuestTableData.Infos)
        {
            if (row.sequence == 1 && !_mainInfos.ContainsKey(row.group_idx))
                AddMain(row.group_idx, 1);
        }
        foreach (var (period, text) in periods)
        {
            var record = QuestRules.GetRecord(User, period);
            foreach (var quest in GetQuests(period))
            {
                // Storing the progress here keeps Refresh() silent about targets that are already
                // reached. The login quest would be silenced too, so it gets its own message
                // below, if the last logout was on an earlier day.
                var progress = _lastProgress[(period, quest.Idx)] = QuestRules.GetProgress(User, record, quest);
                if (quest.Type == REPEAT_QUEST_TYPE.LOGIN_DAILY && progress == quest.ClearCount && !QuestRules.IsCompleted(record, quest.Idx)
                    && DateUtil.GetDaysDiff(User.LastLogoutTime, TimeManager.Instance.UTCNow) > 0)
                    UiLoadingPopupWindow.AddEventEndLoading(() =>
                    {
                        // Asked when loading ends, not when the message is queued, as the lock may
                        // have changed by then.
                        if (AreQuestsOpen)
                            Post(text, LocalizeUtil.GetText(quest.NameIdx));
                    });
            }
        }
        IsInitialized = true;
        Refresh();
    }

    /// <summary>Lets the quests count anew, because something has changed. They are looked at twice a second at most.</summary>
    public void SetRefresh() => _refreshFlag = true;

    public void Refresh()
    {
        // Cleared before the work, so that a SetRefresh() raised during it leads to another pass
        // and is not lost.
        _refreshFlag = false;
        _refreshTimer = REFRESH_DELAY_SECONDS;
        RefreshMain();
        RefreshDaily();
        RefreshWeekly();
        RefreshEvent();
        RefreshGameEventNotification();
        NotificationManager.Instance.RefreshProfileTitle();   // they are earned like quests
        BattlePassManager.Instance.SetRefresh();
        User.SetRefreshEvent(REFRESH_EVENT_TYPE.QUEST);
    }

    public void RefreshMain()
    {
        foreach (var quest in _mainInfos.Values)
        {
            // While quests are locked nothing is stored, so a step achieved in that time still
            // counts as news once they open.
            if (quest.IsComplete || !quest.IsAchieve || !AreQuestsOpen)
                continue;
            // News is either a step not told of yet or a target just crossed. With a target of 100
            // and 90 stored, a progress of 100 posts; then 100 is stored, and the next pass is
            // silent.
            if (quest.lastSequence < quest.sequence || quest.lastProgress < quest.TargetValue)
                PostAchieveMainQuest(quest);
            quest.lastSequence = quest.sequence;
            quest.lastProgress = quest.Progress;
        }
        RefreshMainQuestNotification();
    }

    public void RefreshDaily()
    {
        Refresh(QUEST_PERIOD.DAILY);
        RefreshDailyQuestNotification();
    }

    public void RefreshWeekly()
    {
        Refresh(QUEST_PERIOD.WEEKLY);
        RefreshWeeklyQuestNotification();
    }

    public void RefreshEvent()
    {
        Refresh(QUEST_PERIOD.EVENT);
        RefreshEventQuestNotification();
    }

    /// <summary>
    /// Sets marks only: it posts no message and leaves the stored progress alone.
    /// </summary>
    public void RefreshNotification()
    {
        RefreshMainQuestNotification();
        RefreshDailyQuestNotification();
        RefreshWeeklyQuestNotification();
        RefreshGameEventNotification();
    }

    public void RefreshMainQuestNotification() => SetNotification(UI_NOTIFICATION_TYPE.TAB_QUEST_MAIN, IsAchieveAnyMain());

    public void RefreshDailyQuestNotification() => SetNotification(UI_NOTIFICATION_TYPE.TAB_QUEST_DAILY, IsAchieveAnyDaily());

    public void RefreshWeeklyQuestNotification() => SetNotification(UI_NOTIFICATION_TYPE.TAB_QUEST_WEEKLY, IsAchieveAnyWeekly());

    public void RefreshEventQuestNotification()
    {
        SetNotification(UI_NOTIFICATION_TYPE.TAB_EVENT_QUEST, IsAchieveAnyEvent());
        NotificationManager.Instance.RefreshEvent();
    }

    /// <summary>Whether one of the event's days has something to claim, or its last reward waits.</summary>
    public static bool HasGameEventReward(int idx) => QuestUtil.GetRemainFinalSlotState(idx, out _, out _) == SLOT_STATE.ACHIEVE
        || Enumerable.Range(idx, LinesOfEvent).Any(QuestUtil.IsRemainAnyRewardGameEventQuest);

    /// <param name="shown">The event whose days are looked at; 0 marks the days on which any event has something.</param>
    public void RefreshGameEventNotification(int shown = 0)
    {
        // Made a list because it is gone through once for the last rewards and once more for each
        // day.
        var events = QuestUtil.FindOpenGameEvents().ToList();
        SetNotification(UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU_EVENT,
            events.Exists(static row => QuestUtil.GetRemainFinalSlotState(row.idx, out _, out _) == SLOT_STATE.ACHIEVE));
        for (var line = 0; line < LinesOfEvent; line++)
            SetNotification(UI_NOTIFICATION_TYPE.TAB_GAME_EVENT_01 + line, events.Exists(row =>
                (shown == 0 || row.idx == shown) && QuestUtil.IsRemainAnyRewardGameEventQuest(row.idx + line)));
    }

    public bool TryGetMainInfo(int groupIdx, [NotNullWhen(true)] out Quest.MainInfo? mainInfo) => _mainInfos.TryGetValue(groupIdx, out mainInfo);

    /// <summary>
    /// Moves only the step. lastSequence stays behind, and by that RefreshMain() knows the new step
    /// as untold, even if its target is reached already. Unknown groups are ignored.
    /// </summary>
    public void ApplyMainQuest(NetQuestData questData)
    {
        if (TryGetMainInfo(questData.attr_group_idx, out var info))
            info.sequence = questData.sequence;
    }

    public SLOT_STATE GetMainSlotState(int groupIdx)
    {
        if (!TryGetMainInfo(groupIdx, out var info))
            return SLOT_STATE.INPROGRESS;
        return info.IsComplete ? SLOT_STATE.COMPLETE : info.IsAchieve ? SLOT_STATE.ACHIEVE : SLOT_STATE.INPROGRESS;
    }

    public SLOT_STATE GetDailySlotState(int index) => GetSlotState(QUEST_PERIOD.DAILY, index);

    public SLOT_STATE GetWeeklySlotState(int index) => GetSlotState(QUEST_PERIOD.WEEKLY, index);

    public SLOT_STATE GetEventSlotState(int index) => GetSlotState(QUEST_PERIOD.EVENT, index);

    /// <summary>Asks for the reward, when there is one.</summary>
    public void RewardMainQuest(int groupIdx)
    {
        // ACHIEVE also proves that the group is known, so the lookup below cannot fail.
        if (GetMainSlotState(groupIdx) == SLOT_STATE.ACHIEVE)
            OnlineManager.Instance.SendRewardMainQuest(groupIdx, _mainInfos[groupIdx].sequence);
    }

    public void RewardDailyQuest(int index)
    {
        if (GetDailySlotState(index) == SLOT_STATE.ACHIEVE)
            OnlineManager.Instance.SendRewardDailyQuest(index);
    }

    public void RewardWeeklyQuest(int index)
    {
        if (GetWeeklySlotState(index) == SLOT_STATE.ACHIEVE)
            OnlineManager.Instance.SendRewardWeeklyQuest(index);
    }

    public void RewardEventQuest(int index)
    {
        if (GetEventSlotState(index) == SLOT_STATE.ACHIEVE)
            OnlineManager.Instance.SendRewardEventQuest(index);
    }

    /// <summary>
    /// Finished chains need no check of their own: their step has no row, so the target is 0 and
    /// IsAchieve is false.
    /// </summary>
    public bool IsAchieveAnyMain() => _mainInfos.Values.Any(static quest => quest.IsAchieve);

    public bool IsAchieveAnyDaily() => IsAchieveAny(QUEST_PERIOD.DAILY);

    public bool IsAchieveAnyWeekly() => IsAchieveAny(QUEST_PERIOD.WEEKLY);

    public bool IsAchieveAnyEvent() => IsAchieveAny(QUEST_PERIOD.EVENT);

    protected override void OnFrame()
    {
        if (!IsInitialized)
            return;
        // Runs down without a request too. After a refresh, requests 0.1 and 0.3 seconds later
        // share one pass at about 0.5, while one after a long quiet is served without that wait.
        if (_refreshTimer > 0)
            _refreshTimer -= Clock.UnscaledDelta;
        if (_refreshFlag && _refreshTimer <= 0)
            Refresh();
    }

    private static void SetNotification(UI_NOTIFICATION_TYPE type, bool isOn) => NotificationManager.Instance.SetNotification(type, isOn);

    private static void Post(int textIdx, string quest) => UiUtil.AddAchieveQueue(LocalizeUtil.Format(textIdx, quest));

    private static void PostAchieveMainQuest(Quest.MainInfo quest)
    {
        if (Tables.MainQuestTableData.FindData(quest.group_idx, quest.sequence) is { } row)
            Post(TextId.QUEST_DONE, LocalizeUtil.Format(row.name_idx, row.target_value.ToCount(), UiUtil.ToOrbEquipmentGradeText(row.param_1)));
    }

    /// <summary>The quests of a period; of a festival there are none while it is not on.</summary>
    private static IEnumerable<RepeatQuest> GetQuests(QUEST_PERIOD period) =>
        period == QUEST_PERIOD.EVENT && !SeasonEvents.AreQuestsOpen(Tables, DateUtil.GetUTCNow()) ? [] : QuestRules.GetQuests(Tables, period);

    private static bool IsAchieveAny(QUEST_PERIOD period)
    {
        var record = QuestRules.GetRecord(User, period);
        return GetQuests(period).Any(quest => GetSlotState(record, quest) == SLOT_STATE.ACHIEVE);
    }

    /// <summary>
    /// An index without a quest reads as INPROGRESS, so no reward is asked for it.
    /// </summary>
    private static SLOT_STATE GetSlotState(QUEST_PERIOD period, int index) =>
        QuestRules.FindQuest(Tables, period, index) is { } quest ? GetSlotState(QuestRules.GetRecord(User, period), quest) : SLOT_STATE.INPROGRESS;

    private static SLOT_STATE GetSlotState(NetData record, RepeatQuest quest)
    {
        // Comes first because progress may still stand at the target after completion, which would
        // read as ACHIEVE.
        if (QuestRules.IsCompleted(record, quest.Idx))
            return SLOT_STATE.COMPLETE;
        return QuestRules.GetProgress(User, record, quest) >= quest.ClearCount ? SLOT_STATE.ACHIEVE : SLOT_STATE.INPROGRESS;
    }

    private void AddMain(int groupIdx, int sequence)
    {
        if (TryGetMainInfo(groupIdx, out var known))
        {
            // lastSequence and lastProgress are kept, so a repeated Initialize() does not forget
            // what was told.
            known.sequence = sequence;
            return;
        }
        var info = _mainInfos[groupIdx] = new Quest.MainInfo(groupIdx) { sequence = sequence, lastSequence = sequence };
        // Set after the initializer, because Progress reads the sequence given there.
        info.lastProgress = info.Progress;
    }

    private void Refresh(QUEST_PERIOD period)
    {
        if (!AreQuestsOpen)
            return;
        var record = QuestRules.GetRecord(User, period);
        foreach (var quest in GetQuests(period))
        {
            if (QuestRules.IsCompleted(record, quest.Idx))
                continue;
            var progress = QuestRules.GetProgress(User, record, quest);
            // Posts only on the crossing: with a ClearCount of 5, going from 3 to 5 posts, staying
            // at 5 does not. A quest without a stored value counts from 0.
            if (progress >= quest.ClearCount && _lastProgress.GetValueOrDefault((period, quest.Idx)) < quest.ClearCount)
                Post(periods[(int)period].Text, LocalizeUtil.GetText(quest.NameIdx));
            // A lower value is stored as well, so a quest whose count has begun again can be
            // announced again.
            _lastProgress[(period, quest.Idx)] = progress;
        }
    }
}
