using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>The vehicle heads where the stick points. The first push decides between forward and reverse.</summary>
public sealed class MovementInputProcessorJ1 : MovementInputProcessor
{
    /// <summary>The direction is decided once the stick is this far along the vehicle's axis, or this far from the centre.</summary>
    private const float DecidingAlong = 0.25f, DecidingLength = 0.55f;

    private const float Lead = 15;
    private const float FullReverseRudderAngle = 81;

    protected override float GetThrottleInput(Vector3 input, VehicleController vehicle)
    {
        if (IsReleased(input))
            return CurrentMovementDir = 0;

        float along = Vector3.Dot(input, vehicle.Rigidbody.Forward.Flat().Normalized()), length = input.Length();
        if (CurrentMovementDir == 0 && (MathF.Abs(along) > DecidingAlong || length > DecidingLength))
            CurrentMovementDir = MathX.Sign(along);
        else if (CurrentMovementDir < 0 && along > 0)
            CurrentMovementDir = 1;
        return length * CurrentMovementDir;
    }

    protected override float GetRudderInput(Vector3 input, VehicleController vehicle) => CurrentMovementDir < 0
        ? MathX.Clamp(-AngleToStick(-input, vehicle, Lead) / FullReverseRudderAngle, -1, 1)
        : RudderFor(AngleToStick(input, vehicle, Lead));
}
