namespace Quellmoor.Engine;

/// <summary>Something that a layout asks for its size. Answers below zero mean "no opinion".</summary>
public interface ILayoutElement
{
    /// <summary>Decides which of several elements on one object answers: the highest.</summary>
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

/// <summary>A controller that places its children; a change of a child is its business.</summary>
public interface ILayoutGroup : ILayoutController;

/// <summary>Measures and arranges rectangles whose content changed, before each draw.</summary>
public static class Layout
{
    // Hooks may change sizes while a layout is worked out; after so many rounds it is left as it is.
    private const int MostRounds = 4;

    // Whether one counts is written on its rectangle: what was worked out since is passed over.
    private static readonly List<SceneObject> marked = [];
    private static readonly List<SceneObject> underWay = [];

    private enum Pass
    {
        MeasureWidth,
        ArrangeWidth,
        MeasureHeight,
        ArrangeHeight,
    }

    // Sizes that change now come from the layout itself.
    private static bool isArranging;

    /// <summary>Has the layout to which this rectangle belongs worked out anew before the next draw.</summary>
    public static void MarkForRebuild(UiTransform rectangle)
    {
        if (FindRoot(rectangle.Owner) is not { } root)
            return;
        if (!root.Ui.IsMarked)
            marked.Add(root);
        root.Ui.IsMarked = true;
        for (var at = rectangle.Owner; at != root; at = at.Parent!)
            at.Ui.NeedsLayout = true;
        root.Ui.NeedsLayout = true;
    }

    /// <summary>Works out everything below it inside this call, text sizes included.</summary>
    public static void RebuildNow(UiTransform rectangle) => Rebuild(rectangle.Owner, isWhole: true);

    internal static void RebuildMarked()
    {
        for (var round = 0; round < MostRounds && marked.Count > 0; round++)
        {
            underWay.AddRange(marked);
            marked.Clear();
            foreach (var root in underWay)
            {
                if (root is { IsDestroyed: false, ActiveInHierarchy: true, Ui.IsMarked: true })
                    Rebuild(root, isWhole: false);
                else
                    root.Ui.IsMarked = false;
            }
            underWay.Clear();
        }
        foreach (var root in marked)
            root.Ui.IsMarked = false;
        marked.Clear();
    }

    internal static void OnChildrenChanged(SceneObject parent)
    {
        if (parent.Transform is UiTransform rectangle && Controls<ILayoutGroup>(parent))
            MarkForRebuild(rectangle);
    }

    /// <summary>Tells the layouts on a rectangle and round it of a size that did not come from a layout.</summary>
    internal static void OnSizeChanged(UiTransform rectangle)
    {
        if (!isArranging)
            MarkForRebuild(rectangle);
    }

    /// <summary>What the object wants to be at least.</summary>
    public static float Min(UiTransform rectangle, bool isVertical) =>
        Math.Max(0, Ask(rectangle.Owner, isVertical ? static element => element.MinHeight : static element => element.MinWidth));

    public static float Preferred(UiTransform rectangle, bool isVertical) => Math.Max(
        Min(rectangle, isVertical),
        Ask(rectangle.Owner, isVertical ? static element => element.PreferredHeight : static element => element.PreferredWidth));

    /// <summary>Its share of what is left over.</summary>
    public static float Flexible(UiTransform rectangle, bool isVertical) => Math.Max(
        0, Ask(rectangle.Owner, isVertical ? static element => element.FlexibleHeight : static element => element.FlexibleWidth));

    /// <summary>Asks all elements of an object. The highest priority with an opinion answers; of equals the largest.</summary>
    private static float Ask(SceneObject at, Func<ILayoutElement, float> question)
    {
        var answer = -1f;
        var priority = int.MinValue;
        for (var i = 0; i < at.Components.Count; i++)
        {
            if (at.Components[i] is not ILayoutElement element || !at.Components[i].Enabled || element.LayoutPriority < priority)
                continue;
            var value = question(element);
            if (value < 0)
                continue;
            answer = element.LayoutPriority > priority ? value : Math.Max(answer, value);
            priority = element.LayoutPriority;
        }
        return answer;
    }

    private static bool Controls<T>(SceneObject at) where T : class
    {
        for (var i = 0; i < at.Components.Count; i++)
        {
            if (at.Components[i] is T && at.Components[i].Enabled)
                return true;
        }
        return false;
    }

    /// <summary>Finds where a layout begins: at the outermost group round the object, or at the object itself when it arranges something.</summary>
    private static SceneObject? FindRoot(SceneObject at)
    {
        var root = Controls<ILayoutController>(at) ? at : null;
        while (at.Parent is { } parent && Controls<ILayoutGroup>(parent))
            root = at = parent;
        return root;
    }

    private static void Rebuild(SceneObject root, bool isWhole)
    {
        var wasArranging = isArranging;
        isArranging = true;
        root.Ui.IsMarked = false;
        Choose(root, isWhole);
        Guard.Run(root, static root =>
        {
            for (var pass = Pass.MeasureWidth; pass <= Pass.ArrangeHeight; pass++)
                Run(root, pass);
        });
        isArranging = wasArranging;
    }

    /// <summary>Chooses who takes part: branches with a change, and later those that get another size.</summary>
    private static void Choose(SceneObject at, bool isWhole)
    {
        if (!at.ActiveSelf || at.Transform is not UiTransform place)
            return;
        if (!isWhole && !place.NeedsLayout)
            return;
        place.NeedsLayout = false;
        place.IsInLayout = true;
        foreach (var child in at.ChildrenNow)
            Choose(child, isWhole);
    }

    /// <summary>Does one pass. Children answer before their parents ask; parents arrange before their children do.</summary>
    private static void Run(SceneObject at, Pass pass)
    {
        if (!at.ActiveSelf || at.Transform is not UiTransform { IsInLayout: true } place)
            return;
        var isMeasuring = pass is Pass.MeasureWidth or Pass.MeasureHeight;
        if (!isMeasuring)
            RunComponents(at, pass);
        for (var i = 0; i < at.Children.Count; i++)
            Run(at.Children[i], pass);
        if (isMeasuring)
            RunComponents(at, pass);
        else if (pass == Pass.ArrangeHeight)
            place.IsInLayout = false;
    }

    private static void RunComponents(SceneObject at, Pass pass)
    {
        for (var i = 0; i < at.Components.Count; i++)
        {
            var component = at.Components[i];
            if (!component.Enabled)
                continue;
            if (pass == Pass.MeasureWidth)
                (component as ILayoutElement)?.MeasureWidth();
            else if (pass == Pass.MeasureHeight)
                (component as ILayoutElement)?.MeasureHeight();
            else if (component is ILayoutController and not ILayoutGroup)
                Arrange((ILayoutController)component, pass);
        }
        if (pass is Pass.MeasureWidth or Pass.MeasureHeight)
            return;
        // Children are placed when the size of their own box is settled.
        for (var i = 0; i < at.Components.Count; i++)
        {
            if (at.Components[i] is ILayoutGroup group && at.Components[i].Enabled)
                Arrange(group, pass);
        }
    }

    private static void Arrange(ILayoutController controller, Pass pass)
    {
        if (pass == Pass.ArrangeWidth)
            controller.ArrangeWidth();
        else
            controller.ArrangeHeight();
    }
}
