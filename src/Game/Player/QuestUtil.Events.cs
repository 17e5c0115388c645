namespace Quellmoor.Game;

/// <summary>Events of several days, each with quests of its own.</summary>
public static partial class QuestUtil
{
    private const int LinesOfEvent = 10;

    /// <summary>The first day is 1; 0 when the player takes no part.</summary>
    public static int GetAttendanceGameEventQuestProgress(int gameEventIdx) =>
        QuestRules.GetEventDay(User.FindGameEvent(gameEventIdx), TimeManager.Instance.UTCNow);

    /// <summary>Tells how far a quest of an event is. One whose day has not come stands at 0.</summary>
    public static void GetGameEventQuestProgress(int gameEventRewardIdx, int subIdx, out long progress, out long targetProgress)
    {
        progress = targetProgress = 0;
        if (Tables.GameEventRewardTableData.FindData(gameEventRewardIdx, subIdx) is not { } row)
            return;
        targetProgress = row.target_point;
        progress = QuestRules.GetProgress(
            User, row, GetAttendanceGameEventQuestProgress(row.event_idx), User.FindGameEventQuest(gameEventRewardIdx, subIdx)?.progress ?? 0);
    }

    public static SLOT_STATE GetGameEventSlotState(int idx, int subIdx)
    {
        GetGameEventQuestProgress(idx, subIdx, out var point, out var targetPoint);
        if (User.FindGameEventQuest(idx, subIdx) is { complete: not 0 })
            return SLOT_STATE.COMPLETE;
        return point != 0 && point >= targetPoint ? SLOT_STATE.ACHIEVE : SLOT_STATE.INPROGRESS;
    }

    public static bool IsRemainAnyRewardGameEventQuest(int idxEventQuest) => Tables.GameEventRewardTableData.Infos
        .Exists(row => row.idx == idxEventQuest && GetGameEventSlotState(row.idx, row.sub_idx) == SLOT_STATE.ACHIEVE);

    /// <summary>How far the event's last reward is, which comes for a number of quests of all its days.</summary>
    public static SLOT_STATE GetRemainFinalSlotState(int idx, out int point, out int targetPoint)
    {
        point = targetPoint = 0;
        if (Tables.GameEventTableData.FindData(idx) is not { } row)
            return SLOT_STATE.INPROGRESS;
        targetPoint = row.target_point;
        point = Tables.GameEventRewardTableData.Infos.Count(step =>
            step.event_idx == idx && User.FindGameEventQuest(step.idx, step.sub_idx) is { complete: not 0 });
        if (User.FindGameEvent(idx) is { is_rewarded: not 0 })
            return SLOT_STATE.COMPLETE;
        return point >= targetPoint ? SLOT_STATE.ACHIEVE : SLOT_STATE.INPROGRESS;
    }

    public static IEnumerable<GameEventTable.GameEventData> FindOpenGameEvents() => Tables.GameEventTableData.Infos.Where(static row =>
        DateUtil.IsWithin(TableUtil.ParsingDateToDateTime(row.start_date), TableUtil.ParsingDateToDateTime(row.end_date)));

    /// <summary>Whether an event runs in which the player can still get something.</summary>
    public static bool IsRemainAnyGameEvent() => FindOpenGameEvents().Any(static row =>
        (User.FindGameEvent(row.idx) is not { is_rewarded: not 0 }
            || Tables.GameEventRewardTableData.Infos.Exists(step => step.idx >= row.idx && step.idx < row.idx + LinesOfEvent
                && GetGameEventSlotState(step.idx, step.sub_idx) != SLOT_STATE.COMPLETE)));
}
