namespace Quellmoor.Game;

/// <summary>Runs one scene; there is one in each.</summary>
public abstract class BaseSceneManager : Component
{
    protected override void OnCreated() => SceneController.CurrentScene = this;

    protected override void OnFrame()
    {
        if (Input.WentDown(Key.F12))
            UiUtil.CaptureScreenshot();
    }
}
