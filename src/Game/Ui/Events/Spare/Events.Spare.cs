/*
 * Reads out which festivals the list shows, and a slot's remaining time as its label has it.
 */
namespace Quellmoor.Game;

public sealed partial class UiEventListPopupWindow
{
    /// <summary>The festivals that are shown.</summary>
    public IReadOnlyCollection<int> GroupDatas => _eventSlots.Keys;
}

public sealed partial class UiEventListSlot
{
    public string RemainTime => _textRemainTime.Owner.Get<RichText>()!.Text;
}
