namespace Quellmoor.Characters;

/// <summary>Anything that stands on the stage: hero, monster, pet, prop or effect.</summary>
/// <param name="Kind">hero, monster, boss, guild_boss, pet, prop or effect.</param>
/// <param name="Light">The colour of the element.</param>
public sealed record Actor(string Name, string Kind, Rig Rig, Func<Parts> Parts, float Size = 1, string? Light = null)
{
    /// <summary>Enemies are drawn facing right like everyone and shown mirrored.</summary>
    public bool Mirrored => Kind is "monster" or "boss" or "guild_boss";

    /// <summary>Thinner for giants: with the lines of others they would look like dwarfs under a magnifying glass.</summary>
    public float LineWidth => MathF.Min(1, GiantLine / Size);

    private const float GiantLine = 1.3f;
}
