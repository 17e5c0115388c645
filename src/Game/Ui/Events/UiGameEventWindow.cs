/*
 * Shows one game event: a tab for each day, the quests of the chosen day, and the progress towards
 * the last gift. Initialize sets up the event and goes through OnClickTab to a first day;
 * OnClickTab sets _eventTabIdx, sizes the list and calls RefreshWindow, which redraws slots,
 * button and progress. A day's sheet has the event's index plus the day, counted from 0. Claims
 * are sent through OnlineManager, and the two for the last gift and for a whole day share one
 * SingleRequest.
 */
namespace Quellmoor.Game;

/// <summary>An event with a sheet of quests for each of its days. For many of them there is a last gift.</summary>
public sealed class UiGameEventWindow : UiBaseWindow
{
    private const int MostQuests = 10;
    /// <summary>
    /// Also the divisor that leads from an event to its festival, so a change here moves that link
    /// too. The tab bar must not have more buttons than this, because UpdateTabButton takes a lock
    /// for each button.
    /// </summary>
    private const int MostDays = 10;

    private readonly SingleRequest _claim = new();
    private UiBaseMenuTab _menuTab;
    private UiReuseScrollView _uiReuseScrollView;
    private UiRewardSlot _rewardSlotFinal;
    private Slider _sliderProgress;
    private RichText _textProgress;
    private RichText _textTitle;
    private RichText _textPeriod;
    private RichText _textWelcome;
    private Image _imageBanner;
    private Sprite? _ownBanner;
    private Button _btnReceiveAll;
    private SceneObject _objReceiveFinal;
    private SceneObject _objReceiveComplete;
    private readonly SceneObject[] _objLocks = new SceneObject[MostDays];
    private int _eventIdx;

    /// <summary>The sheet of the day that is shown.</summary>
    private int _eventTabIdx;

    /// <summary>Opens on the first day with a reward.</summary>
    public void Initialize(int eventIdx)
    {
        _eventIdx = eventIdx;
        if (TableManager.Instance.GameEventTableData.FindData(eventIdx) is not { } row)
            return;
        _textTitle.Text = LocalizeUtil.GetText(row.name_idx);
        _rewardSlotFinal.SetRewardSlot(row.reward_list[0]);
        // Some belong to a festival; others greet who has just come.
        var festival = TableManager.Instance.EventTableData.FindData(eventIdx / MostDays);
        // The whole-number division drops the last digit: events 120 to 129 all look for festival
        // 12. Without such a row the window's own banner comes back, as an earlier event may have
        // replaced it.
        _imageBanner.Sprite = festival is null ? _ownBanner : AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Event, festival.image_tab);
        _textWelcome.Owner.SetActive(festival is null);
        _textPeriod.Text = UiUtil.ToPeriodText(row.start_date, row.end_date);
        _textPeriod.Owner.SetActive(_textPeriod.Text.Length > 0);
        UpdateTabButton();
        // FirstOrDefault gives 0 when no day has a reward, so the first day opens then.
        OnClickTab(Enumerable.Range(0, _menuTab.ButtonNum).FirstOrDefault(day => QuestUtil.IsRemainAnyRewardGameEventQuest(eventIdx + day)));
    }

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        _uiReuseScrollView.RefreshAllActiveSlot();
        _btnReceiveAll.Interactable = QuestUtil.IsRemainAnyRewardGameEventQuest(_eventTabIdx);
        UpdateProgress();
        QuestManager.Instance.RefreshGameEventNotification(_eventIdx);
    }

    public void OnClickTab(int day)
    {
        // Without a record of the player in this event there is no opening time, and the day is
        // let through. The time of day is cut off: who first came at 18:00 gets day 1 at the
        // following midnight.
        if (OpeningOf(day) is { } opening && opening > TimeManager.Instance.UTCNow)
        {
            UiUtil.SetSimpleMessage(StringId.OPENS_IN(UiUtil.ToRemainTimeText(opening)));
            return;
        }
        _menuTab.SetMenuTab(day);
        _eventTabIdx = _eventIdx + day;
        _uiReuseScrollView.Fill(Enumerable.Range(1, MostQuests)
            .TakeWhile(line => TableManager.Instance.GameEventRewardTableData.FindData(_eventTabIdx, line) is not null).Count());
        RefreshWindow();
    }

    public void OnClickReward() => _claim.Send<NetReceiveGameEventCompleteReward>(
        callback => OnlineManager.Instance.SendReceiveGameEventCompleteReward(_eventIdx, callback),
        OnlineManager.Instance.OnReceiveGameEventCompleteReward, static _ => { });

    /// <summary>
    /// Needs both indexes, the event and the sheet of the shown day, while the last gift above
    /// belongs to the event as a whole.
    /// </summary>
    public void OnClickReceiveAll() => _claim.Send<NetRewardGameEventQuestAll>(
        callback => OnlineManager.Instance.SendRewardGameEventQuestAll(_eventIdx, _eventTabIdx, callback),
        OnlineManager.Instance.OnReceiveRewardGameEventQuestAll, static _ => { });

    protected override void OnCreated()
    {
        base.OnCreated();
        // Kept before Initialize can put a festival's picture in its place.
        _ownBanner = _imageBanner.Sprite;
        // The list counts from 0 and the table from 1, hence line + 1. The sheet is read each time
        // a slot is filled, so this one handler serves every day.
        _uiReuseScrollView.onInitializeItem = (slot, _, line) => (slot as UiGameEventSlot)?.Initialize(_eventTabIdx, line + 1, OnClickSlot);
    }

    private void OnClickSlot(int subIndex) =>
        OnlineManager.Instance.SendRewardGameEventQuest(_eventTabIdx, subIndex, OnlineManager.Instance.OnReceiveRewardGameEventQuest);

    /// <summary>Counted from the day on which the player first came.</summary>
    private DateTime? OpeningOf(int day) => UserManager.Instance.FindGameEvent(_eventIdx)?.start_date.Date.AddDays(day);

    /// <summary>Days without quests are not shown, nor is the only one; those that are still to come say when they open.</summary>
    private void UpdateTabButton()
    {
        // Only the second day is asked for: an event without a first quest there counts as having
        // a single day, and the whole bar is hidden.
        _menuTab.Owner.SetActive(TableManager.Instance.GameEventRewardTableData.FindData(_eventIdx + 1, 1) is not null);
        var days = QuestUtil.GetAttendanceGameEventQuestProgress(_eventIdx);
        for (var day = 0; day < _menuTab.ButtonNum; day++)
        {
            _menuTab.SetActiveTabButton(day, TableManager.Instance.GameEventRewardTableData.FindData(_eventIdx + day, 1) is not null);
            // With 3 days reached, buttons 0 to 2 are open, and those from 3 on are idle and
            // locked.
            _menuTab.GetButton(day)!.IsIdle = day >= days;
            _objLocks[day].SetActive(day >= days);
        }
    }

    private void UpdateProgress()
    {
        var state = QuestUtil.GetRemainFinalSlotState(_eventIdx, out var point, out var target);
        // The bar gives way only while the gift can be taken. Once it has been, the bar is back,
        // beside the mark for COMPLETE.
        _sliderProgress.Owner.SetActive(state != SLOT_STATE.ACHIEVE);
        _objReceiveFinal.SetActive(state == SLOT_STATE.ACHIEVE);
        _objReceiveComplete.SetActive(state == SLOT_STATE.COMPLETE);
        // Kept at 1 or more for the slider's sake; the text below shows the target as it is.
        _sliderProgress.Max = Math.Max(1, target);
        _sliderProgress.Value = point;
        _textProgress.Text = $"{point} / {target}";
    }
}
