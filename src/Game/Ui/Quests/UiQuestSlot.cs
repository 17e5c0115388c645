namespace Quellmoor.Game;

/// <summary>One quest: how far it is, and what it brings.</summary>
public sealed partial class UiQuestSlot : UiBaseReuseSlot
{
    private RichText _textTitle;
    private RichText _textStep;
    private Slider _sliderStep;
    private UiRewardSlot _rewardSlot;
    private UiParticleContoller _particle;

    /// <summary>By state.</summary>
    private SceneObject[] _objectStates = new SceneObject[(int)SLOT_STATE.MAX];

    private Action? _eventClick;

    public SLOT_STATE SLOT_STATE_TYPE { get; private set; }

    public void SetTitleText(int nameIdx, params object?[] args) => _textTitle.SetLocalizeText(nameIdx, args);

    public void SetReward(Reward reward) => _rewardSlot.SetRewardSlot(reward, null);

    public void SetClickEvent(Action click) => _eventClick = click;

    public void SetStep(long step, long clearPoint)
    {
        _sliderStep.SetWithoutEvent(step == 0 ? 0 : step / (float)clearPoint);
        _textStep.Text = $"{step.ToCount()}/{clearPoint.ToCount()}";
    }

    public void SetState(SLOT_STATE state)
    {
        SLOT_STATE_TYPE = state;
        for (var i = 0; i < _objectStates.Length; i++)
            _objectStates[i].SetActive(i == (int)state);
    }

    public void OnClickCompleteButton()
    {
        if (_eventClick is null)
            return;
        _eventClick();
        _particle.Play();
    }
}
