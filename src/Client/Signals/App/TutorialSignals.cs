namespace Brakmoor.Client.Signals;

/// <summary>A tutorial has begun.</summary>
public readonly record struct TutorialStartedSignal(string Id);

/// <summary>A step with an id is done. The number is its zero-based index among all steps.</summary>
public readonly record struct TutorialStepCompletedSignal(string TutorialId, string StepId, int StepNumber);

/// <summary>The player has confirmed a page of control hints. The step is zero-based.</summary>
public readonly record struct SoftTutorialStepCompleteSignal(int Step);

/// <summary>A tutorial is over, even if it was cut short.</summary>
public readonly record struct TutorialCompleteSignal(string Id);
