using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Gives parties who fight beside or against each other places of their own on a stage, which has room for them: friends stand round the
/// boss, behind the player's party, and two teams on their sides of a front. A party alone stands so far apart that one sees each face. On the
/// field everybody stays where he is: rules never see it.
/// </summary>
internal sealed partial class StagePlaces
{
    /// <summary>
    /// Where the parties of friends stand, if the own one comes from the left: as a share of the way from beside the boss to the edge
    /// of the picture, and of the way from the far edge of the ground to the near one.
    /// </summary>
    private static readonly Vector2[] seats = [new(0.29f, 0.6f), new(0.18f, 0.06f), new(0.7f, 0.06f), new(-0.73f, 0.06f), new(0.81f, 0.6f)];

    /// <summary>In world units: nobody stands behind the boss.</summary>
    private const float BesideBoss = 3;

    /// <summary>In world units: so far the own party goes to stand free of him.</summary>
    private const float FarthestAside = 2;

    private const int RowsOfFriends = 2;

    /// <summary>There is room for them behind the party: there they are whole, but smaller.</summary>
    private const float SizeOfFriends = 0.74f;

    /// <summary>How much room a fighter takes, in world units: to the sides, and to the next row.</summary>
    private static readonly Vector2 room = new(1.55f, 0.95f);

    /// <summary>The same in a party beside the menu that meets lesser enemies.</summary>
    private static readonly Vector2 roomAlone = new(2.5f, 1.5f);

    /// <summary>The same for those whom it meets, so that each is seen.</summary>
    private static readonly Vector2 roomOfEnemies = new(1.9f, 1.2f);

    /// <summary>How far from its places it is seen for that, and from which distance on it is clear who stands farther ahead.</summary>
    private const float FarthestAlone = 2.4f, Ahead = 0.4f;

    /// <summary>
    /// In world units: so far before a hero one sees his enemies, unless they stand so much higher or lower that he does not cover them.
    /// </summary>
    private const float FaceToFace = 1.6f, AboveHim = 1.9f, BelowHim = -0.9f;

    /// <summary>So many fight on two sides like teams, also where a party meets lesser enemies.</summary>
    private const int Crowd = 10;

    /// <summary>In world units: how far the first of a team stay from the front, and everybody from the edge of the picture.</summary>
    private const float FromFront = 1.25f, FromEdge = 1.1f;

    /// <summary>How much of its side a team takes, and how much farther apart than on the field it is seen at most.</summary>
    private const float UsedWidth = 0.66f, MostStretch = 1.8f;

    /// <summary>How far from the middle of the picture the front moves at most, as a share of the half: each team keeps a side of its own.</summary>
    private const float FrontMoves = 0.12f;

    /// <summary>How much more room than they need the fighters of a team take, and how fast they go back to their place, in world units a tick.</summary>
    private const float MostRoom = 1.6f, FastestBack = 0.015f;

    /// <summary>A team that is farther from the front than this is still on its way there, in world units.</summary>
    private const float WidestGap = 2;

    /// <summary>The middle rows of a team stand before the others, whom they would cover otherwise.</summary>
    private const float Wedge = 0.45f;

    /// <summary>The share of the way that it goes in each tick: from each other, to the own place, along with the front, and back where there is room.</summary>
    private const float ApartOfTick = 0.12f, PlaceOfTick = 0.06f, FrontOfTick = 0.05f, BackOfTick = 0.02f;

    /// <summary>Where its middle row stands, as a share of the way from the far edge of the ground to the near one.</summary>
    private const float LowerHalf = 0.6f;

    /// <summary>What has missed is gone so far behind the last whom it could strike, in points, and becomes so much paler in a tick.</summary>
    private const float GoneBehind = 450, PalerOfTick = 0.12f;

    private readonly List<Fighter> _fighters = [];
    private float _front;

    /// <summary>Whether so many fight on a stage that each needs a place of his own.</summary>
    public static bool IsCrowd(EcsContexts contexts) =>
        Display.Stage is not null && contexts.Player.Players.Count + contexts.Hero.Heros.Count + contexts.Monster.Monsters.Count >= Crowd;

    /// <summary>Looks in each tick who stands where.</summary>
    /// <param name="drawn">All that is drawn, also what fighters throw.</param>
    public void Update(EcsContexts contexts, List<Entity> drawn)
    {
        if (StageView.Now is not { } view
            || contexts.GetSystems().GetSystem<StageBgSystem>(EntitySystemIds.StageBg)?.GetStageBg is not { IsBeltScroll: true } field
            || GameUtil.GetCamera()?.Owner.Get<CameraController>() is not { } camera)
            return;
        if (HasGathered)
        {
            ShowParty(field, contexts.Pet.Pets);
            return;
        }
        _fighters.Clear();
        Add(contexts.Player.Players);
        Add(contexts.Hero.Heros);
        Place(view, contexts, field, camera);
        foreach (var entity in drawn)
            Follow(entity, contexts, field);
    }

    /// <summary>Who fights decides how they stand.</summary>
    private void Place(StageView view, EcsContexts contexts, StageBg field, CameraController camera)
    {
        var (enemies, boss) = (contexts.Monster.Monsters, field.Giant.Boss);
        var rows = view.IsForOneParty && boss is null && IsLarge(contexts) ? FindMiddle(0) : null;
        if (rows is null)
            _hold = 0;   // they form anew
        if (contexts.Player.Players.Exists(IsFriend))
            SeatFriends(contexts, field, camera);
        else if (rows is { } middle)
            WalkInRows(middle.X, contexts, field);
        else if (view.IsForOneParty && boss is not null)
            FaceGiant(boss, contexts, field, camera);
        else if ((view.IsForOneParty && PartCrowd(enemies, field, camera)) || PartTeams(field, camera))
            return;
        else if (view.IsForOneParty || view.IsDuel)
            SpreadParty(enemies);   // whoever has won a duel has the stage for himself, too
    }

    private void Add(List<Entity> fighters, bool isFallenToo = false)
    {
        foreach (var fighter in fighters)
        {
            if ((isFallenToo || fighter.GetInfo().IsAlive) && Fighter.Find(fighter) is { } found)
                _fighters.Add(found);
        }
    }

    private static bool IsFriend(Entity leader) => leader.GetInfo().IsGhost && leader.GetFormationMove() is not null;

    private void SeatFriends(EcsContexts contexts, StageBg field, CameraController camera)
    {
        var boss = new Vector2(field.BossSpawnPoint?.Position.X ?? 0, field.FarEdge);
        var way = new Vector2(camera.ScreenSize.X / 2 - BesideBoss, -field.SeenDepth);
        var (party, side) = (0, 1);
        foreach (var leader in contexts.Player.Players)
        {
            if (!leader.GetInfo().IsGhost)
            {
                side = leader.GetInfo().InitialPosition.X * GameUtil.PixelToUnit > boss.X ? -1 : 1;
                continue;
            }
            if (leader.GetFormationMove() is not { } formation)
                continue;
            var share = seats[party++ % seats.Length];
            var back = MathF.Sign(share.X) * side;
            var seat = boss + field.FindShift(boss) + new Vector2(back * (BesideBoss + Math.Abs(share.X) * way.X), share.Y * way.Y);
            var place = 0;
            Seat(leader, seat, back, place++);
            foreach (var member in formation.Members)
            {
                if (member is not null)
                    Seat(member, seat, back, place++);
            }
        }
        StepAside(field.Giant.Boss, -side);
    }

    /// <summary>The own party keeps its order, so far beside the boss whom it fights together with friends that he hides nobody.</summary>
    private void StepAside(Entity? enemy, int side)
    {
        if (enemy is null || Fighter.Find(enemy) is not { } boss)
            return;
        var (edge, missing) = (boss.Figure.HalfWidth * enemy.GetTransform().Scale.X * GameUtil.PixelToUnit, 0f);
        foreach (var fighter in _fighters)
        {
            if (!fighter.Entity.GetInfo().IsGhost)
                missing = Math.Max(missing, edge - (fighter.Place.X - boss.Seen.X) * side);
        }
        missing = Math.Min(missing, FarthestAside) * side;
        foreach (var fighter in _fighters)
        {
            if (!fighter.Entity.GetInfo().IsGhost)
                fighter.MoveBy(new Vector2((missing - fighter.Figure.Look.Aside.X) * PlaceOfTick, 0));
        }
    }

    /// <param name="back">To which side the rows behind the first one stand.</param>
    private static void Seat(Entity friend, Vector2 party, int back, int place)
    {
        if (Fighter.Find(friend) is not { } fighter)
            return;
        fighter.Figure.Look.Size = SizeOfFriends;
        var (column, row) = (place / RowsOfFriends, place % RowsOfFriends);
        var seat = party + new Vector2(back * (column + row * 0.5f - 1), -row) * room * SizeOfFriends;
        fighter.MoveBy(seat - fighter.Seen, BaseContext.BehindParty);
    }

    /// <summary>Lets a party and many enemies meet like two teams, unless they come from behind.</summary>
    private bool PartCrowd(List<Entity> enemies, StageBg field, CameraController camera)
    {
        var (party, last) = (_fighters.Count, float.PositiveInfinity);
        foreach (var fighter in _fighters)
            last = Math.Min(last, fighter.Seen.X);
        Add(enemies);
        var (middle, half) = (camera.Owner.Transform.Position.X, camera.ScreenSize.X / 2);
        var isBehind = false;
        for (var i = _fighters.Count - 1; i >= party; i--)
        {
            // Who is still on the way there is not seen yet.
            if (Math.Abs(_fighters[i].Seen.X - middle) > half)
                _fighters.RemoveAt(i);
            else
                isBehind |= _fighters[i].Seen.X < last;
        }
        if (!isBehind && _fighters.Count >= Crowd && PartTeams(field, camera))
            return true;
        _fighters.RemoveRange(party, _fighters.Count - party);
        return false;
    }

    /// <summary>Lets two teams meet at a front, each spread over its side.</summary>
    private bool PartTeams(StageBg field, CameraController camera)
    {
        if (FindMiddle(0) is not { } left || FindMiddle(1) is not { } right)
            return false;
        var (front, half, farthest) = ((left.X + right.X) / 2, camera.ScreenSize.X / 2 - FromEdge, 1f);
        // On the road the camera goes along with the fight, elsewhere the fight keeps to the picture.
        var middle = StageView.Now is { IsForOneParty: true } ? front : camera.Owner.Transform.Position.X;
        front = Math.Clamp(front, middle - half * FrontMoves, middle + half * FrontMoves);
        _front += (front - _front) * (Math.Abs(front - _front) > half ? 1 : FrontOfTick);
        var rooms = (Left: FindRoom(0, half, field), Right: FindRoom(1, half, field));
        for (var i = 0; i < _fighters.Count; i++)
        {
            farthest = Math.Max(farthest, Math.Abs(_fighters[i].Place.X - _front));
            for (var j = i + 1; j < _fighters.Count; j++)
            {
                // Enemies have the front between them.
                if (_fighters[i].Team == _fighters[j].Team)
                    Part(_fighters[i], _fighters[j], _fighters[i].Team == 0 ? rooms.Left : rooms.Right);
            }
        }
        var stretch = Math.Clamp(half * UsedWidth / farthest, 1, MostStretch);
        var gaps = (Left: FindGap(0), Right: FindGap(1));
        foreach (var fighter in _fighters)
        {
            var isLeft = fighter.Team == 0;
            var (side, place) = (isLeft ? -1 : 1, fighter.Place);
            var first = (FromFront + Math.Abs(place.Y - (left.Y + right.Y) / 2) * Wedge) * field.FigureSize;
            var behind = (place.X - _front) * side - (isLeft ? gaps.Left : gaps.Right);
            var wanted = _front + side * (Math.Max(behind * stretch, 0) + first);
            var way = new Vector2(wanted - fighter.Seen.X, -fighter.Figure.Look.Aside.Y) * PlaceOfTick;
            fighter.MoveBy(Vector2.Clamp(way, new Vector2(-FastestBack), new Vector2(FastestBack)));
            var (nearest, last) = (_front + side * first, middle + side * half);
            var seen = fighter.Seen with { X = Math.Clamp(fighter.Seen.X, Math.Min(nearest, last), Math.Max(nearest, last)) };
            fighter.MoveBy((KeepOnGround(seen, field) - fighter.Seen) * ApartOfTick);
            // Who has run past an enemy on the field still looks at him.
            fighter.Figure.Look.IsTurned = fighter.Entity.GetTransform().Direction == (isLeft ? DIRECTION_TYPE.LEFT : DIRECTION_TYPE.RIGHT);
        }
        return true;
    }

    /// <summary>Finds how much room each of a team gets on its side: the fewer are left, the more.</summary>
    private Vector2 FindRoom(int team, float width, StageBg field)
    {
        var count = 0;
        foreach (var fighter in _fighters)
            count += fighter.Team == team ? 1 : 0;
        var share = MathF.Sqrt(width * field.SeenDepth / (Math.Max(count, 1) * room.X * room.Y));
        return room * Math.Clamp(share, field.FigureSize, MostRoom);
    }

    /// <summary>Finds how much of the way to the front nobody of a team stands on: those who fight are seen close to each other.</summary>
    private float FindGap(int team)
    {
        var gap = WidestGap;
        foreach (var fighter in _fighters)
        {
            if (fighter.Team == team)
                gap = Math.Min(gap, (fighter.Place.X - _front) * (team == 0 ? -1 : 1));
        }
        return Math.Max(gap, 0);
    }

    private static Vector2 KeepOnGround(Vector2 place, StageBg field) =>
        place with { Y = Math.Clamp(place.Y, field.FarEdge - field.SeenDepth, field.FarEdge) };

    private void SpreadParty(List<Entity> enemies)
    {
        var party = _fighters.Count;
        Add(enemies);
        for (var i = 0; i < party; i++)
        {
            for (var j = i + 1; j < party; j++)
                PartInRow(_fighters[i], _fighters[j], roomAlone);
            for (var j = party; j < _fighters.Count; j++)
                Face(_fighters[i], _fighters[j]);
        }
        for (var i = party; i < _fighters.Count; i++)
        {
            for (var j = i + 1; j < _fighters.Count; j++)
                PartInRow(_fighters[i], _fighters[j], roomOfEnemies);
        }
        for (var i = 0; i < _fighters.Count; i++)
        {
            var figure = _fighters[i].Figure;
            // Who has stood farther away comes nearer without a leap.
            var limit = Math.Max(FarthestAlone, Math.Abs(figure.Look.Aside.X) * (1 - ApartOfTick));
            figure.Look.Aside = new Vector2(Math.Clamp(figure.Look.Aside.X * (1 - BackOfTick), -limit, limit), figure.Look.Aside.Y * (1 - ApartOfTick));
            figure.Look.IsTurned = false;
            if (i < party)
                _fighters[i].MoveBy(Vector2.Zero);
        }
    }

    /// <summary>Finds where the middle of a team would be seen; none when nobody of it is left.</summary>
    private Vector2? FindMiddle(int team)
    {
        var (sum, count) = (Vector2.Zero, 0);
        foreach (var fighter in _fighters)
        {
            if (fighter.Team != team)
                continue;
            sum += fighter.Place;
            count++;
        }
        return count > 0 ? sum / count : null;
    }

    private static void Part(Fighter one, Fighter other, Vector2 room)
    {
        var way = (other.Seen - one.Seen) / room;
        var distance = way.Length();
        if (distance is >= 1 or 0)
            return;
        var push = way / distance * (1 - distance) * room * ApartOfTick;
        one.Figure.Look.Aside -= push;
        other.Figure.Look.Aside += push;
    }

    /// <summary>Lets two of a party stand side by side in their order on the field, so far apart that neither hides the other.</summary>
    private static void PartInRow(Fighter one, Fighter other, Vector2 room)
    {
        var way = other.Seen - one.Seen;
        var depth = way.Y / room.Y;
        if (Math.Abs(depth) >= 1)
            return;
        var order = other.Place.X - one.Place.X;
        var side = MathF.CopySign(1, Math.Abs(order) > Ahead ? order : way.X);
        var missing = room.X * MathF.Sqrt(1 - depth * depth) - way.X * side;
        if (missing > 0)
            Push(one, other, missing * side);
    }

    /// <summary>Lets a hero look at an enemy whom he would hide or turn his back to.</summary>
    private static void Face(Fighter hero, Fighter enemy)
    {
        var way = enemy.Seen - hero.Seen;
        var ahead = hero.Entity.GetTransform().Direction == DIRECTION_TYPE.RIGHT ? 1 : -1;
        if (Math.Abs(way.X) >= FaceToFace || way.Y is > AboveHim or < BelowHim)
            return;
        Push(hero, enemy, FaceToFace * ahead - way.X);
    }

    private static void Push(Fighter one, Fighter other, float missing)
    {
        var push = new Vector2(missing / 2 * ApartOfTick, 0);
        one.Figure.Look.Aside -= push;
        other.Figure.Look.Aside += push;
    }

    /// <summary>
    /// Lets what a fighter throws fly from where one sees him to where one sees whom it strikes; what somebody bears goes with him.
    /// </summary>
    private static void Follow(Entity thing, EcsContexts contexts, StageBg field)
    {
        var info = thing.GetInfo();
        if ((info.IsActor && info.EntityType != ENTITY_TYPE.ACTOR_PET) || thing.GetSpine()?.Skeleton is not { } skeleton
            || GM.FindEntity(info.ParentGuid) is not { } parent)
            return;
        if (info.IsActor)
        {
            skeleton.Look.Aside = AsideOf(parent);
            if (Fighter.Find(thing) is { } pet)
                pet.MoveBy(KeepOnGround(pet.Seen, field) - pet.Seen, BaseContext.BehindParty);
            return;
        }
        var transform = thing.GetTransform();
        var (place, team) = (transform.Position.ToVector2(), parent.GetTeam()?.Team);
        var (from, to, way, distance) = (FindBearer(thing), (Entity?)null, 0f, float.PositiveInfinity);
        if (from is null)
        {
            from = parent;
            FindNearest(contexts.Player.Players, place, team, ref to, ref distance);
            FindNearest(contexts.Hero.Heros, place, team, ref to, ref distance);
            FindNearest(contexts.Monster.Monsters, place, team, ref to, ref distance);
            var passed = Vector2.Distance(place, parent.GetTransform().Position.ToVector2());
            way = passed / Math.Max(passed + distance, 1);
        }
        skeleton.Look.Aside = Vector2.Lerp(AsideOf(from), AsideOf(to), way);
        // Who stands on the boss by the rules is seen elsewhere, and so is what happens to him.
        var onBoss = (from == field.Giant.Boss ? 1 - way : 0) + (to is not null && to == field.Giant.Boss ? way : 0);
        skeleton.Look.Aside -= field.Giant.FindShift(place.X * GameUtil.PixelToUnit, transform.Lift * GameUtil.PixelToUnit) * (1 - onBoss);
        // What has missed everybody flies on over the far edge of the ground, not into the sky.
        if (thing.GetProjectileMove()?.MoveType is not (PROJECTILE_MOVE_TYPE.LINEAR or PROJECTILE_MOVE_TYPE.LINEAR_ANGLE))
            return;
        skeleton.Look.Aside.Y -= Math.Max(0, place.Y - transform.Lift - field.StageBound.Y - field.StageBound.Height) * GameUtil.PixelToUnit;
        if (StageView.Now is { IsForOneParty: true } && skeleton.Skeleton is { Color.A: var alpha })
            skeleton.SetRendererAlpha(Math.Clamp(HasPassed(to) ? (GoneBehind - distance) / GoneBehind : 1, Math.Max(0, alpha - PalerOfTick), 1));

        bool HasPassed(Entity? foe) => foe is null
            || Vector2.Dot(place - parent.GetTransform().Position.ToVector2(), foe.GetTransform().Position.ToVector2() - place) < 0;
    }

    private static Entity? FindBearer(Entity thing) =>
        (thing.GetEntityFollow()?.FollowEntityGuid ?? thing.GetBoneFollow()?.FollowEntityGuid) is { } guid ? GM.FindEntity(guid) : null;

    private static Vector2 AsideOf(Entity? fighter) => fighter?.GetSpine()?.Skeleton?.Look.Aside ?? Vector2.Zero;

    private static void FindNearest(List<Entity> fighters, Vector2 place, TEAM_TYPE? friends, ref Entity? nearest, ref float least)
    {
        foreach (var fighter in fighters)
        {
            if (fighter.GetTeam()?.Team == friends || fighter.GetSpine()?.Skeleton is null)
                continue;
            var distance = Vector2.Distance(place, fighter.GetTransform().Position.ToVector2());
            if (distance < least)
                (nearest, least) = (fighter, distance);
        }
    }

    /// <summary>Somebody who is drawn on the stage.</summary>
    /// <param name="Place">Where he would be seen in a party that fights alone, in world units.</param>
    private readonly record struct Fighter(Entity Entity, SkeletonController Figure, Vector2 Place)
    {
        public Vector2 Seen => Place + Figure.Look.Aside;

        public int Team => GameUtil.GetTeamIndex(Entity);

        public bool IsNearby => Entity.GetAttack()?.AttackSkill is not { active_target_range: > Nearby };

        public static Fighter? Find(Entity entity)
        {
            if (entity.GetSpine()?.Skeleton is not { Field: { } field } figure)
                return null;
            var transform = entity.GetTransform();
            var place = transform.Position.ToUnit() + transform.ViewOffset * GameUtil.PixelToUnit;
            return new Fighter(entity, figure, place + field.FindShift(place, isFighter: true));
        }

        /// <param name="way">In world units.</param>
        /// <param name="order">How far behind his place he stands in front of others, in points.</param>
        public void MoveBy(Vector2 way, int order = 0)
        {
            Figure.Look.Aside += way;
            // Whoever is seen in front is drawn there, though rows are seen farther apart than they stand.
            Figure.Look.Order = order + (int)(Figure.Look.Aside.Y / Figure.Field!.Apart.Y / GameUtil.PixelToUnit);
            Entity.GetTransform().IsTranslate = true;
        }
    }
}
