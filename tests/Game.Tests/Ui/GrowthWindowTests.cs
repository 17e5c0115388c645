/*
 * Tests the windows for stats, training, traits and collections on small tables whose costs can be
 * reckoned by hand. A test gives the player currency and levels, opens a window, presses its slots
 * and compares labels and what is left. Since no answer comes, all that is seen right after a
 * press is the client's own forecast, which it takes back after a while. Player data has to be set
 * before the window opens, as the slots show it from the start.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Windows in which the player becomes stronger. What is pressed shows at once; here no server ever answers.</summary>
public sealed class GrowthWindowTests : WindowTest
{
    /// <summary>
    /// Rows of the tables below: Attack is an idx of StatEnhance, the other two are target_idx of
    /// CollectionSet.
    /// </summary>
    private const int Attack = 1, Dagger = 40001, Ring = 40002;

    public GrowthWindowTests()
    {
        LoadTables(
            ("StatEnhance", Rows(
                "idx|stats|enhance_type|cost_group|max_level", "1|[ATK,1,10000,SEQUENCE]|NORMAL|1|20", "2|[DEF,1,10000,SEQUENCE]|NORMAL|1|20",
                "3|[MAX_HP,1,10000,SEQUENCE]|NORMAL|1|20")),
            ("StatEnhanceCost", Rows(
                ["group|level|cost_list|option_1_cost_list|option_1_level_value|option_2_cost_list|option_2_level_value",
                .. Enumerable.Range(1, 20).Select(static level => $"1|{level}|[GOLD,10]|[GOLD,100]|10|[GOLD,1000]|100")])),
            ("TrainingRank", Rows("rank|max_level|costume_index", "1|150|1,1,1,1,1", "2|300|1,1,1,1,1")),
            ("TrainingStat", Rows(
                "idx|enhance_cost|weapon_type|open_rank|max_rank|max_enhance_level|rank_1_stats", "2000|[TRAINING_POINT,10]|SWORD|1|10|1500|[SWORD,ATK,1,10000,SEQUENCE]")),
            ("Trait", Rows("idx|trait_type|slot|grade|stat_list|ratio", "7|PLAYER_GRADE|1|4|[ATK_RATIO,1]|1", "8|PLAYER_GRADE|2|6|[DEF_RATIO,1]|1")),
            ("TraitSlot", Rows("trait_type|slot|lock_reroll_cost", "PLAYER_GRADE|1|[DIAMOND,5]", "PLAYER_GRADE|2|[GOLD,5]")),
            ("TraitRerollCost", Rows("trait_type|base_reroll_cost", "PLAYER_GRADE|[DIAMOND,20]")),
            ("Collection", Rows("idx|bag_type|target|equip_slot", "1|EQUIPMENT|LEVEL|DAGGER", "2|EQUIPMENT|RANK|RING")),
            ("CollectionSet", Rows("idx|collection_idx|target_idx", $"1|1|{Dagger}", $"2|2|{Ring}")),
            ("CollectionLevel", Rows(
                "idx|level|target_value|reward_list|stat_list", "1|1|9|[DIAMOND,20]|[ATK_RATIO,1]", "2|1|2|[DIAMOND,20]|[ATK_RATIO,1]")));
    }

    private static UserManager User => UserManager.Instance;

    /// <summary>
    /// Three single levels cost 30 of 1000. From 18 a block of ten yields two levels for 100. The
    /// block of a hundred takes all the gold with the first press, so the second finds the stat at
    /// its limit and does nothing.
    /// </summary>
    [Theory]
    [InlineData(0, UiGrowthPopupWindow.OPTION_TYPE.NORMAL, 3, "Lv.3", 970)]
    [InlineData(18, UiGrowthPopupWindow.OPTION_TYPE.OPTION_1, 1, "Lv.20", 900)]   // a block costs all of itself
    [InlineData(0, UiGrowthPopupWindow.OPTION_TYPE.OPTION_2, 2, "Lv.20", 0)]
    public void Each_press_raises_a_stat_and_is_spent_at_once(int level, UiGrowthPopupWindow.OPTION_TYPE option, int presses, string shown, int gold)
    {
        User.SetPlayerData(new NetPlayerData { gold = "1000" });
        User.StatData.SetMasteryData(new NetMasteryData { type = (int)MASTERY_TYPE.STAT, attr_idx = Attack, level = level });
        var window = Open<UiGrowthPopupWindow>();
        window.Owner.GetBelow<UiToggleGroupOption>()!.SetOn((int)option);
        var slot = window.Owner.GetBelow<UiStatEnhanceSlot>()!;
        for (var i = 0; i < presses; i++)
            slot.Enhance(1);
        Assert.Contains(shown, Texts(slot.Owner));
        Assert.Equal(gold, (int)User.GetRewardBigAmount(REWARD_TYPE.GOLD, 0));
        // At the highest level the button disappears.
        Assert.Equal(shown != "Lv.20", slot.EnhanceButton.Owner.ActiveSelf);
    }

    [Fact]
    public void A_press_that_nobody_answers_is_taken_back_before_everyones_eyes()
    {
        User.SetPlayerData(new NetPlayerData { gold = "1000" });
        var window = Open<UiGrowthPopupWindow>();
        var slot = window.Owner.GetBelow<UiStatEnhanceSlot>()!;
        // ToList keeps the texts as they are before the press.
        var before = Texts(window.Owner).ToList();
        slot.Enhance(1);
        Assert.NotEqual(before, Texts(window.Owner));
        // Three seconds without an answer are enough for the client to give up and restore every
        // text of the window.
        Frames(30, 0.1f);
        Assert.Equal(before, Texts(window.Owner));
    }

    /// <summary>Upright the fight is seen above the window.</summary>
    [Fact]
    public void The_stats_are_taller_only_beside_the_fight()
    {
        var window = Open<UiGrowthPopupWindow>();
        // Name and bounds of all graphics as text, so that one comparison finds whatever did not
        // return to its place.
        List<string> Places() => window.Owner.GetAllBelow<Graphic>().ConvertAll(static part => $"{part.Owner} {part.Owner.Ui.WorldBounds}");
        var slot = window.Owner.GetBelow<UiStatEnhanceSlot>()!.Owner.Ui;
        // Three seconds let the window come to rest; otherwise movement at its opening would pass
        // for a difference in layout.
        Frames(30, 0.1f);
        var (upright, height) = (Places(), slot.Height);
        Display.HasWorld = true;
        Display.Fit(1600, 900);
        Frames(2);
        Assert.True(slot.Height > 2 * height);
        Display.HasWorld = false;
        Display.Fake(new Vector2(1080, 1920));
        Frames(2);
        Assert.Equal(upright, Places());
    }

    [Fact]
    public void A_training_step_ends_where_the_rank_does()
    {
        User.SetPlayerData(new NetPlayerData { training_rank = 1, training_point = 1000 });
        User.StatData.SetMasteryData(new NetMasteryData { type = (int)MASTERY_TYPE.TRAINING, attr_idx = 2000, level = 113 });
        var window = Open<UiTrainingPopupWindow>();
        window.OnClickOption((int)UiTrainingPopupWindow.OPTION_TYPE.HUNDRED);
        var slot = window.Owner.GetBelow<UiTrainingSlot>()!;
        slot.Enhance(1);
        // From 113 there are 37 levels to the 150 of the first rank. Unlike a block of stats, a
        // step of a hundred costs just the levels it gives: 370 points.
        Assert.Contains("Lv.150/150", Texts(slot.Owner));
        Assert.Equal(1000 - 37 * 10, User.GetRewardAmount(REWARD_TYPE.TRAINING_POINT, 0));
    }

    [Fact]
    public void The_guide_never_points_at_more_training_than_can_be_paid()
    {
        User.SetPlayerData(new NetPlayerData { training_rank = 1, training_point = 600 });
        var window = Open<UiTrainingPopupWindow>();
        window.OnClickOption((int)UiTrainingPopupWindow.OPTION_TYPE.HUNDRED);
        var slot = window.Owner.GetBelow<UiTrainingSlot>()!;
        // A hundred levels at 10 points each cost 1000, and the player has 600.
        Assert.False(slot.IsAffordable);
        // The guide changes the tab and must also leave the chosen step for one that can be paid.
        window.TutorialChangeTab(0, 0);
        Assert.True(slot.IsAffordable);
    }

    [Fact]
    public void Kept_traits_make_the_next_roll_dearer_in_its_own_currency()
    {
        var window = OpenTraits();
        var traits = window.Owner.GetAllBelow<UiGrowthRankStatSlot>();
        traits[0].OnClickLock();
        traits[1].OnClickLock();
        // The roll costs 20 diamonds and the first lock adds 5. The second lock costs gold and
        // must not be added to the diamonds, which would give 30.
        Assert.Contains("100/25", Texts(window.Owner));
        window.OnClickRerollStat();
        Assert.True(UiSimpleMessagePopupWindow.IsOpened);   // nothing is left to roll
        // The third place has no trait, so it is not valid, and with both others locked there is
        // nothing to change.
        Assert.Equal([true, true, false], traits.Take(3).Select(static trait => trait.IsValid));
    }

    [Fact]
    public void A_mythic_trait_that_nobody_locked_goes_only_after_a_question()
    {
        var window = OpenTraits();
        // The trait of grade 6 in the second place is unlocked and would be lost, so the window
        // asks first.
        window.OnClickRerollStat();
        Assert.True(UiMessagePopupWindow.IsOpened);
        UiMessagePopupWindow.Instance!.OnClickCancel();
        // The trait of grade 4 stays unlocked, and it may go without a question.
        window.Owner.GetAllBelow<UiGrowthRankStatSlot>()[1].OnClickLock();
        window.OnClickRerollStat();
        Assert.False(UiMessagePopupWindow.IsOpened);
    }

    [Theory]
    [InlineData(1, 0, COLLECTION_TARGET_TYPE.LEVEL)]
    [InlineData(2, 2, COLLECTION_TARGET_TYPE.RANK)]   // enough for that of rings
    public void Collections_open_where_something_can_be_claimed(int ascents, int kind, COLLECTION_TARGET_TYPE target)
    {
        User.SetPlayerData(new NetPlayerData());
        // The collection asks for 2 and counts ascents, not ranks: a ring of rank 2 has one and
        // falls short, rank 3 has two. In the first case nothing can be claimed, and the book
        // opens at its first tabs.
        User.ApplyBagDatas([new NetBagData { type = (int)BAG_TYPE.EQUIPMENT, attr_idx = Ring, level = 1, rank = ascents + 1 }]);
        var book = Open<UiCollectionBookPopupWindow>();
        book.OpenWindowTab((int)UiCollectionBookPopupWindow.TAB_TYPE.EQUIPMENT);
        // The last two rows of tabs are the kind of equipment and the target, in that order.
        var bookmarks = book.Owner.GetAllBelow<UiBaseMenuTab>().TakeLast(2).Select(static tabs => tabs.CurrentTabIndex);
        Assert.Equal([kind, (int)target], bookmarks);
    }

    /// <summary>Of the player, who has two and one place more.</summary>
    private UiGrowthRankUpWindow OpenTraits()
    {
        // trait_deck_idx chooses the deck with index 1 that follows, and the 100 diamonds are the
        // first number in the label of the cost.
        User.SetPlayerData(new NetPlayerData { grade = 3, diamond = 100, trait_deck_idx = 1 });
        User.SetTraitDeckDatas([new NetTraitDeckData { trait_type = (int)TRAIT_TYPE.PLAYER_GRADE, index = 1, trait_0_idx = 7, trait_1_idx = 8 }]);
        var window = Open<UiGrowthRankUpWindow>();
        window.OpenTabWindow(UiGrowthRankUpWindow.TAB_TYPE.TRAIT);
        return window;
    }
}
