namespace Quellmoor.Game;

/// <summary>An image with a picture for on and one for off.</summary>
public sealed class UiSwitchImage : Component
{
    private Sprite? _spriteOff;
    private Sprite? _spriteOn;

    public void Set(bool isOn)
    {
        if (Owner.Get<Image>() is { } image)
            image.Sprite = isOn ? _spriteOn : _spriteOff;
    }
}
