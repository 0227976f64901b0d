namespace Brakmoor.Client.Toolbox;

/// <summary>Raises pause events, for code that needs no other callback.</summary>
public sealed class EngineEventsProvider : Component
{
    public event Action<bool> OnApplicationPaused = delegate { };

    protected override void OnCreated() => World.Application.PauseChanged += RelayPause;

    protected override void OnDestroyed() => World.Application.PauseChanged -= RelayPause;

    private void RelayPause(bool isPaused) => OnApplicationPaused(isPaused);
}
