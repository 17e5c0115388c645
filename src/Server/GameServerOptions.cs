using Quellmoor.Engine;

namespace Quellmoor.Server;

/// <summary>Where a server finds its content and keeps its accounts.</summary>
public sealed record GameServerOptions
{
    public string Content { get; init; } = Folders.Content;

    public string Accounts { get; init; } = Path.Combine(Folders.Persistent, "Server");
}
