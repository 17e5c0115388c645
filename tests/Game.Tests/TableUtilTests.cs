/*
 * Checks the look-ups of TableUtil against tiny tables, written as a header and rows with bars
 * between the cells. Tests that need tables load them first and then call the helper.
 */
namespace Quellmoor.Game.Tests;

public sealed class TableUtilTests : GameTest
{
    /// <summary>
    /// The last text has a month and a day of one digit; it is not recognised and yields year 1,
    /// that of the default DateTime.
    /// </summary>
    [Theory]
    [InlineData("2024-03-01 10:00:00", 2024)]
    [InlineData("'2024-03-01 10:00:00'", 2024)]
    [InlineData("2024-3-1 10:00:00", 1)]
    public void Dates_stand_with_or_without_apostrophes(string text, int year) => Assert.Equal(year, TableUtil.ParsingDateToDateTime(text).Year);

    [Theory]
    [InlineData(0, 1)]
    [InlineData(100, 2)]
    [InlineData(599, 3)]
    [InlineData(600, 3)]
    public void A_guild_grows_with_its_experience(int experience, int level)
    {
        // max_exp is exclusive, so 100 already belongs to level 2. The row of level 9 has no
        // readable number and is passed over, and 600 stays at the last level, 3.
        LoadTables(("GuildLevel", Rows("level|max_exp", "1|100", "2|300", "9|many", "3|600")));
        Assert.Equal(level, TableUtil.GetGuildLevel(experience));
    }

    [Fact]
    public void Boxes_are_opened_by_the_dozen()
    {
        LoadTables(("BundleBox", Rows("attr_item_idx|reward_list", "7|[GOLD,1000],[DIAMOND,5],[ACHIEVEMENT,1]")));
        // Amounts are multiplied by the count, 3 x 1000 = 3000, and the ACHIEVEMENT entry drops
        // out.
        var rewards = TableUtil.GetBundleBoxRewards(7, 3)!;
        Assert.Equal([(REWARD_TYPE.GOLD, "3000"), (REWARD_TYPE.DIAMOND, "15")], rewards.Select(reward => (reward.RewardType, reward.GetAmountText())));
        Assert.Null(TableUtil.GetBundleBoxRewards(8, 1));
    }

    [Theory]
    [InlineData("heroine_sword", "heroine_sword_feast")]
    [InlineData("heroine_bow", "heroine_bow_feast")]
    [InlineData("", "heroine_sword_feast")]
    public void Clothes_go_with_the_weapon_in_hand(string plain, string clothed)
    {
        // No table names a bow, so that figure has to be derived from the plain name; an empty
        // name falls back to the prefab of the costume.
        LoadTables(("Actor", Rows("idx|prefab", "10000|heroine_sword")), ("Costume", Rows("idx|hero_idx|sd_prefab", "5|10000|heroine_sword_feast")));
        Assert.Equal(clothed, TableUtil.GetCostumeFigure(TableManager.Instance.CostumeTableData.FindData(5)!, plain));
    }

    [Theory]
    [InlineData(50, 0)]
    [InlineData(999, 1)]
    [InlineData(5000, 3)]
    public void Scores_reach_steps(int score, int step)
    {
        LoadTables(("SpecialDungeonReward", Rows("stage_group_idx|step|target_score", "4|1|100", "4|2|1000", "4|3|5000")));
        // A target counts as reached when it is equalled, and below the first one the step is 0.
        Assert.Equal(step, TableUtil.GetSpecialDungeonRewardStep(4, score));
    }

    [Fact]
    public void Missions_that_come_again_aim_at_the_stage_of_their_round()
    {
        LoadTables(
            ("Tutorial", Rows("idx|target_idx", "5|10001")), ("TutorialInfinity", Rows("idx|is_stage|target_idx", "5|1|3", "6|0|3")),
            ("TutorialInfinityRepeat", Rows("repeat|stage_idx", "2|10500")));
        Assert.Equal(10001, TableUtil.GetTutorialData(0, 5)!.target_idx);
        // Round 2 replaces target 3 with stage 10500 because row 5 has is_stage 1, while row 6
        // keeps its 3. Round 3 has no row in the repeat table and gives null.
        Assert.Equal((2, 10500), (TableUtil.GetTutorialData(2, 5)!.repeat, TableUtil.GetTutorialData(2, 5)!.target_idx));
        Assert.Equal(3, TableUtil.GetTutorialData(2, 6)!.target_idx);
        Assert.Null(TableUtil.GetTutorialData(3, 5));
    }
}
