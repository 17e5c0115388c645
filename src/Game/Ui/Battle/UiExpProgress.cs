namespace Quellmoor.Game;

/// <summary>How far it is to the player's next level.</summary>
public sealed class UiExpProgress : Component
{
    private const string TEXT_EXP_FORMAT = "{0:0.##}%";

    private Slider _sliderExp;
    private RichText? _textExp;

    /// <summary>The bar fills; a new level begins at once.</summary>
    public void SetPlayerExp(int level, float rate)
    {
        if (!TableManager.Instance.PlayerLevelTableData.Contains(level))
        {
            Jump(1);
            _textExp?.Text = StringId.MAX;
        }
        else if (_sliderExp.Value != 0 && rate > _sliderExp.Value)
        {
            _sliderExp.Slide(rate, 0.15f).SetDelay(0.7f);
        }
        else
        {
            Jump(rate);
        }
    }

    /// <summary>Even a little progress can be seen.</summary>
    public void SetExp(float rate) => _sliderExp.Slide(rate is > 0 and < 0.04f ? 0.04f : Math.Max(rate, 0), 0.15f);

    protected override void OnCreated()
    {
        if (_textExp is not null)
            _sliderExp.Change.Add(value => _textExp.Text = string.Format(LocalizeUtil.Numbers, TEXT_EXP_FORMAT, value * 100));
    }

    private void Jump(float rate)
    {
        Tweens.Kill(_sliderExp);
        _sliderExp.Value = rate;
    }
}
