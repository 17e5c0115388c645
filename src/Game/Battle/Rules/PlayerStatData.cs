/*
 * Holds the records of one account, keyed for lookup, and the numbers from which its stats are
 * worked out. The constructors fill it mostly through the Set methods, and nearly all that take a
 * list empty it, so a caller that still needs its list must pass a copy. Only the constructor with
 * an IAccount ends in ApplyStats; after the others the stats are empty until somebody calls it.
 * The setters for grade, grade traits, training rank, pet and title raise IsDirty. Those that
 * replace whole collections do not, and ApplyStats does not lower the flag: that is left to
 * SetDirty.
 */
namespace Quellmoor.Game;

/// <summary>All that an account owns and grows, and the stats that come of it.</summary>
public sealed partial class PlayerStatData
{
    private const int BestCandidates = 5;

    /// <summary>The benefits that come with the advertisement pass.</summary>
    private static readonly int[] passBenefits = [1, 2, 3];

    /// <summary>The stats by whom they count for, see <see cref="STAT_CATEGORY_TYPE"/>.</summary>
    public readonly ActorStats[] PlayerStats = [new(), new(), new(), new(), new(), new()];

    public readonly Dictionary<MASTERY_TYPE, Dictionary<int, NetMasteryData>> MasteryDatas = [];
    public readonly Dictionary<int, NetBagData> EquipmentDatas = [];
    /// <summary>
    /// The dictionary itself is the source under which hero stats are added, so it is refilled and
    /// never replaced; otherwise RemoveStats would not find them. Relics, monster cards, pets,
    /// costumes, benefits, schedules, orbs and titles work alike.
    /// </summary>
    public readonly Dictionary<int, NetBagData> HeroDatas = [];
    public readonly Dictionary<int, NetBagData> RelicDatas = [];
    public readonly Dictionary<int, NetBagData> MonsterCardDatas = [];
    public readonly Dictionary<int, NetBagData> PetDatas = [];
    public readonly Dictionary<int, NetBagData> CostumeDatas = [];
    public readonly Dictionary<int, NetHeroEquipData> HeroEquipDatas = [];
    public readonly Dictionary<int, NetBenefitData> BenefitDatas = [];
    public readonly Dictionary<int, NetBenefitScheduleData> BenefitScheduleDatas = [];
    public readonly Dictionary<ORB_EQUIP_SLOT_TYPE, NetOrbEquipmentData> OrbEquipmentDatas = [];
    public readonly List<NetTitleData> TitleDatas = [];

    /// <summary>The best equipment ever owned of each <see cref="EQUIP_TYPE"/>.</summary>
    public readonly int[] HighestEquipments = new int[(int)EQUIP_TYPE.SPECIAL];

    /// <summary>The traits of heroes; the list is its owner's.</summary>
    public List<NetTraitDeckData>? HeroTraitDeckDatas;

    /// <summary>
    /// Set only by the constructor that takes an account; it then gives the clock for benefits, see
    /// Now.
    /// </summary>
    private readonly IAccount? _account;
    private readonly TableManager? _tables;
    private int _playerGrade;
    private NetTraitDeckData? _playerTraitDeckData;
    private int _trainingRank;
    private int _petIdx;
    private int _titleIdx;

    public PlayerStatData() { }

    /// <summary>Takes over the account of the player at this computer; nothing without one.</summary>
    public PlayerStatData(NetGetFullPlayerData? data)
    {
        if (data is null)
            return;
        // The lists of data are handed over as they are, and each call empties the one it gets.
        // Grade, training rank, pet, title, trait decks and schedules are not read from data here;
        // they keep their defaults until they are set.
        SetMasteryDatas(data.masteryList);
        SetEquipmentDatas(data.equipmentList);
        SetHeroDatas(data.heroList);
        SetRelicDatas(data.relicList);
        SetHeroEquipDatas(data.heroEquipList);
        SetBenefitDatas(data.benefitList, data.player);
        SetPetDatas(data.petList);
        SetCostumeDatas(data.costumeList);
        SetOrbEquipmentDatas(data.orbEquipmentList);
        SetTitleDatas(data.titleList);
        SetMonsterCardDatas(data.monsterCardList);
    }

    /// <summary>For an account that the server keeps: it stays as it is, and its stats are applied.</summary>
    public PlayerStatData(IAccount account, NetGetFullPlayerData data, List<NetBenefitScheduleData> schedules, bool isOnline)
    {
        // Account and tables come before the setters, because SetEquipmentDatas looks up rows in
        // Tables and SetBenefitDatas may read Now. Set later, both would fall back on the
        // instances of the running game.
        _account = account;
        _tables = account.Tables;
        // Each of these lists is copied, since the setter empties what it gets. The copies hold
        // the same records, so the maps share them with data; only masteries are copied record by
        // record.
        SetMasteryDatas([.. data.masteryList]);
        SetEquipmentDatas([.. data.equipmentList]);
        SetHeroDatas([.. data.heroList]);
        SetHeroEquipDatas([.. data.heroEquipList]);
        // Needs no copy: this setter keeps the list and does not empty it.
        SetTraitDeckDatas(data.traitDeckList);
        SetRelicDatas([.. data.relicList]);
        SetBenefitDatas([.. data.benefitList], data.player);
        // Handed over without a copy, so the caller's list of schedules is empty afterwards.
        SetBenfitScheduleDatas(schedules);
        SetPetDatas([.. data.petList]);
        SetCostumeDatas([.. data.costumeList]);
        SetOrbEquipmentDatas([.. data.orbEquipmentList]);
        SetTitleDatas([.. data.titleList]);
        SetMonsterCardDatas([.. data.monsterCardList]);
        var player = data.player;
        // Written straight to the fields, not through the setters, so IsDirty stays false. They
        // must be in place before ApplyStats, which reads all of them.
        _playerGrade = player.grade;
        _trainingRank = player.training_rank;
        _petIdx = player.pet_idx;
        _titleIdx = player.title_idx;
        // Decks of several kinds lie in one list, so both kind and index have to match. Without a
        // match the deck is null, and ApplyPlayerGradeTrait adds nothing.
        _playerTraitDeckData = data.traitDeckList.Find(deck => deck.trait_type == (int)TRAIT_TYPE.PLAYER_GRADE && deck.index == player.trait_deck_idx);
        ApplyStats(isOnline);
    }

    /// <summary>For another player. Only a server names its tables: it has no game around it.</summary>
    public PlayerStatData(NetPlayerBuild build, TableManager? tables = null)
    {
        _tables = tables;
        // All six kinds go in with one call: SetMasteryDatas empties the map first, so a second
        // call would drop what the first had brought.
        SetMasteryDatas(
        [
            .. Masteries(build.stat_enhance_list, MASTERY_TYPE.STAT),
            .. Masteries(build.training_stat_list, MASTERY_TYPE.TRAINING),
            .. Masteries(build.collection_list, MASTERY_TYPE.COLLECTION),
            .. Masteries(build.growth_list, MASTERY_TYPE.GROWTH),
            .. Masteries(build.potion_list, MASTERY_TYPE.POTION),
            .. Masteries(build.hero_mastery_list, MASTERY_TYPE.HERO),
        ]);
        SetEquipmentDatas(Extensions.ToEquipmentDatas(GameUtil.ParsePlayerParamLists(build.equipment_list)));
        SetHeroDatas(Extensions.ToHeroDatas(GameUtil.ParsePlayerParamLists(build.hero_list)));
        SetRelicDatas(Extensions.ToRelicDatas(GameUtil.ParsePlayerParamLists(build.relic_list)));
        SetHeroEquipDatas(Extensions.ToHeroEquipDatas(GameUtil.ParsePlayerParamLists(build.hero_equip_list)));
        SetPetDatas(Extensions.ToPetDatas(GameUtil.ParsePlayerParamLists(build.pet_list)));
        SetCostumeDatas(Extensions.ToCostumeDatas(GameUtil.ParsePlayerParamLists(build.costume_list)));
        SetMonsterCardDatas(Extensions.ToMonsterCardDatas(GameUtil.ParsePlayerParamLists(build.monster_card_list)));
        SetOrbEquipmentDatas(Extensions.ToOrbEquipmentDatas(GameUtil.ParsePlayerParamLists(build.orb_equipment_list)));
        SetTraitDeckDatas(Extensions.ToHeroTraitDeckDatas(GameUtil.ParsePlayerParamLists(build.hero_trait_list)));
        // This and the three calls below go through Set, so the object leaves the constructor
        // dirty, with no stats applied yet. Benefits, schedules and titles stay empty.
        SetPlayerGradeTrait(Extensions.GetFirstPlayerTraitData(GameUtil.ParsePlayerParamLists(build.player_trait)));
        SetPlayerGrade(build.grade);
        SetTrainingRank(build.training_rank);
        SetPetIdx(build.pet_idx);
    }

    /// <summary>Something changed: the stats are to be applied anew.</summary>
    public bool IsDirty { get; private set; }

    public int PlayerGrade => _playerGrade;

    public NetTraitDeckData? PlayerTraitDeckData => _playerTraitDeckData;

    public int TrainingRank => _trainingRank;

    public int PetIdx => _petIdx;

    public int TitleIdx => _titleIdx;

    /// <summary>
    /// Looked up at each use, so an object without tables of its own follows the instance of the
    /// running game.
    /// </summary>
    private TableManager Tables => _tables ?? TableManager.Instance;

    private DateTime Now => _account?.Now ?? TimeManager.Instance.UTCNow;

    public void SetDirty(bool isDirty) => IsDirty = isDirty;

    public void SetPlayerGrade(int grade) => Set(ref _playerGrade, grade);

    public void SetPlayerGradeTrait(NetTraitDeckData? deck) => Set(ref _playerTraitDeckData, deck);

    public void SetTrainingRank(int rank) => Set(ref _trainingRank, rank);

    public void SetPetIdx(int petIdx) => Set(ref _petIdx, petIdx);

    public void SetTitleIdx(int titleIdx) => Set(ref _titleIdx, titleIdx);

    /// <summary>
    /// Keeps the very list, so changes that its owner makes later are seen here as well.
    /// </summary>
    public void SetTraitDeckDatas(List<NetTraitDeckData>? decks) => HeroTraitDeckDatas = decks;

    public void SetMasteryDatas(List<NetMasteryData> masteries)
    {
        // The old records go, and with them the sources of their stats. Stats already applied for
        // them can then no longer be taken back one by one; it takes ApplyStats to work them out
        // anew.
        MasteryDatas.Clear();
        foreach (var mastery in masteries)
            SetMasteryData(mastery);
        masteries.Clear();
    }

    /// <summary>Keeps a copy of one record.</summary>
    public void SetMasteryData(NetMasteryData mastery)
    {
        var type = (MASTERY_TYPE)mastery.type;
        if (!MasteryDatas.TryGetValue(type, out var masteries))
            MasteryDatas.Add(type, masteries = []);
        // A record that is already kept is overwritten, not replaced, because ApplyMasteryStats
        // needs the same object to find its earlier stats.
        if (!masteries.TryGetValue(mastery.attr_idx, out var kept))
            masteries.Add(mastery.attr_idx, kept = new NetMasteryData());
        Extensions.CopyMasteryData(kept, mastery);
    }

    public void SetEquipmentDatas(List<NetBagData> equipments)
    {
        Take(EquipmentDatas, equipments, equipment => equipment.attr_idx);
        // Reads the map, because Take has emptied the list by now. The marks in HighestEquipments
        // are not reset before, so they only rise, and a piece no longer owned can still hold one.
        foreach (var idx in EquipmentDatas.Keys)
            UpdateHighestEquipment(idx);
    }

    public void SetHeroDatas(List<NetBagData> heroes) => Take(HeroDatas, heroes, hero => hero.attr_idx);

    public void SetRelicDatas(List<NetBagData> relics) => Take(RelicDatas, relics, relic => relic.attr_idx);

    public void SetMonsterCardDatas(List<NetBagData> cards) => Take(MonsterCardDatas, cards, card => card.attr_idx);

    public void SetPetDatas(List<NetBagData> pets) => Take(PetDatas, pets, pet => pet.attr_idx);

    public void SetCostumeDatas(List<NetBagData> costumes) => Take(CostumeDatas, costumes, costume => costume.attr_idx);

    public void SetHeroEquipDatas(List<NetHeroEquipData> equips) => Take(HeroEquipDatas, equips, equip => equip.hero_idx);

    public void SetOrbEquipmentDatas(List<NetOrbEquipmentData> orbs) =>
        Take(OrbEquipmentDatas, orbs, orb => (ORB_EQUIP_SLOT_TYPE)orb.slot_type);

    public void SetBenfitScheduleDatas(List<NetBenefitScheduleData> schedules) =>
        Take(BenefitScheduleDatas, schedules, schedule => schedule.attr_benefit_idx);

    public void SetTitleDatas(List<NetTitleData> titles)
    {
        TitleDatas.Clear();
        TitleDatas.AddRange(titles);
        titles.Clear();
    }

    /// <summary>Takes over the benefits; what the advertisement pass brings counts, whatever the list says.</summary>
    public void SetBenefitDatas(List<NetBenefitData> benefits, NetPlayerData player)
    {
        BenefitDatas.Clear();
        if (player.advertise_pass == 1)
        {
            // The benefits of the pass go in before the list: a benefit 2 in the list that has run
            // out then cannot take the place of the one from the pass. AddBenefitStats looks only
            // at the end date, so it is expire_date that keeps these counting, not infinite.
            foreach (var idx in passBenefits)
            {
                BenefitDatas.Add(idx, new NetBenefitData
                {
                    pid = player.pid,
                    attr_idx = idx,
                    infinite = 1,
                    start_date = Now,
                    expire_date = GameUtil.Never,
                });
            }
        }
        // Of two entries with the same number the first stays, unlike in Take, where the last one
        // does.
        foreach (var benefit in benefits)
            BenefitDatas.TryAdd(benefit.attr_idx, benefit);
        benefits.Clear();
    }

    public Dictionary<int, NetMasteryData>? FindMasteryDatas(MASTERY_TYPE type) => MasteryDatas.GetValueOrDefault(type);

    public NetMasteryData? FindMasteryData(MASTERY_TYPE type, int idx) => FindMasteryDatas(type)?.GetValueOrDefault(idx);

    public NetBagData? FindEquipmentBagData(int idx) => EquipmentDatas.GetValueOrDefault(idx);

    public NetBagData? FindCostumeBagData(int idx) => CostumeDatas.GetValueOrDefault(idx);

    public NetBagData? FindHeroBagData(int idx) => HeroDatas.GetValueOrDefault(idx);

    public NetHeroEquipData? FindHeroEquipData(int heroIdx) => HeroEquipDatas.GetValueOrDefault(heroIdx);

    public NetBagData? FindRelicBagData(int idx) => RelicDatas.GetValueOrDefault(idx);

    public NetBagData? FindMonsterCardBagData(int idx) => MonsterCardDatas.GetValueOrDefault(idx);

    public NetBagData? FindPetBagData(int idx) => PetDatas.GetValueOrDefault(idx);

    public NetBenefitData? FindBenefitData(int idx) => BenefitDatas.GetValueOrDefault(idx);

    public NetOrbEquipmentData? FindOrbEquipmentData(ORB_EQUIP_SLOT_TYPE slot) => OrbEquipmentDatas.GetValueOrDefault(slot);

    /// <summary>
    /// For heroes the index is the hero's number. The first deck that matches is returned, and null
    /// when no decks were set.
    /// </summary>
    public NetTraitDeckData? FindTraitDeckData(TRAIT_TYPE type, long index) =>
        HeroTraitDeckDatas?.Find(deck => deck.trait_type == (int)type && deck.index == index);

    public bool HasTitle(int titleIdx) => TitleDatas.Exists(title => title.attr_idx == titleIdx);

    public void UpdateHighestEquipment(int equipmentIdx)
    {
        // HighestEquipments has no place for SPECIAL or anything after it, so such a piece must
        // not get as far as the index below.
        if (Tables.EquipmentTableData.FindData(equipmentIdx) is not { } row || row.equip_slot >= EQUIP_TYPE.SPECIAL)
            return;
        // The ref points into the array, so the assignment below changes the entry itself. A
        // higher number counts as better here, whatever the level of the piece.
        ref var highest = ref HighestEquipments[(int)row.equip_slot];
        highest = Math.Max(highest, equipmentIdx);
    }

    /// <summary>Finds the owned piece with the highest first stat, among the last few of that kind.</summary>
    public NetBagData? FindBestEquipmentBagData(EQUIP_TYPE slot)
    {
        if (slot < 0 || (int)slot >= HighestEquipments.Length)
            return null;
        var highest = HighestEquipments[(int)slot];
        var best = 0;
        long bestScore = 0;
        // With 1012 as the highest number this looks at 1012 down to 1008. Numbers that are not
        // owned, have no row, belong to another slot or have no equip stats are passed over, but
        // still use up one of the five tries.
        for (var idx = highest; idx > highest - BestCandidates; idx--)
        {
            if (FindEquipmentBagData(idx) is not { } owned
                || Tables.EquipmentTableData.FindData(idx) is not { } row
                || row.equip_slot != slot || row.equip_stat_list.Count == 0)
                continue;
            var score = row.equip_stat_list[0].LevelToValue(owned.level);
            // Only a greater score wins, so of two equal ones the higher number stays, and a score
            // of 0 is not chosen.
            if (score > bestScore)
                (best, bestScore) = (idx, score);
        }
        // When nothing scored, best is still 0, and the result is null unless a piece with the
        // number 0 is owned.
        return FindEquipmentBagData(best);
    }

    private static List<NetMasteryData> Masteries(string text, MASTERY_TYPE type) =>
        Extensions.ToMasteryDatas(GameUtil.ParsePlayerParamLists(text), type);

    /// <summary>Moves the records from the list into the map. What stands there twice counts as it stands there last.</summary>
    private static void Take<TKey, TRecord>(Dictionary<TKey, TRecord> map, List<TRecord> records, Func<TRecord, TKey> keyOf)
        where TKey : notnull
    {
        map.Clear();
        foreach (var record in records)
            map[keyOf(record)] = record;
        // The caller's list ends up empty, while the map holds the same record objects, not
        // copies.
        records.Clear();
    }

    /// <summary>
    /// Raises the flag even when the new value equals the old one.
    /// </summary>
    private void Set<T>(ref T field, T value)
    {
        field = value;
        IsDirty = true;
    }
}
