/*
 * Shows one quest of an event's day with its reward, state and progress. The slot is reused for
 * other lines, so Initialize sets the two indexes anew, and Row and the click handlers work from
 * these. A claim goes back to the window through the callback, a watched advertisement is reported
 * to the server, and a purchase opens the package window.
 */
namespace Quellmoor.Game;

/// <summary>A quest of an event's day; some are an advertisement or a package.</summary>
public sealed class UiGameEventSlot : UiBaseReuseSlot
{
    private readonly SceneObject[] _objectStates = new SceneObject[(int)SLOT_STATE.MAX];
    private RichText _textTitle;
    private RichText _textStep;
    private Slider _sliderStep;
    private UiRewardSlot _rewardSlot;
    private UiParticleContoller _particle;
    private SceneObject _groupAd;
    private SceneObject _groupPurchase;
    private Action<int>? _rewardEv;
    private int _eventIndex;
    private int _subIndex;

    private GameEventRewardTable.GameEventRewardData? Row => TableManager.Instance.GameEventRewardTableData.FindData(_eventIndex, _subIndex);

    public void Initialize(int eventIndex, int subIndex, Action<int> rewardEv)
    {
        _eventIndex = eventIndex;
        _subIndex = subIndex;
        _rewardEv = rewardEv;
        if (Row is not { } row)
            return;
        _textTitle.Text = row.quest_type.ToText(row.target_point, row.param_1);
        _rewardSlot.SetRewardSlot(row.reward_list[0].ToOrbTicketReward());
        var state = QuestUtil.GetGameEventSlotState(eventIndex, subIndex);
        QuestUtil.GetGameEventQuestProgress(eventIndex, subIndex, out var point, out var target);
        // The ways to an advertisement or a package are offered only while the quest is still in
        // progress.
        var isOpen = state == SLOT_STATE.INPROGRESS;
        _groupAd.SetActive(isOpen && row.quest_type == QUEST_TYPE.WATCH_AD);
        _groupPurchase.SetActive(isOpen && row.quest_type == QUEST_TYPE.BILLING_PURCHASE);
        // The state's number is the position in the array, so the objects must stand in the order
        // of SLOT_STATE.
        _objectStates.ShowOnly((int)state);
        // At least 1, so that a target of 0 still leaves the slider a range. The value stops at
        // the target: 7 points of 5 fill the bar, while the text still tells the 7.
        _sliderStep.Max = Math.Max(1, target);
        _sliderStep.Value = Math.Min(point, target);
        _textStep.Text = $"{point.ToCount()} / {target.ToCount()}";
    }

    public void OnClickCompleteButton()
    {
        _rewardEv?.Invoke(_subIndex);
        _particle.Play();
    }

    /// <summary>
    /// Progress is sent from the callback and not at the click.
    /// </summary>
    public void OnClickWatchAd() => AdManager.TryShowRewardedAd(
        $"GameEvent_{_eventIndex}_{_subIndex}", () => OnlineManager.Instance.SendUpdateGameEventQuest(_eventIndex, _subIndex, 1));

    public void OnClickPurchase()
    {
        // For a purchase quest param_1 is compared with the package's purchase_reward_idx. Without
        // a match no window opens.
        if (TableManager.Instance.PurchaseShopTableData.Infos.Find(package => package.purchase_reward_idx == Row?.param_1) is { } package)
            UIManager.Instance.OpenWindow<UiShopPackagePopupWindow>()?.SetPackage(package.idx);
    }
}
