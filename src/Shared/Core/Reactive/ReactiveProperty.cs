/*
 * Compares each assigned value with the held one by the type's default equality, and raises the
 * event only when they differ.
 */
namespace QVUtils.Reactive;

/// <summary>Holds one value and announces every real change of it.</summary>
public sealed class ReactiveProperty<T>(T value, Action<T>? onChange = null) : IReadonlyReactiveProperty<T>
{
    private T _value = value;

    public ReactiveProperty() : this(value: default!)
    {
    }

    public ReactiveProperty(Action<T> onChange) : this(default!, onChange)
    {
    }

    public event Action<T>? OnChange = onChange;

    public T Value
    {
        get => _value;
        set
        {
            if (EqualityComparer<T>.Default.Equals(_value, value))
                return;

            // Stored before the event, so that a handler reading Value sees the new one.
            _value = value;
            OnChange?.Invoke(value);
        }
    }
}
