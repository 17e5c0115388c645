/*
 * Lets other windows centre a floor in a scroll view and glide to another.
 */
namespace Quellmoor.Game;

public partial class UiDungeonWindow
{
    private const float AdjustSeconds = 0.1f, Middle = 0.5f;

    /// <summary>Jumps to one floor and glides on to another.</summary>
    public static void AdjustScrollViewPosition(UiReuseScrollView scrollView, int fromStep, int toStep)
    {
        // The view needs at least one item, since Math.Clamp throws when its upper bound is -1.
        scrollView.SetDataIndexPosition(Math.Clamp(fromStep, 0, scrollView.DataCount - 1), Middle);
        scrollView.MoveTo(Math.Clamp(toStep, 0, scrollView.DataCount - 1), AdjustSeconds, Middle);
    }
}
