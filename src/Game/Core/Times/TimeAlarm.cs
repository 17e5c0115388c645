namespace Quellmoor.Game;

/// <summary>Hears of a value that somebody watches for it.</summary>
public interface IObserver<in T>
{
    void OnValueChange(T value);
}

/// <summary>Tells its observers of a value.</summary>
public interface IObservable<out T>
{
    bool Add(IObserver<T> observer);

    bool Remove(IObserver<T> observer);

    void Notify();
}
