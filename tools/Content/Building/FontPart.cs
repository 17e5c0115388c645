/*
 * Copies each listed font and its licence out of the installed packages into "fonts". One table
 * drives it all, so a new font needs only a new entry there.
 */
using Quellmoor.Packages;

namespace Quellmoor.Content;

/// <summary>The weights of the fonts that the game uses, each with its licence.</summary>
public static class FontPart
{
    /// <summary>
    /// The first prefix ends with a slash, the second in the middle of a folder name, so its
    /// entries go on directly with "kr", "sc" or "tc".
    /// </summary>
    private const string Google = "@expo-google-fonts/", Noto = "@embedpdf/fonts-";

    /// <summary>
    /// File and Licence are paths that Package.PathOf resolves; Name is the base of both copies, so
    /// it must be unique.
    /// </summary>
    private static readonly (string Name, string File, string Licence)[] fonts =
    [
        ("Jua", Google + "jua/400Regular/Jua_400Regular.ttf", Google + "jua/LICENSE_FONT"),
        ("Baloo2", Google + "baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf", Google + "baloo-2/LICENSE_FONT"),
        ("Nunito", Google + "nunito/800ExtraBold/Nunito_800ExtraBold.ttf", Google + "nunito/LICENSE_FONT"),
        ("Cinzel", Google + "cinzel/900Black/Cinzel_900Black.ttf", Google + "cinzel/LICENSE_FONT"),
        ("MochiyPopOne", Google + "mochiy-pop-one/400Regular/MochiyPopOne_400Regular.ttf", Google + "mochiy-pop-one/LICENSE_FONT"),
        ("MPlusRounded1c", Google + "m-plus-rounded-1c/700Bold/MPLUSRounded1c_700Bold.ttf", Google + "m-plus-rounded-1c/LICENSE_FONT"),
        ("NotoEmoji", Google + "noto-emoji/700Bold/NotoEmoji_700Bold.ttf", Google + "noto-emoji/LICENSE_FONT"),
        ("Pretendard", "pretendard/dist/public/static/Pretendard-Bold.otf", "pretendard/dist/LICENSE.txt"),
        ("NotoSansKR", Noto + "kr/fonts/NotoSansKR-Bold.otf", Noto + "kr/LICENSE"),
        ("NotoSansSC", Noto + "sc/fonts/NotoSansHans-Bold.otf", Noto + "sc/LICENSE"),
        ("NotoSansTC", Noto + "tc/fonts/NotoSansHant-Bold.otf", Noto + "tc/LICENSE"),
    ];

    public static void Build(string folder)
    {
        folder = Directory.CreateDirectory(Path.Combine(folder, "fonts")).FullName;
        foreach (var (name, file, licence) in fonts)
        {
            // The ending follows the source: Jua.ttf, but Pretendard.otf. Copy doesn't overwrite,
            // so a file already there throws.
            File.Copy(Package.PathOf(file), Path.Combine(folder, name + Path.GetExtension(file)));
            File.Copy(Package.PathOf(licence), Path.Combine(folder, $"{name}.licence.txt"));
        }
    }
}
