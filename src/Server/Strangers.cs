using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;

namespace Quellmoor.Server;

/// <summary>
/// Connections of which nobody has signed in yet. There is room for some; then the oldest goes of whoever has most, so that nobody can keep
/// others out or take all that the system gives to a program.
/// </summary>
internal sealed class Strangers
{
    private const int Most = 200;

    private readonly List<ConnectionContext> waiting = [];

    /// <summary>The neighbourhood of an address. A household has a whole network of the long ones.</summary>
    public static string NeighbourhoodOf(IPAddress? address) => address is { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false }
        ? Convert.ToHexString(address.GetAddressBytes(), 0, 8)
        : $"{address?.MapToIPv4()}";

    /// <summary>Stands before all else that a connection meets.</summary>
    public ConnectionDelegate Watch(ConnectionDelegate next) => async connection =>
    {
        Add(connection);
        try
        {
            await next(connection);
        }
        finally
        {
            Forget(connection.ConnectionId);
        }
    };

    /// <summary>Forgets a connection that has ended, or has signed in.</summary>
    public void Forget(string connection)
    {
        lock (waiting)
            waiting.RemoveAll(other => other.ConnectionId == connection);
    }

    private void Add(ConnectionContext connection)
    {
        lock (waiting)
        {
            waiting.Add(connection);
            if (waiting.Count <= Most)
                return;
            var oldest = waiting.GroupBy(static other => NeighbourhoodOf((other.RemoteEndPoint as IPEndPoint)?.Address))
                .MaxBy(static neighbours => neighbours.Count())!.First();
            oldest.Abort();
            waiting.Remove(oldest);
        }
    }
}
