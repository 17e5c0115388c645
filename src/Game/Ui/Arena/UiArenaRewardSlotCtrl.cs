namespace Quellmoor.Game;

/// <summary>A group of places in the arena with its two rewards of the day and its two of the season.</summary>
public sealed class UiArenaRewardSlotCtrl : Component
{
    private const int RewardsOfBox = 2;

    private readonly UiRewardSlot[] _uiRewardSlot = new UiRewardSlot[2 * RewardsOfBox];

    private Image _imageMedal;
    private RichText _textRank;
    private SceneObject _objectMyRank;
    private SceneObject _objectNothing;
    private readonly SceneObject[] _objectRewards = new SceneObject[2];   // of a day and of the season

    /// <summary>What the player's own place brings as it is now.</summary>
    public void SetMine(int rank)
    {
        _objectMyRank.SetActive(true);
        _imageMedal.Owner.SetActive(false);
        _textRank.Owner.SetActive(true);
        _textRank.Text = rank == 0 ? "-" : StringId.PLACE(rank);
        ShowRewards(rank == 0 ? null : TableManager.Instance.ArenaDailyRewardTableData.Infos.Find(row => row.rank >= rank)?.rank);
    }

    public void SetTableReward(int first, int last)
    {
        _objectMyRank.SetActive(false);
        UiUtil.ShowPlace(_imageMedal, _textRank, last, UiUtil.ToPlacesText(first, last));
        ShowRewards(last);
    }

    /// <summary>What the row with that rank brings; nothing for who has no place.</summary>
    private void ShowRewards(int? row)
    {
        var tables = TableManager.Instance;
        _objectNothing.SetActive(row is null);
        foreach (var rewards in _objectRewards)
            rewards.SetActive(row is not null);
        Show(0, row is { } day ? tables.ArenaDailyRewardTableData.FindData(day)?.reward_list : null);
        Show(RewardsOfBox, row is { } season ? tables.ArenaSeasonRewardTableData.FindData(season)?.reward_list : null);
    }

    private void Show(int first, List<Reward>? box)
    {
        var rewards = box is [var reward, ..] ? TableUtil.GetBundleBoxRewards(reward) ?? [] : [];
        UiRewardSlot.Show(_uiRewardSlot.Skip(first).Take(RewardsOfBox), rewards, UiUtil.OpenRewardDetail);
    }
}
