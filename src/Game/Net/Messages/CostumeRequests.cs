namespace Quellmoor.Game;

/// <summary>Buys clothes for a hero.</summary>
public sealed class NetCostumeBuy : NetGains<NetCostumeBuy>
{
    public void Send(int in_costumeIdx, Action<NetCostumeBuy> callback) => Send("costumeBuy", callback, ("costumeIdx", in_costumeIdx));
}

/// <summary>Gives away clothes that the player has more than once.</summary>
public sealed class NetCostumeSell : NetGains<NetCostumeSell>
{
    public void Send(int in_costumeIdx, long in_amount, Action<NetCostumeSell> callback) =>
        Send("costumeSell", callback, ("costumeIdx", in_costumeIdx), ("amount", in_amount));
}

/// <summary>Draws one of the prizes of a costume event. The prize stands first in the answer.</summary>
public sealed class NetCostumeGacha : NetGains<NetCostumeGacha>
{
    public List<NetProgressiveRewardData> progressiveRewardList;

    public void Send(int in_costumeGachaIdx, Action<NetCostumeGacha> callback) =>
        Send("costumeGacha", callback, ("costumeGachaIdx", in_costumeGachaIdx));
}

/// <summary>Dresses a hero; 0 is the look that everybody knows.</summary>
public sealed class NetCostumeEquip : NetRequest<NetCostumeEquip>
{
    public NetHeroEquipData heroEquip;

    public void Send(int in_heroIdx, int in_costumeIdx, Action<NetCostumeEquip> callback) =>
        Send("costumeEquip", callback, ("heroIdx", in_heroIdx), ("costumeIdx", in_costumeIdx));
}
