namespace TarvexPlugin.Signals.Gameplay;

/// <summary>The room has placed a vehicle on a spawn point.</summary>
public readonly record struct VehicleSpawnedSignal(string PlayerId, string VehicleId);
