namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>What the common base of all vehicles tells their creators.</summary>
public sealed class VehicleLoadingData : Component
{
    public required Transform PhysicsModelRoot { get; init; }
}
