namespace Quellmoor.Game;

/// <summary>The way to the festivals, as long as there is one.</summary>
public sealed class UiEventController : Component
{
    private SceneObject _buttonEvent;
    private UiTimer _timer;

    private const int SecondsBetween = 1;

    /// <summary>When the events that are on began, and when they end.</summary>
    public static Dictionary<int, (DateTime Start, DateTime End)> EventTimeDictionary =>
        SeasonEvents.FindOpen().ToDictionary(static row => row.idx, static row => (SeasonEvents.GetStart(row), SeasonEvents.GetEnd(row)));

    /// <summary>When one has made room for the next it looks again; the timer ends with the battle window.</summary>
    public void SetEventEnablePeriod()
    {
        var open = EventTimeDictionary.Values;
        _buttonEvent.SetActive(open.Count > 0);
        if (open.Count > 0)
            _timer.Set(open.Min(static period => period.End).AddSeconds(SecondsBetween), SetEventEnablePeriod);
        NotificationManager.Instance.RefreshEvent();
    }
}
