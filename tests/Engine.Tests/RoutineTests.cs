/*
 * Checks how a component's routines, written as iterators, start, wait, stop and fail. The
 * routines write into steps as they pass, and Frames moves the engine on, so a test can see in
 * which frame each stretch ran. Steps is the common one: it writes "begin", waits for whatever it
 * was given and writes "end".
 */
using System.Collections;

namespace Quellmoor.Engine.Tests;

public class RoutineTests : EngineTest
{
    private readonly List<string> steps = [];
    private readonly Runner runner = new SceneObject("runner").Add<Runner>();

    [Fact]
    public void The_first_stretch_runs_inside_the_start_call()
    {
        var ended = runner.StartRoutine(Nothing());
        // A routine without any wait is over before StartRoutine returns, yet the caller still
        // gets an object to ask.
        Assert.False(ended!.IsRunning);

        var waiting = runner.StartRoutine(Steps(null));
        Assert.Equal(["begin"], steps);
        Assert.True(waiting!.IsRunning);
        Frames(1);
        Assert.Equal(["begin", "end"], steps);
        Assert.False(waiting.IsRunning);
    }

    [Theory]
    [InlineData(0.01f, 1)]   // at least until the next frame
    [InlineData(0.5f, 5)]
    public void Waiting_counts_game_seconds(float seconds, int frames)
    {
        runner.StartRoutine(Steps(Wait.Seconds(seconds)));
        // For 0.5 seconds, four frames of 0.1 make 0.4. Ten more at time scale 0 add nothing, and
        // the last brings 0.5001, a little over so that rounding cannot hold it back. For 0.01 no
        // frame runs before the last.
        Frames(frames - 1, 0.1f);
        Assert.Equal(["begin"], steps);
        Clock.TimeScale = 0;
        Frames(frames == 1 ? 0 : 10, 0.1f);
        Assert.Equal(["begin"], steps);
        Clock.TimeScale = 1;
        Frames(1, 0.1001f);
        Assert.Equal(["begin", "end"], steps);
    }

    [Fact]
    public void Stopping_ends_every_level_and_lets_go_of_what_they_hold()
    {
        var routine = runner.StartRoutine(Outer())!;
        // The inner routine waits for 10 seconds inside the outer one. Stopping has to run the
        // outer finally, which writes "released", and the inner "end" must not come.
        runner.StopRoutines();
        Frames(3);
        Assert.Equal(["begin", "released"], steps);
        Assert.False(routine.IsRunning);
    }

    [Fact]
    public void A_routine_ends_with_its_objects_activity_and_does_not_resume()
    {
        runner.StartRoutine(Steps(null));
        runner.Owner.SetActive(false);
        // On an inactive object nothing is started: the result is null and no second "begin" is
        // written.
        Assert.Null(runner.StartRoutine(Steps(null)));
        runner.Owner.SetActive(true);
        Frames(3);
        Assert.Equal(["begin"], steps);
    }

    [Fact]
    public void Routines_wait_for_each_other_for_conditions_and_for_moments_of_the_frame()
    {
        var isOpen = false;
        var first = runner.StartRoutine(Steps(Wait.Until(() => isOpen)));
        // Waits for a routine that itself waits for a condition, so "after" can come only once the
        // first has ended.
        runner.StartRoutine(After(first!));
        Frames(3);
        Assert.Equal(["begin"], steps);
        isOpen = true;
        Frames(2);
        Assert.Equal(["begin", "end", "after"], steps);

        steps.Clear();
        runner.OnLate = () => steps.Add("late");
        runner.StartRoutine(Steps(Wait.EndOfFrame));
        Frames(1);
        // The wait for the end of the frame is over only after OnLateFrame was called in that same
        // frame.
        Assert.Equal(["begin", "late", "end"], steps);
    }

    [Fact]
    public void An_error_ends_only_its_own_routine()
    {
        runner.StartRoutine(Broken());
        // Started after the broken one, it must still get its turn in the frame in which that one
        // throws.
        runner.StartRoutine(Steps(null));
        Frames(1);
        Assert.Equal(["begin", "end"], steps);
        Assert.Single(Errors);
    }

    private static IEnumerator Nothing()
    {
        yield break;
    }

    private static IEnumerator Broken()
    {
        yield return null;
        throw new InvalidOperationException("broken");
    }

    private IEnumerator Steps(object? wait)
    {
        steps.Add("begin");
        yield return wait;
        steps.Add("end");
    }

    private IEnumerator Outer()
    {
        try
        {
            yield return Steps(Wait.Seconds(10));
        }
        finally
        {
            steps.Add("released");
        }
    }

    private IEnumerator After(Routine other)
    {
        yield return other;
        steps.Add("after");
    }

    private sealed class Runner : Component
    {
        public Action? OnLate { get; set; }

        protected override void OnLateFrame() => OnLate?.Invoke();
    }
}
