/*
 * Checks the helpers that turn rewards, grades, times and ranks into words, and rows into
 * pictures. The constructor loads one small set of tables which the expectations are derived from,
 * and most calls go straight to UiUtil without a window. Many cases ask for something that has no
 * row, because callers then get an empty text or a fallback instead of a failure. Pictures have to
 * be drawn under their names before they can be found.
 */
namespace Quellmoor.Game.Tests;

/// <summary>What things are called and look like, wherever they are shown.</summary>
public sealed class RewardDisplayTests : GameTest
{
    public RewardDisplayTests()
    {
        // A card group's item has the group's number plus 1,000,000: group 7 is item 1000007 and
        // group 70 is item 1000070.
        LoadTables(
            ("String", Rows("idx|english", "1|Sword", "2|Quality {0}", "3|<color=#FF0000>[Dark]</color> Kai", "10425|{0} to {1}",
                "10449|Seen", "10450|Now", "10451|d", "10452|h", "10453|m", "10454|s", "10530|Over", "10732|ago", "960302|{0}: {1}")),
            ("Item", Rows("idx|item_name_idx|item_description_idx|grade|tier|atlas_name|icon_name",
                "5|1|2|5|3|Item|sword", "6|1|1|4|1|Shop|sword", "1000007|1|0|3|1|Shop|card", "1000070|1|0|6|1|Shop|card")),
            ("MonsterCard", Rows("idx|group_idx", "10050|70")),
            ("Hero", Rows("idx|name_idx|grade|atlas_name|icon_name|icon_character_name", "10000|3|5|Item|mori|mori_big")),
            ("Costume", Rows("idx|hero_idx|grade|atlas_name|icon_name|icon_character_name",
                "1|10000|1|Item|plain|plain_big", "2|10000|4|Item|feast|feast_big")),
            ("Stage", Rows("idx|stage_group_idx", "20001|7", "20002|7")),
            ("DungeonGroup", Rows("idx|rank_type|stage_group_idx", "1|RAID|7")));
        LocalizeManager.Instance.Initialize();
        LocalizeManager.Instance.SetLoadedBundle();
    }

    /// <summary>
    /// Item 5 has grade 5 and tier 3, which fill the placeholder of its description as S++. Card
    /// 10050 goes through MonsterCard to group 70 and from there to item 1000070; 10051 has no row
    /// and stays without a name.
    /// </summary>
    [Theory]
    [InlineData(REWARD_TYPE.ITEM, 5, "Sword", "Quality <color=#E62315>S++</color>")]
    [InlineData(REWARD_TYPE.ITEM, 6, "Sword", "Sword")]
    [InlineData(REWARD_TYPE.ITEM, 99, "", "")]
    [InlineData(REWARD_TYPE.MONSTER_CARD, 7, "Sword", "")]
    [InlineData(REWARD_TYPE.MONSTER_CARD, 10050, "Sword", "")]   // a single card is called like its group
    [InlineData(REWARD_TYPE.MONSTER_CARD, 10051, "", "")]
    public void Rewards_have_names_and_descriptions(REWARD_TYPE type, int idx, string name, string description) =>
        Assert.Equal((name, description), (UiUtil.ToText(type, idx), UiUtil.ToDescription(type, idx)));

    /// <summary>
    /// Seconds show only below an hour: 3,599 gives 59m 59s, but 3,600 gives 1h 0m. From a day on,
    /// days, hours and minutes are told, zeros included, so 86,700 seconds read 1d 0h 5m.
    /// </summary>
    [Theory]
    [InlineData(-1, "Over")]
    [InlineData(30, "30s")]
    [InlineData(3599, "59m 59s")]
    [InlineData(3600, "1h 0m")]
    [InlineData(86400 + 300, "1d 0h 5m")]
    public void Time_that_is_left_gets_finer_toward_the_end(int seconds, string text) =>
        Assert.Equal(text, UiUtil.ToRemainTimeText(TimeManager.Instance.UTCNow.AddSeconds(seconds)));

    /// <summary>
    /// Three minutes still count as now, six don't. 3,000 minutes are 50 hours, told as 2d with the
    /// remaining two hours dropped.
    /// </summary>
    [Theory]
    [InlineData(3, false, "Now")]
    [InlineData(3, true, "Seen: Now")]
    [InlineData(6, false, "6m ago")]
    [InlineData(120, false, "2h 0m ago")]
    [InlineData(3000, true, "Seen: 2d ago")]
    public void Friends_were_here_some_time_ago(int minutes, bool withPrefix, string text) =>
        Assert.Equal(text, UiUtil.ToLastAccessTime(TimeManager.Instance.UTCNow.AddMinutes(-minutes), withPrefix));

    [Fact]
    public void Grades_read_as_letters()
    {
        // Grade 8 is beyond the letters and gives an empty text, while an entity's grade 0 has a
        // letter of its own.
        Assert.Equal(("SSS++", "", "<color=#a2a099>N</color>"),
            (UiUtil.ToItemGradeText(7, 3), UiUtil.ToItemGradeText(8, 1), UiUtil.ToEntityGradeText(0)));
        // Here seconds are cut off and a zero part behind the hours is left out: 125 gives 2m,
        // 3,725 gives 1h 2m, 7,200 gives 2h. Negative time reads as 0m.
        Assert.Equal(("0m", "2m", "1h 2m", "2h"),
            (UiUtil.ToRequireTime(-5), UiUtil.ToRequireTime(125), UiUtil.ToRequireTime(3725), UiUtil.ToRequireTime(7200)));
        // The number is that of a text, not of a hero. Colour markup goes in both cases, the part
        // in brackets only when the flag is true.
        Assert.Equal(("Kai", "[Dark] Kai", "Sword"),
            (UiUtil.GetParsedHeroName(3, true), UiUtil.GetParsedHeroName(3, false), UiUtil.GetParsedHeroName(1, true)));
        Assert.Equal(("101 to 250", ""), (UiUtil.GetMultiplayRankToGroup(8), UiUtil.GetMultiplayRankToGroup(10)));
        // The raid's dungeon group points to stage group 7, whose first stage is 20001; the race
        // has no row and falls back to 10001.
        Assert.Equal((20001, 10001), (UiUtil.GetRankStageStartIndex(RANK_TYPE.RAID), UiUtil.GetRankStageStartIndex(RANK_TYPE.RACE)));
        // 0.123 of 1,000,000, times 100, is 0.0000123: tiny chances must not be rounded to zero.
        Assert.Equal(0.0000123, UiUtil.GetPercentage(0.123, 1_000_000));
    }

    [Fact]
    public void Pictures_follow_the_row_its_grade_and_the_costume()
    {
        // Names the only pictures that exist here. The plain costume's plain_big is not among
        // them, and the hero's own mori_big is expected for it.
        Draw("c_diamond_free", "img_gacha_hero", "card", "grade_2_1", "grade_2_4", "gacha_grade_1", "img_frame_05", "img_frame_01",
            "slot_item_frame_5", "mori_big", "feast_big");
        // Hero 99 has no row and gets the general hero picture. Ranks 5 and 8 become grade_2_1 and
        // grade_2_4, and frame grades 9 and 0 end at the last and first frame. A picture that
        // isn't found appears as null in the comparison.
        Assert.Equal(
            ["c_diamond_free", "img_gacha_hero", "card", "grade_2_1", "grade_2_4", "gacha_grade_1", "gacha_grade_1", "img_frame_05",
                "img_frame_01", "slot_item_frame_5", "mori_big", "feast_big"],
            new[]
            {
                UiUtil.FindRewardSprite(REWARD_TYPE.DIAMOND_PAID, 0), UiUtil.FindRewardSprite(REWARD_TYPE.HERO, 99),
                UiUtil.FindRewardSprite(REWARD_TYPE.MONSTER_CARD, 7), UiUtil.FindHeroRankSprite(5), UiUtil.FindHeroRankSprite(8),
                UiUtil.FindGachaGradeSprite(1), UiUtil.FindGachaGradeSprite(2), UiUtil.FindHeroSlotEdgeSprite(9),
                UiUtil.FindHeroSlotEdgeSprite(0), UiUtil.FindRewardGradeSprite(REWARD_TYPE.ITEM, 6), UiUtil.FindHeroBigIcon(10000, 1),
                UiUtil.FindHeroBigIcon(10000, 2),
            }.Select(sprite => sprite?.Name));
        // The shown grade is not the row's: item 6 has 4 in its table and yields 5, which is also
        // the number of its frame above.
        Assert.Equal((5, 7, 1), (UiUtil.FindRewardGrade(REWARD_TYPE.ITEM, 6), UiUtil.FindRewardGrade(REWARD_TYPE.ITEM, 1000007),
            UiUtil.FindRewardGrade(REWARD_TYPE.ITEM, 1000070)));
    }
}
