/*
 * Checks how heroes gain levels and ranks, are sold, are placed in the formation and are sorted on
 * their cards. The constructor publishes small tables of its own, and the numbers which the tests
 * expect follow from their rows. MeetHeroes signs in and takes one daily reward, which supplies
 * the heroes, pieces and materials; the tests that need an account call it first. The sorting test
 * works on bare cards and needs no account.
 */
using System.Numerics;

namespace Quellmoor.Game.Tests;

/// <summary>Heroes grow, and take their places in the formation.</summary>
public sealed class HeroTests : NetTest
{
    private const int Linnea = GameUtil.MAIN_HERO_IDX, Rowen = 20005, Sere = 20009;

    /// <summary>
    /// The expected values below hang on these rows, so change them together. The levels up to 4
    /// cost 10 + 20 + 30 = 60 and the next one 400. Rank 1 ends at level 5, and the second place in
    /// the formation asks for stage 10001.
    /// </summary>
    public HeroTests() => PublishTables(
        ("Stage", Rows("idx|prev_stage_idx|next_stage_idx|stage_type|stage_group_idx", "10001|0|0|MAIN|1")),
        ("Hero", Rows(
            "idx|grade|actor_idx|weapon_slot|show_hero|sell_reward", $"{Linnea}|5|1|SWORD|YES|[ORB_POINT,5]", $"{Rowen}|3|1|SWORD|YES|[ORB_POINT,3]",
            $"{Sere}|3|1|BOW|YES|[ORB_POINT,3]")),
        ("HeroRank", Rows("rank|max_level|cost_amount_sr|cost_amount_ur", "1|5|2|1", "2|9|4|1")),
        ("HeroEnhanceCost", Rows("level|cost", "1|[HERO_EXP,10]", "2|[HERO_EXP,20]", "3|[HERO_EXP,30]", "4|[HERO_EXP,400]", "5|[HERO_EXP,1]")),
        ("ContentDeckSlot", Rows("idx|require_stage_idle|require_stage_dungeon", "1|0|0", "2|10001|10001")),
        ("DailyQuest", Rows(
            "idx|repeat_quest_type|clear_count|reward_list",
            $"1|LOGIN_DAILY|1|[HERO,{Rowen},4],[HERO,{Sere},1],[HERO_EXP,100],[TOKEN,{TableUtil.RESET_STONE_TOKEN_ID},1]")));

    private static UserManager User => UserManager.Instance;

    private static OnlineManager Online => OnlineManager.Instance;

    /// <summary>
    /// The first three places in order, with 0 for one where nobody stands.
    /// </summary>
    private static int[] Deck => User.FindIdleHeroDeckData().GetHeroIndexes()[..3];

    [Fact]
    public void A_hero_grows_as_far_as_lore_and_rank_allow_and_can_begin_again()
    {
        MeetHeroes();
        var rowen = User.FindHeroBagData(Rowen)!;
        Online.SendEnhanceHero(Rowen, 4, Online.OnReceiveEnhanceHero);
        FramesUntil(() => rowen.level == 4);
        // The reward had 100, and the way from level 1 to 4 costs 60.
        Assert.Equal(40, User.PlayerData!.hero_exp);
        // Level 5 is within the rank but costs 400, and 40 are left. Level 6 lies beyond the 5
        // levels of rank 1, and that is a different refusal.
        Assert.Equal(RESULT_CODE.ERR_CAN_NOT_PAY_COST, Code<NetEnhanceHero>((ask, heard) => ask.Send(Rowen, 5, heard)));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetEnhanceHero>((ask, heard) => ask.Send(Rowen, 6, heard)));

        Online.SendEnhanceHeroRank(Rowen, 2, Online.OnReceiveEnhanceHeroRank);
        FramesUntil(() => rowen.rank == 2);
        // Four of Rowen came: himself and three pieces. The first awakening takes 2, so 1 is left,
        // too little for the 4 of the next.
        Assert.Equal(1, rowen.amount);
        Assert.Equal(RESULT_CODE.ERR_CAN_NOT_PAY_COST, Code<NetEnhanceHeroRank>((ask, heard) => ask.Send(Rowen, 3, heard)));

        Online.SendResetHeroLevel(Rowen, Online.OnReceiveResetHeroLevel);
        FramesUntil(() => rowen.level == 1);
        // The 60 that were spent come back, the rank stays, and the only reset stone is used up.
        Assert.Equal((100, 2, 0), (User.PlayerData.hero_exp, rowen.rank, (int)User.GetRewardAmount(REWARD_TYPE.TOKEN, TableUtil.RESET_STONE_TOKEN_ID)));

        // What the client knows is noted before the restart and compared after it, so anything
        // that was changed but not stored shows up.
        var before = AccountLines.Read();
        Restart();
        SignIn();
        Assert.Empty(AccountLines.ReadChanges(before));
    }

    [Fact]
    public void Only_pieces_that_no_awakening_wants_are_sold()
    {
        MeetHeroes();
        // At rank 1 an awakening could still use Rowen's pieces, and Sere has none. With nothing
        // to sell the request is refused.
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetSellHeroAll>(static (ask, heard) => ask.Send(heard)));
        Change(player =>
        {
            // The last row of HeroRank leads from rank 2 to 3, so at 3 nothing is left to awaken.
            player.OpenBag(BAG_TYPE.HERO)!.Find(static hero => hero.attr_idx == Rowen)!.rank = 3;
        });
        // Three pieces at 3 orb points each. Single also shows that Sere adds nothing.
        Assert.Equal("9", Assert.Single(Ask<NetSellHeroAll>(static (ask, heard) => ask.Send(heard)).rewardList).amount);
        Assert.Equal(0, Saved(User.Pid).heroList.Find(static hero => hero.attr_idx == Rowen)!.amount);
    }

    [Fact]
    public void Heroes_join_change_places_and_leave_but_Linnea_stays()
    {
        MeetHeroes();
        // Opens the second place for the window, which goes by the client's own data.
        User.PlayerData!.stage_idx = 10001;
        var window = Templates.Make(nameof(UiHeroDeckPopupWindow))!.Get<UiHeroDeckPopupWindow>()!;
        window.Open();
        Choose(Rowen);
        window.OnClickEquipSlot();
        FramesUntil(() => Deck.SequenceEqual([Rowen, Linnea, 0]));

        Choose(Sere);
        window.OnClickEquipSlot();                                      // both places are taken
        // A refusal gives nothing to wait for, so some frames pass in which a wrong change could
        // arrive.
        Frames(30);
        Assert.DoesNotContain(Sere, Deck);
        window.OnClickEquipDeck(1);                                     // but somebody can make room
        FramesUntil(() => Deck.SequenceEqual([Rowen, Sere, 0]));
        Choose(Sere);
        // Sere is already in the party. She must not stand there twice, so Rowen gets the place
        // she leaves.
        window.OnClickEquipDeck(0);                                     // now they change places
        FramesUntil(() => Deck.SequenceEqual([Sere, Rowen, 0]));
        Assert.Equal(0, User.FindIdleHeroDeckData()!.leader_index);     // and she still leads

        window.OnClickAutoOrganize();
        FramesUntil(() => Deck.Contains(Linnea));
        // The first press has to be finished before this one, or the party could still be bettered
        // and the message would not come.
        window.OnClickAutoOrganize();                                   // there is nothing to better
        Assert.Equal(StringId.STRING_ID_80069, UiSimpleMessagePopupWindow.Instance!.Message);
        Choose(Linnea);
        window.OnClickUnequipDeck();
        Frames(30);
        Assert.Contains(Linnea, Deck);

        // Goes through the card's own click, as a player would, and throws if the hero has no
        // card.
        void Choose(int heroIdx) => window.GetHeroButton(heroIdx)!.Click.Invoke();
    }

    [Fact]
    public void Another_party_goes_on_the_road_and_is_there_the_next_time()
    {
        MeetHeroes();
        Online.SendChangeHeroDeck(DECK_TYPE.IDLE_2, Online.OnReceiveChangeHeroDeck);
        FramesUntil(static () => User.IdleDeckType == DECK_TYPE.IDLE_2);
        // The new server knows the choice only from the disk, and the client hears of it by
        // signing in.
        Restart();
        SignIn();
        Assert.Equal(DECK_TYPE.IDLE_2, User.IdleDeckType);
    }

    /// <summary>Sort order, grade, level and power of two cards; the first is the one that stands in front.</summary>
    [Theory]
    [InlineData(HERO_SORT_TYPE.POWER_DOWN, 200000, 1, 1, 1, 199999, 5, 9, 9)]    // in the order of the deck
    [InlineData(HERO_SORT_TYPE.GRADE_DOWN, 199995, 1, 1, 1, 80000, 5, 9, 9)]     // whoever fights before whoever rests
    [InlineData(HERO_SORT_TYPE.GRADE_DOWN, 80000, 1, 1, 1, -20005, 5, 0, 0)]     // strangers last
    [InlineData(HERO_SORT_TYPE.GRADE_DOWN, 80000, 5, 1, 1, 79000, 3, 9, 9)]
    [InlineData(HERO_SORT_TYPE.LEVEL_UP, 80000, 5, 1, 9, 79000, 5, 2, 1)]
    [InlineData(HERO_SORT_TYPE.POWER_DOWN, 80000, 5, 1, 9, 79000, 5, 2, 1)]
    [InlineData(HERO_SORT_TYPE.GRADE_UP, 79000, 5, 1, 1, 80000, 5, 2, 2)]        // the newer hero among equals
    public void Cards_stand_in_order(
        HERO_SORT_TYPE type, int order, int grade, int level, int power, int otherOrder, int otherGrade, int otherLevel, int otherPower)
    {
        // Card takes power, level and grade in another order than the cases list them. In the
        // fourth case grade 5 stands before grade 3, though level and power are 1 against 9.
        var (first, second) = (new Card(order, power, level, grade), new Card(otherOrder, otherPower, otherLevel, otherGrade));
        Assert.True(UiHeroSorter.SortByOrder(first, second, type) < 0);
        // Swapped cards must give the opposite sign, or the order would depend on which card is
        // compared first.
        Assert.True(UiHeroSorter.SortByOrder(second, first, type) > 0);
    }

    /// <summary>
    /// Carries just the values the sorter compares, so no window has to be built.
    /// </summary>
    private sealed record Card(int SortOrder, BigInteger BattlePoint, int HeroLevel, int HeroGrade) : ISortHeroSlot;

    /// <summary>
    /// Signing in is enough for the login quest. A hero's first piece is himself, so Rowen is left
    /// with three and Sere with none. Both must be there before a test goes on.
    /// </summary>
    private void MeetHeroes()
    {
        SignIn();
        Online.SendRewardDailyQuest(1);
        FramesUntil(static () => User.FindHeroBagData(Sere) is not null);
    }
}
