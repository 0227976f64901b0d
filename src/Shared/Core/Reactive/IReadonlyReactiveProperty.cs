namespace QVUtils.Reactive;

/// <summary>A value that others may read and watch, but not set.</summary>
public interface IReadonlyReactiveProperty<out T>
{
    /// <summary>Raised with the new value after each actual change, but not on subscription.</summary>
    event Action<T> OnChange;

    T Value { get; }
}
