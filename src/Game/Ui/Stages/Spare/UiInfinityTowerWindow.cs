/*
 * Lists the floors of one tower, lets the player pick any floor up to the first uncleared one, and
 * starts its battle. InitializeInfinityTower reads the progress, selects the next floor and fills
 * the scroll view, whose callback set in OnCreated draws each slot. Open repeats this for the
 * remembered tower, so progress from a battle is seen.
 */
namespace Quellmoor.Game;

/// <summary>A tower by itself, from the roof down, climbed with the party of the road.</summary>
public sealed class UiInfinityTowerWindow : UiBaseWindow, IFullScreen, IAddToEscape
{
    private int _infinityTowerTableId;
    private int _achievedStep;
    private int _selectedStep;
    private UiReuseScrollView _scrollFloors;

    /// <summary>After a battle the next floor may be open.</summary>
    public override void Open()
    {
        base.Open();
        if (_infinityTowerTableId != 0)
            InitializeInfinityTower(_infinityTowerTableId);
    }

    public void InitializeInfinityTower(int infinityTowerTableId)
    {
        _infinityTowerTableId = infinityTowerTableId;
        UpdateAchieveStep();
        // The pattern binds floors to the number of rows, not to the rows themselves.
        if (TableManager.Instance.InfinityTowerFloorTableData.FindGroupData(infinityTowerTableId) is not { Count: > 0 and var floors })
            return;
        // With 10 floors, 7 cleared selects floor 8, and 10 cleared stays on floor 10.
        _selectedStep = Math.Clamp(_achievedStep + 1, 1, floors);
        _scrollFloors.Fill(floors);
        _scrollFloors.MoveToStep(_selectedStep);
    }

    public void UpdateAchieveStep() => _achievedStep = TableManager.Instance.InfinityTowerTableData.FindData(_infinityTowerTableId) is { } tower
        ? UserManager.Instance.GetCurrentDungeonClearStep(tower.stage_group_idx) : 0;

    public int GetSelectedStageIdx() =>
        TableManager.Instance.InfinityTowerFloorTableData.FindData(_infinityTowerTableId, _selectedStep)?.stage_idx ?? 0;

    public void OnClickTowerSlotButton(UiDungeonFloorSlot slot)
    {
        // Only cleared floors and the one directly above them can be picked.
        if (slot.GetCachedSlotStep() > _achievedStep + 1)
            return;
        // The glide starts from the old selection, so it has to come before the field is changed;
        // the refresh afterwards redraws the mark on the slots.
        _scrollFloors.MoveToStep(slot.GetCachedSlotStep(), from: _selectedStep);
        _selectedStep = slot.GetCachedSlotStep();
        _scrollFloors.RefreshAllActiveSlot();
    }

    /// <summary>Whoever has no ticket would fight for nothing.</summary>
    public void OnClickChallengeButton()
    {
        if (TableManager.Instance.StageTableData.FindData(GetSelectedStageIdx()) is not { } stage)
            return;
        // A stage without a cost row is entered without a check.
        if (TableUtil.GetStageClearCost(stage.idx) is { } cost && !UserManager.Instance.HasCost(cost))
            UiUtil.SetSimpleMessage(StringId.CANNOT_AFFORD_YET);
        else
            Battles.Enter(BATTLE_TYPE.DUNGEON, stage.idx, DECK_TYPE.IDLE);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _scrollFloors.onInitializeItem = (slot, _, dataIndex) =>
        {
            if (slot is not UiDungeonFloorSlot floor)
                return;
            // The list runs from the roof down while floors count from the ground: of 50 floors,
            // index 0 is floor 50 and index 49 is floor 1.
            floor.InitializeSlot(_scrollFloors.DataCount - dataIndex, _achievedStep, OnClickTowerSlotButton);
            floor.SetSelectState(_selectedStep);
        };
    }
}
