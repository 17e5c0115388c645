namespace Quellmoor.Game;

public sealed class NetMonsterCardSellAllByGroup : NetGains<NetMonsterCardSellAllByGroup>
{
    public void Send(int in_monsterCardGroupIdx, Action<NetMonsterCardSellAllByGroup> callback) =>
        Send("monsterCardSellAllByGroup", callback, ("monsterCardGroupIdx", in_monsterCardGroupIdx));
}
