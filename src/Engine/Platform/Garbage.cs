namespace Brakmoor.Engine.Platform;

/// <summary>Memory that the process holds and no longer uses.</summary>
public static unsafe class Garbage
{
    private static readonly TimeSpan MaxWait = TimeSpan.FromSeconds(1);

    private static long LastFullCollection =>
        Math.Max(GC.GetGCMemoryInfo(GCKind.Background).Index, GC.GetGCMemoryInfo(GCKind.FullBlocking).Index);

    /// <summary>Returns it to the system. This pauses all threads, so call it rarely and never in a fight.</summary>
    public static void ReleaseToSystem() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

    /// <summary>Makes it available for reuse within the process. The caller waits for that; other threads pause only briefly.</summary>
    public static void CollectInBackground()
    {
        long before = LastFullCollection;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        SpinWait.SpinUntil(() => LastFullCollection != before, MaxWait);
    }

    /// <summary>
    /// Gives large native blocks, such as textures, pages of their own, which return to the system when they are freed. Linux begins
    /// that way, but soon puts them among the small ones, and these then hold the memory that an old scene has left.
    /// </summary>
    internal static void KeepLargeBlocksApart()
    {
        const int TrimThreshold = -1, MapThreshold = -3;
        var set = (delegate* unmanaged[Cdecl]<int, int, int>)NativeCalls.Find("libc.so.6", "mallopt");
        if (set == null)
            return;

        // In bytes. A frame allocates no block of that size.
        set(MapThreshold, 128 << 10);
        set(TrimThreshold, 8 << 20);
    }
}
