/*
 * Shows one floor of a dungeon at a time, with buttons to step through the floors, fight or sweep.
 * Initialize loads the dungeon and goes to the first uncleared floor; SetStep then changes the
 * floor and calls RefreshWindow, which reads the progress again and updates the sweep button, cost
 * and rewards. Open repeats Initialize for the remembered dungeon. Subclasses supply only the type
 * of battle.
 */
namespace Quellmoor.Game;

/// <summary>A dungeon floor by floor, fought with the party of the road. Unlike in <see cref="UiDungeonWindow"/> the floor that is seen is swept.</summary>
public abstract class UiStepDungeonWindow : UiBaseWindow, IFullScreen, IAddToEscape
{
    private const string Idle = "idle0";

    private int _currentIndex;
    private int _currentStep;
    private int _maxStep;
    private int _stageGroupIdx;
    private int _clearCount;
    private SceneObject _objectGround;
    private SkeletonView _spineTarget;
    private RichText _textTitle;
    private RichText _textAttack;
    private Button _buttonLeft;
    private Button _buttonRight;
    private Button _buttonSweep;
    private UiRequireCostSlot _requireCostSlot;
    private SceneObject _objectClear;
    private readonly UiRewardSlot?[] _rewardSlots = new UiRewardSlot?[4];

    /// <summary>
    /// Read when a challenge starts; the sweep passes DUNGEON by itself.
    /// </summary>
    protected abstract BATTLE_TYPE BattleType { get; }

    /// <summary>After a battle the next floor may be open.</summary>
    public override void Open()
    {
        base.Open();
        if (_currentIndex != 0)
            Initialize(_currentIndex);
    }

    public void Initialize(int index)
    {
        _currentIndex = index;
        if (TableManager.Instance.DungeonGroupTableData.FindData(index) is not { } dungeon
            || TableManager.Instance.DungeonStepTableData.FindGroupData(index) is not [.., var last])
            return;
        Layout.RebuildNow(Owner.Ui);   // the landscape has to know how large it is
        _stageGroupIdx = dungeon.stage_group_idx;
        // The last row is taken as the highest floor, so the rows of a group must be in ascending
        // order of step.
        _maxStep = last.step;
        _spineTarget.SetUi(dungeon.spine_type, Idle);
        SetStep(UserManager.Instance.GetCurrentDungeonClearStep(_stageGroupIdx) + 1);
    }

    public void SetStep(int step)
    {
        // The clamp lets callers pass one too many: with 30 floors all cleared, Initialize asks
        // for 31 and gets 30. The highest floor must be at least 1, or Math.Clamp throws.
        _currentStep = Math.Clamp(step, 1, _maxStep);
        _buttonLeft.Interactable = _currentStep > 1;
        _buttonRight.Interactable = _currentStep < _maxStep;
        if (TableManager.Instance.StageTableData.FindData(GetSelectedStageIdx()) is { } stage)
        {
            stage.SetNameToText(_textTitle);
            StageScenery.Paint(stage.bg_name, _objectGround);
        }
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        var user = UserManager.Instance;
        _clearCount = user.GetCurrentDungeonClearStep(_stageGroupIdx);
        // This has to run before the rewards are chosen below, because they depend on whether the
        // clear mark it sets is active.
        UpdateSweepState();
        _textAttack.Text = user.GetBattlePointByDeck(DECK_TYPE.IDLE).ToStat();
        if (TableManager.Instance.StageTableData.FindData(GetSelectedStageIdx()) is not { } stage)
            return;
        _requireCostSlot.SetCost(new Cost(REWARD_TYPE.TOKEN, stage.ticket_group_idx, amount: 1));
        // A cleared floor shows its repeat reward, any other its first reward.
        UiRewardSlot.Show(_rewardSlots, _objectClear.ActiveSelf ? stage.repeat_clear_reward : stage.first_clear_reward);
    }

    public void UpdateSweepState()
    {
        // Clearing counts upward, so a count of 4 means that floors 1 to 4 are cleared.
        var isCleared = _clearCount >= _currentStep;
        _buttonSweep.Interactable = isCleared;
        _objectClear.SetActive(isCleared);
    }

    /// <summary>
    /// Gives 0 when the table has no such floor; the callers here that look the stage up then skip
    /// what depends on it.
    /// </summary>
    public int GetSelectedStageIdx() => TableManager.Instance.DungeonStepTableData.FindData(_currentIndex, _currentStep)?.stage_idx ?? 0;

    /// <summary>The player hears what is missing.</summary>
    public bool IsValidState()
    {
        // With 4 floors cleared, floor 5 is open and floor 6 is not, though the arrows can still
        // show it.
        var isOpen = _currentStep <= _clearCount + 1;
        // Only one message appears: a missing ticket is named before a locked floor. The cost slot
        // answers for the cost that RefreshWindow last gave it.
        if (!_requireCostSlot.IsValid)
            UiUtil.SetSimpleMessage(StringId.CANNOT_AFFORD_YET);
        else if (!isOpen)
            UiUtil.SetSimpleMessage(StringId.CLEAR_LOWER_FLOORS);
        return _requireCostSlot.IsValid && isOpen;
    }

    public void OnClickChallenge()
    {
        if (IsValidState() && TableManager.Instance.StageTableData.FindData(GetSelectedStageIdx()) is { } stage)
            Battles.Enter(BattleType, stage.idx, DECK_TYPE.IDLE);
    }

    public void OnClickSweep()
    {
        if (IsValidState())
            UIManager.Instance.OpenWindow<UiStageSweepPopupWindow>()?.SetStageSweepInfo(BATTLE_TYPE.DUNGEON, GetSelectedStageIdx());
    }

    /// <summary>
    /// Going below floor 1 is stopped by the clamp in SetStep, as well as by the disabled button.
    /// </summary>
    public void OnClickLeft() => SetStep(_currentStep - 1);

    public void OnClickRight() => SetStep(_currentStep + 1);
}

/// <summary>All heroes go together.</summary>
public sealed class UiHugeDungeonWindow : UiStepDungeonWindow
{
    protected override BATTLE_TYPE BattleType => BATTLE_TYPE.TOTALWAR;
}

/// <summary>Where pets are found.</summary>
public sealed class UiTamingDungeonWindow : UiStepDungeonWindow
{
    protected override BATTLE_TYPE BattleType => BATTLE_TYPE.DUNGEON;
}
