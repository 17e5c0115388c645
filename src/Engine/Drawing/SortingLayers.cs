namespace Quellmoor.Engine;

/// <summary>Names for what lies behind what in the world; later ones cover earlier ones.</summary>
public static class SortingLayers
{
    private static readonly List<string> names = ["Background", "Default", "Actor", "Front"];

    /// <summary>Finds the place of a layer in the order; an unknown name is added on top.</summary>
    public static int Find(string name)
    {
        var place = names.IndexOf(name);
        if (place >= 0)
            return place;
        names.Add(name);
        return names.Count - 1;
    }
}
