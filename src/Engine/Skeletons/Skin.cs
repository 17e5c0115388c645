using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>The pictures that a skeleton can show, by slot and name: changing the skin changes the clothes.</summary>
public sealed class Skin(string name)
{
    private readonly Dictionary<(int Slot, string Name), Attachment> attachments = [];

    public string Name { get; } = name;

    public IReadOnlyDictionary<(int Slot, string Name), Attachment> Attachments => attachments;

    public Attachment? Get(int slot, string name) => attachments.GetValueOrDefault((slot, name));

    public void Set(int slot, string name, Attachment attachment) => attachments[(slot, name)] = attachment;

    /// <summary>Takes over everything of another skin.</summary>
    public void Add(Skin other)
    {
        foreach (var (place, attachment) in other.attachments)
            attachments[place] = attachment;
    }

    public void Clear() => attachments.Clear();
}

/// <summary>A picture on a slot: triangles in the space of the slot's bone.</summary>
public sealed class Attachment
{
    private static readonly ushort[] quad = [0, 1, 2, 0, 2, 3];

    private readonly string? spriteName;

    /// <summary>An upright picture, found by name when it is first drawn.</summary>
    public Attachment(string spriteName, Rect place) : this(place) => this.spriteName = spriteName;

    public Attachment(Sprite sprite, Rect place) : this(place) => Sprite = sprite;

    /// <summary>A picture cut into triangles; its points count from the picture's upper left, 0 to 1.</summary>
    public Attachment(Sprite sprite, Vector2[] corners, Vector2[] points, ushort[] triangles)
    {
        Sprite = sprite;
        Corners = corners;
        Points = points;
        Triangles = triangles;
    }

    private Attachment(Rect place)
    {
        var (min, max) = (place.Min, place.Max);
        Corners = [min, new Vector2(min.X, max.Y), max, new Vector2(max.X, min.Y)];
        Points = [new Vector2(0, 1), Vector2.Zero, new Vector2(1, 0), Vector2.One];
        Triangles = quad;
    }

    /// <summary>The picture; none when it is missing: then the slot stays empty.</summary>
    public Sprite? Sprite => field ??= spriteName is null ? null : Sprites.Find(spriteName);

    internal Vector2[] Corners { get; }

    internal Vector2[] Points { get; }

    internal ushort[] Triangles { get; }

    /// <summary>Makes one of the same shape in the same place with another picture on it.</summary>
    public Attachment WithPicture(Sprite picture) => new(picture, Corners, Points, Triangles);
}
