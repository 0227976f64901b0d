using System.Reflection;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Opens and closes windows. Modal windows open immediately and stack; the others are queued by priority.</summary>
public sealed class UIWindowsService : ILoadableService
{
    [Dependency] private readonly NameResourceCache<WindowBase> _WindowTemplates = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly World _World = null!;

    // The last one is the current modal window; it covers the others.
    private readonly List<OpenedWindowDescriptor> _ModalWindowsStack = [];
    private readonly List<(Type WindowType, WindowDescriptor Descriptor)> _QueuedWindowsQueue = [];
    private readonly HashSet<string> _scheduledIds = [];
    private OpenedWindowDescriptor? _CurrentQueuedWindow;
    private WindowStage _stage = null!;
    private bool _isSceneLeaving, _isQuitting;

    internal event Action? SceneLeaving;

    /// <summary>Whether a window is open or waits for its turn.</summary>
    public bool AnyWindow => _ModalWindowsStack.Count > 0 || _CurrentQueuedWindow != null || _QueuedWindowsQueue.Count > 0;

    // Queued windows first, then the open ones from front to back.
    private IEnumerable<WindowDescriptor> Scheduled =>
        _QueuedWindowsQueue.Select(waiting => waiting.Descriptor)
            .Concat(Enumerable.Reverse(_ModalWindowsStack).Append(_CurrentQueuedWindow).Select(opened => opened?.Descriptor))
            .OfType<WindowDescriptor>();

    public static Action<object?>? GenericToObjectAction<TResult>(Action<TResult>? action) =>
        action == null ? null : result => action((TResult)result!);

    public void Load()
    {
        _stage = new WindowStage(_World, _WindowTemplates);

        // Screens that are destroyed at the end may release a window that was held back, when its parts are already gone.
        _World.Application.Quitting += () => _isQuitting = true;
    }

    public string? GetWindowName(Type windowType) => windowType.GetCustomAttribute<WindowAttribute>()?.Name;

    /// <inheritdoc cref="ScheduleWindowOpening(Type, WindowParameters, SetupDataContainer, Action{object})"/>
    public string? ScheduleWindowOpening<TWindow, TResult>(
        WindowParameters parameters, SetupDataContainer setupDataContainer, Action<TResult>? resultAction = null)
        where TWindow : WindowBase<TResult> =>
        ScheduleWindowOpening(typeof(TWindow), parameters, setupDataContainer, GenericToObjectAction(resultAction));

    /// <summary>Returns the id of the opening, or null if it is refused or the window cannot be shown.</summary>
    public string? ScheduleWindowOpening(
        Type windowType, WindowParameters parameters, SetupDataContainer setupDataContainer, Action<object?>? resultAction = null)
    {
        string name = GetWindowName(windowType) ?? windowType.Name;
        bool isOnly = parameters.Only || windowType.GetCustomAttribute<WindowAttribute>()?.IsUnique == true;
        if (_isQuitting || (isOnly && Scheduled.Any(other => other.Name == name)) || (_isSceneLeaving && !parameters.Critical))
            return null;

        var descriptor = new WindowDescriptor($"{Guid.NewGuid()}", name, parameters, setupDataContainer, resultAction);
        if (parameters.Modal || (_CurrentQueuedWindow == null && _QueuedWindowsQueue.Count == 0))
            return Open(descriptor) ? descriptor.Id : null;

        _QueuedWindowsQueue.Add((windowType, descriptor));
        _scheduledIds.Add(descriptor.Id);
        return descriptor.Id;
    }

    /// <summary>Closes a window. A covered or queued window is removed without invoking its result callback.</summary>
    public void CloseWindow(string id)
    {
        var modal = _ModalWindowsStack.Find(opened => opened.Descriptor.Id == id);
        int place = _QueuedWindowsQueue.FindIndex(waiting => waiting.Descriptor.Id == id);
        if (modal != null && modal == _ModalWindowsStack[^1])
        {
            Close(modal);
            EngineLog.Info($"closing modal {id}");
        }
        else if (_CurrentQueuedWindow?.Descriptor.Id == id)
        {
            Close(_CurrentQueuedWindow);
            EngineLog.Info($"closing queued {id}");
        }
        else if (modal != null)
        {
            Release(modal);
            _stage.Dismiss(modal);
            AnnounceClosed(modal.Window.GetType(), modal.Descriptor);
            EngineLog.Info($"closing modal from stack {id}");
        }
        else if (place >= 0)
        {
            var (windowType, descriptor) = Dequeue(place);
            AnnounceClosed(windowType, descriptor);
            EngineLog.Info($"closing queued from queue {id}");
        }
        else
        {
            EngineLog.Info($"no window with id {id} was found");
        }
    }

    /// <summary>Gives an open window new data, without closing it.</summary>
    public void SetUpAgain(string id, SetupDataContainer setupDataContainer)
    {
        var opened = _ModalWindowsStack.Append(_CurrentQueuedWindow).FirstOrDefault(other => other?.Descriptor.Id == id);
        opened?.Window.Setup(setupDataContainer);
    }

    /// <summary>Whether an opening is open or waits for its turn.</summary>
    public bool IsScheduled(string id) => _scheduledIds.Contains(id);

    /// <summary>Destroys the pooled windows.</summary>
    public void ClearWindowsCache() => _stage.ClearPool();

    /// <summary>Closes all non-critical windows before the scene is unloaded, and refuses new ones meanwhile.</summary>
    internal void CloseSceneWindows()
    {
        SceneLeaving?.Invoke();
        _isSceneLeaving = true;
        try
        {
            while (Scheduled.FirstOrDefault(descriptor => !descriptor.WindowParameters.Critical) is { } next)
                CloseWindow(next.Id);
        }
        finally
        {
            _isSceneLeaving = false;
        }
    }

    private bool Open(WindowDescriptor descriptor)
    {
        if (_stage.Take(descriptor) is not { } opened)
            return false;

        Hold(opened);
        try
        {
            opened.Window.Setup(descriptor.SetupDataContainer);
            opened.Window.Show();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, opened.Window);
            Release(opened);
            _stage.Discard(opened);
            return false;
        }

        _stage.PassKeyboard();
        if (IsScheduled(descriptor.Id))   // it may have closed itself already
            _SignalBus.FireSignal(new WindowOpenedSignal(descriptor, opened.Window.TopBarElementsVisibilityOverride, opened.Window));

        return true;
    }

    private void Close(OpenedWindowDescriptor opened)
    {
        object? result = opened.Window.RawResult;
        Release(opened);
        _stage.Dismiss(opened);
        try
        {
            AnnounceClosed(opened.Window.GetType(), opened.Descriptor, result);
            opened.Descriptor.ResultAction?.Invoke(result);
        }
        finally
        {
            SwitchToNextWindow();
        }
    }

    private void SwitchToNextWindow()
    {
        while (_ModalWindowsStack.Count == 0 && _CurrentQueuedWindow == null)
        {
            if (_QueuedWindowsQueue.Count == 0)
            {
                _SignalBus.FireSignal(new AllWindowsClosedSignal());
                return;
            }

            var first = _QueuedWindowsQueue.Index().MaxBy(waiting => waiting.Item.Descriptor.WindowParameters.Priority);
            var (windowType, descriptor) = Dequeue(first.Index);
            if (Open(descriptor))
                return;

            AnnounceClosed(windowType, descriptor);
        }
    }

    // A critical window is drawn on top, so it stays the current one whatever opens after it.
    private void Hold(OpenedWindowDescriptor opened)
    {
        _scheduledIds.Add(opened.Descriptor.Id);
        if (!opened.Parameters.Modal)
            _CurrentQueuedWindow = opened;
        else if (opened.Parameters.Critical)
            _ModalWindowsStack.Add(opened);
        else
            _ModalWindowsStack.Insert(_ModalWindowsStack.Count(other => !other.Parameters.Critical), opened);
    }

    private void Release(OpenedWindowDescriptor opened)
    {
        _scheduledIds.Remove(opened.Descriptor.Id);
        _ModalWindowsStack.Remove(opened);
        if (_CurrentQueuedWindow == opened)
            _CurrentQueuedWindow = null;
    }

    private (Type WindowType, WindowDescriptor Descriptor) Dequeue(int place)
    {
        var waiting = _QueuedWindowsQueue[place];
        _QueuedWindowsQueue.RemoveAt(place);
        _scheduledIds.Remove(waiting.Descriptor.Id);
        return waiting;
    }

    private void AnnounceClosed(Type windowType, WindowDescriptor descriptor, object? result = null) =>
        _SignalBus.FireSignal(new WindowClosedSignal(descriptor.Id, descriptor.Name, windowType, result));
}
