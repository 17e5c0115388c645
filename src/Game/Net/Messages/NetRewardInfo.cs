namespace Quellmoor.Game;

/// <summary>A reward as the server sends it.</summary>
public sealed class NetRewardInfo
{
    public int type;
    public int idx;
    public string amount = "";
}
