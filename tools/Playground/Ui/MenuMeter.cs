using System.Diagnostics;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Ui;

/// <summary>Measures what it costs to open a screen of the menu and to keep it open.</summary>
internal sealed class MenuMeter(RunningGame game)
{
    private const int MeasuredFrames = 60;

    /// <summary>Prints the processor time of the action and of the slowest frame after it, and the allocations of the last.</summary>
    public void Measure(string name, Action action, Action? everyFrame = null)
    {
        double opening = Milliseconds(action), slowest = 0;
        long bytes = 0;
        for (int frame = 0; frame < MeasuredFrames; frame++)
        {
            everyFrame?.Invoke();
            Action step = () => game.Step();
            bytes = GC.GetAllocatedBytesForCurrentThread();
            slowest = Math.Max(slowest, Milliseconds(step));
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        }

        Console.WriteLine($"{name}: {opening:F0} ms, slowest frame {slowest:F1} ms, {bytes} bytes in the last");
    }

    private static double Milliseconds(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
