namespace Quellmoor.Game;

/// <summary>A stat now and at the next level.</summary>
public sealed class UiStatPlusSlot : UiStatSlot
{
    private RichText _textNextValue;
    private SceneObject _objectNextLevel;
    private LayoutGroup _layoutGroup;
    private bool _hasNextValue;

    public void SetHasNextLevel(bool isActive) => _hasNextValue = isActive;

    public void SetNextStat(STAT_TYPE stat, long amount) => _textNextValue.Text = ToValueText(stat, amount);

    /// <summary>At the last level only the present value is left, in the place of the next one.</summary>
    public void SetPlusStat(StatParam statParam, int currentLevel)
    {
        _objectNextLevel.SetActive(_hasNextValue);
        _textValue.Owner.SetActive(_hasNextValue);
        SetStat(statParam.StatType, statParam.LevelToValue(currentLevel));
        SetNextStat(statParam.StatType, statParam.LevelToValue(_hasNextValue ? currentLevel + 1 : currentLevel));
        Layout.RebuildNow(_layoutGroup.Owner.Ui);
    }
}
