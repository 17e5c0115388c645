namespace Quellmoor.Game;

/// <summary>A bubble that explains one element at a time.</summary>
public sealed class UiToolTip : Component
{
    private UiTransform _bounds;
    private RichText _text;
    private LayoutElement? _layoutGroup;

    /// <summary>The element that it explains.</summary>
    public UiTransform? SenderRect { get; private set; }

    public UiTransform RectTransform { get; private set; }

    public string CurrentTip { get; private set; } = "";

    public bool IsAlreadyTipping { get; private set; }

    public void Initialize()
    {
        IsAlreadyTipping = false;
        RectTransform = Owner.Ui;
    }

    public bool IsOpen() => IsAlreadyTipping;

    /// <summary>For the same element it keeps its words until it was hidden.</summary>
    public void Show(string text, UiTransform senderRect)
    {
        if (_bounds.Owner.ActiveSelf && IsAlreadyTipping && SenderRect == senderRect)
            return;
        CurrentTip = _text.Text = text;
        SenderRect = senderRect;
        Owner.SetActive(true);
        _bounds.Owner.SetActive(true);
        if (_layoutGroup is not null)
            Layout.RebuildNow(_layoutGroup.Owner.Ui);
        IsAlreadyTipping = true;
    }

    public void Hide()
    {
        _bounds.Owner.SetActive(false);
        IsAlreadyTipping = false;
        Owner.SetActive(false);
    }
}
