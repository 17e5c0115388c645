/*
 * Finds which standing figure belongs to a hero, and with what scale and offset. A costume is
 * tried first, by way of the hero's equip data and the costume table, and the hero's own row is
 * the fallback. The Try methods report success by a non-empty figure name and give empty or zero
 * values on failure. AddValidHeroSpine builds on them to fill the list from which SpineExtension
 * picks a hero for a deck.
 */
namespace Quellmoor.Game;

/// <summary>The large figures of heroes: in their costume, else in their own clothes.</summary>
public static partial class SpineUtil
{
    /// <summary>
    /// The fewest display values a row must have to be used by the viewer; a costume with two is
    /// passed over for the hero's own row.
    /// </summary>
    private const int DisplayValues = 3;

    /// <summary>False for a hero without one.</summary>
    public static bool TryGetHeroStandPrefab(
        int heroIdx, out string standPrefab, out float scale, out float offsetX, out float offsetY, bool ignoreCostume = false) =>
        !ignoreCostume && TryGetCostumeHeroStandPrefab(heroIdx, out standPrefab, out scale, out offsetX, out offsetY)
        || TryGetDefaultHeroStandPrefab(heroIdx, out standPrefab, out scale, out offsetX, out offsetY);

    /// <summary>
    /// Looks at the hero's row alone, and does not ask whether the hero may be shown.
    /// </summary>
    public static bool TryGetDefaultHeroStandPrefab(
        int heroIdx, out string standPrefab, out float scale, out float offsetX, out float offsetY)
    {
        (standPrefab, scale, offsetX, offsetY) = TableManager.Instance.HeroTableData.FindData(heroIdx) is { stand_prefab.Length: > 0 } hero
            ? (hero.stand_prefab, hero.stand_scale, hero.stand_offset_x, hero.stand_offset_y)
            : ("", 0, 0, 0);
        return standPrefab.Length > 0;
    }

    /// <summary>
    /// False when nothing usable is worn, which lets TryGetHeroStandPrefab go on to the default.
    /// </summary>
    public static bool TryGetCostumeHeroStandPrefab(
        int heroIdx, out string standPrefab, out float scale, out float offsetX, out float offsetY)
    {
        (standPrefab, scale, offsetX, offsetY) = FindCostume(WornBy(heroIdx)) is { } costume
            ? (costume.stand_prefab, costume.stand_scale, costume.stand_offset_x, costume.stand_offset_y)
            : ("", 0, 0, 0);
        return standPrefab.Length > 0;
    }

    /// <summary>For the viewer of figures: scale and place. The costume is the one that is worn unless another is named.</summary>
    public static bool TryGetHeroStandPrefabDisplayerInfo(int heroIdx, out string standPrefab, out List<float> displayerInfo, int costumeIdx = 0)
    {
        (standPrefab, displayerInfo) = ("", []);
        // A hero who may not be shown fails here, even when a costume is named.
        if (TableManager.Instance.HeroTableData.FindData(heroIdx) is not { show_stand: YES_NO_TYPE.YES } hero)
            return false;
        // Name and values are taken from the same row, so a figure is not paired with the
        // placement of another. If neither row has enough values, both results stay empty.
        if (FindCostume(costumeIdx != 0 ? costumeIdx : WornBy(heroIdx)) is { displayer_info.Count: >= DisplayValues } costume)
            (standPrefab, displayerInfo) = (costume.stand_prefab, costume.displayer_info);
        else if (hero is { stand_prefab.Length: > 0, displayer_info.Count: >= DisplayValues })
            (standPrefab, displayerInfo) = (hero.stand_prefab, hero.displayer_info);
        return standPrefab.Length > 0;
    }

    /// <summary>Adds a hero who may be shown.</summary>
    public static void AddValidHeroSpine(int heroIdx, List<(int HeroIdx, string StandPrefab)> candidate)
    {
        // The permission is tested here because TryGetHeroStandPrefab does not look at it.
        if (TableManager.Instance.HeroTableData.FindData(heroIdx) is { show_stand: YES_NO_TYPE.YES }
            && TryGetHeroStandPrefab(heroIdx, out var prefab, out _, out _, out _))
        {
            candidate.Add((heroIdx, prefab));
        }
    }

    /// <summary>
    /// 0 stands for no costume, also when the user has no equip data for the hero.
    /// </summary>
    private static int WornBy(int heroIdx) => UserManager.Instance.FindHeroEquipData(heroIdx)?.costume_idx ?? 0;

    /// <summary>
    /// A costume row without a standing figure counts as no costume, so callers fall back to the
    /// hero's own clothes.
    /// </summary>
    private static CostumeTable.CostumeData? FindCostume(int costumeIdx) =>
        TableManager.Instance.CostumeTableData.FindData(costumeIdx) is { stand_prefab.Length: > 0 } costume ? costume : null;
}
