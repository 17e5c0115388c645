/*
 * Shows the dispatch level with its progress and reward, and the errands with the heroes who are
 * out on them. RefreshWindow redraws it all: it works out how full the level is, then gives each
 * slot its record and the stage that locks it. From then on a slot follows the time by itself in
 * OnFrame, and its mission card draws the rewards with the bonus. Claiming, calling back and
 * levelling up go out as requests through OnlineManager. A separate window adds up the weights of
 * a level's missions into odds for each grade.
 */
namespace Quellmoor.Game;

/// <summary>Errands for pairs of heroes, and the level that all errands together have reached.</summary>
public sealed class UiDispatchPopupWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private RichText _textLevel;
    private RichText _textMarkLevel;
    private UiExpProgress _expProgress;
    private SceneObject _objectReward;
    private UiRewardSlot _rewardSlot;
    private readonly UiDispatchSlot[] _dispatchSlots = new UiDispatchSlot[3];
    private int _dispatchLevel;
    private bool _isFull;

    /// <summary>When the next of those who are out are back.</summary>
    public DateTime FirstReturn => _dispatchSlots.Min(static slot => slot.End);

    public override void Open()
    {
        base.Open();
        RefreshWindow();
    }

    public override void RefreshWindow()
    {
        var levels = TableManager.Instance.DispatchLevelTableData;
        var player = UserManager.Instance.PlayerData;
        _dispatchLevel = player?.dispatch_level ?? 0;
        // The highest level is the one after which the table has no further row.
        var isHighest = levels.FindData(_dispatchLevel + 1) is null;
        _textLevel.Text = isHighest ? $"Lv. {_dispatchLevel} ({StringId.HIGHEST})" : $"Lv. {_dispatchLevel}";
        _textMarkLevel.Text = $"{_dispatchLevel}";
        // A level without a row leaves the bar, the reward and _isFull as they were; the slots are
        // refreshed all the same.
        if (levels.FindData(_dispatchLevel) is { } row)
        {
            // The table's exp runs on from level to level, so the bar covers only the part since
            // the row before. With rows at 100 and 250 and 160 exp, it is (160 - 100) / (250 -
            // 100) = 0.4. With no row before, it starts from 0.
            var before = levels.FindData(_dispatchLevel - 1)?.exp ?? 0;
            var rate = isHighest ? 1 : (player!.dispatch_exp - before) / (float)(row.exp - before);
            _isFull = rate >= 1;
            _expProgress.SetExp(rate);
            _objectReward.SetActive(row.reward_list.Count > 0);
            if (row.reward_list is [var reward, ..])
                _rewardSlot.SetRewardSlot(reward, OnClickReward);
        }
        RefreshSlots();
    }

    public void OnClickReward(UiRewardSlot slot)
    {
        // Sends the level to be reached, not the present one: 4 while at level 3.
        if (_isFull)
            OnlineManager.Instance.SendDispatchLevelEnhance(_dispatchLevel + 1);
        else
            UiUtil.SetSimpleMessage(StringId.RUN_MORE_ERRANDS);
    }

    public void OnClickMissionChance() => UIManager.Instance.OpenWindow<UiDispatchMissionChanceWindow>()?.Setup(_dispatchLevel);

    /// <summary>For missions that point at an errand: the first on which nobody is yet. None when all are out.</summary>
    public Button? GetFirstSlotButton() => Array.Find(_dispatchSlots, static slot => slot.IsFree)?.ButtonSend;

    /// <summary>Of the first errand from which somebody is back.</summary>
    public Button? FindClaimButton() => Array.Find(_dispatchSlots, static slot => slot.End <= TimeManager.Instance.UTCNow)?.ButtonClaim;

    private void RefreshSlots()
    {
        var records = UserManager.Instance.DispatchSlotDatas;
        // Records belong to slots by their position. The shorter of the two sets the end, so slots
        // without a record keep their state.
        for (var i = 0; i < Math.Min(_dispatchSlots.Length, records.Count); i++)
        {
            _dispatchSlots[i].Setup(records[i]);
            // These rows are numbered from 1, so slot 0 reads row 1. A missing row gives 0, which
            // SetBlockStage takes as not locked.
            _dispatchSlots[i].SetBlockStage(TableManager.Instance.DispatchSlotTableData.FindData(i + 1)?.lock_stage_idx ?? 0);
        }
    }
}

/// <summary>An errand of the day, and how far those are who went.</summary>
public sealed class UiDispatchSlot : Component
{
    private readonly UiHeroDispatchSlot[] _heroSlots = new UiHeroDispatchSlot[2];
    private UiDispatchMissionCard _missionCard;
    private RichText _textBonus;
    private RichText _textProgressTime;
    private RichText _textBlocked;
    private SceneObject _objectOffered;
    private SceneObject _objectDispatched;
    private SceneObject _objectCompleteButton;
    private SceneObject _objectCancelButton;
    private SceneObject _objectBlocked;
    private UiExpProgress _dispatchProgress;
    private NetDispatchSlotData? _slotData;
    private int _requireTime;
    private EverySecond _everySecond;

    public Button ButtonSend { get; set; }

    public Button ButtonClaim => _objectCompleteButton.Get<Button>()!;

    /// <summary>When those who went are back; never while nobody is out.</summary>
    public DateTime End => _slotData is { dispatch_level: > 0 } slot ? slot.dispatch_date.AddSeconds(_requireTime) : DateTime.MaxValue;

    public bool IsFree => _objectOffered.ActiveSelf && !_objectBlocked.ActiveSelf;

    /// <summary>An errand that nobody knows leaves the slot as it was.</summary>
    public void Setup(NetDispatchSlotData slotData)
    {
        if (TableManager.Instance.DispatchMissionTableData.FindData(slotData.mission_idx) is not { } mission)
            return;
        _slotData = slotData;
        // Both fields have to be set before UpdateProgress, which measures from the record's start
        // against this time.
        _requireTime = mission.require_time;
        var isAway = slotData.dispatch_level > 0;
        var bonus = 0;
        _objectDispatched.SetActive(isAway);
        _objectOffered.SetActive(!isAway);
        if (isAway)
        {
            _heroSlots[0].SetHero(slotData.hero_idx_0, null);
            _heroSlots[1].SetHero(slotData.hero_idx_1, null);
            // Drawn at once; otherwise the bar and the buttons would wait for the next second.
            UpdateProgress();
            bonus = Errands.GetRewardBonus(mission, [slotData.hero_idx_0, slotData.hero_idx_1], TableManager.Instance, out _, out _);
        }
        // Set comes before SetBonus, which takes the reward list from the mission stored here.
        _missionCard.Set(mission);
        _missionCard.SetBonus(bonus);
        // The parent is switched, so what surrounds the text goes with it when there is no bonus.
        _textBonus.Owner.Parent!.SetActive(bonus > 0);
        _textBonus.Text = $"+{bonus * 100}%";
    }

    public void SetBlockStage(int stageIdx)
    {
        // Stage 0 stands for no condition; any other has to be cleared first.
        var isBlocked = stageIdx > 0 && !UserManager.Instance.GetStageCleared(stageIdx);
        _objectBlocked.SetActive(isBlocked);
        if (isBlocked)
            _textBlocked.Text = StringId.OPENED_BY(TableUtil.GetStageName(stageIdx));
    }

    public void OnClickSlot()
    {
        if (_slotData is { } slot)
            UIManager.Instance.OpenWindow<UiDispatchFormationPopupWindow>()?.Setup(slot.slot_index, slot.mission_idx);
    }

    /// <summary>
    /// Needs a record from an earlier Setup, as OnClickCancel does.
    /// </summary>
    public void OnClickComplete() => OnlineManager.Instance.SendDispatchMissionReward(_slotData!.slot_index);

    public void OnClickCancel()
    {
        // Read before the question is asked: if a refresh replaces the record meanwhile, the
        // answer still concerns the errand that was pressed.
        var slotIndex = _slotData!.slot_index;
        UiUtil.Ask(StringId.CALL_BACK, () => OnlineManager.Instance.SendDispatchMissionCancel(slotIndex));
    }

    protected override void OnFrame()
    {
        // Elapse stands first so that it is called in each frame, even while nobody is out and the
        // second test fails.
        if (_everySecond.Elapse() && _slotData is { dispatch_level: > 0 })
            UpdateProgress();
    }

    private void UpdateProgress()
    {
        // 900 s into an errand of 3600 s, the bar stands at 0.25, 2700 s are left and the cancel
        // button shows. From 3600 s on, the claim button takes its place.
        var elapsed = (TimeManager.Instance.UTCNow - _slotData!.dispatch_date).TotalSeconds;
        var isDone = elapsed >= _requireTime;
        _dispatchProgress.SetExp((float)(elapsed / _requireTime));
        _textProgressTime.Text = UiUtil.ToRequireTime(_requireTime - (int)elapsed);
        _objectCompleteButton.SetActive(isDone);
        _objectCancelButton.SetActive(!isDone);
    }
}

/// <summary>What an errand is about, whom it asks for and what it brings.</summary>
public sealed class UiDispatchMissionCard : Component
{
    private readonly UiRewardSlot[] _rewardSlots = new UiRewardSlot[3];
    private RichText _textName;
    private RichText _textRequireTime;
    private RichText _textGrade;
    private RichText _textTypeName;
    private RichText _textHeroGrade;
    private Image _imageBanner;
    private Image _imageEquipType;
    private DispatchMissionTable.DispatchMissionData _mission;

    public void Set(DispatchMissionTable.DispatchMissionData mission)
    {
        _mission = mission;
        _textName.Text = LocalizeUtil.GetText(mission.name_idx);
        _textRequireTime.Text = UiUtil.ToRequireTime(mission.require_time);
        _textGrade.Text = UiUtil.ToOrbEquipmentGradeText(mission.grade);
        // Whatever is not listed is labelled as a mace errand, so a new weapon type needs its own
        // line.
        _textTypeName.Text = mission.hero_weapon_type switch
        {
            EQUIP_TYPE.DAGGER => StringId.DAGGER_HEROES,
            EQUIP_TYPE.SWORD => StringId.SWORD_HEROES,
            EQUIP_TYPE.BOW => StringId.BOW_HEROES,
            EQUIP_TYPE.STAFF => StringId.STAFF_HEROES,
            _ => StringId.MACE_HEROES,
        };
        _textHeroGrade.Text = UiUtil.ToEntityGradeName(mission.hero_grade);
        _imageBanner.Sprite = AtlasManager.Instance.GetSprite(SPRITE_ATLAS_TYPE.Contents, mission.banner_name);
        _imageEquipType.Sprite = UiUtil.FindItemEquipTypeSprite(mission.hero_weapon_type);
    }

    /// <summary>The errand brings its rewards once, and that many times more.</summary>
    public void SetBonus(int bonus) => _rewardSlots.Fill(_mission.reward_list, (slot, reward) =>
    {
        reward.Multiply(bonus + 1);
        slot.SetRewardSlot(reward);
    });
}

/// <summary>How often errands of each grade come, level by level.</summary>
public sealed class UiDispatchMissionChanceWindow : UiPopupWindow, IModalWindow, IAddToEscape, IDontForcedQuit
{
    private const int MAX_GRADE = 10;
    private const int LastLevel = 10;

    private readonly RichText[] _textChances = new RichText[MAX_GRADE];
    private RichText _textLevel;
    private Button _buttonLeft;
    private Button _buttonRight;
    private int _level;

    /// <summary>
    /// Needs a level that has a row in the level table. The arrows call it again with the level
    /// beside it.
    /// </summary>
    public void Setup(int level)
    {
        _level = level;
        _textLevel.Text = $"Lv. {level}";
        // Offered only within 1 to LastLevel, because OnClickLeft and OnClickRight do not check
        // the range themselves.
        UiUtil.SetArrow(_buttonLeft, level > 1);
        UiUtil.SetArrow(_buttonRight, level < LastLevel);
        var tables = TableManager.Instance;
        var totals = new double[MAX_GRADE];
        var sum = 0.0;
        foreach (var entry in tables.DispatchMissionGroupTableData.FindGroupData(tables.DispatchLevelTableData.FindData(level)!.mission_group_idx) ?? [])
        {
            // Every entry counts towards the sum, even one whose mission is not in the table; the
            // odds shown then add up to less than 100%.
            sum += entry.ratio;
            // Grades start at 1 and the array at 0: grade 3 adds to index 2. A grade above
            // MAX_GRADE would fall outside.
            if (tables.DispatchMissionTableData.FindData(entry.mission_idx) is { } mission)
                totals[mission.grade - 1] += entry.ratio;
        }
        // The ratios are weights, so a grade with 30 of 120 has 25%. The format multiplies by 100
        // itself and keeps up to three decimals.
        for (var i = 0; i < MAX_GRADE; i++)
            _textChances[i].Text = (totals[i] / sum).ToString("0.###%", LocalizeUtil.Numbers);
    }

    public void OnClickLeft() => Setup(_level - 1);

    public void OnClickRight() => Setup(_level + 1);
}
