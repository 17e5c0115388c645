using System.Collections;

namespace Quellmoor.Game;

/// <summary>The end of the program, and of all that belongs to one account.</summary>
public static partial class GameUtil
{
    private const float CurtainSeconds = 0.9f;

    public static void Quit() => MainLoop.Quit();

    /// <summary>From the game to its beginning, with nothing left of the account and a new connection.</summary>
    public static void ReturnToTitle(bool isShowLoading)
    {
        CoroutineManager.Instance.Clear();
        CoroutineManager.Instance.StartRoutine(LeaveForTitle(isShowLoading));
    }

    /// <summary>Each manager is made anew when somebody asks for it.</summary>
    public static void DestroyManagerAfterNetDisconnect(bool isReturnToTitle)
    {
        if (isReturnToTitle)
        {
            DelayActionManager.DestroyInstance();
            NetManager.DestroyInstance();
            OnlineManager.DestroyInstance();
            UserManager.DestroyInstance();
        }
        BattlePassManager.DestroyInstance();
        CameraEffectController.DestroyInstance();
        ChattingManager.DestroyInstance();
        ContentsManager.DestroyInstance();
        EnhanceManager.DestroyInstance();
        GameEventManager.DestroyInstance();
        GameObjectPoolManager.DestroyInstance();
        NoticeBoardManager.DestroyInstance();
        NotificationManager.DestroyInstance();
        PurchaseManager.DestroyInstance();
        ShopManager.DestroyInstance();
        OrderBaseManager.DestroyInstance();
        PlayHistoryManager.DestroyInstance();
        QuestManager.DestroyInstance();
        StoryManager.DestroyInstance();
        TimeManager.DestroyInstance();
        TutorialManager.DestroyInstance();
        UiAchieveMessagePopupWindow.ForgetQueue();
    }

    private static IEnumerator LeaveForTitle(bool isShowLoading)
    {
        if (isShowLoading)
        {
            UiLoadingPopupWindow.PlayBeginLoading();
            yield return CoroutineManager.Waitforseconds(CurtainSeconds);
        }
        UiUtil.SetNetworkLoading(false);
        UiNetworkLoadingWindow.Unload();
        GM.DestroyWorld();
        GM.Clear();
        DestroyManagerAfterNetDisconnect(isReturnToTitle: true);
        InstancePoolManager.Instance.SafeClear(removeEmptyPools: false);
        SceneController.LoadScene(SceneController.SCENE_TYPE.TitleScene);
    }
}
