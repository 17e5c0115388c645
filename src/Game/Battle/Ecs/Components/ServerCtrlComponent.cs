namespace Quellmoor.Game;

/// <summary>The server's own number of an actor.</summary>
public sealed class ServerCtrlComponent : EntityComponent
{
    public long InstanceID;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.ServerCtrl;

    public override void OnAdd() => InstanceID = 0;
}
