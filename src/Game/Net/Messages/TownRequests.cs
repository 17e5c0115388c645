namespace Quellmoor.Game;

/// <summary>Goes to a town; the answer names the channel on which people talk there.</summary>
public sealed class NetEnterWorld : NetRequest<NetEnterWorld>
{
    public string channelName;
    public int channelIndex;

    public void Send(int in_worldIdx, int in_channelIndex, int in_position_x, int in_position_y, Action<NetEnterWorld> callback) =>
        Send("enterWorld", callback, ("worldIdx", in_worldIdx), ("channelIndex", in_channelIndex), ("position_x", in_position_x),
            ("position_y", in_position_y));
}

/// <summary>Leaves the town.</summary>
public sealed class NetLeaveWorld : NetNotify
{
    public void Send() => Send("leaveWorld");
}

/// <summary>Where the player is and how it goes on from there, as the server sees the town.</summary>
public sealed class NetMovePlayer : NetNotify
{
    public void Send(int in_position_x, int in_position_y, float in_direction_x, float in_direction_y, int in_speed) =>
        Send("movePlayer", ("position_x", in_position_x), ("position_y", in_position_y), ("direction_x", in_direction_x),
            ("direction_y", in_direction_y), ("speed", in_speed));
}
