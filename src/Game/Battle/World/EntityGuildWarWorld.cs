namespace Quellmoor.Game;

/// <summary>Two guilds against each other.</summary>
public sealed class EntityGuildWarWorld : EntityWorld
{
    public override bool KeepsDeadPlayers => true;

    public override void CreateActor() { }

    public override void CreateSystem() { }
}
