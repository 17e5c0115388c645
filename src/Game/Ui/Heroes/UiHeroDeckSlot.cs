namespace Quellmoor.Game;

/// <summary>A hero of a deck that is only shown.</summary>
public sealed class UiHeroDeckSlot : Component
{
    private UiHeroInfoDisplayer _heroInfoDisplayer;
    private Image? _imageBuff;

    public int HeroIdx { get; private set; }

    /// <summary>0 empties it.</summary>
    public void SetHero(int heroIdx)
    {
        HeroIdx = heroIdx;
        if (heroIdx != 0)
        {
            _heroInfoDisplayer.SetHero(heroIdx);
            return;
        }
        _heroInfoDisplayer.SetEmpty();
        SetBuffImage(false);
    }

    public void SetBuffImage(bool isShown) => _imageBuff?.Owner.SetActive(isShown);
}
