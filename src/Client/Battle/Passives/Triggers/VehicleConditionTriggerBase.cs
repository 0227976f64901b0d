/*
 * Drives the stack count from the engine's update event: each update asks the derived class for a
 * count and passes it to SetStackCount, which does nothing if the count is unchanged.
 */
using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>A stacked trigger that measures its vehicle every frame.</summary>
public abstract class VehicleConditionTriggerBase : StackedTriggerBsse
{
    [Dependency] protected readonly EngineEventProvider _EngineEvents = null!;

    private VehicleController _TargetVehicle = null!;

    protected abstract void SetupData(string parameters);

    protected abstract int CheckContitionStackCount(VehicleController vehicle);

    protected sealed override void OnSetTarget(VehicleController vehicle, string parameters)
    {
        _TargetVehicle = vehicle;
        // Runs before the subscription, so that the derived class has its settings by the first
        // measurement.
        SetupData(parameters);
        _EngineEvents.OnUpdate += Update;
    }

    protected sealed override void OnKill() => _EngineEvents.OnUpdate -= Update;

    private void Update() => SetStackCount(CheckContitionStackCount(_TargetVehicle));
}
