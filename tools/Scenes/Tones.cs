namespace Quellmoor.Scenes;

/// <summary>The colours of a material from light to dark, written "ffe0b0 c08040 402040".</summary>
public readonly record struct Tones(SKColor[] Colours)
{
    public static implicit operator Tones(string colours) => new([.. colours.Split(' ').Select(Hex)]);

    public SKColor Light => Colours[0];

    public SKColor Middle => Colours[Colours.Length / 2];

    public SKColor Dark => Colours[^1];

    /// <summary>Between light (0) and dark (1).</summary>
    public SKColor At(float t)
    {
        float place = Math.Clamp(t, 0, 1) * (Colours.Length - 1);
        int i = Math.Min((int)place, Colours.Length - 2);
        return Mix(Colours[i], Colours[i + 1], place - i);
    }

    /// <summary>The same material seen through air of this colour: what is far away is paler.</summary>
    public Tones Through(string air, float amount) => new([.. Colours.Select(c => Mix(c, Hex(air), amount))]);
}

/// <summary>What a shape is filled with: a colour or a gradient.</summary>
public readonly record struct Ink(SKColor Colour, SKShader? Shader = null)
{
    public static implicit operator Ink(SKColor colour) => new(colour);

    public static implicit operator Ink(string colour) => new(Hex(colour));

    public static implicit operator Ink(SKShader shader) => new(SKColors.Black, shader);

    /// <summary>A gradient downwards, written "3f9be6 c4ecf5@.6 fff3d2": the numbers say where a colour stands.</summary>
    public static SKShader Down(float top, float bottom, string colours) => Slant(0, top, 0, bottom, colours);

    public static SKShader Down(float top, float bottom, params SKColor[] colours) => Slant(0, top, 0, bottom, colours);

    public static SKShader Across(float left, float right, params SKColor[] colours) => Slant(left, 0, right, 0, colours);

    public static SKShader Slant(float x0, float y0, float x1, float y1, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(x0, y0), new(x1, y1), colours, SKShaderTileMode.Clamp);

    public static SKShader Round(float x, float y, float radius, params SKColor[] colours) =>
        SKShader.CreateRadialGradient(new(x, y), radius, colours, SKShaderTileMode.Clamp);

    static SKShader Slant(float x0, float y0, float x1, float y1, string colours)
    {
        var words = colours.Split(' ');
        var places = words.Select((w, i) => w.Contains('@') ? float.Parse(w.Split('@')[1]) : i / (words.Length - 1f)).ToArray();
        var parsed = words.Select(w => Hex(w.Split('@')[0])).ToArray();
        return SKShader.CreateLinearGradient(new(x0, y0), new(x1, y1), parsed, places, SKShaderTileMode.Clamp);
    }
}
