using System.Diagnostics.CodeAnalysis;

namespace Quellmoor.Engine;

/// <summary>Something that can be destroyed while others still hold it.</summary>
public interface ILiving
{
    bool IsDestroyed { get; }
}

/// <summary>The one test for "is it there": neither missing nor destroyed.</summary>
public static class Living
{
    public static bool IsAlive([NotNullWhen(true)] this ILiving? thing) => thing is { IsDestroyed: false };

    /// <summary>Whether a place is there: it lives as long as its object.</summary>
    public static bool IsAlive([NotNullWhen(true)] this Transform? place) => place is not null && place.Owner.IsAlive();
}
