using Brakmoor.Testing.Room;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;

namespace Brakmoor.Shared.Tests.Room;

public sealed class HostileClientTests
{
    private const int Victim = 0;
    private const int Villain = 1;
    private const int Bot = 3;

    private static readonly Dictionary<string, Func<HostedRoom, GameMessage>> Lies = new()
    {
        ["another's weapon"] = room => room.Shot(Victim, 0),
        ["a bot's weapon"] = room => room.Shot(Bot, 0),
        ["an unknown weapon"] = room => room.Shot(40, 0),
        ["a hit in another's name"] = room => room.Shot(Villain, 0, Honest(room), room.Hit(Bot, room.Vehicle(Victim), 1)),
        ["a hit that lands in an hour"] = room => room.Shot(Villain, 3_600_000, Honest(room)),
        ["a hit so old that it will seem ahead"] = room => room.Shot(Villain, int.MinValue, Honest(room)),
        ["a shot with a kilobyte attached"] = room => WithAttached(room.Shot(Villain, 0), new byte[1024]),
        ["a thousand hits"] = room => room.Shot(Villain, 0, [.. Enumerable.Repeat(Honest(room), 1000)]),
        ["a shot that is nil"] = _ => new SetProjectileStatus(),
        ["damage that is not a number"] = room => room.Shot(Villain, 0, room.Hit(Villain, room.Vehicle(Victim), float.NaN)),
        ["endless damage"] = room => Direct(room.Hit(Villain, room.Vehicle(Victim), float.PositiveInfinity)),
        ["negative damage"] = room => Direct(room.Hit(Villain, room.Vehicle(Victim), -1)),
        ["damage in another's name"] = room => Direct(room.Hit(Bot, room.Vehicle(Victim), 1)),
        ["damage by no vehicle"] = room => Direct(new() { InstigatorId = room.Dome(Villain), DamageAmount = 1 }),
        ["a heal of another"] = room => new HealDamageable { DamageableId = room.Vehicle(Victim), HealAmount = 1 },
        ["a negative heal"] = room => new HealDamageable { DamageableId = room.Vehicle(Villain), HealAmount = -1 },
        ["a heal that is not a number"] = room => new HealDamageable { DamageableId = room.Vehicle(Villain), HealAmount = float.NaN },
        ["another's ability"] = room => room.Shield(Bot),
        ["a negative shield"] = room => room.Shield(Villain, percent: -100),
        ["the end of another's ability"] = room => new DisableAbility { AbilityId = room.Shield(Victim).AbilityId },
        ["an effect on another"] = room => new PassiveAbilityUpdated { VehicleId = (byte)room.Vehicle(Victim) },
        ["an effect on no vehicle"] = _ => new PassiveAbilityUpdated { VehicleId = 200 },
        ["another's vehicle"] = room => new PlayerSelectedVehicle { VehicleId = room.Vehicle(Victim, life: 1) },
        ["an unknown vehicle"] = _ => new PlayerSelectedVehicle { VehicleId = -5 },
        ["a bot in a checkpoint"] = _ => new VehicleCheckpointEnter { PlayerByteId = Bot, CheckpointId = 1 },
        ["nobody in a checkpoint"] = _ => new VehicleCheckpointEnter { PlayerByteId = 99 },
        ["an unknown checkpoint"] = _ => new VehicleCheckpointEnter { PlayerByteId = Villain, CheckpointId = 99 },
        ["another out of a checkpoint"] = _ => new VehicleCheckpointExit { PlayerByteId = Victim },
        ["the tutorial's start"] = _ => new StartGameTimeoutTimer(),
    };

    public static TheoryData<string> LieNames => [.. Lies.Keys];

    public static TheoryData<object> NoMessagesForARoom => new()
    {
        "text",
        Array.Empty<byte>(),
        new byte[] { 0x92, 0x63, 0x90 },
        MessageCodec.Write(new CheckpointsModeSnapshotUpdate()),
        MessageCodec.Write(new UpdateServerTimestamp()),
        MessageCodec.Write(new ProjectileStatusChanged()),
        MessageCodec.Write(new ProjectileStatus()),
    };

    [Theory, MemberData(nameof(LieNames))]
    public void A_false_report_changes_nothing_and_is_not_passed_on(string lie)
    {
        var (attacked, quiet) = (BusyRoom(), BusyRoom());

        attacked.Send(Villain, Lies[lie](attacked));
        attacked.Time.Advance(1000);
        quiet.Time.Advance(1000);

        Assert.Equal(quiet.State.Hex(), attacked.State.Hex());
        Assert.Equal(quiet.Clients[Victim].Received.Count, attacked.Clients[Victim].Received.Count);
        Assert.Empty(attacked.Log.Errors);
    }

    [Theory, MemberData(nameof(NoMessagesForARoom), DisableDiscoveryEnumeration = true)]
    public void What_is_no_message_for_a_room_is_dropped_with_a_line_and_not_answered(object content)
    {
        var room = HostedRoom.InGame();
        room.Broadcast += (_, _, _) => Assert.Fail("The room answered.");

        room.Raise(Villain, content);

        Assert.StartsWith("event dropped", Assert.Single(room.Log.Warnings));
        Assert.Empty(room.Log.Errors);
    }

    [Theory]
    [InlineData(MessageSettings.ServerToClientCode)]
    [InlineData(MessageSettings.ClientToClientCode)]
    public void An_event_that_is_not_addressed_to_the_room_is_not_answered(byte code)
    {
        var room = HostedRoom.InGame();
        room.Broadcast += (_, _, _) => Assert.Fail("The room answered.");

        room.Context.OnRaiseEvent(code, MessageCodec.Write(new FetchTimestamp { Id = 50 }), room.UserId(Villain), Villain + 1);

        Assert.Empty(room.Log.Errors);
    }

    [Fact]
    public void A_client_drops_what_only_a_room_may_receive()
    {
        var room = new HostedRoom(new MatchPlan());

        room.Clients[1].Receive(MessageCodec.Write(new PlayerLoaded()));

        Assert.Empty(room.Clients[1].Received);
        Assert.Single(room.Log.Warnings);
    }

    [Fact]
    public void A_hit_that_is_nil_is_dropped()
    {
        const byte Nil = 0xC0;
        var room = HostedRoom.InGame();
        int hitLength = RecordSerializer.Serialize(Honest(room)).Length;
        byte[] content = [.. MessageCodec.Write(Direct(Honest(room)))[..^hitLength], Nil];

        room.Raise(Villain, content);

        Assert.StartsWith("event dropped", Assert.Single(room.Log.Warnings));
    }

    [Fact]
    public void A_small_event_that_unpacks_to_megabytes_is_not_unpacked()
    {
        var room = HostedRoom.InGame();
        byte[] bomb = MessageCodec.Write(new DamageDamageable { DamageInfos = [.. Enumerable.Repeat(new DamageInfoData(), 500_000)] });
        long before = GC.GetAllocatedBytesForCurrentThread();

        room.Raise(Villain, bomb);

        Assert.InRange(bomb.Length, 1, 30_000);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000);
    }

    [Theory]
    [InlineData("twins")]
    [InlineData("a vehicle's id")]
    [InlineData("health that is not a number")]
    [InlineData("thousands")]
    [InlineData("no place for a team")]
    public void Only_the_master_describes_the_scene_and_an_unsound_one_leaves_room_for_a_sound_one(string fault)
    {
        var room = new HostedRoom(new MatchPlan());
        room.Join(Villain);
        var unsound = room.Plan.Scene();
        if (fault == "no place for a team")
            unsound.SpawnpointsSceneConfig!.Groups!.RemoveAt(1);
        unsound.DestructableObjectsConfig!.DestructableObjects!.AddRange(fault switch
        {
            "twins" => [new() { Id = "crate" }],
            "a vehicle's id" => [new() { Id = room.Ids.GetStringVehicleId(0) }],
            "no place for a team" => [],
            "thousands" => Enumerable.Range(0, 2000).Select(number => new DestructableObjectData { Id = $"{number}" }),
            _ => [new() { Id = "barrel", Health = float.NaN }],
        });

        room.Send(Villain, new CheckpointsModeSceneConfigLoaded { CheckpointsModeSceneConfig = room.Plan.Scene() });
        room.Send(Victim, new CheckpointsModeSceneConfigLoaded { CheckpointsModeSceneConfig = unsound });
        Assert.False(room.State.GameStateSnapshot!.SceneConfigsReceived);

        room.LoadEverybody();
        Assert.True(room.State.GameStateSnapshot!.SceneConfigsReceived);
        Assert.Empty(room.Log.Errors);
    }

    [Fact]
    public void Random_and_damaged_bytes_raise_no_error_and_leave_all_health_a_number()
    {
        var room = BusyRoom();
        var random = new Random(5);
        var samples = Lies.Values.Select(lie => MessageCodec.Write(lie(room))).ToList();
        samples.Add(MessageCodec.Write(room.Shot(Villain, 0, Honest(room))));

        for (int round = 0; round < 10_000; round++)
        {
            byte[] bytes = samples[random.Next(samples.Count)].ToArray();
            random.NextBytes(round % 4 == 0 ? bytes : bytes.AsSpan(random.Next(bytes.Length), 1));
            room.Raise(Villain, bytes);
            room.Time.Advance(55);
        }

        Assert.Empty(room.Log.Errors);
        Assert.DoesNotContain(room.Log.Warnings, line => line.Contains("floods"));
        Assert.All(room.State.DamageablesSnapshots!, item => Assert.InRange(item.HealthAmount!.Value, 0, float.MaxValue));
    }

    [Theory]
    [InlineData("shots", 12_000)]
    [InlineData("forced snapshots", 500)]
    [InlineData("clock requests", 500)]
    public void A_flood_is_cut_off_while_the_others_play_on(string kind, int maxBroadcasts)
    {
        var room = BusyRoom();
        room.Network = actorNr => actorNr == Villain + 1 ? [] : [0];
        int broadcasts = 0;
        room.Broadcast += (_, _, _) => broadcasts++;

        for (int number = 0; number < 50_000; number++)
        {
            room.Raise(Villain, MessageCodec.Write(kind switch
            {
                "shots" => room.Shot(Villain, 0),
                "forced snapshots" => new DisableAbility { AbilityId = room.Shield(Villain).AbilityId },
                _ => new FetchTimestamp { Id = 100 + number },
            }));
            room.Time.Advance(number % 100 == 0 ? 1 : 0);
        }

        room.Damage(Victim, room.Vehicle(Villain), 100);
        Assert.Equal(800, room.Health(room.Vehicle(Villain)));
        Assert.InRange(broadcasts, 1, maxBroadcasts);
        Assert.Contains(room.UserId(Villain), Assert.Single(room.Log.Warnings));

        broadcasts = 0;
        room.Time.Advance(3000);
        Assert.InRange(broadcasts, 30, 80);
    }

    [Theory]
    [InlineData("refusals")]
    [InlineData("acknowledgements")]
    public void A_flood_does_not_fill_the_log(string kind)
    {
        var room = BusyRoom();
        int linesBefore = room.Log.OtherLines;

        for (int number = 0; number < 5000; number++)
            room.Raise(Villain, MessageCodec.Write(kind == "refusals" ? room.Shot(Victim, 0) : new DeliverySuccessfulMessage()));

        Assert.InRange(room.Log.Warnings.Count + room.Log.OtherLines - linesBefore, 1, 250);
    }

    private static SetProjectileStatus WithAttached(SetProjectileStatus shot, byte[] data)
    {
        shot.ProjectileStatus!.AttachedData = data;
        return shot;
    }

    private static DamageInfoData Honest(HostedRoom room) => room.Hit(Villain, room.Vehicle(Victim), 10);

    private static DamageDamageable Direct(DamageInfoData hit) => new() { DamageInfos = [hit] };

    /// <summary>Both humans are damaged, and the victim is in a checkpoint behind its shield.</summary>
    private static HostedRoom BusyRoom()
    {
        var room = HostedRoom.InGame(new MatchPlan { Bots = 2 });
        room.Damage(Villain, room.Vehicle(Victim), 100);
        room.Damage(Victim, room.Vehicle(Villain), 100);
        room.Enter(Victim);
        room.Send(Victim, room.Shield(Victim, durationMs: 60_000));
        return room;
    }
}
