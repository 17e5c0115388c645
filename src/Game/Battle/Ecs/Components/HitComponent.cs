namespace Quellmoor.Game;

/// <summary>The flinch of an actor that was hit.</summary>
public sealed class HitComponent : EntityComponent
{
    /// <summary>What kind of hit the last one was.</summary>
    public DAMAGE_TYPE DamageType;

    /// <summary>Ticks since the first hit.</summary>
    public int DeltaTick;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Hit;

    public override void OnAdd()
    {
        DamageType = DAMAGE_TYPE.MAX;
        DeltaTick = 0;
    }
}
