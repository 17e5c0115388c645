namespace Quellmoor.Game.Tests;

/// <summary>Windows over the main scene, without a server. A test loads the tables that it needs, then opens its window.</summary>
public abstract class WindowTest : GameTest
{
    protected WindowTest()
    {
        InstallContent();
        EnterMainScene();
    }
}
