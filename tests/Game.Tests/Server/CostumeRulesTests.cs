/*
 * Tests of clothes for heroes: buying, wearing and drawing them as prizes. What was won is one
 * number, reward_step, with a bit for each prize; CostumeLots.FindOpen turns it into the prizes
 * still to be had and their chances in a million. The draws run with the clock set back to a
 * quarter whose prize is known, and this must be done before signing in.
 */
namespace Quellmoor.Game.Tests;

/// <summary>Clothes: bought, won and worn.</summary>
public sealed class CostumeRulesTests : OwnedTest
{
    /// <summary>Back to the quarter whose prize were the clothes of Neve.</summary>
    private static readonly TimeSpan sinceNeve = TimeSpan.FromDays(-10);

    private const int Tani = 20002, Neve = 20019, ClothesOfTani = 2000202, ClothesOfNeve = 2001902;

    /// <summary>
    /// Worked out anew at each use, so it follows the draws. Without a record of progress nothing
    /// was won, and 0 leaves all prizes open.
    /// </summary>
    private static List<(CostumeGachaRewardTable.CostumeGachaRewardData Prize, int Ratio)> Open =>
        CostumeLots.FindOpen(TableManager.Instance, 1, Progress?.reward_step ?? 0);

    private static long Attack => User.StatData.FindCategoryStatVale(STAT_CATEGORY_TYPE.BASE, STAT_TYPE.ATK_RATIO);

    private static NetProgressiveRewardData? Progress => User.FindProgressiveRewardData(PROGRESSIVE_REWARD_TYPE.COSTUME_GACHA, 1);

    [Fact]
    public void Clothes_are_bought_once_count_at_once_and_are_worn_by_one_hero()
    {
        SignInWith(new(REWARD_TYPE.HERO, Tani, 1), new(REWARD_TYPE.HERO, Neve, 1), new(REWARD_TYPE.DIAMOND, 0, 5000));
        // Having the hero is not enough: clothes that were not bought yet cannot be put on.
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetCostumeEquip>(static (ask, heard) => ask.Send(Tani, ClothesOfTani, heard)));
        var attack = Attack;
        Online.SendCostumeBuy(ClothesOfTani, Online.OnReceiveCostumeBuy);
        FramesUntil(static () => User.FindCostumeBagData(ClothesOfTani) is not null);
        // The price is 2000 of the 5000 diamonds. The attack rises with the purchase, before any
        // hero wears the clothes.
        Assert.Equal((3000, attack + 100), (User.PlayerData!.diamond, Attack));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetCostumeBuy>(static (ask, heard) => ask.Send(ClothesOfTani, heard)));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetCostumeBuy>(static (ask, heard) => ask.Send(ClothesOfNeve, heard)));   // a prize
        // Neve is owned and so are the clothes, but they are Tani's, and only the hero they were
        // made for may wear them.
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetCostumeEquip>(static (ask, heard) => ask.Send(Neve, ClothesOfTani, heard)));

        Online.SendCostumeEquip(Tani, ClothesOfTani, Online.OnReceiveCostumeEquip);
        FramesUntil(static () => User.FindHeroEquipData(Tani) is { costume_idx: ClothesOfTani });
        AssertKept();
        // Index 0 takes the clothes off.
        Online.SendCostumeEquip(Tani, 0, Online.OnReceiveCostumeEquip);
        FramesUntil(static () => User.FindHeroEquipData(Tani) is { costume_idx: 0 });
    }

    [Fact]
    public void Ten_draws_cost_more_each_time_and_bring_ten_prizes()
    {
        ServerTime.Ahead = sinceNeve;
        SignInWith(new Reward(REWARD_TYPE.DIAMOND, 0, 5500));
        for (var draw = 1; draw <= 10; draw++)
        {
            // Shares are whole numbers, so dividing a million among the prizes may lose a few; a
            // sum up to ten short is accepted, one above a million is not.
            Assert.InRange(Open.Sum(static lot => lot.Ratio), 999_990, 1_000_000);
            // Each draw takes its prize out of the pot: ten are open before the first and one
            // before the tenth.
            Assert.Equal(11 - draw, Open.Count);
            Online.SendCostumeGacha(1, Online.OnReceiveCostumeGacha);
            // Progress alone is not enough to wait for: the next draw must not start while an
            // answer is still on its way.
            FramesUntil(() => Progress?.progress == draw && NetManager.Instance.WaitingCount == 0);
        }
        // Ten bits set make 1023, so each prize was won just once. The ten draws have cost 5000 of
        // the 5500 diamonds together.
        Assert.Equal(((1 << 10) - 1, 500), (Progress!.reward_step, User.PlayerData!.diamond));   // one of the prizes
        Assert.NotNull(User.FindCostumeBagData(ClothesOfNeve));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetCostumeGacha>(static (ask, heard) => ask.Send(1, heard)));

        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetCostumeSell>(static (ask, heard) => ask.Send(ClothesOfNeve, 1, heard)));   // the last one stays
    }

    [Fact]
    public void Who_cannot_pay_a_draw_has_not_begun_to_draw()
    {
        ServerTime.Ahead = sinceNeve;
        SignIn();
        Assert.Equal(RESULT_CODE.ERR_CAN_NOT_PAY_COST, Code<NetCostumeGacha>(static (ask, heard) => ask.Send(1, heard)));
        Restart();
        SignIn();
        // Looked at after a restart, so that it is the server's saved state that has no record,
        // not just the client's.
        Assert.Null(Progress);
    }

    /// <summary>What was won, and the chance of the last prize in a million. Three prizes inherit, the highest first.</summary>
    [Theory]
    [InlineData(0, 5_000)]
    [InlineData(0b1, 5_000)]
    [InlineData(0b11_0000_0001, 0)]
    [InlineData(0b01_1000_0000, 60_000)]
    public void The_chances_of_won_prizes_fall_to_the_next_heir(int won, int chanceOfLast)
    {
        // In the last case bits 7 and 8 are won, so bit 9 has its own 5,000 and 55,000 more from
        // them. With only bit 0 won it keeps 5,000, as a higher heir is still there to take that
        // share.
        var open = CostumeLots.FindOpen(TableManager.Instance, 1, won);
        // Find gives the default tuple when the prize is no longer open, and its Ratio is 0; that
        // is what the case with bit 9 won expects.
        Assert.Equal(chanceOfLast, open.Find(static lot => lot.Prize.reward_step_bit == 9).Ratio);
        Assert.InRange(open.Sum(static lot => lot.Ratio), 999_990, 1_000_000);
    }
}
