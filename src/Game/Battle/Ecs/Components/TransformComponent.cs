using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Where an entity stands, how it is turned and how large it is; tells the drawing what changed. Positions are points, 100 a world
/// unit; they are kept with fractions and read without.
/// </summary>
public sealed partial class TransformComponent : EntityComponent
{
    /// <summary>Scales whose difference, squared, is smaller than this are the same.</summary>
    private const float SameScale = 9.9999994e-11f;

    /// <summary>It was drawn at least once.</summary>
    public bool IsInitialize;

    /// <summary>It was moved, turned or resized since it was last drawn.</summary>
    public bool IsTranslate;

    /// <summary>It may be drawn between the places of two ticks.</summary>
    public bool IsInterpolate;

    public bool IsRotate;
    public bool IsScale;

    /// <summary>It is drawn once and never moves again.</summary>
    public bool Static;

    /// <summary>It never turns.</summary>
    public bool IsBlockDirection;

    /// <summary>How far physics shall move the body in this tick. Without it the body is put where the entity stands.</summary>
    public Point MovePhysics;

    /// <summary>From where it stands to the middle of its body.</summary>
    public Point CenterOffset;

    /// <summary>How far its body reaches from that middle.</summary>
    public int Radius;

    private Vector2 _prevPosition;
    private Vector2 _position;
    private float _angle;
    private DIRECTION_TYPE _direction;
    private Vector2 _scale;
    private Vector3 _renderOffset;

    public Point Position => _position.ToInt();

    /// <summary>Where it was last drawn.</summary>
    public Point PrevPosition => _prevPosition.ToInt();

    public Point CenterPosition => Position + CenterOffset;

    public DIRECTION_TYPE Direction
    {
        get => _direction;
        set
        {
            if (IsBlockDirection || _direction == value)
                return;
            _direction = value;
            IsTranslate = IsRotate = true;
        }
    }

    /// <summary>How far it is turned, in degrees. A mere turn is drawn with the next move.</summary>
    public float Angle
    {
        get => _angle;
        set
        {
            if (_angle == value)
                return;
            _angle = value;
            IsRotate = true;
        }
    }

    /// <summary>Where it points on the field. The angle is that of its picture, which may be mirrored.</summary>
    public float Heading
    {
        get => _direction == DIRECTION_TYPE.RIGHT ? _angle : 180 - _angle;
        set => Angle = _direction == DIRECTION_TYPE.RIGHT ? value : 180 - value;
    }

    public Vector2 Scale
    {
        get => _scale;
        set
        {
            if (Vector2.DistanceSquared(_scale, value) < SameScale)
                return;
            _scale = value;
            IsTranslate = IsScale = true;
        }
    }

    /// <summary>How far the picture is moved from where it stands, in world units.</summary>
    public Vector3 RenderOffset
    {
        get => _renderOffset;
        set
        {
            _renderOffset = value;
            IsTranslate = true;
        }
    }

    /// <summary>How high above the ground it is, in points. Only who draws it asks.</summary>
    public int Lift;

    /// <summary>How far beside its place it is drawn, in points.</summary>
    public Vector2 ViewOffset
    {
        get;
        set
        {
            IsTranslate |= field != value;
            field = value;
        }
    }

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Transform;

    public override void OnAdd()
    {
        IsInitialize = IsInterpolate = IsBlockDirection = Static = false;
        IsTranslate = IsRotate = IsScale = true;
        MovePhysics = CenterOffset = Point.Zero;
        Lift = 0;
        _position = Vector2.Zero;
        _angle = 0;
        _direction = DIRECTION_TYPE.RIGHT;
        _scale = Vector2.One;
        _renderOffset = Vector3.Zero;
        ViewOffset = Vector2.Zero;
    }

    /// <summary>Puts it there without a way from elsewhere.</summary>
    public void Initialize(Point position)
    {
        _prevPosition = _position = new Vector2(position.X, position.Y);
        IsTranslate = true;
    }

    public void SetPosition(Point position) => SetPosition(new Vector2(position.X, position.Y));

    public void SetPosition(Vector2 position)
    {
        if (!IsTranslate)
            _prevPosition = _position;
        _position = position;
        IsTranslate = true;
    }

    /// <summary>Puts it where somebody else saw it, when that is farther away than tolerable.</summary>
    public void AdjustPosition(Vector2 position, int errorRange)
    {
        if (Vector2.Distance(_position, position) <= errorRange)
            return;
        SetPosition(position);
        GetEntity().GetBox2D()?.InitPosition(position.ToInt());
        GetEntity().GetEntityAI()?.Stop();
    }

    /// <summary>Moves it to one of the places around: ring by ring, each with four times as many as it is points away.</summary>
    public void AdjustBox2dPosition(int depth, int index)
    {
        var aside = depth - index / 2;
        var up = depth - Math.Abs(aside);
        SetPosition(Position + new Point(aside, index % 2 == 0 ? up : -up));
    }

    /// <summary>How high above the ground something at that place is that belongs to it.</summary>
    public int LiftAt(Point place) => Lift + place.Y - Position.Y;

    /// <summary>Looks where it goes.</summary>
    public void UpdateDirection(float x)
    {
        if (x != 0)
            Direction = x < 0 ? DIRECTION_TYPE.LEFT : DIRECTION_TYPE.RIGHT;
    }
}
