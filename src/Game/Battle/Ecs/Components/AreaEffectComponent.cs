namespace Quellmoor.Game;

/// <summary>A zone that works on whoever it touches, once or repeatedly.</summary>
public sealed class AreaEffectComponent : EntityComponent
{
    public override EntityComponentIds GetComponentId() => EntityComponentIds.AreaEffect;
}
