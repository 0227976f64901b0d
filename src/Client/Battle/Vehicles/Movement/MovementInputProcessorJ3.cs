/*
 * Leaves out the base class's camera rotation, so the stick's forward part is the throttle as it
 * stands and its heading alone picks the rudder curve.
 */
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Vehicle-relative input: up and down drive, left and right steer, regardless of the camera.</summary>
public sealed class MovementInputProcessorJ3 : MovementInputProcessor
{
    private const float ReverseSectorDegrees = 59.4f;

    protected override Vector3 TransformInput(Vector2 value, Transform camera) => value.OnGround();

    protected override float GetThrottleInput(Vector3 input, VehicleController vehicle) => IsReleased(input) ? 0 : input.Z;

    protected override float GetRudderInput(Vector3 input, VehicleController vehicle)
    {
        float angle = input.Heading();
        // At a heading of 170, 10 degrees off straight back, the rudder is 170 / 117 * 10 / 59.4,
        // about 0.24.
        return 180 - MathF.Abs(angle) < ReverseSectorDegrees ? ReverseRudderFor(angle, ReverseSectorDegrees) : RudderFor(angle);
    }
}
