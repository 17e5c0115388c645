/*
 * Claims the reward of one step of a pass, or all that a pass has to give, and applies the answer.
 * Both answers derive from NetPassAnswer, so ApplyPass can store the pass and then the rest of the
 * account for either.
 */
namespace Quellmoor.Game;

/// <summary>Rewards of passes.</summary>
public sealed partial class OnlineManager
{
    /// <summary>
    /// The request wants the paid flag first, as 1 or 0, then pass and step, unlike the order here.
    /// </summary>
    public void SendRewardBattlePass(int passId, int step, bool isPaid, Action<NetRewardBattlePass> callback) =>
        New<NetRewardBattlePass>().Send(isPaid ? 1 : 0, passId, step, callback);

    public void SendRewardBattlePassFull(int passId, Action<NetRewardBattlePassFull> callback) =>
        New<NetRewardBattlePassFull>().Send(passId, callback);

    public void OnReceiveRewardBattlePass(NetRewardBattlePass ev) => ApplyPass(ev);

    public void OnReceiveRewardBattlePassFull(NetRewardBattlePassFull ev) => ApplyPass(ev);

    private static void ApplyPass<T>(NetPassAnswer<T> ev) where T : NetPassAnswer<T>, new() => Finish(ev, () =>
    {
        UserManager.Instance.ApplyBattlePass(ev.battlePassInfo);
        UserManager.Instance.Apply(ev);
    });
}
