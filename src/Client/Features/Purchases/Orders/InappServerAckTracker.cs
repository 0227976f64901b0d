using MorvelLib.SharedLogicClient;

namespace Common.Core.Features.Inapps;

/// <summary>Follows the grant commands of orders until they are safe. All events carry the order's transaction id.</summary>
public sealed class InappServerAckTracker(CommandProcessor commandProcessor)
{
    private readonly List<string> _AwaitingSync = [];

    public event Action<string> Sent = delegate { };
    public event Action<string> Acked = delegate { };
    public event Action<string> Failed = delegate { };

    public void Start() => commandProcessor.OnSyncFinished += OnSyncFinished;

    public void Stop() => commandProcessor.OnSyncFinished -= OnSyncFinished;

    public void Track(string transactionId) => _AwaitingSync.Add(transactionId);

    public void Untrack(string transactionId) => _AwaitingSync.Remove(transactionId);

    private void OnSyncFinished()
    {
        if (_AwaitingSync.Count == 0)
            return;

        List<string> batch = [.. _AwaitingSync];
        _AwaitingSync.Clear();
        batch.ForEach(Sent);
        batch.ForEach(Acked);
    }
}
