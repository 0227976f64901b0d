namespace Brakmoor.Client.Toolbox;

/// <summary>A component that registers itself when it is created and refuses a second instance.</summary>
public abstract class SingletonBehaviour<T> : Component where T : SingletonBehaviour<T>
{
    public static T? Instance => OnlyInstance<T>.Value;

    protected override void OnCreated() => Register();

    protected override void OnEnabled() => Register();

    protected override void OnDestroyed() => OnlyInstance<T>.Value = null;

    private void Register()
    {
        if (Instance is { } first && first != this)
            throw new InvalidOperationException($"Attempted to register second singleton instance of type {first.GetType().Name}");

        OnlyInstance<T>.Value = (T)this;
    }
}
