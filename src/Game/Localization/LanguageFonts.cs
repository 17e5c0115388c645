namespace Quellmoor.Game;

/// <summary>The two font families of each language: one for titles and numbers, one for sentences.</summary>
public static class LanguageFonts
{
    private const string TitlePrefix = "TitleFont_";
    private const string BasePrefix = "BaseFont_";

    static LanguageFonts()
    {
        Register("KR", "Jua.ttf", "Pretendard.otf");
        Register("CNS", "NotoSansSC.otf", "NotoSansSC.otf");
        Register("CNT", "NotoSansTC.otf", "NotoSansTC.otf");
        Register("JP", "MochiyPopOne.ttf", "MPlusRounded1c.ttf");
        Register("ID", "Baloo2.ttf", "Nunito.ttf");
        Register("VN", "Baloo2.ttf", "Nunito.ttf");
        Register("PH", "Baloo2.ttf", "Nunito.ttf");
    }

    /// <summary>Texts without a font of their own are written in these from now on.</summary>
    public static void Use(LANGUAGE_TYPE type)
    {
        Font.Display = Font.Find(TitlePrefix + CodeOf(type)) ?? Font.Display;
        Font.Body = Font.Find(BasePrefix + CodeOf(type)) ?? Font.Body;
    }

    /// <summary>The font that takes the place of this one in another language; none for fonts that stay the same everywhere.</summary>
    public static Font? Counterpart(Font font, LANGUAGE_TYPE type)
    {
        if (font.Name.StartsWith(TitlePrefix, StringComparison.Ordinal))
            return Font.Find(TitlePrefix + CodeOf(type));
        return font.Name.StartsWith(BasePrefix, StringComparison.Ordinal) ? Font.Find(BasePrefix + CodeOf(type)) : null;
    }

    private static string CodeOf(LANGUAGE_TYPE type) => type == LANGUAGE_TYPE.EN ? "KR" : type.ToString();

    /// <summary>Players write to each other in all languages, so other scripts help out.</summary>
    private static void Register(string code, string title, string body)
    {
        Font.Register(TitlePrefix + code, title, body, "NotoSansKR.otf", "NotoSansSC.otf", "NotoSansJP.otf");
        Font.Register(BasePrefix + code, body, "NotoSansKR.otf", "NotoSansSC.otf", "NotoSansJP.otf");
    }
}
