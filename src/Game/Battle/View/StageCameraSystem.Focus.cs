using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What the camera looks at, and how it gets there.</summary>
public sealed partial class StageCameraSystem
{
    private const float UnitsPerSecond = 60;

    /// <summary>Softly it goes five times the distance in a second, at least as fast as for half a unit, until it has caught up.</summary>
    private const float SoftSpeed = 5, LeastSoftDistance = 0.5f, CaughtUp = 0.1f;

    /// <summary>
    /// How far from the edge of the picture heroes stay, in world units: behind them lie buttons, before them one wants to see whom they
    /// strike.
    /// </summary>
    private const float RoomBehind = 1.8f, RoomAhead = 3.5f;

    /// <summary>How far the leader may be from the middle, as a share of half the picture: one still sees the enemies before him.</summary>
    private const float MostLean = 0.75f;

    /// <summary>The share of the way that it goes in each tick: quickly, so that nobody is lost from sight, and calmly back.</summary>
    private const float LeanOfTick = 0.35f, ReturnOfTick = 0.08f, AsideOfTick = 0.15f;

    private float _moveTowardsDuration;
    private float _moveTowardsMaxDuration = 1;
    private Vector3 _moveTowardsStartPosition;
    private Ease _moveTowardsEase;
    private bool _moveTowardsSoftly;
    private bool _moveTowardsSoftlyAttached;

    /// <summary>How far beside the leader it looks, in world units.</summary>
    private float _lean;

    /// <summary>Lets it jump to whom it follows, with the next tick.</summary>
    public void SetFocusCurrentTarget() => _firstEntityFocus = _cameraFocusTargetRenderComponentList.Count > 0;

    /// <summary>Lets it look there as long as it follows nobody.</summary>
    public void SetFocusPosition(Vector2 position, bool isForce)
    {
        _firstEntityFocus = _firstEntity = false;
        _cameraFocusPosition = position;
        if (isForce)
            _cameraFocusInstance?.Position = _cameraPosTo = new Vector3(position, Distance);
        else
            SetMoveTowards(DEFAULT_MOVE_TOWARDS_DURATION, DEFAULT_MOVE_TOWARDS_EASE);
    }

    /// <summary>Lets it look at somebody important who arrives, for as long as the tables say.</summary>
    public void SetFocusTargetOverride(Entity target)
    {
        var row = TableManager.Instance.ActorTableData?.FindData(target.GetInfo().TableId);
        IsOverrideFocus = true;
        _focusTargetGuid = target.Guid;
        _focusActorData = row;
        _focusCameraEffectIdx = row is { focus_camera_effect_Idx: >= 1 } ? row.focus_camera_effect_Idx : DEFAULT_ACTOR_CAMERA_EFFECT_IDX;
        _focusDurationTick = row is { focus_duration: >= 1 } ? row.focus_duration : DEFAULT_ACTOR_CAMERA_EFFECT_DURATION_TICK;
        _focusTargetBoneName = row?.focus_bone ?? "";
        _moveTowardsSoftly = true;
        _moveTowardsSoftlyAttached = false;
    }

    /// <summary>Lets a story show somebody; without anybody the camera looks back.</summary>
    public void SetFocusTargetOverride(Entity? target, int durationTick)
    {
        IsOverrideFocus = _moveTowardsSoftly = target is not null;
        _moveTowardsSoftlyAttached = false;
        _focusTargetGuid = target?.Guid ?? GameUtil.EmptyGuid;
        _focusActorData = null;
        _focusDurationTick = durationTick;
        _focusTargetBoneName = "";
        if (target is null)
            SetMoveTowards(DEFAULT_MOVE_TOWARDS_DURATION, DEFAULT_MOVE_TOWARDS_EASE);
    }

    public void SetFocusPositionOverride(Vector2 position, int durationTick, float focusDuration, Ease focusEase)
    {
        IsOverrideFocus = true;
        _focusTargetGuid = GameUtil.EmptyGuid;
        _focusPosition = new Vector3(position, 0);
        _focusDurationTick = durationTick;
        _focusCameraEffectIdx = 0;
        _moveTowardsSoftly = false;
        SetMoveTowards(focusDuration, focusEase);
    }

    /// <summary>Moves the camera, in each frame after its ticks.</summary>
    public override void LateExecute()
    {
        if (_cameraFocusInstance is not { } focus)
            return;
        focus.Position = NextPosition(focus.Position, Clock.Delta);
        if (!_camera.IsAlive())
            return;
        // The menu below has become higher or lower.
        if (_canManualZoom && _zoomedShare != ShareOfScreen)
            Zoom(0);
        _camera!.Camera.Nearness = _nearness * MathF.Pow(ZoomedTo, HeldBack);
        _camera.Foot = KeepBelowClock(FindFoot());
        // Whoever enters a fight of many may be a giant: one looks at him, but those at his feet stay in the picture.
        if (_camera.Foot is not null)
            _camera.Above = StageView.Now is { IsForOneParty: true } or { IsStory: true } ? 0 : -focus.Position.Y;
        _camera.Move();
        Bounds = RectOf(_camera.UprightPlace, _camera.UprightSize);
        View = RectOf(_camera.Owner.Transform.Position, _camera.ScreenSize);
    }

    private static StageRect RectOf(Vector3 place, Vector2 units)
    {
        var size = (units * GameUtil.UnitToPixel).ToInt();
        return new StageRect((int)(place.X * GameUtil.UnitToPixel) - size.X / 2, (int)(place.Y * GameUtil.UnitToPixel) - size.Y / 2, size.X, size.Y);
    }

    private void UpdateCamera()
    {
        if (_cameraFocusInstance is not { } focus)
            return;
        WidenStage();
        Lean();
        if (IsOverrideFocus)
            CountOverride();
        _cameraPosTo = FindTarget();
        _camera?.Aside += (FindWayToParty() - _camera.Aside) * AsideOfTick;
        ShowPartyOnStage();
        if (_firstEntityFocus && !Effects.IsOverrideFocus && !IsOverrideFocus)
        {
            _firstEntityFocus = false;
            focus.Position = _cameraPosTo;
        }
        if (_lastOverrideFocus != Effects.IsOverrideFocus)
        {
            _lastOverrideFocus = Effects.IsOverrideFocus;
            SetMoveTowards(DEFAULT_MOVE_TOWARDS_DURATION, DEFAULT_MOVE_TOWARDS_EASE);
        }
        if (_moveTowardsSoftly && FlatDistance(focus.Position, _cameraPosTo) <= CaughtUp)
            _moveTowardsSoftlyAttached = true;
    }

    /// <summary>Lets the stage grow to the right: slowly at first, then by a unit each tick.</summary>
    private void WidenStage()
    {
        if (ExpandCameraBoundToRight <= 0)
            return;
        var step = Math.Min(Math.Min(0.5f + 0.2f * ++ExpandCameraTickCount, 1), ExpandCameraBoundToRight);
        ExpandCameraBoundToRight -= step;
        if (_camera is not null)
            _camera.Boundaries = _camera.Boundaries with { Right = _camera.Boundaries.Right + step };
    }

    private void CountOverride()
    {
        if (--_focusDurationTick <= 0)
        {
            IsOverrideFocus = _moveTowardsSoftly = false;
            SetMoveTowards(DEFAULT_MOVE_TOWARDS_DURATION, DEFAULT_MOVE_TOWARDS_EASE);
        }
        if (_focusCameraEffectIdx <= 0)
            return;
        Effects.SetPlayEffect(_focusCameraEffectIdx);
        _focusCameraEffectIdx = 0;
    }

    private Vector3 FindTarget()
    {
        if (Effects.IsOverrideFocus)
            return new Vector3(Effects.GetOverrideFocusPosition, Distance);
        if (IsOverrideFocus)
        {
            // Whoever dies meanwhile is gone: it goes on looking at the place.
            if (_contexts.GetEntities().FindEntity(_focusTargetGuid) is { } target)
                _focusPosition = new Vector3(LookAt(target), 0);
            return _focusPosition + new Vector3(0, 0, Distance);
        }
        return _cameraFocusTargetRenderComponentList is [.., var followed]
            ? followed.PivotPosition + new Vector3(_lean, 0, Distance)
            : new Vector3(_cameraFocusPosition, Distance);
    }

    private void Lean()
    {
        var wanted = FindLean();
        _lean += (wanted - _lean) * (Math.Abs(wanted) > Math.Abs(_lean) ? LeanOfTick : ReturnOfTick);
    }

    /// <summary>A party wider than an upright picture is shown around its middle.</summary>
    private float FindLean() => _camera is not null && FindParty() is { } party ? FindLean(party, _camera.UprightSize.X / 2, 0.5f) : 0;

    /// <summary>
    /// Finds just how far aside to look, so that heroes who fight away from their leader stay in the picture. Where it is too narrow for
    /// all, <paramref name="cutBehind"/> says how much of what is missing the last ones lack; the first ones lack the rest.
    /// </summary>
    private static float FindLean((float Leader, float Left, float Right) party, float half, float cutBehind)
    {
        var (from, to) = (party.Right - party.Leader - half + RoomAhead, party.Left - party.Leader + half - RoomBehind);
        var lean = from > to ? float.Lerp(to, from, cutBehind) : Math.Clamp(0, from, to);
        return Math.Clamp(lean, -half * MostLean, half * MostLean);
    }

    /// <summary>Where the leader and the outermost heroes stand; nothing where the camera follows nobody with a party.</summary>
    private (float Leader, float Left, float Right)? FindParty()
    {
        if (_cameraFocusTargetRenderComponentList is not [.., var leader] || leader.GetEntity().GetFormationMove() is not { } party)
            return null;
        var (left, right) = (leader.PivotPosition.X, leader.PivotPosition.X);
        foreach (var member in party.Members)
        {
            if (member?.GetInfo().IsAlive != true)
                continue;
            left = Math.Min(left, member.GetRender()!.PivotPosition.X);
            right = Math.Max(right, member.GetRender()!.PivotPosition.X);
        }
        return (leader.PivotPosition.X, left, right);
    }

    /// <summary>Finds where to look: at the bone that the tables name, or at the middle of the body.</summary>
    private Vector2 LookAt(Entity target)
    {
        if (target.GetSpine()?.Skeleton?.FindBone(_focusTargetBoneName) is not { } bone)
            return target.GetTransform().CenterPosition.ToUnit();
        var raised = (_focusActorData?.focus_offset_y ?? 0) * GameUtil.PixelToUnit;
        return SkeletonController.GetBonePosition(target, bone) + new Vector2(0, raised);
    }

    private void SetMoveTowards(float duration, Ease ease)
    {
        _moveTowardsDuration = _moveTowardsMaxDuration = duration;
        _moveTowardsEase = ease;
        _moveTowardsStartPosition = _cameraFocusInstance?.Position ?? Vector3.Zero;
    }

    /// <summary>Finds where it looks in this frame: softly on its way, by a curve over some time, or as fast as it can.</summary>
    private Vector3 NextPosition(Vector3 place, float delta)
    {
        var distance = FlatDistance(place, _cameraPosTo);
        if (_moveTowardsSoftly)
            return _moveTowardsSoftlyAttached
                ? _cameraPosTo
                : Toward(place, Math.Max(distance, LeastSoftDistance) * delta * SoftSpeed / distance);
        if (_moveTowardsDuration > 0)
        {
            _moveTowardsDuration -= delta;
            if (_moveTowardsDuration <= 0)
                return _cameraPosTo;
            // Measured from the end, so that a target that walks is reached in time.
            var left = _moveTowardsEase.At(_moveTowardsDuration / _moveTowardsMaxDuration);
            return Vector3.Lerp(_cameraPosTo, _moveTowardsStartPosition, left) with { Z = _cameraPosTo.Z };
        }
        return Toward(place, delta * UnitsPerSecond / distance);
    }

    private Vector3 Toward(Vector3 place, float share) => share < 1 ? Vector3.Lerp(place, _cameraPosTo, share) : _cameraPosTo;

    private static float FlatDistance(Vector3 a, Vector3 b) => Vector2.Distance(new Vector2(a.X, a.Y), new Vector2(b.X, b.Y));
}
