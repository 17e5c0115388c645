namespace Quellmoor.Game;

/// <summary>Who waits with the player.</summary>
public sealed partial class UiLoadingPopupWindow
{
    private const string Waiting = "idle1";

    /// <summary>All parts of a figure lie on one page.</summary>
    private const string Face = "face";

    private SkeletonView[] _spineCharacters;

    /// <summary>The player's best heroes, each at a place that chance gives. Places that nobody takes stay empty.</summary>
    private void SetSpineCharacters()
    {
        var heroes = UserManager.Instance.StatData.HeroDatas.Values
            .Select(static hero => TableManager.Instance.HeroTableData.FindData(hero.attr_idx))
            .Where(static row => row?.show_loading == YES_NO_TYPE.YES)
            .ToList();
        Dice.Views.Shuffle(heroes);   // before they are sorted: chance decides between equals
        var shown = heroes.OrderByDescending(static row => row!.grade).Take(_spineCharacters.Length).ToList();
        while (shown.Count < _spineCharacters.Length)
            shown.Add(null);
        Dice.Views.Shuffle(shown);
        for (var i = 0; i < shown.Count; i++)
            Show(_spineCharacters[i], shown[i]);
    }

    private static void Show(SkeletonView figure, HeroTable.HeroData? hero)
    {
        figure.Owner.SetActive(hero is not null);
        if (hero is null || TableManager.Instance.ActorTableData.FindData(hero.actor_idx) is not { } actor)
            return;
        var costume = UserManager.Instance.FindHeroEquipData(hero.idx)?.costume_idx ?? 0;
        figure.SetActor(UiUtil.FindHeroCostumeSpine(costume, actor.prefab), Waiting, matchRectTrans: true);
        Sprites.Prepare($"{figure.Data?.Name}/{Face}");
        if (figure.State?.Current is not { } waiting)
            return;
        // Nobody moves in step with the others.
        figure.TimeScale = 1;
        figure.Advance(Dice.Views.Next(0, waiting.Duration));
        figure.TimeScale = Dice.Views.Next(4, 11) / 10f;
    }
}
