namespace Brakmoor.Client.Match;

/// <summary>Identifies a scene object across the clients of a room. The client that controls it streams its state to the others.</summary>
public sealed class NetworkView : Component
{
    /// <summary>A state that seems to be even later comes from a new owner, whose clock differs.</summary>
    private const int MaxDelayMs = 1000;

    [Dependency] private readonly IRealtimeService _RealtimeService = null!;

    private int? _lastSentAt;
    private bool _hasReportedMismatch;

    /// <summary>Assigned by the room; the same on every client.</summary>
    public int ViewId { get; set; }

    public INetworkObserved? Observed { get; set; }

    /// <summary>Decides whether this client writes the state. The room server checks the same by its own records.</summary>
    public Func<bool>? IsLocallyControlled { get; init; }

    /// <summary>Only a local mark, since a client cannot take control by claiming it. Null means the master.</summary>
    public int? OwnerActorNumber { get; private set; }

    public void TransferOwnership(int actorNumber) => OwnerActorNumber = actorNumber;

    /// <summary>
    /// Skips a state that a newer one has overtaken. One that does not match is logged once: its sender will repeat it several times
    /// a second.
    /// </summary>
    public void Receive(StateStream stream, int sentAt)
    {
        if (_lastSentAt?.MillisecondsSince(sentAt) is > 0 and < MaxDelayMs)
            return;

        _lastSentAt = sentAt;
        try
        {
            Observed?.Read(stream, sentAt);
        }
        catch (InvalidDataException exception)
        {
            if (!_hasReportedMismatch)
                EngineLog.Error(exception.Message, this);
            _hasReportedMismatch = true;
        }
    }

    protected override void OnCreated() => this.Inject();

    protected override void OnEnabled() => _RealtimeService.Views.Add(this);

    protected override void OnDisabled() => _RealtimeService.Views.Remove(this);
}
