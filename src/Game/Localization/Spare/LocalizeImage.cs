namespace Quellmoor.Game;

/// <summary>A picture that contains writing: another one for each language.</summary>
public sealed class LocalizeImage : LocalizeTranslator
{
    /// <summary>In the order of the languages; where one is missing the picture stays.</summary>
    public List<Sprite?> Sprites { get; set; } = [];

    protected override void OnApply()
    {
        if (Sprites.IsValid((int)LanguageType) && Sprites[(int)LanguageType] is { } sprite && Owner.Get<Image>() is { } image)
            image.Sprite = sprite;
    }
}
