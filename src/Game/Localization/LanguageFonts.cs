namespace Quellmoor.Game;

/// <summary>The two font families of each language: one for titles and numbers, one for sentences.</summary>
public static class LanguageFonts
{
    private const string TitlePrefix = "TitleFont_";
    private const string BasePrefix = "BaseFont_";
    private const int OwnFonts = 2;
    private const string LookSeparator = " - ";
    private const float OutlineWidth = 0.17f, DenseOutlineWidth = 0.13f;   // Han letters have little room between their strokes

    private static readonly Color ink = new(0x24 / 255f, 0x17 / 255f, 0x3D / 255f);

    static LanguageFonts()
    {
        foreach (var type in Enum.GetValues<LANGUAGE_TYPE>().Where(static type => type is not (LANGUAGE_TYPE.EN or LANGUAGE_TYPE.MAX)))
        {
            var (title, body) = type switch
            {
                LANGUAGE_TYPE.KR => ("Jua.ttf", "Pretendard.otf"),
                LANGUAGE_TYPE.CNS => ("NotoSansSC.otf", "NotoSansSC.otf"),
                LANGUAGE_TYPE.CNT => ("NotoSansTC.otf", "NotoSansTC.otf"),
                LANGUAGE_TYPE.JP => ("MochiyPopOne.ttf", "MPlusRounded1c.ttf"),
                _ => ("Baloo2.ttf", "Nunito.ttf"),
            };
            Register(CodeOf(type), title, body);
        }
        // Its own are so light that 3,420 reads like 3.420 in a small window.
        Font.Find(TitlePrefix + CodeOf(LANGUAGE_TYPE.KR))!.Borrow(",.", "Baloo2.ttf");
    }

    /// <summary>Texts without a font of their own are written in these from now on, also those that are there already.</summary>
    public static void Use(LANGUAGE_TYPE type)
    {
        Font.Display = Font.Find(TitlePrefix + CodeOf(type)) ?? Font.Display;
        Font.Body = Font.Find(BasePrefix + CodeOf(type)) ?? Font.Body;
        foreach (var text in Scenes.FindAll<RichText>())
            text.Reread();
    }

    /// <summary>Whether its own fonts have the character, without help from those of other languages.</summary>
    public static bool Covers(LANGUAGE_TYPE type, int character) => Font.Find(TitlePrefix + CodeOf(type))!.Covers(character, OwnFonts);

    /// <summary>The font that takes the place of this one in another language; none for fonts that stay the same everywhere.</summary>
    public static Font? Counterpart(Font font, LANGUAGE_TYPE type)
    {
        if (font.Name.StartsWith(TitlePrefix, StringComparison.Ordinal))
            return Font.Find(TitlePrefix + CodeOf(type));
        return font.Name.StartsWith(BasePrefix, StringComparison.Ordinal) ? Font.Find(BasePrefix + CodeOf(type)) : null;
    }

    /// <summary>The same look in another font, such as "BaseFont_JP - Outline" for "BaseFont_KR - Outline".</summary>
    public static FontMaterial? Counterpart(FontMaterial material, Font font)
    {
        var look = material.Name.IndexOf(LookSeparator, StringComparison.Ordinal);
        return look < 0 ? null : FontMaterial.Find(font.Name + material.Name[look..]);
    }

    private static string CodeOf(LANGUAGE_TYPE type) => type == LANGUAGE_TYPE.EN ? "KR" : type.ToString();

    /// <summary>Players write to each other in all languages, so other scripts help out.</summary>
    private static void Register(string code, string title, string body)
    {
        Font.Register(TitlePrefix + code, title, body, "NotoSansKR.otf", "NotoSansSC.otf", "MPlusRounded1c.ttf", "NotoEmoji.ttf");
        Font.Register(BasePrefix + code, body, "NotoSansKR.otf", "NotoSansSC.otf", "MPlusRounded1c.ttf", "NotoEmoji.ttf");
        foreach (var family in (string[])[TitlePrefix, BasePrefix])
            FontMaterial.Register(new FontMaterial($"{family}{code}{LookSeparator}Outline", code is "CNS" or "CNT" ? DenseOutlineWidth : OutlineWidth, ink));
    }
}
