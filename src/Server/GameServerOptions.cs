using Quellmoor.Engine;

namespace Quellmoor.Server;

/// <summary>Where a server finds its content and keeps its accounts.</summary>
public sealed record GameServerOptions
{
    public string Content { get; init; } = Folders.Content;

    /// <summary>Days, waits and time away are counted by it.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    public string Accounts { get; init; } = Path.Combine(Folders.Persistent, "Server");
}
