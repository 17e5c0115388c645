/*
 * Keeps the price slots of one skill and runs its enhance button. Pressing starts the Repeat
 * coroutine, which calls Enhance again and again until the button is released or the window
 * closes. A press too short for that leaves the call to OnClickEnhance, and _isEnhanced keeps the
 * two from both acting on one press.
 */
using System.Collections;

namespace Quellmoor.Game;

/// <summary>A skill with several prices. A button that stays pressed repeats itself, faster and faster.</summary>
public sealed class UiSkillMultipleCostEnhanceWindow : UiBaseWindow
{
    private const float FirstStep = 0.2f;
    private const float FirstRepeat = 0.6f;
    private const float Quickest = 0.1f;
    private const float Quickening = 0.1f;

    private readonly List<UiCostSlot> _costSlotInstances = [];
    private SpawnPool _spawnPool;
    private SceneObject _layoutGroup;
    private bool _isPressedEnhanceButton;
    /// <summary>
    /// Set once the coroutine has acted, and cleared by the next press.
    /// </summary>
    private bool _isEnhanced;

    /// <summary>None while the window is closed.</summary>
    public PlayerSkillTable.PlayerSkillData? TargetSkill { get; private set; }

    public override void Quit()
    {
        base.Quit();
        ClearCostSlot();
        TargetSkill = null;
    }

    public void SetTargetSkill(PlayerSkillTable.PlayerSkillData skill) => TargetSkill = skill;

    public UiCostSlot CreateCostSlot()
    {
        var slot = _spawnPool.CreateSlot<UiCostSlot>(_layoutGroup)!;
        // Remembered so that ClearCostSlot can give it back to the pool.
        _costSlotInstances.Add(slot);
        return slot;
    }

    public void ClearCostSlot()
    {
        _costSlotInstances.ForEach(slot => _spawnPool.Despawn(slot.Owner));
        _costSlotInstances.Clear();
    }

    public static void Enhance() => UiUtil.SetSimpleMessage(StringId.CANNOT_ENHANCE);

    public void OnPointerDownEnhance()
    {
        _isPressedEnhanceButton = true;
        // Must be cleared before the coroutine starts, or a click after an earlier long press
        // would be swallowed.
        _isEnhanced = false;
        CoroutineManager.Instance.StartRoutine(Repeat());
    }

    public void OnPointerUpEnhance() => _isPressedEnhanceButton = false;

    /// <summary>A long press has done its part already.</summary>
    public void OnClickEnhance()
    {
        if (!_isEnhanced)
            Enhance();
    }

    private IEnumerator Repeat()
    {
        var step = FirstStep;
        var wait = FirstRepeat;
        while (_isPressedEnhanceButton && this.IsAlive() && IsOpen(false))
        {
            // The first rounds only use up the waiting time, in steps of 0.2 seconds, so a short
            // tap ends before anything repeats.
            if (wait > 0)
                wait -= step;
            else
            {
                _isEnhanced = true;
                Enhance();
                // Each repeat cuts the pause by a tenth: 0.2, 0.18, 0.162 and so on. The last cut
                // starts just above 0.1, so the pause settles at about 0.096.
                if (step > Quickest)
                    step -= step * Quickening;
            }
            yield return Wait.Seconds(step);
        }
    }
}
