using System.Numerics;

namespace Quellmoor.Engine.Tests;

/// <summary>A canvas as large as the art frame, with a pointer.</summary>
public abstract class CanvasTest : EngineTest
{
    protected CanvasTest()
    {
        Display.Fake(new Vector2(1080, 1920));
        Root = SceneObject.ForCanvas("canvas");
        Root.Add<Canvas>();
        Pointer = new Pointer(() => Frames(1));
    }

    protected SceneObject Root { get; }

    protected Pointer Pointer { get; }

    protected SceneObject Box(string name, SceneObject parent, float width, float height)
    {
        var box = SceneObject.ForCanvas(name, parent);
        box.Ui.SetSize(new Vector2(width, height));
        return box;
    }
}
