namespace Quellmoor.Game;

/// <summary>Shows pictures one after the other, again and again.</summary>
public sealed class UiSpriteAnimation : Component
{
    private float duration = 1;   // of all pictures together, in seconds
    private Sprite[] sprites = [];
    private Image? image;
    private int index;
    private float timer;

    protected override void OnStarted() => image = Owner.Get<Image>();

    protected override void OnFrame()
    {
        timer += Clock.Delta;
        if (sprites.Length == 0 || timer < duration / sprites.Length)
            return;
        timer = 0;
        image?.Sprite = sprites[index];
        index = (index + 1) % sprites.Length;
    }
}
