/*
 * Mirrors what the server knows of quests, passes, summons, events, dispatches and stepwise
 * rewards. The Set methods for lists replace a whole list, while the Apply and Update methods
 * bring single records up to date by their key. The Find methods give null for what has no record,
 * and the level and step methods turn that into a starting value. Changes to quests, passes and
 * summon histories are also passed on to QuestManager or BattlePassManager.
 */
namespace Quellmoor.Game;

/// <summary>Quests, passes, summons and events, as the server keeps them.</summary>
public sealed partial class UserManager
{
    public List<NetQuestData> QuestDatas { get; private set; } = [];

    /// <summary>Quests of a kind that begins anew; no window shows them.</summary>
    public List<NetQuestRepeatData> QuestRepeatDatas { get; private set; } = [];

    public NetDailyQuestData DailyQuestData { get; private set; } = new();

    public NetWeeklyQuestData WeeklyQuestData { get; private set; } = new();

    public NetEventQuestData EventQuestData { get; private set; } = new();

    public List<NetBattlePassData> BattlePassDatas { get; private set; } = [];

    public List<NetGachaHistoryData> GachaHistoryDatas { get; private set; } = [];

    public List<NetGachaCountData> GachaCountDatas { get; private set; } = [];

    public List<NetGameEventData> GameEventList { get; private set; } = [];

    public List<NetGameEventQuestData> GameEventQuestBag { get; private set; } = [];

    public List<NetDispatchSlotData> DispatchSlotDatas { get; private set; } = [];

    public List<NetProgressiveRewardData> ProgressiveRewardData { get; private set; } = [];

    // The lists belong to an answer that is used again.
    public void SetQuestDatas(List<NetQuestData> value) => QuestDatas = [.. value];

    public void SetQuestRepeatDatas(List<NetQuestRepeatData> value) => QuestRepeatDatas = [.. value];

    public void SetDailyQuestData(NetDailyQuestData value) => DailyQuestData = value;

    public void SetWeeklyQuestData(NetWeeklyQuestData value) => WeeklyQuestData = value;

    public void SetEventQuestData(NetEventQuestData value) => EventQuestData = value;

    /// <summary>
    /// The list is new, but the records in it are the same objects as in the one passed in.
    /// </summary>
    public void SetGameEventList(List<NetGameEventData> value) => GameEventList = [.. value];

    public void SetGameEventQuestList(List<NetGameEventQuestData> value) => GameEventQuestBag = [.. value];

    public NetQuestData? FindQuestData(int groupIdx) => QuestDatas.Find(quest => quest.attr_group_idx == groupIdx);

    public void ApplyQuestDatas(List<NetQuestData> questDatas) => questDatas.ForEach(SetQuestData);

    /// <summary>
    /// QuestManager is given what Merge returns, after the list has been brought up to date.
    /// </summary>
    public void SetQuestData(NetQuestData value) =>
        QuestManager.Instance.ApplyMainQuest(Merge(QuestDatas, quest => quest.attr_group_idx == value.attr_group_idx, value));

    public NetBattlePassData? FindBattlePass(int tableId) => BattlePassDatas.Find(pass => pass.attr_idx == tableId);

    /// <summary>Adds a new pass, without points.</summary>
    public void AddBattlePassData(int passId) => BattlePassDatas.Add(new NetBattlePassData { pid = Pid, attr_idx = passId });

    public void ApplyBattlePass(NetBattlePassData data)
    {
        Merge(BattlePassDatas, pass => pass.attr_idx == data.attr_idx, data);
        // Called after the merge, so that anything read from BattlePassDatas on the way is already
        // new.
        BattlePassManager.Instance.ApplyBattlePassData(data);
    }

    public NetGachaHistoryData? FindGachaHistory(int idx) => GachaHistoryDatas.Find(history => history.attr_idx == idx);

    public void ApplyGachaHistory(NetGachaHistoryData data)
    {
        Merge(GachaHistoryDatas, history => history.attr_idx == data.attr_idx, data);
        // Quests are looked at again because the summon totals have changed.
        QuestManager.Instance.SetRefresh();
    }

    /// <summary>Rises with the number of summons.</summary>
    public int GetGachaLevel(GACHA_GROUP_TYPE gachaGroupType)
    {
        // A group without any history stands at level 1, not 0.
        var level = 1;
        if (FindGachaHistory((int)gachaGroupType) is not { } history)
            return level;
        // Climbs one level at a time while the total reaches the next row's demand. If level 2
        // asks for 30 and level 3 for 100, a total of 50 ends at 2. The first missing row ends the
        // climb, so the levels in the table must follow each other without a gap.
        while (TableManager.Instance.GachaGroupTableData.FindData(gachaGroupType, level + 1) is { } next
            && history.total_count >= next.require_total_count)
            level++;
        return level;
    }

    public NetGachaCountData? FindGachaCount(int idx) => GachaCountDatas.Find(count => count.attr_idx == idx);

    public void ApplyGachaCountList(List<NetGachaCountData> dataList) => dataList.ForEach(ApplyGachaCount);

    public void ApplyGachaCount(NetGachaCountData data) => Merge(GachaCountDatas, count => count.attr_idx == data.attr_idx, data);

    public NetGameEventData? FindGameEvent(int idx) => GameEventList.Find(gameEvent => gameEvent.attr_idx == idx);

    public void ApplyGameEventDatas(List<NetGameEventData> datas) => datas.ForEach(UpdateGameEvent);

    /// <summary>Takes in how the event stands. The day on which the player began it stays.</summary>
    public void UpdateGameEvent(NetGameEventData eventData)
    {
        // For a known event only the reward mark is taken over, and every other field of eventData
        // is ignored. An unknown event is added as the very object passed in.
        if (FindGameEvent(eventData.attr_idx) is { } known)
            known.is_rewarded = eventData.is_rewarded;
        else
            GameEventList.Add(eventData);
    }

    /// <summary>
    /// Both numbers make up the key: one event has a record for each sub_idx.
    /// </summary>
    public NetGameEventQuestData? FindGameEventQuest(int idx, int subIdx) =>
        GameEventQuestBag.Find(quest => quest.attr_idx == idx && quest.sub_idx == subIdx);

    public void UpdateGameEventQuests(List<NetGameEventQuestData> datas) => datas.ForEach(UpdateGameEventQuest);

    /// <summary>
    /// Must match on the same two fields as FindGameEventQuest, or quests of one event would
    /// overwrite each other.
    /// </summary>
    public void UpdateGameEventQuest(NetGameEventQuestData data) =>
        Merge(GameEventQuestBag, quest => quest.attr_idx == data.attr_idx && quest.sub_idx == data.sub_idx, data);

    public void ApplyDispatchData(NetDispatchSlotData value) => Merge(DispatchSlotDatas, slot => slot.slot_index == value.slot_index, value);

    public void ApplyProgressiveRewardDatas(List<NetProgressiveRewardData> values) => values.ForEach(ApplyProgressiveRewardData);

    /// <summary>
    /// Type and attr_idx together are the key, so one type may have many records.
    /// </summary>
    public void ApplyProgressiveRewardData(NetProgressiveRewardData value) =>
        Merge(ProgressiveRewardData, reward => reward.type == value.type && reward.attr_idx == value.attr_idx, value);

    /// <summary>
    /// Takes the first record of the type, whatever its attr_idx. Where a type has several, use the
    /// overload that names one.
    /// </summary>
    public NetProgressiveRewardData? FindProgressiveRewardData(PROGRESSIVE_REWARD_TYPE rewardType) =>
        ProgressiveRewardData.Find(reward => reward.type == (int)rewardType);

    public NetProgressiveRewardData? FindProgressiveRewardData(PROGRESSIVE_REWARD_TYPE rewardType, int attrIdx) =>
        ProgressiveRewardData.Find(reward => reward.type == (int)rewardType && reward.attr_idx == attrIdx);

    /// <summary>
    /// Gives the stored step as it is, with 0 for no record. A reward_step of 3 is 3 here but 2
    /// from the overload with attrIdx, so the two results must not be mixed.
    /// </summary>
    public int GetProgressiveRewardedStep(PROGRESSIVE_REWARD_TYPE rewardType) => FindProgressiveRewardData(rewardType)?.reward_step ?? 0;

    /// <summary>Counted from 0, unlike the other one; −1 when none was taken.</summary>
    public int GetProgressiveRewardedStep(PROGRESSIVE_REWARD_TYPE rewardType, int attrIdx) =>
        (FindProgressiveRewardData(rewardType, attrIdx)?.reward_step ?? 0) - 1;
}
