/*
 * Hosts the services that the inherited client helpers talk to: tickets come directly from them,
 * and each step updates the rooms before the clients.
 */
using Brakmoor.Services.Hosting;
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Testing.Room;

namespace Brakmoor.Testing.Online;

/// <summary>A matchmaker and a room server in the same process as their bare clients.</summary>
public sealed class BattleServicesRig : BattleClientsRig
{
    public BattleServicesRig(TimeProvider time) : base(time) =>
        Services = new BattleServices(new ServicesOptions(DataFolder: "", Log, time), ValidRecords.Definitions);

    public RecordingLogger Log { get; } = new();
    public BattleServices Services { get; }

    public override void Dispose()
    {
        // The clients close first, while the services at the other end are still running.
        base.Dispose();
        Services.Dispose();
    }

    protected override BattleTicket IssueTicket(Guid playerId) => Services.IssueTicket(playerId);

    protected override void UpdateServices() => Services.Rooms?.Update();
}
