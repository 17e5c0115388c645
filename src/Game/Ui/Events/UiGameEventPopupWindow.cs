namespace Quellmoor.Game;

/// <summary>An event with a sheet of quests for each of its days. For many of them there is a last gift.</summary>
public sealed class UiGameEventPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape
{
    private const int MostQuests = 10;

    private UiBaseMenuTab _menuTab;
    private UiReuseScrollView _uiReuseScrollView;
    private UiRewardSlot _rewardSlotFinal;
    private Slider _sliderProgress;
    private RichText _textProgress;
    private RichText _textTitle;
    private Button _btnReceiveAll;
    private SceneObject _objReceiveFinal;
    private SceneObject _objReceiveComplete;
    private SceneObject _objNoEvent;
    private SceneObject _objEvent;
    private int _eventIdx;

    /// <summary>The sheet of the day that is shown.</summary>
    private int _eventTabIdx;

    public override void Open()
    {
        base.Open();
        UserManager.Instance.AddRefreshEvent(REFRESH_EVENT_TYPE.QUEST, RefreshWindow);
        UserManager.Instance.AddRefreshEvent(REFRESH_EVENT_TYPE.PURCHASE, RefreshWindow);
        Initialize();
    }

    public override void Quit()
    {
        UserManager.Instance.RemoveRefreshEvent(REFRESH_EVENT_TYPE.QUEST, RefreshWindow);
        UserManager.Instance.RemoveRefreshEvent(REFRESH_EVENT_TYPE.PURCHASE, RefreshWindow);
        UiBattleWindow.Instance?.RefreshSpecialWidgets();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        if (_eventIdx == 0)
            return;
        _uiReuseScrollView.RefreshAllActiveSlot();
        _btnReceiveAll.Interactable = QuestUtil.IsRemainAnyRewardGameEventQuest(_eventTabIdx);
        UpdateProgress();
    }

    public void OnClickTab(int day)
    {
        _menuTab.SetMenuTab(day);
        _eventTabIdx = _eventIdx + day;
        _uiReuseScrollView.Fill(Enumerable.Range(1, MostQuests)
            .TakeWhile(line => TableManager.Instance.GameEventRewardTableData.FindData(_eventTabIdx, line) is not null).Count());
        RefreshWindow();
    }

    public void OnClickReward() => OnlineManager.Instance.SendReceiveGameEventCompleteReward(_eventIdx);

    public void OnClickReceiveAll() => OnlineManager.Instance.SendRewardGameEventQuestAll(_eventIdx, _eventTabIdx);

    protected override void OnCreated()
    {
        base.OnCreated();
        _uiReuseScrollView.onInitializeItem = (slot, _, line) =>
            (slot as UiGameEventSlot)?.Initialize(_eventTabIdx, line + 1, idx => OnlineManager.Instance.SendRewardGameEventQuest(_eventTabIdx, idx));
    }

    /// <summary>Opens on the first day with a reward.</summary>
    private void Initialize()
    {
        var running = TableManager.Instance.GameEventTableData.Infos.Find(static row => UserManager.Instance.FindGameEvent(row.idx) is not null
            && DateUtil.IsWithin(TableUtil.ParsingDateToDateTime(row.start_date), TableUtil.ParsingDateToDateTime(row.end_date)));
        _eventIdx = running?.idx ?? 0;
        _objNoEvent.SetActive(running is null);
        _objEvent.SetActive(running is not null);
        if (running is null)
            return;
        _textTitle.Text = LocalizeUtil.GetText(running.name_idx);
        _rewardSlotFinal.SetRewardSlot(running.reward_list[0], null);
        var days = QuestUtil.GetAttendanceGameEventQuestProgress(_eventIdx);
        for (var day = 0; day < _menuTab.ButtonNum; day++)
            _menuTab.GetButton(day)!.Interactable = day < days;
        OnClickTab(Math.Max(0, Enumerable.Range(0, _menuTab.ButtonNum).FirstOrDefault(day => QuestUtil.IsRemainAnyRewardGameEventQuest(_eventIdx + day), 0)));
    }

    private void UpdateProgress()
    {
        var state = QuestUtil.GetRemainFinalSlotState(_eventIdx, out var point, out var target);
        _sliderProgress.Owner.SetActive(state != SLOT_STATE.ACHIEVE);
        _objReceiveFinal.SetActive(state == SLOT_STATE.ACHIEVE);
        _objReceiveComplete.SetActive(state == SLOT_STATE.COMPLETE);
        _sliderProgress.Max = Math.Max(1, target);
        _sliderProgress.Value = point;
        _textProgress.Text = $"{point} / {target}";
    }
}
