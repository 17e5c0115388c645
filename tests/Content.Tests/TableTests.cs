/*
 * Runs the checks of the game's content over tables that are built anew in each test, so a test
 * may spoil rows without touching another. Some tests want no fault from the tables as built;
 * others add, change or remove rows and want the exact fault back. The first argument of Add is
 * the origin of a row, which the faults repeat where they would otherwise give file and line.
 */
using Quellmoor.Game;

namespace Quellmoor.Content.Tests;

public sealed class TableTests
{
    [Fact]
    public void The_game_can_load_all_tables_and_finds_what_they_name()
    {
        var tables = new Tables();
        Assert.Empty(TableCheck.Run(tables).Concat(Translations.Check(tables)));
    }

    [Fact]
    public void The_same_sources_give_the_same_tables() =>
        Assert.Equal(new Tables().All.Select(table => table.Value.Pack()), new Tables().All.Select(table => table.Value.Pack()));

    [Fact]
    public void Faults_are_named_with_file_and_line()
    {
        var tables = new Tables();
        var stage = tables["Stage"].Rows[0];
        stage["stage_group_idx"] = "987";
        stage["stage_type"] = "SWAMP";
        var faults = TableCheck.Run(tables);
        Assert.Contains("content/tables/Stage.tsv:2: Stage.stage_group_idx 987 is not in StageGroup", faults);
        Assert.Contains(faults, fault => fault.StartsWith("content/tables/Stage.tsv:2:") && fault.Contains("SWAMP"));
    }

    [Fact]
    public void Skills_that_get_in_each_others_way_are_named()
    {
        var tables = new Tables();
        // One added MANUAL skill is enough for the fault because hero 20009 already has one.
        tables["Skill"].Add("here", ("idx", 2000911), ("active_type", "MANUAL"), ("active_effect_idx", "[20009103]"));
        tables["Skill"].Add("there", ("idx", 2000901));
        var faults = TableCheck.Run(tables);
        Assert.Contains("here: hero 20009 has two MANUAL skills; windows show one", faults);
        // The row goes into Skill, yet the fault begins in Hero.tsv, where the earlier holder of
        // key 2000901 comes from. Both origins stand in one message.
        Assert.Contains(faults, fault => fault.StartsWith("content/tables/Hero.tsv:") && fault.EndsWith(" and there: SkillTable has the key 2000901 twice"));
    }

    [Fact]
    public void A_buff_that_no_description_knows_is_named()
    {
        var tables = new Tables();
        tables["Effect"].Add("here", ("idx", 1), ("effect_type", "BUFF"), ("buff_type", "NEW"), ("effect_param", "[BUFF,1]"));
        // The skill leads to effect 1 through active_effect_idx. The fault names the effect's row,
        // "here", and not the skill's, and it is thrown instead of being returned in a list.
        tables["Skill"].Add("there", ("idx", 1), ("name_idx.ko", "새 기술"), ("active_effect_idx", "[1]"));
        Assert.Equal("here: SkillTexts has no sentence for NEW", Assert.Throws<InvalidDataException>(() => SkillTexts.Add(tables)).Message);
    }

    [Fact]
    public void A_kind_without_its_text_is_named()
    {
        var tables = new Tables();
        // The id of a text is the first id of its kind plus the enum value, here 70405.
        tables["String"].Rows.RemoveAll(static row => row.Number("idx") == FirstTextId.QUEST_GOALS + (int)QUEST_TYPE.KILL_MONSTER);
        Assert.Contains("String: there is no text 70405 for KILL_MONSTER of QUEST_GOALS", TableCheck.Run(tables));
    }

    [Fact]
    public void What_nobody_can_ever_get_is_named()
    {
        var tables = new Tables();
        tables["Relic"].Add("relic", ("idx", 99));
        // Relic 99 is still reported although this box holds it, so lying in a box does not make a
        // thing obtainable by itself.
        tables["RandomBox"].Add("box", ("group_idx", 987), ("reward", "[RELIC,99,1]"), ("ratio", 1));
        tables["Border"].Add("border", ("idx", 98), ("own_type", "OWN_ACHIEVEMENT"), ("own_value", 97));
        tables["ShopProduct"].Add("shop", ("cost_list", "[TOKEN,500001,5]"));
        tables["Asset"].Add("asset", ("reward_type", "PET_EXP"), ("shortcuts", "RAID,GOLD_MINE"));
        tables["Title"].Add("title", ("quest_type", "OWN_HERO"), ("param_1", 5), ("target_value", 99));
        tables["DispatchMission"].Add("errand", ("hero_weapon_type", "MACE"), ("hero_grade", 4));
        foreach (var stage in tables["Stage"].Rows.Where(static stage => stage.Number("idx") == 10200))
            stage["first_clear_reward"] = "";
        // Cutting at the last ": " leaves the origin alone. The whole sequence is compared, so an
        // additional fault or another order fails too.
        Assert.Equal(
            ["relic", "border", "shop", "asset", "title", "content/tables/Hero.tsv:2", "errand"],
            ReachRules.Run(tables).Select(static fault => fault[..fault.LastIndexOf(": ")]));
    }

    [Fact]
    public void Every_dungeon_that_a_quest_sends_to_is_counted()
    {
        var tables = new Tables();
        var wanted = new[] { "DailyQuest", "WeeklyQuest", "EventQuest" }.SelectMany(name => tables[name].Rows)
            .Select(static quest => quest["repeat_quest_type"]).Where(static type => type.StartsWith("CLEAR_", StringComparison.Ordinal));
        Assert.Empty(wanted.Except(tables["DungeonGroup"].Rows.Select(static dungeon => dungeon["play_history_type"])));
    }

    /// <summary>While they talk on the road, a screen of 9 to 16 shows everybody whole.</summary>
    [Fact]
    public void Nobody_who_plays_in_a_story_is_cut_by_the_edge()
    {
        // A 9 to 16 screen is height * 9/16 wide, hence 9/32 to either side of its middle. At
        // height 960 that is 270, and less half a figure, 210.
        const float HalfWidth = 9 / 32f, HalfFigure = 60;
        foreach (var story in new Tables()["StorySequence"].Rows.GroupBy(static step => step["idx"])
            .Where(static story => story.First()["effect_type"] == "IDLE_STAGE"))
        {
            var places = new Dictionary<string, int>();
            var middle = 0;
            var height = 0;
            foreach (var step in story)
            {
                // A figure takes its place when it first appears and afterwards only by MOVE; the
                // position in its other steps is ignored. Empty and "0" mean nobody.
                if (step["char_idx"] is { Length: > 0 } and not "0" and var who && (step["effect_type"] == "MOVE" || !places.ContainsKey(who)))
                    places[who] = step.Number("relative_pos_x");
                // Has to follow the placing above, so that a focus can rest on a figure which
                // appears in this very step.
                if (step["effect_type"] == "FOCUS_ON")
                    (middle, height) = (places[step["char_idx"]], step.Number("effect_value"));
                // Before the first FOCUS_ON the height is 0 and the upper limit -60, so a dialogue
                // with anybody in place fails there.
                if (step["effect_type"] == "DIALOGUE")
                    Assert.All(places, place => Assert.InRange(Math.Abs(place.Value - middle), 0, height * HalfWidth - HalfFigure));
            }
        }
    }

    [Fact]
    public void Every_icon_is_seen_somewhere() => Assert.Empty(IconUse.FindUnused(new Tables()));
}
