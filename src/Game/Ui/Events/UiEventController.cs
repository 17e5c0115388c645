namespace Quellmoor.Game;

/// <summary>The way to the festivals, as long as there is one.</summary>
public sealed class UiEventController : Component
{
    private SceneObject _buttonEvent;
    private UiTimer _timer;

    private const int SecondsBetween = 1;

    /// <summary>When one has made room for the next it looks again; the timer ends with the battle window.</summary>
    public void SetEventEnablePeriod()
    {
        var ends = SeasonEvents.FindOpen().Select(SeasonEvents.GetEnd).ToList();
        _buttonEvent.SetActive(ends.Count > 0);
        if (ends.Count > 0)
            _timer.Set(ends.Min().AddSeconds(SecondsBetween), SetEventEnablePeriod);
        NotificationManager.Instance.RefreshEvent();
    }
}
