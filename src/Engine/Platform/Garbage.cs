namespace Brakmoor.Engine.Platform;

/// <summary>Memory that the process holds and no longer uses.</summary>
public static class Garbage
{
    /// <summary>Returns it to the system. This pauses all threads, so call it rarely and never in a fight.</summary>
    public static void ReleaseToSystem() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

    /// <summary>Starts making it available for reuse within the process. The pause is short.</summary>
    public static void CollectInBackground() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
}
