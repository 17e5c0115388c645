using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Draws a picture along a line, again and again, each time as long as the line is wide. The picture may be a sheet of frames, from left
/// to right and then from top to bottom.
/// </summary>
public sealed class LineController : MeshRenderer
{
    private const float Overlap = 0.004f;   // in world units: pieces leave no gaps
    private const float FlightHeight = StageBg.FlightHeight * GameUtil.PixelToUnit;

    private readonly List<Vector2> _nodePoints = [];
    private readonly List<Vector2> _corners = [];

    /// <summary>Which part of the picture each piece shows.</summary>
    private readonly List<(float From, float To)> _uvSizes = [];

    private int _currentFrame;
    private int _currentTick;

    public Sprite Picture { get; set; }

    /// <summary>How wide the line is, in points of the battle.</summary>
    public float LineWidth { get; set; }

    public float AnimationFrameSecond { get; set; }

    public int AnimationSheetCount { get; set; }

    public int AnimationSheetRow { get; set; } = 1;

    public int AnimationSheetColumn { get; set; } = 1;

    /// <summary>The field of a crowd, where fighters are drawn farther apart than they stand, and so is the line.</summary>
    public StageBg? Field { get; set; }

    private float Width => LineWidth * GameUtil.PixelToUnit;

    private Rect Cell
    {
        get
        {
            var size = Picture.InnerUv.Size / new Vector2(AnimationSheetRow, AnimationSheetColumn);
            return new Rect(Picture.InnerUv.Min + size * new Vector2(_currentFrame % AnimationSheetRow, _currentFrame / AnimationSheetRow), size);
        }
    }

    public void Initialize()
    {
        SortingLayer = "Actor";
        _currentFrame = _currentTick = 0;
        Clear();
    }

    public void Clear() => Triangles.Clear();

    /// <summary>Finds a point for each time that the picture fits, and the end.</summary>
    public void CalculatePointsAtoB(Vector2 start, Vector2 end, List<Vector2> points)
    {
        points.Clear();
        var distance = Distance(start, end);
        for (var i = 0; Width > 0 && i < MathF.Ceiling(distance / Width); i++)
            points.Add(Vector2.Lerp(start, end, Math.Clamp(Width * i / distance, 0, 1)));
        points.Add(end);
    }

    /// <summary>Goes on by a tick; true with a new frame.</summary>
    public bool Animate()
    {
        if (AnimationSheetCount < 2 || ++_currentTick <= (int)MathF.Round(AnimationFrameSecond * TickController.BaseFPS, 2))
            return false;
        _currentTick = 0;
        _currentFrame = (_currentFrame + 1) % AnimationSheetCount;
        return true;
    }

    /// <summary>Draws the line through at least two points, in world units.</summary>
    public void Draw(List<Vector2> points)
    {
        Triangles.Clear();
        if (Width <= 0)
            return;
        Cut(points);
        PlaceCorners();
        var cell = Cell;
        for (var i = 0; i < _uvSizes.Count; i++)
        {
            var (left, right) = (cell.Min.X + cell.Width * _uvSizes[i].From, cell.Min.X + cell.Width * _uvSizes[i].To);
            Triangles.AddQuad(Picture.Texture,
            [
                new Vertex(_corners[i * 4], new Vector2(left, cell.Min.Y), uint.MaxValue),
                new Vertex(_corners[i * 4 + 1], new Vector2(right, cell.Min.Y), uint.MaxValue),
                new Vertex(_corners[i * 4 + 2], new Vector2(right, cell.Max.Y), uint.MaxValue),
                new Vertex(_corners[i * 4 + 3], new Vector2(left, cell.Max.Y), uint.MaxValue),
            ]);
        }
    }

    private static float Distance(Vector2 from, Vector2 to) => MathF.Round(Vector2.Distance(from, to), 2);

    /// <summary>
    /// Cuts the line into pieces that end where it bends or the picture begins anew; what a bend leaves of the picture goes on behind it.
    /// </summary>
    private void Cut(List<Vector2> points)
    {
        _nodePoints.Clear();
        _uvSizes.Clear();
        var carried = 0f;
        for (var i = 0; i + 1 < points.Count; i++)
        {
            var (from, to) = (ToView(points[i]), ToView(points[i + 1]));
            _nodePoints.Add(from);
            var length = carried + Distance(from, to);
            while (length > Width)
            {
                from += (to - from) * Math.Clamp((Width - carried) / length, 0, 1);
                _nodePoints.Add(from);
                AddPiece(1);
                length = Distance(from, to);
                carried = 0;
            }
            AddPiece(length / Width);
            carried = length < Width ? length : 0;
        }
        _nodePoints.Add(ToView(points[^1]));
    }

    private Vector2 ToView(Vector2 point) =>
        point + (Field?.FindShift(point with { Y = point.Y - FlightHeight }, FlightHeight) ?? Vector2.Zero);

    private void AddPiece(float end)
    {
        var begin = _uvSizes.Count > 0 && _uvSizes[^1].To < 1 ? _uvSizes[^1].To : 0;
        _uvSizes.Add((begin, end));
    }

    /// <summary>Places the corners, four a piece, round it from its left rear. Neighbours meet in the middle between their corners.</summary>
    private void PlaceCorners()
    {
        _corners.Clear();
        for (var i = 0; i + 1 < _nodePoints.Count; i++)
        {
            var way = _nodePoints[i + 1] - _nodePoints[i];
            way = way == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(way);
            var side = new Vector2(-way.Y, way.X) * Width / 2;
            var (from, to) = (_nodePoints[i] - way * Overlap, _nodePoints[i + 1] + way * Overlap);
            _corners.AddRange(from + side, to + side, to - side, from - side);
            if (i == 0)
                continue;
            Weld(i * 4 - 3, i * 4);
            Weld(i * 4 - 2, i * 4 + 3);
        }
    }

    private void Weld(int before, int after) => _corners[before] = _corners[after] = (_corners[before] + _corners[after]) / 2;
}
