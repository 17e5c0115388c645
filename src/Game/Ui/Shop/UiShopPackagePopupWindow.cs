/*
 * Shows a package's picture, rewards, stock and price, and starts its purchase. SetPackage has to
 * follow the opening, since it stores the index by which the later steps look the package up
 * again. Refresh either draws everything anew or closes the window when nothing more can be
 * bought.
 */
namespace Quellmoor.Game;

/// <summary>A package with all that it holds.</summary>
public sealed class UiShopPackagePopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit, IModalWindow
{
    private const string Remaining = "<color={0}>{1}</color>/{2}";
    private const string SomeLeft = "#F2F538";
    private const string NothingLeft = "#FF3F42";

    private Image _packageIcon;
    private RichText _textTitle;
    private SpawnPool _layoutReward;
    private RichText _textAmount;
    private UiRequireCostSlot _costSlot;
    private int _purchaseIdx;

    private PurchaseData? Package => PurchaseManager.Instance.FindPurchaseData(_purchaseIdx);

    public void SetPackage(int purchaseIdx)
    {
        _purchaseIdx = purchaseIdx;
        if (Package is not { } package)
        {
            Quit();
            return;
        }
        var row = package.PurchaseTable;
        _packageIcon.Sprite = package.FindPicture();
        _textTitle.Text = LocalizeUtil.GetText(row.name_idx);
        _layoutReward.ShowRewards(package.Rewards);
        // A stock of 0 means no limit is shown. With stock 3, one left reads 1/3 in the first
        // colour, none left 0/3 in the second.
        _textAmount.Text = row.stock > 0
            ? StringId.TIME_LEFT(string.Format(Remaining, package.Left > 0 ? SomeLeft : NothingLeft, package.Left, row.stock))
            : "";
        // OnClickBuyButton makes the same test on price_kr; change both together, or the button
        // shows one way of paying and takes another.
        if (row.price_kr < 1)
            _costSlot.SetCostAd();
        else
            _costSlot.SetCostPriceCurrency(row.GetPrice());
    }

    /// <summary>After a purchase.</summary>
    public void Refresh()
    {
        if (Package is { IsPurchasable: true })
            SetPackage(_purchaseIdx);
        else
            Quit();
    }

    public void OnClickBuyButton()
    {
        if (Package is not { } package)
            return;
        // For a chance package a missing end means that the offer is over; other kinds may go on
        // without one. Tested before the stock, so the player reads the more exact reason.
        if (package.PurchaseTable.purchase_type == PURCHASE_TYPE.CHANCE_PACKAGE && package.GetEnd() is null)
        {
            UiUtil.SetSimpleMessage(StringId.OFFER_OVER);
            Quit();
        }
        else if (!package.IsPurchasable)
        {
            UiUtil.SetSimpleMessage(StringId.SOLD_OUT);
        }
        else if (package.PurchaseTable.price_kr < 1)
        {
            AdManager.TryShowRewardedAd($"Shop_{_purchaseIdx}", () => PurchaseManager.Instance.BuyProduct(_purchaseIdx));
        }
        else
        {
            PurchaseManager.Instance.BuyProduct(_purchaseIdx);
        }
    }
}
