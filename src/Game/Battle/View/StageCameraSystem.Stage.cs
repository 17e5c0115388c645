using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What a stage shows: the party with those whom it fights, from as near as all have room, and in the end whoever is left.</summary>
public sealed partial class StageCameraSystem
{
    private const float SecondsToEnd = 0.7f, ClosestAtEnd = 0.52f;

    /// <summary>More than so many would not be seen whole from there.</summary>
    private const float AllInFocus = 6;

    /// <summary>In world units.</summary>
    private const float BesideFighters = 1.2f, BesideRows = 1.6f;

    /// <summary>How much closer a stage looks at a single hero, and how much of that each further one takes.</summary>
    private const float NearestToOne = 1.5f, FartherForEach = 0.125f;

    /// <summary>A party and its boss are seen from just so far that they fill the stage together.</summary>
    private const float NearestToBoss = 1.3f, FarthestFromBoss = 0.76f;

    /// <summary>How far above the ground one sees the heads of its last row, in world units, and how much of the picture lies below the clock.</summary>
    private const float LastHeads = 4, BelowClock = 0.78f;

    /// <summary>The same where no boss is there yet: the clock hangs higher, and nobody speaks over it.</summary>
    private const float HeadsWithoutBoss = 3;

    /// <summary>How much wider than the stage both may stand and yet be looked at together: soon the camera has stepped back.</summary>
    private const float WidestWithBoss = 1.3f;

    /// <summary>A large party is seen closely as long as it stands together.</summary>
    private const float NearestToParty = 1.3f;

    /// <summary>Enemies who are so near to a party fight it, in world units.</summary>
    private const float NearEnemy = 4;

    /// <summary>So many fighters need more of a large field.</summary>
    private const int Many = 16;

    /// <summary>How much of a zoom a stage leaves out: it is felt, but pushes nobody out of the picture.</summary>
    private const float HeldBack = 0.85f;

    /// <summary>The share of the way to a party that a stage goes in each tick: calmly, though heroes run to and fro.</summary>
    private const float PartyOfTick = 0.1f, NearnessOfTick = 0.05f, StepBackOfTick = 0.15f;

    /// <summary>The middle of all with whom the fight has ended, in world units; none before.</summary>
    private float? _endedAt;

    /// <summary>What the party and those whom it fights take of the field of a stage, in world units.</summary>
    private (float Left, float Right)? _fight;

    /// <summary>What the party alone takes of it, as long as there is no boss.</summary>
    private (float Left, float Right)? _party;

    /// <summary>Whom a stage followed in the last tick, and where he was.</summary>
    private (uint Guid, float Place) _ledBy;

    /// <summary>How much closer than usually a stage looks, as long as no effect zooms.</summary>
    private float _nearness = 1;

    /// <summary>How much of the field a stage shows that is neither closer nor farther away than usually, in world units.</summary>
    private Vector2 UsualSize => _camera!.ScreenSize * _camera.Camera.Nearness / ZoomedTo;

    /// <summary>Which part of what one usually sees an effect leaves of a fight on a stage.</summary>
    private float ZoomedTo => StageView.Now is null or { IsStory: true } || _endedAt.HasValue
        ? 1
        : Math.Min(1, _camera!.Camera.Size * 2 / _camera.UsualHeight);

    /// <summary>Whether all of them can be seen at once.</summary>
    private bool IsTogether => _fight is var (left, right)
        && (right - left) * Field!.Apart.X <= UsualSize.X * (Field.Giant.Boss is null ? 1 : WidestWithBoss);

    private StageBg? Field => _contexts.GetSystems().GetSystem<StageBgSystem>()?.GetStageBg;

    /// <summary>Comes closer to those with whom a fight has ended, and stays there.</summary>
    /// <param name="width">How wide they stand for that, in world units; 0 where they are.</param>
    public void ShowEnd(List<Entity> fighters, float width = 0)
    {
        if (_camera is null || fighters.Count == 0)
            return;
        var left = fighters.Min(static fighter => fighter.GetRender()!.ShownPosition.X);
        var right = fighters.Max(static fighter => fighter.GetRender()!.ShownPosition.X);
        _endedAt = (left + right) / 2;
        SetFocusPositionOverride(new Vector2(_endedAt.Value, 0), int.MaxValue, SecondsToEnd, Ease.OutSine);
        var all = _camera.Camera.Size * ((width > 0 ? width : right - left) + 2 * BesideFighters) / _camera.UprightSize.X;
        var usual = _camera.UsualHeight / 2;
        var closest = usual * Math.Min(ClosestAtEnd * MathF.Sqrt(Math.Max(1, fighters.Count / AllInFocus)), 1);
        // Where the result leaves little room they are seen from farther away.
        var room = Display.Free is { } free ? Math.Min(free.Width / Display.Size.X * _camera.Camera.Nearness / _camera.Camera.Closeness, 1) : 1;
        _camera.UpdateScreenSize(Math.Clamp(all, closest, usual) / room, SecondsToEnd, Ease.OutSine);
    }

    /// <summary>Another fight begins on the same field: it is seen as at first.</summary>
    public void HideEnd()
    {
        if (_endedAt is null || Field is not { } field)
            return;
        _endedAt = null;
        IsOverrideFocus = false;
        _firstEntity = true;
        SetCameraRect(field.CameraBound, field.CameraSize, canManualZoom: false);
    }

    /// <summary>A stage has no menu below the field: that lies near its lower edge, with room for what happens at the feet of the first row.</summary>
    private float? FindFoot() => StageView.Now is { } view && Field is { IsBeltScroll: true } field
        ? (field.StageBound.Y - (field.Apart.Y - 1) * field.StageBound.Height - view.RoomBelow) * GameUtil.PixelToUnit
        : null;

    /// <summary>Between the clock of a dungeon and the portraits below it the party stands so low that one sees each head.</summary>
    private float? KeepBelowClock(float? foot) =>
        foot is { } lowest && StageView.Now is { BelowClock: > 0 and var share } && Field is { } field
            ? Math.Max(lowest, field.FarEdge + HeadsWithoutBoss - _camera!.ScreenSize.Y * share)
            : foot;

    /// <summary>Beside the menu those who fight in front are always seen, and a small party from nearby.</summary>
    private void ShowPartyOnStage()
    {
        if (_camera is null)
            return;
        var isJump = _firstEntityFocus;
        _fight = FindFight();
        var nearer = FindNearness() - _nearness;
        _nearness += nearer * (isJump ? 1 : nearer > 0 ? NearnessOfTick : StepBackOfTick);
        var (middle, share) = _camera.Party;
        // Who meets a boss is seen with him from the first moment on, and until he falls.
        var isWithBoss = IsTogether && Field?.Giant.Boss is not null;
        var isFree = (!IsOverrideFocus || isWithBoss) && !Effects.IsOverrideFocus;
        var isForOneParty = StageView.Now is { IsForOneParty: true };
        if (isFree && !isForOneParty && FindMiddleOfAll() is { } all)
        {
            GoToParty(middle, _camera.KeepOnLand(KeepOwnInPicture(all)), isJump);
            return;
        }
        // Before a boss all keep their places, also a crowd that walks in no formation.
        if (!isFree || !isForOneParty || (isWithBoss ? (Field!.Giant.Middle, 0, 0) : FindParty()) is not var (place, left, right))
        {
            _camera.Party = (middle, share * (1 - AsideOfTick));
            return;
        }
        // It goes along with the leader, and only what the others do is followed calmly.
        var leader = isWithBoss ? Field!.Giant.Boss! : _cameraFocusTargetRenderComponentList[^1].GetEntity();
        if (_ledBy.Guid == leader.Guid)
            middle += place - _ledBy.Place;
        _ledBy = (leader.Guid, place);
        var wanted = FindMiddle((place, left, right), _camera.ScreenSize.X / 2 / (Field?.Apart.X ?? 1));
        GoToParty(middle, wanted, isJump);
        _camera.Party = _camera.Party with { Middle = KeepPartyInPicture(_camera.Party.Middle) };
    }

    private void GoToParty(float middle, float wanted, bool isJump)
    {
        var share = _camera!.Party.Share;
        middle += (wanted - middle) * (isJump || share < 0.01f ? 1 : PartyOfTick);
        _camera.Party = (middle, isJump ? 1 : share + (1 - share) * AsideOfTick);
    }

    /// <summary>Who dashes ahead does not take the others out of the picture; where it has no room for all, it shows the first and whom they strike.</summary>
    private float KeepPartyInPicture(float middle)
    {
        if (_party is not var (left, right))
            return middle;
        var half = (_camera!.ScreenSize.X / 2 - BesideFighters) / Field!.Apart.X;
        var missing = Math.Max(0, right - left - half * 2);
        return Math.Max(Math.Min(middle, left + half), right - half + Math.Min(missing, RoomAhead));
    }

    /// <summary>Of all who fight together the own party is to be seen whole.</summary>
    private float KeepOwnInPicture(float middle)
    {
        if (FindParty() is not var (_, left, right))
            return middle;
        var half = _camera!.ScreenSize.X / 2 / (Field?.Apart.X ?? 1) - BesideFighters;
        return right - left < half * 2 ? Math.Clamp(middle, right - half, left + half) : middle;
    }

    /// <summary>Finds the middle between the outermost of all who fight beside or against other players; nothing where the party fights alone.</summary>
    private float? FindMiddleOfAll()
    {
        var (left, right, hasOthers) = (float.PositiveInfinity, float.NegativeInfinity, _contexts.Player.Players.Count > 1);
        Look(_contexts.Player.Players);
        Look(_contexts.Hero.Heros);
        Look(_contexts.Monster.Monsters);
        return hasOthers ? (left + right) / 2 : null;

        void Look(List<Entity> fighters)
        {
            foreach (var fighter in fighters)
            {
                if (!fighter.GetInfo().IsAlive || fighter.GetRender() is not { } render)
                    continue;
                hasOthers |= fighter.GetInfo().IsGhost;
                (left, right) = (Math.Min(left, render.PivotPosition.X), Math.Max(right, render.PivotPosition.X));
            }
        }
    }

    /// <summary>
    /// A party and those whom it fights are seen around their middle, if the stage is wide enough for all. The landscape goes on beyond the
    /// ends of the road.
    /// </summary>
    private float FindMiddle((float Leader, float Left, float Right) party, float half) =>
        IsTogether ? (_fight!.Value.Left + _fight.Value.Right) / 2 : _camera!.KeepOnLand(party.Leader + FindLean(party, half, 1));

    /// <summary>Finds what a party takes of the field as it is seen, together with its boss or with the enemies around it.</summary>
    private (float Left, float Right)? FindFight()
    {
        _party = null;
        if (StageView.Now is not { IsForOneParty: true } || Field is not { Giant: var giant } field)
            return null;
        var (apart, left, right) = (field.Apart.X, float.PositiveInfinity, float.NegativeInfinity);
        if (giant.Boss is not null)
        {
            var depth = StagePlaces.FindDepth(_contexts.Player.Players.Count + _contexts.Hero.Heros.Count);
            var (last, end) = (giant.First - depth - BesideRows, giant.Middle + giant.HalfWidth + BesideFighters);
            var (middle, half) = ((last + end) / 2, (end - last) / 2);
            return (middle - half / apart, middle + half / apart);
        }
        if (_cameraFocusTargetRenderComponentList is not [.., var leader] || leader.GetEntity().GetFormationMove() is not { } party)
            return null;
        Add(leader);
        foreach (var member in party.Members)
        {
            if (member?.GetInfo().IsAlive == true)
                Add(member.GetRender()!);
        }
        _party = (left, right);
        var (from, to) = (left - NearEnemy, right + NearEnemy);
        foreach (var enemy in _contexts.Monster.Monsters)
        {
            if (enemy.GetInfo().IsAlive && enemy.GetRender() is { } render && render.Position.X > from && render.Position.X < to)
                Add(render);
        }
        return (left - BesideFighters / apart, right + BesideFighters / apart);

        void Add(RenderComponent fighter)
        {
            var place = fighter.Position.X + ((fighter.Renderer as SkeletonController)?.Look.Aside.X ?? 0) / apart;
            (left, right) = (Math.Min(left, place), Math.Max(right, place));
        }
    }

    private float FindNearness()
    {
        if (StageView.Now is not { } view || _endedAt.HasValue)
            return 1;
        var all = _fight is var (left, right) ? UsualSize.X / (Field!.Apart.X * (right - left)) : 1;
        if (view.IsForOneParty && Field?.Giant.Boss is not null)
            return Math.Max(FarthestFromBoss, Math.Min(all, FindNearestToBoss(Field)));
        if (!view.IsForOneParty || _cameraFocusTargetRenderComponentList is not [.., var leader] || leader.GetEntity().GetFormationMove() is not { } party)
            return _contexts.Player.Players.Count + _contexts.Hero.Heros.Count < Many ? view.NearestToFew : view.NearestToMany;
        var others = 0;
        foreach (var member in party.Members)
            others += member is null || member == leader.GetEntity() ? 0 : 1;
        var nearest = Math.Clamp(NearestToOne - others * FartherForEach, 1, NearestToOne);
        return Math.Max(nearest, Math.Min(all, NearestToParty));
    }

    /// <summary>Where portraits and buttons lie below the fight, its last row must not stand behind the clock.</summary>
    private float FindNearestToBoss(StageBg field)
    {
        if (FindFoot() is not { } foot)
            return NearestToBoss;
        return Math.Min(NearestToBoss, UsualSize.Y * BelowClock / (field.FarEdge + LastHeads - foot));
    }

    /// <summary>Finds how far beside somebody who arrives a stage looks, so that the party before him stays in the picture.</summary>
    private float FindWayToParty()
    {
        // Whoever is there at the end stands in the middle of what the result leaves free, also where the land begins.
        if (_endedAt is { } middle)
            return middle - _camera!.UprightPlace.X + _camera.ScreenSize.X * (1 - Display.Free?.Width / Display.Stage?.Width ?? 0) / 2;
        if (StageView.Now is not ({ IsForOneParty: true } or { IsStory: true }) || !IsOverrideFocus || _focusTargetGuid == GameUtil.EmptyGuid
            || _camera is null || FindParty() is not var (_, left, _))
            return 0;
        // In a story those who speak need the room at both sides.
        if (StageView.Now.IsStory)
            return (left - _focusPosition.X) / 2;
        var half = _camera.UprightSize.X / 2;
        return Math.Clamp(left - RoomBehind + half - _focusPosition.X, Math.Min(RoomAhead - half, 0), 0);
    }
}
