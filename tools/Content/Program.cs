using System.Globalization;
using Quellmoor.Content;

const string help = """
    content                  builds what has changed and prints the folder with the whole content
    content sheets FOLDER    writes pages with all pictures into the folder, for looking
    content strip FIGURE ANIMATION FOLDER
                             writes every frame of one animation, large
    content glyphs FOLDER GLYPH ...
                             numbers the parts of icon shapes, to write new recipes
    """;

// Shapes are written as texts with numbers: a decimal comma must not get in.
CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;

switch (args)
{
    case []:
        Console.WriteLine(ContentCache.Build());
        return 0;
    case ["sheets", var folder]:
        Sheets.Write(ContentCache.Build(), folder);
        return 0;
    case ["strip", var figure, var animation, var folder]:
        Sheets.WriteStrip(ContentCache.Build(), figure, animation, folder);
        return 0;
    case ["glyphs", var folder, .. var glyphs]:
        Sheets.WriteGlyphs(glyphs, folder);
        return 0;
    default:
        Console.Error.WriteLine(help);
        return 1;
}
