/*
 * Tests how a room starts, survives failing callbacks and ends, and how a server loads its
 * synchronization settings. Some tests take a ready HostedRoom, while the others set up a
 * RoomContext by hand, with Load and Raise feeding it serialized messages as its one human player.
 * Time is a ManualTime, so timers fire only when a test advances it. The nested host and timer
 * classes replace the surroundings of a room: one counts broadcasts, the other runs actions that
 * are due at once inside the call that schedules them.
 */
using System.Runtime.CompilerServices;
using Brakmoor.Testing.Room;
using GameServerCommon.Context;
using GameServerCommon.ScheduledActions;
using GameServerCommon.Services.Configuration;
using GameServerCommon.Services.Synchronization;
using GameServerCommon.Timer;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Logger;

namespace Brakmoor.Shared.Tests.Room;

public sealed class RoomLifeTests
{
    [Theory]
    [InlineData(GameModes.CheckPoints, "loading")]
    [InlineData(GameModes.CheckPoints, "spawning")]
    [InlineData(GameModes.CheckPoints, "fighting")]
    [InlineData(GameModes.Tutorial, "fighting")]
    public void After_its_disposal_nothing_of_a_room_runs_answers_or_holds_memory(byte mode, string phase)
    {
        // The room's insides are created in Play and come back only as weak references, so this
        // method holds no strong reference that would keep them alive through the collection
        // below.
        var plan = new MatchPlan { Humans = 1, Bots = 3, Mode = mode };
        var time = new ManualTime();
        var host = new CountingHost();
        var room = new RoomContext(time, randomSeed: 1);
        var insides = Play(room, plan, time, host, phase);
        Assert.NotEqual(0, time.RunningTimers);

        // The second call checks that disposing twice does no harm. The count is then reset, so
        // that it covers only what happens after disposal.
        room.Dispose();
        room.Dispose();
        host.Broadcasts = 0;
        // A late join and a late message must neither throw nor bring a broadcast or a timer back.
        room.OnJoin("Ada", 1);
        Raise(room, new FetchTimestamp { Id = 50 });
        GC.Collect();

        Assert.Equal(0, time.RunningTimers);
        Assert.DoesNotContain(insides, inside => inside.IsAlive);
        // Any callback that was still pending would run during this long advance and could show up
        // as a broadcast.
        time.Advance(1_000_000);
        Assert.Equal(0, host.Broadcasts);
        // Keeps the room itself reachable up to here. Otherwise the collector could take it
        // together with its insides, and the test would not show that a disposed room lets go of
        // them.
        GC.KeepAlive(room);
    }

    [Fact]
    public void An_action_that_throws_is_gone_and_the_others_run_unless_they_are_cancelled()
    {
        var room = HostedRoom.InGame();
        var actions = room.Probe.Container.Require<IScheduledActionsProvider>();
        var ran = new List<string>();
        IScheduledAction? cancelled = null;
        actions.ScheduleDelayedAction(() => throw new InvalidOperationException("broken"), 0, predictive: false);
        // The lambda reads the variable when it runs, not when it is scheduled, so it sees the
        // action that the next statement assigns. All four actions are due at once and the
        // expected list relies on their running in the order of scheduling.
        actions.ScheduleDelayedAction(() => ran.Add($"cancelled: {actions.CancelScheduledAction(cancelled!)}"), 0, predictive: false);
        cancelled = actions.ScheduleDelayedAction(() => ran.Add("too late"), 0, predictive: false);
        actions.ScheduleDelayedAction(() => ran.Add("last"), 0, predictive: false);

        room.Time.Advance(1000);

        Assert.Equal(["cancelled: True", "last"], ran);
        Assert.Contains("broken", Assert.Single(room.Log.Errors));
    }

    [Fact]
    public void A_timer_that_throws_does_not_reach_the_host_and_goes_on()
    {
        var room = HostedRoom.InGame();
        room.Probe.Container.Require<ITimerProvider>().CreateTimer(() => throw new InvalidOperationException(), 100, 100);

        // First due after 100 ms and then every 100 ms, the timer fires at 100, 200 and 300, which
        // makes three logged errors if throwing does not stop it.
        room.Time.Advance(300);

        Assert.Equal(3, room.Log.Errors.Count);
    }

    [Fact]
    public void A_tutorial_starts_even_if_the_hosts_timers_fire_at_once()
    {
        var plan = new MatchPlan { Humans = 1, Bots = 3, Mode = GameModes.Tutorial, SpawnTimeoutMs = 0 };
        var time = new ManualTime();
        var probe = new RoomProbe();
        var room = new RoomContext(time, randomSeed: 1);
        // EagerTimers runs an action with no delay before ScheduledAction returns, so the room's
        // code is re-entered before it has received the timer's handle.
        room.Setup(new CountingHost(), probe, new LoggerStub(), new EagerTimers(time), plan);
        room.OnCreateGame("Ada", 1, plan.RoomProperties());

        Load(room, plan);
        Assert.True(probe.ReadState().GameStateSnapshot!.GameStarted);
        time.Advance(100);
        Assert.Equal(3, probe.ReadState().SpawnableSnapshots!.Count(vehicle => vehicle.Spawned == true));
    }

    [Theory]
    [InlineData("""{ "SyncRateMs": 50, "StoredSnapshotsAmount": 8 }""", 50, 8, 0)]
    [InlineData(null, 100, 30, 1)]
    [InlineData("{ \"SyncRateMs\": ", 100, 30, 1)]
    [InlineData("null", 100, 30, 1)]
    [InlineData("""{ "SyncRateMs": 0, "StoredSnapshotsAmount": 8 }""", 100, 30, 1)]
    public void A_server_reads_its_configuration_file_or_logs_why_it_uses_the_defaults(string? text, int rate, int stored, int errors)
    {
        // A null text means that no file is written, unlike the text "null", which is a file with
        // valid JSON but no object. A rate of 0 discards the whole file: the stored amount becomes
        // 30 although the file says 8.
        var folder = Directory.CreateTempSubdirectory("brakmoor");
        if (text is not null)
            File.WriteAllText(Path.Combine(folder.CreateSubdirectory("Configs").FullName, "SynchronizationConfig.json"), text);

        var log = new RecordingLogger();
        var container = new Container().RegisterInstance<ILogger>(log);
        var service = new ServerConfigurationService(folder.FullName);
        container.BuildUp(service);
        service.LoadAndRegisterConfigs(container);
        // The folder goes before the assertions, so a failed comparison leaves nothing on disk.
        folder.Delete(recursive: true);

        var config = container.Require<SynchronizationConfig>();
        Assert.Equal((rate, stored, errors), (config.SyncRateMs, config.StoredSnapshotsAmount, log.Errors.Count));
    }

    /// <summary>
    /// Inlining would move these locals into the caller's frame, where they could keep the insides
    /// alive during the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<WeakReference> Play(RoomContext room, MatchPlan plan, ManualTime time, IGlobalContext host, string phase)
    {
        var probe = new RoomProbe();
        room.Setup(host, probe, new LoggerStub(), time, plan);
        room.OnCreateGame("Ada", 1, plan.RoomProperties());
        Raise(room, new FetchTimestamp());
        if (phase != "loading")
            Load(room, plan);

        // The phases build on each other: fighting includes the loading done for spawning. The
        // ability lasts 5000 ms and time does not move after it, so the room is disposed while it
        // is still running.
        if (phase == "fighting")
        {
            time.Advance(plan.SpawnTimeoutMs);
            Raise(room, new StartGameTimeoutTimer { Id = 2 });
            Raise(room, new AbilityUsed { Id = 3, AbilityId = 1121, Timestamp = time.Now, Duration = 5000 });
        }

        object[] insides =
            [probe.Container, probe.Container.Require<SignalBus>(), .. probe.Services, .. probe.GameplayServicesMap[plan.Mode]];
        return [.. insides.Select(inside => new WeakReference(inside))];
    }

    private static void Load(RoomContext room, MatchPlan plan)
    {
        Raise(room, new CheckpointsModeSceneConfigLoaded { CheckpointsModeSceneConfig = plan.Scene() });
        Raise(room, new PlayerLoaded { Id = 1 });
    }

    private static void Raise(RoomContext room, GameMessage message) =>
        room.OnRaiseEvent(MessageSettings.ClientToServerCode, MessageCodec.Write(message), "Ada", 1);

    private sealed class CountingHost : IGlobalContext
    {
        public int Broadcasts { get; set; }

        public void BroadcastMessage(byte[] serializedMessage, List<int>? receivers, bool reliable, byte channelId) => Broadcasts++;
    }

    private sealed class EagerTimers(ITimerProvider timers) : ITimerProvider
    {
        public object CreateTimer(Action callback, int intervalMs, int dueTimeMs) => timers.CreateTimer(callback, intervalMs, dueTimeMs);

        public object ScheduledAction(Action callback, int dueTimeMs)
        {
            if (dueTimeMs > 0)
                return timers.ScheduledAction(callback, dueTimeMs);

            // The callback has already run when the handle is returned, and that handle is a plain
            // object which the wrapped provider did not create.
            callback();
            return new object();
        }

        public void StopTimer(ref object? timer) => timers.StopTimer(ref timer);
    }
}
