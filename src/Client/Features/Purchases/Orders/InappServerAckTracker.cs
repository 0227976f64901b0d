/*
 * Carries transaction ids through two waiting lists. Track puts an id in the first, and the next
 * finished sync takes out the whole batch and raises Sent. If commands are kept locally, Acked
 * follows at once. Otherwise the batch waits in the second list until a SyncTime request sent
 * behind the commands is answered, or until a shared logic failure empties that list and raises
 * Failed. Events arrive only between Start and Stop.
 */
using MorvelLib.ClientConfig;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogicClient;
using S;

namespace Common.Core.Features.Inapps;

/// <summary>Follows the grant commands of orders until they are safe. All events carry the order's transaction id.</summary>
public sealed class InappServerAckTracker(CommandProcessor commandProcessor, RequestQueue requestQueue, Config config)
{
    /// <summary>
    /// Only these response codes count as a refusal of commands. Other failures leave the ids
    /// waiting.
    /// </summary>
    private static readonly HashSet<ResponseCode> SharedLogicFailureCodes =
    [
        ResponseCode.HASH_CHECK_FAILED, ResponseCode.COMMAND_NOT_FOUND, ResponseCode.SERVER_EXCEPTION, ResponseCode.WRONG_CLIENT_VERSION,
        ResponseCode.INVALID_COMMAND_COUNTER, ResponseCode.WRONG_COMMAND_ORDER, ResponseCode.LOST_COMMANDS,
        ResponseCode.UNKNOWN_SHARED_LOGIC_EXCEPTION, ResponseCode.USER_STATE_SIZE_OVERFLOW,
    ];

    private readonly List<string> _AwaitingSync = [];
    private readonly List<string> _AwaitingServer = [];

    /// <summary>The command was saved, or queued for the backend.</summary>
    public event Action<string> Sent = delegate { };

    /// <summary>The command was saved, or accepted by the backend.</summary>
    public event Action<string> Acked = delegate { };

    /// <summary>The backend refused the command.</summary>
    public event Action<string> Failed = delegate { };

    private bool CommandsPersistedLocally => config.UseLocalState || config.EnableOfflineSharedLogic;

    public void Start()
    {
        commandProcessor.OnSyncFinished += OnSyncFinished;
        requestQueue.OnFailed += OnRequestFailed;
    }

    public void Stop()
    {
        commandProcessor.OnSyncFinished -= OnSyncFinished;
        requestQueue.OnFailed -= OnRequestFailed;
    }

    public void Track(string transactionId) => _AwaitingSync.Add(transactionId);

    public void Untrack(string transactionId)
    {
        _AwaitingSync.Remove(transactionId);
        _AwaitingServer.Remove(transactionId);
    }

    /// <summary>
    /// Returns a copy and empties the list before any event is raised, so a handler that calls
    /// Track or Untrack doesn't change the list being walked.
    /// </summary>
    private static List<string> TakeAll(List<string> transactionIds)
    {
        List<string> taken = [.. transactionIds];
        transactionIds.Clear();
        return taken;
    }

    private void OnSyncFinished()
    {
        if (_AwaitingSync.Count == 0)
            return;

        var batch = TakeAll(_AwaitingSync);
        batch.ForEach(Sent);
        if (CommandsPersistedLocally)
        {
            batch.ForEach(Acked);
            return;
        }

        // The queue sends in order, so this request completes only after the commands before it were answered.
        _AwaitingServer.AddRange(batch);
        requestQueue.SendRequest(BackendMethods.SyncTime, new Request { SyncTime = new() }, (_, _) => OnBatchAccepted(batch));
    }

    private void OnBatchAccepted(List<string> batch)
    {
        foreach (string transactionId in batch)
        {
            // Remove is false for an id that was untracked or already reported as failed, so such
            // an order is not acknowledged by a late answer.
            if (_AwaitingServer.Remove(transactionId))
                Acked(transactionId);
        }
    }

    private void OnRequestFailed(Response? response, Exception exception)
    {
        // A null response brings no verdict on the commands, so the orders go on waiting.
        if (response == null || !SharedLogicFailureCodes.Contains(response.ResponseCode) || _AwaitingServer.Count == 0)
            return;

        // The failure is not matched to a single command, so it takes every waiting id, even from
        // several batches.
        var refused = TakeAll(_AwaitingServer);
        string ids = string.Join(", ", refused);
        EngineLog.Error($"Server rejected shared logic commands ({response.ResponseCode}), in-app orders stay unconfirmed: {ids}");
        refused.ForEach(Failed);
    }
}
