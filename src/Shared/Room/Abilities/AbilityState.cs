using GameServerCommon.ScheduledActions;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;

namespace TarvexPlugin.Services;

/// <summary>One active ability of a vehicle, and its current use.</summary>
public sealed class AbilityState(int id, byte ownerId, AbilityData data)
{
    public AbilityData Data => data;

    public AbilitySnapshot Snapshot { get; private set; } = new() { Id = id, OwnerId = ownerId, Active = false };

    public IScheduledAction? Expiry { get; set; }

    /// <summary>The room time of the last cancellation that found the ability inactive, because it overtook its use.</summary>
    public int? CancelledAt { get; set; }

    public bool Active
    {
        get => Snapshot.Active == true;
        set => Snapshot = Snapshot with { Active = value };
    }
}
