/*
 * Holds the row number and end date of one blessing, draws its icon and darkens it as time passes.
 * The setters with data go through Run, which stores everything, draws, and starts the coroutine
 * through Count. ProcessBenefit then redraws at intervals and raises EventDespawn once the time is
 * over. Hiding breaks the count off and OnEnabled begins it again from the end date, so no time is
 * lost. Derived slots replace the drawing and the interval but share this count.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>A blessing, and how much of its time has gone.</summary>
public partial class UiBenefitSlot : Component
{
    private const int MINUTE = 60;
    private const int HOUR = 3600;
    private const float FillOffset = 0.01f;

    private Image _imageIcon;
    private Image? _imageMask;
    private double _fullTimeSecond;
    /// <summary>
    /// The one count that runs; Count stops it before it starts another.
    /// </summary>
    private Routine? _routine;

    /// <summary>Its time has run out.</summary>
    public Action<UiBenefitSlot>? EventDespawn { get; set; }

    /// <summary>
    /// Stays 0 until the slot has been given a blessing.
    /// </summary>
    public int BenefitIndex { get; protected set; }

    protected DateTime EndDate { get; set; }

    protected bool IsInfinite { get; set; }

    protected bool IsDisabled { get; private set; }

    /// <summary>
    /// Negative once the end has passed.
    /// </summary>
    protected TimeSpan TimeLeft => EndDate - TimeManager.Instance.UTCNow;

    protected BenefitTable.BenefitData? Row => TableManager.Instance.BenefitTableData.FindData(BenefitIndex);

    /// <summary>For a blessing that does not run.</summary>
    public void SetBenefitData(int idx)
    {
        BenefitIndex = idx;
        // No time is left from here on, so GetElapsedShare answers 1 before it would divide by the
        // full time of 0.
        EndDate = TimeManager.Instance.UTCNow;
        _fullTimeSecond = 0;
        SetIcon();
        Refresh();
    }

    public virtual void SetBenefitData(NetBenefitData? data)
    {
        if (data is not null)
            Run(data.attr_idx, data.start_date, data.expire_date, data.infinite == 1);
    }

    public virtual void SetBenefitScheduleData(NetBenefitScheduleData? data)
    {
        // An end at or beyond Never is taken as having no end.
        if (data is not null)
            Run(data.attr_benefit_idx, data.start_date, data.end_date, data.end_date >= GameUtil.Never);
    }

    public void DisableAdSlot()
    {
        SetDisabled(true);
        StopRoutine(_routine);
    }

    public virtual void Refresh() => SetRemainTime();

    /// <summary>
    /// Without a row the name is just the ending, and ShowIcon then leaves the picture as it is.
    /// </summary>
    protected virtual void SetIcon() => ShowIcon(Row?.small_icon_name + (IsDisabled ? "_off" : "_on"));

    protected void ShowIcon(string? name)
    {
        if (Row is { } row && name is not null)
            _imageIcon.Sprite = AtlasManager.Instance.GetSprite(row.atlas_name, name);
    }

    /// <summary>
    /// An endless or disabled blessing has no shade; a slot without a mask skips the reckoning.
    /// </summary>
    protected virtual void SetRemainTime() => _imageMask?.FillAmount = IsInfinite || IsDisabled ? 0 : GetElapsedShare();

    /// <summary>Nothing counts while it is hidden.</summary>
    protected override void OnEnabled()
    {
        if (BenefitIndex == 0 || IsDisabled)
            return;
        Refresh();
        Count();
    }

    protected void Count()
    {
        StopRoutine(_routine);
        // A hidden slot gets no coroutine; OnEnabled calls here again when it is shown.
        _routine = Owner.ActiveInHierarchy ? StartRoutine(ProcessBenefit()) : null;
    }

    /// <summary>Seconds until it has to look again: once a minute is enough, until the last hour begins.</summary>
    protected virtual float GetInterval() => TimeLeft.TotalSeconds switch
    {
        >= HOUR + MINUTE => MINUTE,
        >= HOUR + 1 and var left => (int)left - HOUR,
        _ => 1,
    };

    /// <summary>A hundredth less, until its last second: so long something of the picture is bright.</summary>
    private float GetElapsedShare()
    {
        var left = TimeLeft.TotalSeconds;
        // With 900 of 3600 seconds left this is 1 - 0.25 - 0.01 = 0.74.
        return left < 1 ? 1 : (float)Math.Round(1 - left / _fullTimeSecond, 2) - FillOffset;
    }

    private IEnumerator ProcessBenefit()
    {
        // An endless blessing leaves here, so EventDespawn is not raised for it.
        if (IsInfinite)
            yield break;
        while (TimeLeft >= TimeSpan.Zero)
        {
            // Unless a derived slot shortens it, 3725 seconds left mean a wait of 60, and 3630 a
            // wait of 30, which ends as the last hour begins. After that it is every second.
            yield return CoroutineManager.Waitforseconds(GetInterval());
            Refresh();
        }
        EventDespawn?.Invoke(this);
    }

    private void Run(int idx, DateTime start, DateTime end, bool isInfinite)
    {
        BenefitIndex = idx;
        EndDate = end;
        IsInfinite = isInfinite;
        IsDisabled = false;
        // Needed before Refresh, which divides by it, just as SetIcon needs the index and the
        // disabled mark set above.
        _fullTimeSecond = Math.Floor((end - start).TotalSeconds);
        SetIcon();
        Refresh();
        Count();
    }

    private void SetDisabled(bool isDisabled)
    {
        // Set first, because the shade and the ending of the icon's name both depend on it.
        IsDisabled = isDisabled;
        Refresh();
        SetIcon();
    }
}
