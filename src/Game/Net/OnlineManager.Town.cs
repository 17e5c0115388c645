using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The town, where players meet.</summary>
public sealed partial class OnlineManager
{
    /// <summary>There from a request to enter the town until its answer: where the player will stand.</summary>
    private const string EnterWorldPositionKey = "EnterWorldPosition";

    /// <summary>Whether the server shows the player to others in the town.</summary>
    public static bool IsTownEntered { get; private set; }

    /// <summary>Asks to enter the town, at a place as the server sees it.</summary>
    public void SendEnterWorld(int worldIdx, int channelIndex, int position_x, int position_y)
    {
        PushTemporaryValue(EnterWorldPositionKey, new Point(position_x, position_y));
        EntityTownWorld.ExpectPlayers();
        New<NetEnterWorld>().Send(worldIdx, channelIndex, position_x, position_y, OnEnterWorld);
    }

    /// <summary>Leaves the town. What is said there is no longer heard.</summary>
    public void SendLeaveWorld()
    {
        ChattingManager.Instance.LeaveAllChannel(bExceptNational: true);
        UiUtil.LeaveTownChat();
        Notify<NetLeaveWorld>(static notify => notify.Send());
        IsTownEntered = false;
    }

    public void SendMovePlayer(Point position, Vector2 direction, int speed)
    {
        var place = position.ToServer();
        Notify<NetMovePlayer>(notify => notify.Send(place.X, place.Y, direction.X, direction.Y, speed));
    }

    /// <summary>Shows somebody who comes. While the town is still being built he waits for it.</summary>
    public void OnWorldPlayerEnter(NetGamePlayerInfo playerData)
    {
        Log.Info($"W.PlayerEnter : {playerData.pid}");
        if (GM.GetWorld<EntityTownWorld>() is { } town)
            town.CreatePlayer(playerData);
        else
            EntityTownWorld.ReservePlayer(playerData);
    }

    public void OnWorldPlayerMove(long pid, Point position, Vector2 direction, int speed)
    {
        if (GM.GetWorld()?.Contexts.Player.FindNetworkPlayerEntity(pid) is { } player && !player.GetInfo().IsClient)
            FollowMove(player, position.ToClient(), direction, speed);
    }

    public void OnWorldPlayerLeave(long pid)
    {
        Log.Info($"W.PlayerLeave : {pid}");
        EntityTownWorld.ForgetPlayer(pid);
        GM.GetWorld<EntityTownWorld>()?.Contexts.Player.DestroyNetworkPlayer(pid);
    }

    /// <summary>Takes the player to the town. After a second press he is there since the first answer.</summary>
    private static void OnEnterWorld(NetEnterWorld ev)
    {
        if (PopTemporaryValue(EnterWorldPositionKey) is not Point place)
            return;
        if (ev.IsOk)
        {
            IsTownEntered = true;
            EntityTownWorld.Enter(place);
            ChattingManager.Instance.EnterChannel(CHAT_CHANNEL.TOWN, ev.channelName, ev.channelIndex);
        }
        else if (ev.resultCode == (int)RESULT_CODE.ERR_DENY)
        {
            UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN);
        }
        else
        {
            LogWarning(ev.resultCode);
        }
    }
}
