/*
 * Runs an iterator in stretches from wait to wait, with a stack so that an iterator yielded by
 * another runs to its end first. Step repeats ReachedWait until a wait is stored or the routine
 * ends. Moment and IsDue then tell when to step again, and an ended routine disposes what is left
 * on its stack.
 */
using System.Collections;

namespace Quellmoor.Engine;

/// <summary>Waiting code under way on a component.</summary>
public sealed class Routine : IOperation
{
    private readonly Stack<IEnumerator> levels = new();
    private object? waitingFor;
    private double deadline;
    private bool isStepping;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        levels.Push(steps);
    }

    public bool IsRunning { get; private set; } = true;

    public bool IsDone => !IsRunning;

    internal Component Owner { get; }

    /// <summary>In which part of the frame it goes on: null for the usual one.</summary>
    internal Wait? Moment => waitingFor == Wait.EndOfFrame || waitingFor == Wait.FixedStep ? (Wait)waitingFor : null;

    internal bool IsDue => waitingFor switch
    {
        Wait.Duration => Clock.Now >= deadline,
        Wait.Condition condition => condition.IsMet(),
        IOperation operation => operation.IsDone,
        _ => true,
    };

    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        // Code that stops its own routine is still inside MoveNext; Step drops the levels once
        // that has returned.
        if (!isStepping)
            DropLevels();
    }

    /// <summary>Runs up to the next wait.</summary>
    internal void Step()
    {
        isStepping = true;
        try
        {
            while (IsRunning && !ReachedWait()) { }
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            IsRunning = false;
        }
        isStepping = false;
        if (!IsRunning)
            DropLevels();
    }

    private bool ReachedWait()
    {
        var level = levels.Peek();
        if (!level.MoveNext())
        {
            levels.Pop();
            (level as IDisposable)?.Dispose();
            // The outer level goes on in the same step, unless the routine was stopped meanwhile:
            // the and keeps that false.
            IsRunning &= levels.Count > 0;
            return false;
        }
        if (!IsRunning)
            return true;
        if (level.Current is IEnumerator inner)
        {
            levels.Push(inner);
            return false;
        }
        waitingFor = level.Current;
        // Counted in game seconds: a wait of 2 begun at 10 is due at 12, and stands still while
        // TimeScale is 0.
        if (waitingFor is Wait.Duration duration)
            deadline = Clock.Now + duration.Length;
        return true;
    }

    private void DropLevels()
    {
        while (levels.TryPop(out var level))
            (level as IDisposable)?.Dispose();
    }
}
