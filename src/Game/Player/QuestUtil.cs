/*
 * Reads the local player's state and the data tables to tell quest progress, sort orders, who owns
 * a portrait or border, and which stage locks a kind of quest. The counting is left to QuestRules,
 * which takes the account and tables as arguments; here the two singletons are handed in. Main and
 * title quests go from their table row straight to those rules, while repeating quests also need
 * the record of their period, which holds completion and starting counts. Nothing is cached here,
 * so an answer holds only for the moment of the call.
 */
namespace Quellmoor.Game;

/// <summary>How far the player has come in its quests, from its own counters and belongings.</summary>
public static partial class QuestUtil
{
    /// <summary>The slot that quest windows repeat.</summary>
    public const string QUEST_SLOT_NAME = "UiQuestSlot";

    private static TableManager Tables => TableManager.Instance;

    private static UserManager User => UserManager.Instance;

    /// <summary>
    /// Not capped at the target: level 12 against a target of 10 gives 12. An unknown step gives 0.
    /// </summary>
    public static long GetMainQuestProgress(int groupIdx, int sequence) =>
        Tables.MainQuestTableData.FindData(groupIdx, sequence) is { } row ? QuestRules.GetProgress(User, row.type, row.param_1, row.target_value) : 0;

    public static long GetTitleQuestProgress(int titleIdx) =>
        Tables.TitleTableData.FindData(titleIdx) is { } row ? QuestRules.GetProgress(User, row.quest_type, row.param_1, row.target_value) : 0;

    /// <summary>
    /// The target must be at least 1, since a progress of 0 would already reach a target of 0.
    /// </summary>
    public static bool GetTitleAchieved(int titleIdx) =>
        Tables.TitleTableData.FindData(titleIdx) is { target_value: >= 1 } row && GetTitleQuestProgress(titleIdx) >= row.target_value;

    public static int GetEndSequence(int groupIdx) => QuestRules.GetEndSequence(Tables, groupIdx);

    public static int SortDailyQuest(int index1, int index2) => Sort(QUEST_PERIOD.DAILY, index1, index2);

    public static int SortWeeklyQuest(int index1, int index2) => Sort(QUEST_PERIOD.WEEKLY, index1, index2);

    public static int SortEventQuest(int index1, int index2) => Sort(QUEST_PERIOD.EVENT, index1, index2);

    /// <summary>
    /// If either group has no info, the two count as equal.
    /// </summary>
    public static int SortMainQuest(int group1, int group2) =>
        QuestManager.Instance.TryGetMainInfo(group1, out var one) && QuestManager.Instance.TryGetMainInfo(group2, out var other)
            ? Sort(one.IsComplete, one.ProgressPercent, other.IsComplete, other.ProgressPercent)
            : 0;

    /// <summary>Whether the player has what a portrait or border asks for.</summary>
    public static bool GetProfileOwn(PROFILE_OWN_TYPE profileOwnType, int ownAttrIdx) => profileOwnType switch
    {
        PROFILE_OWN_TYPE.NONE => true,
        PROFILE_OWN_TYPE.OWN_PORTRAIT => User.HasPortraitItem(ownAttrIdx),
        PROFILE_OWN_TYPE.OWN_BORDER => User.HasBorderItem(ownAttrIdx),
        PROFILE_OWN_TYPE.OWN_HERO => User.FindHeroBagData(ownAttrIdx) is not null,
        PROFILE_OWN_TYPE.OWN_ACHIEVEMENT => User.HasAchievementItem(ownAttrIdx),
        PROFILE_OWN_TYPE.ENTER_STAGE => User.GetCanEnterStage(ownAttrIdx),
        PROFILE_OWN_TYPE.OWN_TITLE => User.HasTitle(ownAttrIdx),
        PROFILE_OWN_TYPE.OWN_COSTUME => User.FindCostumeBagData(ownAttrIdx) is not null,
        _ => false,
    };

    /// <summary>
    /// What is asked for may be something other than the portrait itself, such as a stage that can
    /// be entered; an unknown portrait is not owned.
    /// </summary>
    public static bool GetOwnPortrait(int portraitIdx) =>
        Tables.PortraitTableData.FindData(portraitIdx) is { } row && GetProfileOwn(row.own_type, row.own_value);

    public static bool GetOwnBorder(int borderIdx) =>
        Tables.BorderTableData.FindData(borderIdx) is { } row && GetProfileOwn(row.own_type, row.own_value);

    /// <summary>The stage that opens the place where such a quest is done; 0 when it is open, or everywhere.</summary>
    /// <param name="type">Of any kind of quest: what counts the same has the same name.</param>
    public static int GetLockStage(Enum type) => ContentsManager.Instance.GetLockStage($"{type}" switch
    {
        nameof(REPEAT_QUEST_TYPE.ARENA_TRY) => UI_NOTIFICATION_TYPE.TAB_CONTENTS_ARENA,
        nameof(REPEAT_QUEST_TYPE.GACHA_PET) => UI_NOTIFICATION_TYPE.TAB_GACHA_PET,
        var name when Enum.TryParse<PLAY_HISTORY_TYPE>(name, out var counter) =>
            Tables.DungeonGroupTableData.Infos.Find(dungeon => dungeon.play_history_type == counter)?.noti_type ?? UI_NOTIFICATION_TYPE.NONE,
        _ => UI_NOTIFICATION_TYPE.NONE,
    });

    /// <summary>
    /// A fraction, where 1 means full, and not capped: a counter at 130 that began at 100, with 20
    /// to do, gives 1.5. The cast keeps the division from dropping decimals, and a count of 0 is
    /// never divided by.
    /// </summary>
    private static float GetPercent(QUEST_PERIOD period, int index, NetData data) =>
        QuestRules.FindQuest(Tables, period, index) is { ClearCount: not 0 } quest
            ? QuestRules.GetProgress(User, data, quest) / (float)quest.ClearCount
            : 0;

    /// <summary>
    /// Takes quest numbers, not places in a list. With both unfinished at 0.5 and 0.8 the result is
    /// positive, so the second goes first.
    /// </summary>
    private static int Sort(QUEST_PERIOD period, int one, int other)
    {
        var record = QuestRules.GetRecord(User, period);
        return Sort(
            QuestRules.IsCompleted(record, one), GetPercent(period, one, record), QuestRules.IsCompleted(record, other), GetPercent(period, other, record));
    }

    /// <summary>What is nearest to its reward stands first, what has given it last.</summary>
    private static int Sort(bool isComplete, float percent, bool isOtherComplete, float otherPercent) =>
        isComplete != isOtherComplete ? isComplete.CompareTo(isOtherComplete) : isComplete ? 0 : otherPercent.CompareTo(percent);
}
