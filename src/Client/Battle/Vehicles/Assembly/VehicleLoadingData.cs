namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>References that the base vehicle template provides to the creators.</summary>
public sealed class VehicleLoadingData : Component
{
    public required Transform PhysicsModelRoot { get; init; }
}
