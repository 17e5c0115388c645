using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Draws heroes who crowd round the same enemy a little apart, so that one sees their faces, bars and numbers. On the field they stay
/// where they are.
/// </summary>
internal sealed class FighterSpread
{
    private const float Push = 0.12f;
    private const float Stay = 0.97f;
    private const float SamePlace = 0.01f;

    /// <summary>
    /// How much room a hero needs, in points. One behind the other they need more: the bar of the first hides the face of the second.
    /// </summary>
    private static readonly Vector2 room = new(150, 195);

    private static readonly Vector2 farthest = new(170, 70);

    /// <summary>Where rows are drawn farther apart than they stand: thirty fighters want the whole field.</summary>
    private static readonly Vector2 roomInCrowd = new(175, 122), farthestInCrowd = new(310, 120);

    private const float PushInCrowd = 0.25f;

    /// <summary>How far from the end of the field heroes are drawn, in points: the edge of the screen cuts nobody.</summary>
    private const float BesideEdge = 75;

    /// <summary>
    /// How much paler the fallen of two teams become in each tick, so that they do not hide those who fight on: first one sees them fall,
    /// then they are soon gone.
    /// </summary>
    private const float Fading = 0.004f, FadingGrows = 0.2f;

    /// <summary>
    /// From the middle of a boss, who is not to be hidden by those who strike him; a broad one needs more, but legs may be covered.
    /// </summary>
    private const float RoomForBoss = 390, RoomForGiant = 460, RoomBesideBoss = 130;

    /// <summary>Who has to stand aside for a boss goes farther than for others.</summary>
    private const float FarthestFromBoss = 220;

    /// <summary>Who is so near to a place stands there.</summary>
    private const int There = 40;

    /// <summary>In points. A Stray who stands behind or before a hero is drawn beside him, and gets there in some ticks.</summary>
    private const float RoomForStray = 165, FarthestStray = 190, FastestStray = 14;

    /// <summary>How much higher a hero hides a Stray, and how much lower it hides him, in points.</summary>
    private const float BehindFighter = 190, BeforeFighter = -90;

    private readonly List<TransformComponent> _fighters = [], _fallen = [];

    /// <summary>Two guilds fill the whole field: how large they are drawn there; none elsewhere.</summary>
    private float? _sizeInCrowd;

    private bool _isFallenFading;

    /// <summary>A boss has won, and also those whom he has felled are seen beside him, not behind.</summary>
    public bool IsBossLeft { get; set; }

    /// <summary>How far beside this place whoever stands there is drawn: what strikes him is drawn there too.</summary>
    public static Vector2 OffsetAt(EcsContexts contexts, Point place) => OffsetAt(contexts.Player.Players, place)
        ?? OffsetAt(contexts.Hero.Heros, place) ?? OffsetAt(contexts.Monster.Monsters, place) ?? Vector2.Zero;

    /// <summary>How much room a boss gets at each side of his middle, in points.</summary>
    public static float FindRoomFor(Entity boss, SkeletonController figure) =>
        Math.Clamp(figure.HalfWidth * boss.GetTransform().Scale.X + RoomBesideBoss, RoomForBoss, RoomForGiant);

    /// <summary>Looks in each tick who needs room.</summary>
    /// <param name="isOver">Whether a party shows itself after the fight, also those of it who had fallen.</param>
    public void Update(EcsContexts contexts, bool isOver)
    {
        _fighters.Clear();
        _fallen.Clear();
        var field = contexts.GetSystems().GetSystem<StageBgSystem>(EntitySystemIds.StageBg)?.GetStageBg;
        _sizeInCrowd = field is { RowsApart: > 1 } ? field.FigureSize : null;
        _isFallenFading = !isOver && (_sizeInCrowd.HasValue || StageView.Now is { IsDuel: true });
        Add(contexts.Player.Players);
        Add(contexts.Hero.Heros);
        for (var i = 0; i < _fighters.Count; i++)
        {
            for (var j = i + 1; j < _fighters.Count; j++)
                Part(_fighters[i], _fighters[j], isUp: (i + j) % 2 == 0);
        }
        var limit = _sizeInCrowd.HasValue ? farthestInCrowd : farthest;
        foreach (var monster in contexts.Monster.Monsters)
        {
            if (monster.GetInfo() is not { EntityType: ENTITY_TYPE.ACTOR_BOSS, IsAlive: true } || monster.GetSpine()?.Skeleton is not { } boss)
                continue;
            var (middle, room) = (monster.GetTransform().Position.X, FindRoomFor(monster, boss));
            MakeRoom(_fighters, middle, room);
            MakeRoom(_fallen, middle, room);
            limit.X = FarthestFromBoss;
        }
        foreach (var fighter in _fighters)
        {
            var offset = Vector2.Clamp(fighter.ViewOffset * Stay, -limit, limit);
            if (_sizeInCrowd.HasValue)
                offset.X = KeepInside(fighter.Position.X + offset.X, field!.StageBound) - fighter.Position.X;
            fighter.ViewOffset = offset.LengthSquared() < SamePlace ? Vector2.Zero : offset;
        }
        if (!_sizeInCrowd.HasValue)
            SetStraysApart(contexts.Monster.Monsters);
    }

    /// <summary>Draws Strays beside the heroes who strike them, not behind their heads.</summary>
    private void SetStraysApart(List<Entity> monsters)
    {
        foreach (var monster in monsters)
        {
            if (monster.GetInfo() is not { EntityType: ENTITY_TYPE.ACTOR_MONSTER or ENTITY_TYPE.ACTOR_ELITE, IsAlive: true })
                continue;
            var stray = monster.GetTransform();
            var push = 0f;
            foreach (var fighter in _fighters)
                push += FindPush(stray, fighter);
            var offset = (stray.ViewOffset.X + Math.Clamp(push * Push, -FastestStray, FastestStray)) * Stay;
            stray.ViewOffset = new Vector2(Math.Abs(offset) < SamePlace ? 0 : Math.Clamp(offset, -FarthestStray, FarthestStray), 0);
        }
    }

    /// <summary>Finds to which side a Stray goes: where it stands or, in the same place, where it is drawn already.</summary>
    private static float FindPush(TransformComponent stray, TransformComponent fighter)
    {
        var way = stray.Position.ToVector2() + stray.ViewOffset - fighter.Position.ToVector2() - fighter.ViewOffset;
        if (Math.Abs(way.X) >= RoomForStray || way.Y is > BehindFighter or < BeforeFighter)
            return 0;
        var side = stray.Position.X - fighter.Position.X;
        return ((Math.Abs(side) > There ? side : way.X) < 0 ? -RoomForStray : RoomForStray) - way.X;
    }

    /// <summary>Keeps a place within the field; where the landscape is missing, there are no edges.</summary>
    private static float KeepInside(float place, StageRect bound) => bound.Width > 2 * BesideEdge
        ? Math.Clamp(place, bound.X + BesideEdge, bound.X + bound.Width - BesideEdge)
        : place;

    private static Vector2? OffsetAt(List<Entity> fighters, Point place)
    {
        foreach (var fighter in fighters)
        {
            var transform = fighter.GetTransform();
            if ((transform.Position - place).ToVector2().LengthSquared() <= There * There)
                return transform.ViewOffset;
        }
        return null;
    }

    private void Add(List<Entity> fighters)
    {
        foreach (var fighter in fighters)
        {
            if (fighter.GetInfo().IsAlive)
                _fighters.Add(fighter.GetTransform());
            else if (IsBossLeft)
                _fallen.Add(fighter.GetTransform());
            else if (_isFallenFading && fighter.IsInState(ACTOR_STATE_TYPE.DEATH)
                && fighter.GetSpine()?.Skeleton is { Skeleton.Color.A: > 0 and var alpha } fallen)
                fallen.SetRendererAlpha(Math.Max(0, alpha - Fading - (1 - alpha) * FadingGrows));
        }
    }

    private static void MakeRoom(List<TransformComponent> fighters, int boss, float room)
    {
        foreach (var fighter in fighters)
        {
            var away = fighter.Position.X + fighter.ViewOffset.X - boss;
            if (Math.Abs(away) < room)
                fighter.ViewOffset += new Vector2((away > 0 ? room : -room) - away, 0) * Push;
        }
    }

    private void Part(TransformComponent one, TransformComponent other, bool isUp)
    {
        var (room, strength) = _sizeInCrowd is { } size ? (roomInCrowd * size, PushInCrowd) : (FighterSpread.room, Push);
        var way = (other.Position.ToVector2() + other.ViewOffset - one.Position.ToVector2() - one.ViewOffset) / room;
        var distance = way.Length();
        if (distance >= 1)
            return;
        var push = (distance < SamePlace ? new Vector2(0, isUp ? 1 : -1) : way / distance) * room * (1 - distance) * strength;
        one.ViewOffset -= push;
        other.ViewOffset += push;
    }
}
