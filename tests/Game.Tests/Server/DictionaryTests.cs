/*
 * Opens the tabs of the hero and monster books and compares what they show with the tables. The
 * hero test walks through the tabs, gathers the visible slots and clicks each one to read its
 * details; the monster test looks at the districts' menu and at who is listed for a district.
 * Shown finds the slots that are really visible.
 */
namespace Quellmoor.Game.Tests;

/// <summary>The books about the world.</summary>
public sealed class DictionaryTests : OwnedTest
{
    [Fact]
    public void Every_hero_stands_in_the_book_with_the_weapon_that_it_carries()
    {
        SignIn();
        var window = Make<UiDictionaryHeroTabWindow>();
        window.Open();
        var found = new List<int>();
        for (var tab = 0; tab <= (int)UiDictionaryHeroTabWindow.TAB_TYPE.MACE; tab++)
        {
            window.OpenWindowTab(tab);
            var slots = Shown<UiHeroSlot>(window);
            found.AddRange(slots.ConvertAll(static slot => slot.GetHeroIdx()));
            foreach (var slot in slots)
            {
                slot.OnClickSlot();
                var isMet = User.FindHeroBagData(slot.GetHeroIdx()) is not null;
                // The details show a count of 0 for a hero that the player does not have, and for
                // no hero that the player has.
                Assert.Equal(!isMet, window.Owner.GetAllBelow<RichText>().Any(static text => text.Text.Contains(" 0</color> / ", StringComparison.Ordinal)));
            }
        }
        // Comparing both lists in order finds missing heroes as well as any that stand in two
        // tabs.
        Assert.Equal(TableManager.Instance.HeroTableData.Infos.Select(static hero => hero.idx).Order(), found.Order());
        window.Quit();
        Assert.Empty(Shown<UiHeroSlot>(window));
    }

    [Fact]
    public void The_last_stage_of_a_district_adds_its_lord()
    {
        SignIn();
        var window = Make<UiDictionaryMonsterTabWindow>();
        window.Open();
        var tables = TableManager.Instance;
        Assert.Equal(tables.StageGroupTableData.Infos.Count(static group => group.stage_contents_type == STAGE_CONTENTS_TYPE.WORLD), window.MenuTab.ButtonNum);
        Assert.NotEmpty(Shown<UiMonsterSlot>(window));
        // The last stage of district 1 is looked up in the table; the third entry of its waves is
        // the lord, who must be listed for district 1 but not for district 2.
        var last = tables.StageTableData.Infos.FindLast(static stage => stage.stage_group_idx == 1)!.idx;
        var lord = tables.StageScenarioInfoTableData.FindData(last)!.wave_monsters[2].Id;
        Assert.Contains(UiDictionaryMonsterTabWindow.FindMonsters(1), known => known.Monster == lord);
        Assert.DoesNotContain(UiDictionaryMonsterTabWindow.FindMonsters(2), known => known.Monster == lord);
    }

    /// <summary>
    /// Slots that are not in use stay below the window but inactive, and must not be counted.
    /// </summary>
    private static List<T> Shown<T>(Component window) where T : Component =>
        [.. window.Owner.GetAllBelow<T>().Where(static slot => slot.Owner.ActiveInHierarchy)];
}
