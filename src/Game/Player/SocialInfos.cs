namespace Quellmoor.Game;

/// <summary>A place on a board, with its score in digits.</summary>
public sealed record RankInfo(int rank, string score);

/// <summary>A room in which players wait for a battle together.</summary>
public sealed record RoomInfo(long leaderPid, string serverId, string password);
