using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The rays behind full-screen windows: they turn slowly, and draw back when a window opens.</summary>
public sealed partial class UiPopupCameraRotate : Component
{
    private const float UsualView = 80;       // in degrees
    private const float Turn = 0.01f;         // in degrees a frame, as all steps
    private const float QuickTurn = 1.2f;
    private const float FirstStep = 1.2f;
    private const float LastStep = 0.15f;

    private float _viewSize = UsualView;
    private float _targetViewSizeValue = UsualView;
    private float _viewAnimateSpeed;
    private float _targetViewRotateValue;
    private float _angle;

    public void AnimateViewSize(float startValue, float endValue)
    {
        _viewSize = startValue;
        _targetViewSizeValue = endValue;
        _viewAnimateSpeed = FirstStep;
    }

    protected override void OnLateFrame()
    {
        _angle += Turn;
        if (_targetViewRotateValue > 0)
        {
            _targetViewRotateValue -= QuickTurn;
            _angle += QuickTurn;
        }
        Owner.Transform.LocalRotation = new Vector3(0, 0, _angle);
        if (_viewSize == _targetViewSizeValue)
            return;
        var step = _viewAnimateSpeed;
        _viewAnimateSpeed = step switch { > 0.75f => step - 0.1f, > 0.3f => step - 0.3f, _ => LastStep };
        var way = _targetViewSizeValue - _viewSize;
        _viewSize = MathF.Abs(way) <= step ? _targetViewSizeValue : _viewSize + MathF.CopySign(step, way);
        // The wider the view, the smaller is what it shows.
        var size = MathF.Tan(float.DegreesToRadians(UsualView / 2)) / MathF.Tan(float.DegreesToRadians(_viewSize / 2));
        Owner.Transform.LocalScale = new Vector3(size, size, 1);
    }
}
