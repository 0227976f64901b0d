namespace ServerShared;

/// <summary>An object together with the action that releases it, which runs exactly once.</summary>
public sealed class ObjectScopeGuard<T>(T obj, Action<T>? removeObject) : IObjectScopeGuard
{
    private T _obj = obj;
    private bool _disposed;

    public ObjectScopeGuard(Func<T> createObject, Action<T>? removeObject) : this(createObject(), removeObject)
    {
    }

    public T Obj => _disposed ? throw new ObjectDisposedException("") : _obj;

    public void Dispose()
    {
        if (_disposed)
            return;

        // Clear the state first: the action may throw or re-enter.
        var released = _obj;
        _obj = default!;
        _disposed = true;
        removeObject?.Invoke(released);
    }
}
