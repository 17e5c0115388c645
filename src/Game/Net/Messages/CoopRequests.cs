namespace Quellmoor.Game;

/// <summary>Asks to fight the boss of a cooperative dungeon; the answer names those who fight beside the player.</summary>
public sealed class NetEnterCoopDungeon : NetRequest<NetEnterCoopDungeon>
{
    public List<NetGamePlayerInfo> gamePlayerInfoList;

    public void Send(int in_coopDungeonIdx, Action<NetEnterCoopDungeon> callback) =>
        Send("enterCoopDungeon", callback, ("coopDungeonIdx", in_coopDungeonIdx));
}

/// <summary>What the player's team dealt; the answer knows all that it dealt so far.</summary>
public sealed class NetClearCoopDungeon : NetRequest<NetClearCoopDungeon>
{
    public List<NetBagData> bagList;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public int updatedRank;
    public string updatedScore;

    public void Send(int in_coopDungeonIdx, string in_score, Action<NetClearCoopDungeon> callback) =>
        Send("clearCoopDungeon", callback, ("coopDungeonIdx", in_coopDungeonIdx), ("score", in_score));
}
