/*
 * Shows an item with icon, name and price, and on a click calls back with the index last given to
 * Set. A slot that is set again therefore reports its new item, and before the first Set a click
 * does nothing.
 */
namespace Quellmoor.Game;

/// <summary>Anything that has a price; whoever listens hears which it was.</summary>
public sealed class UiShopSlot : Component
{
    private Image _imageIcon;
    private RichText _textProductName;
    private UiCostSlot _uiCostSlot;
    private Action<int>? _onClick;
    private int _currentDataIndex;

    public void Set(int dataIndex, Sprite? icon, string name, Cost cost, Action<int> onClick)
    {
        _currentDataIndex = dataIndex;
        _onClick = onClick;
        _imageIcon.Sprite = icon;
        _textProductName.Text = name;
        _uiCostSlot.SetCost(cost);
    }

    public void OnClickSlotButton() => _onClick?.Invoke(_currentDataIndex);
}
