/*
 * Holds the wanted scale and offset of a large figure and hands them to its displayer. A slider
 * only stores a scale, which OnFrame sends on when it differs from the figure's. The displayer
 * answers through UpdateDisplayScale with the scale that it really used.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Shows a hero's figure alone and large.</summary>
public sealed partial class UiSpineIllustDisplayWindow : UiPopupWindow, IAddToEscape
{
    private const float SmallestChange = 0.000001f;

    private UiSpineIllustDisplayer _displayer;
    private float _uiDisplayScale = 1;
    private float _realDisplayScale = 1;
    private float _uiOffsetPositionX;
    private float _uiOffsetPositionY;
    private bool _uiApplyOffsetPosition;

    public void SetActor(string prefabName, string startAnimationName, string loopAnimationName) =>
        _displayer.SetActor(prefabName, startAnimationName, loopAnimationName);

    public void SetTransform(float scale, float offsetX, float offsetY)
    {
        _displayer.SetTransform(scale, offsetX, offsetY, isRaw: false);
        (_uiOffsetPositionX, _uiOffsetPositionY) = (offsetX, offsetY);
    }

    /// <summary>What a slider shows stays within its ends.</summary>
    public void UpdateDisplayScale(float displayScale, float minValue, float maxValue, bool updateUI)
    {
        _realDisplayScale = displayScale;
        // The stored wish is clamped too, or OnFrame would send it again each frame: with ends 1
        // and 2 a wish of 3 gives a figure of 2 and becomes 2 itself.
        _uiDisplayScale = updateUI ? displayScale : Math.Clamp(_uiDisplayScale, minValue, maxValue);
    }

    /// <summary>For a slider of the template.</summary>
    public void OnChangeScale(float scale) => _uiDisplayScale = scale;

    protected override void OnFrame()
    {
        if (Math.Abs(_uiDisplayScale - _realDisplayScale) > SmallestChange * Math.Max(_uiDisplayScale, _realDisplayScale))
            _displayer.SetDisplayScale(_uiDisplayScale, fromUI: true);
        if (!_uiApplyOffsetPosition)
            return;
        _uiApplyOffsetPosition = false;
        // Comes after the scale, since SetOffset converts with the displayer's present scale.
        _displayer.SetOffset(new Vector2(_uiOffsetPositionX, _uiOffsetPositionY));
    }
}
