namespace TarvexPlugin.Services.Synchronization;

/// <summary>The snapshot of a mode that has no state to share.</summary>
[Record]
public sealed class DeadlyFightModeSnapshot;
