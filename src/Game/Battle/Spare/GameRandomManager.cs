namespace Quellmoor.Game;

/// <summary>One row of random numbers for each seed: whoever asks with the same seed goes on where the last one stopped.</summary>
public sealed class GameRandomManager : MonoSingleton<GameRandomManager>
{
    private readonly Dictionary<int, Random> dicRandoms = [];

    public Random Get(int seed) => dicRandoms.TryGetValue(seed, out var known) ? known : dicRandoms[seed] = new Random(seed);

    public void Clear() => dicRandoms.Clear();
}
