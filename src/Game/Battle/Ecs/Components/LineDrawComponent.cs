using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What a line follows.</summary>
public enum LINE_CATEGORY
{
    /// <summary>The middles of two entities.</summary>
    Link,

    /// <summary>The way that an entity has come.</summary>
    Trace,

    /// <summary>Given points.</summary>
    Points,
}

/// <summary>A line that an effect draws, with something at each end if it likes. Its points are world units.</summary>
public sealed class LineDrawComponent : EntityComponent
{
    private const int LongestTrace = 20;

    public LINE_CATEGORY LineCategory;
    public uint StartLineGUID;
    public uint EndLineGUID;
    public uint TraceLineGUID;

    private readonly List<Vector2> _points = [];
    private readonly List<uint> _heads = [];
    private readonly List<uint> _tails = [];
    private LineController? _body;
    private bool _isDirty;

    public bool IsEmptyTracePoint => _points.Count < 2;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.LineDraw;

    public override void OnAdd()
    {
        LineCategory = LINE_CATEGORY.Points;
        StartLineGUID = EndLineGUID = TraceLineGUID = GameUtil.EmptyGuid;
        _points.Clear();
        _body = null;
        _isDirty = false;
    }

    /// <summary>Takes away what stands at the ends.</summary>
    public override void OnRemove()
    {
        _body?.Clear();
        foreach (var end in _heads.Concat(_tails))
            GM.GetContexts().VisualEffect.DestroyVisualEffect(end);
        _heads.Clear();
        _tails.Clear();
    }

    public void SetBody(LineController body)
    {
        _body = body;
        body.Initialize();
    }

    public void SetLink(uint startGuid, uint endGuid)
    {
        LineCategory = LINE_CATEGORY.Link;
        StartLineGUID = startGuid;
        EndLineGUID = endGuid;
        _points.Clear();
    }

    public void SetTrace(uint guid)
    {
        LineCategory = LINE_CATEGORY.Trace;
        TraceLineGUID = guid;
    }

    /// <summary>Puts an effect at the end that its row names: the head at the first point, the tail at the last.</summary>
    public void AddEnd(Entity effect) =>
        (effect.GetInfo().VisualEffectItemData?.line_draw_type == LINE_DRAW_TYPE.HEAD ? _heads : _tails).Add(effect.Guid);

    /// <summary>Adds a point to the way, unless it is where the last one is. The oldest part of a long way is forgotten.</summary>
    public void AddTracePoint(Point position)
    {
        var point = position.ToUnit();
        if (_points.Count > 0 && _points[^1] == point)
            return;
        _points.Add(point);
        if (_points.Count > LongestTrace)
            _points.RemoveAt(0);
        _isDirty = true;
    }

    public void RemoveFirstTracePoint()
    {
        _points.RemoveAt(0);
        _isDirty = true;
    }

    public void SetStartEndPoint(Point start, Point end)
    {
        _body?.CalculatePointsAtoB(start.ToUnit(), end.ToUnit(), _points);
        _isDirty = true;
    }

    public void Animate()
    {
        if (_body?.Animate() == true)
            _isDirty = true;
    }

    public void Draw()
    {
        if (!_isDirty || _points.Count < 2)
            return;
        _isDirty = false;
        Place(_heads, _points[0], _points[1] - _points[0]);
        Place(_tails, _points[^1], _points[^1] - _points[^2]);
        _body?.Draw(_points);
    }

    private static void Place(List<uint> ends, Vector2 point, Vector2 way)
    {
        foreach (var guid in ends)
        {
            if (GM.FindEntity(guid)?.GetTransform() is not { } transform)
                continue;
            transform.SetPosition(point / GameUtil.PixelToUnit);
            transform.Angle = GameUtil.VectorToAngle(way);
        }
    }
}
