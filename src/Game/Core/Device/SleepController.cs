/*
 * Gathers idle time frame by frame and goes to sleep once the player's chosen minutes are reached.
 * Sleep and WakeUp both go through SetSleep, which keeps the flag, the sleep window and the play
 * history in step. During sleep OnFrame does nothing, so it takes a call of WakeUp to end it.
 */
namespace Quellmoor.Game;

/// <summary>Dims the screen when the player has left an ordinary battle to itself for a while. The battle goes on.</summary>
public sealed partial class SleepController : Component
{
    private const int SecondsPerMinute = 60;

    private float _sleepDelta;
    private float _sleepTime;
    private int _currentSleepMinute;

    public bool IsSleep { get; private set; }

    public void Sleep() => SetSleep(true);

    public void WakeUp() => SetSleep(false);

    /// <summary>Adds what was gained meanwhile, for who comes back to see.</summary>
    public void AddRewardList(List<NetRewardInfo>? rewardList)
    {
        // Rewards that arrive while awake, or without an open sleep window, are not kept here.
        if (IsSleep && rewardList is not null)
            UIManager.Instance.FindOpenedWindow<UiSleepModePopupWindow>()?.AddRewards(rewardList.ToRewards(isConvertOrbPoint: false));
    }

    /// <summary>Takes the player's choice, in minutes; 0 is never.</summary>
    public void ResetTimer()
    {
        // Kept so that OnFrame can notice a changed option and start anew; 3 minutes become 180
        // seconds.
        _currentSleepMinute = GameOptionUtil.SleepTimerMinuteOption;
        _sleepTime = _currentSleepMinute * SecondsPerMinute;
        _sleepDelta = 0;
    }

    protected override void OnCreated() => ResetTimer();

    protected override void OnFrame()
    {
        if (IsSleep)
            return;
        if (!CanSleep() || Input.Touches.Count > 0)
        {
            _sleepDelta = 0;
            return;
        }
        if (_currentSleepMinute != GameOptionUtil.SleepTimerMinuteOption)
        {
            ResetTimer();
            return;
        }
        _sleepDelta += Clock.UnscaledDelta;
        // A choice of 0 makes the limit 0, which any time reaches; the first test keeps that from
        // meaning sleep at once.
        if (_sleepTime >= 1 && _sleepDelta >= _sleepTime)
            Sleep();
    }

    private static bool CanSleep() =>
        GM.IsWorld<EntityStageWorld>() && GM.Instance!.IsPlay() && UserManager.Instance.StageInfo.BattleType == BATTLE_TYPE.STAGE &&
        UIManager.Instance.GetOpendFullScreenWindowCount() == 0;

    private void SetSleep(bool isSleep)
    {
        // Repeated calls end here, so the window and the history get each change once.
        if (IsSleep == isSleep)
            return;
        IsSleep = isSleep;
        _sleepDelta = 0;
        if (isSleep)
            UIManager.Instance.OpenWindow<UiSleepModePopupWindow>();
        else
            UIManager.Instance.QuitOpenedWindow<UiSleepModePopupWindow>();
        PlayHistoryManager.Instance.SetSleepMode(isSleep);
    }
}
