/*
 * Passes connection trouble to optional handlers, and adds ways to send messages and read values.
 * A handler is stored by its setter and later posted to MainLoop, so it does not run on the
 * caller's stack. JSON bodies are wrapped in a NET_PACKET for the other Send overloads, while byte
 * bodies look up their route here and go straight to the client.
 */
using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>For whoever wants to show what goes wrong at the connection itself. The game seeks it again without a word.</summary>
public sealed partial class NetManager
{
    private DisplayErrorDelegate? _displayErrorDeletgate;
    private CreateNetworkDisconnectWindowDelegate? _createNetworkDisconnectWindowDelegate;
    private CreateNetworkErrorWindowDelegate? _createNetworkErrorWindowDelegate;

    public delegate void DisplayErrorDelegate(string errorMsg);

    public delegate void CreateNetworkDisconnectWindowDelegate();

    public delegate void CreateNetworkErrorWindowDelegate();

    public void SetDisplayErrorDelegate(DisplayErrorDelegate? show) => _displayErrorDeletgate = show;

    public void SetCreateNetworkDisconnectWindowDelegate(CreateNetworkDisconnectWindowDelegate? open) => _createNetworkDisconnectWindowDelegate = open;

    public void SetCreateNetworkErrorWindowDelegate(CreateNetworkErrorWindowDelegate? open) => _createNetworkErrorWindowDelegate = open;

    // The socket has a thread of its own, windows have not.

    public void DisplayError(string errorMsg)
    {
        // The handler is copied into a local first, so replacing or clearing it later does not
        // touch a call already posted. With none set, nothing is posted.
        if (_displayErrorDeletgate is { } show)
            MainLoop.Post(() => show(errorMsg));
    }

    public void CreateNetworkDisconnectWindow()
    {
        if (_createNetworkDisconnectWindowDelegate is { } open)
            MainLoop.Post(() => open());
    }

    public void CreateNetworkErrorWindow()
    {
        if (_createNetworkErrorWindowDelegate is { } open)
            MainLoop.Post(() => open());
    }

    public void Send(string rpcName, JsonObject message) => Send(new NET_PACKET { Name = rpcName, Message = message });

    public void Send(string rpcName, JsonObject message, Action<JsonObject> callback) =>
        Send(new NET_PACKET { Name = rpcName, Message = message }, callback);

    public static uint GetUInt32Value(JsonObject source, string key) => Get<uint>(source, key);

    public static ulong GetUInt64Value(JsonObject source, string key) => Get<ulong>(source, key);

    public static double GetDoubleValue(JsonObject source, string key) => Get<double>(source, key);

    /// <summary>
    /// False when FindText gives null. Otherwise bool.Parse takes "true" or "false" in any letter
    /// case and throws FormatException for other text, such as "1".
    /// </summary>
    public static bool GetBoolValue(JsonObject source, string key) => FindText(source, key) is { } text && bool.Parse(text);

    public NetworkState CurrentNetworkState => _currentNetworkState;

    /// <summary>Sends a body that is no object, as <see cref="NetPlaintextMaker"/> writes it.</summary>
    public void Send(string rpcName, byte[] message)
    {
        // A name without a route is dropped without an error.
        if (FindRoute(rpcName) is { } route)
            _netClient!.Notify(route, message);
    }

    public void Send(string rpcName, byte[] message, Action<JsonObject> callback)
    {
        // Expect supplies the request id and is called only once a route is found, so an unknown
        // name leaves no callback waiting for an answer.
        if (FindRoute(rpcName) is { } route)
            _netClient!.Request(Expect(callback), route, message);
    }

    public int GetPacketCount() => _recvQueue.Count;
}
