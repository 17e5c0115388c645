/*
 * Holds a fixed array of scene objects and hands them out by index, either as they are or as a
 * component found on them.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quellmoor.Game;

/// <summary>Objects of an element that code wants to find by number.</summary>
public sealed class ObjectStorage : Component
{
    private SceneObject?[] _objects = [];

    /// <summary>
    /// Counts empty entries too, so an index below it can still give false.
    /// </summary>
    public int GetObjectCount() => _objects.Length;

    public bool TryGetObject(int index, [NotNullWhen(true)] out SceneObject? found)
    {
        found = _objects.IsValid(index) ? _objects[index] : null;
        return found.IsAlive();
    }

    public bool TryGetObjectComponent<T>(int index, [NotNullWhen(true)] out T? component) where T : class
    {
        // Also false when the object is there but has no such component.
        component = TryGetObject(index, out var found) ? found.Get<T>() : null;
        return component is not null;
    }
}
