namespace Quellmoor.Game;

/// <summary>A picture with several looks.</summary>
public sealed class ImageSelecter : Component
{
    private Sprite?[] _spriteArray = [];

    public int Index { get; private set; }

    /// <summary>An index without a picture is only remembered.</summary>
    public void Select(int index)
    {
        Index = index;
        if (_spriteArray.IsValid(index))
            Owner.Get<Image>()?.Sprite = _spriteArray[index];
    }
}
