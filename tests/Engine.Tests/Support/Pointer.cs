using System.Numerics;

namespace Quellmoor.Engine.Tests;

/// <summary>A hand that presses, draws and lets go, through the same events that a window gives.</summary>
public sealed class Pointer(Action frame)
{
    private Vector2 position;

    public void Click(SceneObject target)
    {
        Press(target.Ui.WorldBounds.Center);
        Release();
    }

    public void Press(Vector2 at)
    {
        position = at;
        Feed(InputKind.PointerDown);
    }

    public void Move(Vector2 way)
    {
        position += way;
        Feed(InputKind.PointerMove);
    }

    public void Release() => Feed(InputKind.PointerUp);

    private void Feed(InputKind kind)
    {
        Input.Feed(new InputEvent(kind) { Pointer = -1, Position = position });
        frame();
    }
}
