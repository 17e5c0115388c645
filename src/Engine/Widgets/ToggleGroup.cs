namespace Quellmoor.Engine;

/// <summary>Keeps at most one of its switches on.</summary>
public class ToggleGroup : Component
{
    private readonly List<Toggle> members = [];

    /// <summary>Pressing the one that is on switches it off.</summary>
    public bool AllowsAllOff { get; set; }

    /// <summary>Told with the number of the switch that went on.</summary>
    public UiEvent<int> Change { get; set; } = new();

    /// <summary>In the order of the tree.</summary>
    public List<Toggle> Toggles
    {
        get
        {
            var all = Owner.GetAllBelow<Toggle>();
            foreach (var toggle in all)
                toggle.Group ??= toggle.Owner.GetAbove<ToggleGroup>();
            all.RemoveAll(toggle => toggle.Group != this);
            foreach (var member in members)
            {
                if (!all.Contains(member))
                    all.Add(member);
            }
            return all;
        }
    }

    public Toggle? Active => members.Find(static toggle => toggle.IsOn);

    internal void Join(Toggle toggle)
    {
        members.Add(toggle);
        if (toggle.IsOn)
            SwitchOffOthers(toggle, tells: false);
    }

    internal void Leave(Toggle toggle) => members.Remove(toggle);

    internal void Tell(Toggle active) => Change.Invoke(Toggles.IndexOf(active));

    internal void SwitchOffOthers(Toggle active, bool tells)
    {
        foreach (var member in members.ToArray())
        {
            if (member == active || !member.IsOn)
                continue;
            if (tells)
                member.IsOn = false;
            else
                member.SetWithoutEvent(false);
        }
    }
}
