/*
 * Keeps a row of icons in step with the blessings and schedules of the account. Refresh makes the
 * three advertisement slots first, then updates or adds the other blessings, and last the
 * schedules, which have a list of their own. Each slot counts its own time and calls OnEnd when it
 * is over: an advertisement slot goes dark, another fades and is handed back by Destroy. New
 * schedules and finished ones are announced. The first three places of _benefitSlots must stay
 * with the advertisements, since Refresh and OnEnd know them by position.
 */
using System.Text;

namespace Quellmoor.Game;

/// <summary>The bar with an icon for each blessing. Those for advertisements always have theirs; the others come and go.</summary>
public sealed partial class UiBenefitController : Component
{
    private const int AdBenefits = 3;
    private const float AnnouncementDelay = 5;
    private const float FadeSeconds = 1;
    /// <summary>
    /// Puts each stat on a line of its own.
    /// </summary>
    private const string BENEFIT_TAG_STRING = "\n[ {0} ]";

    private readonly List<UiBenefitSlot> _benefitSlots = [];
    private readonly List<UiBenefitSlot> _benefitScheduleSlots = [];
    private SceneObject _layoutBenefit;
    private SpawnPool _spawnPool;
    /// <summary>
    /// True while a coroutine waits for the loading to end, so that many calls start only one.
    /// </summary>
    private bool _isWaiting;

    /// <summary>While the loading screen covers everything it waits: a surprise must be seen.</summary>
    public void Refresh()
    {
        if (UiLoadingPopupWindow.IsLoading)
        {
            if (_isWaiting)
                return;
            _isWaiting = true;
            CoroutineManager.Instance.StartCoroutine(RefreshAfterLoading, new ConditionChecker(static () => !UiLoadingPopupWindow.IsLoading));
            return;
        }
        var user = UserManager.Instance;
        // On the first call this makes 1, 2 and 3; later the count is at least 3 and nothing
        // happens. Place and row number thus differ by one.
        for (var idx = _benefitSlots.Count + 1; idx <= AdBenefits; idx++)
        {
            var slot = Create(_benefitSlots);
            slot.SetBenefitData(idx);
            slot.DisableAdSlot();
        }
        foreach (var slot in _benefitSlots.GetRange(0, AdBenefits))
        {
            if (user.FindBenefitData(slot.BenefitIndex) is { } benefit && (benefit.infinite == 1 || IsLeft(benefit.expire_date)))
                slot.SetBenefitData(benefit);
            else
                slot.DisableAdSlot();
        }
        foreach (var benefit in user.GetBenefitDatas())
        {
            // The first three rows were dealt with above. A blessing that already has an icon
            // keeps it and only gets its new times.
            if (benefit.attr_idx > AdBenefits && IsLeft(benefit.expire_date))
                (Find(_benefitSlots, benefit.attr_idx) ?? Create(_benefitSlots)).SetBenefitData(benefit);
        }
        RefreshSchedules();
    }

    public void OnClickBenefit() => UIManager.Instance.OpenWindow<UiBenefitPopupWindow>();

    private static bool IsLeft(DateTime end) => end > TimeManager.Instance.UTCNow;

    private static UiBenefitSlot? Find(List<UiBenefitSlot> slots, int idx) => slots.Find(slot => slot.BenefitIndex == idx);

    /// <summary>
    /// Gathers the stats of all given blessings into one message; a row that is not found adds no
    /// line.
    /// </summary>
    private static void Announce(int text, IEnumerable<int> benefits, Action<string, string, float> tell)
    {
        var message = new StringBuilder(LocalizeUtil.GetText(text));
        foreach (var stat in benefits.SelectMany(static idx => TableManager.Instance.BenefitTableData.FindData(idx)?.stat_list ?? []))
            message.AppendFormat(BENEFIT_TAG_STRING, stat.ToText());
        tell(StringId.SURPRISE_BLESSING, message.ToString(), AnnouncementDelay);
    }

    private void RefreshAfterLoading()
    {
        // Must be cleared before Refresh: if loading has begun again, Refresh would else return
        // without anybody waiting.
        _isWaiting = false;
        if (this.IsAlive())
            Refresh();
    }

    private void RefreshSchedules()
    {
        var begun = new List<int>();
        foreach (var schedule in UserManager.Instance.GetBenefitScheduleDatas())
        {
            // A schedule that has its icon was announced before, so a repeated Refresh stays
            // silent about it.
            if (!IsLeft(schedule.end_date) || Find(_benefitScheduleSlots, schedule.attr_benefit_idx) is not null)
                continue;
            Create(_benefitScheduleSlots).SetBenefitScheduleData(schedule);
            begun.Add(schedule.attr_benefit_idx);
        }
        if (begun.Count > 0)
            Announce(TextId.BLESSED, begun, GameNews.Tell);
    }

    private UiBenefitSlot Create(List<UiBenefitSlot> slots)
    {
        var slot = _spawnPool.CreateSlot<UiBenefitSlot>(_layoutBenefit)!;
        // A slot from the pool may have been faded to 0 at its last end.
        slot.Owner.Get<CanvasGroup>()?.Alpha = 1;
        // Assigned, not added, so a reused slot calls this once.
        slot.EventDespawn = OnEnd;
        slots.Add(slot);
        return slot;
    }

    private void OnEnd(UiBenefitSlot slot)
    {
        // A scheduled slot is not in this list and gives -1, so it takes the other way and fades.
        if (_benefitSlots.IndexOf(slot) is >= 0 and < AdBenefits)
            slot.DisableAdSlot();
        else if (slot.Owner.Get<CanvasGroup>() is { } group)
            group.Fade(0, FadeSeconds).SetEase(Ease.OutQuad).OnDone(() => Destroy(slot));
    }

    private void Destroy(UiBenefitSlot slot)
    {
        _spawnPool.Despawn(slot.Owner);
        _benefitSlots.Remove(slot);
        // A successful removal here tells that the slot was a scheduled one; the end of other
        // blessings is not announced.
        if (_benefitScheduleSlots.Remove(slot))
            Announce(TextId.OVER, [slot.BenefitIndex], UiUtil.SetAnnouncement);
    }
}
