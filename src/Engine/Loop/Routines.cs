/*
 * Keeps the routines in the order they were started and steps those whose wait is over, at three
 * points of the frame: fixed steps, the usual one and the end. Stopped routines stay in the list
 * until RunEndOfFrame removes them, so indices hold while routines start or stop others.
 */
using System.Collections;

namespace Quellmoor.Engine;

/// <summary>Carries on all waiting code, each routine in its part of the frame.</summary>
public static class Routines
{
    private static readonly List<Routine> running = [];
    /// <summary>
    /// Counts the owner's routines still in the list, stopped ones included; lets StopAll return
    /// early for owners without any.
    /// </summary>
    private static readonly Dictionary<Component, int> countOf = new(ReferenceEqualityComparer.Instance);

    /// <summary>Ends every routine in the process.</summary>
    public static void StopAll()
    {
        for (var i = 0; i < running.Count; i++)
            running[i].Stop();
    }

    internal static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        running.Add(routine);
        countOf[owner] = countOf.GetValueOrDefault(owner) + 1;
        // Comes after registering, so that StopAll also reaches a routine in its first stretch.
        routine.Step();
        return routine;
    }

    internal static void StopAll(Component owner)
    {
        if (!countOf.ContainsKey(owner))
            return;
        // The count is read anew each time: disposing a routine may start another, which is
        // stopped too.
        for (var i = 0; i < running.Count; i++)
        {
            if (running[i].Owner == owner)
                running[i].Stop();
        }
    }

    internal static void RunDue() => Run(null);

    internal static void RunFixedStep() => Run(Wait.FixedStep);

    internal static void RunEndOfFrame()
    {
        Run(Wait.EndOfFrame);
        // Forget also lowers the owner's count, so list and counts change together.
        running.RemoveAll(Forget);
    }

    /// <summary>Goes on with all routines that wait for this moment. Those started meanwhile had their first stretch already.</summary>
    private static void Run(Wait? moment)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.IsRunning && routine.Moment == moment && IsDue(routine))
                routine.Step();
        }
    }

    private static bool IsDue(Routine routine)
    {
        try
        {
            return routine.IsDue;
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            // Otherwise a failing condition would be asked, and logged, again at each run.
            routine.Stop();
            return false;
        }
    }

    private static bool Forget(Routine routine)
    {
        if (routine.IsRunning)
            return false;
        var left = countOf[routine.Owner] - 1;
        if (left > 0)
            countOf[routine.Owner] = left;
        else
            countOf.Remove(routine.Owner);
        return true;
    }
}
