namespace Quellmoor.Game;

/// <summary>A button whose picture or words change their colour when it cannot be used.</summary>
public sealed class UiButtonWithGraphic : Component
{
    private Graphic _withGraphic;
    private Color _normalColor = Color.White;
    private Color _disabledColor = Color.White;

    public void Setinteractable(bool value)
    {
        Owner.Get<Button>()?.Interactable = value;
        _withGraphic.Color = value ? _normalColor : _disabledColor;
    }
}
