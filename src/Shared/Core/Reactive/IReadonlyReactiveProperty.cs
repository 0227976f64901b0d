namespace QVUtils.Reactive;

/// <summary>A value that others may read and watch, but not set.</summary>
public interface IReadonlyReactiveProperty<out T>
{
    /// <summary>Told the new value after each real change; subscribing does not tell the current one.</summary>
    event Action<T> OnChange;

    T Value { get; }
}
