namespace Quellmoor.Game;

/// <summary>Keeps a button from being pressed again at once.</summary>
public sealed class ButtonSpeedCtrl : Component
{
    private Button? _button;
    private bool _bOn;
    private float _unlockDeltaTime;

    /// <summary>How long it rests after a press; 0 does nothing.</summary>
    public float SpeedSecond { get; set; }

    protected override void OnStarted()
    {
        _button = Owner.Get<Button>();
        _button?.Click.Add(OnClickButton);
    }

    protected override void OnFrame()
    {
        if (!_bOn)
            return;
        _unlockDeltaTime -= Clock.Delta;
        if (_unlockDeltaTime > 0)
            return;
        _bOn = false;
        _button!.Interactable = true;
    }

    private void OnClickButton()
    {
        if (SpeedSecond <= 0)
            return;
        _button!.Interactable = false;
        _bOn = true;
        _unlockDeltaTime = SpeedSecond;
    }
}
