namespace Quellmoor.Game.Tests;

/// <summary>Windows over the main scene, without a server. A test loads the tables that it needs, then opens its window.</summary>
public abstract class WindowTest : GameTest
{
    protected WindowTest()
    {
        InstallContent();
        EnterMainScene();
    }

    protected void PressBack()
    {
        Input.Feed(new InputEvent(InputKind.KeyDown) { Key = Key.Escape });
        Input.Feed(new InputEvent(InputKind.KeyUp) { Key = Key.Escape });
        Frames(1);
    }
}
