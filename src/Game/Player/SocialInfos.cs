using System.Numerics;

namespace Quellmoor.Game;

/// <summary>A place on a board, with its score in digits.</summary>
public sealed record RankInfo(int rank, string score);

/// <summary>A room in which players wait for a battle together.</summary>
public sealed record RoomInfo(long leaderPid, string serverId, string password);

/// <summary>The player's standing in the arena at some moment.</summary>
public readonly record struct ArenaInfo(int rank, int score, BigInteger power, DateTime timeUpdated);

/// <summary>What is asked of the server only now and then.</summary>
public sealed class ContentsInfo
{
    /// <summary>As it was last heard.</summary>
    public ArenaInfo ArenaNotUpdate { get; private set; }

    public void SetArena(ArenaInfo arena) => ArenaNotUpdate = arena;
}
