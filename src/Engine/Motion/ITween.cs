namespace Quellmoor.Engine;

/// <summary>A tween or a sequence; its options and controls stand in <see cref="TweenControls"/>. A routine can wait for its end.</summary>
public interface ITween : IOperation
{
    bool IOperation.IsDone => Live is not { HasEnded: false };

    /// <summary>None after its end.</summary>
    internal Playback? Live { get; }
}
