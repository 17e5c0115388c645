namespace Quellmoor.Game;

/// <summary>What happens in the mine goes to the server one report after the other, and none is lost with the connection.</summary>
public sealed partial class PlayHistoryManager
{
    private const float MINE_TIMEOUT_SECONDS = 5;

    private readonly Queue<MineMinigameData> _pendingMineMinigameData = [];

    /// <summary>The report that was sent last, as long as it has no answer.</summary>
    private MineMinigameData? _lastSentMineMinigameData;

    private float _mineTimeout;
    private UiMineMinigame? _mineWindow;

    /// <summary>Used up or found, but not yet in the account. While the mine is open, its board knows also of what no report has told.</summary>
    public int UnconfirmedPickaxes => _mineWindow?.UnconfirmedPickaxes ??
        _pendingMineMinigameData.Sum(static report => report.PickaxeDelta) + (_lastSentMineMinigameData?.PickaxeDelta ?? 0);

    /// <summary>Names the window that hears what the server has counted; none when it closes.</summary>
    public void InitializeMineMinigame(UiMineMinigame? window) => _mineWindow = window;

    /// <summary>Reports digs. The account copy has the newest state at once: the window of a later scene begins with it.</summary>
    public void SendMineMinigameData(MineMinigameData report)
    {
        report.KeepIn(UserManager.Instance.PlayerData!);
        _pendingMineMinigameData.Enqueue(report);
        TrySendMineMinigameData();
    }

    private void TrySendMineMinigameData()
    {
        if (_lastSentMineMinigameData is not null || !_pendingMineMinigameData.TryDequeue(out var report))
            return;
        _mineTimeout = MINE_TIMEOUT_SECONDS;
        Send(report);
    }

    private void Send(MineMinigameData report)
    {
        _lastSentMineMinigameData = report;
        OnlineManager.Instance.SendMineMinigameData(report, () =>
        {
            // Also when it was refused: then they are there again.
            _mineWindow?.ApplyPickaxeDelta(report.PickaxeDelta);
            if (_lastSentMineMinigameData == report)
                GoOn();
        });
    }

    private void GoOn()
    {
        _lastSentMineMinigameData = null;
        _mineTimeout = 0;
        TrySendMineMinigameData();
    }

    private void UpdateMineTimeout()
    {
        if (_mineTimeout > 0 && (_mineTimeout -= Clock.UnscaledDelta) <= 0)
            UiUtil.SetSimpleMessage(StringId.DOES_NOT_WORK);
    }

    /// <summary>Finds out after a full load whether the server knows the last report: only otherwise it is sent again.</summary>
    private void CheckMineMinigameData()
    {
        if (_lastSentMineMinigameData is not { } report)
            return;
        var player = UserManager.Instance.PlayerData!;
        var isKnown = report.IsKeptIn(player);
        (_pendingMineMinigameData.LastOrDefault() ?? report).KeepIn(player);
        if (isKnown)
        {
            _mineWindow?.ApplyPickaxeDelta(report.PickaxeDelta);
            GoOn();
        }
        else
        {
            Send(report);
        }
    }

    private void ForgetMineMinigame()
    {
        _pendingMineMinigameData.Clear();
        _lastSentMineMinigameData = null;
        _mineTimeout = 0;
    }
}

/// <summary>How the mine looked after a dig, and with what was dug where if something is claimed for it.</summary>
public sealed record MineMinigameData(int[] RawData, int PickaxeDelta, MINE_ITEM? Item = null, int Floor = 0, int Column = 0)
{
    public static int[] ReadWords(NetPlayerData player) =>
        [player.minigame_mine_0, player.minigame_mine_1, player.minigame_mine_2, player.minigame_mine_3, player.minigame_mine_4];

    public bool IsKeptIn(NetPlayerData player) => ReadWords(player).SequenceEqual(RawData);

    public void KeepIn(NetPlayerData player) =>
        (player.minigame_mine_0, player.minigame_mine_1, player.minigame_mine_2, player.minigame_mine_3, player.minigame_mine_4) =
        (RawData[0], RawData[1], RawData[2], RawData[3], RawData[4]);
}
