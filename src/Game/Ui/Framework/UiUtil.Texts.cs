/*
 * Builds the texts for rewards, grades, titles, rankings and hero names. Names and descriptions
 * mostly go one way: the reward type picks a table, the row gives a text number, and LocalizeUtil
 * turns that into words, with 0 as the number if the row is missing. Grades, slots and ranks count
 * from 1 while the arrays count from 0, so the methods check the range, subtract, and return a
 * substitute for what lies outside. The dictionary of first stages is filled as rankings are asked
 * for.
 */
namespace Quellmoor.Game;

/// <summary>What rewards are called, and grades as coloured letters.</summary>
public static partial class UiUtil
{
    private const int FirstRankStage = 10001;
    /// <summary>
    /// Numbers below this are groups; 10000 itself is already a single card.
    /// </summary>
    private const int FirstMonsterCard = 10000;
    private const int StarGrade = 5;
    private const string ColorEnd = "</color>";

    /// <summary>
    /// Runs parallel to itemGradeColors: both are read at grade - 1 and must keep the same length.
    /// Grade 7 is handled in ToItemGradeText without either.
    /// </summary>
    private static readonly string[] itemGrades = ["D", "C", "B", "A", "S", "SS"];
    private static readonly string[] itemGradeColors = ["#E7C752", "#6AD53F", "#37A6EE", "#A16EF7", "#E62315", "#FBD500"];
    /// <summary>
    /// Differs from itemGradeColors in the first colour, which is white here.
    /// </summary>
    private static readonly string[] colorGradeColors = ["#FFFFFF", "#6AD53F", "#37A6EE", "#A16EF7", "#E62315", "#FBD500"];
    private static readonly string[] titleColors = ["#92D050", "#44CCFF", "#FF77FF", "#ff5050", "#ffcc00"];
    private static readonly string[] orbGrades = ["E", "D", "C", "B", "A", "AA", "AAA", "S", "SS", "SSS"];
    private static readonly string[] growthRanks = ["E", "D", "C", "B", "A", "S", "SS", "SSS"];
    /// <summary>
    /// Read at rank - 4: rank 4 is places 4 to 10, rank 9 is places 251 to 500. Another entry also
    /// needs a wider range in GetMultiplayRankToGroup.
    /// </summary>
    private static readonly (int First, int Last)[] rankGroups = [(4, 10), (11, 20), (21, 50), (51, 100), (101, 250), (251, 500)];

    private static readonly Dictionary<RANK_TYPE, int> _rankStageStartIndexes = [];

    /// <summary>
    /// Types without a case of their own, such as gold, take their name from the table of reward
    /// types and ignore idx.
    /// </summary>
    public static string ToText(REWARD_TYPE rewardType, int idx)
    {
        var tables = TableManager.Instance;
        return LocalizeUtil.GetText(rewardType switch
        {
            REWARD_TYPE.EQUIPMENT => tables.EquipmentTableData.FindData(idx)?.name_idx ?? 0,
            REWARD_TYPE.TOKEN => tables.TokenTableData.FindData(idx)?.name_idx ?? 0,
            REWARD_TYPE.HERO => tables.HeroTableData.FindData(idx)?.name_idx ?? 0,
            REWARD_TYPE.RELIC => tables.RelicTableData.FindData(idx)?.name_idx ?? 0,
            REWARD_TYPE.PET => tables.PetTableData.FindData(idx)?.name_idx ?? 0,
            REWARD_TYPE.ITEM => tables.ItemTableData.FindData(idx)?.item_name_idx ?? 0,
            REWARD_TYPE.MONSTER_CARD => FindMonsterCardItem(idx)?.item_name_idx ?? 0,
            REWARD_TYPE.COSTUME => tables.CostumeTableData.FindData(idx)?.name_idx ?? 0,
            REWARD_TYPE.PORTRAIT => tables.PortraitTableData.FindData(idx)?.name_idx ?? 0,
            REWARD_TYPE.BORDER => tables.BorderTableData.FindData(idx)?.name_idx ?? 0,
            _ => tables.RewardTypeTableData.FindData(rewardType)?.name_idx ?? 0,
        });
    }

    public static string ToText(this Reward reward, bool isShowAmount) => ToText(reward.RewardType, reward.Index);

    /// <summary>
    /// Items are split off because their text may have a gap for the grade, which needs the whole
    /// row. Costumes share one text whatever their number, and a hero is described by the nick name
    /// in its story row.
    /// </summary>
    public static string ToDescription(REWARD_TYPE rewardType, int idx)
    {
        var tables = TableManager.Instance;
        return rewardType switch
        {
            REWARD_TYPE.ITEM => tables.ItemTableData.FindData(idx) is { } item ? ToDescription(item) : "",
            _ => LocalizeUtil.GetText(rewardType switch
            {
                REWARD_TYPE.EQUIPMENT => tables.EquipmentTableData.FindData(idx)?.description_idx ?? 0,
                REWARD_TYPE.TOKEN => tables.TokenTableData.FindData(idx)?.desc_idx ?? 0,
                REWARD_TYPE.RELIC => tables.RelicTableData.FindData(idx)?.description_idx ?? 0,
                REWARD_TYPE.HERO => tables.HeroStoryTableData.FindData(idx)?.nick_name_idx ?? 0,
                REWARD_TYPE.PET => tables.PetTableData.FindData(idx)?.description_idx ?? 0,
                REWARD_TYPE.COSTUME => TextId.COSTUME_DESCRIPTION,
                REWARD_TYPE.PORTRAIT => tables.PortraitTableData.FindData(idx)?.description_idx ?? 0,
                REWARD_TYPE.BORDER => tables.BorderTableData.FindData(idx)?.description_idx ?? 0,
                _ => tables.RewardTypeTableData.FindData(rewardType)?.description_idx ?? 0,
            }),
        };
    }

    /// <summary>A letter for the grade, a plus for each tier above the first.</summary>
    public static string ToItemGradeText(int grade, int tier)
    {
        // Tier 3 gives "++"; tiers below 2 or above 4 give nothing. Grade 4 at tier 3 thus reads
        // "A++" in #A16EF7.
        var plus = tier is >= 2 and <= 4 ? new string('+', tier - 1) : "";
        return grade switch
        {
            >= 1 and <= 6 => (itemGrades[grade - 1] + plus).ToColor(itemGradeColors[grade - 1]),
            7 => "SSS" + plus,
            _ => "",
        };
    }

    public static string ToEntityGradeText(int grade) => ToEntityGradeLetters(grade).ToColor(grade switch
    {
        2 => "#4571e0",
        3 => "#e64515",
        4 or 5 => "#ead43b",
        _ => "#a2a099",
    });

    /// <summary>The two best grades have the same letters: where they must be told apart, the best is a star's.</summary>
    public static string ToEntityGradeName(int grade) => grade == StarGrade ? StringId.STAR_GRADE(ToEntityGradeText(grade)) : ToEntityGradeText(grade);

    /// <summary>
    /// Grades outside 2 to 5, 0 and 6 included, count as "N". ToEntityGradeText sorts its colours
    /// by the same cases, so a new grade must be added to both.
    /// </summary>
    public static string ToEntityGradeLetters(int grade) => grade switch
    {
        2 => "R",
        3 => "SR",
        4 or 5 => "SSR",
        _ => "N",
    };

    /// <summary>
    /// The text number adds the grade itself, the colour index one less: grade 1 reads text
    /// GRADE_NAMES + 1 and colour 0. The six names must therefore have consecutive numbers.
    /// </summary>
    public static string ToColorGradeText(int grade) =>
        grade is >= 1 and <= 6 ? LocalizeUtil.GetText(FirstTextId.GRADE_NAMES + grade).ToColor(colorGradeColors[grade - 1]) : "";

    public static string ToOrbEquipmentGradeText(int grade) => orbGrades.IsValid(grade - 1) ? orbGrades[grade - 1] : "-";

    /// <summary>
    /// The letters differ from those of orb equipment: 6 is "S" here but "AA" there.
    /// </summary>
    public static string ToGrowthRankSlotText(int slotIdx) => growthRanks.IsValid(slotIdx - 1) ? growthRanks[slotIdx - 1] : "-";

    public static string GetTitleColorCode(int grade) => titleColors.IsValid(grade - 1) ? titleColors[grade - 1] : "#ffffff";

    /// <summary>
    /// An unknown title is shown as the default one; if that has no row either, text 0 is asked
    /// for.
    /// </summary>
    public static string FindTitle(int titleIdx)
    {
        var titles = TableManager.Instance.TitleTableData;
        return LocalizeUtil.GetText((titles.FindData(titleIdx) ?? titles.FindData(GameUtil.DEFAULT_TITLE_IDX))?.name_idx ?? 0);
    }

    public static string GetGuildJoinTypeString(GUILD_JOIN_TYPE joinType) => joinType switch
    {
        GUILD_JOIN_TYPE.FREE => StringId.OPEN_TO_ALL,
        GUILD_JOIN_TYPE.PERMISSION => StringId.LIST_BY_APPROVAL.ToColor("#88CAFF"),
        GUILD_JOIN_TYPE.DENIAL => StringId.CLOSED.ToColor("#DC143C"),
        _ => "",
    };

    /// <summary>A hero's name may begin with a coloured word: here without its colour, or without the word.</summary>
    public static string GetParsedHeroName(int name_idx, bool exceptTag)
    {
        var text = LocalizeUtil.GetText(name_idx);
        // "<color=red>Dark</color> Knight" becomes "<color=red>Dark" and " Knight". Without a
        // closing tag there is one part, and the name is returned as it is.
        var parts = text.Split(ColorEnd);
        if (parts.Length < 2)
            return text;
        // Cuts the opening tag from the word, leaving "Dark" at index 1. The blank before "Knight"
        // is still in the second part, so joining gives "Dark Knight", while leaving out the word
        // needs TrimStart to give "Knight".
        var tag = parts[0].Split('>');
        return exceptTag || tag.Length < 2 ? parts[1].TrimStart() : tag[1] + parts[1];
    }

    /// <summary>The first three have a place of their own, the others share a reward with their neighbours.</summary>
    public static string GetMultiplayRankToGroup(int rank) => rank switch
    {
        >= 1 and <= 3 => StringId.MEDAL_PLACE(rank),
        >= 4 and <= 9 => StringId.PLACES(rankGroups[rank - 4].First, rankGroups[rank - 4].Last),
        _ => "",
    };

    /// <summary>The stage with which the dungeon of a ranking begins.</summary>
    public static int GetRankStageStartIndex(RANK_TYPE rankType)
    {
        // A stage once found is kept, which saves searching two tables again. The substitute
        // FirstRankStage is not stored, so a ranking without a match is searched for on the next
        // call too.
        if (_rankStageStartIndexes.TryGetValue(rankType, out var known))
            return known;
        var tables = TableManager.Instance;
        // Goes from the ranking to its dungeon group and from there to a stage. Find takes the
        // first match, so the order of rows in the stage table decides which stage counts as the
        // beginning.
        if (tables.DungeonGroupTableData.Infos.Find(row => row.rank_type == rankType) is not { } group
            || tables.StageTableData.Infos.Find(row => row.stage_group_idx == group.stage_group_idx) is not { } stage)
        {
            return FirstRankStage;
        }
        return _rankStageStartIndexes[rankType] = stage.idx;
    }

    private static string ToDescription(ItemTable.ItemData item)
    {
        var text = LocalizeUtil.GetText(item.item_description_idx);
        // Format runs only on texts with the gap, as it would throw on a stray brace in an
        // ordinary one.
        return text.Contains("{0}") ? string.Format(text, ToItemGradeText(item.grade, item.tier)) : text;
    }

    /// <summary>Small numbers are groups of cards, larger ones single cards; each group has an item.</summary>
    private static ItemTable.ItemData? FindMonsterCardItem(int idx)
    {
        var tables = TableManager.Instance;
        // Group 12 leads to item 1,000,012, and so does card 10005 if its group_idx is 12. An
        // unknown card leaves the group null, and no item is looked up.
        var group = idx < FirstMonsterCard ? idx : tables.MonsterCardTableData.FindData(idx)?.group_idx;
        return group is { } known ? tables.ItemTableData.FindData(known + MonsterCardItems) : null;
    }
}
