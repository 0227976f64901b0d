using System.Globalization;
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>Gains steps as the vehicle loses health. The parameter is the number of steps.</summary>
[PassiveAbilityTriggerTracker("LowHealth")]
public sealed class LowHealthTrigger : VehicleConditionTriggerBase
{
    private const int DefaultStacks = 10;

    /// <summary>Slightly above full health, so that rounding does not hold a step back at its exact threshold.</summary>
    private const float FullHealth = 1.01f;

    private int _StackCount;

    protected override void SetupData(string parameters) =>
        _StackCount = int.TryParse(parameters, CultureInfo.InvariantCulture, out int count) ? count : DefaultStacks;

    protected override int CheckContitionStackCount(VehicleController vehicle) =>
        Math.Min(_StackCount, (int)((FullHealth - vehicle.NormalizedHealthRaw) * (_StackCount + 1)));
}
