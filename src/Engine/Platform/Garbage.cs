namespace Brakmoor.Engine.Platform;

/// <summary>Memory that the process holds and no longer uses.</summary>
public static class Garbage
{
    /// <summary>Hands it back to the system. Every thread stands still meanwhile, so this is for rare moments outside a fight.</summary>
    public static void GiveBack() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
}
