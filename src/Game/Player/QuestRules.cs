using System.Reflection;

namespace Quellmoor.Game;

/// <summary>Quests that begin again after a while.</summary>
public enum QUEST_PERIOD
{
    DAILY, WEEKLY, EVENT,
}

/// <summary>A quest that begins again after a while: its number is also its place in the record of the period.</summary>
public readonly record struct RepeatQuest(int Idx, int NameIdx, REPEAT_QUEST_TYPE Type, int ClearCount, List<Reward> Rewards);

/// <summary>How far quests have come; client and server count alike.</summary>
public static class QuestRules
{
    private const int FirstEnd = 4;
    private const int LastEnd = 99;

    private static readonly Dictionary<(Type, string), FieldInfo?> slotFields = [];

    /// <summary>Towards the target; what is only done or not done counts as all of it or nothing.</summary>
    public static long GetProgress(IAccount account, QUEST_TYPE type, int param, int target) => type switch
    {
        QUEST_TYPE.PLAYER_LEVEL => account.Player.level,
        QUEST_TYPE.GACHA_WEAPON => account.GetSummons(GACHA_GROUP_TYPE.WEAPON),
        QUEST_TYPE.GACHA_ARMOR => account.GetSummons(GACHA_GROUP_TYPE.ARMOR),
        QUEST_TYPE.GACHA_ACCESSORY => account.GetSummons(GACHA_GROUP_TYPE.ACCESSORY),
        QUEST_TYPE.GACHA_HERO => account.GetSummons(GACHA_GROUP_TYPE.HERO),
        QUEST_TYPE.GACHA_PET => account.GetSummons(GACHA_GROUP_TYPE.PET),
        QUEST_TYPE.OWN_HERO => account.Heroes.Count(hero => account.Tables.HeroTableData.FindData(hero.attr_idx)?.grade >= param),
        QUEST_TYPE.OWN_ORB_EQUIPMENT => CountOrbs(account, param),
        QUEST_TYPE.BILLING_PURCHASE => account.GetPurchases(param),
        _ when IsDone(account, type, param) is { } isDone => isDone ? target : 0,
        _ => Enum.TryParse<PLAY_HISTORY_TYPE>(type.ToString(), out var counter) ? account.GetCount(counter) : 0,
    };

    /// <summary>How far the player is on the way that a pass follows; 0 for kinds that none does. On the road it is the last stage beaten.</summary>
    public static long GetPassPoint(IAccount account, QUEST_TYPE type) => type switch
    {
        QUEST_TYPE.ENTER_STAGE => account.Tables.StageGroupTableData.Infos.Where(static group => group.stage_contents_type == STAGE_CONTENTS_TYPE.WORLD)
            .Select(group => account.GetClearedStage(group.idx)).DefaultIfEmpty().Max(),
        QUEST_TYPE.PLAYER_LEVEL or QUEST_TYPE.LOGIN_DAILY or QUEST_TYPE.PLAY_TIME or QUEST_TYPE.KILL_MONSTER or QUEST_TYPE.ORB_GACHA =>
            GetProgress(account, type, 0, 0),
        _ => 0,
    };

    /// <summary>The day of an event on which a player is who began on that date; the first is 1.</summary>
    public static int GetEventDay(NetGameEventData? begun, DateTime now) => begun is null ? 0 : DateUtil.GetDaysDiff(begun.start_date, now) + 1;

    /// <summary>A quest of an event whose day has not come stands at 0.</summary>
    /// <param name="watched">Advertisements.</param>
    public static long GetProgress(IAccount account, GameEventRewardTable.GameEventRewardData quest, int day, long watched) =>
        day < quest.attendance_day ? 0 : quest.quest_type switch
        {
            QUEST_TYPE.WATCH_AD => watched,
            QUEST_TYPE.ATTENDANCE => day,
            _ => GetProgress(account, quest.quest_type, quest.param_1, quest.target_point),
        };

    /// <summary>What ever grows; a quest counts from where it stood when the period began.</summary>
    public static long GetCounter(IAccount account, REPEAT_QUEST_TYPE type) => type switch
    {
        REPEAT_QUEST_TYPE.GACHA_WEAPON => account.GetSummons(GACHA_GROUP_TYPE.WEAPON),
        REPEAT_QUEST_TYPE.GACHA_ARMOR => account.GetSummons(GACHA_GROUP_TYPE.ARMOR),
        REPEAT_QUEST_TYPE.GACHA_ACCESSORY => account.GetSummons(GACHA_GROUP_TYPE.ACCESSORY),
        REPEAT_QUEST_TYPE.GACHA_HERO => account.GetSummons(GACHA_GROUP_TYPE.HERO),
        REPEAT_QUEST_TYPE.GACHA_PET => account.GetSummons(GACHA_GROUP_TYPE.PET),
        REPEAT_QUEST_TYPE.ALL_DAILY_QUEST => CountCompleted(account, QUEST_PERIOD.DAILY),
        REPEAT_QUEST_TYPE.ALL_WEEKLY_QUEST => CountCompleted(account, QUEST_PERIOD.WEEKLY),
        REPEAT_QUEST_TYPE.ALL_EVENT_QUEST => CountCompleted(account, QUEST_PERIOD.EVENT),
        _ => Enum.TryParse<PLAY_HISTORY_TYPE>(type.ToString(), out var counter)
            ? account.GetCount(counter)
            : throw new InvalidOperationException($"Nobody counts {type}: {nameof(PLAY_HISTORY_TYPE)} has no counter of that name"),
    };

    public static IEnumerable<RepeatQuest> GetQuests(TableManager tables, QUEST_PERIOD period) => period switch
    {
        QUEST_PERIOD.DAILY => tables.DailyQuestTableData.Infos.Select(static row =>
            new RepeatQuest(row.idx, row.name_idx, row.repeat_quest_type, row.clear_count, row.reward_list)),
        QUEST_PERIOD.WEEKLY => tables.WeeklyQuestTableData.Infos.Select(static row =>
            new RepeatQuest(row.idx, row.name_idx, row.repeat_quest_type, row.clear_count, row.reward_list)),
        _ => tables.EventQuestTableData.Infos.Select(static row =>
            new RepeatQuest(row.idx, row.name_idx, row.repeat_quest_type, row.clear_count, row.reward_list)),
    };

    public static RepeatQuest? FindQuest(TableManager tables, QUEST_PERIOD period, int idx)
    {
        foreach (var quest in GetQuests(tables, period))
        {
            if (quest.Idx == idx)
                return quest;
        }
        return null;
    }

    public static NetData GetRecord(IAccount account, QUEST_PERIOD period) => period switch
    {
        QUEST_PERIOD.DAILY => account.DailyQuest,
        QUEST_PERIOD.WEEKLY => account.WeeklyQuest,
        _ => account.EventQuest,
    };

    /// <summary>0 for a quest without a place in the record.</summary>
    public static long GetStart(NetData record, int idx) => FieldOf(record, "progress", idx)?.GetValue(record) is long start ? start : 0;

    public static bool IsCompleted(NetData record, int idx) => FieldOf(record, "complete", idx)?.GetValue(record) is int and not 0;

    public static void SetStart(NetData record, int idx, long start) => FieldOf(record, "progress", idx)?.SetValue(record, start);

    public static void SetCompleted(NetData record, int idx, bool isCompleted) =>
        FieldOf(record, "complete", idx)?.SetValue(record, isCompleted ? 1 : 0);

    public static long GetProgress(IAccount account, NetData record, RepeatQuest quest) =>
        GetCounter(account, quest.Type) - GetStart(record, quest.Idx);

    /// <summary>The first step that a chain of main quests has not; no chain is shorter than three.</summary>
    public static int GetEndSequence(TableManager tables, int groupIdx)
    {
        for (var sequence = FirstEnd; sequence <= LastEnd; sequence++)
        {
            if (tables.MainQuestTableData.FindData(groupIdx, sequence) is null)
                return sequence;
        }
        return 0;
    }

    public static bool IsStageCleared(IAccount account, int stageIdx) =>
        account.Tables.StageTableData.FindData(stageIdx) is { } stage
        && account.GetClearedStage(stage.stage_group_idx) is not 0 and var cleared && cleared >= stageIdx;

    public static bool CanEnterStage(IAccount account, int stageIdx) =>
        account.Tables.StageTableData.FindData(stageIdx) is { } stage
        && (stage.prev_stage_idx == 0 || IsStageCleared(account, stage.prev_stage_idx));

    /// <summary>None for kinds that count something.</summary>
    private static bool? IsDone(IAccount account, QUEST_TYPE type, int param) => type switch
    {
        QUEST_TYPE.PLAYER_GRADE => account.Player.grade >= param,
        QUEST_TYPE.ORB_LEVEL => account.Player.orb_level >= param,
        QUEST_TYPE.ENTER_STAGE => CanEnterStage(account, param),
        QUEST_TYPE.CLEAR_STAGE => IsStageCleared(account, param),
        QUEST_TYPE.OWN_ACHIEVEMENT => account.FindBag(BAG_TYPE.ACHIEVEMENT, param) is not null,
        QUEST_TYPE.OWN_COSTUME_IDX => account.FindBag(BAG_TYPE.COSTUME, param) is not null,
        _ => null,
    };

    private static int CountOrbs(IAccount account, int tier)
    {
        var count = 0;
        for (var slot = ORB_EQUIP_SLOT_TYPE.WEAPON; slot < ORB_EQUIP_SLOT_TYPE.MAX; slot++)
        {
            if (account.FindOrb(slot) is { } orb && account.Tables.OrbEquipmentTableData.FindData(orb.attr_idx)?.tier >= tier)
                count++;
        }
        return count;
    }

    /// <summary>How many quests are done, without the ones that count quests themselves.</summary>
    private static long CountCompleted(IAccount account, QUEST_PERIOD period)
    {
        var record = GetRecord(account, period);
        return GetQuests(account.Tables, period).Count(quest => IsCompleted(record, quest.Idx) && !(period == QUEST_PERIOD.EVENT
            ? quest.Type == REPEAT_QUEST_TYPE.ALL_EVENT_QUEST
            : quest.Type is REPEAT_QUEST_TYPE.ALL_DAILY_QUEST or REPEAT_QUEST_TYPE.ALL_WEEKLY_QUEST));
    }

    /// <summary>Each quest has two fields in the record, named after its number.</summary>
    private static FieldInfo? FieldOf(NetData record, string name, int idx)
    {
        var key = (record.GetType(), $"{name}_{idx}");
        lock (slotFields)
        {
            if (!slotFields.TryGetValue(key, out var field))
                slotFields.Add(key, field = key.Item1.GetField(key.Item2));
            return field;
        }
    }
}
