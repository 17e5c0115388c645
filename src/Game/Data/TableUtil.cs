using System.Globalization;

namespace Quellmoor.Game;

/// <summary>Answers that take a look into several tables. What is missing there gives nothing, 0 or an empty text.</summary>
public static partial class TableUtil
{
    public const int REROLL_TRAIT_TOKEN_ID = (int)TOKEN_ID.TOKEN_REROLL_TRAIT;
    public const int RESET_STONE_TOKEN_ID = (int)TOKEN_ID.TOKEN_RESET_STONE;
    public const int FRIEND_TOKEN_ID = 500000;

    internal const int GradesOfOrbs = 100;

    private const string DateFormat = "yyyy-MM-dd HH:mm:ss";

    private static int _maxOrbLevel;

    /// <summary>The level of the last row.</summary>
    public static int MaxOrbLevel
    {
        get
        {
            if (_maxOrbLevel == 0 && Tables.OrbLevelTableData?.Infos is [.., var last])
                _maxOrbLevel = last.level;
            return _maxOrbLevel;
        }
    }

    private static TableManager Tables => TableManager.Instance;

    /// <summary>Dates in tables may stand between apostrophes. What is no date lies before all others.</summary>
    public static DateTime ParsingDateToDateTime(string time) =>
        DateTime.TryParseExact(time.Replace("'", ""), DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : default;

    public static Cost? GetStageClearCost(int stageIdx) =>
        Tables.StageTableData.FindData(stageIdx) is { } stage ? Tables.StageTicketTableData.FindData(stage.ticket_group_idx)?.clear_cost : null;

    /// <summary>Finds the last wave that comes there; 0 when none does.</summary>
    public static int GetLastWave(int stageIdx) =>
        Tables.StageScenarioInfoTableData?.FindData(stageIdx) is { } info
        && Tables.StageWaveScenarioTableData.FindGroupData(info.wave_scenario_idx) is { Count: > 0 } waves
            ? waves.Max(static row => row.wave)
            : 0;

    /// <summary>
    /// Finds the figure in a costume of who looks like <paramref name="plain"/> without it: the heroine's clothes are drawn once for each
    /// of her weapons.
    /// </summary>
    public static string GetCostumeFigure(CostumeTable.CostumeData costume, string plain) =>
        plain.Length > 0 && Tables.ActorTableData.FindData(costume.hero_idx) is { prefab.Length: > 0 } usual
            ? costume.sd_prefab.Replace(usual.prefab, plain)
            : costume.sd_prefab;

    public static string GetStageName(int idx) => Tables.StageTableData.FindData(idx)?.GetStageName() ?? $"[{idx}]";

    public static STAGE_CONTENTS_TYPE GetStageContentsType(int stageIdx) =>
        Tables.StageTableData.FindData(stageIdx) is { } stage && Tables.StageGroupTableData.FindData(stage.stage_group_idx) is { } group
            ? group.stage_contents_type
            : STAGE_CONTENTS_TYPE.WORLD;

    /// <summary>Finds the highest grade that an orb of that level brings; the number of a piece ends in its grade.</summary>
    public static int GetMaxOrbAcquireGrade(int orbLevel) =>
        Tables.OrbRewardTableData.FindGroupData(orbLevel)?.Max(static row => row.orb_equipment_idx % GradesOfOrbs) ?? 0;

    public static ItemTable.ItemData? FindItemTableData(int tableId) => Tables.ItemTableData.FindData(tableId);

    public static SkillTable.SkillData? FindSkillTableData(int tableId) => Tables.SkillTableData.FindData(tableId);

    public static TicketCostTable.TicketCostData? FindTicketCostData(TICKET_TYPE ticketType) => Tables.TicketCostTableData.FindData(ticketType);

    public static ChatChannelTable.ChatChannelData? FindChatChannelData(string tableId) => Tables.ChatChannelTableData.FindData(tableId);

    /// <summary>Finds the grade that opens with a stage.</summary>
    public static int GetPlayerGrade(int stageIdx) =>
        Tables.PlayerGradeTableData.Infos.Find(row => row.clear_stage_idx == stageIdx)?.grade ?? 0;

    public static int GetGuildMaxExp(int level) => int.TryParse(Tables.GuildLevelTableData.FindData(level)?.max_exp, out var exp) ? exp : 0;

    /// <summary>Rows whose experience is no number are passed over.</summary>
    public static int GetGuildLevel(int exp, TableManager? tables = null)
    {
        var level = 0;
        foreach (var row in (tables ?? Tables).GuildLevelTableData.Infos)
        {
            if (!int.TryParse(row.max_exp, out var max))
                continue;
            level = row.level;
            if (exp < max)
                break;
        }
        return level;
    }

    public static bool IsItemType(int itemIdx, ITEM_TYPE itemType) => FindItemTableData(itemIdx)?.item_type == itemType;

    public static bool IsItemType(Reward reward, ITEM_TYPE itemType) =>
        reward.RewardType == REWARD_TYPE.ITEM && IsItemType(reward.Index, itemType);

    /// <summary>Finds what so many of these boxes hold; none when it is no box. Achievements are no goods.</summary>
    public static List<Reward>? GetBundleBoxRewards(int bundleBoxItemIdx, long amount)
    {
        if (Tables.BundleBoxTableData.FindData(bundleBoxItemIdx) is not { } box)
            return null;
        return
        [
            .. box.reward_list.Where(static reward => reward.RewardType != REWARD_TYPE.ACHIEVEMENT).Select(reward =>
                reward.RewardType.IsBigAmount()
                    ? new Reward(reward, (reward.GetBigAmount() * amount).ToString(CultureInfo.InvariantCulture))
                    : new Reward(reward, reward.Amount * amount)),
        ];
    }

    public static List<Reward>? GetBundleBoxRewards(Reward reward) =>
        reward.RewardType == REWARD_TYPE.ITEM ? GetBundleBoxRewards(reward.Index, reward.Amount) : null;

    /// <summary>A mission of the guide, or of the round that begins again after the last one.</summary>
    public static TutorialCommonData? GetTutorialData(int repeat, int idx) => GetTutorialData(Tables, repeat, idx);

    public static TutorialCommonData? GetTutorialData(TableManager tables, int repeat, int idx)
    {
        if (repeat < 1)
            return tables.TutorialTable.FindData(idx) is { } row ? new TutorialCommonData(row) : null;
        return tables.TutorialInfinityTableData.FindData(idx) is { } again && tables.TutorialInfinityRepeatTableData.FindData(repeat) is { } round
            ? new TutorialCommonData(again, round)
            : null;
    }

    /// <summary>Behind the last round there is none, until a new day opens that one again.</summary>
    public static int GetRoundOfNewDay(TableManager tables, int repeat) =>
        tables.TutorialInfinityRepeatTableData.Infos is [.., var last] ? Math.Min(repeat, last.repeat) : repeat;

    /// <summary>The highest step whose score is reached.</summary>
    public static int GetSpecialDungeonRewardStep(int stageGroupIdx, int score) =>
        Tables.SpecialDungeonRewardTableData.FindGroupData(stageGroupIdx)?.FindLast(row => row.target_score <= score)?.step ?? 0;
}
