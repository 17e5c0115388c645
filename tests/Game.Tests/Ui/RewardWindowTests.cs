/*
 * Covers what players see when they receive something: the reward list, single slots, the detail
 * card, advertisements and the tables of ranking rewards. SetRewardResult collects rewards and the
 * popup reveals them over several frames; the first OK reveals the rest at once and the second
 * closes. Whether something is marked as new depends on the bag records applied before it is
 * shown. The constructor's tables serve all tests, and the helpers read only what is active on the
 * screen.
 */
namespace Quellmoor.Game.Tests;

/// <summary>What players see of what they get.</summary>
public sealed class RewardWindowTests : WindowTest
{
    private const string New = "New", Odds = "Odds";

    public RewardWindowTests()
    {
        // Both languages have the same words, so the expected texts don't depend on which one is
        // chosen.
        LoadTables(
            ("String", Rows("idx|korean|english", "910001|New|New", "910003|Odds|Odds", "10396|Rank {0}|Rank {0}", "10425|Ranks {0}-{1}|Ranks {0}-{1}")),
            ("Item", Rows("idx|grade|tier|item_type_detail|atlas_name|icon_name", "5|3|0|MAX|Item|gold", "6|1|0|RANDOM_HERO_BOX|Item|gold",
                "7|1|2|RANDOM_MONSTER_CARD|Item|gold")),
            ("BundleBox", Rows("attr_item_idx|reward_list", "9|[GOLD,10],[DIAMOND,2]")),
            ("ArenaDailyReward", Rows("rank|reward_list", "1|[ITEM,9,3]", "4|[DIAMOND,5]")),
            ("ArenaSeasonReward", Rows("rank|reward_list", "0|[DIAMOND,1]")),
            ("Costume", Rows("idx|grade|sd_prefab|atlas_name|icon_name", "1|1|knight|Item|gold", "2|4|knight|Item|gold")));
        LocalizeManager.Instance.SetLoadedBundle();
    }

    /// <summary>
    /// Fetched anew each time through the main controller, so it can be used before the popup has
    /// been opened.
    /// </summary>
    private static UiRewardListPopupWindow Popup => UiUtil.MainUiController!.GetWindow<UiRewardListPopupWindow>()!;

    /// <summary>
    /// Inactive slots are skipped, since only rewards already revealed count as shown.
    /// </summary>
    private static List<UiRewardSlot> Shown => Popup.Owner.GetAllBelow<UiRewardSlot>().FindAll(static slot => slot.Owner.ActiveInHierarchy);

    [Fact]
    public void Equal_rewards_come_as_one_and_the_impatient_see_them_all_before_they_close()
    {
        // The two gold entries add up to 150. The item entry with amount 0 counts as one piece, so
        // 2 and 0 make 3.
        UiUtil.SetRewardResult(
            [new(REWARD_TYPE.GOLD, 0, 100), new(REWARD_TYPE.ITEM, 5, 2), new(REWARD_TYPE.GOLD, 0, 50), new(REWARD_TYPE.ITEM, 5, 0)], null);
        // This second result comes before the first was shown and is appended to the same list.
        UiUtil.SetRewardResult([new(REWARD_TYPE.DIAMOND, 0, 7), new(REWARD_TYPE.ITEM, 6, 1)], null);
        Frames(2);
        // Rewards appear one at a time: one slot after two frames, two after eight.
        Assert.Single(Shown);
        Frames(6);
        Assert.Equal(2, Shown.Count);
        // The first OK doesn't close while rewards are outstanding; it brings up all four.
        Popup.OnClickOk();
        Frames(40);
        Assert.Equal(
            [(REWARD_TYPE.GOLD, "150"), (REWARD_TYPE.ITEM, "3"), (REWARD_TYPE.DIAMOND, "7"), (REWARD_TYPE.ITEM, "1")],
            Shown.Select(static slot => (slot.GetReward().RewardType, slot.GetReward().GetAmountText())));
        // Full scale means that no slot is still growing into view.
        Assert.All(Shown, static slot => Assert.Equal(1, slot.Owner.Transform.LocalScale.X));
        Assert.True(Popup.IsOpen(false));
        Popup.OnClickOk();
        Assert.False(Popup.IsOpen(false));
        UiUtil.OpenRewardList(new Reward(REWARD_TYPE.STAMINA, 0, 1));
        Frames(1);
        Assert.Single(Shown);
        Popup.Quit();
        UiUtil.SetRewardResult([], null);
        Popup.OnClickOk();
        Assert.False(Popup.IsOpen(false));      // there is nothing to wait for
    }

    [Fact]
    public void New_things_are_what_records_add_to_the_bag()
    {
        UserManager.Instance.SetItemData([new NetBagData { type = (int)BAG_TYPE.ITEM, attr_idx = 5, amount = 10 }]);
        Popup.Open();
        Popup.SetBagDatas([Item(5, 10)]);
        // The record repeats the amount already owned, so nothing was gained.
        Assert.Empty(Popup.Owner.GetAllBelow<UiRewardSlot>());
        Popup.SetBagDatas([Item(5, 14), Item(6, 1)]);
        var gains = Popup.Owner.GetAllBelow<UiRewardSlot>().Select(static slot => slot.GetReward());
        // The gain is the record's amount minus the bag's: 14 - 10 = 4 for item 5, and all of item
        // 6, which the bag lacks.
        Assert.Equal([(5, 4L), (6, 1L)], gains.Select(static gain => (gain.Index, gain.Amount)));

        static NetBagData Item(int idx, long amount) => new() { type = (int)BAG_TYPE.ITEM, attr_idx = idx, amount = amount };
    }

    /// <summary>
    /// No bag is set, so items and costumes count as new while gold never carries the mark. Grades
    /// are not the table's own: item 5 has 3 there and yields 7, costume 2 has 4 and yields 10.
    /// </summary>
    [Theory]
    [InlineData("[GOLD,0]", "", 1, false)]              // a slot that can say "new" says nothing of zero
    [InlineData("[GOLD,1234]", "1,234", 1, false)]
    [InlineData("[ITEM,5,2]", "2", 7, true)]
    [InlineData("[ITEM,7,2]", "2", 1, true)]
    [InlineData("[COSTUME,1,1]", "", 5, true)]          // the plain costume is a figure
    [InlineData("[COSTUME,2,1]", "", 10, true)]
    public void A_slot_tells_what_how_good_and_how_many(string reward, string amount, int grade, bool isNew)
    {
        var slot = Templates.Make("UiWonSlot", UiUtil.GetUiStaticCanvas())!.Get<UiRewardSlot>()!;
        slot.SetRewardSlot(new Reward(reward), null);
        Assert.Equal(isNew, Texts(slot).Contains(New));
        // The first label that isn't the mark is taken as the amount; where none is left, the slot
        // is expected to show no amount.
        Assert.Equal(amount, Texts(slot).Find(static text => text != New) ?? "");
        Assert.Equal(grade, slot.GetReward().GetGrade());
        // Only the plain costume shows an active figure directly under a mask; costume 2, of grade
        // 4, must not.
        Assert.Equal(reward == "[COSTUME,1,1]", slot.Owner.GetAllBelow<SkeletonView>().Exists(static figure => figure.Owner.ActiveInHierarchy && figure.Owner.Parent!.Get<Mask>() is not null));
    }

    [Fact]
    public void The_first_of_its_kind_is_new_though_it_is_in_the_bag_when_it_is_shown()
    {
        UserManager.Instance.SetItemData([new NetBagData { type = (int)BAG_TYPE.ITEM, attr_idx = 6, amount = 1 }]);
        // In the first round item 5 is missing from the bag and is marked; in the second both
        // items are known and nothing is.
        foreach (var expected in (string[])["5", ""])
        {
            UserManager.Instance.ApplyBagDatas([.. ((int[])[5, 6]).Select(static idx => new NetBagData { type = (int)BAG_TYPE.ITEM, attr_idx = idx, amount = 9 })]);
            // An empty update must not wipe out what the one before found to be new.
            UserManager.Instance.ApplyBagDatas([]);      // nothing comes with most answers
            UiUtil.SetRewardResult([new(REWARD_TYPE.ITEM, 5, 1), new(REWARD_TYPE.ITEM, 6, 1)], null);
            Popup.OnClickOk();
            Frames(20);
            Assert.Equal(expected, string.Join(' ', Shown.Where(static slot => Texts(slot).Contains(New)).Select(static slot => slot.GetReward().Index)));
            Popup.Quit();
        }
    }

    [Fact]
    public void A_click_on_a_reward_explains_it_and_boxes_tell_their_odds()
    {
        UserManager.Instance.SetItemData([new NetBagData { type = (int)BAG_TYPE.ITEM, attr_idx = 6, amount = 1200 }]);
        var slot = Templates.Make(nameof(UiRewardSlot), UiUtil.GetUiStaticCanvas())!.Get<UiRewardSlot>()!;
        // Of the three items only 6, a random hero box, gets odds; the random monster card box 7
        // doesn't.
        foreach (var (idx, hasOdds) in ((int, bool)[])[(5, false), (6, true), (7, false)])
        {
            slot.SetRewardSlot(new Reward(REWARD_TYPE.ITEM, idx, 1), null);
            slot.OnClickSlot();
            var card = UIManager.Instance.FindOpenedWindow<UiRewardDetailPopupWindow>()!;
            Assert.Equal(hasOdds, Texts(card).Contains(Odds));
        }
    }

    [Fact]
    public void An_advertisement_pays_only_who_watches_it_to_its_end()
    {
        var earned = 0;
        Ask();
        // The first advertisement is closed after 60 frames, and 360 more pay nothing. The second
        // is left alone for 330 frames and pays once.
        Frames(60);
        UIManager.Instance.FindOpenedWindow<UiAdvertisementPopupWindow>()!.OnClickX();
        Frames(360);
        Assert.Equal(0, earned);
        Ask();
        Frames(330);
        Assert.Equal(1, earned);
        // From here on no frame passes between asking and checking, so the callback must run
        // within the call itself.
        Ask();
        Assert.Equal(2, earned);                                             // there is no connection over which it could have been paid
        UserManager.Instance.SetPlayerData(new NetPlayerData { advertise_pass = 1 });
        Ask();
        Assert.Equal(3, earned);

        void Ask() => AdManager.TryShowRewardedAd("Balloon", () => earned++);
    }

    /// <summary>
    /// Rank 7 falls into the fourth group, ranks 4 to 10. Rank 0 and rank 501 belong to none, so no
    /// row may be marked.
    /// </summary>
    [Theory]
    [InlineData(7, "Ranks 4-10", 4)]
    [InlineData(0, null, -1)]
    [InlineData(501, null, -1)]
    public void A_ranking_marks_the_players_own_group(int rank, string? marked, int group)
    {
        var window = UiUtil.MainUiController!.GetWindow<UiMultiplayRewardPopupWindow>()!;
        window.Open();
        window.SetInfo(rank);
        var rows = window.Owner.GetAllBelow<UiMultiplayRewardSlot>();
        Assert.Equal(9, rows.Count);
        // The mark is the row's first child, which is active only for the player's own group.
        var own = rows.FindIndex(static row => row.Owner.Children[0].ActiveSelf);
        // Groups count from 1 and rows from 0, so group 4 is row 3. For no group, -1 is kept as it
        // is, which is also what FindIndex returns when nothing matches.
        Assert.Equal(group - (group > 0 ? 1 : 0), own);
        Assert.Equal(marked, own < 0 ? null : Texts(rows[own])[0]);
    }

    [Fact]
    public void The_arena_shows_its_rewards_by_day_and_by_season()
    {
        var window = UiUtil.MainUiController!.GetWindow<UiRewardInfoPopupWindow>()!;
        window.Open();
        window.InitializeMenu(UiRewardInfoWindow.TYPE.ARENA);
        // Three boxes of item 9, each with 10 gold and 2 diamonds, are shown as 30 and 6.
        Assert.Equal(["30 6", "Rank 4 5"], Places());       // the first place has a medal, and a box that is shown open
        window.MenuTab.OnClickTabButton(1);
        // The season's row has rank 0, which is written as a dash.
        Assert.Equal(["- 1"], Places());
        window.MenuTab.OnClickTabButton(0);
        Assert.Equal(2, Places().Count());

        IEnumerable<string> Places() => window.Owner.GetAllBelow<UiRewardInfoSlot>()
            .Where(static slot => slot.Owner.ActiveInHierarchy).Select(static slot => string.Join(' ', Texts(slot)));
    }

    private static List<string> Texts(Component shown) =>
        [.. shown.Owner.GetAllBelow<RichText>().Where(static label => label.Owner.ActiveInHierarchy).Select(static label => label.Text)];
}
