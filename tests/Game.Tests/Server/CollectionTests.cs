/*
 * Tests of the cards that Strays leave, of boxes, and of collections of equipment. SignInWith
 * hands a new player the goods that a test needs; after that the Online calls change the client's
 * state as in play, and Code sends requests that are expected to fail and returns only the result.
 * OpenPacks comes first where it is used, since it signs in as well, and RaiseGroup needs the
 * cards that it brings.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Cards of Strays and collections.</summary>
public sealed class CollectionTests : OwnedTest
{
    private const int FirstGroup = 10, FirstPack = 1_000_010, Packs = 60, Daggers = 101, Dagger = 40001;

    private static long Attack => User.StatData.FindCategoryStatVale(STAT_CATEGORY_TYPE.BASE, STAT_TYPE.ATK_RATIO);

    [Fact]
    public void Cards_from_packs_grow_and_make_everybody_stronger()
    {
        OpenPacks();
        // Each pack holds one card, so the copies over all kinds add up to the number of packs.
        Assert.Equal(Packs, User.StatData.MonsterCardDatas.Values.Sum(static card => card.amount));
        Assert.All(User.StatData.MonsterCardDatas.Values, static card => Assert.Equal(0, card.level));   // the first copy pays the first level
        var before = Attack;
        RaiseGroup();
        Assert.True(Attack > before);
        // The first call has raised each card as far as its copies reach, so a second finds
        // nothing that it could pay for.
        Assert.Equal(RESULT_CODE.ERR_CAN_NOT_PAY_COST, Code<NetMonsterCardEnhanceLevelAllByGroup>(static (ask, heard) => ask.Send(FirstGroup, heard)));
        AssertKept();
    }

    [Fact]
    public void The_steps_of_a_group_pay_in_their_order_and_once()
    {
        OpenPacks();
        // Owning cards is not enough: until they are raised, the group has no progress to claim a
        // step with.
        Assert.Equal(RESULT_CODE.ERR_NOT_ENOUGH, ClaimStep(1));
        RaiseGroup();
        Assert.True(User.HasMonterCardGroupReward(FirstGroup));
        // Step 2 is refused while step 1 is still unclaimed, whatever progress there is.
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, ClaimStep(2));
        Online.SendGetMonsterCardGroupReward(FirstGroup, 1, Online.OnReceiveGetMonsterCardGroupReward);
        FramesUntil(static () => User.PlayerData!.diamond == 50);
        // Claimed steps are kept counting from zero, so step 1 is stored as 0.
        Assert.Equal(0, User.GetProgressiveRewardedStep(PROGRESSIVE_REWARD_TYPE.MONSTER_CARD_GROUP, FirstGroup));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, ClaimStep(1));
        AssertKept();

        RESULT_CODE ClaimStep(int step) => Code<NetMonsterCardReceiveGroupReward>((ask, heard) => ask.Send(FirstGroup, step, heard));
    }

    [Fact]
    public void A_box_of_choice_brings_whom_one_has_chosen()
    {
        // Third counts from zero, as the place in reward_list does.
        const int HeroChoice = 2003, Third = 2;
        SignInWith(new Reward(REWARD_TYPE.ITEM, HeroChoice, 1));
        Assert.Equal(
            TableManager.Instance.SelectiveBoxTableData.FindData(HeroChoice)!.reward_list[Third].Index,
            Assert.Single(Ask<NetOpenSelectiveBox>(static (ask, heard) => ask.Send(HeroChoice, Third, heard)).rewardList).idx);
        // The only box was used up by the first choice.
        Assert.Equal(RESULT_CODE.ERR_CAN_NOT_PAY_COST, Code<NetOpenSelectiveBox>(static (ask, heard) => ask.Send(HeroChoice, Third, heard)));
    }

    [Fact]
    public void Each_five_hundredth_Stray_leaves_a_pack_of_its_district()
    {
        SignInWith();
        Ask<NetEnterStage>(static (enter, heard) => enter.Send(10001, heard));
        // The first report sets the count to 1, so 10,001 in the second means 10,000 new Strays:
        // at one pack for each 500 that makes 20.
        Ask<NetReceiveStageReward>(static (report, heard) => report.Send(1, heard));
        ServerTime.Ahead = TimeSpan.FromMinutes(10);
        var found = Ask<NetReceiveStageReward>(static (report, heard) => report.Send(10_001, heard)).rewardList;
        Assert.Equal("20", Assert.Single(found, static reward => reward.type == (int)REWARD_TYPE.ITEM && reward.idx == FirstPack).amount);
    }

    [Fact]
    public void Only_what_a_finished_card_has_left_is_sold()
    {
        // Level n takes n copies, so thirty levels take 30 * 31 / 2 = 465, and 468 are handed out.
        const int LastLevel = 30, CopiesOfAllLevels = LastLevel * (LastLevel + 1) / 2, Left = 3;   // each level takes one copy more
        var card = TableManager.Instance.MonsterCardTableData.FindGroupData(FirstGroup)![0].idx;
        SignInWith(new Reward(REWARD_TYPE.MONSTER_CARD, card, CopiesOfAllLevels + Left));
        // The card may not be sold while it can still be raised, although more than enough copies
        // are there.
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetMonsterCardSell>((ask, heard) => ask.Send(card, heard)));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetMonsterCardEnhanceLevel>((ask, heard) => ask.Send(card, LastLevel + 1, heard)));
        Online.SendEnhanceMonsterCard(card, LastLevel, Online.OnReceiveEnhanceMonsterCard);
        // Raising straight to level 30 spends the 465 copies and leaves the three.
        FramesUntil(() => User.FindMonsterCardBagData(card) is { level: LastLevel, amount: Left });
        Online.SendSellMonsterCard(card, Online.OnReceiveSellMonsterCard);
        FramesUntil(() => User.FindMonsterCardBagData(card) is { amount: 0 });
        // Each copy left over brings 200, which makes 600 for the three.
        Assert.Equal(200 * Left, User.PlayerData!.orb_point);
    }

    [Fact]
    public void A_collection_at_its_target_gives_one_level_a_press()
    {
        // Eight daggers are enough for rank 5, and the points for level 100; both are needed
        // before the collection can give its levels.
        SignInWith(new(REWARD_TYPE.EQUIPMENT, Dagger, 8), new(REWARD_TYPE.EQUIPMENT_POINT, 0, 1_000_000));
        Online.SendEnhanceEquipmentRankAll(EQUIP_TYPE.DAGGER, false, Online.OnReceiveEnhanceEquipmentRankAll);
        FramesUntil(static () => User.FindEquipmentBagData(Dagger) is { rank: 5 });
        Online.SendEnhanceEquipment(Dagger, 100, Online.OnReceiveEnhanceEquipment);
        FramesUntil(static () => User.FindEquipmentBagData(Dagger) is { level: 100 });
        var before = Attack;
        for (var level = 1; level <= 2; level++)
        {
            // HasCollectionReward takes the level already reached, while the request names the one
            // wanted.
            Assert.True(User.HasCollectionReward(Daggers, level - 1));
            Online.SendEnhanceCollectionLevel(Daggers, level, Online.OnReceiveEnhanceCollectionLevel);
            FramesUntil(() => User.GetMasteryLevel(MASTERY_TYPE.COLLECTION, Daggers) == level);
            // Each press adds 30 to the ratio. Checking after each one shows that the first does
            // not take both levels at once.
            Assert.Equal(before + 30 * level, Attack);
        }
        Assert.False(User.HasCollectionReward(Daggers, 2));
        // The dagger as it is carries the collection to level 2 only; the third asks for more.
        Assert.Equal(RESULT_CODE.ERR_NOT_ENOUGH, Code<NetEnhanceCollectionLevel>(static (ask, heard) => ask.Send(Daggers, 3, heard)));
    }

    private void OpenPacks()
    {
        SignInWith(new Reward(REWARD_TYPE.ITEM, FirstPack, Packs));
        Online.SendOpenRandomBox(FirstPack, Packs, Online.OnReceiveOpenRandomBox);
        // Must be waited for, since the answer comes some frames after the call and the tests read
        // the cards at once.
        FramesUntil(static () => User.StatData.MonsterCardDatas.Count > 0);
    }

    private void RaiseGroup()
    {
        Online.SendEnhanceMonsterCardAllByGroup(FirstGroup, Online.OnReceiveEnhanceMonsterCardAllByGroup);
        // Works as a signal only because the group's progress is still 0 before its cards are
        // raised.
        FramesUntil(static () => User.GetMonsterCardGroupProgress(FirstGroup) > 0);
    }
}
