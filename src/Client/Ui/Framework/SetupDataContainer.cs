namespace Brakmoor.Client.Ui.Framework;

/// <summary>What a window or panel is opened with: at most one value of each type.</summary>
public sealed class SetupDataContainer
{
    /// <summary>A shared, read-only container for openings without data.</summary>
    public static readonly SetupDataContainer Empty = new();

    private readonly Dictionary<Type, object?> _data = [];

    /// <summary>Stores the value under <typeparamref name="T"/>, not under its runtime type.</summary>
    public SetupDataContainer Set<T>(T value)
    {
        if (this == Empty)
            throw new InvalidOperationException("Empty container modification is forbidden");

        if (Get(typeof(T)) != null)
            EngineLog.Error($"Data of type {typeof(T).Name} already set");

        _data[typeof(T)] = value;
        return this;
    }

    public T? Get<T>() => Get(typeof(T)) is T value ? value : default;

    public object? Get(Type type) => _data.GetValueOrDefault(type);
}
