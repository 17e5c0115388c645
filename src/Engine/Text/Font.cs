namespace Quellmoor.Engine;

/// <summary>A named family: the first of its files that has a character draws it.</summary>
public sealed class Font
{
    private const int Unknown = 0x25A1;   // a hollow box

    private static readonly Dictionary<string, Font> fonts = [];
    private static readonly Dictionary<string, FontFace> faces = [];

    private readonly FontFace[] chain;

    private Font(string name, FontFace[] chain)
    {
        Name = name;
        this.chain = chain;
    }

    /// <summary>For titles, buttons and numbers; it follows the language.</summary>
    public static Font Display { get; set; } = Register("Display", "Jua.ttf", "Pretendard.otf", "NotoSansKR.otf", "NotoSansSC.otf");

    /// <summary>For sentences; it follows the language.</summary>
    public static Font Body { get; set; } = Register("Body", "Pretendard.otf", "NotoSansKR.otf", "NotoSansSC.otf");

    public string Name { get; }

    internal float CapitalHeight
    {
        get
        {
            // Known once the file is open.
            _ = chain[0].Typeface;
            return chain[0].CapitalHeight;
        }
    }

    /// <summary>Makes a family of files in the folder "fonts"; later ones help out where earlier ones lack a character.</summary>
    public static Font Register(string name, params ReadOnlySpan<string> files)
    {
        var chain = new FontFace[files.Length];
        for (var i = 0; i < files.Length; i++)
        {
            if (!faces.TryGetValue(files[i], out chain[i]!))
                faces[files[i]] = chain[i] = new FontFace("fonts/" + files[i]);
        }
        return fonts[name] = new Font(name, chain);
    }

    /// <summary>None when no family has this name.</summary>
    public static Font? Find(string name) => fonts.GetValueOrDefault(name);

    /// <summary>Whether any of its files has the character.</summary>
    public bool Covers(int character)
    {
        foreach (var face in chain)
        {
            if (face.Find(character).Glyph != 0)
                return true;
        }
        return false;
    }

    /// <summary>An unknown character is a hollow box; a family without any file draws nothing.</summary>
    internal (FontFace Face, ushort Glyph, float Width) Look(int character)
    {
        foreach (var face in chain)
        {
            var (glyph, width) = face.Find(character);
            if (glyph != 0)
                return (face, glyph, width);
        }
        return character == Unknown || char.IsControl((char)character) ? (chain[0], (ushort)0, 0) : Look(Unknown);
    }
}
