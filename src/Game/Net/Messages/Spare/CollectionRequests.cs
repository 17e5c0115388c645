namespace Quellmoor.Game;

/// <summary>Sells all cards of a group that nothing needs any more.</summary>
public sealed class NetMonsterCardSellAllByGroup : NetGains<NetMonsterCardSellAllByGroup>
{
    public void Send(int in_monsterCardGroupIdx, Action<NetMonsterCardSellAllByGroup> callback) =>
        Send("monsterCardSellAllByGroup", callback, ("monsterCardGroupIdx", in_monsterCardGroupIdx));
}
