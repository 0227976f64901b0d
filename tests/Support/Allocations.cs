namespace Brakmoor.Testing;

/// <summary>Tells what steady work allocates on this thread.</summary>
public static class Allocations
{
    private const int MaxRounds = 4;

    /// <summary>
    /// The bytes of the cheapest of a few rounds. What the work itself allocates is in every round; the runtime's own
    /// doings, such as a collection that another test has set off, count towards a thread only now and then.
    /// </summary>
    public static long Of(Action work)
    {
        long least = long.MaxValue;
        for (int round = 0; round < MaxRounds && least > 0; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            work();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
