using System.Buffers.Binary;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>What a message wants of its receiver.</summary>
public enum NetMessageKind : byte
{
    Request, Notify, Answer, Push,
}

/// <summary>What a package of the socket holds; it is its first byte.</summary>
public enum NetPackageKind : byte
{
    /// <summary>An object of either side that opens the conversation.</summary>
    Handshake,

    /// <summary>A scrambled <see cref="NetMessage"/>.</summary>
    Message,

    /// <summary>The length of a name, the name and data that nobody scrambled.</summary>
    Plain,

    /// <summary>Says that its sender is still there.</summary>
    Heartbeat,
}

/// <summary>A message between client and server: its kind, the number of the request, whom it is for, and an object.</summary>
public readonly record struct NetMessage(NetMessageKind Kind, uint Id, string Route, JsonObject Body)
{
    // Kind, number, length of the route.
    private const int HeaderSize = 6;

    public byte[] ToPackage() => ToPackage(Kind, Id, Route, JsonSerializer.SerializeToUtf8Bytes(Body, NetJson.Options));

    /// <summary>The same with any body.</summary>
    public static byte[] ToPackage(NetMessageKind kind, uint id, string receiver, ReadOnlySpan<byte> body)
    {
        var route = Encoding.UTF8.GetBytes(receiver);
        var message = new byte[HeaderSize + route.Length + body.Length];
        message[0] = (byte)kind;
        BinaryPrimitives.WriteUInt32LittleEndian(message.AsSpan(1), id);
        message[5] = checked((byte)route.Length);
        route.CopyTo(message, HeaderSize);
        body.CopyTo(message.AsSpan(HeaderSize + route.Length));
        return [(byte)NetPackageKind.Message, .. Crypt.encrypt(message)];
    }

    /// <summary>Takes what follows the package's first byte; none when it is no message.</summary>
    public static NetMessage? Read(ReadOnlySpan<byte> package)
    {
        var message = Crypt.decrypt(package);
        if (message.Length < HeaderSize || message.Length < HeaderSize + message[5] || message[0] > (byte)NetMessageKind.Push)
            return null;
        var body = HeaderSize + message[5];
        try
        {
            return new NetMessage(
                (NetMessageKind)message[0], BinaryPrimitives.ReadUInt32LittleEndian(message.AsSpan(1)),
                Encoding.UTF8.GetString(message.AsSpan(HeaderSize..body)), NetJson.Parse(message.AsSpan(body)));
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
