namespace Brakmoor.Engine.Physics;

/// <summary>A wheel's ground contact. The force is along the normal; slip is 0 when rolling, about 1 when spinning or sliding.</summary>
public readonly record struct WheelHit(
    Collider Collider, Vector3 Point, Vector3 Normal, float Force = 0, float ForwardSlip = 0, float SidewaysSlip = 0);
