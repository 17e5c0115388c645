/*
 * Trains one weapon and shows its level, effects and price. Initialize binds the slot to its table
 * row, SetOptionType sets the block size, and RefreshUi derives the limit, the level and the price
 * that presses are checked against. VirtualEnhance and Enhance make those checks and then call
 * Train, which gives the new target to EnhanceManager and refreshes the slot at once.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>One weapon's training: training points raise it, as far as the training rank allows.</summary>
public sealed class UiTrainingSlot : Component
{
    private const int Lines = 3;
    private const int StepsOfAttack = 4;
    private const float BurstSize = 0.14f;
    private const string EnhanceAnimation = "idle0";
    private const string EffectLine = "<color=white>{0}</color><color=green> +{1}</color>";

    private static readonly int[] steps = [1, 10, 100];
    private static readonly Color unlockFlash = new(1, 0.9764f, 0.749f, 1);
    private static readonly Vector2 middle = new(0.5f);
    private static readonly Color clearBlack = new(0, 0, 0, 0);

    private RichText _textName;
    private RichText _textLevel;
    private readonly RichText[] _textEffects = new RichText[Lines];
    private readonly RichText[] _textDisable = new RichText[Lines];
    private readonly Image[] _imageUnlock = new Image[2];
    private readonly UiTransform[] _objectUnlock = new UiTransform[2];
    private UiRequireCostSlot _costSlot;
    private Button _buttonEnhance;
    private SkeletonView? _spineEnhance;
    private Action<int, int> _onClickHandler;
    private Action<STAT_CATEGORY_TYPE> _spineAnimationHandler;
    private Sequence _sequenceEnhance;
    private Cost _currentCost;
    private UiTrainingPopupWindow.OPTION_TYPE _optionType;
    private STAT_CATEGORY_TYPE _weaponType;
    private int _trainingStatIdx;
    private int _currentLevel;
    private int _maxLevel;
    /// <summary>
    /// Set by a step taken while held; the next Enhance plays the closing strike and clears it.
    /// </summary>
    private bool _isVirtualEnhanced;

    public int Index => _trainingStatIdx;

    public Button LevelupButton => _buttonEnhance;

    /// <summary>
    /// The level has to be asked too: at the limit the price is zero, so the cost alone would not
    /// hold anyone back.
    /// </summary>
    public bool IsAffordable => _currentLevel < _maxLevel && UserManager.Instance.HasCost(_currentCost);

    /// <summary>With what was pressed and not yet answered.</summary>
    public int Level => EnhanceManager.Instance.GetTargetLevel(EnhanceManager.TYPE.TRAINING, _trainingStatIdx) is not 0 and var target
        ? target
        : UserManager.Instance.GetMasteryLevel(MASTERY_TYPE.TRAINING, _trainingStatIdx);

    /// <param name="spineEnhance">All slots share it; it moves to the one that was trained last.</param>
    public void Initialize(int tableIdx, SkeletonView spineEnhance, Action<int, int> onClick, Action<STAT_CATEGORY_TYPE> onTrained)
    {
        _trainingStatIdx = tableIdx;
        _spineEnhance = spineEnhance;
        _onClickHandler = onClick;
        _spineAnimationHandler = onTrained;
        _weaponType = GetWeaponTypeByTrainingStatIdx(tableIdx);
        _textName.Text = _weaponType.ToText();
    }

    public static STAT_CATEGORY_TYPE GetWeaponTypeByTrainingStatIdx(int idx) =>
        TableManager.Instance.TrainingStatTableData.FindData(idx)?.weapon_type ?? STAT_CATEGORY_TYPE.MAX;

    public void SetOptionType(UiTrainingPopupWindow.OPTION_TYPE optionType) => _optionType = optionType;

    /// <summary>
    /// Cut off at the limit: level 95 of 100 with steps of 10 gives 100, and RefreshUi then charges
    /// five levels, not ten.
    /// </summary>
    public int GetNextLevel() => Math.Min(_currentLevel + steps[(int)_optionType], _maxLevel);

    public void RefreshUi()
    {
        var rank = UserManager.Instance.TrainingRank;
        if (TableManager.Instance.TrainingStatTableData.FindData(_trainingStatIdx) is not { } stat)
            return;
        // With ten ranks to a tier and max_level 200, 220 and 240 for ranks 10 to 12, rank 12
        // allows 240 - 200 = 40 levels. A weapon at 25 then shows Lv.5/20, since 25 - 220 + 200 =
        // 5 and 240 - 220 = 20.
        _maxLevel = LevelsOf(rank) - LevelsBeforeTier(rank);
        _currentLevel = Level;
        // At the limit no further press can join the waiting ones, so those of this stat are
        // carried out without delay.
        if (_currentLevel == _maxLevel)
            EnhanceManager.Instance.Execute(EnhanceManager.TYPE.TRAINING, _trainingStatIdx);
        ShowEffects(stat, rank);
        var isComplete = _currentLevel >= stat.max_enhance_level;
        _currentCost = stat.enhance_cost;
        // Both tests are needed: a weapon of a finished tier is complete by its own table row,
        // whereas _maxLevel is counted for the tier of the present rank.
        if (isComplete || _currentLevel >= _maxLevel)
            _currentCost.SetZero();
        else
            _currentCost.Multiply(GetNextLevel() - _currentLevel);
        // The button goes only when the weapon is complete; at the limit of the rank it stays, and
        // Enhance answers with a message.
        _buttonEnhance.Owner.SetActive(!isComplete);
        _buttonEnhance.IsIdle = _currentLevel >= _maxLevel;
        _textLevel.Text = isComplete ? "-" : $"Lv.{ToLevelOfRank(rank)}/{LevelsOf(rank) - LevelsOf(rank - 1)}";
        if (_currentLevel < _maxLevel)
            _costSlot.SetCost(_currentCost);
        else
            _costSlot.SetCostMax();
    }

    /// <summary>While the button is held; it ends without a word when the points are gone.</summary>
    public void VirtualEnhance(int count)
    {
        if (_currentLevel >= _maxLevel || !UserManager.Instance.HasCost(_currentCost))
            return;
        var gained = Train();
        _isVirtualEnhanced = true;
        SoundManager.Instance.PlayLevelUp(isHeld: true);
        if (count % StepsOfAttack == 0)
            TrainingAnimation();
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.TRY_TRAINING, 0, gained);
    }

    public void Enhance(int count)
    {
        // This comes before the checks, so a hold that used up the points still ends with a
        // strike.
        if (_isVirtualEnhanced)
            TrainingAnimation();
        _isVirtualEnhanced = false;
        if (_currentLevel >= _maxLevel)
        {
            UiUtil.SetSimpleMessage(StringId.HIGHEST_REACHED);
            return;
        }
        if (!UserManager.Instance.HasCost(_currentCost))
        {
            UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
            return;
        }
        var gained = Train();
        PlayEnhanceEffect();
        TrainingAnimation();
        SoundManager.Instance.PlayLevelUp();
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.TRY_TRAINING, 0, gained);
    }

    public void TrainingAnimation() => _spineAnimationHandler(_weaponType);

    public void PlayEnhanceEffect()
    {
        if (_spineEnhance is { } effect)
        {
            // The shared light moves only when it lies on another line; anchors and offset in the
            // middle centre it there. Without a light the burst and the pulse still play.
            if (effect.Owner.Parent != Owner)
            {
                effect.Owner.SetParent(Owner, false);
                effect.Owner.Ui.SetAnchors(middle, middle);
                effect.Owner.Ui.AnchoredPosition = Vector2.Zero;
            }
            effect.Owner.SetActive(true);
            effect.Play(EnhanceAnimation, loops: false);
        }
        Owner.Ui.Burst(BurstSize);
        _sequenceEnhance.Restart();
    }

    /// <summary>Another line of effects has come with the rank.</summary>
    public void PlayUnlockEffect(int step)
    {
        // The step must be 0 or 1. The image starts and ends fully transparent, so the flash
        // leaves nothing behind.
        var image = _imageUnlock[step];
        var marker = _objectUnlock[step];
        image.Color = clearBlack;
        new Sequence()
            .Append(marker.Scale(1.05f, 0.3f).SetEase(Ease.OutQuad)).Join(image.Tint(unlockFlash, 0.3f).SetEase(Ease.OutQuad))
            .Append(marker.Scale(1, 0.6f).SetEase(Ease.OutElastic)).Join(image.Tint(clearBlack, 0.6f).SetEase(Ease.OutQuad))
            .Play();
    }

    protected override void OnCreated() => _sequenceEnhance = LevelPulse.Make(_textLevel);

    /// <summary>
    /// A rank without a row counts as 0, so the first rank needs no special case when the one
    /// before it is subtracted.
    /// </summary>
    private static int LevelsOf(int rank) => TableManager.Instance.TrainingRankTableData.FindData(rank)?.max_level ?? 0;

    /// <summary>The levels of ranks go on through all tiers, those of a weapon begin anew with each.</summary>
    private static int LevelsBeforeTier(int rank) => LevelsOf((rank - 1) / GameUtil.RanksOfTrainingTier * GameUtil.RanksOfTrainingTier);

    /// <summary>Levels are shown from the beginning of the rank; those of a tier begin with it.</summary>
    private int ToLevelOfRank(int rank) => _currentLevel - LevelsOf(rank - 1) + LevelsBeforeTier(rank);

    private int Train()
    {
        // RefreshUi moves _currentLevel to the target, so the old level is kept for the
        // difference; 95 to 100 returns 5. Add comes before it, because Level reads the target
        // back from EnhanceManager. The callers have checked limit and price, Train does not.
        var before = _currentLevel;
        var target = GetNextLevel();
        EnhanceManager.Instance.Add(EnhanceManager.TYPE.TRAINING, _trainingStatIdx, target, _currentCost, _onClickHandler);
        RefreshUi();
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        return target - before;
    }

    private static int FindRankOf(TrainingStatTable.TrainingStatData stat, int line) =>
        Enumerable.Range(stat.open_rank, stat.max_rank - stat.open_rank + 1).FirstOrDefault(rank => stat.GetRankStats(rank)?.Count > line);

    /// <summary>Lines that are still to come say when.</summary>
    private void ShowEffects(TrainingStatTable.TrainingStatData stat, int rank)
    {
        // Without stats for this rank the list is empty and all lines appear as not yet open.
        var stats = stat.GetRankStats(rank) ?? [];
        for (var i = 0; i < Lines; i++)
        {
            var isThere = i < stats.Count;
            _textEffects[i].Owner.SetActive(isThere);
            _textDisable[i].Owner.SetActive(!isThere);
            if (FindRankOf(stat, i) is > 0 and var opening)
                _textDisable[i].Text = StringId.OPENS_AT_TRAINING_GRADE(opening);
            if (isThere)
                _textEffects[i].Text = string.Format(EffectLine, stats[i].StatType.ToText(), stats[i].StatType.ToText(stats[i].LevelToValue(_currentLevel)));
        }
    }
}
