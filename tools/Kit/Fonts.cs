using System.Collections.Concurrent;
using Quellmoor.Packages;
using SkiaSharp;

namespace Quellmoor.Kit;

/// <summary>Typefaces by their file in the packages.</summary>
public static class Fonts
{
    const string Google = "@expo-google-fonts/", Noto = "@embedpdf/fonts-";
    static readonly ConcurrentDictionary<string, SKTypeface> loaded = new();

    public static SKTypeface L(string file) => loaded.GetOrAdd(file, f =>
        SKTypeface.FromFile(Package.PathOf(f)) ?? throw new FileNotFoundException(f));

    /// <summary>Latin letters on review pages.</summary>
    public static SKTypeface Latin => L(Google + "nunito/800ExtraBold/Nunito_800ExtraBold.ttf");

    /// <summary>
    /// The faces of a language in the order in which a missing character is looked up: `display` for titles, buttons and numbers, `body` for
    /// sentences. The last face has the widest cover.
    /// </summary>
    public static string[] Faces(string language, bool body)
    {
        var (display, text) = language switch
        {
            "ko" => (Google + "jua/400Regular/Jua_400Regular.ttf", "pretendard/dist/public/static/Pretendard-Bold.otf"),
            "ja" => (Google + "mochiy-pop-one/400Regular/MochiyPopOne_400Regular.ttf",
                Google + "m-plus-rounded-1c/700Bold/MPLUSRounded1c_700Bold.ttf"),
            "zh-Hans" => (Noto + "sc/fonts/NotoSansHans-Bold.otf", Noto + "sc/fonts/NotoSansHans-Bold.otf"),
            "zh-Hant" => (Noto + "tc/fonts/NotoSansHant-Black.otf", Noto + "tc/fonts/NotoSansHant-Bold.otf"),
            _ => (Google + "baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf", Google + "nunito/800ExtraBold/Nunito_800ExtraBold.ttf"),
        };
        return [body ? text : display, text, Noto + "kr/fonts/NotoSansKR-Bold.otf"];
    }
}
