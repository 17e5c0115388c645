/*
 * Lists the reward brackets of the players' or the servers' board and marks the one the player
 * stands in. Opening or pressing a tab goes through OnClickCategory, which empties the pool and
 * spawns a slot for each table row. Both tables must be sorted by ascending rank, since a bracket
 * begins just after the rank of the row before it.
 */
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

    public void OnClickCategory(int category)
    {
        _menuTab.SetMenuTab(category);
        // Without this the rows of the other tab would stay in the list above the new ones.
        _spawnPool.DespawnAll();
        _scrollRect.ResetScrollPosition();
        if (category == (int)UiCoopRankPopupWindow.TAB_TYPE.SERVER)
            ShowServers();
        else
            ShowPlayers();
    }

    private void ShowPlayers()
    {
        var mine = UserManager.Instance.CoopRankInfo?.rank ?? 0;
        var above = 0;
        foreach (var row in TableManager.Instance.CoopRankRewardTableData.Infos)
        {
            // Rows with ranks 1, 3 and 10 give the places 1, 2 to 3 and 4 to 10. A player at 3
            // matches the second, as 3 > 1 and 3 <= 3. Rank 0, for no place, is never above 0 and
            // matches nothing.
            AddSlot(above + 1, row.rank, row.reward_list, mine > above && mine <= row.rank);
            above = row.rank;
        }
    }

    /// <summary>A server's reward is for those who have fought for it.</summary>
    private void ShowServers()
    {
        var user = UserManager.Instance;
        var mine = user.CoopRankInfo is null ? 0 : user.CoopServerRankInfo?.rank ?? 0;
        var above = 0;
        foreach (var row in TableManager.Instance.CoopServerRankRewardTableData.Infos)
        {
            // The label names just the row's own rank, though the mark is still tested against the
            // range since the row before.
            AddSlot(row.rank, row.rank, row.reward_list, mine > above && mine <= row.rank);
            above = row.rank;
        }
    }

    private void AddSlot(int first, int last, List<Reward> rewards, bool isMine) =>
        _spawnPool.CreateSlot<UiCoopRankRewardSlot>(_scrollRect.Content!.Owner)!.SetInfo(first, last, rewards, isMine);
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
        // The first reward alone is shown, so the list must not be empty.
        _rewardSlot.SetRewardSlot(rewards[0], UiUtil.OpenRewardDetail);
    }
}
