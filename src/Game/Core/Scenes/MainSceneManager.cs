/*
 * Make builds the camera and the managers, then the started scene turns on the camera effects and
 * runs Begin. Begin waits a frame, records the scene type and branches on where the player came
 * from. From the title it asks the server for a stage; otherwise it only opens the battle window.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>The scene of the battles and of all windows. It enters the stage in which the player stopped.</summary>
public sealed class MainSceneManager : BaseSceneManager
{
    private const int FirstStage = 10001;

    /// <summary>The way to the windows of this scene.</summary>
    public MainUiController MainUiController { get; private set; } = null!;

    public static void Make()
    {
        new SceneObject("Camera").Add<CameraController>();
        var scene = new SceneObject(nameof(MainSceneManager));
        scene.Add<GameManager>();
        scene.Add<SleepController>();
        scene.Add<MainSceneManager>();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        MainUiController = Owner.Add<MainUiController>();
    }

    protected override void OnStarted()
    {
        CameraEffectController.Instance.Begin();
        StartRoutine(Begin());
    }

    protected override void OnDestroyed()
    {
        // Instance would look for the controller or make a new one, so IsNull is asked first.
        if (!CameraEffectController.IsNull())
            CameraEffectController.Instance.End();
        base.OnDestroyed();
    }

    private static IEnumerator Begin()
    {
        yield return null;
        // Must precede the check below: after a first start, PreviousSceneType is still IntroScene
        // until this call moves TitleScene into it.
        SceneController.SetSceneType(SceneController.SCENE_TYPE.MainScene);
        ContentsManager.Instance.Initialize();
        if (SceneController.PreviousSceneType != SceneController.SCENE_TYPE.TitleScene)
        {
            UIManager.Instance.OpenWindow<UiBattleWindow>();
            yield break;
        }
        NotificationManager.CreateInstance();
        yield return null;
        OnlineManager.Instance.SendEnterStage(StageToEnter());
    }

    private static int StageToEnter()
    {
        // A stage that the table lacks, or a missing table, leads to 10001.
        var stage = UserManager.Instance.GetStageIdx();
        return TableManager.Instance.StageTableData?.Contains(stage) == true ? stage : FirstStage;
    }
}
