/*
 * Writes two of the request queue's events to the game's log as errors. Load subscribes and Unload
 * undoes it; a second Load in between would log each event twice.
 */
using MorvelLib.ServerClientUtils;
using S;

namespace Common.Core.Features.BackendLogging;

/// <summary>Logs the backend's refusals and the connection problems.</summary>
public sealed class BackendLoggerService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly RequestQueue _RequestQueue = null!;

    public void Load()
    {
        _RequestQueue.OnConnectionProblem += OnConnectionProblem;
        _RequestQueue.OnFailed += OnFailed;
    }

    public void Unload()
    {
        _RequestQueue.OnConnectionProblem -= OnConnectionProblem;
        _RequestQueue.OnFailed -= OnFailed;
    }

    /// <summary>
    /// Only the exception's message is logged; the response is left out here and in OnFailed.
    /// </summary>
    private static void OnConnectionProblem(Response? response, Exception exception) =>
        EngineLog.Error("backend connection problems " + exception.Message);

    private static void OnFailed(Response? response, Exception exception) => EngineLog.Error("backend failed " + exception.Message);
}
