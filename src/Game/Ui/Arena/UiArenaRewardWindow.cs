namespace Quellmoor.Game;

/// <summary>The page that says what each place brings, every day and at the end of the season. The player's own place stands first.</summary>
public sealed class UiArenaRewardWindow : UiBaseWindow
{
    private SpawnPool _spawnPool;
    private ScrollView _scrollView;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.RANK, RefreshWindow);
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        _spawnPool.DespawnAll();
        CreateSlot()?.SetMine(UserManager.Instance.ContentsInfo.Arena.rank);
        var above = 0;
        foreach (var row in TableManager.Instance.ArenaDailyRewardTableData.Infos)
        {
            CreateSlot()?.SetTableReward(above + 1, row.rank);
            above = row.rank;
        }
        _scrollView.ResetScrollPosition();
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        base.Quit();
    }

    private UiArenaRewardSlotCtrl? CreateSlot() => _spawnPool.CreateSlot<UiArenaRewardSlotCtrl>(_scrollView.Content!.Owner, "UiArenaRewardSlot");
}
