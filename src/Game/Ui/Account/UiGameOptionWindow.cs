/*
 * Puts the game options on sliders and pairs of toggles, and writes each change back through
 * GameOptionUtil. OnCreated ties the toggles to their handlers; a handler stores the new value,
 * then draws the control from the option as it reads back, not from the click. Drawing uses
 * SetWithoutEvent, so a refresh does not set off the handlers again. Quit has GameOptionManager
 * save before the window closes.
 */
namespace Quellmoor.Game;

/// <summary>Sound, sleep, notices and what is seen in a battle. Every change is kept at once.</summary>
public sealed class UiGameOptionWindow : UiBaseWindow
{
    private const int MAX_VOLUME = 100;
    private const int MIN_VOLUME = 0;
    /// <summary>
    /// In minutes, unlike the volumes, which are shown in percent.
    /// </summary>
    private const int MAX_SLEEP_TIME = 30;
    private const int MIN_SLEEP_TIME = 0;

    /// <summary>
    /// These three are places in _sliders, _textValues, _imageMinButtons and _imageMaxButtons
    /// alike, and the option number that the min and max buttons pass in. A new slider needs the
    /// same place in all four arrays.
    /// </summary>
    private const int Music = 0;
    private const int Effects = 1;
    private const int SleepTimer = 2;

    // Music, effects, sleep timer.
    private Slider[] _sliders = new Slider[3];
    private RichText[] _textValues = new RichText[3];
    private Image[] _imageMinButtons = new Image[3];
    private Image[] _imageMaxButtons = new Image[3];

    /// <summary>Usual, and when its end is reached.</summary>
    private Sprite?[] _spriteButtons = new Sprite?[2];

    // Off, on.
    private UiTabToggle[] _toggleSleepImage = new UiTabToggle[2];
    private UiTabToggle[] _toggleEffect = new UiTabToggle[2];
    private UiTabToggle[] _toggleDamageFont = new UiTabToggle[2];
    private UiTabToggle[] _togglePush = new UiTabToggle[2];
    private UiTabToggle[] _toggleEveningPush = new UiTabToggle[2];
    private UiTabToggle[] _toggleBgEffect = new UiTabToggle[2];
    private UiTabToggle[] _toggleSkillCutScene = new UiTabToggle[2];

    public override void Open()
    {
        base.Open();
        Refresh();
    }

    public override void Quit()
    {
        GameOptionManager.Instance.Save();
        base.Quit();
    }

    public override void RefreshWindow() => Refresh();

    public void Refresh()
    {
        RefreshVolumes();
        RefreshSleepTimer();
        Show(_toggleSleepImage, GameOptionUtil.SleepImageOnOff);
        Show(_toggleEffect, GameOptionUtil.EffectOnOff);
        Show(_toggleDamageFont, GameOptionUtil.DamageFontOnOff);
        RefreshPushes();
        Show(_toggleBgEffect, GameOptionUtil.StageBgParticleEffect);
        Show(_toggleSkillCutScene, GameOptionUtil.SkillCutScene);
    }

    public void OnChangeBGMVolume(float value)
    {
        GameOptionUtil.BGMVolume = value;
        RefreshVolumes();
    }

    public void OnChangeEffectVolume(float value)
    {
        GameOptionUtil.EffectSoundVolume = value;
        RefreshVolumes();
    }

    public void OnChangeSleepTimer(float value)
    {
        // The cast drops the fraction: at 12.9 the option becomes 12, and the refresh then moves
        // the slider to the stored minutes.
        GameOptionUtil.SleepTimerMinuteOption = (int)value;
        RefreshSleepTimer();
    }

    public void OnClickMaxButton(int option) => _sliders[option].Value = option == SleepTimer ? MAX_SLEEP_TIME : MAX_VOLUME;

    public void OnClickMinButton(int option) => _sliders[option].Value = option == SleepTimer ? MIN_SLEEP_TIME : MIN_VOLUME;

    public void OnChangeToggleSleepImage(int index)
    {
        GameOptionUtil.SleepImageOnOff = index == 1;
        Show(_toggleSleepImage, GameOptionUtil.SleepImageOnOff);
    }

    public void OnChangeToggleEffect(int index)
    {
        GameOptionUtil.EffectOnOff = index == 1;
        Show(_toggleEffect, GameOptionUtil.EffectOnOff);
    }

    public void OnChangeToggleDamageFont(int index)
    {
        GameOptionUtil.DamageFontOnOff = index == 1;
        Show(_toggleDamageFont, GameOptionUtil.DamageFontOnOff);
    }

    public void OnChangeTogglePush(int index)
    {
        GameOptionUtil.PushAlarmOnOff = index == 1;
        RefreshPushes();
        // RefreshAlarm is told nothing about the choice, so the option has to be stored before
        // this call.
        NotificationManager.RefreshAlarm();
    }

    /// <summary>Whoever wants none wants none at night.</summary>
    public void OnChangeToggleEveningPush(int index)
    {
        // While notices are off altogether, the evening option is left untouched: a click on "on"
        // only brings the message, and a click on "off" passes silently.
        if (GameOptionUtil.PushAlarmOnOff)
        {
            GameOptionUtil.EveningPushAlarmOnOff = index == 1;
            NotificationManager.RefreshAlarm();
        }
        else if (index == 1)
        {
            UiUtil.SetSimpleMessage(StringId.NOTICES_FIRST);
        }
        // Needed after a refused click as well, since the touched toggle may no longer match what
        // is stored.
        RefreshPushes();
    }

    public void OnChangeToggleBgEffect(int index)
    {
        GameOptionUtil.StageBgParticleEffect = index == 1;
        Show(_toggleBgEffect, GameOptionUtil.StageBgParticleEffect);
    }

    public void OnChangeToggleSkillCutScene(int index)
    {
        GameOptionUtil.SkillCutScene = index == 1;
        Show(_toggleSkillCutScene, GameOptionUtil.SkillCutScene);
        // A battle already open is told at once; without one, the stored option is all that
        // changes.
        UIManager.Instance.FindOpenedWindow<UiBattleWindow>()?.SetSkillCutScene(GameOptionUtil.SkillCutScene);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Listen(_toggleSleepImage, OnChangeToggleSleepImage);
        Listen(_toggleEffect, OnChangeToggleEffect);
        Listen(_toggleDamageFont, OnChangeToggleDamageFont);
        Listen(_togglePush, OnChangeTogglePush);
        Listen(_toggleEveningPush, OnChangeToggleEveningPush);
        Listen(_toggleBgEffect, OnChangeToggleBgEffect);
        Listen(_toggleSkillCutScene, OnChangeToggleSkillCutScene);
    }

    /// <summary>
    /// Each toggle hands its own place in the pair to the handler: the first sends 0 for off, the
    /// second 1 for on. That is why the handlers test index == 1, and why the order inside the
    /// arrays matters.
    /// </summary>
    private static void Listen(UiTabToggle[] pair, UiTabToggle.ClickEvent changed)
    {
        for (var i = 0; i < pair.Length; i++)
            pair[i].SetClickEvent(i, changed);
    }

    /// <summary>Without telling: what is shown may differ from what is kept, while effects are forced off.</summary>
    private static void Show(UiTabToggle[] pair, bool isOn)
    {
        // One of the two is lit and the other dark, whichever was touched.
        pair[0].Toggle.SetWithoutEvent(!isOn);
        pair[1].Toggle.SetWithoutEvent(isOn);
    }

    private void RefreshPushes()
    {
        Show(_togglePush, GameOptionUtil.PushAlarmOnOff);
        Show(_toggleEveningPush, GameOptionUtil.EveningPushAlarmOnOff);
    }

    private void RefreshVolumes()
    {
        RefreshVolume(Music, GameOptionUtil.BGMVolume);
        RefreshVolume(Effects, GameOptionUtil.EffectSoundVolume);
    }

    private void RefreshVolume(int option, float volume)
    {
        // Rounded up, so that a faint sound never reads as silence: 0.004 gives 0.4 and shows 1,
        // while 0 alone shows 0. At the other end 0.995 already shows 100. A volume outside 0 to 1
        // is held to the limits, so 1.2 shows 100 as well.
        var percent = Math.Clamp((int)MathF.Ceiling(volume * MAX_VOLUME), MIN_VOLUME, MAX_VOLUME);
        // The slider takes the volume itself, not the percentage, so rounding touches only the
        // label and the end buttons.
        _sliders[option].SetWithoutEvent(volume);
        _textValues[option].Text = percent.ToCount();
        ShowEnds(option, percent == MIN_VOLUME, percent == MAX_VOLUME);
    }

    private void RefreshSleepTimer()
    {
        var minutes = GameOptionUtil.SleepTimerMinuteOption;
        _sliders[SleepTimer].SetWithoutEvent(minutes);
        _textValues[SleepTimer].Text = minutes == 0 ? StringId.OFF : minutes.ToCount();
        // The limits are compared with <= and >= because the stored minutes are not clamped here:
        // 45 would keep its own label and still mark the upper end.
        ShowEnds(SleepTimer, minutes <= MIN_SLEEP_TIME, minutes >= MAX_SLEEP_TIME);
    }

    private void ShowEnds(int option, bool isMin, bool isMax)
    {
        // Both buttons are set each time, so one that was marked returns to its usual picture once
        // the value leaves the end.
        _imageMinButtons[option].Sprite = _spriteButtons[isMin ? 1 : 0];
        _imageMaxButtons[option].Sprite = _spriteButtons[isMax ? 1 : 0];
    }
}
