namespace Brakmoor.Client.Core;

/// <summary>Receives the engine's callbacks under other names, so that a subclass can use the original names for its events.</summary>
public abstract class CallbackRelay : Component
{
    protected sealed override void OnUpdate() => RelayUpdate();

    protected sealed override void OnFixedUpdate() => RelayFixedUpdate();

    private protected abstract void RelayUpdate();

    private protected virtual void RelayFixedUpdate() { }
}
