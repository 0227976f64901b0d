/*
 * Runs as a chain of callbacks rather than a loop. RunPass logs in, the answer starts Replay, and
 * Replay sends the logged requests without waiting between them. Each answer or refusal lowers
 * _pendingRequests, and the one that brings it to zero calls FinishPass, which starts the next
 * pass or logs the totals.
 */
using S;

namespace MorvelLib.ServerClientUtils;

/// <summary>Replays the debug request log several times and logs how long that took. Each pass logs in again.</summary>
/// <remarks>It uses a queue of its own, and so ends the session of the game in which it runs.</remarks>
public sealed class RequestQueueBenchmark : Component
{
    private readonly RequestQueue _requestQueue = new() { DisableWritePlayerIdFromResponse = true };
    private List<DataCollection> _logged = [];
    private int _finishedPasses, _pendingRequests;
    private double _startTime;

    public int Passes { get; init; } = 10;

    public int TotalRequests { get; private set; }

    protected override void OnStart()
    {
        ContainerHolder.Inject(_requestQueue);
        _requestQueue.OnFailed += OnRefused;
        // Logged logins are left out, because each pass sends its own.
        _logged = [.. RequestLog.Read().Select(Unpack).Where(envelope => HeaderOf(envelope).InitRequest == null)];
        // Taken after the log is read and unpacked, so that work is not timed.
        _startTime = Clock.RealNow;
        RunPass();
    }

    protected override void OnDestroyed() => _requestQueue.Dispose();

    private static DataCollection Unpack(byte[] body) =>
        RecordSerializer.Deserialize<DataCollection>(ServerShared.MessageCoder.GetData(body)) ?? new();

    private static Request HeaderOf(DataCollection envelope) => RecordSerializer.Deserialize<Request>(envelope.Request) ?? new();

    private void RunPass() => _requestQueue.SendRequest(BackendMethods.Init, new Request { InitRequest = new() }, (_, _) => Replay());

    private void Replay()
    {
        // Logins are not counted, though their time is: 200 logged requests and 10 passes give
        // 2000.
        TotalRequests += _logged.Count;
        // Set in full before the first send, so an early answer cannot bring it to zero while
        // others are still unsent.
        _pendingRequests = _logged.Count;
        foreach (var envelope in _logged)
        {
            byte[] body = _requestQueue.Sign(HeaderOf(envelope), envelope.Data, envelope.State);
            _requestQueue.SendRequestSerialized(body, (_, _) => OnAnswered());
        }

        // With nothing to send, no answer would come to end the pass.
        if (_logged.Count == 0)
            FinishPass();
    }

    private void OnRefused(Response? response, Exception exception)
    {
        EngineLog.Warning($"{response?.ResponseCode}");
        OnAnswered();
    }

    private void OnAnswered()
    {
        if (--_pendingRequests == 0)
            FinishPass();
    }

    private void FinishPass()
    {
        // With 10 passes, the first nine calls start another and the tenth logs.
        if (++_finishedPasses < Passes)
        {
            RunPass();
            return;
        }

        EngineLog.Info($"Total requests: {TotalRequests}");
        EngineLog.Info($"Spent time: {Clock.RealNow - _startTime}");
    }
}
