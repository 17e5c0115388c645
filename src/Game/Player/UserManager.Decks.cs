/*
 * Keeps the hero decks by battle type and the trait decks, and sums battle points over the heroes
 * in them. Looking up a deck through FindHeroDeckOrCopyFromIdleDeck is more than a read: where no
 * fitting deck exists it sends a request to the server and, except for raids, may store a deck
 * here before any answer. The trait list is shared with StatData, so changes to it must also mark
 * the stats as dirty.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Who fights, and how strong they are.</summary>
public sealed partial class UserManager
{
    /// <summary>
    /// Belongs together with hero_idx_4 in the raid request below; change both or neither.
    /// </summary>
    private const int RaidLeaderPlace = 4;

    public List<NetHeroDeckData> HeroDeckDatas { get; private set; } = [];

    /// <summary>Rolled traits of the player and its heroes.</summary>
    public List<NetTraitDeckData> TraitDeckDatas { get; private set; } = [];

    /// <summary>The deck that the player chose for the idle stage.</summary>
    public DECK_TYPE IdleDeckType => PlayerData is { hero_deck_idx: not 0 } player ? (DECK_TYPE)player.hero_deck_idx : DECK_TYPE.IDLE;

    public NetHeroDeckData? FindHeroDeckData(DECK_TYPE deckType) =>
        deckType == DECK_TYPE.NONE ? null : HeroDeckDatas.Find(deck => deck.deck_idx == (int)deckType);

    public NetHeroDeckData? FindIdleHeroDeckData() => FindHeroDeckData(IdleDeckType);

    public void SetHeroDeckData(NetHeroDeckData value) => Merge(HeroDeckDatas, deck => deck.deck_idx == value.deck_idx, value);

    /// <summary>
    /// The deck for that kind of battle. Where the player has not chosen yet, the heroes of the idle stage fight, or all whose weapon is admitted. A raid
    /// begins with the player alone.
    /// </summary>
    public NetHeroDeckData? FindHeroDeckOrCopyFromIdleDeck(DECK_TYPE deckType)
    {
        // An empty list, also when no dungeon uses this deck type, admits every hero.
        var admitted = TableManager.Instance.DungeonGroupTableData.Infos.Find(dungeon => dungeon.deck_type == deckType)?.allow_hero_type ?? [];
        if (FindHeroDeckData(deckType) is { } known && IsAdmitted(known))
            return known;
        // The idle deck is the source of the copies below, so it cannot be filled from itself.
        if (deckType is DECK_TYPE.NONE or DECK_TYPE.IDLE)
            return null;
        if (deckType == DECK_TYPE.RAID)
        {
            // Nothing is stored here for a raid: this call yields null, and the deck is left to
            // the handler of the answer.
            OnlineManager.Instance.SendDeckEquipHero(
                new NetHeroDeckData { pid = Pid, deck_idx = (int)deckType, leader_index = RaidLeaderPlace, hero_idx_4 = GameUtil.MAIN_HERO_IDX },
                OnlineManager.Instance.OnReceiveDeckEquipHero);
            return null;
        }
        // Taken only when the idle deck holds a hero with a weapon that is not admitted and the
        // player owns at least one who fits; the strongest come first.
        if (!IsAdmitted(FindHeroDeckData(DECK_TYPE.IDLE))
            && StatData.HeroDatas.Keys.Where(IsHeroAdmitted).OrderByDescending(StatData.GetBattlePoint).ToList() is { Count: > 0 } heroes)
        {
            var deck = Extensions.MakeHeroDeck(Pid, (int)deckType, 0, heroes);
            OnlineManager.Instance.SendDeckEquipHero(deck, OnlineManager.Instance.OnReceiveDeckEquipHero);
            // Stored without waiting for the answer, so that the next call finds the deck and does
            // not send again.
            SetHeroDeckData(deck);
            return deck;
        }
        // Copies the deck of type IDLE, even when IdleDeckType points to another one that the
        // player chose.
        OnlineManager.Instance.SendCopyHeroDeck(deckType, DECK_TYPE.IDLE);
        if (FindHeroDeckData(DECK_TYPE.IDLE) is not { } idle)
            return null;
        var copy = new NetHeroDeckData();
        Extensions.CopyHeroDeckData(copy, idle);
        // SetHeroDeckData finds its record by deck_idx, so the number must be that of the new deck
        // before the call.
        copy.deck_idx = (int)deckType;
        SetHeroDeckData(copy);
        return copy;

        bool IsAdmitted(NetHeroDeckData? deck) => deck.GetHeroIndexes().All(hero => hero == 0 || IsHeroAdmitted(hero));

        // The hero table is asked only when there is a restriction; then every hero passed in must
        // have a row there.
        bool IsHeroAdmitted(int hero) => admitted.Count == 0 || admitted.Contains(TableManager.Instance.HeroTableData.FindData(hero)!.weapon_slot);
    }

    public NetTraitDeckData? FindTraitDeckData(int traitType, long index) =>
        TraitDeckDatas.Find(deck => deck.trait_type == traitType && deck.index == index);

    /// <summary>Takes in the traits; the stats look into the same list.</summary>
    public void SetTraitDeckDatas(List<NetTraitDeckData> value)
    {
        TraitDeckDatas = value;
        StatData.SetTraitDeckDatas(value);
    }

    public void SetTraitDeckData(NetTraitDeckData value)
    {
        // The stats look into this same list and need no second copy, only the mark that they are
        // out of date.
        Merge(TraitDeckDatas, deck => deck.trait_type == value.trait_type && deck.index == value.index, value);
        StatData.SetDirty(true);
    }

    public BigInteger GetBattlePointByDeck(DECK_TYPE deckType) =>
        FindHeroDeckData(deckType) is { } deck ? GetBattlePoint(deck.GetHeroIndexes()) : 0;

    public BigInteger GetBattlePointOfAll() => GetBattlePoint(StatData.HeroDatas.Keys);

    public BigInteger GetBattlePointByIdleDeck() => GetBattlePointByDeck(IdleDeckType);

    /// <summary>How much stronger a change makes a hero.</summary>
    public BigInteger GetBattlePointDiff(int heroIdx, Action? ev) => GetBattlepointDiffs([heroIdx], ev);

    /// <summary>
    /// The sum after ev has run minus the sum before it, so a change that weakens the heroes gives
    /// a negative number.
    /// </summary>
    public BigInteger GetBattlepointDiffs(List<int> heroIndexes, Action? ev)
    {
        var before = GetBattlePoint(heroIndexes);
        ApplyCharacterStat();
        ev?.Invoke();
        return GetBattlePoint(heroIndexes) - before;
    }

    /// <summary>
    /// No heroes give 0; a hero named twice counts twice.
    /// </summary>
    private BigInteger GetBattlePoint(IEnumerable<int> heroIndexes) =>
        heroIndexes.Aggregate(BigInteger.Zero, (sum, heroIdx) => sum + StatData.GetBattlePoint(heroIdx));
}
