namespace Quellmoor.Game;

public sealed partial class UiPurchaseSlot
{
    /// <summary>As a number, without a currency.</summary>
    public void SetPrice(int price) => _costSlot.SetCostPriceValue(price);
}
