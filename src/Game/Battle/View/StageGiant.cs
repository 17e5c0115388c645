using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// The boss of a stage beside the menu. He is seen far larger than he is, and the field round him as much wider: whoever strikes him stands at
/// his edge, and what hits or leaves his body is seen there. Rules never see it.
/// </summary>
public sealed class StageGiant
{
    /// <summary>How high and at most how wide a boss is seen, in points. The small do not grow without end.</summary>
    private const float Height = 680, Width = 800, MostGrown = 2.6f;

    /// <summary>How near to his middle those who strike him are drawn on the field, as a share of the room that they leave him.</summary>
    private const float ReachOfRoom = 0.8f;

    /// <summary>In world units: between his edge and whoever strikes him.</summary>
    private const float BesideBody = 1.1f;

    /// <summary>Behind those a party stands wider by this share, so that one sees each face: as far as bows reach, in world units.</summary>
    private const float Wider = 0.45f, Party = 4.5f;

    /// <summary>Over how much more of the field others stand aside, for each unit that he needs: nobody moves at once when he comes.</summary>
    private const float Fading = 3;

    /// <summary>So near to his middle somebody passes from one of his edges to the other, in world units.</summary>
    private const float Passing = 0.8f;

    /// <summary>He grows as he enters, and others make room; what he leaves is filled slowly. Both are shares of the way in each tick.</summary>
    private const float Entering = 0.15f, Leaving = 0.02f;

    private SkeletonController? _figure;
    private Vector2 _place;
    private float _size = 1;
    private float _body;
    private float _reach;
    private float _share;

    /// <summary>Who it is; nobody while no boss lives.</summary>
    public Entity? Boss { get; private set; }

    /// <summary>Half his width as he is seen, in world units.</summary>
    public float HalfWidth => _body * _size;

    /// <summary>Looks in each tick who it is and how large he is to be seen.</summary>
    public void Update(EcsContexts contexts)
    {
        Boss = contexts.Monster.Monsters.Find(static monster => monster.GetInfo() is { EntityType: ENTITY_TYPE.ACTOR_BOSS, IsAlive: true });
        _figure = Boss?.GetSpine()?.Skeleton;
        if (_figure is not { Height: > 0 } figure || !StagePlaces.IsForOneParty || StoryManager.IsOnStory)
        {
            _figure?.Grown = 1;
            _figure?.IsTurned = false;
            _figure = null;
            _share = StagePlaces.IsForOneParty ? _share * (1 - Leaving) : 0;
            return;
        }
        var scale = Boss!.GetTransform().Scale;
        var (height, half) = (figure.Height * scale.Y, figure.HalfWidth * scale.X);
        _share += (1 - _share) * Entering;
        // Above a dummy hang the grades that it is worth.
        var most = Boss.GetMonster()?.MonsterTable.actor_type == ACTOR_TYPE.SANDBAG ? 1 : MostGrown;
        figure.Grown = float.Lerp(1, Math.Clamp(Math.Min(Height / height, Width / (2 * half)), 1, most), _share);
        _body = half * GameUtil.PixelToUnit;
        figure.IsTurned = Boss.GetRender()!.Direction == DIRECTION_TYPE.RIGHT && !IsAnybodyBehind(contexts);
        _size = figure.Grown;
        _reach = Math.Max(FighterSpread.FindRoomFor(Boss, figure) * ReachOfRoom * GameUtil.PixelToUnit, _body);
    }

    /// <summary>Whether somebody whom he may look at is seen at his right.</summary>
    private bool IsAnybodyBehind(EcsContexts contexts)
    {
        return IsAnyBehind(contexts.Player.Players) || IsAnyBehind(contexts.Hero.Heros);

        bool IsAnyBehind(List<Entity> fighters)
        {
            foreach (var fighter in fighters)
            {
                if (fighter.GetInfo().IsAlive && fighter.GetRender()!.Position.X > _place.X)
                    return true;
            }
            return false;
        }
    }

    /// <summary>Follows him between two ticks.</summary>
    public void Follow()
    {
        if (_figure is { } figure)
            _place = new Vector2(figure.Owner.Transform.Position.X, figure.Owner.Transform.Position.Y);
    }

    /// <summary>Finds how far somebody who is seen there has to go, so that he does not stand on the boss.</summary>
    public float FindWayOut(float seen, StageBg field)
    {
        if (_figure is null)
            return 0;
        var way = seen - _place.X - field.FindShift(_place).X;
        return MathF.CopySign(Math.Max(0, HalfWidth - Math.Abs(way)), way);
    }

    /// <summary>How far from its place something is seen, in world units.</summary>
    /// <param name="lift">How high above the ground it is.</param>
    /// <param name="isFighter">Whether it is somebody: nobody stands inside of the boss.</param>
    public Vector2 FindShift(float place, float lift, bool isFighter)
    {
        if (_share == 0)
            return Vector2.Zero;
        var way = place - _place.X;
        var distance = Math.Abs(way);
        var room = Math.Max(0, HalfWidth + BesideBody - _reach);
        if (distance >= _reach)
        {
            var wider = Math.Min(distance - _reach, Party);
            return new Vector2(MathF.CopySign(_share * Math.Max(0, room + wider * Wider - (distance - _reach - wider) / Fading), way), 0);
        }
        // On his body everything is as much larger as he is.
        var outside = Math.Max(0, distance - _body) / Math.Max(_reach - _body, GameUtil.PixelToUnit);
        var aside = float.Lerp(Math.Min(distance, _body) * (_size - 1), room, outside);
        if (isFighter)
            aside = Math.Max(aside, HalfWidth * Math.Min(distance / Passing, 1) - distance);
        return new Vector2(MathF.CopySign(aside, way), lift * (_size - 1) * (1 - outside)) * _share;
    }
}
