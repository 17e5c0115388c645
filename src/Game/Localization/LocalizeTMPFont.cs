namespace Quellmoor.Game;

/// <summary>Writes a text that code fills in the fonts of the language.</summary>
public class LocalizeTMPFont : LocalizeTranslator
{
    private RichText? _text;

    public RichText? TextComponent => _text ??= Owner.Get<RichText>();

    protected override void OnApply()
    {
        if (TextComponent is not { } text)
            return;
        if (text.Font is { } font && LanguageFonts.Counterpart(font, LanguageType) is { } counterpart)
            text.Font = counterpart;
        text.Reread();
    }
}
