/*
 * Shows one tutorial mission and reacts to a press on it. SetTutorial looks up the table row and
 * caps the progress, and RefreshSlot draws from these two fields, so it does nothing until a row
 * was found. OnClickComplete either starts the guide or claims the reward and plays its effects.
 * Apart from that, a routine begun at each enabling pulses the tint of the focus spine, while
 * RefreshSlot and the press decide whether its object is active at all.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>What the player should do next, how far it has come and what it brings. A press shows the way, or takes the reward.</summary>
public sealed partial class UiTutorialSlot : Component
{
    private const string STEP_FORMAT = "{0}/{1}";
    private const string RewardAnimation = "idle0";
    private const string RewardSound = "item_get";
    private const float BurstSize = 0.2f;

    /// <summary>Later on players know what the slot is for.</summary>
    private const int _focusIdx = 90;

    private static readonly Color hidden = new(0, 0, 0, 0);

    private RichText _textTutorialType;
    private RichText _textDescription;
    private RichText _textCurrentStep;
    private Slider _sliderStep;
    private SceneObject _objectComplete;
    private SkeletonView _spineComplete;
    private SkeletonView _spineFocus;
    private SkeletonView _spineTwinkle;
    private UiRewardSlot _rewardSlot;
    private TutorialCommonData? _tableData;
    private int _currentStep;

    /// <summary>The reward of a mission was taken, and the next one stands there.</summary>
    private PressRest _rest;

    public void SetTutorial(int idx, int step, int repeat)
    {
        _tableData = TableUtil.GetTutorialData(repeat, idx);
        Owner.SetActive(_tableData is not null);
        if (_tableData is null)
            return;
        // Progress can run past the goal. Capped, 7 of 5 reads "5/5" and the slider stays within
        // its maximum.
        _currentStep = Math.Min(step, _tableData.step);
        RefreshSlot();
    }

    public void RefreshSlot()
    {
        if (_tableData is not { } mission)
            return;
        TutorialManager.SetType(_textTutorialType, mission);
        TutorialManager.SetDescription(_textDescription, mission);
        if (mission.reward_list is [var first, ..])
            _rewardSlot.SetRewardSlot(first);
        _textCurrentStep.Text = string.Format(STEP_FORMAT, _currentStep, mission.step);
        _sliderStep.Max = mission.step;
        _sliderStep.Value = _currentStep;
        var isComplete = _currentStep >= mission.step;
        _objectComplete.SetActive(isComplete);
        _spineComplete.Owner.SetActive(isComplete);
        if (mission.idx <= _focusIdx && (isComplete || mission.tutorial_type != TUTORIAL_TYPE.KILL_MONSTER))
            _spineFocus.Owner.SetActive(true);
    }

    public void OnClickComplete()
    {
        _spineFocus.Owner.SetActive(false);
        var missions = TutorialManager.Instance;
        if (!missions.IsCompleteTutorial())
        {
            // While the rest after a claim lasts, a press on the mission that came next is
            // swallowed, so a double tap does not start its guide.
            if (!_rest.IsOn)
                missions.StartTutorialGuide();
            return;
        }
        missions.CompleteTutorial();
        _rest.Start();
        SoundManager.Instance.PlayEffectSound(RewardSound);
        _spineTwinkle.Owner.SetActive(true);
        _spineTwinkle.Play(RewardAnimation, loops: false)?.Completed += _ => _spineTwinkle.Owner.SetActive(false);
        var place = _rewardSlot.Owner.Transform.Position;
        UiTouchFeedBackWindow.Instance?.PlayRewardEffect(place.X, place.Y, BurstSize);
    }

    /// <summary>Stories hide the slot, which ends what it was doing.</summary>
    protected override void OnEnabled()
    {
        // Starts dark, since Glow waits before it brightens for the first time.
        _spineFocus.Color = hidden;
        StartRoutine(Glow());
    }

    private IEnumerator Glow()
    {
        while (true)
        {
            yield return Wait.Seconds(2.666f);
            _spineFocus.Tint(Color.White, 0.333f);
            // Each wait includes the tint before it: 0.333 s of brightening, then 3.444 s lit. A
            // whole round is 2.666 + 3.777 + 5.554 = 11.997 s.
            yield return Wait.Seconds(0.333f + 3.444f);
            _spineFocus.Tint(hidden, 0.222f);
            yield return Wait.Seconds(0.222f + 5.332f);
        }
    }
}
