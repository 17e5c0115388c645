/*
 * Lists quests that are renewed by period; the daily, weekly and event windows supply the order,
 * the state and the requests. Slots are made once, on the first opening, and afterwards only their
 * contents change. RefreshSlotList sorts the quest indices and calls the base, which calls
 * HasReward, and that fills slot i with quest i. Thus slots stay in place while quests move among
 * them.
 */
namespace Quellmoor.Game;

/// <summary>Quests that begin again after a while, the nearest to its reward first.</summary>
public abstract class UiQuestPeriodWindow(QUEST_PERIOD period) : UiQuestWindow
{
    /// <summary>
    /// Runs parallel to _slots: same length, with quest i shown in slot i.
    /// </summary>
    private readonly List<int> _questIndices = [];
    private readonly List<UiQuestSlot> _slots = [];
    private SpawnPool _spawnPool;
    private ScrollView _scrollView;
    private RichText _textRefreshTime;

    /// <summary>
    /// Works as a sort comparison: a negative result puts the first quest ahead.
    /// </summary>
    protected abstract int Compare(int one, int other);

    protected abstract SLOT_STATE GetSlotState(int index);

    protected override void InitializeQuest()
    {
        // Slots are made once, but the time of renewal below is written at each opening.
        if (_slots.Count == 0)
        {
            foreach (var quest in QuestRules.GetQuests(TableManager.Instance, period))
                AddQuestSlot(quest.Idx);
        }
        _textRefreshTime.FormatLocalize(DateUtil.MidnightAsLocalTime(), DateUtil.GetUtcOffsetText());
    }

    protected override void ShowStart() => _scrollView.ResetScrollPosition();

    protected override void RefreshSlotList()
    {
        // Has to precede the base call, which fills the slots in this order.
        _questIndices.Sort(Compare);
        base.RefreshSlotList();
    }

    /// <summary>
    /// Besides answering, it redraws every slot, so it must not stop at the first reward found.
    /// </summary>
    protected override bool HasReward()
    {
        var hasReward = false;
        for (var i = 0; i < _questIndices.Count; i++)
        {
            var state = GetSlotState(_questIndices[i]);
            UpdateQuestSlot(_slots[i], _questIndices[i], state);
            hasReward |= state == SLOT_STATE.ACHIEVE;
        }
        return hasReward;
    }

    private void AddQuestSlot(int index)
    {
        // Without a slot the index is left out too, which keeps both lists equally long.
        if (_spawnPool.CreateSlot<UiQuestSlot>(_scrollView.Content?.Owner, QuestUtil.QUEST_SLOT_NAME) is not { } slot)
            return;
        _questIndices.Add(index);
        _slots.Add(slot);
    }

    private void UpdateQuestSlot(UiQuestSlot slot, int index, SLOT_STATE slotState)
    {
        // A quest that is not in the tables leaves the slot as it was.
        if (QuestRules.FindQuest(TableManager.Instance, period, index) is not { } quest)
            return;
        var user = UserManager.Instance;
        slot.SetTitleText(quest.NameIdx);
        if (quest.Rewards is [var first, ..])
            slot.SetReward(first.ToOrbTicketReward());
        // After a sort the slot may show another quest, so the handler is set anew with the
        // present index.
        slot.SetClickEvent(() => OnClickCompleteButton(index));
        // Progress is counted from the player's record for this period, so the same quest type can
        // stand at different steps in different windows.
        slot.SetStep(QuestRules.GetProgress(user, QuestRules.GetRecord(user, period), quest), quest.ClearCount);
        slot.SetState(slotState);
        slot.SetLockStage(slotState == SLOT_STATE.INPROGRESS ? QuestUtil.GetLockStage(quest.Type) : 0);
    }
}

/// <summary>Quests of the day.</summary>
public sealed class UiQuestDailyWindow() : UiQuestPeriodWindow(QUEST_PERIOD.DAILY)
{
    public override void OnClickCompleteButton(int index) => QuestManager.Instance.RewardDailyQuest(index);

    public override void OnClickReceiveAll()
    {
        // Sends one request for the whole list; the base call only adds the sound.
        OnlineManager.Instance.SendRewardDailyQuestAll();
        base.OnClickReceiveAll();
    }

    protected override int Compare(int one, int other) => QuestUtil.SortDailyQuest(one, other);

    protected override SLOT_STATE GetSlotState(int index) => QuestManager.Instance.GetDailySlotState(index);
}

/// <summary>Quests of a festival. They begin anew each day.</summary>
public sealed class UiQuestEventWindow() : UiQuestPeriodWindow(QUEST_PERIOD.EVENT)
{
    public override void Open()
    {
        base.Open();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.EVENT);
        // Listens for quest changes by itself, and so redraws its list without the help of an
        // enclosing window.
        RefreshOn(REFRESH_EVENT_TYPE.QUEST, RefreshWindow);
    }

    public override void OnClickCompleteButton(int index) => QuestManager.Instance.RewardEventQuest(index);

    public override void OnClickReceiveAll()
    {
        OnlineManager.Instance.SendRewardEventQuestAll();
        base.OnClickReceiveAll();
    }

    protected override int Compare(int one, int other) => QuestUtil.SortEventQuest(one, other);

    /// <summary>
    /// The state decides the slot's look and whether the button for all rewards is enabled.
    /// </summary>
    protected override SLOT_STATE GetSlotState(int index) => QuestManager.Instance.GetEventSlotState(index);
}

/// <summary>Quests of the week.</summary>
public sealed class UiQuestWeeklyWindow() : UiQuestPeriodWindow(QUEST_PERIOD.WEEKLY)
{
    public override void OnClickCompleteButton(int index) => QuestManager.Instance.RewardWeeklyQuest(index);

    public override void OnClickReceiveAll()
    {
        OnlineManager.Instance.SendRewardWeeklyQuestAll();
        base.OnClickReceiveAll();
    }

    protected override int Compare(int one, int other) => QuestUtil.SortWeeklyQuest(one, other);

    /// <summary>
    /// Asks by weekly index; the base class calls it once for each slot at every refresh.
    /// </summary>
    protected override SLOT_STATE GetSlotState(int index) => QuestManager.Instance.GetWeeklySlotState(index);
}
