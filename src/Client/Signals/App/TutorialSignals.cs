namespace Brakmoor.Client.Signals;

/// <summary>A tutorial has begun.</summary>
public readonly record struct TutorialStartedSignal(string Id);

/// <summary>A step that has an id is done. Its number counts all steps, from 0.</summary>
public readonly record struct TutorialStepCompletedSignal(string TutorialId, string StepId, int StepNumber);

/// <summary>The player has confirmed a page of hints on the controls, counted from 0.</summary>
public readonly record struct SoftTutorialStepCompleteSignal(int Step);

/// <summary>A tutorial is over, even if it was cut short.</summary>
public readonly record struct TutorialCompleteSignal(string Id);
