using System.Collections;

namespace Quellmoor.Game;

/// <summary>Turns a held button into steps that come faster and faster. They are paid for when it is let go; a tap is one step.</summary>
public sealed class UiEnhanceHelper : Component, IPointerDown, IPointerUp
{
    private const float FirstPause = 0.2f;
    private const float ShortestPause = 0.005f;
    private const float NextPause = 0.9f;

    private readonly UiEvent<int> _eventVirtualEnhance = new();
    private readonly UiEvent<int> _eventEnhanceDone = new();
    private int _unit = 1;
    private int _count;
    private bool _isPressedEnhanceButton;
    private Routine? _coroutine;

    /// <summary>How many steps one repetition counts.</summary>
    public void SetUnit(int unit) => _unit = unit;

    public void OnPointerDown(PointerEvent pointer)
    {
        // The player has seen the steps of the press before, so they hold.
        _coroutine?.Stop();
        EnhanceDone();
        _isPressedEnhanceButton = true;
        // On the shared runner it ends properly when this object is hidden under the finger.
        _coroutine = CoroutineManager.Instance.StartRoutine(PressEnhanceButton());
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        _isPressedEnhanceButton = false;
        // Who moves the list by one of its buttons buys nothing.
        if (_count > 0 || pointer.IsBrokenOff)
            return;
        _count = _unit;
        EnhanceDone();
    }

    /// <summary>Shows another step, with the sum of all.</summary>
    public void VirtualEnhance()
    {
        _count += _unit;
        _eventVirtualEnhance.Invoke(_count);
    }

    public void EnhanceDone()
    {
        if (_count == 0)
            return;
        var count = _count;
        _count = 0;
        _eventEnhanceDone.Invoke(count);
    }

    private IEnumerator PressEnhanceButton()
    {
        var pause = FirstPause;
        yield return CoroutineManager.Waitforseconds(pause);
        while (_isPressedEnhanceButton && this.IsAlive() && Owner.ActiveInHierarchy)
        {
            VirtualEnhance();
            pause = Math.Max(pause * NextPause, ShortestPause);
            yield return CoroutineManager.Waitforseconds(pause);
        }
        _coroutine = null;
        EnhanceDone();
    }
}
