namespace Brakmoor.Client.Core;

/// <summary>
/// Forwards the engine's callbacks to services, which are not components, and hosts their routines.
/// A handler that throws skips the remaining handlers of that event.
/// </summary>
public sealed class EngineEventProvider : CallbackRelay
{
    public new event Action OnUpdate = delegate { };

    public new event Action OnFixedUpdate = delegate { };

    /// <summary>Raised with true when the application pauses, and with false when it resumes.</summary>
    public event Action<bool> OnAppPause = delegate { };

    public event Action<bool> OnAppFocus = delegate { };

    public event Action OnAppQuit = delegate { };

    protected override void OnCreated()
    {
        World.Application.PauseChanged += RelayPause;
        World.Application.FocusChanged += RelayFocus;
        World.Application.Quitting += RelayQuit;
    }

    protected override void OnDestroyed()
    {
        World.Application.PauseChanged -= RelayPause;
        World.Application.FocusChanged -= RelayFocus;
        World.Application.Quitting -= RelayQuit;
    }

    private protected override void RelayUpdate() => OnUpdate();

    private protected override void RelayFixedUpdate() => OnFixedUpdate();

    private void RelayPause(bool isPaused) => OnAppPause(isPaused);

    private void RelayFocus(bool hasFocus) => OnAppFocus(hasFocus);

    private void RelayQuit() => OnAppQuit();
}
