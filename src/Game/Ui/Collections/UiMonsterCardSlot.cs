/*
 * Shows one Stray's card on top of UiCopiesSlot, which supplies the copies, the enhancing and the
 * refund check. The overrides tell that base class which table rows, event and request belong to
 * cards, and they read _data, so SetInfo must come before anything else. A successful answer goes
 * through Show to the owner's callback.
 */
namespace Quellmoor.Game;

/// <summary>The card of a Stray. What is left over at the end can be sold.</summary>
public sealed class UiMonsterCardSlot : UiCopiesSlot
{
    private Image _imageMonster;
    private Button _sellButton;
    private UiCostSlot _costSlotSell;
    private Action _onChanged;
    private MonsterCardTable.MonsterCardData _data;

    public override int Index => _data.idx;

    public override int MaxLevel => _data.max_level;

    protected override EnhanceManager.TYPE EnhanceType => EnhanceManager.TYPE.MONSTER_CARD;

    protected override REWARD_TYPE RewardType => REWARD_TYPE.MONSTER_CARD;

    protected override REFRESH_EVENT_TYPE ChangeEvent => REFRESH_EVENT_TYPE.MONSTER_CARD;

    protected override StatParam Stat => _data.stat_list[0];

    protected override string LevelFormat => "Lv {0}/{1}";

    protected override Button SpareButton => _sellButton;

    public void SetInfo(MonsterCardTable.MonsterCardData card, Action onChanged)
    {
        _data = card;
        _onChanged = onChanged;
        _imageMonster.Sprite = UiUtil.FindRewardSprite(REWARD_TYPE.MONSTER_CARD, card.idx);
        _textName.Text = LocalizeUtil.GetText(TableManager.Instance.ActorTableData.FindData(card.actor_idx)?.name_idx ?? 0);
        // Last, since the base class asks for Index, MaxLevel and Stat, which come from _data.
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        _sellButton.Owner.SetActive(CanRefund);
        // Selling takes all the copies at once: a price of 50 with 3 copies shows 150.
        if (CanRefund)
            _costSlotSell.SetCost(new Cost(_data.sell_reward.RewardType, _data.sell_reward.Index, _data.sell_reward.Amount * Copies));
    }

    public void OnSendSell() => _request.Send<NetMonsterCardSell>(
        heard => OnlineManager.Instance.SendSellMonsterCard(Index, heard), OnlineManager.Instance.OnReceiveSellMonsterCard, Show);

    /// <summary>
    /// True for odd counts: 1, 3 and 5 burst, 2 and 4 don't.
    /// </summary>
    protected override bool BurstsAt(int count) => count % 2 == 1;

    /// <summary>
    /// A level without a row in the cost table takes one copy.
    /// </summary>
    protected override int CopiesFor(int targetLevel) => TableManager.Instance.MonsterCardLevelCostTableData.FindData(targetLevel)?.cost_amount ?? 1;

    /// <summary>
    /// The answer is handled by OnlineManager first, so the redraw that Show sets off reads the
    /// changed data.
    /// </summary>
    protected override void SendEnhance(int idx, int targetLevel) => OnlineManager.Instance.SendEnhanceMonsterCard(idx, targetLevel, ev =>
    {
        OnlineManager.Instance.OnReceiveEnhanceMonsterCard(ev);
        Show(ev);
    });

    /// <summary>
    /// A refused request leaves the display as it is.
    /// </summary>
    private void Show(NetAnswer ev)
    {
        if (ev.IsOk)
            _onChanged();
    }
}
