using System.Text.Json.Nodes;

namespace Quellmoor.Game;

public sealed partial class NetManager
{
    public static uint GetUInt32Value(JsonObject source, string key) => Get<uint>(source, key);

    public static ulong GetUInt64Value(JsonObject source, string key) => Get<ulong>(source, key);

    public static double GetDoubleValue(JsonObject source, string key) => Get<double>(source, key);

    public static bool GetBoolValue(JsonObject source, string key) => FindText(source, key) is { } text && bool.Parse(text);

    public NetworkState CurrentNetworkState => _currentNetworkState;

    /// <summary>Both also with a body that is no object, as <see cref="NetPlaintextMaker"/> writes it.</summary>
    public void Send(string rpcName, byte[] message)
    {
        if (FindRoute(rpcName) is { } route)
            _netClient!.Notify(route, message);
    }

    public void Send(string rpcName, byte[] message, Action<JsonObject> callback)
    {
        if (FindRoute(rpcName) is { } route)
            _netClient!.Request(Expect(callback), route, message);
    }

    public int GetPacketCount() => _recvQueue.Count;
}
