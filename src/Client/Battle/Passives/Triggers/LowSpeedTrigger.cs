using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Gains steps as the vehicle slows down, from none at the maximum speed to all at a standstill.</summary>
[PassiveAbilityTriggerTracker("LowSpeed")]
public sealed class LowSpeedTrigger : VehicleConditionTriggerBase
{
    private const float DefaultStacks = 2, DefaultMaxSpeed = 0.5f;

    private float _StackAmount, _MaxSpeed;

    protected override void SetupData(string parameters)
    {
        var parsed = SpeedParameters.Parse(parameters, DefaultStacks);
        _StackAmount = parsed.Stacks;
        _MaxSpeed = parsed.Max ?? DefaultMaxSpeed;
    }

    protected override int CheckContitionStackCount(VehicleController vehicle) =>
        (int)(_StackAmount * (1 - MathX.Clamp01(vehicle.CurrentVelocity.Flat().Length() / _MaxSpeed)));
}
