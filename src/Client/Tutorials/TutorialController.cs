using System.Collections;

namespace Brakmoor.Client.Tutorials;

/// <summary>Runs a tutorial in a battle, at most once. The tutorial's routine ends with the controller.</summary>
public abstract class TutorialController : SelfRegistered<TutorialController>
{
    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly TutorialService _TutorialService = null!;
    [Dependency] protected readonly EngineEventProvider _EngineEventProvider = null!;

    private Routine? _tutorial;
    private bool _isStarted, _isOver;

    public void StartTutorial()
    {
        if (_isStarted)
            return;

        _isStarted = true;
        this.Inject();
        // On the provider, because the controller's own object may be hidden with its panel.
        _tutorial = _EngineEventProvider.StartRoutine(RunToEnd());
        _EngineEventProvider.OnUpdate += WatchForFailure;
    }

    protected virtual void Initialize() { }

    protected abstract IEnumerator TutorialTask();

    /// <summary>The routine has thrown, which is logged already. The player must not be left stuck.</summary>
    protected abstract void OnFailed();

    protected void StopTutorial()
    {
        _isOver = true;
        _tutorial?.Stop();
        if (_isStarted)
            _EngineEventProvider.OnUpdate -= WatchForFailure;
    }

    protected override void OnDestroyed()
    {
        StopTutorial();
        base.OnDestroyed();
    }

    private IEnumerator RunToEnd()
    {
        Initialize();
        yield return TutorialTask();
        StopTutorial();
    }

    private void WatchForFailure()
    {
        if (_isOver || _tutorial is { IsOver: false })
            return;

        StopTutorial();
        OnFailed();
    }
}
