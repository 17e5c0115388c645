using System.Globalization;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Dungeons whose boss many fight at once.</summary>
public sealed partial class OnlineManager
{
    public void SendEnterCoopDungeon(int coopDungeonIdx)
    {
        EntityCoopWorld.CoopDungeonIdx = coopDungeonIdx;
        New<NetEnterCoopDungeon>().Send(coopDungeonIdx, OnReceiveEnterCoopDungeon);
    }

    /// <summary>Who takes the answer gives it on to <see cref="OnReceiveClearCoopDungeon"/>.</summary>
    public void SendClearCoopDungeon(int coopDungeonIdx, BigInteger score, Action<NetClearCoopDungeon> callback) =>
        New<NetClearCoopDungeon>().Send(coopDungeonIdx, score.ToString(CultureInfo.InvariantCulture), callback);

    public void OnReceiveClearCoopDungeon(NetClearCoopDungeon ev)
    {
        if (ev.IsOk)
        {
            UserManager.Instance.ApplyBagDatas(ev.bagList);
            UserManager.Instance.UpdatePlayerProperties(ev.updatedPlayerProperties);
            Log.Info($"Rank: {ev.updatedRank}, Total score: {ev.updatedScore}");
            BigInteger.TryParse(ev.updatedScore, CultureInfo.InvariantCulture, out var score);
            ShowCoopResult(ev.updatedRank, score);
        }
        else
        {
            LogWarning(ev.resultCode);
            RecoverStage();
        }
        Free(ev);
    }

    private void ShowCoopResult(int rank, BigInteger score)
    {
        if (UIManager.Instance.OpenWindow(nameof(UiDamageMeterResultPopupWindow)) is UiDamageMeterResultPopupWindow window)
            window.SetCoOpResult(rank, score);
        else
            ReenterStage();
    }

    private void OnReceiveEnterCoopDungeon(NetEnterCoopDungeon ev)
    {
        if (ev.IsOk)
            EntityCoopWorld.Enter(ev.gamePlayerInfoList);
        else
            LogWarning(ev.resultCode);
        Free(ev);
    }
}
