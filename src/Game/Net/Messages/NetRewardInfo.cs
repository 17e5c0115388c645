namespace Quellmoor.Game;

/// <summary>A reward as the server sends it.</summary>
public sealed class NetRewardInfo
{
    public int type;
    public int idx;
    public string amount = "";
}

/// <summary>A number with a text: one of the player's own values and what it is now.</summary>
public sealed class NetIntStringPairInfo
{
    public int first;
    public string second = "";
}

/// <summary>Two numbers: a product and how often it was bought.</summary>
public sealed class NetIntPairInfo
{
    public int first;
    public int second;
}
