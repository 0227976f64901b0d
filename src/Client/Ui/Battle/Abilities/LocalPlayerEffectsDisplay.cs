using Brakmoor.Client.Battle;
using Brakmoor.Client.Ui.Kit;
using Gameplay.AbilitiyEffects;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Shows the passive effects on the player's own vehicle.</summary>
public sealed class LocalPlayerEffectsDisplay : Element
{
    [Dependency] private readonly EffectSynchronizationService _EffectSynchronization = null!;
    [Dependency] private readonly GameQueryService _QueryService = null!;

    private readonly PassiveEffectsGroupDisplay _PassiveEffectGroupDisplay =
        new(PassiveEffectDisplay.BigKey) { Left = 0, Gap = Space.Part };

    public LocalPlayerEffectsDisplay() => Children = [_PassiveEffectGroupDisplay];

    protected override void OnCreated() => this.Inject();

    // Polled, because the row is cleared whenever the HUD is hidden, and the next vehicle is built before the HUD is back.
    protected override void OnUpdate()
    {
        if (VehicleController.LocalPlayerVehicle is not { } vehicle)
            return;

        byte vehicleId = _QueryService.IdConverter.GetByteVehicleId(vehicle.Id);
        _PassiveEffectGroupDisplay.Setup(_EffectSynchronization.GetVehicleEffectsCollection(vehicleId));
    }
}
