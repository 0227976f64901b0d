namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>A side of a vehicle; left is −x.</summary>
public enum Side
{
    None = 0,
    Left = 1,
    Right = 2,
}

/// <summary>Marks a point where a suspension meets a platform. Both have one; the suspension's is moved to the platform's.</summary>
public abstract class PartMarker : Component
{
    /// <summary>Index along the vehicle; wheel number 1 is the rearmost.</summary>
    public int Number { get; init; }

    public Side WheelSide { get; init; }

    public bool SameAs(PartMarker other) => Number == other.Number && WheelSide == other.WheelSide;
}

/// <summary>The centre of a wheel at rest. Its parent is the wheel's root, which steers.</summary>
public class WheelPosition : PartMarker
{
    public Transform WheelTransform => Transform;
    public Transform WheelRootTransform => (SceneObject.Parent ?? SceneObject).Transform;
}

/// <summary>A wheel inside a track.</summary>
public sealed class TankWheelPosition : WheelPosition
{
    public bool CornerWheel { get; init; }
}

/// <summary>Where a wheel's arm meets the frame.</summary>
public sealed class WheelJointPosition : PartMarker
{
    public Transform JointTransform => Transform;
}

/// <summary>The middle of an axle; it has no side.</summary>
public sealed class WheelBeamPosition : PartMarker
{
    public Transform BeamTransform => Transform;
}

/// <summary>Where a leg hangs on the frame.</summary>
public sealed class LegPosition : PartMarker
{
    /// <summary>The centre of the invisible physics wheel under this leg; null on a platform.</summary>
    public Transform? WheelTransform { get; set; }
}

/// <summary>A stack of bricks under a vehicle without suspension.</summary>
public sealed class BrickPosition : PartMarker
{
    public Side Side { get => WheelSide; init => WheelSide = value; }
}

/// <summary>An end of a track.</summary>
public sealed class TankCornerPosition : PartMarker;

/// <summary>Where a track's frame meets the platform.</summary>
public sealed class TankJointPosition : PartMarker;

/// <summary>The centre of a platform or of a suspension.</summary>
public sealed class CenterPosition : Component;

/// <summary>The object that carries all legs.</summary>
public sealed class LegsRootPosition : Component;
