namespace Quellmoor.Engine;

/// <summary>Something under way that a routine can wait for, such as a web request or a scene load.</summary>
public interface IOperation
{
    bool IsDone { get; }
}

/// <summary>What a routine can yield, beside nothing (the next frame), another iterator, a routine or an operation.</summary>
public abstract class Wait
{
    /// <summary>Waits until this frame was drawn: layout has given its sizes.</summary>
    public static readonly Wait EndOfFrame = new Moment();

    public static readonly Wait FixedStep = new Moment();

    /// <summary>Waits so many game seconds. The object holds no state, so that many routines can share it.</summary>
    public static Wait Seconds(float seconds) => new Duration(seconds);

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    internal sealed class Duration(float seconds) : Wait
    {
        public float Length { get; } = seconds;
    }

    internal sealed class Condition(Func<bool> isMet) : Wait
    {
        public Func<bool> IsMet { get; } = isMet;
    }

    private sealed class Moment : Wait;
}
