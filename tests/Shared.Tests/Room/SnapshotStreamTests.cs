/*
 * Tests the stream of snapshots from a room to its clients, where an update carries either a whole
 * snapshot or only the difference from one the client already holds. The tests decode the
 * broadcast bytes, or let simulated clients rebuild snapshots over a network that loses messages,
 * and compare the outcome with the room's own state. AssertIsOverlay states the expected result
 * independently of the code that makes and applies differences. Random choices use fixed seeds, so
 * a failing run can be repeated.
 */
using Brakmoor.Testing.Room;
using GameServerProtocol;
using GameServerProtocol.Sources.Snapshots;
using TarvexPlugin.Services.Synchronization;

namespace Brakmoor.Shared.Tests.Room;

public sealed class SnapshotStreamTests
{
    private const int SnapshotCount = 10_000;

    [Fact]
    public void What_a_whole_snapshot_repeats_is_shared_with_the_one_before_and_what_it_changes_leaves_that_one_alone()
    {
        // The same spares serve all four reads, and it is through them that a later read can reuse
        // parts of an earlier one.
        var spares = MessageCodec.CreateSparesForClient();
        List<DamageableSnapshot> Receive(params float[] healths)
        {
            var snapshot = new CheckpointsModeSnapshot
            {
                DamageablesSnapshots = [.. healths.Select((health, id) => new DamageableSnapshot { Id = id, HealthAmount = health })],
            };
            byte[] content = MessageCodec.Write(new CheckpointsModeSnapshotUpdate { CheckpointsModeSnapshot = snapshot });
            var update = (CheckpointsModeSnapshotUpdate)MessageCodec.ReadFromRoom(content, new RecordingLogger(), spares)!;
            return update.CheckpointsModeSnapshot!.DamageablesSnapshots!;
        }

        // The order matters, as each read is compared with the one before: the second equals the
        // first, the third changes only entry 1, and the fourth adds an entry.
        var (first, same, changed, longer) = (Receive(9, 8), Receive(9, 8), Receive(9, 7), Receive(9, 7, 6));

        Assert.Same(first, same);
        Assert.Same(first[0], changed[0]);
        // The earlier lists are read again after all four reads. If a later read had written into
        // a shared entry, the first list would no longer give 9 and 8.
        Assert.Equal([9, 8, 9, 7, 9, 7, 6], first.Concat(changed).Concat(longer).Select(part => part.HealthAmount));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    public void Over_a_bad_network_clients_rebuild_every_snapshot_that_reaches_them(int storedSnapshots)
    {
        // The high health and the long duration keep the match going until all the snapshots have
        // been taken.
        var room = HostedRoom.InGame(new MatchPlan { StoredSnapshots = storedSnapshots, Health = 1e6f, DurationSeconds = 5000 });
        room.Network = Networks.Bad(seed: 7);
        var taken = new Dictionary<int, CheckpointsModeSnapshot>();
        room.Broadcast += (bytes, _, _) =>
        {
            // One snapshot can be broadcast several times, since clients may need differences from
            // different sources. The state is recorded at the first of these, and must be there
            // before a client restores that snapshot.
            if (MessageCodec.ReadFromRoom(bytes, room.Log) is CheckpointsModeSnapshotUpdate update && !taken.ContainsKey(update.SnapshotId))
                taken[update.SnapshotId] = room.State;
        };
        var (whole, differences) = (0, 0);
        foreach (var client in room.Clients)
        {
            client.Restored += (update, restored) =>
            {
                // Without a source id the update has to stand on its own. With one, the client
                // must still hold that snapshot, or the lookup fails.
                var source = update.SourceSnapshotId is { } id ? client.Snapshots[id] : null;
                AssertIsOverlay(source, taken[update.SnapshotId], restored);
                // An update that carries the spawnables counts as whole. This is the mark the
                // final assertion relies on.
                _ = update.CheckpointsModeSnapshot!.SpawnableSnapshots is null ? differences++ : whole++;
            };
        }

        var random = new Random(3);
        while (taken.Count < SnapshotCount)
        {
            int player = random.Next(2);
            room.Clients[player].Send(AnyReport(room, player, random));
            room.Time.Advance(60);
        }

        Assert.Empty(room.Log.Errors);
        // Between 6,500 and 7,500 of the 10,000 snapshots must arrive, which proves that the
        // network did lose messages and yet let most through.
        Assert.All(room.Clients, client => Assert.InRange(client.Snapshots.Count, 0.65 * SnapshotCount, 0.75 * SnapshotCount));
        // With one stored snapshot no difference is possible, while with 30 they must outnumber
        // whole snapshots by more than ten to one.
        Assert.True(storedSnapshots == 1 ? differences == 0 : differences > 10 * whole);
    }

    [Fact]
    public void A_player_whose_snapshot_is_no_longer_stored_gets_a_whole_one_that_still_names_it()
    {
        var room = HostedRoom.InGame(new MatchPlan { Humans = 1, Bots = 1, StoredSnapshots = 3 });
        room.Time.Advance(500);
        int held = room.Clients[0].Snapshots.Keys.Max();
        var updates = new List<CheckpointsModeSnapshotUpdate>();
        room.Broadcast += (bytes, _, _) => updates.Add((CheckpointsModeSnapshotUpdate)MessageCodec.ReadFromRoom(bytes, room.Log)!);
        // From here on nothing is delivered, so the newest snapshot the client holds stays the
        // same while the room goes on taking new ones.
        room.Network = _ => [];

        room.Time.Advance(300);

        Assert.All(updates, update => Assert.Equal(held, update.SourceSnapshotId));
        // With three stored, the held snapshot is still among them when the first and the second
        // new one are taken. The third pushes it out, and the update becomes whole.
        Assert.Equal([false, false, true], updates.Select(update => update.CheckpointsModeSnapshot!.SpawnableSnapshots is not null));
    }

    [Fact]
    public void A_difference_holds_only_what_changed_and_the_client_is_told_the_changed_entries_complete()
    {
        var room = HostedRoom.InGame(new MatchPlan { Lives = 1 });
        var before = room.State;
        // Without a change in between, the difference must come down to exactly these bytes.
        Assert.Equal("9BC0C0C095C0C0C0C0C0C091C0C0C091C0C0C0", SnapshotDifference.Between(before, room.State).Hex());

        room.Damage(0, room.Vehicle(1), 100);
        var difference = SnapshotDifference.Between(before, room.State);
        var changed = SnapshotOverlay.ChangedParts(difference, SnapshotOverlay.GetSnapshotFromDiff(before, difference));

        // Unchanged entries stay in the list as empty ones, so an entry's position still tells
        // which damageable it belongs to. ChangedParts instead drops them and gives the changed
        // entry with all its values.
        Assert.Equal([new(), new() { HealthAmount = 900, HealCapAmount = 950 }, new(), new(), new()], difference.DamageablesSnapshots!);
        Assert.Equal(new CheckpointsModeSnapshot { DamageablesSnapshots = [room.Damageable(room.Vehicle(1))] }.Hex(), changed.Hex());
    }

    /// <summary>
    /// Player must be 0 or 1, because 1 - player names the opponent. The draws run from 0 to 6, and
    /// the last arm takes 6.
    /// </summary>
    private static GameMessage AnyReport(HostedRoom room, int player, Random random) => random.Next(7) switch
    {
        0 => room.Shot(player, random.Next(500), room.Hit(player, room.Vehicle(1 - player), random.Next(50))),
        1 => room.Shot(player, 0, room.Hit(player, room.Dome(1 - player), 120)),
        2 => room.Shield(player, durationMs: random.Next(3000)),
        3 => new HealDamageable { DamageableId = room.Vehicle(player), HealAmount = random.Next(20) },
        4 => new VehicleCheckpointEnter { PlayerByteId = (byte)player, CheckpointId = (byte)random.Next(3) },
        5 => new VehicleCheckpointExit { PlayerByteId = (byte)player, CheckpointId = (byte)random.Next(3) },
        _ => new PassiveAbilityUpdated
        {
            VehicleId = (byte)room.Vehicle(player),
            EffectId = random.Next(40),
            EndTime = random.Next(2) == 0 ? null : room.Time.ElapsedMs,
            Count = random.Next(3),
            Timestamp = room.Time.ElapsedMs,
        },
    };

    /// <summary>The rule, without any difference: the client has the room's value or, where the room has none, its source's.</summary>
    private static void AssertIsOverlay(object? source, object? taken, object? restored)
    {
        if (taken is System.Collections.IList entries)
        {
            // Entries are matched by position, which makes sense only for lists of equal length.
            // Otherwise the room's entries must stand without any source.
            var sources = source is System.Collections.IList list && list.Count == entries.Count ? list : null;
            var restoredEntries = (System.Collections.IList)restored!;
            Assert.Equal(entries.Count, restoredEntries.Count);
            for (int index = 0; index < entries.Count; index++)
                AssertIsOverlay(sources?[index], entries[index], restoredEntries[index]);
        }
        else if (taken is null or ValueType)
        {
            // With 9 in the source and null in the room's state the client must have 9; with 7 in
            // the room's state it must have 7.
            if (!Equals(taken ?? source, restored))
                Assert.Fail($"The client has {restored} in place of {taken ?? source}.");
        }
        else if (!(taken.Equals(restored) && (source is null || source.Equals(restored))))
        {
            // Equality with the room's value alone is not enough to stop, because a null inside it
            // may have to be filled from the source. Only when the source agrees too are the
            // members skipped.
            foreach (var member in taken.GetType().GetProperties())
                AssertIsOverlay(source is null ? null : member.GetValue(source), member.GetValue(taken), member.GetValue(restored));
        }
    }
}
