namespace Brakmoor.Client.Core;

/// <summary>A component of a scene that is found in the container for as long as it exists.</summary>
public abstract class SelfRegistered<T> : Component where T : SelfRegistered<T>
{
    private Container? _container;

    protected override void OnCreated() => _container = ContainerHolder.Container.RegisterInstance((T)this);

    protected override void OnDestroyed()
    {
        // That of the next scene may have taken its place already.
        if (_container != null && (_container.ResolveOptional<T>() ?? this) == this)
            _container.Unregister<T>();
    }
}
