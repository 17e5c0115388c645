/*
 * Shows one collection in a scrolled list and lets the player claim its next level.
 * InitializeCollectionSlot stores the index and Refresh reads everything else from the tables and
 * the user's progress. OnClickReward then uses the level and the reward that the last Refresh left
 * behind, so the slot has to be filled before it is clicked.
 */
namespace Quellmoor.Game;

/// <summary>A collection: how far it has come, what it gives, and what its next level pays.</summary>
public sealed class UiCollectionSlot : Cell
{
    private const string FORMAT_NAME_TEXT = "{0}: {1}";
    private const string FORMAT_STAT_TEXT = "{0} +{1} ▶ <color=green>+{2}</color>";
    private const string LastStat = "{0} +{1}";

    private readonly SingleRequest _request = new();
    private UiRewardSlot _rewardSlot;
    private RichText _textName;
    private RichText _textStatDescription;
    private RichText _textStat;
    private Slider _sliderProgress;
    private RichText _textComplete;
    private Button _buttonComplete;
    private Button _buttonReward;
    private Button _buttonRewardDisabled;
    private int _collectionIdx;
    private int _level;

    public void InitializeCollectionSlot(int collectionIdx)
    {
        _collectionIdx = collectionIdx;
        Refresh();
    }

    public void Refresh()
    {
        var tables = TableManager.Instance;
        var user = UserManager.Instance;
        _level = user.GetMasteryLevel(MASTERY_TYPE.COLLECTION, _collectionIdx);
        // The row of the present level may be missing, as may the one after it. Target and reward
        // come from the next level while there is one, otherwise from the present one.
        var now = tables.CollectionLevelTableData.FindData(_collectionIdx, _level);
        var next = tables.CollectionLevelTableData.FindData(_collectionIdx, _level + 1);
        // With no collection row, or neither level row, the slot keeps what it showed before.
        if (tables.CollectionTableData.FindData(_collectionIdx) is not { } collection || (next ?? now) is not { } shown)
            return;
        _rewardSlot.SetRewardSlot(shown.reward_list[0]);
        _textName.Text = string.Format(
            FORMAT_NAME_TEXT, LocalizeUtil.GetText(collection.name), string.Format(LocalizeUtil.GetText(collection.description), shown.target_value));
        _textStatDescription.Text = LocalizeUtil.GetText(collection.description_stat);
        var stat = shown.stat_list[0];
        // At the last level only the reached value is shown. Before that both are: 10 now and 15
        // next give "+10 ▶ +15", and with no row for the present level the first number is 0.
        _textStat.Text = next is null
            ? string.Format(LastStat, stat.StatType.ToText(), ToText(stat.Amount))
            : string.Format(FORMAT_STAT_TEXT, stat.StatType.ToText(), ToText(now?.stat_list[0].Amount ?? 0), ToText(stat.Amount));
        var progress = user.GetCollectionProgress(_collectionIdx);
        // The cast keeps the division from dropping its fraction: 7 of 10 gives 0.7. At 12 of 10
        // the bar stops at 1, while the text below still says 12 / 10.
        _sliderProgress.Value = Math.Min(1, (float)progress / shown.target_value);
        _textComplete.Text = $"{progress} / {shown.target_value}";
        var canTake = user.HasCollectionReward(_collectionIdx, _level);
        // The three buttons exclude one another only while no reward waits at the last level; the
        // disabled one needs both a next level and nothing to take.
        _buttonComplete.Owner.SetActive(next is null);
        _buttonReward.Owner.SetActive(canTake);
        _buttonRewardDisabled.Owner.SetActive(next is not null && !canTake);

        string ToText(long amount) => stat.StatType.ToText((double)amount);
    }

    public void OnClickReward()
    {
        // Read before sending, because a Refresh that comes before the answer is handled would
        // already put another level's reward into the slot.
        var reward = _rewardSlot.GetReward();
        _request.Send<NetEnhanceCollectionLevel>(
            heard => OnlineManager.Instance.SendEnhanceCollectionLevel(_collectionIdx, _level + 1, heard),
            OnlineManager.Instance.OnReceiveEnhanceCollectionLevel,
            ev =>
            {
                if (ev.IsOk)
                    UiUtil.OpenRewardList(reward);
            });
    }
}
