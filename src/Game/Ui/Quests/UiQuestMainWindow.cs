/*
 * Lists the main quests, one line for each group, showing the step the player has reached in it.
 * InitializeQuest collects the groups once, RefreshSlotList sorts them, and the reusing scroll
 * view calls OnInitializeSlot to fill a line whenever it needs one. The data index it passes is a
 * position in _questGroups, so the two must stay equally long.
 */
namespace Quellmoor.Game;

/// <summary>Quests that follow one another, a line for each row of them.</summary>
public sealed class UiQuestMainWindow : UiQuestWindow
{
    private readonly List<int> _questGroups = [];
    private UiReuseScrollView _reuseScrollView;

    public override void OnClickCompleteButton(int index) => QuestManager.Instance.RewardMainQuest(index);

    public override void OnClickReceiveAll()
    {
        OnlineManager.Instance.SendRewardMainQuestAll();
        base.OnClickReceiveAll();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _reuseScrollView.onInitializeItem = OnInitializeSlot;
    }

    protected override void InitializeQuest()
    {
        // Runs until it has succeeded once: without a slot size nothing is added, and the next
        // opening tries again.
        if (_questGroups.Count > 0 || !_reuseScrollView.TryGetSlotSize(0, out var size))
            return;
        foreach (var row in TableManager.Instance.MainQuestTableData.Infos)
        {
            // Each group is counted by its first step alone: rows 1-1, 1-2 and 2-1 give groups 1
            // and 2.
            if (row.sequence != 1)
                continue;
            _questGroups.Add(row.group_idx);
            _reuseScrollView.Add(new ScrollItemInfo(0, size, _reuseScrollView.Interval));
        }
    }

    protected override void ShowStart() => _reuseScrollView.SetScrollPosition(0);

    protected override void RefreshSlotList()
    {
        // Sorted before the refresh, since the lines are filled by position.
        _questGroups.Sort(QuestUtil.SortMainQuest);
        _reuseScrollView.Refresh(true);
        base.RefreshSlotList();
    }

    protected override bool HasReward() => _questGroups.Exists(static group => QuestManager.Instance.GetMainSlotState(group) == SLOT_STATE.ACHIEVE);

    private void OnInitializeSlot(UiBaseReuseSlot item, int viewIndex, int dataIndex)
    {
        var group = _questGroups[dataIndex];
        if (item is not UiQuestSlot slot || !QuestManager.Instance.TryGetMainInfo(group, out var info)
            || TableManager.Instance.MainQuestTableData.FindData(group, info.SafeSequence) is not { } row)
            return;
        slot.SetTitleText(row.name_idx, row.target_value.ToCount(), UiUtil.ToOrbEquipmentGradeText(row.param_1));
        if (row.reward_list is [var first, ..])
            slot.SetReward(first);
        // The slot is reused for other groups, so the handler is replaced with one that holds this
        // group.
        slot.SetClickEvent(() => OnClickCompleteButton(group));
        slot.SetStep(QuestUtil.GetMainQuestProgress(group, info.SafeSequence), row.target_value);
        var state = QuestManager.Instance.GetMainSlotState(group);
        slot.SetState(state);
        // Only a quest under way can show a lock; 0 takes away one left by the slot's former
        // quest.
        slot.SetLockStage(state == SLOT_STATE.INPROGRESS ? QuestUtil.GetLockStage(row.type) : 0);
    }
}
