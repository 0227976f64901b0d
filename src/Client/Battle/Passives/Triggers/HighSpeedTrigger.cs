using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Gains steps as the vehicle speeds up, from none at the minimum speed to all at the maximum.</summary>
[PassiveAbilityTriggerTracker("HighSpeed")]
public sealed class HighSpeedTrigger : VehicleConditionTriggerBase
{
    private const float DefaultStacks = 14, MinSpeedRange = 0.01f;

    private float _StackAmount, _MinSpeed, _MaxStackSpeed;

    protected override void SetupData(string parameters)
    {
        var parsed = SpeedParameters.Parse(parameters, DefaultStacks);
        _StackAmount = parsed.Stacks;
        _MinSpeed = parsed.Min ?? 0;
        _MaxStackSpeed = MathF.Max(parsed.Max ?? parsed.Stacks, _MinSpeed + MinSpeedRange);
    }

    protected override int CheckContitionStackCount(VehicleController vehicle) =>
        (int)(_StackAmount * MathX.Clamp01((vehicle.CurrentVelocity.Flat().Length() - _MinSpeed) / (_MaxStackSpeed - _MinSpeed)));
}
