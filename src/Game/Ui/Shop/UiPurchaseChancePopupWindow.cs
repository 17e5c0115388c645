/*
 * Pages through the time-limited packages a user is offered and sells the one on display.
 * SetChanceByLast, SetChanceByIndex, the arrows and the dots all turn their input into a place in
 * Chances and give it to SetChance, which draws that page or quits. Pages run against the list:
 * its last entry is the first page. _chanceListIdx is the base for paging, while _purchaseIdx
 * names the package to buy and to watch for.
 */
namespace Quellmoor.Game;

/// <summary>Packages that are offered only for a while, one a page, the newest first.</summary>
public sealed class UiPurchaseChancePopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private const string Greeting = "idle1";
    private const string Rest = "idle0";
    private const float MixSeconds = 0.2f;

    private static readonly Color otherDot = new(0.5f, 0.5f, 0.5f, 1);

    private RichText _textTitle;
    private UiTimer _textTime;
    private RichText _textPrice;
    private SceneObject _groupDots;
    private Image[] _imageDots;
    private Image _imagePackage;
    private SkeletonView _spineHero;
    private SpawnPool _layoutGroup;
    private TransCurveScaler _panelScaler;
    private SceneObject _objectLeft;
    private SceneObject _objectRight;
    private int _purchaseIdx;
    private int _chanceListIdx;

    private static List<NetPurchaseChanceData> Chances => UserManager.Instance.PurchaseChanceDatas;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.PURCHASE, Refresh);
    }

    /// <summary>
    /// An empty list gives -1, which SetChance answers by closing.
    /// </summary>
    public void SetChanceByLast() => SetChance(Chances.Count - 1);

    /// <summary>
    /// A package that is not on offer gives -1 and closes the window as well.
    /// </summary>
    public void SetChanceByIndex(int purchaseIdx) => SetChance(Chances.FindIndex(chance => chance.attr_idx == purchaseIdx));

    public void OnClickOk() => PurchaseManager.Instance.BuyProduct(_purchaseIdx);

    /// <summary>
    /// The sign turns because pages and list run in opposite directions: from place 2, a way of 1
    /// leads to place 1.
    /// </summary>
    public void OnClickPage(int way) => SetChance(_chanceListIdx - way);

    /// <summary>
    /// With three offers, dot 0 leads to place 2 and dot 2 to place 0.
    /// </summary>
    public void OnClickDot(int dot) => SetChance(Chances.Count - 1 - dot);

    /// <summary>Closes once the offer was bought, or its time is over.</summary>
    private void Refresh()
    {
        if (!Chances.Exists(chance => chance.attr_idx == _purchaseIdx))
            Quit();
    }

    private void SetChance(int place)
    {
        // Both the place and its table row are checked before anything is stored or drawn.
        if (!Chances.IsValid(place) || TableManager.Instance.PurchaseShopTableData.FindData(Chances[place].attr_idx) is not { } row)
        {
            Quit();
            return;
        }
        _chanceListIdx = place;
        _purchaseIdx = row.idx;
        // Left leads to a higher place in the list, right to a lower one; an arrow without a
        // target is hidden.
        _objectLeft.SetActive(place + 1 < Chances.Count);
        _objectRight.SetActive(place > 0);
        _groupDots.SetActive(Chances.Count > 1);
        for (var i = 0; i < _imageDots.Length; i++)
        {
            // The dot's parent is switched, so a surplus dot disappears together with what
            // surrounds it.
            _imageDots[i].Owner.Parent!.SetActive(i < Chances.Count);
            _imageDots[i].Color = Chances.Count - 1 - i == place ? Color.White : otherDot;
        }
        _textTitle.Text = LocalizeUtil.GetText(row.name_idx);
        _textTime.SetTimeText(UiUtil.ToRemainTimeText);
        _textTime.Set(Chances[place].expire_date);
        _textPrice.Text = row.GetPrice().ToCurrency();
        // The parameter is read as a hero's index except for CLEAR_STAGE. For that type, a missing
        // row or an unknown hero, the package picture is shown instead.
        var hero = TableManager.Instance.PurchaseChanceTableData.FindData(row.idx) is { chance_type: not PURCHASE_CHANCE_TYPE.CLEAR_STAGE } chance
            ? TableManager.Instance.HeroTableData.FindData(chance.chance_param)
            : null;
        _spineHero.Owner.SetActive(hero is not null);
        _imagePackage.Owner.SetActive(hero is null);
        if (hero is not null)
        {
            _spineHero.SetActor(hero.stand_prefab, Rest);
            // The greeting plays once; the resting loop is queued behind it and blends in over 0.2
            // seconds.
            _spineHero.State?.Set(Greeting, loops: false);
            _spineHero.State?.Add(Rest, loops: true)?.MixDuration = MixSeconds;
        }
        else
        {
            _imagePackage.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, row.icon_name);
        }
        _panelScaler.Replay();
        _layoutGroup.ShowRewards(PurchaseManager.Instance.FindPurchaseData(row.idx)?.Rewards);
    }
}
