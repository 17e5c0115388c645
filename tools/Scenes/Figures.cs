namespace Quellmoor.Scenes;

/// <summary>Puts members of the cast into a picture, in the light of the place.</summary>
public static class Figures
{
    /// <summary>A hero of 260 units is about 200 high in the game.</summary>
    public const float GameSize = .77f;

    /// <summary>Units round the feet that any figure keeps within.</summary>
    private const float Reach = 430, Below = 110;

    private static readonly Dictionary<string, Actor> cast = Characters.Cast.All.ToDictionary(a => a.Name);

    /// <param name="light">Multiplies the colours, as the game does with a scene's light.</param>
    /// <param name="mirrored">Looks to the left; by itself for enemies only.</param>
    /// <param name="lines">Below 1 for large figures, whose outlines would look coarse.</param>
    /// <param name="rim">Light from behind, for pictures against the sun or the moon.</param>
    /// <param name="eyesOpen">Keeps the plain face in poses that are drawn with another one.</param>
    /// <param name="unarmed">Leaves out what the hands hold.</param>
    /// <param name="face">Another face than its own.</param>
    public static void Put(SKCanvas canvas, string name, string animation, float time, float x, float y, float scale,
        string light = "ffffff",
        bool? mirrored = null, float lines = 1, string? rim = null, bool eyesOpen = false, bool unarmed = false,
        Action<Pen>? face = null)
    {
        var actor = cast[name];
        bool left = mirrored ?? actor.Mirrored;
        // the light stays on the same side of the picture, whichever way someone looks
        actor = actor with { Kind = left ? "monster" : "hero", Parts = () => Change(cast[name].Parts(), eyesOpen, unarmed, face) };
        scale *= actor.Size;
        var puppet = new Puppet(actor, animation, time);

        using var tint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(Hex(light), SKBlendMode.Modulate) };
        canvas.SaveLayer(new SKRect(x - Reach * scale, y - Reach * scale, x + Reach * scale, y + Below * scale), tint);
        canvas.Translate(x, y);
        if (left)
            canvas.Scale(-1, 1);
        if (actor.Parts().GetValueOrDefault("shadow") is { } shadow)
        {
            canvas.Save();
            canvas.Scale(scale);
            shadow(new Pen(canvas));
            canvas.Restore();
        }
        if (rim is not null)
        {
            using var halo = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadowOnly(0, 0, 5 * scale, 5 * scale, Hex(rim)) };
            canvas.SaveLayer(new SKRect(-Reach * scale, -Reach * scale, Reach * scale, Below * scale), halo);
            puppet.Draw(canvas, 0, 0, scale, lines);
            canvas.Restore();
        }
        puppet.Draw(canvas, 0, 0, scale, lines);
        canvas.Restore();
    }

    private static Parts Change(Parts parts, bool eyesOpen, bool unarmed, Action<Pen>? face)
    {
        if (face is not null)
            parts["face"] = face;
        if (eyesOpen)
            foreach (var other in parts.Keys.Where(k => k.StartsWith("face:")).ToArray())
                parts[other] = parts["face"];
        if (unarmed)
            foreach (var held in parts.Keys.Where(k => k.StartsWith("weapon_")).ToArray())
                parts.Remove(held);
        return parts;
    }
}
