using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Lets a projectile grow to its size.</summary>
public sealed class AppearComponent : EntityComponent
{
    /// <summary>The size to which it grows.</summary>
    public Vector2 Scale;

    public int DeltaTick;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Appear;

    public override void OnAdd()
    {
        DeltaTick = 0;
        Scale = Vector2.One;
    }

    public void SetScale(Vector2 scale) => Scale = scale;

    public void AddTick() => DeltaTick++;
}
