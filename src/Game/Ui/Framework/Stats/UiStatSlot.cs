/*
 * Writes a stat's name and value into two texts. SetStat and SetStatPercent differ in how the
 * number becomes text; both end in ToAdded, so _isAddedValue alone decides on the plus sign.
 */
namespace Quellmoor.Game;

/// <summary>A stat and its value, or what something adds to it.</summary>
public partial class UiStatSlot : Component
{
    public const string TEXT_FORMAT_ADDED_STAT = "+{0}";

    private const int Hundredths = 100;
    /// <summary>
    /// Compared with the undivided amount, so the short form begins at 1000 percent. Whole division
    /// drops the rest there: 123456 gives 1234, while 12345 gives 123.45.
    /// </summary>
    private const int LongPercent = 100000;

    protected Image? _imageBg;
    protected Image? _imageLine;
    protected RichText _textStat;
    protected RichText _textValue;
    protected bool _isAddedValue;

    public void SetStat(STAT_TYPE stat, long amount) => SetTexts(stat, ToValueText(stat, amount));

    /// <summary>In hundredths; large ones are written short.</summary>
    public void SetStatPercent(STAT_TYPE stat, long amount) => SetTexts(stat, ToAdded(
        _isAddedValue && amount >= LongPercent ? (amount / Hundredths).ToPrice() : stat.ToText(amount / (double)Hundredths)));

    protected string ToValueText(STAT_TYPE stat, long amount) => ToAdded(stat.ToText((double)amount));

    private string ToAdded(string value) => _isAddedValue ? string.Format(TEXT_FORMAT_ADDED_STAT, value) : value;

    private void SetTexts(STAT_TYPE stat, string value)
    {
        _textStat.Text = stat.ToText();
        _textValue.Text = value;
    }
}
