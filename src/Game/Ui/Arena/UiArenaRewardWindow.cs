namespace Quellmoor.Game;

/// <summary>The page that says what each place brings, every day and at the end of the season. The player's own place stands first.</summary>
public sealed class UiArenaRewardWindow : UiBaseWindow
{
    private readonly List<SceneObject> _slotInstances = [];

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
        Clear();
        CreateSlot()?.SetMine(UserManager.Instance.ContentsInfo.Arena.rank);
        var above = 0;
        foreach (var row in TableManager.Instance.ArenaDailyRewardTableData.Infos)
        {
            CreateSlot()?.SetTableReward(above + 1, row.rank);
            above = row.rank;
        }
        UiUtil.ResetScrollPosition(_scrollView);
    }

    public override void Quit()
    {
        Clear();
        base.Quit();
    }

    private UiArenaRewardSlotCtrl? CreateSlot()
    {
        if (_spawnPool.Spawn("UiArenaRewardSlot", _scrollView.Content!.Owner) is not { } slot)
            return null;
        slot.MoveToFront();
        _slotInstances.Add(slot);
        return slot.Get<UiArenaRewardSlotCtrl>();
    }

    private void Clear()
    {
        _slotInstances.ForEach(slot => _spawnPool.Despawn(slot));
        _slotInstances.Clear();
    }
}
