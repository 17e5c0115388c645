namespace Quellmoor.Game;

/// <summary>Writes a text that code fills in the fonts of the language.</summary>
public class LocalizeTMPFont : LocalizeTranslator
{
    public RichText? TextComponent => field ??= Owner.Get<RichText>();

    protected override void OnApply()
    {
        if (TextComponent is not { } text)
            return;
        if (text.Font is { } font && LanguageFonts.Counterpart(font, LanguageType) is { } counterpart)
            SetFont(text, counterpart);
        text.Reread();
    }

    /// <summary>Its look and the text that takes its last lines follow.</summary>
    private static void SetFont(RichText text, Font font)
    {
        text.Font = font;
        text.OverflowText?.Font = font;
        if (text.SharedFontMaterial is not { } look || LanguageFonts.Counterpart(look, font) is not { } counterpart)
            return;
        text.SharedFontMaterial = counterpart;
        text.OverflowText?.SharedFontMaterial = counterpart;
    }
}
