namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>The markers of a platform or a suspension that has wheels.</summary>
public interface IWheelsContainer
{
    IReadOnlyList<WheelPosition> WheelsViews { get; }
}

/// <summary>The markers of a wheeled platform or suspension, or of the bricks that stand in for one.</summary>
public sealed class VehicleWheelsTransforms : Component, IWheelsContainer
{
    public IReadOnlyList<WheelJointPosition> WheelsJointsViews { get; init; } = [];
    public IReadOnlyList<WheelBeamPosition> WheelsBeamsViews { get; init; } = [];
    public IReadOnlyList<WheelPosition> WheelsViews { get; init; } = [];
    public IReadOnlyList<BrickPosition> BrickPositions { get; init; } = [];
    public required CenterPosition CenterPosition { get; init; }
}

/// <summary>The markers of a tracked platform or suspension.</summary>
public sealed class VehicleTankTransforms : Component, IWheelsContainer
{
    public IReadOnlyList<TankCornerPosition> TankCornersPositions { get; init; } = [];
    public IReadOnlyList<TankJointPosition> TankJointsPositions { get; init; } = [];
    public IReadOnlyList<TankWheelPosition> TankWheelsPositions { get; init; } = [];
    public IReadOnlyList<TankTrackView> TrackViews { get; init; } = [];
    public required CenterPosition CenterPosition { get; init; }

    public IReadOnlyList<WheelPosition> WheelsViews => TankWheelsPositions;
}

/// <summary>The markers of a legged platform or suspension.</summary>
public sealed class VehicleLegsTransforms : Component
{
    /// <summary>The ride height on these legs before the platform scales them.</summary>
    public float Height { get; init; }

    public IReadOnlyList<LegPosition> LegsPositions { get; init; } = [];
    public required CenterPosition CenterPosition { get; init; }
}
