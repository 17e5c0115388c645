using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The damage that an actor and its companions dealt.</summary>
public sealed class ScoreComponent : EntityComponent
{
    public BigInteger Score;

    public override EntityComponentIds GetComponentId() => EntityComponentIds.Score;

    public override void OnAdd() => Score = 0;

    public void AddScore(BigInteger score) => Score += score;
}
