using GameServerProtocol;
using GameServerProtocol.Sources.Snapshots;
using MorvelLib.SharedLogicClient.Gameplay;
using TarvexPlugin.Services.Synchronization;

namespace Brakmoor.Client.Tests.Match;

public sealed class SnapshotReceptionTests : GameTest
{
    private static readonly DamageableSnapshot Hurt = new() { Id = 1, OwnerId = 1, HealthAmount = 80 };

    private readonly RecordingSender _room = new();
    private readonly SynchronizationService<CheckpointsModeSnapshot> _service;

    public SnapshotReceptionTests()
    {
        var broadcaster = new CheckpointsModeSnapshotDataBroadcaster();
        Container.RegisterInstance<IMessageSender>(_room).BuildUp(broadcaster);
        _service = Container.RegisterAndLoadService(new SynchronizationService<CheckpointsModeSnapshot>(broadcaster));

        var whole = new CheckpointsModeSnapshot
        {
            DamageablesSnapshots = [new() { Id = 0, OwnerId = 0, HealthAmount = 100 }, Hurt],
            GameStateSnapshot = new() { GameStarted = false },
            TimeSnapshot = new() { GameStartTimestamp = 5000 },
            MasterInfoSnapshot = new() { MasterClientPlayerId = 0 },
        };
        _service.ReceiveSnapshot(whole, snapshotId: 1, sourceSnapshotId: null, messageTimestamp: 0);
    }

    private IEnumerable<int> Acknowledged => _room.Sent.OfType<SnapshotReceived>().Select(message => message.SnapshotId);

    [Fact]
    public void A_partial_snapshot_announces_only_changed_parts_but_those_in_full_and_always_the_master()
    {
        var health = Listen<DamageableSnapshotUpdateSignal>();
        var states = Listen<GameStateSnapshotUpdatedSignal>();
        var times = Listen<TimeSnapshotUpdatedSignal>();
        var masters = Listen<MasterInfoSnapshotUpdateSignal>();

        Receive(2, new() { DamageablesSnapshots = [new(), new() { HealthAmount = 30 }], GameStateSnapshot = new() { GameStarted = true } });

        Assert.Equal([new(Hurt with { HealthAmount = 30 }, Timestamp: 200)], health);
        Assert.Equal(5000, Assert.Single(states).TimeSnapshot?.GameStartTimestamp);
        Assert.Empty(times);
        Assert.Single(masters);
        Assert.Equal([1, 2], Acknowledged);
    }

    [Fact]
    public void On_request_everything_is_announced_once_even_if_it_is_asked_for_during_an_announcement()
    {
        var health = Listen<DamageableSnapshotUpdateSignal>();
        Bus.FireSignal(new ForceFullSnapshotSignal());
        Bus.Subscribe<TimeSnapshotUpdatedSignal>(_ => Bus.FireSignal(new ForceFullSnapshotSignal()), this);
        Receive(2, new());
        Bus.UnSubscribeFromAll(this);
        Receive(3, new());
        Receive(4, new());

        Assert.Equal([200, 200, 300, 300], health.Select(signal => signal.Timestamp));
    }

    [Fact]
    public void A_late_snapshot_and_one_without_a_known_source_are_dropped()
    {
        Receive(5, new());
        Receive(4, new());
        _service.ReceiveSnapshot(new CheckpointsModeSnapshot(), 6, sourceSnapshotId: 3, 0);

        Assert.Equal([1, 5], Acknowledged);
    }

    [Fact]
    public void A_change_that_is_reverted_before_its_acknowledgement_is_announced_as_reverted()
    {
        var health = Listen<DamageableSnapshotUpdateSignal>();

        Receive(2, new() { DamageablesSnapshots = [new(), new() { HealthAmount = 30 }] });
        Receive(3, new() { DamageablesSnapshots = [new(), new() { HealthAmount = 30 }] });
        Receive(4, new());

        Assert.Equal([30, 80], health.Select(signal => signal.Snapshot.HealthAmount));
    }

    private void Receive(int id, CheckpointsModeSnapshot difference) => _service.ReceiveSnapshot(difference, id, 1, id * 100);
}
