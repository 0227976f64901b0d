namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>A platform's settings for the suspension fitted to it.</summary>
public interface IWheelBasedConstructionSettings
{
    float WheelRadius { get; set; }
}

/// <summary>Settings of a platform for four or six wheels.</summary>
public sealed class VehicleWheelsConstructionSettings : Component, IWheelBasedConstructionSettings
{
    public required VehicleWheelsTransforms Transforms { get; init; }
    public required float WheelRadius { get; set; }
}

/// <summary>Settings of a platform for tracks.</summary>
public sealed class VehicleTankConstructionSettings : Component, IWheelBasedConstructionSettings
{
    public required VehicleTankTransforms Transforms { get; init; }
    public float WheelRadius { get; set; } = 0.45f;
}

/// <summary>Settings of a platform for legs.</summary>
public sealed class VehicleLegsConstructionSettings : Component, IWheelBasedConstructionSettings
{
    public float Scale { get; init; } = 1;
    public required VehicleLegsTransforms Transforms { get; init; }
    public float WheelRadius { get; set; } = 0.45f;
}
