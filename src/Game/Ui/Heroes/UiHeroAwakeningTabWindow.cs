/*
 * Shows a hero's rank, all his awakening steps and the price of the next one, or the sale of spare
 * pieces once no step is left. RefreshWindow reads everything from the player's data and keeps the
 * hero, rank and price in fields, which the click handlers then use. Awakening and selling are
 * requests. A good answer runs RefreshWindow again first, because the effects after it depend on
 * the new rank.
 */
namespace Quellmoor.Game;

/// <summary>What a hero has gained by awakening, and what the next step costs and brings.</summary>
public sealed class UiHeroAwakeningTabWindow : UiHeroTabWindow
{
    /// <summary>
    /// Below grade 4 a hero has 10 steps, from 4 upwards 15.
    /// </summary>
    private const int FirstRareGrade = 4;
    private const int StepsOfCommonHeroes = 10;
    private const int StepsOfRareHeroes = 15;
    private const float BurstSize = 0.4f;

    private readonly SingleRequest _request = new();
    private readonly List<UiHeroRankupSlot> _rankUpSlots = [];

    /// <summary>The hero now, and after the next awakening.</summary>
    private readonly UiHeroSlot[] _heroSlots = new UiHeroSlot[2];

    private readonly RichText[] _textLevelLimit = new RichText[2];
    private SceneObject _objectNextRank;
    private SceneObject _objectNextLimit;
    private SpawnPool _spawnPool;
    private ScrollView _scrollRankup;
    private Button _buttonNoHero;
    private Button _buttonAwaken;
    private Button _buttonSell;
    private Button _buttonAwakenAll;
    private UiRequireCostSlot _costSlotAwakening;
    private UiCostSlot _costSlotSell;
    private int _selectedHeroIdx;
    private int _rank;
    /// <summary>
    /// The price found by the last refresh. An amount below 1 stands for a hero with no step left,
    /// which closes awakening and opens selling.
    /// </summary>
    private Cost _requireCost;

    public override void RefreshWindow()
    {
        base.RefreshWindow();
        _selectedHeroIdx = HeroIdx;
        if (TableManager.Instance.HeroTableData.FindData(_selectedHeroIdx) is not { } hero)
            return;
        var owned = UserManager.Instance.FindHeroBagData(_selectedHeroIdx);
        // Must be set before RefreshSteps, which marks the steps by it. A hero not yet owned is
        // shown at rank 1.
        _rank = owned?.rank ?? 1;
        RefreshSteps(hero.grade < FirstRareGrade ? StepsOfCommonHeroes : StepsOfRareHeroes, owned is not null);
        if (TableManager.Instance.HeroRankTableData.FindData(_rank) is not { } now)
        {
            Log.Error("heroRankTable is null!");
            return;
        }
        var pieces = UserManager.GetHeroAwakeningCost(_selectedHeroIdx, _rank);
        var isLast = pieces < 1;
        _requireCost = new Cost(REWARD_TYPE.HERO, _selectedHeroIdx, amount: pieces);
        foreach (var card in _heroSlots)
            card.SetHero(_selectedHeroIdx, UserManager.Instance.FindHeroEquipData(_selectedHeroIdx)?.costume_idx ?? 0, null);
        _textLevelLimit[0].Text = now.max_level.ToString();
        // Only the price slot that belongs to the visible button is filled.
        if (isLast)
        {
            _costSlotSell.SetCost(new Cost(REWARD_TYPE.HERO, _selectedHeroIdx, amount: 0));
        }
        else
        {
            // Both cards were just filled alike, and this sets the second one apart.
            _heroSlots[1].ShowRank(_rank + 1);
            // If the table has no row for the next rank, the present limit is shown again.
            _textLevelLimit[1].Text = (TableManager.Instance.HeroRankTableData.FindData(_rank + 1)?.max_level ?? now.max_level).ToString();
            _costSlotAwakening.SetCost(_requireCost);
        }
        _objectNextRank.SetActive(!isLast);
        _objectNextLimit.SetActive(!isLast);
        _buttonNoHero.Owner.SetActive(owned is null);
        _buttonAwaken.Owner.SetActive(owned is not null && !isLast);
        _buttonSell.Owner.SetActive(owned is not null && isLast);
        // Idle without a spare piece. OnClickSell checks the amount itself as well.
        _buttonSell.IsIdle = owned is not { amount: > 0 };
        // Looks at all the player's heroes, so it can be on while the one shown cannot be
        // awakened.
        _buttonAwakenAll.Interactable = UserManager.Instance.StatData.HeroDatas.Keys.Any(UserManager.Instance.IsAwakeningAvailable);
        HeroWindow.RefreshAwakeningNotification();
    }

    public void OnClickAwakening()
    {
        if (UserManager.Instance.FindHeroBagData(_selectedHeroIdx) is not { } owned)
            return;
        // Asked first, because with a price of 0 the test for pieces below would pass and a
        // request would go out.
        if (_requireCost.Amount < 1)
            UiUtil.SetSimpleMessage(StringId.FULLY_AWAKENED);
        else if (owned.amount < _requireCost.Amount)
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_MATERIAL);
        else
            _request.Send<NetEnhanceHeroRank>(
                heard => OnlineManager.Instance.SendEnhanceHeroRank(_selectedHeroIdx, owned.rank + 1, heard),
                OnlineManager.Instance.OnReceiveEnhanceHeroRank, OnReceiveEnhanceHeroRank);
    }

    public void OnClickRankupAll() => HeroWindow.OnClickRankupAll();

    public void OnClickSell()
    {
        // Selling needs at least one piece and a hero without a further step. Missing either gives
        // the same message.
        if (UserManager.Instance.FindHeroBagData(_selectedHeroIdx) is not { amount: > 0 } || _requireCost.Amount > 0)
            UiUtil.SetSimpleMessage(StringId.HAVE_NONE);
        else
            _request.Send<NetSellHero>(
                heard => OnlineManager.Instance.SendSellHero(_selectedHeroIdx, heard), OnlineManager.Instance.OnReceiveSellHero, OnReceiveSellHero);
    }

    /// <summary>Each step tells what the rank after it brings.</summary>
    private void RefreshSteps(int count, bool isOwned)
    {
        // The slots are reused from hero to hero. After one with 15 steps, a hero with 10 leaves
        // the last five hidden.
        _spawnPool.CreateSlots(_rankUpSlots, count, _scrollRankup.Content?.Owner);
        for (var i = 0; i < _rankUpSlots.Count; i++)
        {
            _rankUpSlots[i].Owner.SetActive(i < count);
            if (i >= count)
                continue;
            _rankUpSlots[i].Initialize(i + 1, _rank);
            // Slot 0 is step 1 and leads from rank 1 to rank 2, hence the 2.
            _rankUpSlots[i].SetDescription(_selectedHeroIdx, i + 2);
        }
        // Showing and hiding slots moves the others, so the layout is brought up to date before
        // the list scrolls to one of them.
        Owner.Ui.RebuildLayoutImmediate();
        if (isOwned && _rankUpSlots.Count > 0)
            _scrollRankup.ScrollCenterOnItem(_rankUpSlots[Math.Clamp(_rank, 1, count) - 1].Owner.Ui);
    }

    private void OnReceiveEnhanceHeroRank(NetEnhanceHeroRank ev)
    {
        if (!ev.IsOk)
        {
            UiUtil.SetSimpleMessage(
                ev.resultCode == (int)RESULT_CODE.ERR_CAN_NOT_PAY_COST ? StringId.NOT_ENOUGH_MATERIAL : StringId.AWAKENING_FAILED);
            return;
        }
        // Comes first, since it puts the new rank into _rank, which the next line counts from.
        RefreshWindow();
        // The step just taken: on reaching rank 2 it is slot 0. An index outside the list gives
        // null, and nothing twinkles.
        _rankUpSlots.ElementAtOrDefault(_rank - 2)?.Twinkle();
        _objectNextRank.Ui.Burst(BurstSize);
        SoundManager.Instance.PlayAwakening();
        HeroWindow.RefreshSelectedHero();
    }

    private void OnReceiveSellHero(NetSellHero ev)
    {
        if (!ev.IsOk)
        {
            UiUtil.SetSimpleMessage(StringId.TRADE_FAILED);
            return;
        }
        RefreshWindow();
        UiUtil.SetRewardResult(ev.rewardList.ToRewards(isConvertOrbPoint: true));
        HeroWindow.RefreshSelectedHero();
    }
}
