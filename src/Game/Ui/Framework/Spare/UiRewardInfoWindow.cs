namespace Quellmoor.Game;

/// <summary>A list of places in a ranking, on a tab of <see cref="UiRewardInfoPopupWindow"/>.</summary>
public sealed class UiRewardInfoWindow : UiBaseWindow, IDontForcedQuit
{
    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;
    private TYPE _type;
    private int _index;
    private readonly List<UiRewardInfoSlot> _slotInstances = [];

    /// <summary>Which ranking.</summary>
    public enum TYPE
    {
        NONE, ARENA,
    }

    /// <summary>The first tab is about each day, the next about the season. While it is hidden it only takes note.</summary>
    public void Initialize(TYPE type, int index)
    {
        _type = type;
        _index = index;
        if (!IsOpen(false) || type != TYPE.ARENA)
            return;
        var tables = TableManager.Instance;
        if (index == 0)
            tables.ArenaDailyRewardTableData.Infos.ForEach(row => Add(row.rank, row.reward_list));
        else
            tables.ArenaSeasonRewardTableData.Infos.ForEach(row => Add(row.rank, row.reward_list));
        Layout.RebuildNow(Owner.Ui);
        _scrollRect.ResetScrollPosition();
    }

    public override void Open()
    {
        base.Open();
        if (_type != TYPE.NONE)
            Initialize(_type, _index);
    }

    public override void Quit()
    {
        Clear();
        base.Quit();
    }

    public void Clear()
    {
        _slotInstances.ForEach(slot => _spawnPool.Despawn(slot.Owner));
        _slotInstances.Clear();
    }

    /// <summary>A box is shown by what lies in it.</summary>
    private void Add(int rank, List<Reward> rewards)
    {
        if (_spawnPool.CreateSlot<UiRewardInfoSlot>(_scrollRect.Content!.Owner) is not { } slot)
            return;
        _slotInstances.Add(slot);
        slot.SetRank(rank);
        slot.SetRewards((rewards.Count > 0 ? TableUtil.GetBundleBoxRewards(rewards[0]) : null) ?? rewards);
    }
}
