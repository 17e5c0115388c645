/*
 * Shows one stat with its level, value and price, and raises it by a block of levels for each
 * press that can be paid. SetStatEnhance must come first, since Refresh finds its row by the index
 * stored there. Refresh works out level, price and block size, which Step then uses: it hands the
 * new target to EnhanceManager and refreshes again, so the line runs ahead of the server. The
 * request itself goes out through the callback that Step passes along.
 */
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>One stat of the growth window. A press raises it at once; the server hears of all presses together.</summary>
public sealed partial class UiStatEnhanceSlot : Component
{
    private const float PressedSize = 1.06f;
    private const float PressSeconds = 0.2f;
    private const float BurstSize = 0.1f;
    private const string LevelUpSound = "levelup_button";
    private const float SoundGap = 0.02f;

    private ImageSelecter _imageSelectBG;
    private RichText _textName;
    private RichText _textLevel;
    private RichText _textCurrentValue;
    private readonly Button[] _buttonEnhance = new Button[2];   // below the last level, and at it
    private UiCostSlot _costSlot;
    private UiEnhanceHelper _enhanceHelper;
    private UiNotifyTarget? _notifyTarget;
    private Action<int, int> _onClickEnhance;
    private Sequence _sequenceEnhance;
    private Cost _currentCost;
    /// <summary>
    /// Kept from the last refresh that found a price, so that Step can refresh with the same choice
    /// of block.
    /// </summary>
    private UiGrowthPopupWindow.OPTION_TYPE _optionType;
    private int _enhanceStatIdx;
    private int _currentLevel;
    private int _maxLevel;
    private int _levelUpUnit;

    /// <summary>This press has already heard that the money is gone.</summary>
    private bool _isEnhancing;

    public Button EnhanceButton => _buttonEnhance[0];

    public bool IsAffordable => UserManager.Instance.HasCost(_currentCost);

    /// <param name="onClickEnhance">Sends the request: the stat and the level that it shall have.</param>
    public void SetStatEnhance(int idx, Action<int, int> onClickEnhance)
    {
        // Index and callback are stored even when no row is found; name, last level and
        // notification then stay as they were.
        _enhanceStatIdx = idx;
        _onClickEnhance = onClickEnhance;
        var stats = TableManager.Instance.StatEnhanceTable;
        if (stats.FindData(idx) is not { } row)
            return;
        _textName.SetLocalizeText(row.name_idx);
        _maxLevel = row.max_level;
        // The notification types from BUTTON_STAT_ENHANCE_ATK on must follow the order of the
        // table's rows: the row at position 2 gets the type two after it.
        _notifyTarget?.SetNotifyType(UI_NOTIFICATION_TYPE.BUTTON_STAT_ENHANCE_ATK + stats.Infos.IndexOf(row));
    }

    public void Refresh(UiGrowthPopupWindow.OPTION_TYPE optionType)
    {
        if (TableManager.Instance.StatEnhanceTable.FindData(_enhanceStatIdx) is not { } row)
        {
            Log.Error($"Wrong StatIdx. {_enhanceStatIdx}");
            return;
        }
        _currentLevel = EnhanceManager.Instance.GetTargetLevel(EnhanceManager.TYPE.STAT, _enhanceStatIdx);
        // A target of 0 means that no press is waiting, so the level comes from the player's data.
        if (_currentLevel == 0)
            _currentLevel = UserManager.Instance.GetMasteryLevel(MASTERY_TYPE.STAT, _enhanceStatIdx);
        var stat = row.stats[0];
        _textLevel.Text = $"Lv.{_currentLevel.ToCount()}";
        _textCurrentValue.Text = $"+ {stat.StatType.ToText(stat.LevelToValue(_currentLevel))}";
        RefreshCost(row.cost_group, optionType);
        var isHighest = _currentLevel >= _maxLevel;
        _buttonEnhance[0].Owner.SetActive(!isHighest);
        _buttonEnhance[1].Owner.SetActive(isHighest);
        _imageSelectBG.Select(isHighest ? 1 : 0);
        _enhanceHelper.SetUnit(_levelUpUnit);
    }

    /// <summary>Gold comes in while the player looks on.</summary>
    public void RefreshPrice() => _costSlot.SetCost(_currentCost);

    public void VirtualEnhance(int count) => Step();

    public void Enhance(int count)
    {
        if (!Step())
            return;
        TutorialManager.Instance.UpdateTutorialEvent(TUTORIAL_TYPE.TRY_ENHANCE_STAT, 0, 1);
        EnhanceButton.Owner.Transform.LocalScale = Vector3.One;
    }

    public void OnClickMax() => UiUtil.SetSimpleMessage(StringId.HIGHEST_REACHED);

    public void OnPointerDown() => EnhanceButton.Owner.Transform.Scale(PressedSize, PressSeconds).SetEase(Ease.OutQuad);

    public void OnPointerUp()
    {
        _isEnhancing = false;
        // A running tween would go on writing the scale, so it ends before the size is put back.
        Tweens.Kill(EnhanceButton.Owner.Transform);
        EnhanceButton.Owner.Transform.LocalScale = Vector3.One;
    }

    protected override void OnCreated()
    {
        _sequenceEnhance = LevelPulse.Make(_textLevel);
        EnhanceButton.Press.Add(OnPointerDown);
        EnhanceButton.Release.Add(OnPointerUp);
    }

    /// <summary>A block that begins near the last level costs as much as a whole one.</summary>
    private void RefreshCost(int costGroup, UiGrowthPopupWindow.OPTION_TYPE optionType)
    {
        _levelUpUnit = 0;
        // Prices are listed under the level to be reached, so level 9 looks up 10. Without a row
        // the block is 0 levels, while price and option stay as they were.
        if (TableManager.Instance.StatEnhanceCostTableData.FindData(costGroup, _currentLevel + 1) is not { } cost)
            return;
        _optionType = optionType;
        (_currentCost, _levelUpUnit) = optionType switch
        {
            UiGrowthPopupWindow.OPTION_TYPE.OPTION_1 => (cost.option_1_cost_list[0], cost.option_1_level_value),
            UiGrowthPopupWindow.OPTION_TYPE.OPTION_2 => (cost.option_2_cost_list[0], cost.option_2_level_value),
            _ => (cost.cost_list[0], 1),
        };
        _costSlot.SetCost(_currentCost);
    }

    private bool Step()
    {
        // The last block is cut short: at level 95 of 100, a unit of 10 gives 100.
        var targetLevel = Math.Min(_currentLevel + _levelUpUnit, _maxLevel);
        if (!IsValid(targetLevel))
            return false;
        EnhanceManager.Instance.Add(EnhanceManager.TYPE.STAT, _enhanceStatIdx, targetLevel, _currentCost, _onClickEnhance);
        // Refresh reads the target back from EnhanceManager, so Add has to come first; the next
        // step then starts from the new level and price.
        Refresh(_optionType);
        UserManager.Instance.SetRefreshEvent(REFRESH_EVENT_TYPE.COST);
        PlayRewardEffect();
        return true;
    }

    private bool IsValid(int targetLevel)
    {
        if (IsAffordable)
        {
            if (_maxLevel >= targetLevel)
                return true;
            OnClickMax();
        }
        else if (!_isEnhancing)
        {
            // The message appears once while the button is held; OnPointerUp clears the flag for
            // the next press.
            _isEnhancing = true;
            UiUtil.SetSimpleMessage(StringId.NOT_ENOUGH_COST);
        }
        return false;
    }

    private void PlayRewardEffect()
    {
        EnhanceButton.Owner.Ui.Burst(BurstSize);
        _sequenceEnhance.Restart();
        SoundManager.Instance.PlayEffectSoundNotOverlap(LevelUpSound, SoundGap);
    }
}
