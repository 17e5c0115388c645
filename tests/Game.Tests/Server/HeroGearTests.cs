/*
 * Tests a single hero's growth through the client against the server: traits of the player's grade
 * and of the hero, the special weapon, the six ordinary pieces and essence mastery. Each test
 * signs in with just the goods it needs, sends a request by a window, by the online manager or
 * directly, and waits frame by frame for the answer. Results are then read from the client's state
 * or from the saved player. Wear and Roll turn a request into a result code, while StatOfRowen and
 * Deck read what the client holds after the answer.
 */
namespace Quellmoor.Game.Tests;

/// <summary>What a single hero has for itself: its weapon and its traits.</summary>
public sealed class HeroGearTests : OwnedTest
{
    /// <summary>
    /// The pairs must match the tables: the weapon of Brina is expected to be refused on Rowen, and
    /// the weapon of Rowen to raise her battle points.
    /// </summary>
    private const int Rowen = 20005, Brina = 20008, WeaponOfRowen = 60005, WeaponOfBrina = 60008;

    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 2)]
    public void The_players_own_grade_opens_her_traits_one_by_one(int grade, int traits)
    {
        // The price is looked up for option 0 with no locks, and that very amount is given, so one
        // roll can be paid for.
        var price = TraitPrice.Find(Server.Tables, TRAIT_TYPE.PLAYER_GRADE, 0, [])!.Value;
        SignInWith(new Reward(price.RewardType, price.TableId, price.Amount));
        Change(player =>
        {
            // The grade is set on the server's player directly, so no materials are needed to
            // reach it.
            player.Player.grade = grade;
            player.Change("player");
        });
        Ask<NetRerollPlayerTraitDeckSlot>(static (ask, heard) => ask.Send(1, [], heard));
        // At grade 1 there may be no deck at all. The comparison with a missing deck is then false
        // for each slot, and the count is 0 as expected.
        var deck = Saved(User.Pid).traitDeckList.Find(static deck => deck.trait_type == (int)TRAIT_TYPE.PLAYER_GRADE);
        // Eight slots are looked at, more than should be open, so that a trait beyond the grade
        // would be counted too.
        Assert.Equal(traits, Enumerable.Range(0, 8).Count(slot => deck?.GetTraitIndex(slot) > 0));
    }

    [Fact]
    public void Another_deck_of_traits_says_how_much_weaker_it_makes_the_party()
    {
        SignIn();
        Server.Act(() =>
        {
            var player = Server.FindPlayer(User.Pid)!;
            // Traits of other kinds count as 0, so the highest attack trait wins and its loss is
            // sure to weigh in the comparison.
            var strong = player.Tables.TraitTableData.FindGroupData(TRAIT_TYPE.PLAYER_GRADE)!.MaxBy(static trait =>
                trait.stat_list[0].StatType == STAT_TYPE.ATK_RATIO ? trait.grade : 0)!;
            (player.Player.grade, player.Player.trait_deck_idx) = (strong.slot + 1, 1);
            var deck = new NetTraitDeckData { pid = User.Pid, trait_type = (int)TRAIT_TYPE.PLAYER_GRADE, index = 1 };
            // Slots in the table start at 1 and the fields at 0, so a trait of slot 3 goes into
            // trait_2_idx.
            typeof(NetTraitDeckData).GetField($"trait_{strong.slot - 1}_idx")!.SetValue(deck, strong.idx);
            player.Data.traitDeckList.Add(deck);
            player.ChangeAll();
        });
        Restart();
        SignIn();
        // Deck 1 is in use and holds the strong trait, while nothing was put into this one, so
        // choosing it must lose strength.
        Open<UiGrowthRankUpWindow>().OnClickDeck(2);
        FramesUntil(static () => UiSimpleMessagePopupWindow.IsOpened);
        Assert.Contains(Texts(UiSimpleMessagePopupWindow.Instance!.Owner), static text => text.Contains("<color=red> - "));
    }

    [Fact]
    public void The_weapon_made_for_a_hero_makes_it_stronger_as_long_as_it_is_worn()
    {
        // Of three copies one is the weapon itself and one pays for level 2, which leaves the
        // amount of 1 awaited below.
        SignInWith(new(REWARD_TYPE.HERO, Rowen, 1), new(REWARD_TYPE.EQUIPMENT, WeaponOfRowen, 3));
        var slot = Make<UiSpecialEquipmentSlot>();
        slot.SetInfo(Rowen);
        var bare = User.StatData.GetBattlePoint(Rowen);
        slot.OnClickSpecialEquip();
        // The click only sends a request, and the points rise when the answer has been applied
        // some frames later.
        FramesUntil(() => User.StatData.GetBattlePoint(Rowen) > bare);
        var armed = User.StatData.GetBattlePoint(Rowen);
        var damage = DamageOfRowen();

        slot.OnClickEnhance();                                          // a copy for a level; the first piece is the weapon itself
        FramesUntil(() => User.FindEquipmentBagData(WeaponOfRowen) is { level: 2, amount: 1 });
        Assert.Equal(damage + 60, DamageOfRowen());
        AssertKept();

        slot.SetInfo(Rowen);
        Frames(2, SingleRequest.SecondPress);                           // sooner it would be the second press of the first time
        slot.OnClickSpecialEquip();
        FramesUntil(() => User.StatData.GetBattlePoint(Rowen) < armed);
        // The weapon has level 2 by now, yet the points are exactly those from before: its level
        // counts only while it is worn.
        Assert.Equal(bare, User.StatData.GetBattlePoint(Rowen));
    }

    /// <summary>
    /// The player owns Rowen and the weapon of Brina, so each refused pair fails for one reason
    /// alone. A weapon of 0 means none and is accepted even when nothing is worn.
    /// </summary>
    [Theory]
    [InlineData(Rowen, WeaponOfBrina, RESULT_CODE.ERR_NOT_EXIST)]           // somebody else's
    [InlineData(Brina, WeaponOfBrina, RESULT_CODE.ERR_INVALID_PARAMETER)]   // who has not been met
    [InlineData(Rowen, WeaponOfRowen, RESULT_CODE.ERR_NOT_EXIST)]           // which has not been found
    [InlineData(Rowen, 0, RESULT_CODE.OK)]
    public void Nobody_carries_what_is_not_there_or_belongs_to_another(int heroIdx, int weaponIdx, RESULT_CODE code)
    {
        SignInWith(new(REWARD_TYPE.HERO, Rowen, 1), new(REWARD_TYPE.EQUIPMENT, WeaponOfBrina, 1));
        Assert.Equal(code, Code<NetEquipSpecialEquipment>((ask, heard) => ask.Send(heroIdx, weaponIdx, heard)));
    }

    [Fact]
    public void Locked_traits_stay_and_make_the_others_dearer()
    {
        // The copies of Rowen pay for her ranks, the single token for one roll with option 0, and
        // the diamonds for rolls with option 1.
        SignInWith(new(REWARD_TYPE.HERO, Rowen, 4), new(REWARD_TYPE.DIAMOND, 0, 200), new(REWARD_TYPE.TOKEN, TableUtil.REROLL_TRAIT_TOKEN_ID, 1));
        // A refused roll costs nothing: the only token is still there for the successful roll
        // further down.
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Roll(0, 0));    // she has not awakened yet
        Online.SendEnhanceHeroRankAll(Online.OnReceiveEnhanceHeroRankAll);
        FramesUntil(static () => User.FindHeroBagData(Rowen) is { rank: 3 });

        Assert.Equal(RESULT_CODE.OK, Roll(0, 1));                       // an empty slot cannot be kept
        // This copy is kept for the comparison after the next roll, which changes the client's own
        // deck.
        var deck = Deck();
        Assert.All(Enumerable.Range(0, 3), slot => Assert.NotEqual(0, deck.GetTraitIndex(slot)));
        Assert.Equal(0, deck.GetTraitIndex(3));                         // it opens with the grade
        Assert.Equal(RESULT_CODE.ERR_NOT_ENOUGH, Roll(0, 0));           // there was one brush

        // Locks go by slot, so this keeps slots 0 and 1 and rolls the third. The price of 100 is
        // half of the 200 diamonds.
        Assert.Equal(RESULT_CODE.OK, Roll(1, 1, 1));
        Assert.Equal(100, User.PlayerData!.diamond);                    // 50, and 25 for each lock
        Assert.Equal((deck.trait_0_idx, deck.trait_1_idx), (Deck().trait_0_idx, Deck().trait_1_idx));
        // With all three open slots locked nothing is left to roll. At the rate above it would
        // cost 125 with 100 left, so the locks are judged before the purse.
        Assert.Equal(RESULT_CODE.ERR_CANNOT_CHANGE, Roll(1, 1, 1, 1));
    }

    [Fact]
    public void Rolling_by_itself_waits_for_each_result_and_stops_at_the_wanted_one()
    {
        SignInWith(new(REWARD_TYPE.HERO, Rowen, 4), new(REWARD_TYPE.TOKEN, TableUtil.REROLL_TRAIT_TOKEN_ID, 100));
        Online.SendEnhanceHeroRankAll(Online.OnReceiveEnhanceHeroRankAll);
        FramesUntil(static () => User.FindHeroBagData(Rowen) is { rank: 3 });
        var results = 0;
        // The function given to the constructor uses the roller itself, so the variable has to
        // exist before the object does. It is called only after Start, when the variable is set.
        TraitRoller roller = null!;
        roller = new TraitRoller(option => roller.Send<NetRerollHeroTraitDeckSlot>(
            heard => Online.SendRerollHeroTraitDeckSlot(Rowen, option, [0, 0, 0, 0, 0], heard),
            Online.OnReceiveRerollHeroTraitDeckSlot, Deck, () => results++));
        roller.Start(new AutoRerollTraitData(TRAIT_GRADE_TYPE.FINE, [STAT_TYPE.ATK_RATIO], 0));
        // Until the first result there may be no deck to copy, so the count is asked before
        // IsReached. A hundred rounds match the hundred tokens and end the test if the wanted
        // trait never comes.
        for (var round = 0; round < 100 && (results == 0 || !IsReached()); round++)
        {
            // The frames pass inside the server's own turn, so the roller is updated 180 times
            // while its request stays open.
            Server.Act(() => Watch(180));                               // three seconds without an answer
            FramesUntil(() => NetManager.Instance.WaitingCount == 0);
        }
        // The roller is watched on after the goal, since one that kept rolling could replace the
        // wanted trait.
        Watch(180);
        Assert.True(IsReached());
        // Each result that was heard costs one token: after 7 results 93 are left. A roll that was
        // paid for but not counted would show here.
        Assert.Equal(100 - results, User.GetRewardAmount(REWARD_TYPE.TOKEN, TableUtil.REROLL_TRAIT_TOKEN_ID));

        void Watch(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                roller.Update();
                Frames(1);
            }
        }

        static bool IsReached() => new AutoRerollTraitData(TRAIT_GRADE_TYPE.FINE, [STAT_TYPE.ATK_RATIO], 0).IsReachedBy(Deck());
    }

    [Fact]
    public void Six_pieces_keep_each_other_on_and_stay_when_the_grade_rises()
    {
        // Sword, armour, gauntlets, boots, ring and necklace of the first two families.
        int[] first = [40101, 41101, 41201, 41301, 41401, 41701], second = [.. first.Select(static piece => piece + 4)];
        // The bag gets one piece for each slot and, of the second family, only the sword, 40105.
        SignInWith([new(REWARD_TYPE.HERO, Rowen, 1), .. first.Append(second[0]).Select(static piece => new Reward(REWARD_TYPE.EQUIPMENT, piece, 1))]);
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Wear(0, second[0]));        // not yet
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Wear(1, first[0]));         // not there
        var attack = StatOfRowen(STAT_TYPE.ATK_RATIO);
        var hitPoints = StatOfRowen(STAT_TYPE.MAX_HP_RATIO);
        for (var slot = 0; slot < first.Length; slot++)
        {
            // The rise in grade is tried before each piece, with none to five worn, and must be
            // refused each time.
            Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetEnhanceHeroEquipGrade>(static (ask, heard) => ask.Send(Rowen, heard)));
            Assert.Equal(RESULT_CODE.OK, Wear(slot, first[slot]));
            // Each piece adds 100 to one of the two values, so their joint gain counts the pieces:
            // 300 after the third. It also shows that wearing one piece leaves the earlier ones
            // on.
            Assert.Equal(slot + 1, (StatOfRowen(STAT_TYPE.ATK_RATIO) - attack + StatOfRowen(STAT_TYPE.MAX_HP_RATIO) - hitPoints) / 100);
            Assert.Equal(0, User.FindEquipmentBagData(first[slot])!.amount);
        }
        Online.SendEnhanceHeroEquipGrade(Rowen, Online.OnReceiveEnhanceHeroEquipGrade);
        FramesUntil(static () => User.FindHeroEquipData(Rowen) is { grade: 2 });
        // The six pieces gave 300 to each value, and the new grade takes nothing of that away.
        Assert.Equal((attack + 300, hitPoints + 300), (StatOfRowen(STAT_TYPE.ATK_RATIO), StatOfRowen(STAT_TYPE.MAX_HP_RATIO)));
        Assert.Equal(RESULT_CODE.OK, Wear(0, second[0]));
        // The second sword gives 200 in place of the first one's 100, hence 400 instead of 300.
        Assert.Equal((attack + 400, 1), (StatOfRowen(STAT_TYPE.ATK_RATIO), User.FindEquipmentBagData(first[0])!.amount));   // the old one is back
        AssertKept();
    }

    [Fact]
    public void The_first_drop_of_essence_always_works_and_each_attempt_costs()
    {
        SignInWith(new(REWARD_TYPE.HERO, Rowen, 1), new(REWARD_TYPE.TOKEN, 700008, 12));
        // Mastery starts at 0 and no level can be skipped, so 2 is refused. Brina is refused
        // because the player does not have her.
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetEnhanceHeroEssenceMastery>(static (ask, heard) => ask.Send(Rowen, 2, heard)));
        Assert.Equal(RESULT_CODE.ERR_INVALID_PARAMETER, Code<NetEnhanceHeroEssenceMastery>(static (ask, heard) => ask.Send(Brina, 1, heard)));
        var damage = DamageOfRowen();
        Online.SendEnhanceHeroEssenceMastery(Rowen, 1, Online.OnReceiveEnhanceHeroEssenceMastery);
        FramesUntil(static () => User.GetMasteryLevel(MASTERY_TYPE.HERO, Rowen) == 1);
        // One attempt costs 5 of the 12 tokens. That 7 remain also shows that the two refusals
        // were free.
        Assert.Equal((damage + 20, 7), (DamageOfRowen(), User.GetRewardAmount(REWARD_TYPE.TOKEN, 700008)));
    }

    private static long DamageOfRowen() => StatOfRowen(STAT_TYPE.DAMAGE_RATIO);

    /// <summary>
    /// The value is worked out from the client's data, so a change must have been answered and
    /// applied before this is called.
    /// </summary>
    private static long StatOfRowen(STAT_TYPE type)
    {
        var stats = new ActorStats();
        User.StatData.TryGetHeroStats(stats, Rowen);
        return stats.FindStat(type).Value;
    }

    /// <summary>
    /// Returns a copy, so that a test can compare it with the deck after a later roll. The hero
    /// must have a deck already.
    /// </summary>
    private static NetTraitDeckData Deck()
    {
        var deck = new NetTraitDeckData();
        Extensions.Copy(deck, User.FindTraitDeckData((int)TRAIT_TYPE.HERO, Rowen)!);
        return deck;
    }

    /// <summary>
    /// Sends all six slots with a single one filled; the zeros leave the other slots as they are.
    /// The answer is also passed to the usual handler, so that the client's stats and bag are up to
    /// date for the checks that follow.
    /// </summary>
    private RESULT_CODE Wear(int slot, int piece)
    {
        var pieces = new int[6];
        pieces[slot] = piece;
        RESULT_CODE? code = null;
        Online.SendHeroEquipEquipment(Rowen, pieces, ev =>
        {
            code = (RESULT_CODE)ev.resultCode;
            Online.OnReceiveHeroEquipEquipment(ev);
        });
        FramesUntil(() => code is not null);
        return code!.Value;
    }

    /// <summary>
    /// Each lock is 1 to keep the trait of that slot or 0 to roll it. The code is noted before the
    /// usual handler applies the answer to the client's deck and purse.
    /// </summary>
    private RESULT_CODE Roll(int option, params int[] locks)
    {
        RESULT_CODE? code = null;
        Online.SendRerollHeroTraitDeckSlot(Rowen, option, locks, ev =>
        {
            code = (RESULT_CODE)ev.resultCode;
            Online.OnReceiveRerollHeroTraitDeckSlot(ev);
        });
        FramesUntil(() => code is not null);
        return code!.Value;
    }
}
