namespace Quellmoor.Game;

/// <summary>The strip above a battle: where it is, how far, and how much time is left.</summary>
public sealed class UiStageTopInfo : Component
{
    private const string TIME_FORMAT = "0.0";
    private const float WaveSeconds = 0.25f;

    private RichText _textName;
    private RichText _textStep;
    private Slider _sliderWave;
    private RichText _textWave;
    private SceneObject _groupTime;
    private RichText _textTime;
    private SceneObject _buttonBoss;

    /// <summary>Enough strays have been sent back.</summary>
    public bool IsReadyBoss => _buttonBoss.ActiveSelf;

    public void Initialize()
    {
        _buttonBoss.SetActive(false);
        _sliderWave.Value = 0;
        _textWave.Text = "";
        _groupTime.SetActive(false);
    }

    public void OnBossClear() => _groupTime.SetActive(false);

    /// <summary>The last word is the step; a name of one word is no name.</summary>
    public void RefreshStageInfo(StageTable.StageData stage)
    {
        var name = stage.GetStageName();
        if (name.LastIndexOf(' ') is not (> 0 and var blank))
            return;
        _textName.Text = name[..blank];
        _textStep.Text = name[(blank + 1)..];
    }

    public void SetWaveProgress(int kill, int max)
    {
        _sliderWave.Slide(max == 0 ? 0 : kill / (float)max, WaveSeconds).SetEase(Ease.OutQuad);
        _textWave.Text = UserManager.Instance.StageInfo.BattleType == BATTLE_TYPE.STAGE ? $"{(max == 0 ? 0 : kill * 100 / max)}%" : $"{kill} / {max}";
    }

    public void SetBossChallengeGauge(int current, int max)
    {
        if (IsReadyBoss || max == 0 || current < max)
            return;
        _buttonBoss.SetActive(true);
        SoundManager.Instance.PlayEffectSound("skill_ready");
    }

    public void SetTime(int tick, int maxTick)
    {
        if (maxTick == 0)
            return;
        _groupTime.SetActive(true);
        Span<char> seconds = stackalloc char[16];
        if (TickController.TickToSecond(tick).TryFormat(seconds, out var length, TIME_FORMAT))
            _textTime.SetText(seconds[..length]);
    }
}
