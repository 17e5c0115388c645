/*
 * Makes a tab for each world district and fills the shown tab with one slot for each monster met
 * in that district's stages. Open sets up the tabs before the base window opens, so the district
 * list is there by the time Fill reads it. FindMonsters follows a district to its stages, their
 * scenarios and the rows of these, and returns pairs of monster and status, which Fill groups by
 * monster.
 */
namespace Quellmoor.Game;

/// <summary>Who waits in each district.</summary>
public sealed class UiDictionaryMonsterTabWindow : UiDictionaryTabWindow
{
    private List<StageGroupTable.StageGroupData> _districts = [];
    private SceneObject _objectNobody;

    public override void Open()
    {
        SetupTab();
        base.Open();
    }

    /// <summary>A tab for each district.</summary>
    public void SetupTab()
    {
        // Once there is more than one tab, a later Open keeps both the tabs and the list.
        if (MenuTab.ButtonNum > 1)
            return;
        _districts = TableManager.Instance.StageGroupTableData.Infos.FindAll(static group => group.stage_contents_type == STAGE_CONTENTS_TYPE.WORLD);
        MenuTab.ExpandButton(_districts.Count);
        foreach (var (i, district) in _districts.Index())
            MenuTab.SetTitle(i, district.description_idx);
    }

    protected override void Fill()
    {
        if (!_districts.IsValid(CurrentTabIndex))
            return;
        var monsters = FindMonsters(_districts[CurrentTabIndex].idx);
        _objectNobody.SetActive(monsters.Count == 0);
        // The pairs (7, 1), (7, 3) and (9, 1) give two slots, and the one for monster 7 gets the
        // strengths 1 and 3.
        foreach (var monster in monsters.GroupBy(static known => known.Monster))
            Add<UiMonsterSlot>()?.SetMonster(monster.Key, [.. monster.Select(static known => known.Status)]);
    }

    /// <summary>All who come in the stages of a district, with each strength that they have there.</summary>
    internal static HashSet<(int Monster, int Status)> FindMonsters(int group)
    {
        var tables = TableManager.Instance;
        // A set, because the same pair may come in many rows and stages and must count once.
        var known = new HashSet<(int, int)>();
        foreach (var stage in tables.StageTableData.Infos.Where(stage => stage.stage_group_idx == group))
        {
            if (tables.StageScenarioInfoTableData.FindData(stage.idx) is not { } info)
                continue;
            // A missing group counts as empty, so a stage with only waves still adds its monsters.
            var idle = tables.StageIdleScenarioTableData.FindGroupData(info.idle_scenario_idx) ?? [];
            var waves = tables.StageWaveScenarioTableData.FindGroupData(info.wave_scenario_idx) ?? [];
            known.UnionWith(idle.Select(row => new MonsterScenario(row, info)).Concat(waves.Select(row => new MonsterScenario(row, info)))
                .Where(static scenario => scenario.MonsterIdx != 0).Select(static scenario => (scenario.MonsterIdx, scenario.StatusIdx)));
        }
        return known;
    }
}
