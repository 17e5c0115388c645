namespace Quellmoor.Characters;

/// <summary>The drawing of each picture of a figure, by slot; "slot:name" is a further picture for the same slot.</summary>
public sealed class Parts : Dictionary<string, Action<Pen>>
{
    public Parts() { }

    public Parts(Parts others) : base(others) { }
}
