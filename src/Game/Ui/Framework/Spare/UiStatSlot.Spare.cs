/*
 * Adds a form for big numbers and an empty form to the stat slot, both through SetTexts, and
 * switches for two optional pictures.
 */
using System.Numerics;

namespace Quellmoor.Game;

public partial class UiStatSlot
{
    private const string None = "-";

    public void SetStat(STAT_TYPE stat, BigInteger amount) => SetTexts(stat, ToAdded(amount.ToPrice()));

    public void SetEmptyStat(STAT_TYPE stat) => SetTexts(stat, None);

    public void DisplayBg(bool isShow) => _imageBg?.Enabled = isShow;

    public void DisplayLine(bool isShow) => _imageLine?.Owner.SetActive(isShow);
}
