/*
 * Opens the windows for heroes, costumes, skills and growth, and can bring a player's collection
 * to its end beforehand. The actions in Heroes mostly start from OpenHero, OpenTraits or
 * OfferGrowth, which reach a parent window as a player would, and then press on from there. On the
 * data side FinishGrowth is the one filling, shared by the :done states; it writes straight into
 * the player's lists and uses a Ledger for masteries, costumes and lottery progress. Its top
 * values come from the game's tables, so they follow when the tables change.
 */
using Quellmoor.Engine;
using Quellmoor.Game;
using Quellmoor.Server;

namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    /// <summary>
    /// An upper limit for the awakening list: heroes are taken in table order, those not owned are
    /// dropped first, and a player with fewer gets a shorter list.
    /// </summary>
    private const int Awakened = 11;
    /// <summary>
    /// Chosen for the trait sheet, and for the wardrobe when the player owns this hero; otherwise
    /// the wardrobe falls back to the main hero.
    /// </summary>
    private const int AwakenedHero = 20008;
    private const int GrownSteps = 4;
    /// <summary>
    /// This and the numbers up to BestOfBagSheet are passed to OnClickOpenTab, so they must match
    /// the tab numbers of the hero window.
    /// </summary>
    private const int StatTab = 1;
    private const int AwakeningTab = 2;
    private const int TraitSheet = 3;
    private const int WeaponSheet = 4;
    private const int EssenceSheet = 5;
    private const int GearSheet = 6;
    private const int BestOfBagSheet = 7;

    /// <summary>
    /// The names must differ, as ToDictionary throws on a repeated key. The cast gives the values
    /// the type Filling, which a bare method group would not.
    /// </summary>
    private static Dictionary<string, Filling> HeroFillings => new[]
    {
        nameof(UiHeroDetailPopupWindow), nameof(UiHeroAwakeningTabWindow), nameof(UiHeroTraitTabWindow), nameof(UiHeroEquipmentTabWindow),
        nameof(UiHeroEssenceEnhanceTabWindow), nameof(UiHeroEquipmentRankTabWindow), nameof(UiHeroSpecialWeaponTabWindow),
        nameof(UiHeroCostumePopupWindow), nameof(UiHeroCostumeEventPopupWindow), nameof(UiCostumeStatInfoWindow), nameof(UiGrowthPetTabWindow),
        nameof(UiCollectionBookPopupWindow), nameof(UiInventoryPopupWindow),
    }.ToDictionary(static window => $"{window}:done", static _ => (Filling)FinishGrowth);

    /// <summary>Heroes, skills and growth.</summary>
    private static Dictionary<string, Action> Heroes => new()
    {
        [nameof(UiHeroDetailPopupWindow)] = static () => OpenHero(),
        [nameof(UiHeroStatTabWindow)] = static () => OpenHero().OnClickOpenTab(StatTab),
        [nameof(UiHeroAwakeningTabWindow)] = static () => OpenHero().OnClickOpenTab(AwakeningTab),
        [nameof(UiHeroTraitTabWindow)] = static () => OpenHero(AwakenedHero).OnClickOpenTab(TraitSheet),
        [nameof(UiHeroEquipmentTabWindow)] = static () => OpenHero().OnClickOpenTab(WeaponSheet),
        [nameof(UiHeroEssenceEnhanceTabWindow)] = static () => OpenHero().OnClickOpenTab(EssenceSheet),
        [nameof(UiHeroEquipmentRankTabWindow)] = static () => OpenHero().OnClickOpenTab(GearSheet),
        [nameof(UiHeroSpecialWeaponTabWindow)] = static () => OpenHero().OnClickOpenTab(BestOfBagSheet),
        [nameof(UiHeroCostumePopupWindow)] = static () => OpenWardrobe(),
        [nameof(UiCostumePurchasePopupWindow)] = static () =>
        {
            // The first costume that is marked buyable and belongs to an owned hero, since the
            // window is reached through that hero's own page.
            var forSale = TableManager.Instance.CostumeTableData.Infos.Find(
                static costume => costume.buyable == 1 && UserManager.Instance.FindHeroBagData(costume.hero_idx) is not null);
            OpenHero(forSale?.hero_idx ?? GameUtil.MAIN_HERO_IDX).OnClickCostume();
            // Presses the first slot that offers a purchase; if there is none, the wardrobe simply
            // stays open.
            UIManager.Instance.FindOpenedWindow<UiHeroCostumePopupWindow>()!.Owner.GetAllBelow<UiCostumeSlot>()
                .Find(static slot => slot.State == UiCostumeSlot.SLOT_STATE.PURCHASE)?.OnClickPurchase();
        },
        [nameof(UiSkillDetailPopupWindow)] = static () =>
            OpenHero().Owner.GetAllBelow<UiSkillSlot>().Last(static slot => slot.Owner.ActiveInHierarchy).OnClickSlot(),
        [nameof(UiSpineIllustDisplayWindow)] = static () => OpenHero().OnClickIllustDisplayer(),
        [nameof(UiHeroAwakeningListPopupWindow)] = static () => UiUtil.OpenAwakeningList(
            [.. TableManager.Instance.HeroTableData.Infos.Select(static hero => UserManager.Instance.FindHeroBagData(hero.idx)).OfType<NetBagData>().Take(Awakened)]),
        [nameof(UiSkillCutscene)] = static () =>
        {
            foreach (var heroIdx in UserManager.Instance.FindIdleHeroDeckData().GetHeroIndexes().Take(3))
            {
                // A hero without a standing figure is skipped, so fewer than three cutscenes may
                // be added.
                if (SpineUtil.TryGetHeroStandPrefab(heroIdx, out var figure, out _, out _, out _))
                    UiBattleWindow.Instance!.Owner.GetBelow<UiSkillCutscene>()!.AddCutscene(figure);
            }
        },
        [nameof(UiGrowthStatAcquirePopupWindow)] = static () => OfferGrowth(GrownSteps),
        [nameof(UiGrowthStatBatchAcquirePopupWindow)] = static () =>
        {
            // The acquire button sits on the window that this step opens, so the order matters; if
            // that window did not open, nothing is pressed.
            OfferGrowth(GrownSteps);
            UIManager.Instance.FindOpenedWindow<UiGrowthStatAcquirePopupWindow>()?.OnClickAcquire();
        },
        [nameof(UiGrowthRankStatSlot)] = static () => OpenTraits(),
        [nameof(UiAutoRerollTraitPopupWindow)] = static () => OpenTraits()?.OnClickAutoRerollStat(),
        [nameof(UiTraitRatioPopupWindow)] = static () => OpenTraits()?.OnclickRatio(),
    };

    /// <summary>From the list, so that the arrows lead on.</summary>
    private static UiHeroDetailPopupWindow OpenHero(int heroIdx = 0)
    {
        var list = OpenByBar<UiHeroListPopupWindow>()!;   // open from the first day
        // A hero that is not in the filtered list, as with the default 0, gives way to the first
        // slot, so the list must hold at least one hero.
        list.OnClickHeroSlot(list.FilteredHeros.FirstOrDefault(slot => slot.GetHeroIdx() == heroIdx) ?? list.FilteredHeros[0]);
        var window = UIManager.Instance.FindOpenedWindow<UiHeroDetailPopupWindow>()!;
        Layout.RebuildNow(window.Owner.Ui);   // skills that are pressed keep their places
        return window;
    }

    /// <summary>Linnea has one from the first day.</summary>
    private static void OpenWardrobe() =>
        OpenHero(UserManager.Instance.FindHeroBagData(AwakenedHero) is null ? GameUtil.MAIN_HERO_IDX : AwakenedHero).OnClickCostume();

    /// <summary>Heroes, pets, gear and cards at their last step, all prizes won, all collections complete.</summary>
    private static void FinishGrowth(ServerPlayer player, GameServer server)
    {
        var data = player.Data;
        var tables = player.Tables;
        var ledger = new Ledger(player);
        // The last row of a table is taken as the highest rank, which relies on the rows being in
        // rising order.
        var (heroRank, petRank) = (tables.HeroRankTableData.Infos[^1], tables.PetRankCostTableData.Infos[^1]);
        // Gear is different: its top rank is the row whose rank-up type is NONE, wherever it
        // stands in the table.
        var gearRank = tables.EquipmentRankTableData.Infos.Find(static rank => rank.rankup_type == RANKUP_TYPE.NONE)!;
        Raise(data.heroList, heroRank.rank, heroRank.max_level);
        Raise(data.equipmentList, gearRank.rank, gearRank.max_level);
        Raise(data.petList, petRank.rank, petRank.max_level);
        // Cards have no common limit, so each one takes the maximum from its own table row.
        foreach (var card in data.monsterCardList)
            card.level = tables.MonsterCardTableData.FindData(card.attr_idx)!.max_level;
        foreach (var hero in data.heroList)
        {
            ledger.SetMastery(MASTERY_TYPE.HERO, hero.attr_idx, tables.EssenceTableData.Infos[0].max_level);
            var equip = player.OpenHeroEquip(hero.attr_idx);
            // The grade has to be set before the slots are filled, because the search below
            // compares pieces with equip.grade.
            equip.grade = tables.HeroEquipGradeTableData.Infos[^1].grade;
            // Takes the first piece of that grade whose type suits this hero's slot; where the
            // table has none, the slot gets 0.
            foreach (var slot in tables.HeroEquipGradeTableData.Infos[^1].equip_slots)
                equip.SetEquipmentIdx(slot, tables.EquipmentTableData.Infos.Find(piece =>
                    piece.hero_equip_grade == equip.grade && piece.equip_slot == tables.HeroTableData.FindData(hero.attr_idx)!.ToEquipType(slot))?.idx ?? 0);
        }
        foreach (var level in tables.CollectionLevelTableData.Infos)
            ledger.SetMastery(MASTERY_TYPE.COLLECTION, level.idx, level.level);
        // One of each costume in the table is added, without asking which the player already has.
        ledger.Add([.. tables.CostumeTableData.Infos.Select(static costume => new Reward(REWARD_TYPE.COSTUME, costume.idx, 1))]);
        foreach (var lottery in tables.CostumeGachaTableData.Infos)
        {
            var prizes = tables.CostumeGachaRewardTableData.FindGroupData(lottery.idx)!.Count;
            var progress = ledger.OpenProgress(PROGRESSIVE_REWARD_TYPE.COSTUME_GACHA, lottery.progressive_reward_idx);
            progress.progress = prizes;
            // One bit for each prize, all of them set: with 5 prizes, (1 << 5) - 1 is 31, or 11111
            // in binary. An int has room for at most 31 such bits.
            progress.reward_step = (1 << prizes) - 1;
        }

        // Changes the entries in place and gives them all the same rank and level, whatever they
        // had before.
        static void Raise(List<NetBagData> things, int rank, int level) => things.ForEach(thing => (thing.rank, thing.level) = (rank, level));
    }

    /// <summary>So many steps above the one that the player has reached.</summary>
    private static void OfferGrowth(int steps)
    {
        if (OpenByBar<UiGrowthStatPopupWindow>() is not { } window)
            return;
        // Counts from the level already reached: at level 10 with 4 steps, the line for level 14
        // is pressed. First throws if the window has no such line.
        var level = UserUtil.GetStatGrowthLevel(1) + steps;
        window.OnClickSlot(window.Owner.GetAllBelow<UiGrowthStatSlot>().First(line => line.Level == level), 1);
    }

    private static UiGrowthRankUpWindow? OpenTraits()
    {
        var window = OpenByBar<UiGrowthRankUpWindow>();
        // The trait tab is chosen before the window is returned, so callers can press its buttons
        // at once; they use ?. because the bar may not open it.
        window?.OnClickTab((int)UiGrowthRankUpWindow.TAB_TYPE.TRAIT);
        return window;
    }
}
