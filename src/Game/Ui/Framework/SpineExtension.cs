/*
 * Shows a random figure from the heroes of a deck in a skeleton view, or hides the view. Heroes
 * without a table row, not marked for showing or without a figure name are passed over before the
 * draw.
 */
namespace Quellmoor.Game;

/// <summary>Puts figures into windows.</summary>
public static class SpineExtension
{
    private const int MainHero = 10000;

    /// <summary>Somebody of that deck; nobody when it holds none who can be shown.</summary>
    public static void SetSpineCharacterWithHeroDeck(this SkeletonView spineCharacter, DECK_TYPE deckType)
    {
        // Without a deck the main hero is the only candidate.
        var heroes = UserManager.Instance.FindHeroDeckOrCopyFromIdleDeck(deckType) is { } deck ? deck.GetHeroIndexes() : [MainHero];
        var figures = new List<string>();
        foreach (var hero in heroes)
        {
            if (TableManager.Instance.HeroTableData.FindData(hero) is { show_stand: YES_NO_TYPE.YES, stand_prefab: { Length: > 0 } figure })
                figures.Add(figure);
        }
        // NONE hides the view even when figures were found. The count must be above zero for the
        // draw below to have a valid index.
        var isShown = deckType != DECK_TYPE.NONE && figures.Count > 0;
        spineCharacter.Owner.SetActive(isShown);
        if (isShown)
            spineCharacter.Figure = figures[Random.Shared.Next(figures.Count)];
    }
}
