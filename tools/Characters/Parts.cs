namespace Quellmoor.Characters;

/// <summary>The drawing of each picture of a figure, by slot; "slot:name" is a further picture for the same slot.</summary>
public sealed class Parts : Dictionary<string, Action<Pen>>
{
    public Parts() { }

    public Parts(Parts others) : base(others) { }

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
}
