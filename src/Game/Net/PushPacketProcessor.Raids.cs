/*
 * Routes room, raid battle and town pushes to the handlers of OnlineManager. ExecutePacket comes
 * here with each name that it has no case for; the name picks the handler, and the local functions
 * at the end read the simple fields out of the one message. Nested objects and lists go through
 * Read and ReadList. Handlers run at once, inside the push loop of the frame, in the order in
 * which the packets are taken. Keys and names have to match the server's spelling exactly.
 */
using System.Numerics;
using System.Text.Json.Nodes;

namespace Quellmoor.Game;

/// <summary>Pushes of rooms, their battles and the town.</summary>
public sealed partial class PushPacketProcessor
{
    private void ExecuteRoomPacket(string name, JsonObject message)
    {
        // There is no default: an unknown name falls through without a log entry, and
        // ExecutePacket still reports the packet as taken.
        switch (name)
        {
            case "roomPlayerEnter": onlineManager.OnRoomPlayerEnter(Read<NetGamePlayerInfo>(message, "playerData")); break;
            // Both values are of type long, so only their order tells the handler who left and who
            // leads now.
            case "roomPlayerLeave": onlineManager.OnRoomPlayerLeave(Long("pid"), Long("leaderPid")); break;
            case "roomPlayerReady": onlineManager.OnRoomPlayerReady(Long("pid"), Int("ready")); break;
            case "roomBan": onlineManager.OnRoomBan(Int("resultCode")); break;
            case "raidRoomReadyTimeout": onlineManager.OnRaidRoomReadyTimeout(Int("timeoutSeconds")); break;
            case "raidRoomState":
                // Title and password are neighbouring strings, and swapping them would still
                // compile.
                onlineManager.OnRaidRoomState(
                    ReadList<NetGamePlayerInfo>(message, "playerInfoList"), Int("raidAttrIdx"), Long("leaderPid"), Text("title"),
                    Text("password"), Int("timeoutMilliseconds"));
                break;
            case "raidRoomPrepare":
                onlineManager.OnRaidRoomPrepare(
                    Long("randomSeed"), ReadList<NetGamePlayerInfo>(message, "playerInfoList"),
                    ReadList<NetGameMonsterInfo>(message, "monsterInfoList"), Int("raidAttrIdx"));
                break;
            case "raidRoomStart": onlineManager.OnRaidRoomStart(); break;
            case "raidRoomFinish":
                // The score travels as text, unlike the counts beside it, so whoever wants to
                // reckon with it must parse it first.
                onlineManager.OnRaidRoomFinish(Int("clear"), Text("raidScore"), Int("todayRaidCount"), Int("rank"));
                break;
            case "raidRoomClearReward":
                // A list that the server leaves out reaches the handler empty and not as null,
                // thanks to ReadList.
                onlineManager.OnRaidRoomClearReward(
                    ReadList<NetRewardInfo>(message, "rewardList"), ReadList<NetBagData>(message, "bagList"),
                    ReadList<NetIntStringPairInfo>(message, "updatedPlayerProperties"));
                break;
            case "roomEntityMove":
                // The entity handlers and the skill cast are static, hence called on the type and
                // not on the instance that the constructor got.
                OnlineManager.OnRoomEntityMove(Long("instanceId"), Position(), Direction(), Int("speed"), Int("timeStamp"));
                break;
            case "roomEntityUpdate": OnlineManager.OnRoomEntityUpdate(Long("instanceId"), Position(), Text("hpScore")); break;
            case "roomEntityUpdatePercent":
                // By its key the health is a share of ten thousand, so 2500 would be a quarter. It
                // is passed on unscaled.
                OnlineManager.OnRoomEntityUpdatePercent(Long("instanceId"), Position(), Int("hpPerTenThousand"));
                break;
            case "roomEntityDead": OnlineManager.OnRoomEntityDead(Long("instanceId")); break;
            case "roomSkillCast":
                OnlineManager.OnRoomSkillCast(
                    Long("instanceId"), Long("targetInstanceId"), Position(), Direction(), Int("skillIdx"), Int("timeStamp"));
                break;
            case "roomChat": onlineManager.OnRoomChat(Long("pid"), Text("message")); break;
            case "roomPasswordChange": onlineManager.OnRoomPasswordChange(Text("password")); break;
            case "worldPlayerUpdate": onlineManager.OnWorldPlayerUpdate(Read<NetGamePlayerInfo>(message, "playerData")); break;
            case "worldPlayerEnter": onlineManager.OnWorldPlayerEnter(Read<NetGamePlayerInfo>(message, "playerData")); break;
            // Town moves carry no timeStamp, unlike roomEntityMove, and name the player by pid
            // instead of an instanceId.
            case "worldPlayerMove": onlineManager.OnWorldPlayerMove(Long("pid"), Position(), Direction(), Int("speed")); break;
            case "worldPlayerLeave": onlineManager.OnWorldPlayerLeave(Long("pid")); break;
        }

        int Int(string key) => NetManager.GetInt32Value(message, key);
        long Long(string key) => NetManager.GetInt64Value(message, key);
        string Text(string key) => NetManager.GetStringValue(message, key);
        // The coordinates lie flat in the message as whole numbers: position_x 120 and position_y
        // 45 become the point (120, 45). A message can therefore hold only one position under
        // these keys.
        Point Position() => new(Int("position_x"), Int("position_y"));
        // Read as fractions and passed on as they come; the vector is not brought to length 1
        // here.
        Vector2 Direction() => new(NetManager.GetSingleValue(message, "direction_x"), NetManager.GetSingleValue(message, "direction_y"));
    }
}
