/*
 * Keeps two lists of counters, time stamps by event type and play history by kind, and answers
 * questions about them. Records from the server come in one at a time through the Apply methods.
 * Whether a use is left or payable is worked out by TimeStampRules, which is handed this manager;
 * HasCost relies on it for costs of kind TIME_STAMP.
 */
namespace Quellmoor.Game;

/// <summary>How often the player has done something: in a period, and ever.</summary>
public sealed partial class UserManager
{
    public List<NetTimeStampData> TimeStampDatas { get; private set; } = [];

    public List<NetPlayHistoryData> PlayHistoryDatas { get; private set; } = [];

    public void ApplyTimeStamps(List<NetTimeStampData> timeStamps) => timeStamps.ForEach(ApplyTimeStamp);

    public void ApplyTimeStamp(NetTimeStampData data) => Merge(TimeStampDatas, stamp => stamp.event_type == data.event_type, data);

    public NetTimeStampData? FindTimeStamp(int eventType) => TimeStampDatas.Find(stamp => stamp.event_type == eventType);

    /// <summary>
    /// False as well when the table has no row for the type, because null is not ONCE.
    /// </summary>
    public static bool GetTimeStampIsOnce(TIME_STAMP_EVENT_TYPE type) =>
        TableManager.Instance.TimeStampTableData.FindData(type)?.time_type == TIME_TYPE.ONCE;

    public int GetTimeStampLeftCount(TIME_STAMP_EVENT_TYPE type) => TimeStampRules.GetLeftCount(this, type);

    public bool GetTimeStampCanPay(TIME_STAMP_EVENT_TYPE type, out DateTime nextPayableTime) =>
        TimeStampRules.CanUse(this, type, out nextPayableTime);

    public void SetPlayHistoryData(List<NetPlayHistoryData> value) => PlayHistoryDatas = [.. value];

    /// <summary>What was never done stands at 0.</summary>
    public NetPlayHistoryData GetPlayHistoryData(PLAY_HISTORY_TYPE type) =>
        PlayHistoryDatas.FindOrAdd(history => history.type == (int)type, () => new NetPlayHistoryData { pid = Pid, type = (int)type });

    public void ApplyPlayHistoryDatas(List<NetPlayHistoryData> datas) => datas.ForEach(ApplyPlayHistoryData);

    public void ApplyPlayHistoryData(NetPlayHistoryData data)
    {
        // Only the count is taken over, into the record kept here.
        GetPlayHistoryData((PLAY_HISTORY_TYPE)data.type).count = data.count;
        QuestManager.Instance.SetRefresh();
    }
}
