namespace Quellmoor.Engine;

/// <summary>Something that a layout asks for its size. Answers below zero mean "no opinion".</summary>
public interface ILayoutElement
{
    /// <summary>Of several elements on one object the highest answers.</summary>
    int LayoutPriority => 0;

    float MinWidth => -1;

    float PreferredWidth => -1;

    float FlexibleWidth => -1;

    float MinHeight => -1;

    float PreferredHeight => -1;

    float FlexibleHeight => -1;

    /// <summary>Works out the widths; children have done so before.</summary>
    void MeasureWidth() { }

    /// <summary>Works out the heights; the final widths stand.</summary>
    void MeasureHeight() { }
}

/// <summary>Something that gives sizes and places to its children or to itself.</summary>
public interface ILayoutController
{
    void ArrangeWidth();

    void ArrangeHeight();
}

/// <summary>Measures and arranges rectangles whose content changed, before each draw.</summary>
public static class Layout
{
    /// <summary>The layout that this rectangle belongs to is worked out anew before the next draw.</summary>
    public static void MarkForRebuild(UiTransform rectangle) { }

    /// <summary>Works it out inside this call, text sizes included.</summary>
    public static void RebuildNow(UiTransform rectangle) { }

    internal static void RebuildMarked() { }
}
