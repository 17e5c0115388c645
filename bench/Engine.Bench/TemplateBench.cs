/*
 * Measures what it costs to make a window from a template, run its start hooks, lay it out and
 * destroy it again. Each window is timed once by hand for its first opening and then repeatedly
 * through Measure. The content and the gallery must be mounted before the first template is made.
 */
using System.Diagnostics;
using Quellmoor.Gallery;

namespace Quellmoor.Engine.Bench;

/// <summary>Windows of the gallery: each opened for the first time, then again, and a list of 200 cards.</summary>
internal static class TemplateBench
{
    private const int Cards = 200;
    private const int Steps = 300;

    public static void Run()
    {
        Assets.Mount(Folders.Content);
        GalleryContent.Mount();
        var canvas = SceneObject.ForCanvas("canvas");
        canvas.Add<Canvas>();
        var isFirst = true;
        foreach (var name in (string[])["UiMessagePopupWindow", "UiGrowthPopupWindow", "UiFriendPopupWindow", "UiOptionPopupWindow", "UiHeroListPopupWindow"])
        {
            // Measure would lose the first opening in its warm-up, so it is timed here. The very
            // first window is labelled apart, since it also bears whatever first use costs all of
            // them.
            var start = Stopwatch.GetTimestamp();
            Open(name, canvas);
            Console.WriteLine($"templates: {name}, {(isFirst ? "first of all" : "first time"),-12} {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0.0} ms");
            Measure.Steps("templates: the same again", Steps, () => Open(name, canvas));
            isFirst = false;
        }
        Measure.Steps($"templates: {Cards} hero cards", Steps, () => OpenCards(canvas));
        Scenes.Clear();
    }

    private static void Open(string name, SceneObject canvas)
    {
        var window = Templates.Make(name, canvas)!;
        HookLists.RunStarted();
        Layout.RebuildMarked();
        // Destroyed within the step, so windows do not pile up on the canvas and each round starts
        // alike.
        window.DestroyNow();
    }

    private static void OpenCards(SceneObject canvas)
    {
        var cards = SceneObject.ForCanvas("cards", canvas);
        for (var i = 0; i < Cards; i++)
            Templates.Make("UiHeroSlot", cards);
        // Hooks and layout run once for all 200 cards, not once for each.
        HookLists.RunStarted();
        Layout.RebuildMarked();
        cards.DestroyNow();
    }
}
