namespace Quellmoor.Game;

/// <summary>The end of the program, and of all that belongs to one account.</summary>
public static partial class GameUtil
{
    public static void Quit() => MainLoop.Quit();

    /// <summary>Gives up all managers that keep something of an account; each is made anew when somebody asks for it.</summary>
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
}
