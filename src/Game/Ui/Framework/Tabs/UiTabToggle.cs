namespace Quellmoor.Game;

/// <summary>A switch that says which one it is when it goes on. Its window decides how it looks.</summary>
public partial class UiTabToggle : Component
{
    public delegate void ClickEvent(int index);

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

    public void SetClickEvent(int index, ClickEvent actionClick)
    {
        _index = index;
        eventClick = actionClick;
    }

    public void SetToggle(bool isOn) => Toggle.IsOn = isOn;

    public void OnChangeToggle(bool isActive)
    {
        if (isActive)
            eventClick?.Invoke(_index);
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
public sealed partial class UiSimpleTabToggle : UiTabToggle
{
    private RichText _textTab;

    public void SetTabText(string text) => _textTab.Text = text;
}
