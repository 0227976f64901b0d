using System.Collections;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Collects the windows to show at one moment, such as entering the menu, and shows them in sequence.</summary>
public sealed class UIWindowGate
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;

    private Queue<UIWindowGateRequest> _Requests = [];
    private Routine? _routine;

    public UIWindowGate(string gateId)
    {
        GateId = gateId;
        ContainerHolder.Inject(this);
    }

    public string GateId { get; }

    /// <summary>The number of windows shown since the gate was last activated.</summary>
    public int ShownWindowsCount { get; private set; }

    public bool Showing { get; private set; }

    /// <summary>Collects requests and starts showing them. Requests left from an earlier activation are dropped.</summary>
    public void ActivateGate()
    {
        Cancel();
        _SignalBus.FireSignal(new RegisterWindowGateRequestsSignal(this));
        _Requests = new(_Requests.OrderByDescending(request => request.WindowParameters.Priority));
        _routine = _EngineEventProvider.StartRoutine(ShowAll());
    }

    public void RegisterWindowRequest(UIWindowGateRequest request) => _Requests.Enqueue(request);

    public bool WindowOfTypeRegistered(Type windowType) => _Requests.Any(request => request.WindowType == windowType);

    public void ResetContext() => ShownWindowsCount = 0;

    /// <summary>Shows no further window.</summary>
    internal void Cancel()
    {
        _EngineEventProvider.StopRoutineSafe(ref _routine);
        _Requests.Clear();
        Showing = false;
        ResetContext();
    }

    private IEnumerator ShowAll()
    {
        Showing = true;
        while (_Requests.TryDequeue(out var request))
        {
            if (Schedule(request) is not { } id)
                continue;

            ShownWindowsCount++;
            while (_UIWindowsService.IsScheduled(id))
                yield return null;
        }

        Showing = false;
        ResetContext();
    }

    // An exception in one feature must not block the other windows.
    private string? Schedule(UIWindowGateRequest request)
    {
        try
        {
            var (windowType, isWanted, parameters, data, resultCallback) = request;
            return isWanted(this) ? _UIWindowsService.ScheduleWindowOpening(windowType, parameters, data, resultCallback) : null;
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, this);
            return null;
        }
    }

    /// <summary>The names of the gates.</summary>
    public static class Gates
    {
        public const string MenuLoadedGate = "MenuLoadedGate";
    }
}
