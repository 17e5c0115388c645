using System.Diagnostics.CodeAnalysis;

namespace Quellmoor.Game;

public static partial class Extensions
{
    public static bool IsEmpty<T>([NotNullWhen(false)] this IReadOnlyCollection<T>? collection) => collection is null or { Count: 0 };

    public static bool IsNotEmpty<T>([NotNullWhen(true)] this IReadOnlyCollection<T>? collection) => collection is { Count: > 0 };

    /// <summary>Whether the list is there and has such an entry.</summary>
    public static bool IsValid<T>([NotNullWhen(true)] this IReadOnlyList<T>? list, int index) =>
        list != null && index >= 0 && index < list.Count;

    public static bool IsValid([NotNullWhen(true)] this string? text) => !string.IsNullOrEmpty(text);

    public static bool IsEquals<T>(this List<T> list, List<T> other) => list.SequenceEqual(other);

    public static void Shuffle<T>(this List<T> list) => Dice.Rules.Shuffle(list);

    public static void Swap<T>(this List<T> list, int i, int j) => (list[i], list[j]) = (list[j], list[i]);

    /// <summary>Which of the endings it has; −1 is none.</summary>
    public static int EndsWithInArray(this string text, string[] endings) =>
        Array.FindIndex(endings, ending => text.EndsWith(ending, StringComparison.Ordinal));

    /// <summary>Takes over what the other has; without another it is empty.</summary>
    public static void CopyFrom<T>(this List<T> list, List<T>? source)
    {
        if (list == source)
            return;
        list.Clear();
        if (source != null)
            list.AddRange(source);
    }

    public static void CopyFrom<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, Dictionary<TKey, TValue>? source)
        where TKey : notnull
    {
        if (dictionary == source)
            return;
        dictionary.Clear();
        foreach (var (key, value) in source ?? [])
            dictionary.Add(key, value);
    }

    public static bool Compare(this EntityComponentIds[] ids, EntityComponentIds[] others) => ids.AsSpan().SequenceEqual(others);

    /// <summary>Behind all that stands under that parent; none when there is no such template, or no T on it.</summary>
    public static T? CreateSlot<T>(this SpawnPool pool, SceneObject? parent, string name) where T : class => pool.Spawn(name, parent)?.Get<T>();

    /// <summary>Takes off a component of exactly that class, at once.</summary>
    public static void RemoveComponent<T>(this SceneObject owner) where T : Component
    {
        if (owner.Get<T>() is { } component && component.GetType() == typeof(T))
            owner.Remove(component);
    }

    /// <summary>Destroys all that stands below, but not these.</summary>
    public static void DestroyChildren(this Transform transform, List<SceneObject>? excepted = null)
    {
        foreach (var child in transform.Owner.Children)
        {
            if (excepted == null || !excepted.Contains(child))
                child.Destroy();
        }
    }
}
