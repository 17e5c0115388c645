/*
 * Checks the windows that list chances, for boxes, shop goods, event prizes and traits, against
 * small tables written in each test. Load fills the tables and the texts, Open sets what a window
 * is about before opening it, and the test reads back the visible labels. A window that is already
 * open takes a new subject through SetType followed by Refresh. Weights are divided by a fixed
 * total, not by the sum of the rows, so the expected percentages follow straight from the tables.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>How likely rewards and traits are, as the player reads it.</summary>
public sealed class RatePopupTests : GameTest
{
    private const int Box = 70;

    public RatePopupTests()
    {
        InstallContent();
        Display.Fake(new Vector2(1080, 1920));
    }

    [Fact]
    public void A_box_lists_its_grades_the_best_first()
    {
        // Seven of the nine rows weigh 100,000 out of a million, 10% each. Five of them have grade
        // 4 and make 50%, two have grade 3 and make 20%. Rows 2 and 9 weigh nothing and are left
        // out, and with row 9 goes the whole heading of grade 2.
        Load(("Item", "idx|item_type_detail|item_name_idx\n70|RANDOM_EQUIPMENT_BOX|1"),
            ("Equipment", "idx|grade\n1|3\n2|3\n3|3\n4|4\n5|4\n6|4\n7|4\n8|4\n9|2"),
            ("RandomBox", "idx|group_idx|reward|ratio\n" + string.Join('\n', Enumerable.Range(1, 9).Select(i => $"{i}|70|[EQUIPMENT,{i},1]|{(i is 2 or 9 ? 0 : 100000)}"))));
        var window = Open<UiItemRatioPopupWindow>(window => window.SetType(ITEM_TYPE_DETAIL.RANDOM_EQUIPMENT_BOX, Box));
        var list = window.Owner.GetBelow<UiReuseScrollView>()!;
        // A heading is read as its text, any other line as its number of visible cells. Four cells
        // fit on a line, so five pieces take lines of 4 and 1.
        Assert.Equal(["SSR 50%", "4", "1", "SR 20%", "2"], list.ActiveSlots.OrderBy(slot => slot.DataIndex).Select(slot => slot is UiTextHeaderSlot
            ? Plain(slot.Owner.GetBelow<RichText>()!.Text) : $"{slot.Owner.GetAllBelow<UiGachaRateSlot>().Count(cell => cell.Owner.ActiveInHierarchy)}"));
        window.SetType(ITEM_TYPE_DETAIL.RANDOM_EQUIPMENT_BOX, Box + 1);
        window.Refresh();
        Frames(20);
        Assert.False(window.IsOpen(true));   // there is no such box
    }

    [Fact]
    public void A_box_of_the_inn_shows_its_own_odds_and_the_next_better_ones_a_page_further()
    {
        Load(("Item", "idx|item_type_detail|item_name_idx\n70|RANDOM_HERO_BOX|10603\n71|BASE_RANDOM_HERO_BOX|1\n72|BASE_RANDOM_HERO_BOX|10604\n73|BASE_RANDOM_HERO_BOX|10605"),
            ("Equipment", "idx|grade\n1|3"), ("RandomBox", "idx|group_idx|reward|ratio\n1|71|[EQUIPMENT,1,1]|1000000"));
        // Boxes 72 and 73 are named Good and Rare; one step on from 72 leads to 73.
        var window = Open<UiItemRatioPopupWindow>(window => window.SetType(ITEM_TYPE_DETAIL.BASE_RANDOM_HERO_BOX, 72));
        Assert.Contains("Good", Texts(window.Owner));
        window.OnClickNextButton();
        Assert.Contains("Rare", Texts(window.Owner));
        window.SetType(ITEM_TYPE_DETAIL.BASE_RANDOM_HERO_BOX, 71);
        window.Refresh();
        // Box 71 has rows of its own in RandomBox and appears under its item name.
        Assert.Contains("Crate", Texts(window.Owner));
    }

    [Fact]
    public void Goods_of_the_day_are_drawn_out_of_ten_thousand_and_prizes_of_an_event_out_of_a_million()
    {
        Load(("Equipment", "idx|grade\n1|3\n2|4"),
            ("DailyShopProductList", "idx|reward_list\n1|[EQUIPMENT,1,1]"), ("DailyShopProductGroup", "idx|ratio\n1|2500"),
            ("CostumeGacha", "idx|start_date|end_date\n1|2000-01-01 00:00:00|2099-12-31 00:00:00"),
            ("CostumeGachaReward", "idx|gacha_idx|reward_list|ratio\n1|1|[EQUIPMENT,1,1]|250000\n2|1|[EQUIPMENT,2,1]|750000"));
        var window = Open<UiItemRatioPopupWindow>(window => window.SetType(ITEM_TYPE_DETAIL.DAILY_SHOP, 0));
        // 2,500 of 10,000 gives 25%; the event's 250,000 and 750,000 of a million give 25% and
        // 75%.
        Assert.Equal(["25%"], Chances());
        window.SetType(ITEM_TYPE_DETAIL.LEGENDARY_COSTUME, 0);
        window.Refresh();
        Assert.Equal(["25%", "75%"], Chances());   // as in the table: none takes over the chances of others

        // Evaluated anew on each call, so it reads what the window shows at that moment; labels
        // that don't end in a percent sign are names or amounts.
        IEnumerable<string> Chances() => window.Owner.GetAllBelow<UiGachaRateSlot>().Where(static cell => cell.Owner.ActiveInHierarchy)
            .SelectMany(static cell => cell.Owner.GetAllBelow<RichText>()).Select(static text => text.Text).Where(static text => text.EndsWith('%'));
    }

    [Fact]
    public void Traits_are_shown_slot_by_slot()
    {
        Load(("Trait", "idx|trait_type|slot|grade|stat_list|ratio\n1|HERO|0|1|[ATK,5,0]|5000\n2|HERO|0|3|[ATK,6,0]|2500\n3|HERO|0|3|[DEF,7,0]|1234\n4|HERO|1|2|[ATK,8,0]|1000000"));
        var window = Open<UiTraitRatioPopupWindow>(window => window.Set(TRAIT_TYPE.HERO, 0));
        // Weights count out of a million: 2,500 and 1,234 add up to 3,734, hence 0.3734% for grade
        // 3, which stands before grade 1 with its 0.5%.
        Assert.Equal(["Rare 0.3734%", "0.25%", "0.1234%", "Common 0.5%", "0.5%"], Lines(window));
        window.OnClickNext();
        // There are just two slots, so the second press stays on the last one and a single step
        // back reaches the first again.
        window.OnClickNext();
        Assert.Equal(["Good 100%", "100%"], Lines(window));
        window.OnClickPrev();
        Assert.Equal(5, Lines(window).Length);
    }

    /// <summary>
    /// Keeps the active headings and trait lines in their order in the list and takes the last
    /// label of each, where the chance stands. Other children of the content are passed over.
    /// </summary>
    private static string[] Lines(UiTraitRatioPopupWindow window) => [.. window.Owner.GetBelow<ScrollView>()!.Content!.Owner.Children
        .Where(line => line.ActiveSelf && (line.Get<UiTextHeaderSlot>() ?? (Component?)line.Get<UiTraitRatioSlot>()) is not null)
        .Select(line => Plain(line.GetAllBelow<RichText>()[^1].Text))];

    private static string Plain(string text) => System.Text.RegularExpressions.Regex.Replace(text, "<.*?>", "");

    private static T Open<T>(Action<T> prepare) where T : UiBaseWindow
    {
        var window = (T)UIManager.Instance.FindOrCreate(typeof(T).Name, UiUtil.GetUiStaticCanvas())!;
        prepare(window);
        window.Open();
        return window;
    }

    /// <summary>
    /// The texts are part of every load, so that grade names and headings can be compared in words;
    /// the localization is initialized only after the tables are in.
    /// </summary>
    private void Load(params (string, string)[] tables)
    {
        LoadTables([("String", Rows("idx|english", "1|Crate", "10603|Common", "10604|Good", "10605|Rare", "80027|{0} {1}%")),
            .. tables.Select(table => (table.Item1, Rows(table.Item2)))]);
        LocalizeManager.Instance.Initialize();
        LocalizeManager.Instance.SetLoadedBundle();
    }
}
