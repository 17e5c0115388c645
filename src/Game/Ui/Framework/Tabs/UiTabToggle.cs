namespace Quellmoor.Game;

/// <summary>A switch that says which one it is when it goes on. Its window decides how it looks.</summary>
public class UiTabToggle : Component
{
    public delegate void ClickEvent(int index);

    private Image? _tabImage;
    private RichText? _tabText;
    private Sprite? _activeSprite;
    private Sprite? _enableSprite;
    private Color activeColor = Color.White;
    private Color inActiveColor = Color.White;
    private ClickEvent? eventClick;
    private Toggle? _cachedToggle;
    private int _index;

    public Toggle Toggle
    {
        get
        {
            Initailize();
            return _cachedToggle!;
        }
    }

    public bool IsOn => Toggle.IsOn;

    public void SetClickEvent(int index, ClickEvent actionClick) => (_index, eventClick) = (index, actionClick);

    public void SetToggle(bool isOn) => Toggle.IsOn = isOn;

    public void OnChangeToggle(bool isActive)
    {
        if (isActive)
            eventClick?.Invoke(_index);
    }

    /// <summary>Without a picture for that state nothing is seen.</summary>
    public void SetToggleImage(bool isActive)
    {
        if (!_tabImage.IsAlive())
            return;
        _tabImage.Sprite = isActive ? _activeSprite : _enableSprite;
        _tabImage.Color = _tabImage.Sprite is null ? default : Color.White;
    }

    public void SetToggleTextColor(bool isActive)
    {
        if (_tabText.IsAlive())
            _tabText.Color = isActive ? activeColor : inActiveColor;
    }

    protected override void OnCreated() => Initailize();

    private void Initailize()
    {
        if (_cachedToggle is not null)
            return;
        _cachedToggle = Owner.Get<Toggle>()!;
        _cachedToggle.Change.Add(OnChangeToggle);
    }
}

/// <summary>The same with an icon and words.</summary>
public sealed class UiSimpleTabToggle : UiTabToggle
{
    private Image? _iconImage;
    private RichText _textTab;

    public void SetIconImage(Sprite? sprite)
    {
        if (_iconImage.IsAlive())
            _iconImage.Sprite = sprite;
    }

    public void SetTabText(string text) => _textTab.Text = text;
}
