/*
 * Gives an account its daily progress beside the road by plan instead of by play. Gather raises
 * relics, cards, teas and pets by a share of their daily number once the stage for each is
 * reached. RaiseCircles grants the collection levels that the heroes' levels have earned at that
 * moment, so it gains from being called after heroes were raised. Relics, cards and pet ranks are
 * changed directly in the account's data, while teas, collections and pet draws go through
 * ledgers.
 */
namespace Quellmoor.Game.Pace;

/// <summary>
/// What is found and raised beside the road: relics, cards, teas, pets, and the circles of friends among heroes. How much a day brings is
/// the plan of the game's balance; what it is worth stands in the tables.
/// </summary>
internal sealed class Keepsakes(PlayedAccount account)
{
    private const int PetStage = 10012, RelicStage = 10013, CardStage = 10035, TeaStage = 10041;
    private const int RelicLevelsADay = 5, CardLevelsADay = 8, TeaLevelsADay = 10, PetsADay = 6;
    private const int MostOfRelic = 100, MostOfCard = 30, MostOfTea = 90, MostOfPet = 11, PetLevelsOfRank = 10;

    /// <summary>
    /// The fixed seed lets the same calls draw the same pets in each run.
    /// </summary>
    private readonly Random dice = new(2);

    private TableManager Tables => account.Tables;

    public void Gather(double partOfDay, int reachedStage)
    {
        // Rounds up, so any part of a day brings at least one: a quarter gives 2 relic levels, 2
        // card levels, 3 tea levels and 2 pets.
        int Share(int aDay) => (int)Math.Ceiling(partOfDay * aDay);
        if (reachedStage >= RelicStage)
            Raise(BAG_TYPE.RELIC, Tables.RelicTableData.Infos.ConvertAll(static row => row.idx), Share(RelicLevelsADay), MostOfRelic);
        if (reachedStage >= CardStage)
            Raise(BAG_TYPE.MONSTER_CARD, Tables.MonsterCardTableData.Infos.ConvertAll(static row => row.idx), Share(CardLevelsADay), MostOfCard);
        if (reachedStage >= TeaStage)
            BrewTea(Share(TeaLevelsADay));
        if (reachedStage >= PetStage)
            CallPets(Share(PetsADay));
    }

    /// <summary>Heroes of one weapon whose levels together are high enough.</summary>
    public void RaiseCircles()
    {
        var levels = account.Data.heroList.ToDictionary(static hero => hero.attr_idx, static hero => hero.level);
        foreach (var circle in Tables.CollectionTableData.Infos.Where(static row => row is { bag_type: BAG_TYPE.HERO, target: COLLECTION_TARGET_TYPE.LEVEL }))
        {
            // Heroes that the player lacks count as 0.
            var sum = Tables.CollectionSetTableData.FindGroupData(circle.idx)?.Sum(member => levels.GetValueOrDefault(member.target_idx)) ?? 0;
            var level = account.Player.GetMastery(MASTERY_TYPE.COLLECTION, circle.idx);
            // One call may climb several levels: with targets 10, 20 and 30, a sum of 25 leads
            // from level 0 to 2, each with its own reward.
            while (Tables.CollectionLevelTableData.FindData(circle.idx, level + 1) is { } next && next.target_value <= sum)
            {
                var ledger = account.NewLedger();
                ledger.Add(next.reward_list);
                ledger.SetMastery(MASTERY_TYPE.COLLECTION, circle.idx, ++level);
            }
        }
    }

    /// <summary>Whatever is lowest.</summary>
    private void Raise(BAG_TYPE type, List<int> kinds, int levels, int most)
    {
        var bag = account.Player.OpenBag(type)!;
        for (; levels > 0; levels--)
        {
            // A thing not yet in the bag counts as level 0, so all are found before one reaches
            // level 2. At equal levels the table's order decides. Once the lowest is at the limit,
            // all are.
            var (kind, level) = kinds.Select(idx => (idx, bag.Find(thing => thing.attr_idx == idx)?.level ?? 0)).MinBy(static thing => thing.Item2);
            if (level >= most)
                return;
            if (bag.Find(thing => thing.attr_idx == kind) is { } known)
                known.level++;
            else
                bag.Add(new NetBagData { attr_idx = kind, level = 1, rank = 1 });
        }
    }

    /// <summary>Each tea opens when the one before is nearly perfect.</summary>
    private void BrewTea(int levels)
    {
        // All levels go to the first tea below 90, and none carry over: 85 and 10 more make 95,
        // and the next tea waits for the next call.
        if (Tables.PotionTableData.Infos.Find(tea => account.Player.GetMastery(MASTERY_TYPE.POTION, tea.idx) < MostOfTea) is { } next)
            account.NewLedger().SetMastery(MASTERY_TYPE.POTION, next.idx, account.Player.GetMastery(MASTERY_TYPE.POTION, next.idx) + levels);
    }

    /// <summary>The rarest walks along.</summary>
    private void CallPets(int times)
    {
        var chances = Tables.GachaRewardTableData.FindGroupData(
            Tables.GachaTableData.FindData(Tables.GachaGroupTableData.FindData(GACHA_GROUP_TYPE.PET, 1)!.gacha_0)!.reward_group_idx)!;
        for (; times > 0; times--)
        {
            // The draw runs from 0 to the sum less one, and each ratio is taken off until it falls
            // below 0. With ratios 50, 30 and 20, a draw of 60 becomes 10, then -20, and picks the
            // second.
            var draw = dice.Next(chances.Sum(static chance => chance.ratio));
            account.NewLedger().Add([chances.First(chance => (draw -= chance.ratio) < 0).reward]);
        }
        foreach (var pet in account.Data.petList)
        {
            // The amount must exceed the cost, so at least one piece is left: at a cost of 5, a
            // pet with 5 stays and one with 6 rises. The cost is asked anew for each rank.
            while (pet.rank < MostOfPet && UserManager.Instance.GetPetAwakeningCost(pet.attr_idx) is > 0 and var pieces && pet.amount > pieces)
                (pet.amount, pet.rank) = (pet.amount - pieces, pet.rank + 1);
            // The level follows from the rank alone: rank 3 gives 40.
            pet.level = PetLevelsOfRank * (pet.rank + 1);
        }
        // Needs at least one pet in the list; among equal grades the first is taken.
        account.Player.Player.pet_idx = account.Data.petList.MaxBy(pet => Tables.PetTableData.FindData(pet.attr_idx)!.grade)!.attr_idx;
    }
}
