namespace QV.Common.Scenario;

/// <summary>Fires its signal when a timeline switches its object on or off. The signal instance is reused.</summary>
public abstract class ScenarioSignalActivator<T> : Component where T : ScenarioSignal
{
    [Dependency] protected readonly SignalBus _SignalBus = null!;

    private bool _Initialized;
    private T? _Signal;

    protected virtual void OnInitialize() { }

    protected virtual T FillSignalData(bool enabled)
    {
        var signal = GetSignal();
        signal.Enabled = enabled;
        return signal;
    }

    protected abstract T CreateSignal();

    protected override void OnEnabled()
    {
        Initailize();
        _SignalBus.FireSignal(FillSignalData(true));
    }

    protected override void OnDisabled()
    {
        // The object is still active when it is disabled because its scene is unloaded.
        if (!SceneObject.IsActive)
            _SignalBus.FireSignal(FillSignalData(false));
    }

    private void Initailize()
    {
        if (_Initialized)
            return;

        _Initialized = true;
        this.Inject();
        OnInitialize();
    }

    private T GetSignal() => _Signal ??= CreateSignal();
}
