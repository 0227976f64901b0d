namespace Brakmoor.Client.Ui.Framework;

/// <summary>Publishes a count of things that want attention under a slash-separated path.</summary>
public abstract class BadgeNotificationProvider
{
    public abstract string Path { get; }

    public IReadonlyReactiveProperty<int> ReadonlyValue => Value;

    protected ReactiveProperty<int> Value { get; } = new();

    /// <summary>A plain prefix test: it ignores the borders of path segments.</summary>
    public bool ContainsPath(string path) => Path.StartsWith(path, StringComparison.Ordinal);

    public virtual void OnRegistered() { }

    /// <summary>Called after <see cref="OnRegistered"/>.</summary>
    public virtual void SetupInitialValue() { }

    public virtual void OnUnregistered() { }
}
