/*
 * Fills one shop slot from a package and hands clicks on it to the caller's callback. Set keeps
 * just the package's index and the callback; Package looks the data up again at each use, so a
 * click works with what PurchaseManager holds at that moment. The arrows call Set again with the
 * adjoining package of the same group and the same callback, so a single slot can walk through a
 * chain. OnFrame plays the twinkle on its own count of frames and reads the complete mark that Set
 * has put up.
 */
namespace Quellmoor.Game;

/// <summary>A package in the shop, or one of a chain through which arrows lead.</summary>
public sealed partial class UiPurchaseSlot : Component
{
    private const string Left = " <color=#EBC970>{0}</color>/{1}";
    private const string NothingLeft = " {0}/{1}";
    private const int Worth = 100;   // percent, like its price
    private const string TwinkleAnimation = "idle0";

    // Frames: what can be bought shines now and then.
    private const int Twinkle = 30, TwinklePeriod = 301;

    private Image _imageProduct;
    private RichText _textProductName;
    private RichText? _textDescription;
    private RichText _textCount;
    private RichText _textProfit;
    private RichText _textMileage;
    private Image _imageSale;
    private UiTimer _textTimer;
    private UiRequireCostSlot _costSlot;
    private SpawnPool? _rewards;
    private SceneObject _objectComplete;
    private SceneObject _objectBlocked;
    private RichText _textBlockPurchase;
    private SceneObject _imageNotify;
    private SceneObject _imageFreeBg;
    private SkeletonView _spineTwinkle;
    private SceneObject? _objectEffect;
    private SceneObject? _buttonLeft;
    private SceneObject? _buttonRight;
    private Action<PurchaseData>? _onClick;
    private int _purchaseIdx;
    private int _elapsedTime;

    private PurchaseData? Package => PurchaseManager.Instance.FindPurchaseData(_purchaseIdx);

    public void Set(int purchaseIdx, Action<PurchaseData> onClick)
    {
        _purchaseIdx = purchaseIdx;
        _onClick = onClick;
        // An index that finds no package leaves the pictures and texts as they were.
        if (Package is not { } package)
            return;
        var row = package.PurchaseTable;
        var banner = TableManager.Instance.PurchaseBannerTableData.FindData(row.group);
        _imageProduct.Sprite = package.FindPicture();
        _textProductName.Text = LocalizeUtil.GetText(row.name_idx);
        // A group without a banner row falls back to text index 0, and the effect below stays
        // hidden because null is not YES.
        _textDescription?.Text = LocalizeUtil.GetText(banner?.description_idx ?? 0);
        _objectEffect?.SetActive(banner?.show_effect == YES_NO_TYPE.YES);
        // The badge appears just above 100: a profit of 100 hides it, 250 shows "250%".
        _textProfit.Owner.Parent!.SetActive(row.profit > Worth);
        _textProfit.Text = $"{row.profit}%";
        _imageSale.Owner.SetActive(row.sale_state == 1);
        _imageSale.Sprite = AtlasManager.Instance.GetSprite(row.sale_atlas_name, row.sale_icon_name);
        var mileage = package.Rewards.Find(static reward => reward.IsMileageToken()).Amount;
        _textMileage.Owner.Parent!.SetActive(mileage > 0);
        _textMileage.Text = $"+{mileage}";
        _rewards?.ShowRewards(package.Rewards.FindAll(static reward => !reward.IsMileageToken()));   // that one stands beside the price
        if (package.IsAd)
            _costSlot.SetCostAd();
        else
            _costSlot.SetCostPriceCurrency(row.GetPrice());
        ShowTime(package);
        // Outside a group (below 1) a package is active by itself; within one, just the package
        // whose index GetActiveIndexInGroup returns.
        var isActive = row.group < 1 || PurchaseManager.Instance.GetActiveIndexInGroup(row.group) == row.idx;
        var isHigh = UserManager.Instance.Level >= row.limit_level;
        _objectComplete.SetActive(!package.IsPurchasable);
        // Complete and blocked exclude each other. A package with limit_level 20 at player level
        // 15 is blocked while it can be bought, and merely complete once it cannot.
        _objectBlocked.SetActive(package.IsPurchasable && !(isActive && isHigh));
        // An inactive package names the earlier purchase even when the level is too low as well;
        // the level is named once the package is active.
        _textBlockPurchase.Text = isActive ? StringId.FROM_LEVEL(row.limit_level) : StringId.BUY_EARLIER_FIRST;
        // Has to follow the line that sets _objectBlocked, since it reads that state back.
        _imageNotify.SetActive(package is { IsFree: true, IsPurchasable: true } && !_objectBlocked.ActiveSelf);
        _imageFreeBg.SetActive(package.IsFree);
        _buttonLeft?.SetActive(FindNeighbour(-1) is not null);
        _buttonRight?.SetActive(FindNeighbour(1) is not null);
    }

    /// <summary>A free one that was claimed says so.</summary>
    public void OnClickSlotButton()
    {
        // A paid package that cannot be bought drops the click here, without a message.
        if (Package is { } package && (package.IsFree || package.IsPurchasable))
            _onClick?.Invoke(package);
    }

    public void OnClickBlockPurchase() => UiUtil.SetSimpleMessage(_textBlockPurchase.Text);

    public void OnClickNeighbour(int way)
    {
        if (FindNeighbour(way) is { } neighbour)
            Set(neighbour.Index, _onClick!);
    }

    protected override void OnFrame()
    {
        if (_objectComplete.ActiveSelf)
            return;
        _elapsedTime = (_elapsedTime + 1) % TwinklePeriod;
        // The counter runs from 0 to 300 and wraps, so the animation starts on the 30th counted
        // frame and then once in 301. Frames of a complete package are not counted.
        if (_elapsedTime == Twinkle)
            _spineTwinkle.Play(TwinkleAnimation, loops: false);
    }

    /// <summary>
    /// Steps from this package's place in its group by way. Beyond either end ElementAtOrDefault
    /// gives null, which also hides the arrow: in a group of three, the last at place 2 asks for
    /// place 3 and finds nothing, while -1 gives place 1.
    /// </summary>
    private PurchaseData? FindNeighbour(int way)
    {
        if (Package is not { PurchaseTable.group: > 0 and var group })
            return null;
        var chain = PurchaseManager.Instance.FindPurchaseGroup(group).ToList();
        return chain.ElementAtOrDefault(chain.FindIndex(package => package.Index == _purchaseIdx) + way);
    }

    /// <summary>How many are left, and when its sale ends; for a free one that was claimed when it comes again.</summary>
    private void ShowTime(PurchaseData package)
    {
        // A free reward given once counts as ONCE, whatever stock_limit_type says.
        var limit = package.GetFreeRewardIsOnce() ? TIME_TYPE.ONCE : package.PurchaseTable.stock_limit_type;
        // ALWAYS shows the period alone and Most 0 shows nothing. Otherwise the numbers follow the
        // period: 2 of 5 gives "2/5" with the 2 coloured, 0 of 5 stays plain.
        _textCount.Text = limit == TIME_TYPE.ALWAYS ? limit.ToText()
            : package.Most == 0 ? ""
            : limit.ToText() + string.Format(package.Left > 0 ? Left : NothingLeft, package.Left, package.Most);
        var next = DateTime.MinValue;
        // A claimed free package takes the time handed out through next; everything else takes
        // GetEnd, where null hides the timer.
        var end = package.IsFree && !package.GetFreeRewardCanPayCost(out next) ? next : package.GetEnd();
        _textTimer.Owner.Parent!.SetActive(end is not null);
        if (end is null)
            return;
        _textTimer.SetTimeText(UiUtil.ToRemainTimeText);
        // The callback raises the event on which UiShopPurchaseTabWindow rebuilds its list, so the
        // slot gets fresh data.
        _textTimer.Set(end.Value, static () => UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.PURCHASE));
    }
}
