/*
 * Measures what a crowd of full rooms costs: the processor time of the room thread, garbage
 * collection pauses, how long a shot takes to come back, and the traffic of one master. Run starts
 * the crowd and one extra match in the same rig, then lets Fight drive that match twice, first as
 * a warm-up and then for the measurement. The probe's shots supply the delays, while the master's
 * updates supply the load that the traffic meter sees. The cost figures are differences between a
 * reading before the measured fight and one after it, so nothing slow may be put between those
 * readings. The exit code is 0 only if the budgets, the connections, the crowd and the log all
 * pass.
 */
using System.Diagnostics;
using Brakmoor.Testing;
using Brakmoor.Testing.Online;

namespace Brakmoor.Playground.Online;

/// <summary>What full rooms cost the room server and their clients, over loopback and in real time.</summary>
internal static class RoomLoad
{
    private const int WarmUpSeconds = 5, MeasuredSeconds = 20;
    private const double MaxDelayMs = 5;

    /// <param name="arguments">The number of full rooms. One more has two players, so that its master also drives ten bots.</param>
    [ConsoleRun("room-load", "[ROOMS]")]
    private static int Run(string[] arguments)
    {
        // No argument, several, or one that is not a whole number gives 25 rooms.
        int rooms = arguments is [var text] && int.TryParse(text, out int count) ? count : 25;
        using var rig = new BattleServicesRig(TimeProvider.System);
        using var crowd = Crowd.Start(rooms, rig.Services);
        var match = rig.StartMatch(humans: 2);
        var master = new ScriptedFighter(match, match.Clients[0]);
        var probe = new ScriptedFighter(match, match.Clients[1]);
        // The delays of the warm-up are dropped, so that first-time costs such as JIT compilation
        // stay out of the figures.
        Fight(master, probe, WarmUpSeconds);

        var traffic = new TrafficMeter(match.Clients[0].Statistics);
        var busyBefore = RoomThreadTime();
        var pausedBefore = GC.GetTotalPauseDuration();
        int collectionsBefore = GC.CollectionCount(0);
        var delays = new Distribution(Fight(master, probe, MeasuredSeconds));
        // Processor time over wall time: 5 s of thread time in the 20 s would show as 25%.
        double shareOfCore = (RoomThreadTime() - busyBefore).TotalSeconds / MeasuredSeconds;
        double pausedMs = (GC.GetTotalPauseDuration() - pausedBefore).TotalMilliseconds;

        Console.WriteLine($"{rooms} rooms of {Crowd.Seats} for {MeasuredSeconds} s");
        Console.WriteLine($"room thread              {shareOfCore:P0} of a core");
        Console.WriteLine($"garbage collections      {GC.CollectionCount(0) - collectionsBefore}, pausing for {pausedMs:0} ms in all");
        Console.WriteLine($"a shot and its echo, ms  {delays}");
        Console.WriteLine($"a master with ten bots   {traffic}");
        // Copied to an array before the crowd is finished, so what is logged during Finish does
        // not count. Errors come before warnings, and repeated texts take only one of the ten
        // places.
        string[] complaints = [.. rig.Log.Errors.Concat(rig.Log.Warnings).Distinct().Take(10)];
        bool isInBudget = delays.Below(99) <= MaxDelayMs && traffic.IsInBudget;
        bool isConnected = rig.Clients.TrueForAll(client => client.Connection.IsConnected);
        // Called on a line of its own because && would skip it, and with it the end of the crowd,
        // once an earlier check had failed.
        bool isCrowdWell = Crowd.Finish(crowd);
        Array.ForEach(complaints, Console.WriteLine);
        return isInBudget && isConnected && isCrowdWell && complaints.Length == 0 ? 0 : 1;
    }

    /// <summary>
    /// Takes one delay a turn and then lets the master catch up. With 10 ms of sleep a turn, 20 s
    /// give at most about 2000 delays, and fewer when echoes are slow. The probe only fires its
    /// timed shots; its Update is not called here.
    /// </summary>
    private static List<double> Fight(ScriptedFighter master, ScriptedFighter probe, int seconds)
    {
        List<double> delays = [];
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds; Thread.Sleep(10))
        {
            delays.Add(probe.TimeRoomCall().TotalMilliseconds);
            master.Update();
        }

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
}
