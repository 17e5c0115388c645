/*
 * Lists the blessings in a window, and builds the list anew whenever the blessings change or one
 * of them ends. The advertisement slots are fixed and merely updated; the running ones come from
 * the pool and are given back at the start of each Refresh. Empty frames fill the space that is
 * left.
 */
namespace Quellmoor.Game;

/// <summary>All blessings: those for advertisements, and below them whatever else runs.</summary>
public sealed class UiBenefitPopupWindow : UiPopupWindow, IAddToEscape, IModalWindow
{
    private readonly UiAdBenefitSlot[] _adBenefitSlots = new UiAdBenefitSlot[3];
    private readonly SceneObject[] _objectEmptySlot = new SceneObject[3];
    private readonly List<UiBenefitDetailSlot> _benefitDetailSlots = [];
    private SpawnPool _spawnPool;
    private SceneObject _objectRunning;
    private SceneObject _groupEventSlot;

    public override void Open()
    {
        base.Open();
        RefreshOn(REFRESH_EVENT_TYPE.BENEFIT, Refresh);
        Refresh();
    }

    public void Refresh()
    {
        foreach (var slot in _adBenefitSlots)
        {
            // The index goes first: while it is 0, a slot that gets enabled does not count.
            slot.SetIndex();
            slot.SetTimer();
        }
        // Pool and list are emptied together, before new slots are made, or the old ones would be
        // counted twice.
        _spawnPool.DespawnAll();
        _benefitDetailSlots.Clear();
        var user = UserManager.Instance;
        var now = TimeManager.Instance.UTCNow;
        foreach (var benefit in user.GetBenefitDatas())
        {
            // MAX is 4, so the rows 1 to 3, which have fixed slots, are left out.
            if (benefit.attr_idx >= (int)UiAdBenefitSlot.AD_BENEFIT_TYPE.MAX && benefit.expire_date > now)
                CreateBenefitDetailSlot().SetBenefitData(benefit);
        }
        foreach (var schedule in user.GetBenefitScheduleDatas())
        {
            if (schedule.end_date > now)
                CreateBenefitDetailSlot().SetBenefitScheduleData(schedule);
        }
        var count = _benefitDetailSlots.Count;
        _objectRunning.SetActive(count > 0);
        for (var i = 0; i < _objectEmptySlot.Length; i++)
        {
            // Fills up to three: one running blessing leaves two frames (1 < 3, 1 < 2, not 1 < 1),
            // and three or more leave none.
            _objectEmptySlot[i].SetActive(count < _objectEmptySlot.Length - i);
            _objectEmptySlot[i].MoveToFront();
        }
    }

    private UiBenefitDetailSlot CreateBenefitDetailSlot()
    {
        var slot = _spawnPool.CreateSlot<UiBenefitDetailSlot>(_groupEventSlot)!;
        // The count ends when the end date is past, so the new list no longer takes this blessing
        // in.
        slot.EventDespawn = _ => Refresh();
        _benefitDetailSlots.Add(slot);
        return slot;
    }
}
