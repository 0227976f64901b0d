namespace Brakmoor.Client.Core;

/// <summary>A scene component that is registered in the container until it is destroyed.</summary>
public abstract class SelfRegistered<T> : Component where T : SelfRegistered<T>
{
    private Container? _container;

    protected override void OnCreated() => _container = ContainerHolder.Container.RegisterInstance((T)this);

    protected override void OnDestroyed()
    {
        // The next scene's instance may already have replaced it.
        if (_container != null && (_container.ResolveOptional<T>() ?? this) == this)
            _container.Unregister<T>();
    }
}
