namespace Quellmoor.Engine;

/// <summary>Some systems tell a very short click twice, a few milliseconds apart: the twin is dropped. No finger is that fast.</summary>
internal sealed class ClickFilter
{
    private const ulong Shortest = 20_000_000;   // nanoseconds until a press can follow

    private readonly (bool IsHeld, ulong Last)[] buttons = new (bool, ulong)[byte.MaxValue + 1];

    /// <summary>When it was pressed; 0 when it is not.</summary>
    public ulong HeldSince(byte button) => buttons[button].IsHeld ? buttons[button].Last : 0;

    /// <summary>Whether a press or a release counts.</summary>
    public bool Take(byte button, bool isPress, ulong nanoseconds)
    {
        var (isHeld, last) = buttons[button];
        if (isPress ? last > 0 && nanoseconds - last < Shortest : !isHeld)
            return false;
        buttons[button] = (isPress, nanoseconds);
        return true;
    }
}
