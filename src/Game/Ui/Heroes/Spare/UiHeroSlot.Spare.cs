/*
 * Adds to the hero slot a figure view, an attack text and a test for ownership.
 */
namespace Quellmoor.Game;

public partial class UiHeroSlot
{
    public const string TEXT_FORMAT_AMOUNT = "{0}/{1}";

    protected RichText? _textAtk;

    /// <summary>A figure in place of the portrait.</summary>
    public void SetSpine(SkeletonView spine)
    {
        spine.Owner.SetParent(Owner);
        // Set after the parent, because the index counts among its children. The figure goes right
        // after the icon, or to 0 without one, since -1 + 1 is 0.
        spine.Owner.SiblingIndex = (_imageIcon?.Owner.SiblingIndex ?? -1) + 1;
    }

    public void SetAtk(string text) => _textAtk?.Text = text;

    /// <summary>
    /// A hero in use counts as owned too.
    /// </summary>
    public bool IsOwned() => _currentState is STATE_TYPE.OWNED or STATE_TYPE.EQUIPPED;
}
