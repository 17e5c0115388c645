/*
 * Shows the attendance calendars in turn and claims today's reward of the one on display. The list
 * is static: the server's answer fills it through OnReceiveGetAttendanceList, so the notification
 * mark can be worked out without an open window. RefreshWindow picks a calendar, Initialize builds
 * its days and calls ClaimToday, and the answer replaces the stored calendar, marks the day and
 * shows the rewards. A click outside moves on to the next calendar and closes the window after the
 * last.
 */
namespace Quellmoor.Game;

/// <summary>The calendars, one after the other. To look at one takes what it has for today.</summary>
public sealed class UiAttendancePopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit
{
    private static readonly List<NetAttendanceData> _attendanceDatas = [];

    private readonly List<UiAttendanceRewardSlot> _slotInstances = [];
    private readonly SingleRequest _claim = new();
    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;
    private RichText _textName;
    private RichText _textSub;
    private RichText _textExpire;
    private SkeletonView _spineCharacter;

    /// <summary>The calendar that is shown.</summary>
    public int Index { get; private set; }

    public static void OnReceiveGetAttendanceList(List<NetAttendanceData> attendances)
    {
        // The new list replaces the old one as a whole, and the mark is refreshed after that
        // because it is derived from the list.
        _attendanceDatas.Clear();
        _attendanceDatas.AddRange(attendances);
        RefreshNotification();
    }

    /// <summary>
    /// A reward is left when the last login was not today in UTC and a day is still open. With 7
    /// days, step 6 and a login yesterday there is one; with step 7 there is none. A position out
    /// of range, such as -1 from a failed search, gives false, and ClaimToday relies on that.
    /// </summary>
    public static bool IsRemainReward(int position) => _attendanceDatas.IsValid(position)
        && _attendanceDatas[position] is var board
        && !DateUtil.IsUTCToday(board.login_date) && board.step < DaysOf(board).Count;

    public static void RefreshNotification() => NotificationManager.Instance.SetNotification(
        UI_NOTIFICATION_TYPE.QUICK_SLOT_MENU_ATTENDANCE, FindRemainRewardIndex() >= 0);

    /// <summary>-1 when nothing is left for today.</summary>
    public static int FindRemainRewardIndex() => Enumerable.Range(0, _attendanceDatas.Count).FirstOrDefault(IsRemainReward, -1);

    public override void Open()
    {
        base.Open();
        RefreshWindow();
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CHECK_ATTENDANCE, 0, 1);
    }

    public override void Quit()
    {
        Clear();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        if (_attendanceDatas.Count > 0)
        {
            // Starts with the first calendar that still has a reward; when none has, -1 becomes 0
            // and the first one is shown.
            Initialize(_attendanceDatas[Math.Max(0, FindRemainRewardIndex())]);
            return;
        }
        UiUtil.SetSimpleMessage(StringId.NO_ATTENDANCE_BOARD);
        Quit();
    }

    public void Initialize(NetAttendanceData board)
    {
        Clear();
        // Set before the table lookup, so that OnClickOutside can move on even from a calendar
        // without a group row.
        Index = board.attendance_idx;
        if (TableManager.Instance.AttendanceGroupTableData.FindData(Index) is not { } group)
            return;
        _textName.Text = LocalizeUtil.GetText(group.name_idx);
        _textSub.Text = LocalizeUtil.GetText(group.description_idx);
        _textExpire.Text = UiUtil.ToPeriodText(group.start_date, group.end_date);
        // Step counts the days already taken. With step 3 and a login yesterday, today is day 4
        // and days 1 to 3 are marked as taken; once day 4 is claimed, step is 4 and today stays
        // day 4.
        var today = DateUtil.IsUTCToday(board.login_date) ? board.step : board.step + 1;
        foreach (var day in DaysOf(board))
            AddRewardSlot(day.step, day.reward_list[0], day.step == today, day.step <= board.step);
        UiTweenWindowLoading.OpenPopup(Owner);
        // Comes after the slots are made, because the answer marks one of them.
        ClaimToday();
        _spineCharacter.SetActor(group.stand_prefab, "idle0", matchRectTrans: true);
    }

    public void OnClickOutside()
    {
        // If the shown calendar is no longer in the list, the search gives -1 and the next place
        // is 0, so it starts again from the first.
        var next = _attendanceDatas.FindIndex(board => board.attendance_idx == Index) + 1;
        if (_attendanceDatas.IsValid(next))
            Initialize(_attendanceDatas[next]);
        else
            Quit();
    }

    public void OnReceiveRewardAttendance(NetRewardAttendance ev)
    {
        if (!ev.IsOk)
            return;
        var board = ev.attendanceInfo;
        // The stored date and step decide whether a reward is left, so they must be replaced
        // before the mark is refreshed and ClaimToday asks again.
        if (_attendanceDatas.FindIndex(known => known.attendance_idx == board.attendance_idx) is >= 0 and var place)
            _attendanceDatas[place] = board;
        // Days count from 1 and slots from 0: step 4 marks slot 3. The check on Index keeps the
        // answer for one calendar from marking a day of another that was opened meanwhile.
        if (board.attendance_idx == Index && _slotInstances.IsValid(board.step - 1))
            _slotInstances[board.step - 1].SetActiveRewarded(true);
        UiUtil.OpenRewardList(ev.rewardList);
        RefreshNotification();
        ClaimToday();
    }

    private static List<AttendanceRewardTable.AttendanceRewardData> DaysOf(NetAttendanceData board) =>
        TableManager.Instance.AttendanceRewardTableData.FindGroupData(board.attendance_idx) ?? [];

    /// <summary>Takes what the calendar that is shown has for today. Whoever turns pages quickly gets the next one's after the answer.</summary>
    private void ClaimToday()
    {
        // The local copy keeps the request on this calendar even if Index changes before it is
        // sent.
        var idx = Index;
        // A closed window claims nothing, even when an answer arrives late and calls this again.
        if (Owner.ActiveInHierarchy && IsRemainReward(_attendanceDatas.FindIndex(board => board.attendance_idx == idx)))
            _claim.Send<NetRewardAttendance>(
                callback => OnlineManager.Instance.SendRewardAttendance(idx, callback),
                OnlineManager.Instance.OnReceiveRewardAttendance,
                OnReceiveRewardAttendance);
    }

    private void Clear()
    {
        // Pool and list are emptied together; otherwise old slots would stay in the list and the
        // place worked out from a step would point to the wrong one.
        _spawnPool.DespawnAll();
        _slotInstances.Clear();
    }

    private void AddRewardSlot(int step, Reward reward, bool isCurrent, bool isRewarded)
    {
        if (_spawnPool.CreateSlot<UiAttendanceRewardSlot>(_scrollRect.Content!.Owner) is not { } slot)
            return;
        slot.SetRewardSlot(step, reward);
        slot.SetActiveCurrent(isCurrent);
        slot.SetActiveRewarded(isRewarded);
        _slotInstances.Add(slot);
    }
}
