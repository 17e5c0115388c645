/*
 * A press goes from the button through OnClickTabButton to EventOnClickTab and changes nothing
 * here by itself. The listener answers with SetMenuTab, which restyles all tabs, slides the marker
 * and records the index. Buttons, headers and images are parallel arrays by tab index; the last
 * two may be empty, and their part of the styling is then left out. ExpandButton lengthens them
 * with copies of the first tab.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A strip of tabs. It tells which one was pressed; whoever listens chooses it with <see cref="SetMenuTab"/>.</summary>
public sealed partial class UiBaseMenuTab : Component
{
    private const float MarkerSeconds = 0.1f;
    private const float TintSeconds = 0.2f;
    /// <summary>
    /// Held against a squared length, so it stands for a distance of 0.00001.
    /// </summary>
    private const float NearlyZero = 1e-10f;

    private Button[] _buttons;
    private Image[] _imageTabButtons = [];
    private RichText[] _textHeader = [];
    private UiTransform? _transformSelected;
    private Color[] _colorTabSelected = [];
    private Color _colorInactiveImage = Color.White;
    private Color _colorActiveImage = Color.White;
    private Color _colorEnableText = Color.White;
    private Color _colorActiveText = Color.White;

    /// <summary>Not chosen, chosen; without them colours tell.</summary>
    private Sprite?[] _spriteEnables = [];

    private ScrollView? _scrollRect;
    private bool _isBlockEqualTab = true;
    private int _currentTabIndex = -1;

    public UiEvent<int> EventOnClickTab { get; set; } = new();

    public int ButtonNum => _buttons.Length;

    /// <summary>Below zero until one is chosen; it stays while its window is closed.</summary>
    public int CurrentTabIndex => _currentTabIndex;

    public Button? GetButton(int tabIndex) => _buttons.IsValid(tabIndex) ? _buttons[tabIndex] : null;

    public void OnClickTabButton(int tabIndex)
    {
        // This holds back repeated presses only; SetMenuTab has no such check, so code can choose
        // the same tab again.
        if (!_isBlockEqualTab || tabIndex != _currentTabIndex)
            EventOnClickTab.Invoke(tabIndex);
    }

    public void SetMenuTab(int tabIndex)
    {
        for (var i = 0; i < _buttons.Length; i++)
            Style(i, i == tabIndex);
        // Recorded even when no button has this number. With -1, for example, each tab is styled
        // as not chosen and the marker stays where it is.
        _currentTabIndex = tabIndex;
    }

    public void SetTitle(int tabIndex, int titleIdx)
    {
        if (_textHeader.IsValid(tabIndex))
            _textHeader[tabIndex].SetLocalizeText(titleIdx);
    }

    /// <summary>More tabs like the first one, for strips whose length stands in a table.</summary>
    public void ExpandButton(int length)
    {
        var present = _buttons.Length;
        if (present == 0 || present >= length)
            return;
        Array.Resize(ref _buttons, length);
        if (_textHeader.Length > 0)
            Array.Resize(ref _textHeader, length);
        if (_imageTabButtons.Length > 0)
            Array.Resize(ref _imageTabButtons, length);
        // Begins at the first new place, so present tabs keep their objects: going from 3 to 5
        // makes only tabs 3 and 4.
        for (var i = present; i < length; i++)
        {
            var tab = _buttons[0].Owner.Copy(_buttons[0].Owner.Parent)!;
            // There is one marker for all tabs, wherever it lies now.
            _transformSelected?.Owner.TwinIn(tab)?.DestroyNow();
            _buttons[i] = tab.Get<Button>()!;
            // A listener copied along from the first tab would report 0 as well, so the list is
            // emptied before the tab gets its own.
            _buttons[i].Click.Clear();
            ListenTo(i);
            if (_textHeader.Length > 0)
                _textHeader[i] = tab.GetBelow<RichText>()!;
            if (_imageTabButtons.Length > 0)
                _imageTabButtons[i] = _imageTabButtons[0].Owner.TwinIn(tab)?.Get<Image>()!;
        }
    }

    /// <summary>
    /// The index must be in range, or this throws; GetButton gives null instead.
    /// </summary>
    public void SetActiveTabButton(int idx, bool value) => _buttons[idx].Owner.SetActive(value);

    protected override void OnCreated()
    {
        for (var i = 0; i < _buttons.Length; i++)
            ListenTo(i);
    }

    /// <summary>
    /// The parameter gives each listener a number of its own. A lambda over the loop variable of
    /// the callers would see its last value in all tabs.
    /// </summary>
    private void ListenTo(int tabIndex) => _buttons[tabIndex].Click.Add(() => OnClickTabButton(tabIndex));

    private void Style(int i, bool isOn)
    {
        if (isOn)
            MoveMarker(i);
        if (_imageTabButtons.IsValid(i))
            Show(_imageTabButtons[i], isOn);
        if (_textHeader.IsValid(i))
            _textHeader[i].Color = isOn ? _colorActiveText : _colorEnableText;
        _buttons[i].Owner.GetBelow<UiSwitchImage>()?.Set(isOn);
        _buttons[i].Owner.Get<UiNotifyTarget>()?.OnChangeToggle(isOn);
    }

    /// <summary>It slides to the tab. A tab at the origin has not been given its place yet.</summary>
    private void MoveMarker(int i)
    {
        var tab = _buttons[i].Owner;
        if (!_transformSelected.IsAlive() || tab.Transform.LocalPosition.LengthSquared() < NearlyZero)
            return;
        var marker = _transformSelected.Owner;
        // The marker belongs to the chosen tab from here on but keeps its place on the screen, so
        // the move to zero, the tab's own origin, is seen as a slide.
        marker.SetParent(tab, keepWorldPlace: true);
        marker.MoveToBack();
        _transformSelected.Move(Vector2.Zero, MarkerSeconds);
        if (_colorTabSelected.IsValid(i) && marker.Get<Image>() is { } image)
            image.Color = _colorTabSelected[i];
    }

    private void Show(Image image, bool isOn)
    {
        var state = isOn ? 1 : 0;
        // Decided for each state apart: with a single sprite, tabs not chosen use it and the
        // chosen one is tinted.
        if (!_spriteEnables.IsValid(state))
        {
            image.Tint(isOn ? _colorActiveImage : _colorInactiveImage, TintSeconds).SetEase(Ease.OutCirc);
            return;
        }
        image.Sprite = _spriteEnables[state];
        // White leaves the sprite's own colours unchanged. Without a sprite the colour has all
        // channels at zero, so no plain white area shows.
        image.Color = image.Sprite is null ? default : Color.White;
    }
}
