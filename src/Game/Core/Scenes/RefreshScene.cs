using System.Collections;

namespace Quellmoor.Game;

/// <summary>Lets go of the battle and its windows and builds the main scene anew, with the account as it is.</summary>
public sealed class RefreshScene : Component
{
    protected override void OnStarted() => StartRoutine(Refresh());

    private static IEnumerator Refresh()
    {
        GM.Clear();
        yield return null;
        GameObjectPoolManager.Instance.DestroyPools();
        yield return null;
        UserManager.Instance.ClearRefreshEvent();
        ChattingManager.Instance.ClearAllEvent();
        SceneController.SetSceneType(SceneController.SCENE_TYPE.RefreshScene);
        yield return CoroutineManager.Waitforseconds(1);
        SceneController.LoadScene(SceneController.SCENE_TYPE.MainScene);
    }
}
