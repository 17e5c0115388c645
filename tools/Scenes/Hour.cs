namespace Quellmoor.Scenes;

/// <summary>Another time of day for places to which a journey returns: one sky for all of them, and their own layers in its light.</summary>
/// <param name="Name">The folder of its sky.</param>
/// <param name="Light">Multiplies the colours of figures.</param>
/// <param name="Far">Multiplies what is far away.</param>
/// <param name="Near">Multiplies what stands before the viewer.</param>
/// <param name="Ground">Multiplies what figures stand on: bright enough that the dark ones are seen.</param>
public sealed record Hour(string Name, string Light, string Far, string Near, string Ground, Action<Brush> PaintSky)
{
    public static readonly Hour Morning = new("morning", "#fff0e4", "ffdcd0", "ffeedc", "fff6ec", b =>
    {
        b.Backdrop("6c8cd8 a8b8ec@.3 f4c8d8@.62 ffdcb4@.86 fff0c8", 740);
        b.Stars(50, -60, -Scene.Above);
        b.Sun(700, 500, 70, "fffcec", "ffe4b0");
        b.Bands(60, 560, 13, "fff0d0 ffc4c0 b0a8e4", .5f);
        b.Feathers(8, -360, 60, "fff0f4", .45f);
    });

    public static readonly Hour Dusk = new("dusk", "#ffd8c4", "f4a898", "e8b4a8", "ffdcc8", b =>
    {
        b.Backdrop("2c3480 5c4ca0@.3 c46c9c@.58 ff9a78@.8 ffd08c", 740);
        b.Stars(130, 120, -Scene.Above);
        b.Sun(380, 560, 84, "fff4cc", "ffb070");
        b.Bands(-240, 600, 22, "ffc08c e8789c 6c54a8", .55f);
    });

    public static readonly Hour Night = new("night", "#a8b8f0", "6478c4", "8090d0", "b0bcf0", b =>
    {
        b.Backdrop("0c1444 1c3078@.4 3c5cac@.75 7c9cd8", 740);
        b.Stars(420, 520, -Scene.Above);
        b.Moon(780, 120, 84, "fff4d4", "a8c0ff");
        b.Bands(-200, 500, 13, "a4b4f0 5c74c8 2c4490", .4f);
    });

    public static readonly Hour[] All = [Morning, Dusk, Night];

    /// <summary>What the game must know about a place at this hour: nothing but the sky is painted anew.</summary>
    public Markers Apply(Markers place, LayerFile sky) => place with
    {
        Name = $"{place.Name}_{Name}",
        Light = Light,
        Layers = [.. place.Layers.Select(layer => layer.Picture == sky.Picture
            ? sky with { Picture = $"../{Name}/{sky.Picture}" }
            : layer with { Picture = $"../{place.Name}/{layer.Picture}", Tint = TintOf(layer) })],
    };

    /// <summary>What floats in the air shines by itself.</summary>
    private string? TintOf(LayerFile layer) => Path.GetFileNameWithoutExtension(layer.Picture) switch
    {
        "air" => null,
        "ground" => Ground,
        _ => Mix(Hex(Far), Hex(Near), Math.Min(1, layer.Speed)).ToString()[3..],
    };
}

/// <summary>The sky of an hour, painted like that of a place.</summary>
public sealed class HourSky(Hour hour) : Scene(hour.Name, hour.Light)
{
    protected override void PaintSky(Brush b) => hour.PaintSky(b);

    protected override void PaintGround(Brush b) { }
}
