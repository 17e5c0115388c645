/*
 * Adds the look of a tab's picture and words to the toggle. The caller passes the state to both
 * setters, as neither reads IsOn.
 */
namespace Quellmoor.Game;

public partial class UiTabToggle
{
    private Image? _tabImage;
    private RichText? _tabText;
    private Sprite? _activeSprite;
    private Sprite? _enableSprite;
    private Color activeColor = Color.White;
    private Color inActiveColor = Color.White;

    public bool IsOn => Toggle.IsOn;

    /// <summary>Without a picture for that state nothing is seen.</summary>
    public void SetToggleImage(bool isActive)
    {
        if (!_tabImage.IsAlive())
            return;
        _tabImage.Sprite = isActive ? _activeSprite : _enableSprite;
        // White leaves the sprite its own colours; the default colour hides the image when there
        // is no sprite.
        _tabImage.Color = _tabImage.Sprite is null ? default : Color.White;
    }

    public void SetToggleTextColor(bool isActive)
    {
        if (_tabText.IsAlive())
            _tabText.Color = isActive ? activeColor : inActiveColor;
    }
}
