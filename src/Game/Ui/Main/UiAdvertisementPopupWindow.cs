/*
 * Shows a random hero, counts down and then runs the action that was given to Show. The action is
 * registered only at the end of Count, and Quit stops that routine, so a window closed early does
 * not run it.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>Presents a hero for some seconds. Who leaves earlier gets nothing for it.</summary>
public sealed class UiAdvertisementPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private const int Seconds = 5;

    private SkeletonView _spineHero;
    private RichText _textName;
    private RichText _textStory;
    private RichText _textSeconds;
    private Routine? _routine;

    public void Show(Action onWatched)
    {
        var heroes = TableManager.Instance.HeroTableData.Infos;
        // With an empty hero table the countdown still runs, only without a hero.
        if (heroes.Count > 0)
        {
            var hero = heroes[Dice.Views.Next(0, heroes.Count)];
            _spineHero.SetActor(hero.stand_prefab, "victory");
            _textName.Text = LocalizeUtil.GetText(hero.name_idx);
            _textStory.Text = UiUtil.ToDescription(REWARD_TYPE.HERO, hero.idx);
        }
        _routine = StartRoutine(Count(onWatched));
    }

    public override void Quit()
    {
        StopRoutine(_routine);
        base.Quit();
    }

    private IEnumerator Count(Action onWatched)
    {
        // Shows 5, 4, 3, 2 and 1 for a second each; 0 is not shown.
        for (var left = Seconds; left > 0; left--)
        {
            _textSeconds.FormatLocalize(left);
            yield return Wait.Seconds(1);
        }
        // What comes next may open where this one stood.
        SetQuitCallBack(onWatched);
        // Goes past the override, which would stop this routine while it is still running.
        base.Quit();
    }
}
