using System.Diagnostics;
using Brakmoor.Shared.Realtime;
using Brakmoor.Testing;
using Brakmoor.Testing.Online;
using GameServerProtocol;

namespace Brakmoor.Playground.Online;

/// <summary>What full rooms cost the room server and their clients, over loopback and in real time.</summary>
internal static class RoomLoad
{
    private const int Seats = 12, WarmUpSeconds = 5, MeasuredSeconds = 20;
    private const double MaxDelayMs = 5, MaxBytesPerSecond = 16_000;

    /// <param name="arguments">The number of full rooms. One more has two players, so that its master also drives ten bots.</param>
    [ConsoleRun("room-load")]
    private static int Run(string[] arguments)
    {
        int rooms = arguments is [var text] && int.TryParse(text, out int count) ? count : 25;
        using var rig = new BattleServicesRig(TimeProvider.System);
        var matchWithBots = rig.StartMatch(humans: 2);
        RunningMatch[] matches = [.. Enumerable.Range(0, rooms).Select(_ => rig.StartMatch(Seats)), matchWithBots];
        ScriptedFighter[] fighters = [.. matches.SelectMany(match => match.Clients, (match, client) => new ScriptedFighter(match, client))];

        // The guest of the last room times its calls on a thread of its own, so that the other clients' work is not in the delay.
        var probe = fighters[^1];
        var others = fighters[..^1];
        Fight(others, probe, WarmUpSeconds);

        var client = new TrafficMeter(matches[0].Clients[^1].Statistics);
        var master = new TrafficMeter(matchWithBots.Clients[0].Statistics);
        var busyBefore = RoomThreadTime();
        var pausedBefore = GC.GetTotalPauseDuration();
        var delays = new Distribution(Fight(others, probe, MeasuredSeconds));
        double shareOfCore = (RoomThreadTime() - busyBefore).TotalSeconds / MeasuredSeconds;
        double shareOfPauses = (GC.GetTotalPauseDuration() - pausedBefore).TotalSeconds / MeasuredSeconds;
        int connected = rig.Clients.Count(each => each.Connection.IsConnected);

        Console.WriteLine($"{rooms} rooms of {Seats}: {connected} of {fighters.Length} clients still connected");
        Console.WriteLine($"room thread              {shareOfCore:P0} of a core");
        Console.WriteLine($"garbage collection       {shareOfPauses:P1} of the time, including that of the clients");
        Console.WriteLine($"a shot and its echo, ms  {delays}");
        Console.WriteLine($"a client                 {client}");
        Console.WriteLine($"a master with ten bots   {master}");
        string[] complaints = [.. rig.Log.Errors.Concat(rig.Log.Warnings).Distinct().Take(10)];
        Array.ForEach(complaints, Console.WriteLine);

        bool isInBudget = delays.Below(99) <= MaxDelayMs && Math.Max(client.Busiest, master.Busiest) <= MaxBytesPerSecond;
        return isInBudget && connected == fighters.Length && complaints.Length == 0 ? 0 : 1;
    }

    private static List<double> Fight(ScriptedFighter[] fighters, ScriptedFighter probe, int seconds)
    {
        var watch = Stopwatch.StartNew();
        List<double> delays = [];
        var timing = new Thread(() =>
        {
            for (; watch.Elapsed.TotalSeconds < seconds; Thread.Sleep(10))
                delays.Add(probe.TimeRoomCall().TotalMilliseconds);
        });
        timing.Start();

        for (; watch.Elapsed.TotalSeconds < seconds; Thread.Sleep(1))
            Array.ForEach(fighters, fighter => fighter.Update());
        timing.Join();
        return delays;
    }

    /// <summary>Zero where the system does not name a process's threads in /proc.</summary>
    private static TimeSpan RoomThreadTime()
    {
        using var process = Process.GetCurrentProcess();
        return process.Threads.Cast<ProcessThread>().FirstOrDefault(IsRoomThread)?.TotalProcessorTime ?? TimeSpan.Zero;

        static bool IsRoomThread(ProcessThread thread) =>
            $"/proc/self/task/{thread.Id}/comm" is var path && File.Exists(path) && File.ReadAllText(path).Trim() == "Rooms";
    }

    private sealed class TrafficMeter(NetworkStatistics statistics)
    {
        private readonly long _sentBefore = statistics.BytesSent, _receivedBefore = statistics.BytesReceived;

        public long Busiest => Math.Max(Sent, Received);

        private long Sent => (statistics.BytesSent - _sentBefore) / MeasuredSeconds;

        private long Received => (statistics.BytesReceived - _receivedBefore) / MeasuredSeconds;

        public override string ToString() => $"{Sent} B/s out, {Received} B/s in";
    }
}
