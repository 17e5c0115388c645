/*
 * Puts a ready text in place of the popup's product name.
 */
namespace Quellmoor.Game;

public sealed partial class UiShopProductPopupWindow
{
    public void SetProductName(string name) => _textName.Text = name;
}
