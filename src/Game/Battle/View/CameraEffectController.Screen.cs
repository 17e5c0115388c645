namespace Quellmoor.Game;

/// <summary>Zoom, part of the screen, and the values of the finished picture.</summary>
public sealed partial class CameraEffectController
{
    private const float DrawnLength = (float)UiUtil.DEFAULT_SCREEN_HEIGHT / UiUtil.DEFAULT_SCREEN_WIDTH;

    /// <summary>Longer screens show the field as wide as others do.</summary>
    private static float Lengthening => Math.Max(1, Display.Size.Y / Display.Size.X / DrawnLength);

    /// <summary>Zooms until the camera shows twice that height, in world units; while an effect has zoomed, once that lets go.</summary>
    public void UpdateCameraZoom(float size, float duration, Ease ease)
    {
        _defaultCameraZoomSize = size;
        if (!IsOverrideZoom)
            ApplyZoom(duration, ease);
    }

    /// <summary>An effect or a story zooms to a view of that many points, or lets go.</summary>
    public void SetOverrideZoom(bool isZoom, float height, int durationTick, EASE_TYPE easeType)
    {
        // A camera zooms evenly, or by one of the three soft curves.
        var ease = easeType is EASE_TYPE.INSINE or EASE_TYPE.OUTSINE or EASE_TYPE.INOUTSINE ? (Ease)easeType : Ease.Linear;
        SetOverrideZoom(isZoom, height, TickController.TickToSecond(durationTick), ease);
    }

    /// <summary>Sets where the battle's part of the screen begins, as a share of its height; what lies below belongs to windows.</summary>
    public void SetViewportBottom(float bottom)
    {
        // Zooming again would cut short whatever zooms at the moment.
        if (_camera?.Camera is not { } camera || camera.Viewport.Min.Y == bottom)
            return;
        camera.Viewport = new Rect(0, bottom, 1, 1 - bottom);
        ApplyZoom(0, Ease.Linear);
    }

    /// <summary>Moves the view up or down, in halves of its height; below 0 the camera looks lower.</summary>
    public void SetOffsetY(float offsetY)
    {
        if (_camera?.Camera is { } camera)
            camera.VerticalOffset = -offsetY / 2;
    }

    /// <summary>Lets the field end where a bar at the lower edge begins. Uncut, it goes on below the bar and only the middle moves.</summary>
    public void SetCameraBottomByRectTransform(UiTransform? rectTransform, float rectHeightRatio, bool noRealCull)
    {
        if (rectTransform is null)
        {
            SetViewportBottom(0);
            SetOffsetY(CAMERA_OFFSET_Y_DEFAULT);
            return;
        }
        var rect = rectTransform.Rect;
        var height = rect.Min.Y + Math.Clamp(rectHeightRatio, 0, 1) * rect.Height + rectTransform.Position.Y / rectTransform.WorldScale.Y;
        var bottom = height * rectTransform.WorldScale.Y / Display.Size.Y;
        SetViewportBottom(noRealCull ? 0 : bottom);
        SetOffsetY(noRealCull ? -bottom : CAMERA_OFFSET_Y_BOTTOM_UI);
    }

    private void SetOverrideZoom(bool isZoom, float height, float duration, Ease ease)
    {
        IsOverrideZoom = isZoom;
        _overrideCameraZoomHeight = height;
        ApplyZoom(duration, ease);
    }

    private void ApplyZoom(float duration, Ease ease)
    {
        if (!_camera.IsAlive())
            return;
        var size = IsOverrideZoom ? _overrideCameraZoomHeight * GameUtil.PixelToUnit / 2 : _defaultCameraZoomSize;
        var shown = _camera!.Camera.Viewport.Height * Lengthening;
        _camera.UsualHeight = _defaultCameraZoomSize * shown * 2;
        if (size > 0)
            _camera.UpdateScreenSize(size * shown, duration, ease);
    }

    private void SaveDefaults()
    {
        _isDefaultSaved = true;
        Set(CAMERA_EFFECT_PARAM_TYPE.BLOOM_THRESHOLD, PostEffects.BloomThreshold);
        Set(CAMERA_EFFECT_PARAM_TYPE.BLOOM_INTENSITY, PostEffects.BloomIntensity);
        Set(CAMERA_EFFECT_PARAM_TYPE.VIGNETTE_INTENSITY, PostEffects.VignetteIntensity);
        Set(CAMERA_EFFECT_PARAM_TYPE.VIGNETTE_SMOOTHNESS, PostEffects.VignetteSmoothness);
        Set(CAMERA_EFFECT_PARAM_TYPE.MOTION_BLUR_INTENSITY, PostEffects.MotionBlur);
        Set(CAMERA_EFFECT_PARAM_TYPE.GAIN_STRENGTH, PostEffects.Gain.W);
        Set(CAMERA_EFFECT_PARAM_TYPE.CHROMATIC_ABERRATION_STRENGTH, PostEffects.ChromaticAberration);
        Set(CAMERA_EFFECT_PARAM_TYPE.SHAKE_FREQUENCY, 10);
        Set(CAMERA_EFFECT_PARAM_TYPE.SHAKE_SMOOTHNESS, 0.1f);
        Set(CAMERA_EFFECT_PARAM_TYPE.SHAKE_RANDOMNESS, 0.1f);

        void Set(CAMERA_EFFECT_PARAM_TYPE type, float value) => _defaultValues[(int)type] = value;
    }

    private void RestoreDefaults()
    {
        if (_isDefaultSaved)
            Show(_defaultValues);
    }

    /// <summary>Blurred is what lies behind a result. Beside it the party is seen as it wins, also once the window has become wide.</summary>
    private void ShowBlur() => PostEffects.DepthBlur = Display.Free is not null ? 0 : _blur;

    private void Show(float[] values)
    {
        PostEffects.BloomThreshold = Get(CAMERA_EFFECT_PARAM_TYPE.BLOOM_THRESHOLD);
        PostEffects.BloomIntensity = Get(CAMERA_EFFECT_PARAM_TYPE.BLOOM_INTENSITY);
        PostEffects.VignetteIntensity = Get(CAMERA_EFFECT_PARAM_TYPE.VIGNETTE_INTENSITY);
        PostEffects.VignetteSmoothness = Get(CAMERA_EFFECT_PARAM_TYPE.VIGNETTE_SMOOTHNESS);
        PostEffects.MotionBlur = Get(CAMERA_EFFECT_PARAM_TYPE.MOTION_BLUR_INTENSITY);
        PostEffects.Gain = PostEffects.Gain with { W = Get(CAMERA_EFFECT_PARAM_TYPE.GAIN_STRENGTH) };
        PostEffects.ChromaticAberration = Get(CAMERA_EFFECT_PARAM_TYPE.CHROMATIC_ABERRATION_STRENGTH);
        _blur = Get(CAMERA_EFFECT_PARAM_TYPE.BLUR_STRENGTH);
        ShowBlur();

        float Get(CAMERA_EFFECT_PARAM_TYPE type) => values[(int)type];
    }
}
