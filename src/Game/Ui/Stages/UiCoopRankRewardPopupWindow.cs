namespace Quellmoor.Game;

/// <summary>What each place on the two boards brings at the end of the week.</summary>
public sealed class UiCoopRankRewardPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit, IModalWindow
{
    private UiBaseMenuTab _menuTab;
    private ScrollView _scrollRect;
    private SpawnPool _spawnPool;

    public override void Open()
    {
        base.Open();
        OnClickCategory(Math.Max(_menuTab.CurrentTabIndex, 0));
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        base.Quit();
    }

    /// <summary>The player's own bracket is marked.</summary>
    public void OnClickCategory(int cat)
    {
        var (user, tables, isServer) = (UserManager.Instance, TableManager.Instance, cat == (int)UiCoopRankPopupWindow.TAB_TYPE.SERVER);
        _menuTab.SetMenuTab(cat);
        _spawnPool.DespawnAll();
        _scrollRect.ResetScrollPosition();
        var rows = isServer
            ? tables.CoopServerRankRewardTableData.Infos.ConvertAll(static row => (row.rank, row.reward_list))
            : tables.CoopRankRewardTableData.Infos.ConvertAll(static row => (row.rank, row.reward_list));
        var mine = isServer ? user.CoopRankInfo is null ? 0 : user.CoopServerRankInfo?.rank ?? 0 : user.CoopRankInfo?.rank ?? 0;
        var before = 0;
        foreach (var (rank, rewards) in rows)
        {
            _spawnPool.CreateSlot<UiCoopRankRewardSlot>(_scrollRect.Content!.Owner)!
                .SetInfo(isServer ? rank : before + 1, rank, rewards, mine > before && mine <= rank);
            before = rank;
        }
    }
}

/// <summary>A bracket of places and its reward.</summary>
public sealed class UiCoopRankRewardSlot : Component
{
    private Image _imageMedal;
    private RichText _textRank;
    private SceneObject _objectMine;
    private UiRewardSlot _rewardSlot;

    public void SetInfo(int first, int last, List<Reward> rewards, bool isMine)
    {
        UiUtil.ShowPlace(_imageMedal, _textRank, last, UiUtil.ToPlacesText(first, last));
        _objectMine.SetActive(isMine);
        _rewardSlot.SetRewardSlot(rewards[0], UiUtil.OpenRewardDetail);
    }
}
