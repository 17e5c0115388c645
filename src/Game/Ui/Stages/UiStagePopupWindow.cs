/*
 * Shows the main stages as one long row of cells, with the scenery and monsters of the selected
 * one. OnCreated walks the stage table and cuts it into districts; GetStageIndex and GetSlotIndex
 * use these to translate between cell positions and stage numbers. Clicks, snapping, the district
 * arrows and the top button all end in OnClickSlot, which stores the selection and redraws what
 * depends on it. OnClickEnter then sends the stored stage number to the server.
 */
namespace Quellmoor.Game;

/// <summary>The whole road: what each stage looks like, who waits there, and the way back to stages that were reached before.</summary>
public sealed class UiStagePopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    /// <summary>A district of the road.</summary>
    public sealed class StageGroupData
    {
        /// <summary>
        /// The district's id in the table, not its position in _stageGroupDatas; the group indices
        /// used elsewhere in this class are positions.
        /// </summary>
        public int index;
        public int nameIdx;
        /// <summary>
        /// Stage number of the first stage in the table, while startIdx counts cells.
        /// </summary>
        public int startStageIdx;
        public int startIdx;   // among all stages, from 1
        public int count;
    }

    private const int Jump = 10;

    /// <summary>The same as long as the game runs.</summary>
    private static int _selectedSlotIndex;

    private readonly List<StageGroupData> _stageGroupDatas = [];
    private int _stageNum;
    private string _currentStageName = "";
    private int _selectedRealIndex;
    private int _selectedGroupIndex;
    private int _selectedStageIndex;
    private SpawnPool _spawnPool;
    private ScrollView _scrollMonsters;
    private RichText _textGroupName;
    private RichText _textGroupArea;
    private Button _buttonEnter;
    private SceneObject _objectStage;
    private UiSnapScrollView _scroller;

    public static int SelectedSlotIndex => _selectedSlotIndex;

    public override void Open()
    {
        base.Open();
        RefreshWindow();
    }

    public override void Quit()
    {
        Clear();
        base.Quit();
    }

    /// <summary>Begins at the stage of the road where the player was last.</summary>
    public override void RefreshWindow()
    {
        Layout.RebuildNow(Owner.Ui);   // the scroller has to know how wide it is
        _scroller.Fill(_stageNum);
        OnClickSlot(GetSlotIndex(UserManager.Instance.RoadStageIdx));
    }

    public void Clear() => _spawnPool.DespawnAll();

    public void OnClickSlot(int index)
    {
        // Set before the cells are refreshed, because UiStageSlot compares its own index with this
        // static value to show the selection.
        _selectedSlotIndex = index;
        ScrollerJumpTo(index);
        RefreshActiveCellViews();
        GetStageIndex(index, ref _selectedRealIndex, ref _selectedStageIndex, ref _selectedGroupIndex);
        var user = UserManager.Instance;
        // The stage the player is on cannot be entered again, nor one beyond the best stage
        // reached.
        _buttonEnter.Interactable = _selectedRealIndex != user.GetStageIdx() && _selectedRealIndex <= user.GetBestMainStageIndex();
        var group = _stageGroupDatas[_selectedGroupIndex];
        _textGroupName.SetLocalizeText(group.nameIdx);
        _textGroupArea.Text = StringId.DISTRICT_AND_SPRING(group.index, _selectedStageIndex + 1);
        // The pool still holds the monsters of the stage selected before, and ShowStage only adds.
        Clear();
        if (TableManager.Instance.StageTableData.FindData(_selectedRealIndex) is { } stage)
            ShowStage(stage);
    }

    /// <summary>Which stage a cell stands for: its number, its place in its district, and the district's place.</summary>
    public void GetStageIndex(int slotIdx, ref int realIdx, ref int stageIdx, ref int groupIdx)
    {
        // A cell behind the last district leaves all three at 0.
        realIdx = stageIdx = groupIdx = 0;
        // Finds the first district that ends behind the cell. Take districts of 20 and 30 stages,
        // the second with startIdx 21 and startStageIdx 1021: cell 24 is not below 20 but below
        // 50, so its place is 24 - 21 + 1 = 4 and its stage number 1025.
        if (_stageGroupDatas.FindIndex(group => slotIdx < group.startIdx - 1 + group.count) is not (>= 0 and var found))
            return;
        groupIdx = found;
        stageIdx = slotIdx - _stageGroupDatas[found].startIdx + 1;
        realIdx = stageIdx + _stageGroupDatas[found].startStageIdx;
    }

    /// <summary>
    /// The way back from GetStageIndex: with the same districts, stage 1025 gives 1025 - 1021 - 1 +
    /// 21 = 24. Both rely on stage numbers running without gaps in a district and rising from one
    /// to the next. A number past the last district gives cell 0.
    /// </summary>
    public int GetSlotIndex(int stageIdx) =>
        _stageGroupDatas.Find(group => stageIdx < group.startStageIdx + group.count) is { } group ? stageIdx - group.startStageIdx - 1 + group.startIdx : 0;

    public void ScrollerJumpTo(int index) => _scroller.JumpTo(index);

    public void RefreshActiveCellViews() => _scroller.RefreshAllActiveSlot();

    /// <summary>Goes back to a stage that was reached before.</summary>
    public void OnClickEnter()
    {
        // _selectedRealIndex is still read after this call, so closing must not reset it.
        Quit();
        UIManager.Instance.QuitFullScreenWindow();
        UiBattleWindow.Instance?.SetActiveMenu(false);
        OnlineManager.Instance.SendEnterStage(_selectedRealIndex);
    }

    public void OnClickTop() => OnClickSlot(GetSlotIndex(UserManager.Instance.GetBestMainStageIndex()));

    public void OnClickGroupLeft() => SelectStageGroup(_selectedGroupIndex - 1);

    public void OnClickGroupLeftJump() => SelectStageGroup(_selectedGroupIndex - Jump);

    public void OnClickGroupRight() => SelectStageGroup(_selectedGroupIndex + 1);

    public void OnClickGroupRightJump() => SelectStageGroup(_selectedGroupIndex + Jump);

    /// <summary>A district that was passed shows its last stage, any other its first. Beyond either end there is nothing.</summary>
    public void SelectStageGroup(int index)
    {
        // A jump past an end lands on the outermost district: from position 3, ten back gives -7,
        // held at 0. If that one is selected already, nothing happens.
        index = Math.Clamp(index, 0, _stageGroupDatas.Count - 1);
        if (index == _selectedGroupIndex)
            return;
        var group = _stageGroupDatas[index];
        // Passed means that the district's last stage is reached: start 1021 with 30 stages asks
        // for 1050. The cell is then 21 - 1 + 29 = 49, otherwise 20.
        var isPassed = UserManager.Instance.GetBestMainStageIndex() >= group.startStageIdx + group.count - 1;
        OnClickSlot(group.startIdx - 1 + (isPassed ? group.count - 1 : 0));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _scroller.onInitializeItem = OnInitializeCell;
        _scroller.OnSnapped = OnClickSlot;
        var tables = TableManager.Instance;
        foreach (var stage in tables.StageTableData.Infos.Where(static stage => stage.stage_type == STAGE_TYPE.MAIN))
        {
            // Counted before a district is added, which is why startIdx begins at 1.
            _stageNum++;
            // Only the latest district is compared, so the stages of one district have to stand
            // together in the table; a district that came up again later would be added a second
            // time.
            if (_stageGroupDatas is not [.., var last] || last.index != stage.stage_group_idx)
            {
                _stageGroupDatas.Add(last = new StageGroupData
                {
                    index = stage.stage_group_idx,
                    nameIdx = tables.StageGroupTableData.FindData(stage.stage_group_idx)!.description_idx,
                    startStageIdx = stage.idx,
                    startIdx = _stageNum,
                });
            }
            last.count++;
        }
    }

    private void ShowStage(StageTable.StageData stage)
    {
        // The scenery is painted anew only when the background changes, as neighbouring stages may
        // share one.
        if (stage.bg_name != _currentStageName)
            StageScenery.Paint(_currentStageName = stage.bg_name, _objectStage);
        if (TableManager.Instance.StageScenarioInfoTableData.FindData(stage.idx) is not { } scenario)
            return;
        // The same Strays often come by themselves and with the boss.
        foreach (var monster in scenario.idle_monsters.Concat(scenario.wave_monsters).Select(static monster => monster.Id).Distinct())
        {
            // A boss takes its strength from a status row of its own, the others share the
            // scenario's base row.
            var isBoss = TableManager.Instance.ActorTableData.FindData(monster)?.actor_type == ACTOR_TYPE.BOSS;
            _spawnPool.CreateSlot<UiMonsterSlot>(_scrollMonsters.Content!.Owner)?.SetMonster(
                monster, [isBoss ? scenario.boss_base_status_idx : scenario.base_status_idx]);
        }
    }

    private void OnInitializeCell(UiBaseReuseSlot slot, int scrollIndex, int dataIndex)
    {
        // Locals instead of the _selected fields, because cells are filled for many stages and
        // must not move the selection.
        var realIdx = 0;
        var stageIdx = 0;
        var groupIdx = 0;
        GetStageIndex(dataIndex, ref realIdx, ref stageIdx, ref groupIdx);
        (slot as UiStageSlot)?.Set(dataIndex, realIdx, groupIdx, stageIdx, OnClickSlot);
    }
}
