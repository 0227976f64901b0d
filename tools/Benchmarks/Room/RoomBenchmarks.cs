/*
 * Measures the server's side of a fight by feeding recorded client messages to real rooms. The
 * setup plays a scripted match and keeps each message with its time and its sender. `Replay` then
 * opens one or many rooms on a clock moved by hand and hands every message to each of them at its
 * recorded time. The baseline decodes the same messages without a room, which shows how much of
 * the cost is mere reading.
 */
using BenchmarkDotNet.Attributes;
using Brakmoor.Testing.Room;
using GameServerCommon.Context;
using GameServerProtocol;
using GameServerProtocol.Sources.Logger;
using QVUtils.Sources.Extensions;
using TarvexPlugin.Services;

namespace Brakmoor.Benchmarks.Room;

/// <summary>One second of one room in a heavy fight of twelve. To carry 500 rooms, a core may spend 2 ms on it.</summary>
/// <remarks>The clients' events are recorded once and played back, so only the room is measured, its creation included.</remarks>
public class RoomBenchmarks : IGlobalContext
{
    private const int FightSeconds = 20;
    private const int ManyRooms = 500;

    private readonly MatchPlan _plan = new() { Humans = 12, Lives = 3, Health = 3000, SpawnTimeoutMs = 1000 };
    /// <summary>
    /// Kept in order of arrival, which `Replay` needs to move its clock forward from one entry to
    /// the next. `Player` counts from zero.
    /// </summary>
    private readonly List<(long AtMs, int Player, byte[] Content)> _events = [];
    private readonly LoggerStub _logger = new();
    private string[] _userIds = [];

    [GlobalSetup]
    public void RecordFight()
    {
        var match = new ScriptedMatch(_plan);
        match.Room.Arrived += (player, content) => _events.Add((match.Room.Time.ElapsedMs, player, content));
        match.Play(Brawl, seconds: 1);
        long beforeFight = match.Room.Clients[0].BytesReceived;
        match.Play(Brawl, FightSeconds);
        // The recorded player numbers serve as indexes into this array, so its order has to be
        // that of the scripted clients.
        _userIds = [.. match.Room.Match.PlayersData.Select(player => player.UserId)];
        long received = (match.Room.Clients[0].BytesReceived - beforeFight) / (FightSeconds - 1);
        Figures.Note($"a client receives {received} B a second", nameof(RoomAlone));

        static void Brawl(ScriptedMatch fight) => Scenario.Brawl(fight, 40, 40);
    }

    [Benchmark(Baseline = true, OperationsPerInvoke = FightSeconds)]
    public void OnlyReadingTheEvents()
    {
        foreach (var (_, _, content) in _events)
            MessageCodec.ReadFromClient(content, _logger);
    }

    [Benchmark(OperationsPerInvoke = FightSeconds)]
    public void RoomAlone() => Replay(1);

    /// <summary>With cold caches, and with the stored snapshots of all rooms on the heap.</summary>
    [Benchmark(OperationsPerInvoke = FightSeconds * ManyRooms), WarmupCount(1), IterationCount(3)]
    public void RoomAmongFiveHundred() => Replay(ManyRooms);

    /// <summary>
    /// The rooms get this class as their global context, and what they broadcast through it ends
    /// here, so no delivery is measured.
    /// </summary>
    public void BroadcastMessage(byte[] serializedMessage, List<int>? receivers, bool reliable, byte channelId) { }

    private void Replay(int count)
    {
        // All rooms share this clock, so one advance moves them all.
        var time = new ManualTime(_plan.FirstTickCount);
        var properties = _plan.RoomProperties();
        var rooms = Enumerable.Range(0, count).Select(_ => OpenRoom(time, properties)).ToList();
        foreach (var (atMs, player, content) in _events)
        {
            // Recorded times count from the start of the match, while the clock wants a step: with
            // the clock at 1000 ms, an event of 1050 ms advances it by 50, and a second event of
            // 1050 ms by 0.
            time.Advance((int)(atMs - time.ElapsedMs));
            foreach (var room in rooms)
                room.OnRaiseEvent(MessageSettings.ClientToServerCode, content, _userIds[player], player + 1);
        }

        rooms.ForEach(room => room.Dispose());
    }

    /// <summary>
    /// The first user creates the game as number 1 and the others join as 2 and up, hence `player +
    /// 1` here and in `Replay`. The events name these numbers, so everyone has to be in the room
    /// before the first one is raised.
    /// </summary>
    private RoomContext OpenRoom(ManualTime time, Dictionary<object, byte[]> properties)
    {
        var room = new RoomContext(time, _plan.Seed);
        room.Setup(this, new DefaultServicesProvider(), _logger, time, _plan);
        room.OnCreateGame(_userIds[0], 1, properties);
        for (int player = 1; player < _userIds.Length; player++)
            room.OnJoin(_userIds[player], player + 1);

        return room;
    }
}
