namespace Brakmoor.Client.Render;

/// <summary>Scene settings that camera components find in the container. Those of the scene loaded last are registered.</summary>
public abstract class RegisteredSceneSettings<T> : SceneSettings where T : RegisteredSceneSettings<T>
{
    private Container? _container;
    private T? _replaced;

    protected override void OnApplySettings()
    {
        base.OnApplySettings();
        if (_container != null)
            return;

        _container = ContainerHolder.Container;
        _replaced = _container.ResolveOptional<T>();
        _container.RegisterInstance((T)this);
    }

    // A shader sample comes and goes while a scene is loaded, and must hand the registration back.
    protected override void OnDestroyed()
    {
        var replaced = _replaced.IfAlive();
        _replaced = null;
        if (_container == null || (_container.ResolveOptional<T>() ?? this) != this)
            return;

        if (replaced == null)
            _container.Unregister<T>();
        else
            _container.RegisterInstance(replaced);
    }
}
