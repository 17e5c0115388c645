/*
 * Runs the strip above a battle: names, wave progress, the gauge that leads to the boss, his
 * warning and his life. Initialize has to come first: it clears with Reset what the last battle
 * left and then turns on the parts that fit the battle type and the game type. After that the
 * battle reports its progress through the Set methods, and a boss comes with AppearBoss and
 * ShowBoss and goes with OnBossClear and HideBoss. Several answers, such as BossGuid or
 * IsReadyBoss, are read back from what is on view, so a change to the display changes them too.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>The strip above a battle: where it is, how far, how much time is left, and the way to the boss.</summary>
public sealed partial class UiStageTopInfo : Component
{
    private const string WAVE_FORMAT = "{0} / {1}";
    private const float WaveSeconds = 0.25f;
    private const string ChallengeSound = "ui_boss_challenge_activate";
    private const string WarningSound = "ui_boss_warning";
    private const string Play = "idle0", BossIdle = "idle";

    /// <summary>Their wall of monsters has no count worth showing.</summary>
    private static readonly int[] uncountedGroups = [2000001, 2000002];

    private RichText _textName;
    private RichText _textStep;
    private RichText _textFestival;
    private SceneObject _groupStage;
    private SceneObject _groupLocked;
    private SceneObject _groupHeading;
    private SceneObject _objectGiveUp;
    private SceneObject _buttonPause;
    private SceneObject _buttonSpeed;
    private SceneObject _buttonRoad;
    /// <summary>
    /// Entry 0 is shown while the automatic challenge is on, entry 1 while it is off.
    /// </summary>
    private readonly SceneObject[] _groupAutoChallengeBoss = new SceneObject[2];
    private Toggle _toggleAutoContinuous;
    private Image _imageBossChallenge;
    private readonly SkeletonView[] _spineChallengeOn = new SkeletonView[2];
    private SkeletonView _spineChallengeReady;
    private SkeletonView _spineBossAppear;
    private CanvasGroup _canvasProgress;
    /// <summary>
    /// Its alpha doubles as a flag: at 0 the wave has not been shown yet in this battle, see
    /// ShowWave.
    /// </summary>
    private CanvasGroup _canvasWave;
    private Slider _sliderWave;
    private RichText _textWave;
    private RichText _textWaveStep;
    private UiSpecialDungeonHud _specialDungeonHud;
    private UiNoteUntilSeen _lostBossNote;
    private UiBattleBossHud _bossHud;
    private SkeletonView _spineBoss;
    private GAME_TYPE _gameType;
    private float _waveFontSize;
    /// <summary>
    /// The wave last announced in survival; 0 after Reset, so that wave 1 counts as new.
    /// </summary>
    private int _waveStep;
    private int _lastWave;

    /// <summary>Enough strays have been sent back.</summary>
    public bool IsReadyBoss => _imageBossChallenge.FillAmount == 1;

    /// <summary>Whoever wins may go on there at once.</summary>
    public bool HasNextFloor => _toggleAutoContinuous.Owner.ActiveSelf;

    /// <summary>The battle has a door of its own.</summary>
    public bool CanGiveUp => _objectGiveUp.ActiveSelf;

    /// <summary>Whose life the large bar shows; nobody's while there is none.</summary>
    public uint BossGuid => _bossHud.Owner.ActiveSelf ? _bossHud.Guid : GameUtil.EmptyGuid;

    /// <summary>Its warning fills the sky.</summary>
    public bool IsBossAppearing => _spineBossAppear.Owner.ActiveSelf;

    /// <summary>
    /// Looked up anew on each use, whereas Initialize works with the info handed to it.
    /// </summary>
    private static StageInfo Stage => UserManager.Instance.StageInfo;

    public void Initialize(StageInfo info, GAME_TYPE gameType)
    {
        _gameType = gameType;
        var stage = TableManager.Instance.StageTableData?.FindData(info.TableId);
        _lastWave = TableUtil.GetLastWave(info.TableId);
        if (stage is not null)
            RefreshStageInfo(stage);
        // Has to run before ShowParts, since it hides the very parts which that turns on.
        Reset();
        // Elsewhere there is no stage of which it could tell.
        _groupHeading.SetActive(gameType == GAME_TYPE.BATTLE && info.BattleType != BATTLE_TYPE.TOTALWAR);
        _buttonRoad.SetActive(gameType == GAME_TYPE.TOWN);
        // Who fights beside others can neither stop them nor make them faster.
        _buttonPause.SetActive(gameType == GAME_TYPE.BATTLE);
        _buttonSpeed.SetActive(gameType == GAME_TYPE.BATTLE);
        // In a town the parts stay hidden, as Reset left them.
        if (gameType != GAME_TYPE.TOWN)
            ShowParts(info.BattleType, gameType is GAME_TYPE.COOP or GAME_TYPE.RAID, stage);
        // Offered only on a floor not yet cleared that has another one after it; HasNextFloor
        // later reads this from the toggle.
        var hasNextFloor = info.BattleType is BATTLE_TYPE.TOTALWAR or BATTLE_TYPE.DUNGEON
            && !UserManager.Instance.GetStageCleared(info.TableId) && UserManager.Instance.GetChallengeNextFloorIdx(info.TableId) != 0;
        _toggleAutoContinuous.Owner.SetActive(hasNextFloor);
        // Shows the stored option without raising the event of a change made by the player.
        _toggleAutoContinuous.SetWithoutEvent(GameOptionUtil.AutoDungeonNext);
        _specialDungeonHud.SetActive(info.BattleType == BATTLE_TYPE.DEFENSE);
        if (info.BattleType == BATTLE_TYPE.DEFENSE)
            _specialDungeonHud.Initialize(info.TableId);
    }

    /// <summary>The last word is the step. Some languages have no blanks.</summary>
    public void RefreshStageInfo(StageTable.StageData stage)
    {
        // An event has its name here alone: the switch below empties the other two texts for it.
        _textFestival.Text = stage.stage_type == STAGE_TYPE.EVENT ? stage.GetStageName() : "";
        switch (stage.stage_type)
        {
            case STAGE_TYPE.DAMAGE_METER:
                _textName.Text = stage.GetStageName();
                _textStep.Text = "";
                break;
            case STAGE_TYPE.MAIN or STAGE_TYPE.DUNGEON:
                var name = stage.GetStageName();
                // "Dark Wood 3-10" has its last blank at 9 and becomes "Dark Wood" and "3-10".
                // With no blank, or only one at the very start, the whole name stays and the step
                // is empty.
                var end = name.LastIndexOf(' ') is > 0 and var blank ? blank : name.Length;
                _textName.Text = name[..end];
                _textStep.Text = name[end..].TrimStart();
                break;
            default:
                _textName.Text = _textStep.Text = "";
                break;
        }
    }

    public void SetWaveProgress(int kill, int max, int waveStep)
    {
        if (_canvasProgress.Owner.ActiveSelf)
            ShowWave();
        // A new count begins, so the colour left by Celebrate is taken back.
        if (kill == 0)
            _textWave.Color = Color.White;
        // An empty wave counts as 0, which keeps the division by zero out of the slider and of the
        // percentage below.
        _sliderWave.Slide(max == 0 ? 0 : kill / (float)max, WaveSeconds).SetEase(Ease.OutQuad);
        var battleType = Stage.BattleType;
        // Whole numbers round down: 37 of 80 gives 46%, and 79 of 80 gives 98%, so 100% appears
        // only when the count is full.
        _textWave.Text = battleType == BATTLE_TYPE.STAGE ? $"{(max == 0 ? 0 : kill * 100 / max)}%" : string.Format(WAVE_FORMAT, kill, max);
        switch (battleType)
        {
            case BATTLE_TYPE.STAGE when kill == max:
                Celebrate();
                break;
            // Progress is reported more often than the wave changes; the comparison lets the
            // number drop in from double size only once for each wave.
            case BATTLE_TYPE.SURVIVAL when waveStep != _waveStep:
                _waveStep = waveStep;
                _textWaveStep.Text = $"WAVE {waveStep}";
                _textWaveStep.Owner.Transform.LocalScale = new(2, 2, 1);
                _textWaveStep.Owner.Transform.Scale(1, 0.2f).SetEase(Ease.OutQuad);
                break;
            // After the last wave the progress fades, and is switched off only when the fade is
            // done, or nobody would see it. Reset restores the alpha for the next battle.
            case BATTLE_TYPE.DUNGEON when kill == max && waveStep >= _lastWave:
                _canvasProgress.Fade(0, 0.3f).SetEase(Ease.InExpo).OnDone(() => _canvasProgress.Owner.SetActive(false));
                _textBossTime.Text = _textWaveTime.Text;
                break;
            case BATTLE_TYPE.DEFENSE:
                _specialDungeonHud.SetScore(kill);
                break;
            default:
                break;
        }
    }

    public void SetBossChallengeGauge(int current, int max)
    {
        // Without a goal the gauge keeps its last state.
        if (max <= 0)
            return;
        var isReady = current >= max;
        if (isReady)
        {
            // A fill still running would pull the gauge below 1 again, and IsReadyBoss asks for
            // exactly 1.
            Tweens.Kill(_imageBossChallenge);
            _imageBossChallenge.FillAmount = 1;
            ShowReady();
        }
        else
        {
            _imageBossChallenge.FillTo(current / (float)max, WaveSeconds);
        }
    }

    /// <summary>Who changes it in the battle stores it, see <see cref="OnClickAutoChallengeBoss"/>.</summary>
    public void SetAutoChallengeBoss(bool isOn)
    {
        _groupAutoChallengeBoss.ShowOnly(isOn ? 0 : 1);
        // ShowParts comes through here too, so entering the road with the option already on also
        // counts for the tutorial.
        if (isOn)
            TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.CLICK_BOSS_AUTO, 0, 1);
    }

    public void OnClickAutoChallengeBoss(bool isOn)
    {
        // Stored here and not in SetAutoChallengeBoss, so that merely showing a state does not
        // change the player's option.
        GameOptionUtil.AutoChallengeBoss = isOn;
        _lostBossNote.Owner.SetActive(false);
        SetAutoChallengeBoss(isOn);
    }

    public void OnValueChancedAutoContinuous(bool isOn) => GameOptionUtil.AutoDungeonNext = isOn;

    /// <summary>A warning runs across the screen for as long as its animation takes, and the time that is left drops in.</summary>
    public void AppearBoss()
    {
        // Set before the notice goes out, so that a clock refreshed by it already shows the boss.
        _hasBoss = true;
        GameEventManager.Instance.GetGameEvent<UiUpdateTimeEvent>().Notify();
        _spineBossAppear.Owner.SetActive(true);
        // If Play returns nothing the delay is 0 seconds, and the warning does not stay on the
        // screen.
        var seconds = _spineBossAppear.Play(Play, loops: false)?.Duration ?? 0;
        DelayActionManager.Instance.AddDelayAction(Clear, seconds, GameUtil.EmptyGuid);
        SoundManager.Instance.PlayEffectSound(WarningSound);
    }

    /// <summary>On a stage a boss has his name and his life above the fight.</summary>
    /// <param name="isMeter">He cannot be killed: instead of his life it counts the damage.</param>
    public void ShowBoss(uint guid, string name, string figure, bool isMeter)
    {
        // From here on BossGuid answers with this boss once his guid is set, and ShowMeter changes
        // to his clock.
        _bossHud.Owner.SetActive(true);
        _bossHud.Initialize();
        _bossHud.IsMeter = isMeter;
        _bossHud.SetIsEnableHpBar(true);
        _bossHud.SetGuid(guid);
        _bossHud.SetName(name);
        // The count of damage starts from zero; IsMeter has to be set before.
        if (isMeter)
            SetBossHp(0, 0);
        _spineBoss.ShowInFrame(figure, BossIdle);
    }

    public void SetBossHp(BigInteger current, BigInteger max) => _bossHud.SetHp(current, max);

    public void HideBoss() => _bossHud.Owner.SetActive(false);

    public void OnBossClear()
    {
        // Were the flag left on, the next tick of ShowClock would bring the boss clock back. His
        // life bar is not touched here, that is up to HideBoss.
        _hasBoss = false;
        _groupBossHud.SetActive(false);
        _objectGiveUp.SetActive(false);
        _lostBossNote.Owner.SetActive(false);
    }

    /// <summary>Back on the road it says why, and that the next boss waits for the player.</summary>
    public void OnBossLost(bool isTimeOver, bool wasAuto) => _lostBossNote.Show(() =>
    {
        // The same words as in the result window after a defeat, so both give one reason.
        var reason = UiStageResultWindow.GetAdvice(isTimeOver);
        // No blank follows the wide stop of Chinese and Japanese.
        var gap = reason.EndsWith('。') ? "" : " ";
        return wasAuto ? $"{reason}{gap}{StringId.AUTO_BOSS_IS_OFF}" : reason;
    });

    public void Clear() => _spineBossAppear.Owner.SetActive(false);

    protected override void OnCreated()
    {
        // Taken before any celebration changes the size, as Celebrate has to find its way back to
        // it.
        _waveFontSize = _textWave.FontSize;
        _imageBossChallenge.FillMethod = FillMethod.Vertical;
        _imageBossChallenge.FillAmount = 0;
        Clear();
    }

    /// <summary>What cannot be pressed is dark and does not call the player.</summary>
    protected override void OnFrame()
    {
        var isLocked = UIManager.Instance.FindOpenedWindow<UiTutorialWindow>() is { LocksStage: true };
        _groupLocked.SetActive(isLocked);
        // Only the colour changes, because whether the effect is active belongs to ShowReady and
        // Reset; it is seen again as soon as the lock is gone.
        _spineChallengeReady.Color = Color.White.Fade(isLocked ? 0 : 1);
    }

    /// <summary>
    /// Tweens are killed before their values are set, or a fade or slide of the last battle would
    /// run on into the new one.
    /// </summary>
    private void Reset()
    {
        _groupStage.SetActive(false);
        Tweens.Kill(_canvasProgress);
        _canvasProgress.Alpha = 1;
        _canvasProgress.Owner.SetActive(false);
        Tweens.Kill(_canvasWave);
        _canvasWave.Alpha = 0;
        _objectGiveUp.SetActive(false);
        HideBoss();
        Tweens.Kill(_sliderWave);
        _sliderWave.Value = 0;
        _textWave.Text = _textWaveStep.Text = "";
        _waveStep = 0;
        Tweens.Kill(_imageBossChallenge);
        _imageBossChallenge.FillAmount = 0;
        _spineChallengeReady.Owner.SetActive(false);
        foreach (var flash in _spineChallengeOn)
            flash.Owner.SetActive(false);
        ResetTimes();
    }

    /// <summary>The road goes on; every other battle has an end, and a way out before it.</summary>
    private void ShowParts(BATTLE_TYPE type, bool isShared, StageTable.StageData? stage)
    {
        var isRoad = type == BATTLE_TYPE.STAGE && !isShared;
        // A stage without data is counted; only the listed groups are left out.
        var isCounted = type is BATTLE_TYPE.BOSS_CHALLENGE or BATTLE_TYPE.DUNGEON or BATTLE_TYPE.PLAYER_GRADE
            && (stage is null || !uncountedGroups.Contains(stage.stage_group_idx));
        _objectGiveUp.SetActive(!isRoad);
        _groupStage.SetActive(isRoad);
        _canvasProgress.Owner.SetActive(isRoad || isCounted);
        _textWaveStep.Owner.SetActive(type == BATTLE_TYPE.SURVIVAL);
        // A defence has a board of its own.
        _groupContents.SetActive(type is BATTLE_TYPE.RACE or BATTLE_TYPE.SURVIVAL && !isShared);
        // The switch belongs to the road, so the stored choice is shown only there.
        if (isRoad)
            SetAutoChallengeBoss(GameOptionUtil.AutoChallengeBoss);
    }

    private void ShowWave()
    {
        // Called on each tick of the clock; once the fade has raised the alpha above 0, further
        // calls do nothing.
        if (_canvasWave.Alpha == 0)
            _canvasWave.Fade(1, 0.2f);
    }

    private void Celebrate()
    {
        Tweens.Kill(_textWave);
        _textWave.Tint(GradeSteps.ReachedColor, 0.5f);
        // Grows by half and springs back within 0.6 seconds. Both sizes come from the stored one,
        // so a celebration cut short by the next does not leave the text larger.
        new Sequence()
            .Append(_textWave.ResizeFont(_waveFontSize * 1.5f, 0.3f).SetEase(Ease.OutQuad))
            .Append(_textWave.ResizeFont(_waveFontSize, 0.3f).SetEase(Ease.OutElastic))
            .Play();
    }

    private void ShowReady()
    {
        _spineChallengeReady.Owner.SetActive(true);
        foreach (var flash in _spineChallengeOn)
        {
            flash.Owner.SetActive(true);
            flash.Play(Play, loops: false);
        }
        // The second flash falls from four times its size onto the button while the first plays in
        // place.
        var place = _spineChallengeOn[1].Owner.Transform;
        place.LocalScale = new(4, 4, 1);
        place.Scale(1, 0.6f).SetEase(Ease.OutQuad);
        SoundManager.Instance.PlayEffectSound(ChallengeSound);
    }
}
