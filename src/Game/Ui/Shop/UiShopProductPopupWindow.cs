/*
 * Sells in two ways, told apart by _currentShopData. SetShopProductData stores a product whose
 * count can change; SetDailyShopProduct leaves the field null and keeps a callback that a purchase
 * runs instead of sending a request. A new count arrives in OnCountChanged, and ShowCount then
 * redraws stock, limits, rewards and prices from it. While the window is open it listens to
 * ShopManager.Refreshed, and OnBuyShopProduct then lowers the count to what is still possible or
 * closes the window.
 */
namespace Quellmoor.Game;

/// <summary>Asks how many of a product, and with which of its prices. The offers of the day come one at a time.</summary>
public sealed partial class UiShopProductPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit, IModalWindow
{
    private const string Remaining = "{0} <color={1}>{2}</color>/{3}";
    private const string SomeLeft = "#EBC970";
    private const float DailyMessageSeconds = 1;
    private const string Figure = "wait";

    private readonly SingleRequest _purchase = new();
    private readonly UiRequireCostSlot[] _requireCostSlots = new UiRequireCostSlot[2];
    private readonly Button[] _buttonsBuy = new Button[2];
    private RichText _textName;
    private RichText _textRemain;
    private RichText _textCount;
    private RichText _textNotice;
    private SkeletonView _spineCostume;
    private SpawnPool _spawnPool;
    private SceneObject _gridProductSlots;

    /// <summary>The light on the goods. Clothes for a hero who has not come yet hang in the dark.</summary>
    private SceneObject _objectDisabled;

    private SceneObject _objectCounter;
    private Slider _sliderCount;
    private Button _buttonAdd;
    private Button _buttonSub;
    /// <summary>
    /// Null while an offer of the day is shown.
    /// </summary>
    private ShopData? _currentShopData;
    private Action? _onBuyDailyProduct;
    private int _currentProductCount;

    public override void Open()
    {
        base.Open();
        ShopManager.Instance.Refreshed += OnBuyShopProduct;
    }

    public override void Quit()
    {
        // Undoes the subscription made in Open; without it the event would go on calling a closed
        // window.
        ShopManager.Instance.Refreshed -= OnBuyShopProduct;
        base.Quit();
    }

    public void SetShopProductData(ShopData product)
    {
        _currentShopData = product;
        _currentProductCount = 1;
        var row = product.ShopProductData;
        ShowProduct(row.reward_list);
        // The clothes count as missing their hero when the bag has no hero of the costume's
        // hero_idx; a costume without a table row searches for hero 0.
        var missing = row.reward_list.Find(static reward => reward.RewardType == REWARD_TYPE.COSTUME) is { Index: not 0 } costume
            && UserManager.Instance.FindHeroBagData(TableManager.Instance.CostumeTableData.FindData(costume.Index)?.hero_idx ?? 0) is null;
        // One notice has room, so the first that applies wins: the missing hero, then the choice
        // between two prices, then the ticket note for the first reward.
        _textNotice.Text = missing ? $"{StringId.HERO} {StringId.IS_NOT_OWNED}" : row.cost_list.Count == 2 ? StringId.PAY_WITH_EITHER
            : GetTicketNotice(row.reward_list[0]);
        _objectDisabled.SetActive(!missing);
        // Set without an event, because ShowCount draws the new state right after.
        _sliderCount.SetWithoutEvent(1);
        ShowCount();
    }

    public void SetDailyShopProduct(int productIdx, int costIndex, Action onBuy)
    {
        // An unknown product or price index leaves before any field changes, so the window keeps
        // its former state.
        if (TableManager.Instance.DailyShopProductListTableData.FindData(productIdx) is not { } row || !row.cost_list.IsValid(costIndex))
            return;
        _currentShopData = null;
        _onBuyDailyProduct = onBuy;
        _currentProductCount = 1;
        ShowProduct(row.reward_list);
        _textNotice.Text = GetTicketNotice(row.reward_list[0]);
        _textRemain.Text = "";
        _objectDisabled.SetActive(true);
        _objectCounter.SetActive(false);
        ShowRewards(row.reward_list);
        // The chosen price goes in as a list of one and so lands on the first button: with
        // costIndex 1 it is still button 0 that is shown.
        ShowCosts([row.cost_list[costIndex]]);
    }

    /// <summary>
    /// Moves just the slider; _currentProductCount follows in OnCountChanged.
    /// </summary>
    public void OnCountAdd() => _sliderCount.Value = _currentProductCount + 1;

    public void OnCountSubtract() => _sliderCount.Value = _currentProductCount - 1;

    public void OnCountChanged(float value)
    {
        // The slider gives fractions, which are cut off: at count 3 a value of 3.7 is still 3 and
        // redraws nothing.
        if (_currentShopData is null || (int)value == _currentProductCount)
            return;
        _currentProductCount = (int)value;
        ShowCount();
    }

    public void OnClickBuyButton(int costIndex)
    {
        if (!_requireCostSlots[costIndex].IsValid)
        {
            UiUtil.SetSimpleMessage(StringId.CANNOT_PAY, _currentShopData is null ? DailyMessageSeconds : UiSimpleMessagePopupWindow.DEFAULT_DURATION);
        }
        else if (_currentShopData is not { } product)
        {
            // Quit comes first, so the window no longer listens to Refreshed when the callback
            // runs.
            Quit();
            _onBuyDailyProduct?.Invoke();
        }
        else if (!product.IsAvailable)
        {
            UiUtil.SetSimpleMessage(StringId.SOLD_OUT);
        }
        else
        {
            // Nothing on screen changes here, and the last callback is empty; the window answers
            // the purchase in OnBuyShopProduct.
            _purchase.Send<NetBuyShopProductByCount>(
                callback => OnlineManager.Instance.SendBuyShopProductByCount(product.ShopProductData.idx, costIndex, _currentProductCount, callback),
                OnlineManager.Instance.OnReceiveBuyShopProductByCount,
                static _ => { });
        }
    }

    /// <summary>Who keeps such a ticket gets one less on the next day.</summary>
    private static string GetTicketNotice(Reward reward) => reward.RewardType == REWARD_TYPE.TOKEN
        && TableManager.Instance.StageTicketTableData.FindData(reward.Index) is { } ticket ? StringId.TICKET_FOR_TODAY(ticket.daily_reward_limit) : "";

    /// <summary>What is always there is sold one at a time: nothing else says how many there may be.</summary>
    private static int GetMost(ShopData product)
    {
        // Left 0 must leave here too, since Clamp below throws when its upper bound is under 1.
        if (!product.IsLimited || product.Left == 0)
            return 1;
        // One price is enough to pay, so the better one counts: 500 held at 100 each allows 5, 30
        // held at 10 allows 3, the result is 5, and with 4 left it becomes 4. An amount of 0 would
        // divide by zero and counts as 0.
        var affordable = product.ShopProductData.cost_list.Max(static cost =>
            cost.Amount == 0 ? 0 : UserManager.Instance.GetRewardAmount(cost.RewardType, cost.TableId) / cost.Amount);
        // Never below 1, even for a player who can pay nothing; OnClickBuyButton turns that case
        // away by IsValid.
        return (int)Math.Clamp(affordable, 1, product.Left);
    }

    private void ShowProduct(List<Reward> rewards)
    {
        _textName.Text = UiUtil.ToText(rewards[0].RewardType, rewards[0].Index);
        // The figure is shown just for a single reward that is a costume. A costume among other
        // rewards goes into the grid with them.
        var costume = rewards is [{ RewardType: REWARD_TYPE.COSTUME } only] ? TableManager.Instance.CostumeTableData.FindData(only.Index) : null;
        _spineCostume.Owner.SetActive(costume is not null);
        _gridProductSlots.SetActive(costume is null);
        if (costume is not null)
            _spineCostume.SetActor(costume.stand_prefab, Figure);
    }

    private void ShowCount()
    {
        // Needs a stored product: OnCountChanged returns early for an offer of the day, and
        // SetDailyShopProduct does its own drawing.
        var product = _currentShopData!;
        var count = _currentProductCount;
        var row = product.ShopProductData;
        var most = GetMost(product);
        _textRemain.Text = product is { IsLimited: true, Left: > 0 }
            ? string.Format(Remaining, row.stock_limit_type.ToText(), SomeLeft, product.Left, row.stock) : "";
        // Also for who can pay only one: what it takes to have more is seen by the grey plus.
        _objectCounter.SetActive(product is { IsLimited: true, Left: > 1 });
        _sliderCount.Min = 1;
        _sliderCount.Max = most;
        _buttonSub.Interactable = count > 1;
        _buttonAdd.Interactable = count < most;
        _textCount.Text = $"x {count}";
        ShowRewards(row.reward_list);
        ShowCosts(row.cost_list);
    }

    private void ShowRewards(List<Reward> rewards)
    {
        _spawnPool.DespawnAll();
        foreach (var reward in rewards)
        {
            reward.Multiply(_currentProductCount);
            _spawnPool.CreateSlot<UiRewardSlot>(_gridProductSlots)?.SetRewardSlot(reward);
        }
    }

    private void ShowCosts(List<Cost> costs)
    {
        for (var i = 0; i < _requireCostSlots.Length; i++)
        {
            // Buttons without a price are hidden, and their cost slots keep their old content.
            _buttonsBuy[i].Owner.SetActive(i < costs.Count);
            if (i >= costs.Count)
                continue;
            var cost = costs[i];
            cost.Multiply(_currentProductCount);
            _requireCostSlots[i].SetCost(cost);
        }
    }

    private void OnBuyShopProduct(ShopData bought)
    {
        // Passes over purchases of other products, and over all of them during an offer of the
        // day, when the field is null.
        if (bought != _currentShopData)
            return;
        if (!bought.IsAvailable)
        {
            Quit();
            return;
        }
        // The purchase may have used up stock or currency: at count 5 with 3 left, the count falls
        // to 3 at most before the redraw.
        _currentProductCount = Math.Min(_currentProductCount, GetMost(bought));
        _sliderCount.SetWithoutEvent(_currentProductCount);
        ShowCount();
    }
}
