using SkiaSharp;

namespace Quellmoor.Engine;

/// <summary>A named family: the first of its files that has a character draws it.</summary>
public sealed class Font
{
    private const string BuiltIn = "BuiltIn.ttf";
    private const string Unknown = "□?";

    private static readonly Dictionary<string, Font> fonts = [];
    private static readonly Dictionary<string, FontFace> faces = [];

    private readonly FontFace[] chain;
    private string borrowed = "";
    private FontFace? lender;

    private Font(string name, FontFace[] chain)
    {
        Name = name;
        this.chain = chain;
    }

    /// <summary>The family for titles, buttons and numbers; it follows the language.</summary>
    public static Font Display { get; set; } = Register("Display", "Jua.ttf", "Pretendard.otf", "NotoSansKR.otf", "NotoSansSC.otf");

    /// <summary>The family for sentences; it follows the language.</summary>
    public static Font Body { get; set; } = Register("Body", "Pretendard.otf", "NotoSansKR.otf", "NotoSansSC.otf");

    public string Name { get; }

    internal float CapitalHeight => chain[0].CapitalHeight;

    /// <summary>
    /// Makes a family of files in the folder "fonts"; later ones help out where earlier ones lack a character. The last help is built
    /// into the program: Latin letters can be seen without any content.
    /// </summary>
    public static Font Register(string name, params ReadOnlySpan<string> files)
    {
        var chain = new FontFace[files.Length + 1];
        for (var i = 0; i < chain.Length; i++)
            chain[i] = FaceOf(i < files.Length ? files[i] : BuiltIn);
        return fonts[name] = new Font(name, chain);
    }

    /// <summary>Lets the library look through the fonts of the system beside other work: it does so before it opens its first file.</summary>
    public static void Prepare() => Task.Run(static () => SKFontManager.Default);

    /// <summary>Finds a family by its name; none when there is no such family.</summary>
    public static Font? Find(string name) => fonts.GetValueOrDefault(name);

    /// <summary>Takes these characters from a file that draws them better than its own.</summary>
    public void Borrow(string characters, string file) => (borrowed, lender) = (characters, FaceOf(file));

    /// <summary>Whether any of its files has the character, or one of the first so many.</summary>
    public bool Covers(int character, int files = int.MaxValue) => FindFace(character) is { } face && Array.IndexOf(chain, face) < files;

    /// <summary>
    /// Finds how a character is drawn. An unknown one is a hollow box, but for the many kinds of blanks, which dates and numbers are full
    /// of.
    /// </summary>
    internal (FontFace Face, ushort Glyph, float Width) Look(int character)
    {
        if (Script.IsUnseen(character))
            return (chain[0], 0, 0);
        var face = FindFace(character);
        if (face is null && character <= char.MaxValue && char.IsWhiteSpace((char)character))
            face = FindFace(character = ' ');
        for (var i = 0; face is null && i < Unknown.Length; i++)
            face = FindFace(character = Unknown[i]);
        if (face is null)
            return (chain[0], 0, 0);
        var (glyph, width) = face.Find(character);
        return (face, glyph, width);
    }

    private static FontFace FaceOf(string file) => faces.TryGetValue(file, out var face) ? face : faces[file] = new FontFace("fonts/" + file);

    private FontFace? FindFace(int character)
    {
        if (character <= char.MaxValue && borrowed.Contains((char)character) && lender!.Find(character).Glyph != 0)
            return lender;
        foreach (var face in chain)
        {
            if (face.Find(character).Glyph != 0)
                return face;
        }
        return null;
    }
}
