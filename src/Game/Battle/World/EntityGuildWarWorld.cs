namespace Quellmoor.Game;

/// <summary>Two guilds against each other.</summary>
public sealed class EntityGuildWarWorld : EntityWorld
{
    public override void CreateActor() { }

    public override void CreateSystem() { }
}
