namespace Quellmoor.Game;

/// <summary>Tabs that code switches and reads by their place.</summary>
public sealed class UiToggleGroupOption : ToggleGroup
{
    /// <summary>A place without a tab changes nothing.</summary>
    public void SetOn(int index)
    {
        var toggles = Toggles;
        if (toggles.IsValid(index))
            toggles[index].IsOn = true;
    }

    public void SetOff() => Active?.IsOn = false;

    /// <summary>The first one's when none is on.</summary>
    public int GetOnIndex() => Math.Max(0, Toggles.FindIndex(static toggle => toggle.IsOn));
}
