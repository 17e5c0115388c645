/*
 * Draws text as pen strokes from a table of point lists, one entry per character. Write places the
 * text with Width, then takes each letter's strokes from the grid to the sheet and draws them one
 * by one. Letters are 4 units wide and advance by 6, a spacing that both methods assume.
 */
using SkiaSharp;

namespace Quellmoor.Characters;

/// <summary>A small alphabet of single strokes, so that the sheets need no font of the machine.</summary>
public static class Lettering
{
    // on a grid 4 wide and 6 high; "/" lifts the pen
    static readonly Dictionary<char, string> strokes = new()
    {
        ['a'] = "0,6 2,0 4,6/1,4 3,4",
        ['b'] = "0,0 0,6 3,6 4,5 4,4 3,3 0,3/0,0 3,0 4,1 4,2 3,3",
        ['c'] = "4,1 3,0 1,0 0,1 0,5 1,6 3,6 4,5",
        ['d'] = "0,0 0,6 2,6 4,4 4,2 2,0 0,0",
        ['e'] = "4,0 0,0 0,6 4,6/0,3 3,3",
        ['f'] = "4,0 0,0 0,6/0,3 3,3",
        ['g'] = "4,1 3,0 1,0 0,1 0,5 1,6 3,6 4,5 4,3 2,3",
        ['h'] = "0,0 0,6/4,0 4,6/0,3 4,3",
        ['i'] = "2,0 2,6",
        ['j'] = "3,0 3,5 2,6 1,6 0,5",
        ['k'] = "0,0 0,6/4,0 0,3 4,6",
        ['l'] = "0,0 0,6 4,6",
        ['m'] = "0,6 0,0 2,3 4,0 4,6",
        ['n'] = "0,6 0,0 4,6 4,0",
        ['o'] = "1,0 3,0 4,1 4,5 3,6 1,6 0,5 0,1 1,0",
        ['p'] = "0,6 0,0 3,0 4,1 4,2 3,3 0,3",
        ['q'] = "1,0 3,0 4,1 4,5 3,6 1,6 0,5 0,1 1,0/3,4 4,6",
        ['r'] = "0,6 0,0 3,0 4,1 4,2 3,3 0,3/2,3 4,6",
        ['s'] = "4,1 3,0 1,0 0,1 0,2 1,3 3,3 4,4 4,5 3,6 1,6 0,5",
        ['t'] = "0,0 4,0/2,0 2,6",
        ['u'] = "0,0 0,5 1,6 3,6 4,5 4,0",
        ['v'] = "0,0 2,6 4,0",
        ['w'] = "0,0 1,6 2,3 3,6 4,0",
        ['x'] = "0,0 4,6/4,0 0,6",
        ['y'] = "0,0 2,3 4,0/2,3 2,6",
        ['z'] = "0,0 4,0 0,6 4,6",
        ['0'] = "1,0 3,0 4,1 4,5 3,6 1,6 0,5 0,1 1,0",
        ['1'] = "1,1 2,0 2,6",
        ['2'] = "0,1 1,0 3,0 4,1 4,2 0,6 4,6",
        ['3'] = "0,0 4,0 2,2 4,4 4,5 3,6 1,6 0,5",
        ['4'] = "3,6 3,0 0,4 4,4",
        ['5'] = "4,0 0,0 0,2 3,2 4,3 4,5 3,6 0,6",
        ['6'] = "3,0 1,1 0,3 0,5 1,6 3,6 4,5 4,4 3,3 0,3",
        ['7'] = "0,0 4,0 1,6",
        ['8'] = "1,0 3,0 4,1 4,2 3,3 1,3 0,4 0,5 1,6 3,6 4,5 4,4 3,3/1,3 0,2 0,1 1,0",
        ['9'] = "4,3 1,3 0,2 0,1 1,0 3,0 4,1 4,3 3,5 1,6",
        ['.'] = "2,5.8 2,6",
        ['_'] = "",
        [' '] = "",
        ['-'] = "1,3 3,3",
        ['+'] = "0,3 4,3/2,1 2,5",
        [','] = "2,6 1,7",
        ['('] = "3,0 2,2 2,4 3,6",
        [')'] = "1,0 2,2 2,4 1,6",
    };

    /// <summary>
    /// Each letter takes 6 units, less the gap of 2 after the last one: three letters at height 12
    /// give (18 - 2) * 12 / 6 = 32. With no letters the result is -height / 3, but then Write has
    /// nothing to draw.
    /// </summary>
    public static float Width(string text, float height) => (text.Length * 6 - 2) * height / 6;

    /// <summary>Writes with the baseline at y; <paramref name="align"/> 0 starts at x, .5 is centred, 1 ends there.</summary>
    public static void Write(this Pen pen, string text, float x, float y, float height, SKColor colour, float align = .5f,
        float weight = .17f)
    {
        float unit = height / 6, left = x - Width(text, height) * align;
        // Capitals are drawn as small letters, since the table holds only those.
        foreach (char c in text.ToLowerInvariant())
        {
            // A character without an entry has no strokes but still advances, like a space.
            // Dropping empty entries keeps an empty string from reaching Smooth as a lone "!".
            foreach (var stroke in strokes.GetValueOrDefault(c, "").Split('/', StringSplitOptions.RemoveEmptyEntries))
            {
                // Marks every point, the last one included: "0,0 0,6" becomes "0,0! 0,6!".
                var path = Shapes.Smooth(stroke.Replace(" ", "! ") + "!", closed: false);
                // Grid row 0 lands at y - height and row 6 on the baseline; the comma reaches row
                // 7, one unit below it.
                path.Transform(SKMatrix.CreateScaleTranslation(unit, unit, left, y - height));
                pen.Line(path, colour, height * weight);
            }
            left += 6 * unit;
        }
    }
}
