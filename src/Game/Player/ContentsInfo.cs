using System.Numerics;

namespace Quellmoor.Game;

/// <summary>How the player stands in the arena, and since when that is known (UTC).</summary>
public record struct ArenaInfo(int rank, int score, BigInteger power, DateTime timeUpdated);

/// <summary>What is known of the player's standing in contents that the server keeps.</summary>
public sealed class ContentsInfo
{
    private const int FreshSeconds = 10;

    /// <summary>The standing in the arena as it was told last.</summary>
    public ArenaInfo ArenaNotUpdate { get; private set; }

    /// <summary>The standing in the arena. An old one is given at once, and the server asked for the next reader.</summary>
    public ArenaInfo Arena
    {
        get
        {
            if ((Clock.UtcNow - ArenaNotUpdate.timeUpdated).TotalSeconds >= FreshSeconds)
                OnlineManager.Instance.SendGetMyArenaRankingAndScore();
            return ArenaNotUpdate;
        }
        set => ArenaNotUpdate = value;
    }
}
