namespace Quellmoor.Game;

/// <summary>Chooses the order of a list of heroes and who stands in it.</summary>
public sealed partial class UiHeroSorter : Component
{
    private const int FirstOrderOfFighters = 100000;
    private const int OrderOfFighters = 200000;
    private const int OrderOfOwned = 100000;
    private const int WeaponTypes = 5;

    /// <summary>By weapon; who weighs less stands further in front.</summary>
    private static readonly int[] weaponWeights = [3, 2, 4, 5, 2];

    private static readonly System.Numerics.Vector3 everyTypeScale = new(0.7f, 0.7f, 1);

    private SceneObject _objectTypeGroup;
    private Toggle[] _toggleSortTypeList;

    /// <summary>Up, then down.</summary>
    private Sprite?[] _spriteUpDown = [];

    private Image? _imageSortType;
    private RichText? _textSortType;

    /// <summary>None where the weapons are tabs that are always there.</summary>
    private SceneObject? _objectEquipGroup;

    /// <summary>By weapon; the last one lets everybody in.</summary>
    private Toggle[] _toggleEquipList;

    private Image[] _imageEquipTypeList = [];
    private Image[] _imageEquipType = [];
    private bool _ownToggle = true;

    public Action? EventChangedOwn { get; set; }

    public Action? EventChangedEquipType { get; set; }

    public Action? EventChangedSortType { get; set; }

    public bool OwnFilter => _ownToggle;

    public HERO_SORT_TYPE SortType =>
        Array.FindIndex(_toggleSortTypeList, static toggle => toggle.IsOn) is >= 0 and var type ? (HERO_SORT_TYPE)type : HERO_SORT_TYPE.GRADE_DOWN;

    /// <summary><see cref="EQUIP_TYPE.MAX"/> for all.</summary>
    public EQUIP_TYPE EquipType =>
        Array.FindIndex(_toggleEquipList, static toggle => toggle.IsOn) is >= 0 and < WeaponTypes and var type ? (EQUIP_TYPE)type : EQUIP_TYPE.MAX;

    /// <param name="place">In the formation, from 0.</param>
    public static int GetOrderOfFighter(int place) => OrderOfFighters - place;

    public static int GetOrderOfOwned(int heroIdx) => OrderOfOwned - heroIdx;

    /// <summary>For heroes whom the player has not met.</summary>
    public static int GetOrderOfLocked(int heroIdx) => -heroIdx;

    /// <summary>Who fights stands first, who was not met last; between them the sort type decides.</summary>
    public static int SortByOrder(ISortHeroSlot lSlot, ISortHeroSlot rSlot, HERO_SORT_TYPE sortType)
    {
        var (left, right) = (lSlot.SortOrder, rSlot.SortOrder);
        if (left >= FirstOrderOfFighters || right >= FirstOrderOfFighters)
            return right.CompareTo(left);
        if (left < 0 != right < 0)
            return left < 0 ? 1 : -1;
        var byKey = sortType switch
        {
            HERO_SORT_TYPE.GRADE_UP or HERO_SORT_TYPE.GRADE_DOWN => lSlot.HeroGrade.CompareTo(rSlot.HeroGrade),
            HERO_SORT_TYPE.LEVEL_UP or HERO_SORT_TYPE.LEVEL_DOWN => lSlot.HeroLevel.CompareTo(rSlot.HeroLevel),
            HERO_SORT_TYPE.POWER_UP or HERO_SORT_TYPE.POWER_DOWN => lSlot.BattlePoint.CompareTo(rSlot.BattlePoint),
            _ => 0,
        };
        if (byKey != 0)
            return sortType.IsUpType() ? byKey : -byKey;
        return left.CompareTo(right);
    }

    /// <summary>From the front of a formation to its back.</summary>
    public static int SortByWeaponType(int lHero, int rHero) => WeightOf(lHero).CompareTo(WeightOf(rHero));

    public void Sort<T>(List<T> slots) where T : ISortHeroSlot
    {
        var type = SortType;
        slots.Sort((left, right) => SortByOrder(left, right, type));
    }

    /// <summary>Whether the player looks for heroes with such a weapon.</summary>
    public bool IsWanted(int heroIdx) => EquipType is var type && (type == EQUIP_TYPE.MAX || type == WeaponOf(heroIdx));

    /// <summary>Lets heroes in with any weapon.</summary>
    public void ShowAll() => _toggleEquipList[^1].IsOn = true;

    public void OnValueChangedOwnFilter(bool isOn)
    {
        _ownToggle = isOn;
        Tell(EventChangedOwn);
    }

    public void OnClickSortGroup()
    {
        _objectEquipGroup?.SetActive(false);
        _objectTypeGroup.SetActive(!_objectTypeGroup.ActiveSelf);
    }

    public void OnValueChangedSortType(bool isOn)
    {
        if (!isOn)
            return;
        Tell(EventChangedSortType);
        _imageSortType?.Sprite = _spriteUpDown[SortType.IsUpType() ? 0 : 1];
        _textSortType?.Text = _toggleSortTypeList[(int)SortType].Owner.GetBelow<RichText>()?.Text ?? "";
        _objectTypeGroup.SetActive(false);
    }

    public void OnValueChangedEquipType(bool isOn)
    {
        if (!isOn)
            return;
        Tell(EventChangedEquipType);
        var chosen = Array.FindIndex(_toggleEquipList, static toggle => toggle.IsOn);
        foreach (var image in _imageEquipType)
        {
            image.Sprite = _imageEquipTypeList[chosen].Sprite;
            image.Owner.Transform.LocalScale = chosen == _imageEquipTypeList.Length - 1 ? everyTypeScale : System.Numerics.Vector3.One;
        }
        _objectEquipGroup?.SetActive(false);
    }

    /// <summary>Another list begins at its top.</summary>
    private void Tell(Action? changed)
    {
        changed?.Invoke();
        Owner.GetBelow<ScrollView>().ResetScrollPosition();
    }

    private static int WeightOf(int heroIdx) => weaponWeights[(int)WeaponOf(heroIdx)];

    private static EQUIP_TYPE WeaponOf(int heroIdx) => TableManager.Instance.HeroTableData.FindData(heroIdx)!.weapon_slot;
}
