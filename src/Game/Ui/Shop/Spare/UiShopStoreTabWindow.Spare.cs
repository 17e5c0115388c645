namespace Quellmoor.Game;

public partial class UiShopStoreTabWindow
{
    /// <summary>The goods anew.</summary>
    public void LoadNewShopData() => InitializeShopList();
}
