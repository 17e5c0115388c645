/*
 * Shows one quest's title, progress, reward, state and lock, all set by the window that owns the
 * slot. It decides nothing itself: a click goes to the stored handler. Slots are reused, so each
 * setter replaces what the last quest left.
 */
namespace Quellmoor.Game;

/// <summary>One quest: how far it is, and what it brings.</summary>
public sealed partial class UiQuestSlot : UiBaseReuseSlot
{
    private RichText _textTitle;
    private RichText _textStep;
    private Slider _sliderStep;
    private UiRewardSlot _rewardSlot;
    private UiParticleContoller _particle;
    private UiNotifyTarget _lock;

    /// <summary>By state.</summary>
    private SceneObject[] _objectStates = new SceneObject[(int)SLOT_STATE.MAX];

    private Action? _eventClick;
    private int _lockStage;

    public SLOT_STATE SLOT_STATE_TYPE { get; private set; }

    public void SetTitleText(int nameIdx, params object?[] args) => _textTitle.SetLocalizeText(nameIdx, args);

    public void SetReward(Reward reward) => _rewardSlot.SetRewardSlot(reward);

    public void SetClickEvent(Action click) => _eventClick = click;

    public void SetStep(long step, long clearPoint)
    {
        // Zero steps skip the division, which would give no number for 0 of 0. The cast keeps the
        // fraction: 3 of 10 gives 0.3.
        _sliderStep.SetWithoutEvent(step == 0 ? 0 : step / (float)clearPoint);
        _textStep.Text = $"{step.ToCount()}/{clearPoint.ToCount()}";
    }

    public void SetState(SLOT_STATE state)
    {
        SLOT_STATE_TYPE = state;
        _objectStates.ShowOnly((int)state);
    }

    /// <summary>What it asks for opens at that stage; 0 when it is open.</summary>
    public void SetLockStage(int stageIdx)
    {
        // The same stage again changes nothing; a new slot starts at 0.
        if (_lockStage == stageIdx)
            return;
        _lockStage = stageIdx;
        // What cannot begin is not under way.
        _objectStates[(int)SLOT_STATE.INPROGRESS].GetBelow<RichText>()?.Owner.SetActive(stageIdx == 0);
        // The old lock is lifted first, so moving from one stage to another starts afresh.
        _lock.SetUnlock();
        if (stageIdx != 0)
            _lock.SetLock(stageIdx);
    }

    public void OnClickCompleteButton()
    {
        // Without a handler there is no effect to play either.
        if (_eventClick is null)
            return;
        _eventClick();
        _particle.Play();
    }
}
