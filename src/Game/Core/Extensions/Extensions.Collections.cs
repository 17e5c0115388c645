using System.Diagnostics.CodeAnalysis;

namespace Quellmoor.Game;

public static partial class Extensions
{
    public static bool IsNotEmpty<T>([NotNullWhen(true)] this IReadOnlyCollection<T>? collection) => collection is { Count: > 0 };

    /// <summary>Whether the list is there and has such an entry.</summary>
    public static bool IsValid<T>([NotNullWhen(true)] this IReadOnlyList<T>? list, int index) =>
        list is not null && index >= 0 && index < list.Count;

    public static bool IsValid([NotNullWhen(true)] this string? text) => !string.IsNullOrEmpty(text);

    public static void Shuffle<T>(this List<T> list) => Dice.Rules.Shuffle(list);

    /// <summary>Finds the first that fits; while there is none, a new one joins the list.</summary>
    public static T FindOrAdd<T>(this List<T> list, Predicate<T> fits, Func<T> make) where T : class
    {
        if (list.Find(fits) is { } known)
            return known;
        var made = make();
        list.Add(made);
        return made;
    }

    /// <summary>Takes over what the other has; without another it is empty.</summary>
    public static void CopyFrom<T>(this List<T> list, List<T>? source)
    {
        if (list == source)
            return;
        list.Clear();
        if (source is not null)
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

    /// <summary>
    /// Puts a slot behind all that stands under that parent, from the template that is called like the class if no other is named; none
    /// when there is no such template, or no T on it.
    /// </summary>
    public static T? CreateSlot<T>(this SpawnPool pool, SceneObject? parent = null, string? name = null) where T : class =>
        pool.Spawn(name ?? typeof(T).Name, parent)?.Get<T>();

    /// <summary>Makes slots until the list has so many.</summary>
    public static void CreateSlots<T>(this SpawnPool pool, List<T> slots, int count, SceneObject? parent) where T : class
    {
        while (slots.Count < count && pool.CreateSlot<T>(parent) is { } made)
            slots.Add(made);
    }

    /// <summary>Shows an entry of the list in each slot; slots for which there is none are hidden.</summary>
    public static void Fill<TSlot, T>(this IReadOnlyList<TSlot> slots, IReadOnlyList<T> entries, Action<TSlot, T> show) where TSlot : Component
    {
        for (var i = 0; i < slots.Count; i++)
        {
            slots[i].Owner.SetActive(i < entries.Count);
            if (i < entries.Count)
                show(slots[i], entries[i]);
        }
    }

    /// <summary>Hides all others; an index beyond the last hides them all.</summary>
    public static void ShowOnly(this SceneObject?[] objects, int index)
    {
        for (var i = 0; i < objects.Length; i++)
            objects[i]?.SetActive(i == index);
    }

    /// <summary>Takes off a component of exactly that class, at once.</summary>
    public static void RemoveComponent<T>(this SceneObject owner) where T : Component
    {
        if (owner.Get<T>() is { } component && component.GetType() == typeof(T))
            owner.Remove(component);
    }
}
