using System.Runtime.InteropServices;

namespace Quellmoor.Engine;

/// <summary>What the system's own allocator does with large blocks, such as decoded pictures.</summary>
internal static class SystemMemory
{
    private const int MmapThreshold = -3;   // M_MMAP_THRESHOLD in malloc.h
    private const int LargeBlock = 1 << 17;

    /// <summary>
    /// Gives large blocks back to the system as soon as they are freed. On Linux the allocator otherwise keeps those of the sizes that it
    /// has seen: 300 MB after the pictures of a battle.
    /// </summary>
    public static void GiveBackLargeBlocks() => Try(static () => mallopt(MmapThreshold, LargeBlock));

    /// <summary>
    /// Gives back the small blocks that are free now; the driver leaves many when it has built a scene. It takes some milliseconds.
    /// </summary>
    public static void GiveBackFreed() => Try(static () => malloc_trim(0));

    private static void Try(Func<int> call)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = call();
        }
        catch (EntryPointNotFoundException)
        {
            // Not every Linux has this allocator.
        }
    }

    [DllImport("libc")]
    private static extern int mallopt(int option, int value);

    [DllImport("libc")]
    private static extern int malloc_trim(nuint kept);
}
