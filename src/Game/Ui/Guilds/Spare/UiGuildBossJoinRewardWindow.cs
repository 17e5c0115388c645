namespace Quellmoor.Game;

/// <summary>What a fight against the guild's boss brings, by its grade.</summary>
public sealed class UiGuildBossJoinRewardWindow : UiBaseWindow
{
    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;

    public override void Open()
    {
        if (!UserUtil.IsJoinGuild())
            return;
        base.Open();
        _spawnPool.DespawnAll();
        foreach (var row in TableManager.Instance.GuildBossJoinRewardTableData.Infos)
            _spawnPool.Spawn(nameof(UiGuildBossJoinRewardSlot), _scrollRect.Content!.Owner)!.Get<UiGuildBossJoinRewardSlot>()!.SetTableData(row);
        _scrollRect.ResetScrollPosition();
    }

    public override void Quit()
    {
        _spawnPool.DespawnAll();
        base.Quit();
    }
}

/// <summary>A grade, what it asks for and what it brings.</summary>
public sealed class UiGuildBossJoinRewardSlot : Component
{
    private RichText _textRank;
    private RichText _textRequireScore;
    private List<UiRewardSlot> _rewardSlotList = [];

    public void SetTableData(GuildBossJoinRewardTable.GuildBossJoinRewardData row)
    {
        _textRank.Text = row.grade_text;
        _textRequireScore.Text = StringId.STRING_ID_10693(row.require_score.ToDamagePrice());
        foreach (var (i, slot) in _rewardSlotList.Index())
        {
            slot.Owner.SetActive(i < row.reward_list.Count);
            if (i < row.reward_list.Count)
                slot.SetRewardSlot(row.reward_list[i], null);
        }
    }
}
