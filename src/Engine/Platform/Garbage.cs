namespace Brakmoor.Engine.Platform;

/// <summary>Memory that the process holds and no longer uses.</summary>
public static unsafe class Garbage
{
    private static readonly TimeSpan MaxWait = TimeSpan.FromSeconds(1);

    private static long LastFullCollection =>
        Math.Max(GC.GetGCMemoryInfo(GCKind.Background).Index, GC.GetGCMemoryInfo(GCKind.FullBlocking).Index);

    /// <summary>Returns it to the system. This pauses all threads and ends all sounds, so call it only between two scenes.</summary>
    public static void ReleaseToSystem()
    {
        AudioOutput.Interrupt(static () => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true));
        ReleaseNative();
    }

    /// <summary>Returns what native code has freed, such as an old scene's textures. Linux would leave it with the process.</summary>
    public static void ReleaseNative()
    {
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
