using System.Buffers;

namespace Quellmoor.Engine;

/// <summary>Walks a list as it was at the start, because the hooks that are called may change it. Allocates nothing.</summary>
internal ref struct Snapshot<T>
{
    private readonly T[] items;
    private readonly int count;
    private int at = -1;

    public Snapshot(List<T> list)
    {
        count = list.Count;
        items = ArrayPool<T>.Shared.Rent(count);
        list.CopyTo(items);
    }

    public readonly T Current => items[at];

    public readonly Snapshot<T> GetEnumerator() => this;

    public bool MoveNext() => ++at < count;

    public readonly void Dispose() => ArrayPool<T>.Shared.Return(items, clearArray: true);
}
