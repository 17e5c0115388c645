namespace Quellmoor.Engine;

/// <summary>Keeps at most one of its switches on: those below it and those that chose it.</summary>
public class ToggleGroup : Component
{
    private readonly List<Toggle> guests = [];

    /// <summary>Pressing the one that is on switches it off.</summary>
    public bool AllowsAllOff { get; set; }

    /// <summary>Told with the number of the switch that went on.</summary>
    public UiEvent<int> Change { get; set; } = new();

    /// <summary>In the order of the tree, hidden ones too; those from elsewhere last.</summary>
    public List<Toggle> Toggles
    {
        get
        {
            var members = Owner.GetAllBelow<Toggle>();
            members.RemoveAll(toggle => toggle.Group != this);
            foreach (var guest in guests)
            {
                if (!members.Contains(guest))
                    members.Add(guest);
            }
            return members;
        }
    }

    public Toggle? Active => Toggles.Find(static toggle => toggle.IsOn);

    internal void AddGuest(Toggle toggle)
    {
        guests.Add(toggle);
        if (toggle.IsOn)
            SwitchOffOthers(toggle, tells: true);
    }

    internal void RemoveGuest(Toggle toggle) => guests.Remove(toggle);

    internal void Tell(Toggle active) => Change.Invoke(Toggles.IndexOf(active));

    internal void SwitchOffOthers(Toggle active, bool tells)
    {
        foreach (var member in Toggles)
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
