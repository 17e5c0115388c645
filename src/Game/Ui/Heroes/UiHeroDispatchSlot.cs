/*
 * Keeps one hero's card together with the object that marks an empty place, and passes a press on
 * to whoever filled it. SetHero fills the inner displayer and then shows the card, while SetEmpty
 * swaps to the empty object. Battle points and grade are read through the displayer, whereas
 * HeroLevel is for the caller to set.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A hero who can be sent on an errand.</summary>
public sealed class UiHeroDispatchSlot : Component, ISortHeroSlot
{
    private UiHeroInfoDisplayer _heroInfoDisplayer;
    private SceneObject _objectChecked;
    private SceneObject? _objectEmpty;
    private Action<UiHeroDispatchSlot>? _onClickEvent;

    public int HeroIdx { get; private set; }

    public int SortOrder { get; private set; }

    public BigInteger BattlePoint => _heroInfoDisplayer.BattlePoint;

    public int HeroLevel { get; set; }

    public int HeroGrade => _heroInfoDisplayer.HeroGrade;

    public void SetHero(int heroIdx, Action<UiHeroDispatchSlot>? onClick)
    {
        HeroIdx = heroIdx;
        // The order is looked up once here, so it stays as it is until SetHero is called again.
        SortOrder = UiHeroSorter.GetOrderOfOwned(heroIdx);
        _onClickEvent = onClick;
        _heroInfoDisplayer.SetHero(heroIdx);
        ShowHero(true);
    }

    public void SetEmpty() => ShowHero(false);

    public void SetCheck(bool isChecked) => _objectChecked.SetActive(isChecked);

    public void Refresh() => _heroInfoDisplayer.Refresh();

    /// <summary>Without an action it tells who that is.</summary>
    public void OnClickSlot()
    {
        if (_onClickEvent is { } onClick)
            onClick(this);
        else
            UiUtil.OpenRewardDetail(REWARD_TYPE.HERO, HeroIdx, Owner.Ui);
    }

    /// <summary>The frame of who left would shine around the empty place.</summary>
    private void ShowHero(bool isThere)
    {
        _heroInfoDisplayer.Owner.SetActive(isThere);
        // The empty object is optional; without one the place simply shows nothing.
        _objectEmpty?.SetActive(!isThere);
    }
}
