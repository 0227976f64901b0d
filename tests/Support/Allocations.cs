namespace Brakmoor.Testing;

/// <summary>Measures what steady work allocates on this thread.</summary>
public static class Allocations
{
    private const int MaxRounds = 4;

    /// <summary>
    /// Returns the bytes of the cheapest of a few rounds. The work's own allocations occur in every round; the runtime's,
    /// such as those of a collection that another test has triggered, are charged to a thread only occasionally.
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
