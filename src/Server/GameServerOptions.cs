using System.Net;
using Quellmoor.Engine;

namespace Quellmoor.Server;

/// <summary>Where a server finds its content and keeps its accounts.</summary>
public sealed record GameServerOptions
{
    public string Content { get; init; } = Folders.Content;

    /// <summary>Days, waits and time away are counted by it.</summary>
    public TimeProvider Time { get; init; } = new ProgramTime();

    public string Accounts { get; init; } = Folders.Accounts;

    /// <summary>Where it listens; none is a free port that only this computer reaches.</summary>
    public IPEndPoint? Place { get; init; }

    /// <summary>Whether it obeys commands in the chat.</summary>
    public bool IsForDevelopers { get; init; }

    /// <summary>The program may have begun at another time than the system's.</summary>
    private sealed class ProgramTime : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => Clock.UtcNow;
    }
}
