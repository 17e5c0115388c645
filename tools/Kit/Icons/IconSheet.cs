/*
 * Lays the icons out on one image: the topics run down the page in the order of Icons.Topics, each
 * as a heading and rows of sixteen cells. Draw adds up the height first, because the picture needs
 * its size before anything is drawn, and then moves y down by the same row formula, so the two
 * must change together.
 */
using SkiaSharp;
using static Quellmoor.Kit.Paints;

namespace Quellmoor.Kit;

/// <summary>All icons on one page, by topic, for reviewing.</summary>
public static class IconSheet
{
    const int Columns = 16, Cell = 124, Heading = 40;

    public static SKImage Draw()
    {
        // Rows round up: 20 recipes give (20 + 15) / 16 = 2 rows, so 40 + 2 * 132 = 304 pixels. An
        // empty topic takes only its heading.
        int height = Icons.Topics.Sum(t => Heading + (t.Recipes.Length + Columns - 1) / Columns * (Cell + 8)) + 20;
        using var small = new SKFont(Fonts.Latin, 11);
        using var large = new SKFont(Fonts.Latin, 24);
        // The results are dropped here and asked for again one by one below, so this pass pays
        // only as far as Get keeps them. Get must bear calls from several threads at once.
        Parallel.ForEach(Icons.Names, name => Icons.Get(name));
        return Pictures.Render(Columns * Cell + 20, height, canvas =>
        {
            canvas.Clear(Hex("#3A3F6B"));
            float y = 10;
            foreach (var (topic, recipes) in Icons.Topics)
            {
                canvas.DrawText($"{topic}  {recipes.Length}", 14, y + 28, large, Solid(SKColors.White));
                y += Heading;
                for (int i = 0; i < recipes.Length; i++)
                {
                    var cell = SKRect.Create(10 + i % Columns * Cell, y + i / Columns * (Cell + 8), Cell - 6, Cell - 2);
                    canvas.DrawRoundRect(cell, 12, 12, Solid(Hex("#2A2E54")));
                    canvas.Place(Icons.Get(recipes[i].Name), SKRect.Create(cell.Left + 8, cell.Top + 2, Cell - 22, Cell - 22));
                    canvas.DrawText(recipes[i].Name, cell.MidX, cell.Bottom - 5, SKTextAlign.Center, small, Solid(SKColors.White));
                }
                y += (recipes.Length + Columns - 1) / Columns * (Cell + 8);
            }
        });
    }
}
