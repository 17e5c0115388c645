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

    /// <summary>It holds no settings yet and is never used.</summary>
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

    private readonly List<(string Id, MemberPath Member, object? Value)> prepared = [];
    private ScreenCases lastCases;

    public ScreenCases Cases { get; set; }

    /// <summary>The case whose settings the component has.</summary>
    public string CurrentId { get; private set; } = "";

    public abstract IReadOnlyList<OrientationState> States { get; }

    /// <summary>The component whose settings it keeps.</summary>
    protected abstract object Switched { get; }

    /// <summary>Takes the component's settings into the present state.</summary>
    public abstract void Write();

    /// <summary>Gives the component the settings of the present state, unless that is clean.</summary>
    public abstract void Use();

    public abstract void AddState(string id);

    public abstract void CopyStateData(string fromId, string toId);

    /// <summary>The case that a template means by a word such as "landscape" or "landscape-tablet"; else none.</summary>
    internal static string? FindCase(string word) => idsOfCases.SelectMany(static ids => ids).FirstOrDefault(id => id == word.Replace('-', ' '));

    /// <summary>The class whose settings such a switcher keeps.</summary>
    internal static Type? FindSwitched(Type switcher)
    {
        var at = switcher;
        while (at is not null && !(at.IsGenericType && at.GetGenericTypeDefinition() == typeof(PropertySwitcher<>)))
            at = at.BaseType;
        return at?.GetGenericArguments()[0];
    }

    /// <summary>Notes what the template says for a case; everything else is as the component has it.</summary>
    internal void Prepare(string id, MemberPath member, object? value)
    {
        Cases = (ScreenCases)Array.FindIndex(idsOfCases, ids => ids.Contains(id));
        prepared.Add((id, member, value));
    }

    /// <summary>The place of a state in <see cref="States"/>; a missing one is a mistake.</summary>
    protected int IndexOf(string id)
    {
        var index = Find(id);
        return index >= 0 ? index : throw new ArgumentException($"{Owner} has no settings for the case {id}");
    }

    protected override void OnCreated()
    {
        lastCases = Cases;
        if (prepared.Count > 0)
            WritePrepared();
        Follow();
    }

    protected override void OnLateFrame() => Follow();

    private void WritePrepared()
    {
        AddState(CurrentId);
        Write();
        foreach (var id in idsOfCases[(int)Cases].Distinct())
        {
            AddState(id);
            foreach (var (_, member, value) in prepared.Where(setting => setting.Id == id))
                member.Write(Switched, value);
            CurrentId = id;
            Write();
            CurrentId = "";
            Use();
        }
    }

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
