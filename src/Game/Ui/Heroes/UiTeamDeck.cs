namespace Quellmoor.Game;

/// <summary>The heroes of a deck: as cards, or where those of many would be too small, as faces.</summary>
public sealed class UiTeamDeck : Component
{
    private const int MostCards = 6;

    private readonly List<UiHeroDeckSlot> _slots = [];
    private readonly List<UiHeroDeckSlot> _faces = [];
    private SceneObject? _groupCards;
    private SceneObject? _groupFaces;

    private List<UiHeroDeckSlot> Shown => _groupFaces is { ActiveSelf: true } ? _faces : _slots;

    /// <summary>The player's own deck of that kind; a missing one begins as a copy of the idle one. One free place says that there is room.</summary>
    public void SetDeck(DECK_TYPE deckType) =>
        SetDeck(UserManager.Instance.FindHeroDeckOrCopyFromIdleDeck(deckType), UserUtil.GetDeckHeroMax(deckType.IsIdle()));

    /// <summary>Whoever has no deck yet fights with the first hero alone.</summary>
    public void SetDeck(NetHeroDeckData? deckData, int places = 0)
    {
        var heroes = deckData.GetHeroIndexes();
        var hasRoom = heroes.Count(static hero => hero != 0) < places;
        var behind = Array.FindLastIndex(heroes, static hero => hero != 0) + 1;
        var free = behind < heroes.Length ? behind : Array.IndexOf(heroes, 0);
        var areMany = heroes.Count(static hero => hero != 0) > MostCards;
        _groupCards?.SetActive(!areMany);
        _groupFaces?.SetActive(areMany);
        var slots = Shown;
        for (var i = 0; i < slots.Count; i++)
        {
            slots[i].SetHero(i < heroes.Length ? heroes[i] : 0);
            slots[i].Owner.SetActive(slots[i].HeroIdx != 0 || i == free && hasRoom);
        }
    }

    /// <summary>Marks the heroes whose event it is. In percent, how much more the deck brings there.</summary>
    public int SetBuff(int dungeonIdx)
    {
        if (TableManager.Instance.DungeonGroupTableData.FindData(dungeonIdx) is not { } dungeon)
            return 0;
        foreach (var slot in Shown)
            slot.SetBuffImage(dungeon.event_hero_list.Contains(slot.HeroIdx));
        return DungeonRules.GetRewardBonus(dungeon, Shown.Select(static slot => slot.HeroIdx));
    }
}
