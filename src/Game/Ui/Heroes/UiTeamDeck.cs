namespace Quellmoor.Game;

/// <summary>The heroes of a deck in a row.</summary>
public sealed class UiTeamDeck : Component
{
    private List<UiHeroDeckSlot> _slots = [];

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
        for (var i = 0; i < _slots.Count; i++)
        {
            _slots[i].SetHero(i < heroes.Length ? heroes[i] : 0);
            _slots[i].Owner.SetActive(_slots[i].HeroIdx != 0 || i == free && hasRoom);
        }
    }

    /// <summary>Marks the heroes whose event it is. In percent, how much more the deck brings there.</summary>
    public int SetBuff(int dungeonIdx)
    {
        if (TableManager.Instance.DungeonGroupTableData.FindData(dungeonIdx) is not { } dungeon)
            return 0;
        foreach (var slot in _slots)
            slot.SetBuffImage(dungeon.event_hero_list.Contains(slot.HeroIdx));
        return DungeonRules.GetRewardBonus(dungeon, _slots.Select(static slot => slot.HeroIdx));
    }
}
