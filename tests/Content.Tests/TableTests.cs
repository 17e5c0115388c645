using Quellmoor.Game;

namespace Quellmoor.Content.Tests;

public sealed class TableTests
{
    [Fact]
    public void The_game_can_load_all_tables_and_finds_what_they_name() => Assert.Empty(TableCheck.Run(new Tables()));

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
        tables["Skill"].Add("here", ("idx", 2000911), ("active_type", "MANUAL"), ("active_effect_idx", "[20009103]"));
        tables["Skill"].Add("there", ("idx", 2000901));
        var faults = TableCheck.Run(tables);
        Assert.Contains("here: hero 20009 has two MANUAL skills; windows show one", faults);
        Assert.Contains(faults, fault => fault.StartsWith("content/tables/Hero.tsv:") && fault.EndsWith(" and there: SkillTable has the key 2000901 twice"));
    }

    [Fact]
    public void A_kind_without_its_text_is_named()
    {
        var tables = new Tables();
        tables["String"].Rows.RemoveAll(static row => row.Number("idx") == FirstTextId.QUEST_GOALS + (int)QUEST_TYPE.KILL_MONSTER);
        Assert.Contains("String: there is no text 70405 for KILL_MONSTER of QUEST_GOALS", TableCheck.Run(tables));
    }

    [Fact]
    public void Every_icon_is_seen_somewhere() => Assert.Empty(IconUse.FindUnused(new Tables()));
}
