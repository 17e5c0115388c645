/*
 * Gives a player copies of a weapon and spends them on ranks, combinations and levels, partly
 * through direct requests and partly through the windows. SignInWith sets the starting stock, and
 * FramesUntil waits until the bag on the client shows the server's answer. The sums rest on two
 * costs that the tests show for a dagger: one copy for each rank up to 5, and four copies for a
 * better dagger. RaiseRank is the shared step for a single rank.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Copies of a piece let it rise first, and are combined afterwards.</summary>
public sealed class EquipmentTests : OwnedTest
{
    private const int Dagger = 40001, BetterDagger = 40002, Sword = 40101, SmallAscensionStone = 501, OwnWeapon = 60001;

    /// <summary>
    /// The notification for weapons that can be combined; NONE as long as the copies are still
    /// wanted for ranks.
    /// </summary>
    private static UI_NOTIFICATION_TYPE Guide => User.GetMixableNotifyType(EQUIP_CATEGORY_TYPE.WEAPON);

    [Fact]
    public void A_dagger_that_has_risen_as_far_as_it_can_is_combined_into_a_better_one()
    {
        SignInWith(new Reward(REWARD_TYPE.EQUIPMENT, Dagger, 8));
        // Four ranks, 2 to 5, take one copy each: 8 - 4 = 4 are left, just enough for one better
        // dagger. Before each of them combining is refused, though there are copies enough.
        for (var rank = 2; rank <= 5; rank++)
        {
            Assert.Equal(UI_NOTIFICATION_TYPE.NONE, Guide);             // the next rank wants them
            Assert.Equal(RESULT_CODE.ERR_CANNOT_MIX_EQUIPMENT, Code<NetMixEquipment>(static (ask, heard) => ask.Send(Dagger, 1, heard)));
            RaiseRank(rank, stones: 0);
        }
        Assert.Equal(4, User.FindEquipmentBagData(Dagger)!.amount);
        Assert.NotEqual(UI_NOTIFICATION_TYPE.NONE, Guide);
        var bag = Open<UiInventoryPopupWindow>();
        bag.SetEquipmentDetail(Dagger);
        bag.OnClickMixEquipment();
        var forge = UIManager.Instance.FindOpenedWindow<UiEquipmentMixPopupWindow>()!;
        // Only the piece that is spent and the one that comes of it may be visible, in this order.
        Assert.Equal([Dagger, BetterDagger], forge.Owner.GetAllBelow<UiEquipmentSlot>()
            .Where(static slot => slot.Owner.ActiveInHierarchy).Select(static slot => slot.GetReward().Index));
        forge.OnClickMix();
        FramesUntil(static () => User.FindEquipmentBagData(BetterDagger) is { amount: 1 });
        Assert.Equal(0, User.FindEquipmentBagData(Dagger)!.amount);
    }

    [Fact]
    public void Who_presses_twice_by_habit_spends_copies_for_one_rank()
    {
        SignInWith(new Reward(REWARD_TYPE.EQUIPMENT, Dagger, 8));
        var popup = Open<UiEquipmentRankUpPopupWindow>();
        popup.SetEquipment(Dagger, RANKUP_TYPE.TRANSCEND);
        popup.OnClickTranscend();
        // Pressed before the answer to the first press can arrive; the press after the answer
        // comes too soon as well. Of three presses one counts, which leaves 8 - 1 = 7 copies at
        // rank 2.
        popup.OnClickTranscend();
        FramesUntil(static () => User.FindEquipmentBagData(Dagger) is { rank: 2 });
        popup.OnClickTranscend();
        // Gives a wrongly sent request time to be answered; without these frames the check would
        // pass too early.
        Frames(10);
        Assert.Equal((2, 7), (User.FindEquipmentBagData(Dagger)!.rank, User.FindEquipmentBagData(Dagger)!.amount));
    }

    /// <summary>Whichever way the list got there.</summary>
    [Fact]
    public void The_bag_lights_the_kind_that_it_shows()
    {
        SignInWith(new Reward(REWARD_TYPE.EQUIPMENT, Dagger, 1));
        var bag = Open<UiInventoryPopupWindow>();
        var list = bag.Owner.GetBelow<ScrollView>()!;
        // The list needs a few frames to lay itself out before its position means anything.
        Frames(2);
        bag.OnClickSubTabButton((int)UiInventoryPopupWindow.WEAPON_SUB_TAB_TYPE.MACE);
        Frames(2);
        // Maces are the last kind, so choosing them scrolls to the end of the list, where the
        // position is 0.
        Assert.Equal(0, list.NormalizedPosition.Y, 0.001f);
        bag.OpenTabWindow(UiInventoryPopupWindow.TAB_TYPE.ARMOR);
        Frames(2);
        bag.OpenTabWindow(UiInventoryPopupWindow.TAB_TYPE.WEAPON);
        Frames(2);
        // After the way through the armor tab, the lit kind and the place in the list must still
        // agree.
        Assert.Equal(((int)UiInventoryPopupWindow.WEAPON_SUB_TAB_TYPE.MACE, true), (Lit(), list.NormalizedPosition.Y < 0.001f));
        list.ShowStart();
        Frames(2);
        Assert.Equal((int)UiInventoryPopupWindow.WEAPON_SUB_TAB_TYPE.DAGGER, Lit());

        // More than one menu can be active in the bag; the last one found is that of the weapon
        // kinds.
        int Lit() => bag.Owner.GetAllBelow<UiBaseMenuTab>().Last(static tab => tab.Owner.ActiveInHierarchy).CurrentTabIndex;
    }

    /// <summary>The answer to the press before it must not spoil it.</summary>
    [Fact]
    public void The_offer_to_enhance_as_far_as_the_stones_go_keeps_its_promise()
    {
        SignInWith(new(REWARD_TYPE.EQUIPMENT, Dagger, 1), new(REWARD_TYPE.EQUIPMENT_POINT, 0, 500));
        var bag = Open<UiInventoryPopupWindow>();
        bag.SetEquipmentDetail(Dagger);
        bag.Enhance(1);
        FramesUntil(static () => User.FindEquipmentBagData(Dagger) is { level: 2 });
        // Starts from level 2, so a level above 3 proves that more than one level was bought at
        // once.
        bag.OnClickMaxEnhanceEquipment();
        FramesUntil(static () => User.FindEquipmentBagData(Dagger) is { level: > 3 });
    }

    [Fact]
    public void Combining_all_leaves_what_a_next_rank_wants()
    {
        SignInWith(new Reward(REWARD_TYPE.EQUIPMENT, Dagger, 12));
        // Twelve copies would be enough for three better daggers, but the dagger can still rise,
        // so nothing is combined. After four ranks 8 are left, which make two better ones and
        // leave none.
        Assert.Equal(RESULT_CODE.ERR_NOT_ENOUGH_EQUIPMENT_TO_MIX, Code<NetMixEquipmentAll>(static (ask, heard) => ask.Send(EQUIP_TYPE.DAGGER, false, heard)));
        var daggers = Open<UiInventoryPopupWindow>().Owner.GetBelow<UiEquipmentInventoryGroup>()!;
        daggers.OnClickEnhanceEquipmentRankAll();
        FramesUntil(static () => User.FindEquipmentBagData(Dagger) is { rank: 5 });
        daggers.OnClickMixEquipmentAll();
        FramesUntil(static () => User.FindEquipmentBagData(BetterDagger) is { amount: 2 });
        Assert.Equal(0, User.FindEquipmentBagData(Dagger)!.amount);
    }

    [Fact]
    public void What_is_locked_is_spent_only_by_who_says_so()
    {
        SignInWith(new Reward(REWARD_TYPE.EQUIPMENT, Dagger, 12));
        // The lock is set on the server's own data, since that is where the requests are judged.
        Change(static player => player.OpenBag(BAG_TYPE.EQUIPMENT)!.Find(static piece => piece.attr_idx == Dagger)!.locked = 1);
        Assert.Equal(RESULT_CODE.ERR_CAN_NOT_PAY_COST, Code<NetEnhanceEquipmentRankAll>(static (ask, heard) => ask.Send(EQUIP_TYPE.DAGGER, false, heard)));
        Assert.Equal(RESULT_CODE.OK, Code<NetEnhanceEquipmentRankAll>(static (ask, heard) => ask.Send(EQUIP_TYPE.DAGGER, true, heard)));
        // Raising the ranks left 12 - 4 = 8 copies, enough to combine, so only the lock can be the
        // reason for this refusal. The flag in the request is what lets locked pieces be spent.
        Assert.Equal(RESULT_CODE.ERR_NOT_ENOUGH_EQUIPMENT_TO_MIX, Code<NetMixEquipmentAll>(static (ask, heard) => ask.Send(EQUIP_TYPE.DAGGER, false, heard)));
        Assert.Equal(RESULT_CODE.OK, Code<NetMixEquipmentAll>(static (ask, heard) => ask.Send(EQUIP_TYPE.DAGGER, true, heard)));
    }

    [Fact]
    public void A_stone_stands_in_for_the_copy_that_is_missing()
    {
        SignInWith(new(REWARD_TYPE.EQUIPMENT, Sword, 1), new(REWARD_TYPE.ITEM, SmallAscensionStone, 2));
        RaiseRank(2, stones: 1, Sword);
        // One of two stones is gone and the count of swords is untouched: the stone was taken in
        // place of a copy.
        Assert.Equal((1, 1), (User.FindEquipmentBagData(Sword)!.amount, User.GetRewardAmount(REWARD_TYPE.ITEM, SmallAscensionStone)));
        // Waking takes other stones.
        Assert.Equal(RESULT_CODE.ERR_CAN_NOT_PAY_COST, Code<NetEnhanceEquipmentRank>(static (ask, heard) => ask.Send(Sword, 3, 1, heard)));
    }

    [Fact]
    public void A_hero_s_own_weapon_rises_before_its_levels_are_bought()
    {
        SignInWith(new Reward(REWARD_TYPE.EQUIPMENT, OwnWeapon, 3));   // itself and two copies
        var bag = Open<UiInventoryPopupWindow>();
        bag.SetEquipmentDetail(OwnWeapon);
        RaiseRank(2, stones: 0, OwnWeapon);
        // The rank was raised past the window, which has to be refreshed before it lets levels be
        // bought.
        bag.RefreshWindow();
        bag.Enhance(1);
        FramesUntil(static () => User.FindEquipmentBagData(OwnWeapon) is { level: 2, rank: 2, amount: 0 });
    }

    [Theory]
    [InlineData(OwnWeapon, 2)]   // both for its hero: nobody else is helped
    [InlineData(Dagger, 1)]      // its share of what the collection gives
    public void The_bag_promises_nothing_that_a_piece_does_not_give(int idx, int stats)
    {
        SignInWith(new Reward(REWARD_TYPE.EQUIPMENT, idx, 1));
        var bag = Open<UiInventoryPopupWindow>();
        // Another piece may be shown first, so that lines left over from it would be counted with
        // those of the piece itself.
        bag.OnClickItemSlot(bag.Owner.GetAllBelow<UiEquipmentSlot>().First(static slot => slot.Owner.ActiveInHierarchy));
        bag.SetEquipmentDetail(idx);
        Assert.Equal(stats, bag.Owner.GetAllBelow<UiStatSlot>().Count(static slot => slot.Owner.ActiveInHierarchy));
    }

    /// <summary>
    /// Sends one rank and waits until the bag shows it. The piece must be in the bag already, and
    /// the rank has to be one that the server grants, or the wait is in vain.
    /// </summary>
    private void RaiseRank(int rank, int stones, int idx = Dagger)
    {
        Online.SendEnhanceEquipmentRank(idx, rank, stones, Online.OnReceiveEnhanceEquipmentRank);
        FramesUntil(() => User.FindEquipmentBagData(idx)!.rank == rank);
    }
}
