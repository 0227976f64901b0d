namespace Brakmoor.Client.Match;

/// <summary>The realtime service of an offline game: the only client in its room, and its master.</summary>
public sealed class LocalRealtimeService : IRealtimeService
{
    public const int LocalActorNumber = 1;

    public bool OfflineMode { get; set; }

    public bool IsConnected => OfflineMode;

    public int ActorNumber => LocalActorNumber;

    public int? MasterActorNumber => IsConnected ? LocalActorNumber : null;
}
