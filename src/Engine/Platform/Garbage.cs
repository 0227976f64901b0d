namespace Brakmoor.Engine.Platform;

/// <summary>Memory that the process holds and no longer uses.</summary>
public static unsafe class Garbage
{
    private static readonly TimeSpan MaxWait = TimeSpan.FromSeconds(1);

    private static long LastFullCollection =>
        Math.Max(GC.GetGCMemoryInfo(GCKind.Background).Index, GC.GetGCMemoryInfo(GCKind.FullBlocking).Index);

    /// <summary>
    /// Collects it as <see cref="CollectInBackground"/> does, and returns to the system what native code has freed. The managed heap keeps
    /// its size: only a blocking collection could shrink it, and that would stop the sound for a quarter of a second.
    /// </summary>
    public static void ReleaseToSystem()
    {
        CollectInBackground();

        // On Linux, what native code has freed, such as an old scene's textures, otherwise stays with the process.
        var trim = (delegate* unmanaged[Cdecl]<nuint, int>)NativeCalls.Find("libc.so.6", "malloc_trim");
        if (trim != null)
            trim(0);
    }

    /// <summary>Makes it available for reuse within the process. The caller waits for that; other threads pause only briefly.</summary>
    public static void CollectInBackground()
    {
        long before = LastFullCollection;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        SpinWait.SpinUntil(() => LastFullCollection != before, MaxWait);
    }
}
