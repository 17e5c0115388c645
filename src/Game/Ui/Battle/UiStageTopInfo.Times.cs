/*
 * Shows the time of a battle in one of three ways, which SetTime picks on each call from the
 * battle type and the game type. Survival and race write the time already spent, damage, guild
 * boss, defence and shared battles fill a meter, and the rest run a clock that alarms near the
 * end. Ticks tell what is left and count down. The flag _hasBoss, which AppearBoss sets, decides
 * whether the boss clock or the wave clock is on view.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The clocks: each kind of battle has its own.</summary>
public sealed partial class UiStageTopInfo
{
    private const string TIME_FORMAT = "0.0";
    private const string RACE_TIME_FORMAT = "0.000";
    /// <summary>
    /// Were BaseFPS 30, the alarm would begin at tick 299 and the flashes would come at 298, 268
    /// and so on down to 28, ten in all.
    /// </summary>
    private const int AlarmTicks = 10 * TickController.BaseFPS - 1;
    private const int FlashTick = TickController.BaseFPS - 2;   // of those of a second, which count down
    private const float ClockSeconds = 0.15f;

    private static readonly Color alarm = new(1, 0, 0);

    private SceneObject _groupBossHud;
    private Slider _sliderBossTime;
    private UiTransform _groupBossTime;
    private RichText _textBossTime;
    private UiTransform _groupWaveTime;
    private RichText _textWaveTime;
    private SceneObject _groupContents;
    private RichText _textRaceTime;
    private SceneObject _groupDamageMeter;
    private Slider _sliderDamageMeterTime;
    private RichText _textDamageMeterTime;
    /// <summary>
    /// Set once the clocks have grown, so that later ticks do not start Grow again; ResetTimes
    /// clears it.
    /// </summary>
    private bool _timeAlert;
    private bool _hasBoss;

    public bool HasClock => _groupBossHud.ActiveSelf || _groupWaveTime.Owner.ActiveSelf;

    public void SetTime(int tick, int maxTick)
    {
        // Without a length there is no share to work out, and the clocks stay as they are.
        if (maxTick == 0)
            return;
        var battleType = Stage.BattleType;
        if (battleType == BATTLE_TYPE.SURVIVAL)
            _textRaceTime.Text = StringId.HELD_OUT_FOR((int)TickController.TickToSecond(maxTick - tick));
        else if (battleType == BATTLE_TYPE.RACE)
            Write(_textRaceTime, maxTick - tick, RACE_TIME_FORMAT);
        else if (battleType is BATTLE_TYPE.SANDBAG or BATTLE_TYPE.GUILD_BOSS or BATTLE_TYPE.DEFENSE || _gameType is GAME_TYPE.COOP or GAME_TYPE.RAID)
            ShowMeter(tick, maxTick);
        else
            ShowClock(tick, maxTick);
    }

    private void ShowMeter(int tick, int maxTick)
    {
        // On a stage the large bar of a boss has a clock of its own.
        _groupBossHud.SetActive(Display.Stage is not null && BossGuid != GameUtil.EmptyGuid);
        // Reads back the boss bar set just before, so exactly one of the two is on.
        _groupDamageMeter.SetActive(!_groupBossHud.ActiveSelf);
        _sliderDamageMeterTime.Slide(tick / (float)maxTick, ClockSeconds);
        Write(_textDamageMeterTime, tick, TIME_FORMAT);
        ShowBossTime(tick, maxTick);
    }

    private void ShowBossTime(int tick, int maxTick)
    {
        _sliderBossTime.Slide(tick / (float)maxTick, ClockSeconds);
        Write(_textBossTime, tick, TIME_FORMAT);
    }

    /// <summary>It grows for the last ten seconds and flashes in each of them.</summary>
    private void ShowClock(int tick, int maxTick)
    {
        ShowWave();
        _groupBossHud.SetActive(_hasBoss);
        _groupWaveTime.Owner.SetActive(!_groupBossHud.ActiveSelf);
        // The boss clock is written even while hidden, so it has the right reading as soon as it
        // comes on.
        ShowBossTime(tick, maxTick);
        if (tick <= AlarmTicks)
        {
            if (!_timeAlert)
            {
                _timeAlert = true;
                Grow(_groupWaveTime, 1.5f, -30);
                Grow(_groupBossTime, 2, -150);
            }
            if (tick % TickController.BaseFPS == FlashTick)
            {
                Flash(_textWaveTime);
                Flash(_textBossTime);
            }
        }
        Write(_textWaveTime, tick, TIME_FORMAT);
    }

    private void ResetTimes()
    {
        _hasBoss = false;
        _groupBossHud.SetActive(false);
        _groupContents.SetActive(false);
        _groupDamageMeter.SetActive(false);
        _groupWaveTime.Owner.SetActive(false);
        _timeAlert = false;
        _sliderBossTime.Value = 1;
        _sliderDamageMeterTime.Value = 0;
        _textRaceTime.Text = "";
        foreach (var group in (ReadOnlySpan<UiTransform>)[_groupBossTime, _groupWaveTime])
        {
            // A tween still running would overwrite the values set here.
            Tweens.Kill(group);
            group.AnchoredPosition = Vector2.Zero;
            group.LocalScale = Vector3.One;
        }
        foreach (var text in (ReadOnlySpan<RichText>)[_textBossTime, _textWaveTime])
        {
            Tweens.Kill(text);
            text.Color = Color.White;
        }
    }

    private static void Grow(UiTransform group, float scale, float y)
    {
        // A hidden clock takes its new size and place in zero seconds instead of half a second.
        var seconds = group.Owner.ActiveInHierarchy ? 0.5f : 0;
        group.Scale(scale, seconds).SetEase(Ease.OutQuad);
        group.MoveAnchoredY(y, seconds).SetEase(Ease.OutQuad);
    }

    private static void Flash(RichText text)
    {
        text.Color = alarm;
        text.Tint(Color.White, 1).SetEase(Ease.InSine);
    }

    private static void Write(RichText text, int ticks, string format)
    {
        // The digits are formatted on the stack, without a string for each tick; a time longer
        // than sixteen characters leaves the old text standing.
        Span<char> seconds = stackalloc char[16];
        if (TickController.TickToSecond(ticks).TryFormat(seconds, out var length, format, LocalizeUtil.Numbers))
            text.SetText(seconds[..length]);
    }
}
