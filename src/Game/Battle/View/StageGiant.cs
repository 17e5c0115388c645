using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// The boss of a stage beside the menu. He is seen far larger than he is, and what hits or leaves his body is seen there. He stands free at
/// the right, and a party in rows at the left, wherever they are on the field: rules never see it.
/// </summary>
public sealed class StageGiant
{
    /// <summary>How high and at most how wide a boss is seen, in points. The small do not grow without end.</summary>
    private const float Height = 680, Width = 800, MostGrown = 2.6f;

    /// <summary>How near to his middle something is no longer seen on his body, as a share of the room that fighters leave him.</summary>
    private const float ReachOfRoom = 0.8f;

    /// <summary>In world units: between his edge and the first who strike him.</summary>
    private const float BesideBody = 2.3f;

    /// <summary>He grows as he enters, by this share of the way in each tick.</summary>
    private const float Entering = 0.15f;

    /// <summary>The share of his way on the field on which a stage follows him in each tick: he does not drag the party along.</summary>
    private const float FollowOfTick = 0.02f;

    private SkeletonController? _figure;
    private Vector2 _place;
    private float _size = 1;
    private float _body;
    private float _reach;
    private float _share;

    /// <summary>Who it is; nobody while there is no boss. All keep their places until he has fallen.</summary>
    public Entity? Boss { get; private set; }

    /// <summary>Half his width as he is seen, in world units.</summary>
    public float HalfWidth => _body * _size;

    /// <summary>Where he is seen, in world units.</summary>
    public float Middle { get; private set; }

    /// <summary>Where the first of the party stand before him, in world units.</summary>
    public float First => Middle - HalfWidth - BesideBody;

    /// <summary>Looks in each tick who it is and how large he is to be seen.</summary>
    public void Update(EcsContexts contexts)
    {
        var before = Boss;
        Boss = contexts.Monster.Monsters.Find(static monster =>
            monster.GetInfo().EntityType == ENTITY_TYPE.ACTOR_BOSS && (monster.GetInfo().IsAlive || IsFalling(monster)));
        _figure = Boss?.GetSpine()?.Skeleton;
        if (_figure is not { Height: > 0 } figure || StageView.Now is not { IsForOneParty: true })
        {
            _figure?.Look.Grown = 1;
            _figure?.Look.IsTurned = false;
            _figure?.Material = SpineUtil.FindShader(_figure.Material, isGiant: false);
            _figure = null;
            _share = 0;
            return;
        }
        var (scale, place) = (Boss!.GetTransform().Scale, Boss.GetTransform().Position.X * GameUtil.PixelToUnit);
        Middle = Boss == before && _share > 0 ? float.Lerp(Middle, place, FollowOfTick) : place;
        var (height, half) = (figure.Height * scale.Y, figure.HalfWidth * scale.X);
        _share += (1 - _share) * Entering;
        // Above a dummy hang the grades that it is worth.
        var most = Boss.GetMonster()?.MonsterTable.actor_type == ACTOR_TYPE.SANDBAG ? 1 : MostGrown;
        figure.Look.FullSize = Math.Clamp(Math.Min(Height / height, Width / (2 * half)), 1, most);
        figure.Look.Grown = float.Lerp(1, figure.Look.FullSize, _share);
        figure.Material = SpineUtil.FindShader(figure.Material, isGiant: true);
        _body = half * GameUtil.PixelToUnit;
        // Who has run past the party on the field still looks at it.
        figure.Look.IsTurned = Boss.GetTransform().Direction == DIRECTION_TYPE.RIGHT;
        _size = figure.Look.Grown;
        _reach = Math.Max(FighterSpread.FindRoomFor(Boss, figure) * ReachOfRoom * GameUtil.PixelToUnit, _body);
    }

    /// <summary>Follows him between two ticks.</summary>
    public void Follow()
    {
        if (_figure is { } figure)
            _place = figure.Spot;
    }

    /// <summary>He begins to fall a tick after the last blow.</summary>
    private static bool IsFalling(Entity boss) => boss.GetState() is { } state && (state.CurrentState != (int)ACTOR_STATE_TYPE.DEATH
        || (boss.GetSpine()?.Skeleton?.State?.Current is { } fall && fall.Time < fall.Duration));

    /// <summary>How far from its place something on his body is seen, in world units: there everything is as much larger as he is.</summary>
    /// <param name="lift">How high above the ground it is.</param>
    public Vector2 FindShift(float place, float lift)
    {
        var way = place - _place.X;
        var distance = Math.Abs(way);
        if (_share == 0 || distance >= _reach)
            return Vector2.Zero;
        var inside = 1 - Math.Max(0, distance - _body) / Math.Max(_reach - _body, GameUtil.PixelToUnit);
        return new Vector2(MathF.CopySign(Math.Min(distance, _body), way), lift) * (_size - 1) * inside * _share;
    }
}
