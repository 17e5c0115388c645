/*
 * Swaps the layout group on its object between a row and a column as the screen's proportions
 * change. OnFrame notices a new display size and starts a routine that waits for the end of the
 * frame, then OnResolutionChanged picks the direction and Switch replaces the component. Each
 * direction has its own settings, which are copied to the group when it is created.
 */
using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>Puts the same children in a row on wide screens and in a column on high ones.</summary>
public sealed class UiDynamicLayout : Component
{
    public enum LAYOUT_TYPE
    {
        NORMAL,

        /// <summary>The row is for high screens.</summary>
        REVERSE,

        /// <summary>Stays as it is.</summary>
        MAX,
    }

    /// <summary>How the row or the column is made.</summary>
    public sealed class LayoutGroupData
    {
        public Edges padding;
        public float spacing;

        /// <summary>Shares from the lower left.</summary>
        public Vector2 childAlignment;
        public bool childControlWidth;
        public bool childControlHeight;
        public bool childForceExpandWidth;
        public bool childForceExpandHeight;
        public bool reverseArrangement;
    }

    private LayoutGroupData horizontalLayoutData = new();
    private LayoutGroupData verticalLayoutData = new();
    private float aspectTreshold = 1;
    private LAYOUT_TYPE _currentLayoutType;
    /// <summary>
    /// Starts at zero, so the first frame with a real display size also sets up the layout.
    /// </summary>
    private Vector2 currentResolution;

    public void OnResolutionChanged(Vector2 resolution)
    {
        currentResolution = resolution;
        // With a threshold of 1, 1920 by 1080 gives about 1.78 and is wide; an exact square is
        // not.
        var isWide = resolution.X / resolution.Y > aspectTreshold;
        if (_currentLayoutType != LAYOUT_TYPE.MAX)
        {
            // Two equal answers mean a row: wide with NORMAL, or not wide with REVERSE. The two
            // mixed cases give a column.
            if (isWide == (_currentLayoutType == LAYOUT_TYPE.NORMAL))
                Switch<VerticalGroup, HorizontalGroup>(horizontalLayoutData);
            else
                Switch<HorizontalGroup, VerticalGroup>(verticalLayoutData);
        }
        // Runs for MAX too, where the group stays but the space has changed.
        Layout.RebuildNow(Owner.Ui);
    }

    protected override void OnFrame()
    {
        if (currentResolution == Display.Size)
            return;
        // Drops a routine still waiting with an older size, so only the latest one is applied.
        StopRoutines();
        StartRoutine(LateLayoutUpdate(Display.Size));
    }

    private IEnumerator LateLayoutUpdate(Vector2 resolution)
    {
        yield return Wait.EndOfFrame;
        OnResolutionChanged(resolution);
    }

    private void Switch<TOld, TNew>(LayoutGroupData data) where TOld : LinearGroup where TNew : LinearGroup, new()
    {
        if (Owner.Get<TOld>() is { } old)
            Owner.Remove(old);
        // A group that already has the right direction is kept untouched; the data is applied only
        // to a newly added one.
        if (Owner.Get<TNew>() is not null)
            return;
        var group = Owner.Add<TNew>();
        group.Padding = data.padding;
        group.Spacing = data.spacing;
        group.ChildAlignment = data.childAlignment;
        (group.ChildControlWidth, group.ChildControlHeight) = (data.childControlWidth, data.childControlHeight);
        (group.ChildForceExpandWidth, group.ChildForceExpandHeight) = (data.childForceExpandWidth, data.childForceExpandHeight);
        group.Reverse = data.reverseArrangement;
    }
}
