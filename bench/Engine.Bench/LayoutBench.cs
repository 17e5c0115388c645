/*
 * Builds a window of nested layout groups once and measures Layout.RebuildMarked after all, one or
 * none of its texts were given a new number. MakeWindow collects the texts in a static list, from
 * which Change takes the first ones. The rebuild before the first measurement settles the new
 * window, so building it is not counted.
 */
namespace Quellmoor.Engine.Bench;

/// <summary>A list of 100 rows with 400 texts in one window: worked out as a whole, and after one text changed.</summary>
internal static class LayoutBench
{
    private const int Rows = 100;
    private const int Steps = 200;

    private static readonly List<RichText> texts = [];
    private static int number;

    public static void Run()
    {
        Assets.Mount(Folders.Content);
        var canvas = SceneObject.ForCanvas("canvas");
        canvas.Add<Canvas>();
        var window = SceneObject.Build(() => MakeWindow(canvas));
        Layout.RebuildMarked();
        Measure.Steps("layout: 100 rows, all texts changed", Steps, () => Change(texts.Count));
        Measure.Steps("layout: 100 rows, one text changed", Steps, () => Change(1));
        // No text is set here, so what remains is the cost of asking for a rebuild.
        Measure.Steps("layout: 100 rows, settled", Steps, () => Change(0));
        window.DestroyNow();
        Scenes.Clear();
    }

    private static void Change(int count)
    {
        // Lifts each number by 7 from one call to the next, so a text never gets the value it
        // already shows.
        number++;
        for (var i = 0; i < count; i++)
            texts[i].SetNumber(1_000_000 + number * 7 + i);
        Layout.RebuildMarked();
    }

    private static SceneObject MakeWindow(SceneObject canvas)
    {
        var window = SceneObject.ForCanvas("window", canvas);
        window.Add<VerticalGroup>().ChildForceExpandWidth = true;
        window.Add<SizeFitter>().VerticalFit = FitMode.Preferred;
        for (var i = 0; i < Rows; i++)
        {
            var row = SceneObject.ForCanvas("row", window);
            row.Add<HorizontalGroup>().Spacing = 10;
            SceneObject.ForCanvas("icon", row).Add<LayoutElement>().PreferredWidth = 80;
            var names = SceneObject.ForCanvas("names", row);
            names.Add<VerticalGroup>();
            names.Add<LayoutElement>().FlexibleWidth = 1;
            // Two texts stand in the inner column and two directly in the row, four for each of
            // 100 rows. The first of the list is in an inner column, so changing it alone concerns
            // nested groups.
            foreach (var parent in (SceneObject[])[names, names, row, row])
                texts.Add(SceneObject.ForCanvas("text", parent).Add<RichText>());
        }
        return window;
    }
}
