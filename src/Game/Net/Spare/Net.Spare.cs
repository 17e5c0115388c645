/*
 * Sends requests and notifications whose body is already bytes, packing them with their route for
 * the sending queue.
 */
namespace Quellmoor.Game;

public sealed partial class SocketClient
{
    public void Request(uint id, string route, byte[] body) => _packages.Send(NetMessage.ToPackage(NetMessageKind.Request, id, route, body));

    public void Notify(string route, byte[] body) => _packages.Send(NetMessage.ToPackage(NetMessageKind.Notify, 0, route, body));
}
