/*
 * Shows one dungeon group with its scenery, floors, rewards, cost and party, and starts fights,
 * sweeps and ad rewards from it. SetDungeon is the way in: for a new group ShowGroup copies the
 * table row into the fields, InitializeDungeonStep picks the floor, and RefreshWindow draws what
 * depends on progress. Nearly all later actions end in RefreshWindow again, which reads the
 * cleared floor from the user data. Floors count from 1, while the scroll list counts from 0. Many
 * steps are virtual, so the order of these calls also matters to subclasses.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>One dungeon: its floors, the party that goes there, and the ways to fight, to sweep and to get another ticket.</summary>
public partial class UiDungeonWindow : UiBaseWindow
{
    internal const string Idle = "idle0";
    private const float LeastScale = 0.4f;
    private const float MostOfFrame = 0.84f;   // a giant stands below the title of the window
    private const float Foot = 0.85f;   // of the list: where the middle of the lowest of them stands, so that it is whole
    private const float ScrollSeconds = 0.3f;

    protected int _dungeonGroupIdx;
    protected int _stageGroupIdx;
    /// <summary>
    /// -1 means that no floor is chosen yet; InitializeDungeonStep then picks one.
    /// </summary>
    protected int _currentStep = -1;
    protected int _maxStep;
    protected int _clearCount;
    protected STAGE_CONTENTS_TYPE _stageType;
    protected DECK_TYPE _deckType;

    private readonly SingleRequest _adRequest = new();
    private List<EQUIP_TYPE>? _allowTypes;
    private FREE_REWARD_TYPE _adType;
    private FreeRewardTable.FreeRewardData? _adRewardData;
    protected RichText _textTitle;
    private RichText _textBattlePoint;
    protected RichText _textNotice;
    private RichText _textBossName;
    protected SceneObject _objectBossName;
    private SkeletonView _spineDungeon;
    private SceneObject _objectGround;
    private UiTransform _rectSpineFrame;
    private SceneObject _buttonDeck;
    private SceneObject _buttonAd;
    protected UiRequireCostSlot _requireCostSlot;
    private SceneObject? _objectTotalWar;
    protected UiTeamDeck _teamDeck;
    private UiSmallRanking? _smallRanking;

    // Only where there are floors.
    private readonly UiRewardSlot?[] _rewardSlots = new UiRewardSlot?[4];
    private SceneObject? _objectClear;
    private UiReuseScrollView? _scrollFloors;

    /// <summary>The figure is never shown larger.</summary>
    protected virtual float MostScale => 0.55f;

    /// <summary>So many are seen besides the chosen one.</summary>
    protected virtual int FloorsBelow => 3;

    /// <summary>The next opening builds everything anew.</summary>
    public override void Quit()
    {
        // No longer matches the group shown, so SetDungeon takes its building branch next time,
        // even for the same dungeon.
        _dungeonGroupIdx = 0;
        base.Quit();
    }

    /// <summary>Begins at the floor after the highest that was cleared.</summary>
    public virtual void SetDungeon(int index)
    {
        _textNotice.Text = TIME_TYPE.DAY.ToText();
        if (index == _dungeonGroupIdx)
        {
            // The same dungeon keeps its chosen floor; passing it through again holds it within
            // the range.
            SetCurrentStep(_currentStep);
        }
        else
        {
            // The group index and, through ShowGroup, the stage group must be in place before
            // InitializeDungeonStep, which looks up floors by the one and progress by the other.
            _dungeonGroupIdx = index;
            _currentStep = -1;
            var dungeon = TableManager.Instance.DungeonGroupTableData.FindData(index);
            _objectBossName.SetActive(dungeon is { boss_name_idx: not 0 });
            if (dungeon is not null)
                ShowGroup(dungeon);
            InitializeDungeonStep();
        }
        RefreshWindow();
    }

    public void InitializeDungeonStep()
    {
        _clearCount = UserManager.Instance.GetCurrentDungeonClearStep(_stageGroupIdx);
        // A missing or empty group leaves here with the old floor values. The last row supplies
        // the highest step, so the rows must be in ascending order.
        if (TableManager.Instance.DungeonStepTableData.FindGroupData(_dungeonGroupIdx) is not [.., var last] steps)
            return;
        _maxStep = last.step;
        // With 4 floors cleared this begins at 5. With 10 of 10 cleared it asks for 11, which
        // SetCurrentStep cuts to 10, so _maxStep has to be set before.
        SetCurrentStep(_currentStep == -1 ? _clearCount + 1 : _currentStep);
        _scrollFloors?.Fill(steps.Count);
        // Brings a floor further on to the foot of the list, so that the chosen one is in view.
        // With floor 5 of 20 chosen and 3 below, the index is 8; with floor 19, 22 is cut to 19,
        // the last index.
        _scrollFloors?.SetDataIndexPosition(Math.Clamp(_currentStep + FloorsBelow, 0, _maxStep - 1), Foot);
    }

    public override void RefreshWindow()
    {
        // Read again because a fight or sweep may have raised it since the last refresh.
        _clearCount = UserManager.Instance.GetCurrentDungeonClearStep(_stageGroupIdx);
        if (GetCurrentStepData() is not { } step)
            return;
        // A floor already cleared shows its repeat reward, a new one its first reward.
        var isCleared = _currentStep <= _clearCount;
        _objectClear?.SetActive(isCleared);
        if (TableManager.Instance.StageTableData.FindData(step.stage_idx) is { } stage)
            UiRewardSlot.Show(
                _rewardSlots, (isCleared ? stage.repeat_clear_reward : stage.first_clear_reward).ConvertAll(static reward => reward.ToOrbTicketReward()));
        var cost = TableUtil.GetStageClearCost(step.stage_idx);
        // Whether this slot is active is also the sign for a cost: RefreshCost and IsValidState
        // look at it, so it must be set before they run.
        _requireCostSlot.Owner.SetActive(cost is not null);
        if (cost is { } ticket)
            _requireCostSlot.SetCost(ticket);
        _scrollFloors?.RefreshAllActiveSlot();
        _scrollFloors?.MoveTo(_currentStep, ScrollSeconds, 1);
        UpdateAD();
        UpdateHeroDeck();
        RefreshCost();
        RefreshNotification();
    }

    /// <summary>The strip above shows what the dungeon costs.</summary>
    public virtual void RefreshCost()
    {
        if (_requireCostSlot.Owner.ActiveSelf)
            UiFullScreenTopBar.Opened?.SetCostTypes(_requireCostSlot.GetCost().RewardType, _requireCostSlot.GetCost().TableId);
    }

    public virtual void RefreshNotification()
    {
        if (TableManager.Instance.DungeonGroupTableData.FindData(_dungeonGroupIdx) is { } dungeon)
            NotificationManager.Instance.SetNotification(
                UI_NOTIFICATION_TYPE.BUTTON_DUNGEON_START, NotificationManager.Instance.IsOn(dungeon.noti_type));
    }

    /// <summary>
    /// The inner Max keeps the upper bound at 1 or more; with _maxStep still 0, Math.Clamp would
    /// otherwise throw.
    /// </summary>
    public virtual void SetCurrentStep(int step) => _currentStep = Math.Clamp(step, 1, Math.Max(_maxStep, 1));

    public virtual void UpdateHeroDeck()
    {
        var hasDeck = _deckType != DECK_TYPE.NONE;
        if (hasDeck)
            _teamDeck.SetDeck(_deckType);
        _buttonDeck.SetActive(hasDeck);
        _teamDeck.Owner.SetActive(hasDeck);
        _objectTotalWar?.SetActive(!hasDeck);
        UpdateBattlePoint();
    }

    /// <summary>Where all fight, everybody's strength counts.</summary>
    public void UpdateBattlePoint()
    {
        var user = UserManager.Instance;
        // HUGE is tested first, so it counts all heroes even if a deck type is set. With neither,
        // the sum is zero.
        var sum = _stageType == STAGE_CONTENTS_TYPE.HUGE ? user.GetBattlePointOfAll()
            : _deckType != DECK_TYPE.NONE ? user.GetBattlePointByDeck(_deckType)
            : BigInteger.Zero;
        _textBattlePoint.Text = sum.ToDamagePrice();
    }

    public void UpdateAD()
    {
        // Null for a dungeon without an ad reward, which hides the button and makes OnClickAd
        // return at once.
        _adRewardData = _adType == FREE_REWARD_TYPE.NONE ? null : TableManager.Instance.FreeRewardTableData.FindData(_adType);
        _buttonAd.SetActive(_adRewardData is { } reward && UserManager.Instance.GetTimeStampCanPay(reward.time_stamp_event_type, out _));
    }

    /// <summary>Whether a fight or a sweep can begin; the player hears what is missing.</summary>
    public virtual bool IsValidState(bool isSweep)
    {
        // A hidden cost slot means there is nothing to pay, so its validity is then not asked for.
        if (_requireCostSlot is { Owner.ActiveSelf: true, IsValid: false })
        {
            UiUtil.SetSimpleMessage(StringId.CANNOT_AFFORD_YET);
            return false;
        }
        if (isSweep)
            return IsValidStageState();
        // A fight is refused while a stage result window is open; a sweep has returned above and
        // is not held back by it.
        if (!UiUtil.IsOpenedStageResultWindow())
            return true;
        UiUtil.SetSimpleMessage(StringId.CANNOT_GO_IN);
        return false;
    }

    /// <summary>Only what was won once can be swept.</summary>
    public virtual bool IsValidStageState()
    {
        if (UserManager.Instance.GetCurrentDungeonClearStep(_stageGroupIdx) > 0)
            return true;
        UiUtil.SetSimpleMessage(StringId.WIN_ONCE_YOURSELF);
        return false;
    }

    public virtual void OnClickChallenge()
    {
        // The stage is looked up first, so without one nothing happens and no message appears.
        if (TableManager.Instance.StageTableData.FindData(GetCurrentStageIdx()) is { } stage && IsValidState(isSweep: false))
            Battles.Enter(stage.stage_type == STAGE_TYPE.TOTAL_WAR ? BATTLE_TYPE.TOTALWAR : BATTLE_TYPE.DUNGEON, stage.idx, _deckType, _dungeonGroupIdx);
    }

    public virtual void OnClickSweep()
    {
        // Brings _clearCount and the cost up to date first, as the check uses the cost and
        // GetMaxSweepStageIdx the count.
        RefreshWindow();
        if (IsValidState(isSweep: true))
            UIManager.Instance.OpenWindow<UiStageSweepPopupWindow>()?.SetStageSweepInfo(BATTLE_TYPE.DUNGEON, GetMaxSweepStageIdx());
    }

    public virtual void OnClickAd()
    {
        if (_adRewardData is not { } reward)
            return;
        // Asked again at the press, because the button shows the state of the last refresh and the
        // reward may have been taken since.
        if (!UserManager.Instance.GetTimeStampCanPay(reward.time_stamp_event_type, out _))
            UiUtil.SetSimpleMessage(StringId.NOTHING_TO_CLAIM);
        else if (reward.require_watch_ad != 0)
            AdManager.TryShowRewardedAd($"Dungeon_{_stageGroupIdx}", TakeAdReward);
        else
            TakeAdReward();
    }

    public DungeonStepTable.DungeonStepData? GetCurrentStepData() =>
        TableManager.Instance.DungeonStepTableData.FindData(_dungeonGroupIdx, _currentStep);

    /// <summary>
    /// 0 when the group has no row for the chosen floor.
    /// </summary>
    public int GetCurrentStageIdx() => GetCurrentStepData()?.stage_idx ?? 0;

    /// <summary>The highest floor that was cleared, whichever is chosen.</summary>
    public int GetMaxSweepStageIdx() =>
        _clearCount < 1 ? 0 : TableManager.Instance.DungeonStepTableData.FindData(_dungeonGroupIdx, _clearCount)?.stage_idx ?? 0;

    public void OnClickChangeDeck()
    {
        if (_deckType != DECK_TYPE.NONE)
            UiHeroDeckPopupWindow.OpenDeck(_deckType, RefreshWindow, _allowTypes);
    }

    public void OnClickDungeonFloorSlot(UiDungeonFloorSlot slot)
    {
        // With 4 floors cleared, floor 5 can be chosen and floor 6 is refused.
        if (slot.GetCachedSlotStep() > _clearCount + 1)
        {
            UiUtil.SetSimpleMessage(StringId.CLEAR_LOWER_FLOORS);
            return;
        }
        SetCurrentStep(slot.GetCachedSlotStep());
        RefreshWindow();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _scrollFloors?.onInitializeItem = OnInitializeFloorSlot;
    }

    protected void ShowGroup(DungeonGroupTable.DungeonGroupData dungeon)
    {
        _stageGroupIdx = dungeon.stage_group_idx;
        _stageType = dungeon.stage_type;
        _deckType = dungeon.deck_type;
        _adType = dungeon.ad_reward;
        // An empty list becomes null, so the deck window gets either a list with entries or none.
        _allowTypes = dungeon.allow_hero_type is { Count: > 0 } types ? types : null;
        _textTitle.SetLocalizeText(dungeon.title_idx);
        _textBossName.SetLocalizeText(dungeon.boss_name_idx);
        _spineDungeon.SetUi(dungeon.spine_type, Idle, matchRectTrans: true);
        // The frame has to know how large it is, and a new window has no size yet.
        Layout.RebuildNow((Owner.GetAbove<UiPopupWindow>()?.Owner ?? Owner).Ui);
        var view = _spineDungeon.Owner.Ui;
        // target_display_scale counts in ten-thousandths. A figure 1000 high in a frame of 600
        // with 8000 gives 0.6 * 0.8 = 0.48; with 10000 it gives 0.6, which MostScale cuts to 0.55.
        var scale = Math.Clamp(_rectSpineFrame.Height / view.Height * dungeon.target_display_scale / 10000, LeastScale, MostScale);
        view.LocalScale = new(scale, scale, 1);
        view.AnchoredPosition = new(view.AnchoredPosition.X, dungeon.target_pos_y);
        // LeastScale can leave a tall figure larger than the frame. At 2000 high and scale 0.4 it
        // takes 800, while a frame of 600 allows 504, so its parent is shrunk to 0.63. The
        // figure's own scale stays as set above.
        var fitted = Math.Min(1, _rectSpineFrame.Height * MostOfFrame / (view.Height * scale));
        view.Owner.Parent!.Ui.LocalScale = new(fitted, fitted, 1);
        StageScenery.Paint(dungeon.image_bg.Replace("strip_", null), _objectGround);   // lists show a strip of the same landscape
        _smallRanking?.Owner.SetActive(dungeon.rank_type != RANK_TYPE.NONE);
        if (dungeon.rank_type != RANK_TYPE.NONE)
            _smallRanking?.SetSmallRanking(dungeon.rank_type);
    }

    private void OnInitializeFloorSlot(UiBaseReuseSlot slot, int scrollIndex, int dataIndex)
    {
        if (slot is not UiDungeonFloorSlot floor)
            return;
        // Index 0 is floor 1. The slots are reused, so number, state and selection are all set
        // each time.
        floor.InitializeSlot(dataIndex + 1, _clearCount, OnClickDungeonFloorSlot);
        floor.SetSelectState(_currentStep);
    }

    private void TakeAdReward() => _adRequest.Send<NetReceiveFreeReward>(
        callback => OnlineManager.Instance.SendReceiveFreeReward(_adType, callback), OnlineManager.Instance.OnReceiveReceiveFreeReward, ev =>
        {
            // The window may have been closed while the request was under way. The refresh comes
            // before the reward list opens, so the ad button behind it is already up to date.
            if (!ev.IsOk || !this.IsAlive())
                return;
            RefreshWindow();
            UiUtil.OpenRewardList(ev.rewardList);
        });
}

/// <summary>A floor of a dungeon in its list.</summary>
public class UiDungeonFloorSlot : UiBaseReuseSlot
{
    protected RichText _textFloor;
    private SceneObject _objectSelect;
    private SceneObject _objectCleared;
    private SceneObject _objectLock;
    private Color _colorActive = Color.White;
    private Color _colorLock = new(0.6f, 0.62f, 0.78f, 1);
    private Action<UiDungeonFloorSlot>? _onClick;
    private int _cachedSlotStep;

    public enum STATE_TYPE
    {
        CLEARED, UNLOCKED, LOCK, MAX,
    }

    public void InitializeSlot(int slotStep, int achieveStep, Action<UiDungeonFloorSlot>? action)
    {
        _cachedSlotStep = slotStep;
        _onClick = action;
        _textFloor.Text = StringId.FLOOR(slotStep);
        // With 4 floors cleared, floor 4 is CLEARED, 5 is UNLOCKED and 6 is LOCK.
        SetState(slotStep <= achieveStep ? STATE_TYPE.CLEARED : slotStep == achieveStep + 1 ? STATE_TYPE.UNLOCKED : STATE_TYPE.LOCK);
    }

    public void SetState(STATE_TYPE type)
    {
        _textFloor.Color = type == STATE_TYPE.LOCK ? _colorLock : _colorActive;
        _objectCleared.SetActive(type == STATE_TYPE.CLEARED);
        _objectLock.SetActive(type == STATE_TYPE.LOCK);
    }

    /// <summary>
    /// Compares with the stored step, so InitializeSlot has to run first.
    /// </summary>
    public void SetSelectState(int selectStep) => _objectSelect.SetActive(selectStep == _cachedSlotStep);

    public int GetCachedSlotStep() => _cachedSlotStep;

    public void OnClick() => _onClick?.Invoke(this);
}
