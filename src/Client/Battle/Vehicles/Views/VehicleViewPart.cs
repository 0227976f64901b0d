namespace QV.Gameplay.Vehicle;

/// <summary>The root of one of the three templates that a vehicle's body is made of.</summary>
public abstract class VehicleViewPart : Component;

/// <summary>The body of a vehicle.</summary>
public sealed class ChassisView : VehicleViewPart
{
    /// <summary>Where the weapon tower is mounted.</summary>
    public required Transform WeaponPlatformPivot { get; init; }

    public required Collider Collider { get; init; }
}

/// <summary>The frame with which a chassis takes one kind of suspension.</summary>
public sealed class PlatformView : VehicleViewPart;

/// <summary>The visible wheels, tracks, legs or bricks.</summary>
public class SuspensionView : VehicleViewPart;
