/*
 * Sends the outcome of a duel as one submitArenaNPCBattleResult request, with win flag, battle
 * count and battle points as named values; the callback's argument is this same class, holding
 * rank data, ranking, properties and history.
 */
namespace Quellmoor.Game;

/// <summary>Reports a duel against a made-up team.</summary>
public sealed class NetSubmitArenaNPCBattleResult : NetRequest<NetSubmitArenaNPCBattleResult>
{
    public NetArenaRankData arenaRankData;
    public int updatedRanking;
    public List<NetIntStringPairInfo> updatedPlayerProperties;
    public List<NetPlayHistoryData> playHistoryList;

    public void Send(int in_winFlag, int in_arenaBattleCount, long in_myBattlePoint, Action<NetSubmitArenaNPCBattleResult> callback) =>
        Send("submitArenaNPCBattleResult", callback, ("winFlag", in_winFlag), ("arenaBattleCount", in_arenaBattleCount), ("myBattlePoint", in_myBattlePoint));
}
