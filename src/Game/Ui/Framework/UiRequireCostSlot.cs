/*
 * Turns a cost into one of two labels, price or free, and keeps whether the player can pay. The
 * plain SetCostValue asks UserManager first, then picks a text overload, whose ToColor reads that
 * result; money prices, ads and the maximum skip the colouring. All of them end in ShowText or
 * ShowFree, each of which hides the other's label.
 */
namespace Quellmoor.Game;

/// <summary>What an action costs, in red when the player cannot pay it.</summary>
public sealed partial class UiRequireCostSlot : UiCostSlot
{
    private const string Missing = "<color=red>{0}</color>";

    /// <summary>Where the price is not the question a template leaves it out.</summary>
    private string _ownedAndRequired = "{0}/{1}";
    private bool _isValid;

    /// <summary>The player can pay.</summary>
    public bool IsValid => _isValid;

    public override void SetCostValue()
    {
        // Comes before the texts, because ToColor reads it.
        _isValid = UserManager.Instance.HasCost(_cost);
        // For a negative amount only what the player owns is shown, with no price beside it.
        if (_isDisplayMyResource && _cost.Amount < 0)
            SetCostValue(MyAmountToText());
        else if (_isDisplayMyResource)
            SetCostValue(MyAmountToText(), CostAmountToText());
        else
            SetCostValue(CostAmountToText());
        ForceLayoutRebuild();
    }

    /// <summary>
    /// Only the owned part turns red: owning 3 of 5 gives a red 3, then /5 uncoloured.
    /// </summary>
    public void SetCostValue(string myValue, string requireValue) => ShowText(string.Format(_ownedAndRequired, ToColor(myValue), requireValue));

    public void SetCostValue(string requireValue) => ShowText(ToColor(requireValue));

    /// <summary>In real money.</summary>
    public void SetCostPriceCurrency(int price)
    {
        _imageCost?.Owner.SetActive(false);
        // Zero and below show as free.
        if (price >= 1)
            ShowText(price.ToCurrency());
        else
            ShowFree(StringId.FREE);
        ForceLayoutRebuild();
    }

    public override void SetCostAd()
    {
        base.SetCostAd();
        _isValid = true;
        ShowFree(StringId.FREE_FOR_AD);
        ForceLayoutRebuild();
    }

    /// <summary>There is nothing more to buy.</summary>
    public void SetCostMax()
    {
        // Blocks paying, yet the text is not red, since it goes past ToColor.
        _isValid = false;
        _imageCost?.Owner.SetActive(false);
        ShowText(StringId.MAX);
    }

    private string ToColor(string value) => _isValid ? value : string.Format(Missing, value);

    private void ShowText(string text)
    {
        _textFree?.Owner.SetActive(false);
        _textCost?.Owner.SetActive(true);
        _textCost?.Text = text;
    }

    private void ShowFree(string text)
    {
        _textCost?.Owner.SetActive(false);
        _textFree?.Owner.SetActive(true);
        _textFree?.Text = text;
    }
}
