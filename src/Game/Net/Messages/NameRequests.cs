namespace Quellmoor.Game;

/// <summary>Looks for a player by number or, when that is 0, by name.</summary>
public sealed class NetSearchPlayer : NetRequest<NetSearchPlayer>
{
    public NetPlayerOverviewData playerOverview;

    public void Send(long in_pid, string in_playerName, Action<NetSearchPlayer> callback) =>
        Send("searchPlayer", callback, ("pid", in_pid), ("playerName", in_playerName));
}

/// <summary>Gives the player another name.</summary>
public sealed class NetChangePlayerName : NetRequest<NetChangePlayerName>
{
    public string name;
    public List<NetIntStringPairInfo> updatedPlayerProperties;

    public void Send(string in_name, Action<NetChangePlayerName> callback) => Send("changePlayerName", callback, ("name", in_name));
}
