/*
 * Sends a pass index and a point number as "updateBattlePass"; the callback takes this class and
 * reads its NetBattlePassData.
 */
namespace Quellmoor.Game;

/// <summary>Reports how far a pass has come.</summary>
public sealed class NetUpdateBattlePass : NetRequest<NetUpdateBattlePass>
{
    public NetBattlePassData battlePassInfo;

    public void Send(int in_battlePassIdx, int in_point, Action<NetUpdateBattlePass> callback) =>
        Send("updateBattlePass", callback, ("battlePassIdx", in_battlePassIdx), ("point", in_point));
}
