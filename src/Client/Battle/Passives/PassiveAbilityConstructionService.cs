/*
 * Ties the lifetime of ability handlers to that of their vehicle. The constructed signal looks up
 * the vehicle's data, asks PassiveAbilityManagementService for the unlocked abilities and attaches
 * one handler for each; the destroyed signal or Unload detaches them.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Vehicles;

namespace Gameplay.PassiveAbilities;

/// <summary>Attaches the unlocked passive abilities to every battle vehicle, on every client, and detaches them when it dies.</summary>
public sealed class PassiveAbilityConstructionService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly PassiveAbilityManagementService _PassiveAbilityManagement = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    /// <summary>
    /// The attached handlers by vehicle id; a vehicle without unlocked abilities has an empty list.
    /// </summary>
    private readonly Dictionary<string, List<IPassiveAbilityHandler>> _ActiveHandlers = [];

    public void Load()
    {
        _SignalBus.Subscribe<VehicleConstructedSignal>(OnVehicleConstructed, this);
        _SignalBus.Subscribe<VehicleDestroyedSignal>(OnVehicleDestroyed, this);
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        foreach (var handler in _ActiveHandlers.Values.SelectMany(handlers => handlers))
            handler.Detach();

        _ActiveHandlers.Clear();
    }

    private void OnVehicleConstructed(VehicleConstructedSignal signal)
    {
        var vehicle = signal.VehicleController;
        var abilities = _PassiveAbilityManagement.AllEnabledPassiveAbilities(_GameQueryService.IdConverter.GetVehicle(vehicle.Id));
        // ConvertAll runs at once, so the abilities are attached here and not when the list is
        // first read.
        _ActiveHandlers[vehicle.Id] = abilities.ConvertAll(ability => _PassiveAbilityManagement.AttachAbility(ability, vehicle));
    }

    private void OnVehicleDestroyed(VehicleDestroyedSignal signal)
    {
        // Taking the entry out keeps Unload from detaching the same handlers again; an unknown id
        // is ignored.
        if (_ActiveHandlers.Remove(signal.Id, out var handlers))
            handlers.ForEach(handler => handler.Detach());
    }
}
