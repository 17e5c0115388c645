using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quellmoor.Scenes;

/// <summary>What the game must know about a scene: written beside its pictures as scene.json. Places are in units of the scene.</summary>
/// <param name="Above">How much of it goes on above the usual view.</param>
/// <param name="Below">How much of it goes on below.</param>
/// <param name="Light">Multiply the colours of figures by this.</param>
/// <param name="Ground">The strip on which feet may stand; the middle lane is the ground line.</param>
/// <param name="Bounds">How far figures may go, measured from the left edge of a view 1080 wide.</param>
public sealed record Markers(string Name, int Width, int Height, int Above, int Below, string Light, Lane Ground, Bounds Bounds,
    Spot[] Party, Spot[] Enemies, Spot Boss, LayerFile[] Layers)
{
    private static readonly JsonSerializerOptions json = new(JsonSerializerDefaults.Web)
    { WriteIndented = true, IndentSize = 1, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault };

    public static readonly Lane Strip = new(Top: 800, Line: 900, Bottom: 1000);
    public static readonly Bounds Sides = new(Left: 40, Right: 1040);

    /// <summary>Twelve heroes in three lanes, the leader first; foes and their boss face them.</summary>
    public static readonly Spot[] PartySpots = [.. Lanes(front: 476, step: -106, columns: 4)];
    public static readonly Spot[] EnemySpots = [.. Lanes(front: 630, step: 106, columns: 4)];
    public static readonly Spot BossSpot = new(770, Strip.Line + 50);

    public string ToJson() => JsonSerializer.Serialize(this, json);

    public static Markers FromJson(string text) => JsonSerializer.Deserialize<Markers>(text, json)!;

    /// <summary>
    /// The middle lane is ahead and the lanes are a head's height apart, so that every face can be seen. The first ones stand like
    /// the dark squares of a chessboard; the others fill the gaps.
    /// </summary>
    private static IEnumerable<Spot> Lanes(int front, int step, int columns) =>
        from isGap in new[] { false, true }
        from column in Enumerable.Range(0, columns)
        from lane in new[] { (Y: Strip.Line, Back: 0), (Y: Strip.Bottom - 4, Back: step / 3), (Y: Strip.Top + 4, Back: step / 2) }
        where (column % 2 == 0) == (lane.Back == 0) != isGap
        select new Spot(front + column * step + lane.Back, lane.Y);
}

public sealed record Lane(int Top, int Line, int Bottom);
public sealed record Bounds(int Left, int Right);
public sealed record Spot(int X, int Y);

/// <summary>One picture of a scene: as wide as the scene, from row Top on. Draw it at x = -scroll * speed, repeated sideways.</summary>
/// <param name="Grain">Units that a pixel is wide and high.</param>
/// <param name="Tint">Multiplies its colours.</param>
/// <param name="DriftX">Units a second that it moves by itself to the left.</param>
/// <param name="DriftY">Units a second that it sinks; then it repeats upwards and downwards too.</param>
/// <param name="Hangs">Upside down.</param>
public sealed record LayerFile(string Picture, int Top, int Height, int Grain, float Speed, bool OverFigures, float DriftX, float DriftY,
    string? Tint = null, bool Hangs = false);
