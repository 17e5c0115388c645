using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Decides where the camera looks: at the player's character, for a while at somebody or something else, always within the stage.
/// </summary>
/// <remarks>Ticks choose the place, frames move an unseen object there, and the camera follows that object.</remarks>
public sealed partial class StageCameraSystem : ReactiveSystem
{
    private const int _defaultCameraSize = 2700;
    private const int DEFAULT_STAGE_CAMERA_EFFECT_IDX = 1;
    private const int DEFAULT_ACTOR_CAMERA_EFFECT_IDX = 2;
    private const int DEFAULT_ACTOR_CAMERA_EFFECT_DURATION_TICK = 30;
    private const float DEFAULT_MOVE_TOWARDS_DURATION = 0.5f;
    private const Ease DEFAULT_MOVE_TOWARDS_EASE = Ease.InOutSine;
    private const float ZoomSeconds = 0.2f;
    private const float ShownShareOfBounds = 0.44f;
    private const float Distance = -10;

    private readonly List<RenderComponent> _cameraFocusTargetRenderComponentList = [];

    private CameraController? _camera;
    private Transform? _cameraFocusInstance;
    private Rect _initialBoundaryRect;
    private bool _canManualZoom;
    private bool _isManualZoomedOut;
    private float _bgCameraSize;
    private float _fullCameraSize;
    private float _zoomedShare;
    private bool _firstEntity;
    private bool _firstEntityFocus;
    private Vector2 _cameraFocusPosition;
    private uint _focusTargetGuid = GameUtil.EmptyGuid;
    private Vector3 _focusPosition;
    private string _focusTargetBoneName = "";
    private int _focusCameraEffectIdx;
    private int _focusDurationTick;
    private ActorTable.ActorData? _focusActorData;
    private Vector3 _cameraPosTo;
    private bool _lastOverrideFocus;

    /// <summary>By how much the stage still grows to the right, in world units.</summary>
    public float ExpandCameraBoundToRight { get; set; }

    /// <summary>Ticks since the stage began to grow.</summary>
    public int ExpandCameraTickCount { get; set; }

    /// <summary>What the camera shows in an upright window, in points.</summary>
    public StageRect Bounds { get; private set; }

    /// <summary>What it shows in this window, in points.</summary>
    public StageRect View { get; private set; }

    /// <summary>Whether it looks at somebody or something else for a while.</summary>
    public bool IsOverrideFocus { get; private set; }

    public int GetFocusTick => _focusDurationTick;

    /// <summary>Whether the player may zoom: the landscape is higher than what is seen of it above the menu.</summary>
    public bool CanManualZoom => _canManualZoom && FullCameraSize > _bgCameraSize;

    /// <summary>The zoom that shows most of the landscape's height in the battle's part of the screen.</summary>
    private float FullCameraSize => _fullCameraSize / ShareOfScreen;

    private float ShareOfScreen => _camera?.Camera.Viewport.Height ?? 1;

    private static CameraEffectController Effects => CameraEffectController.Instance;

    public override EntitySystemIds GetSystemId() => EntitySystemIds.StageCamera;

    public override List<EntityComponentIds> GetTriggerComponentIds() => [EntityComponentIds.CameraTarget];

    public override void Initialize(EcsContexts? contexts)
    {
        _camera = Scenes.Find<CameraController>();
        GameUtil.SetCamera(_camera?.Camera);
        _cameraFocusInstance = new SceneObject("_cameraFocusInstance").Transform;
        _camera?.Target = _cameraFocusInstance;
        _camera?.Camera.HighestOnStage = Camera.CloseOnStage;
        _camera?.Camera.Nearness = 1;
        _camera?.Party = default;
        _camera?.Above = 0;
        _firstEntity = true;
        Effects.Initialize();
        SetCameraHeightSize(_defaultCameraSize);
        Observe<ZoomCameraScenarioEvent>(OnZoomCameraScenario);
        Effects.SetPlayEffect(DEFAULT_STAGE_CAMERA_EFFECT_IDX);
        base.Initialize(contexts);
    }

    public override void Clear()
    {
        base.Clear();
        _cameraFocusTargetRenderComponentList.Clear();
        if (_camera.IsAlive())
            _camera!.Target = null;
        _cameraFocusInstance?.Owner.Destroy();
        _cameraFocusInstance = null;
        Effects.Clear();
    }

    public override void OnAddEntity(Entity entity)
    {
        base.OnAddEntity(entity);
        _cameraFocusTargetRenderComponentList.Add(entity.GetRender()!);
        if (_firstEntity)
            _firstEntityFocus = true;
        else
            SetMoveTowards(DEFAULT_MOVE_TOWARDS_DURATION, DEFAULT_MOVE_TOWARDS_EASE);
        _firstEntity = false;
    }

    public override void OnRemoveEntity(Entity entity)
    {
        base.OnRemoveEntity(entity);
        var targets = _cameraFocusTargetRenderComponentList;
        var place = targets.FindIndex(render => render.GetEntity().Guid == entity.Guid);
        if (place < 0)
            return;
        targets.RemoveAt(place);
        if (place == targets.Count && place > 0)
            SetMoveTowards(DEFAULT_MOVE_TOWARDS_DURATION, DEFAULT_MOVE_TOWARDS_EASE);
    }

    /// <summary>Sets what may be seen: the bounds in world units, the height of the view in points.</summary>
    public void SetCameraRect(Rect rect, int size, bool canManualZoom)
    {
        SetCameraBoundary(rect);
        _initialBoundaryRect = rect;
        if (size < 1)
            size = _defaultCameraSize;
        _canManualZoom = canManualZoom;
        if (!canManualZoom)
        {
            SetCameraHeightSize(size);
            return;
        }
        _bgCameraSize = size * GameUtil.PixelToUnit / 2;
        _fullCameraSize = rect.Height * ShownShareOfBounds;
        _isManualZoomedOut = !GameOptionUtil.StageBgZoomIn;
        Zoom(0);
    }

    /// <summary>Gives the camera the bounds that the stage had at its start.</summary>
    public void ResetCameraBoundary() => SetCameraBoundary(_initialBoundaryRect);

    public void SetCameraBoundary(Rect rect)
    {
        if (_camera is null || (rect.Width <= 0 && rect.Height <= 0))
            return;
        var (left, right) = rect.Width > 0 ? (rect.Min.X, rect.Max.X) : ((float?)null, (float?)null);
        var (bottom, top) = rect.Height > 0 ? (rect.Min.Y, rect.Max.Y) : ((float?)null, (float?)null);
        _camera.Boundaries = (left, right, bottom, top);
    }

    /// <summary>Zooms from the stage's own view to the whole stage, or back; the choice is kept.</summary>
    public void ToggleManualZoom()
    {
        if (!CanManualZoom)
            return;
        _isManualZoomedOut = !_isManualZoomedOut;
        Zoom(ZoomSeconds);
        GameOptionUtil.StageBgZoomIn = !_isManualZoomedOut;
    }

    public override void ExecuteOnce()
    {
        UpdateCamera();
        Effects.ExecuteOnce();
    }

    private void Zoom(float seconds)
    {
        _zoomedShare = ShareOfScreen;
        Effects.UpdateCameraZoom(_isManualZoomedOut && CanManualZoom ? FullCameraSize : _bgCameraSize, seconds, Ease.Linear);
    }

    private void OnZoomCameraScenario(ZoomCameraScenarioEvent zoom) => SetCameraHeightSize(zoom.HeightSize);

    private static void SetCameraHeightSize(int points) => Effects.UpdateCameraZoom(points * GameUtil.PixelToUnit / 2, 0, Ease.Linear);
}
