using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>The vehicle reverses while the stick is in a rear sector, which widens in reverse and narrows when driving forward.</summary>
public sealed class MovementInputProcessorJ2 : MovementInputProcessor
{
    private const float _ReverseSizeStand = 0.35f, _ReverseSizeForward = 0.25f, _ReverseSizeBack = 0.5f;
    private const float ReverseSizeDamping = 10;
    private const float Lead = 7.5f;

    private float _ReverseSizeTarget = _ReverseSizeStand;

    /// <summary>How far the sector reaches to either side of straight back, as a share of 180°.</summary>
    public float ReverseSectorSize { get; private set; } = _ReverseSizeStand;

    private float SectorDegrees => ReverseSectorSize * 180;

    public override void ProcessMovementInput(VehicleController vehicle, Vector2 value)
    {
        base.ProcessMovementInput(vehicle, value);
        ReverseSectorSize = MathX.Lerp(ReverseSectorSize, _ReverseSizeTarget, vehicle.World.Clock.Delta * ReverseSizeDamping);
    }

    protected override float GetThrottleInput(Vector3 input, VehicleController vehicle)
    {
        if (IsReleased(input))
        {
            CurrentMovementDir = 0;
            _ReverseSizeTarget = _ReverseSizeStand;
        }
        else if (180 - MathF.Abs(AngleToStick(input, vehicle)) < SectorDegrees)
        {
            CurrentMovementDir = -1;
            _ReverseSizeTarget = _ReverseSizeBack;
        }
        else
        {
            CurrentMovementDir = 1;
            _ReverseSizeTarget = _ReverseSizeForward;
        }
        return input.Length() * CurrentMovementDir;
    }

    protected override float GetRudderInput(Vector3 input, VehicleController vehicle)
    {
        float angle = AngleToStick(input, vehicle, Lead);
        return CurrentMovementDir < 0 ? ReverseRudderFor(angle, SectorDegrees) : RudderFor(angle);
    }
}
