/*
 * Runs the training window: three tiers of five weapon slots, the progress of the rank and the
 * requests to the server. Open initialises the slots, fills the window, scrolls to the present
 * tier and dresses the figures. A slot gives its presses to EnhanceManager together with
 * OnFinishVirtualEnhance, which sends the level reached; answers pass through OnlineManager before
 * the window is refreshed. The totals that RefreshUi stores decide whether the rank can rise and
 * whether there is anything to reset.
 */
namespace Quellmoor.Game;

/// <summary>The heroine and her companions train with five weapons. When all have come as far as the rank allows, it can rise.</summary>
public sealed partial class UiTrainingPopupWindow : UiPopupWindow, IFullScreen, IAddToEscape, ITutorialChangeTabWindow, IDontForcedQuit
{
    /// <summary>How many levels a press raises.</summary>
    public enum OPTION_TYPE
    {
        /// <summary>
        /// The first three values are indices into the slot's steps of 1, 10 and 100, and
        /// OnClickOption casts a tab index to them, so tabs, values and steps share one order.
        /// </summary>
        ONE, TEN, HUNDRED, MAX,
    }

    private const int MAX_RANK = 30;
    private const int Weapons = 5;
    private const float SliderSeconds = 0.25f;
    private const float RankUpDelay = 0.3f;
    private const float BurstSize = 0.25f;
    private const float WidthOfLight = 360;

    private static readonly Color resting = new(0.84f, 0.86f, 0.94f);   // darker letters are lost on the grey button
    /// <summary>
    /// Entry i goes to slot i of the tier, so the place in the list decides which weapon stands
    /// where, not the size of the number.
    /// </summary>
    private static readonly int[] trainingTableIdxArray1 = [2000, 1000, 3000, 4000, 5000];
    private static readonly int[] trainingTableIdxArray2 = [7000, 6000, 8000, 9000, 10000];
    private static readonly int[] trainingTableIdxArray3 = [12000, 11000, 13000, 14000, 15000];

    private readonly UiTrainingSlot[] _trainingSlot1 = new UiTrainingSlot[Weapons];
    private readonly UiTrainingSlot[] _trainingSlot2 = new UiTrainingSlot[Weapons];
    private readonly UiTrainingSlot[] _trainingSlot3 = new UiTrainingSlot[Weapons];
    private Slider _sliderRankProgress;
    private RichText _textCurrentRank;
    private RichText _textRankProgress;
    private RichText _textRankUp;
    private Button _buttonRankUp;
    private UiTransform _groupRank;
    private UiBaseMenuTab _optionTab;
    private ScrollView _scrollTrainingSlots;
    private UiTransform _groupTrainingSlots;
    private SceneObject _gradeBanner1;
    private SceneObject _gradeBanner2;
    private SceneObject _gradeBanner3;
    private SceneObject? _imageBg2;
    private SceneObject? _imageBg3;
    private SkeletonView _spineEnhanceSlot;
    private OPTION_TYPE _currentOptionType;
    private int _minTotalLevel;
    private int _totalTrainingMasteryLevel;

    private UiTrainingSlot[][] Tiers => [_trainingSlot1, _trainingSlot2, _trainingSlot3];

    public override void Open()
    {
        base.Open();
        UiFullScreenTopBar.Opened?.SetCostTypes(REWARD_TYPE.TRAINING_POINT, 0);
        RefreshOn(REFRESH_EVENT_TYPE.COST, NotificationManager.Instance.RefreshTraining);
        // Slots need their table index before anything reads their level, and ShowTier needs the
        // tier that this refresh has made visible.
        Initialize();
        SetEnhanceSpineWidth();
        // Less one, so that the last rank of a tier still belongs to it: with ten ranks to a tier,
        // 10 gives 0 and 11 gives 1.
        ShowTier((UserManager.Instance.TrainingRank - 1) / GameUtil.RanksOfTrainingTier);
        SetCharacterByWeaponType(_lastWeaponType, isForced: true);
    }

    public override void Quit()
    {
        // Presses may still be waiting in EnhanceManager, so they are carried out before the
        // window closes.
        EnhanceManager.Instance.Execute(EnhanceManager.TYPE.TRAINING);
        base.Quit();
    }

    public override void RefreshWindow() => RefreshUi();

    public void RefreshUi()
    {
        var rank = UserManager.Instance.TrainingRank;
        var ranks = TableManager.Instance.TrainingRankTableData;
        if (ranks.FindData(rank) is not { } row)
            return;
        // The rank's span runs from the end of the former rank to its own. With max_level 20
        // before and 30 now, five weapons go from 100 to 150, and a total of 125 shows 25 / 50 and
        // a half-filled slider. Without a row for the former rank the span begins at 0.
        _minTotalLevel = Weapons * (ranks.FindData(rank - 1)?.max_level ?? 0);
        var top = Weapons * row.max_level;
        ShowTiers((rank - 1) / GameUtil.RanksOfTrainingTier);
        // All tiers are summed, hidden ones too, because the levels of ranks run on through them.
        // Level asks the managers directly and counts waiting presses, so the slots need not be
        // refreshed yet.
        _totalTrainingMasteryLevel = Tiers.Sum(static tier => tier.Sum(static slot => slot.Level));
        var (gained, needed) = (_totalTrainingMasteryLevel - _minTotalLevel, top - _minTotalLevel);
        _sliderRankProgress.Slide(gained / (float)needed, SliderSeconds);
        _textRankProgress.Text = $"Lv.<color=white>{gained}</color> / {needed}";
        _textCurrentRank.Text = $"{rank}";
        RefreshRankUp(rank < MAX_RANK, _totalTrainingMasteryLevel >= top);
        _optionTab.SetMenuTab((int)_currentOptionType);
        RefreshSlots();
    }

    public void RefreshSlots()
    {
        foreach (var tier in Tiers)
        {
            foreach (var slot in tier)
            {
                slot.SetOptionType(_currentOptionType);
                slot.RefreshUi();
            }
        }
    }

    public void OnClickOption(int index)
    {
        _currentOptionType = (OPTION_TYPE)index;
        _optionTab.SetMenuTab(index);
        RefreshSlots();
    }

    public void OnClickRankUp() => OnlineManager.Instance.SendEnhanceTrainingRank(OnReceiveEnhanceTrainingRank);

    public void OnReceiveEnhanceTrainingRank(NetEnhanceTrainingRank ev)
    {
        var rank = ev.trainingRank;
        OnlineManager.Instance.OnReceiveEnhanceTrainingRank(ev);
        if (!ev.IsOk)
            return;
        // The ranks with remainder 3 and 7 play unlock effects 0 and 1 on all five weapons of the
        // tier. The division needs no minus one here, as neither remainder is the end of a tier.
        if (rank % GameUtil.RanksOfTrainingTier is 3 or 7)
            Array.ForEach(Tiers[rank / GameUtil.RanksOfTrainingTier], slot => slot.PlayUnlockEffect(rank % GameUtil.RanksOfTrainingTier == 3 ? 0 : 1));
        DelayActionManager.Instance.AddDelayAction(RefreshAll, RankUpDelay, 0);
        new Sequence().Append(_groupRank.Scale(1.15f, 0.2f).SetEase(Ease.OutQuad)).Append(_groupRank.Scale(1, 0.2f).SetEase(Ease.OutQuad)).Play();
        _groupRank.Burst(BurstSize);
        SoundManager.Instance.PlayAwakening();
        SetCharacterWeaponCostume();
        PlayCharacterAnimation();
    }

    /// <summary>Only what was learnt in the present rank comes back.</summary>
    public void OnClickReset()
    {
        // Waiting presses are dropped first; RefreshAll then counts the total anew, so that the
        // comparison below sees the levels without them.
        if (EnhanceManager.Instance.IsContains(EnhanceManager.TYPE.TRAINING))
        {
            EnhanceManager.Instance.RemoveAll(EnhanceManager.TYPE.TRAINING);
            RefreshAll();
        }
        if (_totalTrainingMasteryLevel == _minTotalLevel)
            UiUtil.SetSimpleMessage(StringId.NOTHING_TO_RESET);
        else
            OnlineManager.Instance.SendResetTrainingStat(OnReceiveResetTrainingStat);
    }

    public void OnReceiveResetTrainingStat(NetResetTrainingStat ev)
    {
        OnlineManager.Instance.OnReceiveResetTrainingStat(ev);
        if (ev.IsOk)
            _groupTrainingSlots.Burst(BurstSize);
        RefreshAll();
    }

    public void OnFinishVirtualEnhance(int trainingStatIdx, int targetLevel) =>
        OnlineManager.Instance.SendEnhanceTrainingStat(trainingStatIdx, targetLevel, OnReceiveEnhanceTrainingStat);

    public void OnReceiveEnhanceTrainingStat(NetEnhanceTrainingStat ev)
    {
        OnlineManager.Instance.OnReceiveEnhanceTrainingStat(ev);
        RefreshAll();
    }

    /// <summary>For missions that point at a weapon; the list shows it.</summary>
    public Button? GetSlotButton(int targetIdx)
    {
        // Hidden tiers are searched as well; an index that no slot has gives null and leaves the
        // list where it is.
        if (Array.Find([.. _trainingSlot1, .. _trainingSlot2, .. _trainingSlot3], slot => slot.Index == targetIdx) is not { } slot)
            return null;
        _scrollTrainingSlots.ScrollCenterOnItem(slot.LevelupButton.Owner.Ui);
        return slot.LevelupButton;
    }

    /// <summary>Blocks of levels that cost more than the player has would end the way to a weapon.</summary>
    public void TutorialChangeTab(int targetIdx, int purposeIdx)
    {
        // Prices are those of the option now chosen. One visible slot that can be paid for is
        // enough to keep it.
        if (!Tiers.Any(static tier => Array.Exists(tier, static slot => slot.Owner.ActiveSelf && slot.IsAffordable)))
            OnClickOption((int)OPTION_TYPE.ONE);
    }

    protected override void OnSizeChanged() => SetEnhanceSpineWidth();

    /// <summary>The light of a raised weapon runs over its whole line.</summary>
    private void SetEnhanceSpineWidth()
    {
        // The width is read below, so the layout has to be up to date first.
        Layout.RebuildNow(_groupTrainingSlots);
        // The first slot stands for all: a line of 720 at zoom 1 stretches the light to 720 / 360
        // = 2.
        _spineEnhanceSlot.Owner.Transform.LocalScale = new(_trainingSlot1[0].Owner.Ui.Width / (WidthOfLight * _spineEnhanceSlot.Zoom), 1, 1);
    }

    private void Initialize()
    {
        int[][] stats = [trainingTableIdxArray1, trainingTableIdxArray2, trainingTableIdxArray3];
        for (var tier = 0; tier < stats.Length; tier++)
        {
            for (var i = 0; i < Weapons; i++)
                Tiers[tier][i].Initialize(stats[tier][i], _spineEnhanceSlot, OnFinishVirtualEnhance, PlaySpineAnimation);
        }
        RefreshUi();
    }

    /// <summary>Those before it are at their end.</summary>
    private void ShowTier(int tier)
    {
        // Slots may just have been switched on, so their places are settled before scrolling to
        // the middle one, index 2 of five.
        Layout.RebuildNow(_scrollTrainingSlots.Owner.Ui);
        _scrollTrainingSlots.ScrollCenterOnItem(Tiers[tier][Weapons / 2].Owner.Ui);
    }

    private void RefreshAll()
    {
        RefreshUi();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.BATTLE_POINT);
    }

    private void ShowTiers(int tier)
    {
        _gradeBanner2.SetActive(tier >= 1);
        _gradeBanner3.SetActive(tier >= 2);
        Array.ForEach(_trainingSlot2, slot => slot.Owner.SetActive(tier >= 1));
        Array.ForEach(_trainingSlot3, slot => slot.Owner.SetActive(tier >= 2));
        _imageBg2?.SetActive(tier == 1);
        _imageBg3?.SetActive(tier >= 2);
    }

    /// <summary>The button calls for attention once, when it becomes free.</summary>
    private void RefreshRankUp(bool hasNext, bool isReached)
    {
        var isReady = hasNext && isReached;
        // Interactable still holds the former state here, so the pulse has to come before it is
        // set.
        if (isReady && !_buttonRankUp.Interactable)
        {
            var button = _buttonRankUp.Owner.Transform;
            new Sequence().Append(button.Scale(1.05f, 0.15f).SetEase(Ease.OutQuad)).Join(_textRankUp.Tint(Color.White, 0.4f).SetEase(Ease.OutQuad))
                .Append(button.Scale(1, 0.3f).SetEase(Ease.OutElastic)).Play();
        }
        _buttonRankUp.Interactable = isReady;
        _textRankUp.Text = hasNext ? StringId.RAISE_GRADE : StringId.HIGHEST_GRADE;
        _textRankUp.Color = isReady ? Color.White : resting;
    }
}
