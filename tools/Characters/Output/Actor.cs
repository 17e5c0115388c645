namespace Quellmoor.Characters;

/// <summary>Anything that stands on the stage: hero, monster, pet, prop or effect.</summary>
/// <param name="Kind">hero, monster, chief, boss, guild_boss, pet, prop or effect.</param>
/// <param name="Light">The colour of the element.</param>
public sealed record Actor(string Name, string Kind, Rig Rig, Func<Parts> Parts, float Size = 1, string? Light = null)
{
    /// <summary>Enemies are drawn facing right like everyone and shown mirrored.</summary>
    public bool Mirrored => Kind is "monster" or "chief" or "boss" or "guild_boss";

    /// <summary>How many times larger than its size it is mostly seen.</summary>
    public float Magnified { get; init; } = 1;

    /// <summary>Thinner for giants: with the lines of others they would look like dwarfs under a magnifying glass.</summary>
    public float LineWidth => MathF.Min(1, GiantLine / (Size * Magnified));

    /// <summary>Pixels of a part's picture for one unit: more for the large ones, but no more than fit a page.</summary>
    public float PixelsPerUnit => Coarsest * Math.Clamp(Size * Magnified, 1, Finest);

    private const float GiantLine = 1.3f;
    private const float Coarsest = 1.5f, Finest = 1.4f;
}
