namespace Quellmoor.Engine;

/// <summary>What a switcher tells apart.</summary>
public enum ScreenCases
{
    Orientation,
    Device,
    Both,
}

/// <summary>The settings of a component for one case of the screen.</summary>
public abstract class OrientationState
{
    public string Id { get; set; } = "";

    /// <summary>Holds no settings yet and is never used.</summary>
    public bool IsClean { get; set; } = true;
}

/// <summary>Keeps the settings of a component for each case of the screen and puts the right ones in when the case changes.</summary>
public abstract class OrientationSwitcher : Component
{
    // For each set: upright phone, upright tablet, phone on its side, tablet on its side.
    private static readonly string[][] idsOfCases =
    [
        ["portrait", "portrait", "landscape", "landscape"],
        ["phone", "tablet", "phone", "tablet"],
        ["portrait phone", "portrait tablet", "landscape phone", "landscape tablet"],
    ];

    private ScreenCases lastCases;

    public ScreenCases Cases { get; set; }

    /// <summary>The case whose settings the component has.</summary>
    public string CurrentId { get; private set; } = "";

    public abstract IReadOnlyList<OrientationState> States { get; }

    /// <summary>Takes the component's settings into the present state.</summary>
    public abstract void Write();

    /// <summary>Gives the component the settings of the present state, unless that is clean.</summary>
    public abstract void Use();

    public abstract void AddState(string id);

    public abstract void CopyStateData(string fromId, string toId);

    /// <summary>The place of a state in <see cref="States"/>; a missing one is a mistake.</summary>
    protected int IndexOf(string id)
    {
        var index = Find(id);
        return index >= 0 ? index : throw new ArgumentException($"{Owner} has no settings for the case {id}");
    }

    protected override void OnCreated()
    {
        lastCases = Cases;
        Follow();
    }

    protected override void OnLateFrame() => Follow();

    private void Follow()
    {
        var ids = idsOfCases[(int)Cases];
        foreach (var id in ids)
        {
            if (Find(id) < 0)
                AddState(id);
        }
        if (lastCases != Cases)
        {
            // Backwards: where several become one, the upright phone counts.
            for (var i = ids.Length - 1; i >= 0; i--)
                CopyStateData(idsOfCases[(int)lastCases][i], ids[i]);
            lastCases = Cases;
        }
        var present = ids[(Display.Orientation == ScreenOrientation.Landscape ? 2 : 0) + (Display.IsTablet ? 1 : 0)];
        if (present == CurrentId)
            return;
        CurrentId = present;
        Use();
    }

    private int Find(string id)
    {
        var states = States;
        for (var i = 0; i < states.Count; i++)
        {
            if (states[i].Id == id)
                return i;
        }
        return -1;
    }
}
