namespace Quellmoor.Game;

/// <summary>The heroes of a deck in a row.</summary>
public sealed class UiTeamDeck : Component
{
    private const int FirstHero = 10000;

    private List<UiHeroDeckSlot> _slots = [];

    /// <summary>Whoever has no deck yet fights with the first hero alone.</summary>
    public void SetDeck(NetHeroDeckData? deckData)
    {
        var heroes = deckData?.GetHeroIndexes() ?? [FirstHero];
        for (var i = 0; i < _slots.Count; i++)
            _slots[i].SetHero(i < heroes.Length ? heroes[i] : 0);
    }
}
