using System.Collections;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Tutorials;

/// <summary>
/// Runs the steps of a menu tutorial, with notices and Escape switched off. However it ends, by its last step, by a step that fails
/// or with the menu itself, it leaves the game as it found it.
/// </summary>
public abstract class MenuTutorialControllerBase
{
    /// <summary>The index of the slot that the first tutorial unlocks and fills, and that the second one fits an ability to.</summary>
    protected const int SecondSlot = 1;

    [Dependency] protected readonly UIManager _UIManager = null!;
    [Dependency] protected readonly TutorialService _TutorialService = null!;
    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] protected readonly NotificationService _NotificationService = null!;
    [Dependency] protected readonly UINavigationService _UINavigationService = null!;

    private TutorialBlackout? _Blackout;
    private TutorialStep? _step;

    public abstract string TutorialName { get; }

    protected abstract List<TutorialStep> TutorialSteps { get; }

    /// <summary>The flow runs on the menu, so it cannot outlive it.</summary>
    public void Start() => _UIManager.StartRoutine(MainFlow());

    protected virtual void BeforeSteps()
    {
        _SignalBus.FireSignal(new TutorialStartedSignal(TutorialName));
        EngineLog.Info($"Tutorial {TutorialName} started!");
        SetRunning(true);
    }

    /// <summary>Undoes <see cref="BeforeSteps"/>. Also runs when the menu is destroyed in the middle of a step.</summary>
    protected virtual void AfterSteps() => SetRunning(false);

    protected void ShowBlackout()
    {
        _Blackout = Load<TutorialBlackout>(TutorialBlackout.TemplatePath);
        _Blackout.IsGuided = window => _step?.Guides(window) ?? false;
    }

    private IEnumerator MainFlow()
    {
        _UIManager.Destroying += OnMenuDestroyed;
        BeforeSteps();
        var dialogs = Load<DialogManager>(DialogManager.TemplatePath);
        var gestures = Load<GestureHintManager>(GestureHintManager.TemplatePath);
        var hints = Load<TextHintManager>(TextHintManager.TemplatePath);
        foreach (var step in TutorialSteps)
        {
            ContainerHolder.Inject(step);
            step.SetTutorialManagers(dialogs, gestures, hints);
            if (step.BreakAllStepsCondition?.Invoke() == true)
                break;

            // In a routine of its own, so that an exception ends only the step. The engine logs it.
            bool isCompleted = false;
            _step = step;
            step.SubscribeToSignals();
            yield return _UIManager.StartRoutine(Run(step, () => isCompleted = true));
            step.UnsubscribeFromSignals();
            step.Release();
            if (!isCompleted)
                break;

            Report(step);
        }

        hints.CloseHint();
        dialogs.Destroy();
        _Blackout?.Remove();
        _UIManager.Destroying -= OnMenuDestroyed;
        Finish();
    }

    private static IEnumerator Run(TutorialStep step, Action onCompleted)
    {
        yield return step.Run();
        onCompleted();
    }

    private void OnMenuDestroyed()
    {
        _step?.UnsubscribeFromSignals();
        if (_step is not GoToBattle { BattleStarted: true })
        {
            AfterSteps();
            return;
        }

        // The battle takes the menu away in the frame of the click, before the step's routine can end.
        Report(_step);
        Finish();
    }

    private void Report(TutorialStep step)
    {
        if (!string.IsNullOrEmpty(step.StepId))
            _SignalBus.FireSignal(new TutorialStepCompletedSignal(TutorialName, step.StepId, TutorialSteps.IndexOf(step)));
    }

    private void Finish()
    {
        // A tutorial that failed before it recorded itself would fail again with every menu.
        if (_TutorialService.TutorialPending(TutorialName))
            _TutorialService.CompleteCurrentTutorialNormal();

        AfterSteps();
        _SignalBus.FireSignal(new TutorialCompleteSignal(TutorialName));
        EngineLog.Info($"Tutorial {TutorialName} finished!");
    }

    private void SetRunning(bool isRunning)
    {
        _TutorialService.MenuTutorialRunning = isRunning;
        _NotificationService.SilentMode = isRunning;
        _UINavigationService.HardwareButtonDisabled = isRunning;
    }

    private T Load<T>(string path) where T : class =>
        _ResourceLoaderService.LoadResourceOnScene<T>(path, _UIManager.Canvas) ?? throw new MissingResourceException(path);
}
