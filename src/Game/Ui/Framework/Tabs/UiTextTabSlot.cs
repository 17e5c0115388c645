/*
 * InitializeInfo gives the slot its text, number and press; SetTabInfo then paints it as chosen or
 * not, and a choice plays the twinkle once.
 */
namespace Quellmoor.Game;

/// <summary>A tab for something that comes and goes, such as an event.</summary>
public sealed partial class UiTextTabSlot : Component
{
    private RichText _textTab;
    private Image _imageTab;
    private Button _button;
    private SceneObject? _objectNew;
    private SkeletonView? _spineTwinkle;
    private int _tabIndex;

    public int TabIndex => _tabIndex;

    public void InitializeInfo(int index, string text, Action<int>? ev)
    {
        // Emptied first, because a slot filled again would otherwise still call its old listener
        // with the old number. With no ev it answers no press.
        _button.Click.Clear();
        _textTab.Text = text;
        _tabIndex = index;
        if (ev is not null)
            _button.Click.Add(() => ev(index));
    }

    public void SetTabInfo(Sprite? tabImage, Color textColor, Color imageColor, bool isSelected)
    {
        _textTab.Color = textColor;
        _imageTab.Sprite = tabImage;
        _imageTab.Color = imageColor;
        if (isSelected && _spineTwinkle.IsAlive())
            _spineTwinkle.Play("idle0", loops: false);
    }

    public void SetActiveNewIcon(bool isActive) => _objectNew?.SetActive(isActive);
}
