namespace Quellmoor.Game;

/// <summary>Something was dug out that the server has to give. With it comes how the mine looks now.</summary>
public sealed class NetReceiveMineMinigameReward : NetGains<NetReceiveMineMinigameReward>
{
    /// <summary>How many pickaxes the server has added or taken.</summary>
    public int pickaxeDelta;

    public void Send(
        int in_itemType, int in_floor, int in_column, int in_data0, int in_data1, int in_data2, int in_data3, int in_data4, int in_pickaxeDelta,
        Action<NetReceiveMineMinigameReward> callback) => Send(
        "receiveMineMinigameReward", callback, ("itemType", in_itemType), ("floor", in_floor), ("column", in_column), ("data0", in_data0),
        ("data1", in_data1), ("data2", in_data2), ("data3", in_data3), ("data4", in_data4), ("pickaxeDelta", in_pickaxeDelta));
}

/// <summary>How the mine looks now.</summary>
public sealed class NetSaveMineMinigameData : NetRequest<NetSaveMineMinigameData>
{
    public List<NetBagData> bagList;
    public int pickaxeDelta;

    public void Send(
        int in_data0, int in_data1, int in_data2, int in_data3, int in_data4, int in_pickaxeDelta, Action<NetSaveMineMinigameData> callback) => Send(
        "saveMineMinigameData", callback, ("data0", in_data0), ("data1", in_data1), ("data2", in_data2), ("data3", in_data3), ("data4", in_data4),
        ("pickaxeDelta", in_pickaxeDelta));
}
