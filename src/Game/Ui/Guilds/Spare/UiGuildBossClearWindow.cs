/*
 * Keeps one repeat count and mirrors it in a slider and a text: the two step buttons go through
 * SetClearCount, which stores the count before RefreshClearCount draws it.
 */
namespace Quellmoor.Game;

/// <summary>Chooses how often a fight is repeated.</summary>
public sealed class UiGuildBossClearWindow : UiBaseWindow
{
    private Slider _sliderAmount;
    private RichText _textAmount;
    private int _clearCount = 1;
    private int _maxClearCount = 1;

    public override void Open()
    {
        base.Open();
        (_sliderAmount.Min, _sliderAmount.Max) = (1, _maxClearCount);
        RefreshClearCount();
    }

    public void SetClearCount(float value)
    {
        // Values below 1 become 1, so OnClickPrevAmount may pass 0 when the count is already 1.
        _clearCount = Math.Max(1, Rounding.HalfAway(value));
        RefreshClearCount();
    }

    public void RefreshClearCount()
    {
        _sliderAmount.Value = _clearCount;
        _textAmount.Text = StringId.COUNT(_clearCount);
    }

    public void OnClickNextAmount() => SetClearCount(Math.Min(_clearCount + 1, _maxClearCount));

    public void OnClickPrevAmount() => SetClearCount(_clearCount - 1);

    public void OnClickClear() => Quit();
}
