/*
 * Runs tweens and calls as steps on one timeline. Show turns a time into a round and a place,
 * finishes the rounds left behind, then moves to the eased place. MoveTo compares that place with
 * the one shown last and goes through the steps forwards or backwards; only the way forwards runs
 * calls and tells tweens that they are done.
 */
namespace Quellmoor.Engine;

/// <summary>Plays tweens and calls, each at its time.</summary>
internal sealed class SequencePlayback : Playback
{
    /// <summary>
    /// Lies below 0 so that a call at 0 still counts as ahead: MoveOn skips steps that end at or
    /// before the place shown last.
    /// </summary>
    private const double BeforeStart = -1;

    private readonly List<Step> steps = [];   // by their start
    private double shown = BeforeStart;
    private int round;

    public SequencePlayback() => Reset(0, Ease.Linear);

    /// <summary>When the step added last begins.</summary>
    public float LastStart { get; private set; }

    public override bool IsOrphan => AllTweens(static (tween, _) => tween.IsOrphan, this);

    public override bool Moves(object target) => AllTweens(static (tween, target) => tween.Moves(target), target);

    public void Insert(float start, Playback? tween, Action? call)
    {
        var step = new Step(start, tween, call);
        var place = steps.Count;
        // Steps with equal starts stay in the order of their adding, as only later starts are
        // passed over.
        while (place > 0 && steps[place - 1].Start > start)
            place--;
        steps.Insert(place, step);
        LastStart = start;
        Duration = MathF.Max(Duration, step.End);
    }

    public override void Show(double time)
    {
        if (time < Delay || IsOver)
            return;
        var (newRound, place) = Locate(time - Delay);
        while (round < newRound)
        {
            // Plays the rest of a round that a long frame jumped over, so that its calls are not
            // lost.
            if (!MoveTo(IsWayBack(round) ? 0 : Duration))
                return;
            round++;
            if (!IsBackAndForth)
                RewindSteps();
        }
        MoveTo(ShareAt(place) * Duration);
    }

    public override void GoBack()
    {
        RewindSteps();
        round = 0;
    }

    /// <summary>Whether something is true of all its tweens; false without any.</summary>
    private bool AllTweens(Func<Playback, object, bool> match, object argument)
    {
        var hasTweens = false;
        foreach (var step in steps)
        {
            if (step.Tween is not { } tween)
                continue;
            if (!match(tween, argument))
                return false;
            hasTweens = true;
        }
        return hasTweens;
    }

    private void RewindSteps()
    {
        // Goes from last to first, so that where two tweens move the same thing, the earlier one
        // has the last word.
        for (var i = steps.Count - 1; i >= 0; i--)
            steps[i].Tween?.GoBack();
        shown = BeforeStart;
    }

    /// <summary>Goes on to a time; false when something that was called on the way rewound or ended the sequence.</summary>
    private bool MoveTo(float time)
    {
        var from = shown;
        shown = time;
        if (time >= from)
            return MoveOn(from, time);
        MoveBack(from, time);
        if (time <= 0)
            shown = BeforeStart;
        return true;
    }

    private bool MoveOn(double from, float to)
    {
        var turn = Turn;
        for (var i = 0; i < steps.Count && steps[i].Start <= to; i++)
        {
            var step = steps[i];
            if (step.End <= from)
                continue;
            // The cap lands a step that was jumped over on its end: start 1, length 0.5 and time 2
            // show 0.5, not 1.
            step.Tween?.Show(Math.Min(to - step.Start, step.Length));
            if (step.End > to)
                continue;
            step.Tween?.TellDone();
            if (step.Call is { } call)
                Guard.Run(call);
            // What was just called may have moved, rewound or ended this sequence; going on would
            // then show an outdated time.
            if (shown != to || turn != Turn)
                return false;
        }
        return true;
    }

    private void MoveBack(double from, float to)
    {
        for (var i = steps.Count - 1; i >= 0; i--)
        {
            var step = steps[i];
            // Touches just the steps that overlap the way back. One from 1 to 2, going from 3 to
            // 0.5, is shown at 0, its start.
            if (step.Start < from && step.End > to)
                step.Tween?.Show(Math.Max(0, Math.Min(to - step.Start, step.Length)));
        }
    }

    private readonly record struct Step(float Start, Playback? Tween, Action? Call)
    {
        public float Length => Tween?.Length ?? 0;

        public float End => Start + Length;
    }
}
