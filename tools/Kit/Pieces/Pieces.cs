namespace Quellmoor.Kit;

/// <summary>All pieces by name. The other files of this folder say what they look like.</summary>
public static partial class Pieces
{
    /// <summary>The slice of pieces that have one shape, like a round button: they are only scaled.</summary>
    private const float Whole = 0;

    private static readonly Dictionary<string, Piece> byName = [];

    static Pieces()
    {
        AddWindows();
        AddBanners();
        AddButtons();
        AddTabs();
        AddControls();
        AddBars();
        AddLabels();
        AddGrades();
        AddMarks();
        AddOrb();
        AddGround();
        AddChest();
        AddLines();
        AddSpoils();
    }

    public static IEnumerable<Piece> All => byName.Values;

    public static Piece Get(string name) => byName.TryGetValue(name, out var p) ? p : throw new KeyNotFoundException($"no piece {name}");

    private static void Add(string name, float width, float height, float bleed, Edges slice, Edges padding, Action<SKCanvas, SKRect> draw)
    {
        const int density = Piece.Density;
        var picture = Pictures.Draw((int)((width + 2 * bleed) * density), (int)((height + 2 * bleed) * density), canvas =>
        {
            canvas.Scale(density);
            draw(canvas, SKRect.Create(bleed, bleed, width, height));
        });
        float x = width / 2 - 1, y = height / 2 - 1;
        var kept = new Edges(Math.Min(slice.Left, x), Math.Min(slice.Top, y), Math.Min(slice.Right, x), Math.Min(slice.Bottom, y));
        byName.Add(name, new(name, picture, new(width, height), bleed, kept, padding));
    }
}
