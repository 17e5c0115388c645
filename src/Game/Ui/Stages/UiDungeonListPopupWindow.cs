/*
 * Lists the dungeon groups that belong to the window's tab type and opens the chosen one. Open
 * collects and sorts the groups once, works out which can be entered, and then spawns a slot for
 * each shown group, reached or not. Slots are numbered by the whole list, while the dungeon window
 * counts in the list of enterable groups, so OnClickListSlot translates between the two. A slot
 * looks its group up in the table by index and refreshes its cost and notifications from the
 * player's progress.
 */
namespace Quellmoor.Game;

/// <summary>What there is to explore: dungeons, special dungeons or challenges, whichever the window is for.</summary>
public class UiDungeonListPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, IDontForcedQuit
{
    public enum TAB_TYPE
    {
        DUNGEON, SPECIAL, MINIGAME,
    }

    protected TAB_TYPE _tabType;
    protected List<DungeonGroupTable.DungeonGroupData> _listGroupData = [];
    /// <summary>
    /// Holds group indexes in the order of _listGroupData, but without those not yet reached, so
    /// positions in the two lists can differ.
    /// </summary>
    protected readonly List<int> _enabledDungeonData = [];
    private readonly List<UiDungeonListSlot> _dungeonSlots = [];
    private SpawnPool _spawnPool;
    private ScrollView _scrollView;

    /// <summary>The groups that can be entered.</summary>
    public List<int> GroupDatas => _enabledDungeonData;

    public bool RequireHalfMute() => true;

    public override void Open()
    {
        base.Open();
        UiTweenWindowLoading.OpenFullScreen(Owner);
        // Built at the first opening and kept after that; a later change of _tabType would not
        // change the groups.
        if (_listGroupData.Count == 0)
            _listGroupData = [.. TableManager.Instance.DungeonGroupTableData.Infos.Where(IsShown).OrderBy(static dungeon => dungeon.order)];
        // Worked out at each opening, since the player may have cleared more stages in between.
        SetEnabledGroup();
        CreateSlots($"Ui{_tabType switch { TAB_TYPE.SPECIAL => "SpecialDungeon", TAB_TYPE.MINIGAME => "Minigame", _ => "Dungeon" }}ListSlot");
    }

    public override void Quit()
    {
        ClearSlots();
        base.Quit();
    }

    public override void RefreshWindow()
    {
        foreach (var slot in _dungeonSlots)
            slot.Refresh();
    }

    public virtual void SetEnabledGroup()
    {
        _enabledDungeonData.Clear();
        foreach (var dungeon in _listGroupData)
        {
            // Special dungeons skip the stage requirement.
            if (dungeon.stage_type == STAGE_CONTENTS_TYPE.SP_DUNGEON || IsReached(dungeon))
                _enabledDungeonData.Add(dungeon.idx);
        }
    }

    /// <summary>Fills the list anew: the way back from a dungeon opens one that is still there.</summary>
    public virtual void CreateSlots(string name)
    {
        ClearSlots();
        foreach (var (i, dungeon) in _listGroupData.Index())
        {
            var slot = _spawnPool.Spawn(name, _scrollView.Content!.Owner)!.Get<UiDungeonListSlot>()!;
            slot.SlotIndex = i;
            slot.Set(dungeon.idx, OnClickListSlot);
            _dungeonSlots.Add(slot);
        }
        // A place is painted as large as it is.
        Layout.RebuildNow(Owner.Ui);
        // A second pass, because ShowPlace divides by sizes that are right only after the layout
        // was rebuilt with all slots in it.
        foreach (var slot in _dungeonSlots)
            slot.ShowPlace();
    }

    /// <summary>
    /// If groups 10, 20 and 30 are listed and 20 is not reached, the slot at 2 stands for group 30,
    /// which is at 1 among the enterable ones.
    /// </summary>
    public virtual void OnClickListSlot(UiDungeonListSlot slot) =>
        UIManager.Instance.OpenWindow<UiDungeonPopupWindow>()?.SetDungeonTab(_enabledDungeonData.IndexOf(_listGroupData[slot.SlotIndex].idx));

    private void ClearSlots()
    {
        _spawnPool.DespawnAll();
        _dungeonSlots.Clear();
    }

    /// <summary>
    /// The switch binds tighter than ==, so the tab is compared with its result. Order 0 keeps a
    /// group out of the list, and a type without a tab gives -1, which equals no tab.
    /// </summary>
    private bool IsShown(DungeonGroupTable.DungeonGroupData dungeon) => dungeon.order != 0 && _tabType == dungeon.stage_type switch
    {
        STAGE_CONTENTS_TYPE.TOWER or STAGE_CONTENTS_TYPE.DUNGEON or STAGE_CONTENTS_TYPE.HUGE => TAB_TYPE.DUNGEON,
        STAGE_CONTENTS_TYPE.SP_DUNGEON => TAB_TYPE.SPECIAL,
        STAGE_CONTENTS_TYPE.MINIGAME => TAB_TYPE.MINIGAME,
        _ => (TAB_TYPE)(-1),
    };

    /// <summary>
    /// required_stage_idx is a key of the contents table, whose row names the main stage to reach.
    /// Without such a row the dungeon counts as not reached.
    /// </summary>
    private static bool IsReached(DungeonGroupTable.DungeonGroupData dungeon) =>
        TableManager.Instance.ContentsTableData.FindData(dungeon.required_stage_idx) is { } content
        && UserManager.Instance.GetBestMainStageIndex() >= content.stage_idx;
}

/// <summary>One dungeon in the list: what it costs, when that is refilled, and whether it is open yet.</summary>
public class UiDungeonListSlot : Component
{
    private RichText _textName;
    private UiTimer? _timerCharge;
    protected RichText _textExplanation;
    private Image _imageContent;
    private Image? _imageGround;
    private SceneObject? _objectGround;
    private SkeletonView? _spineTarget;
    protected UiRequireCostSlot _requireCostSlot;
    private UiNotifyTarget _notifyTarget;
    private Action<UiDungeonListSlot>? _onClickSlot;

    protected int _groupIdx;

    /// <summary>Its place in the whole list.</summary>
    public int SlotIndex { get; set; }

    public STAGE_CONTENTS_TYPE StageType { get; private set; }

    public virtual void Set(int index, Action<UiDungeonListSlot> ev)
    {
        _groupIdx = index;
        _onClickSlot = ev;
        if (TableManager.Instance.DungeonGroupTableData.FindData(index) is { } dungeon)
        {
            // Must be set before SetChargeTimeText and Refresh, which both choose by it.
            StageType = dungeon.stage_type;
            SetChargeTimeText();
            _textName.SetLocalizeText(dungeon.title_idx);
            _textExplanation.SetLocalizeText(dungeon.explanation_idx);
            _imageContent.Sprite = AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Contents, dungeon.image_tab);
            _imageGround?.Sprite = Sprites.Find(dungeon.image_bg);
            _notifyTarget.SetNotifyType(dungeon.noti_type);
        }
        Refresh();
    }

    /// <summary>A large card shows the whole place in place of a strip, and who is met there.</summary>
    public void ShowPlace()
    {
        if (_objectGround is null || _spineTarget is null || TableManager.Instance.DungeonGroupTableData.FindData(_groupIdx) is not { } dungeon)
            return;
        // Dropping the prefix turns "strip_forest" into "forest", the name of the full picture.
        StageScenery.Paint(dungeon.image_bg.Replace("strip_", null), _objectGround);
        _spineTarget.SetUi(dungeon.spine_type, UiDungeonWindow.Idle, matchRectTrans: true);
        var (figure, room) = (_spineTarget.Owner.Ui, _spineTarget.Owner.Parent!.Ui);
        // Fits the figure into its parent without enlarging it: 400 by 600 in a room of 300 by 300
        // gives 0.75 and 0.5, so 0.5; in a room of 800 by 900 it stays at 1.
        var scale = Math.Min(Math.Min(room.Width / figure.Width, room.Height / figure.Height), 1);
        figure.LocalScale = new(scale, scale, 1);
    }

    public virtual void Refresh()
    {
        if (TableManager.Instance.DungeonGroupTableData.FindData(_groupIdx) is not { } dungeon)
            return;
        switch (StageType)
        {
            case STAGE_CONTENTS_TYPE.TOWER or STAGE_CONTENTS_TYPE.DUNGEON or STAGE_CONTENTS_TYPE.GUILD or STAGE_CONTENTS_TYPE.HUGE:
                var steps = TableManager.Instance.DungeonStepTableData;
                var cleared = UserManager.Instance.GetCurrentDungeonClearStep(dungeon.stage_group_idx);
                // The cost is that of the next floor. When all are cleared there is no next row,
                // so the highest cleared floor is taken: 7 of 10 gives floor 8, 10 of 10 gives
                // floor 10.
                if ((steps.FindData(_groupIdx, cleared + 1) ?? steps.FindData(_groupIdx, cleared)) is { } step
                    && TableUtil.GetStageClearCost(step.stage_idx) is { } cost)
                    _requireCostSlot.SetCost(cost);
                NotificationManager.Instance.RefreshToken(dungeon.token_idx);
                break;
            case STAGE_CONTENTS_TYPE.MINIGAME:
                _requireCostSlot.Owner.SetActive(false);
                NotificationManager.Instance.RefreshMinigame();
                break;
        }
    }

    /// <summary>Challenges cost nothing that has to be refilled.</summary>
    public void SetChargeTimeText()
    {
        _timerCharge?.Owner.SetActive(StageType != STAGE_CONTENTS_TYPE.MINIGAME);
        _timerCharge?.SetTimeText(static end => $"{StringId.REFILLED_IN} {UiUtil.ToRemainTimeText(end)}");
        // The method hands itself over as the callback, so that NextDay is read anew when the
        // timer calls it.
        _timerCharge?.Set(TimeManager.Instance.NextDay, SetChargeTimeText);
    }

    /// <summary>Shows words in place of the time.</summary>
    protected void ShowCharge(string words)
    {
        // The timer is cleared first, so that it does not write the remaining time over these
        // words.
        _timerCharge?.Clear();
        _timerCharge?.Owner.Get<RichText>()?.Text = words;
    }

    public void OnClickSlot() => _onClickSlot?.Invoke(this);
}
