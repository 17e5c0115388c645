/*
 * Shows rewards in pooled slots that appear one after another. SetRewards creates the slots hidden
 * and appends them to _slots; Reveal then starts a routine that shows them from _rewardTweenIndex
 * on. Pressing OK during that routine shows the rest at once, and otherwise it closes the window.
 * Quit stops the routines, returns the slots to the pool and resets the index. While _rest is on,
 * clicks on a slot or beside the window do nothing.
 */
using System.Collections;
using System.Numerics;

namespace Quellmoor.Game;

/// <summary>What the player has just got: equal things added up, one slot appearing after the other.</summary>
public partial class UiRewardListPopupWindow : UiPopupWindow, IAddToEscape, IDontForcedQuit
{
    private const string Twinkle = "idle0";
    private const string Sound = "Reward";
    private const float HiddenScale = 1.4f;
    private const float AppearSeconds = 0.75f;
    /// <summary>
    /// Much shorter than AppearSeconds, so the slots overlap: the tenth starts about 0.675 seconds
    /// after the first, which is still shrinking then.
    /// </summary>
    private const float NextSeconds = 0.075f;
    private const float HurrySeconds = 0.1f;

    protected Image? _imageBg;
    protected RichText? _textTitle;
    protected SkeletonView? _spineTwinkle;
    protected LayoutGroup _layoutGroup;
    protected SpawnPool _spawnPool;

    private readonly List<Reward> _rewards = [];
    /// <summary>
    /// In order of appearance, gathered over several calls until ClearRewardSlots.
    /// </summary>
    private readonly List<SceneObject> _slots = [];
    private Routine? _reveal;
    /// <summary>
    /// The slot shown last. A new routine starts with it again, which only restarts its scaling
    /// from where it stands.
    /// </summary>
    private int _rewardTweenIndex;

    private PressRest _rest;

    public override void Open()
    {
        base.Open();
        _rest.Start();
        Owner.MoveToFront();
        _spineTwinkle?.Play(Twinkle, loops: false);
        UiTweenWindowLoading.OpenPopup(Owner, _imageBg);
        SoundManager.Instance.PlayEffectSound(Sound);
    }

    public override void Quit()
    {
        base.Quit();
        // The routine must end before the slots go back to the pool, or it would go on showing
        // slots that are no longer this window's.
        StopRoutines();
        ClearRewardSlots();
    }

    public void SetTitle(string title) => _textTitle?.Text = title;

    /// <summary>More rewards come after those that are there already.</summary>
    public void SetRewards(List<Reward>? rewards, bool isSort)
    {
        // A null list adds no slots but still restarts the reveal.
        if (rewards is not null)
        {
            _rewards.Clear();
            _rewards.AddRange(SortRewards(rewards, isSort));
            foreach (var reward in _rewards)
                Hide(CreateRewardSlot(reward));
        }
        Reveal();
    }

    /// <summary>What the player will have more of with these records; ask before they are applied.</summary>
    public void SetBagDatas(List<NetBagData> bagDatas)
    {
        var gains = new List<Reward>();
        foreach (var data in bagDatas)
        {
            var type = (BAG_TYPE)data.type;
            var owned = UserManager.Instance.FindBagData(type, data.attr_idx);
            // A record holds the new total, not the increase: 12 in the record and 9 owned give 3.
            // Once the records are applied, the difference would be 0.
            var gain = data.amount - (owned?.amount ?? 0);
            // Something the player has no record of yet is listed even when its gain is 0.
            if (gain > 0 || owned is null)
                gains.Add(new Reward(type.ToREWARD_TYPE(), data.attr_idx, gain));
        }
        if (gains.Count > 0)
            SetRewards(gains, isSort: true);
    }

    public UiRewardSlot? CreateRewardSlot(Reward reward)
    {
        var slot = _spawnPool.CreateSlot<UiRewardSlot>(_layoutGroup.Owner);
        slot?.SetRewardSlot(reward, Explain);
        return slot;
    }

    public List<Reward> SortRewards(List<Reward> rewards, bool isSort) => isSort ? rewards.SortRewards(keepsFirst: true) : rewards;

    public void ClearRewardSlots()
    {
        _slots.ForEach(slot => _spawnPool.Despawn(slot));
        _slots.Clear();
        _rewardTweenIndex = 0;
    }

    /// <summary>The impatient see all rewards first; only the next press closes.</summary>
    public virtual void OnClickOk()
    {
        if (_reveal is not { IsRunning: true })
        {
            Quit();
            return;
        }
        // Starts with the slot shown last, so that one also finishes at the faster pace.
        for (var i = _rewardTweenIndex; i < _slots.Count; i++)
            Show(_slots[i], HurrySeconds);
        StopRoutine(_reveal);
    }

    /// <summary>There is nothing to decide: who presses anywhere has seen it. Only not with the press that brought the rewards.</summary>
    public void OnClickBeside()
    {
        if (!_rest.IsOn)
            OnClickOk();
    }

    private void Explain(UiRewardSlot slot)
    {
        if (!_rest.IsOn)
            UiUtil.OpenRewardDetail(slot);
    }

    /// <summary>Hides a slot until its turn comes.</summary>
    private void Hide(UiRewardSlot? slot)
    {
        if (slot is null)
            return;
        slot.Owner.SetActive(false);
        // Larger than its final size, so that Show makes it shrink into place.
        slot.Owner.Transform.LocalScale = new Vector3(HiddenScale, HiddenScale, 0);
        _slots.Add(slot.Owner);
    }

    private void Reveal()
    {
        // Two routines at once would both move _rewardTweenIndex.
        StopRoutine(_reveal);
        _reveal = StartRoutine(StartItemTween());
    }

    private IEnumerator StartItemTween()
    {
        for (var i = _rewardTweenIndex; i < _slots.Count; i++)
        {
            _rewardTweenIndex = i;
            Show(_slots[i], AppearSeconds);
            yield return CoroutineManager.Waitforseconds(NextSeconds);
        }
    }

    private static void Show(SceneObject slot, float seconds)
    {
        // A slot may still be scaling from an earlier call, and both tweens would set its scale.
        Tweens.Kill(slot.Transform);
        slot.SetActive(true);
        slot.Transform.Scale(1, seconds).SetEase(Ease.InOutQuad);
    }
}
