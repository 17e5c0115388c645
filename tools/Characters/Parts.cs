namespace Quellmoor.Characters;

/// <summary>The drawing of each picture of a figure, by slot; "slot:name" is a further picture for the same slot.</summary>
public sealed class Parts : Dictionary<string, Action<Pen>>
{
    public Parts() { }

    public Parts(Parts others) : base(others) { }

    /// <summary>Draws more on what is there.</summary>
    public Parts Over(string slot, Action<Pen> draw) => Join(slot, this.GetValueOrDefault(slot), draw);

    /// <summary>Draws more behind what is there.</summary>
    public Parts Under(string slot, Action<Pen> draw) => Join(slot, draw, this.GetValueOrDefault(slot));

    /// <summary>Parts that are nearly alike: "stone_0", "stone_1" and so on.</summary>
    public static Parts Numbered(string name, int count, Action<Pen, int> draw)
    {
        var parts = new Parts();
        for (var i = 0; i < count; i++)
        {
            var number = i;
            parts[$"{name}_{i}"] = g => draw(g, number);
        }
        return parts;
    }

    private Parts Join(string slot, Action<Pen>? first, Action<Pen>? second)
    {
        this[slot] = first + second ?? throw new ArgumentException($"Nothing to draw for {slot}.");
        return this;
    }
}
