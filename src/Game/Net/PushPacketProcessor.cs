/*
 * Takes pushed packets from NetManager one by one and calls the handler for each name, mostly on
 * OnlineManager. OnlineManager.OnFrame calls ExecutePacket, then ExecutePlainPacket, up to ten
 * times each per frame, and stops either loop at the first false. Names without a case here go on
 * to ExecuteRoomPacket. Read and ReadList turn the JSON under a key into data for both methods.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>Hands what the server says of its own accord to whom it concerns. Unknown pushes are passed over.</summary>
public sealed partial class PushPacketProcessor(OnlineManager onlineManager)
{
    /// <summary>False when nothing was waiting.</summary>
    public bool ExecutePacket()
    {
        if (NetManager.Instance.GetPacket() is not { } packet)
            return false;
        var message = packet.Message;
        switch (packet.Name)
        {
            case "kick": onlineManager.OnKick(NetManager.GetInt32Value(message, "resultCode")); break;
            case "notice": onlineManager.OnNotice(NetManager.GetStringValue(message, "name"), NetManager.GetStringValue(message, "message")); break;
            case "sanctionInfo": onlineManager.OnSanctionInfo(Read<NetSanctionData>(message, "sanctionInfo")); break;
            case "dataRefresh":
                // The date comes as text and is parsed before the handler sees it.
                onlineManager.OnDataRefresh(NetJson.ParseDate(NetManager.GetStringValue(message, "serverDate")));
                break;
            case "dailyUpdated":
                onlineManager.OnDailyUpdated(
                    ReadList<NetRewardInfo>(message, "rewardList"), ReadList<NetBagData>(message, "bagList"),
                    ReadList<NetGameEventData>(message, "gameEventList"));
                break;
            case "platformBindFinish":
                OnlineManager.OnPlatformBindFinish(NetManager.GetInt32Value(message, "resultCode"), NetManager.GetInt32Value(message, "platformType"));
                break;
            case "friendRequested":
                onlineManager.OnFriendRequested(NetManager.GetStringValue(message, "name"), NetManager.GetInt64Value(message, "pid"));
                break;
            case "friendAccepted":
                onlineManager.OnFriendAccepted(NetManager.GetStringValue(message, "name"), NetManager.GetInt64Value(message, "pid"));
                break;
            case "friendRejected": onlineManager.OnFriendRejected(NetManager.GetInt64Value(message, "pid")); break;
            case "benefitScheduleUpdate":
                // The one push here that goes straight into the account copy, without a handler in
                // OnlineManager.
                UserManager.Instance.ApplyBenefitScheduleDatas(ReadList<NetBenefitScheduleData>(message, "insertedScheduleList"));
                break;
            case "chat": onlineManager.OnChat(Read<NetChatInfo>(message, "chatInfo")); break;
            case "applyResultFromGuild":
                onlineManager.OnApplyResultFromGuild(Read<NetGuildData>(message, "guild"), Read<NetPlayerOverviewData>(message, "playerOverview"));
                break;
            case "banResultFromGuild": onlineManager.OnBanResultFromGuild(); break;
            default: ExecuteRoomPacket(packet.Name, message); break;
        }
        // True means taken, not understood. False for an unknown name would end the frame's loop
        // while others wait. With 25 packets waiting, the frames take 10, 10 and 5.
        return true;
    }

    /// <summary>Takes a command, for which the client has no use: they must not pile up.</summary>
    public bool ExecutePlainPacket() => NetManager.Instance.GetPlainPacket() is not null;

    /// <summary>
    /// A missing key or a JSON null deserializes to null for a class, and a fresh object takes its
    /// place, so handlers cannot tell missing from empty. JSON of the wrong shape is not caught
    /// here and throws.
    /// </summary>
    private static T Read<T>(JsonObject message, string key) where T : new() => message[key].Deserialize<T>(NetJson.Options) ?? new T();

    /// <summary>
    /// Handlers can loop over the result without a null check, since a missing list comes out
    /// empty.
    /// </summary>
    private static List<T> ReadList<T>(JsonObject message, string key) => Read<List<T>>(message, key);
}
