/*
 * Gathers the text of error records as the engine log writes them, and once a second moves all
 * that is waiting into one JSON post. Collect runs on the thread that logs and only enqueues,
 * which leaves the network work to Send.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using Brakmoor.Client.Backend;
using MorvelLib.ClientConfig;
using MorvelLib.ServerLogProtocol;

namespace MorvelLib.ServerLogClient;

/// <summary>Posts the errors of the game's log to the log server once a second, without retrying.</summary>
public sealed class ServerLogEngineErrorsHandler : Component
{
    private const float SendInterval = 1, SendTimeout = 15;

    [Dependency] private readonly Config _config = null!;
    [Dependency] private readonly ServicesConnection _ServicesConnection = null!;

    // Any thread may log.
    private readonly ConcurrentQueue<string> _errors = new();

    protected override void OnCreated()
    {
        this.Inject();
        EngineLog.Written += Collect;
        CallLater(SendInterval, Send, SendInterval);
    }

    /// <summary>
    /// The event is static and would otherwise keep the component alive and collecting.
    /// </summary>
    protected override void OnDestroyed() => EngineLog.Written -= Collect;

    private void Collect(LogRecord record)
    {
        if (record.Severity == Severity.Error)
            _errors.Enqueue(record.Message);
    }

    private void Send()
    {
        if (_errors.IsEmpty)
            return;

        var pack = new LogErrorsPack(Game.Name, []);
        // Dequeued errors are gone whatever becomes of the post. One logged during the loop joins
        // this pack or the next.
        while (_errors.TryDequeue(out string? error))
            pack.Errors.Add(error);

        var call = _ServicesConnection.Post(_config.LogServer + "CountLogError.ashx", JsonSerializer.SerializeToUtf8Bytes(pack));
        StartRoutine(call.WaitFor(SendTimeout));
    }
}
