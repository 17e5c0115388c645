using Quellmoor.Engine;
using Quellmoor.Game;

namespace Quellmoor.Desktop;

internal static partial class SampleWindows
{
    private const int Awakened = 11;
    private const int GrownSteps = 4;
    private const int StatTab = 1;
    private const int AwakeningTab = 2;

    /// <summary>Heroes, skills and growth.</summary>
    private static Dictionary<string, Action> Heroes => new()
    {
        [nameof(UiHeroDetailPopupWindow)] = static () => OpenHero(),
        [nameof(UiHeroStatTabWindow)] = static () => OpenHero().OnClickOpenTab(StatTab),
        [nameof(UiHeroAwakeningTabWindow)] = static () => OpenHero().OnClickOpenTab(AwakeningTab),
        [nameof(UiSkillDetailPopupWindow)] = static () => OpenHero().Owner.GetAllBelow<UiSkillSlot>().Last(static slot => slot.Owner.ActiveInHierarchy).OnClickSlot(),
        [nameof(UiSpineIllustDisplayWindow)] = static () => OpenHero().OnClickIllustDisplayer(),
        [nameof(UiHeroAwakeningListPopupWindow)] = static () => UiUtil.OpenAwakeningList(
            [.. TableManager.Instance.HeroTableData.Infos.Select(static hero => UserManager.Instance.FindHeroBagData(hero.idx)).OfType<NetBagData>().Take(Awakened)]),
        [nameof(UiSkillCutscene)] = static () =>
        {
            foreach (var heroIdx in UserManager.Instance.FindIdleHeroDeckData().GetHeroIndexes().Take(3))
            {
                if (SpineUtil.TryGetHeroStandPrefab(heroIdx, out var figure, out _, out _, out _))
                    UiBattleWindow.Instance!.Owner.GetBelow<UiSkillCutscene>()!.AddCutscene(figure);
            }
        },
        [nameof(UiGrowthStatAcquirePopupWindow)] = static () => OfferGrowth(1),
        [nameof(UiGrowthStatBatchAcquirePopupWindow)] = static () =>
        {
            OfferGrowth(GrownSteps);
            UIManager.Instance.FindOpenedWindow<UiGrowthStatAcquirePopupWindow>()!.OnClickAcquire();
        },
        [nameof(UiGrowthRankStatSlot)] = static () => OpenTraits(),
        [nameof(UiAutoRerollTraitPopupWindow)] = static () => OpenTraits().OnClickAutoRerollStat(),
        [nameof(UiTraitRatioPopupWindow)] = static () => OpenTraits().OnclickRatio(),
    };

    /// <summary>From the list, so that the arrows lead on.</summary>
    private static UiHeroDetailPopupWindow OpenHero()
    {
        var list = OpenByBar<UiHeroListPopupWindow>();
        list.OnClickHeroSlot(list.FilteredHeros[0]);
        var window = UIManager.Instance.FindOpenedWindow<UiHeroDetailPopupWindow>()!;
        Layout.RebuildNow(window.Owner.Ui);   // skills that are pressed keep their places
        return window;
    }

    /// <summary>So many steps above the one that the player has reached.</summary>
    private static void OfferGrowth(int steps)
    {
        var window = OpenByBar<UiGrowthStatPopupWindow>();
        var level = UserUtil.GetStatGrowthLevel(1) + steps;
        window.OnClickSlot(window.Owner.GetAllBelow<UiGrowthStatSlot>().First(line => line.Level == level), 1);
    }

    private static UiGrowthRankUpWindow OpenTraits()
    {
        var window = OpenByBar<UiGrowthRankUpWindow>();
        window.OnClickTab((int)UiGrowthRankUpWindow.TAB_TYPE.TRAIT);
        return window;
    }
}
