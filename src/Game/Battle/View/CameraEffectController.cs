/*
 * Plays the rows of one effect group in time with the battle and shows them in time with the
 * frames. SetPlayEffect loads the rows, ExecuteOnce acts on those that are due, and OnFrame works
 * out the present values and hands them to the picture. Both sides meet in _paramValues, which
 * holds the changes under way, and in _currentValues, which holds what was shown last. Initialize
 * must come first: it finds the camera, and without it the defaults to return to are not saved.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>
/// Plays the camera effects of the tables: glow, dark corners, shaking, zooms. It also sets how much of the field the camera shows and
/// which part of the screen it fills.
/// </summary>
public sealed partial class CameraEffectController : MonoSingleton<CameraEffectController>
{
    public const int REFRESH_EFFECT_IDX = 4;
    public const int SLOW_EFFECT_IDX = 5;

    private const float DEFAULT_ZOOM_DURATION = 0.2f;
    private const float CAMERA_OFFSET_Y_DEFAULT = -0.08f;
    private const float CAMERA_OFFSET_Y_BOTTOM_UI = 0;

    private readonly CameraEffectParamValue[] _paramValues = new CameraEffectParamValue[(int)CAMERA_EFFECT_PARAM_TYPE.MAX];
    private readonly float[] _currentValues = new float[(int)CAMERA_EFFECT_PARAM_TYPE.MAX];
    private readonly float[] _defaultValues = new float[(int)CAMERA_EFFECT_PARAM_TYPE.MAX];

    private CameraController? _camera;
    private bool _isInitialized;
    private bool _isDefaultSaved;
    private bool _isPlayingEffect;
    /// <summary>
    /// Holds the frames back until the first tick has acted on the rows due at the start. It stays
    /// set from then on, until a frame finds no effect playing.
    /// </summary>
    private bool _needUpdate;
    /// <summary>
    /// A full height in points, while the default below is half a height in world units; ApplyZoom
    /// converts this one.
    /// </summary>
    private float _overrideCameraZoomHeight;
    private float _defaultCameraZoomSize;
    private List<CameraEffectTable.CameraEffectData> _datas = [];
    private int _tick;
    private int _sequence;
    private bool _flagShake;
    private float _shakeDuration;
    private float _blur;

    public bool IsOverrideZoom { get; private set; }

    public bool IsOverrideFocus { get; private set; }

    public Vector2 GetOverrideFocusPosition => new(ValueOf(CAMERA_EFFECT_PARAM_TYPE.FOCUS_X), ValueOf(CAMERA_EFFECT_PARAM_TYPE.FOCUS_Y));

    /// <summary>Called when the main scene has begun.</summary>
    public void Begin() => Initialize();

    /// <summary>Called when the main scene is over.</summary>
    public void End()
    {
        // Must run while the camera is still known, because stopping the shake and zooming back
        // need it.
        Clear();
        _camera = null;
        _isInitialized = false;
    }

    /// <summary>Prepares the effects for a scene.</summary>
    public void Initialize()
    {
        if (_isInitialized)
            return;
        _isInitialized = true;
        _camera = Scenes.Find<CameraController>();
        if (_camera is null)
            Log.Warning("The scene has no camera that can be moved");
        _isPlayingEffect = IsOverrideZoom = IsOverrideFocus = _isDefaultSaved = false;
    }

    /// <summary>Plays an effect of the tables; one that runs goes over into it.</summary>
    public void SetPlayEffect(int cameraEffectIdx)
    {
        // An unknown index leaves a running effect as it is.
        if (TableManager.Instance.CameraEffectTableData?.FindGroupData(cameraEffectIdx) is not { } rows)
        {
            Log.Warning($"Group Data of CameraEffectTable (idx = {cameraEffectIdx}) does not exist!");
            return;
        }
        // Saved once per scene and before the first effect changes anything; later the settings
        // may already be those of an effect.
        if (!_isDefaultSaved && _isInitialized)
            SaveDefaults();
        if (!_isPlayingEffect)
        {
            // Needed before the first frame, because Change takes its start values from here. The
            // entries below have no duration, so they give the default at once.
            _defaultValues.CopyTo(_currentValues, 0);
            for (var i = 0; i < _paramValues.Length; i++)
                _paramValues[i] = new CameraEffectParamValue { EndValue = _defaultValues[i] };
        }
        _datas = rows;
        _flagShake = false;
        _tick = _sequence = 0;
        _isPlayingEffect = true;
    }

    /// <summary>Ends the present effect. With a reset everything looks as before the first one.</summary>
    public void SetStopEffect(bool resetSettings)
    {
        if (!_isPlayingEffect)
            return;
        _isPlayingEffect = false;
        if (!resetSettings)
            return;
        RestoreDefaults();
        StopShake();
        // The height of 0 is not used: without an override the zoom goes back to the default size.
        SetOverrideZoom(false, 0, DEFAULT_ZOOM_DURATION, Ease.Linear);
        IsOverrideFocus = false;
    }

    public void Clear()
    {
        if (_isPlayingEffect)
        {
            SetStopEffect(true);
            return;
        }
        RestoreDefaults();
        StopShake();
    }

    /// <summary>Goes on with the present effect: called in each tick of the battle.</summary>
    public void ExecuteOnce()
    {
        if (!_isPlayingEffect)
            return;
        // Rows must be sorted by start tick, since one that is not due holds back those behind it.
        // With start ticks 0, 0 and 5 the first call acts on two rows and the sixth on the third.
        // The flag is tested each time because an EXIT row ends the effect in the middle of the
        // loop.
        while (_isPlayingEffect && _sequence < _datas.Count && _datas[_sequence].start_tick <= _tick)
            Act(_datas[_sequence++]);
        _tick++;
        _needUpdate = true;
    }

    /// <summary>Shakes the camera, so many times a second.</summary>
    public void StartShake(float duration, float strength, float frequency, float smoothness, float randomness)
    {
        if (!_camera.IsAlive() || strength == 0)
            return;
        // The further the direction is left to chance, the more one axis may differ from the other.
        var amount = new Vector2(1 - Dice.Views.Next(0, randomness), 1 - Dice.Views.Next(0, randomness)) * strength;
        // Smoothness takes its share off the strength, so 1 leaves no movement. The number of
        // swings is cut to a whole one: 0.25 seconds at 10 a second give 2.
        _camera!.Shake(amount * (1 - smoothness), duration, (int)(duration * frequency));
    }

    public void StopShake()
    {
        if (_camera.IsAlive())
            _camera!.StopShake();
    }

    protected override void OnFrame()
    {
        // Stands before the check because the window can change its shape while no effect plays.
        ShowBlur();
        if (!_isPlayingEffect || !_needUpdate)
        {
            _needUpdate = false;
            return;
        }
        for (var i = 0; i < _paramValues.Length; i++)
        {
            // Read before the time is added, so the first frame of a change shows its start value.
            _currentValues[i] = _paramValues[i].Value;
            _paramValues[i].ElapsedTime += Clock.Delta;
        }
        // The shake waits for the frame, so that shake values set without a duration in the same
        // tick already count, whatever the order of the rows.
        if (_flagShake)
        {
            _flagShake = false;
            StartShake(
                _shakeDuration, ValueOf(CAMERA_EFFECT_PARAM_TYPE.SHAKE_STRENGTH), ValueOf(CAMERA_EFFECT_PARAM_TYPE.SHAKE_FREQUENCY),
                ValueOf(CAMERA_EFFECT_PARAM_TYPE.SHAKE_SMOOTHNESS), ValueOf(CAMERA_EFFECT_PARAM_TYPE.SHAKE_RANDOMNESS));
        }
        Show(_currentValues);
        // Once all rows have acted the effect ends without a reset, and the picture keeps the
        // values shown last.
        _isPlayingEffect = _sequence < _datas.Count;
    }

    private void Act(CameraEffectTable.CameraEffectData row)
    {
        var duration = TickController.TickToSecond(row.duration_tick);
        var type = row.camera_effect_param_type;
        switch (row.camera_effect_action_type)
        {
            case CAMERA_EFFECT_ACTION_TYPE.EXIT: SetStopEffect(true); break;
            case CAMERA_EFFECT_ACTION_TYPE.SET_PARAM: Change(type, row.param, duration, row.ease_type); break;
            case CAMERA_EFFECT_ACTION_TYPE.SET_PARAM_DEFAULT: Change(type, _defaultValues[(int)type], duration, row.ease_type); break;
            case CAMERA_EFFECT_ACTION_TYPE.SHAKE_START: (_flagShake, _shakeDuration) = (true, duration); break;
            case CAMERA_EFFECT_ACTION_TYPE.SHAKE_STOP:
                _flagShake = false;
                StopShake();
                break;
            case CAMERA_EFFECT_ACTION_TYPE.ZOOM: SetOverrideZoom(true, row.param, row.duration_tick, row.ease_type); break;
            // The height of the row has no influence here; only its duration and ease count.
            case CAMERA_EFFECT_ACTION_TYPE.ZOOM_DEFAULT: SetOverrideZoom(false, row.param, row.duration_tick, row.ease_type); break;
            case CAMERA_EFFECT_ACTION_TYPE.FOCUS_START: IsOverrideFocus = true; break;
            case CAMERA_EFFECT_ACTION_TYPE.FOCUS_STOP: IsOverrideFocus = false; break;
            default: break;
        }
    }

    /// <summary>
    /// Starts from the value shown last and not from the end of the change before, so that a change
    /// cut short goes on without a jump.
    /// </summary>
    private void Change(CAMERA_EFFECT_PARAM_TYPE type, float value, float duration, EASE_TYPE ease) =>
        _paramValues[(int)type] = new CameraEffectParamValue
        {
            StartValue = ValueOf(type),
            EndValue = value,
            DurationTime = duration,
            EaseType = (Ease)ease,
        };

    private float ValueOf(CAMERA_EFFECT_PARAM_TYPE type) => _currentValues[(int)type];

    /// <summary>A value on its way to another.</summary>
    private struct CameraEffectParamValue
    {
        public float StartValue;
        public float EndValue;
        public float DurationTime;
        public float ElapsedTime;
        public Ease EaseType;

        /// <summary>
        /// Without a duration, or once it is over, this is the end value, so nothing is divided by
        /// zero. From 0 to 10 in 2 seconds, an even ease gives 2.5 after half a second.
        /// </summary>
        public readonly float Value => DurationTime > ElapsedTime && EaseType != Ease.None
            ? EaseType.Value(StartValue, EndValue, ElapsedTime / DurationTime)
            : EndValue;
    }
}
