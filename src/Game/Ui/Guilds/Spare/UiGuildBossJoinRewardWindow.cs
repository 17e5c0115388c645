/*
 * Lists the rows of the guild boss join reward table, one pooled slot for each, for a player who
 * is in a guild. Open empties the pool before it fills it, and Quit gives the slots back, so rows
 * do not pile up between openings. The slot accepts rows of two different tables and draws both in
 * the same way.
 */
namespace Quellmoor.Game;

/// <summary>What a fight against the guild's boss brings, by its grade.</summary>
public sealed class UiGuildBossJoinRewardWindow : UiBaseWindow
{
    private SpawnPool _spawnPool;
    private ScrollView _scrollRect;

    public override void Open()
    {
        // Without a guild this ends before base.Open, so the window is not opened and no slot is
        // spawned.
        if (!UserUtil.IsJoinGuild())
            return;
        base.Open();
        _spawnPool.DespawnAll();
        foreach (var row in TableManager.Instance.GuildBossJoinRewardTableData.Infos)
            CreateGuildBossJoinRewardSlot().SetTableData(row);
        _scrollRect.ResetScrollPosition();
    }

    public UiGuildBossJoinRewardSlot CreateGuildBossJoinRewardSlot() =>
        _spawnPool.CreateSlot<UiGuildBossJoinRewardSlot>(_scrollRect.Content!.Owner)!;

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

    public void SetTableData(GuildBossJoinRewardTable.GuildBossJoinRewardData row) => Set(row.grade_text, row.require_score, row.reward_list);

    public void SetTableData(WorldBossJoinRewardTable.WorldBossJoinRewardData row) => Set(row.grade_text, row.require_score, row.reward_list);

    public void SetGrade(string grade) => _textRank.Text = grade;

    public void SetRequireScore(string score) =>
        _textRequireScore.Text = StringId.OR_MORE(score.ToDamageText());

    public void SetRewards(List<Reward> rewards) => UiRewardSlot.Show(_rewardSlotList, rewards);

    /// <summary>
    /// Rows of both tables end here, as they carry the same three values in different types.
    /// </summary>
    private void Set(string grade, string score, List<Reward> rewards)
    {
        SetGrade(grade);
        SetRequireScore(score);
        SetRewards(rewards);
    }
}
