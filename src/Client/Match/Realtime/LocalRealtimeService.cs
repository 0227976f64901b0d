namespace Brakmoor.Client.Match;

/// <summary>The realtime service of a game that plays alone: it is its room's first client and master, and has nobody to send to.</summary>
public sealed class LocalRealtimeService : IRealtimeService
{
    public const int LocalActorNumber = 1;

    public bool OfflineMode { get; set; }

    public bool IsConnected => OfflineMode;

    public int ActorNumber => LocalActorNumber;

    public int? MasterActorNumber => IsConnected ? LocalActorNumber : null;
}
