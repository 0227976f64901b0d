using TarvexPlugin.Services.Synchronization;

namespace GameServerProtocol;

/// <summary>Brings one client to a snapshot.</summary>
[Record]
public sealed class CheckpointsModeSnapshotUpdate : GameMessage, IRoomMessage
{
    /// <summary>A full snapshot, or a difference to apply to the source.</summary>
    [Key(0)] public CheckpointsModeSnapshot? CheckpointsModeSnapshot { get; set; }

    [Key(1)] public int SnapshotId { get; set; }

    /// <summary>The last snapshot that the receiver acknowledged, if any.</summary>
    [Key(2)] public int? SourceSnapshotId { get; set; }

    [Key(3)] public int Timestamp { get; set; }
}

/// <summary>A shot or a hit, passed on to every client, the shooter included.</summary>
[Record]
public sealed class ProjectileStatusChanged : GameMessage, IRoomMessage
{
    [Key(0)] public ProjectileStatus? ProjectileStatus { get; set; }
}

/// <summary>The room's two clocks, read at the same moment.</summary>
[Record]
public sealed class UpdateServerTimestamp : GameMessage, IRoomMessage, IPersistentMessage
{
    [Key(0)] public int Id { get; set; }
    [Key(1)] public int ServerTimestamp { get; set; }
    [Key(2)] public long ServerFileTimeUTC { get; set; }
}
