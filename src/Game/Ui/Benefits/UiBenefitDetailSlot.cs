/*
 * Adds a written time and a stat to the slot that it extends. The setters let the base store the
 * row and dates first and then write the stat, while each tick of the base's count calls Refresh,
 * which renews the mask and the time. SetTimeText chooses the units and ShowTime joins them. A
 * derived slot can replace SetTimeText and still use both.
 */
using System.Text;

namespace Quellmoor.Game;

/// <summary>A blessing with what it does and how long it will last.</summary>
public class UiBenefitDetailSlot : UiBenefitSlot
{
    private const int MinutesOfHour = 60;

    /// <summary>
    /// Shared by the slots. ShowTime empties it first and copies the result out, so nothing is
    /// carried from one call to the next.
    /// </summary>
    private static readonly StringBuilder _text = new();

    private RichText _textRemainTime;
    private RichText _textStat;
    private RichText _textAmount;

    public override void Refresh()
    {
        SetRemainTime();
        SetTimeText();
    }

    public override void SetBenefitData(NetBenefitData? data)
    {
        // The base sets the index by which ShowStat finds its row. On null it changes nothing, and
        // the old stat is written again.
        base.SetBenefitData(data);
        ShowStat();
    }

    public override void SetBenefitScheduleData(NetBenefitScheduleData? data)
    {
        base.SetBenefitScheduleData(data);
        ShowStat();
    }

    /// <summary>
    /// Seconds are shown here, so the longer waits of the base would leave them standing still.
    /// </summary>
    protected override float GetInterval() => 1;

    protected override void SetIcon() => ShowIcon(Row?.popup_icon_name);

    protected virtual void SetTimeText()
    {
        if (IsInfinite)
        {
            ShowTime([]);
            return;
        }
        // The last tick comes after the end, and a second too late would else be shown as -1.
        var left = TimeLeft < TimeSpan.Zero ? TimeSpan.Zero : TimeLeft;
        // At most three units: 2 days, 3:04:05 gives days, hours and minutes, and the seconds are
        // dropped.
        if (left.Days > 0)
            ShowTime((left.Days, StringId.DAY), (left.Hours, StringId.HOURS), (left.Minutes, StringId.MIN));
        else if (left.Hours > 0)
            ShowTime((left.Hours, StringId.HOURS), (left.Minutes, StringId.MIN), (left.Seconds, StringId.SEC));
        else
            ShowTime((left.Minutes, StringId.MIN), (left.Seconds, StringId.SEC));
    }

    protected void ShowTime(params ReadOnlySpan<(int Amount, string Unit)> parts)
    {
        _text.Clear();
        // A blank goes between the parts, not before the first, and no parts give an empty text.
        foreach (var (amount, unit) in parts)
            _text.Append(_text.Length > 0 ? " " : "").Append(amount).Append(unit);
        _textRemainTime.Text = _text.ToString();
    }

    /// <summary>
    /// The first fitting case wins, so a row with stats shows the first of them whatever its type
    /// is. A value of 120 minutes becomes +2 hours. Without a row both texts are emptied.
    /// </summary>
    protected void ShowStat() => (_textStat.Text, _textAmount.Text) = Row switch
    {
        { stat_list: [var stat, ..] } => (stat.StatType.ToText(), stat.Amount.ToText(stat.StatType)),
        { type: BENEFIT_TYPE.EVERYDAY_DIAMOND, value: var diamonds } => (StringId.DIAMONDS_EACH_DAY, $"+{diamonds}"),
        { type: BENEFIT_TYPE.IDLE_REWARD_TIME_ADD, value: var minutes } => (StringId.MORE_TIME_AWAY, $"+{minutes / MinutesOfHour}{StringId.HOURS}"),
        _ => ("", ""),
    };
}
