namespace Quellmoor.Game;

/// <summary>Switches that code sets and reads by their number.</summary>
public sealed class UiToggleGroupOption : ToggleGroup
{
    public void SetOn(int index)
    {
        var toggles = Toggles;
        if (index >= 0 && index < toggles.Count)
            toggles[index].IsOn = true;
    }

    public void SetOff()
    {
        if (Active is { } active)
            active.IsOn = false;
    }

    /// <summary>Also 0 when none is on.</summary>
    public int GetOnIndex() => Math.Max(0, Toggles.FindIndex(static toggle => toggle.IsOn));
}
