namespace Quellmoor.Game;

/// <summary>Lets the slider of its object rest only on whole steps.</summary>
public sealed class UiSliderStep : Component
{
    public float StepSize = 0.0001f;

    private Slider? _slider;

    protected override void OnStarted()
    {
        _slider = Owner.Get<Slider>();
        _slider?.Change.Add(ClampSliderValue);
    }

    private void ClampSliderValue(float value)
    {
        if (_slider is null || StepSize <= 0)
            return;
        var step = MathF.Round(value / StepSize) * StepSize;
        if (step != value)
            _slider.Value = step;
    }
}
