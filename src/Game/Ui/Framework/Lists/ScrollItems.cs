namespace Quellmoor.Game;

/// <summary>What a window says of a list's item: the kind of its slot, its length and the gap behind it.</summary>
public readonly record struct ScrollItemInfo(int Type, int Size, float Interval);

/// <summary>An item of a list with its place.</summary>
public sealed class InfinityItemData : ReusePoolInstance
{
    public int Size;
    public int Type;
    public float Interval;

    /// <summary>From the start of the content; below zero in a vertical list, so that it is the slot's own place.</summary>
    public float Position;

    public int Index;

    public float Offset => Math.Abs(Position);

    public float Extent => Interval + Size;

    public override void Reuse()
    {
        Size = Type = Index = 0;
        Interval = Position = 0;
    }
}

/// <summary>Past which end a list was pulled.</summary>
public enum DICRECTION
{
    NONE, UP, DOWN,
}
