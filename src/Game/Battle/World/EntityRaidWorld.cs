namespace Quellmoor.Game;

/// <summary>A great enemy against many players.</summary>
public sealed class EntityRaidWorld : EntityWorld
{
    public override bool KeepsDeadPlayers => true;

    /// <summary>It shows another player then; heroes are never followed here.</summary>
    public override void OnCameraTargetDeath(Entity entity) => Contexts.Player.ChangeCameraTargetToAlive();

    public override void CreateActor() { }

    public override void CreateSystem() { }
}
