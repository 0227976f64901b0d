using System.Collections;

namespace Brakmoor.Client.Tutorials;

/// <summary>One step of a tutorial. It is done when its routine ends.</summary>
public abstract class TutorialStepBase
{
    [Dependency] protected readonly SignalBus SignalBus = null!;

    /// <summary>Reported when the step is completed; an empty id is not reported.</summary>
    public abstract string StepId { get; }

    public virtual void SubscribeToSignals() { }

    public virtual void UnsubscribeFromSignals() => SignalBus.UnSubscribeFromAll(this);

    public abstract IEnumerator Run();
}
