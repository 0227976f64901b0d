/*
 * Drives every request through a small state machine that is polled once per update. Queuing only
 * adds an item to one of two lists. Update hands items to Process, which starts an attempt, reads
 * its result or gives it up as timed out. An accepted response leads to Finish, which removes the
 * item and raises the events; a failed attempt leaves the item in its list, to be tried again
 * after a delay. OnInjected has to run first, because it provides the connection and the
 * definitions updater and subscribes to the updates. SessionId and PlayerId, taken from OK
 * responses, go into the headers that are signed afterwards.
 */
using Brakmoor.Client.Backend;
using MorvelLib.ClientConfig;
using MorvelLib.SaveSystem;
using MorvelLib.ServerShared;
using S;

namespace MorvelLib.ServerClientUtils;

/// <summary>Sends requests to the backend: stamps and signs them, retries them without limit, and turns responses into events.</summary>
/// <remarks>Of the sequential requests only the first is in flight; asynchronous ones all run at once. Callbacks run in a frame.</remarks>
public sealed class RequestQueue : IPlayerIdProvider, IDependent, IDisposable
{
    public const float ConnectionTimeout = 15;
    public const int MaxAttempsToWarning = 3;

    /// <summary>
    /// In seconds, counted from the failure and not from the start of the attempt: a request that
    /// times out is sent again about 15 + 1 = 16 seconds after it was last sent.
    /// </summary>
    private const float RetryDelay = 1;

    [Dependency] private readonly Config _config = null!;
    [Dependency] private readonly UpdateProvider _updateProvider = null!;
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;

    /// <summary>
    /// The order in _queue is the order of sending. Its head holds up all the others until it is
    /// finished or cancelled.
    /// </summary>
    private readonly List<RequestQueueItem> _queue = [], _asyncRequests = [];
    private ServicesConnection? _connection;
    private DefinitionsUpdater _definitionsUpdater = null!;
    /// <summary>
    /// Null means that the storage has not been read yet; Guid.Empty is a cached answer like any
    /// other.
    /// </summary>
    private Guid? _playerId;

    /// <summary>Other definitions have arrived too late to be used in this run.</summary>
    public event Action<DefsData> OnDefUpdate = delegate { };

    /// <summary>Raised for every OK response, before the request's own callback.</summary>
    public event Action<Response, DataCollection> OnComplete = delegate { };

    /// <summary>The backend has refused a request, which is not sent again.</summary>
    public event Action<Response?, Exception> OnFailed = delegate { };

    /// <summary>Raised for a request's third failed attempt and every later one.</summary>
    public event Action<Response?, Exception> OnConnectionProblem = delegate { };

    /// <summary>Raised instead of <see cref="OnConnectionProblem"/> if the backend is only unreachable and commands are stored.</summary>
    public event Action<Response?, Exception> OnConnectionWarning = delegate { };

    /// <summary>
    /// 0 until the first OK response. TryReceiveDefinitions relies on this to tell whether the
    /// player has logged in.
    /// </summary>
    public long SessionId { get; private set; }

    public uint SharedLogicCrc => _config.SharedConfig?.SharedLogicCrc ?? 0;

    /// <summary>
    /// While this is true, an OK response still sets the session, but the player's id stays as it
    /// is.
    /// </summary>
    public bool DisableWritePlayerIdFromResponse { get; set; }

    public bool IsFrozen { get; private set; }

    /// <summary>
    /// Counts only the failures of the sequential head; asynchronous requests do not show up here.
    /// </summary>
    public int CurrentRequestFailureCount => _queue is [var head, ..] ? head.FailureCount : 0;

    public NetworkType NetworkType => NetworkType.UNDEFINED_NETWORK;

    /// <summary>Tells machines apart without revealing their names.</summary>
    public string DeviceId => field ??= Md5.MD5string(System.Text.Encoding.UTF8.GetBytes(Environment.MachineName));

    /// <summary>Kept in the local storage; empty before the first login.</summary>
    public Guid PlayerId
    {
        get => _playerId ??= Guid.TryParse(Storage.GetString(PlayerPrefKeys.PlayerIdKey, ""), out var stored) ? stored : Guid.Empty;
        set
        {
            // The comparison goes through the getter, which loads the stored id first, so the same
            // id arriving again causes no write.
            if (value == PlayerId)
                return;

            _playerId = value;
            Storage.SetString(PlayerPrefKeys.PlayerIdKey, value.ToString());
        }
    }

    private static IStorage Storage => StorageInitializer.TryInitStorage();

    private double Now => _World.Clock.RealNow;

    public void OnInjected()
    {
        _connection = ServicesConnection.Current;
        _definitionsUpdater = new DefinitionsUpdater();
        _updateProvider.OnUpdate += Update;
    }

    /// <summary>Queues a request. Returns null, and never calls back, in local-state mode.</summary>
    /// <param name="header">With the record of the method filled in.</param>
    public RequestQueueItem? SendRequest(
        string method,
        Request header,
        Action<Response, DataCollection>? onComplete = null,
        byte[]? data = null,
        byte[]? state = null,
        bool async = false) =>
        Enqueue(new RequestQueueItem { Method = method, Header = header, OnComplete = onComplete, Data = data, State = state }, async);

    /// <summary>
    /// With no header, RunRequest does not sign again: each attempt posts these same bytes,
    /// whatever has become of the session since. Method stays empty, so nothing follows the last
    /// slash of the URL.
    /// </summary>
    public RequestQueueItem? SendRequestSerialized(byte[] postData, Action<Response, DataCollection>? onComplete) =>
        Enqueue(new RequestQueueItem { PostData = postData, OnComplete = onComplete }, async: false);

    /// <summary>Stamps a header and returns the signed body, also for calls that are posted without the queue.</summary>
    public byte[] Sign(Request header, byte[]? data = null, byte[]? state = null)
    {
        // The caller's header is overwritten in place, so signing it again replaces the values of
        // the previous attempt.
        header.UserId = PlayerId.ToByteArray();
        header.SessionId = SessionId;
        header.DeviceUniqueId = DeviceId;
        header.NetworkId = NetworkType;
        // Keeps the 32 bits and only reinterprets the sign: 0xFFFFFFFF is sent as -1 and does not
        // overflow.
        header.SharedLogicVersion = unchecked((int)SharedLogicCrc);
        header.DefsVersion = _definitionsUpdater.DefinitionsVersion;

        var envelope = new DataCollection { Request = RecordSerializer.Serialize(header), Data = data, State = state };
        byte[] signingKey = MessageCoder.ConvertHexStringToByteArray(_config.SharedConfig?.SigningKey ?? "");
        return MessageCoder.AddSignature(RecordSerializer.Serialize(envelope), signingKey);
    }

    /// <summary>
    /// Works for both kinds of request, since removing an item that is not in a list does nothing.
    /// No callback or event is raised. Finish also uses it to take an answered item out.
    /// </summary>
    public void CancelRequest(RequestQueueItem item)
    {
        AbortAttempt(item);
        _queue.Remove(item);
        _asyncRequests.Remove(item);
    }

    public void TryToConnectImmediately()
    {
        if (_queue is [var head, ..])
            head.NextAttemptTimestamp = Math.Min(head.NextAttemptTimestamp, Now + RetryDelay);
    }

    /// <summary>Nothing is sent or received for the rest of the run.</summary>
    public void Freeze()
    {
        EngineLog.Warning("Request queue was frozen");
        // Unsubscribing does not stop an Update that is already running, for instance when a
        // callback freezes the queue. Process checks this flag for the items that are left.
        IsFrozen = true;
        Dispose();
    }

    public void Dispose() => _updateProvider.OnUpdate -= Update;

    private static void AbortAttempt(RequestQueueItem item)
    {
        item.Loader?.Abort();
        // An empty Loader is how Process knows that a new attempt has to be started.
        item.Loader = null;
    }

    private RequestQueueItem? Enqueue(RequestQueueItem item, bool async)
    {
        if (_config.UseLocalState || _connection == null)
        {
            EngineLog.Warning("Send request is not allowed in offline mode");
            return null;
        }

        (async ? _asyncRequests : _queue).Add(item);
        return item;
    }

    // Callbacks may queue and cancel requests, so the lists are never enumerated directly.
    private void Update()
    {
        foreach (var item in _asyncRequests.ToArray())
        {
            // The callback of an earlier item may have cancelled this one after the copy was made.
            // Items added meanwhile wait for the next update.
            if (_asyncRequests.Contains(item))
                Process(item);
        }

        if (_queue is [var head, ..])
            Process(head);
    }

    private void Process(RequestQueueItem item)
    {
        if (IsFrozen || item.NextAttemptTimestamp > Now)
            return;

        // A finished attempt is read before its age is looked at, so a response that is found only
        // after a long frame still counts, even past the timeout.
        if (item.Loader is not { } attempt)
            RunRequest(item);
        else if (attempt.IsDone)
            ReadResponse(item, attempt);
        else if (Now - item.LoadingBeginTimestamp > ConnectionTimeout)
            ProcessRequestFail(item, $"Can't process request: Connection timeout. Attemp: {item.FailureCount}", critical: false);
    }

    private void RunRequest(RequestQueueItem item)
    {
        item.SendTimstamp ??= _TimeProvider.GetUtcNow().UtcDateTime;
        // Signed anew for each attempt, because the session, the player's id or the definitions
        // version may have changed while the item was waiting.
        if (item.Header != null)
            item.PostData = Sign(item.Header, item.Data, item.State);

        if (_config.DebugWriteRequestsOnDisk)
            RequestLog.Append(item.PostData);

        item.Loader = _connection!.Post($"{_config.DynamicURL}/{item.Method}", item.PostData);
        item.LoadingBeginTimestamp = Now;
    }

    private void ReadResponse(RequestQueueItem item, WebCall attempt)
    {
        if (attempt.Error != null)
        {
            // The count is put into the text before it is raised, so the first failure is logged
            // as attempt 0.
            ProcessRequestFail(item, $"Can't process request: {attempt.Error} Attemp: {item.FailureCount}", critical: false);
            return;
        }

        if (!attempt.IsOk)
        {
            string message = $"Server return wrong response code: {(int)attempt.StatusCode} with message: {attempt.StatusText}";
            ProcessRequestFail(item, message, critical: true);
            return;
        }

        // Null means that Unpack has already recorded the failure and scheduled the next attempt.
        if (Unpack(item, attempt.Body) is not var (response, envelope))
            return;

        // Unlike the other codes that are not OK, this one keeps the item in its list to be tried
        // again.
        if (response.ResponseCode == ResponseCode.BAD_SIGNATURE)
            ProcessRequestFail(item, $"Can't process request - bad signature. Attemp: {item.FailureCount}", critical: true);
        else
            Finish(item, response, envelope);
    }

    private (Response, DataCollection)? Unpack(RequestQueueItem item, byte[] body)
    {
        try
        {
            var envelope = RecordSerializer.Deserialize<DataCollection>(body) ?? throw new RecordFormatException("The envelope is nil.");
            var response = RecordSerializer.Deserialize<Response>(envelope.Response) ?? throw new RecordFormatException("No header.");
            // Ticks outside 0 to DateTime.MaxValue.Ticks cannot become a DateTime. Throwing here
            // sends them down the same retry path as bytes that cannot be read.
            bool hasValidTimes = IsTime(response.Timestamp) && IsTime(response.MaintenanceTimestamp);
            return hasValidTimes ? (response, envelope) : throw new RecordFormatException("A time is out of range.");
        }
        catch (RecordFormatException damage)
        {
            ProcessRequestFail(item, $"Can't process request - broken data: {damage.Message} Attemp: {item.FailureCount}", critical: true);
            return null;
        }

        static bool IsTime(long ticks) => ticks >= 0 && ticks <= DateTime.MaxValue.Ticks;
    }

    private void Finish(RequestQueueItem item, Response response, DataCollection envelope)
    {
        item.Finished = true;
        // Removed before anyone is notified, so a handler that throws cannot cause the same
        // response to be processed again.
        CancelRequest(item);
        // Unusable tables turn even an OK response into a refusal: the code is changed in the
        // response itself, the session is not taken over, and OnFailed listeners see the new code.
        if (!TryReceiveDefinitions(response.DefsData))
            response.ResponseCode = ResponseCode.WRONG_CLIENT_VERSION;

        if (response.ResponseCode == ResponseCode.OK)
            Complete(item, response, envelope);
        else
            ReportRefusal(response);
    }

    /// <summary>Returns false if this game cannot play by the backend's tables. With its own, the backend would refuse its commands.</summary>
    private bool TryReceiveDefinitions(DefsData? defsData)
    {
        if (!_definitionsUpdater.IsDefsNewer(defsData))
            return true;
        if (!_definitionsUpdater.SaveDefinitions(defsData))
            return false;

        // SessionId is still the one from before this response, as Complete sets it later. Tables
        // that come with the first login are therefore applied at once, while later ones are only
        // announced.
        bool isLoggedIn = SessionId != 0;
        if (!isLoggedIn)
            _definitionsUpdater.Apply(defsData);
        else
            OnDefUpdate(defsData);
        return true;
    }

    private void Complete(RequestQueueItem item, Response response, DataCollection envelope)
    {
        SessionId = response.SessionId;
        // The Guid constructor throws unless it gets exactly 16 bytes. An empty id is ignored, so
        // it cannot replace a stored one.
        if (response.PlayerId is { Length: 16 } id && new Guid(id) != Guid.Empty && !DisableWritePlayerIdFromResponse)
            PlayerId = new Guid(id);

        // The sender may be a task that waits, so it hears of its response even if another listener throws.
        Attempt(() => OnComplete(response, envelope));
        Attempt(() => item.OnComplete?.Invoke(response, envelope));

        // Each call is guarded as a whole: if one subscriber of OnComplete throws, the subscribers
        // after it are skipped, but the item's own callback still runs.
        void Attempt(Action notify)
        {
            try
            {
                notify();
            }
            catch (Exception exception)
            {
                EngineLog.Error(
                    $"Error in processing request '{item.Method}' - exception in OnComplete(...) event, check subscribers code {exception}");
            }
        }
    }

    /// <summary>
    /// The item's own callback is not called, so a sender learns of a refusal only through
    /// OnFailed. DebugInfo goes to the log but not into the exception.
    /// </summary>
    private void ReportRefusal(Response response)
    {
        string message = response.ResponseCode == ResponseCode.WRONG_REQUEST_SERIAL_NUMBER
            ? "Can't process request: wrong request serial number"
            : $"Can't process request - bad server response code: {response.ResponseCode} {response.ServerStackTrace}";
        EngineLog.Error(message + response.DebugInfo);
        OnFailed(response, new IOException(message));
    }

    /// <summary>
    /// The critical flag selects the log severity and the event, not whether to retry: the item
    /// stays in its list either way.
    /// </summary>
    private void ProcessRequestFail(RequestQueueItem item, string message, bool critical)
    {
        EngineLog.Write(new LogRecord(critical ? Severity.Error : Severity.Info, message));
        AbortAttempt(item);
        item.NextAttemptTimestamp = Now + RetryDelay;
        // Failures 1 and 2 return here; the third makes the count 3 and goes on. Nothing resets
        // the count, so each later failure raises an event too.
        if (++item.FailureCount < MaxAttempsToWarning)
            return;

        var raise = critical || !_config.EnableOfflineSharedLogic ? OnConnectionProblem : OnConnectionWarning;
        raise(null, new IOException(message));
    }
}
