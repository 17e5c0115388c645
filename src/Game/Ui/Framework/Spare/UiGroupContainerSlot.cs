namespace Quellmoor.Game;

/// <summary>A titled box that takes in other slots.</summary>
public sealed class UiGroupContainerSlot : Component
{
    private LayoutGroup _layout;
    private RichText _textHeader;

    public void SetGroupName(string name) => _textHeader.Text = name;

    public void SetParentGrid(Transform slot) => slot.Owner.SetParent(_layout.Owner);
}
