/*
 * Base for tests of the user interface: it sets up a faked display with a canvas and a pointer,
 * and offers helpers to fill the canvas. Box builds objects in code, while Show writes markup to a
 * template file and makes it under Root. The template folder comes into being with the first
 * WriteTemplate and is removed again in Dispose.
 */
using System.Numerics;

namespace Quellmoor.Engine.Tests;

/// <summary>A canvas as large as the art frame, with a pointer, and templates that the test writes itself.</summary>
public abstract class CanvasTest : EngineTest
{
    private string? templates;

    protected CanvasTest()
    {
        // The display is faked before the canvas exists, so the canvas finds this size from its
        // beginning.
        Display.Fake(new Vector2(1080, 1920));
        Root = SceneObject.ForCanvas("canvas");
        Root.Add<Canvas>();
        Pointer = new Pointer(() => Frames(1));
    }

    protected SceneObject Root { get; }

    protected Pointer Pointer { get; }

    public override void Dispose()
    {
        // Lets go while the scene still stands, since the base class takes it down next.
        Pointer.LetGo();
        base.Dispose();
        if (templates is null)
            return;
        Assets.Unmount(templates);
        Directory.Delete(templates, recursive: true);
    }

    protected static SceneObject Box(string name, SceneObject parent, float width, float height)
    {
        var box = SceneObject.ForCanvas(name, parent);
        box.Ui.SetSize(new Vector2(width, height));
        return box;
    }

    /// <summary>Something that can be seen and pressed.</summary>
    protected static T Box<T>(string name, SceneObject parent, float width, float height, float x = 0, float y = 0)
        where T : Component, new()
    {
        var box = Box(name, parent, width, height);
        box.Ui.AnchoredPosition = new Vector2(x, y);
        // A component that draws nothing itself gets an Image, added first so that it is already
        // there when T is created.
        if (!typeof(T).IsSubclassOf(typeof(Graphic)))
            box.Add<Image>();
        return box.Add<T>();
    }

    /// <summary>Puts markup on the canvas.</summary>
    protected SceneObject Show(string markup)
    {
        // The name is fixed, so a second call overwrites the first one's template.
        WriteTemplate("Shown", markup);
        return Templates.Make("Shown", Root)!;
    }

    /// <param name="name">May say a folder first.</param>
    protected void WriteTemplate(string name, string markup)
    {
        // Lets markup name components declared in the assembly of the concrete test class.
        ComponentTypes.Add(GetType().Assembly);
        if (templates is null)
        {
            templates = Directory.CreateTempSubdirectory("templates-").FullName;
            Directory.CreateDirectory(Path.Combine(templates, "ui"));
            File.WriteAllText(Path.Combine(templates, "ui/styles.xml"), "<Styles/>");
        }
        var file = Path.Combine(templates, $"ui/{name}.xml");
        // A name such as a/b leads to ui/a/b.xml, whose folder may not exist yet.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, markup);
        // Mounted anew after each write, so that the file just written is part of what is mounted.
        Assets.Unmount(templates);
        Assets.Mount(templates);
    }
}
