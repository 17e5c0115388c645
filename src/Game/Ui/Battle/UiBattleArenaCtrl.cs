namespace Quellmoor.Game;

/// <summary>Above a duel: how much life both teams have left, and for how long they fight.</summary>
public sealed class UiBattleArenaCtrl : Component
{
    private const int UsualTicks = 1200;
    private const int SecondsPerMinute = 60;

    private RichText _textTime;
    private Slider _sliderMe;
    private Slider _sliderEnemy;
    private UiVersus _versus;
    private int _shownSeconds = -1;

    public UiVersus Versus => _versus;

    public void Init()
    {
        SetTime(UsualTicks);
        UpdateUi(1, 1);
        _versus.Init();
    }

    /// <summary>A second that has begun still counts.</summary>
    public void SetTime(int currentTick)
    {
        var seconds = (int)(TickController.TickToSecond(currentTick) + 0.99f);
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        _textTime.Text = $"{seconds / SecondsPerMinute:00}:{seconds % SecondsPerMinute:00}";
    }

    public void UpdateUi(float meHp, float enemyHp)
    {
        _sliderMe.Value = meHp;
        _sliderEnemy.Value = enemyHp;
    }

    public void OnClickExit() => BattleEnd.AskToGiveUp();
}
