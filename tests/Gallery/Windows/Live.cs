/*
 * Gives the hero list popup and its filter just enough behaviour to be shown. Templates bind
 * fields and click or change handlers by name, so a renamed member breaks the templates that use
 * it, even a private one. The filter's handlers change sprites, toggles and panels, while the
 * popup fills its grid once in OnStarted.
 */
using Quellmoor.Engine;

namespace Quellmoor.Gallery;

public class UiAutoHeroSlotSize : Component
{
    private float _defaultItemWidth, _defaultItemHeight;
    private GridGroup _gridLayout;
    private UiTransform _rectGrid;

    /// <summary>
    /// The discard only reads the fields; a change of size has no effect here.
    /// </summary>
    protected override void OnSizeChanged() => _ = (_defaultItemWidth, _defaultItemHeight, _gridLayout, _rectGrid);
}

public class UiHeroFilter : Component
{
    private Sprite[] _spriteUpDown;
    private Image _imageSortType, _imageEquipType;
    private UiToggleGroupOption _objectTypeGroup, _objectEquipGroup;
    private Toggle[] _toggleSortTypeList = new Toggle[6], _toggleEquipList = new Toggle[6];
    private Image[] _imageEquipTypeList = new Image[6];

    /// <summary>
    /// Needs two sprites, the first for on and the second for off.
    /// </summary>
    private void OnValueChangedOwnFilter(bool isOn) => _imageSortType.Sprite = _spriteUpDown[isOn ? 0 : 1];

    private void OnClickSortGroup() => _objectTypeGroup.Owner.SetActive(!_objectTypeGroup.Owner.ActiveSelf);

    private void OnClickEquipGroup() => _objectEquipGroup.Owner.SetActive(!_objectEquipGroup.Owner.ActiveSelf);

    /// <summary>
    /// The index comes from the template and must lie between 0 and 5. The toggle is set without
    /// its event, so this handler is not called again by its own change.
    /// </summary>
    private void OnValueChangedSortType(int type) => _toggleSortTypeList[type].SetWithoutEvent(true);

    private void OnValueChangedEquipType(int type)
    {
        _toggleEquipList[type].SetWithoutEvent(true);
        _imageEquipType.Sprite = _imageEquipTypeList[type].Sprite;
    }
}

public class UiHeroLivePopupWindow : SampleWindow
{
    private SpawnPool _spawnPool;
    private RichText _textOwnedCount, _textBattlePoint;
    private ScrollView _scrollHeroSlots;
    private GridGroup _groupHeroSlot;
    private UiAutoHeroSlotSize _autoSize;
    private SceneObject _objectNoHero;
    private UiHeroFilter _heroSorter;
    private Button _buttonAwakenAll, _buttonSellAll;
    private UiNotifyTarget _notifyTarget, _notifyTarget2;

    protected override void OnStarted()
    {
        // Forty slots, to agree with the "40 / 64" shown above them.
        for (var i = 0; i < 40; i++)
            Templates.Make("UiHeroSlot", _groupHeroSlot.Owner);
        (_textOwnedCount.Text, _textBattlePoint.Text) = ("40 / 64", "128,450");
        _objectNoHero.SetActive(false);
    }

    /// <summary>
    /// Empty but needed by any template that names it as a click: a missing method is reported as
    /// an error.
    /// </summary>
    private void OnClickRankupAll() { }

    private void OnClickSellAll() { }
}
