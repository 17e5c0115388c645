using System.Collections;

namespace Quellmoor.Engine;

/// <summary>
/// Behaviour on a scene object. It has few members of its own, so that a game's members never collide with them.
/// </summary>
public abstract class Component : ILiving
{
    private static int lastInstanceId;

    private readonly Hooks hooks;
    private bool isCreated;
    private bool isStarted;
    private bool hasMissedSize;

    protected Component() => hooks = HookTable.Of(GetType());

    /// <summary>A number that no other component of this process has.</summary>
    public int InstanceId { get; } = ++lastInstanceId;

    public SceneObject Owner { get; internal set; } = null!;

    public bool Enabled
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    bool ILiving.IsDestroyed => IsDestroyed;

    internal bool IsDestroyed { get; private set; }

    /// <summary>Whether it is switched on and active with all parents: then its frame hooks run.</summary>
    internal bool IsOn { get; private set; }

    /// <summary>Starts waiting code; its first stretch runs inside this call. None on an inactive object.</summary>
    public Routine? StartRoutine(IEnumerator steps) =>
        IsDestroyed || !Owner.ActiveInHierarchy ? null : Routines.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutines() => Routines.StopAll(this);

    /// <summary>Called once, inside the call that makes the object, after its whole tree stands; parents first.</summary>
    protected virtual void OnCreated() { }

    /// <summary>Called each time it becomes active with all parents.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Called once, before the first <see cref="OnFrame"/>.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnFixedStep() { }

    protected virtual void OnFrame() { }

    /// <summary>Called in each frame after every component's <see cref="OnFrame"/>, the routines and the tweens.</summary>
    protected virtual void OnLateFrame() { }

    /// <summary>Called when the size of the object's rectangle changed, for whatever reason.</summary>
    protected virtual void OnSizeChanged() { }

    /// <summary>Called before the object gets another parent.</summary>
    protected virtual void OnParentChanging() { }

    /// <summary>Called to draw above everything, without a canvas.</summary>
    protected virtual void OnDrawOverlay() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>Called when the system suspends the program, or lets it go on. After a sleep of the computer only the latter is told.</summary>
    protected virtual void OnAppPaused(bool paused) { }

    protected virtual void OnAppQuit() { }

    internal void Create()
    {
        if (isCreated || IsDestroyed)
            return;
        isCreated = true;
        Guard.Run(this, static component => component.OnCreated());
    }

    /// <summary>Brings the hooks in line with the switches; does nothing when they already are.</summary>
    internal void Refresh()
    {
        var shouldBeOn = isCreated && Enabled && !IsDestroyed && Owner.ActiveInHierarchy;
        if (shouldBeOn == IsOn)
            return;
        IsOn = shouldBeOn;
        if (IsOn)
        {
            if (isStarted)
                HookLists.Add(this, hooks);
            else
                HookLists.AddToStart(this);
            Guard.Run(this, static component => component.OnEnabled());
            if (hasMissedSize)
                RunSizeChanged();
        }
        else
        {
            HookLists.Remove(this, hooks);
            Guard.Run(this, static component => component.OnDisabled());
        }
    }

    internal void Start()
    {
        if (!IsOn || isStarted)
            return;
        isStarted = true;
        HookLists.Add(this, hooks);
        Guard.Run(this, static component => component.OnStarted());
    }

    internal void Destroy()
    {
        if (IsDestroyed)
            return;
        if (IsOn)
        {
            IsOn = false;
            HookLists.Remove(this, hooks);
            Guard.Run(this, static component => component.OnDisabled());
        }
        StopRoutines();
        if (isCreated)
            Guard.Run(this, static component => component.OnDestroyed());
        IsDestroyed = true;
    }

    internal void RunFixedStep() => OnFixedStep();

    internal void RunFrame() => OnFrame();

    internal void RunLateFrame() => OnLateFrame();

    internal void RunDrawOverlay() => OnDrawOverlay();

    internal void RunAppPaused(bool paused) => OnAppPaused(paused);

    internal void RunAppQuit() => OnAppQuit();

    /// <summary>Tells that the size changed. What is switched off hears of it when it is on again.</summary>
    internal void RunSizeChanged()
    {
        if ((hooks & Hooks.SizeChanged) == 0)
            return;
        hasMissedSize = isCreated && !IsOn;
        if (IsOn)
            Guard.Run(this, static component => component.OnSizeChanged());
    }

    internal void RunParentChanging() => Guard.Run(this, static component => component.OnParentChanging());
}
