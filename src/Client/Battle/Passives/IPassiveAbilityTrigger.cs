using QV.Gameplay.Vehicle;

namespace Gameplay.PassiveAbilities;

/// <summary>The condition of a passive ability.</summary>
public interface IPassiveAbilityTrigger
{
    /// <param name="onTriggered">Called with null for an instant firing, or with the object that ends a lasting one.</param>
    void SetTarget(VehicleController vehicle, string parameters, Action<IStopableTrigger?> onTriggered);

    void Kill();
}

/// <summary>A firing that lasts until it is stopped.</summary>
public interface IStopableTrigger
{
    event Action? OnStopped;
}

/// <summary>Marks a trigger that fires once when it is attached and never stops, which makes its stat effect permanent.</summary>
public interface IAlwayOnTrigger;

/// <summary>Registers a trigger class under the id that the definitions use.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PassiveAbilityTriggerTracker(string triggerId) : Attribute
{
    public string TriggerId => triggerId;
}
