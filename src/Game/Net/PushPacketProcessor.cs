namespace Quellmoor.Game;

/// <summary>Hands what the server says of its own accord to whom it concerns. Unknown pushes are passed over.</summary>
public sealed class PushPacketProcessor(OnlineManager onlineManager)
{
    /// <summary>False when nothing was waiting.</summary>
    public bool ExecutePacket()
    {
        if (NetManager.Instance.GetPacket() is not { } packet)
            return false;
        switch (packet.Name)
        {
            case "kick": onlineManager.OnKick(NetManager.GetInt32Value(packet.Message, "resultCode")); break;
            case "dataRefresh":
                onlineManager.OnDataRefresh(NetJson.ParseDate(NetManager.GetStringValue(packet.Message, "serverDate")));
                break;
        }
        return true;
    }

    /// <summary>The client has no use for commands, but they must not pile up.</summary>
    public bool ExecutePlainPacket() => NetManager.Instance.GetPlainPacket() is not null;
}
