namespace Quellmoor.Game;

/// <summary>The hero decks of two players against each other.</summary>
public sealed class EntityArenaWorld : EntityWorld
{
    public override bool KeepsDeadPlayers => true;

    public override void CreateActor() { }

    public override void CreateSystem() { }
}
